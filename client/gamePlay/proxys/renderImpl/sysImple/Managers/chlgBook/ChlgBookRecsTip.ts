import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { guoguanzhanjiang1UI } from "#ui/guoguanzhanjiang1UI";
import { TipsBase } from "../tips/TipsBase";
import type { ClearRecord } from "./RecBox";

/** How others have cleared a stage of the challenge book: the quickest, and the one with the weakest line-up. */
export class ChlgBookRecsTip extends TipsBase<guoguanzhanjiang1UI, netData.stGuoguanzhanjiangRecord> {
  static readonly getMe = single(() => create(ChlgBookRecsTip, guoguanzhanjiang1UI));

  override renderInfo(): void {
    this._ui.listRecs.array = [...this._info.logs]
      .sort((one, other) => one.rounds - other.rounds)
      .map((log, index): ClearRecord => {
        const hasFight = log.fightId !== 0;
        return { log, fast: hasFight && index === 0, min: hasFight && index === 1 };
      });
  }
}
