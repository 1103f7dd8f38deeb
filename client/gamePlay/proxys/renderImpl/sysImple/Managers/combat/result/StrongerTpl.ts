import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Where players grow stronger: what the defeat screen offers. */
export class StrongerTpl extends rowsOf({
  id: int("序号"),
  order: int("优先级"),
  res: text("图标资源"),
  funName: text("功能名称"),
  gameActionID: int("行为"),
  /** The way is offered while this function is open; 0 leaves that to the level. */
  funID: int("功能编号"),
  maxLev: int("满级消失判断"),
  lev: int("开启等级"),
}) {}
