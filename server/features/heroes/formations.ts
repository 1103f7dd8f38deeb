import type { Pair } from "#client/game/resource/format/lists";
import { powerInLineUp } from "#client/gamePlay/rules/combatPower";
import { type Hero, type Player, RankKind, rank, record } from "#server/feature";
import { strengthOf } from "./strength";

/** The line-up of the adventure; its combat power is the player's. */
export const ADVENTURE = 0;
/** That in which a hero takes the trial of his realm. */
export const TRIAL = 12;
const count = 16;
/** Opponents don't see it unless the player wants them to. */
const hiddenAtFirst = 4;

/** A line-up: who stands where, and what the player chose for it. */
export interface LineUp {
  heroes: { id: number; pos: number }[];
  /** 1 to 5, or 0 for none. */
  relic: number;
  /** The formation array, 0 for none. */
  array: number;
  hidden: boolean;
}

const empty = (type: number): LineUp => ({ heroes: [], relic: 0, array: 0, hidden: type === hiddenAtFirst });

const lineUps = record("lineUps", () => ({
  all: Array.from({ length: count }, (_, type) => empty(type)),
  /** The combat power of each, as the client knows it. */
  scores: [] as number[],
}));

/** The level of all formation arrays, and which of them are activated. */
export const arrays = record("arrays", () => ({ level: 0, exp: 0, active: [] as number[] }));

/** All line-ups by their types. */
export const lineUpsOf = (player: Player): LineUp[] => lineUps.of(player).all;

/** A line-up to look at only. */
export const lineUpOf = (player: Player, type: number): Readonly<LineUp> => lineUps.seenOf(player).all[type];

export const isInLineUp = (player: Player, { cardonlyid }: Hero): boolean =>
  lineUps.seenOf(player).all.some(({ heroes }) => heroes.some(({ id }) => id === cardonlyid));

/** A hero on his position. */
export interface Member {
  hero: Hero;
  pos: number;
}

/** The heroes of a line-up with their positions. */
export const membersOf = (player: Player, type: number): Member[] =>
  lineUpOf(player, type).heroes.flatMap(({ id, pos }) => {
    const hero = player.heroes.find(id);
    return hero ? [{ hero, pos }] : [];
  });

/** Whether somebody stands in the line-up of the adventure, which fights wherever there is no other. */
export const hasTeam = (player: Player): boolean => membersOf(player, ADVENTURE).length > 0;

/** What a formation array gives to a position; nothing without an array. */
export function attributesAt(player: Player, array: number, pos: number): Pair[] | undefined {
  const { level } = arrays.seenOf(player);
  const rows = array && level ? player.world.tables.get("mydb_zhenfa_tbl").rows : [];
  return rows.find(row => row.number("阵法类型") === array && row.number("等级") === level)?.pairs(`位置属性${pos}`);
}

// ---- combat power

/** The combat power of a line-up, as the client reckons it. */
function reckon(player: Player, type: number): number {
  const { array } = lineUpOf(player, type);
  const powers = membersOf(player, type).map(({ hero, pos }) =>
    powerInLineUp(strengthOf(player, hero), attributesAt(player, array, pos)),
  );
  return Math.round(powers.reduce((sum, power) => sum + power, 0));
}

/** The combat power of a line-up, as it was told last; that of the adventure is the player's own. */
export const scoreOf = (player: Player, type = ADVENTURE): number => lineUps.seenOf(player).scores[type] ?? 0;

/** Reckons the combat power of all line-ups anew, and gives it when any has changed. */
function findNewScores(player: Player): number[] | undefined {
  const { all, scores: known } = lineUps.seenOf(player);
  const scores = all.map((_, type) => reckon(player, type));
  if (scores.every((score, type) => score === known[type])) return undefined;
  if (scores[ADVENTURE] !== scoreOf(player)) rank(player, RankKind.POWER, scores[ADVENTURE]);
  lineUps.of(player).scores = scores;
  return scores;
}

/** Tells the client when any combat power has changed. */
export function tellScores(player: Player): void {
  const scores = findNewScores(player);
  if (scores) player.send("2.60", { scores });
}

/** Shows the client all line-ups. */
export function tellLineUps(player: Player): void {
  findNewScores(player);
  const kept = lineUps.of(player);
  const teams = kept.all.map(({ heroes, relic, array, hidden }, belongtype) => ({
    fightscore: kept.scores[belongtype],
    godweapon: relic,
    ishide: hidden,
    infos: heroes.map(({ id, pos }) => ({ cardonlyid: id, belongtype, postype: pos })),
    zhenfatype: array,
  }));
  player.send("7.1", { teams, zhenfalev: arrays.of(player).level });
}

/** Where nobody stands yet, the line-up of the adventure does, with its relic and its formation array. */
export function fillLineUp(player: Player, type: number): void {
  const { [type]: lineUp, [ADVENTURE]: adventure } = lineUpsOf(player);
  if (lineUp.heroes.length || !adventure.heroes.length) return;
  const { relic, array } = adventure;
  Object.assign(lineUp, { heroes: adventure.heroes.map(place => ({ ...place })), relic, array });
  tellLineUps(player);
}
