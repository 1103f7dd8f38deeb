/*
 * Lays out a championship's ranking and its table of rewards on two tabs. Subclasses supply the
 * rewards and the combat power, and can use shown to learn that the ranking tab is in sight; list
 * then fills in the entries, the player's own place and what that place brings. The reward rows
 * are set once in initPanel, so showTab has nothing to fill for that tab.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { chapionship5UI } from "#ui/chapionship5UI";
import { fitRewards } from "../arena/fitRewards";
import { FeatureTool } from "../feature/FeatureTool";
import { ManagerBase } from "../ManagerBase";
import { type Band, rewardsOf } from "./bands";
import type { RankedEntry } from "./ChapionRankBox";

/** So many places are listed. */
const LISTED = 128;

/** The ranking of a championship, and what its places bring. */
export abstract class RankingScreen extends ManagerBase<chapionship5UI> {
  protected override readonly keepsOthers = true;

  /** The rewards in the order of their places. */
  protected abstract get bands(): (Band & { rank: number; desc: string })[];

  /** The player's own combat power. */
  protected abstract get power(): number;

  /** The ranking has come into sight. */
  protected shown(): void {}

  override initPanel(): void {
    const { listRank, imgRankNext, listRwd, imgTipMore, tabType } = this._ui;
    UITools.bindListScrollTip(listRank, imgRankNext);
    UITools.bindListScrollTip(listRwd, imgTipMore);
    tabType.selectHandler = () => this.showTab();
    listRank.array = [];
    listRwd.array = this.bands.map((band, index) => ({ ...band, place: index + 1 }));
  }

  override afterOpen(): void {
    const { tabType } = this._ui;
    // Changing the index runs selectHandler and so showTab; when the first tab is already chosen
    // nothing changes, and showTab has to be called here.
    if (tabType.selectedIndex) tabType.selectedIndex = 0;
    else this.showTab();
  }

  private showTab(): void {
    const { tabType, boxRank, boxRwd, imgBorder, imgHead, labCP, labName } = this._ui;
    boxRank.visible = tabType.selectedIndex === 0;
    boxRwd.visible = !boxRank.visible;
    if (!boxRank.visible) return;
    FeatureTool.setCosPortBorder(imgBorder, 0);
    imgHead.resID = SexType.getMyIcon();
    labCP.text = `战力: ${this.power}`;
    labName.text = MyLogicData.name;
    this.shown();
  }

  /** Lists the first places and the player's own one. */
  protected list(entries: readonly Omit<RankedEntry, "index">[], isOwn: (index: number) => boolean): void {
    const { listRank, labMyRank, labScore, listRwdRank } = this._ui;
    const listed = entries.slice(0, LISTED).map((entry, index) => ({ ...entry, index: index + 1 }));
    // isOwn gets the index within the entries from 0, while the listed index is the place from 1.
    // Only listed places are searched, so a player at place 129 counts as unranked.
    const own = listed.findLast(({ index }) => isOwn(index - 1));
    listRank.visible = listed.length > 0;
    listRank.array = listed;
    labMyRank.text = own ? own.index : "暂未上榜";
    labScore.text = own?.points ?? 0;
    listRwdRank.visible = own !== undefined;
    // Place 0 stands for no rank, and rewardsOf gives nothing for it.
    fitRewards(listRwdRank, rewardsOf(this.bands, own?.index ?? 0));
  }
}
