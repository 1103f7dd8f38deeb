/*
 * Builds the tables of land, seeds and harvests from two sheets. farmTables reads all lands and
 * seeds first, because the rows refer to each other: a land lists the seeds, a seed names its
 * land, and a harvest combines both with a quality. Qualities count from 1 in the rows, so lookups
 * in the list of qualities subtract one.
 */
import { join } from "node:path";
import { PRICE_OF_MISSING } from "#client/gamePlay/rules/farm";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import type { Cells } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/farm";
const ingots = 2;
const hour = 3600;
/** What raises the quality of a seed. */
const fertiliser = 702_221;

/** Each quality: how often as much it brings, and what the next one takes, with the chance in percent that it comes. */
const qualities = [
  { times: 1, takes: 1, chance: 95 },
  { times: 1.5, takes: 1, chance: 90 },
  { times: 2, takes: 1, chance: 85 },
  { times: 3, takes: 2, chance: 80 },
  { times: 4, takes: 0, chance: 0 },
] as const;
/** Owners of the card harvest so much more. */
const bonusOfCard = 1.25;

interface Land {
  grade: number;
  name: string;
  price: number;
  /**
   * In percent: 100 leaves the amount of a seed as it is.
   */
  yield: number;
  wait: number;
}

interface Seed {
  id: number;
  name: string;
  thing: number;
  amount: number;
  times: number;
  /**
   * Has to be the grade of an existing land, since seedRow takes the land's name from it unless
   * the seed needs the card.
   */
  land: number;
  card: number;
  note: string;
}

/** Land, seeds and harvests follow from a line for each grade and each seed. */
export const farmStep = tableStep("farm", ["builder/farm", "client/gamePlay/rules/farm.ts", sheets], farmTables);

function farmTables(errors: ContentError[]): TableRows {
  // The grade is the position in the sheet, so moving a line changes which land the seeds ask for.
  const lands = readEntries(join(root, sheets, "lands.csv"), errors).map(
    (entry, index): Land => ({
      grade: index + 1,
      name: entry.text("name"),
      price: entry.number("price"),
      yield: entry.number("yield"),
      wait: entry.number("hours") * hour,
    }),
  );
  const seeds = readEntries(join(root, sheets, "seeds.csv"), errors).map(
    (entry): Seed => ({
      id: entry.number("id"),
      name: entry.text("name"),
      thing: entry.number("thing"),
      amount: entry.number("amount"),
      times: entry.number("times"),
      land: entry.number("land"),
      card: entry.number("card"),
      note: entry.text("note"),
    }),
  );
  const levels = qualities.map((_, index) => index + 1);
  // Harvests get a row for each combination, also where the land is of a lower grade than the seed
  // needs; the row carries the needed grade.
  return {
    mydb_farm_land_tbl: lands.map(land => landRow(land, seeds)),
    mydb_farm_seed_tbl: seeds.flatMap(seed => levels.map(quality => seedRow(seed, quality, lands))),
    mydb_farm_prize_tbl: lands.flatMap(land =>
      seeds.flatMap(seed => levels.map(quality => harvestRow(land, seed, quality))),
    ),
  };
}

/**
 * The yield gets another name here because that word is reserved in modules.
 */
const landRow = ({ grade, name, price, yield: rate, wait }: Land, seeds: readonly Seed[]): Cells => ({
  土地编号: grade,
  特权附加类型: 0,
  升级消耗: price ? `${ingots}_${price}` : "0",
  显示种植类型: seeds.map(({ id }) => id).join("|"),
  土地资源图片: `img_tian${grade}`,
  土地名称: name,
  收益显示: rate,
  显示cd: wait,
});

function seedRow(seed: Seed, quality: number, lands: readonly Land[]): Cells {
  const { takes, chance } = qualities[quality - 1];
  // What all steps up to this quality took together, without the chance of failure: 1 + 1 + 1 = 3
  // for the fourth quality, and 0 for the first.
  const taken = qualities.slice(0, quality - 1).reduce((sum, step) => sum + step.takes, 0);
  const things = (count: number): string => (count ? `${fertiliser}_${count}` : "0");
  const money = (count: number): string => (count ? `${ingots}_${count * PRICE_OF_MISSING}` : "0");
  return {
    索引: seed.id * 10 + quality,
    种子编号: seed.id,
    种子品质: quality,
    进阶概率: chance,
    种子图标: `crop_${seed.id}`,
    种子名称: seed.name,
    植物资源: `img_zuowu${seed.id}`,
    品质名称: `tx_nongpin${quality}`,
    描述: seed.note,
    种植次数: seed.times,
    特权收益描述: 0,
    解锁条件: seed.card ? "需开通农场月卡" : `需${lands[seed.land - 1].name}`,
    需要土地品质: seed.land,
    特权种子: seed.card,
    刷新消耗: things(takes),
    刷新消耗资源: money(takes),
    总刷新消耗: things(taken),
    总资源消耗: money(taken),
  };
}

function harvestRow(land: Land, seed: Seed, quality: number): Cells {
  // An amount of 10 at the second quality on land with a yield of 110 gives 16.5, rounded up to
  // 17.
  const amount = Math.ceil((seed.amount * qualities[quality - 1].times * land.yield) / 100);
  // Starts from the rounded amount, so 17 becomes 21.25 and then 22.
  const withCard = Math.ceil(amount * bonusOfCard);
  // Grade 2, seed 13 and quality 4 give 2134. Seed ids have to stay below 100, or they would run
  // into the digits of the grade.
  return {
    索引: land.grade * 1000 + seed.id * 10 + quality,
    土地编号: land.grade,
    种子编号: seed.id,
    种子品质: quality,
    需要土地品质: seed.land,
    CD时间: land.wait,
    奖励物品: `${seed.thing}_${amount}`,
    月卡奖励物品: `${seed.thing}_${withCard}`,
    种子资源图片: `crop_${seed.id}`,
    收益描述: `每次收获 ${amount}`,
    月卡收益描述: `每次收获 ${withCard}`,
  };
}
