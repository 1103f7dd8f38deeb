import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { buildSetting } from "#client/pf/buildSettings";
import { type Goods, type Order, PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { PortalPayments } from "./PortalPayments";

/** Milliseconds in which a second tap is taken for the first. */
const PAUSE = 1500;

/** Where every purchase for money begins. What it brings, the features hear from the game server. */
export class EconomySrv extends PortalPayments {
  /** When somebody last wanted to buy something. */
  private static _lastTime = 0;
  private static _rechargeFrame?: HTMLIFrameElement;

  /** Buys a row of the recharge table; whether the host was asked. `choice` tells what the player wants in a pack. */
  static rechargeGoods(id: number, choice = ""): boolean {
    const goods = TplTable.getTbl("mydb_recharge_tbl").getTplInfo(id);
    return goods !== undefined && EconomySrv.gotoPrepay(goods, choice);
  }

  static gotoPrepay(goods: Goods, choice = ""): boolean {
    const now = Date.now();
    const passed = now - EconomySrv._lastTime;
    // a clock that was set back doesn't block the shop
    if (passed >= 0 && passed <= PAUSE) return false;
    EconomySrv._lastTime = now;
    if (ACGRender.myContext?.getProperty("system.recharge") !== "true") return false;
    PfApi.getMe().checkRecharge(goods, choice);
    return true;
  }

  static gotoGetCard(): boolean {
    return false;
  }

  static parseJsonRet(reply: string): Order | undefined {
    return PfApi.getMe().parseJsonRet(reply);
  }

  // ---- older ways to pay

  /** Orders something at the older service. */
  static recharge(goods: Goods, exts: string, done: (reply: string) => void): void {
    const order = new URLSearchParams({
      goodsid: String(goods.id),
      accountid: LoginInfo.qid,
      zoneid: String(LoginInfo.sid),
      rolenameinfo: LoginInfo.loginRole,
      mpf: String(LoginInfo.mpf),
      exts,
    });
    const path = `${buildSetting("orderFolder")}/qzoneapi/is_recharge${encodeURIComponent(Global.CVER)}.php`;
    const fail = (): void => page.alert("充值请求失败");
    void SimAPI.sendURLRequest(LoginInfo.cp_pfAPIHost + path, order.toString(), "text", done, fail, "post");
  }

  /** Pays in a frame that nobody sees. */
  static processIFrameRecharge(url: string): void {
    EconomySrv._rechargeFrame ??= addHiddenFrame();
    EconomySrv._rechargeFrame.src = url;
  }

  /** Pays in a window over the game. */
  static popRechargeWnd(url: string): void {
    const size = device.pc || device.iPad ? { width: 500, height: 600 } : {};
    globalThis.portalPage?.openWindow?.({ title: "充值钻石", url, ...size });
  }

  /** Products of both systems stand in one text, "iOS|others". */
  static getItemID(text: string): string {
    return text.split("|")[device.iOS ? 0 : 1] ?? "";
  }
}

function addHiddenFrame(): HTMLIFrameElement {
  const frame = document.createElement("iframe");
  frame.name = "tmp_frame";
  frame.hidden = true;
  document.body.append(frame);
  return frame;
}
