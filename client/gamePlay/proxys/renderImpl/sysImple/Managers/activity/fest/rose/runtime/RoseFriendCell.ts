/*
 * Puts the chosen friend's id into the giving panel, then closes the list of friends; a panel that
 * isn't found is skipped.
 */
import type { Container } from "#engine/Container";
import { found } from "../../../../found";
import { RelationCell } from "../../../../friend/RelationCell";

/** A friend who can get roses. */
export class RoseFriendCell extends RelationCell<{ btnAdd: Container }> {
  protected override prepare(): void {
    super.prepare();
    this.askWith(this.parts.btnAdd, ({ dwOnlyId }) => {
      found("RoseUsePanel")?.getMe().setFriend(dwOnlyId);
      found("RosePalPanel")?.getMe().closeMe();
    });
  }
}
