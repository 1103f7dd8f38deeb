/*
 * Steps the clock with pass and compares what the tip shows with its timetable. Both tests share
 * one tip, so the first opening runs to its end before the next. The times follow the constants of
 * CPChangeTip.
 */
import { expect, test, vi } from "vitest";
import { pass, screenOf, startScreens } from "#test/kit/screens";
import { CPChangeTip } from "./CPChangeTip";

startScreens();
const tip = CPChangeTip.getMe();

test("the number counts up, the gain rises beside it, and all fades; a new change begins anew", () => {
  tip.showCPChange(1, 2);
  // 600 ms of counting, 600 of rising, 1000 of rest and 300 of fading make 2500, so it has closed
  // by itself.
  pass(3000);
  expect(tip.isOpen).toBe(false);

  tip.showCPChange(1000, 1600);
  const { view } = tip.uiLoader!;
  const { labCurCP, labAddCP, boxAddCP } = view as NonNullable<typeof view> & CPChangeTip["_ui"];
  const rest = boxAddCP.y - 40;
  const look = () => [labCurCP.text, boxAddCP.visible && labAddCP.text, view!.alpha];
  pass(300);
  expect(look()).toEqual(["1300", false, 1]);
  pass(330);
  expect(look()).toEqual(["1600", "+600", 1]);
  pass(700);
  expect(boxAddCP.y).toBe(rest);
  // Now 2330 ms have passed, and the fade began at about 2200.
  pass(1000);
  expect(view!.alpha).toBeLessThan(1);
  tip.showCPChange(1600, 1601);
  expect(look()).toEqual(["1600", false, 1]);
  pass(2000);
  expect([tip.isOpen, ...look()]).toEqual([true, "1601", "+1", 1]);
  pass(1000);
  expect(tip.isOpen).toBe(false);
});

test("the gain stays beside the number when the font comes late", () => {
  tip.showCPChange(1000, 1600);
  const { labCurCP, boxAddCP } = screenOf(tip);
  vi.spyOn(labCurCP, "textWidth", "get").mockReturnValue(140);
  labCurCP.event("loaded");
  expect(boxAddCP.x).toBe(labCurCP.x + 140);
});
