import type { Columns, RowFrom } from "#client/game/resource/format/columns";
import { TplBase } from "./TplBase";

export * from "#client/game/resource/format/columns";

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
