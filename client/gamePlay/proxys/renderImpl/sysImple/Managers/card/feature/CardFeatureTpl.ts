import {
  type Columns,
  int,
  type RowFrom,
  type RowOf,
  text,
} from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

const columns = {
  id: int("索引"),
  /** The family that wears it. */
  sign: int("英雄标识"),
  featureSign: int("时装标识"),
  time: int("时间"),
  type: int("皮肤类型"),
  modelScene: text("战斗模型"),
  modelUI: text("展示模型"),
  name: text("皮肤名称"),
  skill: text("技能特效"),
  sound: text("语音资源"),
  res: text("图片资源"),
  icon: text("立绘资源"),
  attrs: text("属性"),
  /** Goes in front of the ids of its wearer's skills, 0 for none. */
  skillIDOff: int("时装技能偏移"),
  modelOff: int("变身资源偏移"),
  /** The item that grants it. */
  itemID: int("对应道具"),
  isShow: int("展示开关"),
};

/** Each family has a thousand numbers for its skins. */
const FAMILY = 1000;

/** The skins of heroes; `index` is a skin's number in its family. */
export class CardFeatureTpl extends TplBase<RowFrom<typeof columns> & { readonly index: number }> {
  static readonly columns: Columns = columns;

  override getCustome(records: readonly string[][]) {
    const toRow = (record: readonly string[]) => {
      const row = this.readRow(columns, record);
      return { ...row, index: row.id - FAMILY * row.sign };
    };
    return Object.fromEntries(records.map(record => [record[0], toRow(record)]));
  }
}

declare global {
  interface TplRows {
    mydb_fashion_tbl: RowOf<CardFeatureTpl>;
  }
}
