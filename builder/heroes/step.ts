/*
 * Gathers what the sheets say about heroes, skins, realms, arts, arrays and statuses, then turns
 * it into rows for many tables at once. The readers run first and share one list of errors. Their
 * results are spread into three flat lists, of forms, of skill levels and of status levels, and
 * several tables are mapped from each of these. Tables built from the same list therefore speak of
 * the same heroes, stars and levels, in the same order.
 */
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { appearanceRows } from "./appearances";
import { arrayCostRows, arrayLevelRows, arrayRows, readArrays } from "./arrays";
import { artLevels, artRows, readArts } from "./arts";
import { drawRows, wishRows } from "./drawRows";
import { type Family, readFamilies, sheets, starsOf } from "./families";
import { formRow } from "./forms";
import { growthRow } from "./growth";
import { itemTable } from "./itemCells";
import { fragmentRows, itemRows, starCardRows } from "./items";
import { levelRows, rankRows, roomRows } from "./levelRows";
import { libraryRow } from "./libraryRows";
import { readRealms, realmLevels } from "./realms";
import { recommendedFor } from "./recommended";
import { skillRow, skillStrengthRow, type Wielder } from "./skillRows";
import { readSkills, type Skill, skillLevel } from "./skills";
import { collectionRows, readSkins, skinLevelRows, skinRow } from "./skins";
import { layerRows, limitedRollbackRows, rollbackRows, sacrificeRows, starUpRow, swapRows, taskRows } from "./starRows";
import { readStatuses, statusRow, statusStrengthRow, statusWardRow } from "./statuses";
import { upTo } from "./tableText";
import { jobs } from "./words";

/** Every form of every hero, with all that it takes to grow, from the few lines that people write about him. */
export const heroesStep = tableStep(
  "heroes",
  ["builder/heroes", "builder/models/figures", "builder/models/effects/numbered.ts", sheets, itemTable],
  heroTables,
);

/** The rows of all tables that follow from the heroes' sheets, by the names of the tables. */
export function heroTables(errors: ContentError[]): TableRows {
  // Families come first: the skins are read against them, and the draws, appearances, items and
  // fragments below take the same list.
  const families = readFamilies(errors);
  const skins = readSkins(families, errors);
  const realms = readRealms(errors);
  const arts = readArts(errors);
  const arrays = readArrays(errors);
  // Statuses have to be known before the skills, since readSkills takes them.
  const statuses = readStatuses(errors);
  const skills = readSkills(statuses, errors);
  // One entry for each star of each family, family by family: two families with 3 and 2 stars give
  // 5 forms.
  const forms = families.flatMap(family => starsOf(family).map(star => ({ family, star })));
  // A hero without skills gets an empty list, so he still has his forms but adds no skill levels.
  const skillsOf = ({ id }: Family): readonly Skill[] => skills.get(id) ?? [];

  // Three sources, one list: heroes cast their own skills, up to a level that depends on the
  // family and the kind of skill. Skills of realms and arts have no hero, so `anybody` stands in;
  // a realm puts its own camp into a copy of him.
  const skillLevels = [
    ...families.flatMap(family =>
      skillsOf(family).flatMap(skill => leveled(family, skill, skillLevel(family, family.last, skill.kind))),
    ),
    ...realms.flatMap(({ campWord, skill }) => leveled({ ...anybody, campWord }, skill, realmLevels)),
    ...arts.flatMap(({ skill }) => leveled(anybody, skill, artLevels)),
  ];
  // Statuses from the sheet and those of realms get the same levels, 1 to `realmLevels`, whatever
  // skill brings them.
  const statusLevels = [...statuses, ...realms.map(({ status }) => status)].flatMap(status =>
    upTo(realmLevels).map(level => ({ status, level })),
  );

  // Kept apart because two tables need it: the wish rows are derived from these very rows.
  const draws = drawRows(families, errors);

  // Skills without an aim have rows in mydb_skillinfo_tbl but none in mydb_server_skill. Functions
  // handed bare to `map` or `flatMap`, such as `growthRow` and `skinRow`, also receive the index,
  // so an optional second parameter added to them would be filled with it.
  return {
    mydb_cardobj_tbl: forms.map(({ family, star }) =>
      formRow(family, skillsOf(family), recommendedFor(family, arts), star),
    ),
    mydb_cardgrowattr_tbl: families.map(growthRow),
    mydb_skillinfo_tbl: skillLevels.map(({ wielder, skill, level }) => skillRow(wielder, skill, level)),
    mydb_server_skill: skillLevels
      .filter(({ skill }) => skill.aim)
      .map(({ skill, level }) => skillStrengthRow(skill, level)),
    mydb_status_tbl: statusLevels.map(({ status, level }) => statusRow(status, level)),
    mydb_server_status: statusLevels.map(({ status, level }) => statusStrengthRow(status, level)),
    mydb_server_ward: statusLevels.flatMap(({ status, level }) => statusWardRow(status, level)),

    mydb_yingxiongshengji_tbl: levelRows(),
    mydb_yingxiongjinjie_tbl: rankRows(),
    mydb_yingxiongshengxing_tbl: forms.flatMap(({ family, star }) => starUpRow(family, star)),
    mydb_shengxingrenwu_tbl: forms.flatMap(({ family, star }) => taskRows(family, star)),
    mydb_feishengjineng_tbl: forms.flatMap(({ family, star }) => layerRows(family, star)),
    mydb_juexue_tbl: artRows(arts),
    mydb_yingxiongxianji_tbl: sacrificeRows(),
    mydb_yingxionghuitui_tbl: rollbackRows(),
    mydb_xianshihuitui_tbl: limitedRollbackRows(),
    mydb_zhihuan_tbl: swapRows(),
    mydb_yingxiongbeibao_tbl: roomRows(),
    mydb_HeroMap_tbl: forms.map(({ family, star }) => libraryRow(family, star)),

    mydb_fashion_tbl: skins.map(skinRow),
    mydb_changeappearance_tbl: appearanceRows(families, skins),
    mydb_shizhuangshengji_tbl: skins.flatMap(skinLevelRows),
    mydb_shizhuangdengji_tbl: collectionRows(),

    mydb_item_base_tbl_utf8: itemRows(families, skins, errors),
    mydb_suipian_tbl: fragmentRows(families),
    mydb_yingxiongka_tbl: starCardRows(),
    mydb_zhjiangliyulan_tbl: draws,
    mydb_xzjiangliyulan_tbl: wishRows(draws),

    mydb_zhenfaact_tbl: arrayRows(arrays),
    mydb_zhenfa_tbl: arrayLevelRows(arrays),
    mydb_zhenfashengji_tbl: arrayCostRows(),
  };
}

/** Whoever casts what belongs to no hero. */
const anybody: Wielder = { look: { weapon: "staff" }, campWord: "阳", job: jobs.法师, last: 17 };

/**
 * With `last` 3 this gives levels 1, 2 and 3; with 0 it gives nothing, and the skill gets no rows.
 */
const leveled = (wielder: Wielder, skill: Skill, last: number) => upTo(last).map(level => ({ wielder, skill, level }));
