/*
 * Paints everything for the telling of fortunes: the night terrace, the frames and bands of the
 * star chart, the lines between stars, the diviners and the fates. Stars, constellations and chart
 * rings are shared helpers that take their place and strength from the caller. Some results are
 * bare sketches whose size the user of the table chooses, others are drawings with a fixed size.
 * Fates are not listed at all; their drawings are made on request from an icon's name. The
 * painters work from back to front, so moving a call changes what covers what.
 */
import {
  apart,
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
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { portrait } from "../heroes/portrait";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, peak } from "../landscapes/parts";
import { qualities } from "../palette";
import { lantern } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";

// A terrace above the clouds where fortunes are told: night, stars, and the charts of those who watched them before.

const ink = { gold: "#f3d48a", line: "#c9a65c", night: "#141a4a", deep: "#0b0f2e", star: "#fff6d6" } as const;

/** Stars, a few of them with rays. */
function scatterStars(pen: Pen, dice: Dice, count: number, width: number, height: number): void {
  // The three draws are made in one fixed order and kept, because a star with rays needs the same
  // place and size again. Index 0 counts as a multiple of 23, so even a small field gets one: 480
  // stars give 21 with rays, 26 give two.
  for (let index = 0; index < count; index++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(0.5, 1.9)];
    flat(pen, disc(x, y, size), clear(ink.star, dice.between(0.3, 0.95)));
    if (index % 23 === 0) flat(pen, star(x, y, size * 5, size, 4), clear(ink.star, 0.85));
  }
}

/** Constellations as old charts draw them: rings joined by thin lines, in parts of a square of 100. */
const constellations = {
  dipper: [
    [4, 30],
    [22, 20],
    [38, 28],
    [52, 40],
    [58, 66],
    [88, 74],
    [94, 46],
  ],
  hook: [
    [10, 10],
    [20, 34],
    [16, 58],
    [34, 80],
    [60, 84],
    [76, 66],
  ],
  bird: [
    [6, 50],
    [30, 38],
    [50, 50],
    [72, 26],
    [94, 34],
  ],
  gate: [
    [12, 84],
    [20, 30],
    [50, 12],
    [82, 32],
    [86, 82],
  ],
} as const;

function constellation(
  pen: Pen,
  name: keyof typeof constellations,
  x: number,
  y: number,
  size: number,
  alpha: number,
): void {
  // Parts of 100 become pixels here: the dipper's point 52, 40 at a corner of 60, 90 and a size of
  // 300 lands on 216, 210. The path is left open, so the last star is not joined to the first.
  const points = constellations[name].map(([px, py]) => [x + (px / 100) * size, y + (py / 100) * size]);
  const path = svg(`M${points.map(point => point.join(" ")).join(" L")}`);
  // The line thins with the size but never below 1, which is reached at a size of 130.
  scratch(pen, path, Math.max(1, size / 130), clear(ink.gold, alpha * 0.55));
  for (const [px, py] of points) {
    const radius = size / 42;
    glow(pen, px, py, radius * 5, "#ffe9b0", alpha * 0.6);
    // The stars are brighter than the lines by a factor of 1.6, so the cap is needed as soon as
    // alpha passes 0.625.
    flat(pen, disc(px, py, radius), clear(ink.star, Math.min(1, alpha * 1.6)));
    scratch(pen, disc(px, py, radius * 1.9), 1, clear(ink.gold, alpha * 0.8));
  }
}

/** The rings of a star chart with their marks, as the brass plates of observatories have them. */
function chartRings(pen: Pen, x: number, y: number, radius: number, alpha: number): void {
  // The rings at 0.5 and 0.78 also bound the twelve short lines and almost touch the blue circle,
  // which comes as near as 0.496 and as far as 0.784 from the centre. Change these shares
  // together.
  for (const [share, line] of [
    [1, 2.4],
    [0.95, 1],
    [0.78, 1.4],
    [0.54, 1],
    [0.5, 2],
  ])
    scratch(pen, disc(x, y, radius * share), line, clear(ink.gold, alpha));
  // Marks stand 5 degrees apart, and every sixth, so every 30 degrees, is longer and thicker. The
  // remainder is 0 for those, which picks the second pair.
  for (let mark = 0; mark < 72; mark++) {
    const [inner, line] = mark % 6 ? [0.965, 1] : [0.87, 1.8];
    placed(pen, x, y, 1, mark * 5, () =>
      scratch(pen, svg(`M0 ${-radius * inner} V${-radius}`), line, clear(ink.gold, alpha)),
    );
  }
  // The extra 15 degrees put each dividing line halfway between two long marks.
  for (let house = 0; house < 12; house++)
    placed(pen, x, y, 1, house * 30 + 15, () =>
      scratch(pen, svg(`M0 ${-radius * 0.5} V${-radius * 0.78}`), 1.2, clear(ink.gold, alpha * 0.8)),
    );
  // the ecliptic lies askew
  scratch(pen, disc(x + radius * 0.12, y - radius * 0.08, radius * 0.64), 1.4, clear("#9fc4ff", alpha * 0.9));
}

/** An armillary sphere on its stand, dark against the sky. */
function armillary(pen: Pen, x: number, foot: number, size: number): void {
  // The foot of the stand is the origin, so the stand and the sphere, whose centre is 122 above
  // it, grow together with size.
  placed(pen, x, foot, size, 0, () => {
    const brass: [string, string] = ["#e9bd6c", "#7d4c34"];
    const edge = { line: 3, lineColor: "#1c1236", depth: 3, shade: 0.35 };
    solid(pen, svg("M-52 0 L-40 -22 H40 L52 0 Z"), brass, edge);
    solid(pen, svg("M-9 -20 L-6 -62 H6 L9 -20 Z"), brass, edge);
    glow(pen, 0, -122, 84, "#ffd88a", 0.4);
    for (const [wide, turn] of [
      [62, 0],
      [22, 24],
      [62, 90],
      [26, -52],
    ]) {
      const ring = disc(0, -122, 62, wide === 62 ? 62 : wide, turn);
      // The dark stroke goes first and is 4 wider, leaving an outline of 2 on both sides of the
      // brass. Outlining each ring in turn lets a later ring cross visibly over an earlier one.
      scratch(pen, ring, 9, "#1c1236");
      scratch(pen, ring, 5, turn === 90 ? "#b07b45" : "#f0c877");
    }
    solid(pen, disc(0, -122, 13), ["#fff6cf", "#f0a94a"], { ...edge, line: 2 });
  });
}

/** Where the floor of the terrace begins. Low phones show the picture from 291 on. */
const floor = 1060;

/** The place where diviners sit: the whole sky above, and the terrace below it. */
const terrace: Sketch = (pen, width, height) => {
  // Many places below are plain numbers for a picture 750 wide: the lanterns at 196 and 554 and
  // the spheres at 52 and 698 mirror each other only at that width.
  const dice = new Dice("terrace");
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#070a26", "#10184e", "#222b76", "#463c90", "#8a5a9c", "#38285e", "#1b1440"),
  );
  // the river of stars
  apart(pen, () => {
    // From here x runs along the river and y across it, with the origin in its middle; the turn is
    // about 35 degrees. The moved axes must not outlast this call, as the charts and the moon
    // below are placed in picture coordinates.
    pen.translate(width * 0.5, 600);
    pen.rotate(-0.62);
    for (const [wide, color, alpha] of [
      [240, "#6f7be0", 0.2],
      [150, "#b79af0", 0.2],
      [70, "#ffe2d0", 0.18],
    ] as const)
      for (let part = -8; part <= 8; part++)
        glow(pen, part * 92 + dice.between(-30, 30), dice.between(-34, 34), wide, color, alpha);
    for (let index = 0; index < 520; index++) {
      // Adding three rolls crowds the stars around the middle of the river. For rolls from 0 to 1
      // the sum less 1.5 lies between -1.5 and 1.5, so a star strays at most 195 to either side,
      // and seldom that far.
      const away = (dice.roll() + dice.roll() + dice.roll() - 1.5) * 130;
      flat(pen, disc(dice.between(-760, 760), away, dice.between(0.4, 1.5)), clear(ink.star, dice.between(0.25, 0.85)));
    }
  });
  scatterStars(pen, dice, 480, width, floor);
  chartRings(pen, width / 2, 630, 300, 0.3);
  constellation(pen, "dipper", 60, 90, 300, 0.5);
  constellation(pen, "hook", 480, 110, 190, 0.45);
  constellation(pen, "gate", 30, 430, 130, 0.4);
  constellation(pen, "bird", 560, 700, 160, 0.4);
  // the moon
  glow(pen, 620, 500, 150, "#cfd8ff", 0.35);
  // The light's centre lies 12 to the left of and above the moon's. Its radius of 58 still covers
  // the far edge, about 53 away.
  flat(pen, disc(620, 500, 36), radial(pen, 608, 488, 58, "#fffdf0", "#f5e6c0", "#d9c6e8"));
  for (const [x, y, radius] of [
    [608, 508, 8],
    [634, 492, 6],
    [626, 518, 4],
  ])
    flat(pen, disc(x, y, radius), "rgba(150,130,190,.28)");
  const look = { lit: "#5d5aa6", shaded: "#2c2a68", mist: "#8a6fae", leaves: "#3a4a7e" };
  for (const [x, wide, tall] of [
    [40, 170, 230],
    [710, 180, 250],
    [160, 110, 130],
    [592, 120, 150],
  ])
    peak(pen, dice, x, floor - 90, wide, tall, look);
  for (let row = 0; row < 4; row++)
    for (let bank = 0; bank < 4; bank++)
      cloudBank(pen, dice, bank * 240 + dice.between(-60, 60), floor - 136 + row * 34, 400, "#8f7cc4", 0.42);
  // the terrace with its railing
  const edgeOf = (y: number): string => `M0 ${y} Q${width / 2} ${y - 34} ${width} ${y} V${height} H0 Z`;
  flat(pen, svg(edgeOf(floor)), "#14103a");
  // Drawn 8 lower over the dark shape, the lit floor leaves a dark rim along its edge.
  flat(pen, svg(edgeOf(floor + 8)), downwards(pen, floor, height, "#5b4d8c", "#322a68", "#1b1544", "#120d30"));
  for (let post = 0; post < 9; post++) {
    const x = 16 + post * 90;
    // The sine lets the posts follow the curved floor closely: near the middle, at x 376, a post
    // stands 17 higher than one at the very edge would.
    const y = floor + 2 - Math.sin((x / width) * Math.PI) * 17;
    solid(pen, rounded(x - 8, y - 66, 16, 70, 4), ["#8d7ab8", "#4a3d7c"], { line: 3, lineColor: "#14103a", depth: 3 });
    solid(pen, disc(x, y - 70, 9), ["#ffe3a0", "#b97b45"], { line: 3, lineColor: "#14103a", depth: 2 });
  }
  for (const y of [floor - 50, floor - 24]) {
    // The ends lie 10 beyond the picture so that the ends of the strokes stay out of sight. From y
    // + 4 at the sides to y - 13 in the middle the rail rises by the same 17 as the floor, and it
    // must change with it.
    const rail = svg(`M-10 ${y + 4} Q${width / 2} ${y - 30} ${width + 10} ${y + 4}`);
    scratch(pen, rail, 11, "#14103a");
    scratch(pen, rail, 6, "#7564a4");
  }
  for (const x of [196, 554]) lantern(pen, x, floor - 80, 1.4, 0.8);
  armillary(pen, 52, floor + 24, 0.62);
  armillary(pen, 698, floor + 24, 0.62);
  chartRings(pen, width / 2, 1400, 330, 0.14);
};

/** A plate of night sky in a frame of brass lines, for what lies on a chart. */
const chart: Sketch = (pen, width, height) => {
  // Each plate lies inside the one before and leaves a border of it: shadow, dark rim, gold rim,
  // then the field. The heights shrink more than the widths, which leaves the shadow room below.
  flat(pen, rounded(1, 3, width - 2, height - 4, 16), "rgba(4,4,24,.5)");
  flat(pen, rounded(1, 1, width - 2, height - 4, 16), "#3a2a52");
  flat(pen, rounded(2.5, 2.5, width - 5, height - 7, 15), downwards(pen, 0, height, "#ffe9b4", "#b98546"));
  const field = rounded(6, 6, width - 12, height - 14, 12);
  flat(pen, field, downwards(pen, 0, height, "#20276a", "#151a4c"));
  scratch(pen, rounded(11, 11, width - 22, height - 24, 8), 1.4, clear(ink.gold, 0.45));
  // The stars sit 10 inside the field on both axes. The lower ones use height - 18 because the
  // field ends at height - 8, not at height - 6 as it does at the side.
  for (const [x, y] of [
    [16, 16],
    [width - 16, 16],
    [16, height - 18],
    [width - 16, height - 18],
  ])
    flat(pen, star(x, y, 7, 2, 4), clear(ink.gold, 0.95));
};

/** The same without its own light: a band that carries words. */
const band: Sketch = (pen, width, height) => {
  // The corner radius is half the body's height, so the ends are half circles, though the colour
  // has faded to nothing there.
  const body = rounded(0, 4, width, height - 8, (height - 8) / 2);
  flat(pen, body, linear(pen, [0, 0, width, 0], clear(ink.deep, 0), clear(ink.deep, 0.85), clear(ink.deep, 0)));
  for (const y of [5, height - 5])
    scratch(
      pen,
      svg(`M${width * 0.08} ${y} H${width * 0.92}`),
      1.6,
      // a line that fades on both sides
      clear(ink.gold, 0.6),
    );
};

/** An empty place on the chart: a ring that waits for a star. */
const place: Sketch = (pen, width, height) => {
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 4];
  flat(pen, disc(x, y, radius), radial(pen, x, y, radius, clear("#34409a", 0.85), clear(ink.deep, 0.8)));
  scratch(pen, disc(x, y, radius), 2.4, clear(ink.gold, 0.85));
  scratch(pen, disc(x, y, radius - 7), 1, clear(ink.gold, 0.45));
  // The ticks run from 1 to 7 inside the outer ring and so end exactly on the inner one, which is
  // drawn at radius - 7.
  for (let mark = 0; mark < 12; mark++)
    placed(pen, x, y, 1, mark * 30, () =>
      scratch(pen, svg(`M0 ${-radius + 1} V${-radius + 7}`), 1.4, clear(ink.gold, 0.7)),
    );
};

/** The ways of two stars to the place where they meet; they shine when both are there. */
const ways =
  (isLit: boolean): Sketch =>
  (pen, width, height) => {
    // Lit and unlit share all positions and differ only in strokes and colours, so the two
    // pictures can be exchanged in place.
    const [top, low] = [height * 0.06, height - 10];
    for (const side of [0, 1]) {
      const from = side ? width - 8 : 8;
      // The control point is straight above the start, so each way leaves its star upright and
      // then bends to the shared point in the middle.
      const way = svg(`M${from} ${low} Q${from} ${height * 0.3} ${width / 2} ${top}`);
      if (isLit)
        for (const [line, alpha] of [
          [22, 0.16],
          [10, 0.35],
        ])
          scratch(pen, way, line, clear("#ffd76a", alpha));
      scratch(pen, way, isLit ? 4 : 2, isLit ? "#fff3c4" : clear(ink.gold, 0.45));
      // Sideways steps are in pixels but heights are shares of the picture, so the stars stay near
      // the curves only around the size in use. At a width of 360 the upper pair stands at 118 and
      // 242.
      for (const [x, y] of [
        [from + (side ? -6 : 6), height * 0.62],
        [from + (side ? -44 : 44), height * 0.34],
        [from + (side ? -110 : 110), height * 0.155],
      ]) {
        if (isLit) glow(pen, x, y, 22, "#ffe9b0", 0.8);
        flat(pen, star(x, y, isLit ? 12 : 8, isLit ? 4 : 2.6, 4), isLit ? "#fffbe6" : clear(ink.gold, 0.7));
      }
    }
  };

/** The ring of light around the diviner who is there. */
const moonRing: Sketch = (pen, width, height) => {
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2];
  // The transparent stops in front keep the middle empty, so that the light shows only towards the
  // rim and the diviner stays clear.
  flat(
    pen,
    disc(x, y, radius),
    radial(
      pen,
      x,
      y,
      radius,
      ...[clear("#fff2b0", 0), clear("#fff2b0", 0), clear("#fff2b0", 0)],
      clear("#ffe07a", 0.9),
      clear("#ffb53a", 0),
    ),
  );
  // At 150 wide this ring has a radius of 60, while a diviner 112 wide fills 54; laid over the
  // same centre, it leaves a gap of 6.
  scratch(pen, disc(x, y, radius * 0.8), 4, "#ffe9a0");
  for (let ray = 0; ray < 8; ray++)
    placed(pen, x, y, 1, ray * 45, () => flat(pen, star(0, -radius * 0.8, 8, 2.4, 4), "#fffbe8"));
};

/** A diviner in a round window of the night. */
const diviner =
  (id: string, camp: number, name: string): Sketch =>
  (pen, width, height) => {
    const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 2];
    flat(pen, disc(x, y, radius), "#2a1c4a");
    flat(pen, disc(x, y, radius - 1.5), downwards(pen, 0, height, "#ffefb8", "#b47a40"));
    // The portrait is given the full width and height and only cut to the circle, so it is not
    // made smaller to fit the window.
    inside(pen, disc(x, y, radius - 6), () => portrait(id, camp, name)(pen, width, height));
    scratch(pen, disc(x, y, radius - 6), 1.6, "#4a2142");
  };

/** What shines in a fate, by its quality: the middle and the edge of its piece of night. */
const nights = [
  ["#4fae7a", "#0f3a3c"],
  ["#4f86e0", "#12235e"],
  ["#9a63d8", "#2a1258"],
  ["#f0a040", "#4a1a30"],
  ["#f0655a", "#480f2c"],
] as const;

/** A fate: its sign within a ring of stars. */
const fate =
  (sign: GlyphName, quality: number): Sketch =>
  (pen, width, height) => {
    // Quality has to be a whole number from 0 to 4, since it picks the entry in both nights and
    // qualities.
    const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 2];
    const [middle, edge] = nights[quality];
    const { light } = qualities[quality as 0 | 1 | 2 | 3 | 4];
    flat(pen, disc(x, y + 1.5, radius), "rgba(20,10,40,.55)");
    flat(pen, disc(x, y, radius), "#3a2445");
    flat(pen, disc(x, y, radius - 1.6), downwards(pen, 0, height, "#fff3c8", lighter(middle, 0.2), "#8a5630"));
    const field = disc(x, y, radius - 5);
    flat(pen, field, radial(pen, x, y - 4, radius, lighter(middle, 0.25), middle, edge, darker(edge, 0.35)));
    inside(pen, field, () => {
      // Each pair of sign and quality names its own dice, so a fate's sky does not depend on which
      // fates were drawn before it.
      const dice = new Dice(`fate ${sign} ${quality}`);
      scatterStars(pen, dice, 26, width, height);
      // Higher qualities get more rays: 2 at quality 0, 8 at quality 3, 10 at quality 4, spread
      // evenly over the circle.
      for (let ray = 0; ray < quality * 2 + 2; ray++)
        placed(pen, x, y, 1, (ray * 360) / (quality * 2 + 2), () =>
          flat(pen, svg(`M0 0 L-5 ${-radius} L5 ${-radius} Z`), clear(light, 0.22)),
        );
      glow(pen, x, y, radius * 0.78, lighter(light, 0.5), 0.75);
    });
    scratch(pen, disc(x, y, radius - 8.5), 1, clear(ink.star, 0.5));
    // There is one star more than the quality, centred on the lowest point of the ring, because
    // 180 turns them downwards. Quality 3 gives four, at 141, 167, 193 and 219 degrees.
    for (let point = 0; point <= quality; point++)
      placed(pen, x, y, 1, (point - quality / 2) * 26 + 180, () =>
        flat(pen, star(0, -radius + 6, 6, 2.2, 4), "#fffbe6"),
      );
    // At 90 wide the sign's square of 100 shrinks to 52.2 and is centred sideways, but sits 1.8
    // above the middle, away from the stars below. The tint is the same for all fates; quality
    // shows in the night around it.
    placed(pen, x - width * 0.29, y - height * 0.31, (width * 0.58) / 100, 0, () => glyphs[sign](pen, tints[4]));
  };

/** A fate's icon by its name: "fate_sword_3" is the brightest sword. */
export function fateDrawing(icon: string): Drawing | undefined {
  // A name that does not match gives an empty list, so sign stays undefined and so does the
  // result. The check for an own key matters because "fate_constructor_1" matches the pattern too,
  // and a plain lookup would find the inherited constructor.
  const [, sign, quality] = /^fate_([a-z]+)_(\d)$/.exec(icon) ?? [];
  return sign && Object.hasOwn(glyphs, sign) ? sized(90, 90, fate(sign as GlyphName, Number(quality))) : undefined;
}

export const divinationSketches: Record<string, Sketch> = {
  bg_guanxing: terrace,
  di_xingtu: chart,
  di_xingdai: band,
  img_xingwei: place,
};

/**
 * The position in this list becomes part of the key: the stargazer is zbs2 and the ring is zbs2_1.
 * Add people at the end, because an entry put in between would give those after it other keys.
 */
const people: [id: string, camp: number, name: string][] = [
  ["coinboy", 2, ""],
  ["wanderer", 1, "相"],
  ["stargazer", 5, ""],
  ["turtle", 3, "婆"],
  ["secret", 4, "老"],
];

/** The diviners, each with the ring that shows who is there; and how stars meet. */
export const divinationDrawings: Record<string, Drawing> = {
  ...Object.fromEntries(
    people.flatMap(([id, camp, name], index) => [
      [`zbs${index}`, sized(112, 112, diviner(id, camp, name))],
      [`zbs${index}_1`, sized(150, 150, moonRing)],
    ]),
  ),
  img_xian1: sized(360, 230, ways(true)),
  img_xian2: sized(360, 230, ways(false)),
};
