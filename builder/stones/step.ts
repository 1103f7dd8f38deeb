/*
 * Builds the six tables that stones need, all keyed on the ids from `kinds.ts` and the skill
 * sheet. `stoneTables` reads the skills once and hands them to the rows of kinds, the catalogue
 * and the skill levels, so the ids in these agree.
 */
import { itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { passiveRow } from "../heroes/passive";
import { rising } from "../heroes/rising";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { firstStone, iconOf, lastGains, qualities, type StoneKind, stoneKinds, stoneRow } from "./kinds";
import { readStoneSkills, type StoneSkill, sheets, skillLevels } from "./skills";

/** Items of this type lie in the bag of stones. */
const stoneItem = 20;
/**
 * Raising this adds levels but not strength: the shares in `gains` are divided by it, so the last
 * level still stands at share 1.
 */
const lastLevel = 50;

/** Kinds, levels, recipes and skills of the divine stones follow from a short sheet and what `kinds.ts` tells. */
export const stonesStep = tableStep(
  "stones",
  ["builder/stones", "builder/heroes", "client/gamePlay/rules/attributes.ts", sheets, itemTable],
  stoneTables,
);

export function stoneTables(errors: ContentError[]): TableRows {
  const skills = readStoneSkills(errors);
  // The last quality has no recipe because each recipe yields a stone of the next one: four
  // qualities with four rates make 16 rows.
  return {
    mydb_fuwenshuxing_tbl: stoneKinds.map(kind => stoneRow(kind, skills)),
    mydb_fuwendengji_tbl: upTo(lastLevel).map(levelRow),
    mydb_fuwenhecheng_tbl: qualities.slice(0, -1).flatMap((_, quality) => recipeRows(quality)),
    mydb_fuwenjineng_tbl: skills.map(catalogueRow),
    mydb_skillinfo_tbl: skills.flatMap(skill => upTo(skillLevels).map(level => skillLevelRow(skill, level))),
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, stoneKinds.map(itemRow), errors),
  };
}

/**
 * Level 25 has the share 0.5. The list starts at index 0, hence `level - 1` in `levelRow`.
 */
const gains = rising(
  lastGains,
  upTo(lastLevel).map(level => level / lastLevel),
);

/**
 * Rounding before multiplying keeps the experience a multiple of 10: level 1 needs 20, level 2
 * needs 10 * round(6.96) = 70.
 */
const levelRow = (level: number): Cells => ({
  强化等级: level,
  增加属性: pairsCell(gains[level - 1]),
  需要经验: 10 * Math.round(2 * level ** 1.8),
});

/** The chance of so many stones to become one of the next quality, and what it costs. */
const recipeRows = (quality: number): Cells[] =>
  [3000, 5000, 7500, 10_000].map((rate, index) => ({
    索引: 10 * quality + index + 1,
    道具类型: stoneItem,
    材料等阶: quality + 1,
    材料品质: quality,
    成功获得符文: firstStone + 2 + quality,
    材料数量: index + 2,
    成功率: rate,
    消耗资源: `1_${1000 * (quality + 1) ** 2 * (index + 2)}`,
    失败获得道具: `720101_${2 * (quality + 1)}`,
    需要等级: quality < 3 ? 35 : 40,
  }));

/**
 * The index follows the order of the sheet, so a row put in between renumbers those after it.
 */
const catalogueRow = ({ skill, quality, isChoice }: StoneSkill, place: number): Cells => ({
  索引: place + 1,
  技能ID: skill.id,
  技能品质: quality,
  角标类型: quality - 1,
  技能等级: 1,
  自选技能: Number(isChoice),
});

/**
 * The columns after the spread win over those of the same name from `passiveRow`. Quality 3 at
 * level 5 adds 15 * 3 * 5 = 225.
 */
const skillLevelRow = ({ skill, quality }: StoneSkill, level: number): Cells => ({
  ...passiveRow(skill, level),
  类型描述: "神石技能",
  技能品质: quality,
  额外战力: 15 * quality * level,
});

/**
 * The order follows the id: stone 800007 sorts at 2507.
 */
const itemRow = (kind: StoneKind): Cells => ({
  ...itemCells({ ...kind, icon: iconOf(kind), most: 1 }),
  类型: stoneItem,
  道具类型说明: "神石",
  获取途径: "20",
  排序索引: 2500 + (kind.id - firstStone),
  符文id: kind.id,
});
