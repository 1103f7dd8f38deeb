/** The channels of the program, and with which of them it was started. */
export class Global {
  /** In-house: logs in without a platform. */
  static readonly CVER_INTERNAL = "INTERNAL";
  /** Accounts of our own. */
  static readonly CVER_TELMARO = "TELMARO";
  static readonly CVER_TELMARO_TEST = "TELMARO_TEST";
  /** Purchases go to the test recharge. */
  static readonly CVER_GOOGLE = "GOOGLE";
  static readonly CVER_QMJ_APP = "QMJ";
  static readonly CVER_QMJ_SC = "QMJSC";
  static readonly CVER_QMJ_SC2 = "QMJSC2";
  static readonly CVER_QMJ_SC3 = "QMJSC3";
  static readonly CVER_QMJ_SC4 = "QMJSC4";
  static readonly CVER_QMJ_SC5 = "QMJSC5";
  static readonly CVER_QMJ_IOS = "QMJH5";
  /** Has an agreement and notices of its own. */
  static readonly CVER_QMJ_HC = "RIVOZOZO";
  static readonly CVER_WX = "WECHAT";
  static readonly CVER_QMJ_APP_TEST = "QMJ_TEST";

  static readonly GAME_VERSIONTYPE = "1";
  /** The platform names the version that it wants; another one must be updated. */
  static readonly clientVer = 33;

  /** The channel of this run. */
  static CVER: string = Global.CVER_INTERNAL;
  /** The page's query, as the platform opened the game. */
  static URL_VAL = "";
}
