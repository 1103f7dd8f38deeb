import { readAmounts, readInts, readPairs } from "./lists";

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
/** A whole number that tables of other publishers may lack; 0 then. */
export const optionalInt = (heading: string) => column(heading, cell => Number.parseInt(cell, 10) || 0);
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

/** Makes rows of records. `placeOf` tells where a heading stands in them, and gets each only once. */
export function rowReader<Fields extends Columns>(columns: Fields, placeOf: (heading: string) => number) {
  const fields = Object.entries(columns).map(([name, { heading, read }]) => ({ name, read, place: placeOf(heading) }));
  return (record: readonly string[]): RowFrom<Fields> => {
    const row: Record<string, unknown> = {};
    for (const { name, read, place } of fields) row[name] = read(record[place]);
    return row as RowFrom<Fields>;
  };
}
