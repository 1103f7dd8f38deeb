import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { prizesOf, rafflePool } from "#client/gamePlay/rules/raffle";
import { pbQXZQOperateRet as codes, pbQXZQOperate } from "#messages/codes";
import { asItem, draw, feature, type Player, record, refuse, sendMail } from "#server/feature";
import { activityKind } from "./kinds";
import { Part } from "./Part";

/** So many prizes are remembered for each pool. */
const REMEMBERED = 50;

/** What a player has drawn from a pool: what waits to be taken, and all that came before. */
interface Drawn {
  waiting: Pair[];
  log: Pair[];
}

const kept = record("raffle", (): Record<number, Drawn> => ({}));

const tell = (player: Player): void =>
  player.send("28.126", {
    syncInfos: Object.entries(kept.of(player)).map(([pool, { waiting, log }]) => ({
      qxzqtype: Number(pool),
      rewardinfos: waiting.map(asItem),
      loginfos: log.map(asItem),
    })),
  });

const river = activityKind({
  tabs: [
    [11, 96],
    [45, 96],
  ],
  reaches: () => false,
  tell: ({ player }) => tell(player),
});

function partOf(player: Player): Part | undefined {
  const part = Part.in(player, river);
  return part?.isOpen ? part : undefined;
}

/** What nobody has taken comes by mail when the festival is over. */
function endFestival(player: Player): void {
  if (partOf(player)) return;
  const pools = kept.of(player);
  const things = Object.values(pools).flatMap(({ waiting }) => waiting);
  for (const pool of Object.keys(pools)) delete pools[Number(pool)];
  const text = "灯会已经结束，这是少侠还没有领取的奖励。";
  if (things.length) sendMail(player, { title: "放灯奖励", text, things, isPaid: true });
}

/** Lanterns are let go on the river; each brings a prize of its pool. */
export const raffle = feature({
  enter: endFestival,
  midnight: endFestival,

  "28.125"(player, { opttype, qxzqtype }) {
    const stop = (code: number): never => refuse({ code, parm1: opttype, parm2: qxzqtype });
    const part = partOf(player) ?? stop(codes.QXZQ_OPEN);
    const pool =
      player.world.tables
        .get("mydb_jieriduobao_tbl")
        .as(rafflePool)
        .find(({ type }) => type === qxzqtype && part.lines.some(({ param3 }) => param3 === type)) ??
      stop(codes.QXZQ_ETC);
    const own = (kept.of(player)[pool.type] ??= { waiting: [], log: [] });

    if (opttype === pbQXZQOperate.EOT_GETPRIZE) {
      if (!own.waiting.length) stop(codes.QXZQ_NOPRIZE);
      const things = own.waiting;
      if (!player.fits(things)) stop(codes.QXZQ_ETC);
      own.waiting = [];
      player.reward(things);
      tell(player);
      return { code: codes.QXZQ_GOT, parm1: opttype, parm2: qxzqtype };
    }

    if (own.waiting.length) stop(codes.QXZQ_WAITING);
    const [{ type: item, value: price }] = readPairs(pool.item);
    const count = Math.min(Math.floor(player.bag.spare(item) / price), pool.cardZSNum);
    if (!count) stop(codes.QXZQ_ITEM);
    player.bag.take(item, count * price);
    const prizes = prizesOf(pool).flat();
    own.waiting = Array.from({ length: count }, () => {
      const { item: type, count: value } = draw(prizes, ({ chance }) => chance);
      return { type, value };
    });
    own.log = [...own.log, ...own.waiting].slice(-REMEMBERED);
    // the client turns its cards over when the result comes, so it has to know them before
    tell(player);
    return { code: codes.QXZQ_SUCC, parm1: opttype, parm2: qxzqtype, items: own.waiting.map(asItem) };
  },
});
