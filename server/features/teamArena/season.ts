import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { clearRanking, type Player, placeOf, RankKind, ranking, seconds, sendMail, type World } from "#server/feature";
import { entryOf, playerOf } from "../contests/entrants";
import { bandOf } from "../contests/prizes";
import { inWeek, type Phase, timetable } from "../contests/timetable";
import { isOpen } from "../functions";
import { isUnplayed } from "../social/unplayed";
import { showMember } from "./messages";
import { challengesOf, current, pointsOf, rise, seasonOf, setPoints, shareOf, standings } from "./points";
import { dissolveTeams, mateOf, teamOf } from "./teams";

/** The stages of a season, as its timetable numbers them. Between two seasons nothing is on. */
export const Stage = { FORMING: 0, RACE: 1 } as const;

/** Whoever stands too low in the arena doesn't take part. */
export function isStrongEnough(player: Player): boolean {
  const place = placeOf(player, RankKind.ARENA);
  return place > 0 && place <= player.world.tables.constant(constants.TEAM_ARENA_PLACE);
}

export const isAdmitted = (player: Player): boolean => isOpen(player, functions.TEAM_ARENA) && isStrongEnough(player);

const robotsOf = ({ tables }: World) => tables.get("mydb_zuduijiqiren_tbl_utf8").rows;

/**
 * Puts the roles that nobody plays beside robots who are as strong; they rise with their power. Those who are weaker than all
 * robots don't take part yet.
 */
function raiseNeighbours(world: World): void {
  const robots = robotsOf(world);
  for (const { role } of ranking(world, RankKind.POWER, -1)) {
    const player = world.player(role)!;
    if (!isUnplayed(player)) continue;
    const { power } = entryOf(world, role)!;
    const rival = robots.findLast(robot => robot.number("阵容战力") <= power);
    if (rival) setPoints(player, Math.max(rival.number("积分"), pointsOf(world, role)));
  }
}

function begin(world: World, { season, stage }: Phase): void {
  if (stage === Stage.FORMING) {
    current.of(world).number = season;
    dissolveTeams(world);
    clearRanking(world, RankKind.TEAM_ARENA);
    for (const robot of robotsOf(world)) rise(world, -robot.number("机器人id"));
  }
  raiseNeighbours(world);
  world.tellInTurn(tellPage);
}

/** Writes to all players who have fought. Bands are percentages of all who stand in the ranking. */
function end(world: World): void {
  const entrants = standings(world);
  entrants.forEach((entrant, index) => {
    const player = playerOf(world, entrant);
    const band = bandOf(world, "mydb_zuduipaihangjl_tbl_utf8", "排名", shareOf(index + 1, entrants.length));
    if (!player || isUnplayed(player) || !band) return;
    sendMail(player, {
      title: "组队竞技赛季奖励",
      text: `本赛季组队竞技已结束，您最终位列第${index + 1}名（${band.text("排名显示")}），这是您的奖励。`,
      things: readPairs(band.text("奖励"), ";", ","),
    });
  });
  world.tellInTurn(tellPage);
}

/** A season is a week: on its first day teams are formed, and from then on they race until the evening of the last. */
export const clock = timetable({ name: "teamArena", startOf: inWeek, begins: begin, ends: end });

/** How the season stands, with the player's team and what he has done in it. */
export function tellPage(player: Player): void {
  if (!isAdmitted(player)) return;
  const { world, id } = player;
  const phase = clock.now(world);
  const { chests, fights, invitations } = seasonOf(player);
  const { left, next } = challengesOf(player);
  const mate = mateOf(world, id);
  player.send("31.141", {
    rType: phase ? phase.stage + 1 : 0,
    lSec: Math.max((phase?.to ?? clock.nextStart(world)) - seconds(), 1),
    playLog: chests,
    playTimes: fights,
    teamId: phase && teamOf(world, id).id,
    limitVal: left,
    downSec: next,
    myInfo: phase && showMember(world, id),
    // a robot has many teams, and may lead this one
    otherInfo:
      phase && mate ? { ...showMember(world, mate), power: Number(teamOf(world, id).members[0] === mate) } : undefined,
    invs: invitations.length,
  });
}
