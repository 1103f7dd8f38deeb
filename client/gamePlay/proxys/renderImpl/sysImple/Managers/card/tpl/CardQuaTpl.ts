import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroRank } from "#client/gamePlay/rules/heroTables";

/** The ranks of heroes. */
export class CardQuaTpl extends rowsOf(heroRank) {}
