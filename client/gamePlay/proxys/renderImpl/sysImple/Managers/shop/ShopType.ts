/** The shops of the mall, as its tabs are numbered. */
export class ShopType {
  static readonly ITEM = 0;
  static readonly POINT = 1;
  static readonly SKILL = 2;
  static readonly SKIN = 3;
  static readonly GEM = 4;
  static readonly MAX = 5;
}
