import { int, pairs, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A robot of the kings' road. */
export class KRRobotTpl extends rowsOf({
  /** Below 0. */
  id: int("机器人ID"),
  name: text("名字"),
  lev: int("等级"),
  portID: int("头像ID"),
  modelID: int("形象ID"),
  /** The points with which he would stand where he does. */
  points: int("积分"),
  /** His heroes and their positions. */
  cards: pairs("阵容1"),
  cp: int("阵容1战力"),
}) {}
