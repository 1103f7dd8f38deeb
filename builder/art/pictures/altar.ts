/*
 * Paints the large altar scene and its smaller pictures: a silhouette of light, element lamps and
 * round camp signs. Nothing is painted on import; the drawings carry sketches that run once
 * somebody hands them a pen. Each sketch paints from back to front, so the order of calls decides
 * what covers what. The scene lays sky, peaks, dragon, ground, pillars and basin over each other
 * with clouds in between, and its fixed coordinates count on a page 750 wide. The dragon's body
 * and head take place, size and colour from their caller, so they also work outside this scene.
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
  linear,
  mix,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, peak } from "../landscapes/parts";
import { nightSky } from "../story/scenery";
import { camps } from "./camps";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The altar of the dragon god: a jade basin high in the mountains, and the dragon who listens to wishes there.

const basin = { x: 375, y: 900 };
/**
 * Share of its height that a circle keeps when it lies on the ground: radius 430 reaches only 129
 * up and down.
 */
const flatness = 0.3;
const line = "#0c2430";
const gold = "#ffd98a";

interface Spot {
  x: number;
  y: number;
}

/** Points along a soft line through all of these. */
function along(spots: readonly Spot[], steps: number): Spot[] {
  // Past either end the outermost spot stands in for the missing neighbour, so the line starts and
  // stops exactly on the outer spots. There has to be at least one spot.
  const at = (index: number): Spot => spots[Math.min(spots.length - 1, Math.max(0, index))];
  return Array.from({ length: steps + 1 }, (_, step) => {
    const way = (step / steps) * (spots.length - 1);
    // Without the limit the last step would begin a stretch that does not exist. With seven spots
    // and 230 steps, step 230 gives way 6, index 5 and t 1, which is the seventh spot itself.
    const index = Math.min(spots.length - 2, Math.floor(way));
    const t = way - index;
    const soft = (key: keyof Spot): number => {
      const [a, b, c, d] = [-1, 0, 1, 2].map(next => at(index + next)[key]);
      // A Catmull-Rom curve from b to c: t 0 yields b and t 1 yields c, while a and d only bend
      // the way between them, so stretches join without a kink.
      return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    };
    return { x: soft("x"), y: soft("y") };
  });
}

/** The dragon's body from the tail on: rings with scales, a pale belly and a crest. */
export function body(pen: Pen, spots: readonly Spot[], thick: (way: number) => number, color: string): void {
  // The same rings are walked twice, first for dark discs and fins, then for coloured discs. In a
  // single pass the dark edge of each ring would cover the colour of the ring before it.
  const rings = along(spots, 230);
  const size = (index: number): number => thick(index / (rings.length - 1));
  for (const [index, { x, y }] of rings.entries()) {
    const before = rings[Math.max(0, index - 1)];
    // Direction from the previous ring, in degrees. The first ring is its own predecessor, so both
    // differences are 0 and it is not turned.
    const turn = (Math.atan2(y - before.y, x - before.x) * 180) / Math.PI;
    const radius = size(index);
    // Fins are drawn for a ring of radius 30 and scaled to the real one. They start inside the
    // ring, at -24, so the second walk hides their roots.
    if (index % 6 === 0)
      placed(pen, x, y, radius / 30, turn, () => {
        const fin = svg("M-22 -24 Q-10 -58 -34 -66 Q14 -62 22 -24 Z");
        scratch(pen, fin, 7, line);
        flat(pen, fin, linear(pen, [0, -66, 0, -24], "#fff0b0", "#f0913a"));
      });
    flat(pen, disc(x, y, radius + 4), line);
  }
  for (const [index, { x, y }] of rings.entries()) {
    const before = rings[Math.max(0, index - 1)];
    const turn = (Math.atan2(y - before.y, x - before.x) * 180) / Math.PI;
    placed(pen, x, y, size(index) / 30, turn, () => {
      // The colours run across the ring and turn with it, which keeps the pale belly opposite the
      // fins however the body winds. Later rings lie on earlier ones, so where coils cross, the
      // part nearer to the head is in front.
      flat(
        pen,
        disc(0, 0, 30),
        linear(pen, [0, -30, 0, 30], lighter(color, 0.5), color, darker(color, 0.35), "#f4e2b0", "#c9a05a"),
      );
      // Scales and belly folds alternate: rings 0, 4 and 8 get a scale, rings 2, 6 and 10 a fold.
      if (index % 4 === 0) scratch(pen, svg("M6 -25 Q22 -4 8 14"), 2.4, clear(line, 0.4));
      if (index % 4 === 2) scratch(pen, svg("M12 14 Q16 22 8 28"), 2.4, clear("#7a4a1a", 0.45));
    });
  }
}

/** His head from the front, as he bends down to whoever stands before the altar. */
export function head(pen: Pen, x: number, y: number, size: number, color: string): void {
  // Draws the same half twice, the first time mirrored, so paths inside describe one side only.
  // Save and restore keep the flip away from whatever is drawn next.
  const both = (draw: () => void): void => {
    for (const side of [-1, 1]) {
      pen.save();
      pen.scale(side, 1);
      draw();
      pen.restore();
    }
  };
  placed(pen, x, y, size, 0, () => {
    const mane = ["#f08a3a", "#ffb45a", "#ffdc8a"];
    both(() => {
      // The outer tuft takes the first two colours of the mane and the inner one the last two, so
      // a further tuft needs a further colour.
      for (const [index, path] of [
        "M30 -20 Q110 -50 150 -10 Q112 -12 104 10 Q140 12 150 50 Q110 36 92 50 Q112 68 104 104 Q76 70 40 70 Z",
        "M28 -10 Q84 -30 116 0 Q90 4 86 22 Q108 30 108 58 Q84 44 70 54 Q82 70 74 92 Q54 66 30 66 Z",
      ].entries())
        solid(pen, svg(path), [mane[index + 1], mane[index]], { line: 4, lineColor: line, depth: 4 });
      const horn = svg("M18 -50 Q30 -104 78 -126 Q66 -104 74 -92 Q92 -96 104 -108 Q96 -74 62 -70 Q46 -62 42 -40 Z");
      solid(pen, horn, ["#fff6d8", "#d99a4a"], { line: 4, lineColor: line, depth: 4 });
      solid(pen, svg("M40 -30 Q78 -46 90 -26 Q72 -10 48 -8 Z"), color, { line: 4, lineColor: line, depth: 4 });
    });
    // The face follows mane, horns and ears to cover their inner ends, and precedes eyes, nostrils
    // and whiskers, which lie on top of it.
    const face = svg(
      "M0 -62 Q46 -60 54 -22 Q58 6 40 26 Q50 62 30 84 Q14 98 0 98 Q-14 98 -30 84 Q-50 62 -40 26 Q-58 6 -54 -22 Q-46 -60 0 -62 Z",
    );
    solid(pen, face, [lighter(color, 0.45), darker(color, 0.2)], { line: 5, lineColor: line, depth: 8 });
    flat(pen, svg("M0 -52 Q16 -30 12 10 Q8 40 0 44 Q-8 40 -12 10 Q-16 -30 0 -52 Z"), clear("#fff6d0", 0.4));
    both(() => {
      solid(pen, svg("M12 -18 Q34 -40 52 -28 Q42 -14 18 -8 Z"), "#ffdc8a", { line: 3, lineColor: line, depth: 2 });
      flat(pen, svg("M14 -6 Q30 -22 44 -10 Q34 6 18 4 Z"), line);
      flat(pen, svg("M18 -5 Q30 -16 40 -8 Q32 2 20 1 Z"), "#fff2a0");
      flat(pen, disc(29, -7, 3, 6), "#3a1a0c");
      solid(pen, disc(17, 54, 12, 9), lighter(color, 0.3), { line: 3, lineColor: line, depth: 2 });
      flat(pen, disc(18, 57, 5, 3.4), line);
      for (const [path, wide] of [["M30 62 Q96 76 104 138 Q110 176 146 182", 7]] as const) {
        // The dark line is 5 wider than the coloured one over it, which leaves an edge of 2.5 on
        // either side.
        scratch(pen, svg(path), wide + 5, line);
        scratch(pen, svg(path), wide, "#ffd27a");
      }
      flat(pen, svg("M18 78 L24 96 L30 76 Z"), "#fffaf0");
    });
    scratch(pen, svg("M-32 74 Q0 92 32 74"), 4, line);
    solid(pen, svg("M-18 94 Q0 140 18 94 Q0 104 -18 94 Z"), ["#ffdc8a", "#f08a3a"], {
      line: 4,
      lineColor: line,
      depth: 3,
    });
  });
}

/** A pillar with a lamp of jade on it. */
function pillar(pen: Pen, x: number, foot: number, size: number): void {
  // Heights count upwards from the foot at 0 and are therefore negative. The lamp's tip at -436
  // stands about 314 pixels above the foot at size 0.72.
  placed(pen, x, foot, size, 0, () => {
    const stone: [string, string] = ["#a9d0c0", "#33686a"];
    const look = { line: 4, lineColor: line, depth: 7 };
    solid(pen, rounded(-34, -330, 68, 330, 8), stone, look);
    for (const y of [-270, -190, -110])
      scratch(pen, svg(`M-34 ${y} Q0 ${y + 34} 34 ${y - 20}`), 11, clear("#e8b45a", 0.85));
    solid(pen, rounded(-50, -18, 100, 34, 8), stone, look);
    solid(pen, rounded(-48, -350, 96, 26, 8), ["#ffe3a0", "#b9752f"], look);
    glow(pen, 0, -392, 120, "#8affd8", 0.6);
    solid(pen, svg("M-24 -352 Q-40 -396 0 -436 Q40 -396 24 -352 Z"), ["#e8fff4", "#3fc7a0"], look);
  });
}

/** The round altar with its basin of light. */
function bowl(pen: Pen): void {
  const lying = (radius: number, drop = 0) => disc(basin.x, basin.y + drop, radius, radius * flatness);
  // From the widest and lowest step to the narrowest and highest, since each one covers the middle
  // of the step before.
  for (const [radius, drop, top, bottom] of [
    [430, 96, "#3f7a78", "#173a46"],
    [370, 54, "#62a097", "#23545a"],
    [310, 14, "#9fd2bd", "#3c7874"],
  ] as const) {
    flat(pen, lying(radius + 5, drop + 34), line);
    // The side of a step is its own ellipse moved 28 down; the top painted over it leaves just the
    // front visible.
    flat(pen, lying(radius, drop + 28), bottom);
    scratch(pen, lying(radius, drop), 7, line);
    flat(
      pen,
      lying(radius, drop),
      downwards(pen, basin.y + drop - radius * flatness, basin.y + drop + radius * flatness, darker(top, 0.25), top),
    );
    scratch(pen, lying(radius - 14, drop), 4, clear(gold, 0.8));
  }
  flat(pen, lying(246, 8), line);
  flat(pen, lying(240, 10), radial(pen, basin.x, basin.y + 10, 240, "#f4ffe8", "#8af5d0", "#2fa8a0", "#12606e"));
  for (const radius of [60, 118, 176]) scratch(pen, lying(radius, 12), 3, clear("#f4fff0", 0.55));
  for (let sign = 0; sign < 16; sign++) {
    const turn = (sign / 16) * Math.PI * 2;
    // Radius 274 lies between the rim of the light at 246 and the edge of the top step at 310. The
    // height is flattened like the steps: the star a quarter of the way round stands at 375 and
    // about 996.
    const [x, y] = [basin.x + Math.cos(turn) * 274, basin.y + 14 + Math.sin(turn) * 274 * flatness];
    flat(pen, star(x, y, sign % 2 ? 7 : 12, 4, 4), "#fff0b8");
  }
  glow(pen, basin.x, basin.y - 30, 300, "#a0ffe0", 0.4);
}

const altar: Sketch = (pen, width, height) => {
  // Sky, peaks, clouds and motes share this one dice, so an additional throw anywhere changes what
  // the later ones get.
  const dice = new Dice("dragon altar");
  nightSky(pen, dice, 1000, ["#0a1c38", "#123e58", "#1f7478", "#63b598", "#f2dc9c"], 130);
  glow(pen, 375, 470, 430, "#fff2b8", 0.5);
  for (const [x, wide, tall] of [
    [40, 260, 460],
    [720, 280, 500],
    [190, 170, 250],
    [590, 170, 280],
  ])
    peak(pen, dice, x, 880, wide, tall, { lit: "#3f8a84", shaded: "#154a58", mist: "#8fd0b8", leaves: "#1f6a60" });
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(-20, width + 20), 700 + bank * 22, dice.between(260, 440), "#a8dcc8", 0.45);
  const jade = "#2fae8c";
  // From the tail on, as the body expects. The first spot lies beyond the right border, which
  // keeps the tail's end out of sight, and the last lies behind the head, which hides where the
  // body stops.
  const coils = [
    { x: 820, y: 690 },
    { x: 640, y: 600 },
    { x: 380, y: 650 },
    { x: 130, y: 600 },
    { x: 80, y: 440 },
    { x: 190, y: 320 },
    { x: 375, y: 390 },
  ];
  // Grows from 18 at the tail to 50 at four fifths of the way and stays there up to the head; at
  // 0.4 it is about 41.
  body(pen, coils, way => 18 + 32 * Math.sin(Math.min(1, way * 1.25) * (Math.PI / 2)), jade);
  // These clouds veil the lower coils. They have to come before the head, or they could drift over
  // it.
  for (let bank = 0; bank < 6; bank++)
    cloudBank(
      pen,
      dice,
      (bank / 5) * width,
      640 + (bank % 2) * 40,
      dice.between(200, 330),
      mix("#a8dcc8", "#ffffff", 0.3),
      0.5,
    );
  head(pen, 375, 412, 1.05, jade);
  // Covers whatever reaches below 880, such as the feet of the peaks. The clouds that follow
  // soften its straight upper edge.
  pen.fillStyle = downwards(pen, 860, height, "#2c6a6a", "#174450", "#0c2634", "#081a26");
  pen.fillRect(0, 880, width, height - 880);
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, (bank / 6) * width, 860 + (bank % 2) * 20, 380, "#5fa898", 0.7);
  for (const [x, foot, size] of [
    [92, 868, 0.72],
    [658, 868, 0.72],
  ])
    pillar(pen, x, foot, size);
  bowl(pen);
  // The lowest step's outline ends near 1160, so these banks at 1100 and 1126 lie before its front
  // and must follow the bowl.
  for (let bank = 0; bank < 6; bank++)
    cloudBank(pen, dice, (bank / 5) * width, 1100 + (bank % 2) * 26, dice.between(320, 480), "#2f6a6c", 0.7);
  for (let mote = 0; mote < 80; mote++) {
    const [x, y] = [dice.between(40, 710), dice.between(480, 1000)];
    glow(pen, x, y, dice.between(5, 12), "#c8ffe8", 0.45);
    flat(pen, disc(x, y, dice.between(1, 2.6)), "#f4fff0");
  }
};

/** What an element's lamp holds, by the number of the camp's pictures; yin and yang share one. */
const lamps = { shui: 1, huo: 0, feng: 2, lei: 3, yinyang: 5 } as const;

/** A lamp of the altar, and below it the same one lit. */
const lamp =
  (camp: number): Sketch =>
  (pen, width, height) => {
    // With a height of 260 the lamps are centred at 62 and 192. Each ends 56 below its centre, at
    // 118 of its 130, so neither reaches into the other's half.
    const half = height / 2;
    const { light, main, dark, sign } = camps[camp];
    for (const [top, lit] of [
      [0, false],
      [half, true],
    ] as const) {
      const [x, y, radius] = [width / 2, top + 62, 40];
      if (lit) glow(pen, x, y, 60, light, 0.9);
      solid(
        pen,
        svg(`M${x - 30} ${y + 30} Q${x} ${y + 48} ${x + 30} ${y + 30} L${x + 22} ${y + 56} H${x - 22} Z`),
        ["#ffe3a0", "#b9752f"],
        {
          line: 4,
          lineColor: line,
          depth: 4,
        },
      );
      flat(pen, disc(x, y, radius + 5), line);
      flat(
        pen,
        disc(x, y, radius),
        radial(pen, x - 10, y - 14, radius * 1.5, lit ? "#ffffff" : light, main, lit ? main : dark),
      );
      scratch(pen, disc(x, y, radius - 3), 3, clear(lit ? "#ffffff" : light, 0.8));
      // At half size, moving by -50 puts the point 50, 50 of the sign on the lamp's centre.
      placed(pen, x, y, 0.5, 0, () => {
        pen.translate(-50, -50);
        sign(pen);
      });
      flat(pen, disc(x - 14, y - 22, 11, 6, -0.6), clear("#ffffff", 0.75));
    }
  };

/** The numbers of the camps' pictures: moon and sun have changed places there. */
const pictures = [0, 1, 2, 3, 5, 4, 9];

/** A sign among the stars; the stars around it light up while it is chosen. */
const constellation =
  (camp: number, chosen: boolean): Sketch =>
  (pen, width) => {
    // The camp is a place in the list above, from 0 to 6, and not yet the number of a picture: 4
    // leads to 5, 5 to 4 and 6 to 9.
    const { light, main, dark, sign } = camps[pictures[camp]];
    const middle = width / 2;
    if (chosen) glow(pen, middle, middle, middle, light, 1);
    // The radius stays 16 short of the border to leave room for the glow and the stars on the rim.
    // The fill then hides the inner half of this dark line, and the thinner bright one runs along
    // its middle.
    scratch(pen, disc(middle, middle, middle - 16), 9, line);
    flat(
      pen,
      disc(middle, middle, middle - 16),
      radial(pen, middle, middle - 12, middle, chosen ? light : main, chosen ? main : dark, line),
    );
    scratch(pen, disc(middle, middle, middle - 16), 4, chosen ? "#fff6c8" : gold);
    for (let index = 0; index < 8; index++) {
      const turn = (index / 8) * Math.PI * 2;
      const size = index % 2 ? 5 : 9;
      flat(
        pen,
        star(middle + Math.cos(turn) * (middle - 16), middle + Math.sin(turn) * (middle - 16), size, size * 0.35, 4),
        "#fffbe0",
      );
    }
    // Scales with the picture: at a width of 130 the sign is drawn at 0.6 of its own size.
    placed(pen, middle, middle, (width / 130) * 0.6, 0, () => {
      pen.translate(-50, -50);
      sign(pen);
    });
  };

/** The signs of the camps as the altar has them; elsewhere they are called alike. */
export function altarDrawing(address: string): Drawing | undefined {
  // One digit is the camp and a 1 after it means chosen: img_job1 is camp 1 at rest, img_job11 the
  // same camp chosen. Other addresses leave camp undefined.
  const [, camp, chosen] = /longshenjitan\/img_job(\d)(1?)\.png$/.exec(address) ?? [];
  // Camp 0 passes this check, because it is still the text "0" here and not a number.
  return camp ? sized(130, 130, constellation(Number(camp), chosen === "1")) : undefined;
}

/** Somebody of whom only the light can be seen. */
const shape: Sketch = (pen, width, height) => {
  const middle = width / 2;
  glow(pen, middle, height * 0.5, height * 0.5, "#8affd8", 0.55);
  const cloak = svg(
    `M${middle} 96 Q${middle + 66} 108 ${middle + 74} ${height - 30} Q${middle} ${height - 4} ${middle - 74} ${height - 30} Q${middle - 66} 108 ${middle} 96 Z`,
  );
  // The head comes second and overlaps the top of the cloak. Both take their colours from the same
  // stretch of the page, so they shade as one figure.
  for (const part of [cloak, disc(middle, 66, 44, 48)]) {
    scratch(pen, part, 10, clear("#d8fff0", 0.8));
    flat(pen, part, downwards(pen, 20, height, "#2f8f8a", "#123c4c"));
  }
};

/**
 * The keys have neither folder nor ending, whereas altarDrawing looks at the address with both.
 * Each entry of lamps adds one: shui becomes tab_jitan_shui with the sign of camp 1.
 */
export const altarDrawings: Record<string, Drawing> = {
  img_jitan_ying: sized(230, 300, shape),
  bg_longshenjitan: sized(750, 1625, altar),
  ...Object.fromEntries(
    Object.entries(lamps).map(([name, camp]) => [`tab_jitan_${name}`, sized(100, 260, lamp(camp))]),
  ),
};
