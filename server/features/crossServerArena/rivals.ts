import { teamGroups } from "#client/gamePlay/rules/lineUps";
import { monster, type Side } from "#server/battle/teams";
import type { Player, Row, World } from "#server/feature";
import { type Entrant, isRobot } from "../contests/entrants";
import { shares, showStranger, strangerOf, strangerSide } from "../contests/strangers";
import { membersOf, scoreOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { showPlayer, summarize } from "../social/profiles";

// Who takes part: players, those of other servers, and robots with numbers below 0. All of them come with three teams.

/** As battles are numbered. */
export const BATTLE = 21;

const [defence, attack] = teamGroups.map(({ fmts }) => fmts);
/** With fewer, two sides might have no pair of teams that meets. */
const fewestTeams = 2;

/** The teams of a side in their order; nothing where it has none. */
export type Teams = readonly (Side | undefined)[];

export const robotsOf = ({ tables }: World): readonly Row[] => tables.get("mydb_kflt_jiqiren_tbl_utf8").rows;

const robotOf = ({ tables }: World, entrant: Entrant): Row | undefined =>
  isRobot(entrant) ? tables.get("mydb_kflt_jiqiren_tbl_utf8").find(entrant) : undefined;

const isReady = (player: Player, lineUps: readonly number[]): boolean =>
  lineUps.filter(type => membersOf(player, type).length).length >= fewestTeams;

/** Whoever has set no defence defends with the teams with which he attacks. */
const defendersOf = (player: Player): readonly number[] => (isReady(player, defence) ? defence : attack);

const teamsIn = (player: Player, lineUps: readonly number[]): Teams =>
  lineUps.map(type => (membersOf(player, type).length ? sideOf(player, BATTLE, type) : undefined));

/** The teams with which a player attacks; nothing when they are too few. */
export const attackersOf = (player: Player): Teams | undefined =>
  isReady(player, attack) ? teamsIn(player, attack) : undefined;

/** The teams with which somebody defends his place; nothing when he can't. */
export function teamsOf(world: World, entrant: Entrant): Teams | undefined {
  const robot = robotOf(world, entrant);
  if (robot)
    return [1, 2, 3].map(team => ({
      units: robot.pairs(`阵容${team}`).map(({ type, value }) => monster(world.tables, type, value)),
    }));
  const stranger = strangerOf(world, entrant);
  if (stranger) return defence.map(type => strangerSide(world, stranger, type));
  const player = world.player(entrant);
  const lineUps = player && defendersOf(player);
  return player && isReady(player, lineUps!) ? teamsIn(player, lineUps!) : undefined;
}

// ---- combat power

const sum = (values: readonly number[]): number => values.reduce((all, value) => all + value, 0);

/** All three teams of somebody together, beside his best one. */
const whole = sum(shares);

const powerIn = (player: Player, lineUps: readonly number[]): number => sum(lineUps.map(type => scoreOf(player, type)));

/** What a player attacks with; before he has set his teams, what they would have. */
export const strengthOf = (player: Player): number => powerIn(player, attack) || scoreOf(player) * whole;

/** What somebody defends with; 0 when he can't. */
export function powerOf(world: World, entrant: Entrant): number {
  const robot = robotOf(world, entrant);
  if (robot) return robot.number("总战力");
  const stranger = strangerOf(world, entrant);
  if (stranger) return stranger.power * whole;
  const player = world.player(entrant);
  return player && isReady(player, defendersOf(player)) ? powerIn(player, defendersOf(player)) : 0;
}

// ---- what others see

type Summary = netData.Body<netData.stSimpleDisplayInfo>;

/** Puts what belongs to the line-ups with which a player defends where opponents look for it. */
const withDefence = <Value>(player: Player, values: readonly Value[]): Value[] => {
  const shown = defendersOf(player);
  return values.map((value, type) => (defence.includes(type) ? values[shown[defence.indexOf(type)]] : value));
};

/** Somebody for lists; nothing for a robot, whom the client knows. */
export function summaryOf(world: World, entrant: Entrant): Summary | undefined {
  if (isRobot(entrant)) return undefined;
  const stranger = strangerOf(world, entrant);
  if (stranger) return showStranger(world, stranger).simpleinfo ?? undefined;
  const player = world.player(entrant);
  if (!player) return undefined;
  const { fightscore = [], hideinfo = [], ...shown } = summarize(player);
  return { ...shown, fightscore: withDefence(player, fightscore), hideinfo: withDefence(player, hideinfo) };
}

/** Somebody with his line-ups; nothing when there is no such player. */
export function displayOf(world: World, id: number): netData.Body<netData.stDisplayInfo> | undefined {
  const stranger = strangerOf(world, id);
  if (stranger) return showStranger(world, stranger);
  const player = world.player(id);
  if (!player) return undefined;
  const shown = showPlayer(player);
  return { ...shown, formationOnlyIds: withDefence(player, shown.formationOnlyIds ?? []) };
}

/** Somebody in the record of a challenge. */
export function faceOf(world: World, entrant: Entrant): netData.Body<netData.pbPlayerInfo> {
  if (isRobot(entrant)) return { botid: entrant };
  const { myname: name, lev, headId: headid, headframeid } = summaryOf(world, entrant) ?? {};
  return { name, lev, headid, headframeid, onlyid: entrant };
}
