import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The ways to get an item; an item's row names those that lead to it. */
export class GetItemTpl extends rowsOf({
  /** Also the action that leads there. */
  id: int("行为id"),
  desc: text("获取途径"),
  /** The function that must be open. */
  funid: int("功能id"),
  showBtn: int("是否可跳转"),
}) {}
