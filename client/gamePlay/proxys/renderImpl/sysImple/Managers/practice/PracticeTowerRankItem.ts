/*
 * Fills one row of the tower's ranking from a `TowerPlace` and opens that player's line-up on a
 * click. The medal picture and the rank number share one spot, so just one of them is shown.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { showLineUp } from "../rank/visit";
import type { TowerPlace } from "./PracticeTowerManager";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  labName: Label;
  labFloor: Label;
  labTime: Label;
  imgHead: IconApe;
  imgBorder: IconApe;
}

/** A place in the tower's ranking. A click shows the player's line-up. */
export class PracticeTowerRankItem extends ListCell<TowerPlace, Parts> {
  protected override prepare(): void {
    // The place is read at the click, and a cell without one passes on undefined instead of
    // failing.
    this.on("click", this, () => showLineUp(this.dataSource?.onlyid));
  }

  protected override render({ rank, name, record, round, headId, headframe }: TowerPlace): void {
    const { imgRank, labRank, labName, labFloor, labTime, imgHead, imgBorder } = this.parts;
    // `showMedal` tells whether it has a picture for this rank. If so the number is left blank.
    labRank.text = showMedal(imgRank, rank) ? "" : rank;
    labName.text = name;
    labFloor.text = `${record}层`;
    labTime.text = `${round}回合`;
    imgHead.resID = FeatureTool.getIcon(headId);
    FeatureTool.setCosPortBorder(imgBorder, headframe);
  }
}
