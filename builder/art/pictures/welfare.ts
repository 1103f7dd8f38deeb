/*
 * Makes the pictures for cards, gifts and funds from a few functions that take colours, words or a
 * glyph and return a Sketch. The table at the end binds each result to a size, and the sketch then
 * gets that width and height and places most parts relative to them. One drawing builds on
 * another: the fund picture first runs the treasure sketch on a shorter area and then lays coins
 * over its foot.
 */
import {
  apart,
  clear,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { inks, tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { candy } from "./buttons";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Cards, first charges and funds: what is offered to who recharges.

/** A ground of coloured silk in a golden frame, with clouds. */
const silk =
  (light: string, dark: string): Sketch =>
  (pen, width, height) => {
    // The plate keeps 3 free at the left, top and right but 5 below, which leaves room for its
    // shadow.
    const plate = rounded(3, 3, width - 6, height - 8, 22);
    raised(pen, 3, 4, 0.4, () => flat(pen, plate, downwards(pen, 0, height, light, dark)));
    // The glow reaches 0.8 of the height from a point near the top right corner, so it has to be
    // clipped to the plate.
    inside(pen, plate, () => {
      glow(pen, width * 0.85, height * 0.15, height * 0.8, "#fff3c4", 0.28);
      for (const [x, y, scale] of [
        [width * 0.62, height * 0.72, 1.5],
        [width * 0.05, height * 0.62, 1.2],
        [width * 0.8, height * 0.3, 1],
      ])
        placed(pen, x, y, scale, 0, () => scratch(pen, cloud, 3, clear("#ffffff", 0.1)));
    });
    // The frame is stroked after the clip has ended: inside it, the outer half of this line would
    // be cut away.
    scratch(pen, plate, 4, "#f2c866");
    scratch(pen, rounded(11, 11, width - 22, height - 24, 16), 1.6, clear("#ffe9a8", 0.6));
  };
/**
 * Silk reads this path only when a sketch runs, so it may be defined below it.
 */
const cloud = svg(
  "M0 40 h150 M20 40 q-14 -22 12 -26 q6 -22 32 -14 q22 -10 34 12 q26 -2 22 28 M52 40 q-10 -18 8 -20 q14 2 8 14",
);

/** A thing in the light that shines from behind it, with sparks. */
const treasure =
  (thing: GlyphName, tint: number, light: string): Sketch =>
  (pen, width, height) => {
    const [x, y] = [width / 2, height / 2];
    glow(pen, x, y, width / 2, light, 0.9);
    apart(pen, () => {
      pen.translate(x, y);
      for (let ray = 0; ray < 12; ray++) {
        // The turns add up, twelve of 30 degrees, so each ray can be drawn straight up. This and
        // the shift to the centre must stay within apart, as the code below uses picture
        // coordinates again.
        pen.rotate(Math.PI / 6);
        flat(pen, svg(`M0 0 L-10 ${-height * 0.46} L10 ${-height * 0.46} Z`), clear("#fff6d0", 0.16));
      }
    });
    // Glyphs are centred on (50, 50) in a box of 100. For 240 by 240 the scale is 1.728, so the
    // box is 172.8 wide and starts at 33.6.
    const scale = (0.72 * Math.min(width, height)) / 100;
    raised(pen, 5, 7, 0.4, () =>
      placed(pen, x - 50 * scale, y - 50 * scale, scale, 0, () => glyphs[thing](pen, tints[tint])),
    );
    for (const [dx, dy, size] of [
      [-0.38, -0.3, 16],
      [0.36, -0.36, 20],
      [0.4, 0.26, 12],
    ])
      flat(pen, star(x + dx * width, y + dy * height, size, size * 0.2, 4), "#ffffff");
  };

/** A ribbon with a day. */
const day =
  (text: string): Sketch =>
  (pen, width) => {
    // Both ends are notched 8 deep at the height of the text's middle.
    const ribbon = svg(`M2 3 H${width - 2} L${width - 10} 15 L${width - 2} 28 H2 L10 15 Z`);
    solid(pen, ribbon, inks.red, { line: 1.6, lineColor: "#6f1f14", depth: 3 });
    letter(pen, text, width / 2, 15, 19, { color: "#fff6d4", outline: "#8a2318", outlineWidth: 2 });
  };

/** A tab with a word, bright while it is chosen. */
const wordTab =
  (text: string, isChosen: boolean): Sketch =>
  (pen: Pen, width, height) => {
    candy(pen, 0, 0, width, height, isChosen ? "orange" : "grey");
    letter(pen, text, width / 2, height / 2 - 3, 26, { outline: isChosen ? "#8a2c12" : "#4a4a58", outlineWidth: 3 });
  };

/** What a fund grows to: a heap of coins below its sign. */
const growth =
  (thing: GlyphName, tint: number, light: string): Sketch =>
  (pen, width, height) => {
    // Taking 30 off the height lifts the centre by 15 and shrinks the thing: 250 by 250 gives a
    // centre at y 110 and a scale of 1.584.
    treasure(thing, tint, light)(pen, width, height - 30);
    for (const [x, y] of [
      [0.24, 0],
      [0.4, 6],
      [0.58, 6],
      [0.76, 0],
    ]) {
      // The inner coins lie 6 lower than the outer ones, which bends the row towards the viewer.
      const [cx, cy] = [x * width, height - 34 + y];
      solid(pen, disc(cx, cy, 26, 12), ["#ffe58a", "#f0a02c"], { line: 2, lineColor: "#8a4a14", depth: 5 });
    }
  };

/**
 * The keys are the picture names. Fund tabs come in pairs with the same word, where the ending _1
 * marks the chosen look. The day ribbons count from 1, so the first numeral becomes img_day1.
 */
export const welfareDrawings: Readonly<Record<string, Drawing>> = {
  di_yueka1: sized(694, 366, silk("#b8823a", "#54321c")),
  di_yueka2: sized(694, 366, silk("#9a5ab8", "#43225f")),
  di_tequanka1: sized(694, 366, silk("#4a86c8", "#1d3a6a")),
  di_tequanka2: sized(694, 366, silk("#c8583f", "#6a1f24")),
  di_haohua: sized(610, 230, silk("#d8783a", "#8a2a2a")),
  di_jijin: sized(694, 244, silk("#3a9a84", "#1f4f5a")),
  di_meirishou: sized(570, 400, silk("#e08a4a", "#9a2f35")),
  ...Object.fromEntries(
    [..."一二三四五六七"].map((text, index) => [`img_day${index + 1}`, sized(90, 32, day(`第${text}天`))]),
  ),
  img_haohua1: sized(240, 240, treasure("chestopen", 4, "#ffd98a")),
  img_haohua2: sized(240, 240, treasure("sword", 2, "#a8d8ff")),
  img_haohua3: sized(240, 240, treasure("crown", 4, "#ffc0e8")),
  img_meirishou: sized(240, 200, treasure("gift", 0, "#ffe08a")),
  img_jijin1: sized(250, 250, growth("seed", 1, "#c8ffb0")),
  img_jijin2: sized(250, 250, growth("cup", 4, "#ffe08a")),
  btn_jijin1: sized(170, 62, wordTab("成长基金", false)),
  btn_jijin1_1: sized(170, 62, wordTab("成长基金", true)),
  btn_jijin2: sized(170, 62, wordTab("闯关基金", false)),
  btn_jijin2_1: sized(170, 62, wordTab("闯关基金", true)),
};
