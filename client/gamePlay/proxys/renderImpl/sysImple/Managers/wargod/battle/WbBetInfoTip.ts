import { create } from "#engine/create";
import { wushentanzi9UI } from "#ui/wushentanzi9UI";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import type { PlacedBet } from "./WgBattleInfoManager";

/** The player's bets of this season. */
export class WbBetInfoTip extends TipsBase<wushentanzi9UI, { arr: readonly PlacedBet[] }> {
  static readonly getMe = single(() => create(WbBetInfoTip, wushentanzi9UI));

  override renderInfo(): void {
    const { listRecord } = this._ui;
    const { arr } = this._info;
    listRecord.array = arr;
  }

  /** Whoever looks at his bets sees how they end. */
  refresh(arr: readonly PlacedBet[]): void {
    if (!this.isOpen) return;
    this._info = { arr };
    this.renderInfo();
  }
}
