/*
 * Draws what is worn on the body, each piece as a function that paints a square of 100 in the
 * colours of the tint it is given. Shapes go down from back to front, so a later call hides the
 * joints and loose ends of an earlier one, and reordering calls changes the picture. Where both
 * sides are alike, one half is written out and `mirrored` gives the other. The pieces share no
 * state and meet only in the record at the end, which items.ts spreads into its table of glyphs.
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
  polygon,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Glyph, inks } from "./Glyph";

const armour: Glyph = (pen, { metal, main }) => {
  const shoulder = svg("M30 14 Q8 16 6 40 Q16 48 28 42 Z");
  const body = svg(
    "M28 14 Q38 26 50 26 Q62 26 72 14 Q82 30 78 52 Q82 72 74 90 Q50 98 26 90 Q18 72 22 52 Q18 30 28 14 Z",
  );
  solid(pen, body, [lighter(metal, 0.55), metal], { depth: 5 });
  // The band and its seams run from x 10 to 90, wider than the breastplate at that height, so they
  // rely on `inside` to end at its outline.
  inside(pen, body, () => {
    flat(pen, rounded(10, 62, 80, 12, 0), main);
    scratch(pen, svg("M10 62 L90 62 M10 74 L90 74"), 2.4, "rgba(60,25,30,.55)");
    scratch(pen, svg("M50 26 L50 62 M24 48 Q40 58 50 50 Q60 58 76 48"), 2.4, "rgba(50,50,100,.4)");
    scratch(pen, svg("M38 76 L34 96 M50 76 L50 98 M62 76 L66 96"), 2.4, "rgba(50,50,100,.4)");
  });
  // The shoulder plates come after the body because they overlap its upper corners.
  for (const part of [shoulder, mirrored(shoulder)]) solid(pen, part, inks.gold, { depth: 4 });
  solid(pen, disc(50, 68, 8), inks.gold, { line: 3, depth: 2 });
  solid(pen, disc(50, 68, 4), main, { line: 0, depth: 1 });
  solid(pen, polygon(50, 32, 57, 41, 50, 50, 43, 41), main, { line: 2.5, depth: 2 });
};

const robe: Glyph = (pen, { main, second }) => {
  const sleeve = svg("M32 18 L6 62 L24 72 L38 44 Z");
  // Sleeves go first: their inner ends reach under the body, which then covers them.
  for (const part of [sleeve, mirrored(sleeve)]) solid(pen, part, main, { depth: 4 });
  const body = svg("M34 12 L66 12 L72 50 L82 92 Q50 98 18 92 L28 50 Z");
  solid(pen, body, main, { depth: 5 });
  inside(pen, body, () => {
    // The two collar strokes cross at about y 39 and run down to y 50, where the sash in the same
    // colour takes over.
    scratch(pen, svg("M34 10 L56 50 M66 10 L44 50"), 8, second);
    flat(pen, rounded(10, 50, 80, 11, 0), second);
    scratch(pen, svg("M10 50 L90 50 M10 61 L90 61 M44 64 L40 96 M58 64 L62 96"), 2, clear(darker(main, 0.7), 0.5));
    scratch(pen, svg("M14 88 Q50 96 86 88"), 5, second);
  });
  solid(pen, disc(50, 55.5, 6), inks.gold, { line: 2.5, depth: 2 });
};

const helmet: Glyph = (pen, { metal, main }) => {
  // The plume's root at 50, 20 lies below the top of the helmet, so it has to be painted before
  // it.
  solid(pen, svg("M50 20 Q40 2 60 0 Q88 2 92 34 Q94 50 86 60 Q84 30 56 22 Z"), main, { depth: 5 });
  solid(
    pen,
    svg("M18 62 Q14 20 50 16 Q86 20 82 62 L78 90 Q68 92 62 86 L62 64 L38 64 L38 86 Q32 92 22 90 Z"),
    [lighter(metal, 0.6), metal],
    {
      depth: 5,
    },
  );
  solid(pen, svg("M16 56 Q50 40 84 56 L83 66 Q50 52 17 66 Z"), inks.gold, { depth: 3 });
  solid(pen, svg("M50 20 L56 46 L50 58 L44 46 Z"), inks.gold, { line: 3, depth: 2 });
  solid(pen, disc(50, 44, 4.5), main, { line: 2, depth: 1 });
};

const hat: Glyph = (pen, { main, second }) => {
  solid(pen, svg("M26 52 Q22 12 50 10 Q78 12 74 52 Z"), main, { depth: 6 });
  solid(pen, svg("M4 64 Q14 48 50 48 Q86 48 96 64 Q82 82 50 82 Q18 82 4 64 Z"), main, { depth: 5 });
  // The ribbon spans the joint where the brim, painted second, cuts across the crown of the hat.
  solid(pen, svg("M25 46 Q50 56 75 46 L76 56 Q50 66 24 56 Z"), second, { line: 3, depth: 2 });
  solid(pen, disc(50, 55, 7), inks.gold, { line: 3, depth: 2 });
};

const boots: Glyph = (pen, { main, second }) => {
  // `x` and `y` are the top left corner of the shaft. The outline continues with relative steps,
  // so the whole boot moves with them. It is 26 + 16 + 12 = 54 wide, and the sole of 58 starts 2
  // further left, so it juts out by 2 on both sides.
  const boot = (x: number, y: number) => {
    solid(pen, svg(`M${x} ${y} l26 0 l0 38 q4 8 16 10 q12 4 12 16 l-54 0 Z`), main, { depth: 5 });
    solid(pen, rounded(x - 2, y + 60, 58, 9, 4), inks.leather, { line: 3, depth: 2 });
    solid(pen, rounded(x - 3, y - 4, 32, 12, 5), second, { line: 3, depth: 2 });
    scratch(pen, svg(`M${x + 8} ${y + 22} l14 0 M${x + 8} ${y + 32} l14 0`), 3, second);
  };
  // The boot behind comes first; the second stands 20 further left and 14 lower and covers part of
  // it.
  boot(34, 10);
  boot(14, 24);
};

const gloves: Glyph = (pen, { main, second }) => {
  solid(
    pen,
    svg(
      "M30 50 L30 20 Q30 12 37 12 Q43 12 43 20 L44 14 Q45 7 52 8 Q58 9 58 16 L59 20 Q61 14 67 15 Q73 17 72 24 L70 50 Q80 40 86 46 Q90 52 82 60 L70 74 L32 74 Z",
    ),
    main,
    {
      depth: 5,
    },
  );
  scratch(pen, svg("M43 24 L43 42 M57 22 L57 42"), 2.6, "rgba(60,20,40,.45)");
  // The cuff starts at y 70, above the glove's lower edge at 74, and so hides that edge.
  solid(pen, svg("M26 70 L76 70 L80 92 L22 92 Z"), second, { depth: 4 });
  solid(pen, disc(50, 81, 6), inks.gold, { line: 3, depth: 2 });
};

const ring: Glyph = (pen, { main }) => {
  cord(pen, disc(50, 62, 26), 9, inks.gold);
  scratch(pen, svg("M31 50 Q36 41 44 39"), 3, "rgba(255,255,240,.9)");
  // The stone's point at y 44 reaches below the top of the hoop, which is at 62 - 26 = 36, so the
  // stone must follow the hoop to look set into it.
  solid(pen, polygon(50, 44, 28, 24, 36, 10, 64, 10, 72, 24), main, { depth: 4 });
  // The facets run between the stone's own corners, such as 28, 24 and 50, 44. Whoever changes the
  // polygon above has to change these lines too.
  scratch(pen, svg("M28 24 L72 24 M36 10 L42 24 L50 44 L58 24 L64 10"), 2, "rgba(255,255,255,.65)");
};

const necklace: Glyph = (pen, { main }) => {
  cord(pen, svg("M16 10 Q18 56 50 58 Q82 56 84 10"), 5, inks.gold);
  // The pearls are placed by hand along the chain's curve and do not follow it if its path
  // changes.
  for (const [x, y] of [
    [22, 34],
    [33, 49],
    [67, 49],
    [78, 34],
  ])
    solid(pen, disc(x, y, 5.5), "#fff6e0", { line: 3, depth: 2 });
  solid(pen, svg("M50 94 Q28 78 34 64 Q40 54 50 62 Q60 54 66 64 Q72 78 50 94 Z"), main, { depth: 4 });
  flat(pen, disc(42, 69, 4, 3, -30), "rgba(255,255,255,.8)");
};

const bracelet: Glyph = (pen, { main }) => {
  cord(pen, disc(50, 54, 34, 27), 13, main);
  scratch(pen, svg("M22 44 Q32 30 50 29"), 4, "rgba(255,255,255,.7)");
  // The star is centred on the top of the band: 54 less the upright radius of 27 gives y 27.
  solid(pen, star(50, 27, 15, 8), inks.gold, { depth: 2 });
};

const belt: Glyph = (pen, { main }) => {
  solid(pen, svg("M4 36 Q50 52 96 36 L94 62 Q50 78 6 62 Z"), main, { depth: 4 });
  scratch(pen, svg("M8 43 Q50 58 92 43 M9 57 Q50 72 91 57"), 2.4, inks.gold);
  solid(pen, rounded(30, 34, 40, 42, 10), inks.gold, { depth: 4 });
  solid(pen, disc(50, 55, 11), "#64cfae", { line: 3, depth: 3 });
};

const cloak: Glyph = (pen, { main, second }) => {
  solid(
    pen,
    svg("M34 14 Q50 22 66 14 Q80 44 92 88 Q80 96 70 88 Q60 98 50 90 Q40 98 30 88 Q20 96 8 88 Q20 44 34 14 Z"),
    main,
    {
      depth: 6,
    },
  );
  scratch(pen, svg("M42 28 Q34 60 30 84 M58 28 Q66 60 70 84 M50 30 L50 86"), 3, "rgba(60,15,50,.35)");
  solid(pen, svg("M28 10 Q50 26 72 10 Q78 22 66 26 Q50 32 34 26 Q22 22 28 10 Z"), second, { depth: 3 });
  solid(pen, disc(50, 24, 6), inks.gold, { line: 3, depth: 2 });
};

const mask: Glyph = (pen, { main }) => {
  solid(pen, svg("M14 22 Q50 6 86 22 Q92 66 50 94 Q8 66 14 22 Z"), "#fff4e2", { depth: 6 });
  // Both halves of the face come from the same paths, so an edit to one eye, brow or cheek shows
  // on both sides.
  for (const flip of [false, true]) {
    const turn = (path: string) => (flip ? mirrored(svg(path)) : svg(path));
    flat(pen, turn("M22 44 Q34 34 44 46 Q34 54 22 44 Z"), inks.gold);
    // Slightly smaller than the gold shape below it, which leaves a gold rim around the eye.
    flat(pen, turn("M24 44 Q34 38 42 46 Q33 50 24 44 Z"), "#3a2230");
    scratch(pen, turn("M20 32 Q34 22 46 34"), 5, main);
    flat(pen, turn("M24 60 Q32 56 38 62 Q32 72 26 68 Z"), clear(main, 0.8));
  }
  scratch(pen, svg("M38 74 Q50 84 62 74"), 5, main);
  solid(pen, svg("M50 14 L56 24 L50 34 L44 24 Z"), main, { line: 0, depth: 0 });
};

const crown: Glyph = (pen, { main }) => {
  solid(pen, svg("M12 30 L32 50 L50 14 L68 50 L88 30 L80 80 L20 80 Z"), inks.gold, { depth: 5 });
  solid(pen, rounded(17, 72, 66, 13, 5), "#e8943a", { line: 3, depth: 2 });
  // Each ball sits 2 above a tip of the crown: the tips are at y 30, 14 and 30, the balls at 28,
  // 12 and 28.
  for (const [x, y] of [
    [12, 28],
    [50, 12],
    [88, 28],
  ])
    solid(pen, disc(x, y, 6), main, { line: 3, depth: 2 });
  // Only the middle stone of the rim takes the tint; its neighbours keep one colour.
  for (const x of [32, 50, 68]) solid(pen, disc(x, 78, 3.6), x === 50 ? main : "#6fd6c0", { line: 1.5, depth: 0 });
  solid(pen, disc(50, 54, 7, 9), main, { line: 3, depth: 3 });
};

/**
 * `satisfies` checks that each value is a Glyph and still keeps the exact keys, from which
 * `GlyphName` in items.ts is built. A piece left out here cannot be asked for by name. In that
 * table treasures and nature are spread later, so an equal key there would win over one from here.
 */
export const clothes = {
  armour,
  robe,
  helmet,
  hat,
  boots,
  gloves,
  ring,
  necklace,
  bracelet,
  belt,
  cloak,
  mask,
  crown,
} satisfies Record<string, Glyph>;
