/*
 * Builds the row classes of the board's three tables from their column rules; the page registers
 * them as parsers.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { boardCell, boardFoe, lapReward } from "#client/gamePlay/rules/diceBoard";

export class AdventureEventTpl extends rowsOf(boardCell) {}
export class AdventureRoundTpl extends rowsOf(lapReward) {}
export class AdventureChallengeTpl extends rowsOf(boardFoe) {}
