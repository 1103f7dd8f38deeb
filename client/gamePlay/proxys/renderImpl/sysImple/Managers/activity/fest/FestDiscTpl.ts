/*
 * Makes a template class from the columns that `wheelTier` describes.
 */
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { wheelTier } from "#client/gamePlay/rules/festival";

export class FestDiscTpl extends rowsOf(wheelTier) {}
