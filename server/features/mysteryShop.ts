import type { Pair } from "#client/game/resource/format/lists";
import { emRsGoodsRet as codes } from "#messages/codes";
import {
  answeredAs,
  appointment,
  dailyRecord,
  drawSeveral,
  feature,
  type Player,
  type Row,
  record,
  refuse,
  seconds,
  WealthType,
} from "#server/feature";
import { type Charges, recover } from "#server/world/charges";
import { isOpen } from "./functions";
import { Privilege, privilegeOf } from "./vip";

/** The merchant's type among all who offer goods in this way. */
const MYSTERY = 2;
const GOLD = 1;
const ALL_KINDS = 0b11111;
const PLACES = 12;
/** How long a free refresh takes to come back, in seconds. */
const PAUSE = 2 * 3600;
const Constant = { FREE: 11, PRICE: 12 } as const;
const functions = { SHOP: 6, BUY_ALL: 102 } as const;

interface Offer {
  row: number;
  isBought: boolean;
}

interface Visit {
  /** How many goods the merchant has shown him before these. */
  shown: number;
  offers: Offer[];
  free: Charges;
  /** What he doesn't buy with all others: a bit for each kind of goods. */
  filter: number;
}

const kept = record("mysteryShop", (): Visit => ({ shown: 0, offers: [], free: { left: 0, since: 0 }, filter: 0 }));
const paid = dailyRecord("mysteryRefreshes", () => ({ count: 0 }));

const goodsTable = ({ world }: Player) => world.tables.get("mydb_shenmishangdian_tbl");
const mostFree = ({ world }: Player): number => world.tables.constant(Constant.FREE);

function drawOffers(player: Player, visit: Visit): void {
  const rows = goodsTable(player).rows.filter(row => row.number("类型") === MYSTERY);
  visit.shown += visit.offers.length;
  visit.offers = drawSeveral(rows, PLACES, () => 1).map(row => ({ row: row.number("索引ID"), isBought: false }));
}

function visitOf(player: Player): Visit {
  const visit = kept.of(player);
  recover(visit.free, mostFree(player), PAUSE);
  if (!visit.offers.length) drawOffers(player, visit);
  return visit;
}

function tell(player: Player): void {
  const { shown, offers, free, filter } = visitOf(player);
  const isWaiting = free.left < mostFree(player);
  player.send("4.38", {
    nType: MYSTERY,
    goods: offers.map(({ row, isBought }, place) => ({ nIndex: row, i64Id: shown + place + 1, bBuy: isBought })),
    parm1: free.left,
    parm2: isWaiting ? free.since + PAUSE - seconds() : 0,
    parm3: paid.of(player).count,
    goodstype: filter,
  });
  if (isWaiting) oneMore.set(player, free.since + PAUSE, {});
}

/** Who is away hears of it when he comes. */
const oneMore = appointment("mysteryRefresh", (player: Player) => {
  if (player.connection) tell(player);
});

/** An offer by its id, with its row. */
function find(player: Player, id: number): { offer: Offer; row: Row } {
  const { shown, offers } = visitOf(player);
  const offer = offers[id - shown - 1] ?? refuse(codes.EC_N_EXIST);
  if (offer.isBought) refuse(codes.EC_HAD_BUY);
  return { offer, row: goodsTable(player).find(offer.row) ?? refuse(codes.EC_N_EXIST) };
}

/** Buys one thing, and gives what it is. */
function buy(player: Player, id: number, onlyGold: boolean): Pair[] {
  const { offer, row } = find(player, id);
  const type = row.number("货币类型");
  if (onlyGold && type !== GOLD) refuse(codes.EC_N_EXIST);
  player.pay([{ type, value: row.number("货币数量") }], codes.EC_RES);
  offer.isBought = true;
  return row.pairs("物品和数量");
}

/** The merchant who comes by night: other goods for everyone, and each of them once. */
export const mysteryShop = feature({
  enter: tell,
  midnight: tell,

  "4.38"(player, { nType }) {
    if (nType === MYSTERY) tell(player);
  },

  "4.39": answeredAs("4.38", (player, { i64Id, nType, GoldAll, goldgoods, goodstype }) => {
    if (nType !== MYSTERY) refuse(codes.EC_N_EXIST);
    if (!isOpen(player, GoldAll ? functions.BUY_ALL : functions.SHOP)) refuse(codes.EC_FUNC);
    kept.of(player).filter = goodstype & ALL_KINDS;
    const things = (GoldAll ? goldgoods : [i64Id]).flatMap(id => buy(player, id, GoldAll));
    // what finds no room comes by mail
    player.reward(things);
    tell(player);
    return codes.EC_NONE;
  }),

  "4.40": answeredAs("4.38", player => {
    if (!isOpen(player, functions.SHOP)) refuse(codes.EC_FUNC);
    const visit = visitOf(player);
    if (visit.free.left) visit.free.left--;
    else {
      const today = paid.of(player);
      if (today.count >= privilegeOf(player, Privilege.MYSTERY_SHOP)) refuse(codes.EC_REFRESH_LIMIT);
      if (!player.wallet.spend(WealthType.YB, player.world.tables.constant(Constant.PRICE))) refuse(codes.EC_RES);
      today.count++;
    }
    drawOffers(player, visit);
    tell(player);
    return codes.EC_NONE;
  }),
});
