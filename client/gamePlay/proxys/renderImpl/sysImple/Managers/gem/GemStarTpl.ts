/*
 * Derives a row class and its row type from the `gemStars` definition.
 */
import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { gemStars } from "#client/gamePlay/rules/gemDungeon";

export class GemStarTpl extends rowsOf(gemStars) {}

export type GemStarRow = RowOf<GemStarTpl>;
