/*
 * Plays through lost connections against the real panels, with the line, the sending and the
 * platform's answers replaced. A loss can reach the notice in two ways: through the wait of 2000
 * that handleDC starts, or through the host or browser showing the game again. The tests share one
 * manager and one panel, so every test begins with enter, and what the manager keeps for good has
 * to be put back by hand.
 */
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { Global } from "#client/game/acg/bootstrap/Global";
import { endLogin } from "#client/game/acg/login/endLogin";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { registerClass } from "#client/vudra/tools/classes";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { pass, startScreens, tap, tell } from "#test/kit/screens";
import type { diaoxianUI } from "#ui/diaoxianUI";
import { MessageBox } from "../messageBox/MessageBox";
import { DCTipPanel } from "./DCTipPanel";
import { ReconnectTip } from "./ReconnectTip";

startScreens();
/**
 * Object.assign returns the very object of ACGRender.net, so setting connected on it changes what
 * the game sees.
 */
const line = Object.assign(ACGRender.net!, { connected: true });
const send = vi.fn();
ACGRender._this = { send } as never;

const askVersion = vi.spyOn(SimAPI, "sendURLRequest");
const updateGame = vi.spyOn(PfApi.prototype, "checkUpdateGame").mockReturnValue();
const reload = vi.spyOn(PfApi.prototype, "reloadGame").mockReturnValue();

/** What the platform answers when it is asked for the game's version; nothing when it can't be reached. */
let version: string | undefined;
const tip = ReconnectTip.getMe();
const view = () => tip.uiLoader!.view as diaoxianUI;

/** The player is in the game, as after each login. */
function enter(): void {
  line.connected = true;
  tell("loginOK");
  tell("2.47", {});
  pass(1000);
}

function lose(): void {
  line.connected = false;
  tell("logicShowOffLine");
}

const comeBack = () => EventBridge.getMe().event("sceneChange");

beforeAll(() => {
  // The callbacks run before the call returns, as nothing is awaited, so a test can check right
  // after a tap.
  askVersion.mockImplementation(async (_url, _data, _type, done, failed) => {
    if (version) done?.(version as never);
    else failed?.("404");
  });
  // before there is a game there is nothing to come back to
  line.connected = false;
  // This has to precede the first enter, because the manager never sets _entered back to false.
  comeBack();
  expect(askVersion).not.toHaveBeenCalled();
  pass(5000);
});
beforeEach(() => {
  version = String(Global.clientVer);
  enter();
});
afterEach(() => {
  // Clearing forgets the recorded calls but keeps the implementations, which are given only once.
  vi.clearAllMocks();
});

test("the notice opens when the line stays dead, and its button logs in again", () => {
  lose();
  pass(1500);
  expect(tip.isOpen).toBe(false);
  // A repeated report doesn't restart the wait, since loginOK is already false: 1500 and 1200 make
  // 2700, which is past the 2000 counted from the first.
  tell("logicShowOffLine");
  pass(1200);
  expect([tip.isOpen, view().labDCTime.text]).toEqual([true, expect.stringMatching(/^\d\d:\d\d:\d\d$/)]);
  // Neither a failed request nor an answer that is no version leads to a login or an update; the
  // notice stays for another try.
  for (const none of [undefined, "<html>"]) {
    version = none;
    tap(view().sureBtn);
    expect([tip.isOpen, send.mock.calls, updateGame.mock.calls]).toEqual([true, [], []]);
  }
  version = String(Global.clientVer);
  tap(view().sureBtn);
  expect([askVersion.mock.lastCall?.[1], send.mock.calls]).toEqual([{ cver: Global.CVER }, [["DC_Login", undefined]]]);
  enter();
  expect(tip.isOpen).toBe(false);
});

test("a break that ends by itself is not told", () => {
  lose();
  pass(1000);
  line.connected = true;
  // With the 1000 before, this runs well past the 2000 at which the wait ends.
  pass(3000);
  expect([tip.isOpen, askVersion.mock.calls.length]).toEqual([false, 0]);
});

test.each([
  ["the host", comeBack],
  ["the browser", () => stage.event("visibility", true)],
])("a line that died before %s shows the game again is replaced silently; else he is asked", (_, comeBack) => {
  // The line still counts as connected at the return, and its loss is told only 500 later. The
  // browser's way also needs a frame to pass, because it goes through callLater.
  comeBack();
  pass(500);
  lose();
  pass(2100);
  expect([tip.isOpen, send.mock.calls]).toEqual([false, [["DC_Login", undefined]]]);
  // The mocked send brings no answer to the silent login, so in the end the player is asked after
  // all.
  tell("logicShowOffLine");
  pass(2500);
  expect(tip.isOpen).toBe(true);

  enter();
  lose();
  version = undefined;
  comeBack();
  // The notice is there after 500, long before the wait of 2000 could open it: the return itself
  // asked for the version and got none.
  pass(500);
  expect(tip.isOpen).toBe(true);
});

test("an old game can't come back", () => {
  lose();
  pass(2500);
  // A version other than the client's leads to the update instead of a login, and the notice
  // closes.
  version = "1";
  tap(view().sureBtn);
  expect([updateGame.mock.calls.length, send.mock.calls, tip.isOpen]).toEqual([1, [], false]);
});

test("nothing lies over the reason why the server lets nobody in", () => {
  lose();
  pass(2500);
  expect(tip.isOpen).toBe(true);
  registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.messageBox.MessageBox", MessageBox);
  registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.Others.ReconnectTip", ReconnectTip);
  endLogin("服务器维护中");
  tell("logicShowOffLine");
  pass(5000);
  expect(tip.isOpen).toBe(false);
});

/** In the game only a new page forgets that it is over. */
const forgetEnd = (): void => onTestFinished(() => void Reflect.set(SysRef.othersManager, "_isOver", false));

test("whoever is blocked while he plays isn't asked to come back", () => {
  forgetEnd();
  tell("1.15", { blocktype: 1 });
  lose();
  // Both ways to the notice are tried, first the wait and then the return.
  pass(5000);
  comeBack();
  expect([tip.isOpen, askVersion.mock.calls.length]).toEqual([false, 0]);
});

test("who logs in elsewhere can only begin anew here", () => {
  forgetEnd();
  tell("1.16", {});
  lose();
  pass(5000);
  comeBack();
  expect([tip.isOpen, askVersion.mock.calls.length, DCTipPanel.getMe().isOpen]).toEqual([false, 0, true]);
  const { labDCTime, labDCDesc, sureBtn } = DCTipPanel.getMe().uiLoader!.view as diaoxianUI;
  // The label that shows a time in the other notice carries the reason here.
  expect([labDCTime.text, labDCDesc.text]).toEqual(["你的账号已在其他设备登陆", ""]);
  tap(sureBtn);
  expect(reload).toHaveBeenCalledOnce();
});
