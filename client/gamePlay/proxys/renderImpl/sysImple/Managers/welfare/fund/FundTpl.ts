import { int, rowsOf, text, texts } from "#client/game/resource/pattern/resource/templates/columns";

/** A reward of a fund's stage. */
export class FundTpl extends rowsOf({
  index: int("排序"),
  /** What the line asks for, as `OthersManager.getValByType` counts it. */
  type: int("基金类型"),
  grade: int("阶段"),
  /** Its bit among the claimed ones of its stage. */
  order: int("阶段奖励排序"),
  rechargeid: int("充值档位id"),
  desc: text("文字"),
  rwd: text("奖励"),
  req: int("奖励领取条件"),
  res: text("美术宣传图"),
  tabRes: text("页签图"),
  /** All that its stage brings, and how much more that is than it costs. */
  show: texts("展示数值", "_"),
}) {}
