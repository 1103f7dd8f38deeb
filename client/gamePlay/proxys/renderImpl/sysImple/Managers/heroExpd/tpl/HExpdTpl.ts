import { int, rowsOf, text, texts } from "#client/game/resource/pattern/resource/templates/columns";

/** A level of the expedition. */
export class HExpdTpl extends rowsOf({
  id: int("关卡id"),
  insID: int("副本id"),
  floor: int("层"),
  lev: int("级"),
  /** What may stand there: "kind_weight|...". */
  infoStr: text("关卡信息"),
  mobRwd: text("普通奖励"),
  /** Of elite foes and of whoever guards the floor. */
  eliteRwd: text("精英奖励"),
  /** The same while the event for expeditions runs. */
  mobRwdLoop: text("循环活动普通奖励"),
  eliteRwdLoop: text("循环活动精英奖励"),
  floorRes: texts("地块资源", "|"),
}) {}
