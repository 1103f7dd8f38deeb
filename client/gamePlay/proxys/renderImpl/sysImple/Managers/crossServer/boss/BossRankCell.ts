import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";

/** Somebody who has wounded a boss, with his place from 1. */
export type Wound = netData.pbSimpleFeature;

interface Parts {
  icon: IconApe;
  labRank: Label;
  imgRank: Picture;
  name: Label;
  dmg: Label;
}

/** A place among those who have wounded a boss; without an entry it is the player's, who has none. */
export class BossRankCell extends ListCell<Wound | undefined, Parts> {
  protected override showData(entry: Wound | undefined): void {
    const { icon, labRank, imgRank, name, dmg } = this.parts;
    const rank = entry?.rank ?? 0;
    labRank.text = showMedal(imgRank, rank) ? "" : rank || "暂未上榜";
    name.text = entry?.name ?? MyLogicData.name;
    dmg.text = entry?.damage ?? "";
    icon.resID = entry ? FeatureTool.getIcon(entry.headid) : SexType.getMyIcon();
  }
}
