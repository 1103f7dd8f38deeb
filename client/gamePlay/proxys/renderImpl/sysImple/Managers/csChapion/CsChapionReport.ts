/*
 * Keeps the matches handed to showPanel and lists them when the panel has opened.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { kuafuguanjunsai3UI } from "#ui/kuafuguanjunsai3UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

type Log = netData.stCrsChampionLog;

/** The player's matches across servers, the latest first. */
export class CsChapionReport extends ManagerBase<kuafuguanjunsai3UI> {
  protected override readonly keepsOthers = true;

  private _matches: readonly Log[] = [];

  static readonly getMe = single(() => create(CsChapionReport, kuafuguanjunsai3UI));

  showPanel(matches: readonly Log[]): void {
    this._matches = matches;
    this.openMe();
  }

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listRecord, this._ui.imgNext);
  }

  override afterOpen(): void {
    // Sorted into a new array, so the list from the message stays unchanged. The stage decides
    // first and the round only within it: stage 3, round 1 comes before stage 2, round 4.
    this._ui.listRecord.array = this._matches.toSorted(
      (one, other) => other.stage - one.stage || other.round - one.round,
    );
  }
}
