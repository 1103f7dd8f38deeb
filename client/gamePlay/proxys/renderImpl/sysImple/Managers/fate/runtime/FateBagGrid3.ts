import { FateBagGrid2 } from "./FateBagGrid2";

/** A fate that the player has just got. */
export class FateBagGrid3 extends FateBagGrid2 {
  protected override readonly color = "#c5c5c5";
}
