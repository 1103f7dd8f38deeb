/*
 * Paints a farm and the small pictures that belong to it, and hands them out as one record of
 * named drawings. A Plant is a bare painting routine in a square of 100; `crop` repeats it over a
 * bed and `icon` shrinks the same routine into a small square, so a change to a plant shows in
 * both. The worked beds and the wild one build their outlines with `diamond` around one shared
 * middle, so they fit over each other. Scenes with scatter roll one seeded Dice in sequence, so an
 * added or removed roll can move whatever is rolled after it. Painting order is depth: what comes
 * later covers what came before.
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
  letter,
  lighter,
  mix,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { cloudBank, drift, peak, skyLight } from "../landscapes/parts";
import { qualities } from "../palette";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The farm on a clear morning: terraces up to the hills, a mill at the brook, and beds of earth that one works with bare feet.

/** Draws a plant with its foot at 50, 94 of a square of 100. */
type Plant = (pen: Pen) => void;

const ink = "#4a3524";
/**
 * The common outline. Many callers spread it and change only `depth`, so a new width or colour
 * here reaches nearly every object.
 */
const line = { line: 2.6, lineColor: ink, depth: 4 };
const thin = { ...line, line: 2, depth: 2 };
/**
 * Declared as a pair because `blade` takes the type of its colours from this default; a plain
 * array literal would widen to string[] and no longer fit.
 */
const leaf: [string, string] = ["#b9e36a", "#4f9a3c"];
const dark: [string, string] = ["#8fc95a", "#2f7a3e"];

/**
 * The outline comes from stroking one path twice: at width 5 the ink is 9 wide, which leaves 2 on
 * either side. A path of several pieces is inked whole before any colour, so branches join without
 * a dark line across the fork.
 */
const stem = (pen: Pen, path: string, width = 5, color = "#5fa343"): void => {
  scratch(pen, svg(path), width + 4, ink);
  scratch(pen, svg(path), width, color);
};

/** A pointed leaf that grows from x, y. */
const blade = (pen: Pen, x: number, y: number, long: number, turn: number, colors = leaf, width = 0.2): void =>
  placed(pen, x, y, 1, turn, () => {
    // This is the distance of the control points, and a quadratic curve goes only half way to
    // them. With long 40 and width 0.24 the control lies at 9.6, the edge bulges to 4.8, and the
    // leaf is 9.6 wide in all.
    const half = long * width;
    solid(pen, svg(`M0 0 Q${-half} ${-long * 0.45} 0 ${-long} Q${half} ${-long * 0.45} 0 0 Z`), colors, thin);
    // The vein runs from 12 to 80 percent of the length, so it ends before the sides close at the
    // tip.
    scratch(pen, svg(`M0 ${-long * 0.12} L0 ${-long * 0.8}`), 1.4, clear(ink, 0.3));
  });

/**
 * The leaves come first so that stalks and grains lie in front of them.
 */
const rice: Plant = pen => {
  for (const [turn, long] of [
    [-34, 52],
    [30, 54],
    [-14, 66],
    [12, 64],
  ])
    blade(pen, 50, 94, long, turn, dark, 0.09);
  // A stalk's path and its grains belong together: the first grain sits on the path's end, as 24,
  // 34 does, and the others hang outwards and down from there. Move both or the ear comes off. The
  // `as const` keeps path and points as separate types when they are taken apart.
  for (const [path, points] of [
    [
      "M48 92 Q40 50 24 34",
      [
        [24, 34],
        [19, 42],
        [16, 51],
        [15, 60],
      ],
    ],
    [
      "M52 92 Q58 44 74 28",
      [
        [74, 28],
        [80, 36],
        [84, 45],
        [85, 55],
      ],
    ],
    [
      "M50 92 Q46 40 52 14",
      [
        [52, 14],
        [59, 20],
        [64, 29],
        [66, 39],
      ],
    ],
  ] as const) {
    stem(pen, path, 3.4, "#d8b13a");
    for (const [x, y] of points) solid(pen, disc(x, y, 6.5, 5, 60), ["#fff3a0", "#e89a1c"], { ...thin, depth: 1.5 });
  }
};

const tea: Plant = pen => {
  for (const [x, y, size] of [
    [28, 72, 20],
    [72, 72, 20],
    [50, 58, 27],
    [50, 80, 22],
  ])
    solid(pen, disc(x, y, size, size * 0.82), ["#9fd86a", "#2f8a4c"], { ...line, depth: 5 });
  // A tuft is three short leaves from one foot, 28 degrees apart: a turn of -20 gives -48, -20 and
  // 8.
  for (const [x, y, turn] of [
    [30, 54, -20],
    [50, 34, 0],
    [70, 54, 20],
    [40, 66, -8],
    [62, 72, 12],
  ])
    for (const side of [-28, 0, 28]) blade(pen, x, y, 15, turn + side, ["#f2ffb0", "#a5d94e"], 0.26);
};

/** Ginseng has feet, and at night it uses them. */
const ginseng: Plant = pen => {
  // The leaves start at height 44, just inside the top of the root, and are painted before it, so
  // the root hides where they begin.
  for (const turn of [-58, -24, 14, 50]) blade(pen, 50, 44, 40, turn, leaf, 0.24);
  for (const [x, y] of [
    [44, 12],
    [54, 8],
    [52, 19],
  ])
    solid(pen, disc(x, y, 6), ["#ff9a86", "#d8342e"], thin);
  // The two lowest corners, at 20, 92 and 80, 92, are the feet. They stay close to the ground line
  // of 94 that a Plant promises.
  const root = svg(
    "M38 46 Q50 38 62 46 Q74 58 66 72 Q72 82 80 92 Q66 92 58 82 Q50 86 42 82 Q34 92 20 92 Q30 80 34 72 Q26 58 38 46 Z",
  );
  solid(pen, root, ["#ecc4f4", "#9858bd"], line);
  scratch(pen, svg("M36 60 q7 3 13 0 M52 76 q6 2 11 -1"), 2, clear("#5a2a72", 0.5));
  for (const x of [44, 57]) flat(pen, disc(x, 59, 2.8), "#3c1f48");
  scratch(pen, svg("M47 66 q3.5 3 7 0"), 2.2, "#3c1f48");
};

const starFlower: Plant = pen => {
  stem(pen, "M50 94 Q46 70 50 42", 5);
  blade(pen, 49, 84, 34, -58, dark);
  blade(pen, 50, 74, 32, 56, leaf);
  // The glow has to come before the stars, or it would wash over their outlines.
  glow(pen, 50, 32, 46, "#fff2a0", 0.9);
  solid(pen, star(50, 34, 34, 15, 5), ["#e3ecff", "#7d8df0"], line);
  solid(pen, star(50, 34, 21, 9, 5, 36), ["#fff8c4", "#ffc63c"], thin);
  flat(pen, disc(50, 34, 6), "#fffdf0");
};

const bamboo: Plant = pen => {
  for (const [x, top, lean] of [
    [30, 26, -3],
    [52, 6, 0],
    [72, 22, 4],
  ]) {
    placed(pen, x, 94, 1, lean, () => {
      // Inside `placed` the foot is the origin, so the tip's height in the square turns into a
      // length: a top of 6 gives a cane of 88.
      const high = 94 - top;
      solid(pen, rounded(-5, -high, 10, high, 3), ["#6f8a88", "#26393f"], thin);
      // Knots stand 20 apart and stop below the tip: 18, 38, 58 and 78 for the cane of 88, but
      // only the first three for the one of 68.
      for (let knot = 18; knot < high; knot += 20) scratch(pen, svg(`M-5 ${-knot} h10`), 2.4, "#a8c4b4");
    });
  }
  for (const [x, y, turn] of [
    [52, 26, 68],
    [52, 22, -64],
    [30, 44, -72],
    [72, 42, 74],
    [52, 54, 60],
    [72, 62, -50],
  ])
    for (const side of [0, 26]) blade(pen, x, y, 26, turn + side, ["#9cc2a4", "#3d6a58"], 0.16);
};

const melon: Plant = pen => {
  stem(pen, "M14 86 Q22 60 44 46 Q62 36 82 50", 4);
  blade(pen, 22, 66, 34, -44, leaf, 0.42);
  blade(pen, 80, 52, 32, 40, dark, 0.42);
  // One shape serves as the fruit and as the clip for its stripes, so the two can't drift apart.
  const body = disc(52, 70, 34, 25);
  solid(pen, body, ["#fff0a0", "#f0922c"], { ...line, depth: 6 });
  inside(pen, body, () => {
    for (const [at, color] of [
      [-26, "#e8503c"],
      [-9, "#5fb35c"],
      [9, "#4f93e4"],
      [26, "#a267d8"],
    ] as const)
      scratch(pen, svg(`M${52 + at * 0.5} 44 Q${52 + at * 1.5} 70 ${52 + at * 0.5} 96`), 5, clear(color, 0.75));
  });
  flat(pen, disc(38, 58, 8, 4, -30), "rgba(255,255,255,.7)");
};

const moneyTree: Plant = pen => {
  // Trunk and two boughs are one path, and the crowns painted next cover their upper ends.
  stem(pen, "M50 95 Q44 74 51 54 M50 66 Q62 56 70 48 M49 72 Q36 62 30 52", 8, "#a8673b");
  for (const [x, y, size] of [
    [28, 44, 19],
    [73, 42, 19],
    [38, 24, 20],
    [63, 22, 20],
    [50, 42, 22],
  ])
    solid(pen, disc(x, y, size, size * 0.88), ["#d6f07c", "#4ea64a"], { ...line, depth: 5 });
  for (const [x, y] of [
    [24, 56],
    [46, 58],
    [74, 57],
    [36, 34],
    [62, 36],
    [50, 14],
  ]) {
    solid(pen, disc(x, y, 8), ["#fff6b4", "#f0a524"], thin);
    // The square is 4.8 wide, so half of that is taken off to centre it on the coin.
    flat(pen, rounded(x - 2.4, y - 2.4, 4.8, 4.8, 1), "#a8601c");
  }
};

const cloudCotton: Plant = pen => {
  for (const path of ["M50 94 Q44 66 28 50", "M50 94 Q58 62 74 44", "M50 94 L50 30"]) stem(pen, path, 4);
  blade(pen, 46, 82, 28, -66, leaf);
  blade(pen, 54, 80, 28, 64, dark);
  for (const [x, y, size] of [
    [25, 42, 0.9],
    [76, 36, 0.95],
    [50, 22, 1.15],
  ])
    placed(pen, x, y, size, 0, () => {
      glow(pen, 0, 0, 30, "#ffffff", 0.7);
      const heads = [
        [-12, 4, 10],
        [12, 4, 10],
        [0, -6, 13],
        [0, 7, 11],
      ];
      // The rims of the four heads are painted before the first white one. In a single loop each
      // rim would cut across its neighbour; this way the line shows only round the whole tuft.
      for (const [dx, dy, radius] of heads) flat(pen, disc(dx, dy, radius + 2.4), "#7a86b8");
      for (const [dx, dy, radius] of heads)
        solid(pen, disc(dx, dy, radius), ["#ffffff", "#d5e2ff"], { line: 0, depth: 2, shade: 0.1 });
    });
};

/**
 * The position in this list becomes the number in the exported names, rice being 1 and cloudCotton
 * 8. A plant put in the middle renumbers those behind it.
 */
const plants: readonly Plant[] = [rice, tea, ginseng, starFlower, bamboo, melon, moneyTree, cloudCotton];

/** What is larger than others stands alone, or in threes. */
const beds: Readonly<Record<number, readonly (readonly [number, number, number])[]>> = {
  1: [[0, 4, 1.28]],
  3: [
    [0, -20, 0.78],
    [-46, 6, 0.86],
    [44, 10, 0.9],
  ],
  5: [
    [0, -30, 0.62],
    [-48, -8, 0.68],
    [48, -8, 0.68],
    [-14, 10, 0.74],
    [34, 22, 0.78],
  ],
};
/**
 * The result must be a key of `beds`. The Record type accepts any number, so a count without an
 * entry would compile and then fail when `crop` loops over undefined.
 */
const countOf = (plant: Plant): number => (plant === moneyTree ? 1 : [melon, bamboo, tea].includes(plant) ? 3 : 5);

/** A crop as it stands on its bed. */
const crop = (plant: Plant): Drawing =>
  sized(220, 170, pen => {
    // The places are listed from the back to the front, with growing y and size, so nearer plants
    // overlap farther ones. Rice begins at 110, 100 with a scale of 0.62 and ends at 144, 152 with
    // 0.78.
    for (const [x, y, size] of beds[countOf(plant)])
      placed(pen, 110 + x, 130 + y, size, 0, () => {
        flat(pen, disc(2, 0, 26, 8), "rgba(50,30,20,.3)");
        // Moves the plant's foot, 50, 94, onto the origin, so that scaling grows it from the
        // ground. The shadow above is already given from the foot and has to stay before this
        // shift, which relies on `placed` to undo it.
        pen.translate(-50, -94);
        plant(pen);
      });
  });

// ---- beds of earth

interface Earth {
  /**
   * The three tones colour the earth from top to bottom; furrows and crumbs are derived from the
   * first and the last.
   */
  light: string;
  main: string;
  dark: string;
  /** The boards around it. */
  edge: [string, string];
  /**
   * Left out for plain earth, in which case `bed` draws no sparks.
   */
  shine?: string;
}

/**
 * Order matters twice: it gives the number in the exported name, and the index goes into the seed,
 * so moving an entry changes its crumbs too.
 */
const earths: readonly Earth[] = [
  { light: "#e0b478", main: "#c08a4e", dark: "#8f5f34", edge: ["#c99a68", "#8a5a36"] },
  { light: "#d88a5c", main: "#b25a38", dark: "#7f3a28", edge: ["#c99a68", "#8a5a36"] },
  { light: "#8a6650", main: "#5e4136", dark: "#3c2926", edge: ["#d8d0c4", "#8e8680"] },
  { light: "#f0f2f6", main: "#b9c2d2", dark: "#7d879e", edge: ["#d8d0c4", "#8e8680"], shine: "#ffffff" },
  { light: "#fff0a8", main: "#e8b23c", dark: "#b07420", edge: ["#ffe9a3", "#c9822a"], shine: "#fffbe0" },
  { light: "#d6fbe0", main: "#62c79a", dark: "#2f8a72", edge: ["#f1fbea", "#8fbf9c"], shine: "#ffffff" },
];

/**
 * The same for worked and wild beds, so one picture can take the other's place without a jump.
 */
const size = { width: 270, height: 176 } as const;
/**
 * Set above half the height because the sides and the shadow need room below: the shadow reaches
 * at most 80 + 71.8 + 22 = 173.8 of the 176.
 */
const middle = { x: 135, y: 80 } as const;

/**
 * `reach` is half the width, and the height follows at 0.54 of it. `drop` lowers the whole shape
 * without changing it, which is how the sides and the shadow come from the same outline.
 */
const diamond = (reach: number, drop = 0) => {
  const { x, y } = middle;
  const [wide, high] = [reach, reach * 0.54];
  // The share of an edge given to rounding. With reach 130 the straight sides stop 15.6 beside and
  // 8.4 below the top corner, and a curve with the corner as its control point joins them.
  const soft = 0.12;
  return svg(
    `M${x - wide * soft} ${y - high * (1 - soft) + drop} Q${x} ${y - high + drop} ${x + wide * soft} ${y - high * (1 - soft) + drop}` +
      `L${x + wide * (1 - soft)} ${y - high * soft + drop} Q${x + wide} ${y + drop} ${x + wide * (1 - soft)} ${y + high * soft + drop}` +
      `L${x + wide * soft} ${y + high * (1 - soft) + drop} Q${x} ${y + high + drop} ${x - wide * soft} ${y + high * (1 - soft) + drop}` +
      `L${x - wide * (1 - soft)} ${y + high * soft + drop} Q${x - wide} ${y + drop} ${x - wide * (1 - soft)} ${y - high * soft + drop} Z`,
  );
};

/** The raised bed: its sides, its rim, and earth in furrows. */
function bed(pen: Pen, { light, main, dark, edge, shine }: Earth, seed: string): void {
  const dice = new Dice(seed);
  flat(pen, diamond(133, 22), "rgba(40,50,20,.3)");
  // The sides are the rim's own shape, 15 lower. The rim covers it next, and only the strip
  // beneath stays visible.
  solid(pen, diamond(130, 15), darker(edge[1], 0.35), { ...line, depth: 0 });
  solid(pen, diamond(130), edge, { ...line, depth: 5 });
  const earth = diamond(114, 2);
  // A little larger than the earth and 2 higher, so its dark shows at the upper edge and the sides
  // but hardly below, and the earth seems to lie deeper than the boards.
  flat(pen, diamond(117), darker(dark, 0.4));
  flat(pen, earth, downwards(pen, 18, 142, light, main, dark));
  inside(pen, earth, () => {
    for (let furrow = -4; furrow <= 4; furrow++) {
      // Stepping 27 across and 14.6 up keeps the 0.54 slope of the bed's edges, so the furrows
      // stay parallel to the boards. They are longer than the bed and rely on the clip.
      const [x, y] = [middle.x + furrow * 27, middle.y - furrow * 14.6];
      const path = svg(`M${x - 90} ${y - 48} L${x + 90} ${y + 50}`);
      scratch(pen, path, 11, clear(darker(dark, 0.25), 0.4));
      // The lit ridge reuses the path of the groove, 5 higher. The shift must be taken back
      // afterwards, or every following furrow would climb 5 more and the crumbs would follow.
      pen.translate(0, -5);
      scratch(pen, path, 4, clear(lighter(light, 0.4), 0.45));
      pen.translate(0, 5);
    }
    for (let crumb = 0; crumb < 40; crumb++)
      flat(
        pen,
        disc(dice.between(20, 250), dice.between(16, 144), dice.between(1.4, 3.6)),
        clear(dice.chance(0.5) ? lighter(light, 0.4) : dark, 0.5),
      );
    // Leaves only the callback, and `inside` still finishes normally. Anything meant for plain
    // earth as well has to stand above it.
    if (!shine) return;
    for (let spark = 0; spark < 9; spark++) {
      const [x, y] = [dice.between(60, 210), dice.between(40, 120)];
      glow(pen, x, y, 11, shine, 0.6);
      flat(pen, star(x, y, 6, 1.6, 4), shine);
    }
  });
}

/**
 * The index counts from 0, so the bed exported with number 1 has the seed "land 0".
 */
const land = (earth: Earth, index: number): Drawing =>
  sized(size.width, size.height, pen => bed(pen, earth, `land ${index}`));

/** Nobody has worked here yet: weeds, stones and a stump over the bed, and a board. */
const wild: Drawing = sized(size.width, size.height, pen => {
  const dice = new Dice("wild");
  // A reach of 124 lies between the earth's 117 and the rim's 130, so over a worked bed it hides
  // the earth and leaves the boards to be seen.
  const ground = diamond(124);
  flat(pen, ground, downwards(pen, 10, 150, "#a9c878", "#7fa45a", "#5c8348"));
  inside(pen, ground, () => {
    for (let stone = 0; stone < 7; stone++)
      solid(
        pen,
        disc(dice.between(40, 230), dice.between(40, 130), dice.between(8, 15), 7),
        ["#d6d2cc", "#8e8a90"],
        thin,
      );
  });
  for (let clump = 0; clump < 26; clump++) {
    const [across, down] = [dice.between(-1, 1), dice.between(-1, 1)];
    // A spot is inside the diamond when both distances together stay within the limit; 0.94 keeps
    // roots off the very edge. So 0.5 and 0.3 grow at 196, 99.2, while 0.7 and 0.5 are dropped.
    // The 26 are therefore tries, not a number of clumps.
    if (Math.abs(across) + Math.abs(down) > 0.94) continue;
    const [x, y] = [middle.x + across * 122, middle.y + down * 64];
    // Painted outside the clip, so blades near the upper edge may stand out over it.
    for (const turn of [-30, 0, 26]) blade(pen, x, y, dice.between(16, 26), turn, ["#8fb85e", "#4f7f3c"], 0.14);
  }
  stem(pen, "M135 122 V70", 8, "#a8673b");
  solid(pen, rounded(92, 40, 86, 42, 6), ["#f0cf9a", "#b57f4c"], line);
  letter(pen, "待开垦", 135, 61, 22, { color: "#7a3f22" });
});

/** A wooden cog, as they turn in the mill. */
const cog: Drawing = sized(84, 84, pen => {
  placed(pen, 42, 42, 1, 0, () => {
    // Eight teeth at 45 degrees close the circle. A tooth reaches from 39 in to 23, and the disc
    // of 29 painted afterwards hides its root.
    for (let tooth = 0; tooth < 8; tooth++)
      placed(pen, 0, 0, 1, tooth * 45, () => solid(pen, rounded(-7, -39, 14, 16, 3), ["#f2c98c", "#a9673a"], thin));
    solid(pen, disc(0, 0, 29), ["#ffdda0", "#b5733f"], line);
    flat(pen, disc(0, 0, 19), "#6d4226");
  });
});

/** Something can be taken home. */
const ripe: Drawing = sized(76, 84, pen => {
  const bubble = svg("M38 4 Q72 4 72 36 Q72 64 46 67 L38 80 L30 67 Q4 64 4 36 Q4 4 38 4 Z");
  solid(pen, bubble, ["#fffef4", "#ffe9b0"], line);
  placed(pen, 14, 12, 0.48, 0, () => {
    cordOver(pen);
    woven(pen);
    // The plant's foot comes to about 52, 50 in the basket's measures, right at the upper edge of
    // the rim, so it can be painted last and still seem to stand in the basket.
    placed(pen, 22, -6, 0.6, 0, () => rice(pen));
  });
});

// ---- the land around

/** Steps of paddies on a slope, each with the sky in it. */
function terraces(pen: Pen, dice: Dice, x: number, top: number, width: number, rows: number, side: number): void {
  // Rows go from top to bottom, 30 apart though a step is taller than that, so each covers the
  // foot of the one above.
  for (let row = 0; row < rows; row++) {
    // Steps widen downhill: a width of 280 in four rows gives halves of 70, 91, 112 and 133.
    const [y, half] = [top + row * 30, (width / 2) * (0.5 + (row / rows) * 0.6)];
    // `side` is 1 or -1 and pushes lower rows 11 further that way; the two slopes use opposite
    // signs and so lean towards the valley.
    const at = x + side * row * 11;
    const step = svg(
      `M${at - half} ${y + 8} Q${at - half * 0.4} ${y - 12} ${at} ${y} Q${at + half * 0.5} ${y + 12} ${at + half} ${y - 4} L${at + half + 10} ${y + 34} Q${at} ${y + 50} ${at - half - 10} ${y + 36} Z`,
    );
    flat(pen, step, downwards(pen, y - 10, y + 40, "#d9ee94", "#8cc25c", "#5d9a4c"));
    const pool = svg(
      `M${at - half + 14} ${y + 8} Q${at - half * 0.3} ${y - 6} ${at} ${y + 5} Q${at + half * 0.5} ${y + 14} ${at + half - 12} ${y + 1} Q${at + half * 0.5} ${y + 20} ${at} ${y + 15} Q${at - half * 0.5} ${y + 12} ${at - half + 14} ${y + 8} Z`,
    );
    flat(pen, pool, row % 2 ? "#bfe6f2" : "#e2f6f4");
    for (let sprout = 0; sprout < 10; sprout++) {
      const left = at + dice.between(-0.8, 0.8) * half;
      scratch(pen, svg(`M${left} ${y + 22} q-2 -5 -4 -8 M${left} ${y + 22} q2 -6 4 -9`), 1.8, "#4f8f3e");
    }
  }
}

/** The farmer's house below its roof of straw; somebody is cooking. */
function house(pen: Pen, dice: Dice, x: number, y: number): void {
  // x, y is the middle of the house's ground line. The chimney comes before the roof, which covers
  // its foot.
  solid(pen, rounded(x + 26, y - 146, 20, 50, 3), ["#e0bfa8", "#96664e"], line);
  // Each puff is higher, wider and fainter, from 0.95 down to 0.35 at the sixth. A ninth would
  // fall below zero.
  for (let puff = 0; puff < 6; puff++)
    glow(
      pen,
      x + 40 + puff * 9 + dice.between(-5, 5),
      y - 162 - puff * 26,
      20 + puff * 7,
      "#ffffff",
      0.95 - puff * 0.12,
    );
  solid(pen, rounded(x - 66, y - 62, 132, 62, 4), ["#fff0d0", "#dcae7e"], line);
  for (const side of [-42, 40]) {
    solid(pen, rounded(x + side - 13, y - 46, 26, 24, 3), ["#a5d6e8", "#5f9fc4"], thin);
    scratch(pen, svg(`M${x + side} ${y - 46} v24 M${x + side - 13} ${y - 34} h26`), 2, "#8a5a36");
  }
  solid(pen, rounded(x - 14, y - 44, 28, 44, [12, 12, 0, 0]), ["#c9854e", "#84492c"], thin);
  const straw = svg(
    `M${x - 88} ${y - 50} Q${x - 62} ${y - 64} ${x - 46} ${y - 112} H${x + 46} Q${x + 62} ${y - 64} ${x + 88} ${y - 50} Q${x} ${y - 38} ${x - 88} ${y - 50} Z`,
  );
  solid(pen, straw, ["#ffe69a", "#d2963c"], { ...line, depth: 7 });
  inside(pen, straw, () => {
    // Stalks start 4 apart at the ridge and end 8 apart at the eaves, so they fan out; the clip
    // trims those that leave the roof.
    for (let stalk = -12; stalk <= 12; stalk++)
      scratch(pen, svg(`M${x + stalk * 4} ${y - 114} L${x + stalk * 8} ${y - 40}`), 2, "rgba(140,80,20,.28)");
  });
  solid(pen, rounded(x - 52, y - 120, 104, 13, 6), ["#ffe9a8", "#c98a34"], thin);
}

/** The wheel in the brook lifts water to the highest paddy. */
function mill(pen: Pen, x: number, y: number): void {
  solid(pen, rounded(x - 6, y - 10, 12, 86, 3), ["#c98f5c", "#7f4c2e"], thin);
  // Turned by 8 degrees so that no paddle stands exactly upright.
  placed(pen, x, y, 1, 8, () => {
    for (let paddle = 0; paddle < 12; paddle++)
      placed(pen, 0, 0, 1, paddle * 30, () => {
        scratch(pen, svg("M0 0 V-58"), 6, ink);
        scratch(pen, svg("M0 0 V-58"), 3, "#c98f5c");
        solid(pen, rounded(-9, -72, 18, 14, 2), ["#e0aa74", "#9a6238"], thin);
      });
    // The rims come after the spokes to lie across them, and the hub comes last because it hides
    // the point where twelve spokes meet.
    for (const radius of [57, 34]) {
      scratch(pen, disc(0, 0, radius), 9, ink);
      scratch(pen, disc(0, 0, radius), 5, "#d9a26a");
    }
    solid(pen, disc(0, 0, 11), ["#ffdda0", "#a9673a"], thin);
  });
}

function scarecrow(pen: Pen, x: number, y: number): void {
  // The crossbar is longer than the shirt's sleeves, 40 against 36, so its ends look out as hands.
  stem(pen, `M${x} ${y} V${y - 92} M${x - 40} ${y - 62} L${x + 40} ${y - 68}`, 5, "#a8673b");
  solid(
    pen,
    svg(
      `M${x - 36} ${y - 72} L${x + 36} ${y - 78} L${x + 34} ${y - 56} L${x + 17} ${y - 54} L${x + 20} ${y - 22} H${x - 20} L${x - 17} ${y - 52} L${x - 35} ${y - 50} Z`,
    ),
    ["#ffb38a", "#d8503c"],
    line,
  );
  solid(pen, disc(x, y - 92, 17), ["#fff3d2", "#e0b886"], line);
  for (const side of [-6, 6]) flat(pen, disc(x + side, y - 92, 2.4), ink);
  scratch(pen, svg(`M${x - 5} ${y - 84} q5 4 10 0`), 2, ink);
  solid(
    pen,
    svg(`M${x - 32} ${y - 98} Q${x} ${y - 112} ${x + 32} ${y - 98} L${x} ${y - 130} Z`),
    ["#ffe69a", "#d2963c"],
    line,
  );
}

/**
 * The weight runs from 0 at y 560 to 1 at 1560, being 0.5 at 1060, and is clamped because the
 * picture reaches further down than that.
 */
const grass = (y: number): string => mix("#a6d46a", "#5d9c4e", Math.min(Math.max((y - 560) / 1000, 0), 1));

const morning: Sketch = (pen, width, height) => {
  const dice = new Dice("farm");
  flat(pen, rounded(0, 0, width, 620, 0), downwards(pen, 0, 600, "#5fb4ec", "#a9dcf4", "#fff3cf", "#ffe2ac"));
  skyLight(pen, 560, 300, 56, "#fffbe0", 380, false);
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, dice.between(0, width), 110 + bank * 46, dice.between(180, 380), "#ffffff", 0.65);
  const far = { lit: "#a9d4c4", shaded: "#7fb0bc", mist: "#eef6dc", leaves: "#8cc0a0" };
  for (const [x, wide, high] of [
    [90, 330, 260],
    [330, 300, 190],
    [660, 360, 290],
  ])
    peak(pen, dice, x, 560, wide, high, far);
  // The haze is laid over the feet of the peaks before the slopes are painted, so the near land
  // stays clear.
  pen.fillStyle = downwards(pen, 380, 600, "rgba(255,246,214,0)", "rgba(255,246,214,.85)");
  pen.fillRect(0, 380, width, 220);
  // two slopes with a valley between them
  flat(pen, svg("M-10 460 Q130 400 300 560 L300 640 H-10 Z"), "#9ccf70");
  flat(pen, svg("M760 430 Q600 410 470 570 L470 640 H760 Z"), "#9ccf70");
  // The terraces go before the meadow, whose upper edge then covers their lowest steps.
  terraces(pen, dice, 78, 446, 280, 4, 1);
  terraces(pen, dice, 690, 436, 300, 4, -1);
  flat(
    pen,
    svg(`M0 590 Q200 548 400 574 Q600 598 ${width} 560 V${height} H0 Z`),
    downwards(pen, 560, height, "#c0e47c", "#93cb62", "#6fb053", "#4c8f4a"),
  );
  // the brook comes from the valley and leaves on the right
  const brook = svg(
    "M392 560 Q470 600 560 604 Q700 612 708 700 Q716 800 690 900 Q664 1010 722 1120 Q760 1200 770 1300 V1040 Q742 960 762 880 V640 Q700 574 580 574 Q480 572 410 552 Z",
  );
  flat(pen, brook, downwards(pen, 560, 1300, "#e6f9f6", "#8fd6ea", "#4fa9d4"));
  inside(pen, brook, () => {
    for (let ripple = 0; ripple < 40; ripple++) {
      const y = dice.between(570, 1280);
      scratch(pen, svg(`M${dice.between(640, 750)} ${y} q12 -4 26 0`), 2.4, "rgba(255,255,255,.7)");
    }
  });
  house(pen, dice, 176, 606);
  mill(pen, 676, 604);
  scarecrow(pen, 56, 770);
  for (let clump = 0; clump < 240; clump++) {
    // y grows with the counter, about 4.2 a clump at a height of 1625, so nearer grass falls over
    // farther grass without sorting.
    const y = 620 + (clump / 240) * (height - 620);
    const x = dice.between(-10, width + 10);
    // The path follows the pen's transform but the tested point does not, so test and picture
    // agree as long as the pen is neither moved nor scaled here.
    if (pen.isPointInPath(brook, x, y)) continue;
    // Nearer grass is taller: the factor is about 0.98 at y 620 and 1.5 at 1300.
    const tall = dice.between(9, 17) * (0.5 + y / 1300);
    const color = mix(grass(y), dice.pick(["#f6ffc0", "#2f6a3a"]), dice.between(0.15, 0.4));
    scratch(
      pen,
      svg(
        `M${x} ${y} q-3 ${-tall * 0.6} -7 ${-tall} M${x} ${y} l1 ${-tall * 1.2} M${x} ${y} q4 ${-tall * 0.5} 8 ${-tall * 0.9}`,
      ),
      2.4,
      color,
    );
    // Every fifth clump carries a flower, unless the brook has already skipped it.
    if (clump % 5) continue;
    const petal = dice.pick(["#fffbe8", "#ffd76a", "#ffb3c7", "#c9d6ff"]);
    // 1.257 is a fifth of a full turn in radians, so the five petals close the ring; the smaller
    // vertical radius flattens it a little.
    for (let part = 0; part < 5; part++)
      flat(pen, disc(x + 12 + Math.cos(part * 1.257) * 4, y - 5 + Math.sin(part * 1.257) * 3.4, 3.2), petal);
    flat(pen, disc(x + 12, y - 5, 2), "#f29a3a");
  }
  pen.fillStyle = downwards(pen, height - 330, height, "rgba(30,70,40,0)", "rgba(24,58,40,.55)");
  pen.fillRect(0, height - 330, width, 330);
  drift(pen, dice, width, 900, "#fffbd8", 26);
};

// ---- small things

/** The name of a quality on a ribbon of its colour. */
const qualityName = (name: string, index: number): Drawing => {
  // Names and qualities are matched by position alone. The two lists must keep the same order, and
  // a name beyond the last quality would fail here.
  const { light, main, dark, rim } = Object.values(qualities)[index];
  return sized(78, 30, pen => {
    solid(pen, svg("M2 3 H76 L69 14 L76 26 H2 L9 14 Z"), [light, main], { line: 1.6, lineColor: rim, depth: 2 });
    letter(pen, name, 39, 14, 19, { outline: darker(dark, 0.2), outlineWidth: 2.5 });
  });
};

/**
 * The square of 100 becomes 82 and starts at 4, which leaves a margin of 4 on all sides of the 90.
 */
const icon = (draw: (pen: Pen) => void): Drawing => sized(90, 90, pen => placed(pen, 4, 4, 0.82, 0, () => draw(pen)));

/** Last year's petals, and something that already grows out of them. */
const springSoil = icon(pen => {
  solid(pen, svg("M12 66 Q30 40 50 44 Q72 40 88 66 Z"), ["#8a6046", "#4c3228"], line);
  for (const [x, y, turn] of [
    [30, 58, 20],
    [46, 52, -30],
    [66, 56, 60],
    [56, 62, 10],
  ])
    placed(pen, x, y, 1, turn, () => flat(pen, disc(0, 0, 7, 4), turn > 15 ? "#ffb3c7" : "#ffd9e2"));
  stem(pen, "M50 48 Q48 34 50 24", 4);
  blade(pen, 50, 30, 26, -52, leaf, 0.34);
  blade(pen, 50, 28, 28, 44, leaf, 0.34);
  // The pot is painted after soil and shoot so that its front hides the soil's lower edge.
  solid(pen, svg("M10 64 H90 L82 92 Q50 100 18 92 Z"), ["#e8a070", "#a8563c"], line);
  scratch(pen, svg("M18 76 Q50 84 82 76"), 4, "#fff0cc");
});

/** Six things to eat, one for each beast. */
const basket = icon(pen => {
  cordOver(pen);
  // The things go between handle and weave, so the weave hides their lower parts. The last number
  // picks an entry of `tints`, and `as const` keeps the names usable as keys of `glyphs`.
  for (const [thing, x, y, tint] of [
    ["fish", 10, 20, 1],
    ["pepper", 42, 12, 0],
    ["peach", 60, 24, 6],
    ["egg", 32, 30, 4],
  ] as const)
    placed(pen, x, y, 0.36, 0, () => glyphs[thing](pen, tints[tint]));
  woven(pen);
});

/**
 * A function declaration is hoisted, so pictures defined further up can use it. Call it after
 * `cordOver`: its rim hides the handle's ends at height 54.
 */
function woven(pen: Pen): void {
  const body = svg("M8 54 H92 L82 92 Q50 98 18 92 Z");
  solid(pen, body, ["#f6d08e", "#b5763c"], line);
  inside(pen, body, () => {
    for (let strip = 0; strip < 4; strip++) scratch(pen, svg(`M0 ${62 + strip * 10} H100`), 3, "rgba(110,60,20,.4)");
    for (let strip = 0; strip < 9; strip++) scratch(pen, svg(`M${12 + strip * 10} 50 V100`), 3, "rgba(110,60,20,.25)");
  });
  solid(pen, rounded(4, 50, 92, 10, 5), ["#ffe3a8", "#c98a4a"], thin);
}

/** The handle, behind what lies in the basket. */
function cordOver(pen: Pen): void {
  scratch(pen, svg("M16 54 Q18 4 50 4 Q82 4 84 54"), 10, ink);
  scratch(pen, svg("M16 54 Q18 4 50 4 Q82 4 84 54"), 5, "#d9a26a");
}

/**
 * Names count from 1 while `draw` receives the index from 0: the first of "crop_" is crop_1. A
 * routine that needs no index, such as `icon`, simply ignores it.
 */
const numbered = <Thing>(name: string, list: readonly Thing[], draw: (thing: Thing, index: number) => Drawing) =>
  Object.fromEntries(list.map((thing, index) => [`${name}${index + 1}`, draw(thing, index)]));

/**
 * The keys are what users of the pictures ask for. A spread further down would silently replace an
 * equal key above it.
 */
export const farmDrawings: Record<string, Drawing> = {
  bg_nongchang: sized(750, 1625, morning),
  img_huangdi: wild,
  img_mulun: cog,
  img_shouhuo: ripe,
  farm_soil: springSoil,
  farm_basket: basket,
  ...numbered("img_tian", earths, land),
  ...numbered("img_zuowu", plants, crop),
  ...numbered("crop_", plants, icon),
  ...numbered("tx_nongpin", ["凡品", "良品", "珍品", "仙品", "神品"], qualityName),
};
