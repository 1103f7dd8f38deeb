import { constants } from "#client/gamePlay/rules/constants";
import { type Player, placeOf, RankKind, record, seconds, sendMail, type World } from "#server/feature";
import { offerNextPhase } from "../contests/commands";
import { type Entrant, playerOf } from "../contests/entrants";
import { inWeek, timetable } from "../contests/timetable";
import { giveFrame } from "../looks/frames";
import { giveTitle } from "../looks/titles";
import { HEROES, isFilled, placeOn, standings } from "./places";

/** The frame that the first three wear until the next season is over. */
const FRAME = 4;
const WEEK = 7;

/** How often each of the first three was voted for in this season. */
export const votes = record("ladderVotes", () => ({}) as Record<Entrant, number>);

/** Pays all players who stand on the ladder. The places stay as they are. */
function reward(world: World, season: number): void {
  const titles = world.tables.get("mydb_tiantititle_tbl");
  const bands = world.tables.get("mydb_tiantijiangli_tbl").rows;
  standings(world).forEach((entrant, place) => {
    const player = playerOf(world, entrant);
    // rows name the last place of their band, from 0 too
    const things = bands.find(row => place <= row.number("排名"))?.pairs("特殊奖励显示");
    if (!player || !things) return;
    const text = `本赛季跨服天梯已结束，您最终位列第${place + 1}名，这是您的奖励。`;
    sendMail(player, { title: "跨服天梯赛季奖励", text, things });
    if (place >= HEROES) return;
    giveTitle(player, titles.find(place)!.number("称号"), inWeek(world, season + 2));
    giveFrame(player, FRAME, WEEK);
  });
}

/** A season is a week. */
export const season = timetable({
  name: "ladder",
  startOf: inWeek,
  begins() {},
  ends(world, { season }) {
    if (!isFilled(world)) return;
    reward(world, season);
    const all = votes.of(world);
    for (const entrant of Object.keys(all)) delete all[Number(entrant)];
  },
});

offerNextPhase(175, "跨服天梯", season);

/** How many seconds are left of the season. */
export const leftOf = (world: World): number => season.now(world)!.to - seconds();

// ---- who may take part

/** The best place that each player ever had in the arena, from 1, and on the ladder, from 0. */
const best = record("ladderBest", () => ({ arena: 0, ladder: -1 }));

/** His best places, those of now among them. */
export function bestOf(player: Player): { arena: number; ladder: number } {
  const { world, id } = player;
  const kept = best.of(player);
  const arena = placeOf(player, RankKind.ARENA);
  const ladder = isFilled(world) ? placeOn(world, id) : -1;
  if (arena && (!kept.arena || arena < kept.arena)) kept.arena = arena;
  if (ladder >= 0 && (kept.ladder < 0 || ladder < kept.ladder)) kept.ladder = ladder;
  return kept;
}

/** Only who has stood among the first of the arena may fight here. */
export function isAdmitted(player: Player): boolean {
  const { arena } = bestOf(player);
  return arena > 0 && arena <= player.world.tables.constant(constants.LADDER_ARENA_PLACE);
}
