import type { Sheet } from "./csv";

const LEVELS = "mydb_exp_tbl";
const FUNCTIONS = "mydb_FunctionOpen_tbl";

/** New levels announce the functions that open with them. Those that are still to come wait until their rows say that they are there. */
export function keepBackWhatIsToCome(sheets: ReadonlyMap<string, Sheet>): void {
  const [levels, functions] = [LEVELS, FUNCTIONS].map(name => sheets.get(name));
  const announced = levels?.headings.indexOf("功能预告") ?? -1;
  const toCome = functions?.headings.indexOf("敬请期待") ?? -1;
  if (announced < 0 || toCome < 0) return;
  const kept = new Set(functions!.rows.filter(({ cells }) => cells[toCome] !== "0").map(({ cells }) => cells[0]));
  for (const { cells } of levels!.rows) {
    const ids = cells[announced].split("|").filter(id => !kept.has(id));
    cells[announced] = ids.join("|") || "0";
  }
}
