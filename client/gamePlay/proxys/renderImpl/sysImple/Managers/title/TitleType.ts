/** How a title of the player has changed. */
export class TitleType {
  static readonly NUL = 0;
  static readonly INIT = 1;
  static readonly ADD = 2;
  static readonly DEL = 3;
  static readonly MOD = 4;
}
