import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicSkin } from "#client/gamePlay/rules/relics";

/** The skins of relics. */
export class RelicFashionTpl extends rowsOf(relicSkin) {}
