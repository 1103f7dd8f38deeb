import type { World } from "#server/feature";
import { type Entrant, type Entry, entryOf, isRobot } from "../contests/entrants";
import { pointsOf, rankOf } from "./points";
import { findTeam } from "./teams";

// What the team arena tells, as its messages carry it. Of robots the client knows everything but the number.

/** The line-up with which players come; who hasn't set it comes with that of the arena. */
export const LINE_UP = 15;

/** As messages number the server of a player; robots are of none. */
const [SERVER, NO_SERVER] = [1, -1];

/** Whom a request means. */
export const entrantOf = (id: number, server: number): Entrant => (server === NO_SERVER ? -id : id);

/** Somebody who takes part. */
export function showMember(world: World, entrant: Entrant): netData.Body<netData.stTeamRaceMember> {
  if (isRobot(entrant)) return { onlyId: -entrant, svrPlantId: NO_SERVER };
  const { name, level, headId, headframeid, power } = entryOf(world, entrant, LINE_UP)!;
  return {
    onlyId: entrant,
    svrPlantId: SERVER,
    lev: level,
    headId,
    headFrameId: headframeid,
    playVal: pointsOf(world, entrant),
    scoreVal: power,
    szName: name,
    power: Number((findTeam(world, entrant)?.members[0] ?? entrant) === entrant),
    rank: rankOf(world, entrant),
  };
}

/** Somebody with his line-up, and his place in the ranking. */
export function showLineUp(entry: Entry, place: number): netData.Body<netData.pbFightBriefingPlayer> {
  const { role, robot, name, headId, level, power, array, team } = entry;
  if (robot) return { onlyid: -robot };
  const fightobjs = team.map(({ type, value, lev }) => ({ cardid: type, fightpos: value, cardlev: lev }));
  return {
    onlyid: role,
    name,
    headid: headId,
    level,
    fightscore: power,
    racerank: place,
    fightobjs,
    zhenfatype: array,
  };
}
