/*
 * Draws one row of the free rewards: the level's name, what it brings, and a button in the state
 * that VipManager worked out. A press only sends the request and leaves the row as it is.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { showClaim } from "../Others/showClaim";
import { VipCmd } from "./VipCmd";
import type { VipLevel } from "./VipManager";

/** The free reward of a VIP level. */
export class VipNewGiftCell extends ListCell<VipLevel, { labVIP: Label; rwds: List; btnGet: ScaleButton }> {
  protected override prepare(): void {
    // dataSource is read at the press, so the claim is for the level that the cell holds by then.
    this.parts.btnGet.on("click", this, () =>
      SysRef.sendRpcNotice(VipCmd.REQ_GET_RWD, { type: 0, index: this.dataSource!.tpl.level }),
    );
  }

  protected override render({ tpl, reward }: VipLevel): void {
    const { labVIP, rwds, btnGet } = this.parts;
    labVIP.text = `【${StrTools.getVIPStr(tpl.level)}】特权`;
    rwds.array = ItemTool.splitAsItems(tpl.reward);
    showClaim(btnGet, undefined, reward, { wait: "未达成" });
  }
}
