import { readPairs } from "#client/game/resource/format/lists";
import { activityRow } from "#client/gamePlay/rules/activityTables";
import { feature } from "#server/feature";
import { kindOf } from "./kinds";
import { tellChange } from "./news";
import { linesOf, Part } from "./Part";
import { giveBought } from "./packs";

/** Lines of activities that are bought for money instead of claimed. */
export const paidLines = feature({
  paid(player, goods) {
    const id = goods.number("编号|id");
    for (const cells of player.world.tables.get("mydb_huodongzhu_tbl_utf8").rows) {
      const row = cells.as(activityRow);
      const goodsOf = kindOf(row)?.goods;
      const line = goodsOf && linesOf(player.world, row.mainID).find(line => goodsOf(line) === id);
      if (!line) continue;
      // whoever has paid gets it, also when the activity ended meanwhile
      giveBought(player, row.name, readPairs(line.rwd0, "|", ":"));
      const part = Part.all(player).find(({ run }) => run.row.mainID === row.mainID);
      part?.addClaims(line, 1);
      if (part) tellChange(part);
    }
  },
});
