import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";
import { showLineUp } from "../rank/visit";

/** A place of the ranking of a championship. */
export interface RankedEntry {
  index: number;
  name: string;
  /** The file of his portrait, and the frame around it. */
  head: string | undefined;
  frame: number;
  points: number;
  power: number;
  /** Whose line-up a click shows; 0 for a robot and for players of other servers. */
  player: number;
}

interface Parts {
  imgHead: IconApe;
  imgBorder: IconApe;
  imgRank: Picture;
  labRank: Label;
  labName: Label;
  labCP: Label;
  labScore: Label;
}

/** A place of the ranking. A click on the portrait asks for the player. */
export class ChapionRankBox extends ListCell<RankedEntry, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ index, name, head, frame, points, power }: RankedEntry): void {
    const { imgHead, imgBorder, imgRank, labRank, labName, labCP, labScore } = this.parts;
    labRank.text = showMedal(imgRank, index) ? "" : index;
    labName.text = SysRef.othersManager.getPlatformName(name);
    imgHead.resID = head;
    FeatureTool.setCosPortBorder(imgBorder, frame);
    labScore.text = points;
    labCP.text = `战斗力: ${power}`;
  }

  private clicked({ target }: ClickEvent): void {
    if (target === this.parts.imgHead) showLineUp(this.dataSource?.player);
  }
}
