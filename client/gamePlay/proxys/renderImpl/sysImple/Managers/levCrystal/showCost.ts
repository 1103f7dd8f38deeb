import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Label } from "#engine/text/Label";
import { CoinIcon, type CoinPicture } from "../shop/CoinIcon";
import { CoinType } from "../shop/CoinType";

/** An item or a currency, and so much of it, as tables write it. */
type Amount = readonly number[];

const ENOUGH = "#493333";
const SHORT = "#bc3131";

export const hasItems = ([item, count]: Amount): boolean => world.data.bag.getItemCountByBaseId(item) >= count;
export const hasCoins = ([coin, count]: Amount): boolean => CoinType.getCoinNum(coin) >= count;

function write(label: Label, has: number, needed: number, isOffered: boolean): void {
  label.text = isOffered ? [has, needed].map(StrTools.getCurrencyStr).join("/") : "--";
  label.color = isOffered && has < needed ? SHORT : ENOUGH;
}

/** What a step takes of an item beside what the player has; nothing any more when there is no such step. */
export function showItems(icon: CoinPicture, label: Label, [item, count]: Amount, isOffered: boolean): void {
  CoinIcon.of(icon).itemID = item;
  write(label, world.data.bag.getItemCountByBaseId(item), count, isOffered);
}

/** The same of a currency. */
export function showCoins(icon: CoinPicture, label: Label, [coin, count]: Amount, isOffered: boolean): void {
  CoinIcon.of(icon).coinType = coin;
  write(label, CoinType.getCoinNum(coin), count, isOffered);
}
