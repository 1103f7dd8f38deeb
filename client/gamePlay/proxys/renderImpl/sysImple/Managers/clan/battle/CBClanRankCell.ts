/*
 * Draws one row of the guild ranking, and the same row for a guild that has no entry. The stage
 * isn't part of the entry: its name and picture are looked up from the score. The row without an
 * entry is filled from MyClanData and the stage that clanBattleManager holds for the own guild.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { MyClanData } from "../MyClanData";
import type { Placed } from "./CBRankManager";
import { showPlace } from "./showPlace";

type Clan = Placed<netData.stCBClanRank>;

interface Parts {
  imgRank: Picture;
  labRank: Label;
  /** The name of the stage, with its small picture. */
  labLev: Label;
  imgStage: IconApe;
  labName: Label;
  labCP: Label;
  labScore: Label;
}

/** A guild in the league. Without an entry it is the own one, which has not fought yet. */
export class CBClanRankCell extends ListCell<Clan, Parts> {
  protected override showData(clan: Clan | undefined): void {
    super.showData(clan);
    if (!clan) this.showNobody();
  }

  protected override render({ rank, szName, scoreVal, dwVal }: Clan): void {
    const { imgRank, labRank, labLev, imgStage, labName, labCP, labScore } = this.parts;
    const stage = SysRef.clanBattleManager.getStageOfScore(dwVal);
    showPlace(imgRank, labRank, rank);
    labLev.text = stage.name;
    imgStage.resID = stage.icon;
    labName.text = szName;
    labCP.text = scoreVal;
    labScore.text = dwVal;
  }

  /**
   * Sets every part that render sets, so nothing of an entry shown earlier stays in the cell. Both
   * pictures are cleared, and combat power and score stand at 0.
   */
  private showNobody(): void {
    const { imgRank, labRank, labLev, imgStage, labName, labCP, labScore } = this.parts;
    imgRank.skin = imgStage.resID = undefined;
    labRank.text = "未参与";
    labLev.text = SysRef.clanBattleManager.myStageTpl.name;
    labName.text = MyClanData.ClanName;
    labCP.text = labScore.text = 0;
  }
}
