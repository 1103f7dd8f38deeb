import { SimAPI } from "#client/simAPI/SimAPI";
import { Global } from "../../bootstrap/Global";
import { LoginInfo } from "./LoginInfo";

/** Asks the platform whether it still wants this version of the game. An answer that is no number doesn't come from it. */
export function checkVersion(take: (isCurrent: boolean) => void, fail: () => void): void {
  const read = (reply: string): void => {
    const version = Number.parseInt(reply, 10);
    if (Number.isNaN(version)) fail();
    else take(version === Global.clientVer);
  };
  void SimAPI.sendURLRequest(`${LoginInfo.cp_pfAPIHost}/getVer.php`, { cver: Global.CVER }, "text", read, fail);
}
