import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A hero in the library: where he stands, how he is shown, and what he is worth the first time. */
export class CardLibraTpl extends rowsOf({
  id: int("英雄id"),
  lev: int("展示等级"),
  grade: int("展示阶数"),
  camp: int("所属阵营"),
  order: int("排列顺序"),
  desc: text("人物志"),
  /** Ingots; 0 for nothing. */
  yb: int("奖励元宝"),
  showRise: int("展示飞升"),
  group: int("分组"),
  groupName: text("分组名称"),
  jewel: int("展示异宝"),
  /** The fairy artifact that is shown with him; 0 for none. */
  fairy: int("展示仙器"),
}) {}
