import { RpcDecoderFac } from "../netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "../netconnection/business/RpcEncoderFac";
import { LoginRetCus } from "../netconnection/customizers/LoginRetCus";
import { PreLoginCus } from "../netconnection/customizers/PreLoginCus";
import { PreLoginRetCus } from "../netconnection/customizers/PreLoginRetCus";
import { RoleListUpdateCus } from "../netconnection/customizers/RoleListUpdateCus";
import { LoginCmd } from "./LoginCmd";

/** Sent by the sharing, once the game server is ready. */
const NOTICE_INVITER = "2.114";

/** Makes the messages of the login known. */
export function registerLoginMessages(): void {
  const encoders = RpcEncoderFac.getIns()!;
  encoders.registerEncoder(LoginCmd.REQ_PRE_LOGIN, "netData.stUserPreLogin", PreLoginCus);
  encoders.registerEncoder(LoginCmd.REQ_LOGIN, "netData.stPhoneLogin");
  encoders.registerEncoder(LoginCmd.REQ_CREATE_ROLE, "netData.stCreatePlayerCmd");
  encoders.registerEncoder(LoginCmd.REQ_SELECT_ROLE, "netData.stUserSelPlayer");
  encoders.registerEncoder(LoginCmd.REQ_RELOGIN, "netData.stUserReLoginGameSvr");
  encoders.registerEncoder(NOTICE_INVITER, "netData.pbNoticeInviter");

  const decoders = RpcDecoderFac.getIns()!;
  decoders.registerDecoder(LoginCmd.RET_PRE_LOGIN, "netData.stUserRetPreLogin", PreLoginRetCus);
  decoders.registerDecoder(LoginCmd.RET_LOGIN, "netData.stUserLoginRet", LoginRetCus);
  decoders.registerDecoder(LoginCmd.UPDATE_TOKEN, "netData.stUserUpdateToken");
  decoders.registerDecoder(LoginCmd.RET_CREATE_ROLE, "netData.stCreatePlayerCmdRet");
  decoders.registerDecoder(LoginCmd.UPDATE_ROLE_LIST, "netData.stUpdateUserList", RoleListUpdateCus);
  decoders.registerDecoder(LoginCmd.RET_SELECT_ROLE, "netData.stUserSelPlayerRet");
  decoders.registerDecoder(LoginCmd.RET_RELOGIN, "netData.stUserReLoginRet");
  decoders.registerDecoder(LoginCmd.TIP_ACCOUNT_FREEZE, "netData.stBlockingPlayer");
  decoders.registerDecoder(LoginCmd.INFO_LOGIN_ELSEWHERE, "netData.stNoticeLoginOther");
}
