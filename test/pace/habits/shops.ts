import { pbQueryZhuanPan, pbSignInGetPrize } from "#messages/codes";
import type { Gamer } from "../Gamer";

/** Gold and ingots go into heroes and draws. */
const kept = [1, 2];

/** The day's sign-in, the free touch of gold, and the wheels; points are spent in their shops, the dearest goods first. */
export function shops(me: Gamer): void {
  if (!me.isFirstNow("shops")) return;
  const { rows } = me.world.tables.get("mydb_ShopMall_tbl");
  const days = me.heard("13.19").at(-1)?.monthlogindays ?? 0;
  me.ask("13.18", { type: pbSignInGetPrize.NORMAL, days }, 4);
  me.ask("28.41", { index: 1 }, 4);
  const spin = { querytype: pbQueryZhuanPan.QT_GOTITEM, issingle: true, parm1: 0 };
  for (const zhuanpantype of [0, 1, 2]) while (me.ask("2.44", { ...spin, zhuanpantype }, 6));
  for (const row of rows.toSorted((one, other) => other.number("物品价格") - one.number("物品价格")))
    if (!kept.includes(row.number("货币类型"))) while (me.ask("4.19", { dwGoodsID: row.number("索引"), nCount: 1 }, 4));
}
