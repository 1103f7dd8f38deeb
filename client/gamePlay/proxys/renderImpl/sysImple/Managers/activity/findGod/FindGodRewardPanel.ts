/*
 * Shows a title and a list of rewards in one shared window. A caller hands over a reader function
 * instead of a fixed list, and every refresh calls it anew, so the rows can follow progress while
 * the window stays open.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { xunxian1UI } from "#ui/xunxian1UI";
import type { RewardLine } from "../GoalCell";
import { PageWindow } from "../PageWindow";

/** All rewards of a ladder. */
export class FindGodRewardPanel extends PageWindow<xunxian1UI> {
  static readonly getMe = single(() => create(FindGodRewardPanel));

  private _title = "";
  private _read: () => readonly RewardLine[] = () => [];

  constructor() {
    super(xunxian1UI);
  }

  /** @param read tells how the rewards stand now */
  show(title: string, read: () => readonly RewardLine[]): void {
    // Both fields must be set before openMe, because afterOpen fills the window from them.
    this._title = title;
    this._read = read;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.labPanelTitle.text = this._title;
    this.refreshPanel();
  }

  refreshPanel(): void {
    if (this.isOpen) this._ui.rewards.array = this._read();
  }
}
