import { CardGrid } from "../card/runtime/CardGrid";

/** The boss of a stage; a click only selects him. */
export class ChlgBookBox extends CardGrid {
  protected override clicked(): void {}
}
