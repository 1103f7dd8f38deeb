import { readFileSync } from "node:fs";
import { join } from "node:path";
import { CHAPTER } from "#client/gamePlay/rules/matchThree";
import { Dice } from "#server/battle/dice";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import type { Cells } from "../heroes/tableText";
import { camps } from "../heroes/words";
import { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";
import { stagePlaces } from "./places";

const sheets = "content/matchThree";
const boards = `${sheets}/boards.txt`;
const size = 9;

/** What the drawn boards are made of: the state of a cell, and its tile, 0 for any element. */
const signs: Readonly<Record<string, readonly [grid: number, tile: number]>> = {
  ".": [1, 0],
  "#": [0, 0],
  "-": [2, 0],
  "=": [3, 0],
  a: [1, 1],
  b: [1, 2],
  c: [1, 3],
  d: [1, 4],
  "*": [1, 5],
};

const elements = [1, 2, 3, 4];
const { 火, 水, 风, 雷 } = camps;
const goals = { 火: 火 + 1, 水: 水 + 1, 风: 风 + 1, 雷: 雷 + 1, 冰: 5, 厚冰: 6 } as const;

/** Where the foot of a stage's button is. */
const foot = { x: 82, y: 102 } as const;

/** What each move brings that is left when the goals are reached: the more, the better. */
const light = 50;

/** The boards of the match-3 event: drawn in a text, with a line for the rules of each. */
export const matchThreeStep = tableStep(
  "matchThree",
  [
    "builder/matchThree",
    "builder/heroes/Entry.ts",
    "client/gamePlay/rules/matchThree.ts",
    "server/battle/dice.ts",
    sheets,
  ],
  errors => ({
    mydb_yuansudazhansanxiao_tbl: stageRows(
      readEntries(join(root, sheets, "stages.csv"), errors),
      readBoards(readFileSync(join(root, boards), "utf8"), errors),
    ),
  }),
);

/** Reads boards that are drawn one below the other, each under its number. */
function readBoards(text: string, errors: ContentError[]): string[] {
  const wrong = (message: string, line: number) => errors.push(new ContentError(message, boards, line));
  const found: string[][] = [];
  text.split(/\r?\n/).forEach((line, index) => {
    if (!line) return;
    if (/^\d+$/.test(line)) {
      found.push([]);
      if (Number(line) !== found.length) wrong(`board ${line} stands in the place of ${found.length}`, index + 1);
      return;
    }
    if (line.length !== size) wrong(`a row of ${line.length} cells, not ${size}`, index + 1);
    for (const sign of line) if (!Object.hasOwn(signs, sign)) wrong(`nobody knows the cell "${sign}"`, index + 1);
    found.at(-1)?.push(...line);
  });
  found.forEach((cells, index) => {
    if (cells.length !== size * size) wrong(`board ${index + 1} has ${cells.length / size} rows, not ${size}`, 1);
  });
  return found.map(mapOf);
}

/**
 * A board as the game reads it. Two of three cells without a tile of their own get one here, so that whatever the game deals
 * to the others no line is there before the first move.
 */
function mapOf(drawn: readonly string[], seed: number): string {
  const dice = new Dice(seed);
  const tiles: number[] = [];
  const cells = drawn.map((sign, index) => {
    const [grid, tile] = signs[sign] ?? [0, 0];
    const rest = (Math.floor(index / size) + index) % 3;
    // the next one to the left and above that the game doesn't deal
    const apart = rest === 1 ? 2 : 1;
    const beside = [index % size >= apart && tiles[index - apart], tiles[index - apart * size]];
    const free = elements.filter(element => !beside.includes(element));
    tiles.push(tile || (rest && grid ? free[Math.floor(dice.next() * free.length)] : 0));
    return `0_${grid}_${tiles[index]}`;
  });
  return cells.join("|");
}

function stageRows(entries: readonly Entry[], maps: readonly string[]): TableRows[string] {
  return entries.map((entry, index): Cells => {
    const [chapter, place] = [Math.floor(index / CHAPTER), index % CHAPTER];
    const [x, y] = stagePlaces[chapter][place];
    const moves = entry.number("moves");
    const lights = Array.from({ length: moves }, (_, move) => `${move + 1}_${light * (move + 1)}`);
    if (!maps[index]) entry.wrong("name", "nobody has drawn its board");
    return {
      序号: index + 1,
      关卡数: place + 1,
      章节: chapter + 1,
      是否反转: 0,
      关卡步数: moves,
      "1星达标分数": entry.number("one"),
      "2星达标分数": entry.number("two"),
      "3星达标分数": entry.number("three"),
      基础3消分数: 30,
      基础4消分数: 60,
      基础5消分数: 120,
      连续消除系数: 100,
      基础冰块消除分数: 20,
      "基础列/横消分数": 10,
      基础炸弹消除分数: 10,
      基础同元素消除分数: 10,
      基础连携消除分数: 15,
      魔法时间点亮分数: lights.join("|"),
      魔法时间消除分数: 5,
      关卡2连系数: 100,
      关卡3连系数: 30,
      关卡名称文本: entry.text("name"),
      位置坐标: `${x - foot.x}_${y - foot.y}`,
      关卡初始样式: maps[index] ?? "",
      关卡目标: entry
        .pairs("goals", goals)
        .map(({ meaning, value }) => `${meaning}_${value}`)
        .join("|"),
      关卡奖励: entry.text("things"),
      期数: 1,
    };
  });
}
