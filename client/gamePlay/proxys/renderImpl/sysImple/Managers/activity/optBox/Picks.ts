import { world } from "#client/game/acg/logic/world";
import type { ActivityPack } from "#client/gamePlay/rules/activityTables";
import { poolsOf } from "#client/gamePlay/rules/packChoice";
import { storage } from "#engine/host/storage";

type Stored = Record<number, number[] | undefined>;

const none = (): number[] => [0, 0, 0];

/** What the player has chosen for packs and not bought yet. It stays on this device. */
export class Picks {
  /** The name of the store, which is up to the activity. */
  constructor(private readonly _name: () => string) {}

  private get key(): string {
    return `${this._name()}id${world.data.OnlyId}`;
  }

  private get stored(): Stored {
    return storage.getJson<Stored>(this.key) ?? {};
  }

  /** The pick of each slot, counted from 1; 0 for none. */
  of(pack: number): number[] {
    return this.stored[pack] ?? none();
  }

  set(pack: number, picks: readonly number[]): void {
    storage.setJson(this.key, { ...this.stored, [pack]: [...picks] });
  }

  /** A pack was bought: what is left of it can be chosen anew. The last one keeps showing what was in it. */
  bought({ id, limitCnt }: ActivityPack, times: number): void {
    if (times < limitCnt && this.stored[id]) this.set(id, none());
  }
}

/** Whoever shows packs to choose from. */
export interface PickKeeper {
  getVal(pack: number): readonly number[] | undefined;
  setVal(pack: number, picks: readonly number[]): void;
}

/** A pack, how often the player has bought it, and who keeps what he has chosen. */
export interface OpenPack {
  readonly rTpl: ActivityPack;
  readonly times: number;
  readonly man: PickKeeper;
}

/** A slot of a pack: what it can hold, and what was picked. */
export interface Slot {
  readonly rwds: string;
  readonly val: number;
  readonly showChange: boolean;
}

export const isSoldOut = ({ rTpl, times }: OpenPack): boolean => times >= rTpl.limitCnt;

export const slotsOf = (pack: OpenPack): Slot[] => {
  const picks = pack.man.getVal(pack.rTpl.id) ?? none();
  return poolsOf(pack.rTpl).map((rwds, slot) => ({ rwds, val: picks[slot] ?? 0, showChange: !isSoldOut(pack) }));
};
