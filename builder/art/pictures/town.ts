/*
 * Draws the town: its houses, and the layers of land from sky to front leaves. A house is a row in
 * a table, and building turns it into a Sketch by stacking what stands behind, the floors, what
 * stands before and the sign. The sketches carry no size of their own and fit themselves to the
 * width and height they are given. Each layer makes its own Dice from a fixed text, so changing
 * the throws in one leaves the others as they are.
 */
import {
  clear,
  cord,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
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
import { inks, tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, meadow, peak } from "../landscapes/parts";
import type { Sketch } from "./Sketch";

/** How one building of the town differs from the others. */
interface House {
  roof: string;
  wall: string;
  /** Roofs one above the other, and the width of the lowest one. */
  tiers: number;
  /**
   * The ground floor's walls take 0.84 of this, while flags and awnings are placed by the full
   * width.
   */
  width: number;
  /** What it is for, on the shield over its door. */
  sign: GlyphName;
  extra?: "flags" | "smoke" | "portal" | "awning" | "tree" | "orb";
}

const outline = { line: 3, lineColor: "#55313a" };

const houses: Record<string, House> = {
  arena: { roof: "#d9503f", wall: "#f3d6a8", tiers: 1, width: 190, sign: "dagger", extra: "flags" },
  combine: { roof: "#b5663c", wall: "#e9c393", tiers: 1, width: 160, sign: "cauldron", extra: "smoke" },
  summon: { roof: "#7a5cd0", wall: "#efe0f4", tiers: 1, width: 170, sign: "card", extra: "portal" },
  practice: { roof: "#3f8fc9", wall: "#f1e4cc", tiers: 4, width: 116, sign: "star" },
  training: { roof: "#7d8f4a", wall: "#ecd7ae", tiers: 1, width: 180, sign: "shield", extra: "flags" },
  fate: { roof: "#4a4f9c", wall: "#dfe0f2", tiers: 2, width: 140, sign: "compass", extra: "orb" },
  rift: { roof: "#8a3f8f", wall: "#d9c0dc", tiers: 1, width: 150, sign: "lightning", extra: "portal" },
  shop: { roof: "#e08a2e", wall: "#fbe8c6", tiers: 1, width: 170, sign: "coin", extra: "awning" },
  clan: { roof: "#2f8a78", wall: "#efe0bd", tiers: 2, width: 180, sign: "flag", extra: "flags" },
  cross: { roof: "#4f7fd0", wall: "#e8eef8", tiers: 2, width: 160, sign: "cup", extra: "flags" },
  wishing: { roof: "#e0708f", wall: "#fdeadf", tiers: 1, width: 130, sign: "heart", extra: "tree" },
  palace: { roof: "#f0ac34", wall: "#f7d9b0", tiers: 3, width: 200, sign: "crown" },
  wargod: { roof: "#a3322c", wall: "#d8b48e", tiers: 2, width: 160, sign: "sword", extra: "smoke" },
  home: { roof: "#c9603a", wall: "#fbe9cc", tiers: 1, width: 140, sign: "noodles", extra: "awning" },
};

/**
 * The table's keys are the one list of names; each also becomes a picture called jz_ and the name,
 * so a new row needs no other entry.
 */
export const houseNames = Object.keys(houses);

/** A roof with eaves that bend upwards; its lower edge lies at y. */
function roof(pen: Pen, y: number, width: number, color: string): void {
  const half = width / 2;
  const path = `M${-half - 16} ${y - 12} Q${-half * 0.7} ${y - 10} ${-half * 0.45} ${y - 46} L${half * 0.45} ${y - 46} Q${half * 0.7} ${y - 10} ${half + 16} ${y - 12} Q${half + 10} ${y + 6} ${half * 0.86} ${y + 5} L${-half * 0.86} ${y + 5} Q${-half - 10} ${y + 6} ${-half - 16} ${y - 12} Z`;
  solid(pen, svg(path), color, { ...outline, depth: 5 });
  // The lines spread from 0.39 of half at the top to 0.75 at the bottom. That stays within the
  // roof's 0.45 and 0.86, so no clip is needed.
  for (let tile = -3; tile <= 3; tile++)
    scratch(
      pen,
      svg(`M${tile * half * 0.13} ${y - 42} Q${tile * half * 0.17} ${y - 20} ${tile * half * 0.25} ${y}`),
      2.4,
      clear(darker(color, 0.6), 0.35),
    );
  solid(pen, rounded(-half * 0.5, y - 52, half, 9, 4), inks.gold, { ...outline, depth: 2 });
}

const lantern = (pen: Pen, x: number, y: number): void => {
  scratch(pen, svg(`M${x} ${y - 10} L${x} ${y}`), 2, "#55313a");
  glow(pen, x, y + 8, 20, "#ffb54a", 0.5);
  solid(pen, disc(x, y + 8, 8, 9), "#f0503a", { line: 2, lineColor: "#55313a", depth: 2 });
};

/** What stands behind a house, and what before it. */
const extras: Record<
  NonNullable<House["extra"]>,
  { behind?(pen: Pen, house: House): void; before?(pen: Pen, house: House): void }
> = {
  flags: {
    behind(pen, { width, roof }) {
      for (const side of [-1, 1]) {
        // side mirrors both pole and cloth, so the flags point away from the house.
        const x = side * width * 0.52;
        cord(pen, svg(`M${x} 0 L${x} -142`), 4, inks.wood, 3);
        solid(
          pen,
          svg(`M${x} -142 L${x + side * 36} -134 L${x + side * 26} -120 L${x + side * 36} -104 L${x} -98 Z`),
          roof,
          { ...outline, depth: 3 },
        );
      }
    },
  },
  smoke: {
    behind(pen, { width }) {
      solid(pen, rounded(width * 0.2, -150, 26, 70, 4), "#a9705a", { ...outline, depth: 3 });
      // These dice are made anew at each call, so the smoke neither depends on other throws nor
      // disturbs them.
      cloudBank(pen, new Dice("smoke"), width * 0.26, -170, 76, "#fff2e4", 0.9);
    },
  },
  portal: {
    behind(pen, { roof, width }) {
      glow(pen, 0, -130, width * 0.6, lighter(roof, 0.4), 0.8);
      scratch(pen, disc(0, -132, 44), 13, outline.lineColor);
      scratch(pen, disc(0, -132, 44), 7, inks.gold);
      // Has to follow the two rings: at a radius of 39 it covers the inner part of the dark one,
      // which reaches in to 37.5.
      flat(pen, disc(0, -132, 39), downwards(pen, -172, -92, "#ffffff", lighter(roof, 0.45), roof));
      flat(pen, star(0, -132, 22, 6, 4), "#ffffff");
    },
  },
  awning: {
    before(pen, { width, roof }) {
      const stripe = width / 7;
      // With seven stripes the even ones, and so both ends, take the colour of the roof. On the
      // shop, 170 wide, a stripe measures 24.3.
      for (let at = 0; at < 7; at++) {
        const x = -width / 2 + at * stripe;
        const cloth = svg(`M${x} -64 L${x + stripe} -64 L${x + stripe} -46 Q${x + stripe / 2} -34 ${x} -46 Z`);
        solid(pen, cloth, at % 2 ? "#fff6e4" : roof, { line: 2, lineColor: "#55313a", depth: 2 });
      }
    },
  },
  tree: {
    behind(pen) {
      // Trunk, crowns and lanterns stand at fixed places and ignore the width of the house, so a
      // much wider house would hide more of the tree.
      cord(pen, svg("M46 0 Q52 -70 40 -128"), 13, "#8a5a40", 3);
      for (const [x, y, size] of [
        [10, -130, 36],
        [74, -134, 38],
        [42, -164, 42],
      ])
        solid(pen, disc(x, y, size, size * 0.8), "#f79ab4", { ...outline, depth: 6 });
      for (const [x, y] of [
        [8, -104],
        [76, -106],
        [44, -128],
      ])
        lantern(pen, x, y);
    },
  },
  orb: {
    behind(pen, { width }) {
      // The height follows from the width, not from the tiers: 140 wide gives -156.8. A house with
      // other measures may need another factor.
      const y = -width * 1.12;
      glow(pen, 0, y, 56, "#c8d8ff", 0.9);
      solid(pen, disc(0, y, 21), "#9fc0ff", { ...outline, depth: 4 });
      // The ring is drawn around 0, 0 inside placed so that it tilts about the centre of the orb
      // and not about the foot of the house.
      placed(pen, 0, y, 1, -20, () => scratch(pen, disc(0, 0, 34, 9), 4, inks.gold));
    },
  },
};

/** A building of the town with its foot at the lower edge. */
export const building =
  (name: string): Sketch =>
  (pen, width, height) => {
    // The name must be a key of the table. It is looked up when the sketch runs, so a wrong one
    // fails there and not in the call to building.
    const house = houses[name];
    // Houses are drawn in a space of 270 by 262, and the smaller ratio makes both directions fit:
    // 540 by 262 gives 1, not 2. The arena needs nearly all of the width, as its flags reach 190 *
    // 0.52 + 36 = 134.8 of 135 to each side.
    const scale = Math.min(width / 270, height / 262);
    placed(pen, width / 2, height - 10 * scale, scale, 0, () => {
      flat(pen, disc(0, 0, house.width * 0.62, 12), "rgba(40,50,40,.3)");
      const extra = house.extra && extras[house.extra];
      extra?.behind?.(pen, house);
      solid(pen, rounded(-house.width * 0.54, -12, house.width * 1.08, 14, 4), "#c9bca6", { ...outline, depth: 2 });
      // From the highest tier down, so that each lower roof is painted over the wall that rises
      // behind it.
      for (let tier = house.tiers - 1; tier >= 0; tier--) floor(pen, house, tier);
      extra?.before?.(pen, house);
      shield(pen, house);
    });
  };

/**
 * The field roof is renamed to color here because the function roof is called below and would
 * otherwise be hidden by it.
 */
function floor(pen: Pen, { width, roof: color, wall, tiers }: House, tier: number): void {
  // Tall houses shrink more slowly: with four tiers the top is 0.84 - 3 * 0.14 = 0.42 of the
  // width, where steps of 0.2 would leave 0.24.
  const wide = width * (0.84 - tier * (tiers > 3 ? 0.14 : 0.2));
  const foot = -10 - tier * 48;
  // A wall is 56 high but tiers are 48 apart, so neighbouring walls overlap and no gap opens
  // between them.
  solid(pen, rounded(-wide / 2, foot - 54, wide, 56, 2), wall, { ...outline, depth: 4 });
  for (const x of [-0.43, 0.43])
    solid(pen, rounded(x * wide - 5, foot - 54, 10, 56, 2), "#c2503a", { line: 2, lineColor: "#55313a", depth: 2 });
  if (tier)
    for (const x of [-0.2, 0.2]) {
      flat(pen, rounded(x * wide - 7, foot - 34, 14, 20, 5), "#55313a");
      flat(pen, rounded(x * wide - 5, foot - 32, 10, 16, 4), "#ffdf86");
    }
  else {
    // Tier 0 alone gets the door and the lanterns beside it.
    solid(pen, svg(`M-19 ${foot} L-19 ${foot - 26} Q0 ${foot - 48} 19 ${foot - 26} L19 ${foot} Z`), "#7a3f32", {
      ...outline,
      depth: 3,
    });
    flat(pen, rounded(-1, foot - 34, 2, 34, 0), "#55313a");
    for (const x of [-0.3, 0.3]) lantern(pen, x * wide, foot - 34);
  }
  roof(pen, foot - 52, wide * 1.14, color);
}

/** The sign over the door tells at a glance what happens inside. */
function shield(pen: Pen, { sign, tiers, extra }: House): void {
  // The sign hangs 8 lower on houses with a portal or with several tiers.
  const y = extra === "portal" || tiers > 1 ? -88 : -96;
  solid(pen, disc(0, y, 25), "#fff3da", { line: 4, lineColor: "#8a4a1c", depth: 4 });
  // The glyph is shrunk to a square of 34 around the centre of the disc. Its corners lie 24 from
  // there, just inside the radius of 25.
  placed(pen, -17, y - 17, 0.34, 0, () => glyphs[sign](pen, tints[0]));
}

// ---- the land around, in layers that move at their own speeds

const sky: Sketch = (pen, width, height) => {
  pen.fillStyle = downwards(pen, 0, height, "#4aa3e6", "#8fd0f5", "#d8f2f4", "#fff4d6");
  pen.fillRect(0, 0, width, height);
  const dice = new Dice("town sky");
  glow(pen, width * 0.72, height * 0.2, 260, "#fffbe0", 0.9);
  flat(pen, disc(width * 0.72, height * 0.2, 44), "#fffdf0");
  // The clouds come after the sun and may drift across it. Each bank lies 0.09 of the height below
  // the last, while its place from left to right is free.
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, dice.between(0, width), 60 + bank * height * 0.09, dice.between(180, 360), "#ffffff", 0.85);
};

const hills =
  (near: number): Sketch =>
  (pen, width, height) => {
    // near is a weight as well as a switch: 0 mixes 0.4 of the green into the mist and leaves out
    // trees and meadow, 1 gives the full green and both. It is also part of the seed, so the two
    // rows of hills differ in shape.
    const dice = new Dice(`town hills ${near}`);
    const mist = "#e2f4ee";
    const look = {
      lit: mix(mist, "#7cc48a", 0.4 + near * 0.6),
      shaded: mix(mist, "#3f8a74", 0.4 + near * 0.6),
      mist,
      leaves: near ? "#4b9a62" : undefined,
    };
    const count = Math.round(width / 190);
    // Each peak stays in the middle of its own slice, which prevents heaps and holes: at a width
    // of 1900 there are 10 slices of 190, and the first peak stands between 57 and 133.
    for (let index = 0; index < count; index++) {
      const tall = height * dice.between(0.45, 0.78);
      peak(
        pen,
        dice,
        ((index + dice.between(0.3, 0.7)) / count) * width,
        height - 24,
        tall * dice.between(0.8, 1.15),
        tall,
        look,
      );
    }
    if (near) meadow(pen, dice, x => height - 34 + 10 * Math.sin(x / 80), width, 10, "#6cb86a", "#fff2b0");
  };

/** The town's meadow with its paths and the brook. */
const ground: Sketch = (pen, width, height) => {
  const dice = new Dice("town ground");
  // The waves add up to 26 at most, so the ridge lies between 20 and 72. Land and grass both use
  // this function; separate formulas would let the grass float above the ground or sink into it.
  const ridge = (x: number) => 46 + 18 * Math.sin(x / 210) + 8 * Math.sin(x / 67);
  // One step more than the width needs, so the last point lies at the right edge or past it: a
  // width of 100 gives ten points, up to 108.
  const edge = Array.from(
    { length: Math.ceil(width / 12) + 1 },
    (_, step) => `${step * 12} ${ridge(step * 12).toFixed(1)}`,
  ).join(" L");
  const land = svg(`M${edge} L${width} ${height} L0 ${height} Z`);
  flat(pen, land, downwards(pen, 20, height, "#b5e07a", "#8fcb62", "#6fb257"));
  pen.save();
  // Brook and paths start or end outside the land, and the clip trims them to it. It holds until
  // restore, which must come before grass and bushes, as they may rise above the ridge.
  pen.clip(land);
  const brook = svg(
    `M${width * 0.5} 20 Q${width * 0.42} ${height * 0.3} ${width * 0.52} ${height * 0.5} Q${width * 0.64} ${height * 0.75} ${width * 0.55} ${height + 20}`,
  );
  // From wide to narrow: 7 of sand and then 10 of darker water stay visible on each side of the
  // light middle.
  for (const [wide, color] of [
    [84, "#d9c38a"],
    [70, "#4fb3dc"],
    [50, "#7fd2ee"],
  ] as const)
    scratch(pen, brook, wide, color);
  const paths = [
    `M-20 ${height * 0.42} Q${width * 0.25} ${height * 0.3} ${width * 0.5} ${height * 0.44} T${width + 20} ${height * 0.4}`,
    `M-20 ${height * 0.84} Q${width * 0.3} ${height * 0.74} ${width * 0.58} ${height * 0.82} T${width + 20} ${height * 0.8}`,
    `M${width * 0.24} ${height * 0.34} Q${width * 0.2} ${height * 0.6} ${width * 0.27} ${height * 0.8}`,
    `M${width * 0.78} ${height * 0.42} Q${width * 0.82} ${height * 0.6} ${width * 0.76} ${height * 0.82}`,
  ].map(svg);
  // All the dark edges first, then all the light surfaces. Finishing one path at a time would draw
  // the edge of the next across it where they meet.
  for (const path of paths) scratch(pen, path, 40, "#c9a56c");
  for (const path of paths) scratch(pen, path, 32, "#f0d9a4");
  pen.restore();
  meadow(pen, dice, ridge, width, height - 70, "#74ba58", "#fff6c8");
  for (let bush = 0; bush < 16; bush++)
    shrub(pen, dice, dice.between(0, width), dice.between(height * 0.2, height), dice.between(16, 28));
};

function shrub(pen: Pen, dice: Dice, x: number, y: number, size: number): void {
  const color = dice.pick(["#5faa4c", "#4f9a56", "#79bd4e"]);
  flat(pen, disc(x, y + size * 0.5, size * 1.5, size * 0.3), "rgba(40,70,40,.25)");
  // The two lower sides first, the larger middle last and in front of them. Together they reach
  // 1.45 times size to left and right, so size is nearer to a radius than to a width.
  for (const [dx, dy, part] of [
    [-0.7, 0, 0.75],
    [0.7, 0.05, 0.75],
    [0, -0.4, 1],
  ])
    solid(pen, disc(x + dx * size, y + dy * size, size * part, size * part * 0.85), color, {
      line: 2,
      lineColor: "#3a6a3c",
      depth: 4,
    });
  for (let berry = 0; berry < 4; berry++)
    flat(
      pen,
      disc(x + dice.between(-1, 1) * size, y - dice.between(0, 0.8) * size, 3),
      dice.pick(["#ffd0dc", "#fff2a8", "#ff8f7a"]),
    );
}

/** Leaves and flowers that pass close before the eye. */
const front: Sketch = (pen, width, height) => {
  const dice = new Dice("town front");
  // One bush for each 46 of width, moved by up to 14, so the row reaches across at whatever width
  // it is given.
  for (let bush = 0; bush < width / 46; bush++)
    shrub(pen, dice, bush * 46 + dice.between(-14, 14), height - dice.between(6, 30), dice.between(24, 40));
};

export const townSketches: Record<string, Sketch> = {
  town_sky: sky,
  town_far: hills(0),
  town_hills: hills(1),
  town_ground: ground,
  town_front: front,
  ...Object.fromEntries(houseNames.map(name => [`jz_${name}`, building(name)])),
};
