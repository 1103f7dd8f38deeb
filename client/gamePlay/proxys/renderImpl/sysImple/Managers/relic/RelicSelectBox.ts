/*
 * Shows one relic in the list of all, frames it while it is being unlocked, and on a click opens
 * the panel on it if it is within reach.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { RELICS, type RelicRow } from "#client/gamePlay/rules/relics";
import { SysRef } from "#sys/SysRef";
import { RelicGrid, type RelicLook } from "./RelicGrid";

export interface ListedRelic extends RelicLook {
  tpl: RelicRow;
  /** The relic is being unlocked. */
  select: boolean;
}

const STILL_LOCKED = 1;

/** One of all relics; a click shows it. */
export class RelicSelectBox extends RelicGrid {
  override childrenMade(): void {
    this.on("click", this, this.onClick);
  }

  protected override showData(data: ListedRelic | undefined): void {
    super.showData(data);
    const frame = this.getChildByName("selectBox");
    if (frame) frame.visible = data?.select === true;
  }

  private onClick(): void {
    const { tpl } = (this.dataSource ?? {}) as Partial<ListedRelic>;
    if (!tpl) return;
    const { relicManager } = SysRef;
    // With relic 3 being unlocked, 1 to 3 open and 4 gives the message. When nothing is left to
    // unlock, `RELICS` is the limit and each relic opens.
    if (tpl.id <= (relicManager.Acting?.index ?? RELICS)) relicManager.openByIndex(tpl.id);
    else SendMsgTools.message(StrTools.getLocalText(STILL_LOCKED));
  }
}
