import { int, optionalInt, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The entrance buttons of the home screen: where each stands, and from which levels on. */
export class BtnPosTpl extends rowsOf({
  id: int("索引"),
  /** 1 for the box of the activities, 2 for the column at the right. */
  type: int("类型"),
  order: int("顺序"),
  /** The control on the home screen. */
  name: text("控件名"),
  level: int("等级条件"),
  vip: int("vip限制"),
  func: text("功能名称"),
  /** Not 0 where only money helps. */
  offer: optionalInt("付费"),
}) {}
