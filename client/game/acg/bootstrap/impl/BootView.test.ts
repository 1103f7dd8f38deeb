/*
 * Tests the loading screen as a player meets it: a real BootView on the stage, with a leader that
 * merely records what is sent. Each view is opened by openView with its own page settings, and
 * then driven through progress reports, link events and clicks. The first test covers the bar and
 * the reload link, the second what settings and platform show or hide.
 */
import { expect, test, vi } from "vitest";
import { PlatForm } from "#client/game/acg/login/business/PlatForm";
import type { LoadProgress } from "#client/game/resource/loader/ResLoader";
import { PfApi } from "#client/pf/PfApi";
import type { Leader } from "#client/vudra/framework/Leader";
import { registerClass } from "#client/vudra/tools/classes";
import { ClickEvent } from "#engine/ClickEvent";
import { Container } from "#engine/Container";
import { page } from "#engine/host/page";
import { stage } from "#engine/Stage";
import { registerEngineControls } from "#engine/scene/engineControls";
import { denglu4UI } from "#ui/denglu4UI";
import { BootView } from "./BootView";
import type { LoadingView } from "./LoadingView";

registerEngineControls();
// The same name that registerClasses gives this screen in the game; it has to be known before a
// loading view is made.
registerClass("preUI.denglu4UI", denglu4UI);

function openView(settings: Record<string, string | boolean> = {}) {
  // Set before the view is made, so that it finds these settings whenever it reads them.
  globalThis.gameArgs = settings;
  const leader = { send: vi.fn() };
  const boot = stage.addChild(new BootView(leader as unknown as Leader));
  const progress = (values: Partial<LoadProgress>): void =>
    boot.showProgress({ progress: 0, desc: "(加载中...)", curDoor: 1, maxDoor: 10, ...values });
  progress({});
  boot.createLoadingView();
  return { boot, leader, progress, view: boot.children[0] as LoadingView };
}

test("the bar fills with the stages, and the text offers to load anew", () => {
  const reload = vi.spyOn(page, "reload").mockImplementation(() => {});
  const { view, progress } = openView();
  // The shares fit (curDoor - 1 + progress) / maxDoor: door 3 of 10 at 0.5 gives 2.5 / 10 = 0.25,
  // so 134.75 of the 539 pixels. Door 0 would give -0.1 and must show as 0.
  for (const [values, share] of [
    [{ curDoor: 0, progress: 0 }, 0],
    [{ curDoor: 3, progress: 0.5 }, 0.25],
    [{ curDoor: 2, maxDoor: 1 }, 1],
  ] as const) {
    progress(values);
    expect(view.imgProg.clip).toMatchObject({ width: 539 * share });
  }
  expect(view.labDesc.html).toMatch(/^如果无法进入游戏，<.*>请点击刷新<.*>\(加载中\.\.\.\)$/);
  view.labDesc.event("link", "refresh");
  expect(reload).toHaveBeenCalledOnce();

  // a finger that has just pressed the button which leads here, and taps once more
  const now = vi.spyOn(performance, "now");
  const button = stage.addChild(new Container());
  button.event("click", new ClickEvent("click", button, 0, 0));
  const pressed = performance.now();
  // The count includes the reload above: 3 seconds after a click the link is ignored and it stays
  // 1, after 11 seconds it works again and makes 2.
  for (const [later, times] of [
    [3000, 1],
    [11_000, 2],
  ]) {
    now.mockReturnValue(pressed + later);
    view.labDesc.event("link", "refresh");
    expect(reload).toHaveBeenCalledTimes(times);
  }
});

test("the page's settings and the platform decide what else is there", () => {
  // Opened before the platform is changed, so it shows the defaults: no service text, and the
  // health tip visible.
  const plain = openView({ showRights: false });
  expect([plain.view.labQQ.text, plain.view.imgHealthTip.visible, plain.view.imgRights.visible]).toEqual([
    "",
    true,
    false,
  ]);

  // A static value that nothing sets back; a test added below would start with this platform.
  PlatForm.curPF = PlatForm.QMJ_HW;
  const { boot, leader, view } = openView({ serviceQQ: "客服 10000", showRights: "1", loginBg: "other.jpg" });
  expect([view.labQQ.text, view.imgHealthTip.visible, view.imgRights.visible]).toEqual(["客服 10000", false, true]);
  expect(view.imgBg.skin).toBe("ui/common/other.jpg");

  boot.checkShowLoginBtn();
  // The start of the login alone doesn't bring up the button; the platform's showLogin must be set
  // as well.
  expect(view.btnLogin.visible).toBe(false);
  PfApi.getMe().showLogin = true;
  boot.checkShowLoginBtn();
  expect(view.btnLogin.visible).toBe(true);
  view.btnLogin.event("click");
  expect(leader.send.mock.calls).toEqual([["startLogin"]]);
  boot.enterServer();
  expect([view.btnLogin.visible, view.labDesc.html]).toEqual([false, expect.stringContaining("连接服务器中")]);
});
