import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { showClaim } from "../Others/showClaim";
import { vipName } from "../vip/vipLevel";
import { ChoicenessCmd } from "./ChoicenessCmd";

/** What a VIP level gets each day. */
export interface VipGift {
  readonly level: number;
  readonly things: string;
  /** Nothing for levels that can't claim it and aren't the next one. */
  readonly state?: "open" | "ready" | "claimed";
}

/** A level in the list of daily gifts. */
export class VipGiftRow extends ListCell<VipGift, { listRwd: List; labVip: Label; btnGet: Button }> {
  protected override prepare(): void {
    this.parts.btnGet.on("click", this, () => SysRef.sendRpcNotice(ChoicenessCmd.REQ_DAILY));
  }

  protected override render({ level, things, state }: VipGift): void {
    const { listRwd, labVip, btnGet } = this.parts;
    labVip.text = `【${vipName(level)}】`;
    listRwd.array = ItemTool.splitAsItems(things);
    btnGet.visible = state !== undefined;
    if (state) showClaim(btnGet, undefined, state, { wait: "未达成" });
  }
}
