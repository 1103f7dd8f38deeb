import { inSeconds } from "#client/game/resource/format/times";
import { type CellRow, cellColumns } from "#client/gamePlay/rules/territories";
import type { Side } from "#server/battle/teams";
import { type Player, record, seconds, type World } from "#server/feature";
import type { Entrant } from "../contests/entrants";
import { strangerOf, strangerSide } from "../contests/strangers";
import { ADVENTURE } from "../heroes/formations";
import { sideWith } from "../heroes/sides";
import { type Claim, newClaim } from "./harvest";

/** As battles are numbered. */
export const BATTLE = 22;
/** In so many seconds somebody recovers who was nearly dead. */
const recovery = 8 * inSeconds.hour;

/** Somebody who defends a cell; the heroes of other servers go by their positions only. */
export interface Defender {
  hero: number;
  pos: number;
  /** What his last fight has left of his life. */
  life: number;
}

/** A cell that a player holds. Guards hold all others. */
export interface Holding extends Claim {
  area: number;
  pos: number;
  holder: Entrant;
  defenders: Defender[];
  /** The moment of the last fight. */
  fought: number;
  array: number;
  relic: number;
}

/** `protection`: until when the cells of somebody are protected. */
const kept = record("territories", () => ({
  begun: false,
  holdings: [] as Holding[],
  protection: {} as Record<Entrant, number>,
}));
export const stateOf = (world: World) => kept.of(world);

export const rowsOf = ({ tables }: World): readonly CellRow[] => tables.get("mydb_SeizeTerritory_tbl").as(cellColumns);

export const findRow = (world: World, area: number, pos: number): CellRow | undefined =>
  rowsOf(world).find(row => row.type === area && row.pos === pos);

export const holdingAt = (world: World, area: number, pos: number): Holding | undefined =>
  stateOf(world).holdings.find(holding => holding.area === area && holding.pos === pos);

export const holdingsOf = (world: World, holder: Entrant): Holding[] =>
  stateOf(world).holdings.filter(holding => holding.holder === holder);

export const protectionOf = (world: World, holder: Entrant): number => kept.seenOf(world).protection[holder] ?? 0;

export const isProtected = (world: World, holder: Entrant): boolean => protectionOf(world, holder) > seconds();

/** Whether a hero holds a cell; he can't go anywhere else meanwhile. */
export const isStationed = ({ world, id }: Player, hero: number): boolean =>
  kept
    .seenOf(world)
    .holdings.some(({ holder, defenders }) => holder === id && defenders.some(one => one.hero === hero));

/** Somebody has taken a cell, and stays there with those who have won it. */
export function occupy(
  world: World,
  { type: area, pos }: CellRow,
  { holder, defenders, array = 0, relic = 0 }: Pick<Holding, "holder" | "defenders"> & Partial<Holding>,
): void {
  leave(world, area, pos);
  const holding = { ...newClaim(), area, pos, holder, defenders, fought: seconds(), array, relic };
  stateOf(world).holdings.push(holding);
}

/** The guards come back. */
export function leave(world: World, area: number, pos: number): void {
  const state = stateOf(world);
  state.holdings = state.holdings.filter(holding => holding.area !== area || holding.pos !== pos);
}

/** The life that somebody has now. Wounds heal, so that nobody falls to the second of two equal attackers. */
export const lifeOf = ({ fought }: Holding, { life }: Defender): number =>
  Math.min(1, life + (seconds() - fought + 1) / recovery);

/** The defenders of a cell, as they go into a battle. */
export function defence(world: World, holding: Holding): Side {
  const { holder, defenders, array, relic } = holding;
  const lives = new Map(defenders.map(one => [one.pos, lifeOf(holding, one)]));
  const wounded = (side: Side): Side => ({
    ...side,
    units: side.units.map(unit => ({ ...unit, life: lives.get(unit.pos) ?? 1 })),
  });
  const stranger = strangerOf(world, holder);
  if (stranger) return wounded(strangerSide(world, stranger, ADVENTURE));
  const player = world.player(holder)!;
  const members = defenders.flatMap(({ hero: id, pos }) => {
    const hero = player.heroes.find(id);
    return hero ? [{ hero, pos }] : [];
  });
  return wounded(sideWith(player, BATTLE, members, array, relic));
}

/** The units of a side as a fight has left them. */
export const survivors = ({ units }: Side, lives: readonly number[], heroAt: (pos: number) => number): Defender[] =>
  units.map(({ pos }, index) => ({ hero: heroAt(pos), pos, life: lives[index] }));

/** The defenders have held their cell, and have the wounds of it. */
export function endure(holding: Holding, side: Side, lives: readonly number[]): void {
  const heroes = new Map(holding.defenders.map(({ hero, pos }) => [pos, hero]));
  holding.defenders = survivors(side, lives, pos => heroes.get(pos) ?? 0);
  holding.fought = seconds();
}
