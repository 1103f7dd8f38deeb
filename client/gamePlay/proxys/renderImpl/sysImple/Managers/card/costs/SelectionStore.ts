import type { ChosenUnit } from "../IStarUp";

/** Costs that name a hero, and all others. */
export const NAMED = 0;
export const OPEN = 1;

/** What a unit is found by. */
const keyOf = ({ starid, OnlyID }: ChosenUnit): number => starid ?? OnlyID!;

/** What is chosen for the costs of the picker's owner. Owners hold both records, so they are emptied, never replaced. */
export class SelectionStore {
  readonly counts: Record<number, number> = {};
  readonly selection: Record<number, Record<number, Record<number, ChosenUnit>>> = { [NAMED]: {}, [OPEN]: {} };

  clear(): void {
    for (const record of [this.counts, ...Object.values(this.selection)])
      for (const slot of Object.keys(record)) delete record[Number(slot)];
  }

  has(kind: number, slot: number, key: number): boolean {
    return this.selection[kind][slot]?.[key] !== undefined;
  }

  /** Whether a hero is chosen for another cost than this one. */
  isElsewhere(kind: number, slot: number, heroId: number): boolean {
    const isOther = (otherKind: number, other: string) => otherKind !== kind || Number(other) !== slot;
    const holds = (otherKind: number) =>
      Object.entries(this.selection[otherKind]).some(([other, units]) => isOther(otherKind, other) && heroId in units);
    return holds(NAMED) || holds(OPEN);
  }

  /** Chooses these units for a cost, and no others; false when it has them already. */
  choose(kind: number, slot: number, units: readonly ChosenUnit[]): boolean {
    if (units.length === this.countOf(slot) && units.every(unit => this.has(kind, slot, keyOf(unit)))) return false;
    this.selection[kind][slot] = Object.fromEntries(units.map(unit => [keyOf(unit), unit]));
    this.counts[slot] = units.length;
    return true;
  }

  countOf(slot: number): number {
    return this.counts[slot] ?? 0;
  }
}
