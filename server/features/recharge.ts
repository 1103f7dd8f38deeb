import { bulletin, dailyRecord, feature, INGOT, type Player, type Row, record, sells, today } from "#server/feature";
import { findRuns } from "./activities/calendar";
import { activityKind, kindOf } from "./activities/kinds";

/** What a player has recharged, in ingots. */
export const recharged = record("recharged", () => ({ sum: 0 }));
const todays = dailyRecord("rechargedToday", () => ({ sum: 0 }));

/** Today's payments of a player, in ingots. */
export const rechargedToday = (player: Player): number => todays.of(player).sum;

const sums = bulletin("9.10", player => ({ nMoney: recharged.of(player).sum, nDayMoney: todays.of(player).sum }));

const TIER = 1;
/** The day on which he last bought each ingot tier. */
const bought = record("ingotTiers", (): Record<number, number> => ({}));

/** While this activity runs, first purchases bring their bonus once more. */
const reset = activityKind({ tabs: [[2, 48]], tell: ({ player }) => tiers.tellNews(player) });

/** Whether the first purchase of a tier, which brings a bonus, is over. */
function wasBought(player: Player, tier: Row): boolean {
  const run = findRuns(player.world).find(({ row }) => kindOf(row) === reset);
  return bought.of(player)[tier.number("编号|id")] >= (run?.begin ?? 0);
}

const tiers = bulletin("2.14", player => {
  const rows = player.world.tables.get("mydb_recharge_tbl").rows.filter(row => row.number("付费类型") === TIER);
  return { logs: rows.reduce((bits, row, index) => bits | (Number(wasBought(player, row)) << (index + 1)), 0) };
});

/** Sells ingots and packs, and adds up what is recharged, whatever it was paid for. */
export const recharge = feature({
  enter(player) {
    tiers.tell(player);
    sums.tell(player);
  },
  midnight(player) {
    tiers.tellNews(player);
    sums.tellNews(player);
  },
  shop: sells(
    {
      table: "mydb_recharge_tbl",
      goods: (_, row) => (row.number("付费类型") === TIER ? row.number("编号|id") : undefined),
      things: (player, row) => [
        { type: INGOT, value: row.number("获得元宝") + (wasBought(player, row) ? 0 : row.number("首充赠送元宝")) },
      ],
      name: "名称",
      sold(player, row) {
        bought.of(player)[row.number("编号|id")] = today();
        tiers.tellNews(player);
      },
    },
    // what the restricted edition offers besides
    { table: "mydb_chongzhilibao_tbl", goods: "充值档位", things: "奖励道具", name: "礼包名称" },
  ),
  hears(player, { name, count }) {
    if (name !== "recharge") return;
    recharged.of(player).sum += count;
    todays.of(player).sum += count;
    sums.tellNews(player);
  },
});
