import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { readSheet } from "../tables/csv";
import type { Cells } from "./tableText";

export const itemTable = "content/tables/mydb_item_base_tbl_utf8.csv";
export const equipTable = "content/tables/mydb_item_equip_tbl.csv";

/** What every item says of itself. */
interface Item {
  id: number;
  name: string;
  icon: string | number;
  note: string;
  quality: number;
  /** How many lie together in the bag. */
  most?: number;
}

export const itemCells = ({ id, name, icon, note, quality, most = 9999 }: Item): Cells => ({
  物品编号: id,
  物品名称_su8: name,
  物品图标: icon,
  物品下方显示文字: note,
  亮色底文字: note,
  道具品质: quality,
  最大叠加数量: most,
  是否系统提示获得: 1,
  阵营: -1,
});

/** Gives rows all columns of a table that people edit: 0 where they say nothing. */
export function withAllColumns(table: string, rows: readonly Cells[], errors: ContentError[]): Cells[] {
  const { headings } = readSheet(join(root, table), errors);
  const empty = Object.fromEntries(headings.map(heading => [heading, 0]));
  return rows.map(row => ({ ...empty, ...row }));
}
