import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../ListCell";
import { showMedal } from "./medals";

interface Ranked {
  /** The rank; 0 or less for none. */
  index: number;
  /** The player's portrait frame. */
  bID: number;
}

/** A player's rank: a medal for the first three, where the scene has a place for it. */
export class RankBox extends ListCell<Ranked, { imgRank?: Picture; labRank: Label; border?: IconApe }> {
  protected override render({ index, bID }: Ranked): void {
    const { imgRank, labRank, border } = this.parts;
    const hasMedal = showMedal(imgRank, index);
    labRank.text = hasMedal ? "" : index > 0 ? index : "未上榜";
    if (border) FeatureTool.setCosPortBorder(border, bID);
  }
}
