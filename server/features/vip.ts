import { pbBuyVipGift, stVipLevelAwardRet } from "#messages/codes";
import { bulletin, feature, type Player, type Row, record, refuse, WealthType } from "#server/feature";
import { tellCells } from "./bag";
import { offerCommand, readNumber } from "./developers";
import { recharged } from "./recharge";

/** What a VIP level gives more of, as the column 特权枚举 numbers it. */
export const Privilege = {
  TOWER: 2,
  DONATION: 3,
  DAILY_INSTANCE: 5,
  QUICK_HUNT: 7,
  DIVINATION: 8,
  MYSTERY_SHOP: 9,
} as const;

/** The row of a player's VIP level. */
export const vipRow = (player: Player): Row | undefined =>
  player.world.tables.get("mydb_vipconfig_tbl").find(player.vipLevel);

/** How much more his VIP level gives him. */
export const privilegeOf = (player: Player, privilege: number): number =>
  vipRow(player)
    ?.pairs("特权枚举")
    .find(({ type }) => type === privilege)?.value ?? 0;

/** The rewards that he has claimed and the packs that he has bought, a bit for each VIP level, and the cells of his bag. */
const claimed = record("vipClaims", () => ({ rewards: 0, packs: 0, cells: 0 }));

const news = bulletin("2.22", player => ({
  viplevel: player.vipLevel,
  vipexp: recharged.of(player).sum,
  nVipYBPrize: claimed.of(player).rewards,
}));

/** His level follows from what he has recharged. */
function rise(player: Player): void {
  const { rows } = player.world.tables.get("mydb_vipconfig_tbl");
  const reached = rows.filter(row => row.number("充值元宝数量") <= recharged.of(player).sum);
  player.vipLevel = Math.max(...reached.map(row => row.number("vip等级")));
  widenBag(player);
  // the last message of a purchase: with it the shop shows all that the others have told
  player.atEnd(news.tellNews);
}

/** Each level makes the bag larger. */
function widenBag(player: Player): void {
  const own = claimed.of(player);
  const cells = vipRow(player)?.number("增加背包格上限") ?? 0;
  if (cells === own.cells) return;
  player.bag.widen(cells - own.cells);
  own.cells = cells;
  tellCells(player);
}

offerCommand(122, "贵族等级", "输入目标贵族等级", (player, input) => {
  const levels = player.world.tables.get("mydb_vipconfig_tbl");
  const level = readNumber(input, 0, levels.rows.length - 1);
  recharged.of(player).sum = levels.find(level)!.number("充值元宝数量");
  rise(player);
});

/** VIP levels, their free rewards, and the packs that they may buy. */
export const vip = feature({
  enter(player) {
    widenBag(player);
    player.send("13.31", { vipgiftlog: claimed.of(player).packs });
    news.tell(player);
  },
  hears(player, { name }) {
    if (name === "recharge") rise(player);
  },

  "2.23"(player, { index, type }) {
    const { EC_SUCC, EC_BAG, EC_VIPLEV, EC_GET, EC_NODATA } = stVipLevelAwardRet;
    const row = player.world.tables.get("mydb_vipconfig_tbl").find(index);
    if (!row || type) refuse(EC_NODATA);
    if (index > player.vipLevel) refuse(EC_VIPLEV);
    const own = claimed.of(player);
    if (own.rewards & (1 << index)) refuse(EC_GET);
    own.rewards |= 1 << index;
    player.reward(row.pairs("奖励礼包"), EC_BAG);
    news.tellNews(player);
    return EC_SUCC;
  },

  "13.30"(player, { index }) {
    const { EC_ETC, EC_SUCC, EC_BAG, EC_VIPLEV, EC_NODATA, EC_YB } = pbBuyVipGift;
    const row = player.world.tables.get("mydb_viplibao_tbl").find(index) ?? refuse(EC_NODATA);
    if (row.number("需求VIP") > player.vipLevel) refuse(EC_VIPLEV);
    const own = claimed.of(player);
    if (own.packs & (1 << index)) refuse(EC_ETC);
    own.packs |= 1 << index;
    if (!player.wallet.spend(WealthType.YB, row.number("现价"))) refuse(EC_YB);
    player.reward(row.pairs("礼包奖励"), EC_BAG);
    return { code: EC_SUCC, parm1: own.packs };
  },
});
