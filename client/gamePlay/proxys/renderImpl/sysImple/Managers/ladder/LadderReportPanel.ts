/*
 * Shows recorded fights in two tabs, the player's own and those of the leaders. showMe() prepares
 * both lists, and render() picks the one that belongs to the selected tab. New records can redraw
 * an open panel without opening a closed one.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { kuafujingji2UI } from "#ui/kuafujingji2UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { Report } from "./LadderReportBox";

type Fight = netData.pbTiantiRecords;

/**
 * Fights of the same second are ordered by their id, the higher first. toSorted() returns a new
 * array and leaves the manager's records in their order.
 */
const newestFirst = (fights: readonly Fight[]): Fight[] =>
  fights.toSorted((one, other) => other.thetime - one.thetime || other.recordid - one.recordid);

/** Fights of the ladder that can be watched again: the player's own, and those of the first three. */
export class LadderReportPanel extends ManagerBase<kuafujingji2UI> {
  protected override readonly keepsOthers = true;

  /**
   * Indexed by the selected tab: 0 for the player's own fights, 1 for the others.
   */
  private _lists: readonly (readonly Report[])[] = [[], []];

  static readonly getMe = single(() => create(LadderReportPanel, kuafujingji2UI));

  showMe(own: readonly Fight[], heroes: readonly Fight[], onlyRedraws = false): void {
    // The mark goes onto copies, so the manager's records stay unmarked. LadderReportBox uses it
    // to put the player at the left whether he won or lost.
    this._lists = [newestFirst(own).map(fight => ({ ...fight, self: true })), newestFirst(heroes)];
    if (!onlyRedraws) this.openMe();
    else if (this.isOpen) this.render();
  }

  override initPanel(): void {
    const { tabReport, listReport, imgTipNext } = this._ui;
    UITools.bindListScrollTip(listReport, imgTipNext);
    tabReport.selectedIndex = 0;
    tabReport.selectHandler = () => {
      this.render();
      // Only a change of tab goes back to the top; a redraw through showMe() doesn't ask for it.
      listReport.scrollTo(0);
    };
  }

  override afterOpen(): void {
    this.render();
  }

  private render(): void {
    const { tabReport, listReport } = this._ui;
    const fights = this._lists[tabReport.selectedIndex] ?? [];
    listReport.array = [...fights];
  }
}
