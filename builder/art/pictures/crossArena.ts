/*
 * Paints three pictures on a canvas pen: a wide backdrop of sky, sun, peaks and banners, a
 * floating stone ring, and the back of a card. Each Sketch receives the pen and its size, and the
 * table at the end binds it to a fixed size under the name it is asked for by. Nothing is kept
 * between pictures; depth comes from order alone, since whatever is drawn later covers what is
 * already there.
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
import { cloudBank, peak } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The arena of all servers, over the clouds.

const edge = { line: 4, lineColor: "#1a2450", depth: 7 };

/** A ring of stone that floats over the clouds. */
const ring: Sketch = (pen, width) => {
  placed(pen, width / 2, 42, 1, 0, () => {
    glow(pen, 0, 40, 110, "#ffdf8a", 0.55);
    solid(pen, svg("M-108 6 Q-88 70 -34 92 L-8 138 L16 94 Q84 74 108 6 Z"), ["#8c95bd", "#39427a"], edge);
    solid(pen, disc(0, 0, 112, 34), ["#f6f3ff", "#a7b0d8"], edge);
    // Sits 4 higher and is 24 narrower at the sides than the stone below it, which leaves the rim
    // free on which the runes lie.
    solid(pen, disc(0, -4, 88, 25), ["#ffe9c4", "#e0a877"], { ...edge, line: 3, depth: 3 });
    scratch(pen, disc(0, -4, 66, 18), 4, clear("#c23a2e", 0.8));
    for (let rune = 0; rune < 12; rune++) {
      const turn = (rune / 12) * Math.PI * 2;
      // The radii 99 and 29 run between the inner disc (88 by 25) and the outer one (112 by 34).
      // Rune 3 has a quarter turn and lands at (0, 29), the front of the rim.
      flat(pen, disc(Math.cos(turn) * 99, Math.sin(turn) * 29, 5, 3), "#ffb52e");
    }
  });
};

/** The back of a card, under which a prize lies. */
const cardBack: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 10, 16), ["#ffe08a", "#c9812e"], edge);
  // At 150 by 196 the gold plate covers 3 to 189 in height and this field 12 to 180, so 9 pixels
  // of gold show on every side.
  const field = rounded(12, 12, width - 24, height - 28, 10);
  flat(pen, field, downwards(pen, 12, height - 16, "#3f78d8", "#1d3f9c"));
  const [x, y] = [width / 2, height / 2 - 4];
  glow(pen, x, y, 66, "#a9d0ff", 0.6);
  for (const size of [48, 40]) scratch(pen, disc(x, y, size), 3, clear("#ffe08a", 0.9));
  letter(pen, "擂", x, y, 54, { color: "#ffe9a8", outline: "#172a6e", outlineWidth: 5 });
  scratch(pen, rounded(18, 18, width - 36, height - 40, 7), 2, clear("#ffe08a", 0.7));
};

/** A tall banner of one of the servers, in the wind. */
function banner(pen: Pen, x: number, foot: number, size: number, sign: string, turned: boolean): void {
  placed(pen, x, foot, size, 0, () => {
    // Only the x values of the cloth are multiplied by this, so a turned banner flies to the left
    // while its sign still reads the right way round.
    const side = turned ? -1 : 1;
    solid(pen, rounded(-6, -520, 12, 520, 5), ["#d9a45a", "#6d4324"], edge);
    solid(pen, disc(0, -526, 13), ["#fff0b0", "#d8962f"], edge);
    const cloth = svg(
      `M${side * 6} -506 Q${side * 70} -486 ${side * 128} -510 L${side * 118} -250 Q${side * 64} -218 ${side * 6} -246 Z`,
    );
    solid(pen, cloth, ["#f0533a", "#a81f2c"], edge);
    flat(pen, disc(side * 64, -376, 42), clear("#fff8dc", 0.95));
    letter(pen, sign, side * 64, -376, 56, { color: "#a81f2c" });
  });
}

const overTheClouds: Sketch = (pen, width, height) => {
  const dice = new Dice("arena of all servers");
  const sky = downwards(pen, 0, height, "#1d3fa0", "#3f7fe0", "#8fc4f6", "#fff0cf", "#a9d0f4", "#3f6fc0", "#182f6e");
  flat(pen, rounded(0, 0, width, height, 0), sky);
  glow(pen, width / 2, 470, 460, "#fff3c4", 0.9);
  flat(pen, disc(width / 2, 430, 150), radial(pen, width / 2, 400, 170, "#fffdf0", "#ffe8a0"));
  for (let ray = 0; ray < 14; ray++) {
    const turn = (ray / 14) * Math.PI * 2;
    // Each ray is a thin triangle with its tip 190 from the sun's middle, clear of the disc of
    // 150, and its base at 640. Ray 0 has its tip at (565, 430) when the width is 750. This `near`
    // is a distance and lives only in the loop; the palette of that name is another constant.
    const [near, far, half] = [190, 640, 0.05];
    const at = (angle: number, distance: number) => [
      width / 2 + Math.cos(angle) * distance,
      430 + Math.sin(angle) * distance,
    ];
    flat(pen, polygon(...at(turn, near), ...at(turn - half, far), ...at(turn + half, far)), clear("#fff6cf", 0.16));
  }
  const rock = { lit: "#93b4dc", shaded: "#3a5a9c", mist: "#eaf3ff", leaves: "#5c9a8c" };
  const near = { lit: "#6c8fc8", shaded: "#253f80", mist: "#cfe0fa", leaves: "#3f7f7a" };
  for (const [x, foot, wide, high] of [
    [40, 860, 300, 420],
    [716, 850, 290, 470],
  ])
    peak(pen, dice, x, foot, wide, high, rock);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-40, width + 40), 690 + bank * 22, dice.between(260, 440), "#f7fbff", 0.7);
  banner(pen, 44, 800, 0.78, "九", false);
  banner(pen, width - 44, 800, 0.78, "州", true);
  for (const [x, foot, wide, high] of [
    [-20, 1660, 420, 560],
    [780, 1660, 400, 600],
  ])
    peak(pen, dice, x, foot, wide, high, near);
  // These banks run from 1070 down to 1640 and come after the near peaks, so they drift in front
  // of them.
  for (let bank = 0; bank < 16; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 1070 + bank * 38, dice.between(300, 540), "#a9c4ee", 0.6);
  const shade = downwards(pen, height - 600, height - 240, "rgba(18,30,84,0)", "rgba(18,30,84,.72)");
  flat(pen, rounded(0, height - 600, width, 600, 0), shade);
};

export const crossArenaDrawings: Readonly<Record<string, Drawing>> = {
  bg_kualei: sized(750, 1625, overTheClouds),
  img_shitai: sized(240, 190, ring),
  img_leika: sized(150, 196, cardBack),
};
