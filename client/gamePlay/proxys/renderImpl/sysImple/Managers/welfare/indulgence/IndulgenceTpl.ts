import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { monthFund } from "#client/gamePlay/rules/monthFunds";

export class IndulgenceTpl extends rowsOf(monthFund) {}

declare global {
  interface TplRows {
    mydb_zhizunyuekajijin_tbl: RowOf<IndulgenceTpl>;
  }
}
