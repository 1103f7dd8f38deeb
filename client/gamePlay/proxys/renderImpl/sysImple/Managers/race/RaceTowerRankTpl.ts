import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What places of the faction towers' ranking pay; a row goes up to its rank. */
export class RaceTowerRankTpl extends rowsOf({ rank: int("名次"), rwd: text("奖励") }) {}

declare global {
  interface TplRows {
    mydb_zhongzutapaihang_tbl: RowOf<RaceTowerRankTpl>;
  }
}
