/*
 * Draws the pictures of a tournament: two tall backgrounds, the labels of its stages, name plates
 * and a few small marks. The backgrounds are layered: withPrize runs stageAt with an evening's
 * colours, lays a tinted veil over the lower part and puts the cup on top. The labels take their
 * words from captions while the module loads, so a caption that is missing there stops the
 * loading. In the end sized ties each sketch to its measures, and one record holds them by name.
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
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  star,
} from "../brush";
import { captions } from "../captions";
import { tints } from "../items/Glyph";
import { glyph } from "../items/items";
import { type Evening, stageAt } from "./contests";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The championships: a golden morning on the server's own stage, and a starry night where all servers meet.

const look = { line: 4, lineColor: "#2c0f18", depth: 6 };

const morning: Evening = {
  sky: ["#1d4a8c", "#4187c4", "#9fcfe0", "#ffe7ae", "#ffd27a"],
  cloth: ["#f0a83c", "#a8521f"],
  light: "#ffe08a",
};

const night: Evening = {
  sky: ["#0b0f36", "#1d2870", "#4a3a9c", "#9a56ae", "#ff9f8a"],
  cloth: ["#7f5ad6", "#35217a"],
  light: "#d0b0ff",
};

/** The cup for which all of them fight, on steps of stone in a shaft of light. */
function prize(pen: Pen, x: number, foot: number, size: number, light: string): void {
  // Within this call the origin is the foot of the steps, so whatever stands above it has a
  // negative y. Rays and glow share the centre at -190.
  placed(pen, x, foot, size, 0, () => {
    for (let ray = 0; ray < 12; ray++) {
      const turn = (ray / 12) * Math.PI * 2 + 0.13;
      const [far, wide] = [330, 0.075];
      // A ray is a triangle from the centre to two points on a circle of radius 330. It spans 0.15
      // radians, about 9 degrees, of the 30 between one ray and the next. The added 0.13 keeps the
      // rays off the upright and the level.
      const edge = (side: number) => [Math.cos(turn + side * wide) * far, -190 + Math.sin(turn + side * wide) * far];
      flat(
        pen,
        polygon(0, -190, ...edge(-1), ...edge(1)),
        radial(pen, 0, -190, far, clear(light, 0.5), clear(light, 0)),
      );
    }
    glow(pen, 0, -190, 250, light, 0.75);
    // From the widest step to the narrowest, each is 32 tall but rises just 28, so it overlaps the
    // one below and leaves no gap. The tops lie at -30, -58 and -86.
    for (const [step, [width, color]] of (
      [
        [300, "#8f6a78"],
        [230, "#a98590"],
        [160, "#c6a4a4"],
      ] as const
    ).entries())
      solid(pen, rounded(-width / 2, -30 - step * 28, width, 32, 5), [lighter(color, 0.2), darker(color, 0.2)], look);
    // Taken as a square of 100 by 100, the glyph grows to 236: from -118 it is centred, and from
    // -322 it reaches down to -86, the top of the highest step. Its scale and both offsets must
    // change together.
    placed(pen, -118, -322, 2.36, 0, () => glyph("cup")(pen, tints[4]));
  });
}

/** The stage at another hour: `air` lies over its boards. */
const withPrize =
  (evening: Evening, signs: readonly [string, string], air: string): Sketch =>
  (pen, width, height) => {
    stageAt(evening, signs)(pen, width, height);
    // The veil starts clear at 500, the height at which stageAt puts its platform, and is full
    // from 760 down. The cup is drawn after it and keeps its own colours.
    pen.fillStyle = downwards(pen, 500, 760, clear(air, 0), air);
    pen.fillRect(0, 500, width, height - 500);
    prize(pen, width / 2, 640, 0.94, evening.light);
  };

/** The word of a stage on a plaque, which shines while the stage runs. */
function plaque(word: string, shines: boolean): Drawing {
  const [width, height] = [166, 62];
  const [top, bottom, rim, ink] = shines
    ? ["#ffe08a", "#e8862c", "#7a3410", "#fffbe6"]
    : ["#8d7f92", "#54465c", "#2e2336", "#d8cede"];
  return sized(width, height, pen => {
    // The shape is a hexagon with a point at the left and right. It ends 8 above the lower edge,
    // which leaves room for the depth and the outline.
    const shape = polygon(
      18,
      4,
      width - 18,
      4,
      width - 4,
      height / 2,
      width - 18,
      height - 8,
      18,
      height - 8,
      4,
      height / 2,
    );
    solid(pen, shape, [top, bottom], { line: 3, lineColor: rim, depth: 4 });
    scratch(
      pen,
      polygon(
        24,
        10,
        width - 24,
        10,
        width - 13,
        height / 2 - 1,
        width - 24,
        height - 14,
        24,
        height - 14,
        13,
        height / 2 - 1,
      ),
      1.6,
      clear("#fff6cf", shines ? 0.8 : 0.25),
    );
    letter(pen, word, width / 2, height / 2 - 2, 27, { color: ink, outline: rim, outlineWidth: 3 });
  });
}

const plaques = Object.fromEntries(
  ["xbs", "64q", "32q", "8q", "4q"].flatMap(stage =>
    [0, 1].map(state => {
      const name = `img_${stage}${state}`;
      // State 0 is the shining one, because the state is negated: img_8q0 is golden and img_8q1
      // grey. Both names need their own caption.
      return [name, plaque(captions.get(name)!.text, !state)];
    }),
  ),
);

/** Where a name stands in a bracket; that of a winner is golden. */
const namePlate =
  (top: string, bottom: string, rim: string): Sketch =>
  (pen, width, height) => {
    // The plate ends 5 above the lower edge, so its depth of 3 and half its outline still fit in
    // the picture.
    const shape = rounded(3, 3, width - 6, height - 8, 12);
    solid(pen, shape, [top, bottom], { line: 2.4, lineColor: rim, depth: 3 });
    scratch(pen, rounded(8, 8, width - 16, height - 18, 8), 1.4, clear("#ffffff", 0.4));
  };

/** A portrait that nobody has earned yet. */
const unknown: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  flat(pen, rounded(0, 0, width, height, 14), downwards(pen, 0, height, "#6c5a86", "#2f2450"));
  for (const [left, top, size] of [
    [0.2, 0.24, 7],
    [0.82, 0.3, 5],
    [0.74, 0.8, 6],
  ])
    flat(pen, star(width * left, height * top, size, size * 0.4, 4), clear("#ffe9a8", 0.8));
  glow(pen, x, y, width * 0.5, "#ffd98a", 0.5);
  // The sign's size follows the height: in a picture of 92 it is about 61.
  letter(pen, "？", x, y, height * 0.66, { color: "#ffe39a", outline: "#4a2a14", outlineWidth: 5 });
};

/** A line of the bracket, from which all others are stretched. */
const line: Sketch = (pen, width, height) => {
  flat(pen, rounded(0, 0, width, height, 3), "#7a3e14");
  // The inset of 2 leaves a brown border all around. In the picture of 12 by 8, gold fills the
  // inner 8 by 4.
  flat(pen, rounded(2, 2, width - 4, height - 4, 2), downwards(pen, 0, height, "#ffe08a", "#e8902c"));
};

/** A seal that covers the page before the opening. */
const closed: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  glow(pen, x, y, height * 0.5, "#ffe7a8", 0.5);
  flat(pen, disc(x, y, height * 0.36), clear("#2a1230", 0.5));
  // The glyph is placed by its upper left corner, so half of 100 is taken off to centre it on the
  // dark disc.
  placed(pen, x - 50, y - 50, 1, 0, () => glyph("hourglass")(pen, tints[4]));
};

export const championshipDrawings: Record<string, Drawing> = {
  ...plaques,
  bg_guanjun: sized(750, 1625, withPrize(morning, ["冠", "军"], "rgba(150,92,20,.42)")),
  bg_kuaguan: sized(750, 1625, withPrize(night, ["争", "霸"], "rgba(22,20,92,.6)")),
  tx_di: sized(160, 50, namePlate("#f6e6cc", "#cdb08c", "#7d5f46")),
  tx_di1: sized(160, 50, namePlate("#ffe696", "#ef9a38", "#8a3a12")),
  img_wenhao2: sized(92, 92, unknown),
  img_saixian: sized(12, 8, line),
  img_weikai: sized(200, 200, closed),
};
