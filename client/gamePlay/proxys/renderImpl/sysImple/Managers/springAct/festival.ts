import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Messenger } from "#client/pf/miniGameHosts";
import { PfApi } from "#client/pf/PfApi";
import { URLVariables } from "#client/simAPI/URLVariables";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { Logger } from "#client/vudra/tools/log/Logger";
import { stWechatShare } from "#messages/codes";
import { SysRef } from "#sys/SysRef";

// What the event has to do with the platform on which the game runs.

declare module "#client/pf/miniGameHosts" {
  interface Launch {
    /** The address within the host by which the game was opened. */
    path?: string;
  }
  interface Messenger {
    /** Opens a page of the platform's own. */
    openActivity?(page: { url: string; success(): void; fail(reason: unknown): void }): void;
  }
}

/** A page has none, or one that can do less. */
const host = (): Partial<Messenger> | undefined => globalThis.qq;

/** With what the player has come: the values of the host's link, or else those of the page's address. */
export function launchValues(): ReadonlyMap<string, string> {
  const path = host()?.getLaunchOptionsSync?.().path;
  return path ? new URLVariables(path.split("?")[1] ?? "") : (LoginInfo.urlVal ?? new Map());
}

/** The code that brings the event's gift to those who have come for it; a build may set another one. */
export const giftCode = (): string => GameArgs.text("festivalGiftCode") ?? "pqbt2931";

/** Whether the player has come for the gift of the code. */
export const comesForGift = (): boolean =>
  [LoginInfo.urlVal?.get("act"), PfApi.getMe().query["act"]].includes("coupons");

const pageQuery = new URLSearchParams({
  _nav_alpha: "0",
  _nav_txtclr: "ffffff",
  _nav_titleclr: "ffffff",
  _nav_anim: "true",
  r: "1",
  _wv: "3",
  _wwv: "4",
});

/** Opens the platform's own page of the festival, where it has one. */
export function openFestivalPage(): void {
  const [qq, address] = [host(), GameArgs.text("festivalHost")];
  if (!qq?.openActivity || !address) return SendMsgTools.message("当前平台没有新春会场");
  const log = (text: string): void => Logger.getMe().debug(text, "festival");
  qq.openActivity({
    url: `${address}/v2/vip/tx/p/7445_480816ae?${pageQuery}`,
    success: () => log("打开新春会场成功"),
    fail: reason => log(`打开新春会场失败：${JSON.stringify(reason)}`),
  });
}

/** Shares the event; the share hub counts that. */
export function shareFestival(): void {
  const report = (): void => SysRef.wechatShareManager?.onChick(undefined, stWechatShare.OP_ADD);
  PfApi.getMe().shareGame("登录送现金红包，免费提现", "", report);
}
