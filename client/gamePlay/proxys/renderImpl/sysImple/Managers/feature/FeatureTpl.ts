import { int, ints, type RowFrom, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

const columns = {
  id: int("索引"),
  /** "0" for none. */
  head: text("头像ID"),
  /** Bodies in scenes and in panels, 0 for none. */
  sceneModel: int("场景模型ID"),
  uiModel: int("面板模型ID"),
  /** The tab it stands on; 3 for those that come with a hero's skin. */
  type: int("星级类型"),
  attrs: text("是否增加属性"),
  reqVIP: int("解锁VIP等级"),
  /** Any of these skins unlocks it. */
  reqFashion: ints("解锁需要时装", "|"),
  reqSign: int("解锁条件"),
  reqStar: int("解锁星级"),
  headFrame: text("头像框ID"),
  effStr: text("附加特效"),
};

type Row = RowFrom<typeof columns>;

export interface FeatureRow extends Row {
  /** The family and the star of the hero that unlocks it; 0 for none. */
  readonly req: readonly [sign: number, star: number];
  /** Everybody has it. */
  readonly free: boolean;
  /** That hero's id. */
  readonly cardID: string;
}

const SKIN = 3;

/** What players can look like: portraits and bodies. */
export class FeatureTpl extends TplBase<FeatureRow> {
  static readonly columns = columns;

  override getCustome(records: readonly string[][]): Record<string, FeatureRow> {
    return Object.fromEntries(records.map(record => [record[0], complete(this.readRow(columns, record))]));
  }
}

function complete(row: Row): FeatureRow {
  const { reqVIP, reqFashion, reqSign, reqStar, type } = row;
  const needsNobody = type === SKIN ? !reqFashion.some(id => id > 0) : reqSign === 0;
  return {
    ...row,
    req: [reqSign, reqStar],
    free: !reqVIP && needsNobody,
    cardID: reqSign && reqStar ? reqSign + String(reqStar).padStart(2, "0") : "",
  };
}

declare global {
  interface TplRows {
    mydb_changeappearance_tbl: FeatureRow;
  }
}
