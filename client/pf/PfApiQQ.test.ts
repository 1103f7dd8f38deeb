/*
 * Runs the QQ adapter against the kit's host: rewarded videos, payment on iOS, reports, the
 * desktop icon and sharing. Tests compare the recorded operations, set answers to make one fail,
 * and use happen to play an event or a press of the message box.
 */
import { afterEach, expect, test, vi } from "vitest";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { answers, happen, leaveHost, settle, startHost, takeCalls } from "#test/kit/hosts";
import { PfApiQQ } from "./PfApiQQ";

afterEach(leaveHost);

/**
 * Taking the calls also empties the record, so the next look shows what came after.
 */
const operations = (): string[] => takeCalls().map(([operation]) => operation);

test("only a video that was watched to its end pays, and once", async () => {
  const adapter = startHost(PfApiQQ, { adUnits: "u0,u1" });
  const [first, second] = [vi.fn(), vi.fn()];
  takeCalls();
  adapter.showAd(0, "免费高级抽卡", first);
  // Closing early uses up the pending reward, so the full view reported next finds nothing to pay.
  happen("onClose", { isEnded: false });
  happen("onClose", { isEnded: true });
  expect(first).not.toHaveBeenCalled();
  // a second one takes the place of the first
  adapter.showAd(0, "免费高级抽卡", first);
  // The second request ends the first as not earned; of the two closings that follow, one pays the
  // second and the other finds nothing.
  adapter.showAd(1, "每日任务双倍", second);
  happen("onClose", { isEnded: true });
  happen("onClose", { isEnded: true });
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[0]]]);
  const units = takeCalls().filter(([operation]) => operation === "createRewardedVideoAd");
  expect(units.map(([, video]) => video)).toEqual(["u0", "u0", "u1"].map(adUnitId => ({ adUnitId })));
});

test("whoever has asked for a video presses nothing there until it has ended", () => {
  const adapter = startHost(PfApiQQ);
  const button = stage.addChild(new Container()).size(100, 100);
  button.on("click", button, () => adapter.showAd(0, "", () => {}));
  // Four taps in two rounds must ask for two videos: the second tap of a round meets a game that
  // is waiting, and an early closing lets the player press again.
  const tapTwice = (): void => {
    for (let tap = 0; tap < 2; tap++) pointer.tap(50, 50);
  };
  takeCalls();
  tapTwice();
  happen("onClose", { isEnded: false });
  tapTwice();
  expect(operations().filter(name => name === "createRewardedVideoAd")).toHaveLength(2);
  button.destroy();
});

test("a video that isn't there is fetched; one that can't be had is told", async () => {
  const adapter = startHost(PfApiQQ);
  takeCalls();
  // Showing fails both before and after the fetch, hence show, load, show and then the message to
  // the player.
  answers["show"] = null;
  adapter.showAd(0, "", () => {});
  await settle();
  expect(operations()).toEqual(["createRewardedVideoAd", "show", "load", "show", "message"]);
});

test("on iOS the customer service takes the payment", async () => {
  expect(startHost(PfApiQQ, {}, "android").canPay()).toBe(true);
  const adapter = startHost(PfApiQQ, { serviceQQ: "<8>" }, "iOS");
  takeCalls();
  // The box shows the first ten characters of the code, while the whole code, "<abc>" included, is
  // copied.
  adapter.processSDKRecharge('{"extstr":"0123456789<abc>"}');
  const text = "请复制以下付款码给客服进行充值<br/>客服QQ为&lt;8&gt;<br/>付款码为0123456789...";
  expect(takeCalls()).toEqual([["box", text]]);
  const copy = vi.spyOn(adapter, "copyStr").mockReturnValue();
  happen("confirm");
  expect(copy).toHaveBeenCalledWith("0123456789<abc>");
  // an order without a code is no order
  adapter.processSDKRecharge("{}");
  expect(takeCalls()).toEqual([["showToast", { title: "充值请求返回格式错误", icon: "none" }]]);

  // With hidePay set, paying on iOS is still closed after the login.
  const closed = startHost(PfApiQQ, { hidePay: "1" }, "iOS");
  closed.initSdkNLogin("", () => {});
  expect(closed.canPay()).toBe(false);
});

test("friends see the player's strength, once a day", () => {
  const adapter = startHost(PfApiQQ);
  // The mark of the day is stored under the player's id, so a random id makes sure that none is
  // there yet.
  LoginInfo.qid = `friend${Math.random()}`;
  takeCalls();
  adapter.sendRoleInfo();
  adapter.sendRoleInfo();
  const values = { KVDataList: [{ key: "combatValuex", value: "8000" }] };
  expect(takeCalls().filter(([operation]) => operation !== "save")).toEqual([["setUserCloudStorage", values]]);
});

test("the platform hears from where a new player came", async () => {
  const adapter = startHost(PfApiQQ);
  adapter.sendCreateRole("新人", 9, 1800);
  await settle();
  const source = { gameid: "11", serverid: 3, openid: "q1", rolename: "新人", sourceid: 1001 };
  expect(takeCalls().at(-1)).toEqual(["/SendSource.php", source]);
});

test("an icon on the desktop counts when the game was started from it", () => {
  const adapter = startHost(PfApiQQ);
  takeCalls();
  adapter.add2Desktop();
  expect(operations()).toEqual([]);
  adapter.canAddDesk = true;
  adapter.add2Desktop();
  happen("confirm");
  // Agreeing to add the icon isn't enough: deskAdded stays false until the game comes back with
  // scene 1023.
  expect([operations(), adapter.deskAdded]).toEqual([["box", "addDesktopIcon"], false]);
  happen("onShow", { scene: 1023, query: {} });
  expect(adapter.deskAdded).toBe(true);
});

test("the share menu and the colour sign are asked for only where they are known", () => {
  const adapter = startHost(PfApiQQ);
  takeCalls();
  LoginInfo.qid = "a&b";
  // canShare is still false here, so this call must leave no trace; the one setShare comes from
  // the second call.
  adapter.initShareConfig("来玩");
  adapter.canShare = true;
  adapter.initShareConfig("来玩");
  expect(takeCalls()).toEqual([["setShare", expect.objectContaining({ query: "qid=a%26b" })]]);

  adapter.addColorSign();
  // Now the host doesn't know the sign, so isSupport is asked and nothing follows; on another
  // AppPlatform not even that is asked.
  answers["recentColorSign"] = null;
  adapter.addColorSign();
  answers["getSystemInfoSync"] = { AppPlatform: "other" };
  adapter.addColorSign();
  expect(operations()).toEqual(["isSupport", "recentColorSign", "isSupport"]);
});
