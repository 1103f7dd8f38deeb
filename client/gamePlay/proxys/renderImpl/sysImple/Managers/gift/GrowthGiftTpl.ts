import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { growthGift } from "#client/gamePlay/rules/growthPacks";

export class GrowthGiftTpl extends rowsOf(growthGift) {}

declare global {
  interface TplRows {
    mydb_ChengZhangLiBao_tbl: RowOf<GrowthGiftTpl>;
  }
}
