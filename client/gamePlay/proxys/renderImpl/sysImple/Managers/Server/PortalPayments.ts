/*
 * Turns replies of the order service into payments in web game portals. Most launchers come from
 * `launcher`, which parses the reply and passes the order to a short function that knows the
 * arguments and the answer codes of one SDK. Some go past the SDK, to a payment page or to an
 * object of the portal's page. The class keeps no state: `LoginInfo` must hold the login data, and
 * the SDK where one is used, before a launcher is called. Results aren't returned; the player
 * hears of them through messages or alerts.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { IQYAPI } from "#client/game/acg/bootstrap/impl/IQYAPI";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { buildSetting } from "#client/pf/buildSettings";
import { type Order, PfApi } from "#client/pf/PfApi";
import { readRecord } from "#client/pf/records";
import { page } from "#engine/host/page";
import type { BearSdk, ChangDuSdk, ChargeSdk, CodeSdk, EventSdk, NotedPaySdk, PaySdk, VivoSdk } from "./portalSdks";

const FAILED = "充值失败";

/** What the answers of Vivo mean. */
const vivoTexts = new Map([
  [0, "支付成功"],
  [-1, "支付取消"],
  [-2, "其他错误"],
  [-3, "参数错误"],
  [-4, "支付结果请求超时"],
  [-5, "非足额支付（充值成功，未完成支付）"],
  [-6, "初始化失败"],
]);

/** Makes a launcher: it reads what the order service has prepared and gives it to the portal's SDK. */
const launcher =
  <Sdk extends object>(pay: (order: Order, sdk: Sdk) => void) =>
  (reply: string): void => {
    // A reply that can't be read gives no order, and the launcher ends here without touching the
    // SDK.
    const order = PfApi.getMe().parseJsonRet(reply);
    // The SDK is looked up at the time of payment. The launchers are built when the class loads,
    // so a value taken then could be out of date. The cast isn't checked: each launcher must name
    // the type that fits its portal.
    if (order) pay(order, LoginInfo.pfSDK as Sdk);
  };

/** For the SDKs that see to the rest themselves. */
const handOver = launcher<PaySdk>((order, sdk) => sdk.pay(order, () => {}));

const payWithNote = launcher<NotedPaySdk>((order, sdk) =>
  sdk.pay(order, "", ({ code }) => {
    // Negative codes are failures; 0 and above stay silent.
    if (code < 0) page.alert(FAILED);
  }),
);

/** Leaves the game for the portal's own payment page. */
function payOnPage(path: string, values: object): void {
  const host = buildSetting("portalPayHost");
  // Without a host the address would be a path within the game's own site, so the player gets the
  // failure text and stays in the game.
  if (!host) return page.alert(FAILED);
  // Encodes name and value apart, so `{"a&b": "c=d"}` becomes `a%26b=c%3Dd&`. The extra arguments
  // that `map` passes are ignored by `encodeURIComponent`.
  const pairs = Object.entries(values).map(pair => `${pair.map(encodeURIComponent).join("=")}&`);
  page.goTo(`${host}${path}?${pairs.join("")}`);
}

/** Pays in web game portals. Each launcher takes the reply of the order service. */
export class PortalPayments {
  /**
   * These names share one function that passes the order on whole and ignores the portal's answer.
   * A change to `handOver` reaches them all.
   */
  static readonly processHortorRecharge = handOver;
  static readonly processDBH5Recharge = handOver;
  static readonly processYXITAIRecharge = handOver;
  static readonly process9GRecharge = handOver;
  static readonly process7724Recharge = handOver;
  static readonly process333Recharge = handOver;
  static readonly processZQYRecharge = handOver;
  static readonly processSoeasyRecharge = handOver;

  static readonly processXHBRecharge = payWithNote;
  static readonly process168Recharge = payWithNote;

  /**
   * The portal words its answer itself; the text is shown whatever the code says.
   */
  static readonly process4177Recharge = launcher<PaySdk<[code: unknown, text: string]>>((order, sdk) =>
    sdk.pay(order, (_code, text) => SendMsgTools.message(text)),
  );

  static readonly process188wanRecharge = launcher<PaySdk<[{ errno: number }]>>((order, sdk) =>
    sdk.pay(order, ({ errno }) => {
      // Here 0 means success, while the next launcher expects 1, so the two checks can't be
      // merged.
      if (errno !== 0) SendMsgTools.message(FAILED);
    }),
  );

  static readonly processDangleRecharge = launcher<PaySdk<[{ code: number }]>>((order, sdk) =>
    sdk.pay(order, ({ code }) => {
      if (code !== 1) page.alert(FAILED);
    }),
  );

  static readonly processVIVORecharge = launcher<VivoSdk>((order, sdk) =>
    sdk.call("pay", order, answer => {
      // This SDK answers with JSON text, so the answer goes through the same parser as the order,
      // which also reports text it can't read.
      const result = PfApi.getMe().parseJsonRet(answer);
      // `Number` lets the code come as -4 or "-4". Success has a text too, and a code outside the
      // map falls back to the general failure.
      if (result) SendMsgTools.message(vivoTexts.get(Number(result["code"])) ?? FAILED);
    }),
  );

  static readonly process360Recharge = launcher<EventSdk>((order, sdk) => sdk.emit(sdk.BUY_START, order));

  static readonly processSGH5Recharge = launcher<ChargeSdk>((order, sdk) => sdk.pay.charge(order));

  static readonly processSWH5Recharge = launcher<CodeSdk>((order, sdk) =>
    sdk.init(order, ({ code, qrcode }) => {
      // Code 1 doesn't mean paid: it brings a QR code that the portal's page has to show.
      if (code === 1) globalThis.portalPage?.showQRCode?.(qrcode);
      else page.alert(FAILED);
    }),
  );

  static readonly processBearRecharge = launcher<BearSdk>(({ productId, extra }, sdk) =>
    sdk.goToPay(LoginInfo.appID, productId, LoginInfo.qid, LoginInfo.loginRole, extra),
  );

  /**
   * The SDK takes its values by position, so their order here must stay as it is.
   */
  static readonly processChangDuRecharge = launcher<ChangDuSdk>(({ shopitemid, amount, ts, exdata }, sdk) => {
    const { appID, qid, sid, client } = LoginInfo;
    sdk.paygame(appID, qid, shopitemid, amount, sid, ts, exdata, client);
  });

  static readonly processIQYRecharge = launcher(order => IQYAPI.sendRecharge(order));

  static readonly processIfengRecharge = launcher(order => payOnPage("/wappay/index", order));

  /** Inside the portal's app, that pays; elsewhere a page does. */
  static readonly processSogouRecharge = launcher(({ id, productName, orderAmount, otherInfo }) => {
    const { payObject, gameBox } = globalThis.portalPage ?? {};
    // `payObject` goes first when the page has both objects. It takes id and extra text apart,
    // `gameBox` wants them joined.
    if (payObject) return payObject.activatePay(orderAmount, productName, id, otherInfo);
    if (gameBox) return gameBox.sogouPay(orderAmount, productName, `${id}attach:${otherInfo}`);
    const { qid: gouzaiId, appID: gid, channel } = LoginInfo;
    const order = { gouzaiId, thirdOrderId: id, productName, orderAmount, gid, channel, orderAttach: otherInfo };
    payOnPage("/h5game/pay/prepay", order);
  });

  static inSogouApp(): boolean {
    const { payObject, gameBox } = globalThis.portalPage ?? {};
    // Asks for the same two objects as `processSogouRecharge`, so it is true just when that
    // launcher stays off the payment page.
    return Boolean(payObject ?? gameBox);
  }

  /**
   * Not made with `launcher`, because the reply wraps its data beside a `result`: 1 means that the
   * order was prepared. Unreadable replies and other results get different texts, and neither
   * reaches the SDK.
   */
  static process1758Recharge(reply: string): void {
    const order = readRecord<{ result: number; data?: { paySafecode: string } }>(reply);
    if (!order) return page.alert("预充值返回内容错误");
    if (order.result !== 1) return page.alert(FAILED);
    (LoginInfo.pfSDK as PaySdk).pay({ paySafecode: order.data?.paySafecode }, () => {});
  }

  /** The portal prepares the order itself. */
  static processAwyRecharge(pid: number | string): void {
    const txid = `${Global.CVER}${Math.floor(Date.now() / 1000)}`;
    // The role's name is encoded because `|` separates the parts; a `|` in the name becomes `%7C`
    // and can't add a fourth part.
    const userdata = [LoginInfo.sid, encodeURIComponent(LoginInfo.loginRole), LoginInfo.mpf].join("|");
    (LoginInfo.pfSDK as PaySdk).pay({ pid, txid, userdata }, () => {});
  }
}
