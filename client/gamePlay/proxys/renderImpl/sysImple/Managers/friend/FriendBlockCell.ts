/*
 * Gives somebody on the block list a button that takes him off it, by removing the relation of the
 * type `BLOCKED` through `friendManager`.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";
import { RelationType } from "./RelationType";

/** Somebody of whom the player wants to hear nothing. */
export class FriendBlockCell extends RelationCell<{ btnDel: Container }> {
  protected override prepare(): void {
    super.prepare();
    this.askWith(this.parts.btnDel, ({ szName, dwOnlyId }) =>
      SysRef.friendManager.delRelationReq(RelationType.BLOCKED, szName, dwOnlyId),
    );
  }
}
