import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** When a function of the game opens. One without a row is always open. */
export class FuncOpenTpl extends rowsOf({
  funcID: int("功能ID|FuncID"),
  funcName: text("功能名称|Functionname"),
  neednotice: int("是否预告|neednotice"),
  needPass: int("需通过关卡"),
  dwOpenLevel: int("开启等级|dwOpenLevel"),
  /** The function opens on the server's day after this one. */
  daysOpen: int("开服天数"),
  castLev: int("预告等级"),
  reqVip: int("VIP开启等级"),
  /** The guide that starts when it opens; 0 for none. */
  idAfterOpen: int("功能开启后引导编号"),
  gainDesc: text("产出途径说明"),
  funcDesc: text("功能简述"),
  autoOpen: int("自动开启功能面板"),
  preOpenCheck: text("打开面板前检查条件"),
  enableImg: text("预览图片"),
  mainid: int("运营活动mianid"),
  worldLev: int("世界等级"),
  rwd: text("开启奖励"),
  /** Announced, and closed for everybody. */
  openSoon: int("敬请期待"),
  /** The stars that the player's best hero must have had. */
  maxStar: int("历史最高英雄星级"),
}) {}
