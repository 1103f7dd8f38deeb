/*
 * Greys a hero who stands on the platform and lays a picture over him; a press does nothing.
 */
import { basePicture } from "../../grid/basePicture";
import type { Card } from "../cardBase/Card";
import { CardGrid, isOnPlatform } from "./CardGrid";

/** A hero in a list that only shows him. */
export class FlatCardGrid extends CardGrid {
  protected override prepare(): void {
    super.prepare();
    this._deified ??= this.addChild(basePicture("tx_fengshen.png"));
    this._deified.pos(106, 32);
  }

  protected override showDuties(hero: Card): void {
    super.showDuties(hero);
    // A hero whose OnlyID is 0 doesn't count as away, whatever isOnPlatform would say of him.
    const isAway = hero.OnlyID !== 0 && isOnPlatform(hero);
    this.gray = isAway;
    this._deified!.visible = isAway;
  }

  protected override clicked(): void {}
}
