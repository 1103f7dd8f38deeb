/** The messages of the hero passes' tasks. */
export class CardRewardCmd {
  static readonly MSG_INFO = "13.63";
  static readonly REQ_RWD = "13.64";
}
