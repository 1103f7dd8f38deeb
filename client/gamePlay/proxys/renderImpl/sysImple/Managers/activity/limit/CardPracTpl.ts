/*
 * Makes the row class that CardPractice registers as parser of its stage table.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { trialStage } from "#client/gamePlay/rules/heroTrial";

export class CardPracTpl extends rowsOf(trialStage) {}
