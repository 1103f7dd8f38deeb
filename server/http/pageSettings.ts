import type { Settings } from "../settings";

/** The name of the channel without a platform, on which the game has accounts of its own. */
export const channel = "TELMARO";

/**
 * The script that tells the page which world it belongs to, run before the program. A page on a real platform brings
 * its own. Many of these settings count as switched on as soon as they hold any text, so what is off is left out.
 */
export function writePageSettings({ checkCode, internal }: Settings): string {
  const gameArgs = {
    res: "./",
    cver: internal ? "INTERNAL" : channel,
    debug: "false",
    log: "OFF",
    resCfgVer: "1.0",
    recharge: "false",
    subPack: "",
    dataHost: "",
    errorLogPath: "",
    sendPointPath: "",
    loadUI: "true",
    loginBg: "dl_di2.jpg",
    noticeName: "notice.json",
    // until there is the opening story, which leads new players to their role
    skipIS: "true",
    checkCode: String(checkCode),
    用户协议: "agreement",
    隐私政策: "privacy",
  };
  return `var gameArgsUrl = "";
var screenOrientation = "portrait";
var gameArgs = ${JSON.stringify(gameArgs, null, 2)};
gameArgs.urlVal = location.search || "?";
gameArgs.cp_pfAPIHost = gameArgs.testRechargeHost = location.origin;
if (new URLSearchParams(location.search).get("debug") === "1") {
  gameArgs.debug = "true";
  gameArgs.log = "ALL";
}
`;
}
