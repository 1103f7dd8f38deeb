import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** The item that the crystal makes of hero experience. */
export const pillItem = (): number => QueryTools.getConstant(260);
export const pillRow = () => QueryTools.getTpl(pillItem(), "mydb_item_base_tbl_utf8")!;
/** The experience that each takes. */
export const pillPrice = (): number => QueryTools.getConstant(250);
