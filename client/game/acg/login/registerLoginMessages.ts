/*
 * Ties login commands to a netData type name and a customizer class: one on the encoder side,
 * three on the decoder side.
 */
import { RpcDecoderFac } from "../netconnection/business/RpcDecoderFac";
import { RpcEncoderFac } from "../netconnection/business/RpcEncoderFac";
import { LoginRetCus } from "../netconnection/customizers/LoginRetCus";
import { PreLoginCus } from "../netconnection/customizers/PreLoginCus";
import { PreLoginRetCus } from "../netconnection/customizers/PreLoginRetCus";
import { RoleListUpdateCus } from "../netconnection/customizers/RoleListUpdateCus";
import { LoginCmd } from "./LoginCmd";

/** The login gets some messages in another shape. */
export function registerLoginMessages(): void {
  // Both factories must exist by now: the `!` checks nothing at run time, and a missing encoder
  // factory would throw on the next line, before any decoder is registered.
  const encoders = RpcEncoderFac.getIns()!;
  encoders.registerEncoder(LoginCmd.REQ_PRE_LOGIN, "netData.stUserPreLogin", PreLoginCus);

  const decoders = RpcDecoderFac.getIns()!;
  decoders.registerDecoder(LoginCmd.RET_PRE_LOGIN, "netData.stUserRetPreLogin", PreLoginRetCus);
  decoders.registerDecoder(LoginCmd.RET_LOGIN, "netData.stUserLoginRet", LoginRetCus);
  decoders.registerDecoder(LoginCmd.UPDATE_ROLE_LIST, "netData.stUpdateUserList", RoleListUpdateCus);
}
