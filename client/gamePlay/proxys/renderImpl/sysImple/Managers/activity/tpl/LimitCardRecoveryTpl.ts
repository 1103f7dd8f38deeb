import { readInts } from "#client/game/resource/format/lists";
import { type Column, column, int, pairs, type RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import { rowsForCamps } from "../../palace/rowsForCamps";

/** Groups of numbers, as in "1_5|2_10". */
const groups = (heading: string): Column<number[][]> =>
  column(heading, cell => (cell && cell !== "0" ? cell.split("|").map(group => readInts(group)) : []));

const columns = {
  star: int("星级"),
  /** 1 for the camps that get something else. */
  specialCamp: int("特殊回退"),
  /** Cards of the hero's camp that come back. */
  zoneCommonCard: groups("回退返还同阵营通用卡"),
  recoveryItem: groups("回退返还道具"),
  /** What it costs. */
  needItem: pairs("消耗道具"),
};

/** What heroes of a star give back when they begin anew during an activity. */
export class LimitCardRecoveryTpl extends rowsForCamps(columns) {}

declare global {
  interface TplRows {
    mydb_xianshihuitui_tbl: RowOf<LimitCardRecoveryTpl>;
  }
}
