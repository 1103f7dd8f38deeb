import { int, type RowOf, rowsOf, text, texts } from "#client/game/resource/pattern/resource/templates/columns";

/** A box that opens after so many challenges of a day. */
export class CSArenaDailyTpl extends rowsOf({
  id: int("宝箱索引"),
  time: int("次数"),
  rwds: text("奖励"),
  /** Its pictures, closed and opened. */
  icon: texts("宝箱图标", "|"),
}) {}

export type DailyBox = RowOf<CSArenaDailyTpl>;
