/** Notices and commands that the logic bundle takes from the others. */
export class LogicNotice {
  /**
   * The logic leader compares notices with its own constant of the same text, so the two must
   * change together, or events sent under this name would no longer be heard.
   */
  static readonly LOGIC_THROW_STATISTICS = "throwStatistics";
  static readonly LOGIC_ITEM_USE_REQUEST = "logicItemUseReq";
  static readonly LOGIC_SHOW_OFFLINE = "logicShowOffLine";
  static readonly LOGIC_SOCKET_CONNECTED = "logicSocketConnected";
  static readonly LOGIC_CHANGE_BEHAVE = "changeBehave";
  static readonly LOGIC_PUSH_BEHAVE_2_QUEUE = "pushBehave2Queue";
  static readonly LOGIC_UNSHIFT_BEHAVE_2_QUEUE = "unshiftBehave2Queue";
  static readonly LOGIC_ITEM_PICK = "logicItemPick";
  static readonly LOGIC_PICK_ALL_ITEMS = "pickAllItems";
}
