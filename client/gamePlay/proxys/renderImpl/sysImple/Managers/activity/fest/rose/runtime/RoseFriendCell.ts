import type { Container } from "#engine/Container";
import { RelationCell } from "../../../../friend/RelationCell";
import { RosePalPanel } from "../RosePalPanel";
import { RoseUsePanel } from "../RoseUsePanel";

/** A friend who can get roses. */
export class RoseFriendCell extends RelationCell<{ btnAdd: Container }> {
  protected override prepare(): void {
    super.prepare();
    this.askWith(this.parts.btnAdd, ({ dwOnlyId }) => {
      RoseUsePanel.getMe().setFriend(dwOnlyId);
      RosePalPanel.getMe().closeMe();
    });
  }
}
