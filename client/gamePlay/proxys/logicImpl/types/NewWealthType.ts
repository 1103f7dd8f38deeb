/** Currencies as the cost columns of the tables number them, in front of an amount. */
export class NewWealthType {
  static readonly GOLD = 1;
  static readonly YB = 2;
  static readonly NEIGONG = 3;
  static readonly EXP = 4;
  static readonly WINGITEM = 5;
  static readonly BINDYB = 7;
  static readonly WEIWANG = 8;
  static readonly XIUWEI = 9;
  static readonly REPUTATION = 10;
  static readonly BLOOD = 11;
  static readonly SHIELD = 12;
  static readonly PREST = 13;
  static readonly MIANJIA = 14;
  static readonly WINGSTONE = 15;
  static readonly JUEWEI_EXP = 16;
  static readonly TUJIAN = 17;
  static readonly ARCANEDIRT = 18;
  static readonly MAX = 100;

  /** The wallet's type of each kind; -1 for those that are not in the wallet. */
  private static readonly _wealths = [0, 3, 5, 15, 9, 5, 37, 11, 7, 23, -1, -1, -1, 20, -1];

  private static readonly _items: { [kind: number]: number } = { 1: 701001, 2: 701002, 4: 701003 };

  /** The wallet's type of a cost; nothing for kinds that no cost uses. */
  static getWealth(kind: number): number | undefined {
    return this._wealths[kind];
  }

  /** The item that shows the currency, 0 for none. */
  static getCurrencyId(kind: number): number {
    return this._items[kind] ?? 0;
  }
}
