/** What the player has recharged, in ingots. */
export class ReChargeData {
  /** Ingots for a yuan. */
  static readonly YB_RATE = 10;

  /** As the server last told it. */
  static Data?: netData.stSendVipYB;

  static get Total(): number {
    return ReChargeData.Data?.nMoney ?? 0;
  }
  static get Today(): number {
    return ReChargeData.Data?.nDayMoney ?? 0;
  }
}
