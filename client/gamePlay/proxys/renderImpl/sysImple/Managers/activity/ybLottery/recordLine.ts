/*
 * Builds one line of rich text about a win from three coloured pieces: the winner's escaped name,
 * fixed words, and the item in the colour of its quality.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { QualityType } from "../../item/QualityType";

/** What somebody has won in a lottery. */
export interface LotteryWin {
  name: string;
  itemid: number;
  num?: number;
}

/** A line that tells of it. */
export function recordLine({ name, itemid, num }: LotteryWin, showCount = true, size = 0): string {
  // An item without a row still gives a line, with an empty name in the colour of quality 0.
  const row = QueryTools.findTpl(itemid, "mydb_item_base_tbl_utf8");
  return [
    RTTool.cStr(escapeMarkup(name), "#ffffff", size),
    RTTool.cStr("获得了", "#c5c5c5", size),
    RTTool.cStr(`${row?.name ?? ""}${showCount ? `*${num}` : ""}`, QualityType.getColor(row?.quality ?? 0), size),
  ].join("");
}
