import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";

/** From which level on an entrance of the home screen is seen, by its `BtnID`. */
export const entranceLevel = (id: number): number => QueryTools.findTpl(id, "mydb_zhujiemiantubiao_tbl")?.level ?? 0;
