import { record, type World } from "#server/feature";
import { type Entrant, isRobot, playerOf } from "../contests/entrants";
import { seasonOf } from "./points";

export interface Team {
  id: number;
  /** One or two, the leader first. */
  members: Entrant[];
}

const kept = record("teamArenaTeams", () => ({ last: 0, teams: [] as Team[] }));

/** A new season begins without teams. */
export const dissolveTeams = (world: World): void => void kept.of(world).teams.splice(0);

/** A robot is the mate of all who have invited him, so only players belong to a team. */
export const findTeam = (world: World, player: Entrant): Team | undefined =>
  isRobot(player) ? undefined : kept.seenOf(world).teams.find(({ members }) => members.includes(player));

/** The team of a player; one without a mate is a team too. */
export const teamOf = (world: World, player: Entrant): Team => findTeam(world, player) ?? found(world, [player]);

export const mateOf = (world: World, player: Entrant): Entrant | undefined =>
  findTeam(world, player)?.members.find(member => member !== player);

function found(world: World, members: Entrant[]): Team {
  const all = kept.of(world);
  const team = { id: ++all.last, members };
  all.teams.push(team);
  return team;
}

/** Their teams are another now: nobody meets the opponents any more who were found for the old one. */
function end(world: World, members: readonly Entrant[]): void {
  const all = kept.of(world);
  all.teams = all.teams.filter(team => !members.some(member => !isRobot(member) && team.members.includes(member)));
  for (const member of members) {
    const player = playerOf(world, member);
    if (player) seasonOf(player).match = undefined;
  }
}

export function join(world: World, leader: Entrant, mate: Entrant): void {
  end(world, [leader, mate]);
  found(world, [leader, mate]);
}

export const part = (world: World, { members }: Team): void => end(world, members);

export function handOver(world: World, { id }: Team): void {
  kept
    .of(world)
    .teams.find(team => team.id === id)!
    .members.reverse();
}
