import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** A hero whom players can wait for, and after how many draws he comes for sure. */
export class OptionTpl extends rowsOf({
  /** His item. */
  id: int("英雄道具id"),
  reqCnt: int("保底次数"),
}) {}
