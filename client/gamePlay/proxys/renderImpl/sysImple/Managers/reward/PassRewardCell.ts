/*
 * Translates the control names of the kit's rows into the roles that `PassCell` draws and listens
 * to. Drawing, claiming and buying stay in the base, so a row whose scene uses these names needs
 * only an empty subclass, as `CardRewardRwdCell` shows.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { PassCell, type PassControls } from "./PassCell";

interface Parts {
  btnOper: ScaleButton;
  imgTip: Container;
  imgFreeRwd: Container;
  imgFreeGot: Container;
  listPayRwd: List;
  labPoints: Label;
}

/** The base of rows whose controls have the names that the kit gives them. */
export abstract class PassRewardCell extends PassCell<Parts> {
  protected override get controls(): PassControls {
    const { btnOper, imgTip, imgFreeRwd, imgFreeGot, listPayRwd, labPoints } = this.parts;
    return {
      button: btnOper,
      dot: imgTip,
      free: imgFreeRwd,
      freeGot: imgFreeGot,
      paid: listPayRwd,
      goal: labPoints,
    };
  }
}
