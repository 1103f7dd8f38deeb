import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { shopPack } from "#client/gamePlay/rules/randomShops";

/** Goods of which shops draw some. */
export class RandShopPackTpl extends rowsOf(shopPack) {}
