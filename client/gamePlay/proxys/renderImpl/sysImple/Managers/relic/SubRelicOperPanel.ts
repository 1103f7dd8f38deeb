/*
 * Offers the relics that can be fused into the one passed as info, and sends the pick as a fusion
 * request. The record isn't changed here.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { shenqigenghuan1UI } from "#ui/shenqigenghuan1UI";
import { TipsBase } from "../tips/TipsBase";
import { offersOf, showOffers } from "./choices";
import { RelicCmd } from "./RelicCmd";
import type { RelicRecord } from "./Relics";
import { RelicSys } from "./subsys/RelicSys";

/** The choice of the relic that is fused into another. */
export class SubRelicOperPanel extends TipsBase<shenqigenghuan1UI, RelicRecord> {
  static readonly getMe = single(() => create(SubRelicOperPanel, shenqigenghuan1UI, "shenqigenghuan1", "shenqi.json"));

  get Info(): RelicRecord {
    return this._info;
  }

  override renderInfo(): void {
    // Taken before the panel closes, so the request doesn't depend on the info afterwards.
    const { index, fusionindex } = this._info;
    const choose = (parm1: number): void => {
      this.closeMe();
      this.sendRpcNotice(RelicCmd.REQ_UP_OPER, { index, gradetype: RelicSys.FUSION, parm1 });
    };
    // The relic itself is left out, so that it isn't offered for its own fusion.
    showOffers(this._ui, offersOf(fusionindex, choose, index));
  }
}
