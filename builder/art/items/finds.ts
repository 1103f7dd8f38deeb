/*
 * Draws single finds such as scales, books, stones and a bamboo sword, each in colours of its own:
 * the glyphs take only the pen, so a tint passed to them has no effect. They paint from back to
 * front in a square of 100. Parts that repeat are drawn once and then set several times with
 * `placed`, `tilted` or `mirrored`; `scale` serves two of the glyphs this way. The record at the
 * end is the only thing handed out.
 */
import {
  clear,
  cord,
  darker,
  disc,
  flat,
  glow,
  inside,
  lighter,
  mirrored,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Glyph, inks, tilted } from "./Glyph";
import { shine } from "./marked";

/**
 * Fills the whole square of 100 with one scale, point down. Callers shrink it through `placed`,
 * and its line widths are meant for the full size.
 */
const scale = (pen: Pen, color: string): void => {
  const body = svg("M50 6 Q84 8 88 40 Q86 76 50 98 Q14 76 12 40 Q16 8 50 6 Z");
  solid(pen, body, [lighter(color, 0.5), color], { depth: 6 });
  inside(pen, body, () => {
    // Each ridge sags by 54 in the middle, so the three reach y 54, 74 and 94, the last just above
    // the point at 98.
    for (const y of [0, 20, 40])
      scratch(
        pen,
        svg(`M12 ${y} Q20 ${y + 40} 50 ${y + 54} Q80 ${y + 40} 88 ${y}`),
        3,
        clear(darker(color, 0.6), 0.45),
      );
  });
};

/** Scales as they lie on a dragon. */
const scales: Glyph = pen => {
  // At 0.54 a scale is 54 wide and high. The upper one is painted first, and the two below,
  // starting at y 34, lie over its lower end.
  for (const [x, y] of [
    [24, 0],
    [2, 34],
    [46, 34],
  ])
    placed(pen, x, y, 0.54, 0, () => scale(pen, "#22a884"));
  shine(pen, 40, 14, 9);
};

/** Among the others of a dragon's throat the one that grows the other way. */
const reverseScale: Glyph = pen => {
  const throat = disc(50, 50, 46);
  solid(pen, throat, "#17695f", { depth: 0 });
  inside(pen, throat, () => {
    // Rows run from the bottom up, so each row overlaps the one below it. Odd rows move left by
    // 16, half the distance of 32 between columns, which staggers them like tiles. The columns
    // begin at -14 and the rows end at -24 so that the throat is filled to its edge; `inside` has
    // to hold back the rest.
    for (const [row, y] of [72, 48, 24, 0, -24].entries())
      for (const x of [-14, 18, 50, 82]) placed(pen, x - (row % 2) * 16, y, 0.34, 0, () => scale(pen, "#2ba890"));
  });
  // The point is at the top here, against the scales around it.
  const body = svg("M50 4 Q78 30 80 60 Q76 88 50 90 Q24 88 20 60 Q22 30 50 4 Z");
  solid(pen, body, ["#ff7468", "#b3123c"], { line: 5, depth: 6 });
  inside(pen, body, () => {
    // These ridges arch upwards: for y 46 the ends are at 58 and the control point at 24, the
    // reverse of the sagging lines in `scale`.
    for (const y of [46, 66, 86])
      scratch(pen, svg(`M14 ${y + 12} Q28 ${y - 6} 50 ${y - 22} Q72 ${y - 6} 86 ${y + 12}`), 4, "#ffd27a");
  });
};

const amber: Glyph = pen => {
  solid(pen, svg("M50 4 Q86 16 92 52 Q88 92 50 94 Q10 92 8 54 Q14 16 50 4 Z"), ["#ffe08a", "#d9741a"], { depth: 8 });
  // a dragonfly, held for ever
  tilted(pen, 28, () => {
    // Four wings. The slant is 2.4 times the distance from y 47, so the right upper wing gets
    // -16.8 and the right lower one 16.8; `side` flips the sign for the left.
    for (const y of [40, 54])
      for (const side of [-1, 1])
        flat(pen, disc(50 + side * 17, y, 16, 5, side * (y - 47) * 2.4), "rgba(255,250,225,.85)");
    // The body follows the wings to cover the gap between their roots.
    scratch(pen, svg("M50 32 L50 76"), 6, "#6b3410");
    flat(pen, disc(50, 29, 6), "#6b3410");
  });
  // The gleam is painted outside the tilt and last, so it lies on the surface, over the insect.
  flat(pen, disc(28, 28, 10, 5, -45), "rgba(255,255,255,.85)");
};

const rose: Glyph = pen => {
  // The stem begins at y 56, inside the bloom, which is painted later and hides that end.
  cord(pen, svg("M50 56 Q46 78 54 98"), 5, inks.leaf);
  solid(pen, svg("M50 84 Q74 84 84 62 Q58 60 50 84 Z"), inks.leaf, { depth: 3 });
  solid(pen, svg("M50 66 Q14 68 14 34 Q22 30 26 20 Q38 4 50 8 Q62 4 74 20 Q78 30 86 34 Q86 68 50 66 Z"), "#e23a5c", {
    depth: 6,
  });
  scratch(pen, svg("M16 36 Q30 62 50 52 Q70 62 84 36 M30 24 Q32 48 50 46 Q68 48 70 24"), 3.4, "rgba(120,10,50,.6)");
  scratch(pen, svg("M50 32 q-9 0 -8 -8 q2 -8 11 -7 q10 2 8 12 q-3 10 -14 8"), 3.4, "rgba(120,10,50,.7)");
};

const goldenLeaf: Glyph = pen =>
  tilted(pen, 32, () => {
    // Upright, leaf and stem would leave the square, from y -6 to 102. The tilt brings them in:
    // the tip is 56 from the middle, and turned by 32 degrees it ends at about y 2.5.
    cord(pen, svg("M50 72 L50 102"), 5, inks.gold);
    solid(pen, svg("M50 -6 Q88 26 78 58 Q70 80 50 84 Q30 80 22 58 Q12 26 50 -6 Z"), ["#fff0a0", "#eea023"], {
      depth: 6,
    });
    scratch(
      pen,
      svg("M50 10 L50 82 M50 34 L32 24 M50 34 L68 24 M50 52 L28 42 M50 52 L72 42 M50 68 L34 60 M50 68 L66 60"),
      3,
      "#b86a14",
    );
  });

const jadeBead: Glyph = pen => {
  // The cord ends at y 16, below the bead's top at 46 - 33 = 13, so the bead covers its end.
  cord(pen, svg("M50 0 L50 16"), 5, inks.red, 3);
  solid(pen, disc(50, 46, 33), ["#d9ffe9", "#3fb98a"], { depth: 7 });
  solid(pen, disc(50, 46, 9), "#2a7c60", { line: 3, lineColor: "#2f8a6b", depth: 0 });
  flat(pen, disc(34, 30, 9, 5, -40), "rgba(255,255,255,.9)");
  scratch(pen, svg("M42 82 L40 100 M50 82 L50 100 M58 82 L60 100"), 4.5, inks.red);
};

/** A jar of sand from fallen stars. */
const starSand: Glyph = pen => {
  const jar = svg("M34 22 L34 32 Q14 40 14 60 L14 82 Q16 94 50 94 Q84 94 86 82 L86 60 Q86 40 66 32 L66 22 Z");
  solid(pen, jar, ["#f2fbff", "#bcd7ee"], { depth: 4 });
  inside(pen, jar, () => {
    // The sand is drawn across the full width and depends on `inside` to take the shape of the
    // jar.
    flat(pen, svg("M0 62 Q30 48 54 58 Q80 66 100 54 L100 100 L0 100 Z"), "#5a58c8");
    for (const [x, y, size] of [
      [30, 70, 9],
      [56, 76, 12],
      [74, 68, 7],
      [40, 86, 6],
    ])
      flat(pen, star(x, y, size, size * 0.45), "#ffe680");
  });
  // Comes after the sand, so that the glass shines in front of it.
  scratch(pen, svg("M23 72 L23 58 Q26 48 36 43"), 5, "rgba(255,255,255,.85)");
  solid(pen, rounded(32, 6, 36, 18, 5), inks.wood, { depth: 3 });
};

/** A star that rises from a heap of sand. */
const risingStar: Glyph = pen => {
  glow(pen, 50, 38, 46, "#fff0a8", 0.9);
  solid(pen, svg("M2 92 Q16 66 34 72 Q50 58 66 72 Q84 66 98 92 Q50 102 2 92 Z"), "#f0c069", { depth: 4 });
  for (const [x, y] of [
    [22, 84],
    [40, 80],
    [62, 86],
    [78, 80],
  ])
    flat(pen, disc(x, y, 3), "#fffbe0");
  solid(pen, star(50, 40, 38, 18), inks.pink, { depth: 5 });
};

/** A breath that turns around itself. */
const breath: Glyph = pen => {
  glow(pen, 50, 50, 50, "#ffffff", 0.95);
  // One half of the whirl, starting and ending in the middle of the square. That is why a turn by
  // 180 degrees fits the second half to it; the disc at the end covers the place where they meet.
  const half = "M50 50 Q66 46 64 30 Q58 4 26 12 Q2 24 6 54 Q10 84 40 92 Q16 74 22 48 Q30 26 50 50 Z";
  solid(pen, svg(half), ["#e6fffb", "#38bcc4"], { depth: 4 });
  tilted(pen, 180, () => solid(pen, svg(half), ["#f4e8ff", "#8a6be0"], { depth: 4 }));
  solid(pen, disc(50, 50, 11), "#fffbe0", { line: 3, depth: 2 });
};

const tornPage: Glyph = pen =>
  tilted(pen, -8, () => {
    solid(pen, svg("M16 6 L82 6 L78 22 L88 34 L76 48 L84 62 L68 70 L66 84 L50 80 L38 94 L16 92 Z"), "#f6dda2", {
      depth: 4,
    });
    // somebody practises
    solid(pen, disc(46, 26, 7), "#7a4630", { line: 0, depth: 0 });
    scratch(pen, svg("M46 34 L44 54 M28 34 L46 40 L66 30 M44 54 L28 72 M44 54 L62 62"), 6, "#7a4630");
  });

const openBook: Glyph = pen => {
  glow(pen, 50, 36, 48, "#fff0a0", 1);
  // The cover reaches from x 4 to 96 and the pages only from 11 to 89, which leaves a red border.
  solid(pen, svg("M4 40 Q28 30 50 44 Q72 30 96 40 L94 88 Q70 80 50 94 Q30 80 6 88 Z"), "#b3363a", { depth: 3 });
  const page = svg("M11 34 Q32 26 50 40 L50 86 Q32 72 11 80 Z");
  for (const side of [page, mirrored(page)]) solid(pen, side, inks.paper, { line: 2.6, depth: 3 });
  // Both pages' lines are written out in one path, the right ones being the left ones at 100 - x:
  // the end at 42, 50 returns as 58, 50.
  scratch(pen, svg("M20 46 Q32 43 42 50 M20 58 Q32 55 42 62 M58 50 Q68 43 80 46 M58 62 Q68 55 80 58"), 3.6, "#c08a58");
  solid(pen, star(50, 18, 18, 8), inks.gold, { line: 3, depth: 2 });
};

/** Chips of all divine stones. */
const essence: Glyph = pen => {
  glow(pen, 50, 50, 50, "#ffffff", 0.85);
  // Five chips share the circle, 360 / 5 = 72 degrees each. Their inner corners stop 6 from the
  // middle, so the white disc of radius 9 covers them all.
  for (const [turn, color] of [inks.green, inks.blue, inks.purple, inks.gold, inks.red].entries())
    tilted(pen, turn * 72, () => solid(pen, polygon(50, 2, 65, 24, 50, 44, 35, 24), color, { depth: 3 }));
  solid(pen, disc(50, 50, 9), "#ffffff", { line: 3, depth: 1 });
};

/** Heaven and earth in one stone. */
const heavenAndEarth: Glyph = pen => {
  solid(pen, polygon(28, 6, 72, 6, 96, 32, 96, 70, 72, 95, 28, 95, 4, 70, 4, 32), "#8c8790", { depth: 5 });
  solid(pen, disc(50, 50, 33), "#fffaf0", { line: 3, depth: 0 });
  // The dark half: an arc of radius 33 down the right side, then two of half that radius back up
  // through the middle. The small arcs have their centres at y 33.5 and 66.5, where the two dots
  // go, each in the colour of the opposite half.
  flat(pen, svg("M50 17 A33 33 0 0 1 50 83 A16.5 16.5 0 0 1 50 50 A16.5 16.5 0 0 0 50 17 Z"), "#3a3450");
  flat(pen, disc(50, 33.5, 5), "#3a3450");
  flat(pen, disc(50, 66.5, 5), "#fffaf0");
};

/** A stone that opens its eye. */
const awake: Glyph = pen => {
  solid(pen, polygon(20, 24, 50, 4, 82, 20, 96, 58, 74, 92, 28, 92, 4, 62), "#6f6a86", { depth: 6 });
  // The light falls on the stone, so it comes after the stone and before the eye.
  glow(pen, 50, 52, 40, "#ffe27a", 0.9);
  solid(pen, svg("M12 52 Q50 14 88 52 Q50 88 12 52 Z"), "#fff6d8", { line: 3, depth: 3 });
  solid(pen, disc(50, 52, 16), "#f29a2e", { line: 3, depth: 2 });
  flat(pen, disc(50, 52, 5, 12), "#3a2230");
};

const whetstone: Glyph = pen =>
  tilted(pen, -20, () => {
    // The three faces share their corners, and 80, 58 belongs to all of them; a corner moved in
    // one face must move in the others.
    solid(pen, polygon(2, 58, 22, 40, 98, 40, 80, 58), "#c4d2e4", { depth: 2 });
    solid(pen, polygon(2, 58, 80, 58, 80, 86, 2, 86), "#7f93b4", { depth: 4 });
    solid(pen, polygon(80, 58, 98, 40, 98, 68, 80, 86), "#5e7095", { depth: 2 });
    solid(pen, svg("M16 46 Q48 14 88 14 L82 26 Q56 30 36 50 Z"), [lighter(inks.steel, 0.7), inks.steel], { depth: 3 });
    shine(pen, 22, 34, 15);
  });

/** Two bars of dark iron, with chaos in their veins. */
const darkIron: Glyph = pen => {
  for (const [x, y] of [
    [28, 8],
    [0, 44],
  ]) {
    solid(pen, polygon(x + 14, y, x + 60, y, x + 72, y + 46, x + 2, y + 46), "#5d5880", { depth: 4 });
    // The lit top follows the slanting sides: 15 down, each side has moved out by about 4, hence x
    // + 10 and x + 64.
    solid(pen, polygon(x + 14, y, x + 60, y, x + 64, y + 15, x + 10, y + 15), "#a9a4cc", { line: 2.5, depth: 0 });
    scratch(pen, svg(`M${x + 16} ${y + 34} l10 -8 l10 8 l10 -8 l10 8`), 5, "#ee9cff");
  }
};

const strawSandals: Glyph = pen => {
  // Draws one sandal from its own top left corner, so both come from the same shape.
  const sandal = (x: number, y: number): void =>
    placed(pen, x, y, 1, 14, () => {
      const sole = svg("M18 0 Q38 0 37 26 Q34 44 38 60 Q38 80 20 80 Q2 80 4 58 Q6 44 1 26 Q0 0 18 0 Z");
      solid(pen, sole, "#e2b55c", { depth: 4 });
      inside(pen, sole, () =>
        scratch(
          pen,
          svg("M0 12 L40 12 M0 24 L40 24 M0 36 L40 36 M0 48 L40 48 M0 60 L40 60 M0 71 L40 71"),
          2.4,
          "#a8752e",
        ),
      );
      // The straps are left outside `inside`, as they lie on the sole and are no part of its
      // weave.
      cord(pen, svg("M19 14 Q6 26 3 46 M19 14 Q32 26 36 46"), 4.5, "#c2463a", 2.5);
    });
  sandal(20, 4);
  sandal(60, 8);
};

const bambooSword: Glyph = pen =>
  tilted(pen, 45, () => {
    // The blade starts at y -12 and the grip ends at 103. Turned by 45 degrees the tip comes to
    // about 98, 10, back within the square.
    solid(pen, svg("M44 66 L43 4 L56 -12 L57 66 Z"), ["#c9ec8c", "#6fae45"], { depth: 3 });
    for (const y of [14, 34, 52]) scratch(pen, svg(`M43 ${y} L57 ${y}`), 4, "#4a7f34");
    solid(pen, rounded(32, 64, 36, 9, 4), inks.wood, { depth: 2 });
    solid(pen, rounded(44, 73, 12, 30, 4), "#f0dcae", { depth: 2 });
    scratch(pen, svg("M44 80 L56 84 M44 88 L56 92"), 2.6, "#a8673b");
  });

/**
 * Shorthand keys: renaming one of the constants also renames the glyph for whoever looks it up.
 */
export const finds = {
  ...{ scales, reverseScale, amber, rose, goldenLeaf, jadeBead, starSand, risingStar, breath, tornPage, openBook },
  ...{ essence, heavenAndEarth, awake, whetstone, darkIron, strawSandals, bambooSword },
} satisfies Record<string, Glyph>;
