import { SimAPI } from "#client/simAPI/SimAPI";
import { page } from "#engine/host/page";
import { Global } from "../../bootstrap/Global";
import { LoginInfo } from "./LoginInfo";
import { readServerList, type ServerList } from "./servers";

/**
 * Asks the platform for servers: "current" for those where the account plays, "rec" for the recommended ones, "test", or
 * the number of a page.
 */
export function querySrvList(type: string | number, done: (list: ServerList) => void, failed?: () => void): void {
  const query = { account: LoginInfo.qidWithOS, mpf: LoginInfo.mpf, type, cver: Global.CVER };
  const fail = (problem: string): void => {
    page.alert(problem);
    failed?.();
  };
  const read = (reply: string): void => {
    let list: ServerList;
    try {
      list = readServerList(JSON.parse(reply));
    } catch {
      return fail(reply);
    }
    done(list);
  };
  void SimAPI.sendURLRequest(`${LoginInfo.cp_pfAPIHost}/serverlist.php`, query, "text", read, fail);
}

/** Tells the platform where the account plays, so that it lists that server first. */
export function postLoggedSrv(): void {
  const { qidWithOS, mpf, srvCfg, appID } = LoginInfo;
  const report = { account: qidWithOS, mpf, serverid: srvCfg?.id ?? 0, appid: appID };
  void SimAPI.sendURLRequest(`${LoginInfo.cp_pfAPIHost}/SendAccountLogin.php`, report, "text");
}
