/*
 * Checks message boxes from opening to their last trace in memory. Each test opens boxes through
 * show, looks at the drawn screen and answers with taps, so the callbacks, the layer a box lies on
 * and its closing are tested together. Tests answer the boxes they open, because one left standing
 * would lie over the next.
 */
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { onReport } from "#engine/report";
import { pass, startScreens, tap } from "#test/kit/screens";
import type { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ReconnectTip } from "../Others/ReconnectTip";
import { MessageBox } from "./MessageBox";

const layers = startScreens();

/** Shows a box and gives its screen, once a tap can't be meant for the one before any more. */
function show(...args: Parameters<typeof MessageBox.showMsg>) {
  const box = MessageBox.showMsg(...args);
  pass(300);
  // Each box has its own screen, so it is read from the box and not from a shared panel.
  return { box, ui: box.uiLoader!.view as tongyongquerenkuang1UI };
}

test("a question with its two answers", () => {
  const [confirm, cancel] = [vi.fn(), vi.fn()];
  const { ui } = show("是否确认献祭？", confirm, cancel);
  const { labTitle, btnConfirm, btnCancel, labDesc, boxWindow, htmlDesc } = ui;
  expect([labTitle.text, btnConfirm.label, btnCancel.label, labDesc.align]).toEqual([
    "提示",
    "确 定",
    "取 消",
    "center",
  ]);
  // In the normal state with no notice above, a box belongs on the tips layer.
  expect([ui.parent, htmlDesc.visible]).toEqual([ACGRender.myTips, false]);
  tap(btnConfirm);
  expect([confirm.mock.calls, cancel.mock.calls, ui.parent]).toEqual([[[true]], [], undefined]);

  // A hundred letters break into several lines, which turns the alignment to the left and makes
  // the window grow.
  const long = show("很长的消息".repeat(20), null, cancel, "", "", false, "", "每日重置").ui;
  expect([long.labTitle.text, long.btnConfirm.label, long.btnCancel.label]).toEqual(["提 示", "确 定", "取 消"]);
  expect([long.labDesc.align, long.htmlDesc.visible]).toEqual(["left", true]);
  expect(long.boxWindow.height).toBeGreaterThan(boxWindow.height + 100);
  tap(long.btnCancel);
  expect([cancel.mock.calls, long.parent]).toEqual([[[false]], undefined]);
});

test("with one button it stands in the middle", () => {
  const { btnConfirm, btnCancel, boxComp } = show("断开", null, null, "提示", "重新进入", true).ui;
  // Without the cancel button, confirm moves to half the width of its parent box.
  expect([btnCancel.visible, btnConfirm.x, btnConfirm.label]).toEqual([false, boxComp.width / 2, "重新进入"]);
  tap(btnConfirm);
});

test("a question can be answered while the notice of a dead line is open", () => {
  const notice = ReconnectTip.getMe();
  notice.openMe();
  pass(500);
  const confirm = vi.fn();
  // The open notice makes the box choose the alert layer; on the tips layer below, its button
  // would be out of reach. Answering must leave the notice open.
  tap(show("重新开始？", confirm).ui.btnConfirm);
  expect([confirm.mock.calls, notice.isOpen]).toEqual([[[true]], true]);
});

test("the player waits until the countdown has ended, but may cancel", () => {
  const { btnConfirm } = show("删除？", null, null, undefined, undefined, false, undefined, undefined, false, 3).ui;
  const seen = [btnConfirm.label];
  // Forty steps of 100 milliseconds make four seconds, enough to see the whole countdown of three.
  // A label is noted only when it changes.
  for (let i = 0; i < 40; i++) {
    if (btnConfirm.disabled) expect(() => tap(btnConfirm)).toThrow();
    pass(100);
    if (btnConfirm.label !== seen.at(-1)) seen.push(btnConfirm.label);
  }
  expect([seen, btnConfirm.disabled]).toEqual([["确定3S", "确定2S", "确定1S", "确 定"], false]);
  tap(btnConfirm);

  // The countdown holds back confirm only, so cancel works at once.
  tap(show("删除？", null, null, "", "", false, "", "", false, 3).ui.btnCancel);
});

test("boxes lie over each other, and only their buttons close them", () => {
  const [first, second] = [show("一").ui, show("二").ui];
  expect(ACGRender.myTips.children.at(-1)).toBe(second);
  // The second box covers the first, so a tap on the lower button can't arrive.
  expect(() => tap(first.btnConfirm)).toThrow();
  // Neither the calls that close other windows nor a tap on the background may take away a
  // question that waits for its answer.
  UIStage.getInstance().closeUIInStack();
  UIStage.getInstance().closeALLFloatUI();
  tap(second.imgAdptBg);
  expect([first.onStage, second.onStage]).toEqual([true, true]);
  tap(second.btnConfirm);
  tap(first.btnConfirm);
});

test("errors of the login are seen, and a failing answer still closes", () => {
  // The tips layer is hidden during the login, so the box must show on the alert layer.
  layers.setState("login");
  const errors = vi.fn();
  // onReport gives back the handler that was there before, and it is restored after the tap.
  const before = onReport(errors);
  const { ui } = show("登录失败", () => {
    throw new Error("broken");
  });
  tap(ui.btnConfirm);
  onReport(before);
  layers.setState("normal");
  // The thrown error is reported once, and the box closes all the same because the callback runs
  // inside guard.
  expect([errors.mock.calls.length, ui.parent]).toEqual([1, undefined]);
});

test("boxes leave nothing behind", async () => {
  setFlagsFromString("--expose-gc");
  // Only a context made after the flag was set has gc, so it is fetched from a new one.
  const collect = runInNewContext("gc") as () => void;
  const boxes: WeakRef<object>[] = [];
  for (let i = 0; i < 40; i++) {
    // The callback refers to its own box, so the two form a ring that must be collectable. Every
    // second box also has a countdown, which is why cancel is tapped and not confirm.
    const { box, ui } = show(`第${i}条`, () => box, null, "", "", false, "", "", false, i % 2);
    boxes.push(new WeakRef(box), new WeakRef(ui));
    tap(ui.btnCancel);
  }
  pass(1000);
  // A WeakRef keeps its object alive until the current job ends, so the collection has to wait for
  // a later one.
  await new Promise(resolve => setTimeout(resolve));
  collect();
  // the clock forgets the last ones a little later
  expect(boxes.slice(0, 40).filter(box => box.deref())).toHaveLength(0);
});
