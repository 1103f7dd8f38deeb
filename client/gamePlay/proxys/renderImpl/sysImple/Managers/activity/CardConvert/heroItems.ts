import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemInfo } from "../../item/ItemInfo";
import type { KnownItem } from "../../item/ItemTool";

/** The item that stands for a hero, by his template. */
export function heroItemOf(template: number): KnownItem | undefined {
  const row = QueryTools.getTplList("mydb_item_base_tbl_utf8")?.find(({ cardID }) => cardID === template);
  return row && QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: row.id, dwCount: 1 });
}
