/*
 * Adds to the base cell a button that asks the recommended player for friendship.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";

/** A player whom the server recommends. */
export class FriendRecCell extends RelationCell<{ btnAdd: Container }> {
  protected override prepare(): void {
    super.prepare();
    // Goes by name; an empty one would ask everybody.
    this.askWith(this.parts.btnAdd, ({ szName }) => SysRef.friendManager.addFriendFromRec(szName));
  }
}
