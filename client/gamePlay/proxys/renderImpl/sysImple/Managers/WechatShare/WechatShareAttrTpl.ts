/*
 * Row class that the friend help page registers for mydb_wechatattr_tbl.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { friendHelpRow } from "#client/gamePlay/rules/sharing";

export class WechatShareAttrTpl extends rowsOf(friendHelpRow) {}
