import { List } from "#engine/controls/List";

/** The list of a board's cells. Tiles that come from above aren't seen before they are on it. */
export class TileList extends List {
  protected override enterStage(): void {
    super.enterStage();
    this.clip = true;
  }
}
