/*
 * Draws the emblems of a ladder of tiers, the page they appear on, and the round buttons that lead
 * on from it, and looks up the written names of tiers. The emblem is exported as a bare drawing in
 * a square of 100, and the icons here wrap it at a smaller scale. The page is painted from the sky
 * forward, with the stair between two layers of cloud. The names aren't fixed here: they come from
 * table sheets, matched by the file name of their picture.
 */
import { fromTables } from "../../tables/sources";
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank } from "../landscapes/parts";
import { dwelling } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { nameDrawing } from "./words";

// The kings' road: a stair that climbs through the clouds to a palace in the first light.

const line = "#2a1230";
const look = { line: 4, lineColor: line, depth: 6 };

// ---- the emblems of the tiers

/** From commoners to kings; each has three tiers, but the last one only one. */
const ranks = [
  { sign: "布", metal: "#c58a5c" },
  { sign: "侠", metal: "#b9c8de" },
  { sign: "校", metal: "#58c7a0" },
  { sign: "将", metal: "#6aa0ff" },
  { sign: "侯", metal: "#b987ff" },
  { sign: "王", metal: "#ffb53a" },
] as const;
const steps = 3;
/**
 * Five ranks of three tiers and one single tier on top make 16. A rank added to the list moves the
 * top tier up by three.
 */
const tierCount = (ranks.length - 1) * steps + 1;

const plate = svg("M50 10 L80 22 L86 54 Q78 78 50 92 Q22 78 14 54 L20 22 Z");
const inner = svg("M50 18 L73 27 L78 54 Q71 72 50 83 Q29 72 22 54 L27 27 Z");
const crown = polygon(28, 16, 22, -8, 38, 4, 50, -14, 62, 4, 78, -8, 72, 16);

/** The emblem of a tier in a square of 100: a plate that gets wings and, at the top, a crown. */
export function tierEmblem(pen: Pen, tier: number): void {
  // Tiers 1 to 3 give rank 0, 13 to 15 give rank 4, and 16 gives rank 5, the last entry.
  const rank = Math.floor((tier - 1) / steps);
  const { sign, metal } = ranks[rank];
  if (rank > 2) glow(pen, 50, 50, 66, lighter(metal, 0.4), 0.7);
  for (const side of [-1, 1])
    for (let feather = 0; feather < Math.min(rank, 4); feather++) {
      // The number of feathers a side follows the rank: none for the first, one for the second,
      // and four at most, so the two highest ranks have the same wings. Each feather sits 13 lower
      // than the one before and reaches 6 less far.
      const [near, far, y] = [50 + side * 32, 50 + side * (64 - feather * 6), 30 + feather * 13];
      const wing = polygon(near, y, far, y - 16, far - side * 5, y + 5, near, y + 15);
      solid(pen, wing, [lighter(metal, 0.6), metal], { ...look, line: 3, depth: 2 });
    }
  solid(pen, plate, [lighter(metal, 0.5), darker(metal, 0.2)], look);
  flat(pen, inner, downwards(pen, 18, 83, darker(metal, 0.3), darker(metal, 0.65)));
  scratch(pen, inner, 2, clear("#fffbe6", 0.7));
  letter(pen, sign, 50, 47, 36, { color: downwards(pen, 28, 66, "#fffdf0", lighter(metal, 0.55)) });
  // The top rank has a single tier, so there is nothing for gems to count; the crown takes their
  // place and the function ends here.
  if (rank === ranks.length - 1) {
    solid(pen, crown, ["#fff0a0", "#f0a02c"], { ...look, line: 3, depth: 2 });
    flat(pen, disc(50, 6, 4.5), "#e0334a");
    return;
  }
  // One to three gems show the step within the rank. Tier 5 has two, at x 40.5 and 59.5, both at y
  // 85. With three, the middle one hangs at 88 and the outer ones at 82, following the curve of
  // the plate's lower edge.
  const gems = ((tier - 1) % steps) + 1;
  for (let gem = 0; gem < gems; gem++) {
    const x = 50 + (gem - (gems - 1) / 2) * 19;
    const y = 88 - Math.abs(gem - (gems - 1) / 2) * 6;
    solid(pen, polygon(x, y - 11, x + 8, y, x, y + 11, x - 8, y), ["#fffbd8", "#ffb03a"], {
      ...look,
      line: 3,
      depth: 2,
    });
  }
}

/**
 * The crown rises to -14, above the square of the emblem. Shrunk to 0.78 and moved down by 11, its
 * points come to about 0 and stay in the picture.
 */
const icon = (tier: number): Drawing => sized(96, 96, pen => placed(pen, 9, 11, 0.78, 0, () => tierEmblem(pen, tier)));

// ---- the page

/** Where the stair begins and ends, and how wide it is there. */
const stair = { top: 560, bottom: 1625, far: 74, near: 420 };

/** A stone lamp beside the stair. */
function lamp(pen: Pen, x: number, foot: number, size: number): void {
  glow(pen, x, foot - 74 * size, 90 * size, "#ffc56a", 0.7);
  placed(pen, x, foot, size, 0, () => {
    solid(pen, rounded(-22, -18, 44, 20, 4), ["#b3a0cf", "#5d4a86"], look);
    solid(pen, rounded(-9, -56, 18, 42, 3), ["#c9b8e0", "#6b5796"], look);
    solid(pen, rounded(-20, -92, 40, 38, 6), ["#fff2b8", "#ff9d3c"], look);
    solid(pen, polygon(-32, -90, 0, -118, 32, -90), ["#8f7cc0", "#46356f"], look);
  });
}

function stairs(pen: Pen, middle: number): void {
  const { top, bottom, far, near } = stair;
  // Half the width of the stair at a height y: 74 at the top, 420 at the bottom, about 230
  // halfway. The power slightly above 1 lets it widen faster towards the viewer. Don't ask for a y
  // above the top: a negative number to a broken power is NaN.
  const halfAt = (y: number): number => far + (near - far) * ((y - top) / (bottom - top)) ** 1.15;
  // The loop moves y itself, at the end of its body, by the height of the tread. Treads grow from
  // 9 by 1.9 each time, and the last one runs past the bottom, so no strip stays bare.
  for (let y = top, step = 0; y < bottom; step++) {
    const height = 9 + step * 1.9;
    const [half, next] = [halfAt(y), halfAt(y + height)];
    const tread = polygon(middle - half, y, middle + half, y, middle + next, y + height, middle - next, y + height);
    flat(pen, tread, downwards(pen, y, y + height, "#d9c4e8", "#8f78b8", "#59457f"));
    // The share of the stair that the carpet covers. As it is taken of both the upper and the
    // lower width of a tread, the cloth narrows with the stair and joins up from tread to tread.
    const carpet = 0.46;
    const cloth = polygon(
      middle - half * carpet,
      y,
      middle + half * carpet,
      y,
      middle + next * carpet,
      y + height,
      middle - next * carpet,
      y + height,
    );
    flat(pen, cloth, downwards(pen, y, y + height, "#f0614c", "#b52a3a", "#7a1730"));
    scratch(pen, svg(`M${middle - half} ${y} H${middle + half}`), 2, clear("#fff3d8", 0.6));
    for (const side of [-1, 1])
      scratch(
        pen,
        polygon(middle + side * half * carpet, y, middle + side * next * carpet, y + height),
        3.5,
        clear("#ffd877", 0.9),
      );
    y += height;
  }
  for (const y of [620, 720, 880, 1110]) {
    const size = 0.34 + (y - 600) / 560;
    // The foot of a lamp is 22 units wide to either side, so adding 22 * size puts its inner edge
    // right against the stair. The lamps go from far to near and grow from about 0.38 to 1.25.
    for (const side of [-1, 1]) lamp(pen, middle + side * (halfAt(y) + 22 * size), y, size);
  }
}

/** The palace at the end of the way. */
function palace(pen: Pen, dice: Dice, middle: number, foot: number): void {
  glow(pen, middle, foot - 90, 330, "#fff0b0", 0.85);
  // The outer houses come first and the large one in the middle last, so each covers part of its
  // neighbours further out.
  for (const [away, size] of [
    [190, 0.8],
    [112, 1.05],
  ])
    for (const side of [-1, 1]) dwelling(pen, dice, middle + side * away, foot + 6, size, 0.12);
  dwelling(pen, dice, middle, foot + 8, 1.6);
}

const page: Sketch = (pen, width, height) => {
  const dice = new Dice("kings' road");
  const middle = width / 2;
  const sky = downwards(pen, 0, 760, "#1d1546", "#4b2a78", "#a24a86", "#f08a68", "#ffd890");
  flat(pen, rounded(0, 0, width, height, 0), sky);
  for (let star = 0; star < 70; star++)
    flat(pen, disc(dice.between(0, width), dice.between(0, 330), dice.between(0.8, 2.4)), clear("#fff3dc", 0.75));
  flat(
    pen,
    disc(middle, 420, 210),
    radial(pen, middle, 420, 210, "#fffbe0", clear("#ffe49a", 0.9), clear("#ffb870", 0)),
  );
  for (let ray = 0; ray < 16; ray++) {
    const angle = (ray / 16) * Math.PI * 2;
    const [from, to] = [angle - 0.05, angle + 0.05].map(at => [Math.cos(at) * 620, Math.sin(at) * 620]);
    flat(
      pen,
      polygon(middle, 420, middle + from[0], 420 + from[1], middle + to[0], 420 + to[1]),
      clear("#fff2b8", 0.16),
    );
  }
  for (let bank = 0; bank < 10; bank++)
    cloudBank(pen, dice, dice.between(-40, width + 40), 500 + bank * 14, dice.between(220, 420), "#f3a9a0", 0.55);
  palace(pen, dice, middle, stair.top);
  // This cloud lies behind the stair and may reach under it. The banks further down come after the
  // stair and keep at least 330 from the middle, which leaves the way open.
  for (let bank = 0; bank < 16; bank++) {
    const side = bank % 2 ? 1 : -1;
    const x = middle + side * dice.between(230, 430);
    cloudBank(pen, dice, x, 620 + bank * 34, dice.between(280, 480), bank < 7 ? "#d98fae" : "#8a62a8", 0.7);
  }
  stairs(pen, middle);
  for (let bank = 0; bank < 14; bank++) {
    const side = bank % 2 ? 1 : -1;
    cloudBank(
      pen,
      dice,
      middle + side * dice.between(330, 480),
      1010 + bank * 44,
      dice.between(260, 420),
      "#64468f",
      0.8,
    );
  }
  // what stands there can be read
  flat(
    pen,
    rounded(0, height - 900, width, 900, 0),
    downwards(pen, height - 900, height - 300, clear("#1a1036", 0), clear("#1a1036", 0.62)),
  );
};

// ---- the ways to what belongs to it

/** A round seal with a thing, and the word below. */
const way = (thing: GlyphName, tint: number, word: string): Drawing =>
  sized(96, 112, (pen, width, height) => {
    const x = width / 2;
    solid(pen, disc(x, 44, 40), ["#ffe9a8", "#c77f2a"], look);
    flat(pen, disc(x, 44, 33), radial(pen, x, 38, 36, "#8a5fb4", "#3b2363"));
    // A glyph is placed by its upper left corner: 100 units at 0.54 make 54, so x - 27 and 17
    // centre it on the seal at height 44.
    placed(pen, x - 27, 17, 0.54, 0, () => glyphs[thing](pen, tints[tint]));
    letter(pen, word, x, height - 17, 21, { color: "#fff3cc", outline: "#3a1838", outlineWidth: 4 });
  });

/**
 * Picture name, glyph, place of its colours in tints, and the word below the seal.
 */
const ways: readonly [string, GlyphName, number, string][] = [
  ["btn_wzzhanji", "book", 1, "赛季战绩"],
  ["btn_wzjilu", "scroll", 0, "对战记录"],
  ["btn_wzmingren", "cup", 4, "名人堂"],
  ["btn_wzjiangli", "gift", 0, "段位奖励"],
  ["btn_wzshangdian", "bag", 3, "段位商店"],
  ["btn_wzzhanling", "seal", 4, "王者战令"],
];

export const kingsRoadDrawings: Readonly<Record<string, Drawing>> = {
  bg_duanwei: sized(750, 1625, page),
  ...Object.fromEntries(ways.map(([name, thing, tint, word]) => [name, way(thing, tint, word)])),
  ...Object.fromEntries(Array.from({ length: tierCount }, (_, index) => [`img_wzdw${index + 1}`, icon(index + 1)])),
};

/** The columns that name the pictures of tiers, in the contests that have some. */
const namePictures: Readonly<Record<string, string>> = { mydb_duanwei_tbl: "名称资源", mydb_zhuwang_tbl: "段位美术字" };

const tierNames = fromTables(
  sheets =>
    new Map(
      sheets
        .filter(({ name }) => name in namePictures)
        .flatMap(({ name, headings, rows }) => {
          // Columns are found by their heading, so they may stand in a different order in each
          // sheet. A heading that isn't there gives -1 and with it undefined cells, and the names
          // of that sheet are then not found. If two rows name the same picture, the later one
          // wins.
          const [picture, text] = [namePictures[name], "段位名称"].map(heading => headings.indexOf(heading));
          return rows.map(({ cells }) => [cells[picture], cells[text]] as const);
        }),
    ),
);

/** The written name of a tier. */
export function tierNameDrawing(name: string): Drawing | undefined {
  // The table holds file names with their ending, while callers pass the bare name. A name without
  // a row gives undefined instead of a drawing, so the caller has to deal with that.
  const text = tierNames().get(`${name}.png`);
  return text === undefined ? undefined : nameDrawing(text);
}
