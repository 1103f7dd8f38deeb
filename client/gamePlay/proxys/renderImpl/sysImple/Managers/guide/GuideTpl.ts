import { type Columns, int, type RowFrom, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";

const columns = {
  guideID: int("组ID"),
  /** 2 for the guide of a function. */
  guideType: int("类型"),
  /** The steps run in this order. */
  prog: int("步骤"),
  /** One of `GuideType`. */
  type: int("引导类别"),
  /** Milliseconds until the step is done for the player, or a line ends; 0 for never. */
  toNextCD: int("自动下一步倒计时"),
  /** Nothing else can be pressed. */
  forceGuide: int("是否强制点击"),
  words: text("引导文字"),
  dir: int("对话框方向"),
  /** The open screen that has the control, and the control's name there. */
  uiName: text("面板名"),
  compName: text("引导控件名"),
  /** The place of an entry in a list, or its id. */
  selectIndex: int("选中索引"),
  itemID: int("道具id"),
  /** What is pressed in the cell of a list. */
  cellItem: text("list内控件名"),
  offX: int("x偏移"),
  offY: int("y偏移"),
  /** Milliseconds until a forced step can be skipped; 0 for never. */
  showSkipT: int("跳过时间"),
  /** The step is done too when its control leaves; otherwise the guide ends then. */
  close2Next: int("关闭面板进入下一步"),
  /** "0" for none, like the bubble's text. */
  sound: text("音频编号"),
  speakerName: text("引导师名称"),
  speakerPort: text("引导师头像"),
  bbWords: text("气泡文字"),
  deleted: int("deleted"),
};

/** A step of a guide. */
export type GuideRow = RowFrom<typeof columns>;

/** The steps of each guide, as the table has them. */
export class GuideTpl extends TplBase<readonly GuideRow[]> {
  static readonly columns: Columns = columns;

  override getCustome(records: readonly string[][]): Record<string, GuideRow[]> {
    const guides: Record<string, GuideRow[]> = {};
    for (const record of records) {
      guides[record[0]] ??= [];
      guides[record[0]].push(this.readRow(columns, record));
    }
    return guides;
  }
}

declare global {
  interface TplRows {
    mydb_yindao_tbl: readonly GuideRow[];
  }
}
