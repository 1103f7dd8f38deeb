/*
 * Paints the round entrances, the bar with its buttons, the name plates, bubbles and small signs,
 * and lists them by picture name in one record. Many come from functions that take a sign, a text
 * or colors and return a Sketch, which paints only when it is called with a pen and a size. A new
 * entry in the sign lists of entrances or ways gets its picture here without further code. Much is
 * placed in fixed pixels from the top while some words hang from the foot, so another canvas
 * height moves the parts against each other.
 */
import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  mirrored,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { barSigns, type EntranceSign, entranceSigns } from "../entrances";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { dusk, lantern, roof, sky } from "../town/dusk";
import { waySigns } from "../ways";
import type { Sketch } from "./Sketch";

const gold = ["#fff0b4", "#f2b24c", "#8f4d22"];

/** A round plate of dark lacquer in a golden ring. */
function plate(pen: Pen, x: number, y: number, radius: number, color: string): void {
  flat(pen, disc(x, y + 3, radius + 1.5), "rgba(30,12,40,.45)");
  flat(pen, disc(x, y, radius), gold[2]);
  // Each disc covers the middle of the one before, and only the rings between them stay visible.
  // With radius 36 the discs measure 36, 34.4, 31 and 29.5, which leaves 1.6 of dark gold, 3.4 of
  // bright gold and 1.5 of lacquer around the field.
  flat(pen, disc(x, y, radius - 1.6), downwards(pen, y - radius, y + radius, gold[0], gold[1], "#b8702f"));
  flat(pen, disc(x, y, radius - 5), "#3a1a38");
  const field = disc(x, y, radius - 6.5);
  flat(
    pen,
    field,
    radial(pen, x, y - radius * 0.3, radius * 1.2, lighter(color, 0.35), darker(color, 0.25), darker(color, 0.7)),
  );
  pen.save();
  // The shine is centred near the upper rim and would spill over the golden ring; the clip keeps
  // it on the field, and restore lifts the clip for whatever is painted next.
  pen.clip(field);
  flat(pen, disc(x, y - radius * 0.95, radius * 0.95, radius * 0.6), "rgba(255,255,255,.16)");
  pen.restore();
}

/** A thing on its plate with a word at the foot. */
const entrance =
  ([thing, tint, word]: EntranceSign): Sketch =>
  (pen, width) => {
    const middle = width / 2;
    plate(pen, middle, 38, 36, tints[tint].main);
    glow(pen, middle, 36, 30, "#fff0c8", 0.4);
    // Glyphs are drawn around the point 50, so half of 100 times the scale is taken off to centre
    // them: 50 * 0.54 = 27 here, and 50 * 0.74 = 37 for the bar.
    placed(pen, middle - 27, 7, 0.54, 0, () => glyphs[thing](pen, tints[tint]));
    letter(pen, word, middle, 77, 21, { color: "#fff6d8", outline: "#5a2230", outlineWidth: 3.2 });
  };

/** The same without a plate: the bar carries it. */
const barButton =
  ([thing, tint, word]: EntranceSign): Sketch =>
  (pen, width, height) => {
    const middle = width / 2;
    glow(pen, middle, 42, 44, "#ffd98a", 0.38);
    placed(pen, middle - 37, 4, 0.74, 0, () => glyphs[thing](pen, tints[tint]));
    letter(pen, word, middle, height - 15, 24, { color: "#fff3cc", outline: "#4a2030", outlineWidth: 3.6 });
  };

/** The way to adventure: larger than its neighbours, with crossed blades. */
const adventure: Sketch = (pen, width, height) => {
  // The centre is fixed at 60 from the top. The golden gradient below runs from 5 to 115 because
  // that is 60 less and plus its radius of 55; change them together.
  const [x, y] = [width / 2, 60];
  for (const [radius, color] of [
    [58, "#6f2609"],
    [55, ""],
  ] as const)
    flat(pen, disc(x, y, radius), color || downwards(pen, 5, 115, "#fff3bc", "#f5b04a", "#b8602a"));
  flat(pen, disc(x, y, 48), "#7a1f1c");
  flat(pen, disc(x, y, 46), radial(pen, x, y - 12, 60, "#ffb45e", "#e8532f", "#a32621"));
  // Twelve rays at 30 degrees close the circle. They are 46 long like the red field, so they need
  // no clip.
  for (let ray = 0; ray < 12; ray++)
    placed(pen, x, y, 1, ray * 30, () => flat(pen, svg("M0 0 L-5 -46 L5 -46 Z"), "rgba(255,225,150,.2)"));
  placed(pen, x, y, 1, 0, () => {
    for (const side of [-1, 1]) {
      pen.save();
      // A negative scale mirrors the sword for the second blade. The shift comes after the scale
      // and so counts in glyph units: it brings the point 50, 52 of the glyph onto the centre,
      // where the blades cross. Without save and restore the second blade would inherit the first
      // one's mirror.
      pen.scale(side * 0.84, 0.84);
      pen.translate(-50, -52);
      glyphs.sword(pen, tints[0]);
      pen.restore();
    }
  });
  letter(pen, barSigns.adventure[2], x, height - 22, 28, { color: "#fff7d6", outline: "#6f1f14", outlineWidth: 4.5 });
};

/** A name over a building: lacquer in a golden frame. */
const namePlate =
  (top: string, bottom: string, rim: string): Sketch =>
  (pen, width, height) => {
    // Halfway between the upper edge at 3 and the lower one at height - 5, so the pointed ends sit
    // level: a height of 60 gives 29.
    const middle = height / 2 - 1;
    const body = svg(
      `M14 3 L${width - 14} 3 L${width - 3} ${middle} L${width - 14} ${height - 5} L14 ${height - 5} L3 ${middle} Z`,
    );
    // The dark stroke goes first, since the filling then hides its inner half and the thinner rim
    // covers more of it; about 1.4 pixels remain outside as a shadow.
    scratch(pen, body, 5, "rgba(40,16,40,.75)");
    flat(pen, body, downwards(pen, 0, height, top, bottom));
    const inner = svg(
      `M17 7 L${width - 17} 7 L${width - 8} ${middle} L${width - 17} ${height - 9} L17 ${height - 9} L8 ${middle} Z`,
    );
    scratch(pen, body, 2.2, rim);
    scratch(pen, inner, 1.2, clear(rim, 0.6));
  };

/**
 * The head sits in the lower left corner and the tail widens from there and narrows again towards
 * the upper right. The gradient follows the same diagonal and ends fully transparent, so the tail
 * has no visible end.
 */
const meteor: Sketch = (pen, width, height) => {
  const tail = svg(
    `M6 ${height - 6} Q${width * 0.5} ${height * 0.42} ${width} 0 Q${width * 0.56} ${height * 0.56} 12 ${height - 2} Z`,
  );
  const light = pen.createLinearGradient(0, height, width, 0);
  light.addColorStop(0, "rgba(255,255,240,.95)");
  light.addColorStop(0.4, "rgba(255,225,190,.4)");
  light.addColorStop(1, "rgba(255,210,190,0)");
  flat(pen, tail, light);
  glow(pen, 10, height - 10, 10, "#ffffff", 1);
  flat(pen, star(10, height - 10, 8, 2.6, 4), "#ffffff");
};

/** A bubble with a greeting. */
const greeting =
  (text: string, color: string): Sketch =>
  (pen, width, height) => {
    // The bubble always fills the heights 4 to 60, which puts its text at 32; only the tip of the
    // tail follows the height, and only the right side follows the width. It needs a width above
    // 84 and a height above 64 to keep its shape.
    const body = svg(
      `M22 4 H${width - 22} Q${width - 4} 4 ${width - 4} 32 Q${width - 4} 60 ${width - 22} 60 H62 L44 ${height - 4} L42 60 H22 Q4 60 4 32 Q4 4 22 4 Z`,
    );
    solid(pen, body, [lighter(color, 0.25), color], { line: 3, lineColor: "#5a2230", depth: 4 });
    scratch(pen, rounded(11, 11, width - 22, 42, 16), 1.6, "rgba(255,230,150,.8)");
    letter(pen, text, width / 2, 32, 28, { color: "#fff2bd", outline: "#6f1f14", outlineWidth: 3 });
  };

const plain =
  (color: string): Sketch =>
  (pen, width, height) => {
    pen.fillStyle = color;
    pen.fillRect(0, 0, width, height);
  };

/** The town gate, as the way home. */
const home: Sketch = (pen, width, height) => {
  const x = width / 2;
  glow(pen, x, 42, 44, "#ffd98a", 0.38);
  solid(pen, rounded(x - 26, 40, 52, 32, 3), "#ffdcb0", { line: 4, lineColor: dusk.line, depth: 4 });
  solid(pen, svg(`M${x - 11} 72 V56 Q${x} 42 ${x + 11} 56 V72 Z`), ["#ffe9a0", "#f0863c"], {
    line: 3,
    lineColor: dusk.line,
    depth: 2,
  });
  roof(pen, x, 42, 72, "#e0553f", 28);
  letter(pen, barSigns.home[2], x, height - 15, 24, { color: "#fff3cc", outline: "#4a2030", outlineWidth: 3.6 });
};

/** A lantern to pull at: it folds what hangs beside it. */
const pull =
  (down: boolean): Sketch =>
  (pen, width, height) => {
    const x = width / 2;
    scratch(pen, svg(`M${x} 0 V26`), 5, dusk.line);
    scratch(pen, svg(`M${x} 0 V26`), 2, dusk.gold);
    lantern(pen, x, 22, 2, 0);
    // Heights grow downwards, so the arrow points down when its tip is at 53 and its ends at 44,
    // and up when the two are swapped.
    const arrow = svg(`M${x - 8} ${down ? 44 : 53} L${x} ${down ? 53 : 44} L${x + 8} ${down ? 44 : 53}`);
    scratch(pen, arrow, 7, "#8a2f1c");
    scratch(pen, arrow, 3.6, "#fff6d0");
    scratch(pen, svg(`M${x} 74 V${height - 4}`), 3, "#ffb35a");
  };

/** A cross that becomes a plus when it is turned. */
const expand: Sketch = (pen, width, height) => {
  // The radius comes from the width alone, so the canvas must be at least about as high as it is
  // wide. The cross shares the plate's centre, one pixel above the middle.
  plate(pen, width / 2, height / 2 - 1, width / 2 - 3, "#c8553a");
  const [x, y] = [width / 2, height / 2 - 1];
  const cross = svg(`M${x - 9} ${y - 9} L${x + 9} ${y + 9} M${x + 9} ${y - 9} L${x - 9} ${y + 9}`);
  scratch(pen, cross, 10, "#5a1a20");
  scratch(pen, cross, 5.5, "#fff3cc");
};

/** The carved wood that the buttons at the bottom stand on. */
const bar: Sketch = (pen, width, height) => {
  pen.fillStyle = downwards(pen, 0, 26, "rgba(30,12,36,0)", "rgba(30,12,36,.55)");
  pen.fillRect(0, 0, width, 26);
  // The wood begins at 24, two pixels inside the shadow above it, and the golden rail laid later
  // from 22 to 30 hides that seam.
  flat(pen, rounded(0, 24, width, height, 0), downwards(pen, 24, height, "#8d4a44", "#5f2c3c", "#38203a"));
  // Sixteen waves of 50 reach 800 pixels; a wider bar would need more of them.
  const waves = svg(Array.from({ length: 16 }, (_, at) => `M${at * 50} 74 q12 -22 25 0 q13 -22 25 0`).join(" "));
  scratch(pen, waves, 2, "rgba(255,200,140,.13)");
  flat(pen, rounded(0, 22, width, 8, 0), downwards(pen, 22, 30, "#fff0b4", "#f0aa48", "#8f4d22"));
  flat(pen, rounded(0, 30, width, 3, 0), "rgba(40,12,30,.7)");
  const cloud = svg("M-62 28 q-8 -20 12 -22 q12 -18 34 -12 q16 -14 34 0 q26 -4 32 12 q18 4 12 22 Z");
  pen.save();
  pen.translate(width / 2, 4);
  solid(pen, cloud, ["#ffe2a0", "#d98a3a"], { line: 2.4, lineColor: "#5a2230", depth: 3 });
  pen.restore();
  for (const flip of [false, true]) {
    const curl = svg("M12 48 q0 -12 12 -12 q11 0 11 9 q0 7 -7 7 q-6 0 -6 -5 M12 48 q0 12 -4 18");
    scratch(pen, flip ? mirrored(curl, width / 2) : curl, 2.4, "rgba(255,205,120,.75)");
  }
};

/**
 * The two entries dh_home and dh_adventure must stay below the spread of barSigns: that list holds
 * both names too, and the later entry replaces the ordinary button.
 */
export const entranceSketches: Record<string, Sketch> = {
  ...Object.fromEntries(Object.entries(entranceSigns).map(([name, sign]) => [`rk_${name}`, entrance(sign)])),
  ...Object.fromEntries(Object.entries(barSigns).map(([name, sign]) => [`dh_${name}`, barButton(sign)])),
  ...Object.fromEntries(Object.entries(waySigns).map(([name, [thing, tint]]) => [name, entrance([thing, tint, ""])])),
  dh_home: home,
  dh_adventure: adventure,
  qp_xinchun: greeting("新春大吉", "#e2412f"),
  qp_zhongqiu: greeting("中秋团圆", "#4a55a8"),
  di_yekong: plain(sky[0]),
  di_yelu: plain(dusk.night),
  di_xiamian: bar,
  di_mingpai: namePlate("#b8402f", "#7a1f28", "#ffd27a"),
  di_weikai: namePlate("#54466a", "#2f2748", "#a99cc0"),
  img_liuxing: meteor,
  sbtn_shouqi: pull(false),
  sbtn_zhankai: pull(true),
  sbtn_gengduo: expand,
};
