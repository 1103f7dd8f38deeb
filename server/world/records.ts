import type { Database } from "../database";
import { monday, today } from "./clock";

/** Whoever has records: a player, or the world for what all share. */
export interface Owner {
  readonly records: Records;
}

/** What one owner has, by name. A record is read once, and written again after a change that has touched it. */
export class Records {
  private readonly _opened = new Map<string, { value: object; text?: string }>();
  private readonly _touched = new Set<string>();
  private readonly _groups = new Map<number, Records>();
  private _isLeft = false;

  /** @param _allTouched those of all owners that the running change has touched */
  constructor(
    private readonly _database: Database,
    private readonly _owner: number,
    private readonly _allTouched: Set<Records>,
  ) {}

  /** The records of what belongs to the world but has some of its own, such as a guild. No two share a number. */
  ofGroup(id: number): Records {
    let records = this._groups.get(id);
    if (!records) this._groups.set(id, (records = new Records(this._database, -id, this._allTouched)));
    return records;
  }

  /** The record itself, to be changed in place; `start` says what it holds at first. */
  open<Value extends object>(name: string, start: () => Value): Value {
    this._touched.add(name);
    this._allTouched.add(this);
    return this.read(name, start);
  }

  /** The record to look at only. */
  read<Value extends object>(name: string, start: () => Value): Value {
    let opened = this._opened.get(name);
    if (!opened) {
      const text = this._database
        .prepare<[number, string], string>("SELECT value FROM records WHERE owner = ? AND name = ?")
        .pluck()
        .get(this._owner, name);
      // fields that are newer than the stored record begin as in a new one
      opened = { value: text ? { ...start(), ...JSON.parse(text) } : start(), text };
      this._opened.set(name, opened);
    }
    return opened.value as Value;
  }

  /** Writes what has changed. */
  save(): void {
    for (const name of this._touched) {
      const opened = this._opened.get(name)!;
      const text = JSON.stringify(opened.value);
      if (text === opened.text) continue;
      if (this._isLeft)
        throw new Error(`"${name}" belongs to somebody who was kept from an earlier change; find him anew`);
      this._database.prepare("REPLACE INTO records (owner, name, value) VALUES (?, ?, ?)").run(this._owner, name, text);
      opened.text = text;
    }
    this._touched.clear();
  }

  /** The owner is found anew from now on. What stands here grows old: stored, it would undo what comes between. */
  leave(): void {
    this._isLeft = true;
  }

  /** Forgets what was read, so that the next reader gets what is stored. */
  reset(): void {
    this._isLeft = false;
    this._opened.clear();
    this._touched.clear();
    for (const records of this._groups.values()) records.reset();
  }
}

/** A kind of record: `of` gives the one of a player or of the world. */
export interface RecordKind<Value> {
  of(owner: Owner): Value;
  /** The same to look at only, for what is asked often, or of many players at once: nothing of it is stored. */
  seenOf(owner: Owner): Readonly<Value>;
}

/**
 * Declares what a feature keeps: plain data that fits into JSON. Whatever a request changes in it is stored.
 * `start` says what it holds at first. Take the record anew in every request; don't hold on to it.
 */
export const record = <Value extends object>(name: string, start: () => Value): RecordKind<Value> => ({
  of: owner => owner.records.open(name, start),
  seenOf: owner => owner.records.read(name, start),
});

/** The same for what begins anew on some days; `begins` tells the last of them. */
function passingRecord<Value extends object>(
  name: string,
  start: () => Value,
  begins: () => number,
): RecordKind<Value> {
  const days = record(name, () => ({ day: begins(), value: start() }));
  return {
    of(owner) {
      const kept = days.of(owner);
      if (kept.day !== begins()) Object.assign(kept, { day: begins(), value: start() });
      return kept.value;
    },
    seenOf(owner) {
      const { day, value } = days.seenOf(owner);
      return day === begins() ? value : start();
    },
  };
}

/** The same for what begins anew every day, such as free tries that have been used. */
export const dailyRecord = <Value extends object>(name: string, start: () => Value): RecordKind<Value> =>
  passingRecord(name, start, today);

/** The same for what begins anew every Monday. */
export const weeklyRecord = <Value extends object>(name: string, start: () => Value): RecordKind<Value> =>
  passingRecord(name, start, monday);
