/*
 * Draws one side of a duel from what was recorded with the fight, so name, tier, rank and level
 * may differ from the player's present ones. Only the tier's name is looked up, by the recorded
 * id.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showStamp } from "../../arena/showStamp";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { findTier } from "./tiers";

interface Parts {
  labName: Label;
  imgPort: IconApe;
  imgBorder: IconApe;
  labKRLev: Label;
  labRank: Label;
  labLev: Label;
  /** How the fight has ended for him. */
  imgRst: Picture;
}

/** One of the two of a duel, as he was then. */
export class KRChlgRcdPlayerCell extends ListCell<netData.stDwrBattleSideDetail, Parts> {
  protected override render(side: netData.stDwrBattleSideDetail): void {
    const { labName, imgPort, imgBorder, labKRLev, labRank, labLev, imgRst } = this.parts;
    labName.text = SysRef.othersManager.getPlatformName(side.szName);
    imgPort.resID = FeatureTool.getIcon(side.headId);
    FeatureTool.setCosPortBorder(imgBorder, side.nHeadFarmeId);
    labKRLev.text = findTier(side.dwId)?.name;
    // Rank 0 means no rank: it reads 排名：无, while rank 3 reads 排名：3.
    labRank.text = `排名：${side.rank || "无"}`;
    labLev.text = side.lev;
    showStamp(imgRst, side.win);
  }
}
