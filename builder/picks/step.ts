import { join } from "node:path";
import { addUp, type Pair, readPairs } from "#client/game/resource/format/lists";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { pairsCell } from "../heroes/tableText";
import type { ContentError } from "../Step";
import { type TableRows, tableStep } from "../tables/tableStep";

const sheets = "content/picks";
/** The coin of the small shop beside the selection; each pack has as many as it costs yuan. */
const coin = 206_088;
const days = 7;
/** How much more the packs of older servers hold, by the column 类型. */
const generosity = { 1: 1, 2: 1.2, 4: 1.4, 5: 1.6 } as const;
/** All packs of a day cost less together. */
const together = { name: "今日全部", price: 98, text: "三份礼包{#bc3131 一次带走}" };
const firstGoods = 16_200;

interface Pack {
  price: number;
  name: string;
  things: readonly Pair[];
  text: string;
}

/** The packs of the daily selection for each day, with their rows in the recharge table. */
export const picksStep = tableStep("picks", ["builder/picks", "builder/heroes/Entry.ts", sheets], pickTables);

const readPacks = (errors: ContentError[]): Pack[] =>
  readEntries(join(root, sheets, "packs.csv"), errors).map(entry => ({
    price: entry.number("price"),
    name: entry.text("name"),
    things: readPairs(entry.text("things")),
    text: entry.text("text"),
  }));

function pickTables(errors: ContentError[]): TableRows {
  const packs = readPacks(errors);
  const prices = [...new Set(packs.map(({ price }) => price))];
  const groups = Object.entries(generosity).flatMap(([type, more]) =>
    Array.from({ length: days }, (_, day) => {
      // neighbouring days differ in every price
      const singles = prices.map((price, place) => {
        const choice = packs.filter(pack => pack.price === price);
        return filled(choice[(day + place) % choice.length], more);
      });
      const all = { ...together, things: addUp(singles.flatMap(({ things }) => things)) };
      return { type: Number(type), day, packs: [...singles, all] };
    }),
  );
  const offers = groups.flatMap(({ type, day, packs }, group) =>
    packs.map((pack, place) => ({
      ...{ type, day, pack },
      index: 100 * type + 10 * day + place + 1,
      goods: firstGoods + group * packs.length + place,
      isAll: place === packs.length - 1,
    })),
  );
  return {
    mydb_meirijingxuan_tbl: offers.map(({ type, day, pack, index, goods, isAll }) => ({
      序号: index,
      类型: type,
      天数: day,
      需求vip: 0,
      充值档位: goods,
      限购次数: 1,
      礼包名称: pack.name,
      礼包奖励: pairsCell(pack.things),
      额外礼包: 0,
      礼包描述: pack.text,
      页签图: 0,
      原价: isAll ? "tx_klw.png" : 0,
      现价: pack.price,
    })),
    mydb_recharge_tbl: offers.map(({ pack, goods }) => ({
      "编号|id": goods,
      名称: `${pack.price}元`,
      "需要金额|needMoney": pack.price,
      获得元宝: 0,
      展示图片id: 0,
      付费类型: 10,
      渠道类型: 0,
      首充赠送元宝: 0,
      对应活动id: 0,
      备注: pack.name,
    })),
  };
}

/** A pack with its coins, and so much more in it. */
const filled = (pack: Pack, more: number): Pack => ({
  ...pack,
  things: [
    { type: coin, value: pack.price },
    ...pack.things.map(({ type, value }) => ({ type, value: Math.round(value * more) })),
  ],
});
