/*
 * Lists the prizes that the player has taken, with name and amount, the colour of the quality and
 * the time. The caller hands the log to open, which stores it before the window is shown, and the
 * rows are built from it after the opening.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDate } from "#client/game/resource/format/times";
import { create } from "#engine/create";
import { fudai2UI } from "#ui/fudai2UI";
import { PageWindow } from "../../activity/PageWindow";
import { ItemTool } from "../../item/ItemTool";
import { QualityType } from "../../item/QualityType";
import { single } from "../../Others/single";
import type { WonThing } from "./LuckyWelfareBagLogBox";

/** The prizes that the player has taken, the last one first. */
export class LuckyWelfareBagLog extends PageWindow<fudai2UI> {
  /**
   * Has to be set before openMe, since afterOpen reads it.
   */
  private _log: readonly netData.stDezhouPrizeLog[] = [];

  static readonly getMe = single(() => create(LuckyWelfareBagLog, fudai2UI, "luckyLog", "", false));

  open(log: readonly netData.stDezhouPrizeLog[]): void {
    this._log = log;
    this.openMe();
  }

  override afterOpen(): void {
    // toReversed makes a copy, so the caller's array keeps its order.
    this._ui.listSelfLog.array = this._log.toReversed().map(({ dwtime, item }): WonThing => {
      const [{ baseInfo }] = ItemTool.querySrvItems([item!]);
      return {
        name: `${baseInfo.name}*${StrTools.getCurrencyStr(item!.itemcount)}`,
        color: QualityType.getColor(baseInfo.quality),
        time: formatDate(dwtime, "[momo]-[dd] [hh]:[mm]"),
      };
    });
  }
}
