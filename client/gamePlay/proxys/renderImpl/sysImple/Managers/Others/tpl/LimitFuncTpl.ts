import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The entrances of what can be played for a time only. */
export class LimitFuncTpl extends rowsOf({
  index: int("索引"),
  name: text("功能名称"),
  res: text("资源图片"),
  /** The function that must be open. */
  id: int("功能id"),
  action: int("选中行为"),
}) {}
