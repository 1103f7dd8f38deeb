/*
 * Derives the row class of the ranking table from rankingRow; RankManager registers it as parser.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { rankingRow } from "#client/gamePlay/rules/rankTables";

export class RankTpl extends rowsOf(rankingRow) {}
