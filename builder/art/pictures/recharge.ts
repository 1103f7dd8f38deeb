/*
 * Paints heaps of ingots, tags, offer grounds, ladder nodes and a crowned wreath, and gathers them
 * by picture name in one table. Looks that differ only in metal or content come from functions
 * that return a sketch, and the table fixes the size. Many coordinates inside the sketches are
 * plain numbers chosen for that size, so change the two together.
 */
import {
  clear,
  disc,
  downwards,
  flat,
  glow,
  letter,
  placed,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { inks, tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { sign } from "./marks";
import { type Drawing, type Sketch, sized } from "./Sketch";

/** Where ingots lie in heaps of more and more, those behind first: x, y and size. */
const heaps: readonly (readonly (readonly [x: number, y: number, scale: number])[])[] = [
  [[100, 92, 1]],
  [
    [70, 84, 0.85],
    [126, 98, 0.95],
  ],
  [
    [100, 56, 0.85],
    [64, 98, 0.9],
    [136, 98, 0.9],
  ],
  [
    [72, 52, 0.75],
    [128, 52, 0.75],
    [46, 98, 0.85],
    [154, 98, 0.85],
    [100, 106, 0.95],
  ],
  [
    [100, 30, 0.65],
    [66, 62, 0.75],
    [134, 62, 0.75],
    [40, 102, 0.8],
    [160, 102, 0.8],
    [100, 108, 0.95],
  ],
  [
    [100, 34, 0.5],
    [74, 54, 0.55],
    [126, 54, 0.55],
    [52, 80, 0.6],
    [100, 80, 0.65],
    [148, 80, 0.6],
    [38, 108, 0.6],
    [162, 108, 0.6],
    [74, 114, 0.7],
    [126, 114, 0.7],
  ],
];

/**
 * The ingots are painted in list order, so a later entry covers an earlier one. Their coordinates
 * suit a picture of 200 by 160 and do not follow width and height; only the glow does.
 */
const heap =
  (ingots: (typeof heaps)[number]): Sketch =>
  (pen, width, height) => {
    // The glow grows with the heap: one ingot gives 0.46, and ten give 1, the full strength.
    glow(pen, width / 2, height * 0.55, 92, "#ffe58a", 0.4 + ingots.length * 0.06);
    for (const [x, y, scale] of ingots)
      raised(pen, 4, 5, 0.35, () =>
        placed(pen, x - 50 * scale, y - 55 * scale, scale, 0, () => glyphs.ingot(pen, tints[4])),
      );
    for (const [x, y, size] of [
      [32, 34, 12],
      [168, 26, 15],
      [150, 128, 9],
    ])
      flat(pen, star(x, y, size, size * 0.2, 4), "#ffffff");
  };

/** The tag of what comes besides, with room for a number. */
const bonusTag: Sketch = (pen, width, height) => {
  // The right end is notched: on a tag 136 wide the corners stand at 132 and the middle of the
  // edge draws back to 122.
  const tag = svg(`M3 4 H${width - 4} L${width - 14} ${height / 2} L${width - 4} ${height - 5} H3 Z`);
  solid(pen, tag, inks.red, { line: 2, lineColor: "#6f1f14", depth: 4 });
  scratch(pen, svg(`M8 9 H${width - 16} M8 ${height - 10} H${width - 16}`), 1.4, clear("#ffe8a8", 0.7));
  // Two signs of size 19 centred on 27 take up roughly 8 to 46, which leaves the rest of the tag
  // empty.
  letter(pen, "首次", 27, height / 2, 19, { color: "#fff6d4", outline: "#8a2318", outlineWidth: 2 });
};

/** The ground on which an offer stands: silver for those that end, gold for those that stay. */
const offerGround =
  (...metal: [string, string, string]): Sketch =>
  (pen, width, height) => {
    // The plate stops 5 units above the bottom edge but keeps only 3 on the other sides, so there
    // is more room below it.
    const plate = rounded(3, 3, width - 6, height - 8, 20);
    raised(pen, 3, 4, 0.35, () => flat(pen, plate, downwards(pen, 0, height, ...metal)));
    scratch(pen, plate, 3, clear("#7a4a22", 0.75));
    scratch(pen, rounded(9, 9, width - 18, height - 20, 15), 1.6, clear("#ffffff", 0.75));
  };

const newTag: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 8, 10), inks.red, { line: 2, lineColor: "#6f1f14", depth: 3 });
  letter(pen, "新", width / 2, height / 2 - 1, 20, { color: "#fff6d4", outline: "#8a2318", outlineWidth: 2 });
};

/** A round node of the ladder of a pass. */
const node =
  (...metal: [string, string, string]): Sketch =>
  (pen, width, height) => {
    // Half the width serves as the measure for the radius too, so the picture has to be square. At
    // 80 the metal disc has radius 36 and the dark hollow 28, which leaves a rim 8 wide.
    const [x, y] = [width / 2, height / 2];
    raised(pen, 3, 4, 0.4, () => flat(pen, disc(x, y, x - 4), downwards(pen, 0, height, ...metal)));
    scratch(pen, disc(x, y, x - 4), 2.5, "#5a3a2a");
    flat(pen, disc(x, y, x - 12), clear("#3a2030", 0.55));
  };

/** A crown in a wreath, which fills what a short list leaves free. */
const crest: Sketch = (pen, width) => {
  // Height is not asked for: the same middle serves across and down, which holds only for a square
  // picture.
  const [middle, radius] = [width / 2, width * 0.4];
  glow(pen, middle, middle, width / 2, "#ffcf6a", 0.5);
  for (const side of [-1, 1])
    for (let leaf = 0; leaf < 11; leaf++) {
      // A quarter turn points straight down, as y grows downwards. From there the leaves climb by
      // 0.22 radians on either side up to 2.42, about 139 degrees, so the wreath stays open at the
      // top.
      const angle = Math.PI / 2 - side * (0.22 + leaf * 0.22);
      const [x, y] = [middle + Math.cos(angle) * radius, middle + Math.sin(angle) * radius];
      // The leaf leans 62 degrees off the line from the centre, with the sign changed by side. The
      // lowest leaves get about 15 and 165 degrees, which mirror each other.
      const turn = (angle * 180) / Math.PI - side * 62;
      solid(pen, disc(x, y, 25, 9, turn), ["#ffe08a", "#d98f35"], { line: 2.4, lineColor: "#8a4a1c", depth: 2 });
    }
  placed(pen, middle - 84, middle - 92, 1.68, 0, () => glyphs.crown(pen, tints[4]));
};

/**
 * The heaps are numbered by their place in the list, from img_yuanbao1 to img_yuanbao6, so
 * inserting one in the middle renames those after it.
 */
export const rechargeDrawings: Readonly<Record<string, Drawing>> = {
  img_jiedian: sized(80, 80, node("#e6dccb", "#b9a893", "#8a7a6a")),
  img_jiedian1: sized(80, 80, node("#fff3b8", "#ffb93e", "#c2641a")),
  img_tiao: sized(12, 80, (pen, width, height) => flat(pen, rounded(0, 0, width, height, 0), "#8a7060")),
  img_tiao1: sized(12, 80, (pen, width, height) =>
    flat(pen, rounded(2, 0, width - 4, height, 0), downwards(pen, 0, height, "#ffe07a", "#ff9d2e")),
  ),
  ...Object.fromEntries(heaps.map((ingots, index) => [`img_yuanbao${index + 1}`, sized(200, 160, heap(ingots))])),
  img_shouci: sized(136, 44, bonusTag),
  img_txdi1: sized(686, 190, offerGround("#fdfbf4", "#eadfd0", "#cbb8a6")),
  img_txdi2: sized(686, 190, offerGround("#fffbe6", "#fde7a6", "#eabf62")),
  img_new: sized(56, 32, newTag),
  img_huaxian: sized(120, 8, (pen, width) => scratch(pen, svg(`M3 4 H${width - 3}`), 3, "#c8402f")),
  img_guizuhui: sized(320, 320, crest),
  img_lihe: sized(96, 96, sign("gift", tints[0])),
};
