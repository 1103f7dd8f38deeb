import { fontFiles } from "#engine/text/measure";
import type { Settings } from "../settings";
import type { Versions } from "./Versions";

/** The picture of the loading screen. */
const cover = "dl_di2.jpg";

/** The page shows it before the game does, by the address that the game will use. */
export const coverUrl = (versions: Versions): string => `./${versions.urlOf(`ui/common/${cover}`)}`;

/** What the program asks for first, and how. */
const early = (versions: Versions): [as: string, href: string][] => [
  ["fetch", `./${versions.url}`],
  ...Object.values(fontFiles).map((url): [string, string] => ["font", `./${versions.urlOf(url)}`]),
];

/**
 * The script that tells the page which world it belongs to, run before the program. A page on a real platform brings
 * its own. Many of these settings count as switched on as soon as they hold any text, so what is off is left out.
 */
export function writePageSettings({ checkCode, channel }: Settings, versions: Versions): string {
  const gameArgs = {
    res: "./",
    cver: channel,
    debug: "false",
    log: "OFF",
    resCfgVer: versions.own,
    recharge: "true",
    // adverts are offered from this day of the server on; here nothing is shown for them
    showAd: "true",
    adOpenDay: "1",
    subPack: "",
    errorLogPath: "",
    sendPointPath: "",
    loadUI: "true",
    loginBg: cover,
    noticeName: "notice.json",
    checkCode: String(checkCode),
    用户协议: "agreement",
    隐私政策: "privacy",
  };
  return `var gameArgsUrl = "";
var screenOrientation = "portrait";
var gameArgs = ${JSON.stringify(gameArgs, null, 2)};
// what the program asks for first comes with it
for (const [as, href] of ${JSON.stringify(early(versions))})
  document.head.append(Object.assign(document.createElement("link"), { rel: "preload", as, crossOrigin: "anonymous", href }));
document.documentElement.style.setProperty("--cover", 'url("${coverUrl(versions)}")');
gameArgs.urlVal = location.search || "?";
gameArgs.cp_pfAPIHost = gameArgs.dataHost = gameArgs.testRechargeHost = location.origin;
gameArgs.commentURL = location.origin + "/comments";
const query = new URLSearchParams(location.search);
if (query.get("debug") === "1") {
  gameArgs.debug = "true";
  gameArgs.log = query.get("log") ?? "ALL";
}
`;
}
