/** The notices by which the login talks with the other bundles. */
export const LoginNotice = {
  KEY: "LoginLeader",
  /** The platform's login is done. */
  RESETLOGIN: "RestLogin",
  /** Log in again after the connection was lost. */
  DC_LOGIN: "DC_Login",
  SEND_SESSION_TO_NC: "sendSessionToServer",
  TRY_CONNECT_SERVER: "tryConnectServer",
  PRE_LOADING_OK: "preLoadingOK",
  BASE_LOADING_OK: "baseLoadingOk",
} as const;
