import type { Pair } from "#client/game/resource/format/lists";
import { attributesById } from "#client/gamePlay/rules/attributes";
import { attributePower } from "#client/gamePlay/rules/combatPower";
import { itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { rising } from "../heroes/rising";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import { mark } from "../heroes/words";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { experienceFate, type Fate, type Recipe, readFates, sheets } from "./stars";

const lastLevel = 10;
/** Items of this type lie in the fate bag. */
const fateItem = 24;
/** What a fusion uses up besides: star sand, and so much of it. */
const fusionStuff = "702201_20";

/**
 * By quality: the experience that the last level takes, what a fate is worth as fodder and in gold, and its combat power in
 * the end.
 */
const grades = [
  { full: 255, worth: 20, gold: 500, power: 150 },
  { full: 605, worth: 40, gold: 1000, power: 160 },
  { full: 1505, worth: 100, gold: 3000, power: 175 },
  { full: 3995, worth: 300, gold: 10_000, power: 200 },
  { full: 9995, worth: 1000, gold: 30_000, power: 360 },
] as const;
const fodderWorth = 100;

/** The rows of all fates, their items and the recipes of fusion follow from two short sheets. */
export const fatesStep = tableStep(
  "fates",
  ["builder/fates", "builder/heroes", "client/gamePlay/rules/attributes.ts", sheets, itemTable],
  fateTables,
);

export function fateTables(errors: ContentError[]): TableRows {
  const { fates, recipes } = readFates(errors);
  return {
    mydb_yunshi_tbl: [fodderRow(), ...fates.flatMap(fateRows)],
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, [fodderItem, ...fates.map(itemOf)], errors),
    mydb_ronghe_tbl: recipes.map(recipeRow),
  };
}

// ---- levels

/**
 * The experience from which on a fate has a level. All experience comes in tens and all thresholds but the first end in
 * five, so that it never matters whether one is reached or passed.
 */
function thresholdOf(quality: number, level: number): number {
  const { full } = grades[quality];
  const share = ((level - 1) / (lastLevel - 1)) ** 1.8;
  return level === 1 ? 0 : Math.round((full * share - 5) / 10) * 10 + 5;
}

const allLevels = upTo(lastLevel);
/** A fate begins with a quarter of what it has at its last level. */
const shares = allLevels.map(level => 0.25 + (0.75 * (level - 1)) / (lastLevel - 1));

const awakensText = (list: readonly Pair[], stress: (text: string) => string): string =>
  list.map(({ type, value }) => `${attributesById.get(type)!.name}${stress(`${value / 100}%`)}`).join("，");

/** Numbers on the night sky. */
const gild = (text: string): string => `{#ffd16d ${text}}`;

function fateRows(fate: Fate): Cells[] {
  const { id, name, type, quality, isFairy, isPattern, awakens } = fate;
  const gains = rising(fate.attributes, shares);
  return allLevels.map(level => {
    const basic = gains[level - 1];
    const awake = level === lastLevel ? awakens : [];
    const power = Math.round(grades[quality].power * shares[level - 1]);
    return {
      运势id: id,
      索引: id * 100 + level,
      运势名称: name,
      等级: level,
      运势特效: fate.effect,
      运势类型: type,
      升级经验: thresholdOf(quality, level),
      属性: pairsCell([...basic, ...awake]),
      基础属性: pairsCell(basic),
      激活属性: pairsCell(awake),
      基础经验: grades[quality].worth,
      运势特效描述: awakens.length ? `${lastLevel}级觉醒：${awakensText(awakens, gild)}` : 0,
      运势吞噬描述:
        awakens.length && level < lastLevel ? `升到${lastLevel}级即可觉醒：${awakensText(awakens, mark)}` : 0,
      是否经验道具: 0,
      // fates of one quality weigh the same, whatever their attribute counts
      额外战力: Math.max(0, power - attributePower(basic)),
      是否为仙术运势: Number(isFairy),
      是否为双属性运势: Number(isPattern),
    };
  });
}

const fodderRow = (): Cells => ({
  运势id: experienceFate,
  索引: experienceFate * 100 + 1,
  运势名称: fodderName,
  等级: 1,
  运势特效: 0,
  运势类型: 0,
  升级经验: 0,
  属性: 0,
  基础属性: 0,
  激活属性: 0,
  基础经验: fodderWorth,
  运势特效描述: `被吞噬时提供${gild(`${fodderWorth}`)}点经验`,
  运势吞噬描述: 0,
  是否经验道具: 1,
  额外战力: 0,
  是否为仙术运势: 0,
  是否为双属性运势: 0,
});

// ---- items

const fodderName = "流星余辉";

const itemOf = ({ id, name, quality, sign, note }: Pick<Fate, "id" | "name" | "quality" | "sign" | "note">): Cells => ({
  ...itemCells({ id, name, icon: `fate_${sign}_${quality}`, note, quality, most: 1 }),
  类型: fateItem,
  道具类型说明: "运势",
  获取途径: "28",
  卖出价格: `1_${grades[quality].gold}`,
  排序索引: 2000 + (id % 1000),
});

const fodderItem = itemOf({
  id: experienceFate,
  name: fodderName,
  quality: 1,
  sign: "star",
  note: "一闪而过的好运。自己留不住，喂给别的运势正好。",
});

const recipeRow = ({ target, parts: [first, second] }: Recipe, index: number): Cells => ({
  索引: index + 1,
  融合目标: target,
  材料运势1: first,
  材料运势2: second,
  融合材料: fusionStuff,
});
