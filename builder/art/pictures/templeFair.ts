/*
 * Paints the temple fair, the wish board with its twelve fields, the light that runs over it and
 * the frames of the prizes. The fair is layered from the sky to the lanterns and falling petals,
 * with one Dice for its clouds and petals. Board, light and frames work from the width alone and
 * so expect squares. Most drawings are listed by bare name, but the frames are looked up by their
 * full address.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  type Pen,
  placed,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { papers, sails } from "../items/pinwheel";
import { cloudBank, drift, pagoda } from "../landscapes/parts";
import { garland, paperLantern } from "../story/lanterns";
import { title } from "./lotteries";
import { stall } from "./nightFair";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The temple fair by day, with pinwheels everywhere, and the large one that players fill with their wishes.

const ink = "#4a2236";

/** A pinwheel of folded paper on a stick that reaches down to `foot`. */
function pinwheel(pen: Pen, x: number, y: number, size: number, turn: number, foot: number, first: number): void {
  // The stick is drawn in page coordinates, outside the turned part, so it stays upright whatever
  // the angle of the sails.
  scratch(pen, svg(`M${x} ${y} V${foot}`), size * 0.13, ink);
  scratch(pen, svg(`M${x} ${y} V${foot}`), size * 0.07, "#e0a86a");
  placed(pen, x, y, size / 100, turn, () => sails(pen, first));
}

const fair: Sketch = (pen, width, height) => {
  const dice = new Dice("temple fair");
  const ground = 1010;
  pen.fillStyle = downwards(pen, 0, ground, "#1f86c9", "#56bfe0", "#aee9e0", "#fff0c4");
  pen.fillRect(0, 0, width, ground);
  // Twelve rays fan out from (375, 560) to points 120 apart above the picture. They fade to
  // nothing at 560, so their common origin does not show.
  for (let ray = 0; ray < 12; ray++)
    flat(
      pen,
      svg(`M375 560 L${-300 + ray * 120} -60 h58 Z`),
      downwards(pen, 0, 560, clear("#ffffff", 0.2), clear("#ffffff", 0)),
    );
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(120, 420), dice.between(160, 330), "#f4fbff", 0.85);
  for (const [x, size, tiers] of [
    [74, 2.3, 5],
    [664, 2.6, 6],
    [222, 1.3, 4],
    [540, 1.4, 4],
  ])
    pagoda(pen, x, 900, size, tiers, "#d8674e", "#2f7f8f", "#fff0a8");
  pen.fillStyle = downwards(pen, 880, height, "#f2c98a", "#d99a5e", "#a8643f", "#6e3a34");
  pen.fillRect(0, 900, width, height - 900);
  // One wide bank over the line at 900, where the pagodas stand and the ground begins.
  cloudBank(pen, dice, 375, 900, 900, "#fff2d4", 0.9);
  for (const [x, foot, size, colors] of [
    [92, 1060, 1.1, ["#ff6a5a", "#fff2da"]],
    [660, 1060, 1.1, ["#2fae9a", "#fff2da"]],
  ] as const)
    stall(pen, x, foot, size, colors);
  // The last argument derives from x: 28 and 118 both give 4, 632 and 716 both give 2, so the two
  // on a side start alike.
  for (const [x, y, size, turn, foot] of [
    [28, 760, 62, 8, 1120],
    [118, 830, 46, 30, 1120],
    [632, 820, 48, 14, 1120],
    [716, 740, 66, 40, 1120],
  ])
    pinwheel(pen, x, y, size, turn, foot, Math.round(x) % 6);
  for (const [from, to, drop, count] of [
    [[-20, 40], [420, 14], 62, 5],
    [[340, 10], [780, 52], 62, 5],
  ] as const)
    garland(pen, from, to, drop, count, (x, y, index) => paperLantern(pen, x, y + 8, 0.56, { turn: index - 2 }));
  drift(pen, dice, width, ground, "#ffd0dc", 46);
};

/** The board with a round place for each of the twelve wishes. */
const board: Sketch = (pen, width) => {
  const half = width / 2;
  const rim = half - 14;
  const sector = (radius: number, index: number): ReturnType<typeof svg> => {
    // Fields are 30 degrees wide and centred on their index. Subtracting a quarter turn puts field
    // 0 at the top, from -105 to -75 degrees; the count goes clockwise, so field 3 points right.
    const [from, to] = [index - 0.5, index + 0.5].map(at => (at * Math.PI) / 6 - Math.PI / 2);
    const at = (angle: number) => `${half + Math.cos(angle) * radius} ${half + Math.sin(angle) * radius}`;
    return svg(`M${half} ${half} L${at(from)} A${radius} ${radius} 0 0 1 ${at(to)} Z`);
  };
  raised(pen, 12, 22, 0.45, () =>
    solid(pen, disc(half, half, rim), ["#ffe9a0", "#d97f2e"], { line: 6, lineColor: ink, depth: 8 }),
  );
  for (let index = 0; index < 12; index++) {
    // The remainder lets the colours start again when there are fewer papers than fields.
    const color = papers[index % papers.length];
    const path = sector(rim - 20, index);
    flat(pen, path, radial(pen, half, half, rim, lighter(color, 0.75), lighter(color, 0.4), color));
    scratch(pen, path, 3, "#fff6d8");
  }
  // At a width of 710 the rim is 341, the fields end at 321 and the lamps sit between, at 332, one
  // every 15 degrees.
  for (let lamp = 0; lamp < 24; lamp++) {
    const angle = (lamp * Math.PI) / 12;
    const [x, y] = [half + Math.cos(angle) * (rim - 9), half + Math.sin(angle) * (rim - 9)];
    glow(pen, x, y, 15, "#fff6c0", 0.9);
    flat(pen, disc(x, y, 5), lamp % 2 ? "#ffffff" : "#fff0a0");
  }
  // Covers the points where the fields meet, so only the band from 196 to 321 remains of them.
  solid(pen, disc(half, half, 196), ["#fffaf0", "#ffe2b4"], { line: 6, lineColor: ink, depth: 7 });
  scratch(pen, disc(half, half, 184), 4, "#f0a83a");
};

/** A golden frame around a prize, with a stone at each corner, and a crown on the grand one. */
const frame =
  (light: string, main: string, isGrand: boolean): Sketch =>
  (pen, width) => {
    const half = width / 2;
    // The stones sit 14 from the edges, close to where the rounded ring of radius 20 passes
    // through its corners.
    const [near, far] = [14, width - 14];
    const ring = rounded(10, 10, width - 20, width - 20, 20);
    scratch(pen, ring, 14, ink);
    scratch(pen, ring, 10, main);
    scratch(pen, ring, 3, lighter(light, 0.7));
    for (const [x, y] of [
      [near, near],
      [far, near],
      [near, far],
      [far, far],
    ])
      solid(pen, disc(x, y, 9), [lighter(light, 0.6), main], { line: 3, lineColor: ink, depth: 2 });
    // Painted last, as it lies over the ring, and placed at -8 so that it starts above the top
    // edge.
    if (isGrand) placed(pen, half - 24, -8, 0.48, 0, () => glyphs.crown(pen, tints[0]));
  };

/** The running light. */
const lightRing: Sketch = (pen, width) => {
  const ring = rounded(9, 9, width - 18, width - 18, 24);
  // The glow's radius of 0.72 of the width reaches past the corners, so it is held within a
  // rounded square.
  inside(pen, rounded(0, 0, width, width, 30), () => glow(pen, width / 2, width / 2, width * 0.72, "#fff6b0", 0.35));
  scratch(pen, ring, 11, "#ff7a2a");
  scratch(pen, ring, 6, "#fffbe0");
};

export const templeFairDrawings: Record<string, Drawing> = {
  bg_miaohui: sized(750, 1334, fair),
  tx_fengche: sized(500, 120, title("许愿风车", "十二心愿 一转成真", "#8a2a3a")),
  img_fengche: sized(710, 710, board),
  img_zhuanguang: sized(130, 130, lightRing),
};

/** The frames of the prizes, whose names other folders have too. */
const frames = new Map<string, Drawing>([
  ["ui/baseUI/img_select1.png", sized(130, 130, frame("#ffe27a", "#ff9a2a", true))],
  ["ui/baseUI/img_select4.png", sized(130, 130, frame("#ffd0f0", "#e05ab0", true))],
  ["ui/baseUI/img_select3.png", sized(130, 130, frame("#ffb0a0", "#e0504a", false))],
  ["ui/baseUI/img_select5.png", sized(130, 130, frame("#e0c0ff", "#9a5ae0", false))],
]);

/**
 * Gives undefined for an address that is not one of the four, so a caller can go on looking
 * elsewhere.
 */
export const wishFrame = (address: string): Drawing | undefined => frames.get(address);
