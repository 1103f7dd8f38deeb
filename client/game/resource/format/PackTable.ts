import type { Bytes } from "#client/simAPI/Bytes";

/** The table of texts that cells of other tables point to by number. */
export const SHARED_TEXTS = "mydb_sharedStr_internaltbl";

/** The shared texts that go with a pack; a later pack may bring others. */
export interface SharedTexts {
  table?: PackTable;
}

/** What an object lists first, in rising order, when it is asked for its keys: tables do the same. */
const MOST_NUMBER_KEY = 4294967294;
const isNumberKey = (key: string) => /^(0|[1-9]\d{0,9})$/.test(key) && Number(key) <= MOST_NUMBER_KEY;

/** One table of a pack. Its records stay bytes until somebody asks for them. */
export class PackTable {
  /** Where the records of each key go on behind the key; a list where several share it. */
  private _positions?: Map<string, number | number[]>;
  private _keys?: string[];
  private _indecies?: Map<string, number>;

  /**
   * @param _rawData the pack, inflated; its tables share it
   * @param _start where the first record begins
   * @param _texts where the shared texts are found
   */
  constructor(
    readonly name: string,
    readonly headings: readonly string[],
    readonly count: number,
    private readonly _rawData: Bytes,
    private readonly _start: number,
    private readonly _texts: Readonly<SharedTexts>,
  ) {}

  /** The place of a column, -1 when there is none. */
  indexOf(heading: string): number {
    // of two columns with one heading the first counts
    this._indecies ??= new Map(this.headings.map((each, index) => [each, index] as const).reverse());
    return this._indecies.get(heading) ?? -1;
  }

  /** Whole numbers first, in rising order, then the rest as they stand in the pack. */
  get keys(): readonly string[] {
    if (this._keys) return this._keys;
    const all = [...this.positions.keys()];
    const numbers = all.filter(isNumberKey).sort((a, b) => Number(a) - Number(b));
    return (this._keys = [...numbers, ...all.filter(key => !isNumberKey(key))]);
  }

  has(key: string): boolean {
    return this.positions.has(key);
  }

  /** The cells of every record of a key, in the order of the pack. */
  records(key: string): string[][] {
    const found = this.positions.get(key);
    if (found === undefined) return [];
    return typeof found === "number" ? [this.readRecord(key, found)] : found.map(start => this.readRecord(key, start));
  }

  /** The index is made when the table is first read: most tables of a pack wait long for that. */
  private get positions(): Map<string, number | number[]> {
    if (this._positions) return this._positions;
    const positions = (this._positions = new Map());
    const data = this._rawData;
    let next = this._start;
    for (let i = 0; i < this.count; i++) {
      data.position = next;
      next += data.readInt() + 4;
      const key = this.readCell();
      const same = positions.get(key);
      if (same === undefined) positions.set(key, data.position);
      else if (typeof same === "number") positions.set(key, [same, data.position]);
      else same.push(data.position);
    }
    return positions;
  }

  private readRecord(key: string, start: number): string[] {
    const record = [key];
    this._rawData.position = start;
    for (let i = 1; i < this.headings.length; i++) record.push(this.readCell());
    return record;
  }

  private readCell(): string {
    const data = this._rawData;
    if (!data.readBoolean()) return data.readUTF();
    const index = data.readInt();
    // the shared texts may stand in the same pack, and reading them moves its position
    const { position } = data;
    const { table } = this._texts;
    const text = table?.records(String(index)).at(-1)?.[table.indexOf("str")];
    data.position = position;
    if (text === undefined) throw new Error(`${this.name} names the shared text ${index}, which is missing`);
    return text;
  }
}
