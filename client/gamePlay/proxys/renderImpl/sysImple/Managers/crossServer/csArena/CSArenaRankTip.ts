/*
 * Shows the ranking list along with the player's own place, points and best rank. Each opening
 * asks the server for the list through `csArenaManager` and meanwhile draws the one kept from last
 * time; the answer replaces it. The panel hangs in a tab group as its first page.
 */
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { SysRef } from "#sys/SysRef";
import type { kuafuleitai2UI } from "#ui/kuafuleitai2UI";
import { FeatureTool } from "../../feature/FeatureTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { findBot, portraitOf } from "./CSArenaBotTpl";
import { CSArenaCmd } from "./CSArenaCmd";

type Ranks = netData.pbLeiTaiQueryRankListRet;

const NONE = "无";

/** The ranking of the arena; on its second tab stands what places bring. */
export class CSArenaRankTip extends ManagerBase<kuafuleitai2UI> {
  protected override readonly keepsOthers = true;

  private _ranks?: Ranks;

  protected override readonly hears = hearing({
    [CSArenaCmd.RET_RANKS]: ranks => {
      this._ranks = ranks;
      // The answer may come before the panel is built; it is kept, and `preOpen` draws it later.
      if (this._ui) this.renderRanks(ranks);
    },
  });

  override initManager(): void {
    TabNav.addCoInfo("tabCsArenaRank", 0, this, "boxRank");
  }

  get View(): kuafuleitai2UI {
    return this._ui;
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRank, this._ui.imgNext);
  }

  override preOpen(): void {
    const { boxMy, labLev, imgHead, imgBorder, labPoint, labName, labCP } = this._ui;
    const { csArenaManager } = SysRef;
    csArenaManager.reqMsg(CSArenaCmd.TYPE_RANK);
    boxMy.dataSource = { index: csArenaManager.MyInfo?.myrank ?? 0, bID: FeatureTool.getMyCosBorderID() };
    labLev.text = MyLogicData.getLevel();
    imgHead.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, 0, 0, true);
    labPoint.text = csArenaManager.myPoint;
    labName.text = MyLogicData.name;
    labCP.text = MyLogicData.getCP();
    // Avoids an empty list while the new answer is under way.
    if (this._ranks) this.renderRanks(this._ranks);
  }

  private renderRanks({ infos, histroyrank }: Ranks): void {
    const { listRank, labHis } = this._ui;
    listRank.array = infos.map(describe);
    // A rank of 0 means no place and would win every `Math.min`, so it is left out. A history of 8
    // with a current rank of 5 gives 5; a history of 0 gives 5 as well, and with both at 0 the
    // label shows `NONE`.
    const ranks = [histroyrank, SysRef.csArenaManager.MyInfo?.myrank ?? 0].filter(rank => rank > 0);
    labHis.text = ranks.length ? Math.min(...ranks) : NONE;
  }
}

/** A place as its row shows it. */
function describe({ botid, sinfo, point: rank }: netData.pbLeiTaiRankSingleInfo, place: number) {
  // Places come from the order of the server's list, counted from 1. The field called `rank` in
  // the row carries the points.
  const index = place + 1;
  const bot = findBot(botid);
  if (bot) {
    const { name, cp, level: lev } = bot;
    return { index, rank, name, clan: NONE, cp, lev, head: { resID: portraitOf(bot) }, bID: 0 };
  }
  // An entry without player info still yields a row: it has no name, and its clan reads `NONE`.
  const { myname: name, clanname, fightscore = [], lev, headId, headframeid: bID = 0 } = sinfo ?? {};
  const head = { resID: FeatureTool.getIcon(headId) };
  return { index, rank, name, clan: clanname || NONE, cp: fightscore[0], lev, head, bID };
}
