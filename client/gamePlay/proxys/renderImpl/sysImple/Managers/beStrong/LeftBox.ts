/*
 * Draws one piece of advice as a list cell and starts its action when the button is clicked.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Label } from "#engine/text/Label";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";

type Advice = TplRows["mydb_bianqiang_tbl"];

interface Parts {
  labName: Label;
  labDesc: Label;
  imgIcon: EditorImg;
  btnGo: ScaleButton;
}

/** A way to grow stronger, with the button that leads there. */
export class LeftBox extends ListCell<Advice, Parts> {
  protected override prepare(): void {
    // Bound once in prepare, not in render, where each redraw would bind it again.
    this.parts.btnGo.on("click", this, this.go);
  }

  protected override render({ name, desc, res }: Advice): void {
    const { labName, labDesc, imgIcon } = this.parts;
    labName.text = name;
    labDesc.text = desc;
    imgIcon.resID = res;
  }

  private go(): void {
    // Reads the advice at the click, so the button follows whatever the cell holds by then.
    GameAction.doAction(this.dataSource!.gameactionID);
  }
}
