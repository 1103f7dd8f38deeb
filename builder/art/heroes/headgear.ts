/*
 * Draws what a hero wears on the head, from two tables keyed by the hat's word. One table is
 * painted before the back hair and the other last of all, over face and front hair, so a hat can
 * surround the head. Hood and feathers have an entry in both, and their two halves must be kept
 * matching. A hat without an entry in a table draws nothing in that pass. Positions are absolute
 * in the hero's space, around x = 100, and may be negative, since hats reach above the figure's
 * own box.
 */
import {
  clear,
  darker,
  disc,
  flat,
  inside,
  lighter,
  mirrored,
  type Pen,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { inks } from "../items/Glyph";
import { outline } from "./face";
import type { Look } from "./Look";

/**
 * The usual outline, spread into the options of larger pieces, which add their own depth. Small
 * pieces state a thinner line instead.
 */
const line = { line: 3.2, lineColor: outline };
/**
 * The left shape and its mirror image around x = 100, in that order.
 */
const pair = (path: string) => [svg(path), mirrored(svg(path), 100)];

/**
 * The highlight scales with the stone and sits up and to the left: a gem of size 10 gets a spot of
 * radius 3, moved by 3 both ways.
 */
const gem = (pen: Pen, x: number, y: number, size: number, color: string): void => {
  solid(pen, disc(x, y, size), color, { line: 2.4, lineColor: outline, depth: 2 });
  flat(pen, disc(x - size * 0.3, y - size * 0.3, size * 0.3), "rgba(255,255,255,.9)");
};

const blossom = (pen: Pen, x: number, y: number, size: number, color: string): void => {
  for (let petal = 0; petal < 5; petal++) {
    // Five petals stand 72 degrees apart. Taking off a quarter turn puts the first one at the top,
    // because y grows downwards.
    const angle = (petal * Math.PI * 2) / 5 - Math.PI / 2;
    solid(pen, disc(x + Math.cos(angle) * size * 0.6, y + Math.sin(angle) * size * 0.6, size * 0.5), color, {
      line: 2.4,
      lineColor: outline,
      depth: 2,
    });
  }
  // Needs a loop of its own. The outlined petals overlap, so their lines cross in the middle;
  // these slightly smaller discs, set closer in, paint over the inner lines and leave the outer
  // contour. They reach 0.92 of the size, the outlined ones 1.1.
  for (let petal = 0; petal < 5; petal++) {
    const angle = (petal * Math.PI * 2) / 5 - Math.PI / 2;
    flat(pen, disc(x + Math.cos(angle) * size * 0.5, y + Math.sin(angle) * size * 0.5, size * 0.42), color);
  }
  flat(pen, disc(x, y, size * 0.3), inks.gold);
};

/** Things worn behind the hair. */
const behind: Partial<Record<Look["hat"], (pen: Pen, look: Look) => void>> = {
  halo: pen => {
    // The same ring twice: 11 wide in brown, then 6 wide in gold, which leaves a brown rim of 2.5
    // on either side.
    scratch(pen, disc(100, 84, 84), 11, "#8a4a1c");
    scratch(pen, disc(100, 84, 84), 6, "#ffdc74");
    for (let ray = 0; ray < 16; ray++) {
      // Sixteen steps of an eighth of pi close the circle. The stars are centred on the ring
      // itself, the first at (184, 84).
      const angle = (ray * Math.PI) / 8;
      flat(pen, star(100 + Math.cos(angle) * 84, 84 + Math.sin(angle) * 84, 9, 3, 4), "#fff3b8");
    }
  },
  feathers: (pen, { camp, trim }) => {
    // Painted from the outer pairs to the middle, so the central feather overlaps its neighbours.
    // The second number is a lean in degrees, negative to the left.
    for (const [x, turn, color] of [
      [60, -32, camp.main],
      [140, 32, camp.main],
      [78, -16, trim],
      [122, 16, trim],
      [100, 0, camp.light],
    ] as const) {
      // The feather is written around the origin, with its tip at y -54. Moving first and turning
      // second makes it lean about its own foot, and the restore keeps one feather's turn from
      // adding to the next.
      pen.save();
      pen.translate(x, 48);
      pen.rotate((turn * Math.PI) / 180);
      solid(pen, svg("M0 10 Q-17 -20 0 -54 Q17 -20 0 10 Z"), color, { ...line, depth: 4 });
      scratch(pen, svg("M0 8 L0 -40"), 2.4, clear(outline, 0.5));
      pen.restore();
    }
  },
  // The hood's inside, seen around the face, is darker than the front piece in the other table.
  hood: (pen, { cloth }) =>
    solid(pen, svg("M26 150 Q14 22 100 10 Q186 22 174 150 Q150 170 100 168 Q50 170 26 150 Z"), darker(cloth, 0.15), {
      ...line,
      depth: 8,
    }),
};

/** Things worn on the hair. */
const above: Partial<Record<Look["hat"], (pen: Pen, look: Look) => void>> = {
  crown: (pen, { camp }) => {
    solid(pen, svg("M64 44 L58 10 L80 26 L100 0 L120 26 L142 10 L136 44 Q100 34 64 44 Z"), inks.gold, {
      ...line,
      depth: 5,
    });
    gem(pen, 100, 28, 7, camp.main);
    // These sit on the crown's three points: the middle one peaks at y 0, the outer ones at 10.
    for (const x of [58, 100, 142]) gem(pen, x, x === 100 ? 0 : 10, 4.5, camp.light);
  },
  flowers: (pen, { camp }) => {
    blossom(pen, 148, 56, 17, camp.light);
    blossom(pen, 132, 34, 11, "#fff2e4");
    solid(pen, svg("M160 68 Q176 66 180 82 Q166 84 160 68 Z"), inks.leaf, { line: 2.4, lineColor: outline, depth: 2 });
  },
  // The knot's loose end hangs on the right side alone and is not mirrored.
  band: (pen, { cloth }) => {
    solid(pen, svg("M45 70 Q100 46 155 70 L156 84 Q100 60 44 84 Z"), cloth, { ...line, depth: 3 });
    gem(pen, 100, 64, 7, inks.gold);
    solid(pen, svg("M154 72 Q178 70 186 92 Q170 92 154 84 Z"), cloth, { ...line, depth: 3 });
  },
  chef: (pen, { cloth }) => {
    solid(
      pen,
      svg("M56 48 Q22 42 32 14 Q44 -6 68 4 Q82 -16 106 -8 Q134 -18 144 6 Q176 4 172 32 Q166 48 144 48 Z"),
      "#fffaf0",
      { ...line, depth: 7 },
    );
    scratch(pen, svg("M76 12 L80 38 M104 4 L102 36 M132 14 L124 38"), 3, "rgba(150,110,120,.4)");
    // Laps over the lower edge of the puffed top, which ends at y 48, so it has to come after it.
    solid(pen, svg("M50 44 Q100 26 150 44 L151 66 Q100 48 49 66 Z"), cloth, { ...line, depth: 4 });
    gem(pen, 100, 46, 6, inks.gold);
  },
  scholar: (pen, { camp }) => {
    // The wings go first, so that the brim overlaps their inner ends.
    for (const part of pair("M52 42 Q10 34 -4 46 Q8 56 52 52 Z")) solid(pen, part, "#4a4468", { ...line, depth: 3 });
    solid(pen, svg("M58 48 Q56 2 100 2 Q144 2 142 48 Z"), "#57507a", { ...line, depth: 6 });
    solid(pen, svg("M48 46 Q100 24 152 46 L153 66 Q100 46 47 66 Z"), "#4a4468", { ...line, depth: 4 });
    gem(pen, 100, 44, 8, camp.main);
  },
  helmet: (pen, { camp, trim }) => {
    // The plume is painted before the shell, which covers its foot.
    solid(pen, svg("M100 14 Q70 -34 118 -38 Q176 -34 172 34 Q156 2 108 16 Z"), camp.main, { ...line, depth: 6 });
    solid(
      pen,
      svg(
        "M42 90 Q34 16 100 10 Q166 16 158 90 Q160 108 150 118 Q142 100 142 78 Q100 52 58 78 Q58 100 50 118 Q40 108 42 90 Z",
      ),
      ["#f6f9ff", "#a7b6d2"],
      { ...line, depth: 6 },
    );
    solid(pen, svg("M46 76 Q100 40 154 76 L153 88 Q100 54 47 88 Z"), inks.gold, { ...line, depth: 3 });
    solid(pen, svg("M100 26 L112 50 L100 68 L88 50 Z"), trim, { ...line, depth: 3 });
    gem(pen, 100, 49, 5, camp.main);
  },
  straw: (pen, { cloth }) => {
    // Runs from x -4 to 204, a little wider than the hero's box of 200.
    const hat = svg("M-4 66 Q44 20 100 -12 Q156 20 204 66 Q150 50 100 50 Q50 50 -4 66 Z");
    solid(pen, hat, "#f0c877", { ...line, depth: 7 });
    inside(pen, hat, () =>
      scratch(
        pen,
        svg("M100 -12 L40 60 M100 -12 L74 56 M100 -12 L126 56 M100 -12 L160 60 M30 40 Q100 12 170 40"),
        2.6,
        "rgba(140,85,30,.45)",
      ),
    );
    // The chin straps hang below the brim, so they are drawn outside the clipped part.
    scratch(pen, svg("M48 66 Q42 120 70 142 M152 66 Q158 120 130 142"), 4, cloth);
  },
  horns: pen => {
    for (const part of pair("M62 48 Q34 32 40 -8 Q52 14 84 32 Z")) solid(pen, part, "#fff0d6", { ...line, depth: 5 });
  },
  fox: (pen, { hairColor }) => {
    // Takes the hair's colour, so the ears look grown rather than worn. The flat inner shapes
    // follow on top.
    for (const part of pair("M46 60 Q30 12 44 -12 Q74 6 88 36 Z")) solid(pen, part, hairColor, { ...line, depth: 5 });
    for (const part of pair("M52 46 Q42 18 48 2 Q66 14 76 34 Z")) flat(pen, part, "#ffd2c4");
  },
  rabbit: (pen, { hairColor }) => {
    for (const part of pair("M64 44 Q44 -6 58 -46 Q82 -38 86 34 Z"))
      solid(pen, part, lighter(hairColor, 0.5), { ...line, depth: 5 });
    for (const part of pair("M68 32 Q56 -4 62 -30 Q76 -22 78 28 Z")) flat(pen, part, "#ffbccb");
  },
  lotus: (pen, { camp }) => {
    // The outer petals come before the inner pair, and the middle petal lies over both.
    for (const path of ["M100 42 Q56 40 50 8 Q82 8 100 42 Z", "M100 42 Q70 22 78 -8 Q98 4 100 42 Z"])
      for (const part of pair(path)) solid(pen, part, camp.light, { ...line, depth: 4 });
    solid(pen, svg("M100 44 Q84 16 100 -12 Q116 16 100 44 Z"), camp.main, { ...line, depth: 4 });
    // Covers y 38 to 48, where the petals meet in a point, and so hides their feet.
    solid(pen, rounded(72, 38, 56, 10, 5), inks.gold, { ...line, depth: 2 });
  },
  // Just the headband; the feathers themselves are painted behind the hair.
  feathers: (pen, { trim }) =>
    solid(pen, svg("M46 68 Q100 40 154 68 L153 80 Q100 54 47 80 Z"), trim, { ...line, depth: 3 }),
  antlers: (pen, { camp }) => {
    for (const part of pair("M74 40 Q58 24 58 -8 M62 14 Q44 14 36 -6 M58 -2 Q68 -10 68 -22")) {
      // A wide dark stroke under a narrower light one gives the open branches an outline of 3 on
      // either side.
      scratch(pen, part, 13, outline);
      scratch(pen, part, 7, "#dfae78");
    }
    gem(pen, 100, 52, 6, camp.main);
  },
  cap: (pen, { cloth, trim }) => {
    solid(pen, svg("M48 60 Q44 6 100 2 Q156 6 152 60 Q100 36 48 60 Z"), cloth, { ...line, depth: 7 });
    solid(pen, svg("M42 58 Q100 28 158 58 L158 76 Q100 48 42 76 Z"), "#fff3df", { ...line, depth: 5 });
    solid(pen, disc(100, 0, 12), trim, { ...line, depth: 4 });
  },
  hood: (pen, { cloth, trim }) => {
    // The path runs up the outer edge and back along the inner one, which leaves the face free.
    solid(
      pen,
      svg("M30 150 Q16 24 100 12 Q184 24 170 150 Q162 156 154 148 Q164 50 100 40 Q36 50 46 148 Q38 156 30 150 Z"),
      cloth,
      { ...line, depth: 6 },
    );
    // Follows the inner edge of the opening as a hem.
    scratch(pen, svg("M47 140 Q40 56 100 46 Q160 56 153 140"), 4, trim);
  },
};

/**
 * A hat that is missing from the table, such as none, falls through the optional call and paints
 * nothing.
 */
export const drawBehindHead = (pen: Pen, look: Look): void => behind[look.hat]?.(pen, look);
export const drawHeadgear = (pen: Pen, look: Look): void => above[look.hat]?.(pen, look);
