import { functions } from "#client/gamePlay/rules/functions";
import { pbGetQuotaShopPrize as codes } from "#messages/codes";
import { feature, type Player, quotas, type Row, refuse, sells } from "#server/feature";
import { isOpen } from "./functions";
import { claimDay, paidDays } from "./sevenDays";

const TABLE = "mydb_xiangoushop_tbl";
const GOODS = "充值档位";
const FOR_EVER = -1;
const names = ["", "每日礼包", "每周礼包", "每月礼包"];

const packOf = ({ world }: Player, goods: number): Row | undefined =>
  world.tables.get(TABLE).rows.find(row => row.number(GOODS) === goods);

const had = quotas("quotaShop", (player, goods) => packOf(player, goods)?.number("类型"));

/** Whether the player can have a row now: on this day of the server, and while there are some left. */
function isLeft(player: Player, row: Row): boolean {
  const [from, end] = row.text("开启时间段").split("|").map(Number);
  const day = player.world.openDays;
  return from <= day && (end === FOR_EVER || day < end) && had.of(player, row.number(GOODS)) < row.number("限购次数");
}

/** All that was bought or claimed, here and of the seven days. */
function tell(player: Player): void {
  const packs = had.all(player).map(({ thing, count }) => ({
    nrechargeid: thing,
    ntimes: count,
    ntype: packOf(player, thing)?.number("类型") ?? 0,
  }));
  player.send("13.36", { infos: [...packs, ...paidDays(player)] });
}

function count(player: Player, row: Row): void {
  had.add(player, row.number(GOODS));
  tell(player);
}

/** Packs of which there are only so many a day, a week or a month; one of each is free. */
export const quotaShop = feature({
  enter: tell,
  midnight: tell,
  hears(player, deed) {
    if (deed.name === "dayPackBought") tell(player);
  },
  shop: sells({
    table: TABLE,
    goods: GOODS,
    things: "奖励道具",
    name: (_, row) => names[row.number("类型")],
    isOpen: isLeft,
    sold: count,
  }),

  "13.37"(player, { nrechargeid: goods }) {
    if (goods > 0) return claimDay(player, goods);
    const row = packOf(player, goods) ?? refuse(codes.EC_NODATA);
    if (!isOpen(player, functions.LIMIT_SHOP)) refuse(codes.EC_LEV);
    if (!isLeft(player, row)) refuse(codes.EC_GET);
    player.reward(row.pairs("奖励道具"), codes.EC_BAG);
    count(player, row);
    return codes.EC_SUCC;
  },
});
