import type { Player, Row } from "#server/feature";
import { kept } from "./role";

/** What a VIP level gives more of, as the column 特权枚举 numbers it. */
export const Privilege = { TOWER: 2, DAILY_INSTANCE: 5, QUICK_HUNT: 7 } as const;

/** The row of a player's VIP level. */
export const vipRow = (player: Player): Row | undefined =>
  player.world.tables.get("mydb_vipconfig_tbl").find(kept.of(player).vipLevel);

/** How much more his VIP level gives him. */
export const privilegeOf = (player: Player, privilege: number): number =>
  vipRow(player)
    ?.pairs("特权枚举")
    .find(({ type }) => type === privilege)?.value ?? 0;
