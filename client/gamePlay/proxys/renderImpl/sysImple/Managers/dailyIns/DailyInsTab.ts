import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { DailyKind } from "./DailyKind";

interface Parts {
  icon: EditorImg;
  /** Shown while it is selected, with a picture of its own. */
  selectBox: Container;
  labName: Label;
  labLev: Label;
  imgTip: Container;
}

/** The tab of a kind of daily instances, or from which level on there will be one. */
export class DailyInsTab extends ListCell<DailyKind, Parts> {
  protected override render({ tpl, isReached, hasDot }: DailyKind): void {
    const { icon, selectBox, labName, labLev, imgTip } = this.parts;
    const [usual, selected] = tpl.tabIcon.split("|");
    icon.resID = `${usual}.png`;
    (selectBox.getChildByName("iconOn") as EditorImg).resID = selected;
    labName.text = tpl.tabName;
    labLev.text = isReached ? "" : `${tpl.enterLev}级开启`;
    icon.gray = !isReached;
    imgTip.visible = hasDot;
  }
}
