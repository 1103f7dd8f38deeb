/*
 * Fills one place of the ranking with its medal or number, portrait, level, name and two values,
 * and opens that player's line-up on a click.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { showLineUp } from "../rank/visit";

interface Parts {
  imgRank: Picture;
  labRank: Label;
  imgHead: EditorImg;
  labLev: Label;
  labName: Label;
  labFloor: Label;
  labCP: Label;
}

type Place = netData.stHumanRankInfo & { rank: number };

/** A place in the ranking of the endless trial. A click shows the player's line-up. */
export class RankBox extends ListCell<Place, Parts> {
  protected override prepare(): void {
    // The guid is read at the click, so a cell that has been given another place since then opens
    // the player it shows now.
    this.on("click", this, () => showLineUp(this.dataSource?.guid));
  }

  protected override render({ rank, headId, dwLevel, szName, dwValue, dwValue2 }: Place): void {
    const { imgRank, labRank, imgHead, labLev, labName, labFloor, labCP } = this.parts;
    // The number is written only when showMedal returns false, so a place never shows both.
    labRank.text = showMedal(imgRank, rank) ? "" : rank;
    imgHead.resID = FeatureTool.getIcon(headId);
    labLev.text = dwLevel;
    labName.text = szName;
    labFloor.text = dwValue;
    labCP.text = dwValue2;
  }
}
