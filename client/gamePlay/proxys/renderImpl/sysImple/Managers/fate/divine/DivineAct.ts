/** What can be asked of the diviners: the operations of "3.65". */
export class DivineAct {
  static readonly DIVINE = 0;
  /** Calls a diviner. */
  static readonly GET_LUCK = 1;
  /** Takes fates from the chart into the bag. */
  static readonly GET_BACK = 2;
  static readonly SELL = 3;
  /** Divines many times at once. */
  static readonly CRAZY = 4;
}
