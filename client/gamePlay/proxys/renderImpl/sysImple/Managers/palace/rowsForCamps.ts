import type { Column, Columns, RowFrom } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

/**
 * The base of a row class for tables of what heroes give back: a star has a row for most of them, and in its `sTpl` one for
 * those of chaos.
 */
export function rowsForCamps<Fields extends Columns & { specialCamp: Column<number> }>(columns: Fields) {
  type Row = RowFrom<Fields>;
  return class extends TplBase<Row & { readonly sTpl?: Row }> {
    static readonly columns: Columns = columns;

    getCustome(records: readonly string[][]): Record<string, Row & { readonly sTpl?: Row }> {
      const rows = records.map(record => this.readRow(columns, record));
      return { [records[0][0]]: { ...rows[0], sTpl: rows.findLast(({ specialCamp }) => specialCamp === 1) } };
    }
  };
}
