/** The passes: the column 战令类型 of their table. */
export class RewardType {
  static readonly DAILY_REWARD = 1;
  static readonly WAR_REWARD = 2;
  static readonly GOD_REWARD = 3;
  static readonly LIMIT = 4;
  static readonly CARD_REWARD = 5;
  static readonly CARD_REWARD1 = 6;
  static readonly LIMIT2 = 7;
  static readonly PLAYER = 8;
  static readonly OP_REWARD = 9;
  static readonly MIRROR = 10;
}
