/** What a rebate counts: the recharge of today, or all of it. */
export class RebateType {
  static readonly DAY = 1;
  static readonly ACH = 2;
}
