import { pbFarmQuery as kinds } from "#messages/codes";

/** What is done on the farm. */
export class FarmReqType {
  /** Raises the quality of a seed. */
  static readonly UP_SEED = kinds.QT_UPSEED;
  static readonly SOW_SEED = kinds.QT_PLAT;
  static readonly GET_RWD = kinds.QT_GET;
  /** Lets the land rest no longer. */
  static readonly RESET_CD = kinds.QT_CD;
  static readonly UP_LAND = kinds.QT_UPLAND;
  /** The same for what is sown next on a plot. */
  static readonly UP_PRE_SEED = kinds.QT_UPPRESEED;
  static readonly PRE_SEED = kinds.QT_SETPRESEED;
  static readonly CANCEL_PRE = kinds.QT_CANCEL;
  /** All plots at once. */
  static readonly ALL_GET = kinds.QT_ONEKEY_GET;
  static readonly ALL_UP = kinds.QT_ONEKEY_UPSEED;
  static readonly ALL_SOW = kinds.QT_ONEKEY_PLANT;
}
