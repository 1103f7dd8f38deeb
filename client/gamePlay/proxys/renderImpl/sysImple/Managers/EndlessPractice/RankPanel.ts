/*
 * Shows an answer about the ranking that somebody else has already fetched. showMe stores the
 * answer before it opens the panel, because afterOpen turns it into places for the three boxes at
 * the top, the full list and the player's own line. The player's own values come from local state
 * and not from the answer.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { fubenshilian2UI } from "#ui/fubenshilian2UI";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { placesOf } from "../rank/places";

/** The ranking of the endless trial. */
export class RankPanel extends ManagerBase<fubenshilian2UI> {
  protected override readonly keepsOthers = true;

  private _answer!: netData.stQueryRank_Ret;

  static readonly getMe = single(() => create(RankPanel, fubenshilian2UI, "fubenshilian2", "fuben.json"));

  showMe(answer: netData.stQueryRank_Ret): void {
    this._answer = answer;
    this.openMe();
  }

  override afterOpen(): void {
    const { box0, box1, box2, listRank, imgHead, imgPort } = this._ui;
    const { labMyName, labMyCP, labMyFloor, labMyLev, labMyRank } = this._ui;
    const places = placesOf(this._answer);
    // The first three also stay in the list below. With fewer than three places the remaining
    // boxes get undefined.
    for (const [index, box] of [box0, box1, box2].entries()) box.dataSource = places[index];
    listRank.array = places;
    imgHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgPort, 0, 0, true);
    labMyName.text = LoginInfo.loginRole;
    labMyCP.text = MyLogicData.getCP();
    labMyFloor.text = SysRef.endlessPractice.state.topFloor;
    labMyLev.text = MyLogicData.getLevel();
    // Only a player who is among the places of the answer has a rank here; for others the text
    // says that they are not ranked yet.
    labMyRank.text = places.find(({ guid }) => guid === world.data.OnlyId)?.rank ?? "暂未上榜";
  }
}
