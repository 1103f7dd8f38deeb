import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What can be made of several items. */
export class CombineTpl extends rowsOf({
  index: int("索引"),
  /** One of `CombineType`. */
  panelType: int("面板类型"),
  type: int("道具类型"),
  mainRes: text("主页签状态1"),
  mainRes2: text("主页签状态2"),
  txt: text("子页签文字"),
  name: text("获得物品"),
  subType: int("物品类型"),
  prevID: int("当前物品ID"),
  /** The item that is made. */
  id: int("获得物品ID"),
  cnt: text("获得物品数量"),
  cost: text("消耗材料"),
  /** The level that it takes. */
  lev: int("合成等级"),
  /** The material that gets a red dot in the bag once there is enough of it. */
  reddotCost: text("合成消耗材料"),
  maxCnt: int("可使用数量"),
}) {}
