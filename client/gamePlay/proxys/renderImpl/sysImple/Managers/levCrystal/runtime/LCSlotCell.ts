import { world } from "#client/game/acg/logic/world";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { FlatCardGrid } from "../../card/runtime/FlatCardGrid";
import { countDown, stopCountDown } from "../../Others/countDown";
import { ListCell } from "../../Others/ListCell";
import type { CrystalSlot } from "../LevCrystalManager";

interface Parts {
  boxCard: FlatCardGrid;
  imgLock: Container;
  /** Invites the player to put somebody here. */
  imgAddCard: Container;
  /** How long the slot still rests. */
  imgCD: Container;
  labCD: Label;
  imgTipUnlock: Container;
}

/** A slot of the crystal: closed, free, taken, or at rest after somebody has left it. */
export class LCSlotCell extends ListCell<CrystalSlot, Parts> {
  protected override render({ card, isOpen, canOpen, avT }: CrystalSlot): void {
    const { boxCard, imgLock, imgAddCard, imgCD, labCD, imgTipUnlock } = this.parts;
    const rests = isOpen && !card && avT > world.data.srvSysSec;
    boxCard.dataSource = card;
    imgLock.visible = !isOpen;
    imgTipUnlock.visible = canOpen;
    imgAddCard.visible = isOpen && !card && !rests;
    imgCD.visible = labCD.visible = rests;
    if (!rests) return stopCountDown(labCD);
    countDown(labCD, avT, "[hourhour]:[mm]:[ss]", () => {
      imgCD.visible = labCD.visible = false;
      imgAddCard.visible = true;
    });
  }
}
