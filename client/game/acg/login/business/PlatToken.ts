import { LoginInfo } from "./LoginInfo";

/** Proves the account to the login server: what the platform's login gave, and where to go with it. */
export interface PlatToken {
  szAccount: string;
  checkParam: string;
  szPassMd5Str: string;
  szChannelid: string;
  username: string;
  zoneidphp: number;
  szSubChannelid: string;
  szidfa: string;
  szTimeStamp: string;
  pf: string;
  client: string;
  clientip: string;
  imei: string;
  // added on the way
  tokenLogin?: number;
  btNeedPreLogin?: boolean;
  ip?: string;
  port?: number;
  passKey?: string;
}

/** Stands for a proof of the account where the platform gives none. */
export function makeCheckText(): string {
  const { appID, client, verify, time, qid, ext } = LoginInfo;
  return [appID, client, verify, time, qid, ext].join("");
}

/** The token of the account that the login state knows. */
export const makePlatToken = (checkParam: string): PlatToken => ({
  szAccount: LoginInfo.qidWithOS,
  checkParam,
  szPassMd5Str: LoginInfo.sign,
  szChannelid: LoginInfo.appID,
  username: LoginInfo.qidWithOS,
  zoneidphp: LoginInfo.sid,
  szSubChannelid: LoginInfo.sub_channel,
  szidfa: "null",
  szTimeStamp: LoginInfo.time,
  pf: LoginInfo.platform,
  client: LoginInfo.client,
  clientip: LoginInfo.clientIP,
  imei: LoginInfo.imei,
});
