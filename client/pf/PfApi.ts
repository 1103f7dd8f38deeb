import { restart } from "#client/game/acg/bootstrap/failure";
import { Global } from "#client/game/acg/bootstrap/Global";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { PlatForm } from "#client/game/acg/login/business/PlatForm";
import { gamePlay } from "#client/game/acg/render/gamePlay";
import { managers } from "#client/game/acg/render/managers";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Platform } from "#client/game/resource/loader/impl/platform";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SimAPI } from "#client/simAPI/SimAPI";
import { URLVariables } from "#client/simAPI/URLVariables";
import { findClass } from "#client/vudra/tools/classes";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { device } from "#engine/host/device";
import { page } from "#engine/host/page";
import { loader } from "#engine/load/Loader";
import type { Label } from "#engine/text/Label";
import { adapterOf } from "./adapters";
import { readRecord } from "./records";

/** What is bought for money: a row of the recharge table. */
export interface Goods {
  readonly id: number;
}

/** Hears whether the service rejects a text, what to use in its place, and whether only its sender may see it. */
export type TextVerdict = (blocked: boolean, text: string, onlySelf?: boolean) => void;

/** What a prepared order holds is between the order service and the host's SDK. */
export type Order = { [field: string]: unknown };

type Done = () => void;

/**
 * The one door between the game and the host on which it runs. This class is the whole behaviour on hosts without an SDK,
 * where most operations have nothing to do or succeed at once; each other host has a subclass.
 */
export class PfApi implements Platform {
  protected static _ins?: PfApi;
  /** The player who invited this one. */
  static _masterId = 0;

  canShare = false;
  canAddFav = false;
  canAddDesk = false;
  canFollow = false;
  canService = false;
  pfVIP = false;
  covered = false;
  /** The host runs mini-games: code comes in its packages, and there is no page. */
  wxApp = false;
  showPFMoney = false;
  showAppHome = false;
  showLogout = false;
  showSwitchAccount = true;
  showLogin = false;
  showLive = false;

  protected _canPay = true;
  protected _onceShareCB?: Done;
  protected _pfMoney = 0;
  protected _scene = 0;
  protected _query: { readonly [key: string]: string } = {};
  protected _adID?: readonly string[];
  private _pfMoneyLabs: Label[] = [];

  // ---- which adapter there is

  /** Takes over the page's settings about the platform and makes the adapter. */
  static initPfInfo(): void {
    const read = (key: string): string | undefined => GameArgs.args?.[key]?.toString();
    Global.CVER = read("cver") ?? Global.CVER;
    Global.URL_VAL = read("urlVal") ?? "";
    PlatForm.curPF = read("pf") ?? PlatForm.curPF;
    LoginInfo.parseInfo(Global.URL_VAL);
    PfApi.getMe();
  }

  static getMe(): PfApi {
    PfApi._ins ??= new (findClass<PfApi>(adapterOf(PlatForm.curPF, Global.CVER) ?? "") ?? PfApi)();
    return PfApi._ins;
  }

  /** Whether the screen of an iOS device has a notch. */
  static hasIOSSafeArea(): boolean {
    const { width, height, availHeight } = globalThis.screen;
    return height / width > (height === availHeight ? 1.8 : 1.65);
  }

  /** Reads who invited the player from the parameter "query", such as "masterId:5_newPlayer:1". */
  static parseInfo(url: string): void {
    const query = new URLVariables(url.split("?")[1] ?? "").get("query") ?? "";
    const pairs = new URLVariables(query.replaceAll("_", "&").replaceAll(":", "="));
    PfApi._masterId = numberIn(pairs.get("masterId"));
    LoginInfo.newPlayer = numberIn(pairs.get("newPlayer")) !== 0;
  }

  parseQuery(query: { readonly masterId?: string }): void {
    PfApi._masterId = numberIn(query.masterId);
  }

  get scene(): number {
    return this._scene;
  }

  get query(): { readonly [key: string]: string } {
    return this._query;
  }

  // ---- login and the game itself

  /** Logs the player in at the host, which may answer with a check text of its own. */
  initSdkNLogin(url: string, done: (checkText?: string) => void): void {
    LoginInfo.imei = LoginInfo.qid;
    this.showLive = true;
    this.canFollow = true;
    this.canShare = true;
    this.canAddFav = true;
    this.canAddDesk = true;
    PfApi.parseInfo(url);
    done();
  }

  /** The host's SDK is ready. */
  checkSdkLogin(): void {}

  sdkLogOut(): void {}

  sdkSwitchAccount(): void {
    this.reloadGame();
  }

  reloadGame(): void {
    restart();
  }

  go2AppHome(): void {}

  configGameArgs(done: Done): void {
    done();
  }

  loadSubpack(..._package: Parameters<Platform["loadSubpack"]>): void {}

  checkUpdateGame(): void {
    page.alert(`游戏有版本更新，请重启游戏体验(当前${Global.clientVer})`);
  }

  getSubChannelID(): string {
    return LoginInfo.sub_channel;
  }

  // ---- reports to the host

  sendSelectSvr(): void {}

  sendCreateRole(_name: string, _id: number, _createTime: number): void {}

  sendRoleInfo(): void {}

  sendLevelChange(): void {}

  sendLogout(): void {}

  // ---- rewarded videos

  get supportAd(): boolean {
    const openDay = Number(GameArgs.args?.["adOpenDay"] || Number.NaN);
    return Boolean(GameArgs.args?.["showAd"]) && openDay <= world.data.openSrvDay;
  }

  /** Where there are none, what they promise is given at once. */
  get hasVideos(): boolean {
    return false;
  }

  getAdID(position: number): string {
    return String(position);
  }

  /** Shows a video; `rewarded` runs only when the player has earned what it promises. */
  showAd(position: number, _rewardName: string, rewarded: (result: unknown) => void, _count = 1): void {
    const unit = this.getAdID(position);
    this.submitAd(unit, 0, 0);
    this.submitAd(unit, 1, 0);
    rewarded(JSON.stringify({ type: 0, ret: 0 }));
  }

  /** Reports a video before it is shown (event 0) and after it (event 1). */
  submitAd(unit: string, event: number, ret: number): void {
    this.post("/getInfo/getAdvert.php", {
      appid: LoginInfo.appID,
      guid: LoginInfo.loginOnlyID,
      rolename: LoginInfo.loginRole,
      advertid: unit,
      ret,
      eventtime: Math.floor(Date.now() / 1000),
      event,
    });
  }

  // ---- sharing, following, favourites, desktop

  /** What a shared link tells of its sender. */
  get shareArgs(): string {
    return `masterId=${LoginInfo.loginOnlyID}`;
  }

  get gameIcon(): string {
    return loader.addressOf(getFullResUrl("icon", "gameicon.png"));
  }

  initShareConfig(_title: string, _image?: string, _shared?: Done): void {}

  shareGame(_title: string, _image: string, shared?: (result: { retCode: number }) => void, done?: Done): void {
    done?.();
    shared?.({ retCode: 0 });
  }

  follow(done: Done): void {
    LoginInfo.followed = true;
    done();
  }

  queryFollowState(done: Done): void {
    done();
  }

  initAddFavConfig(): void {}

  add2Fav(done: (result: { result: number }) => void): void {
    done({ result: 0 });
  }

  /** The game was started from an icon on the desktop. */
  get deskAdded(): boolean {
    return true;
  }

  add2Desktop(): void {}

  addColorSign(): void {}

  // ---- other services of the host

  copyStr(text: string): void {
    void gamePlay("ClipBoard").getMe().copy(text);
  }

  /** @param _type what the text is: 0 short texts, 1 chat, 2 role name, 3 guild name, 4 guild notice */
  checkContentSensitive(text: string, verdict: TextVerdict, _type = 0, _more?: object): void {
    verdict(false, text);
  }

  navi2Service(): void {}

  navi2Auth(): void {}

  queryCoverState(): void {}

  checkSendMsg2Friends(): void {}

  checkLevLimitedSys(): void {}

  checkGetPfGift(): void {}

  // ---- paying

  /** Whether paying is open; tells the player when it isn't and he should know. */
  canPay(tell = false): boolean {
    if (tell && !this._canPay) SendMsgTools.message("充值未开放");
    return this._canPay;
  }

  /** Buys something for money. */
  checkRecharge(goods: Goods, extra = "", _flag?: boolean): void {
    if (Global.CVER === Global.CVER_GOOGLE) return gamePlay("TestRechargeManager").getMe().recharge(goods, extra);
    if (GameArgs.isWebPay !== "1" || !device.iOS) return this.rechargeReq(goods, extra);
    managers.payManager?.openMe();
    managers.payManager?.addData(goods, extra);
  }

  webPay(goods: Goods, extra = ""): void {
    this.rechargeReq(goods, extra, false);
  }

  /** Has the platform prepare an order, and pays it. */
  rechargeReq(goods: Goods, extra = "", _flag = true): void {
    if (!this.canPay(true)) return;
    const order = {
      goodsid: goods.id,
      accountid: LoginInfo.qid,
      zoneid: LoginInfo.srvCfg?.id ?? 0,
      zonename: LoginInfo.srvName,
      rolenameinfo: LoginInfo.loginRole,
      mpf: LoginInfo.mpf,
      imei: LoginInfo.imei,
      payIP: LoginInfo.clientIP,
      exts: extra,
    };
    const pay = (prepared: string): void => {
      this.processSDKRecharge(prepared);
      this.queryPFMoney();
      this.updatePFMoney();
    };
    const path = `/rechargeapi/is_recharge${encodeURIComponent(Global.CVER)}.php`;
    this.post(path, order, pay, () => page.alert("充值请求失败"));
  }

  /** Pays a prepared order. */
  processSDKRecharge(reply: string): void {
    this.parseJsonRet(reply);
  }

  parseJsonRet(reply: string): Order | undefined {
    const order = readRecord<Order>(reply);
    if (!order) page.alert("充值请求返回格式错误");
    return order;
  }

  // ---- the host's own money

  rmb2PFMoneyDesc(amount: number): string {
    return `${amount}元`;
  }

  queryPFMoney(): void {}

  /** Keeps a label up to date with what the player has. */
  bindPFMoney2Lab(label: Label): void {
    if (!this._pfMoneyLabs.includes(label)) this._pfMoneyLabs.push(label);
    label.text = this.getPfMoneyStr(this._pfMoney);
  }

  updatePFMoney(): void {
    for (const label of this._pfMoneyLabs) label.text = this.getPfMoneyStr(this._pfMoney);
  }

  getPfMoneyStr(amount: number): string {
    if (amount === 10_000) return "1万";
    return amount > 10_000 ? `${(amount / 10_000).toFixed(2)}万` : String(amount);
  }

  /** Asks a service of the platform; the reply is a text. */
  protected post(path: string, body: object, done?: (reply: string) => void, failed?: Done): void {
    void SimAPI.sendURLRequest(LoginInfo.cp_pfAPIHost + path, JSON.stringify(body), "text", done, failed, "post");
  }
}

const numberIn = (text?: string): number => Number.parseInt(text ?? "", 10) || 0;
