/*
 * Draws one recipe as the fate it yields, with its two ingredients, and lets a click on `use`
 * close the list and hand the recipe to DivineFuseManager.
 */
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { found } from "../../../found";
import { findFate, powerOf } from "../../fateEntry";
import { FateGrid, showFrame } from "../../runtime/FateGrid";
import type { Product } from "./DivineFuseRuneManager";
import { hasParts, hasStuff } from "./recipes";

interface Parts {
  attrs: List;
  rank: Label;
  /** The two fates that it takes. */
  parts: Label;
  use: Container;
  /** The player has everything for it. */
  _useImg: Container;
}

/** A fate that can be made by fusion. */
export class DivineFuseRuneCell extends FateGrid<Product, Parts> {
  protected override prepare(): void {
    super.prepare();
    this.parts.use.on("click", this, this.onClick);
  }

  protected override render(product: Product): void {
    super.render(product);
    const { tpl, data, recipe } = product;
    const { ctn, name, attrs, rank, parts, _useImg } = this.parts;
    // An empty cell is rendered from an object without `recipe` too, so this must return before
    // the recipe is read below.
    if (!tpl) return;
    showFrame(ctn, product);
    if (name) Object.assign(name, { text: `${tpl.name}.${data?.level}级`, color: "#493333" });
    attrs.array = [...tpl.attr];
    rank.text = `战力:${powerOf(tpl)}`;
    // A fate without a row at level 1 leaves its side of the plus empty, since join writes
    // undefined as nothing.
    parts.text = [recipe.fateID_1, recipe.fateID_2].map(id => findFate(id)?.name).join(" + ");
    _useImg.visible = hasParts(recipe) && hasStuff(recipe);
  }

  /** Only its button does something. */
  protected override onMouseClick(): void {}

  private onClick(): void {
    found("DivineFuseRuneManager")?.getMe().closeMe();
    found("DivineFuseManager")?.getMe().aimAt(this.dataSource!.recipe);
  }
}
