/*
 * Shows reward goals for two friend levels on one page, with a switch between them. Rows, counts
 * and pictures are parallel lists in which 0 stands for level 30 and 1 for level 60. The switch's
 * selected index picks from all three, so draw needs a valid selection.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { type ShareRow, WechatShareType } from "#client/gamePlay/rules/sharing";
import { fenxiangzi3UI } from "#ui/fenxiangzi3UI";
import { isWaiting, listGoals, type ShareGoal } from "./ShareGoal";
import { ShareTab } from "./ShareTab";
import type { WechatShareActManager } from "./WechatShareActManager";

const { shareLev30, shareLev60 } = WechatShareType;
const pictures = ["tx_30.png", "tx_60.png"].map(name => getFullResUrl("uiACBase", name));

/** Rewards for friends who have reached level 30, and on a tab of their own those for level 60. */
export class WechatShareLev extends ShareTab<fenxiangzi3UI> {
  /**
   * Filled by initPanel, in the order of the switch.
   */
  private _rows: readonly (readonly ShareRow[])[] = [];

  constructor(type: number, hub: WechatShareActManager) {
    super(fenxiangzi3UI, type, hub);
  }

  private get counts(): readonly number[] {
    const { total30count, total60count } = this._hub.friends;
    return [total30count, total60count];
  }

  /**
   * Takes the index 0 or 1, not the level 30 or 60.
   */
  private goalsOf(level: number): ShareGoal[] {
    return listGoals(this._rows[level] ?? [], this.counts[level], ({ id }) => this._hub.isClaimed(id));
  }

  private isAnyWaiting(level: number): boolean {
    return this.goalsOf(level).some(isWaiting);
  }

  /**
   * The hub creates one page for both levels, so a reward at either one lights its dot.
   */
  protected override get hasDot(): boolean {
    return this.isAnyWaiting(0) || this.isAnyWaiting(1);
  }

  override initPanel(): void {
    super.initPanel();
    this._rows = [shareLev30, shareLev60].map(kind => this.rowsOf(kind));
    const { listRwd, imgArrow, tabLevFunc } = this._ui;
    UITools.bindListScrollTip(listRwd, imgArrow);
    tabLevFunc.selectHandler = level => {
      // Closing sets the index to -1, for which there are no rows or picture to draw.
      if (level < 0) return;
      this.draw();
      listRwd.scrollTo(0);
    };
  }

  override afterOpen(): void {
    // Selected before the base class goes on, so that a draw from there finds a level and not the
    // -1 that closing has left.
    this._ui.tabLevFunc.selectedIndex = 0;
    super.afterOpen();
  }

  override afterClose(): void {
    this._ui.tabLevFunc.selectedIndex = -1;
  }

  protected override draw(): void {
    const { tabLevFunc, img30Tips, img60Tips, imgLev, labStr, listRwd } = this._ui;
    const level = tabLevFunc.selectedIndex;
    img30Tips.visible = this.isAnyWaiting(0);
    img60Tips.visible = this.isAnyWaiting(1);
    imgLev.skin = pictures[level];
    labStr.text = `(${this.counts[level]}/${this._rows[level].length})`;
    listRwd.array = this.goalsOf(level);
  }
}
