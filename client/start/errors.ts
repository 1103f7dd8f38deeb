import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { Logger } from "#client/vudra/tools/log/Logger";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { loader } from "#engine/load/Loader";

/** Sees that errors which nobody caught are heard: by the error-log service where there is one, else by the player. */
export function hearErrors(isDebug: () => boolean): void {
  const service = GameArgs.errorLogURL;
  page.onError(service && !device.iOS ? error => sendError(service, error) : alertOnce());
  if (service) return;
  loader.on("error", loader, (url: string) => {
    if (isDebug()) page.alert(`加载资源失败--》${url}`);
  });
}

function sendError(service: string, error: unknown): void {
  if (!(error instanceof Error)) return;
  const errorInfo = `${LoginInfo.loginRole}--->${error.message}\n${error.stack || error}`;
  void SimAPI.sendURLRequest(service, { errorInfo }, "text");
}

/**
 * An error that comes with every frame would else lock the page. What the browser reports without an error object is mostly
 * not the game's own; it only goes to the log.
 */
function alertOnce(): (error: unknown) => void {
  const told = new Set<string>();
  return error => {
    if (!(error instanceof Error)) return Logger.getMe().error(String(error));
    const text = `${error.message}\n${error.stack}`;
    if (told.has(text)) return;
    told.add(text);
    page.alert(text);
  };
}
