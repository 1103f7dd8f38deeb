/*
 * Draws the weapon glyphs. Each glyph takes a pen and a set of colours and lays its shapes down
 * back to front, so the order of calls decides what covers what. Most are drawn upright around x =
 * 50 and handed to `tilted` with an angle, while the fan, shield and claw are drawn straight.
 * Small helpers add stones, wrapped grips and blade shading, and a table at the end collects the
 * glyphs by name.
 */
import {
  clear,
  cord,
  darker,
  disc,
  flat,
  lighter,
  mirrored,
  type Pen,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { type Glyph, inks, tilted } from "./Glyph";

const gem = (pen: Pen, x: number, y: number, radius: number, color: string): void => {
  // The highlight comes second, as it lies on the stone. It reaches about 0.74 of the radius from
  // the centre, so it never touches the rim.
  solid(pen, disc(x, y, radius), color, { line: 3, depth: 2 });
  flat(pen, disc(x - radius * 0.3, y - radius * 0.35, radius * 0.28), "rgba(255,255,255,.85)");
};

const grip = (pen: Pen, top: number, length: number, width = 10): void => {
  solid(pen, rounded(50 - width / 2, top, width, length, 3), inks.leather, { depth: 2 });
  // The bound `top + length - 2` keeps the left end of a wrap, at y + 2, above the grip's lower
  // edge. A grip from 70 with length 20 gets wraps at 74, 79 and 84.
  for (let y = top + 4; y < top + length - 2; y += 5)
    scratch(pen, svg(`M${50 - width / 2} ${y + 2} L${50 + width / 2} ${y - 1}`), 1.6, "rgba(50,20,20,.45)");
};

/** A blade's ridge: one half lies in the shade. */
const ridge = (pen: Pen, half: string): void => flat(pen, svg(half), "rgba(40,50,110,.2)");

const sword: Glyph = (pen, { metal, main }) =>
  tilted(pen, 45, () => {
    solid(pen, polygon(50, -4, 60, 12, 59, 62, 41, 62, 40, 12), [lighter(metal, 0.7), metal], { depth: 3 });
    ridge(pen, "M50 0 L58 13 L57 62 L50 62 Z");
    scratch(pen, svg("M46 16 L46 52"), 2, "rgba(255,255,255,.8)");
    grip(pen, 70, 20);
    // The guard follows the grip because it reaches down to 75 in the middle and has to cover the
    // grip's top at 70.
    solid(pen, svg("M28 60 Q50 68 72 60 L74 68 Q62 76 50 75 Q38 76 26 68 Z"), inks.gold, { depth: 3 });
    gem(pen, 50, 67, 5, main);
    gem(pen, 50, 94, 6, inks.gold);
  });

const saber: Glyph = (pen, { metal, main }) =>
  tilted(pen, 40, () => {
    solid(pen, svg("M42 64 Q36 26 54 -4 Q68 6 68 24 Q66 46 60 64 Z"), [lighter(metal, 0.7), metal], { depth: 4 });
    scratch(pen, svg("M49 58 Q45 30 56 8"), 2.4, "rgba(60,70,130,.35)");
    grip(pen, 70, 22);
    solid(pen, rounded(32, 62, 38, 9, 4), inks.gold, { depth: 2 });
    cord(pen, svg("M50 94 Q60 100 56 110"), 4, main, 3);
  });

const spear: Glyph = (pen, { metal, main }) =>
  tilted(pen, 45, () => {
    cord(pen, svg("M50 28 L50 112"), 6, inks.wood);
    solid(pen, svg("M34 30 Q50 20 66 30 Q62 46 50 50 Q38 46 34 30 Z"), main, { depth: 3 });
    // The head comes last: its base at 30 covers the start of the shaft at 28 and the top of the
    // coloured collar.
    solid(pen, svg("M50 -12 Q66 10 56 30 L44 30 Q34 10 50 -12 Z"), [lighter(metal, 0.7), metal], { depth: 3 });
    ridge(pen, "M50 -8 Q62 10 55 30 L50 30 Z");
  });

const axe: Glyph = (pen, { metal, main }) =>
  tilted(pen, 35, () => {
    cord(pen, svg("M50 10 L50 100"), 8, inks.wood);
    const blade = svg("M54 18 Q72 12 86 2 Q96 30 84 56 Q70 44 54 44 Z");
    solid(pen, blade, [lighter(metal, 0.65), metal], { depth: 4 });
    solid(pen, mirrored(blade), [lighter(metal, 0.65), metal], { depth: 4 });
    // This plate spans 40 to 60 and hides the blade's straight inner edge at x = 54.
    solid(pen, rounded(40, 14, 20, 34, 5), main, { depth: 3 });
    gem(pen, 50, 31, 5, inks.gold);
  });

const hammer: Glyph = (pen, { metal, main }) =>
  tilted(pen, 40, () => {
    cord(pen, svg("M50 30 L50 102"), 9, inks.wood);
    solid(pen, rounded(18, 4, 64, 36, 9), [lighter(metal, 0.5), metal], { depth: 5 });
    solid(pen, rounded(40, 1, 20, 42, 4), main, { depth: 3 });
    gem(pen, 50, 22, 6, inks.gold);
  });

const dagger: Glyph = (pen, { metal, main }) => {
  // One upright dagger, painted twice at opposite angles. The second call lies over the first
  // where they cross.
  const one = () => {
    solid(pen, svg("M50 2 Q62 20 58 54 L42 54 Q38 20 50 2 Z"), [lighter(metal, 0.7), metal], { depth: 3 });
    ridge(pen, "M50 6 Q60 22 57 54 L50 54 Z");
    grip(pen, 62, 20);
    solid(pen, rounded(34, 53, 32, 9, 4), main, { depth: 2 });
  };
  tilted(pen, -42, one);
  tilted(pen, 42, one);
};

const bow: Glyph = (pen, { main, metal }) =>
  tilted(pen, 45, () => {
    // The string shares its ends, 8 58 and 92 58, with the bow's limbs, and its middle, 50 76,
    // with the notch of the feathers. Move these points together.
    scratch(pen, svg("M8 58 L50 76 L92 58"), 2.4, "#fffbe8");
    cord(pen, svg("M50 0 L50 88"), 4, inks.wood, 3);
    cord(pen, svg("M8 58 Q10 40 30 32 Q40 28 50 34 Q60 28 70 32 Q90 40 92 58"), 8, main);
    solid(pen, rounded(40, 26, 20, 13, 5), inks.gold, { line: 3, depth: 2 });
    solid(pen, polygon(50, -16, 60, 6, 40, 6), [lighter(metal, 0.7), metal], { line: 3, depth: 2 });
    solid(pen, svg("M50 76 L60 86 L60 100 L50 92 L40 100 L40 86 Z"), inks.red, { line: 3, depth: 2 });
  });

const staff: Glyph = (pen, { main }) =>
  tilted(pen, 35, () => {
    cord(pen, svg("M50 38 L50 108"), 7, inks.wood);
    cord(pen, svg("M50 40 Q26 32 30 12 M50 40 Q74 32 70 12"), 7, inks.gold);
    gem(pen, 50, 14, 16, main);
    scratch(pen, svg("M43 8 Q46 3 51 3"), 3, "rgba(255,255,255,.8)");
  });

const fan: Glyph = (pen, { main, second }) => {
  const leaf = svg("M50 84 L8 40 Q22 10 50 10 Q78 10 92 40 Z");
  solid(pen, leaf, main, { depth: 5 });
  // Seven folds fan out from the pivot at 50 84. Their ends follow an arc: fold 0 stops at 50 15,
  // fold 3 at 89 30.
  for (let fold = -3; fold <= 3; fold++)
    scratch(pen, svg(`M50 84 L${50 + fold * 13} ${15 + Math.abs(fold) * 5}`), 2, "rgba(70,20,40,.35)");
  scratch(pen, svg("M16 44 Q28 22 50 22 Q72 22 84 44"), 5, second);
  solid(pen, svg("M50 94 L36 68 Q50 60 64 68 Z"), inks.wood, { depth: 3 });
  gem(pen, 50, 84, 5, inks.gold);
};

const shield: Glyph = (pen, { metal, main }) => {
  const body = svg("M50 8 Q68 20 88 18 Q90 66 50 94 Q10 66 12 18 Q32 20 50 8 Z");
  solid(pen, body, inks.gold, { depth: 4 });
  const field = svg("M50 20 Q64 29 78 28 Q78 62 50 82 Q22 62 22 28 Q36 29 50 20 Z");
  solid(pen, field, main, { line: 2, depth: 4 });
  // Retraces the right half of `field` and closes down the middle, so a change to that outline is
  // needed here too.
  flat(pen, svg("M50 20 Q64 29 78 28 Q78 62 50 82 Z"), clear(darker(main, 0.6), 0.25));
  solid(pen, polygon(50, 32, 62, 50, 50, 68, 38, 50), [lighter(metal, 0.6), metal], { line: 3, depth: 2 });
};

const claw: Glyph = (pen, { metal, main }) => {
  // Each claw stands on a base from x to x + 14 and bends to a tip at x + 20. The bases end at 58,
  // below the top of the hand piece that is painted over them.
  for (const x of [26, 46, 66])
    solid(pen, svg(`M${x} 58 Q${x - 10} 26 ${x + 20} 6 Q${x + 12} 30 ${x + 14} 58 Z`), [lighter(metal, 0.7), metal], {
      depth: 3,
    });
  solid(pen, svg("M16 54 Q50 44 84 54 L80 78 Q50 90 20 78 Z"), main, { depth: 4 });
  for (const x of [30, 50, 70]) gem(pen, x, 66, 4.5, inks.gold);
};

/**
 * `satisfies` checks each entry as a Glyph yet keeps the exact names as keys, which a plain Record
 * annotation would widen to string.
 */
export const weapons = { sword, saber, spear, axe, hammer, dagger, bow, staff, fan, shield, claw } satisfies Record<
  string,
  Glyph
>;
