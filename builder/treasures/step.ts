/*
 * Turns the lines of the treasure sheet into rows for six game tables: the treasures, their
 * levels, recipes, exchanges, items and equipment. `treasureTables` first indexes the heroes by
 * name, since a treasure's `bound` may name one, then reads each line into a `Treasure`, from
 * which the row functions derive their cells. Costs, refunds and ratings are calculated from
 * quality, kind and attributes, so the sheet doesn't hold them. Recipes also look at the other
 * treasures, because one can be the material of another.
 */
import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import { powerOf } from "#client/gamePlay/rules/combatPower";
import { treasureKinds } from "#client/gamePlay/rules/treasures";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import { equipTable, itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { attributeNames, inTables } from "../heroes/passive";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import { type CampWord, type Change, camps, percentages, toCell } from "../heroes/words";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/treasures";
const families = "content/heroes/families.csv";

/**
 * Sets both the number of level rows and the limit in the equipment table. Entries of `awakenings`
 * and `copiesAt` above it would have no effect.
 */
const lastLevel = 10;
/** What a level adds to the attributes of a new one. */
const growth = 0.15;
/** The levels that wake the effects of a hero's own treasure. */
const awakenings = [3, 6, 10];
/** Levels that take another treasure of the same kind. */
const copiesAt = [4, 7, 10];
/**
 * The item that levels and recipes consume, and that taking a treasure apart gives.
 */
const soul = 721_001;
const forgeStone = 706_001;
/** What it takes to exchange a treasure for another hero's. All of these are worth the same. */
const exchangePrice = { type: 702_241, value: 10 };

/**
 * A line of the sheet with its binding resolved. At most one of `kind`'s bindings applies, and the
 * fields of the others hold -1 or 0.
 */
interface Treasure {
  id: number;
  name: string;
  /** One of `treasureKinds`. */
  kind: number;
  /**
   * Has to contain "异宝", which `levelRow` replaces to get the heading of an effect.
   */
  kindText: string;
  /**
   * -1 unless the treasure is bound to a camp; a hero's treasure has -1 too.
   */
  camp: number;
  /**
   * The hero's id in the families sheet, or 0 without a hero.
   */
  family: number;
  quality: number;
  /**
   * Already in the units of the tables, as `readTreasure` converts them.
   */
  attributes: readonly Pair[];
  /**
   * Their order matters: the first wakes at the first level in `awakenings`, and so on.
   */
  effects: readonly Change[];
  note: string;
}

/** The levels, recipes and items of treasures follow from a line for each. */
export const treasuresStep = tableStep(
  "treasures",
  [
    ...["builder/treasures", "builder/heroes", "client/gamePlay/rules/attributes.ts"],
    ...["client/gamePlay/rules/treasures.ts", sheets, families, itemTable, equipTable],
  ],
  treasureTables,
);

/**
 * Must not be called while this module still loads, because it uses constants such as `levels`
 * that are set further down. Recipes are numbered from 1 in the order of the sheet, so moving a
 * line changes their numbers.
 */
function treasureTables(errors: ContentError[]): TableRows {
  const heroes = new Map(readEntries(join(root, families), errors).map(hero => [hero.text("name"), hero]));
  const treasures = readEntries(join(root, sheets, "treasures.csv"), errors).map(entry => readTreasure(entry, heroes));
  return {
    mydb_yibao_tbl_utf8: treasures.map(treasureRow),
    mydb_yibaoqianghua_tbl_utf8: treasures.flatMap(treasure => levels.map(level => levelRow(treasure, level))),
    mydb_hecheng_tbl: treasures.map((treasure, index) => recipeRow(treasure, index + 1, treasures)),
    mydb_yibaozhihuan_tbl: treasures.filter(({ kind }) => kind === treasureKinds.hero).map(exchangeRow),
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, treasures.map(itemRow), errors),
    mydb_item_equip_tbl: withAllColumns(equipTable, treasures.map(equipRow), errors),
  };
}

/**
 * An empty `bound` makes a treasure for everybody. A hero's name is looked at before a camp's when
 * the kind is chosen, and a word that is neither is reported.
 */
function readTreasure(entry: Entry, heroes: ReadonlyMap<string, Entry>): Treasure {
  const bound = entry.text("bound");
  const hero = heroes.get(bound);
  const isOfCamp = Object.hasOwn(camps, bound);
  if (bound && !hero && !isOfCamp) entry.wrong("bound", `"${bound}" is neither a camp nor a hero`);
  const [kind, kindText] = hero
    ? [treasureKinds.hero, `${bound}专属异宝`]
    : isOfCamp
      ? [treasureKinds.camp, `${bound}系异宝`]
      : [treasureKinds.general, "通用异宝"];
  return {
    id: entry.number("id"),
    name: entry.text("name"),
    kind,
    kindText,
    camp: isOfCamp ? camps[bound as CampWord] : -1,
    family: hero?.number("id") ?? 0,
    quality: entry.number("quality"),
    attributes: entry
      .pairs("attributes", attributeNames)
      .map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) })),
    effects: entry.pairs("effects", percentages),
    note: entry.text("note"),
  };
}

const levels = upTo(lastLevel);

/**
 * Rounds once, after adding up, and serves both the treasure and the equipment table, so their
 * ratings agree.
 */
const worthOf = (list: readonly Pair[]): number =>
  Math.round(list.reduce((sum, { type, value }) => sum + powerOf(type, value), 0));

/**
 * Taking one apart gives 20 souls per quality and 40 per kind: quality 4 with a kind of 2 would
 * give 160, written as "721001_160". Without effects the text is "0".
 */
const treasureRow = (treasure: Treasure): Cells => ({
  异宝ID: treasure.id,
  异宝名称_su8: treasure.name,
  异宝类型: treasure.kind,
  类型描述_su8: treasure.kindText,
  阵营绑定: treasure.camp,
  英雄绑定: treasure.family,
  评分: worthOf(treasure.attributes),
  异宝品质: treasure.quality,
  分解获得: `${soul}_${treasure.quality * 20 + treasure.kind * 40}`,
  是否强化效果: Number(treasure.effects.length > 0),
  强化效果激活文本_su8: treasure.effects.map(effectText).join("，") || "0",
});

/**
 * The index counts the heroes' treasures only, since the others are filtered out before, so the
 * numbers have no gaps.
 */
const exchangeRow = ({ id, kind }: Treasure, index: number): Cells => ({
  序号: index + 1,
  类型: kind,
  道具id: id,
  消耗道具数量: pairsCell([exchangePrice]),
  美术图: `large_${id}.png`,
});

// ---- levels

const effectText = ({ word, value }: Change): string => `${word.replace(/加成$/, "")}提高{#15d334 ${value}%}`;

/** What a level takes: souls, and now and then another treasure of the same kind. */
const costOf = ({ id, quality }: Treasure, level: number): Pair[] => [
  { type: soul, value: (quality - 1) * 5 * level },
  ...(copiesAt.includes(level) ? [{ type: id, value: 1 }] : []),
];

/**
 * The row shows all effects that are awake by this level, but the text of an effect only at the
 * level that wakes it.
 */
function levelRow(treasure: Treasure, level: number): Cells {
  // An effect without an entry in `awakenings` is compared as undefined, which is false, so it
  // stays out at every level.
  const awake = treasure.effects.filter((_, index) => awakenings[index] <= level);
  // At levels that wake nothing, `indexOf` gives -1 and the effect is undefined, which leads to
  // the "0" texts below.
  const effect = treasure.effects[awakenings.indexOf(level)];
  const spent = new Map<number, number>();
  // The refund covers all levels up to and including this one, added up by item. At quality 5 a
  // level costs 20 souls times its number, so level 4 returns 20 + 40 + 60 + 80 = 200 souls and
  // the one copy.
  for (const { type, value } of levels.slice(0, level).flatMap(each => costOf(treasure, each)))
    spent.set(type, (spent.get(type) ?? 0) + value);
  // The attributes are the gain over a new treasure, not the total: a value of 100 gains 45 at
  // level 3.
  return {
    异宝ID: treasure.id,
    异宝名称_su8: treasure.name,
    强化等级: level,
    强化消耗: pairsCell(costOf(treasure, level)),
    基础属性: pairsCell(
      treasure.attributes.map(({ type, value }) => ({ type, value: Math.round(value * growth * level) })),
    ),
    强化效果: toCell(awake),
    强化效果文本_su8: effect ? effectText(effect) : "0",
    强化显示_su8: effect ? `${treasure.kindText.replace("异宝", "效果")}：${effectText(effect)}` : "0",
    返还材料: pairsCell([...spent].map(([type, value]) => ({ type, value }))),
  };
}

// ---- how it is made

/** A camp's treasure is made of one for everybody, and a hero's of that of his camp. */
function materialsOf({ kind, quality, family }: Treasure, all: readonly Treasure[]): Pair[] {
  // The hundreds of a hero's id tell his camp, counted from 1 there and from 0 here: 305 gives
  // camp 2.
  const campOfFamily = Math.floor(family / 100) - 1;
  // All candidates are looked up before `kind` picks one, so what the hero's lookup finds for
  // other kinds doesn't matter. The first match in the sheet counts, and without one the recipe
  // takes only souls and stones.
  const base = {
    [treasureKinds.general]: undefined,
    [treasureKinds.camp]: all.find(other => other.kind === treasureKinds.general),
    [treasureKinds.hero]: all.find(({ camp }) => camp === campOfFamily),
  }[kind];
  // Quality 4 with a kind of 2 would take 80 + 120 = 200 souls and 2 + 3 + 6 = 11 stones.
  return [
    ...(base ? [{ type: base.id, value: 1 }] : []),
    { type: soul, value: 40 * (quality - 2) + 60 * kind },
    { type: forgeStone, value: 2 + (quality - 3) * 3 + kind * 3 },
  ];
}

/**
 * Only the first recipe names the soul item in 合成消耗材料; the others hold 0 there.
 */
const recipeRow = (treasure: Treasure, index: number, all: readonly Treasure[]): Cells => ({
  索引: index,
  面板类型: 0,
  道具类型: 1,
  主页签状态1: 0,
  主页签状态2: 0,
  子页签文字: "异宝",
  获得物品: treasure.name,
  物品类型: 2,
  当前物品ID: soul,
  获得物品ID: treasure.id,
  获得物品数量: 1,
  消耗材料: pairsCell(materialsOf(treasure, all)),
  合成等级: 45,
  合成消耗材料: index === 1 ? soul : 0,
  可使用数量: 1,
});

// ---- the item

const itemRow = (treasure: Treasure): Cells => ({
  ...itemCells({ ...treasure, icon: treasure.id, most: 1 }),
  类型: 1,
  道具类型说明: "异宝",
  获取途径: 86,
  排序索引: 144,
  子类型: 2,
  仓库: 1,
});

/**
 * Holds the attributes of a new treasure, to which the gains from `levelRow` refer.
 */
const equipRow = (treasure: Treasure): Cells => ({
  物品编号: treasure.id,
  属性: pairsCell(treasure.attributes),
  装备下方显示文字: treasure.note,
  名称: treasure.name,
  部位名称: "异宝",
  装备部位: 4,
  装备类型: 1,
  阶数: 5,
  星级: treasure.quality,
  装备强化等级上限: lastLevel,
  评分: worthOf(treasure.attributes),
});
