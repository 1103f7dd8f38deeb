import { world } from "#client/game/acg/logic/world";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";
import { materialsOf } from "../materials";

/** A treasure that can be made. */
export interface JewelRecipe extends ClickableItem {
  jTpl: RowIn<"mydb_yibao_tbl_utf8">;
  jCombTpl: RowIn<"mydb_hecheng_tbl">;
}

/** So many materials are counted. */
const MOST = 4;

/** A treasure in the list of recipes, and how many of its materials are there. */
export class JewCombBox extends IconGridNameCellL<JewelRecipe, { tip: Container; barNum: ProgressBar; srcNum: Label }> {
  protected override readonly showsOwned = true;

  protected override render(recipe: JewelRecipe): void {
    super.render({ ...recipe, clan: true });
    const { tip, barNum, srcNum } = this.parts;
    const materials = materialsOf(recipe.jCombTpl).slice(0, MOST);
    const met = materials.filter(({ type, value }) => world.data.bag.getSpareCountByBaseId(type) >= value).length;
    barNum.value = met / materials.length;
    srcNum.text = `${met}/${materials.length}`;
    tip.visible = met === materials.length;
  }
}
