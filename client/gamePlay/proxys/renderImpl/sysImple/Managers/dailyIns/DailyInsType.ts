/** The kinds of daily instances by their tabs; tables and messages count from 1. */
export class DailyInsType {
  static readonly GOLD = 0;
  static readonly WINGS = 1;
  static readonly EXPERIENCE = 2;
  static readonly WARBEAM = 3;
  static readonly REFINE = 4;
  static readonly UP = 5;
}
