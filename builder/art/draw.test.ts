/*
 * Holds the drawing of pictures to its promises: kit pictures have their declared sizes, odd
 * addresses still get a picture, and a handmade file is preferred to a drawing. Names of things
 * are also checked against the topic that decides their look.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, relative } from "node:path";
import { Canvas } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import { parseSlice } from "#engine/slice";
import { root } from "../files";
import { drawPicture, encodePicture, isDrawn, pictureSize } from "./draw";
import { topicOf } from "./icons/topics";
import { kitPictures } from "./names";

test("every picture of the kit is drawn in its size, and its borders leave a middle to stretch", () => {
  for (const [skin, { width, height, sizeGrid, stateNum = 1 }] of kitPictures) {
    expect(isDrawn(skin), skin).toBe(true);
    expect(pictureSize(skin), skin).toEqual({ width, height });
    const { top, right, bottom, left } = parseSlice(sizeGrid) ?? { top: 0, right: 0, bottom: 0, left: 0 };
    expect(left + right, skin).toBeLessThan(width);
    // The height is shared by all states, so the borders must fit into one: 100 high with 2 states
    // leaves 50 for top and bottom together.
    expect(top + bottom, skin).toBeLessThan(height / stateNum);
    expect(Number.isInteger(height / stateNum), skin).toBe(true);
  }
});

// Among these are names that every plain object inherits, such as "constructor", which a careless
// lookup would take for entries.
test.each([
  ["ui/shop/tx_nobody_knows.png"],
  ["ui/a/sbtn_lv7.png"],
  ["icon/987654321.png?v=3"],
  ["icon/constructor"],
  ["ui/baseUI/__proto__.png"],
  ["/map/1001/tiles/yx_03_12.jpg"],
  ["../../../../etc/passwd"],
  ["ui"],
  [""],
])("%j has a picture, and always the same one", address => {
  const picture = drawPicture(address);
  expect(picture).toBeInstanceOf(Canvas);
  expect(encodePicture(address).equals(encodePicture(address))).toBe(true);
});

test("a handmade picture goes before the drawing", () => {
  const folder = mkdtempSync(join(tmpdir(), "art-"));
  writeFileSync(join(folder, "sbtn_red.png"), "mine");
  // "mine" is no image, so the file's bytes must come back undecoded.
  expect(String(drawPicture("sbtn_red.png", relative(root, folder)))).toBe("mine");
  // Seen from "inner" this address leads to the file just written, yet a drawing is expected.
  expect(drawPicture("../sbtn_red.png", relative(root, join(folder, "inner")))).toBeInstanceOf(Canvas);
  rmSync(folder, { recursive: true });
});

test.each([
  ["青龙剑", "sword"],
  ["玄铁菜刀", "cleaver"],
  ["还魂草", "herb"],
  ["金币", "coin"],
  ["战令积分", "token"],
  ["护心铠甲", "armour"],
  ["一件怪东西", undefined],
])("%s looks like %s", (name, thing) => {
  expect(topicOf(name)).toBe(thing);
});
