import type { Pair } from "#client/game/resource/format/lists";
import { noJob, RED } from "#client/gamePlay/rules/curios";
import { itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { passiveRow } from "../heroes/passive";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import { jobs } from "../heroes/words";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { cellsOf, iconOf, type Kind, kindsOf, levelsOf, scoreAt, typeOf, valueAt } from "./kinds";
import { readThings, readTiers, sheets, type Tier } from "./things";

/** Items of this type lie in the bag of curios. */
const curioItem = 10;
const GOLD = 1;
const lacquer = 702_421;
/** Stands for any curio that another one takes. */
const nameless = 702_422;
const ORANGE = 3;

/** How many orange curios of the same shape a red one takes for these levels. */
const curiosForLevel: Readonly<Record<number, number>> = { 4: 1, 7: 1, 10: 2 };
/** What a curio is worth when it is taken apart. */
const lacquerOfQuality = [2, 5, 12, 30, 80];

/** Kinds, levels, items and re-rolls of the curios, and the skills of their suits, follow from two short sheets. */
export const curiosStep = tableStep(
  "curios",
  ["builder/curios", "builder/heroes", "client/gamePlay/rules", sheets, itemTable],
  curioTables,
);

function curioTables(errors: ContentError[]): TableRows {
  const kinds = kindsOf(readThings(errors));
  const tiers = readTiers(errors);
  return {
    mydb_gudongshuxing_tbl: kinds.map(kindRow),
    mydb_gudongshengji_tbl: kinds.flatMap(kind => levelsOf(kind).map(level => levelRow(kind, level))),
    mydb_gudongxilian_tbl: kinds.filter(({ quality }) => quality === RED).map(rollRow),
    mydb_gudongzhihuan_tbl: kinds.filter(({ quality }) => quality === RED).map(exchangeRow),
    mydb_gudongtaozhuang_tbl: tiers.map(tierRow),
    mydb_skillinfo_tbl: tiers.map(skillOfTier),
    mydb_gudongtujian_tbl: shownOf(kinds).map(catalogueRow),
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, kinds.map(itemRow), errors),
  };
}

/** What the catalogue shows, the best first. Red ones look alike for all jobs, so that one for each camp is enough. */
const shownOf = (kinds: readonly Kind[]): Kind[] =>
  kinds
    .filter(({ quality, job }) => quality !== RED || job === noJob || job === jobs.战士)
    .sort((a, b) => b.quality - a.quality);

const catalogueRow = ({ item, shape }: Kind, index: number): Cells => ({
  索引: index + 1,
  占用格子类型: shape,
  道具id: item,
});

/** What curios can become in the event in which they are exchanged. */
const exchangeRow = (kind: Kind, index: number): Cells => ({
  序号: index + 1,
  置换目标道具id: kind.item,
  美术图: `large_${iconOf(kind)}.png`,
});

const kindRow = (kind: Kind): Cells => ({
  古董ID: kind.item,
  古董名称: kind.name,
  品质: kind.quality,
  古董宽高: kind.size.join("_"),
  套装ID: kind.suit,
  套装名称: kind.suitName || 0,
  古董大图标: `${iconOf(kind)}_${kind.size.join("x")}.png`,
  占用格子类型: kind.shape,
  装备上限: 2,
});

// ---- levels

/** What a level costs; what is large takes more. */
const lacquerFor = (kind: Kind, level: number): number => (cellsOf(kind) + 1) * level;
const goldFor = ({ quality }: Kind, level: number): number => 4000 * (quality + 1) * level;
const curiosFor = ({ quality }: Kind, level: number): number => (quality === RED ? (curiosForLevel[level] ?? 0) : 0);

/** All that the levels up to one have cost. */
function spentUpTo(kind: Kind, last: number): { items: Pair[]; gold: number } {
  const levels = upTo(last);
  const total = (cost: (kind: Kind, level: number) => number) =>
    levels.reduce((sum, level) => sum + cost(kind, level), 0);
  const items = [
    { type: lacquer, value: total(lacquerFor) },
    { type: nameless, value: total(curiosFor) },
  ];
  return { items: items.filter(({ value }) => value), gold: total(goldFor) };
}

const gain = (whom: number, attribute: number, kind: Kind, level: number): string =>
  attribute ? `${whom}_${attribute}_${valueAt(kind, attribute, level)}` : "0";

function levelRow(kind: Kind, level: number): Cells {
  const { items, gold } = spentUpTo(kind, level);
  const curios = curiosFor(kind, level);
  const isRed = kind.quality === RED;
  const [first, ...others] = items;
  const apart = { type: lacquer, value: lacquerOfQuality[kind.quality] + (first?.value ?? 0) };
  return {
    古董ID: kind.item,
    索引: 100 * kind.item + level,
    强化等级: level,
    类型: typeOf(kind.quality, kind.shape),
    消耗道具: level ? `${lacquer}_${lacquerFor(kind, level)}` : "0",
    消耗资源: level ? `${GOLD}_${goldFor(kind, level)}` : "0",
    重置返还: level ? pairsCell([...items, { type: GOLD, value: gold }]) : "0",
    阵营属性: gain(kind.camp, kind.campAttribute, kind, level),
    职业属性: gain(kind.job, kind.jobAttribute, kind, level),
    分解返还物品: pairsCell([apart, ...others]),
    评分: scoreAt(kind, level),
    洗炼消耗道具: isRed ? `${lacquer}_${4 * (cellsOf(kind) + 1)}` : "0",
    洗炼消耗资源: isRed ? `${GOLD}_50000` : "0",
    锁定增加道具消耗: isRed ? `${lacquer}_10` : "0",
    锁定增加资源消耗: isRed ? `${GOLD}_50000` : "0",
    锁定增加道具消耗1: isRed ? `${lacquer}_10` : "0",
    锁定增加资源消耗1: isRed ? `${GOLD}_50000` : "0",
    消耗古董: curios ? `${typeOf(ORANGE, kind.shape)}_${curios}` : "0",
    消耗古董2: curios ? nameless : 0,
  };
}

// ---- others

const rollRow = (kind: Kind): Cells => ({
  索引: kind.item,
  类型: typeOf(kind.quality, kind.shape),
  阵营: kind.camp,
  职业: kind.shape ? kind.job : noJob,
  古董id: kind.item,
  阵营属性: kind.campAttribute,
  职业属性: kind.jobAttribute,
});

const tierRow = ({ id, suit, count, skill }: Tier): Cells => ({
  索引: id,
  套装ID: suit,
  需要古董数量: count,
  套装技能: `${skill.id}_1`,
});

function skillOfTier({ skill, count }: Tier): Cells {
  const row = passiveRow(skill, 1);
  // the summary tells all of it, since the highest tier counts alone
  return { ...row, 类型描述: "古董套装", 技能效果概述: row.技能效果, 技能品质: RED, 额外战力: 60 * count };
}

const itemRow = (kind: Kind): Cells => ({
  ...itemCells({ ...kind, id: kind.item, icon: iconOf(kind), most: 1 }),
  类型: curioItem,
  道具类型说明: "古董",
  获取途径: "70",
  排序索引: 125 + kind.id,
  使用按钮显示文字: "收 藏",
});
