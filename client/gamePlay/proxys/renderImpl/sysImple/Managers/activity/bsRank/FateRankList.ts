/*
 * Shows the full ranking of a race in one shared window. A race hands its standing to show, which
 * stores it and opens the window, and afterOpen then fills the controls from what was stored. It
 * is a snapshot: a later answer from the server appears once show is called again.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { paihang4UI } from "#ui/paihang4UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { showMedal } from "../../Others/runtime/medals";
import { PageWindow } from "../PageWindow";
import type { Standing } from "./Race";

/** All places of a race, and the player's own. */
export class FateRankList extends PageWindow<paihang4UI> {
  static readonly getMe = single(() => create(FateRankList));

  /**
   * Has no value until show has run, so the window must be opened through show and not by openMe
   * alone.
   */
  private _standing!: Standing;
  private _heading = "";

  constructor() {
    super(paihang4UI);
  }

  /** @param heading the picture over the column of what was spent */
  show(standing: Standing, heading: string): void {
    this._standing = standing;
    this._heading = heading;
    this.openMe();
  }

  override afterOpen(): void {
    const { listRank, imgDesc, imgRank, imgMyHead, imgMyFrame, myClanRank, myClanName, myClanScore } = this._ui;
    const { places, mine, spent, threshold } = this._standing;
    imgDesc.skin = getFullResUrl("uiACBase", this._heading);
    listRank.array = places;
    myClanName.text = MyLogicData.name;
    // With a place, the figure from the ranking counts; without one, the player's own count stands
    // in.
    myClanScore.text = mine?.dwValue ?? spent;
    imgMyHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgMyFrame, 0, 0, true);
    const hasMedal = showMedal(imgRank, mine?.rank ?? 0);
    // A medal replaces the number. Without a place the threshold decides: at 500, a player who
    // spent 499 reads "未上榜" and one who spent 500 reads "已参与".
    myClanRank.text = hasMedal ? "" : (mine?.rank ?? (spent >= threshold ? "已参与" : "未上榜"));
  }
}
