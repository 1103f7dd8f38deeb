/*
 * Lets the player look for a friend by name, or ask all recommended players at once. The friends
 * are handed in through `showMe` and the recommendations arrive by notice; both are kept while the
 * panel is closed and drawn by `render` once it opens. Searching and adding all close the panel
 * without waiting for a reply, whereas refreshing leaves it open for the new list.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { haoyou1UI } from "#ui/haoyou1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { FriendCmd } from "./FriendCmd";
import { countText } from "./RelationPages";
import type { Relation } from "./Relations";

/** Finds new friends: by their names, or among those whom the server recommends. */
export class FriendAddPanel extends ManagerBase<haoyou1UI> {
  protected override readonly keepsOthers = true;

  /** The player's friends. */
  private _arr: readonly Relation[] = [];
  /**
   * Kept as the server sent them; `render` leaves out those already known.
   */
  private _recArr: readonly Relation[] = [];

  static readonly getMe = single(() => create(FriendAddPanel, haoyou1UI, "haoyou1", "haoyou.json"));

  protected override readonly hears = hearing({
    [FriendCmd.UPDATE_REC_LIST]: ({ _infos }) => {
      this._recArr = _infos;
      if (this.isOpen) this.render();
    },
  });

  /** Opens for a player with these friends; with `redraw` it only takes them over. */
  showMe(friends: readonly Relation[], redraw = false): void {
    this._arr = friends;
    // Nothing is drawn here when it opens, as `afterOpen` does that.
    if (!redraw) this.openMe();
    else if (this.isOpen) this.render();
  }

  override afterOpen(): void {
    this._ui.inputName.text = "";
    this.render();
  }

  private render(): void {
    const { listRecFriends, labFriendNum1, btnAddAllRec } = this._ui;
    // Filtered at each drawing, because somebody may have become a relation since the list came.
    // If nobody is left, the button for adding all is hidden.
    const strangers = this._recArr.filter(({ szName }) => !SysRef.friendManager.isRelation(szName));
    listRecFriends.array = strangers;
    labFriendNum1.text = countText("好友数", this._arr.length, constants.MOST_FRIENDS);
    btnAddAllRec.visible = strangers.length > 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnRefreshRec, btnAddAllRec } = this._ui;
    if (target === btnAdd) this.search(this._ui.inputName.text.trim());
    else if (target === btnRefreshRec) this.sendRpcNotice(FriendCmd.REQ_REFRESH_REC);
    else if (target === btnAddAllRec) {
      SysRef.friendManager.addFriendFromRec();
      this.closeMe();
    }
  }

  private search(szName: string): void {
    // The name was trimmed before, so one made of spaces alone ends here too, and the panel stays
    // open.
    if (!szName) return SendMsgTools.message("请先输入玩家名字");
    this.sendRpcNotice(FriendCmd.REQ_SEARCH_AND_ADD, { szName });
    this.closeMe();
  }
}
