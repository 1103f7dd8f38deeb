import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A kind of ore; the last one is the best. */
export class AppraisalTpl extends rowsOf({
  id: int("序号"),
  quality: int("品质"),
  probability: int("概率（权值）"),
  /** What can be won, while no ore lies on the bench. */
  show: text("展示"),
  /** What the ore is exchanged for. */
  rwd: text("兑换奖励"),
  /** What the appraiser says to it. */
  desc: text("说明"),
}) {}
