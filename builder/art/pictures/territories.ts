/*
 * Draws the pictures of the territories and gathers them by name in one record. A Land is a set of
 * colours with a function for its plants; islandOf turns it into a Sketch that paints sea, coast,
 * road, clearings and scattered things. The lands show empty clearings, the strongholds are
 * drawings of their own, and the cove has its stronghold painted in. Later strokes cover earlier
 * ones, so the order of calls is part of each picture. A land or the cove takes its random numbers
 * from one Dice passed along, so an added throw shifts those after it.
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
  mix,
  moved,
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
import { landscape } from "../landscapes/landscape";
import { cloudBank } from "../landscapes/parts";
import { cherry, pine, shrub } from "../town/plants";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { type Place, vista } from "./training";

// The territories: a cove of the player's own, four lands that players fight for, and the strongholds in them.

const ink = "#2a1c3a";
const edge = { line: 3, lineColor: ink, depth: 5, shade: 0.28, light: 0.36 };
const thin = { ...edge, line: 2.2, depth: 3 };

/** A tiled roof whose corners rise. */
function roof(pen: Pen, y: number, half: number, height: number, [lit, deep]: [string, string]): void {
  // The tips of the eaves lie 12 beyond half on each side and 0.42 of the height above the lower
  // edge, which itself spans just 0.8 of half. Leave room for them: a side tower at 72 with a half
  // of 30 reaches 72 + 30 + 12 = 114.
  const shape = svg(
    `M${-half - 12} ${y - height * 0.42} Q${-half * 0.7} ${y - height * 0.3} ${-half * 0.36} ${y - height} H${half * 0.36} Q${half * 0.7} ${y - height * 0.3} ${half + 12} ${y - height * 0.42} Q${half} ${y} ${half * 0.8} ${y} H${-half * 0.8} Q${-half} ${y} ${-half - 12} ${y - height * 0.42} Z`,
  );
  solid(pen, shape, [lit, deep], thin);
  inside(pen, shape, () => {
    // The outermost lines start at 5 / 14 = 0.36 of half, where the ridge ends, and aim at 5 / 5.6
    // = 0.89, past the lower edge at 0.8. The clip is what ends them.
    for (let tile = -5; tile <= 5; tile++)
      scratch(pen, svg(`M${(tile * half) / 14} ${y - height} L${(tile * half) / 5.6} ${y}`), 1.8, clear(ink, 0.3));
  });
  solid(pen, rounded(-half * 0.4, y - height - 5, half * 0.8, 9, 4), ["#ffe19a", "#b9793a"], { ...thin, line: 1.8 });
}

/** A walled stronghold with a gate and a watchtower, its foot at 0, 0. */
function stronghold(pen: Pen, tiles: [string, string], stone: [string, string] = ["#e2d6c4", "#8d7a78"]): void {
  flat(pen, disc(0, 2, 104, 18), clear("#1a1030", 0.36));
  solid(pen, rounded(-30, -118, 60, 62, 4), ["#f6e3c0", "#b58b62"], thin);
  for (const x of [-17, 5]) flat(pen, rounded(x, -98, 12, 18, 4), "#5b3a38");
  roof(pen, -108, 46, 34, tiles);
  // The front wall has to come after the side towers: it spans -52 to 52 and hides their inner
  // feet, which begin at 72 - 28 = 44.
  for (const side of [-1, 1])
    placed(pen, side * 72, 0, 1, 0, () => {
      solid(pen, polygon(-24, -70, 24, -70, 28, 0, -28, 0), stone, edge);
      solid(pen, rounded(-18, -94, 36, 28, 3), ["#f6e3c0", "#b58b62"], thin);
      roof(pen, -86, 30, 24, tiles);
    });
  solid(pen, rounded(-52, -62, 104, 62, 3), stone, edge);
  // The last merlon ends at -50 + 84 + 15 = 49, inside the wall's 52. Their feet reach 4 below the
  // top of the wall, which leaves no gap.
  for (let merlon = 0; merlon < 5; merlon++) solid(pen, rounded(-50 + merlon * 21, -74, 15, 16, 2), stone, thin);
  // The middle row moves 8 to the left so that the joints don't stand in line.
  for (let row = 0; row < 3; row++)
    for (let at = 0; at < 4; at++)
      scratch(pen, rounded(-50 + at * 26 - (row % 2) * 8, -54 + row * 17, 24, 15, 2), 1.2, clear(ink, 0.2));
  solid(pen, svg("M-19 0 V-26 Q0 -50 19 -26 V0 Z"), ["#7a4a34", "#46281f"], thin);
  scratch(pen, svg("M0 -38 V0"), 2, clear("#1c0f10", 0.7));
  for (const x of [-7, 7]) flat(pen, disc(x, -16, 2.6), "#ffd36a");
}

/** A band with an outline, such as a road. */
function band(pen: Pen, path: ReturnType<typeof svg>, width: number, color: string, outline: string): void {
  // The outline is a wider stroke beneath and shows 3 on each side; in the other order it would
  // hide the colour.
  scratch(pen, path, width + 6, outline);
  scratch(pen, path, width, color);
}

/**
 * The foot stands at 170 - 16 = 154 and the ridge of the keep ends 108 + 34 + 5 = 147 above it,
 * which leaves 7 free at the top. At the sides the roof tips at 114 just fit into the half width
 * of 115.
 */
const fort = (tiles: [string, string]): Drawing =>
  sized(230, 170, (pen, width, height) => placed(pen, width / 2, height - 16, 1, 0, () => stronghold(pen, tiles)));

/** Protected: a shield that shines. */
const shield: Sketch = (pen, width) =>
  placed(pen, 0, 0, width / 100, 0, () => {
    glow(pen, 50, 50, 50, "#8fe6ff", 0.9);
    const plate = svg("M50 8 Q70 20 88 20 Q90 66 50 92 Q10 66 12 20 Q30 20 50 8 Z");
    // All sizes here are hundredths of the width. In a picture 52 wide a line of 6 comes out at
    // about 3, while the usual 3 would shrink to 1.6.
    solid(pen, plate, ["#bff2ff", "#2f7fc4"], { ...edge, line: 6 });
    solid(pen, star(50, 48, 22, 10), ["#fffbe0", "#ffc44d"], { ...thin, line: 3 });
  });

// ---- the lands, seen from above

interface Land {
  /** Lit and shaded ground, and what shimmers on it. */
  ground: readonly [string, string];
  patch: string;
  road: string;
  water: readonly [string, string];
  /**
   * x, y is the foot and size a scale, not a width. How many throws it takes from the dice affects
   * whatever is drawn after it.
   */
  plant(pen: Pen, dice: Dice, x: number, y: number, size: number): void;
  /** Covers the roofs of rocks and trees. */
  dust?: string;
}

/** Where the strongholds stand; the scene puts them there. */
const spots = Array.from({ length: 10 }, (_, index) => ({ x: index % 2 ? 545 : 205, y: 470 + index * 165 }));

/**
 * The colour is the land's dust, or its shaded ground where no dust is set. Three throws vary the
 * outline, but the peak stays at x = -6, because the darker right face starts there too.
 */
function rock(pen: Pen, dice: Dice, x: number, y: number, size: number, color: string): void {
  placed(pen, x, y, size, 0, () => {
    flat(pen, disc(4, 4, 46, 12), clear(ink, 0.28));
    const [left, top, right] = [dice.between(-46, -34), dice.between(-62, -40), dice.between(34, 46)];
    const shape = polygon(left, 4, left * 0.7, top * 0.6, -6, top, right * 0.6, top * 0.7, right, 4);
    solid(pen, shape, [lighter(color, 0.35), darker(color, 0.28)], edge);
    flat(pen, polygon(-6, top + 4, right * 0.56, top * 0.68, right * 0.3, 0, 2, -8), clear(ink, 0.14));
  });
}

const islandOf =
  (seed: string, { ground: [lit, deep], patch, road, water: [shallow, sea], plant, dust }: Land): Sketch =>
  (pen, width, height) => {
    // Another seed moves waves, patches, rocks and plants, but not the coasts or the road, which
    // are computed without dice.
    const dice = new Dice(`territory ${seed}`);
    flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, sea, mix(sea, shallow, 0.4), sea));
    for (let wave = 0; wave < 120; wave++) {
      const [x, y] = [dice.between(0, width), dice.between(0, height)];
      scratch(pen, svg(`M${x} ${y} q12 -8 24 0 q12 8 24 0`), 2.4, clear(lighter(shallow, 0.4), 0.34));
    }
    // both coasts swing along the way
    const shore = (side: 0 | 1, inset: number): string =>
      Array.from({ length: 46 }, (_, step) => {
        // The points run from 40 above the picture to 40 below it, which keeps the ends of the
        // island out of sight.
        const y = -40 + (step * (height + 80)) / 45;
        // The two waves add up to no more than 34 either way, so the left coast at inset 0 stays
        // between -8 and 60. Through side their phases differ, and the coasts don't run parallel.
        const swing = 22 * Math.sin(step * 0.9 + side * 2) + 12 * Math.sin(step * 2.3 + side);
        return `${(side ? width - 26 - inset : 26 + inset) + swing} ${y}`;
      })
        .concat([])
        .join(" L");
    // The left shore runs down and the right one is reversed to run up, which gives one ring;
    // without the turn the outline would cross itself. A negative inset widens the land, as for
    // the shallows at -16.
    const coast = (inset: number) => svg(`M${shore(0, inset)} L${shore(1, inset).split(" L").reverse().join(" L")} Z`);
    flat(pen, coast(-16), clear(lighter(shallow, 0.5), 0.55));
    solid(pen, coast(0), [lighter(lit, 0.2), lit], { ...edge, line: 4 });
    // The clip begins 8 within the coast, so a rim of beach remains, and it cuts off patches that
    // reach past it.
    inside(pen, coast(8), () => {
      flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, lit, mix(lit, deep, 0.4), lit, deep));
      for (let spot = 0; spot < 90; spot++) {
        const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(40, 130)];
        flat(pen, disc(x, y, size, size * 0.42), clear(dice.chance(0.5) ? patch : deep, 0.16));
      }
      // Both control points of a piece lie halfway down between its ends, so the road passes each
      // spot vertically and the pieces join without a kink. The first runs from 375, -60 to 205,
      // 470 with control points 375, 205 and 205, 205.
      const way = spots
        .map(({ x, y }, index) => {
          const before = spots[index - 1] ?? { x: 375, y: -60 };
          const middle = (before.y + y) / 2;
          return `C${before.x} ${middle} ${x} ${middle} ${x} ${y}`;
        })
        .join(" ");
      const last = spots.at(-1)!;
      const path = svg(`M375 -60 ${way} C${last.x} ${last.y + 160} 375 ${last.y + 160} 375 ${height + 40}`);
      // Shadow 58, outline 48, road 42, light middle 26: each narrower stroke leaves the edges of
      // the one before in view.
      scratch(pen, path, 58, clear(darker(road, 0.5), 0.3));
      band(pen, path, 42, road, darker(road, 0.4));
      scratch(pen, path, 26, clear(lighter(road, 0.5), 0.4));
    });
    for (const { x, y } of spots) {
      flat(pen, disc(x, y + 6, 132, 46), clear(darker(road, 0.45), 0.35));
      solid(pen, disc(x, y, 126, 42), [lighter(road, 0.35), road], thin);
    }
    // Keeps things off the clearings and the ground around them. The spot at 205, 470 closes x 35
    // to 375 and y 410 to 600; the next one on that side closes y 740 to 930, so 140 stay open
    // between them.
    const isFree = (x: number, y: number): boolean =>
      spots.every(spot => Math.abs(spot.x - x) > 170 || y - spot.y > 130 || spot.y - y > 60);
    // The 150 throws are candidates, and those in a closed box are dropped. Sorting by y paints
    // the far ones first, so that nearer ones overlap them.
    const things = Array.from({ length: 150 }, () => ({ x: dice.between(50, width - 50), y: dice.between(60, height) }))
      .filter(({ x, y }) => isFree(x, y))
      .sort((one, other) => one.y - other.y);
    for (const { x, y } of things)
      if (dice.chance(0.3)) rock(pen, dice, x, y, dice.between(0.5, 0.95), dust ?? deep);
      else plant(pen, dice, x, y, dice.between(0.55, 0.9));
    flat(pen, rounded(0, 0, width, 260, 0), downwards(pen, 0, 260, "rgba(20,14,44,.66)", "rgba(20,14,44,0)"));
  };

/**
 * Palms differ in size alone: one leaf is turned six ways about the top of the trunk at -4, -88,
 * and the dice stay untouched.
 */
const palm: Land["plant"] = (pen, _dice, x, y, size) =>
  placed(pen, x, y, size, 0, () => {
    flat(pen, disc(6, 2, 40, 9), clear(ink, 0.26));
    band(pen, svg("M0 0 Q10 -46 -4 -88"), 9, "#a9794a", ink);
    for (const turn of [-100, -62, -22, 20, 62, 104])
      placed(pen, -4, -88, 1, turn, () =>
        solid(pen, svg("M0 0 Q20 -16 48 -4 Q24 6 0 0 Z"), ["#a6dd7a", "#3d8f5a"], { ...thin, line: 2 }),
      );
  });

const maple: Land["plant"] = (pen, dice, x, y, size) =>
  dice.chance(0.7) ? cherry(pen, dice, x, y, size, "#f0713a") : shrub(pen, dice, x, y, size);

/**
 * The caps are painted outside placed, so each measure is multiplied by size here: at 0.6 the top
 * cap sits 57.6 above the foot and reaches 7.2 to each side. They must follow the pine, or it
 * would cover them.
 */
const snowyPine: Land["plant"] = (pen, dice, x, y, size) => {
  pine(pen, dice, x, y, size);
  for (const [up, half] of [
    [96, 12],
    [70, 20],
    [42, 27],
  ])
    flat(pen, disc(x, y - up * size, half * size, 7 * size), clear("#ffffff", 0.85));
};

/** A cloud with a golden edge: the last of the lands lies in the sky. */
const cloudlet: Land["plant"] = (pen, dice, x, y, size) =>
  placed(pen, x, y, size, 0, () => {
    for (let puff = 0; puff < 5; puff++) {
      const [left, up, wide] = [puff * 20 - 40, -dice.between(8, 30), dice.between(20, 32)];
      // Gold and white alternate puff by puff, so the rim of a later puff also shows across its
      // neighbour.
      flat(pen, disc(left, up, wide + 3, wide * 0.7 + 3), "#e9b86a");
      flat(pen, disc(left, up, wide, wide * 0.7), "#fffaf0");
    }
  });

/**
 * The width must stay 750, because spots and road use fixed coordinates: 375 is the middle, and
 * the spots lie 170 to each side of it.
 */
const land = (seed: string, look: Land): Drawing => sized(750, 2300, islandOf(seed, look));

// ---- the player's own

/** A cove under blossoms, and in it the terrace on which the treasure lies. */
const cove: Sketch = (pen, width, height) => {
  const dice = new Dice("own territory");
  landscape("morning", "own territory")(pen, width, height);
  const [x, foot] = [width / 2, 640];
  const hill = svg(
    `M-40 ${foot + 90} Q60 ${foot - 18} ${x} ${foot - 22} Q${width - 60} ${foot - 18} ${width + 40} ${foot + 90} Q${width - 90} ${foot + 150} ${x} ${foot + 156} Q90 ${foot + 150} -40 ${foot + 90} Z`,
  );
  // the land of the cove ends in the mist over the lake
  solid(pen, moved(hill, 0, 26), ["#b58a62", "#6a4a4c"], edge);
  // The same shape was painted 26 lower in earth colours; what sticks out beneath this one looks
  // like a cliff.
  solid(pen, hill, ["#b4e396", "#4a9f72"], edge);
  inside(pen, hill, () =>
    band(pen, svg(`M${x} ${foot} Q${x + 46} ${foot + 80} ${x} ${foot + 190}`), 44, "#f0d9b0", "#a98a68"),
  );
  for (let bank = 0; bank < 11; bank++)
    cloudBank(
      pen,
      dice,
      bank * 78 - 20,
      foot + 168 + 26 * Math.sin(bank * 1.7),
      dice.between(170, 260),
      "#ffffff",
      0.62,
    );
  // At 2.1 the ridge stands 147 * 2.1 = 309 above the foot. The cherry trees come afterwards and
  // so stand in front.
  placed(pen, x, foot, 2.1, 0, () => stronghold(pen, ["#ff9fb4", "#b8486e"], ["#fff3e2", "#b99a92"]));
  for (const [left, top, size] of [
    [70, 690, 1.5],
    [685, 680, 1.6],
    [150, 742, 1.2],
    [610, 748, 1.25],
  ])
    cherry(pen, dice, left, top, size);
  const terrace = 1010;
  flat(pen, disc(x, terrace + 40, 330, 96), clear(ink, 0.3));
  // Each step is smaller and lies higher than the last. The lower edges fall at about 1124, 1085
  // and 1047, and these differences show as stairs.
  for (const [size, drop, color] of [
    [1, 30, "#cdb7a6"],
    [0.84, 4, "#e6d5c2"],
    [0.68, -20, "#fff1dc"],
  ] as const)
    solid(pen, disc(x, terrace + drop, 300 * size, 84 * size), [lighter(color, 0.3), darker(color, 0.2)], edge);
  scratch(pen, disc(x, terrace - 24, 164, 42), 5, clear("#ffb45e", 0.9));
  flat(pen, disc(x, terrace - 24, 150, 36), radial(pen, x, terrace - 24, 150, "#fff6c8", "#ffd98a", "#f0b878"));
  for (const side of [-1, 1]) shrub(pen, dice, x + side * 300, terrace + 60, 1.3);
  const shade = downwards(pen, height - 460, height, "rgba(30,18,50,0)", "rgba(30,18,50,.62)");
  flat(pen, rounded(0, height - 460, width, 460, 0), shade);
};

/**
 * The type allows two widths, and each brings its own height: 702 by 212 or 640 by 170.
 */
const way = (width: 702 | 640, place: Place): Drawing => sized(width, width === 702 ? 212 : 170, vista(place));

export const territoryDrawings: Readonly<Record<string, Drawing>> = {
  kuafu_lueditu: way(702, { title: "攻城掠地", mood: "river", thing: "sword", tint: 0, top: 740 }),
  lingyu_taohua: way(640, { title: "桃花坞", mood: "morning", thing: "peach", top: 760 }),
  lingyu_qingshi: way(640, { title: "青石滩", mood: "river", thing: "fish", tint: 3, top: 760 }),
  lingyu_chixia: way(640, { title: "赤霞岭", mood: "evening", thing: "hammer", top: 760 }),
  lingyu_xuanbing: way(640, { title: "玄冰谷", mood: "snow", thing: "star", tint: 3, top: 760 }),
  lingyu_jiuxiao: way(640, { title: "九霄城", mood: "palace", thing: "crown", tint: 4, top: 760 }),
  bg_lingdi: sized(750, 1625, cove),
  lingyu_ditu2: land("shore", {
    ground: ["#f2dca6", "#b9a067"],
    patch: "#9fd08a",
    road: "#e9c88e",
    water: ["#7fdcdc", "#2a86ae"],
    plant: palm,
  }),
  lingyu_ditu3: land("hills", {
    ground: ["#d9a45e", "#9a5a3c"],
    patch: "#f2c25e",
    road: "#f0cf9a",
    water: ["#f0a06a", "#a8485a"],
    plant: maple,
  }),
  lingyu_ditu4: land("valley", {
    ground: ["#eef6ff", "#a9c2e2"],
    patch: "#ffffff",
    road: "#c7d8ee",
    water: ["#8fc4f0", "#3a5fa6"],
    plant: snowyPine,
    dust: "#9ab4da",
  }),
  lingyu_ditu5: land("heaven", {
    ground: ["#fff2d6", "#e0bf96"],
    patch: "#ffd0dc",
    road: "#ffdf9a",
    water: ["#b8a6f0", "#5a4aa8"],
    plant: cloudlet,
    dust: "#d8b48a",
  }),
  img_chengchi2: fort(["#58b8c8", "#286a8e"]),
  img_chengchi3: fort(["#f08a4a", "#a83a3a"]),
  img_chengchi4: fort(["#8fb4f0", "#4a5fb0"]),
  img_chengchi5: fort(["#ffd05e", "#c07a2a"]),
  img_baohu: sized(52, 52, shield),
};
