/*
 * Lists what the recipes given to Show would yield. Show hands them to open, and renderInfo reads
 * them back as `_info` without filtering or sorting them.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { lastFateLevel } from "#client/gamePlay/rules/fates";
import { create } from "#engine/create";
import { yunshi4UI } from "#ui/yunshi4UI";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { type FateEntry, sampleOf } from "../../fateEntry";
import type { Recipe } from "./recipes";

/** A fate that can be made, at its last level. */
export interface Product extends FateEntry {
  recipe: Recipe;
}

/** All that fusion can make. */
export class DivineFuseRuneManager extends TipsBase<yunshi4UI, readonly Recipe[]> {
  static readonly getMe = single(() => create(DivineFuseRuneManager, yunshi4UI));

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listEquip, this._ui.imgArrow);
  }

  Show(recipes: readonly Recipe[]): void {
    this.open(recipes);
  }

  override renderInfo(): void {
    // The recipe travels with the sample, because the cell needs it to check the parts and to aim
    // the fusion at it.
    this._ui.listEquip.array = this._info.map(
      (recipe): Product => ({ ...sampleOf(recipe.fuseID, lastFateLevel), recipe }),
    );
  }
}
