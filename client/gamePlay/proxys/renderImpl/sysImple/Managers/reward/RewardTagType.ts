/** The tabs of the hub of passes. */
export class RewardTagType {
  static readonly DAILY_REWARD = 0;
  static readonly WAR_REWARD = 1;
  static readonly GOD_REWARD = 2;
  static readonly KINGS_ROAD = 3;
  static readonly LIMIT = 4;
  static readonly LIMIT2 = 5;
  static readonly OP_REWARD = 6;
  static readonly MIRROR = 7;
}
