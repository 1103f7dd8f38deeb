const names = ["无尽试炼", "英雄远征", "神界冒险", "掠地夺宝"];

/** The line-ups of modes whose heroes bring their own life. */
export class AdvFmtType {
  static readonly ENDLESS_PRACTICE = 0;
  static readonly HERO_EXPEDITION = 1;
  static readonly GOD_RIFT = 2;
  static readonly DOMAIN = 3;

  static getName(type: number): string {
    return names[type] ?? "战斗";
  }
}
