/** The matches of a group: the winners of the first two meet in the fifth, those of the next two in the sixth. */
export class Top32Index {
  static readonly TOP_32_F1 = 1;
  static readonly TOP_32_F2 = 2;
  static readonly TOP_32_F3 = 3;
  static readonly TOP_32_F4 = 4;
  static readonly TOP_32_F5 = 5;
  static readonly TOP_32_F6 = 6;
  static readonly TOP_32_F7 = 7;
}
