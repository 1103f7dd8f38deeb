import type { Button } from "#engine/controls/Button";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";
import type { Relation } from "./Relations";

/** A gift that waits. Whoever collects it thanks with one of his own, unless he has sent one today. */
export class FriendGiftCell extends RelationCell<{ btnGet: Button }> {
  protected override prepare(): void {
    super.prepare();
    this.parts.btnGet.on("click", this, () => SysRef.friendManager.collectAndThank(this.dataSource!));
  }

  protected override render(giver: Relation): void {
    super.render(giver);
    this.parts.btnGet.label = SysRef.friendManager.giftSent(giver.szName) ? "领 取" : "回 赠";
  }
}
