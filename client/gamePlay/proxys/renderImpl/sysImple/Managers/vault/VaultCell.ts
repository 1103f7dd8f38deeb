import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { Container } from "#engine/Container";
import { IconBox } from "../Others/runtime/IconBox";
import { ItemTips } from "../tips/ItemTips";
import type { VaultItem } from "./VaultManager";

/** An item in the warehouse; a click opens its tip, which takes it out. */
export class VaultCell extends IconBox<VaultItem, { ctn: Container }> {
  protected override prepare(): void {
    this.parts.ctn.on("click", this, this.openTip);
  }

  protected override render(): void {
    this.checkRemove(this.parts.ctn).mouseEnabled = false;
  }

  private openTip(): void {
    ItemTips.getIns().openTips(this.dataSource!, ACGRender.myFloat);
  }
}
