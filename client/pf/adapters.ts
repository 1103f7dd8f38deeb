import { Global } from "#client/game/acg/bootstrap/Global";
import { PlatForm } from "#client/game/acg/login/business/PlatForm";

const app = "pf.PFApiQMJApp";
const web = "pf.PfApiWeb";
const telmaro = "gamePlay.proxys.telmaro.PfApiTelmaro";

/** The adapter of each build of the publisher. */
const byBuild = new Map<string, string>([
  [PlatForm.QMJ, app],
  [PlatForm.QMJ_H5, web],
  [PlatForm.QMJ_WX, "pf.PfApiWX"],
  [PlatForm.QMJ_QQ, "pf.PfApiQQ"],
  [PlatForm.QMJ_HW, "pf.PfApiHW"],
  [PlatForm.QMJ_OPPO, "pf.PfApiOppo"],
]);

/** The adapter of each channel, for builds that name none. */
const byChannel = new Map<string, string>([
  [Global.CVER_TELMARO, telmaro],
  [Global.CVER_TELMARO_TEST, telmaro],
  [Global.CVER_QMJ_APP, app],
  [Global.CVER_QMJ_APP_TEST, app],
  [Global.CVER_QMJ_SC, app],
  [Global.CVER_QMJ_SC2, app],
  [Global.CVER_QMJ_SC3, app],
  [Global.CVER_QMJ_SC4, app],
  [Global.CVER_QMJ_IOS, web],
  [Global.CVER_WX, "pf.PfApiWX"],
]);

/** The full name of the adapter that fits the host; nothing where the base class does. */
export const adapterOf = (build: string, channel: string): string | undefined =>
  byBuild.get(build) ?? byChannel.get(channel);
