/*
 * Row class that the hub registers for mydb_fenxiang_tbl.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { shareRow } from "#client/gamePlay/rules/sharing";

export class WechatShareTpl extends rowsOf(shareRow) {}
