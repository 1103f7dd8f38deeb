import type { Gamer } from "../Gamer";

/** While draws bring vouchers, they go for the best goods that are open. */
export function exchanges(me: Gamer): void {
  if (!me.heard("28.98").length) return;
  for (const row of me.world.tables.get("mydb_duoduoyishanshop_tbl").rows.toReversed())
    while (me.ask("28.99", { nindex: row.number("序号"), ntimes: 1 }));
}
