/*
 * Makes sketches of starry seats, a ring of light, a curved path, a banner and framed views, and
 * exports them by name. They are given without sizes, so the caller's width and height decide the
 * proportions, apart from borders and a few details in fixed pixels. Seats and framed views come
 * from functions that take colours or a mood and an optional extra drawing, which is painted last
 * inside the clipped field. Random details come from dice that start from a text, and draws follow
 * one another, so their order is part of the picture.
 */
import { Path2D } from "@napi-rs/canvas";
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  linear,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { landscape } from "../landscapes/landscape";
import type { MoodName } from "../landscapes/Mood";
import type { Sketch } from "./Sketch";

/** Small stars all over a place. */
function scatterStars(pen: Pen, seed: string, count: number, width: number, height: number): void {
  const dice = new Dice(seed);
  for (let index = 0; index < count; index++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(0.5, 1.7)];
    flat(pen, disc(x, y, size), clear("#fff8e0", dice.between(0.35, 0.95)));
    // Indices 0, 9, 18 and so on also get rays: of 14 stars in a seat, two.
    if (index % 9 === 0) flat(pen, star(x, y, size * 4.5, size * 0.9, 4), clear("#fff3c4", 0.85));
  }
}

/** The seat of a layer: a piece of night in a golden star. */
const seat =
  (middle: string, edge: string, draw?: (pen: Pen) => void): Sketch =>
  (pen, width, height) => {
    // The margins make room for the shadow, which lies 3 lower. With a height of 100 the centre is
    // at 49 and the radius 47, so the shadow ends at 99 at the lowest.
    const [x, y, radius] = [width / 2, height / 2 - 1, Math.min(width, height) / 2 - 3];
    const frame = (size: number, drop = 0) => star(x, y + drop, radius * size, radius * size * 0.84, 8);
    flat(pen, frame(1, 3), "rgba(24,8,44,.5)");
    flat(pen, frame(1), "#6b3a1a");
    flat(pen, frame(0.95), downwards(pen, y - radius, y + radius, "#fff6cc", "#f5bf52", "#b26a2c"));
    flat(pen, disc(x, y, radius * 0.74), "#4a2142");
    const field = disc(x, y, radius * 0.69);
    flat(pen, field, radial(pen, x, y - 6, radius * 0.8, middle, edge));
    inside(pen, field, () => {
      // The colours double as the seed, so seats with different colours get different stars. The
      // extra drawing comes after the stars and receives no size: its coordinates are plain pixels
      // of the seat.
      scatterStars(pen, `${middle}${edge}`, 14, width, height);
      draw?.(pen);
    });
    scratch(pen, disc(x, y, radius * 0.69), 1.4, clear("#ffe9a8", 0.7));
  };

const thunder = (pen: Pen): void => {
  glow(pen, 42, 38, 26, "#ffe58a", 0.9);
  // At 0.36 a glyph of 100 units covers 24 to 60 across and 20 to 56 down, so its middle is at
  // (42, 38), just where the glow lies. The tint is spread into a new object to leave the shared
  // one unchanged.
  placed(pen, 24, 20, 0.36, 0, () => glyphs.lightning(pen, { ...tints[0], main: "#ffd84a" }));
};

/** Light around the layer that a hero works on. */
const halo: Sketch = (pen, width, height) => {
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2];
  // Two clear stops at the start keep the middle open, so whatever lies beneath the ring can still
  // be seen.
  flat(
    pen,
    disc(x, y, radius),
    radial(pen, x, y, radius, clear("#fff2b0", 0), clear("#fff2b0", 0), clear("#ffe07a", 0.95), clear("#ffb53a", 0)),
  );
  // Eight rays, 45 degrees apart and shifted by half a step. They end one pixel inside the radius.
  for (let ray = 0; ray < 8; ray++)
    placed(pen, x, y, 1, ray * 45 + 22.5, () =>
      flat(pen, svg(`M-3.5 ${-radius * 0.66} L0 ${-radius + 1} L3.5 ${-radius * 0.66} Z`), "#fff6cf"),
    );
};

/** The way of light along which the layers lie, on the left of a hero. */
const way: Sketch = (pen, width, height) => {
  // The control point lies beyond the left edge, but the curve only comes halfway to it: with a
  // width of 100 the ends are at 78 and the middle is at 33. The 22 on the right also leave room
  // for half of the widest stroke, 13.
  const arc = svg(`M${width - 22} ${height - 4} Q${-width * 0.12} ${height / 2} ${width - 22} 4`);
  const light = (alpha: number) =>
    linear(pen, [0, 0, 0, height], clear("#ffe9a0", 0), clear("#ffe9a0", alpha), clear("#ffe9a0", 0));
  // The same curve is stroked from wide and faint to narrow and stronger; the layers add up to a
  // soft glow around the bright line drawn last.
  for (const [line, alpha] of [
    [26, 0.1],
    [15, 0.16],
    [7, 0.3],
  ]) {
    pen.strokeStyle = light(alpha);
    pen.lineWidth = line;
    pen.stroke(arc);
  }
  pen.strokeStyle = linear(pen, [0, 0, 0, height], clear("#fff6d0", 0.2), "#fff6d0", clear("#fff6d0", 0.2));
  pen.lineWidth = 2.4;
  pen.stroke(arc);
};

/** A banner of the night sky, for what a layer brings. */
const sky: Sketch = (pen, width, height) => {
  const body = rounded(2, 2, width - 4, height - 6, 16);
  flat(pen, rounded(2, 5, width - 4, height - 6, 16), "rgba(74,32,30,.35)");
  flat(pen, body, "#8a4f24");
  flat(pen, rounded(3.5, 3.5, width - 7, height - 9, 14.5), downwards(pen, 0, height, "#ffefb4", "#dc9a42"));
  const field = rounded(7, 7, width - 14, height - 16, 11);
  flat(pen, field, linear(pen, [0, 0, width, height], "#2b2a6e", "#4a3a92", "#6a4aa6", "#3a2a7c", "#231f5c"));
  inside(pen, field, () => {
    for (const [share, color] of [
      [0.2, "#8f7bff"],
      [0.55, "#ff9fd0"],
      [0.82, "#6ad0ff"],
    ] as const)
      glow(pen, width * share, height * 0.75, height * 0.9, color, 0.28);
    // One star for 900 square pixels, so banners of different sizes look equally dense: 300 by 90
    // gets 30.
    scatterStars(pen, "sky", Math.round((width * height) / 900), width, height);
  });
  scratch(pen, field, 1.6, "#4a2142");
};

/** Lightning that strikes from the upper edge down to a place. */
function bolt(pen: Pen, dice: Dice, x: number, reach: number): void {
  const path = new Path2D(`M${x} -6`);
  let side = x;
  // The sideways step is drawn before the next step down. The path stops less than reach, at most
  // 34 above it, and side keeps the last x so that the glow below can close this gap. With a reach
  // of 18 or less there is no line, only the glow at x.
  for (let y = 18; y < reach; y += dice.between(16, 34)) path.lineTo((side += dice.between(-20, 20)), y);
  for (const [line, color] of [
    [16, clear("#b9a2ff", 0.16)],
    [8, clear("#cfc0ff", 0.35)],
    [2.6, "#fffbe8"],
  ] as const)
    scratch(pen, path, line, color);
  glow(pen, side, reach, 46, "#d9c8ff", 0.7);
}

function storm(pen: Pen, width: number, height: number): void {
  // The four bolts draw from the same dice one after the other, so a change to one of them, or to
  // their order, also changes those that come later.
  const dice = new Dice("storm");
  for (const [place, reach] of [
    [0.5, 0.86],
    [0.46, 0.52],
    [0.02, 0.6],
    [0.97, 0.5],
  ])
    bolt(pen, dice, width * place, height * reach);
}

/** A view in a golden frame. */
const framed =
  (mood: MoodName, seed: string, weather?: Sketch): Sketch =>
  (pen, width, height) => {
    flat(pen, rounded(1, 1, width - 2, height - 2, 18), "#8a4f24");
    flat(pen, rounded(2.5, 2.5, width - 5, height - 5, 16.5), downwards(pen, 0, height, "#ffefb4", "#dc9a42"));
    const field = rounded(6, 6, width - 12, height - 12, 13);
    inside(pen, field, () => {
      // The view is painted at full size and cut to the field, which leaves 6 pixels of frame. The
      // weather goes on top of it within the same clip, so bolts that begin above the edge do not
      // cross the frame.
      landscape(mood, seed)(pen, width, height);
      weather?.(pen, width, height);
    });
    scratch(pen, field, 2, "#4a2142");
  };

/** What belongs to the ascension of heroes. */
export const ascensionSketches: Record<string, Sketch> = {
  img_jingjie: seat("#6d74e0", "#221c5e"),
  img_dujie: seat("#c05ad0", "#4a1450", thunder),
  img_tianhuan: halo,
  img_xinggui: way,
  di_xingkong: sky,
  img_leijie: framed("thunder", "trial", storm),
  img_dianfeng: framed("palace", "summit"),
};
