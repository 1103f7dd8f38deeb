import { CardGrid } from "../card/runtime/CardGrid";

/** A hero who can be chosen: a click doesn't open his page. */
export class CusGrowSelectCell extends CardGrid {
  protected override clicked(): void {}
}
