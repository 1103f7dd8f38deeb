import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";

/** The item that the crystal makes of hero experience. */
export const pillItem = (): number => QueryTools.getConstant(constants.PILL_ITEM);
export const pillRow = () => QueryTools.getTpl(pillItem(), "mydb_item_base_tbl_utf8")!;
/** The experience that each takes. */
export const pillPrice = (): number => QueryTools.getConstant(constants.PILL_EXPERIENCE);
