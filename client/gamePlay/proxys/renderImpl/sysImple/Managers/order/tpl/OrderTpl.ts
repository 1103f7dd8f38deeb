import { int, ints, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** An order: what is to be done, who can do it, and what it brings. */
export class OrderTpl extends rowsOf({
  id: int("订单id"),
  name: text("任务名"),
  quality: int("品质"),
  rwds: text("奖励"),
  energy: int("所需精力值"),
  /** In seconds. */
  time: int("所需时间"),
  /** One of the heroes needs so many stars. */
  reqQua: int("英雄星级要求"),
  /** Camps that all have to be there. */
  reqType: ints("伙伴类型要求", "|"),
  maxNum: int("最大派遣数量"),
  desc: text("品质描述"),
}) {}
