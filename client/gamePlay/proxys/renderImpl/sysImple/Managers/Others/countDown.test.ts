/*
 * Checks `countDown` and `stopCountDown` against time that `pass` moves on by milliseconds. A
 * fresh label on the stage is the usual owner; plain objects stand for managers, which have no
 * display state and so count on without a screen. Callbacks that begin the countdown again cover
 * the pause between two ends, and taking the label off the stage covers its sleep.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { inSeconds } from "#client/game/resource/format/times";
import { Button } from "#engine/controls/Button";
import { stage } from "#engine/Stage";
import { HtmlText } from "#engine/text/HtmlText";
import { Label } from "#engine/text/Label";
import { pass, startScreens } from "#test/kit/screens";
import { countDown, fromNow, stopCountDown } from "./countDown";

startScreens();
let label: Label;

beforeEach(() => {
  pass(100);
  // The random fraction lets the tests begin anywhere within a second. With numbers this large,
  // end minus now can come out slightly above 3; rounding to milliseconds before rounding up keeps
  // that from showing as 4.
  world.data.srvSysSec = 1_900_000_000 + Math.random();
  label = stage.addChild(new Label());
});

test("what is left stands on a label, a rich text or a button, second by second", () => {
  const html = stage.addChild(new HtmlText());
  const button = stage.addChild(new Button());
  countDown(label, fromNow(2 * inSeconds.day));
  countDown(html, fromNow(3), "[ss]秒");
  countDown(button, fromNow(3), left => (left ? `出售(${left})` : "出售"));
  const seen = [0, 1, 2, 3].map(() => {
    const texts = [label.text, html.html, button.label];
    pass(1000);
    return texts;
  });
  expect(seen).toEqual([
    ["2天00小时", "03秒", "出售(3)"],
    ["1天23小时", "02秒", "出售(2)"],
    ["1天23小时", "01秒", "出售(1)"],
    ["1天23小时", "00秒", "出售"],
  ]);
});

test("its end is told once, also when it has passed already", () => {
  const ended = vi.fn();
  countDown(label, fromNow(2), undefined, ended);
  pass(1900);
  expect(ended).not.toHaveBeenCalled();
  // This goes on to 6900 ms, 4900 after the end at 2000 and so beyond `PACE`. The countdown begun
  // below with a past end is therefore not put off, but ends within the call.
  pass(5000);
  expect([ended.mock.calls.length, label.text]).toEqual([1, ""]);
  countDown(label, fromNow(-60), undefined, ended);
  expect(ended).toHaveBeenCalledTimes(2);
});

test("who asks the server at the end and hears that nothing is left doesn't ask with each frame", () => {
  const phase = {};
  const ask = vi.fn(() => countDown(phase, fromNow(0), undefined, ask));
  // The first end comes at 1000 ms. The countdown that `ask` then begins has nothing left and is
  // held back until 4000, the next one until 7000, so 5000 ms see two calls.
  countDown(phase, fromNow(1), undefined, ask);
  pass(5000);
  expect(ask).toHaveBeenCalledTimes(2);
  stopCountDown(phase);
});

test("a time that was never told is over, and whoever waits for it again doesn't hold up the page", () => {
  const ask = vi.fn(() => countDown(label, Number.NaN, undefined, ask));
  // NaN is not greater than now, so it counts as over and `ask` runs within this call. Its own
  // countdown must wait 3000 ms; without that wait the two would call each other endlessly.
  countDown(label, Number.NaN, undefined, ask);
  pass(1000);
  expect(ask).toHaveBeenCalledTimes(1);
  stopCountDown(label);
});

test("nor does he ask for a screen that was closed meanwhile", () => {
  const ask = vi.fn(() => countDown(label, fromNow(0), undefined, ask));
  countDown(label, fromNow(1), undefined, ask);
  // The repeat is due at 4000 ms, but by then the label is off the stage, so that tick only waits
  // for its display.
  pass(1500);
  label.removeSelf();
  pass(5000);
  expect(ask).toHaveBeenCalledTimes(1);
});

test("it sleeps while its screen is closed, and goes on or ends when that opens", () => {
  const ended = vi.fn();
  countDown(label, fromNow(9), "[s]", ended);
  pass(3000);
  label.removeSelf();
  pass(2500);
  stage.addChild(label);
  // Coming back only schedules a tick, hence this short wait. At 5600 ms of 9000, 3.4 seconds are
  // left, shown as 4.
  pass(100);
  expect(label.text).toBe("4");
  label.removeSelf();
  pass(20_000);
  expect(ended).not.toHaveBeenCalled();
  stage.addChild(label);
  pass(100);
  expect([ended.mock.calls.length, label.text]).toEqual([1, "0"]);
});

test("it is over when another one begins in its place, or something else is written there", () => {
  const ended = vi.fn();
  countDown(label, fromNow(2), undefined, ended);
  countDown(label, fromNow(9), "[s]", ended);
  pass(3000);
  expect(label.text).toBe("6");
  label.removeSelf();
  // The next tick finds this text instead of the "6" it wrote and stops for good, without calling
  // `ended`.
  label.text = "";
  pass(20_000);
  stage.addChild(label);
  pass(1000);
  expect([ended.mock.calls.length, label.text]).toEqual([0, ""]);
});

test("a manager's goes on without a screen, until he stops it", () => {
  const manager = {};
  const seen: number[] = [];
  countDown(manager, fromNow(9), left => seen.push(left));
  pass(2000);
  stopCountDown(manager);
  pass(2000);
  expect(seen).toEqual([9, 8, 7]);
});
