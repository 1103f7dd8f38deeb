import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A reward for what is recharged in a round. */
export class ZSHLTpl extends rowsOf({
  id: int("序号"),
  /** How much it takes, in yuan. */
  reqRMB: int("充值额度"),
  round: int("轮数"),
  reqDesc: text("充值文本"),
  rwd: text("对应奖励"),
}) {}
