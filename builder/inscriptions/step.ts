import type { Pair } from "#client/game/resource/format/lists";
import { attributesById } from "#client/gamePlay/rules/attributes";
import { itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { passiveRow } from "../heroes/passive";
import { effectText } from "../heroes/skillTexts";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { type Kind, readKinds, sheets } from "./kinds";

/** Items of this type lie in the bag of inscriptions. */
const inscriptionItem = 25;
const firstItem = 610_000;
const ink = 702_301;

/** What each level but the last asks for the next one. */
const inkForNext = [5, 10, 15, 20, 30, 40, 50, 65, 80] as const;
const goldForNext = [2, 4, 8, 14, 22, 34, 50, 70, 100].map(thousands => thousands * 1000);
const lastLevel = inkForNext.length + 1;
/** Who gives up an inscription gets this, and most of the ink that its levels took. */
const inkOfFirst = 4;
const inkBack = 0.8;

/** How many of a kind a page takes: a great work and each way of its rhythm stand alone. */
const mostOnPage: Readonly<Record<number, number>> = { 1: 2, 2: 2, 3: 2, 4: 1, 5: 2 };

/** The rows and items of all inscriptions, and the skills of the great works, follow from a short sheet. */
export const inscriptionsStep = tableStep(
  "inscriptions",
  ["builder/inscriptions", "builder/heroes", "client/gamePlay/rules/attributes.ts", sheets, itemTable],
  inscriptionTables,
);

function inscriptionTables(errors: ContentError[]): TableRows {
  const kinds = readKinds(errors);
  // the catalogue reads a type's levels upwards
  const all = levels
    .flatMap(level => kinds.map(kind => ({ kind, level })))
    .sort((a, b) => idOf(a.kind, a.level) - idOf(b.kind, b.level));
  return {
    mydb_mingwen_tbl: all.map(({ kind, level }) => levelRow(kind, level)),
    mydb_item_base_tbl_utf8: withAllColumns(
      itemTable,
      all.map(({ kind, level }) => itemRow(kind, level)),
      errors,
    ),
    mydb_skillinfo_tbl: kinds.flatMap(({ skill }) => (skill ? levels.map(level => skillLevelRow(skill, level)) : [])),
  };
}

const levels = upTo(lastLevel);

const idOf = ({ type, kind }: Kind, level: number): number => type * 10_000 + level * 100 + kind;

/** Two levels share a quality. */
const qualityAt = (level: number): number => Math.floor((level - 1) / 2);

/** Pictures are called by the letter on the stone. */
const iconOf = ({ sign }: Kind, level: number): string =>
  `stele_${sign.codePointAt(0)!.toString(16)}_${qualityAt(level)}`;

/** An inscription begins with a sixth of what it has at its last level. */
const grown = (list: readonly Pair[], level: number): Pair[] =>
  list.map(({ type, value }) => ({
    type,
    value: Math.max(1, Math.round(value * (1 / 6 + ((5 / 6) * (level - 1)) / (lastLevel - 1)))),
  }));

const inkIn = (level: number): number =>
  inkOfFirst + Math.round(inkBack * inkForNext.slice(0, level - 1).reduce((sum, count) => sum + count, 0));

function levelRow(kind: Kind, level: number): Cells {
  const id = idOf(kind, level);
  const isLast = level === lastLevel;
  return {
    索引: id,
    铭文id: id,
    下级id: isLast ? 0 : idOf(kind, level + 1),
    名称: kind.name,
    等级: level,
    类型: kind.type,
    子类型: kind.kind,
    属性: pairsCell(grown(kind.strongest, level)),
    技能: kind.skill ? `${kind.skill.id}_${level}` : "0",
    升级消耗道具: isLast ? "0" : `${ink}_${inkForNext[level - 1]}`,
    升级消耗资源: isLast ? "0" : `1_${goldForNext[level - 1]}`,
    分解获得: `${ink}_${inkIn(level)}`,
    穿戴数量: mostOnPage[kind.type],
    评分: 0,
    图标: `${iconOf(kind, level)}.png`,
  };
}

/** What an inscription gives, as whoever chooses one reads it: "攻击+10". */
function gainsOf({ strongest, skill }: Kind, level: number): string {
  const attributes = grown(strongest, level).map(({ type, value }) => {
    const { name, percent } = attributesById.get(type)!;
    return `${name}+${percent ? `${value / 100}%` : value}`;
  });
  const effect = skill ? [effectText(skill, level).replace(/\{#\w+ ([^}]+)\}/g, "$1")] : [];
  return [...attributes, ...effect].join("，").replace(/。$/, "");
}

const itemRow = (kind: Kind, level: number): Cells => ({
  ...itemCells({
    id: firstItem + idOf(kind, level),
    name: level > 1 ? `${kind.name}.${level}级` : kind.name,
    icon: iconOf(kind, level),
    note: `${gainsOf(kind, level)}。${kind.note}`,
    quality: qualityAt(level),
    most: 1,
  }),
  类型: inscriptionItem,
  道具类型说明: `铭文·${kind.typeName}`,
  获取途径: "2_7_47",
  排序索引: 2600 + kind.type * 10 + kind.kind,
  铭文id: idOf(kind, level),
});

const skillLevelRow = (skill: NonNullable<Kind["skill"]>, level: number): Cells => ({
  ...passiveRow(skill, level),
  类型描述: "铭文技能",
  技能品质: 4,
  额外战力: 20 * level,
});
