/*
 * Runs the portal launchers against fake SDKs and checks both ends: what the SDK or payment page
 * receives, and what the player is told. Messages, alerts and page changes are spies, so `told`
 * can gather every text of a case. `LoginInfo` and `gameArgs` are filled anew before each test,
 * since the launchers read them when they are called.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { page } from "#engine/host/page";
import { PortalPayments } from "./PortalPayments";

/**
 * The values carry `&` and `|` on purpose: they would split a query or a joined text if they
 * weren't encoded.
 */
const order = { id: 8, productName: "元宝&钻石", orderAmount: 6, otherInfo: "a|b", money: 6, extra: "a&b" };
const reply = JSON.stringify(order);

const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
const alert = vi.spyOn(page, "alert").mockReturnValue();
const goTo = vi.spyOn(page, "goTo").mockReturnValue();
const settings = { portalPayHost: "https://pay", portalOrigins: "https://a,https://b" };

beforeEach(() => {
  // Clears the recorded calls but keeps the mocked return values, so the spies still hold back the
  // real functions.
  vi.clearAllMocks();
  vi.stubGlobal("gameArgs", settings);
  Object.assign(LoginInfo, {
    appID: "11",
    qid: "q&1",
    loginRole: "慕容雪",
    channel: "9",
    client: "h5",
    _sid: 3,
    mpf: 1,
  });
});
afterEach(() => void vi.unstubAllGlobals());

/** What the player was told. */
const told = () => [...message.mock.calls, ...alert.mock.calls].flat();

test("the player hears how the portal's payment ended", () => {
  // An empty list means that the player hears nothing. The codes differ by portal: 0 is quiet for
  // one launcher and a failure for another.
  const cases: [launcher: keyof typeof PortalPayments, answer: unknown[], text: string[]][] = [
    ["processXHBRecharge", [{ code: -1 }], ["充值失败"]],
    ["process168Recharge", [{ code: 0 }], []],
    ["process4177Recharge", [0, "已支付"], ["已支付"]],
    ["process188wanRecharge", [{ errno: 0 }], []],
    ["process188wanRecharge", [{ errno: 4 }], ["充值失败"]],
    ["processDangleRecharge", [{ code: 0 }], ["充值失败"]],
    ["processSoeasyRecharge", [{ code: 0 }], []],
    ["processVIVORecharge", ['{"code":-4}'], ["支付结果请求超时"]],
    ["processVIVORecharge", ["?"], ["充值请求返回格式错误"]],
  ];
  for (const [launcher, answer, text] of cases) {
    // Without this, `told` would still hold the texts of the case before.
    vi.clearAllMocks();
    // The portal's callback is the last argument in all of these SDK calls, so the fake answers
    // through it at once, whatever stands before it.
    const pay = vi.fn((...args: unknown[]) => (args.at(-1) as (...answer: unknown[]) => void)(...answer));
    LoginInfo.pfSDK = { pay, call: pay };
    (PortalPayments[launcher] as (reply: string) => void)(reply);
    expect([pay.mock.lastCall, told()], launcher).toEqual([expect.arrayContaining([order]), text]);
    (PortalPayments[launcher] as (reply: string) => void)("no order");
    // The count stays at 1: a reply that can't be read never gets as far as the SDK, and the
    // player is told so.
    expect([pay.mock.calls.length, told().at(-1)]).toEqual([1, "充值请求返回格式错误"]);
  }
});

test("some portals want more than the order", () => {
  const pay = vi.fn();
  LoginInfo.pfSDK = { pay, goToPay: pay, paygame: pay, emit: pay, BUY_START: "buy" };
  PortalPayments.processBearRecharge('{"productId":4,"extra":"e"}');
  PortalPayments.processChangDuRecharge('{"shopitemid":4,"amount":6,"ts":5,"exdata":"e"}');
  PortalPayments.process360Recharge(reply);
  PortalPayments.process1758Recharge('{"result":1,"data":{"paySafecode":"c"}}');
  // Takes a product id instead of a reply. The transaction id is then the client version followed
  // by the seconds of the clock, ten digits.
  PortalPayments.processAwyRecharge(4);
  expect(pay.mock.calls).toEqual([
    ["11", 4, "q&1", "慕容雪", "e"],
    ["11", "q&1", 4, 6, 3, 5, "e", "h5"],
    ["buy", order],
    [{ paySafecode: "c" }, expect.any(Function)],
    [
      { pid: 4, txid: expect.stringMatching(/^INTERNAL\d{10}$/), userdata: `3|${encodeURIComponent("慕容雪")}|1` },
      expect.any(Function),
    ],
  ]);
  PortalPayments.process1758Recharge("?");
  // The five launches before said nothing, so this is the one text of the test.
  expect(told()).toEqual(["预充值返回内容错误"]);
});

test("a payment page gets every value whole", () => {
  PortalPayments.processIfengRecharge('{"a&b":"c=d"}');
  PortalPayments.processSogouRecharge(reply);
  const [[first], [second]] = goTo.mock.calls;
  // Name and value are both encoded, and each pair closes with its own `&`, the last one too.
  expect(first).toBe("https://pay/wappay/index?a%26b=c%3Dd&");
  const { origin, pathname, searchParams } = new URL(second);
  expect([origin + pathname, Object.fromEntries(searchParams)]).toEqual([
    "https://pay/h5game/pay/prepay",
    {
      ...{ gouzaiId: "q&1", thirdOrderId: "8", productName: "元宝&钻石", orderAmount: "6" },
      ...{ gid: "11", channel: "9", orderAttach: "a|b" },
    },
  ]);

  // With a `gameBox` on the page the same reply goes to the app. It takes three values, so order
  // id and extra text travel as one: `8attach:a|b`.
  const sogouPay = vi.fn();
  vi.stubGlobal("portalPage", { gameBox: { sogouPay } });
  PortalPayments.processSogouRecharge(reply);
  expect([PortalPayments.inSogouApp(), sogouPay.mock.lastCall]).toEqual([true, [6, "元宝&钻石", "8attach:a|b"]]);
});

test("a video portal's page hears of the order, and no other page does", () => {
  const postMessage = vi.fn();
  vi.stubGlobal("window", { parent: { postMessage } });
  PortalPayments.processIQYRecharge(reply);
  // The message is built like a query: the account `q&1` becomes `q%261`, and the two origins of
  // `portalOrigins` get the same text.
  const text = "game_id=11&user_id=q%261&server_id=3&money=6&extra_param=a%26b";
  expect(postMessage.mock.calls).toEqual([
    [text, "https://a"],
    [text, "https://b"],
  ]);
});
