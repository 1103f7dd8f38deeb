/*
 * Draws the backdrop, the passing clouds, the panel, and an island and a badge for each tier of a
 * contest. A tier counts from 1; its rank picks the colours from one shared table, and its step
 * within the rank decides how many houses and leaves it gets. Islands and badges are made by
 * functions that take a tier and return a sketch, and the table at the end calls them for the
 * whole range. The highest tier is a case of its own, with a larger picture and a crown.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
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
import { cloudBank } from "../landscapes/parts";
import { dwelling } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The contest of kings: islands that float one above the other in the bright noon sky, up to the throne of the last king.

const line = "#1c2f4a";
/**
 * The common outline, spread into other looks and partly overridden there. The key named line is
 * the width of the stroke, while the constant of that name is its colour.
 */
const look = { line: 4, lineColor: line, depth: 6 };

/** The lands of the four ranks, from villages to the halls of heaven, each with four tiers. */
const lands = [
  { meadow: ["#c9ec7a", "#5fae4c"], rock: ["#b98a5e", "#5c3f3a"], tree: "#3f9a52", metal: "#d08a54" },
  { meadow: ["#ffe08a", "#d58f3c"], rock: ["#a8836e", "#523a48"], tree: "#e0703a", metal: "#c4d2e6" },
  { meadow: ["#ffd3e2", "#c47fb8"], rock: ["#9a8cc0", "#463a6e"], tree: "#f08fb4", metal: "#ffc845" },
  { meadow: ["#fffbe8", "#a8d8ea"], rock: ["#b8d4ea", "#4a6fa0"], tree: "#7fe0c8", metal: "#8fe6ff" },
] as const satisfies readonly { meadow: [string, string]; rock: [string, string]; tree: string; metal: string }[];
const tiersOfRank = 4;
const tierCount = lands.length * tiersOfRank;

/**
 * Tiers 1 to 4 give 0, 5 to 8 give 1, and 16 gives 3. Outside 1 to tierCount the result has no
 * entry in lands.
 */
const rankOf = (tier: number): number => Math.floor((tier - 1) / tiersOfRank);
/**
 * Starts again at 0 with each rank: tier 7 is step 2 of rank 1, tier 16 is step 3 of rank 3.
 */
const stepOf = (tier: number): number => (tier - 1) % tiersOfRank;

function tree(pen: Pen, x: number, foot: number, size: number, color: string): void {
  placed(pen, x, foot, size, 0, () => {
    solid(pen, rounded(-5, -38, 10, 40, 3), ["#9a6a4a", "#5a3a34"], { ...look, line: 3, depth: 2 });
    for (const [dx, dy, radius] of [
      [-17, -46, 20],
      [17, -46, 20],
      [0, -66, 24],
    ])
      solid(pen, disc(dx, dy, radius), [lighter(color, 0.4), color], { ...look, line: 3, depth: 3 });
  });
}

/** A pole with a pennant. */
function pennant(pen: Pen, x: number, foot: number, size: number, color: string): void {
  placed(pen, x, foot, size, 0, () => {
    solid(pen, rounded(-3, -120, 7, 122, 3), ["#f0d9a8", "#8a6a4a"], { ...look, line: 3, depth: 1 });
    solid(pen, polygon(4, -118, 58, -104, 4, -84), [lighter(color, 0.35), darker(color, 0.15)], {
      ...look,
      line: 3,
      depth: 2,
    });
  });
}

/** A rock that hangs in the air: hard below, soft above. */
function floatingRock(pen: Pen, dice: Dice, x: number, top: number, half: number, land: (typeof lands)[number]): void {
  // The lower edge is collected from right to left, because the outline below goes along the top
  // from left to right and must come back without crossing itself.
  const points: string[] = [];
  const teeth = 9;
  for (let tooth = 0; tooth <= teeth; tooth++) {
    const share = tooth / teeth;
    // The sine makes the rock deepest in the middle and brings it to nothing at both ends; odd
    // teeth hang to the full depth, even ones to 0.74 of it. With a half of 266.6, tooth 5 hangs
    // about 190 below its base line and tooth 4 about 140, before the dice change that by up to a
    // tenth.
    const depth = Math.sin(share * Math.PI) ** 0.8 * half * 0.72;
    const y = top + 16 + depth * (tooth % 2 ? 1 : 0.74) * dice.between(0.9, 1.1);
    points.push(`${x + half * (1 - 2 * share) * 0.96} ${y}`);
  }
  const stone = svg(`M${x - half} ${top} L${x + half} ${top} L${points.join(" L")} Z`);
  solid(pen, stone, [land.rock[0], land.rock[1]], look);
  for (let crack = 0; crack < 8; crack++) {
    const from = x + half * dice.between(-0.7, 0.7);
    const length = half * dice.between(0.12, 0.3);
    scratch(pen, svg(`M${from} ${top + 34} l${dice.between(-12, 12)} ${length}`), 4, clear(land.rock[1], 0.6));
  }
  // The meadow is an ellipse around the straight upper edge of the stone and has to come after it,
  // to hide that edge and the upper ends of the teeth.
  solid(pen, disc(x, top, half, half * 0.25), [land.meadow[0], land.meadow[1]], look);
  flat(pen, disc(x - half * 0.1, top - half * 0.05, half * 0.74, half * 0.14), clear("#ffffff", 0.22));
}

/** The island of a tier; the higher it is, the more stands on it. */
const island =
  (tier: number): Sketch =>
  (pen, width, height) => {
    // The tier is part of the name, so each island has a Dice of its own and doesn't depend on
    // which others were drawn before.
    const dice = new Dice(`island ${tier}`);
    const land = lands[rankOf(tier)];
    const isLast = tier === tierCount;
    // The last island sits lower in its picture to leave room for the crown: at a height of 900
    // its top is at 558, and the crown is centred on 278.
    const [x, top, half] = [width / 2, height * (isLast ? 0.62 : 0.55), width * 0.43];
    glow(pen, x, top, half * 1.05, isLast ? "#fff0a0" : "#ffffff", isLast ? 0.8 : 0.4);
    for (let bank = 0; bank < 3; bank++)
      cloudBank(pen, dice, x + (bank - 1) * half * 0.66, top + half * 0.3, half * 0.86, "#cfeaf6", 0.7);
    floatingRock(pen, dice, x, top, half, land);
    const count = 1 + stepOf(tier);
    for (const side of [-1, 1]) tree(pen, x + side * half * 0.82, top - 4, 0.9, land.tree);
    for (let house = 0; house < count; house++) {
      // Houses go out from the middle by turns: 0, then 0.36 of half to the right, the same to the
      // left, then 0.72 to the right. Each later one stands 4 lower and is a little smaller.
      const away = (house % 2 ? 1 : -1) * Math.ceil(house / 2) * half * 0.36;
      dwelling(pen, dice, x + away, top - 18 + house * 4, 0.86 + rankOf(tier) * 0.1 - house * 0.04);
    }
    // The lowest rank has number 0, which counts as false here, so its islands get no pennants.
    if (rankOf(tier)) for (const side of [-1, 1]) pennant(pen, x + side * half * 0.64, top + 12, 0.9, land.tree);
    if (isLast) throne(pen, x, top - 150);
    for (const side of [-1, 1]) tree(pen, x + side * half * 0.42, top + half * 0.17, 0.66, land.tree);
    for (let bank = 0; bank < 4; bank++)
      cloudBank(pen, dice, x + dice.between(-0.7, 0.7) * half, top + half * 0.62, half * 0.74, "#ffffff", 0.75);
  };

/** The crown that waits over the last island. */
function throne(pen: Pen, x: number, foot: number): void {
  glow(pen, x, foot - 130, 250, "#fff3b0", 0.95);
  for (let ray = 0; ray < 18; ray++) {
    // Eighteen rays, 20 degrees apart, each a thin triangle that opens 0.04 radians to either side
    // of its direction.
    const [from, to] = [-0.04, 0.04].map(turn => (ray / 18) * Math.PI * 2 + turn);
    const point = (angle: number): [number, number] => [x + Math.cos(angle) * 250, foot - 130 + Math.sin(angle) * 250];
    flat(pen, polygon(x, foot - 130, ...point(from), ...point(to)), clear("#fff2b0", 0.3));
  }
  placed(pen, x, foot - 130, 1.9, 0, () => crown(pen));
}

/** A crown around the origin, about 100 wide. */
function crown(pen: Pen): void {
  const shape = svg("M-48 28 L-56 -26 L-28 -2 L0 -44 L28 -2 L56 -26 L48 28 Q0 40 -48 28 Z");
  solid(pen, shape, ["#fff3a0", "#f09a2a"], look);
  for (const [gem, cx, cy] of [
    ["#e8364e", 0, 10],
    ["#3aa0ff", -27, 12],
    ["#3aa0ff", 27, 12],
  ] as const)
    solid(pen, disc(cx, cy, 7), [lighter(gem, 0.5), gem], { ...look, line: 2.5, depth: 1 });
  for (const [cx, cy] of [
    [-56, -28],
    [0, -47],
    [56, -28],
  ])
    solid(pen, disc(cx, cy, 6), ["#fffbe0", "#ffc23a"], { ...look, line: 2.5, depth: 1 });
}

/** The badge of a tier: a round medal in the metal of its rank, with a leaf for each tier; the last one wears the crown. */
const badge =
  (tier: number): Sketch =>
  (pen, width) => {
    // The colour is renamed because the name tree would hide the function of that name in here.
    const { metal, tree: accent } = lands[rankOf(tier)];
    // One unit is width / 118, so a badge shows 59 units to either side of its centre. The height
    // isn't asked for: the badge expects a square picture.
    placed(pen, width / 2, width / 2 + 4, width / 118, 0, () => {
      if (rankOf(tier) > 1) glow(pen, 0, 0, 50, lighter(metal, 0.4), 0.8);
      for (const side of [-1, 1])
        for (let leaf = 0; leaf <= stepOf(tier); leaf++)
          placed(pen, side * (34 + leaf), 26 - leaf * 17, side, side * (leaf * 14 - 28), () =>
            solid(pen, svg("M-4 6 Q2 -16 16 -14 Q16 4 -4 6 Z"), [lighter(accent, 0.3), darker(accent, 0.1)], {
              ...look,
              line: 3,
              depth: 1,
            }),
          );
      solid(pen, disc(0, 0, 32), [lighter(metal, 0.55), darker(metal, 0.2)], { ...look, line: 3.5, depth: 4 });
      flat(pen, disc(0, 0, 24), radial(pen, 0, -8, 30, darker(metal, 0.25), darker(metal, 0.65)));
      scratch(pen, disc(0, 0, 24), 2, clear("#fffbe6", 0.7));
      const size = 0.3 + rankOf(tier) * 0.035;
      // The crown grows with the rank, from 0.3 to 0.405. The last tier would get 0.405 like the
      // rest of its rank but takes 0.5 to stand out.
      placed(pen, 0, 2, tier === tierCount ? 0.5 : size, 0, () => crown(pen));
    });
  };

// ---- the sky

const sky: Sketch = (pen, width, height) => {
  const dice = new Dice("contest of kings");
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#1d6fc4", "#3f9fe0", "#86d0ee", "#cdeff0", "#fff6d8"),
  );
  glow(pen, width * 0.8, 190, 420, "#fff6c0", 0.9);
  for (let ray = 0; ray < 12; ray++) {
    // The angles go from about 1.07 to 3.24 radians. With y pointing down, the rays fan from the
    // lower right round to the left. Their length of 1900 is more than the 1555 or so to the
    // farthest corner, so their ends stay out of sight.
    const [from, to] = [-0.03, 0.05].map(turn => 1.1 + ray * 0.19 + turn);
    const point = (angle: number): [number, number] => [
      width * 0.8 + Math.cos(angle) * 1900,
      190 + Math.sin(angle) * 1900,
    ];
    flat(pen, polygon(width * 0.8, 190, ...point(from), ...point(to)), clear("#fffbe0", 0.1));
  }
  for (let bank = 0; bank < 12; bank++)
    cloudBank(pen, dice, dice.between(0, width), 260 + bank * 112, dice.between(160, 340), "#e8f8ff", 0.45);
};

/** Clouds that pass by more slowly than the islands. */
const drift: Sketch = (pen, width, height) => {
  const dice = new Dice("drifting clouds");
  // The first two numbers are shares of the width and height, the third is a size that doesn't
  // follow the picture.
  for (const [x, y, size] of [
    [0.05, 0.25, 260],
    [0.95, 0.6, 300],
    [0.12, 0.85, 220],
  ])
    cloudBank(pen, dice, width * x, height * y, size, "#ffffff", 0.8);
};

/** A plate of sky-blue silk with a gold hem, on which the page speaks. */
const plate: Sketch = (pen, width, height) => {
  solid(pen, rounded(4, 4, width - 8, height - 12, 20), ["#2f6fae", "#173f74"], { ...look, depth: 5 });
  // The hem keeps a distance of 8 from the edge of the silk on all four sides, so the two
  // rectangles must change together.
  scratch(pen, rounded(12, 12, width - 24, height - 28, 14), 3, clear("#ffe08a", 0.9));
};

/**
 * Each tier adds two names, an island and a badge, numbered from 1 to 16. The last island alone
 * gets the taller picture that its crown needs.
 */
export const kingsContestDrawings: Readonly<Record<string, Drawing>> = {
  bg_zhengba: sized(750, 1625, sky),
  img_zbyun: sized(750, 480, drift),
  di_zhengba: sized(80, 80, plate),
  ...Object.fromEntries(
    Array.from({ length: tierCount }, (_, index) => index + 1).flatMap(tier => [
      [`img_zbdao${tier}`, tier === tierCount ? sized(700, 900, island(tier)) : sized(620, 520, island(tier))],
      [`icon_zb${tier}`, sized(100, 100, badge(tier))],
    ]),
  ),
};
