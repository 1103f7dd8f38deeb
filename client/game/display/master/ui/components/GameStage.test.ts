/*
 * Checks the layers on the real stage: what each state shows and locks, which names are given out,
 * how layers fit the page, and the debug text. All tests share one GameStage and the global stage,
 * so state, sizes and the safe area carry over unless they are reset. The first test relies on
 * this GameStage being fresh.
 */
import { afterAll, afterEach, expect, test } from "vitest";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { runFrame } from "#engine/frame";
import { page } from "#engine/host/page";
import { stage } from "#engine/Stage";
import type { TextArea } from "#engine/text/TextArea";
import { GameStage } from "./GameStage";
import { UILayer } from "./UILayer";

const layers = create(GameStage, stage, true);
/**
 * Has to keep the order in which GameStage adds its layers, since names and children are matched
 * by index.
 */
const names = "map module sky main float tips mainMask boot maploader preloader alert debug".split(" ");

/** The names of the layers for which this holds, from the bottom to the top. */
const which = (holds: (layer: Container) => boolean): string =>
  names.filter((_, index) => holds(stage.children[index])).join(" ");
const visible = (): string => which(layer => layer.visible);
const locked = (): string => which(layer => !layer.mouseEnabled);

/**
 * No state shows or hides these four, so they are expected in every row.
 */
const always = "sky mainMask alert debug";
/**
 * Sorts as the layers lie: "boot maploader" becomes "sky mainMask boot maploader alert debug".
 */
const inOrder = (shown: string): string =>
  names.filter(name => `${always} ${shown}`.split(" ").includes(name)).join(" ");

afterEach(() => stage.size(750, 1334));
afterAll(() => {
  UILayer.safeAreaTop = 0;
});

test("each state shows its layers; locking shows and hides nothing", () => {
  expect([layers.getState(), visible(), locked()]).toEqual(["preloading", inOrder("preloader"), ""]);
  const lockable = "map module main float tips boot maploader alert";
  const playing = "map module main float tips";
  // Each row starts from what the one before left. So "boot", shown by login, stays until
  // preloading hides it, and the two names that are no states keep the locks of "lock".
  // "constructor" is among them because plain objects inherit a property of that name.
  for (const [state, shown, noClicks] of [
    ["login", "boot", ""],
    ["maploading", "boot maploader", ""],
    ["lock", "boot maploader", lockable],
    ["unknown", "boot maploader", lockable],
    ["constructor", "boot maploader", lockable],
    ["normal", `boot ${playing}`, ""],
    ["lockalert", `boot ${playing}`, lockable],
    ["alert", `boot ${playing}`, ""],
    ["preloading", "preloader", ""],
    ["normal", playing, ""],
  ]) {
    layers.setState(state);
    expect([state, visible(), locked()]).toEqual([state, inOrder(shown), noClicks]);
  }
});

test("only some layers can be asked for by name", () => {
  expect(layers.getUIPoint("preloader")?.name).toBe("perloader");
  for (const name of ["float", "tips", "sky", "debugConsole", ""]) expect(layers.getUIPoint(name)).toBeUndefined();
});

test("on a wide page screens stay in the middle and the other layers fill it", () => {
  const sizes: number[] = [];
  layers.getMap().on("resize", sizes, () => sizes.push(layers.getMap().width));
  stage.size(800, 1334);
  stage.size(900, 1334);
  runFrame(1);
  // Both changes fall into one frame, and callLater keeps a single call for it, so only the last
  // width is told.
  expect(sizes).toEqual([900]);
  // The screen is centred: (900 - 750) / 2 = 75.
  expect([layers.getMain().x, layers.getMain().width, layers.getMap().x]).toEqual([75, 750, 0]);
});

test("screens begin below the device's top edge and still fit", () => {
  UILayer.safeAreaTop = 44;
  Object.defineProperty(page, "clientHeight", { value: 812 });
  // Neither value above tells of its change, so the event is sent by hand to make the layers fit
  // again.
  stage.event("resize");
  const main = layers.getMain();
  const top = main.localToGlobal({ x: 0, y: 0 }).y;
  // The scale is 812 / 856, and the pivot moves the layer down by 44 / 856 of the height, about
  // 68.6.
  expect(top).toBeCloseTo((1334 * 44) / 856);
  expect(main.localToGlobal({ x: 0, y: 1334 }).y).toBeCloseTo(1334);
});

test("the debug text comes with Ctrl+C and keeps the last hundred lines", () => {
  const press = () => stage.event("keydown", { keyCode: 67, ctrlKey: true });
  // No debug text exists before the first press, so this line is dropped.
  layers.debugInfo("lost");
  press();
  const text = layers.getDebug().children[0] as TextArea;
  for (let i = 0; i < 120; i++) layers.debugInfo(`line ${i}`);
  const lines = text.text.trim().split("\n");
  expect([lines.length, lines[0], text.scrollY]).toEqual([
    100,
    expect.stringMatching(/^line 20 clientVer:\d/),
    text.maxScrollY,
  ]);
  press();
  expect(text.parent).toBeUndefined();
});
