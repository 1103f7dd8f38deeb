/*
 * Paints a stair that winds from a gate in the sky down to the viewer, together with a cloud slab,
 * a medal and a banner made by vista. The stairway calls the gate and then the steps from far to
 * near, with cloud banks behind and in front of them. Position, width and sideways swing of a step
 * all come from one number that runs from 0 towards 1. The exported record gives each sketch its
 * name and pixel size.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { vista } from "./training";

// The stair into the sky, on which players of all servers stand.

const line = "#174a52";
/**
 * Shared by most parts of the gate. The name board spreads it into a new object to change the line
 * colour, which leaves this one as it is.
 */
const edge = { line: 4, lineColor: line, depth: 6 };

/** The gate at the end of the stair, open to the light behind it. */
function gate(pen: Pen, x: number, foot: number, size: number): void {
  // The glow is painted outside the scaled block, so its offset and radius are multiplied by size
  // here. At 0.62 the radius is about 260.
  glow(pen, x, foot - 120 * size, 420 * size, "#fff3b8", 0.95);
  // Inside, y 0 is the ground and the gate grows upwards to -396, about 246 pixels at size 0.62.
  placed(pen, x, foot, size, 0, () => {
    flat(pen, rounded(-92, -210, 184, 210, [80, 80, 0, 0]), radial(pen, 0, -90, 170, "#ffffff", "#fff2b0"));
    for (const side of [-1, 1]) {
      solid(pen, rounded(side * 122 - 24, -250, 48, 256, 8), ["#f0594a", "#a3263a"], edge);
      solid(pen, rounded(side * 122 - 32, -12, 64, 24, 6), ["#fff0c4", "#d59a3c"], edge);
    }
    solid(pen, rounded(-168, -276, 336, 34, 8), ["#58c7a8", "#1f7a78"], edge);
    const roof = svg("M-214 -276 Q-150 -292 -112 -348 L112 -348 Q150 -292 214 -276 Q222 -292 230 -312 L-230 -312 Z");
    solid(pen, roof, ["#ffe28a", "#e08a2c"], edge);
    solid(pen, svg("M-120 -348 Q-60 -360 -40 -396 L40 -396 Q60 -360 120 -348 Z"), ["#ffe9a6", "#e8963a"], edge);
    solid(pen, rounded(-64, -334, 128, 58, 8), ["#2c6f8a", "#174a66"], { ...edge, lineColor: "#ffe28a" });
    letter(pen, "天门", 0, -304, 42, { color: "#ffe9b0" });
  });
}

/** One step: the nearer, the broader. */
function stair(pen: Pen, x: number, y: number, width: number): void {
  const height = width * 0.07;
  solid(
    pen,
    polygon(x - width / 2, y, x + width / 2, y, x + width * 0.47, y + height, x - width * 0.47, y + height),
    ["#e9fbf0", "#8fd0c4"],
    { line: 2.5, lineColor: "#3f8f8c", depth: 3 },
  );
}

const stairway: Sketch = (pen, width, height) => {
  const dice = new Dice("stairs of the sky");
  const x = width / 2;
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#f8d989", "#ffe9b4", "#bfe6cf", "#5fb3b8", "#2c7a92", "#164c6c"),
  );
  // Nine beams fan out from one point at y 380. Their feet are 68 wide and 150 apart, so the outer
  // ones leave the canvas at the sides.
  for (let ray = -4; ray <= 4; ray++) {
    const spread = ray * 150;
    flat(pen, polygon(x, 380, x + spread - 34, height, x + spread + 34, height), clear("#fff8d8", 0.1));
  }
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 420 + bank * 34, dice.between(260, 420), "#fff4d6", 0.5);
  gate(pen, x, 604, 0.62);
  // it winds down from the gate to whoever looks up
  const steps = 34;
  // Far steps come first so that nearer ones overlap them. Step 0 lies at y 608 and is 120 wide;
  // step 17 has near 0.5, which gives y about 973 and width 335. The power 1.35 widens the gaps
  // towards the viewer, and the factor near in bend keeps the first step centred under the gate.
  for (let step = 0; step < steps; step++) {
    const near = step / steps;
    const bend = Math.sin(near * 6.4) * 120 * near;
    stair(pen, x + bend, 608 + near ** 1.35 * 930, 120 + near * 430);
  }
  // These banks alternate between left and right with centres at least 250 from the middle, which
  // keeps them beside the stair. From the ninth on they take the darker colour.
  for (let bank = 0; bank < 16; bank++) {
    const side = bank % 2 ? 1 : -1;
    const at = x + side * dice.between(250, 400);
    cloudBank(pen, dice, at, 640 + bank * 58, dice.between(260, 460), bank < 8 ? "#d8f1e2" : "#9fd4d6", 0.62);
  }
  // The gradient ends 200 above the bottom; a canvas gradient keeps its last colour beyond its
  // end, so the rest is evenly dark.
  const shade = downwards(pen, height - 560, height - 200, "rgba(10,44,64,0)", "rgba(10,40,60,.78)");
  flat(pen, rounded(0, height - 560, width, 560, 0), shade);
};

/** What a rival stands on: a slab of jade on a cloud. */
const cloudStep: Sketch = (pen, width, height) => {
  // The puffs follow the height, the slab has fixed heights. At 110 the puffs centre on about 48,
  // just below the slab's 36; another height would part them.
  const x = width / 2;
  for (const [at, size] of [
    [-78, 20],
    [-44, 28],
    [0, 32],
    [46, 27],
    [80, 19],
  ])
    flat(pen, disc(x + at, height * 0.44, size * 1.3, size), clear("#ffffff", 0.92));
  flat(pen, disc(x, 44, 92, 26), clear("#0f3d4c", 0.35));
  solid(pen, disc(x, 36, 94, 24), ["#f2fff6", "#7fcdb8"], { line: 3, lineColor: "#2f7f7c", depth: 8 });
  scratch(pen, disc(x, 35, 74, 17), 3, clear("#ffd66e", 0.95));
};

/** The medal with somebody's place. */
const medal: Sketch = (pen, width) => {
  const middle = width / 2;
  solid(pen, disc(middle, middle, middle - 4), ["#fff0b8", "#e09a34"], { line: 3, lineColor: "#7a3a12", depth: 4 });
  flat(pen, disc(middle, middle, middle - 12), "#fffaf0");
};

export const ladderDrawings: Readonly<Record<string, Drawing>> = {
  kuafu_tianti: sized(702, 212, vista({ title: "跨服天梯", mood: "morning", thing: "medal", tint: 3, top: 700 })),
  bg_tianti: sized(750, 1625, stairway),
  img_yunjie: sized(240, 110, cloudStep),
  img_mingci: sized(64, 64, medal),
};
