/*
 * Checks the adapters of the messengers, WeChat and QQ, by starting each on a simulated host and
 * comparing the calls that reach it. The tests set what an operation answers, fire events of the
 * host with `happen`, and take the recorded calls. Taking empties the record, so a bare
 * `takeCalls()` drops what the start has sent and the next one sees new calls alone. An answer of
 * null makes an operation fail, undefined takes it away from the host. `leaveHost` runs after each
 * test, while listeners on the event bridge are taken off by the tests themselves.
 */
import { afterEach, expect, test, vi } from "vitest";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { UILayer } from "#client/game/display/master/ui/components/UILayer";
import { loadSubpack } from "#client/game/resource/loader/impl/platform";
import { page } from "#engine/host/page";
import { answers, happen, leaveHost, settle, startHost, takeCalls } from "#test/kit/hosts";
import { PfApi } from "./PfApi";
import { PfApiQQ } from "./PfApiQQ";
import { PfApiWX } from "./PfApiWX";

afterEach(leaveHost);

/**
 * Keeps the operation and its first argument alone, so an operation called without arguments reads
 * as `[name, undefined]`.
 */
const noted = (): unknown[] => takeCalls().map(([operation, first]) => [operation, first]);

test("the launch tells who invited the player; when he comes back, the game hears of it", () => {
  const changed = vi.fn();
  EventBridge.getMe().on("sceneChange", changed, changed);
  const cases: [new () => PfApi, query: object][] = [
    [PfApiWX, { masterId: "77" }],
    [PfApiQQ, { act: "coupons" }],
  ];
  // Both adapters start from the same launch. When the player comes back with another query,
  // WeChat's adapter keeps the launch's `masterId`, while QQ's takes the new `act`.
  for (const [Adapter, query] of cases) {
    const adapter = startHost(Adapter);
    expect([adapter.wxApp, adapter.scene, PfApi._masterId, UILayer.safeAreaTop]).toEqual([true, 1001, 77, 40]);
    happen("onShow", { scene: 1023, query: { act: "coupons" } });
    expect([adapter.scene, adapter.query]).toEqual([1023, query]);
  }
  // One event for each of the two adapters: the launch itself fires none.
  expect(changed).toHaveBeenCalledTimes(2);
  EventBridge.getMe().off("sceneChange", changed);
});

test("what the SDK can do decides what the player is offered", () => {
  const start = (Adapter: new () => PfApi, missing: string) => {
    const adapter = startHost(Adapter);
    // Has to be set before the login, since the abilities are asked for as soon as the SDK has
    // started.
    answers[missing] = null;
    adapter.initSdkNLogin("", () => {});
    const { canAddDesk, canShare, showLive, canService } = adapter;
    return [canAddDesk, canShare, showLive, canService];
  };
  // The order is desk, share, live, service: refusing `setShare` costs QQ its sharing and leaves
  // the desk.
  expect(start(PfApiQQ, "setShare")).toEqual([true, false, false, false]);
  expect(start(PfApiWX, "liveTask")).toEqual([false, true, false, true]);
});

test("an update is fetched by the host, and each of its ends has a way on", async () => {
  const start = () => {
    startHost(PfApiWX).checkUpdateGame();
    // Drops the calls of the start, so the lists below begin with the update.
    takeCalls();
  };
  start();
  happen("onCheckForUpdate", { hasUpdate: true });
  happen("onUpdateReady");
  const box = { title: "更新提示", showCancel: false };
  // The simulated box is confirmed at once, which is why `applyUpdate` directly follows
  // `showModal`.
  expect(noted()).toEqual([
    ["showToast", { title: "检测到新版本，正在更新中...", icon: "none", mask: true, duration: 600_000 }],
    ["hideToast", undefined],
    ["showModal", { ...box, content: "新版本已经准备好，现在重启游戏进行体验" }],
    ["applyUpdate", undefined],
  ]);
  happen("onUpdateFailed");
  expect(noted()).toEqual([
    ["hideToast", undefined],
    ["showModal", { ...box, content: "新版本下载失败，请重启游戏再尝试更新" }],
    ["exitMiniProgram", undefined],
  ]);
  happen("onCheckForUpdate", { hasUpdate: false });
  expect(noted()).toEqual([["showToast", { title: "版本信息检测错误，请重启游戏再试", icon: "none" }]]);

  // an old host only tells
  const adapter = startHost(PfApiQQ);
  answers["getUpdateManager"] = undefined;
  adapter.checkUpdateGame();
  expect(JSON.stringify(takeCalls().at(-1))).toContain("游戏有版本更新");
});

test("code comes in packages of the host", async () => {
  const adapter = startHost(PfApiWX);
  const progress = vi.fn();
  await loadSubpack(adapter, "gamePlay", progress);
  happen("onProgressUpdate", { totalBytesWritten: 1, totalBytesExpectedToWrite: 4 });
  // One byte of four reaches the caller as 0.25.
  expect([takeCalls().at(-1), progress.mock.calls]).toEqual([["loadSubpackage", { name: "gamePlay" }], [[0.25]]]);
});

test("sharing pays only when it was done", () => {
  // Called with an empty icon, WeChat's adapter passes it on empty, while QQ's puts a picture of
  // its own in its place.
  const cases: [new () => PfApi, icon: RegExp][] = [
    [PfApiWX, /^$/],
    [PfApiQQ, /icon\/bg_share\.jpg\?v=/],
  ];
  for (const [Adapter, icon] of cases) {
    const adapter = startHost(Adapter);
    const shared = vi.fn();
    takeCalls();
    adapter.shareGame("来玩", "", shared);
    // The invitation carries the id of the player who shares, 501, so that whoever follows it can
    // be counted as his guest.
    const content = { title: "来玩", icon: expect.stringMatching(icon), query: "masterId=501" };
    expect([takeCalls(), shared.mock.calls]).toEqual([[["share", content]], [[{ retCode: 0 }]]]);
    answers["share"] = null;
    adapter.shareGame("来玩", "", shared);
    // The count stays at 1: a failed share shows a toast and doesn't call back.
    expect([takeCalls().at(-1)?.[1], shared.mock.calls.length]).toEqual([{ title: "分享失败", icon: "none" }, 1]);
  }
});

test("the host does what a page would", async () => {
  startHost(PfApiWX, { errorLogPath: "/errors" });
  takeCalls();
  expect(await page.copy("501")).toBe(true);
  answers["setClipboardData"] = null;
  expect(await page.copy("501")).toBe(false);
  page.reload();
  // Without a way to restart, the second reload can only end the game, hence `exitMiniProgram`
  // after `restartMiniProgram`.
  answers["restartMiniProgram"] = undefined;
  page.reload();
  happen("onError", { message: "a&b", stack: "at c" });
  await settle();
  // The message holds a `&` on purpose: unencoded, it would cut the parameter in two.
  expect(takeCalls().map(([operation]) => operation)).toEqual([
    ...["setClipboardData", "setClipboardData", "restartMiniProgram", "exitMiniProgram"],
    `/errors?errorInfo=${encodeURIComponent("慕容雪--->a&b\nat c")}&`,
  ]);
});

test("WeChat opens paying by the role's level, and has a customer service", () => {
  const adapter = startHost(PfApiWX, { hideFollow: "1" });
  expect([adapter.canFollow, adapter.canAddFav]).toEqual([false, true]);
  const changed = vi.fn();
  // Listens before the login, because the login already fires the first of the three changes
  // counted below.
  EventBridge.getMe().on("canPayChange", changed, changed);
  adapter.initSdkNLogin("", () => {});
  expect(adapter.canPay(true)).toBe(false);
  takeCalls();
  adapter.sendRoleInfo();
  const server = { serverid: 3, servername: "晨星" };
  const role = { roleid: 501, rolename: "慕容雪", ...server, rolevip: 2, rolepower: 8000, rolelevel: 30 };
  expect([adapter.canPay(), takeCalls().at(-1)]).toEqual([true, ["check", role]]);
  answers["check"] = null;
  adapter.sendLevelChange();
  // The three changes are the login, which closes paying, the check that opens it, and the refused
  // check after the level change, which closes it again.
  expect([adapter.canPay(), changed.mock.calls.length]).toEqual([false, 3]);
  EventBridge.getMe().off("canPayChange", changed);

  adapter.navi2Service();
  adapter.initShareConfig("来玩");
  expect(takeCalls().slice(-2)).toEqual([
    ["jumpService", { title: "", path: "", img: "" }],
    ["setShare", { title: "来玩", icon: "", query: "masterId=501" }],
  ]);
});
