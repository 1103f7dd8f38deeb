import { ALL_TASKS, RELICS } from "#client/gamePlay/rules/relics";
import { findRelic, levelRow, refineRow, skillLevelRow } from "./relicRows";
import { RelicSys } from "./subsys/RelicSys";

export type RelicRecord = netData.pbSingleGodWeapon;

/** The relic whose tasks are being done, and how many of them are claimed. */
export interface ActingRelic {
  index: number;
  val: number;
}

/** Which ways to grow are open to a relic, by `RelicSys`. */
export type OpenWays = Readonly<Record<number, boolean>>;

export const newRelic = (index: number): RelicRecord => ({
  index,
  lev: 1,
  task: 0,
  skilllev: 1,
  exp: 0,
  jllev: 0,
  sylev: 0,
  fusionindex: 0,
});

export const countTasks = (bits: number): number => [0, 1, 2, 3].filter(task => bits & (1 << task)).length;

/** The player's relics, as the server says. They are unlocked one after the other. */
export class Relics {
  private readonly _info = new Map<number, RelicRecord>();
  private _ways: Readonly<Record<number, OpenWays>> = {};
  /** Nothing once all are unlocked. */
  acting?: ActingRelic = { index: 1, val: 0 };

  /** The ways to grow that are open to each relic. */
  get ways(): Readonly<Record<number, OpenWays>> {
    return this._ways;
  }

  read(records: readonly RelicRecord[]): void {
    for (const record of records) this._info.set(record.index, record);
    const locked = all.find(index => !this.isUnlocked(index));
    this.acting = locked ? { index: locked, val: countTasks(this.getData(locked).task) } : undefined;
    this.refreshWays();
  }

  has(index: number): boolean {
    return this._info.has(index);
  }

  /** A fresh one for a relic that the player has never touched. */
  getData(index: number): RelicRecord {
    return this._info.get(index) ?? newRelic(index);
  }

  store(index: number, change: Partial<RelicRecord>): void {
    this._info.set(index, { ...this.getData(index), ...change });
  }

  isUnlocked(index: number): boolean {
    return this.getData(index).task >= ALL_TASKS;
  }

  /** The last relic that can be shown: the one that is being unlocked, or the last of all. */
  get reach(): number {
    return this.acting?.index ?? RELICS;
  }

  refreshWays(): void {
    this._ways = Object.fromEntries(all.map(index => [index, this.waysOf(index)]));
  }

  waysOf(index: number): OpenWays {
    const record = this._info.get(index);
    if (!record || !findRelic(index)) return {};
    const { lev, skilllev, jllev } = record;
    const isOpen = (row?: { actPrev: number; relicLev?: number }): boolean =>
      !row || (this.isUnlocked(row.actPrev) && lev >= (row.relicLev ?? 0));
    return {
      [RelicSys.LEVEL]: isOpen(levelRow(index, lev)),
      [RelicSys.SKILL]: isOpen(skillLevelRow(index, skilllev)),
      [RelicSys.REFINE]: isOpen(refineRow(index, jllev)),
    };
  }
}

const all = Array.from({ length: RELICS }, (_, place) => place + 1);
