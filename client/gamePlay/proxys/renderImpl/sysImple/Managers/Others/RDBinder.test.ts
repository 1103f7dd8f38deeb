/*
 * Checks how raising, binding and clearing work together, on real containers and labels. The dots
 * are static and outlive a test, so each test needs ids of its own: 1 and 2 here, 3 below.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { Label } from "#engine/text/Label";
import { RDBinder } from "./RDBinder";

test("a dot shows while anybody raises it, whoever comes first", () => {
  const [early, late, other] = [new Container(), new Container(), new Container()];
  const shown = (): boolean[] => [early, late, other].map(({ visible }) => visible);
  RDBinder.bindRD(early, 1);
  RDBinder.bindRD(other, 2);
  expect(shown()).toEqual([false, true, false]);
  RDBinder.sendTip("mail", 1, true);
  // Senders form a set, so raising twice is undone by one taking back.
  RDBinder.sendTip("mail", 1, true);
  RDBinder.sendTip(other, 1, true);
  RDBinder.bindRD(late, 1);
  expect(shown()).toEqual([true, true, false]);
  RDBinder.sendTip("mail", 1, false);
  expect([shown(), RDBinder.hasSender("mail", 1), RDBinder.getTypeTargets(1)]).toEqual([
    [true, true, false],
    false,
    [other],
  ]);
  // Releasing doesn't hide a picture: late misses the clearing and stays visible.
  RDBinder.releaseRD(late, 1);
  RDBinder.clearTip(1);
  expect(shown()).toEqual([false, true, false]);
  RDBinder.sendTip("mail", 1, true);
  expect([early.visible, RDBinder.tipType(1)]).toEqual([true, true]);
});

test("a label beside the dot tells how many", () => {
  const [dot, label] = [new Container(), new Label("9")];
  RDBinder.sendTip("chat", 3, true, 12);
  RDBinder.bindRD(dot, 3, label);
  expect([label.text, label.visible]).toEqual(["12", true]);
  RDBinder.sendTip("chat", 3, false);
  expect(label.visible).toBe(false);
  RDBinder.clearTip(3);
  // clearTip also emptied the text, so the old 12 doesn't return.
  RDBinder.sendTip("chat", 3, true);
  expect([label.text, label.visible]).toEqual(["", true]);
  // A destroyed picture is dropped at the next refresh.
  dot.destroy();
  RDBinder.refreshRdState(3);
  expect(RDBinder.getTypeRds(3)).toEqual([]);
});
