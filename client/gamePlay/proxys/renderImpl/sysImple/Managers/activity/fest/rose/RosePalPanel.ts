/*
 * Shows the player's friends so that one can be chosen to get roses. Each opening asks the server
 * for the list, and the page is filled when the answer comes, so nothing is kept from one opening
 * to the next.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { huodongzi102UI } from "#ui/huodongzi102UI";
import { FriendCmd } from "../../../friend/FriendCmd";
import { RelationType } from "../../../friend/RelationType";
import { hearing, ManagerBase } from "../../../ManagerBase";

/** The constant that says how many friends a player can have. */
const MOST = 29;

/** The player's friends, one of whom gets the roses. */
export class RosePalPanel extends ManagerBase<huodongzi102UI> {
  static readonly getMe = single(() => create(RosePalPanel, huodongzi102UI));

  /**
   * RoseUsePanel has to stay open beneath, as it takes the ID of the chosen friend.
   */
  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [FriendCmd.UPDATE_RELATION_LIST]: ({ btType, friendlist }) => {
      // Lists of other relations come by the same message and are passed over, and so is an answer
      // that arrives after the panel was closed.
      if (this.isOpen && btType === RelationType.FRIEND) this.renderInfo(friendlist);
    },
  });

  override afterOpen(): void {
    this.sendRpcNotice(FriendCmd.REQ_RELATION_LIST, { btType: RelationType.FRIEND });
  }

  private renderInfo(friends: readonly netData.stRelationInfo[]): void {
    const { listFriend, labNum } = this._ui;
    listFriend.array = friends;
    labNum.text = `好友数：${friends.length}/${QueryTools.getConstant(MOST)}`;
  }
}
