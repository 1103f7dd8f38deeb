import type { Pair } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { emGuoguanzhanjiangRet } from "#messages/codes";
import { battleKind, findFight, holdFights, waitingKinds } from "#server/battle/battles";
import { answeredAs, appointment, feature, type Player, type Row, record, refuse, seconds } from "#server/feature";
import { isOpen } from "./functions";
import { scoreOf } from "./heroes/formations";
import { sideOf } from "./heroes/sides";
import { looksOf } from "./settings";

const { EC_FUNC, EC_OVER, EC_FORMATION, EC_FAIL, EC_LOG } = emGuoguanzhanjiangRet;

const BATTLE = 15;
/** Everything about the book is answered under this id. */
const RESULT = "9.36";

/** Which stages of a round a player has cleared, in their order, and when. */
const progress = record("challengeBook", () => ({ round: 0, times: [] as number[] }));

/** A victory as others may look at it. */
interface Victory {
  role: number;
  level: number;
  power: number;
  rounds: number;
  time: number;
  fight: number;
}

/** Of each stage the shortest victory, and that of the weakest line-up. */
const victories = record("challengeBook", () => ({}) as Record<string, { shortest: Victory; weakest: Victory }>);

/** A round of the book; every player has his own, since they follow each other from the day on which he came. */
interface Round {
  number: number;
  begins: number;
  ends: number;
  rows: readonly Row[];
}

function roundOf({ world, role }: Player): Round | undefined {
  const { rows } = world.tables.get("mydb_GuoGuanZhanJiang_tbl");
  let begins = role.created;
  for (const number of new Set(rows.map(row => row.number("轮数")))) {
    const own = rows.filter(row => row.number("轮数") === number);
    const ends = role.created + own[0].number("创角时间");
    if (seconds() < ends) return { number, begins, ends, rows: own };
    begins = ends;
  }
  return undefined;
}

/** When the player has cleared the stages of a round. */
function timesOf(player: Player, { number }: Round): number[] {
  const kept = progress.of(player);
  if (kept.round !== number) Object.assign(kept, { round: number, times: [] });
  return kept.times;
}

/** The row of the next stage. A hidden one is there for those who have cleared another in time. */
function nextOf(player: Player, round: Round): Row | undefined {
  const times = timesOf(player, round);
  const next = round.rows.find(row => row.number("关数") === times.length + 1);
  const needed = next?.number("隐藏关开启需通关关卡");
  if (!next || !needed) return next;
  return times[needed - 1] - round.begins <= next.number("隐藏关开启需在通关时间") ? next : undefined;
}

interface Fight {
  round: number;
  stage: number;
  power: number;
  /** What a victory brings. */
  things: Pair[];
}

const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, rounds, fight, data }) {
    if (!win) return;
    const { things } = data;
    const round = roundOf(player);
    // a victory is paid for also when its round has ended meanwhile
    if (round?.number !== data.round) return { things };
    const row = nextOf(player, round);
    if (row?.number("关数") !== data.stage) return;
    timesOf(player, round).push(seconds());
    const { id: role, level } = player;
    remember(player, row, { role, level, power: data.power, rounds, time: seconds(), fight });
    tell(player);
    return { things };
  },
});

const keyOf = (round: number, stage: number): string => `${round}.${stage}`;

function remember({ world }: Player, row: Row, victory: Victory): void {
  const all = victories.of(world);
  const key = keyOf(row.number("轮数"), row.number("关数"));
  const before = all[key];
  const { shortest = victory, weakest = victory } = before ?? {};
  all[key] = {
    shortest: victory.rounds < shortest.rounds ? victory : shortest,
    weakest: victory.power < weakest.power ? victory : weakest,
  };
  const fightsOf = (both: object): number[] => Object.values(both).map(({ fight }: Victory) => fight);
  holdFights(world, fightsOf(all[key]), fightsOf(before ?? {}));
}

function showVictory({ world }: Player, { role, level, power, rounds, time, fight }: Victory) {
  const winner = world.player(role)!;
  const { headId, headframeid } = looksOf(winner);
  return {
    lev: level,
    headId,
    headFrameId: headframeid,
    scoreVal: power,
    szName: winner.role.name,
    fightId: findFight(world, fight) ? fight : 0,
    dwTime: time,
    rounds,
  };
}

const nextRound = appointment("challengeBook", (player: Player) => tell(player));

function tell(player: Player): void {
  const round = roundOf(player);
  if (!round) return;
  // the client has seen the end by then
  nextRound.set(player, round.ends + 1, {});
  const times = timesOf(player, round);
  player.send(RESULT, {
    info: { itemid: round.number, itemcount: times.length },
    secVal: round.ends - seconds(),
    logs: times.map((itemcount, index) => ({ itemid: index + 1, itemcount })),
    beginSec: round.begins,
  });
}

/** A ladder of bosses with a time limit, which goes on with the next one. */
export const challengeBook = feature({
  enter: tell,
  "9.37": answeredAs(RESULT, player => {
    if (!isOpen(player, functions.CHLG_BOOK)) refuse(EC_FUNC);
    const round = roundOf(player) ?? refuse(EC_OVER);
    const row = nextOf(player, round) ?? refuse(EC_OVER);
    if (waitingKinds(player).includes(BATTLE)) refuse(EC_FAIL);
    const left = sideOf(player, BATTLE);
    if (!left.units.length) refuse(EC_FORMATION);
    const things = row.pairs("关卡奖励");
    const data = { round: round.number, stage: row.number("关数"), power: scoreOf(player), things };
    battle.start(player, { insid: row.number("引用副本id"), left, data });
  }),
  "9.38": answeredAs(RESULT, (player, { roundVal, indexVal }) => {
    const round = roundOf(player);
    if (round?.number !== roundVal || timesOf(player, round).length < indexVal) refuse(EC_LOG);
    const { shortest, weakest } = victories.of(player.world)[keyOf(roundVal, indexVal)] ?? refuse(EC_LOG);
    const logs = shortest.fight === weakest.fight ? [shortest] : [shortest, weakest];
    player.send("9.38", { roundVal, indexVal, logs: logs.map(victory => showVictory(player, victory)) });
  }),
});
