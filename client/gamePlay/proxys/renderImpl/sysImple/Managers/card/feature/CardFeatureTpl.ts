/*
 * Reads the records of the skin table into rows by the columns shared with the rules, and adds a
 * number worked out from each skin's id.
 */
import type { Columns, RowFrom } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { numberOfSkin, skinColumns } from "#client/gamePlay/rules/skins";

/** The skins of heroes; `index` is a skin's number in its family. */
export class CardFeatureTpl extends TplBase<RowFrom<typeof skinColumns> & { readonly index: number }> {
  static readonly columns: Columns = skinColumns;

  override getCustome(records: readonly string[][]) {
    const toRow = (record: readonly string[]) => {
      const row = this.readRow(skinColumns, record);
      return { ...row, index: numberOfSkin(row.id) };
    };
    // Keyed by the first column; a later record with the same key replaces the earlier.
    return Object.fromEntries(records.map(record => [record[0], toRow(record)]));
  }
}
