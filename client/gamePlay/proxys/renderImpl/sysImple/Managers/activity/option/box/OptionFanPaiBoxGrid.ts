/*
 * Draws one prize that can be chosen and hands a click on its check box to the offer. The cell
 * keeps no choice of its own: the tick comes from `isChosen`, so a new choice shows when the cell
 * is rendered with a new offer.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { Label } from "#engine/text/Label";
import type { KnownItem } from "../../../item/ItemTool";
import { ListCell } from "../../../Others/ListCell";

/** A prize that can be chosen for a round. */
export interface BigPrizeOffer {
  readonly item: KnownItem;
  /** How many the player can still have, of how many. */
  readonly left: number;
  readonly limit: number;
  readonly isLocked: boolean;
  readonly isChosen: boolean;
  choose(): void;
}

interface Parts {
  imgIcon: Container;
  imgLock: Container;
  check: CheckBox;
  labLoop: Label;
}

export class OptionFanPaiBoxGrid extends ListCell<BigPrizeOffer, Parts> {
  protected override prepare(): void {
    const { check } = this.parts;
    // The click must not flip the tick, which `render` alone sets.
    check.toggles = false;
    // The offer is looked up at the click, since the cell may have been given another one by then.
    check.on("click", this, () => this.dataSource?.choose());
  }

  protected override render({ item, left, limit, isLocked, isChosen }: BigPrizeOffer): void {
    const { imgIcon, imgLock, check, labLoop } = this.parts;
    UITools.showItem(imgIcon, item);
    // A prize that is used up, as 0/3, turns grey and loses its check box; a locked one keeps its
    // colours under the lock.
    imgIcon.gray = !isLocked && !left;
    imgLock.visible = isLocked;
    check.visible = !isLocked && left > 0;
    check.selected = isChosen;
    labLoop.text = isLocked ? "" : `${left}/${limit}`;
  }
}
