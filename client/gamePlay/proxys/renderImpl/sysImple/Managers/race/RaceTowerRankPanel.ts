/*
 * Shows the ranking that a server answer brought, on one tab, and the prizes by place on the
 * other. showPanel keeps the answer before it opens the panel, because afterOpen reads it to fill
 * both tabs. The prizes come from a table and are put into the shape that showPrize takes.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shilianzhita7UI } from "#ui/shilianzhita7UI";
import { type Prize, showPrize } from "../activity/loop/PointGoldRankBox";
import { ManagerBase } from "../ManagerBase";
import { isMine, placesOf, showPlaces } from "../rank/places";

/** The ranking of the faction towers, and what its places get at the end of the week. */
export class RaceTowerRankPanel extends ManagerBase<shilianzhita7UI> {
  protected override readonly keepsOthers = true;

  private _answer!: netData.stQueryRank_Ret;

  static readonly getMe = single(() =>
    create(RaceTowerRankPanel, shilianzhita7UI, "shilianzhita7", "shilianzhita.json"),
  );

  showPanel(answer: netData.stQueryRank_Ret): void {
    this._answer = answer;
    this.openMe();
  }

  override initPanel(): void {
    const { listRank, imgTipNext, listRwd, imgTipNext1, tabType } = this._ui;
    UITools.bindListScrollTip(listRank, imgTipNext);
    UITools.bindListScrollTip(listRwd, imgTipNext1);
    tabType.selectHandler = tab => this.selectTab(tab);
    tabType.selectedIndex = 0;
  }

  private selectTab(tab: number): void {
    this._ui.boxRank.visible = tab === 0;
    this._ui.boxRwd.visible = tab === 1;
  }

  override afterOpen(): void {
    const places = placesOf(this._answer);
    // Read once into a local, since the getter builds new rows at each call.
    const { prizes } = this;
    const mine = places.find(isMine)?.rank;
    // The first row whose last place reaches the player's own wins, so the rows must ascend. With
    // rows up to 1, 3 and 10, place 2 gets the second. A player who isn't listed has no place, and
    // so no prize.
    const prize = mine && prizes.find(({ param2 }) => param2 >= mine);
    const { listRwd, boxMyRwd, listMyRwd, labMyName } = this._ui;
    showPlaces(this._ui, places, SysRef.raceTower.myScore);
    labMyName.text = MyLogicData.name;
    listRwd.array = prizes.map(tpl => ({ tpl }));
    boxMyRwd.visible = Boolean(prize);
    if (prize) showPrize(listMyRwd, prize);
  }

  /** A row's prize goes from the place behind the row before to its own. */
  private get prizes(): Prize[] {
    const rows = QueryTools.getTplList("mydb_zhongzutapaihang_tbl") ?? [];
    // Ranks 1, 3 and 10 become the spans 1 to 1, 2 to 3 and 4 to 10. A reward text "a,1;b,2"
    // becomes "a_1|b_2".
    return rows.map(({ rank, rwd }, index) => ({
      param1: (rows[index - 1]?.rank ?? 0) + 1,
      param2: rank,
      rwds: rwd.replaceAll(",", "_").replaceAll(";", "|"),
    }));
  }
}
