import { rmSync } from "node:fs";
import { basename, join } from "node:path";
import { listFiles, root, writeFile } from "../files";
import { type Cells, tableText } from "../heroes/tableText";
import type { ContentError, Step } from "../Step";

/** The rows of tables, by the names of these. */
export type TableRows = Readonly<Record<string, readonly Cells[]>>;

/** What every such step runs. */
const tools = [
  ...["builder/tables/tableStep.ts", "builder/tables/csv.ts", "builder/heroes/tableText.ts"],
  // sheets name what is drawn
  "builder/art/items",
];

function readTables(tablesOf: (errors: ContentError[]) => TableRows): TableRows {
  const errors: ContentError[] = [];
  try {
    const tables = tablesOf(errors);
    if (!errors.length) return tables;
  } catch (error) {
    // what follows from a mistake may fail
    if (!errors.length) throw error;
  }
  throw new AggregateError(errors);
}

/** A step whose tables follow from short sheets. What is wrong with these joins the errors. */
export const tableStep = (
  name: string,
  reads: readonly string[],
  tablesOf: (errors: ContentError[]) => TableRows,
): Step => ({
  name,
  reads: [...tools, ...reads],
  run() {
    const tables = readTables(tablesOf);
    const folder = join(root, "build/tables", name);
    for (const file of listFiles(folder)) if (!Object.hasOwn(tables, basename(file, ".csv"))) rmSync(file);
    for (const [table, rows] of Object.entries(tables)) writeFile(join(folder, `${table}.csv`), tableText(rows));
  },
});
