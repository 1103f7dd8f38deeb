/*
 * Shows the tower's ranking three ways: the leaders in their own boxes, the whole list, and the
 * player's own line. The places come in already sorted and ranked through `showPanel`, which
 * stores them before opening, as `afterOpen` draws from that field. There is one instance, created
 * when `getMe` is first called.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { shilianzhita3UI } from "#ui/shilianzhita3UI";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { showMedal } from "../Others/runtime/medals";
import type { TowerPlace } from "./PracticeTowerManager";

/** The milestones of the tower's ranking. */
const TOWER_MILESTONES = 2;

/** Who has come highest in the trial tower. */
export class PracticeTowerRankPanel extends ManagerBase<shilianzhita3UI> {
  protected override readonly keepsOthers = true;

  private static _me?: PracticeTowerRankPanel;
  private _places: readonly TowerPlace[] = [];

  static getMe(): PracticeTowerRankPanel {
    PracticeTowerRankPanel._me ??= create(
      PracticeTowerRankPanel,
      shilianzhita3UI,
      "shilianzhita3",
      "shilianzhita.json",
    );
    return PracticeTowerRankPanel._me;
  }

  showPanel(places: readonly TowerPlace[]): void {
    this._places = places;
    this.openMe();
  }

  override afterOpen(): void {
    const { box0, box1, box2, listRank, imgMyHead, imgMyBorder, labMyName } = this._ui;
    // The leader boxes get copies with the name under `szName` too; the list uses the places as
    // they are.
    const leaders = this._places.map(place => ({ ...place, szName: place.name }));
    // With fewer than three places the remaining boxes receive undefined, which takes away the
    // leader they showed before.
    for (const [index, box] of [box0, box1, box2].entries()) box.dataSource = leaders[index];
    listRank.array = this._places;
    labMyName.text = LoginInfo.loginRole;
    imgMyHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgMyBorder, 0, 0, true);
    this.showMyPlace(this._places.find(({ onlyid }) => onlyid === world.data.OnlyId));
  }

  private showMyPlace(place?: TowerPlace): void {
    const { imgMyRank, labMyRank, labMyFloor, labMyRound, labNoRank } = this._ui;
    // Called with rank 0 for a player without a place, so that the picture is updated in that case
    // as well.
    const hasMedal = showMedal(imgMyRank, place?.rank ?? 0);
    labMyRank.text = place && !hasMedal ? place.rank : "";
    labNoRank.text = place ? "" : "未上榜";
    // A player outside the ranking still sees his floor, taken from his own progress.
    labMyFloor.text = `${place?.record ?? SysRef.practiceTower.myInfo.topfloor}层`;
    labMyRound.text = place ? `${place.round}回合` : "";
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnReward) SysRef.rankRewardManager.openWithType(TOWER_MILESTONES);
  }
}
