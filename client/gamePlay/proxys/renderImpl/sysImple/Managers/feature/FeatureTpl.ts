import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { type AppearanceRow, appearanceColumns, isFree } from "#client/gamePlay/rules/looks";

export interface FeatureRow extends AppearanceRow {
  /** The family and the star of the hero that unlocks it; 0 for none. */
  readonly req: readonly [sign: number, star: number];
  /** Everybody has it. */
  readonly free: boolean;
  /** That hero's id. */
  readonly cardID: string;
}

/** What players can look like: portraits and bodies. */
export class FeatureTpl extends TplBase<FeatureRow> {
  static readonly columns = appearanceColumns;

  override getCustome(records: readonly string[][]): Record<string, FeatureRow> {
    return Object.fromEntries(records.map(record => [record[0], complete(this.readRow(appearanceColumns, record))]));
  }
}

function complete(row: AppearanceRow): FeatureRow {
  const { reqSign, reqStar } = row;
  return {
    ...row,
    req: [reqSign, reqStar],
    free: isFree(row),
    cardID: reqSign && reqStar ? reqSign + String(reqStar).padStart(2, "0") : "",
  };
}

declare global {
  interface TplRows {
    mydb_changeappearance_tbl: FeatureRow;
  }
}
