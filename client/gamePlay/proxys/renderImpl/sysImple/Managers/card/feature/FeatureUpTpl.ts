import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { skinLevelColumns } from "#client/gamePlay/rules/skins";

/** The levels of hero skins. */
export class FeatureUpTpl extends rowsOf(skinLevelColumns) {}
