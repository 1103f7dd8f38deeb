import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { rafflePool } from "#client/gamePlay/rules/raffle";

export class QixiLootTpl extends rowsOf(rafflePool) {}

declare global {
  interface TplRows {
    mydb_jieriduobao_tbl: RowOf<QixiLootTpl>;
  }
}
