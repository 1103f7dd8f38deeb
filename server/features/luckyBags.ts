import { type Pair, readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { type LuckyFloor, luckyFloor, readPrizes } from "#client/gamePlay/rules/luckyBags";
import { emDezhouRet } from "#messages/codes";
import {
  answeredAs,
  asItem,
  draw,
  feature,
  type Player,
  record,
  refuse,
  seconds,
  sendMail,
  YUAN,
} from "#server/feature";
import { beganAt, timesOf } from "./activities/calendar";
import { activityKind } from "./activities/kinds";
import { Part } from "./activities/Part";

const FAMILY = 17;
const BAGS = 1;
const SHOP = 94;
const SHARED = 98;

interface Paid {
  /** Ten for a yuan. */
  paid: number;
}

/** A player's climb. */
interface Climb extends Paid {
  /** The opened floors: which bag it was, and what it held. */
  floors: { bag: number; prize: Pair }[];
  taken: { time: number; prize: Pair }[];
}

/** What his highest bag held, as long as he hasn't taken a prize, and when that run of the event began. */
const waiting = record("luckyBagPrize", () => ({ begin: 0, prizes: [] as Pair[] }));

/** So many prizes are remembered. */
const REMEMBERED = 30;

/** The points of all players, by the day on which each run began. */
const shared = record("luckyBagPoints", (): Record<number, number> => ({}));
/** The gain in an hour of climbers whom nobody sees play. */
const CROWD = 10;

/** What the whole server has gathered. */
function pointsIn({ player, run }: Part): number {
  const hours = Math.floor((Math.min(seconds(), timesOf(run).ends) - beganAt(run)) / inSeconds.hour);
  return (shared.seenOf(player.world)[run.begin] ?? 0) + CROWD * hours;
}

const yuan = ({ paid }: Paid): number => Math.floor(paid / YUAN);

function countPaid({ kept }: Part<Paid>, { name, count }: { name: string; count: number }): boolean {
  if (name === "recharge") kept.paid += count;
  return name === "recharge";
}

const bags = activityKind<Climb>({
  tabs: [[FAMILY, BAGS]],
  start: () => ({ paid: 0, floors: [], taken: [] }),
  counts: countPaid,
  reaches: () => false,
  tell(part) {
    const { floors, taken } = part.kept;
    part.player.send("28.61", {
      datas: floors.map(({ bag, prize }) => ({ nIndex: bag, item: asItem(prize) })),
      logs: taken.map(({ time, prize }) => ({ dwtime: time, item: asItem(prize) })),
      nYb: yuan(part.kept),
      nVal: pointsIn(part),
    });
  },
});

/** Rewards for what all have gathered together; some of them ask for a payment besides, in tenths of a yuan. */
activityKind<Paid>({
  tabs: [[FAMILY, SHARED]],
  start: () => ({ paid: 0 }),
  counts: countPaid,
  reaches: (part, { param1, param2 }) => part.kept.paid >= param1 && pointsIn(part) >= param2,
  staysReached: true,
  details(part) {
    // who looks at them compares them with what there is now
    part.player.send("28.46", { nYb: yuan(part.kept), nVal: pointsIn(part) });
    return {};
  },
});

activityKind({
  tabs: [[FAMILY, SHOP]],
  reaches: () => true,
  price: ({ param1: value, param3: type }) => [{ type, value }],
});

const partOf = (player: Player) => Part.in(player, bags);

/** The floors of the event; its only line names their set. */
const floorsOf = ({ player, lines }: Part<Climb>): LuckyFloor[] =>
  player.world.tables
    .get("mydb_dezhou_tbl")
    .as(luckyFloor)
    .filter(({ type }) => type === lines[0].param3);

const { EC_OPENED, EC_CLOSED, EC_ITEM, EC_PRIZE, EC_TOP, EC_POS, EC_EMPTY } = emDezhouRet;

/** Whoever has taken nothing when the event is over gets by mail what his highest bag held. */
function endClimb(player: Player): void {
  const { begin, prizes } = waiting.of(player);
  if (!prizes.length || partOf(player)?.run.begin === begin) return;
  waiting.of(player).prizes = [];
  const text = "福袋活动已经结束，这是少侠还没有领取的奖励。";
  sendMail(player, { title: "福袋奖励", text, things: prizes, isPaid: true });
}

/** Lucky bags: a player opens one on each floor, and takes what one of them held. */
export const luckyBags = feature({
  enter: endClimb,
  midnight: endClimb,

  "28.62": answeredAs("28.63", (player, { nPos }) => {
    const part = partOf(player) ?? refuse(EC_CLOSED);
    const { floors } = part.kept;
    const floor = floorsOf(part)[floors.length] ?? refuse(EC_TOP);
    if (nPos < 1 || nPos > floor.wefbagNum) refuse(EC_POS);
    player.pay(readPairs(floor.costItem), EC_ITEM);
    const { item: type, count: value } = draw(readPrizes(floor), ({ chance }) => chance);
    floors.push({ bag: nPos, prize: { type, value } });
    Object.assign(waiting.of(player), { begin: part.run.begin, prizes: [{ type, value }] });
    const points = readPairs(floor.svrPointItem);
    player.gain(points);
    const all = shared.of(player.world);
    all[part.run.begin] = (all[part.run.begin] ?? 0) + points[0].value;
    bags.tell!(part);
    return EC_OPENED;
  }),

  "28.63"(player, { nIndex }) {
    const part = partOf(player) ?? refuse(EC_CLOSED);
    const { kept } = part;
    const { prize } = kept.floors[nIndex - 1] ?? refuse(EC_EMPTY);
    kept.floors = [];
    waiting.of(player).prizes = [];
    kept.taken = [...kept.taken, { time: seconds(), prize }].slice(-REMEMBERED);
    player.gain([prize]);
    player.show([prize]);
    bags.tell!(part);
    return EC_PRIZE;
  },
});
