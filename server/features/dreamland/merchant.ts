import { functions } from "#client/gamePlay/rules/functions";
import { emRsGoodsRet as codes, stSyncRsGoods } from "#messages/codes";
import { type Player, refuse } from "#server/feature";
import { isOpen } from "../functions";
import { drawOffers, merchantOf, sellOffer, showOffers } from "../merchants";
import { roundOf } from "./round";

/** The type of the dreamland's goods. */
const TYPE = 1;
/** What a merchant brings along. */
const GOODS = 3;

const { EST_0: AFTER_PURCHASE, EST_1: ALL } = stSyncRsGoods;

function tell(player: Player, nStype: number, from = 0): void {
  const { offers } = roundOf(player);
  player.send("4.38", { nType: TYPE, nStype, goods: showOffers(offers.slice(from), from) });
}

/** A merchant shows what he has. The shop of the day keeps it. */
export function meetMerchant(player: Player, nStype: number): void {
  const { offers } = roundOf(player);
  const before = offers.length;
  offers.push(...drawOffers(player, TYPE, GOODS));
  tell(player, nStype, before);
}

merchantOf(TYPE, {
  show: player => tell(player, ALL),
  buy(player, { i64Id }) {
    if (!isOpen(player, functions.FOOD_RIFT)) refuse(codes.EC_FUNC);
    player.reward(sellOffer(player, roundOf(player).offers[i64Id - 1]));
    tell(player, AFTER_PURCHASE);
    return codes.EC_NONE;
  },
});
