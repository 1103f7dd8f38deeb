/*
 * Answers a request for friendship: agreeing adds the applicant and rejecting removes him, both
 * through `friendManager` with the type `APPLICANT`, so that the same calls can serve other kinds
 * of relations.
 */
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { RelationCell } from "./RelationCell";
import { RelationType } from "./RelationType";

/** Somebody who wants to be the player's friend. */
export class FriendAppCell extends RelationCell<{ btnAgree: Container; btnReject: Container }> {
  protected override prepare(): void {
    super.prepare();
    const { btnAgree, btnReject } = this.parts;
    this.askWith(btnAgree, ({ szName, dwOnlyId }) =>
      SysRef.friendManager.addRelationReq(RelationType.APPLICANT, szName, dwOnlyId),
    );
    this.askWith(btnReject, ({ szName, dwOnlyId }) =>
      SysRef.friendManager.delRelationReq(RelationType.APPLICANT, szName, dwOnlyId),
    );
  }
}
