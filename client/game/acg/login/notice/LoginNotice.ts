/** The notices by which the login talks with the other bundles. */
export const LoginNotice = {
  KEY: "LoginLeader",
  /** The platform's login is done. */
  RESETLOGIN: "RestLogin",
  /** Log in again after the connection was lost. */
  DC_LOGIN: "DC_Login",
  SEND_SESSION_TO_NC: "sendSessionToServer",
  TRY_CONNECT_SERVER: "tryConnectServer",
  PREPARE_CONNECTION: "prepareConnection",
  PRE_LOADING_OK: "preLoadingOK",
  BASE_LOADING_OK: "baseLoadingOk",
  /** Every manager has heard "baseLoadingOk" and read its tables. */
  GAME_READY: "gameReady",
} as const;
