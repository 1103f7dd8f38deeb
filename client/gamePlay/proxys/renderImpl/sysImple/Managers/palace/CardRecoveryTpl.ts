import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { type RollBack, rollBack } from "#client/gamePlay/rules/heroTables";

/** What heroes of a star give when they are turned back; `sTpl` is the row for heroes of chaos. */
export interface RollBackRow extends RollBack {
  readonly sTpl?: RollBack;
}

/** A star has a row for most heroes and one for those of chaos. */
export class CardRecoveryTpl extends TplBase<RollBackRow> {
  static readonly columns = rollBack;

  override getCustome(records: readonly string[][]): Record<string, RollBackRow> {
    const rows = records.map(record => this.readRow(rollBack, record));
    return { [records[0][0]]: { ...rows[0], sTpl: rows.findLast(({ specialCamp }) => specialCamp === 1) } };
  }
}

declare global {
  interface TplRows {
    mydb_yingxionghuitui_tbl: RollBackRow;
  }
}
