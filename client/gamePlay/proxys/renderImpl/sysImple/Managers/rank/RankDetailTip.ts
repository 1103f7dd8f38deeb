/*
 * Asks for the players who reached one milestone and lists them when the answer comes. The
 * milestone's index ties the answer to the tip that is open.
 */
import { create } from "#engine/create";
import { pbChartAchQueryOpt } from "#messages/codes";
import { hearing } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { paihangjiangli1UI } from "#ui/paihangjiangli1UI";
import { TipsBase } from "../tips/TipsBase";
import { RankCmd } from "./RankCmd";
import type { Achiever } from "./RankDetailBox";

/** Everybody who has reached a milestone, in their order. */
export class RankDetailTip extends TipsBase<paihangjiangli1UI, { readonly index: number }> {
  private _pinfo: readonly Achiever[] = [];

  static readonly getMe = single(() => create(RankDetailTip, paihangjiangli1UI));

  protected override readonly hears = hearing({
    [RankCmd.RET_CHARTACH_SINGLE]: ({ chartachindex, playerinfos }) => {
      // An answer for a milestone looked at earlier is dropped, or its players would stand under
      // the present one.
      if (chartachindex !== this._info?.index) return;
      this._pinfo = playerinfos.map((player, place) => ({ ...player, place: place + 1 }));
      if (this.isOpen) this.renderInfo();
    },
  });

  override open(info: { readonly index: number }): void {
    // Compared before super.open takes the new info. The same milestone keeps its list until the
    // fresh answer; another starts empty.
    if (info.index !== this._info?.index) this._pinfo = [];
    this.sendRpcNotice(RankCmd.REQ_CHARTACH_QUERY, {
      opttype: pbChartAchQueryOpt.OT_QUERYSINGLE,
      chartachindex: info.index,
    });
    super.open(info);
  }

  override renderInfo(): void {
    this._ui.listRank.array = this._pinfo;
  }
}
