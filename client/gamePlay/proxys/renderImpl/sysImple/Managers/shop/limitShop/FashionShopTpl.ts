import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { costumePack } from "#client/gamePlay/rules/costumeShop";

/** The costumes that are sold for money. */
export class FashionShopTpl extends rowsOf(costumePack) {}
