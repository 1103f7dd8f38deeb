import { addUp } from "#client/game/resource/format/lists";
import { feature } from "#server/feature";

/** What each level brings. The player's screen reads it from the same rows. */
export const levels = feature({
  hears(player, deed) {
    if (deed.name !== "levelUp") return;
    const { rows } = player.world.tables.get("mydb_exp_tbl");
    const reached = rows.filter(row => {
      const level = row.number("等级");
      return level > deed.level - deed.count && level <= deed.level;
    });
    player.gain(addUp(reached.flatMap(row => row.pairs("升级奖励"))));
  },
});
