import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A hero whom players can wait for, and after how many draws he comes for sure. */
export class YinyangChoiceTpl extends rowsOf({
  /** His item. */
  heroId: int("英雄道具id"),
  GL: text("概率加成"),
  PromisedNum: int("保底次数"),
}) {}
