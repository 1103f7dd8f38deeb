import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { emRsGoodsRet as codes } from "#messages/codes";
import {
  answeredAs,
  appointment,
  dailyRecord,
  feature,
  type Player,
  record,
  refuse,
  seconds,
  WealthType,
} from "#server/feature";
import { type Charges, recover } from "#server/world/charges";
import { isOpen } from "./functions";
import { drawOffers, merchantOf, type Offer, sellOffer, showOffers } from "./merchants";
import { Privilege, privilegeOf } from "./vip";

/** The merchant's type among all who offer goods in this way. */
const MYSTERY = 2;
const GOLD = 1;
const ALL_KINDS = 0b11111;
const PLACES = 12;
/** How long a free refresh takes to come back, in seconds. */
const PAUSE = 2 * 3600;

interface Visit {
  /** How many goods the merchant has shown him before these. */
  shown: number;
  offers: Offer[];
  free: Charges;
  /** Goods that the player doesn't buy with all others: a bit for each kind. */
  filter: number;
}

const kept = record("mysteryShop", (): Visit => ({ shown: 0, offers: [], free: { left: 0, since: 0 }, filter: 0 }));
const paid = dailyRecord("mysteryRefreshes", () => ({ count: 0 }));

const mostFree = ({ world }: Player): number => world.tables.constant(constants.MYSTERY_SHOP_REFRESHES);

function bringOthers(player: Player, visit: Visit): void {
  visit.shown += visit.offers.length;
  visit.offers = drawOffers(player, MYSTERY, PLACES);
}

function visitOf(player: Player): Visit {
  const visit = kept.of(player);
  recover(visit.free, mostFree(player), PAUSE);
  if (!visit.offers.length) bringOthers(player, visit);
  return visit;
}

function tell(player: Player): void {
  const { shown, offers, free, filter } = visitOf(player);
  const isWaiting = free.left < mostFree(player);
  player.send("4.38", {
    nType: MYSTERY,
    goods: showOffers(offers, shown),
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

merchantOf(MYSTERY, {
  show: tell,
  buy(player, { i64Id, GoldAll, goldgoods, goodstype }) {
    if (!isOpen(player, GoldAll ? functions.MYTH_BUY_ALL : functions.MYTH_SHOP)) refuse(codes.EC_FUNC);
    const visit = visitOf(player);
    visit.filter = goodstype & ALL_KINDS;
    const things = (GoldAll ? goldgoods : [i64Id]).flatMap(id =>
      sellOffer(player, visit.offers[id - visit.shown - 1], row => !GoldAll || row.number("货币类型") === GOLD),
    );
    // what finds no room comes by mail
    player.reward(things);
    tell(player);
    return codes.EC_NONE;
  },
});

/** The merchant who comes by night: other goods for everyone, and each of them once. */
export const mysteryShop = feature({
  enter: tell,
  midnight: tell,

  "4.40": answeredAs("4.38", player => {
    if (!isOpen(player, functions.MYTH_SHOP)) refuse(codes.EC_FUNC);
    const visit = visitOf(player);
    if (visit.free.left) visit.free.left--;
    else {
      const today = paid.of(player);
      if (today.count >= privilegeOf(player, Privilege.MYSTERY_SHOP)) refuse(codes.EC_REFRESH_LIMIT);
      if (!player.wallet.spend(WealthType.YB, player.world.tables.constant(constants.MYSTERY_SHOP_PRICE)))
        refuse(codes.EC_RES);
      today.count++;
    }
    bringOthers(player, visit);
    tell(player);
    return codes.EC_NONE;
  }),
});
