/*
 * Shows the six best players of a finished season on their places. Opening the panel or choosing a
 * season sends a request, and the answer fills all six places.
 */
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chaofanduanwei2UI } from "#ui/chaofanduanwei2UI";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { KingsRoadCmd } from "./KingsRoadCmd";
import { KROperType } from "./KROperType";
import { SeasonPanel } from "./SeasonPanel";

/** The first six of a season. */
export class KRTopPlayerPanel extends SeasonPanel<chaofanduanwei2UI> {
  static readonly getMe = single(() => create(KRTopPlayerPanel, chaofanduanwei2UI));

  protected override readonly hears = hearing({
    [KingsRoadCmd.INFO_TOP_PLAYER]: ({ infos }) => this.isOpen && this.render(infos),
  });

  /** Nobody has won the one that runs. */
  protected override firstSeason(current: number): number {
    // While season 5 runs, this gives 4.
    return current - 1;
  }

  protected override askSeason(): void {
    SysRef.krManager.sendOper(KROperType.TOP_PLAYER, this.curSeason);
  }

  override afterOpen(): void {
    this.askSeason();
  }

  private render(infos: readonly netData.stDwrTopRankDetail[]): void {
    const { boxTop1, boxTop2, boxTop3, boxTop4, boxTop5, boxTop6 } = this._ui;
    [boxTop1, boxTop2, boxTop3, boxTop4, boxTop5, boxTop6].forEach((box, index) => {
      // The index tells the cell which title belongs to the place if the player brings none. With
      // two players in the answer, the third to sixth places get undefined and show their notice
      // instead.
      box.dataSource = infos[index] && { ...infos[index], index };
    });
  }
}
