import type { Pair } from "#client/game/resource/format/lists";
import { dreamFloor, encounters, guardsOf, PLACES_EACH } from "#client/gamePlay/rules/dreamland";
import { dailyRecord, drawSeveral, type Hero, type Player, pick, type Row } from "#server/feature";
import type { Offer } from "../merchants";
import { drawGroup } from "./choices";

/** The boss stands behind his guards. */
export const BOSS = 4;

/** Something that waits at a place. */
export interface Encounter {
  /** One of `encounters`. */
  kind: number;
  /** The thing that lies there, or the number of the question. */
  about?: number;
  count?: number;
  isTaken?: boolean;
}

/** What begins each day with some, of which more can be found. */
export interface Supply {
  used: number;
  more: number;
}

/** A day in the dreamland. */
export interface Round {
  /** Floors that the player has left behind. */
  cleared: number;
  /** What is left of the foes of his floor, as parts of their whole lives: the guards, then the boss. */
  foes: number[];
  /** What lies around each guard. */
  areas: Encounter[][];
  beaten: number;
  /** A bit for each target. */
  claimed: number;
  healing: Supply;
  expelling: Supply;
  calls: Supply;
  keys: number;
  /** The levels of the statuses that all heroes have. */
  blessings: Record<number, number>;
  /** What is left of those who have fought. */
  lives: Record<number, number>;
  /** What the floor has brought so far. */
  found: Pair[];
  /** What merchants have offered. */
  offers: Offer[];
  /** The questions and meetings that have come. */
  met: number[];
}

const none = (): Supply => ({ used: 0, more: 0 });

const fresh = (): Round => ({
  cleared: 0,
  foes: [],
  areas: [],
  beaten: 0,
  claimed: 0,
  healing: none(),
  expelling: none(),
  calls: none(),
  keys: 0,
  blessings: {},
  lives: {},
  found: [],
  offers: [],
  met: [],
});

const rounds = dailyRecord("dreamland", fresh);

/** The player's round of today. */
export function roundOf(player: Player): Round {
  const round = rounds.of(player);
  if (!round.foes.length) enterFloor(player, round);
  return round;
}

/** Lets him begin once more on the same day. */
export const beginAnew = (player: Player): object => Object.assign(rounds.of(player), fresh());

export const lifeOf = (player: Player, { cardonlyid }: Hero): number => roundOf(player).lives[cardonlyid] ?? 1;

// ---- floors

const floors = ({ world }: Player): readonly Row[] => world.tables.get("mydb_shenjie_tbl").rows;

/** The floor on which he is; behind the last one he stays there. */
const floorOf = (player: Player, { cleared }: Round): number => Math.min(cleared + 1, floors(player).length);

export const hasNextFloor = (player: Player, { cleared }: Round): boolean => cleared < floors(player).length;

/** What players don't see of a floor: its battle, what lies there, and what its foes bring. */
export const secretsOf = (player: Player, round: Round): Row =>
  player.world.tables.get("mydb_server_dreamland").find(floorOf(player, round))!;

/** The monsters of his floor: the guards, then the boss. */
export function foesOf(player: Player, round: Round): number[] {
  const floor = player.world.tables.get("mydb_shenjie_tbl").find(floorOf(player, round))!.as(dreamFloor);
  return [...guardsOf(floor).map(({ type }) => type), floor.bossID];
}

export const areGuardsBeaten = ({ foes }: Round): boolean => foes.slice(0, BOSS).every(life => !life);

export function enterFloor(player: Player, round: Round): void {
  round.foes = foesOf(player, round).map(() => 1);
  round.found = [];
  const deck = secretsOf(player, round)
    .pairs("奇遇")
    .flatMap(({ type, value }) => Array.from({ length: value }, () => encounter(player, round, type)));
  const places = BOSS * PLACES_EACH;
  while (deck.length < places) deck.push({ kind: encounters.NONE });
  const shuffled = drawSeveral(deck, places, () => 1);
  round.areas = Array.from({ length: BOSS }, (_, area) => shuffled.slice(area * PLACES_EACH, (area + 1) * PLACES_EACH));
}

function encounter(player: Player, round: Round, kind: number): Encounter {
  if (kind === encounters.PICK) {
    const { type, value } = pick(secretsOf(player, round).pairs("散落物品"));
    return { kind, about: type, count: value };
  }
  return { kind, about: drawGroup(player, round, kind) };
}
