/*
 * Shows two tabs, the ranking with the player's own row beneath and the rewards with the band he
 * falls into. showMe() stores ranking and place before anything is drawn, and render() draws only
 * the visible tab from them. The reward bands come from a table and are read once, when the panel
 * is built.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { kuafujingji4UI } from "#ui/kuafujingji4UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardFormatType } from "../card/format/CardFormatType";
import { FeatureTool } from "../feature/FeatureTool";
import { ItemTool } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { LadderBand } from "./LadderRankRwdBox";
import type { Ranked } from "./people";
import { placeText } from "./placeText";

/** The rewards by their places, the first place first. */
const readBands = (): LadderBand[] =>
  (QueryTools.getTplList("mydb_tiantijiangli_tbl") ?? [])
    .toSorted((one, other) => one.rank - other.rank)
    .map(({ rank, weekRwd }, index, all) => ({
      rank,
      lastrank: index ? all[index - 1].rank + 1 : 0,
      rwd: ItemTool.splitAsItems(weekRwd),
    }));

/** The ranking of the ladder, and what its places bring at the end of the season. */
export class LadderRankPanel extends ManagerBase<kuafujingji4UI> {
  protected override readonly keepsOthers = true;

  private _ranks: readonly Ranked[] = [];
  private _myRank = -1;
  /**
   * Ascending and without gaps, because each band begins one after the end of the one before. Rows
   * with ranks 0, 1, 2 and 9 become the places 0-0, 1-1, 2-2 and 3-9, counted from 0.
   */
  private _bands: readonly LadderBand[] = [];

  static readonly getMe = single(() => create(LadderRankPanel, kuafujingji4UI, undefined, undefined, false));

  /**
   * With `opens` false new data only redraws a panel that is already open; a closed one keeps it
   * for its next opening.
   */
  showMe(ranks: readonly Ranked[], myRank: number, opens = true): void {
    this._ranks = ranks;
    this._myRank = myRank;
    if (opens) this.openMe();
    else if (this.isOpen) this.render();
  }

  override initPanel(): void {
    const { tabType, listRank, imgTipNext } = this._ui;
    UITools.bindListScrollTip(listRank, imgTipNext);
    tabType.selectHandler = () => this.render();
    this._bands = readBands();
  }

  override afterOpen(): void {
    this._ui.tabType.selectedIndex = 0;
    // Called directly, so that the panel is drawn even if the first tab was already selected and
    // no change of tab is reported.
    this.render();
  }

  private render(): void {
    const { tabType, boxRank, boxRwd } = this._ui;
    boxRank.visible = tabType.selectedIndex === 0;
    boxRwd.visible = !boxRank.visible;
    if (boxRank.visible) this.renderRanks();
    else this.renderRewards();
  }

  private renderRanks(): void {
    const { listRank, labMyRank, labMyCP, labMyName, imgMyHead, imgBorder } = this._ui;
    // The list gets a copy, so the readonly ranking handed in isn't shared with the control.
    listRank.array = [...this._ranks];
    listRank.visible = this._ranks.length > 0;
    labMyRank.text = placeText(this._myRank);
    labMyCP.text = CardTool.getFormatCP(CardFormatType.HUNT);
    labMyName.text = MyLogicData.name;
    imgMyHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
  }

  private renderRewards(): void {
    const { listRwd, listMyRwd, labNoRwd } = this._ui;
    // The first band whose end isn't before the player's place is his own, which holds only
    // because the bands ascend. With ends at 0, 1, 2 and 9, place 4 falls into the last. Without
    // the check for a negative place, -1 would win the first prize; a place beyond the last band
    // finds nothing.
    const own = this._myRank < 0 ? undefined : this._bands.find(({ rank }) => this._myRank <= rank);
    listRwd.array = [...this._bands];
    listMyRwd.array = own?.rwd ?? [];
    listMyRwd.visible = own !== undefined;
    labNoRwd.visible = !own;
  }
}
