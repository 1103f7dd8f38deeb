import { join } from "node:path";
import { beastRow } from "#client/gamePlay/rules/companions";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import { materials } from "../heroes/materials";
import type { Cells } from "../heroes/tableText";
import { camps } from "../heroes/words";
import type { ContentError } from "../Step";

const lastLevel = 50;
const worshipsOfLevel = 10;
const gold = 1;
/** What a worship gives: attack, defence and life. */
const gains = [
  [2, 4],
  [3, 2],
  [1, 48],
] as const;
const speed = 8;

/** What each rank asks for: a level, heroes with so many stars, and star sand. */
const ranks = [
  { level: 0, star: 0, heroes: 0, sand: 0 },
  { level: 5, star: 4, heroes: 2, sand: 20 },
  { level: 10, star: 5, heroes: 1, sand: 50 },
  { level: 20, star: 5, heroes: 2, sand: 100 },
  { level: 30, star: 6, heroes: 1, sand: 200 },
  { level: 45, star: 6, heroes: 2, sand: 400 },
] as const;
/** By so many ten-thousandths a rank raises what the beast gives; and so much speed comes with it. */
const boostOfRank = 200;
const speedOfRank = 3;
const anyCamp = -1;

interface Beast {
  camp: number;
  name: string;
  /** The item that it is worshipped with; 0 for one that takes those of all others. */
  offering: number;
}

const toBeast = (entry: Entry): Beast => ({
  camp: entry.word("camp", camps),
  name: entry.text("name"),
  offering: entry.number("offering"),
});

export const readBeasts = (errors: ContentError[]): Beast[] =>
  readEntries(join(root, "content/companions/beasts.csv"), errors).map(toBeast);

const times = (count: number): string => gains.map(([type, value]) => `${type}_${value * count}`).join("|");
const until = (last: number): number[] => Array.from({ length: last + 1 }, (_, index) => index);

/** A new level begins with all that the worships of the one before have given. */
export const beastLevelRows = ({ camp, name, offering }: Beast): Cells[] =>
  until(lastLevel).map(level => ({
    主键: beastRow(camp, level),
    阵营: camp,
    等级: level,
    圣兽名称: name,
    资源图: `beast_${camp}.png`,
    祭拜消耗道具: `${offering}_${1 + Math.floor(level / 20)}`,
    祭拜消耗资源: `${gold}_${5000 + 500 * level}`,
    祭拜次数: worshipsOfLevel,
    单次祭拜属性: times(1),
    总属性: level ? times(level * worshipsOfLevel) : 0,
  }));

export const beastRankRows = ({ camp, offering }: Beast): Cells[] =>
  ranks.map(({ level, star, heroes, sand }, rank) => ({
    主键: beastRow(camp, rank),
    阵营: camp,
    阶数: rank,
    升阶等级要求: level,
    升阶消耗道具: `${materials.sand}_${sand}`,
    // there are too few heroes of chaos to ask for them
    消耗卡牌: `${offering ? camp : anyCamp}_${star}_${heroes}`,
    属性提升: rank ? gains.map(([type]) => `${type}_${boostOfRank * rank}`).join("|") : 0,
    固定属性: rank ? `${speed}_${speedOfRank * rank}` : 0,
  }));
