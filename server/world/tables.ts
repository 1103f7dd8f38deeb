import { readFileSync } from "node:fs";
import { type Columns, type RowFrom, rowReader } from "#client/game/resource/format/columns";
import { type Pair, readPairs } from "#client/game/resource/format/lists";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { readPack } from "#client/game/resource/format/pack";
import { Bytes } from "#client/simAPI/Bytes";

/** A row of a data table. Columns go by their headings, as in content/tables. */
export class Row {
  private readonly _typed = new Map<Columns, unknown>();

  constructor(
    private readonly _table: PackTable,
    private readonly _cells: readonly string[],
  ) {}

  text(heading: string): string {
    const index = this._table.indexOf(heading);
    if (index < 0) throw new Error(`${this._table.name} has no column "${heading}"`);
    return this._cells[index];
  }

  /** 0 when no number stands there. */
  number(heading: string): number {
    return Number.parseFloat(this.text(heading)) || 0;
  }

  /** A list such as "701001_100|5001_1": ids and amounts, as costs and rewards are written. */
  pairs(heading: string): Pair[] {
    return readPairs(this.text(heading));
  }

  /** The row with the fields of these columns, as the rules take it that client and server share: `row.as(heroLevel)`. */
  as<Fields extends Columns>(columns: Fields): RowFrom<Fields> {
    let row = this._typed.get(columns) as RowFrom<Fields> | undefined;
    if (!row) {
      row = rowReader(columns, heading => this._table.indexOf(heading))(this._cells);
      this._typed.set(columns, row);
    }
    return row;
  }
}

/** One data table, the same that the client reads. */
export class Table {
  private readonly _rows = new Map<string, Row[]>();
  private _all?: Row[];
  private readonly _typed = new Map<Columns, readonly unknown[]>();

  constructor(private readonly _table?: PackTable) {}

  /** The row of an id; of several with this id the last, as in the client. */
  find(id: number | string): Row | undefined {
    return this.findAll(id).at(-1);
  }

  /** Several rows share an id where each stands for a level or a step. */
  findAll(id: number | string): Row[] {
    const key = String(id);
    let rows = this._rows.get(key);
    if (!rows) {
      rows = this._table?.records(key).map(cells => new Row(this._table!, cells)) ?? [];
      this._rows.set(key, rows);
    }
    return rows;
  }

  get rows(): readonly Row[] {
    return (this._all ??= (this._table?.keys ?? []).flatMap(key => this.findAll(key)));
  }

  /** All rows with the fields of these columns. */
  as<Fields extends Columns>(columns: Fields): readonly RowFrom<Fields>[] {
    let rows = this._typed.get(columns) as RowFrom<Fields>[] | undefined;
    if (!rows) this._typed.set(columns, (rows = this.rows.map(row => row.as(columns))));
    return rows;
  }
}

/** All data tables, from the files of their packs. */
export class Tables {
  private readonly _tables = new Map<string, Table>();
  private _pack?: Map<string, PackTable>;
  private readonly _files: string[];

  constructor(...files: string[]) {
    this._files = files;
  }

  /** A table that nobody has written yet has no rows. */
  get(name: string): Table {
    let table = this._tables.get(name);
    if (!table) this._tables.set(name, (table = new Table(this.pack.get(name))));
    return table;
  }

  /** The value of one of the game's constants. */
  constant(id: number): number {
    return this.get("mydb_quanju_tbl").find(id)?.number("值(必填)|value") ?? 0;
  }

  private get pack(): ReadonlyMap<string, PackTable> {
    if (this._pack) return this._pack;
    this._pack = new Map();
    for (const file of this._files) {
      const data = new Bytes(readFileSync(file));
      data.uncompress();
      readPack(data, this._pack);
    }
    return this._pack;
  }
}
