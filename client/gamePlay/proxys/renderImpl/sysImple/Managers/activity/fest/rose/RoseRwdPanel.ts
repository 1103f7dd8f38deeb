/*
 * Shows the prize ranges of the rose event for one of two rankings, and marks the player's own
 * place and prize. The state is _info: it comes with the opening, and each choice of a tab
 * replaces it with that tab's type and the rank asked from SysRef.roseAct. Both ways end in
 * renderInfo, which reads the table anew and derives the player's prize from his rank.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ROSE_EVENT, roseRankings } from "#client/gamePlay/rules/roses";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { dianshichengjin21UI } from "#ui/dianshichengjin21UI";
import { hearing } from "../../../ManagerBase";
import { showMedal } from "../../../Others/runtime/medals";
import type { RankRow } from "../../../rank/RankRow";
import { TipsBase } from "../../../tips/TipsBase";
import { rangesOf } from "../../bsRank/FateRankRwd";
import { showPrize } from "../../loop/PointGoldRankBox";

/** The ranking of each tab, counted from 1. */
const RANK_TYPE: { readonly [type: number]: number } = { 1: roseRankings.received, 2: roseRankings.given };

interface Shown {
  /** 1 for those who have got roses, 2 for those who have given some. */
  readonly type: number;
  /** The player's place, if he has one. */
  readonly myRank?: RankRow;
}

/** What the best get when the event is over, and the player's own prize. */
export class RoseRwdPanel extends TipsBase<dianshichengjin21UI, Shown> {
  static readonly getMe = single(() => create(RoseRwdPanel, dianshichengjin21UI));

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this.closeMe() });

  override initPanel(): void {
    const { tabType, listRank, imgArrow } = this._ui;
    tabType.selectHandler = tab => this.onTabSelect(tab);
    UITools.bindListScrollTip(listRank, imgArrow);
  }

  override afterOpen(): void {
    // Types count from 1 and tabs from 0, so type 2 selects tab 1. The renderInfo below draws the
    // panel even if this assignment doesn't call the select handler.
    this._ui.tabType.selectedIndex = this._info.type - 1;
    this.renderInfo();
  }

  private onTabSelect(tab: number): void {
    this._info = { type: tab + 1, myRank: SysRef.roseAct.getMyRank(tab + 1) };
    this.renderInfo();
  }

  override renderInfo(): void {
    const { listRank, imgMyRank, labRank, listMyItem } = this._ui;
    const { type, myRank: { rank = 0 } = {} } = this._info;
    const rows = TplTable.getTbl("mydb_kuafuhuodongjiangli_tbl").getTplUnits({
      actType: ROSE_EVENT,
      type: RANK_TYPE[type],
    });
    const prizes = rangesOf(rows);
    // Takes the first range whose upper end reaches the rank, so the ranges must ascend: with ends
    // 1, 3 and 10, rank 2 falls into the second. Rank 0 stands for no place and gets no prize.
    const mine = rank ? prizes.find(({ param2 }) => rank <= param2) : undefined;
    listRank.array = prizes.map(tpl => ({ tpl }));
    listRank.scrollTo(0);
    labRank.text = showMedal(imgMyRank, rank) ? "" : rank || "未上榜";
    listMyItem.visible = mine !== undefined;
    if (mine) showPrize(listMyItem, mine);
  }
}
