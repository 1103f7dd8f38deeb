import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The advice of the get-stronger screen. */
export class BeStrongTpl extends rowsOf({
  index: int("序号"),
  /** Its tab, from 1. */
  tabType: int("一级页签"),
  tabName: text("一级页签名称"),
  res: text("三级页签资源"),
  name: text("三级页签描述"),
  desc: text("介绍文字"),
  gameactionID: int("行为"),
}) {}
