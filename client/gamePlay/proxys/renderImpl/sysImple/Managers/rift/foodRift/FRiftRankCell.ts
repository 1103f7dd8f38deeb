/*
 * Draws one row of the ranking: medal or number, portrait with its border, name and value.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";
import { showLineUp } from "../../rank/visit";
import type { Dreamer } from "./FRiftRankPanel";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgPort: EditorImg;
  imgBorder: EditorImg;
  labName: Label;
  labFloor: Label;
}

/** A place in the dreamland's ranking. A click shows the player. */
export class FRiftRankCell extends ListCell<Dreamer, Parts> {
  protected override prepare(): void {
    // The row's data is read at the click, not when the listener is set, so a cell that was given
    // another player shows the right one.
    this.on("click", this, () => showLineUp(this.dataSource?.guid));
  }

  protected override render({ dwRank, headId, headframeid, szName, dwValue }: Dreamer): void {
    const { imgRank, labRank, imgPort, imgBorder, labName, labFloor } = this.parts;
    // `showMedal` decides: where it shows a medal the number stays empty, otherwise the place is
    // written out.
    labRank.text = showMedal(imgRank, dwRank) ? "" : dwRank;
    imgPort.resID = FeatureTool.getIcon(headId);
    FeatureTool.setCosPortBorder(imgBorder, headframeid);
    labName.text = szName;
    labFloor.text = dwValue;
  }
}
