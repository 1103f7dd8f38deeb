import type { Player } from "#server/feature";

/** Whether a function of the game is open for a player, by the same row that closes it on his screen. */
export function isOpen(player: Player, functionId: number): boolean {
  const row = player.world.tables.get("mydb_FunctionOpen_tbl").find(functionId);
  if (!row) return true;
  return (
    !row.number("敬请期待") &&
    row.number("开启等级|dwOpenLevel") <= player.level &&
    row.number("VIP开启等级") <= player.vipLevel &&
    row.number("历史最高英雄星级") <= player.heroes.bestStar &&
    row.number("开服天数") < player.world.openDays
  );
}

/** Whether a player is far enough to see an entrance of the home screen: `hasEntrance(player, "btnLuckBox")`. */
export function hasEntrance(player: Player, button: string): boolean {
  const row = player.world.tables.get("mydb_zhujiemiantubiao_tbl").rows.find(row => row.text("控件名") === button);
  if (!row) throw new Error(`no entrance is called ${button}`);
  return row.number("等级条件") <= player.level && row.number("vip限制") <= player.vipLevel;
}
