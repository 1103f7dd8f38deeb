/**
 * Values by key: the base of the player's data, creatures, the wallet and item containers. `V` names the keys and what
 * they hold. A record tells nobody of a change; whoever writes a value that a screen shows calls the screens itself.
 */
export class Record<V extends object = { [key: string]: unknown }> {
  protected _data = {} as V;

  get data(): Readonly<V> {
    return this._data;
  }

  v<K extends keyof V>(key: K): V[K] {
    return this._data[key];
  }

  /** The same as `v`, for values that are records themselves. */
  r<K extends keyof V>(key: K): V[K] {
    return this._data[key];
  }

  sv<K extends keyof V>(key: K, value: V[K]): void {
    this._data[key] = value;
  }

  /** Stores the object as a record, which works on the object itself, and gives that record. */
  sr<T extends object>(key: keyof V, object: T): Record<T> {
    const record = new Record<T>();
    record._data = object;
    this._data[key] = record as V[keyof V];
    return record;
  }

  /** A plain copy, in which records inside have become plain objects too. */
  toObj(): { [key: string]: unknown } {
    const plain: { [key: string]: unknown } = {};
    for (const [key, value] of Object.entries(this._data)) plain[key] = value instanceof Record ? value.toObj() : value;
    return plain;
  }

  /** A record of a plain object, in which every object inside has become a record too; null gives an empty one. */
  static fromObj(object: object | null): Record {
    const record = new Record();
    for (const [key, value] of Object.entries(object ?? {}))
      record._data[key] = typeof value === "object" ? Record.fromObj(value) : value;
    return record;
  }
}
