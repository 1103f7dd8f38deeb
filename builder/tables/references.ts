import { readFileSync } from "node:fs";
import { basename, relative } from "node:path";
import { root } from "../files";
import { ContentError } from "../Step";
import type { Sheet } from "./csv";

/**
 * A line that says which rows the cells of a column name. Such lines stand beside a table, in `<table>.refs`:
 *
 *     装备合成: id_id in mydb_item_base_tbl_utf8
 *     升级奖励: id_count|id_count in mydb_item_base_tbl_utf8
 *     奖励物品: id:count|id:count in mydb_item_base_tbl_utf8
 */
const referencePattern = /^(.+): (\S+) in (\S+)$/;

/** Checks the references that a file declares for the table of its name. */
export function checkReferences(path: string, sheets: ReadonlyMap<string, Sheet>, errors: ContentError[]): void {
  const name = basename(path, ".refs");
  const sheet = sheets.get(name);
  readFileSync(path, "utf8")
    .split(/\r?\n/)
    .forEach((text, index) => {
      if (!text.trim() || text.startsWith("#")) return;
      const [, heading, shape, table] = referencePattern.exec(text.trim()) ?? [];
      const column = sheet?.headings.indexOf(heading) ?? -1;
      const target = sheets.get(table);
      const wrong = (message: string) => errors.push(new ContentError(message, relative(root, path), index + 1));
      if (!heading) wrong('expected "column: shape in table"');
      else if (!sheet || column < 0) wrong(`${name} has no column "${heading}"`);
      else if (!target) wrong(`there is no table ${table}`);
      else errors.push(...findLost(sheet, column, idReader(shape), target));
    });
}

/** An error for each cell that names a row which doesn't exist. */
function findLost(sheet: Sheet, column: number, idsOf: (cell: string) => string[], target: Sheet): ContentError[] {
  const keys = new Set(target.rows.map(row => row.cells[0]));
  return sheet.rows.flatMap(row => {
    const lost = idsOf(row.cells[column] ?? "").filter(id => !keys.has(id));
    const message = `"${sheet.headings[column]}" names ${lost.join(", ")}, which ${target.name} lacks`;
    return lost.length ? [new ContentError(message, row.file, row.line, row.columns[column])] : [];
  });
}

/** Makes the function that finds the ids in a cell of this shape; an empty cell and "0" name none. */
export function idReader(shape: string): (cell: string) => string[] {
  const between = /[|;,]/.exec(shape)?.[0];
  const within = shape.includes(":") ? ":" : "_";
  const parts = (between ? shape.split(between)[0] : shape).split(within);
  const onlyIds = parts.every(part => part === "id");
  return cell =>
    (between ? cell.split(between) : [cell])
      .flatMap(entry => entry.split(within).filter((_, index) => onlyIds || parts[index] === "id"))
      .filter(id => id && id !== "0");
}
