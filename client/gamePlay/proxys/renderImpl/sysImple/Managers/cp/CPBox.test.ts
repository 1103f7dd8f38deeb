/*
 * Follows one box through both its states: with a label for the power alone, and with a part for
 * the gain added later. childrenMade has to be called after the new parts are added, so that the
 * box takes them up.
 */
import { expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { Box } from "#engine/controls/Box";
import { stage } from "#engine/Stage";
import { Label } from "#engine/text/Label";
import { pass, startScreens } from "#test/kit/screens";
import { CPBox } from "./CPBox";

startScreens();

const add = <T extends Container>(parent: Container, child: T, name: string): T => {
  child.name = name;
  return parent.addChild(child);
};

test("a combat power shows whole, and what it would gain blinks beside it", () => {
  const box = stage.addChild(new CPBox());
  const power = add(box, new Label(), "labCP");
  box.cp = 12;
  box.addCP = 5;
  // Without a boxAddCP the gain has no place, and addCP reads -1 although 5 was set.
  expect([power.text, box.addCP]).toEqual(["12", -1]);

  const gain = add(box, new Box(), "boxAddCP");
  const gained = add(gain, new Label(), "labAddCP");
  box.childrenMade();
  box.cp = 1234.7;
  box.addCP = 5.9;
  // Fractions are cut off, not rounded: 1234.7 shows as 1234 and 5.9 as 5.
  expect([power.text, gained.text, gain.visible]).toEqual(["1234", "5", true]);
  expect(gain.x).toBe(power.textWidth + 10);
  pass(250);
  expect(gain.alpha).toBeLessThan(1);
  box.addCP = 0;
  pass(100);
  // A gain of 0 ends the blinking, and the alpha must be back at 1.
  expect([gain.visible, gain.alpha]).toEqual([false, 1]);
});
