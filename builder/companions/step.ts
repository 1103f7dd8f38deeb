/*
 * Reads beasts and hero families once, then spreads each into rows of several tables; the
 * crystal's rows come from constants alone. Both readers report into the same `errors`.
 */
import { readFamilies, sheets } from "../heroes/families";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { beastLevelRows, beastRankRows, readBeasts } from "./beasts";
import { bonusRows, crystalLevelRows, starRows } from "./crystal";
import { deputyBracketRows, deputyStarRows } from "./deputies";

/** The levels of all that stands by heroes: the resonance crystal, sacred beasts and deputies. */
export const companionsStep = tableStep(
  "companions",
  ["builder/companions", "builder/heroes", "client/gamePlay/rules/companions.ts", sheets, "content/companions"],
  companionTables,
);

/**
 * Has to be a hoisted declaration, since `companionsStep` above takes it while the module loads.
 */
function companionTables(errors: ContentError[]): TableRows {
  const beasts = readBeasts(errors);
  const families = readFamilies(errors);
  // `flatMap` also passes an index, which would land in `from`, so `deputyBracketRows` is wrapped.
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
