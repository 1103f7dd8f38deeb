import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Which item stands for a currency, and where the wallet keeps it. */
export class CoinTpl extends rowsOf({
  id: int("ID"),
  name: text("资源说明"),
  /** 0 for none. */
  item: int("对应物品"),
  /** One of `WealthType`. */
  wealth: int("VCT"),
}) {}
