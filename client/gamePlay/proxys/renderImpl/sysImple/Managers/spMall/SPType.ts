import { SysRef } from "#sys/SysRef";

/** What packs of the privilege mall give more of: the column 激活特权. */
export class SPType {
  static readonly QUICK_TIME = 0;
  static readonly ORDER_ORANGE = 1;
  static readonly ORDER_RED = 2;
  static readonly ORDER_FREE = 3;
  static readonly SKIN_BATTLE = 4;
  static readonly QUICK_FIGHT_PAY_TIME = 5;
  static readonly RACETOWER_FREE = 6;
  static readonly RACETOWER_BUY = 7;
  static readonly WORSHIP_BUY = 8;
  static readonly WORSHIP_FREE = 9;
}

/** So much more of something the player has by packs of the privilege mall. */
export const fromMall = (privilege: number): number => SysRef.spMallManager?.getValueByType(privilege) ?? 0;
