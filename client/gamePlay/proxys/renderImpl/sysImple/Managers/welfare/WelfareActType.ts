/** The kinds of activities in the welfare hub. */
export class WelfareActType {
  static readonly LEV_GIFT = 1;
}
