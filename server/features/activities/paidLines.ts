/*
 * Puts activity lines that cost money into the shop. What a line is called and which goods it
 * stands for come from the tables, whether its activity runs or not, while opening and selling go
 * through the player's own part, where a sale counts as one claim of the line.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { activityLine, activityRow } from "#client/gamePlay/rules/activityTables";
import { feature, type Player, type Row, sells } from "#server/feature";
import { kindOf } from "./kinds";
import { tellChange } from "./news";
import { Part } from "./Part";

/** The activity of a line, whether it runs or not. */
const activityOf = ({ world }: Player, row: Row) =>
  world.tables.get("mydb_huodongzhu_tbl_utf8").find(row.as(activityLine).mainID)?.as(activityRow);

const partIn = (player: Player, row: Row): Part | undefined =>
  Part.all(player).find(({ run }) => run.row.mainID === row.as(activityLine).mainID);

/** Lines of activities that are bought for money instead of claimed. */
export const paidLines = feature({
  shop: sells({
    table: "mydb_huodongzi_tbl",
    goods(player, row) {
      const activity = activityOf(player, row);
      return activity && kindOf(activity)?.goods?.(row.as(activityLine));
    },
    things: (_, row) => readPairs(row.as(activityLine).rwd0, "|", ":"),
    name: (player, row) => activityOf(player, row)!.name,
    isOpen: (player, row) => partIn(player, row)?.canClaim(row.as(activityLine)) ?? false,
    sold(player, row) {
      const part = partIn(player, row);
      if (!part) return;
      part.addClaims(row.as(activityLine), 1);
      part.kind.claimed?.(part, row.as(activityLine), 1);
      // Comes last, so that the counters and dots it sends already include the claim that was just
      // added.
      tellChange(part);
    },
  }),
});
