/*
 * Draws the pictures of the dreamland: the map, four battle fields, and the smaller signs,
 * portraits and scenes that belong to them. Small helpers paint one motif with the pen they are
 * given, sketches layer these from the farthest to the nearest, and one exported table binds each
 * finished sketch to a size and a name. A season record carries the colours, plants and landmark
 * shared by its island on the map and its battle field. Chance comes from a dice that a sketch
 * creates from a fixed text and hands down, so the order in which the helpers draw from it matters
 * as much as the order of painting.
 */
import { Path2D } from "@napi-rs/canvas";
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  mix,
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
import { hiddenAbove, type Island, islands, pool, type Spot, tallest } from "../dreamland";
import { type Look, lookOf } from "../heroes/Look";
import { drawHero } from "../heroes/parts";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { landscape } from "../landscapes/landscape";
import { cloudBank, skyLight } from "../landscapes/parts";
import { edge, lampPost, lantern, roof } from "../town/dusk";
import { cherry, pine, shrub } from "../town/plants";
import { roundButton } from "./heroScreens";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { hub } from "./training";

// The dreamland: four islands under a great moon, one for each season, hidden by the mist of those who guard them.

const night = "#2a1d52";

/** The sky of a dream, from the top of a page to its foot. */
function dreamSky(pen: Pen, dice: Dice, width: number, height: number): void {
  // The colours are spread over the height passed in, not over the visible picture. A caller that
  // passes more than it shows, such as height * 1.5, gets only the upper part of the sky.
  pen.fillStyle = downwards(
    pen,
    0,
    height,
    "#171542",
    "#34286f",
    "#6b479c",
    "#b76ea6",
    "#8a5a9f",
    "#3c2c66",
    "#1d1740",
  );
  pen.fillRect(0, 0, width, height);
  // Stars keep to the upper 62 percent, where the sky is darker or clouds will follow. The draws
  // for them come from the caller's dice, so another number of stars would also move whatever that
  // caller places by chance afterwards.
  for (let count = 0; count < 150; count++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, height * 0.62), dice.between(0.6, 2.3)];
    flat(pen, disc(x, y, size), clear("#ffffff", dice.between(0.35, 0.95)));
    // Sizes run from 0.6 to 2.3, so only the top 0.2 of that range of 1.7, about one star in
    // eight, gets a halo.
    if (size > 2.1) glow(pen, x, y, 10, "#fff4d6", 0.5);
  }
}

/** An outline that a hand would draw around an island. */
function coast(dice: Dice, x: number, y: number, width: number, height: number): ReturnType<typeof svg> {
  // Three waves with 2, 3 and 5 bumps around the outline. The counts must stay whole numbers, or
  // the last point would not meet the first and the coast would show a step.
  const waves = [2, 3, 5].map(count => ({ count, turn: dice.between(0, 6.3), size: dice.between(0.012, 0.035) }));
  const points = Array.from({ length: 72 }, (_, step) => {
    const angle = (step / 72) * Math.PI * 2;
    // The sum starts at 1, the plain outline. Three waves of at most 0.035 each keep the wobble
    // between 0.895 and 1.105.
    const wobble = waves.reduce((sum, { count, turn, size }) => sum + size * Math.sin(count * angle + turn), 1);
    // a little squarer than a circle, so that there is room in the corners
    const square = 1 / (Math.abs(Math.cos(angle)) ** 3 + Math.abs(Math.sin(angle)) ** 3) ** (1 / 3);
    // On an axis the factor is 1, so width and height are the true extent before the wobble. At 45
    // degrees it is about 1.12: for a width of 350 the point lies 139 from the middle instead of
    // the 124 of an ellipse.
    return [x + Math.cos(angle) * square * wobble * width * 0.5, y + Math.sin(angle) * square * wobble * height * 0.5];
  });
  // The points are pairs, while the polygon takes one flat row of numbers, x and y in turn.
  return polygon(...points.flat());
}

/**
 * What sets one season apart from the others. Both the island on the map and the battle field read
 * the same record, so a changed colour or plant shows in both.
 */
interface Season {
  /**
   * A lighter and a darker tone, in this order: the first is used for highlights and stones, the
   * second for the glow below the island.
   */
  ground: [string, string];
  /** Where one can stand. */
  path: string;
  /** What grows there, and how it is drawn at a place. */
  grow(pen: Pen, dice: Dice, x: number, y: number): void;
  /**
   * The colour of the grass. The battle field also uses this text to seed its dice, so a new
   * colour rearranges the clouds, coast and grass there, and two seasons with the same tuft would
   * share one arrangement.
   */
  tuft: string;
  flower: string;
  /** What is found only there, about 80 wide, its foot at 0. */
  landmark(pen: Pen): void;
}

/**
 * Like the other landmarks it is drawn upwards from y = 0, so heights are negative and the
 * caller's place is where it touches the ground. The roof comes after the posts and covers their
 * upper ends.
 */
const pavilion = (pen: Pen): void => {
  flat(pen, disc(2, 0, 44, 11), clear(night, 0.25));
  solid(pen, rounded(-34, -10, 68, 12, 4), ["#e9d6e8", "#a58bb5"], edge);
  for (const post of [-28, -9, 9, 28])
    solid(pen, rounded(post - 3, -46, 6, 38, 2), "#d0604a", { ...edge, line: 2, depth: 1 });
  roof(pen, 0, -44, 78, "#5b6fc0", 26);
  lantern(pen, 0, -42, 0.7);
};

/**
 * The two flowers are glyphs shrunk to about a third; the farther and smaller one comes first, so
 * the larger may overlap it.
 */
const pond = (pen: Pen): void => {
  solid(pen, disc(0, -8, 44, 20), ["#bfeee8", "#3f8fb8"], edge);
  scratch(pen, disc(4, -8, 28, 11), 2, "rgba(255,255,255,.45)");
  for (const [x, y, size] of [
    [-22, -22, 0.34],
    [4, -34, 0.42],
  ])
    placed(pen, x, y, size, 0, () => glyphs.lotus(pen, tints[6]));
};

/**
 * Straw is suggested by pairs of short strokes that fork from one point. The two round fruits come
 * last, so that they lie in front of the stack.
 */
const haystack = (pen: Pen): void => {
  flat(pen, disc(2, 0, 40, 10), clear(night, 0.25));
  solid(pen, svg("M-34 0 Q-38 -40 0 -58 Q38 -40 34 0 Z"), ["#ffe08a", "#d08f3a"], edge);
  for (const [x, y] of [
    [-16, -8],
    [0, -16],
    [16, -8],
    [-6, -34],
    [10, -32],
  ])
    scratch(pen, svg(`M${x} ${y} l-4 -14 M${x} ${y} l5 -13`), 2.4, "#a8692a");
  for (const [x, size] of [
    [-34, 13],
    [38, 11],
  ]) {
    // The centre lies 0.7 of the size above the ground and the half height is 0.8, so the fruit
    // sinks a little into it: with size 13 the centre is at -9.1 and the lower edge at 1.3.
    solid(pen, disc(x, -size * 0.7, size, size * 0.8), ["#ffab4a", "#dd6a26"], { ...edge, line: 2, depth: 2 });
    scratch(pen, svg(`M${x} ${-size * 1.4} q2 -6 7 -6`), 3, "#5f7a3a");
  }
};

/**
 * Built from the ground up. The lower ball reaches up to -39 and the upper one down to -33; the
 * scarf from -38 to -29 is painted afterwards and hides where they meet.
 */
const snowman = (pen: Pen): void => {
  flat(pen, disc(2, 0, 30, 9), clear(night, 0.25));
  const snow: [string, string] = ["#ffffff", "#c3d4f2"];
  solid(pen, disc(0, -18, 24, 21), snow, edge);
  solid(pen, disc(0, -50, 17), snow, edge);
  solid(pen, rounded(-18, -38, 36, 9, 4), "#e2524a", { ...edge, line: 2, depth: 1 });
  solid(pen, polygon(-2, -50, 14, -46, -2, -44), "#f29a3a", { ...edge, line: 1.6, depth: 0 });
  for (const x of [-7, 5]) flat(pen, disc(x, -55, 2.4), "#40305f");
  solid(pen, svg("M-15 -62 L15 -62 L10 -80 L-10 -80 Z"), "#5b4a8a", { ...edge, line: 2, depth: 2 });
};

/**
 * The same tree as on the spring island, in the same size, only with orange leaves.
 */
const maple = (pen: Pen, dice: Dice, x: number, y: number): void => cherry(pen, dice, x, y, 0.62, "#f2893f");

/**
 * The order is a contract: the map gives the island at an index the season at that index, and the
 * battle fields number themselves by it. Moving an entry changes both, and an island without an
 * entry here would fail as soon as its season is taken apart.
 */
const seasons: readonly Season[] = [
  {
    ground: ["#f2b7cf", "#a86aa6"],
    path: "#ffe6ea",
    grow: (pen, dice, x, y) => cherry(pen, dice, x, y, 0.62),
    tuft: "#c583b4",
    flower: "#fff0f4",
    landmark: pavilion,
  },
  {
    ground: ["#a5e0a8", "#3f9488"],
    path: "#e9f6c9",
    grow: (pen, dice, x, y) => shrub(pen, dice, x, y, 30),
    tuft: "#5db08c",
    flower: "#fff3a8",
    landmark: pond,
  },
  {
    ground: ["#f8cf82", "#c07448"],
    path: "#fff0c4",
    grow: maple,
    tuft: "#d9974e",
    flower: "#ff8a5c",
    landmark: haystack,
  },
  {
    ground: ["#eef5ff", "#8aa3dc"],
    path: "#ffffff",
    grow: (pen, dice, x, y) => pine(pen, dice, x, y, 0.56),
    tuft: "#b4c8ee",
    flower: "#ffffff",
    landmark: snowman,
  },
];

/** What grows on an island on the left side, seen from its middle: trees rise into what lies above them. */
const woods = {
  upper: [
    [-142, -28],
    [88, -150],
    [-40, -158],
    [-138, 118],
    [44, 172],
  ],
  lower: [
    [-146, -96],
    [30, -166],
    [-150, 40],
    [152, 2],
  ],
} as const;
/** Something that stands on one island only. */
const sight = { upper: { x: 124, y: 66 }, lower: { x: 118, y: -74 } } as const;

/**
 * Turns a place in the coordinates of the dreamland into one in the picture, which has a further
 * strip of hiddenAbove at its top. It must be applied exactly once; islands, clearings and the
 * pool all pass through it.
 */
const shift = ({ x, y }: Spot): Spot => ({ x, y: y + hiddenAbove });

/** A round clearing among stones; the larger one in the middle is the guard's. */
function clearing(pen: Pen, { x, y }: Spot, size: number, { ground, path }: Season): void {
  // Everything inside is drawn around 0, so the size scales stones, shadow and ground together.
  // The flat ellipses, half as high as wide, make the round place look as if seen at a slant.
  placed(pen, x, y, size, 0, () => {
    flat(pen, disc(0, 4, 50, 25), clear(night, 0.18));
    flat(pen, disc(0, 0, 48, 24), mix(ground[0], ground[1], 0.55));
    flat(pen, disc(0, -1, 44, 21), radial(pen, -8, -6, 50, lighter(path, 0.5), path, mix(path, ground[0], 0.6)));
    for (let stone = 0; stone < 7; stone++) {
      // The remainder of x turns the ring by up to 3 radians, so clearings differ without using
      // the dice. With x = 100 the first stone is at 0.3 + 1 = 1.3 radians.
      const angle = (stone / 7) * Math.PI * 2 + 0.3 + (x % 3);
      const [sx, sy] = [Math.cos(angle) * 47, Math.sin(angle) * 23];
      flat(pen, disc(sx, sy + 1.5, 7, 5), clear(night, 0.35));
      flat(pen, disc(sx, sy, 6, 4), lighter(ground[0], 0.45));
    }
  });
}

/** Stones to step on from one place to another. */
function stones(pen: Pen, from: Spot, to: Spot, color: string): void {
  // About one step for every 21 units of the straight distance. A distance of 210 gives 10.
  const count = Math.round(Math.hypot(to.x - from.x, to.y - from.y) / 21);
  // The first two steps and the last ones are left out, since clearings lie at the ends. With a
  // count of 10 the steps 2 to 8 remain, seven stones; with a count of 3 or less there are none,
  // so a distance of 0 never leads to a division by it.
  for (let step = 2; step < count - 1; step++) {
    const share = step / count;
    // The way sags below the straight line, by nothing at its ends and by 10 in the middle.
    const [x, y] = [
      from.x + (to.x - from.x) * share,
      from.y + (to.y - from.y) * share + 10 * Math.sin(share * Math.PI),
    ];
    // Odd steps move 3 to the right and even ones 2 to the left, like left and right feet. The
    // shadow needs the same offset as the stone painted on it.
    flat(pen, disc(x + (step % 2) * 5 - 2, y + 1.5, 8, 4.5), clear(night, 0.2));
    flat(pen, disc(x + (step % 2) * 5 - 2, y, 7, 4), clear(lighter(color, 0.3), 0.85));
  }
}

/**
 * Paints one island from its rock up to its trees. The dice is shared with the rest of the map, so
 * the islands must be drawn in a fixed order to keep their look.
 */
function drawIsland(pen: Pen, dice: Dice, season: Season, place: Island): void {
  const { ground, path, grow, tuft, flower, landmark } = season;
  const { x, y } = shift(place);
  // One outline serves for the rock, the ground and the clipping, so the three fit each other.
  // Calling coast again would give another shape.
  const shape = coast(dice, x, y, 350, 396);
  // it floats: rock hangs below it
  placed(pen, 0, 34, 1, 0, () => solid(pen, shape, ["#7a5596", "#352658"], { ...edge, depth: 10 }));
  // Painted between the rock and the ground: it lights the rock, while the ground then covers its
  // upper part.
  glow(pen, x, y + 120, 260, ground[1], 0.35);
  solid(pen, shape, ground, { ...edge, depth: 9, shade: 0.2, light: 0.4 });
  // Spots and grass are scattered over a rectangle that reaches past the coast in places; the
  // clipping cuts off what would hang in the air.
  inside(pen, shape, () => {
    flat(pen, disc(x, y, 210, 230), radial(pen, x - 40, y - 60, 260, clear("#fffdf2", 0.5), clear("#fffdf2", 0)));
    for (let count = 0; count < 12; count++) {
      const [px, py, size] = [x + dice.between(-170, 170), y + dice.between(-190, 190), dice.between(24, 60)];
      flat(pen, disc(px, py, size, size * 0.5), clear(dice.chance(0.5) ? tuft : lighter(ground[0], 0.4), 0.16));
    }
    // Each tuft is two blades that bend apart from one foot. About three in ten get a flower at
    // their side.
    for (let count = 0; count < 60; count++) {
      const [px, py, size] = [x + dice.between(-170, 170), y + dice.between(-190, 195), dice.between(5, 10)];
      scratch(
        pen,
        svg(`M${px} ${py} q-2 -${size * 0.6} -4 -${size} M${px} ${py} q2 -${size * 0.6} 4 -${size}`),
        2,
        tuft,
      );
      if (dice.chance(0.3)) flat(pen, disc(px + 8, py, 2.6), flower);
    }
  });
  // The guard's clearing lies a little below the middle of the island, and the paths start from
  // it.
  const heart = { x, y: y + 20 };
  for (const spot of [
    ...place.clearings.map(shift),
    { x: middle.x + place.sideX * 66, y: middle.y + place.sideY * 62 },
  ])
    stones(pen, heart, spot, path);
  // Clearings come after the paths, so that they cover any stones that reach under their edge.
  clearing(pen, heart, 1.35, season);
  for (const spot of place.clearings) clearing(pen, shift(spot), 1, season);
  // A negative sideY means an island above the pool. Upper and lower islands have their own places
  // for plants, as their paths leave in opposite directions.
  const half = place.sideY < 0 ? "upper" : "lower";
  // The places are written for the left side and mirrored for the right. With dx = 88 an island
  // whose sideX is -1 gets x + 88, and one whose sideX is 1 gets x - 88.
  const there = ([dx, dy]: readonly [number, number]): Spot => ({ x: x - place.sideX * dx, y: y + dy });
  // Nothing is painted yet: each plant only keeps a function, so that the plants and the landmark
  // can be sorted together first.
  const plants = woods[half].map(there).map(spot => ({ ...spot, draw: () => grow(pen, dice, spot.x, spot.y) }));
  const spot = there([sight[half].x, sight[half].y]);
  const all = [...plants, { ...spot, draw: () => placed(pen, spot.x, spot.y, 1, 0, () => landmark(pen)) }];
  // From the top of the page to its foot, so that what stands nearer covers what is behind it. The
  // plants draw from the dice in this order too, so moving one may change the look of others.
  for (const { draw } of all.sort((one, other) => one.y - other.y)) draw();
}

/**
 * Computed when the module loads. The island code above may use it, because it runs only once a
 * picture is drawn.
 */
const middle = shift(pool);

/** The pool of the moon, in the middle of all. */
function moonPool(pen: Pen): void {
  const { x, y } = middle;
  // A shadow, a base and a rim, each a little higher than the one before, give the basin its
  // thickness; the water lies on the rim.
  flat(pen, disc(x, y + 34, 112, 66), clear("#120c30", 0.45));
  solid(pen, disc(x, y + 16, 106, 62), ["#8f7fc4", "#42346f"], { ...edge, depth: 8 });
  solid(pen, disc(x, y + 4, 106, 60), ["#e8e2ff", "#9a8ad0"], { ...edge, depth: 5 });
  const water = disc(x, y + 4, 84, 45);
  flat(pen, water, radial(pen, x, y, 90, "#fffbe0", "#a9c8ff", "#5a6bd0"));
  inside(pen, water, () => {
    flat(pen, disc(x, y, 30, 17), "#fffdf0");
    // Painted over the bright disc but moved right and upwards, it leaves a crescent of light at
    // the lower left.
    flat(pen, disc(x + 12, y - 5, 27, 15), "#c9dcff");
    // The factor 0.53 keeps the ripples close to the shape of the water, 84 by 45. The largest, 76
    // wide, stays inside it.
    for (const size of [44, 60, 76]) scratch(pen, disc(x, y + 4, size, size * 0.53), 1.6, "rgba(255,255,255,.5)");
  });
  for (const side of [-1, 1]) lampPost(pen, x + side * 96, y + 22, 0.7);
}

/** A whale of cloud that swims along the sky. */
function whale(pen: Pen, x: number, y: number, size: number): void {
  placed(pen, x, y, size, 0, () => {
    // The head looks to the left, where the eye is, and the tail rises at the right. The middle of
    // the body is near 0, so x and y name the middle of the whale rather than a corner.
    const body = svg(
      "M-92 6 Q-84 -40 -20 -42 Q52 -42 76 -6 Q92 -8 108 -34 Q120 -14 104 6 Q92 18 74 18 Q40 44 -30 40 Q-86 36 -92 6 Z",
    );
    flat(pen, body, downwards(pen, -42, 42, clear("#d9ccff", 0.9), clear("#8f7fd0", 0.75)));
    inside(pen, body, () => {
      flat(pen, disc(-34, 42, 76, 26), clear("#fff6ff", 0.6));
      for (const line of [-70, -56, -42, -28]) scratch(pen, svg(`M${line} 24 q6 10 4 20`), 2, clear("#6b5aa8", 0.5));
    });
    scratch(pen, svg("M-66 -6 q6 5 12 0"), 3, "#40305f");
    scratch(pen, svg("M-24 -44 q-4 -20 -18 -24 M-24 -44 q4 -20 18 -22"), 4, clear("#e9f4ff", 0.8));
    for (const [sx, sy] of [
      [-46, -74],
      [-4, -72],
      [-26, -84],
    ])
      flat(pen, disc(sx, sy, 3.4), clear("#ffffff", 0.85));
  });
}

const map: Sketch = (pen, width) => {
  // One dice for the whole map: clouds, islands and lights follow each other in its draws. Adding
  // a draw early on shifts everything random after it.
  const dice = new Dice("dreamland");
  // The map is painted for the tallest page, whatever height the sketch is given.
  dreamSky(pen, dice, width, tallest);
  skyLight(pen, 590, 170, 74, "#fff3c9", 330, true);
  whale(pen, 168, 200, 0.86);
  // The banks step down by 78, from 250 to 1420, so later and lower ones overlap those above. They
  // must come before the islands, which float in front of them.
  for (let bank = 0; bank < 16; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 250 + bank * 78, dice.between(240, 480), "#c9a6dd", 0.36);
  for (const [number, place] of islands.entries()) drawIsland(pen, dice, seasons[number], place);
  moonPool(pen);
  // Small lights over the islands and the pool, hence painted after both.
  for (let count = 0; count < 26; count++) {
    const [x, y] = [dice.between(0, width), dice.between(260, 1200)];
    glow(pen, x, y, 12, "#ffe9a8", 0.6);
    flat(pen, disc(x, y, 2), "#fffbe0");
  }
  // what the player needs lies at the foot
  pen.fillStyle = downwards(pen, 1130, 1330, clear("#171238", 0), clear("#171238", 0.72));
  // The shade is clear at 1130 and reaches its full strength at 1330; below that a canvas gradient
  // keeps its last colour, so the foot stays evenly dark on a page of any height.
  pen.fillRect(0, 1130, width, tallest - 1130);
};

/** Where battles are fought in a dream: an island as wide as the page, with the sky below it, too. */
const field =
  (season: Season): Sketch =>
  (pen, width) => {
    // A dice of its own for each season, so that the fields do not share one coast and one pattern
    // of clouds.
    const dice = new Dice(`dream field ${season.tuft}`);
    const { ground, path, grow, tuft, flower, landmark } = season;
    // The middle of the fighting ground. Coast, light and the test for open ground are all
    // measured from it.
    const heart = { x: width / 2, y: 985 };
    dreamSky(pen, dice, width, tallest);
    skyLight(pen, 548, 300, 104, "#fff3c9", 420, true);
    whale(pen, 190, 360, 1);
    for (let bank = 0; bank < 15; bank++)
      cloudBank(pen, dice, dice.between(-60, width + 60), 430 + bank * 80, dice.between(240, 520), "#c9a6dd", 0.4);
    // At 900 the island is wider than the page of 750: even with the deepest wobble its half width
    // at the middle is over 400, against 375 to the page's edge, so the ground runs off both sides
    // there.
    const shape = coast(dice, heart.x, heart.y, 900, 880);
    placed(pen, 0, 56, 1, 0, () => solid(pen, shape, ["#7a5596", "#352658"], { ...edge, depth: 14 }));
    solid(pen, shape, ground, { ...edge, depth: 9, shade: 0.2, light: 0.4 });
    inside(pen, shape, () => {
      // Three ellipses over each other make a soft edge without a gradient. In the centre, where
      // all three lie, they cover 1 - 0.9 * 0.86 * 0.78, about 40 percent.
      for (const [size, alpha] of [
        [1.16, 0.1],
        [1.08, 0.14],
        [1, 0.22],
      ])
        flat(pen, disc(heart.x, heart.y, 350 * size, 270 * size), clear(path, alpha));
      // it is night, and the moon shines from above
      pen.fillStyle = downwards(pen, 560, 1420, clear(night, 0), clear(night, 0.12), clear(night, 0.5));
      // The darkening is clipped with the ground, so the sky behind it keeps its light. It has to
      // come before the grass, which would otherwise be dimmed as well.
      pen.fillRect(0, 540, width, 900);
      for (let count = 0; count < 190; count++) {
        const [x, y, size] = [dice.between(0, width), dice.between(570, 1410), dice.between(8, 16)];
        // True outside an ellipse slightly larger than the lit ground. At x = 375, y = 1300 the
        // value is (315 / 285) squared, about 1.22, so grass grows there; at x = 60, y = 985 it is
        // about 0.72, so the place stays open for the fighters.
        const isOutside = ((x - heart.x) / 370) ** 2 + ((y - heart.y) / 285) ** 2 > 1;
        if (isOutside)
          scratch(
            pen,
            svg(`M${x} ${y} q-3 -${size * 0.6} -6 -${size} M${x} ${y} q3 -${size * 0.6} 6 -${size}`),
            2.4,
            tuft,
          );
        else if (count % 3 === 0) flat(pen, disc(x, y, size * 1.6, size * 0.5), clear(mix(path, ground[1], 0.3), 0.5));
        // Flowers keep to the grass as well. Here the count decides instead of the dice, so the
        // places of later tufts do not depend on it.
        if (isOutside && count % 4 === 0) flat(pen, disc(x + 10, y, 3.4), flower);
      }
    });
    // The plants at the back follow the arch of the coast: at x = 40 the foot is at about 619, at
    // x = 205 at about 586. The gap between 205 and 560 is kept for the landmark.
    const far = [40, 118, 205, 560, 640, 716].map(x => ({ x, y: 628 - 56 * Math.sin((x / width) * Math.PI) }));
    for (const { x, y } of far) grow(pen, dice, x, y);
    placed(pen, 372, 596, 1.4, 0, () => landmark(pen));
    for (const [x, y] of [
      [-4, 1300],
      [752, 1290],
      [84, 1408],
      [676, 1404],
    ])
      placed(pen, x, y, 1.9, 0, () => grow(pen, dice, 0, 0));
  };

// ---- what stands on the map

/** Mist over a clearing. */
const mist =
  (seed: number): Sketch =>
  (pen, width, height) => {
    // The seed does two things: it names the dice and, as radians, turns the ring of puffs.
    const dice = new Dice(`mist ${seed}`);
    const puffs = Array.from({ length: 9 }, (_, puff) => {
      const angle = (puff / 9) * Math.PI * 2 + seed;
      // The first puff sits in the middle and fills the hole; the other eight stand around it, 40
      // degrees apart, with a wider gap where the first would have been.
      const far = puff ? 0.27 : 0;
      return {
        x: width / 2 + Math.cos(angle) * width * far,
        y: height * 0.52 + Math.sin(angle) * height * far * 0.8,
        size: dice.between(0.2, 0.26) * width,
      };
    });
    // Joined into one path and filled at once, the puffs form a single shape. Filled one by one,
    // the half-clear shadow would be darker wherever two overlap.
    const body = new Path2D();
    for (const { x, y, size } of puffs) body.addPath(disc(x, y, size, size * 0.82));
    placed(pen, 0, 7, 1, 0, () => flat(pen, body, clear("#4a3a86", 0.3)));
    flat(pen, body, downwards(pen, 0, height, "#f6f0ff", "#d5c8f2", "#a796da"));
    inside(pen, body, () => {
      // Here the puffs are lit one by one, from the upper left, so that the joined cloud gets its
      // roundness back.
      for (const { x, y, size } of puffs)
        flat(
          pen,
          disc(x - size * 0.15, y - size * 0.2, size * 0.9, size * 0.72),
          radial(
            pen,
            x - size * 0.3,
            y - size * 0.4,
            size,
            "rgba(255,255,255,.85)",
            "rgba(255,255,255,.12)",
            "rgba(255,255,255,0)",
          ),
        );
      scratch(
        pen,
        svg(`M${width * 0.34} ${height * 0.6} q16 14 32 0 q12 -12 -2 -18 q-12 -2 -12 8`),
        3.5,
        "rgba(130,112,196,.5)",
      );
    });
  };

/** A ring of light, through which one falls into the next dream. */
const portal: Sketch = (pen, width, height) => {
  // Sizes are shares of the picture, and the rings are painted from the largest to the smallest,
  // so that a rim of each stays visible.
  const [x, y] = [width / 2, height / 2];
  glow(pen, x, y, width / 2, "#c9a8ff", 0.9);
  for (const [size, color, alpha] of [
    [0.44, "#7a4fd0", 0.9],
    [0.38, "#b98aff", 0.95],
    [0.31, "#ffe3ff", 1],
  ] as const)
    flat(pen, disc(x, y, width * size, height * size), clear(color, alpha));
  flat(
    pen,
    disc(x, y, width * 0.27, height * 0.27),
    radial(pen, x, y, width * 0.3, "#fff9d8", "#8fd0ff", "#4a3fb0", "#1d1650"),
  );
  // Five arms, 72 degrees apart, make a full turn.
  for (let arm = 0; arm < 5; arm++)
    placed(pen, x, y, 1, arm * 72, () => {
      scratch(
        pen,
        svg(`M0 0 Q${width * 0.1} -4 ${width * 0.15} ${height * 0.1} T${width * 0.2} ${height * 0.2}`),
        4,
        "rgba(255,255,255,.65)",
      );
      flat(pen, star(width * 0.4, 0, 8, 3, 4), "#fff6c4");
    });
};

/** A wreath behind the portrait of a foe. */
const wreath =
  (color: string, thing: GlyphName, tint: number): Sketch =>
  (pen, width, height) => {
    // The radius leaves room for the leaves, which reach from 12 inside it to 16 outside it.
    const [x, y, radius] = [width / 2, height / 2, width * 0.41];
    glow(pen, x, y, width / 2, lighter(color, 0.4), 0.85);
    for (let leaf = 0; leaf < 18; leaf++)
      placed(pen, x, y, 1, leaf * 20, () => {
        // The leaf is drawn at the right of the centre and turned into place; 18 leaves of 20
        // degrees close the ring.
        const petal = svg(`M${radius - 12} 0 Q${radius + 2} -15 ${radius + 16} 0 Q${radius + 2} 15 ${radius - 12} 0 Z`);
        solid(pen, petal, [lighter(color, leaf % 2 ? 0.5 : 0.3), darker(color, 0.1)], { ...edge, line: 2, depth: 2 });
      });
    // A dark stroke of 9 under a golden one of 5 leaves an outline of 2 on both sides. The two
    // must keep this order.
    scratch(pen, disc(x, y, radius - 8), 9, darker(color, 0.35));
    scratch(pen, disc(x, y, radius - 8), 5, "#ffe6a4");
    // One glyph at each lower side, tilted in opposite directions. The 17 taken off is half of 100
    // * 0.34 and centres a glyph that is 100 wide.
    for (const side of [-1, 1])
      placed(pen, x + side * radius * 0.82 - 17, y + radius * 0.5, 0.34, side * 10, () =>
        glyphs[thing](pen, tints[tint]),
      );
  };

// ---- signs of what waits there

const small = (draw: (pen: Pen) => void): Drawing => sized(90, 90, pen => placed(pen, 3, 3, 0.84, 0, () => draw(pen)));
/**
 * Through small, what is drawn on a field of 100 by 100 is shrunk to 84 and set 3 from the edge,
 * which fits the picture of 90.
 */
const thing = (name: GlyphName, tint: number): Drawing => small(pen => glyphs[name](pen, tints[tint]));

/** A thing in the light, with a small one before it. */
const marked = (name: GlyphName, tint: number, mark: string): Drawing =>
  small(pen => {
    glyphs[name](pen, tints[tint]);
    // The mark comes after the glyph and lies over its lower right corner; the dark outline keeps
    // it readable there.
    letter(pen, mark, 74, 72, 46, { color: "#ffe27a", outline: "#4a2740", outlineWidth: 6 });
  });

const incense = (pen: Pen): void => {
  for (const [x, lean] of [
    [38, -5],
    [50, 0],
    [62, 5],
  ]) {
    // Each stick is a broad dark stroke with a narrow red one upon it. It ends at x + lean and 66
    // - 40 = 26, where the ember is placed, so the numbers must change together.
    scratch(pen, svg(`M${x} 66 l${lean} -40`), 7, "#4a2740");
    scratch(pen, svg(`M${x} 66 l${lean} -40`), 3.4, "#d0604a");
    glow(pen, x + lean, 26, 9, "#ffb04a", 0.9);
    flat(pen, disc(x + lean, 26, 3), "#fff0a8");
  }
  scratch(pen, svg("M50 20 q-14 -8 0 -14 q12 -6 2 -12"), 4, "rgba(214,196,255,.9)");
  // The bowl and its rim come last and hide the lower ends of the sticks.
  solid(pen, svg("M18 58 H82 L74 90 Q50 98 26 90 Z"), ["#8fd6c4", "#2f7f8a"], { line: 4, depth: 5 });
  solid(pen, rounded(14, 54, 72, 12, 6), ["#ffe08a", "#c98a3a"], { line: 4, depth: 3 });
};

// ---- fingers

const skin: [string, string] = ["#ffe3c4", "#f0ac80"];

/**
 * The place given is the joint around which the finger turns. It reaches 12 below the joint, so
 * that a palm painted later can cover its end.
 */
function finger(pen: Pen, x: number, y: number, long: number, turn: number): void {
  placed(pen, x, y, 1, turn, () => solid(pen, rounded(-9, -long, 18, long + 12, 9), skin, { line: 4, depth: 3 }));
}

/**
 * Knuckles are counted from the left, and those before from are left out to make room for
 * stretched fingers. The thumb is painted last, since it lies across the others.
 */
function fist(pen: Pen, from = 0): void {
  solid(pen, rounded(28, 84, 46, 34, 8), ["#8fb4f5", "#4a63b8"], { line: 4, depth: 4 });
  solid(pen, rounded(20, 42, 62, 52, 20), skin, { line: 4, depth: 5 });
  for (let knuckle = from; knuckle < 4; knuckle++)
    solid(pen, rounded(20 + knuckle * 15.5, 36, 16, 30, 8), skin, { line: 3.4, depth: 3 });
  placed(pen, 40, 74, 1, 74, () => solid(pen, rounded(-9, -26, 18, 36, 9), skin, { line: 4, depth: 3 }));
}

const hand = (draw: (pen: Pen) => void): Drawing => sized(110, 130, pen => placed(pen, 2, 4, 1, 0, () => draw(pen)));

const paper = hand(pen => {
  for (const [x, long, turn] of [
    [30, 34, -16],
    [43, 42, -5],
    [58, 42, 5],
    [72, 34, 15],
  ])
    finger(pen, x, 56, long, turn);
  // The thumb, shorter and turned further out. Like the fingers it must be painted before the
  // palm.
  finger(pen, 82, 84, 24, 58);
  solid(pen, rounded(28, 90, 46, 30, 8), ["#8fb4f5", "#4a63b8"], { line: 4, depth: 4 });
  solid(pen, rounded(20, 48, 62, 52, 20), skin, { line: 4, depth: 5 });
  // Without an outline of its own, this patch hides part of the line along the top of the palm, so
  // that the fingers seem to grow out of it.
  flat(pen, rounded(26, 48, 50, 18, 6), skin[0]);
});
const stone = hand(pen => fist(pen));
/**
 * Two fingers take the places of knuckles 0 and 1, so the fist begins with knuckle 2. It is
 * painted after them and covers their ends.
 */
const scissors = hand(pen => {
  finger(pen, 30, 54, 44, -13);
  finger(pen, 47, 52, 46, 9);
  fist(pen, 2);
});

// ---- those whom one meets

/** Somebody in the moonlight; the right side is free for his words. */
const meeting =
  (
    person: string,
    more: Partial<Look>,
    things: readonly (readonly [GlyphName, number, number, number, number])[],
  ): Sketch =>
  (pen, width, height) => {
    // The picture is a golden frame with a field set into it. The numbers leave a border of 5 on
    // all four sides, and the space below the frame is for its shadow.
    const frame = rounded(3, 3, width - 6, height - 8, 24);
    raised(pen, 3, 6, 0.4, () => flat(pen, frame, "#6a3a1e"));
    flat(pen, frame, downwards(pen, 0, height, "#fff6cf", "#ffcf5e", "#c27a2a"));
    const field = rounded(8, 8, width - 16, height - 18, 19);
    inside(pen, field, () => {
      // The name seeds the sky and also gives the look of the person, so another name changes
      // both.
      const dice = new Dice(person);
      // Only the upper two thirds of the sky fit into the card, which leaves out the dark foot of
      // the gradient.
      dreamSky(pen, dice, width, height * 1.5);
      skyLight(pen, 112, 92, 58, "#fff3c9", 200, false);
      for (let bank = 0; bank < 7; bank++)
        cloudBank(pen, dice, dice.between(0, width), height * 0.55 + bank * 16, dice.between(180, 360), "#d9bdf0", 0.5);
      for (const [name, tint, x, y, size] of things) placed(pen, x, y, size, 0, () => glyphs[name](pen, tints[tint]));
      // The traits in more win over those derived from the name. With an empty name nobody is
      // drawn and the things stand alone, as the chest does in the last picture of the table.
      if (person) placed(pen, 20, 34, 0.6, 0, () => drawHero(pen, { ...lookOf(person), ...more }));
      // This bank is painted last, so that the person and the things rise out of the clouds.
      cloudBank(pen, dice, 130, height - 30, 330, "#f3e6ff", 0.95);
    });
    scratch(pen, field, 2, "rgba(90,40,30,.7)");
  };

/** Where two meet to fight: a bridge of light over the clouds. */
const duel: Sketch = (pen, width, height) => {
  const frame = rounded(3, 3, width - 6, height - 8, 24);
  raised(pen, 3, 6, 0.4, () => flat(pen, frame, "#6a3a1e"));
  flat(pen, frame, downwards(pen, 0, height, "#fff6cf", "#ffcf5e", "#c27a2a"));
  const field = rounded(8, 8, width - 16, height - 18, 19);
  inside(pen, field, () => {
    const dice = new Dice("duel");
    dreamSky(pen, dice, width, height * 1.5);
    skyLight(pen, width / 2, 110, 74, "#fff3c9", 260, true);
    for (let bank = 0; bank < 8; bank++)
      cloudBank(pen, dice, dice.between(0, width), height * 0.6 + bank * 12, dice.between(200, 380), "#d9bdf0", 0.5);
    // Two places of light, blue at the left and red at the right, equally far from the edges: 140
    // and 540 in a picture 680 wide. The fighters themselves are not painted here.
    for (const [x, color] of [
      [140, "#8fd0ff"],
      [width - 140, "#ff9ab0"],
    ] as const) {
      glow(pen, x, 126, 130, color, 0.75);
      flat(pen, disc(x, 204, 92, 18), clear(color, 0.4));
    }
  });
  scratch(pen, field, 2, "rgba(90,40,30,.7)");
};

/**
 * Measured by the width alone, so it expects a square. At 44 the strokes are about 15 and 9 wide,
 * which leaves a dark edge of about 3 around the red.
 */
const cross: Sketch = (pen, width) => {
  for (const [line, color] of [
    [0.34, "#7a1f1a"],
    [0.2, "#f0604a"],
  ] as const)
    scratch(
      pen,
      svg(
        `M${width * 0.2} ${width * 0.2} L${width * 0.8} ${width * 0.8} M${width * 0.8} ${width * 0.2} L${width * 0.2} ${width * 0.8}`,
      ),
      width * line,
      color,
    );
};

/**
 * All cards of this kind share one size, so positions inside a meeting can be plain numbers.
 */
const met = (...args: Parameters<typeof meeting>): Drawing => sized(606, 262, meeting(...args));

/** A button beside the map, with room for a number at its corner. */
const sign = (thing: GlyphName | ((pen: Pen) => void), tint: number, word: string): Drawing =>
  sized(92, 106, pen =>
    placed(pen, 0, 0, 1.4375, 0, () =>
      roundButton(pen, 64, 74, tints[tint].main, word, () =>
        typeof thing === "string" ? glyphs[thing](pen, tints[tint]) : thing(pen),
      ),
    ),
  );

/** The moon as a boat, in which a party sets out. */
const boat: Sketch = (pen, width, height) => {
  // The first half runs from the left tip along the deck to the right tip, the second back along
  // the keel. At a height of 190 the middle is 52 thick, from 130 to 182, and both tips rise to
  // 22.
  const hull = svg(
    `M8 22 Q70 ${height - 66} ${width / 2} ${height - 60} Q${width - 70} ${height - 66} ${width - 8} 22 Q${width - 34} ${height + 6} ${width / 2} ${height - 8} Q34 ${height + 6} 8 22 Z`,
  );
  solid(pen, hull, ["#fff6c8", "#eeb04c"], { ...edge, line: 4, depth: 8 });
  // The spots of the moon are clipped to the hull. Their x is fixed for a boat about 720 wide,
  // while y follows the height.
  inside(pen, hull, () => {
    for (const [x, y, size] of [
      [120, 0.8, 15],
      [250, 0.9, 10],
      [430, 0.88, 17],
      [600, 0.78, 12],
    ])
      flat(pen, disc(x, height * y, size, size * 0.6), "rgba(200,130,50,.28)");
  });
  for (const x of [26, width - 26]) lantern(pen, x, 44, 1.5);
};

/** The sky into which one falls asleep. */
const departure: Sketch = (pen, width) => {
  const dice = new Dice("departure");
  // Like the map, it covers the tallest page and ignores the height given.
  dreamSky(pen, dice, width, tallest);
  skyLight(pen, 375, 270, 168, "#fff3c9", 520, true);
  whale(pen, 612, 146, 0.9);
  whale(pen, 150, 270, 0.5);
  for (let bank = 0; bank < 15; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 330 + bank * 86, dice.between(260, 520), "#d3b4e6", 0.5);
};

/** The sky is torn, and behind it there is another one. */
const tornSky: Sketch = (pen, width, height) => {
  // The ordinary landscape fills the page first; the tear is then laid over it.
  landscape("chaos", "rift")(pen, width, height);
  const [x, y] = [width / 2, 200];
  const tear = polygon(
    ...[x - 14, y, x + 26, y + 150, x - 6, y + 220, x + 74, y + 420, x + 20, y + 500, x + 62, y + 700],
    ...[x + 4, y + 900, x - 58, y + 690, x - 18, y + 520, x - 84, y + 390, x - 30, y + 240, x - 56, y + 130],
  );
  glow(pen, x, y + 420, 560, "#b06aff", 0.55);
  // Strokes from wide and faint to narrow and bright form the shining edge. The fill that follows
  // covers their inner halves, so it has to come after them.
  for (const [wide, alpha] of [
    [34, 0.16],
    [18, 0.3],
    [7, 0.9],
  ])
    scratch(pen, tear, wide, clear("#f0c8ff", alpha));
  flat(pen, tear, downwards(pen, y, y + 900, "#ffffff", "#e6b4ff", "#8f5af0", "#2c1c78", "#120c40"));
  inside(pen, tear, () => {
    // The stars behind the tear and the shards before it have a dice each, so a change in the
    // number of stars leaves the shards where they are.
    const dice = new Dice("beyond");
    for (let count = 0; count < 90; count++)
      flat(pen, disc(x + dice.between(-80, 80), y + dice.between(300, 900), dice.between(0.8, 2.4)), "#ffffff");
  });
  const dice = new Dice("shards");
  for (let shard = 0; shard < 22; shard++)
    placed(
      pen,
      x + dice.between(-330, 330),
      y + dice.between(0, 980),
      dice.between(0.5, 1.3),
      dice.between(0, 180),
      () => solid(pen, polygon(-16, 4, -4, -15, 17, -5, 6, 14), ["#d8b4f4", "#6b459c"], { ...edge, depth: 3 }),
    );
};

/**
 * Each key is the name under which a picture is found, so renaming one breaks whoever asks for it.
 * The fields get their keys from the order of the seasons, 220101 for the first to 220104 for the
 * fourth. Everything a sketch needs must be declared above this table, since it is built when the
 * module loads.
 */
export const dreamDrawings: Record<string, Drawing> = {
  bg_mengjing: sized(750, tallest, map),
  // the fields of battles have numbers
  ...Object.fromEntries(seasons.map((season, index) => [220_101 + index, sized(750, tallest, field(season))])),
  img_yunwu1: sized(180, 140, mist(1)),
  img_yunwu2: sized(180, 140, mist(2.2)),
  img_yunwu3: sized(180, 140, mist(4)),
  img_chuansong: sized(170, 170, portal),
  img_mengbian1: sized(176, 176, wreath("#f08fb8", "flower", 6)),
  img_mengbian2: sized(176, 176, wreath("#5dbf94", "lotus", 6)),
  img_mengbian3: sized(176, 176, wreath("#f2a04a", "mushroom", 0)),
  img_mengbian4: sized(176, 176, wreath("#8fb4f5", "star", 4)),
  img_mengbian5: sized(214, 214, wreath("#9a6ad8", "crown", 4)),
  caiquan1: paper,
  caiquan2: stone,
  caiquan3: scissors,
  qy_baowu: thing("bag", 4),
  qy_xingshang: marked("bag", 5, "商"),
  qy_huichun: thing("potion", 2),
  qy_qumeng: small(incense),
  qy_timu: marked("scroll", 1, "?"),
  qy_qiyu: thing("lantern", 0),
  qy_baoxiang: thing("chest", 4),
  qy_caiquan: small(pen => placed(pen, 0, -14, 0.9, 0, () => fist(pen))),
  qy_yaoshi: thing("key", 4),
  bg_chumeng: sized(750, tallest, departure),
  bg_liefeng: sized(750, tallest, tornSky),
  img_yuechuan: sized(720, 190, boat),
  sbtn_huichun: sign("potion", 2, "回春药"),
  sbtn_qumeng: sign(incense, 5, "驱梦香"),
  sbtn_xingshang: sign("bell", 4, "唤行商"),
  sbtn_maoxian: sign("bag", 3, "商店"),
  sbtn_zhufu: sign("star", 1, "祝福"),
  sbtn_mengbang: sign("cup", 4, "排行"),
  sbtn_mubiao: sign("chest", 0, "目标"),
  img_mengyuan: sized(680, 262, duel),
  img_cuo: sized(44, 44, cross),
  liefeng_huanjing: hub({ title: "幻境", mood: "thunder", thing: "mirror", tint: 3 }),
  liefeng_baoshi: hub({ title: "宝石副本", mood: "river", thing: "crystal", tint: 1 }),
  liefeng_mojin: hub({ title: "摸金寻宝", mood: "desert", thing: "lamp", tint: 4 }),
  img_mengti: met(
    "dream scholar",
    {
      kind: "beast",
      hat: "scholar",
      outfit: "robe",
      weapon: "fan",
      eyes: "gentle",
      skin: "#f2e6d6",
      hairColor: "#f2e6d6",
      beard: "none",
      mark: "none",
    },
    [["book", 1, 18, 176, 0.5]],
  ),
  img_mengyu: met(
    "dream lantern",
    {
      kind: "human",
      woman: true,
      old: false,
      hat: "hood",
      outfit: "cape",
      weapon: "lantern",
      eyes: "smiling",
      mouth: "smile",
      beard: "none",
      mark: "none",
      skin: "#ffe3cc",
      hairColor: "#8a63c9",
      cloth: "#7a5fc0",
    },
    [],
  ),
  img_mengquan: met(
    "dream child",
    {
      kind: "beast",
      hat: "straw",
      outfit: "robe",
      weapon: "gourd",
      eyes: "round",
      mouth: "grin",
      skin: "#f0a850",
      hairColor: "#f0a850",
      beard: "none",
      mark: "none",
    },
    [],
  ),
  img_mengshang: met(
    "dream trader",
    {
      kind: "human",
      woman: false,
      old: false,
      hat: "rabbit",
      outfit: "fur",
      weapon: "gourd",
      eyes: "smiling",
      mouth: "open",
      beard: "none",
      mark: "none",
      cloth: "#2f8a8f",
    },
    [["bag", 4, 170, 150, 0.62]],
  ),
  img_mengxiang: met("", {}, [["chest", 4, 58, 64, 1.5]]),
};
