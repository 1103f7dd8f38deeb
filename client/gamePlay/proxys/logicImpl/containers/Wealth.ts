/*
 * Keeps every amount in the `_data` of `Record` under its type number, with named getters on top.
 * The constructor fills in the types whose getters promise a number; others stay undefined until a
 * value is set, unless they are read through `getNumByType`.
 */
import { Record } from "../Record";
import { WealthType } from "../types/WealthType";

/** The player's currencies and counters, by `WealthType`. */
export class Wealth extends Record<{ [type: number]: number | undefined }> {
  constructor() {
    super();
    // The getters for gold, ingots, experience and level rely on these zeros, as their `!` only
    // quiets the type checker.
    for (const type of [
      WealthType.GOLD,
      WealthType.YB,
      WealthType.CUR_EXP,
      WealthType.LEVEL,
      WealthType.TIME_ZL_POINT,
      WealthType.TIME_ZL_POINT1,
      WealthType.CARD_SCORE,
      WealthType.CARD_SCORE2,
      WealthType.OP_REWARD,
    ])
      this._data[type] = 0;
    // Starts at 1, so that a share such as `curExp / maxExp` is 0 at first and not NaN.
    this._data[WealthType.MAX_EXP] = 1;
  }

  /** The amount held, 0 when the server has said nothing of it. */
  getNumByType(type: number): number {
    return this._data[type] || 0;
  }

  /** The same by the server's number of a resource. */
  getNumByResType(resType: number): number {
    return this.getNumByType(WealthType.getTypeByBaseInfo(resType));
  }

  get curExp(): number {
    return this._data[WealthType.CUR_EXP]!;
  }
  get maxExp(): number {
    return this._data[WealthType.MAX_EXP]!;
  }
  get gold(): number {
    return this._data[WealthType.GOLD]!;
  }
  get vaultGold() {
    // Undefined until a value is set, so callers can tell unknown from 0.
    return this._data[WealthType.VAULT_GOLD];
  }
  /** Ingots, the currency that is bought. */
  get yb(): number {
    return this._data[WealthType.YB]!;
  }
  get level(): number {
    return this._data[WealthType.LEVEL]!;
  }
  get fmtActiveState() {
    return this._data[WealthType.FMT_ACTIVE_STATE];
  }
  get friendPoint() {
    return this._data[WealthType.FRIEND_POINT];
  }
  get FriendPoint() {
    return this.friendPoint;
  }
  get ladderScore(): number {
    return this.getNumByType(WealthType.LADDER_SCORE);
  }
  get experience() {
    return this._data[WealthType.EXPERIENCE];
  }
  get OrderEnergy() {
    return this._data[WealthType.ORDER_ENERGY];
  }
  get thCredit() {
    return this._data[WealthType.TH_CREDIT];
  }
}
