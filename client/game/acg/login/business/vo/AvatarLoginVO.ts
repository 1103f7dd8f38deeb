/** "1.4", with which a role enters the game server; the login fills it step by step. */
export class AvatarLoginVO {
  loginsvr_id_type = 0;
  token?: netData.stLoginToken;
  tokencheck = 0;
  /** 0 after a choice of role, 1 after a change of server. */
  btReloginType = 0;
  dwUserOnlyId = 0;
  gamesvr_id_type = 0;
  szAccount = "";
  szPlayerName = "";
}
