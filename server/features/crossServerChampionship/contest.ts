import { readInts } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { pbSyncCrsChampionIng } from "#messages/codes";
import { dayOf, type Player, startOf, WealthType, type World } from "#server/feature";
import { bets } from "../contests/bets";
import { offerNextPhase } from "../contests/commands";
import { comments } from "../contests/comments";
import { type Entrant, entryOf } from "../contests/entrants";
import { podium } from "../contests/podium";
import { rewardAll } from "../contests/prizes";
import { type Bout, Part, Tournament } from "../contests/Tournament";
import { isOpen } from "../functions";
import { standings } from "../ladder/places";

const { ET_OPEN, ET_GUESS } = pbSyncCrsChampionIng;

/** The stages, as messages number them. */
export const Stage = { WAITING: 0, SELECTION: 1, LAST_64: 2, LAST_8: 3, OVER: 4 } as const;

/** So many take part. */
const entrants = 256;
export const LINE_UP = 13;
/** Its battle of `mydb_fightins_tbl`. */
export const GROUND = 19_036;
/** Its row among the contests that servers hold together. */
const ROW = 2;

/** The first day of the calendar was a Thursday. */
const weekdayOf = (day: number): number => (day + 4) % 7;

/** The arena opens on one day of each week, at a time that the client knows too. */
function openingOf({ tables, openingTime }: World, number: number): number {
  const row = tables.get("mydb_huodong_tbl").find(ROW)!;
  const [weekday, hour, minute] = readInts(row.text("开放时间"));
  const first = dayOf(openingTime) + row.number("开服几天");
  const day = first + ((weekday - weekdayOf(first) + 7) % 7) + 7 * number;
  return startOf(day, hour, minute);
}

/** Everybody on the ladder, and as many robots as they need. */
function enlist(world: World): Entrant[] {
  const robots = world.tables.get("mydb_tiantijiqiren_tbl_utf8").rows.map(row => -row.number("机器人id"));
  return [...new Set([...standings(world), ...robots])]
    .slice(0, entrants)
    .map(entrant => ({ entrant, power: entryOf(world, entrant, LINE_UP)!.power }))
    .sort((one, other) => other.power - one.power)
    .map(({ entrant }) => entrant);
}

export const guesses = bets({
  name: "crossServerGuesses",
  wealth: WealthType.CS_CHAPION,
  rate: constants.CROSS_CHAMPIONSHIP_RATE,
  limit: constants.MOST_STAKE,
});
export const worships = podium("crossServerWorships");

/** Tells everybody the coins on both sides of the bout that is offered. */
export function tellCoins(world: World, bout: Bout): void {
  const [leftval, rightval] = contest.coinsOn(world, bout);
  world.sendToAll(world.online, "31.102", { leftval, rightval, ntmpid: bout.id });
}

/** The championship across servers: one day a week, from the morning to the evening. */
export const contest = new Tournament({
  name: "crossServerChampionship",
  startOf: openingOf,
  enlist(world) {
    worships.clear(world);
    remarks.clear(world);
    return enlist(world);
  },
  knockout: { [Stage.LAST_64]: { groups: 8, size: 8 }, [Stage.LAST_8]: { groups: 1, size: 8 } },
  ground: GROUND,
  lineUp: LINE_UP,
  bets: guesses,
  // clients ask themselves when a phase is over; they are only told what a player may want to come for
  begun(world, { stage, round, part }) {
    const isNew = stage === Stage.SELECTION && !round && part === Part.PREPARATION;
    const news = isNew ? ET_OPEN : part === Part.BETTING ? ET_GUESS : undefined;
    if (news) world.sendToAll(world.online.filter(isAdmitted), "31.117", { _info: { itemid: news } });
  },
  crowded(world, bout) {
    tellCoins(world, bout);
    remarks.remark(
      world,
      contest.entriesOf(world, bout).map(({ name }) => name),
    );
  },
  decided() {},
  ended(world) {
    rewardAll(world, {
      entrants: contest.standings(world).map(({ entrant }) => entrant),
      table: "mydb_kuaguanjiangli_tbl_utf8",
      title: "跨服冠军赛奖励",
      text: "本届跨服冠军赛已结束，您最终位列第{place}名，这是您的奖励。",
    });
  },
});

export const remarks = comments("crossServerComments", 20, ({ world }) => contest.phase(world) !== undefined);
offerNextPhase(172, "跨服冠军赛", contest.clock);

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.CS_CHAPION);

export const coinsOf = ({ wallet }: Player): number => wallet.get(WealthType.CS_CHAPION);
