import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../ListCell";

/** What a player has chosen to look like. */
interface Looks {
  headid: number;
  frameid: number;
}

/** A player's portrait in its frame. */
export class HeadIconBox extends ListCell<Looks, { head: IconApe; frame: IconApe }> {
  protected override render({ headid, frameid }: Looks): void {
    this.parts.head.resID = FeatureTool.getIcon(headid);
    FeatureTool.setCosPortBorder(this.parts.frame, frameid);
  }
}
