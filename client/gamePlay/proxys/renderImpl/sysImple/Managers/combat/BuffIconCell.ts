/*
 * Puts the icon and the count of a status into the cell; without a template row the icon's resID
 * becomes undefined, but the count is still written.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";

/** A status as a small icon, with its count. */
export class BuffIconCell extends ListCell<Status, { imgIcon: IconApe; labNum?: Label }> {
  protected override render({ templateInfo, statusplies }: Status): void {
    const { imgIcon, labNum } = this.parts;
    imgIcon.resID = templateInfo?.icon;
    // The label is optional, so layouts without one can use this cell too.
    if (labNum) labNum.text = statusplies;
  }
}
