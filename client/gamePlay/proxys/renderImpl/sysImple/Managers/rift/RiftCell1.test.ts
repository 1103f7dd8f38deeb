/*
 * Builds a RiftCell1 by hand from named parts, then checks what it shows for one way or two and
 * which action a click starts. Both tests use the same cell, so the second begins with what the
 * first left in it.
 */
import { expect, test, vi } from "vitest";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { create } from "#engine/create";
import { HtmlText } from "#engine/text/HtmlText";
import { Label } from "#engine/text/Label";
import { standIn, startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { GameAction } from "../Others/GameAction";
import { RDBinder } from "../Others/RDBinder";
import { RiftCell1 } from "./RiftCell1";
import type { RiftRow } from "./RiftTpl";

startScreens();
giveGameTables();
/**
 * Records the action without carrying it out.
 */
const doAction = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
/**
 * The only function that counts as open; every other way is locked.
 */
const OPEN = 38;
standIn({
  funcopenManager: { sysAvailable: (id: number) => id === OPEN, panelOpenDesc: (id: number) => `${id}级开启` },
  cardBagManager: { maxStar: 5 },
});

function part<T extends Container>(name: string, control: T, ...children: Container[]): T {
  control.name = name;
  for (const child of children) control.addChild(child);
  return control;
}

/**
 * Needed twice: the cell and its right picture each hold a list of this name.
 */
const makeList = () => part("listItems", Object.assign(create(List), { itemRender: { type: "Box" } }));

const dot = part("imgTip", new Container());
const [left, right] = [
  part("imgBgLeft", create(IconApe, "", false, false), dot),
  part("imgBgRight", create(IconApe, "", false, false), makeList()),
];
const open = part("open", create(Label));
const mask = part("imgMask", new Container(), open);
const texts = [part("labDesc", create(HtmlText)), part("star", create(HtmlText))];
const cell = part("", create(RiftCell1), left, right, mask, makeList(), ...texts);
// Comes after the parts have been added, as the cell needs them to listen for clicks.
cell.childrenMade();

const way = (funID: number): RiftRow =>
  ({ funID, bgRes: `bg_${funID}.png`, rwdList: "701001_1", chosenAct: funID * 10 }) as RiftRow;

function click(picture: Container): unknown {
  // Forgets earlier clicks, so undefined means that this one started nothing.
  doAction.mockClear();
  picture.event("click");
  return doAction.mock.lastCall?.[0];
}

test("a way alone tells what it waits for, and leads on all the same", () => {
  cell.dataSource = way(60);
  expect([left.resID, right.visible, mask.visible, open.text, cell.gray]).toEqual([
    ...["bg_60.png", false, true, "60级开启", true],
  ]);
  // The lock doesn't stop the left picture, and the right one has no way behind it.
  expect([click(left), click(right)]).toEqual([600, undefined]);
  cell.dataSource = way(OPEN);
  expect([mask.visible, cell.gray]).toEqual([false, false]);
});

test("two ways share a cell, which is never locked", () => {
  cell.dataSource = { left: way(61), right: way(62) };
  expect([left.resID, right.resID, right.visible, mask.visible]).toEqual(["bg_61.png", "bg_62.png", true, false]);
  expect([click(left), click(right)]).toEqual([610, 620]);
  const sender = {};
  RDBinder.sendTip(sender as never, 61_000, true);
  expect(dot.visible).toBe(true);
  cell.dataSource = way(OPEN);
  // Showing another left way releases the old dot, so what was sent for 61 no longer counts.
  expect(dot.visible).toBe(false);
});
