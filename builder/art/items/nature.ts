/*
 * Paints pictures of plants, food, kitchen tools, creatures and small natural things onto a canvas
 * pen. A glyph gets the pen and a tint, and builds its picture from back to front: whatever is
 * painted later covers what came before, so the order of calls is part of the drawing. Coordinates
 * are laid out for a square of about 100 by 100, and some tilted shapes start outside it. Glyphs
 * that take only the pen keep their own colours whatever the tint. The record at the end is how
 * other modules reach the glyphs by name, while `gourdOf` is exported too, so that gourds of other
 * colours can be made.
 */
import {
  clear,
  cord,
  darker,
  disc,
  flat,
  inside,
  lighter,
  mirrored,
  moved,
  type Pen,
  polygon,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Glyph, inks, tilted } from "./Glyph";

/**
 * Three wisps rising from y 24 to y 0, centred on `x`. Callers paint it before the food, so
 * whatever reaches above y 24 hides the feet of the wisps. Cups and bowls whose middle is not at
 * 50 pass their own `x`.
 */
const steam = (pen: Pen, x = 50): void => {
  // With `x` 44 the wisps start at 26, 44 and 62. The two relative curves bend left and then
  // right, and each climbs 12.
  for (const at of [-18, 0, 18]) scratch(pen, svg(`M${x + at} 24 q-7 -6 0 -12 q7 -6 0 -12`), 5, "rgba(255,255,255,.8)");
};

const potion: Glyph = (pen, { main }) => {
  const flask = svg("M38 26 L38 40 Q12 52 14 72 Q16 94 50 94 Q84 94 86 72 Q88 52 62 40 L62 26 Z");
  solid(pen, flask, ["#f2fbff", "#bcd7ee"], { depth: 4 });
  // The liquid shapes run from x 0 to 100, wider than the flask (14 to 86), so they must be
  // painted within its outline or they would spill over the picture.
  inside(pen, flask, () => {
    flat(pen, svg("M0 62 Q26 54 50 62 Q74 70 100 60 L100 100 L0 100 Z"), main);
    // A darker, see-through layer over the lower liquid; it needs the full layer beneath it to
    // tint.
    flat(pen, svg("M0 82 Q50 100 100 80 L100 100 L0 100 Z"), clear(darker(main, 0.5), 0.35));
    for (const [x, y, size] of [
      [40, 76, 5],
      [60, 82, 4],
      [56, 70, 3],
    ])
      flat(pen, disc(x, y, size), "rgba(255,255,255,.6)");
  });
  scratch(pen, svg("M24 72 Q24 60 36 52"), 5, "rgba(255,255,255,.85)");
  // The collar spans y 20 to 29 and so hides the flask's open top edge at 26. The stopper after it
  // ends at y 21, one unit into the collar, which leaves no gap.
  solid(pen, rounded(32, 20, 36, 9, 4), inks.gold, { line: 3, depth: 2 });
  solid(pen, rounded(38, 4, 24, 17, 5), inks.wood, { depth: 3 });
};

const pill: Glyph = (pen, { main, second }) => {
  solid(pen, svg("M12 74 Q50 60 88 74 L80 94 L20 94 Z"), "#7fd0a8", { depth: 4 });
  // The ball reaches down to y 80 and is painted after the dish, so it covers the dish's upper
  // edge and seems to sit in it.
  solid(pen, disc(50, 44, 36), main, { depth: 7 });
  scratch(pen, svg("M50 30 q14 0 14 13 q0 12 -13 12 q-10 0 -10 -9 q0 -7 7 -7"), 5, clear(second, 0.85));
  flat(pen, disc(36, 27, 9, 5, -35), "rgba(255,255,255,.8)");
};

/**
 * The body colour is fixed when the glyph is made; the tint's `main` colours just the cords. Two
 * gourds given the same tint can therefore still differ.
 */
export const gourdOf =
  (color: string): Glyph =>
  (pen, { main }) => {
    const body = svg(
      "M44 12 L56 12 Q58 18 64 24 Q74 38 60 50 Q86 58 84 76 Q80 95 50 95 Q20 95 16 76 Q14 58 40 50 Q26 38 36 24 Q42 18 44 12 Z",
    );
    solid(pen, body, color, { depth: 7 });
    // Lies at the waist, where the outline narrows to x 40 to 60 at y 50. If the body's path
    // changes, this has to move with it.
    cord(pen, svg("M34 51 Q50 58 66 51"), 6, main);
    cord(pen, svg("M62 53 Q78 56 74 72"), 4, main, 3);
    solid(pen, rounded(43, 1, 14, 13, 4), inks.leaf, { line: 3, depth: 2 });
  };

const jar: Glyph = (pen, { main }) => {
  // The belly keeps its clay colour under any tint; `main` goes to the cover over the mouth.
  solid(pen, svg("M26 28 Q4 44 10 70 Q16 94 50 94 Q84 94 90 70 Q96 44 74 28 Z"), "#b0673c", { depth: 7 });
  solid(pen, svg("M22 12 Q50 2 78 12 L80 30 Q50 42 20 30 Z"), main, { depth: 4 });
  cord(pen, svg("M24 31 Q50 41 76 31"), 4, inks.gold, 3);
  // The label is a diamond around 50, 62 with a half-width of 18. At y 68 it is still 12 wide to
  // either side, so the mark's lowest stroke, from 43 to 57, stays within it.
  solid(pen, polygon(50, 44, 68, 62, 50, 80, 32, 62), inks.paper, { line: 3, depth: 1 });
  scratch(pen, svg("M43 58 L57 58 M50 52 L50 72 M43 68 L57 68"), 3.6, "#a33a28");
};

const herb: Glyph = (pen, { main }) => {
  cord(pen, svg("M50 94 Q50 56 52 30"), 5, inks.leaf);
  const leaf = svg("M50 74 Q18 76 6 46 Q36 40 50 74 Z");
  const small = svg("M51 46 Q30 42 26 20 Q48 22 51 46 Z");
  // The small leaf grows from x 51, not 50, so its mirror line is given: its tip at 26 lands at 2
  // * 51 - 26 = 76, and both leaves still meet at the stem.
  for (const part of [leaf, mirrored(leaf), small, mirrored(small, 51)]) solid(pen, part, inks.leaf, { depth: 4 });
  // Veins for the two large leaves, written out for both sides: 16 answers 84, and 36 answers 64.
  // Change the leaf's path and these need the same change.
  scratch(pen, svg("M16 52 Q36 58 48 72 M84 52 Q64 58 52 72"), 2.4, "rgba(30,90,40,.5)");
  for (const [x, y] of [
    [52, 12],
    [42, 22],
    [62, 22],
  ])
    solid(pen, disc(x, y, 9), main, { line: 3, depth: 3 });
};

const flower: Glyph = (pen, { main, second }) => {
  const petal = svg("M50 50 Q28 34 36 12 Q50 -2 64 12 Q72 34 50 50 Z");
  // Five turns of 72 degrees close the circle of 360.
  for (let part = 0; part < 5; part++) tilted(pen, part * 72, () => solid(pen, petal, main, { depth: 4 }));
  // The strokes fall halfway between petals, at 36, 108, 180 degrees and so on. They have a loop
  // of their own so that no later petal paints over an earlier stroke.
  for (let part = 0; part < 5; part++)
    tilted(pen, part * 72 + 36, () => scratch(pen, svg("M50 46 L50 32"), 2.6, second));
  // Covers the point where the petals meet, along with the inner ends of the strokes.
  solid(pen, disc(50, 50, 11), inks.gold, { line: 3, depth: 3 });
};

const lotus: Glyph = (pen, { main }) => {
  solid(pen, disc(50, 82, 44, 13), inks.leaf, { depth: 3 });
  const petals = ["M50 78 Q4 74 4 42 Q34 44 50 78 Z", "M50 78 Q20 58 26 22 Q50 40 50 78 Z"];
  // Goes from the outer pair to the inner pair, so the inner petals overlap the outer ones; the
  // single middle petal is painted after both. Swapping the two paths would turn the flower inside
  // out.
  for (const path of petals) for (const part of [svg(path), mirrored(svg(path))]) solid(pen, part, main, { depth: 4 });
  solid(pen, svg("M50 80 Q30 48 50 10 Q70 48 50 80 Z"), lighter(main, 0.3), { depth: 4 });
};

const peach: Glyph = pen => {
  // Takes a pair of fixed colours where other glyphs pass the tint, so a peach looks the same for
  // every item.
  solid(
    pen,
    svg("M50 24 Q60 8 74 16 Q96 28 90 56 Q82 84 50 94 Q18 84 10 56 Q4 28 26 16 Q40 8 50 24 Z"),
    ["#ffe0c0", "#f4637c"],
    {
      depth: 6,
    },
  );
  scratch(pen, svg("M50 26 Q40 56 50 80"), 3, "rgba(170,30,70,.4)");
  const leaf = svg("M50 26 Q66 2 92 10 Q84 30 50 26 Z");
  solid(pen, leaf, inks.leaf, { depth: 3 });
  // Not a mirror of the other leaf: its tip is at 14, 8, while a mirrored one would be at 8, 10.
  solid(pen, svg("M50 26 Q36 4 14 8 Q22 28 50 26 Z"), inks.leaf, { depth: 3 });
};

const fruit: Glyph = (pen, { main }) => {
  // Rows of three, two and one, from the top down. Neighbours overlap, since 30, 38 and 52, 34 are
  // about 22 apart with radii of 14 each, so lower berries lie in front of upper ones.
  for (const [x, y] of [
    [30, 38],
    [52, 34],
    [72, 40],
    [38, 58],
    [62, 60],
    [50, 80],
  ])
    solid(pen, disc(x, y, 14), main, { line: 3.4, depth: 4 });
  cord(pen, svg("M50 24 L52 6"), 5, inks.wood, 3);
  solid(pen, svg("M52 18 Q70 0 92 12 Q78 30 52 18 Z"), inks.leaf, { depth: 3 });
};

const mushroom: Glyph = (pen, { main }) => {
  solid(pen, svg("M36 50 L64 50 Q66 76 74 92 L26 92 Q34 76 36 50 Z"), "#fff0d8", { depth: 4 });
  // The cap hangs down to y 64 in the middle and hides the stalk's flat top at y 50, so it must
  // come after the stalk.
  solid(pen, svg("M4 54 Q6 10 50 8 Q94 10 96 54 Q74 66 50 64 Q26 66 4 54 Z"), main, { depth: 6 });
  // Spots are flattened to 0.8 of their width: a size of 9 gives a height radius of 7.2.
  for (const [x, y, size] of [
    [30, 34, 8],
    [56, 24, 9],
    [74, 42, 7],
    [48, 48, 6],
  ])
    flat(pen, disc(x, y, size, size * 0.8), "#fff6e2");
};

const seed: Glyph = (pen, { main }) => {
  solid(pen, svg("M10 70 Q30 56 50 68 Q70 56 90 70 Q80 94 50 94 Q20 94 10 70 Z"), "#9c6a44", { depth: 4 });
  // Starts at y 72, a little below the mound's surface at 68, so the sprout seems to come out of
  // the soil.
  cord(pen, svg("M50 72 L50 40"), 6, inks.leaf);
  solid(pen, svg("M50 46 Q14 46 14 14 Q46 12 50 46 Z"), inks.leaf, { depth: 4 });
  solid(pen, svg("M50 46 Q86 42 84 12 Q52 10 50 46 Z"), lighter(inks.leaf, 0.25), { depth: 4 });
  // The one place the tint shows; the sprout and the soil look alike for all seeds.
  flat(pen, disc(28, 80, 5), clear(main, 0.9));
};

const wheat: Glyph = pen => {
  // The upright ear comes last so that it stands in front of the two leaning ones.
  for (const [degrees, x] of [
    [-24, 40],
    [24, 60],
    [0, 50],
  ])
    tilted(pen, degrees, () => {
      cord(pen, svg(`M${x} 96 L${x} 30`), 4, "#cfa13c", 3);
      // Three pairs of grains, and one more at the tip, make seven for an ear. With `x` 40 a pair
      // sits at 33 and 47, turned 25 degrees outwards to either side.
      for (const y of [16, 30, 44])
        for (const side of [-1, 1])
          solid(pen, disc(x + side * 7, y, 6, 10, side * 25), inks.gold, { line: 2.6, depth: 2 });
      solid(pen, disc(x, 6, 6, 10), inks.gold, { line: 2.6, depth: 2 });
    });
  // Painted outside the tilts, after all three ears, so the band stays level and binds them
  // together.
  cord(pen, svg("M34 68 Q50 76 66 68"), 6, inks.red, 3);
};

const wood: Glyph = pen => {
  // The lower log comes first, so the upper one overlaps it where their edges come close.
  for (const [x, y] of [
    [6, 58],
    [6, 24],
  ]) {
    solid(pen, rounded(x, y, 80, 30, 14), inks.wood, { depth: 5 });
    // The cut end is centred on the log's height of 30, hence `y + 15`; its height radius of 15
    // then matches the log exactly.
    solid(pen, disc(x + 76, y + 15, 13, 15), "#f0cb95", { depth: 2 });
    scratch(pen, disc(x + 76, y + 15, 6, 8), 2.4, "#b57a45");
    scratch(pen, svg(`M${x + 14} ${y + 10} l30 0 M${x + 26} ${y + 20} l28 0`), 2.6, "rgba(70,30,20,.45)");
  }
};

const bun: Glyph = pen => {
  steam(pen);
  solid(pen, svg("M50 28 Q92 34 92 66 Q90 88 50 88 Q10 88 8 66 Q8 34 50 28 Z"), ["#fffdf4", "#f6dfbc"], { depth: 6 });
  scratch(pen, svg("M50 30 Q46 44 34 50 M50 30 Q52 46 50 54 M50 30 Q58 42 68 50"), 3.4, "#d6a878");
  // Covers the point 50, 30 where the three folds start, so their joined ends don't show.
  solid(pen, disc(50, 30, 6), "#f3d3a6", { line: 2.5, depth: 1 });
};

const dumpling: Glyph = pen => {
  solid(pen, svg("M4 62 Q10 20 50 18 Q90 20 96 62 Q90 82 50 82 Q10 82 4 62 Z"), ["#fffdf0", "#f4d9a8"], { depth: 7 });
  solid(
    pen,
    svg("M12 48 Q18 24 50 22 Q82 24 88 48 Q78 44 72 50 Q66 40 58 47 Q50 36 42 47 Q34 40 28 50 Q22 44 12 48 Z"),
    "#fff4d8",
    {
      line: 3,
      depth: 2,
    },
  );
};

const noodles: Glyph = (pen, { main }) => {
  steam(pen, 44);
  // The chopsticks start at y 40 and 42, and the soup painted next covers those ends, so they seem
  // to stand in the bowl. Their upper ends reach x 102, just past the square.
  cord(pen, svg("M66 40 L94 0 M74 42 L102 6"), 4, inks.red, 2.5);
  solid(pen, disc(50, 46, 43, 14), "#f7dc9a", { depth: 2 });
  scratch(pen, svg("M18 44 Q34 36 46 46 Q60 54 80 42 M26 50 Q44 42 58 52"), 3, "#dda44a");
  solid(pen, disc(32, 43, 9, 6), "#fffaf0", { line: 2.4, depth: 0 });
  flat(pen, disc(32, 43, 4, 3), "#ffac3a");
  solid(pen, disc(64, 46, 5, 3), inks.leaf, { line: 0, depth: 0 });
  // The front of the bowl goes over the food. Its rim dips to y 57 in the middle, while the soup
  // reaches 60, so the soup's lower edge is hidden.
  solid(pen, svg("M6 48 Q50 66 94 48 Q92 82 66 90 L34 90 Q8 82 6 48 Z"), main, { depth: 6 });
  scratch(pen, svg("M14 64 Q50 80 86 64"), 4, "#fff2cc");
};

const rice: Glyph = (pen, { main }) => {
  steam(pen);
  solid(pen, svg("M10 52 Q20 22 50 22 Q80 22 90 52 Z"), "#fffdf6", { depth: 3 });
  // Begins at y 50 and so covers the flat underside of the rice at y 52.
  solid(pen, svg("M6 50 L94 50 Q92 84 64 90 L36 90 Q8 84 6 50 Z"), main, { depth: 6 });
  scratch(pen, svg("M12 60 L88 60"), 4, "#fff2cc");
};

const fish: Glyph = (pen, { main }) =>
  tilted(pen, -14, () => {
    // Tail and fin go before the body, which reaches x 82 and hides the tail's root at 70.
    solid(pen, svg("M70 50 L98 26 Q92 50 98 76 Z"), main, { depth: 4 });
    solid(pen, svg("M40 24 Q54 4 68 28 Z"), main, { depth: 3 });
    solid(pen, svg("M2 52 Q22 18 54 24 Q76 32 82 50 Q74 70 54 78 Q22 84 2 52 Z"), [lighter(main, 0.6), main], {
      depth: 6,
    });
    scratch(pen, svg("M34 32 Q44 50 34 72 M52 38 q6 5 0 11 M64 42 q6 5 0 11 M54 56 q6 5 0 11"), 3, "rgba(60,20,60,.4)");
    flat(pen, disc(20, 46, 6), "#fff");
    flat(pen, disc(20, 46, 3.4), "#2c1a2c");
  });

const meat: Glyph = pen =>
  tilted(pen, 35, () => {
    cord(pen, svg("M50 66 L50 92"), 9, "#fff4de");
    for (const x of [43, 57]) solid(pen, disc(x, 95, 8), "#fff4de", { depth: 2 });
    // The meat ends at y 74 and covers the top of the bone at 66. The highest point, y -4, is
    // outside the square before the tilt.
    solid(pen, svg("M50 -4 Q86 4 82 40 Q78 66 56 74 L44 74 Q22 66 18 40 Q14 4 50 -4 Z"), ["#f0a058", "#a84a26"], {
      depth: 8,
    });
    scratch(pen, svg("M34 18 Q42 8 54 9"), 5, "rgba(255,240,210,.8)");
  });

const cake: Glyph = (pen, { main }) => {
  // The same ten-pointed shape is painted twice, 10 units apart; what shows of this lower, darker
  // one serves as the side of the cake.
  solid(pen, star(50, 58, 44, 39, 10), "#c9803a", { depth: 4 });
  solid(pen, star(50, 48, 44, 39, 10), "#f0b464", { depth: 5 });
  scratch(pen, disc(50, 48, 27), 3.4, "#b56a28");
  solid(pen, star(50, 48, 17, 9, 6), main, { line: 3, lineColor: "#b56a28", depth: 2 });
};

const egg: Glyph = (pen, { main }) => {
  solid(pen, svg("M50 6 Q86 24 84 64 Q80 94 50 94 Q20 94 16 64 Q14 24 50 6 Z"), "#fff3df", { depth: 7 });
  // Spots are taller than wide: a size of 10 gives a height radius of 11.5.
  for (const [x, y, size] of [
    [36, 42, 9],
    [62, 34, 7],
    [64, 66, 10],
    [38, 74, 6],
  ])
    flat(pen, disc(x, y, size, size * 1.15), clear(main, 0.85));
};

const pepper: Glyph = (pen, { main }) => {
  solid(pen, svg("M58 18 Q86 24 80 50 Q70 88 14 92 Q44 72 44 44 Q42 20 58 18 Z"), main, { depth: 6 });
  scratch(pen, svg("M56 32 Q58 50 46 66"), 5, "rgba(255,255,255,.7)");
  cord(pen, svg("M62 18 Q62 8 74 4"), 6, "#5ba04a", 3.4);
  solid(pen, svg("M46 22 Q60 8 78 24 Q62 30 46 22 Z"), inks.leaf, { line: 3, depth: 2 });
};

const cabbage: Glyph = pen => {
  const leaf = svg("M46 92 Q2 74 10 36 Q16 18 32 24 Q50 40 46 92 Z");
  for (const part of [leaf, mirrored(leaf)]) solid(pen, part, "#7cc956", { depth: 5 });
  // The heart of the cabbage overlaps both outer leaves and hides the gap between them.
  solid(pen, svg("M50 94 Q24 70 30 30 Q36 6 50 8 Q64 6 70 30 Q76 70 50 94 Z"), ["#d8f3a0", "#8fd05e"], { depth: 5 });
  scratch(pen, svg("M50 90 L50 26 M50 66 L38 48 M50 66 L62 48"), 4, "rgba(255,255,255,.75)");
};

const wok: Glyph = (pen, { main }) => {
  cord(pen, svg("M78 44 L100 26"), 8, inks.wood);
  solid(pen, disc(46, 44, 42, 15), "#4d4a58", { depth: 0 });
  flat(pen, disc(46, 45, 33, 10), "#f2b552");
  // `as const` keeps each row a pair of a number and a colour. Without it both would have the type
  // string or number, and `x` could not be passed as a coordinate.
  for (const [x, color] of [
    [30, inks.leaf],
    [46, main],
    [62, "#fff0c8"],
  ] as const)
    solid(pen, disc(x, 42, 7, 5), color, { line: 2, depth: 0 });
  // The near wall comes after the oil and the food: its rim dips to y 58 in the middle and cuts
  // off the far opening, which reaches 59.
  solid(pen, svg("M4 48 Q46 68 88 48 Q80 86 46 88 Q12 86 4 48 Z"), ["#8c8a9c", "#4a4758"], { depth: 5 });
};

const ladle: Glyph = (pen, { metal, main }) =>
  tilted(pen, 40, () => {
    cord(pen, svg("M50 -4 L50 56"), 8, metal);
    solid(pen, rounded(43, -14, 14, 30, 6), inks.wood, { depth: 3 });
    solid(pen, svg("M20 54 L80 54 Q80 94 50 96 Q20 94 20 54 Z"), [lighter(metal, 0.5), metal], { depth: 6 });
    // The filled opening has the bowl's full width, 20 to 80, and lies over its straight top edge
    // at y 54.
    solid(pen, disc(50, 54, 30, 10), main, { line: 3, depth: 2 });
  });

const cleaver: Glyph = (pen, { metal, main }) =>
  tilted(pen, 40, () => {
    // The four radii belong to the four corners; the first is rounder than the others.
    solid(pen, rounded(30, -4, 46, 66, [12, 4, 4, 4]), [lighter(metal, 0.7), metal], { depth: 5 });
    scratch(pen, svg("M66 4 L66 56"), 3, "rgba(60,70,130,.4)");
    flat(pen, disc(42, 10, 5), "rgba(60,50,90,.65)");
    solid(pen, rounded(43, 62, 18, 38, 7), inks.wood, { depth: 3 });
    // The collar spans y 60 to 68 and hides the seam at y 62, where blade and handle meet.
    solid(pen, rounded(41, 60, 22, 8, 3), main, { line: 3, depth: 1 });
  });

const tea: Glyph = (pen, { main }) => {
  steam(pen, 44);
  cord(pen, svg("M78 46 Q102 46 94 64 Q88 76 74 72"), 6, main);
  // Covers the roots of the handle, which start at x 78 and 74, inside the cup.
  solid(pen, svg("M10 36 L82 36 Q82 78 60 84 L32 84 Q10 78 10 36 Z"), main, { depth: 6 });
  flat(pen, disc(46, 37, 33, 8), "#c9843c");
  scratch(pen, svg("M18 58 Q46 70 76 58"), 4, "#fff2cc");
};

const feather: Glyph = (pen, { main, second }) =>
  tilted(pen, 38, () => {
    solid(pen, svg("M50 -6 Q82 20 68 60 L60 56 L62 68 L50 80 L38 70 L42 60 L32 62 Q20 22 50 -6 Z"), main, { depth: 5 });
    // The quill runs to y 104, beyond the vane's end at 80, and is painted on top to show along
    // its whole length.
    cord(pen, svg("M50 10 L50 104"), 4, second, 2);
  });

const heart: Glyph = (pen, { main }) => {
  // The control points at x -4 and 104 are outside the square, but the curve itself turns back at
  // about x 6 and 94.
  solid(pen, svg("M50 92 Q-4 58 8 28 Q18 4 50 26 Q82 4 92 28 Q104 58 50 92 Z"), main, { depth: 7 });
  flat(pen, disc(28, 32, 10, 7, -40), "rgba(255,255,255,.8)");
};

/**
 * Has another name than its key in the record because `star` is the brush function here. A tint
 * whose `main` is exactly `inks.red` gives gold instead; the same red spelt differently would not
 * be swapped.
 */
const starGlyph: Glyph = (pen, { main }) => {
  solid(pen, star(50, 53, 48, 23), main === inks.red ? inks.gold : main, { depth: 6 });
  flat(pen, disc(38, 40, 7, 4, -40), "rgba(255,255,255,.85)");
};

const flame: Glyph = (pen, { main, second }) => {
  solid(
    pen,
    svg("M50 96 Q10 92 12 58 Q14 42 28 30 Q28 44 36 48 Q32 18 58 2 Q56 22 74 36 Q92 52 86 72 Q78 96 50 96 Z"),
    main,
    { depth: 6 },
  );
  // The inner flame ends at y 92, inside the outer one's 96, so a rim of `main` stays visible
  // around it.
  flat(
    pen,
    svg("M50 92 Q28 88 30 68 Q32 58 42 52 Q44 62 50 62 Q50 48 60 42 Q60 54 68 62 Q76 86 50 92 Z"),
    clear(second, 0.95),
  );
};

const soul: Glyph = (pen, { main }) => {
  solid(
    pen,
    svg("M20 90 Q8 40 30 20 Q50 2 70 20 Q92 40 86 78 Q78 70 72 86 Q62 74 54 92 Q44 76 36 92 Q28 78 20 90 Z"),
    [lighter(main, 0.65), main],
    {
      depth: 6,
    },
  );
  // Eyes at 38 and 62, and cheeks at 28 and 72, lie evenly about x 50.
  for (const x of [38, 62]) flat(pen, disc(x, 44, 5.5, 8), "#3b2348");
  for (const x of [28, 72]) flat(pen, disc(x, 56, 6, 3.6), "rgba(255,120,150,.55)");
  scratch(pen, svg("M45 57 Q50 62 55 57"), 3.4, "#3b2348");
};

/**
 * The numbers are read in pairs of x and y, so the fourteen here are seven corners; an odd count
 * would shift the rest. Red is swapped for gold, as with the star.
 */
const lightning: Glyph = (pen, { main }) =>
  solid(pen, polygon(58, 0, 14, 54, 44, 56, 32, 100, 86, 40, 54, 38, 74, 2), main === inks.red ? inks.gold : main, {
    depth: 5,
  });

const drop: Glyph = (pen, { main }) => {
  // Water is blue when the tint is `inks.red`; other tints are kept.
  solid(pen, svg("M50 2 Q88 44 84 66 Q78 96 50 96 Q22 96 16 66 Q12 44 50 2 Z"), main === inks.red ? inks.blue : main, {
    depth: 7,
  });
  scratch(pen, svg("M28 64 Q30 78 42 84"), 6, "rgba(255,255,255,.8)");
};

const bone: Glyph = pen =>
  tilted(pen, 45, () => {
    for (const y of [6, 94]) for (const x of [40, 60]) solid(pen, disc(x, y, 13), "#fff3dc", { depth: 3 });
    // The shaft comes after the four knobs and covers their inner edges, so the bone reads as one
    // piece.
    solid(pen, rounded(40, 4, 20, 92, 8), "#fff3dc", { depth: 4 });
    flat(pen, disc(50, 8, 10), "#fbeed3");
  });

const silk: Glyph = (pen, { main, second }) => {
  solid(pen, svg("M22 30 L92 18 L96 70 L30 86 Z"), main, { depth: 5 });
  scratch(pen, svg("M40 36 q8 10 16 -3 q8 10 16 -3 M44 60 q8 10 16 -3 q8 10 16 -3"), 4, second);
  // The roll spans x 8 to 32 and hides the cloth's left edge at 22 to 30, so the cloth seems to
  // unwind from it.
  solid(pen, rounded(8, 22, 24, 68, 11), darker(main, 0.12), { depth: 5 });
  solid(pen, disc(20, 28, 10, 6), inks.paper, { line: 3, depth: 1 });
};

const beast: Glyph = (pen, { main, second }) => {
  const ear = svg("M22 40 Q8 10 28 6 Q42 14 44 30 Z");
  // The ears come before the head, which covers their roots.
  for (const part of [ear, mirrored(ear)]) solid(pen, part, main, { depth: 3 });
  solid(pen, svg("M50 20 Q92 22 90 58 Q86 92 50 94 Q14 92 10 58 Q8 22 50 20 Z"), main, { depth: 7 });
  solid(pen, disc(50, 72, 21, 15), "#fff3e0", { line: 0, depth: 3 });
  for (const x of [32, 68]) {
    flat(pen, disc(x, 52, 6.5, 8.5), "#33202c");
    // A glint 2 left of and 3 above the eye's centre, on the same side in both eyes, as if from
    // one light.
    flat(pen, disc(x - 2, 49, 2.4), "#fff");
  }
  solid(pen, disc(50, 65, 6, 4.4), "#4b2a34", { line: 0, depth: 0 });
  scratch(pen, svg("M50 69 L50 74 M42 76 Q50 82 58 76"), 3, "#4b2a34");
  flat(pen, moved(star(50, 34, 9, 4), 0, 0), second);
};

const gourd = gourdOf("#f0a743");

/**
 * `satisfies` checks that the entries are glyphs but keeps the exact keys, so `nature.pill` is
 * known to the compiler. A key repeated in a later group would silently replace the earlier one.
 */
export const nature = {
  ...{
    potion,
    pill,
    gourd,
    jar,
    herb,
    flower,
    lotus,
    peach,
    fruit,
    mushroom,
    seed,
    wheat,
    wood,
    bun,
    dumpling,
    noodles,
  },
  ...{ rice, fish, meat, cake, egg, pepper, cabbage, wok, ladle, cleaver, tea, feather, heart, star: starGlyph, flame },
  ...{ soul, lightning, drop, bone, silk, beast },
} satisfies Record<string, Glyph>;
