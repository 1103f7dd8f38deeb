/** A hero or a unit of an item that the player has chosen for a cost. */
export interface ChosenUnit {
  /** The hero's own id. */
  OnlyID?: number;
  /** The unit's number, of which the last four digits tell one from the other, and those before the item. */
  starid?: number;
  /** What the cost asks for; both are 0 for items of another kind than star cards. */
  camp: number;
  star: number;
}

/** The chosen units of one cost by their ids. */
export type ChosenUnits = Readonly<Record<number, ChosenUnit>>;

/** All that is chosen: first for costs that name a hero (0), then for the others (1), by the index of the cost. */
export type Selection = Readonly<Record<number, Readonly<Record<number, ChosenUnits>>>>;

/** How many units are chosen for each cost. */
export type SlotCounts = Readonly<Record<number, number>>;

/** A screen whose costs are chosen in the hero picker. */
export interface IStarUp {
  /** Hears of every change. Both records are the picker's own, which empties them when its owners begin anew. */
  refreshCardData(counts: SlotCounts, selection: Selection): void;
}
