/*
 * Checks that popups lie in the floating layer in the order in which they were opened, and that
 * opening the lowest one again brings it to the top. The screens and game tables are set up first,
 * because the test creates real panels and an item from its id.
 */
import { expect, test } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { open, screenOf, startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { SelectBoxTip } from "./SelectBoxTip";
import { SelectTips } from "./SelectTips";

startScreens();
giveGameTables();

test("whatever opens last is on top, also over the popup with new items", () => {
  const box = ItemTool.splitAsItem("704013_5");
  const tips = [ItemGetPanel.getMe(), SelectTips.getMe(), SelectBoxTip.getMe()];
  ItemGetPanel.getMe().showPanel([box]);
  SelectTips.getMe().open(box);
  SelectBoxTip.getMe().open(box);
  const screens = tips.map(tip => screenOf(tip as never));
  // Other children of the layer are left out, so this compares just the order of the three
  // screens.
  expect(ACGRender.myFloat.children.filter(child => screens.includes(child as never))).toEqual(screens);
  open(tips[0] as never);
  expect(ACGRender.myFloat.children.at(-1)).toBe(screens[0]);
});
