import { readPairs } from "#client/game/resource/format/lists";
import { functions } from "#client/gamePlay/rules/functions";
import { type Milestone, milestone, rankingRow } from "#client/gamePlay/rules/rankTables";
import { emChartAchRet, pbChartAchQueryOpt } from "#messages/codes";
import {
  feature,
  findPlace,
  type Player,
  RankKind,
  type Result,
  record,
  refuse,
  seconds,
  snapshot,
  WealthType,
  type World,
} from "#server/feature";
import { outdate } from "#server/world/snapshot";
import { isOpen } from "../functions";
import { looksOf } from "../settings";
import { isUnplayed } from "./unplayed";

const { OT_GETPRIZE, OT_QUERYALL, OT_QUERYSINGLE } = pbChartAchQueryOpt;
const { CAR_SUCC, CAR_GOT, CAR_NOTDONE, CAR_ETC } = emChartAchRet;

const claimed = record("milestones", () => ({ ids: [] as number[] }));

const allOf = ({ tables }: World): readonly Milestone[] => tables.get("mydb_paihangbangchengjiu_tbl").as(milestone);

// ---- who was there

interface Achiever {
  milestone: number;
  role: number;
  time: number;
}

/** So many are shown at most. */
const mostShown = 100;

/** The first who have reached a milestone, in their order. */
const achieversOf = ({ database }: World, id: number, count = mostShown): Achiever[] =>
  database
    .prepare<[number, number], Achiever>("SELECT * FROM milestones WHERE milestone = ? ORDER BY time, role LIMIT ?")
    .all(id, count);

/** The first at each milestone that was reached. */
const firstAchievers = (world: World): Achiever[] => allOf(world).flatMap(({ id }) => achieversOf(world, id, 1));

const reached = snapshot(world => new Set(firstAchievers(world).map(({ milestone }) => milestone)));

/** Notes which milestones of a ranking a player has reached. Whoever is the first opens them for all. */
function note(player: Player, kind: number, value: number): void {
  if (isUnplayed(player)) return;
  const { id: role, world } = player;
  const enter = world.database.prepare("INSERT OR IGNORE INTO milestones VALUES (?, ?, ?)");
  const opened = allOf(world)
    .filter(({ rankType, cond }) => rankType === kind && cond <= value)
    .filter(({ id }) => enter.run(id, role, seconds()).changes && achieversOf(world, id, 2).length === 1);
  if (!opened.length) return;
  outdate(player);
  player.atEnd(tellAll);
}

// ---- what it brings

/**
 * The kinds of milestones that a player can claim. Dots lead him to the leaderboards by them, so there are none before he
 * can go there, and none for rankings that stand elsewhere.
 */
function claimableKinds(player: Player, open: ReadonlySet<number> = reached(player)): number[] {
  if (!isOpen(player, functions.RANK)) return [];
  const { world } = player;
  const { ids } = claimed.seenOf(player);
  const listed = new Set(
    world.tables
      .get("mydb_paihangbang_tbl")
      .as(rankingRow)
      .map(({ type }) => type),
  );
  const left = allOf(world).filter(({ id, rankType }) => listed.has(rankType) && open.has(id) && !ids.includes(id));
  return [...new Set(left.map(({ type }) => type))];
}

/** The client takes the dots of all rankings away with the first message, and sets them by the second. */
function showDots(player: Player, open?: ReadonlySet<number>): void {
  const chartachtypes = claimableKinds(player, open);
  player.send("2.2", { type: WealthType.CHARTACH_AWARD_DOT, finalValue: Number(chartachtypes.length > 0) });
  player.send("28.8", { chartachtypes });
}

const tellDots = (player: Player): void => showDots(player);

function tellAll(achiever: Player): void {
  const open = reached(achiever);
  for (const player of achiever.world.online) showDots(player, open);
}

function claim(player: Player, id: number): Result {
  const answer = (code: number) => ({ code, parm1: OT_GETPRIZE, parm2: id });
  const row = allOf(player.world).find(one => one.id === id) ?? refuse(answer(CAR_ETC));
  if (!isOpen(player, functions.RANK)) refuse(answer(CAR_ETC));
  if (claimed.of(player).ids.includes(id)) refuse(answer(CAR_GOT));
  if (!achieversOf(player.world, id, 1).length) refuse(answer(CAR_NOTDONE));
  claimed.of(player).ids.push(id);
  player.rewardInPassing(readPairs(row.reward));
  player.atEnd(tellDots);
  return answer(CAR_SUCC);
}

function show({ role, time }: Achiever, world: World): netData.Body<netData.pbChartAchPlayerInfo> {
  const player = world.player(role)!;
  return {
    playeronlyid: role,
    playerlevel: player.level,
    timetick: time,
    headid: looksOf(player).headId,
    playername: player.role.name,
  };
}

const showAchievers = snapshot((world, id: number) => achieversOf(world, id).map(one => show(one, world)));

const showFirst = snapshot(world =>
  firstAchievers(world).map(one => ({ chartachindex: one.milestone, playerinfo: show(one, world) })),
);

/** What the best players reach first is rewarded for everybody. */
export const milestones = feature({
  enter(player) {
    // also for what has been added since
    const kinds = new Set(allOf(player.world).map(({ rankType }) => rankType));
    for (const kind of kinds) note(player, kind, findPlace(player, kind)?.value ?? 0);
    player.send("28.7", { prizegetlog: claimed.of(player).ids });
    player.atEnd(tellDots);
  },
  hears(player, deed) {
    if (deed.name !== "ranked") return;
    note(player, deed.kind, deed.value);
    // with a level the leaderboards open
    if (deed.kind === RankKind.LEVEL) player.atEnd(tellDots);
  },

  "28.1"(player, { opttype, chartachindex: id }) {
    if (opttype === OT_GETPRIZE) return claim(player, id);
    if (opttype === OT_QUERYSINGLE)
      return player.send("28.3", { chartachindex: id, playerinfos: showAchievers(player, id) });
    if (opttype !== OT_QUERYALL) return refuse(CAR_ETC);
    player.send("28.2", { infos: showFirst(player) });
  },
  "28.8": player => player.send("28.8", { chartachtypes: claimableKinds(player) }),
});
