import { join } from "node:path";
import { root, writeFile } from "../files";
import { readFamilies, sheets } from "../heroes/families";
import { type Cells, tableText } from "../heroes/tableText";
import type { ContentError, Step } from "../Step";
import { beastLevelRows, beastRankRows, readBeasts } from "./beasts";
import { bonusRows, crystalLevelRows, starRows } from "./crystal";
import { deputyBracketRows, deputyStarRows } from "./deputies";

/** The levels of all that stands by heroes: the resonance crystal, sacred beasts and deputies. */
export const companionsStep: Step = {
  name: "companions",
  reads: [
    "builder/companions",
    "builder/heroes",
    "builder/tables/csv.ts",
    "client/gamePlay/rules/companions.ts",
    sheets,
    "content/companions",
  ],
  run() {
    const errors: ContentError[] = [];
    const tables = companionTables(errors);
    if (errors.length) throw new AggregateError(errors);
    for (const [name, rows] of Object.entries(tables))
      writeFile(join(root, "build/tables/companions", `${name}.csv`), tableText(rows));
  },
};

export function companionTables(errors: ContentError[]): Readonly<Record<string, readonly Cells[]>> {
  const beasts = readBeasts(errors);
  const families = readFamilies(errors);
  return {
    mydb_dengjitupo_tbl: crystalLevelRows(),
    mydb_yingxiongtisheng_tbl: bonusRows(),
    mydb_xingshujiacheng_tbl: starRows(),
    mydb_shengshou_tbl: beasts.flatMap(beastLevelRows),
    mydb_shengshoushengjie_tbl: beasts.flatMap(beastRankRows),
    mydb_fujiangxingji_tbl: families.flatMap(deputyStarRows),
    mydb_fujiangzhanli_tbl: families.flatMap(family => deputyBracketRows(family)),
    mydb_fujiangzhanlixs_tbl: families.flatMap(family => deputyBracketRows(family, true)),
  };
}
