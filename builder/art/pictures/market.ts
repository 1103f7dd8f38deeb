/*
 * Paints two tall backgrounds, a shop hall in lamplight and a cart at night, and three small
 * frames for goods and shop fronts. Both backgrounds work from back to front with a Dice of their
 * own, which they pass to the helpers that need chance, so later calls cover earlier ones. The
 * wooden parts of the hall all come from one board helper, which the shelves use too. The small
 * frames use no chance and look the same on every run.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { garland, paperLantern } from "../story/lanterns";
import { dwelling, nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The mall in the evening, with its lamps lit and all shelves full, and the mysterious merchant's cart under the moon.

const line = "#2c1410";

/** A board with its grain. */
function board(pen: Pen, dice: Dice, x: number, y: number, width: number, height: number, color: string): void {
  solid(pen, rounded(x, y, width, height, 5), [lighter(color, 0.2), darker(color, 0.18)], {
    line: 4,
    lineColor: line,
    depth: 4,
  });
  // The number of strokes grows with the height: a board of 18 gets two, one of 46 gets four.
  for (let grain = 0; grain < height / 12; grain++) {
    const at = dice.between(y + 6, y + height - 6);
    const from = dice.between(x + 10, x + width * 0.6);
    scratch(pen, svg(`M${from} ${at} q40 ${dice.between(-4, 4)} ${dice.between(60, 180)} 0`), 2, clear(line, 0.22));
  }
}

/** Goods side by side on a board. */
function shelf(pen: Pen, dice: Dice, x: number, y: number, width: number, things: readonly GlyphName[]): void {
  // An empty list gives no usable room, but then the loop does not run either and only the bare
  // board is drawn.
  const room = width / things.length;
  for (const [index, thing] of things.entries())
    placed(pen, x + (index + 0.5) * room - 42, y - 86, 0.84, 0, () =>
      glyphs[thing](pen, tints[(index + y) % tints.length]),
    );
  // Drawn after the goods, so its edge lies over anything that hangs down to it.
  board(pen, dice, x - 8, y, width + 16, 18, "#a8643a");
}

const market: Sketch = (pen, width, height) => {
  const dice = new Dice("market");
  pen.fillStyle = downwards(pen, 0, height, "#4a1d24", "#7a3526", "#9a4a2a", "#6a2c22", "#3a1618");
  pen.fillRect(0, 0, width, height);
  for (let x = 0; x < width; x += 75) scratch(pen, svg(`M${x} 0 V${height}`), 3, clear(line, 0.35));
  glow(pen, width / 2, 240, 460, "#ffc468", 0.7);
  const rows: GlyphName[][] = [
    ["jar", "fan", "drum", "lantern", "scroll", "cup"],
    ["gourd", "book", "bag", "mirror", "chest", "lamp"],
  ];
  for (const [row, things] of rows.entries()) shelf(pen, dice, 30, 210 + row * 124, width - 60, things);
  // The posts come after the shelves to hide their ends: the boards run from 22 to 728, and the
  // posts cover 0 to 34 and 716 to 750. They are as tall as the whole picture but start at 110, so
  // their feet fall outside it.
  for (const x of [0, width - 34]) board(pen, dice, x, 110, 34, height, "#8a3a2c");
  // Sticks out by 10 on both sides, which keeps the rounded ends out of sight.
  board(pen, dice, -10, 60, width + 20, 46, "#a8402c");
  garland(pen, [-10, 96], [width + 10, 96], 34, 8, (x, y, index) =>
    paperLantern(pen, x, y + 16, 0.46 + (index % 2) * 0.1),
  );
  // the counter
  glow(pen, width / 2, 1180, 420, "#ffb45a", 0.5);
  board(pen, dice, -10, 1196, width + 20, 44, "#c9824a");
  // Steps of 150 with panels of 144 leave gaps of 6. The panels end 14 below the picture, so their
  // lower corners are not seen.
  for (let x = 0; x < width; x += 150) board(pen, dice, x, 1244, 144, height - 1230, "#8a4a2c");
  for (let mote = 0; mote < 60; mote++)
    glow(pen, dice.between(0, width), dice.between(100, 1200), dice.between(3, 8), "#ffe2a0", dice.between(0.2, 0.6));
};

/** A lit niche of the shelf, with a paper label below. */
const niche: Sketch = (pen, width, height) => {
  const label = 134;
  const frame = rounded(4, 4, width - 8, height - 8, 14);
  solid(pen, frame, ["#c9824a", "#8a4a2c"], { line: 3, lineColor: line, depth: 4 });
  // Everything inside is cut to this window, so the fills below may be larger than it. The window
  // ends at 138 while the paper starts at 134, so the paper drawn later covers the seam.
  inside(pen, rounded(12, 12, width - 24, label - 8, [9, 9, 2, 2]), () => {
    pen.fillStyle = downwards(pen, 12, label, "#5a241e", "#7a3424", "#a85a30");
    pen.fillRect(0, 0, width, label + 8);
    glow(pen, width / 2, 84, 110, "#ffd07a", 0.85);
    flat(pen, disc(width / 2, label - 8, 76, 11), clear(line, 0.4));
    flat(pen, rounded(12, 12, width - 24, 10, 0), clear(line, 0.45));
  });
  const paper = rounded(10, label, width - 20, height - label - 12, [3, 3, 10, 10]);
  // The outline goes first: the paper then covers its inner half, and a dark rim of 2 remains
  // outside.
  scratch(pen, paper, 4, clear(line, 0.55));
  flat(pen, paper, linear(pen, [0, label, 0, height], "#fff9e6", "#f6e3bc"));
  scratch(pen, rounded(15, label + 5, width - 30, height - label - 22, 7), 1.5, clear("#c99a5a", 0.7));
};

/** A corner of the merchant's cloth, with a lamp behind it. */
const nightNiche: Sketch = (pen, width, height) => {
  const look = { line: 3, lineColor: "#160a2a", depth: 4 };
  solid(pen, rounded(4, 4, width - 8, height - 8, 16), ["#9a6ae0", "#4a2a8a"], look);
  inside(pen, rounded(11, 11, width - 22, height - 22, 11), () => {
    pen.fillStyle = downwards(pen, 11, height, "#241250", "#3a1f74", "#2c175c");
    pen.fillRect(0, 0, width, height);
    glow(pen, width / 2, 70, 96, "#c99aff", 0.75);
  });
  // Follows the edge of the window again, but outside the clipping, which would cut away the outer
  // half of the line.
  scratch(pen, rounded(11, 11, width - 22, height - 22, 11), 2, clear("#ffe39a", 0.55));
};

/** The front of a small shop, around its shelf. */
const front: Sketch = (pen, width, height) => {
  solid(pen, rounded(4, 4, width - 8, height - 8, 16), ["#b8643a", "#7a3426"], { line: 3, lineColor: line, depth: 5 });
  flat(pen, rounded(14, 14, width - 28, height - 28, 10), linear(pen, [0, 14, 0, height], "#7a3526", "#54211e"));
  scratch(pen, rounded(14, 14, width - 28, height - 28, 10), 3, clear(line, 0.6));
};

/** The merchant's cart with its cloth. */
function cart(pen: Pen, dice: Dice, x: number, foot: number): void {
  // The foot is the height of the wheels' centers, not of the ground: the wheels reach 52 further
  // down. All other parts are measured upwards from it.
  const look = { line: 5, lineColor: "#160a2a", depth: 6 };
  for (const post of [-236, 222]) solid(pen, rounded(x + post, foot - 470, 14, 450, 4), "#6a4a8a", look);
  flat(pen, rounded(x - 220, foot - 380, 440, 300, 6), "#1c1040");
  glow(pen, x, foot - 210, 260, "#ffb66a", 0.55);
  // The lower hem runs back from right to left in eight scallops of 70, which is exactly the 560
  // between the two ends. Changing the width means changing the scallops as well.
  const cloth = svg(
    `M${x - 280} ${foot - 450} Q${x} ${foot - 610} ${x + 280} ${foot - 450} ` +
      Array.from({ length: 8 }, (_, index) => `q-35 44 -70 0`.replace("0", String(index % 2 ? 0 : 0))).join(" ") +
      " Z",
  );
  scratch(pen, cloth, 11, "#160a2a");
  flat(pen, cloth, linear(pen, [x - 280, 0, x + 280, 0], "#5a2a9a", "#8a4ad0", "#3a1a7a"));
  // The stars are strewn over a box larger than the cloth, so the clipping is what keeps them on
  // it.
  inside(pen, cloth, () => {
    for (let star = 0; star < 26; star++)
      glow(
        pen,
        dice.between(x - 270, x + 270),
        dice.between(foot - 560, foot - 420),
        dice.between(4, 11),
        "#ffe9a0",
        0.9,
      );
  });
  // Reaches down to foot - 18 and so hides the lower ends of the posts, which stop at foot - 20.
  solid(pen, rounded(x - 250, foot - 96, 500, 78, 8), ["#8a5ac0", "#4a2a7a"], look);
  for (const wheel of [-170, 170]) {
    solid(pen, disc(x + wheel, foot, 52), ["#c9a05a", "#7a4a2a"], look);
    flat(pen, disc(x + wheel, foot, 32), "#2a1648");
    solid(pen, disc(x + wheel, foot, 12), "#ffd75e", { ...look, line: 3, depth: 3 });
  }
}

const nightCart: Sketch = (pen, width, height) => {
  const dice = new Dice("night cart");
  nightSky(pen, dice, 900, ["#0c1038", "#1d1c5c", "#3a2a7e", "#6a3a90", "#b05a8a"], 160);
  glow(pen, 590, 190, 260, "#fff3c8", 0.7);
  flat(pen, disc(590, 190, 74), "#fff6d8");
  for (let index = 0; index < 9; index++)
    dwelling(pen, dice, index * 94 - 10, 640 + (index % 2) * 16, dice.between(0.85, 1.2), 0.6, true);
  // Painted after the houses, the ground covers whatever of them lies below 632, so they stand
  // behind its edge.
  pen.fillStyle = downwards(pen, 620, height, "#3a2a66", "#241a4a", "#140e30");
  pen.fillRect(0, 632, width, height - 632);
  // The cloth spans 240 to 800 here, so the right edge of the picture at 750 cuts it off.
  cart(pen, dice, 520, 700);
  garland(pen, [-20, 250], [770, 290], 70, 6, (x, y) => paperLantern(pen, x, y + 14, 0.5));
  for (let mote = 0; mote < 70; mote++)
    glow(pen, dice.between(0, width), dice.between(200, 1500), dice.between(3, 9), "#c9a8ff", dice.between(0.25, 0.7));
};

/**
 * The sketches hold many fixed places that fit these sizes, such as the counter at 1196, so a new
 * size alone would not move them.
 */
export const marketDrawings: Record<string, Drawing> = {
  bg_jishi: sized(750, 1625, market),
  bg_yeshi: sized(750, 1625, nightCart),
  di_huojia: sized(216, 262, niche),
  di_yehuo: sized(172, 182, nightNiche),
  di_menmian: sized(120, 120, front),
};
