import type { Button } from "#engine/controls/Button";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";
import type { Relation } from "./Relations";

/** A gift that waits. Whoever collects it thanks with one of his own, as long as he can. */
export class FriendGiftCell extends RelationCell<{ btnGet: Button }> {
  protected override prepare(): void {
    super.prepare();
    this.askWith(this.parts.btnGet, giver => SysRef.friendManager.collectAndThank(giver));
  }

  protected override render(giver: Relation): void {
    super.render(giver);
    this.parts.btnGet.label = SysRef.friendManager.canThank(giver.szName) ? "回 赠" : "领 取";
  }
}
