import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { page } from "#engine/host/page";
import type { MiniGameHost } from "./miniGameHosts";
import { SdkApi } from "./SdkApi";

/** Mini-games, which run in their host without a page. */
export abstract class MiniGameApi extends SdkApi {
  override wxApp = true;

  /** @param restart starts the game anew, or at least ends it */
  constructor(host: MiniGameHost, restart: () => void) {
    super();
    // the host does what a page would
    page.alert = title => host.showToast({ title, icon: "none" });
    page.reload = restart;
    page.copy = data =>
      new Promise(resolve => {
        host.setClipboardData({ data, success: () => resolve(true), fail: () => resolve(false) });
      });
  }
}

/** Sends the errors of which the host hears to the error log, where there is one. */
export function logErrors(host: MiniGameHost): void {
  const service = GameArgs.errorLogURL;
  if (!service) return;
  host.onError(({ message, stack }) => {
    const errorInfo = `${LoginInfo.loginRole}--->${message}\n${stack ?? ""}`;
    void SimAPI.sendURLRequest(service, { errorInfo }, "text");
  });
}
