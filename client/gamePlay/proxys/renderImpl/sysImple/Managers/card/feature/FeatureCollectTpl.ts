import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { skinCollectionColumns } from "#client/gamePlay/rules/skins";

/** What a collection of hero skins gives, by its level. */
export class FeatureCollectTpl extends rowsOf(skinCollectionColumns) {}
