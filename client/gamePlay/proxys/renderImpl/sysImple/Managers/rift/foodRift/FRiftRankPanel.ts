/*
 * Shows the ranking once the server has answered. A valid answer for this ranking is kept in
 * `_answer` and opens the panel; `afterOpen` then numbers the players and fills the figures, the
 * list and the player's own line from it.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { dreamland5UI } from "#ui/dreamland5UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { RankCmd } from "../../rank/RankCmd";
import { RankType } from "../../rank/RankType";
import { DreamPanel } from "./DreamPanel";

/** A player with his place. */
export type Dreamer = netData.stHumanRankInfo & { dwRank: number };

/** Who has gone furthest in the dreamland. */
export class FRiftRankPanel extends DreamPanel<dreamland5UI> {
  private _answer?: netData.stQueryRank_Ret;
  /**
   * The figures now on the stands, kept so that the next opening can destroy them before it adds
   * new ones.
   */
  private _figures: Container[] = [];

  static readonly getMe = single(() => create(FRiftRankPanel, dreamland5UI, undefined, "dreamland.json"));

  protected override readonly hears = hearing({
    [RankCmd.RET_RANK_INFO]: answer => {
      // Rank answers of other types come with the same command, and one that arrives after the
      // dreamland was closed must not open this panel.
      if (!answer.retmsgValid || answer._type !== RankType.FOOD_RIFT || !SysRef.fRiftManager.isOpen) return;
      this._answer = answer;
      this.openMe();
    },
  });

  override initPanel(): void {
    super.initPanel();
    UITools.bindListScrollTip(this._ui.listRoles, this._ui.imgArrow);
  }

  override afterOpen(): void {
    const { listRoles, labMyName, imgMyPort, imgMyBorder } = this._ui;
    // The place comes from the order of the answer: index 0 becomes `dwRank` 1. The list must
    // therefore arrive sorted.
    const places = (this._answer?.info ?? []).map((info, index): Dreamer => ({ ...info, dwRank: index + 1 }));
    labMyName.text = LoginInfo.loginRole;
    imgMyPort.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgMyBorder, 0, 0, true);
    this.showFirst(places);
    listRoles.array = places;
    this.showMyself(places.find(({ guid }) => guid === world.data.OnlyId));
  }

  /** The first three as figures. */
  private showFirst(places: readonly Dreamer[]): void {
    const { boxModel1, boxModel2, boxModel3, labName1, labName2, labName3 } = this._ui;
    for (const figure of this._figures) figure.destroy();
    this._figures = [];
    const stands = [boxModel1, boxModel2, boxModel3];
    for (const [index, label] of [labName1, labName2, labName3].entries()) {
      const place = places[index];
      label.text = place?.szName ?? "暂无";
      const look = this._answer?.tops[index];
      // `tops` runs parallel to the first places. Without a player or his look the stand stays
      // empty, though the label is still written.
      const figure = place && look && FeatureTool.getCosUIModel(look.bodyId, false, place.titleId);
      if (figure) this._figures.push(stands[index].addChild(figure));
    }
  }

  private showMyself(place?: Dreamer): void {
    const { imgMyRank, labMyRank, labMyFloor } = this._ui;
    imgMyRank.visible = false;
    labMyRank.text = place?.dwRank ?? "未上榜";
    // A player who isn't in the list gets the floor before his present one: on floor 8 it reads 7.
    labMyFloor.text = `${place?.dwValue ?? SysRef.fRiftManager.floor - 1}层`;
  }
}
