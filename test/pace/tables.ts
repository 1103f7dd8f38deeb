import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "#server/settings";

const folder = join(root, "content/tables");

/** Changes a column of a table, in all its files: new cells by what the rows have under another heading. */
export function changeColumn(table: string, key: string, heading: string, cells: ReadonlyMap<number, number>): void {
  const files = (readdirSync(folder, { recursive: true }) as string[]).filter(file => file.endsWith(`${table}.csv`));
  for (const file of files) {
    const path = join(folder, file);
    const text = readFileSync(path, "utf8");
    // no cell in front of the columns that are changed here has quotes
    const [headings, ...rows] = text.split("\n").map(line => line.split(","));
    const [keyAt, cellAt] = [key, heading].map(name => headings.indexOf(name));
    if (cellAt < 0) continue;
    for (const row of rows) {
      const cell = cells.get(Number(row[keyAt]));
      if (cell !== undefined) row[cellAt] = String(cell);
    }
    writeFileSync(path, [headings, ...rows].map(row => row.join(",")).join("\n"));
  }
}

/** Writes a table anew: its headings are those of the first row. */
export function writeTable(path: string, rows: readonly Record<string, string | number>[]): void {
  const lines = [Object.keys(rows[0]), ...rows.map(row => Object.values(row))];
  writeFileSync(join(folder, `${path}.csv`), `${lines.map(line => line.join(",")).join("\n")}\n`);
}
