import { readAmounts, readInts, readPairs } from "#client/game/resource/format/lists";
import { TplBase } from "./TplBase";

/** Where a field of a row comes from: the heading of its column, and what the column's text becomes. */
export interface Column<Value> {
  heading: string;
  /** Gets nothing when the table lacks the column. */
  read(cell: string): Value;
}

export type Columns = Record<string, Column<unknown>>;

/** The row that these columns give. */
export type RowFrom<Fields extends Columns> = {
  readonly [Field in keyof Fields]: Fields[Field] extends Column<infer Value> ? Value : never;
};

export const column = <Value>(heading: string, read: (cell: string) => Value): Column<Value> => ({ heading, read });

export const text = (heading: string) => column(heading, cell => cell);
/** A whole number; not-a-number when the text begins with none. */
export const int = (heading: string) => column(heading, cell => Number.parseInt(cell, 10));
export const real = (heading: string) => column(heading, cell => Number.parseFloat(cell));
/** A name, which ends before its first "_": what follows tells rows apart for those who write them. */
export const shortName = (heading: string) => column(heading, cell => cell?.split("_", 1)[0]);
export const texts = (heading: string, separator: string) => column(heading, cell => cell?.split(separator) ?? []);
export const ints = (heading: string, separator = "_") => column(heading, cell => readInts(cell, separator));
/** A field that no column decides. */
export const always = <Value>(value: Value) => column("", () => value);
/** "type_value|type_value" as a list. */
export const pairs = (heading: string) => column(heading, cell => readPairs(cell));
/** "type_value|type_value" as a map, in which the values of a repeated type are added up. */
export const amounts = (heading: string) => column(heading, cell => readAmounts(cell));

/** The rows that a row class makes. */
export type RowOf<Tpl> = Tpl extends TplBase<infer Row> ? Row : never;

/** The base of a row class that makes one row a key; of several records with one key the last wins. */
export function rowsOf<Fields extends Columns>(columns: Fields) {
  return class extends TplBase<RowFrom<Fields>> {
    static readonly columns: Columns = columns;

    getCustome(records: readonly string[][]): Record<string, RowFrom<Fields>> {
      return Object.fromEntries(records.map(record => [record[0], this.readRow(columns, record)]));
    }
  };
}

/** The base of a row class that keeps all records of a key, each under its value of one field. */
export function rowsBy<Fields extends Columns>(field: keyof Fields & string, columns: Fields) {
  return class extends TplBase<Readonly<Record<string, RowFrom<Fields>>>> {
    static readonly columns: Columns = columns;

    getCustome(records: readonly string[][]): Record<string, Record<string, RowFrom<Fields>>> {
      const rows: Record<string, Record<string, RowFrom<Fields>>> = {};
      for (const record of records) {
        const row = this.readRow(columns, record);
        rows[record[0]] ??= {};
        rows[record[0]][String(row[field])] = row;
      }
      return rows;
    }
  };
}
