import type { Pair } from "#client/game/resource/format/lists";
import { monster, powerOf, type Side } from "#server/battle/teams";
import type { Player, World } from "#server/feature";
import type { Tables } from "#server/world/tables";
import { ADVENTURE, lineUpsOf, membersOf, scoreOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { wornTitle } from "../looks/titles";
import { looksOf } from "../settings";
import { strangerOf, strangerSide, strangerTeam } from "./strangers";

/** Who takes part in a contest: a player by his role, one of another server by his id, or a robot by its number below 0. */
export type Entrant = number;

/** The line-up of the arena; contests without one of their own take it too. */
export const ARENA = 1;

/** A player whom the server makes up, of whichever contest. The client fills in what it shows of him from the same tables. */
export interface Robot {
  /** Above 0, as the client knows it. */
  id: number;
  name: string;
  sex: number;
  level: number;
  power: number;
  /** Monsters and their positions. */
  team: readonly Pair[];
  array: { type: number; lev: number };
  /** His portrait, where the client doesn't find it in the tables. */
  headId?: number;
}

const robots = new WeakMap<Tables, ReadonlyMap<number, Robot>>();
const noArray = { type: 0, lev: 0 };

/** All robots of all contests, by their numbers. */
function robotsOf(tables: Tables): ReadonlyMap<number, Robot> {
  let all = robots.get(tables);
  if (all) return all;
  const arena = tables.get("mydb_racebot_tbl_utf8").rows.map(row => ({
    id: row.number("排名"),
    name: row.text("名字_su8"),
    sex: row.number("性别"),
    level: row.number("等级"),
    power: row.number("战力"),
    team: row.pairs("阵容"),
    array: noArray,
  }));
  const crossServer = tables.get("mydb_tiantijiqiren_tbl_utf8").rows.map(row => ({
    id: row.number("机器人id"),
    name: row.text("名字"),
    sex: row.number("性别"),
    level: row.number("等级"),
    power: row.number("战力"),
    team: row.pairs("阵容"),
    array: { type: row.number("阵法类型"), lev: row.number("阵法等级") },
  }));
  const mates = tables.get("mydb_zuduijiqiren_tbl_utf8").rows.map(row => ({
    id: row.number("机器人id"),
    name: row.text("名字_su8"),
    sex: 0,
    level: row.number("等级"),
    power: row.number("阵容战力"),
    team: row.pairs("阵容"),
    array: noArray,
  }));
  const kingsRoad = tables.get("mydb_duanweijiqiren_tbl_utf8").rows.map(row => ({
    id: -row.number("机器人ID"),
    name: row.text("名字"),
    sex: 0,
    level: row.number("等级"),
    power: row.number("阵容1战力"),
    team: row.pairs("阵容1"),
    array: noArray,
    headId: row.number("头像ID"),
  }));
  all = new Map([...arena, ...crossServer, ...mates, ...kingsRoad].map(robot => [robot.id, robot]));
  robots.set(tables, all);
  return all;
}

export const isRobot = (entrant: Entrant): boolean => entrant < 0;

/** The robot of an entrant; nothing for players. */
export const robotOf = ({ tables }: World, entrant: Entrant): Robot | undefined => robotsOf(tables).get(-entrant);

/** The player of this server who takes part; nothing for everybody else. */
export const playerOf = (world: World, entrant: Entrant): Player | undefined =>
  isRobot(entrant) ? undefined : world.player(entrant);

/** The name of a player of this server or another. */
export const nameOf = (world: World, id: Entrant): string =>
  strangerOf(world, id)?.name ?? world.player(id)?.role.name ?? "";

/** The line-up with which a player meets others: the one of the contest, else that of the arena, else the adventure's. */
export const lineUpFor = (player: Player, type: number): number =>
  [type, ARENA].find(one => membersOf(player, one).length) ?? ADVENTURE;

/** An entrant as lists show him. */
export interface Entry {
  /** His role; 0 for a robot. */
  role: number;
  /** The robot's number; 0 for a player. */
  robot: number;
  name: string;
  sex: number;
  level: number;
  power: number;
  headId: number;
  headframeid: number;
  bodyId: number;
  titleId: number;
  /** His formation array. */
  array: number;
  /** Heroes or monsters, by their templates and positions; of heroes also the level. */
  team: readonly (Pair & { lev?: number })[];
}

/** What others see of an entrant who comes with a line-up of this type; nothing when there is no such player any more. */
export function entryOf(world: World, entrant: Entrant, lineUp = ARENA): Entry | undefined {
  const robot = robotOf(world, entrant);
  if (robot) {
    const { id, array, ...shown } = robot;
    return { role: 0, robot: id, headId: 0, headframeid: 0, bodyId: 0, titleId: 0, ...shown, array: array.type };
  }
  const stranger = strangerOf(world, entrant);
  if (stranger) {
    const { id: role, look, headFrame: headframeid, ...rest } = stranger;
    const shown = strangerTeam(world, stranger, lineUp);
    const team = shown.units.map(({ cardid, pos, lev }) => ({ type: cardid, value: pos, lev }));
    const power = Math.round(powerOf(shown));
    return { role, robot: 0, ...rest, power, headId: look, headframeid, bodyId: look, titleId: 0, array: 0, team };
  }
  const player = world.player(entrant);
  if (!player) return undefined;
  const type = lineUpFor(player, lineUp);
  return {
    role: player.id,
    robot: 0,
    name: player.role.name,
    sex: player.role.sex,
    level: player.level,
    power: scoreOf(player, type),
    ...looksOf(player),
    titleId: wornTitle(player),
    array: lineUpsOf(player)[type].array,
    team: membersOf(player, type).map(({ hero, pos }) => ({ type: hero.cardid, value: pos, lev: hero.lev })),
  };
}

/** An entrant as he goes into a battle of a kind, with what he has now. */
export function teamOf(world: World, entrant: Entrant, kind: number, lineUp = ARENA): Side {
  const robot = robotOf(world, entrant);
  if (robot) {
    const units = robot.team.map(({ type, value }) => monster(world.tables, type, value));
    return { name: robot.name, zhenfa: robot.array, units };
  }
  const stranger = strangerOf(world, entrant);
  if (stranger) return strangerSide(world, stranger, lineUp);
  const player = world.player(entrant);
  return player ? sideOf(player, kind, lineUpFor(player, lineUp)) : { units: [] };
}
