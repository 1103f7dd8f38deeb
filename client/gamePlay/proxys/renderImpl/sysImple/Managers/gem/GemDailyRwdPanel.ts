/*
 * Shows the daily star rewards and the chapter rewards on two tabs. Opening, changing tabs and
 * news from the server all go through showTab, which builds only the visible tab's list from the
 * current progress. A press closes the panel and then leaves the claim to the dungeon's manager.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guanfuxuanshang3UI } from "#ui/guanfuxuanshang3UI";
import { ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type ClaimState, claimState } from "../Others/showClaim";
import { single } from "../Others/single";
import { GemInfoType } from "./GemInfoType";
import { starRows } from "./GemProgress";
import type { GemReward } from "./GemRwdRow";

/**
 * Sorting order of the chapter rewards: ready ones come first, claimed ones last.
 */
const groups: Readonly<Record<ClaimState, number>> = { ready: 0, open: 1, claimed: 2 };

/** What stars bring every day, and what perfect chapters bring. */
export class GemDailyRwdPanel extends ManagerBase<guanfuxuanshang3UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(GemDailyRwdPanel, guanfuxuanshang3UI));

  override initPanel(): void {
    const { imgTipDaily, imgTipChapter, listRwd, imgTipDailyNext, listChapter, imgTipChapterNext, tabRwd } = this._ui;
    RDBinder.bindRD(imgTipDaily, RDType.GEM_INS_TAB1);
    RDBinder.bindRD(imgTipChapter, RDType.GEM_INS_TAB2);
    UITools.bindListScrollTip(listRwd, imgTipDailyNext);
    UITools.bindListScrollTip(listChapter, imgTipChapterNext);
    tabRwd.selectHandler = tab => this.showTab(tab);
  }

  override afterOpen(): void {
    this._ui.tabRwd.selectedIndex = 0;
    // Called directly, so the list is built anew even if the tab was 0 before.
    this.showTab(0);
  }

  /** The server has told the dungeon anew. */
  refresh(): void {
    if (this.isOpen) this.showTab(this._ui.tabRwd.selectedIndex);
  }

  private showTab(tab: number): void {
    const { boxCount, boxDaily, boxChapter } = this._ui;
    boxCount.visible = boxDaily.visible = tab === 0;
    boxChapter.visible = tab === 1;
    if (tab) this.renderChapter();
    else this.renderDaily();
  }

  private claim(type: number, param?: number): void {
    this.closeMe();
    SysRef.gemInsManager.claim(type, param);
  }

  /** The row that the player has reached, and those above it. */
  private renderDaily(): void {
    const { curStarCnt: stars, dailyGet } = SysRef.gemInsManager.progress;
    const rows = starRows();
    // With rows for 3, 6 and 9 stars, 7 stars give 1, and the list starts at the row for 6. With 2
    // stars it is -1; Math.max turns that into 0, as slice(-1) would leave just the last row.
    const reached = rows.findLastIndex(({ index }) => stars >= index);
    this._ui.labCount.text = stars;
    this._ui.listRwd.array = rows.slice(Math.max(0, reached)).map(
      ({ index, dailyRwd: things }, place): GemReward => ({
        title: `【获得${index}星】`,
        things,
        state: claimState(stars >= index, !place && dailyGet > 0),
        press: () => this.claim(GemInfoType.REQ_DAILYRWD),
      }),
    );
  }

  private renderChapter(): void {
    const { progress } = SysRef.gemInsManager;
    const rewards = (QueryTools.getTplList("mydb_gemFBchapter_tbl") ?? []).map(
      ({ chapter, showRwd: things }): GemReward => ({
        title: `【第${chapter}章完美通关奖励】`,
        things,
        state: claimState(progress.isPerfect(chapter), progress.isChapterClaimed(chapter)),
        press: () => this.claim(GemInfoType.REQ_CHAPTERRWD, chapter),
      }),
    );
    // The sort is stable, so chapters in the same state keep the table's order.
    this._ui.listChapter.array = rewards.sort((one, other) => groups[one.state] - groups[other.state]);
  }
}
