/*
 * Turns each line of the gem sheet into ten ordinary gems and a refined one, and makes the table
 * rows for their kinds, their items and the skills they bring. gemTables reads the lines, spreads
 * them into gems and hands each gem to gemRow and itemRow. Both take ids, names and icons from the
 * same helpers, so the two rows of a gem agree. gemRow gets all lines as well, because the price
 * of an upgrade names gems of other lines for the same piece.
 */
import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { powerOf } from "#client/gamePlay/rules/combatPower";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { itemCells, itemTable, withAllColumns } from "../heroes/itemCells";
import { attributeNames, inTables, passiveRow, passiveSkill } from "../heroes/passive";
import { rising } from "../heroes/rising";
import type { Skill } from "../heroes/skills";
import { type Cells, pairsCell, upTo } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/gems";
/** Items of this type lie in the bag of gems. */
const gemItem = 23;
/**
 * Paid to refine a gem, and given back when a gem is taken apart or a refined one is recast.
 */
const essence = 723_001;
/**
 * A line's skill gets this plus the last two digits of the line's number, so no two lines may
 * share those digits.
 */
const firstSkill = 109_500;
/**
 * Gem levels 7 to 10 bring skill levels 1 to 4 and the refined gem brings 5, so this has to follow
 * when firstBreak or lastLevel changes.
 */
const skillLevels = 5;
/**
 * numerals and qualities are read at level - 1, so a higher last level needs longer lists there.
 */
const lastLevel = 10;
/** From this level on a gem has a skill, and grows by a breakthrough. */
const firstBreak = 7;
/** What a refined gem has more than the last one of its line. */
const refined = { attributes: 1.25, special: 2, essence: 2000 };

/** The slots of the pieces that hold gems. */
const pieces = { 武器: 0, 衣服: 1, 鞋子: 2, 帽子: 3 } as const;
const numerals = ["一", "二", "三", "四", "五", "六", "七", "八", "九", "十"];
/** From green to red. */
const qualities = [0, 0, 1, 1, 2, 2, 3, 3, 4, 4];

interface Line {
  /** The first digits of its ids. */
  number: number;
  name: string;
  pos: number;
  piece: string;
  color: string;
  /** What its last level gives. */
  strongest: readonly Pair[];
  /**
   * Only gems of the last level give this, and the refined one gives it twice over.
   */
  special: readonly Pair[];
  skill: Skill;
  note: string;
}

/** A gem of a line; the refined one follows the last level. */
interface Gem {
  line: Line;
  /**
   * The refined gem has lastLevel too, so the level alone doesn't tell it from the last ordinary
   * one.
   */
  level: number;
  isRefined: boolean;
}

/** Kinds, items and skills of the gems follow from a line for each. */
export const gemsStep = tableStep(
  "gems",
  ["builder/gems", "builder/heroes", "client/gamePlay/rules/attributes.ts", sheets, itemTable],
  gemTables,
);

export function gemTables(errors: ContentError[]): TableRows {
  const lines = readLines(errors);
  const gems = lines.flatMap(line => [
    ...upTo(lastLevel).map((level): Gem => ({ line, level, isRefined: false })),
    { line, level: lastLevel, isRefined: true },
  ]);
  return {
    mydb_baoshishuxing_tbl: gems.map(gem => gemRow(gem, lines)),
    mydb_item_base_tbl_utf8: withAllColumns(itemTable, gems.map(itemRow), errors),
    mydb_skillinfo_tbl: lines.flatMap(({ skill }) =>
      upTo(skillLevels).map(level => ({
        ...passiveRow(skill, level),
        类型描述: "宝石技能",
        技能品质: level > 2 ? 4 : 3,
        额外战力: 0,
      })),
    ),
  };
}

/**
 * A word that nobody knows goes into errors and reading carries on, so rows are still built, with
 * undefined in its place.
 */
const readLines = (errors: ContentError[]): Line[] =>
  readEntries(join(root, sheets, "lines.csv"), errors).map(entry => {
    const number = entry.number("number");
    const list = (heading: string): Pair[] =>
      entry
        .pairs(heading, attributeNames)
        .map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) }));
    return {
      number,
      name: entry.text("name"),
      pos: entry.word("piece", pieces),
      piece: entry.text("piece"),
      color: entry.text("color"),
      strongest: list("strongest"),
      special: list("special"),
      skill: passiveSkill(entry, firstSkill + (number % 100), "skill", "changes"),
      note: entry.text("note"),
    };
  });

const idAt = ({ number }: Line, level: number): number => number * 100 + level;
const idOf = ({ line, level, isRefined }: Gem): number => idAt(line, level) + Number(isRefined);
const nameOf = ({ line, level, isRefined }: Gem): string =>
  isRefined ? `神·${line.name}` : `${line.name}·${numerals[level - 1]}`;
/**
 * Two levels share a picture: 1 and 2 have 0, 9 and 10 have 4, and the refined gem has 5 to
 * itself.
 */
const iconOf = ({ line, level, isRefined }: Gem): string =>
  `gem_${line.color}_${isRefined ? 5 : Math.floor((level - 1) / 2)}`;

/** Each level gives half as much again as the one before. */
const shares = upTo(lastLevel).map(level => 1.5 ** (level - lastLevel));

const times = (list: readonly Pair[], factor: number): Pair[] =>
  list.map(({ type, value }) => ({ type, value: Math.round(value * factor) }));

/** A defence that is only raised in percent is worth something, too. */
const worthOf = (list: readonly Pair[]): number =>
  list.reduce((sum, { type, value }) => sum + (type === attributeIds.DEF_P ? value / 2 : powerOf(type, value)), 0);

function gemRow(gem: Gem, lines: readonly Line[]): Cells {
  const { line, level, isRefined } = gem;
  const isLast = level === lastLevel;
  // Levels 7 to 9 go up by a breakthrough. They have no preview id, but 升级后宝石ID still names the
  // next gem.
  const breaks = !isLast && level >= firstBreak;
  // The refined gem builds on the values of level 10, so 1000 there becomes 1250.
  const attributes = isRefined
    ? times(rising(line.strongest, shares)[lastLevel - 1], refined.attributes)
    : rising(line.strongest, shares)[level - 1];
  const special = isLast ? times(line.special, isRefined ? refined.special : 1) : [];
  // The gem's own line is among them, so at least one id is there.
  const partners = lines.filter(({ pos }) => pos === line.pos).map(other => idAt(other, level));
  // Level 7 gives 1, level 10 gives 4 and the refined gem 5. Below level 7 this is 0 or less,
  // which is why 技能 holds "0" there.
  const skillLevel = level - firstBreak + 1 + Number(isRefined);
  // Upgrade prices double: 1000 at level 1, 256,000 at level 9. Essence from taking a gem apart
  // triples: 1 at level 1, 19,683 at level 10. A refined gem returns 21,683, so what refining took
  // isn't lost.
  return {
    宝石ID: idOf(gem),
    宝石名称: nameOf(gem),
    宝石图标: iconOf(gem),
    宝石特效: 0,
    宝石类型: `${line.piece}宝石`,
    宝石等级: level,
    装备部位: line.pos,
    升级后宝石ID: isLast ? 0 : idAt(line, level + 1),
    神炼后宝石ID: isLast && !isRefined ? idAt(line, level) + 1 : 0,
    是否神炼宝石: Number(isRefined),
    属性: pairsCell(attributes),
    评分: Math.round(worthOf([...attributes, ...special])),
    升级消耗资源: isLast ? "0" : `1_${500 * 2 ** level}`,
    升级消耗宝石: isLast ? "0" : partners.join("|"),
    神炼消耗道具: isLast && !isRefined ? `${essence}_${refined.essence}` : "0",
    分解返还道具: `${essence}_${3 ** (level - 1) + (isRefined ? refined.essence : 0)}`,
    重铸返还宝石: isRefined ? `${idAt(line, level)}_1` : "0",
    重铸返还道具: isRefined ? `${essence}_${refined.essence}` : "0",
    道具ID: idOf(gem),
    是否满级: Number(isLast),
    是否可突破: Number(breaks),
    是否可一键合成: Number(!isRefined),
    一键合成宝石类型: isRefined ? 0 : line.pos + 1,
    升级预览宝石ID: isLast || breaks ? 0 : idAt(line, level + 1),
    特殊属性: pairsCell(special),
    技能: level < firstBreak ? "0" : `${line.skill.id}_${skillLevel}`,
  };
}

/**
 * Lines lie 12 apart in 排序索引 and a line uses 1 to 11 of them, so gems of different lines don't
 * mix: a number ending in 02 has 187 to 197.
 */
const itemRow = (gem: Gem): Cells => {
  const { line, level, isRefined } = gem;
  return {
    ...itemCells({
      id: idOf(gem),
      name: nameOf(gem),
      icon: iconOf(gem),
      note: line.note,
      quality: isRefined ? 4 : qualities[level - 1],
    }),
    类型: gemItem,
    道具类型说明: "宝石",
    获取途径: level > 1 ? "62" : "2",
    排序索引: 162 + (line.number % 100) * 12 + level + Number(isRefined),
    宝石ID: idOf(gem),
  };
};
