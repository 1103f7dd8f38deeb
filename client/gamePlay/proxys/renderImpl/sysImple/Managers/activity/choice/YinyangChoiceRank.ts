/*
 * Shows the event's ranking by draws and, on a second tab, the rewards for each range of places.
 * Opening asks the server for the ranking; the answer is kept in _rankList and the lists are
 * filled again. The player's own count comes from the draw page through showPanel, while his own
 * place is read from the activity's info. Both tabs share one area, and showTab decides which of
 * them is seen.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { dianjiang31UI } from "#ui/dianjiang31UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing } from "../../ManagerBase";
import { showMedal } from "../../Others/runtime/medals";
import { placesOf } from "../../rank/places";
import { RankCmd } from "../../rank/RankCmd";
import type { RankRow } from "../../rank/RankRow";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { showPrize } from "../loop/PointGoldRankBox";

const RANKING = 29;
/**
 * Stands for no place at all.
 */
const NOT_RANKED = -1;

/** Who has drawn most, and what the best get. */
export class YinyangChoiceRank extends ActivityImpl<dianjiang31UI> {
  protected override readonly keepsOthers = true;

  private _rankList: readonly RankRow[] = [];
  private _myCnt = 0;

  constructor(...place: TabPlace) {
    super(dianjiang31UI, "dianjiang31", "", false, place);
  }

  protected override readonly hears = hearing({
    // the answers of all rankings come under this id
    [RankCmd.RET_RANK_INFO]: answer => {
      if (!answer.retmsgValid || answer._type !== RANKING) return;
      this._rankList = placesOf(answer);
      this.renderTabList();
    },
  });

  /** @param count how often the player has drawn */
  showPanel(count: number): void {
    // The count is stored before opening, because rendering reads it.
    this._myCnt = count;
    this.openMe();
  }

  /** The ranking stands over the page, not in it. */
  override initPanel(): void {
    const { tabCsArenaRank, listRank, imgRankTips, listRwd, imgNextRwd } = this._ui;
    UITools.bindListScrollTip(listRank, imgRankTips);
    UITools.bindListScrollTip(listRwd, imgNextRwd);
    tabCsArenaRank.selectHandler = () => this.showTab();
  }

  override afterOpen(): void {
    super.afterOpen();
    // Until the answer comes, the page shows the list from the last answer, or an empty one.
    this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: RANKING, onlyid: world.data.OnlyId });
    this.showTab();
  }

  override afterClose(): void {
    super.afterClose();
    // Drops the choice of tab on closing; renderTabList selects the first tab again.
    this._ui.tabCsArenaRank.selectedIndex = -1;
  }

  private showTab(): void {
    const { tabCsArenaRank, boxRank, boxRwd } = this._ui;
    // The rewards show whenever the ranking doesn't, so exactly one of the two boxes is visible.
    boxRank.visible = tabCsArenaRank.selectedIndex === 0;
    boxRwd.visible = !boxRank.visible;
  }

  protected override renderPanel(): void {
    this.renderTabList();
  }

  private renderTabList(): void {
    // An answer may come before the screen is built. The list is kept by then, and renderPanel
    // shows it later.
    if (!this._ui) return;
    const { tabCsArenaRank, listRank, listRwd, labPoint, labName, imgMyIcon, imgMyBorder } = this._ui;
    tabCsArenaRank.selectedIndex = 0;
    listRank.array = this._rankList;
    listRwd.array = this._subTpls.map(tpl => ({ tpl }));
    labPoint.text = this._myCnt;
    labName.text = MyLogicData.name;
    imgMyIcon.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgMyBorder, 0, 0, true);
    // A missing place and place 0 both become NOT_RANKED.
    this.showOwnPlace(this._info.rank || NOT_RANKED);
  }

  private showOwnPlace(rank: number): void {
    const { labRank, labMyRank, imgMyRank, listMyItem } = this._ui;
    const isRanked = rank !== NOT_RANKED;
    labRank.text = labMyRank.text = isRanked ? rank : "未上榜";
    // Where showMedal reports a medal for the place, the number beside it is hidden.
    labRank.visible = !showMedal(imgMyRank, rank);
    listMyItem.visible = isRanked;
    // Both ends belong to the range: a line from 4 to 10 covers place 7 as well as 4 and 10. If no
    // line fits, the list is emptied so that no earlier prize stays.
    const prize = this._subTpls.find(({ param1, param2 }) => param1 <= rank && rank <= param2);
    if (prize) showPrize(listMyItem, prize);
    else listMyItem.array = [];
  }
}
