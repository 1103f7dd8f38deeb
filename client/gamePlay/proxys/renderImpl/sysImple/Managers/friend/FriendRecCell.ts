import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";

/** A player whom the server recommends. */
export class FriendRecCell extends RelationCell<{ btnAdd: Container }> {
  protected override prepare(): void {
    super.prepare();
    this.parts.btnAdd.on("click", this, () => SysRef.friendManager.addFriendFromRec(this.dataSource!.szName));
  }
}
