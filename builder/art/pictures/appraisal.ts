/*
 * Paints one tall interior and five pictures of the same stone, and exports them by name with
 * their sizes. The interior is built from back to front: wall, window, shelves, floor, table,
 * lanterns and last the motes of light, so a later step covers an earlier one. The window and the
 * table keep their own fixed coordinates, which suit a canvas 750 wide, while a shelf is told
 * where to stand. The stone comes from a function that returns a sketch, with or without a colour
 * inside.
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
  mix,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { garland, paperLantern } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The fair at which ores are cut open: a jade dealer's house at night, with his treasures on the shelves.

const wood = { light: "#a8693a", dark: "#4a2430", line: "#241224" };

/** A shelf with treasures; they gleam in the light of the lanterns. */
function shelf(pen: Pen, x: number, y: number, width: number, things: readonly GlyphName[], seed: number): void {
  // Things share the width evenly and stand in the middle of their part: with x 4, width 170 and
  // two things, a part is 85 wide and the middles are at 46.5 and 131.5.
  const room = width / things.length;
  for (const [index, thing] of things.entries()) {
    const middle = x + (index + 0.5) * room;
    glow(pen, middle, y - 46, 62, "#9dffd6", 0.26);
    // At 0.84 a glyph of 100 units is 84 wide, so -42 centres it and -88 leaves its lower edge 4
    // above the board. The remainder wraps the tint, so any seed from 0 upwards works.
    placed(pen, middle - 42, y - 88, 0.84, 0, () => glyphs[thing](pen, tints[(index + seed) % tints.length]));
  }
  solid(pen, rounded(x - 8, y, width + 16, 16, 5), [wood.light, wood.dark], {
    line: 3,
    lineColor: wood.line,
    depth: 3,
  });
}

/** A lattice window, and the moon behind it. */
function window(pen: Pen): void {
  // The centre and radius leave the shelves room: the frame spans 375 ± 178, from 197 to 553,
  // while the boards end at 182 on the left and begin at 568 on the right.
  const [x, y, radius] = [375, 392, 158];
  flat(pen, disc(x, y, radius + 20), wood.line);
  flat(pen, disc(x, y, radius + 14), linear(pen, [x - 160, 0, x + 160, 0], "#7a3f34", "#d08a4a", "#7a3f34"));
  flat(pen, disc(x, y, radius), downwards(pen, y - radius, y + radius, "#123c58", "#2b7f86", "#a6e2b8"));
  // The clip is needed because hills and bars are drawn larger than the glass: the bars run 170
  // from the centre, the glass only 158.
  inside(pen, disc(x, y, radius), () => {
    glow(pen, x + 46, y - 44, 150, "#fff6d0", 0.7);
    flat(pen, disc(x + 46, y - 44, 46), "#fffbe2");
    // The far hills come first. Their highest top is at y - 60, that of the near ones at y + 20,
    // so both rows stay visible.
    for (const [foot, tall, color] of [
      [y + 60, 120, "#3d8f8a"],
      [y + 110, 90, "#22605f"],
    ] as const)
      flat(
        pen,
        svg(
          `M${x - 180} ${foot + 80} L${x - 110} ${foot - tall * 0.6} L${x - 50} ${foot} L${x + 20} ${foot - tall} L${x + 90} ${foot} L${x + 130} ${foot - tall * 0.4} L${x + 190} ${foot + 80} Z`,
        ),
        color,
      );
    // Five offsets give ten bars in a single path. Stroked together, the translucent bars do not
    // darken where they cross.
    const lattice = [-106, -53, 0, 53, 106]
      .flatMap(at => [`M${x + at} ${y - 170} V${y + 170}`, `M${x - 170} ${y + at} H${x + 170}`])
      .join(" ");
    scratch(pen, svg(lattice), 5, clear("#5a2c2c", 0.72));
  });
}

/** The round table with the saw's brass arm. */
function table(pen: Pen): void {
  const [x, y] = [375, 850];
  flat(pen, disc(x, y + 96, 330, 66), clear("#04141c", 0.6));
  solid(
    pen,
    svg(`M${x - 110} ${y + 20} L${x - 74} ${y + 210} H${x + 74} L${x + 110} ${y + 20} Z`),
    [wood.light, wood.dark],
    {
      line: 5,
      lineColor: wood.line,
    },
  );
  // Three ovals, each higher than the one before, give the top its thickness: what still shows of
  // the lower two below the upper one reads as the edge. They also hide the upper end of the foot.
  flat(pen, disc(x, y + 26, 306, 86), wood.line);
  flat(pen, disc(x, y + 18, 300, 82), linear(pen, [x - 300, 0, x + 300, 0], "#5a2c2c", "#c9824a", "#5a2c2c"));
  flat(pen, disc(x, y, 300, 80), linear(pen, [x - 300, 0, x + 300, 0], "#8a4f34", "#e0a05c", "#8a4f34"));
  flat(pen, disc(x, y - 2, 262, 66), radial(pen, x, y, 262, "#7ff0c0", "#2f9c86", "#15605c"));
  scratch(pen, disc(x, y - 2, 244, 59), 3, clear("#ffe9a8", 0.65));
  for (let mark = 0; mark < 12; mark++) {
    // The twelve marks lie 30 degrees apart on a flattened circle, 222 wide and 52 high, to match
    // the tilt of the top. Mark 0 is at (597, 848), mark 3 at (375, 900).
    const turn = (mark / 12) * Math.PI * 2;
    flat(pen, star(x + Math.cos(turn) * 222, y - 2 + Math.sin(turn) * 52, 8, 3, 4), "#ffe9a8");
  }
}

const house: Sketch = (pen, width, height) => {
  const dice = new Dice("jade house");
  pen.fillStyle = downwards(pen, 0, height, "#0a2733", "#12505a", "#1c7468", "#0f3c44", "#071e28");
  pen.fillRect(0, 0, width, height);
  for (let panel = 0; panel < 6; panel++)
    scratch(pen, rounded(panel * 125 + 8, 150, 109, 700, 8), 3, clear("#6fd0b0", 0.12));
  glow(pen, 375, 560, 520, "#5fe0b0", 0.3);
  window(pen);
  const left: GlyphName[][] = [
    ["jar", "gem"],
    ["mirror", "seal"],
    ["crystal", "cup"],
  ];
  const right: GlyphName[][] = [
    ["orb", "lamp"],
    ["crown", "cauldron"],
    ["ingot", "chest"],
  ];
  for (const [row, y] of [420, 560, 700].entries()) {
    // The row also serves as the seed for the tints; adding 3 on the right starts its rows at
    // other places in the list than those on the left.
    shelf(pen, 4, y, 170, left[row], row);
    shelf(pen, 576, y, 170, right[row], row + 3);
  }
  pen.fillStyle = downwards(pen, 830, height, "#5a3a34", "#3a2230", "#1a1220");
  pen.fillRect(0, 830, width, height - 830);
  for (let board = 0; board < 9; board++) {
    // Runs from -1 to 1, so the joints fan out from 375 as if seen in depth: board 4 is vertical,
    // board 6 goes from 525 at the wall to 825 at the lower edge, outside the picture.
    const at = (board / 8 - 0.5) * 2;
    scratch(pen, svg(`M${375 + at * 300} 830 L${375 + at * 900} ${height}`), 3, clear("#1a1020", 0.5));
  }
  // Covers the seam between wall and floor at 830, and sticks out by 10 on both sides so that its
  // rounded ends stay out of sight.
  solid(pen, rounded(-10, 818, width + 20, 18, 4), [wood.light, wood.dark], {
    line: 3,
    lineColor: wood.line,
    depth: 3,
  });
  table(pen);
  garland(pen, [-20, 168], [770, 168], 46, 6, (x, y, index) =>
    paperLantern(pen, x, y + 8, 0.62 + (index % 2) * 0.14, { blank: index % 2 === 1 }),
  );
  for (let mote = 0; mote < 60; mote++) {
    // The three draws happen in this order for each mote; another draw in between would move the
    // motes that follow.
    const [x, y, size] = [dice.between(60, 690), dice.between(330, 1060), dice.between(1, 3)];
    glow(pen, x, y, size * 4, "#9dffd6", 0.5);
    flat(pen, disc(x, y, size), "#f2fff6");
  }
};

/**
 * Drawn in a square of 100 units; the sketch below scales it by width / 100, which is 2 for a
 * picture of 200.
 */
const body = svg("M18 58 L24 34 L44 18 L66 20 L84 38 L88 62 L74 82 L46 88 L26 78 Z");

/** A raw ore, or one that was cut: then it shows what is in it. */
const ore =
  (inner?: string): Sketch =>
  (pen, width) => {
    placed(pen, 0, 0, width / 100, 0, () => {
      // Painted before the stone, so the stone hides its centre and only the light around the
      // outline remains.
      if (inner) glow(pen, 52, 52, 48, inner, 0.75);
      solid(pen, body, ["#a8a0a4", "#5c5060"], { line: 3.4, lineColor: "#2c2030", depth: 6 });
      for (const crack of ["M30 40 L42 48 L38 62", "M60 26 L58 38 L70 46", "M48 74 L58 66"])
        scratch(pen, svg(crack), 2.2, clear("#2c2030", 0.5));
      if (!inner) return;
      const cut = svg("M40 32 L64 28 L80 46 L76 68 L54 78 L36 62 Z");
      solid(pen, cut, [lighter(inner, 0.5), darker(inner, 0.2)], {
        line: 2.6,
        lineColor: darker(inner, 0.6),
        depth: 4,
      });
      // The three facets meet at (58, 50). The share of white falls from 0.7 on the left to 0.15
      // on the right, which makes the light come from the left; the lower part keeps the colours
      // of the cut.
      for (const [points, share] of [
        [[40, 32, 58, 50, 36, 62], 0.7],
        [[64, 28, 58, 50, 40, 32], 0.45],
        [[80, 46, 58, 50, 64, 28], 0.15],
      ] as const)
        flat(pen, polygon(...points), clear(mix(inner, "#ffffff", share), 0.75));
      flat(pen, star(66, 38, 9, 2, 4), "#ffffff");
      flat(pen, star(46, 66, 6, 1.4, 4), "#ffffff");
    });
  };

/**
 * The place in the list of colours decides the name: the uncut stone has no colour and becomes
 * img_jianbao1, "#ff8a3a" becomes img_jianbao5. A colour put in the middle would rename those
 * behind it.
 */
export const appraisalDrawings: Record<string, Drawing> = {
  bg_jianbao: sized(750, 1625, house),
  ...Object.fromEntries(
    [undefined, "#b8a890", "#5fd0a0", "#a86af0", "#ff8a3a"].map((inner, index) => [
      `img_jianbao${index + 1}`,
      sized(200, 200, ore(inner)),
    ]),
  ),
};
