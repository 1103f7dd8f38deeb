/*
 * Paints a crystal grotto, the great crystal that floats in it, and the hollow of a slot. The
 * grotto is layered from back to front: glow, hanging roof, clusters of shards, water over their
 * feet, then glints and motes. `cluster` works out the sizes of a group and hands each stone to
 * `shard`, which draws around its own foot so that it can be turned there. One Dice runs through
 * the whole grotto, so a call added or moved changes what all later steps get from it. Only the
 * great crystal has a size bound to it here; the other two take the size they are called with.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The grotto of the resonance crystal: cold light that comes from within the stone.

const ice = ["#7fe3f2", "#8fb4ff", "#b79bff", "#6fd0d8"] as const;

/** A crystal that grows out of the ground: two faces and a cut point. */
function shard(pen: Pen, x: number, foot: number, wide: number, tall: number, turn: number, color: string): void {
  placed(pen, x, foot, 1, turn, () => {
    // The cut point may be no longer than the stone's proportions allow. At a width of 46, a stone
    // 241 tall is limited by its width to 50.6, and one 97 tall by its height to about 27.
    const [half, cut] = [wide / 2, Math.min(tall * 0.28, wide * 1.1)];
    const body = polygon(
      -half,
      0,
      -half * 0.92,
      -tall + cut,
      -half * 0.1,
      -tall,
      half * 0.9,
      -tall + cut * 0.8,
      half,
      0,
    );
    // The stroke lies half inside the shape, and the fill that follows covers that half, leaving a
    // dark rim of 2.5 outside.
    scratch(pen, body, 5, "#1a1740");
    flat(pen, body, downwards(pen, -tall, 0, lighter(color, 0.55), color, darker(color, 0.45)));
    // Shares the tip, the right shoulder and the right foot with `body`. If one of those points
    // changes there, it must change here too, or the shade stands out over the edge.
    const shaded = polygon(
      half * 0.12,
      0,
      -half * 0.02,
      -tall + cut * 1.1,
      -half * 0.1,
      -tall,
      half * 0.9,
      -tall + cut * 0.8,
      half,
      0,
    );
    flat(pen, shaded, downwards(pen, -tall, 0, "rgba(40,30,110,.12)", "rgba(30,20,90,.5)"));
    // The bright cut face closes the gap between the left shoulder, the tip and the upper end of
    // the shaded face, so its three points repeat theirs.
    flat(
      pen,
      polygon(-half * 0.92, -tall + cut, -half * 0.1, -tall, -half * 0.02, -tall + cut * 1.1),
      clear("#ffffff", 0.55),
    );
    scratch(
      pen,
      svg(`M${-half * 0.62} ${-tall * 0.14} L${-half * 0.58} ${-tall + cut * 1.5}`),
      2.5,
      clear("#ffffff", 0.6),
    );
  });
}

/** A family of them; the tallest stands behind. */
function cluster(pen: Pen, dice: Dice, x: number, foot: number, size: number, lean: number): void {
  // Index 3 is the middle, with a height factor of 1.05 that falls by 0.21 for each step outwards
  // to 0.42. The dice can still make a neighbour taller (0.84 * 1.12 against 1.05 * 0.85), so
  // position does not settle which stone is tallest. Colours start at a place that depends on the
  // size: 230 % 4 is 2, so the first shard takes the third colour.
  const shards = Array.from({ length: 7 }, (_, index) => ({
    away: (index - 3) * size * 0.17 + dice.between(-6, 6),
    tall: size * (1.05 - Math.abs(index - 3) * 0.21) * dice.between(0.85, 1.12),
    color: ice[(index + Math.round(size)) % ice.length],
  }));
  glow(pen, x, foot - size * 0.4, size * 0.95, "#7fc8ff", 0.35);
  // Sorted by the heights actually thrown, so short stones come last and stand in front. Stones
  // further out also stand a little lower and lean outwards; dividing by `size` keeps that fan at
  // about 15 degrees at the ends for small and large clusters alike.
  for (const { away, tall, color } of shards.sort((a, b) => b.tall - a.tall))
    shard(pen, x + away, foot + Math.abs(away) * 0.12, size * 0.2, tall, lean + away * (30 / size), color);
}

/**
 * The height of the shore: clusters, water, rings, glints and motes all take their place from it,
 * so they move together.
 */
const floor = 690;

const grotto: Sketch = (pen, width, height) => {
  const dice = new Dice("grotto");
  const all = rounded(0, 0, width, height, 0);
  flat(pen, all, downwards(pen, 0, height, "#0b1030", "#14265a", "#234a86", "#2b3f7c", "#191b4a", "#0d0c2c"));
  glow(pen, width / 2, 440, 430, "#7fe3f2", 0.5);
  glow(pen, width / 2, 440, 250, "#e9fbff", 0.4);
  // the roof with what hangs from it
  for (let row = 0; row < 3; row++) {
    // Later rows are darker and hang less far down, so the lighter rows behind them show below.
    const color = ["#131a48", "#0e1238", "#090b28"][row];
    let edge = `M-10 -10 H${width + 10} V${150 - row * 34}`;
    // Goes from right to left because the outline has just arrived at the right edge. At a width
    // of 750 the last tooth starts at x 6 and ends at -52, so no gap is left before the path
    // closes.
    for (let x = width + 10; x > -10; x -= 58) {
      const away = Math.abs(x - width / 2) / width;
      // The roof hangs lower towards the walls and leaves the middle open. In row 0 a tip at the
      // middle lies between 124 and 190, and one at the right edge between about 293 and 359.
      const tip = 150 - row * 40 + away * 330 + dice.between(-26, 40);
      edge += ` L${x - 24} ${tip} L${x - 58} ${tip - dice.between(50, 130)}`;
    }
    flat(pen, svg(`${edge} Z`), color);
  }
  for (const [x, size, lean] of [
    [54, 230, 12],
    [700, 250, -12],
    [128, 150, 7],
    [628, 160, -8],
  ])
    cluster(pen, dice, x, floor - 8, size, lean);
  // still water, in which the light lies again
  flat(
    pen,
    svg(`M-10 ${floor - 10} Q${width / 2} ${floor - 46} ${width + 10} ${floor - 10} V${height + 10} H-10 Z`),
    "#0e1440",
  );
  flat(
    pen,
    svg(`M-10 ${floor} Q${width / 2} ${floor - 36} ${width + 10} ${floor} V${height + 10} H-10 Z`),
    downwards(pen, floor - 30, height, "#3d78b4", "#26407f", "#171a4c", "#0c0b2a"),
  );
  for (const [line, alpha] of [
    [300, 0.28],
    [214, 0.36],
    [128, 0.5],
  ])
    scratch(pen, disc(width / 2, floor + 34, line, line * 0.16), 3, clear("#bff4ff", alpha));
  for (let index = 0; index < 46; index++) {
    // Squaring the throw crowds the glints near the shore: a throw of 0.5 puts one 105 below the
    // first line, not 210.
    const y = floor + 14 + dice.roll() ** 2 * 420;
    const half = dice.between(14, 70);
    const x = dice.between(0, width);
    scratch(pen, svg(`M${x - half} ${y} H${x + half}`), 2, clear("#a9ecff", dice.between(0.08, 0.3)));
  }
  for (let index = 0; index < 120; index++) {
    const [x, y, size] = [dice.between(0, width), dice.between(120, floor), dice.between(0.8, 2.6)];
    flat(pen, disc(x, y, size), clear("#e9fbff", dice.between(0.25, 0.9)));
    // Ten of the 120 motes, those at index 0, 12 and so on to 108, get a star on top.
    if (index % 12 === 0) flat(pen, star(x, y, size * 6, size, 4), clear("#ffffff", 0.8));
  }
};

/** The crystal itself: it floats, and smaller ones float with it. */
const crystal: Sketch = (pen, width, height) => {
  const middle = width / 2;
  glow(pen, middle, height * 0.5, width * 0.5, "#8fe9ff", 0.75);
  // At 260 by 340 the stone spans from 20 to 320 in height and is 130 across at the shoulder,
  // which leaves room at the sides for the small stones.
  const [top, bottom, half] = [height * 0.06, height * 0.94, width * 0.25];
  const [shoulder, waist] = [height * 0.3, height * 0.62];
  const edge = "#1d2a66";
  const body = polygon(
    middle,
    top,
    middle + half,
    shoulder,
    middle + half * 0.82,
    waist,
    middle,
    bottom,
    middle - half * 0.82,
    waist,
    middle - half,
    shoulder,
  );
  scratch(pen, body, 9, edge);
  flat(pen, body, linear(pen, [middle - half, top, middle + half, bottom], "#e6fdff", "#86dcf5", "#7fa0f5", "#6a62c9"));
  const face = (color: string, alpha: number, ...points: number[]): void =>
    flat(pen, polygon(...points), clear(color, alpha));
  // The distance of the two front ridges from the middle. Their upper corners lie at `shoulder *
  // 1.06`, and the faces and the ridge lines repeat these numbers, so they have to be changed
  // together.
  const inner = half * 0.42;
  // Light falls from the left: the faces on that side get white, those on the right a dark blue,
  // and the upper right keeps the bare gradient of the body.
  face("#ffffff", 0.75, middle, top, middle - inner, shoulder * 1.06, middle - half, shoulder);
  face(
    "#ffffff",
    0.35,
    middle - half,
    shoulder,
    middle - inner,
    shoulder * 1.06,
    middle - inner * 0.9,
    waist,
    middle - half * 0.82,
    waist,
  );
  face(
    "#3f48b0",
    0.35,
    middle + half,
    shoulder,
    middle + inner,
    shoulder * 1.06,
    middle + inner * 0.9,
    waist,
    middle + half * 0.82,
    waist,
  );
  face("#2c2f8e", 0.35, middle, bottom, middle + inner * 0.9, waist, middle + half * 0.82, waist);
  face("#ffffff", 0.22, middle, bottom, middle - inner * 0.9, waist, middle - half * 0.82, waist);
  for (const x of [-1, 1])
    scratch(
      pen,
      svg(
        `M${middle} ${top} L${middle + x * inner} ${shoulder * 1.06} L${middle + x * inner * 0.9} ${waist} L${middle} ${bottom}`,
      ),
      2,
      clear("#ffffff", 0.7),
    );
  flat(
    pen,
    disc(middle, height * 0.46, half * 0.34),
    radial(pen, middle, height * 0.46, half * 0.34, "#ffffff", clear("#ffffff", 0)),
  );
  // Places are fractions of the picture, but sizes are pixels, so a larger picture would spread
  // these stones without enlarging them.
  for (const [x, y, size, turn] of [
    [0.12, 0.5, 30, -18],
    [0.88, 0.44, 34, 16],
    [0.2, 0.78, 20, -8],
    [0.8, 0.76, 22, 12],
  ])
    placed(pen, width * x, height * y, 1, turn, () => {
      const stone = polygon(0, -size, size * 0.42, -size * 0.2, 0, size, -size * 0.42, -size * 0.2);
      scratch(pen, stone, 6, edge);
      flat(pen, stone, downwards(pen, -size, size, "#dffbff", "#8fb4ff", "#7a6fd6"));
      flat(pen, polygon(0, -size, 0, size, -size * 0.42, -size * 0.2), clear("#ffffff", 0.4));
    });
  for (const [x, y, size] of [
    [0.32, 0.14, 13],
    [0.74, 0.22, 9],
    [0.3, 0.9, 8],
  ])
    flat(pen, star(width * x, height * y, size, size * 0.2, 4), "#ffffff");
};

/** A slot of the crystal: a hollow in the stone with a rim of light. */
const hollow: Sketch = (pen, width, height) => {
  // Three plates lie in each other, inset by 1, 3 and 7. Their corner radii 20, 18 and 14 shrink
  // by the same steps, so the dark edge and the light rim keep an even width round the corners.
  const outer = rounded(1, 1, width - 2, height - 3, 20);
  flat(pen, outer, "#141a48");
  flat(pen, rounded(3, 3, width - 6, height - 7, 18), downwards(pen, 0, height, "#c8f6ff", "#6f9fe8", "#5a54b8"));
  flat(
    pen,
    rounded(7, 7, width - 14, height - 15, 14),
    radial(pen, width / 2, height * 0.42, width * 0.72, "#3f74b8", "#22357c", "#161a4e"),
  );
  scratch(pen, svg(`M16 ${height * 0.3} Q18 16 ${width * 0.34} 15`), 3, clear("#ffffff", 0.55));
};

export const crystalSketches: Record<string, Sketch> = { bg_shuijing: grotto, di_shuijing: hollow };

export const crystalDrawings: Record<string, Drawing> = { img_shuijing: sized(260, 340, crystal) };
