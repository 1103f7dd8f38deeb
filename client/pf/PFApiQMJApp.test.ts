/*
 * Checks the adapter of the native app shell by the messages that it sends over the bridge and by
 * what it makes of the answers. An entry in `answers` is the shell's reply to the message of that
 * name, and `takeCalls` gives the messages since it was last called. Replies may arrive later, so
 * tests await `settle` before they look at the outcome. The system is Android-like unless "iOS" is
 * given, which changes the names of messages that have an argument.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { registerClass } from "#client/vudra/tools/classes";
import { answers, leaveHost, settle, startHost, takeCalls } from "#test/kit/hosts";
import { PFApiQMJApp } from "./PFApiQMJApp";
import { PfApiHW } from "./PfApiHW";

afterEach(leaveHost);

/**
 * Has no `ver`, so the login has to fill in "0_0", and its anti-addiction status 2 must end up in
 * `LoginInfo.verify`.
 */
const USER = { openid: "o1", sign: "s1", channelid: 9, timeStamp: 5, antiAddictionStatus: 2 };

test("the shell starts its SDK, tells the device, and hears the back button", () => {
  startHost(PfApiHW);
  globalThis.appShell?.onBack?.();
  // The notch isn't asked about here, as that takes both iOS and `dealSA`.
  const started = ["createClass", "init", "getDeviceID", "exit"];
  expect(takeCalls().map(([message]) => message)).toEqual(started);

  startHost(PFApiQMJApp, { dealSA: "1" }, "iOS");
  PFApiQMJApp.callNative("copyStr", "501");
  expect(takeCalls()).toEqual([
    ...[["createClass", "JSBridge"], ["init"], ["getDeviceID"], ["isIPhoneNotchScreen"]],
    ["copyStr:", "501"],
  ]);
  // The answer about the notch sets the margin; the start itself leaves it alone.
  expect(UILayer.safeAreaTop).toBe(88);
});

test("a login that comes too early waits for the shell's SDK", async () => {
  const adapter = startHost(PFApiQMJApp);
  const done = vi.fn();
  answers["login"] = JSON.stringify(USER);
  takeCalls();
  adapter.initSdkNLogin("", done);
  // The first early tap sends nothing at all; the hint comes with the second.
  expect(takeCalls()).toEqual([]);
  adapter.initSdkNLogin("", done);
  expect(takeCalls()).toEqual([["toastMsg", "sdk尚未初始化完成无法登录"]]);
  // as the shell calls it
  globalThis.pf?.PfApi.getMe().checkSdkLogin();
  // another tap meanwhile
  adapter.initSdkNLogin("", done);
  await settle();
  // Two logins were sent, one by the shell's call and one by the last tap, and both are answered,
  // yet the game goes on once.
  expect(done).toHaveBeenCalledOnce();
  expect([LoginInfo.verify, LoginInfo.userData?.ver]).toEqual([2, "0_0"]);
  takeCalls();
  // A repeated call from the shell must not log in a player who is already known.
  adapter.checkSdkLogin();
  expect(takeCalls()).toEqual([]);
});

test("without a shell the player hears that he can't log in", () => {
  const adapter = startHost(PFApiQMJApp);
  LoginInfo.pfSDK = undefined;
  adapter.initSdkNLogin("", () => {});
  expect(takeCalls().at(-1)).toEqual(["alert", "sdk登录失败"]);
});

test("only a watched video pays; the units are those of the player's ad application", async () => {
  vi.spyOn(console, "error").mockReturnValue();
  // The first report, 0, is made when the video opens. Only a reply of type 0 adds a second with
  // its `ret`, so an unwatched video gives `[0, 3]` and an unreadable reply just `[0]`.
  const cases: [reply: string, pays: boolean, told: unknown[]][] = [
    ['{"type":0,"ret":0}', true, [0, 0]],
    ['{"type":0,"ret":3}', false, [0, 3]],
    ['{"type":1,"ret":0}', false, [0]],
    ["closed", false, [0]],
  ];
  for (const [reply, pays, told] of cases) {
    const adapter = startHost(PFApiQMJApp, { adUnits: "a0", adUnits2: "b0", adAppID2: "77" });
    // A number here and text in the settings: they must still match, or the unit would be "a0".
    LoginInfo.userData = { adAppID: 77 };
    const rewarded = vi.fn();
    takeCalls();
    answers["showAd"] = reply;
    adapter.showAd(0, "宝箱奖励", rewarded, 2);
    await settle();
    const calls = takeCalls();
    const video = JSON.parse(String(calls.find(([message]) => message === "showAd")?.[1]));
    expect(video).toEqual({ roleID: "501", adID: "b0", rwdName: "宝箱奖励", rwdCnt: 2 });
    const events = calls.filter(([path]) => path === "/getInfo/getAdvert.php").map(([, event]) => event);
    expect(events.map(event => (event as { ret: number }).ret)).toEqual(told);
    // The player gets a message only after the unreadable reply; an unwatched video just brings no
    // reward.
    expect([rewarded.mock.calls.length === 1, calls.some(([name]) => name === "message")], reply).toEqual([
      ...[pays, reply === "closed"],
    ]);
  }
});

test("the shell pays; on test channels test money does", () => {
  const pay = (settings: object, system?: "iOS") => {
    const adapter = startHost(PFApiQMJApp, settings, system);
    takeCalls();
    adapter.processSDKRecharge("order");
    return takeCalls();
  };
  // Web paying is on here too, but outside iOS it changes nothing.
  expect(pay({ iswebpay: "1" })).toEqual([["pay", "order"]]);
  expect(pay({ iswebpay: "0" }, "iOS")).toEqual([["pay:", "order"]]);
  expect(pay({ iswebpay: "1" }, "iOS")).toEqual([["shareData:", "order"]]);

  const recharge = vi.fn();
  class TestRechargeManager {
    static getMe = () => ({ recharge });
  }
  // The adapter finds the manager by name at the time of paying, so it must be registered under
  // its full path.
  registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.Server.TestRechargeManager", TestRechargeManager);
  const adapter = startHost(PFApiQMJApp);
  Global.CVER = Global.CVER_QMJ_APP_TEST;
  adapter.checkRecharge({ id: 6 }, "2");
  // `Global` is shared by all tests. Putting the channel back before the assertion keeps a failure
  // here from spreading.
  Global.CVER = Global.CVER_INTERNAL;
  expect(recharge).toHaveBeenCalledExactlyOnceWith({ id: 6 }, "2");
});

test("other services are the shell's", () => {
  const adapter = startHost(PFApiQMJApp);
  takeCalls();
  for (const service of ["sdkLogOut", "sdkSwitchAccount", "reloadGame", "navi2Service", "navi2Auth"] as const)
    adapter[service]();
  // None of the messages has an argument, so flattening gives one name for each of the five
  // services.
  expect(takeCalls().flat()).toEqual(["logout", "logout", "logout", "showService", "showAuth"]);
});
