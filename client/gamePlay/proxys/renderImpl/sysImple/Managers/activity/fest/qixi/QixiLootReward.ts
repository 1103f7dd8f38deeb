/*
 * Lists what was won from a raffle pool, as name, amount and quality colour. showPanel stores the
 * records before it opens the window, since afterOpen builds the lines from them; no records give
 * an empty list.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { create } from "#engine/create";
import { fudai2UI } from "#ui/fudai2UI";
import { ItemTool } from "../../../item/ItemTool";
import { QualityType } from "../../../item/QualityType";
import { single } from "../../../Others/single";
import type { WonThing } from "../../../welfare/lucky/LuckyWelfareBagLogBox";
import { PageWindow } from "../../PageWindow";

/** What the player has drawn from a pool, the last prize first. */
export class QixiLootReward extends PageWindow<fudai2UI> {
  private _records: readonly netData.stBaseItemInfo[] = [];

  static readonly getMe = single(() => create(QixiLootReward, fudai2UI, "raffleLog", "", false));

  showPanel(records: readonly netData.stBaseItemInfo[]): void {
    this._records = records;
    this.openMe();
  }

  override afterOpen(): void {
    // Records are turned round so that the last one stands on top. A prize without a count is
    // shown as one piece.
    this._ui.listSelfLog.array = ItemTool.querySrvItems(this._records)
      .reverse()
      .map(
        ({ baseInfo, dwCount = 1 }): WonThing => ({
          name: `${baseInfo.name}*${StrTools.getCurrencyStr(dwCount)}`,
          color: QualityType.getColor(baseInfo.quality),
          time: "",
        }),
      );
  }
}
