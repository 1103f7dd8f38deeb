/*
 * Holds the colours and signs of the camps and turns them into round emblems, hanging pennants and
 * name plates. Signs are plain functions that draw in a square of 100; the emblem and the pennant
 * scale them down and add the shadow. A camp is known by its position in the camps array, so the
 * order of that list decides what each exported picture shows. The table at the end maps picture
 * names to positions, and for some groups name and position differ.
 */
import {
  clear,
  darker,
  disc,
  flat,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  polygon,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

/**
 * The three colours run from highlight to outline, and sign draws at the pen's current origin and
 * scale, so the caller has to place it first.
 */
export interface Camp {
  word: string;
  light: string;
  main: string;
  dark: string;
  /** Its sign, white, in a square of 100. */
  sign(pen: Pen): void;
}

const white = "#fffdf0";

const flame = (pen: Pen): void => {
  flat(
    pen,
    svg("M50 92 Q18 90 18 62 Q18 46 32 34 Q32 46 40 50 Q38 24 60 8 Q58 26 72 38 Q86 52 82 68 Q76 92 50 92 Z"),
    white,
  );
  flat(
    pen,
    svg("M50 86 Q36 84 36 72 Q38 62 48 56 Q50 64 56 64 Q60 58 60 52 Q72 66 66 76 Q62 86 50 86 Z"),
    "rgba(226,70,40,.85)",
  );
};

const drop = (pen: Pen): void => {
  flat(pen, svg("M50 8 Q82 46 80 64 Q76 92 50 92 Q24 92 20 64 Q18 46 50 8 Z"), white);
  scratch(pen, svg("M32 64 Q34 78 46 82"), 7, "rgba(50,130,220,.7)");
};

/**
 * Open lines that must be stroked; a fill would close each curl into a blot.
 */
const wind = (pen: Pen): void => {
  const lines = svg(
    "M14 38 L58 38 Q74 38 74 26 Q74 15 63 15 Q53 15 53 24 M14 54 L78 54 Q90 54 90 66 Q90 78 78 78 Q68 78 68 69 M22 70 L46 70 Q56 70 56 80 Q56 88 47 88",
  );
  scratch(pen, lines, 10, white);
};

const bolt = (pen: Pen): void => flat(pen, polygon(58, 4, 20, 54, 46, 56, 36, 96, 80, 42, 54, 40, 70, 6), white);

const moon = (pen: Pen): void => {
  flat(pen, svg("M60 10 Q30 18 30 50 Q30 82 62 90 Q26 98 14 66 Q6 36 28 18 Q42 8 60 10 Z"), white);
  for (const [x, y, size] of [
    [66, 38, 14],
    [78, 64, 9],
  ])
    flat(pen, star(x, y, size, size * 0.3, 4), white);
};

const sun = (pen: Pen): void => {
  flat(pen, star(50, 50, 44, 28, 10), white);
  flat(pen, disc(50, 50, 20), "rgba(245,150,40,.9)");
  flat(pen, disc(50, 50, 14), white);
};

const yinyang = (pen: Pen): void => {
  flat(pen, disc(50, 50, 40), white);
  // The dark half takes the right side, bulges left around (50, 70) and gives way around (50, 30).
  // That is why the dot above is dark and the one below is white.
  flat(pen, svg("M50 10 A40 40 0 0 1 50 90 A20 20 0 0 1 50 50 A20 20 0 0 0 50 10 Z"), "#4a3054");
  flat(pen, disc(50, 30, 7), "#4a3054");
  flat(pen, disc(50, 70, 7), white);
};

const chaos = (pen: Pen): void => {
  for (let arm = 0; arm < 3; arm++) {
    // Each arm starts from a fresh state and turns by 0, 120 or 240 degrees; without the restore,
    // the shifts and turns would add up.
    pen.save();
    pen.translate(50, 50);
    pen.rotate((arm * Math.PI * 2) / 3);
    flat(pen, svg("M0 -10 Q8 -40 38 -26 Q20 -26 14 -6 Q8 8 -4 6 Z"), white);
    pen.restore();
  }
  flat(pen, disc(50, 50, 9), white);
};

/** All four elements. */
const four = (pen: Pen): void => {
  const quarters = [flame, drop, wind, bolt];
  // Index 0 to 3 fills the grid row by row: flame at (6, 6), drop at (52, 6), wind at (6, 52),
  // bolt at (52, 52). At 0.42 a sign is 42 wide, which leaves gaps of 4 and ends at 94.
  quarters.forEach((sign, index) => {
    placed(pen, 6 + (index % 2) * 46, 6 + (index > 1 ? 46 : 0), 0.42, 0, () => sign(pen));
  });
};

const everyone = (pen: Pen): void => {
  flat(pen, star(50, 50, 44, 17, 4), white);
  flat(pen, star(50, 50, 30, 14, 4, 45), white);
};

const camp = (word: string, light: string, main: string, dark: string, sign: (pen: Pen) => void): Camp => ({
  word,
  light,
  main,
  dark,
  sign,
});

/** Camps by the number that their pictures carry. */
export const camps: readonly Camp[] = [
  camp("火", "#ffb27a", "#ee5233", "#962018", flame),
  camp("水", "#a8e4ff", "#3f97e6", "#1f4f9c", drop),
  camp("风", "#d2f5a0", "#5dba55", "#276a38", wind),
  camp("雷", "#e3bcff", "#9a5de0", "#52289a", bolt),
  camp("阳", "#fff0a0", "#f7ad2e", "#a85a12", sun),
  camp("阴", "#b9bde8", "#5d63a8", "#2b2c5e", moon),
  camp("阴阳", "#f3ead8", "#a99ab4", "#54435f", yinyang),
  camp("全", "#ffe9b0", "#e58a4a", "#8a4322", everyone),
  camp("四象", "#c5efe6", "#3fa79c", "#1b5a5c", four),
  camp("混沌", "#f3a9d8", "#a8367f", "#4d1446", chaos),
];

/** A round stone in the camp's colour with its sign. */
const emblem =
  (id: number): Sketch =>
  (pen, width, height) => {
    // A number without a camp falls back to entry 7, so that entry has to exist.
    const { light, main, dark, sign } = camps[id] ?? camps[7];
    // The shorter side sets the scale, which keeps the stone round and centred in an oblong
    // picture.
    const size = Math.min(width, height);
    placed(pen, (width - size) / 2, (height - size) / 2, size / 100, 0, () => {
      raised(pen, 3, 4, 0.4, () => flat(pen, disc(50, 49, 47), "#6b3d1c"));
      flat(pen, disc(50, 49, 45), linear(pen, [0, 4, 0, 94], "#fff3b8", "#f0b04a", "#b3702a"));
      flat(pen, disc(50, 49, 38), dark);
      flat(pen, disc(50, 49, 36), radial(pen, 42, 32, 64, light, main, dark));
      // The shadow is limited to the sign; without the restore, the gloss painted next would cast
      // one too. At 0.58 the sign covers 21 to 79 across and 20 to 78 down, centred on the stone
      // at (50, 49).
      pen.save();
      pen.shadowColor = clear(darker(dark, 0.4), 0.8);
      pen.shadowBlur = 3;
      pen.shadowOffsetY = 1.5;
      placed(pen, 21, 20, 0.58, 0, () => sign(pen));
      pen.restore();
      flat(pen, disc(36, 24, 13, 6, -28), "rgba(255,255,255,.35)");
    });
  };

/** The camp in the corner of a cell: a pennant that hangs from the upper left. */
const pennant =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, sign } = camps[id] ?? camps[7];
    const body = svg(
      `M4 3 L${width - 4} 3 L${width - 4} ${height - 13} L${width / 2} ${height - 3} L4 ${height - 13} Z`,
    );
    solid(pen, body, [light, main], { line: 2, lineColor: dark, depth: 2 });
    inside(pen, body, () => scratch(pen, body, 3, clear(lighter(light, 0.6), 0.8)));
    // Leaves 7 free on the left and right. At a width of 36 the scale is 0.22, so the sign ends at
    // 29 down, where the sides of a pennant 42 high also end and the tip begins.
    const scale = (width - 14) / 100;
    pen.shadowColor = dark;
    pen.shadowBlur = 2;
    placed(pen, 7, 7, scale, 0, () => sign(pen));
  };

const namePlate =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark } = camps[id] ?? camps[7];
    const body = rounded(2, 2, width - 4, height - 5, 8);
    raised(pen, 2, 2, 0.3, () => flat(pen, body, dark));
    // Runs from main through light and back to main, so the middle of the plate is brightest. No
    // word is drawn on it.
    flat(pen, rounded(4, 4, width - 8, height - 9, 6), linear(pen, [0, 0, width, 0], main, light, main));
    scratch(pen, rounded(6, 6, width - 12, height - 13, 5), 1.2, clear("#ffffff", 0.5));
  };

/**
 * Positions in camps, which become part of the picture names. They have to stay single digits: a
 * camp at position 11 would be named img_job11, which is already the second picture of camp 1.
 */
const ids = camps.map((_, id) => id);

/**
 * Where a list of numbers is mapped, the value is the camp and its place in the list is the number
 * in the name: head_job7 shows camp 8, head_job8 shows camp 7, and di_job6 shows camp 9. The named
 * emblems at the end take camps 0 to 5 in the order they are written.
 */
export const campDrawings: Record<string, Drawing> = {
  ...Object.fromEntries(ids.map(id => [`img_job${id}`, sized(64, 64, emblem(id))])),
  ...Object.fromEntries(ids.map(id => [`img_job${id}1`, sized(64, 64, emblem(id))])),
  // the pennants of the groups are numbered in another order than their flags
  ...Object.fromEntries(
    [0, 1, 2, 3, 4, 5, 6, 8, 7, 9].map((id, name) => [`head_job${name}`, sized(36, 42, pennant(id))]),
  ),
  ...Object.fromEntries([0, 1, 2, 3, 4, 5, 9].map((id, name) => [`di_job${name}`, sized(110, 34, namePlate(id))])),
  ...Object.fromEntries(
    ["img_hong", "img_lan", "img_lv", "img_zi", "img_huang", "img_hui"].map((name, id) => [
      name,
      sized(48, 48, emblem(id)),
    ]),
  ),
};
