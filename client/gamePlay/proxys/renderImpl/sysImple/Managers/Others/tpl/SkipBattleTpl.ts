import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** Who may skip which battles, and speed them up. */
export class SkipBattleTpl extends rowsOf({
  /** One of `MapActType`. */
  id: int("序号"),
  priv: int("是否可由特权跳过"),
  cretLev: int("玩家等级"),
  vipLev: int("VIP等级"),
  speedPriv: int("是否由特权解锁2倍3倍速度"),
}) {}
