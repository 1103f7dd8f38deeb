/*
 * Turns a sheet of pieces and a sheet of skills into the rows of six tables. divineGearTables
 * reads the pieces once for each star, so that every star of a piece has an id of its own, and
 * passes them on to the functions that write piece, level, item and equipment rows. Skills are
 * read before the rows are built, since the pool of each piece lists them. Faults in the sheets
 * are collected in the errors list.
 */
import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import { powerOf } from "#client/gamePlay/rules/combatPower";
import { skillCode } from "#client/gamePlay/rules/divineGear";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { equipTable, itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { attributeNames, inTables, passiveRow, passiveSkill } from "../heroes/passive";
import type { Skill } from "../heroes/skills";
import { type Cells, goldCell, pairsCell, upTo } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/divineGear";

/**
 * Ids are this base, plus 100 for each star after the first, plus the number in the sheet: number
 * 7 with two stars is 718107. Numbers have to stay below 100, or two stars would share ids.
 */
const firstPiece = 718_000;
const firstSkill = 109_700;
const skillLevels = 5;
/**
 * Level 0 gets a row as well, which makes 21 rows for each piece.
 */
const lastLevel = 20;
const slots = { 戒甲: 6, 项链: 7, 护腕: 8, 指环: 9 } as const;
/** What its growth takes. */
const things = { iron: 702_431, charm: 702_432, fire: 702_433, scroll: 702_434 } as const;

/** By stars: how much stronger it is, its quality, what follows its name, and how often each level of a skill comes. */
const ranks = [
  { factor: 1, quality: 2, suffix: "", skills: [3, 1, 0, 0] },
  { factor: 1.5, quality: 3, suffix: "·灵", skills: [1, 3, 1, 0] },
  { factor: 2.2, quality: 4, suffix: "·神", skills: [0, 1, 3, 1] },
];

interface Piece {
  id: number;
  name: string;
  slot: number;
  slotName: string;
  star: number;
  /**
   * Values at level 0, with the star's factor applied but not yet rounded; strengthAt and the
   * score in equipRow both start from them.
   */
  attributes: readonly Pair[];
  note: string;
}

/** The stars, levels and items of divine gear follow from a line for each piece. */
export const divineGearStep = tableStep(
  "divineGear",
  [
    ...["builder/divineGear", "builder/heroes", "client/gamePlay/rules/attributes.ts"],
    ...["client/gamePlay/rules/divineGear.ts", sheets, itemTable, equipTable],
  ],
  divineGearTables,
);

function divineGearTables(errors: ContentError[]): TableRows {
  const pieces = ranks.flatMap((_, index) => readPieces(index + 1, errors));
  const skills = readEntries(join(root, sheets, "skills.csv"), errors).map(entry =>
    passiveSkill(entry, firstSkill + entry.number("number"), "name", "changes"),
  );
  return {
    mydb_superweapon_tbl: pieces.map(piece => pieceRow(piece, skills)),
    mydb_superweaponqianghua_tbl: pieces.flatMap(piece => [0, ...upTo(lastLevel)].map(level => levelRow(piece, level))),
    mydb_superweaponskill_tbl: upTo(skillLevels)
      .flatMap(level => skills.map(({ id }) => ({ 技能id: id, 技能等级: level })))
      .map((row, index) => ({ 索引: index + 1, ...row })),
    mydb_skillinfo_tbl: skills.flatMap(skill =>
      upTo(skillLevels).map(level => ({
        ...passiveRow(skill, level),
        类型描述: "神装技能",
        技能品质: Math.min(level, 4),
        额外战力: 300 * level,
      })),
    ),
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, pieces.map(itemRow), errors),
    mydb_item_equip_tbl: withAllColumns(equipTable, pieces.map(equipRow), errors),
  };
}

const readPieces = (star: number, errors: ContentError[]): Piece[] =>
  readEntries(join(root, sheets, "gear.csv"), errors).map(entry => ({
    id: firstPiece + 100 * (star - 1) + entry.number("number"),
    name: entry.text("name") + ranks[star - 1].suffix,
    slot: entry.word("slot", slots),
    slotName: entry.text("slot"),
    star,
    attributes: entry
      .pairs("attributes", attributeNames)
      .map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) * ranks[star - 1].factor })),
    note: entry.text("note"),
  }));

const pieceRow = ({ id, star }: Piece, skills: readonly Skill[]): Cells => {
  const canRise = star < ranks.length;
  // Weights of 0 are left out of the pool. With one star, each skill is in it at level 1 with
  // weight 3 and at level 2 with weight 1.
  const pool = ranks[star - 1].skills.flatMap((often, index) =>
    often ? skills.map((skill): Pair => ({ type: skillCode(skill.id, index + 1), value: often })) : [],
  );
  return {
    神装ID: id,
    是否随机技能: 1,
    随机技能池: pairsCell(pool),
    随机技能消耗资源: goldCell(20_000 * star),
    随机技能消耗物品: `${things.scroll}_${star}`,
    装备重铸消耗道具: `${things.fire}_${star}`,
    装备重铸消耗资源: goldCell(20_000 * star),
    目标神装id: canRise ? id + 100 : 0,
    能否突破: Number(canRise),
    消耗道具: canRise ? `${things.iron}_${60 * star}` : "0",
    消耗神装数量: canRise ? 2 : 0,
  };
};

// ---- levels

const ironAt = (star: number, level: number): number => star * (2 + level);
/**
 * What it takes to leave this level, not to reach it: 32000 with two stars at level 3. ironAt
 * counts the same way, and the sums in levelRow rely on that.
 */
const goldAt = (star: number, level: number): number => 4000 * star * (level + 1);
/** The first levels are sure, later ones less and less. */
const chanceAt = (level: number): number => Math.max(100 - 4 * Math.max(level - 2, 0), 30);

/**
 * Each level adds a tenth of the base, so level 20 has three times as much. Rounding comes last:
 * 150 becomes 195 at level 3.
 */
const strengthAt = ({ attributes }: Piece, level: number): Pair[] =>
  attributes.map(({ type, value }) => ({ type, value: Math.round(value * (1 + level / 10)) }));

function levelRow(piece: Piece, level: number): Cells {
  const { id, star } = piece;
  // Stays at 100 up to level 2, is 96 at level 3, and meets its floor of 30 only at level 20,
  // where the formula alone gives 28.
  const chance = chanceAt(level);
  // Adds up the cost of each level below this one, once each, so failed tries don't count. Two
  // stars at level 3 took 4 + 6 + 8 = 18 iron, and taking the piece apart gives 60 + 18 = 78.
  const spent = (cost: typeof ironAt): number =>
    upTo(level).reduce((total, reached) => total + cost(star, reached - 1), 0);
  return {
    神装ID: id,
    强化等级: level,
    成功率: chance * 100,
    属性: pairsCell(strengthAt(piece, level)),
    消耗道具: `${things.iron}_${ironAt(star, level)}`,
    消耗资源: goldCell(goldAt(star, level)),
    分解获得道具: `${things.iron}_${20 * 3 ** (star - 1) + spent(ironAt)}`,
    分解获得资源: goldCell(5000 * star + spent(goldAt)),
    概率展示: chance < 100 ? `成功率{#3b9063 ${chance}%}，失败后强化等级降低{#bc3131 1级}` : "0",
    消耗保护符: level ? `${things.charm}_1` : "0",
  };
}

// ---- the item

const itemRow = ({ id, name, note, star }: Piece): Cells => ({
  ...itemCells({ id, name, icon: id, note, quality: ranks[star - 1].quality, most: 1 }),
  类型: 1,
  道具类型说明: "神装",
  获取途径: "2",
  排序索引: 147,
  子类型: 1,
  仓库: 1,
});

/** What a piece gives follows from its level, so that its row has no attributes. */
const equipRow = (piece: Piece): Cells => ({
  物品编号: piece.id,
  属性: "0",
  装备下方显示文字: piece.note,
  名称: piece.name,
  部位名称: piece.slotName,
  装备部位: piece.slot,
  装备类型: 1,
  阶数: 5,
  星级: piece.star,
  装备强化等级上限: lastLevel,
  评分: Math.round(piece.attributes.reduce((sum, { type, value }) => sum + powerOf(type, value), 0)),
});
