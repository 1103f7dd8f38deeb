import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { guoguanzhanjiang1UI } from "#ui/guoguanzhanjiang1UI";
import { TipsBase } from "../tips/TipsBase";
import type { ClearRecord } from "./RecBox";

/** How others have cleared a stage of the challenge book: the quickest, and the one with the weakest line-up. */
export class ChlgBookRecsTip extends TipsBase<guoguanzhanjiang1UI, netData.stGuoguanzhanjiangRecord> {
  private static _me?: ChlgBookRecsTip;

  static getMe(): ChlgBookRecsTip {
    ChlgBookRecsTip._me ??= create(ChlgBookRecsTip, guoguanzhanjiang1UI, "guoguanzhanjiang1");
    return ChlgBookRecsTip._me;
  }

  override renderInfo(): void {
    this._ui.listRecs.array = [...this._info.logs]
      .sort((one, other) => one.rounds - other.rounds)
      .map((log, index): ClearRecord => {
        const hasFight = log.fightId !== 0;
        return { log, fast: hasFight && index === 0, min: hasFight && index === 1 };
      });
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnClose) this.closeMe();
  }
}
