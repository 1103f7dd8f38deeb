/*
 * Shows the ranking on the first tab and the rewards for each band of places on the others.
 * showPanel stores the list and the player's info and opens the panel; afterOpen then selects the
 * first tab and draws, and later tab changes draw again through the same render. The ranking comes
 * from what showPanel was given, but the reward tabs read the arena manager's current info and
 * season end.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Pair } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { pk7UI } from "#ui/pk7UI";
import { CardTool } from "../card/cardBase/CardTool";
import { CardFormatType } from "../card/format/CardFormatType";
import { FeatureTool } from "../feature/FeatureTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow } from "../Others/countDown";
import { ArenaCmd } from "./ArenaCmd";
import { ArenaTabType } from "./ArenaTabType";
import { fitRewards } from "./fitRewards";
import { placeText } from "./placeText";
import { type Ranked, rankList, worshipped } from "./rankList";

type Info = netData.stQueryRaceInfoRet;
type Band = RowIn<"mydb_jingjichangjiangli_tbl">;

/** What places from the one behind `lastid` up to `id` bring. */
export interface RewardBand {
  id: number;
  lastid: number;
  rwd: readonly Pair[];
}

const bands = (): Band[] => TplTable.getTbl("mydb_jingjichangjiangli_tbl").getTplUnits();

/** The arena's ranking, and what its places bring each day and at the end of the season. */
export class ArenaRankPanel extends ManagerBase<pk7UI> {
  protected override readonly keepsOthers = true;

  private _list: readonly Ranked[] = [];
  private _info?: Info;

  static readonly getMe = single(() => create(ArenaRankPanel, pk7UI, "pk7", "pk.json"));

  protected override readonly hears = hearing({
    // The answer is applied to the stored list only while the panel is open, and the rows are
    // redrawn only if worshipped reports a hit.
    [ArenaCmd.RET_WORSHIP]: answer => {
      if (this.isOpen && worshipped(this._list, answer)) this._ui.listRank.refresh();
    },
  });

  /**
   * Both fields are set before openMe because afterOpen draws from them.
   */
  showPanel(list: netData.stRaceRankList, info: Info): void {
    this._list = rankList(list);
    this._info = info;
    this.openMe();
  }

  override initPanel(): void {
    const { tabArena, listRank, imgNextRank, listRwd, imgNextRwd } = this._ui;
    UITools.bindListScrollTip(listRank, imgNextRank);
    UITools.bindListScrollTip(listRwd, imgNextRwd);
    tabArena.selectHandler = () => this.render();
  }

  override afterOpen(): void {
    this._ui.tabArena.selectedIndex = 0;
    // Drawn explicitly, so the page is also filled when the tab was at 0 already and selecting it
    // changes nothing.
    this.render();
  }

  private render(): void {
    const { tabArena, boxRank, boxRwd, labMyRank } = this._ui;
    const tab = tabArena.selectedIndex;
    boxRank.visible = tab === 0;
    boxRwd.visible = !boxRank.visible;
    if (tab) this.showRewards(tab);
    else this.showRanking();
    if (this._info) labMyRank.text = placeText(this._info.rankindex);
  }

  private showRanking(): void {
    const { imgMyHead, imgMyPort, labMyName, labMyCP, labMyScore, listRank } = this._ui;
    imgMyHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgMyPort, 0, 0, true);
    labMyName.text = MyLogicData.name;
    labMyCP.text = CardTool.getFormatCP(CardFormatType.ARENA);
    labMyScore.text = this._info?.racepoint;
    // The list control gets its own array but the same entries, so a change made inside an entry
    // shows after a refresh.
    listRank.array = [...this._list];
    listRank.scrollTo(0);
  }

  private showRewards(tab: number): void {
    const { arenaInfo, seasonEnd } = SysRef.arenaManager;
    if (!arenaInfo) return;
    const { labTip, labRestTime, listRwd, listMyRwd } = this._ui;
    const isDaily = tab === ArenaTabType.RANK_DAILYRWD;
    // Each row names just the last place it covers, so its start comes from the row before. Ids 1,
    // 3 and 10 get lastid 0, 1 and 3, and the last band covers places 4 to 10. This relies on the
    // table being in ascending order of id.
    const rewards: RewardBand[] = bands().map(({ id, rwd4Daily, rwd4Version }, index, all) => ({
      id,
      lastid: all[index - 1]?.id ?? 0,
      rwd: isDaily ? rwd4Daily : rwd4Version,
    }));
    const { rankindex: place } = arenaInfo;
    // The lower bound is exclusive and the upper inclusive, so with ids 1, 3 and 10 place 3 falls
    // in the second band. Place 0, or one behind the last id, matches no band and leads to an
    // empty reward list.
    const own = rewards.find(({ id, lastid }) => lastid < place && place <= id);
    listRwd.array = rewards;
    fitRewards(listMyRwd, own?.rwd ?? []);
    labTip.visible = isDaily;
    labRestTime.visible = !isDaily;
    // A season end that has passed starts no countdown.
    if (seasonEnd > fromNow(0)) countDown(labRestTime, seasonEnd, "赛季剩余时间:[hour]:[mm]:[ss]");
  }
}
