/*
 * Paints five lottery halls and the golden title that goes with each. A hall is built from back to
 * front: sky or wall, scenery, ground, the place for the thing to be opened, then darkness at the
 * foot or drifting lights. Three halls use the same stage in their own colours, while the henyard
 * has a nest and the last hall a sign on the ground. Much of the layout hangs on a centre line at
 * x 375 and a standing height of 985. The stage and the routine for single glyphs are exported for
 * use elsewhere.
 */
import {
  apart,
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  linear,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, drift, peak } from "../landscapes/parts";
import { darkFoot, nightSky } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { robe, silk } from "./tailoring";

// The places where lotteries are held, each with a light of its own, and their names.

const middle = 375;
/** Where the thing stands that is opened. */
const floor = 985;
/**
 * Angles in radians, evenly spread over a full turn and starting at the right. Four give 0, a
 * quarter, a half and three quarters; the full turn is left out because it would repeat the first.
 * A count of 0 gives an empty list.
 */
const around = (count: number): number[] => Array.from({ length: count }, (_, index) => (index / count) * Math.PI * 2);

/**
 * Glyphs are treated as drawn in a box of 100 by 100, so a size of 72 means a scale of 0.72.
 */
export const thing = (pen: Pen, name: GlyphName, x: number, y: number, size: number, turn = 0, tint = 3): void =>
  placed(pen, x, y, size / 100, turn, () => {
    // Puts the middle of the box on x, y, so that the turn goes about the glyph's centre and not
    // its corner.
    pen.translate(-50, -50);
    glyphs[name](pen, tints[tint]);
  });

interface Stone {
  line: string;
  /** From the lit edge to the dark one. */
  colors: readonly [string, string, string];
  rim: string;
  light: string;
}

/** A round stage of three steps. */
export function stage(pen: Pen, { line, colors: [lit, main, dark], rim, light }: Stone, y = floor): void {
  // The widest and lowest step comes first, and each smaller one is painted on top of it. With y
  // 985 the centres lie at 1045, 1011 and 977.
  for (const [radius, drop] of [
    [330, 60],
    [268, 26],
    [206, -8],
  ]) {
    // An ellipse of one step, pushed down by lower. Painted at 34, 27 and 0 in turn, it yields a
    // dark underline 7 high, a riser 27 high and the top; another order would bury the riser.
    const lying = (lower: number) => disc(middle, y + drop + lower, radius, radius * 0.26);
    flat(pen, lying(34), line);
    flat(pen, lying(27), dark);
    flat(pen, lying(0), line);
    // Five pixels smaller than the ellipse beneath it, so a thin edge in the line colour remains.
    // The gradient is tied to the whole stage, not to the step, so the three tops share one run of
    // light.
    flat(pen, disc(middle, y + drop, radius - 5, (radius - 5) * 0.26), downwards(pen, y - 80, y + 130, main, lit));
    scratch(pen, disc(middle, y + drop, radius - 16, (radius - 16) * 0.26), 4, rim);
  }
  glow(pen, middle, y - 40, 250, light, 0.75);
}

// ---- the observatory

const brass = ["#fff0b0", "#e0a040", "#8a4f1c"] as const;

function gear(pen: Pen, x: number, y: number, radius: number, teeth: number, turn = 0): void {
  placed(pen, x, y, 1, turn, () => {
    // Each tooth has four corners, placed by shares of the angle per tooth. With 14 teeth that
    // angle is 25.7 degrees: the tip spans 5.1 degrees to either side at full radius, and the
    // flanks meet the body at 7.7 degrees and 0.86 of the radius. The line to the next tooth forms
    // the gap.
    const body = svg(
      `${around(teeth)
        .flatMap(angle =>
          [
            [-0.3, 0.86],
            [-0.2, 1],
            [0.2, 1],
            [0.3, 0.86],
          ].map(([shift, far]) => {
            const at = angle + (shift * Math.PI * 2) / teeth;
            return `${Math.cos(at) * radius * far} ${Math.sin(at) * radius * far}`;
          }),
        )
        .map((point, index) => `${index ? "L" : "M"}${point}`)
        .join(" ")} Z`,
    );
    // Half of this stroke lies outside the gear. The fill that follows covers the inner half and
    // leaves an outline of 4.5.
    scratch(pen, body, 9, "#0a1c30");
    flat(pen, body, linear(pen, [-radius, -radius, radius, radius], ...brass));
    // The opening is painted, not cut out, so what lies behind the gear does not show between the
    // spokes.
    flat(pen, disc(0, 0, radius * 0.62), "#0a1c30");
    flat(pen, disc(0, 0, radius * 0.57), "#123a56");
    // A dark stroke under a thinner brass one outlines each spoke. Near the centre the spokes run
    // over one another, and the hub painted last hides that.
    for (const angle of around(5)) {
      const spoke = svg(`M0 0 L${Math.cos(angle) * radius * 0.62} ${Math.sin(angle) * radius * 0.62}`);
      scratch(pen, spoke, radius * 0.16, "#0a1c30");
      scratch(pen, spoke, radius * 0.1, brass[1]);
    }
    solid(pen, disc(0, 0, radius * 0.2), [brass[0], brass[2]], { line: 3, lineColor: "#0a1c30" });
  });
}

/** Rings that show how the stars go round. */
function sphere(pen: Pen, x: number, y: number, radius: number): void {
  glow(pen, x, y, radius * 1.5, "#5ad8ff", 0.5);
  // Width and height are shares of the radius: one full circle and three narrow ellipses that read
  // as tilted rings.
  for (const [wide, high, turn] of [
    [1, 1, 0],
    [0.96, 0.34, -24],
    [0.96, 0.34, 24],
    [0.34, 0.96, 12],
  ]) {
    const ring = disc(x, y, radius * wide, radius * high, turn);
    scratch(pen, ring, 17, "#0a1c30");
    // Brass runs from light to dark and back again across the sphere. toReversed makes a new
    // array, so the shared brass keeps its order. The stroke of 10 over one of 17 leaves 3.5 of
    // dark line on either side.
    pen.strokeStyle = linear(pen, [x - radius, y, x + radius, y], ...brass, ...brass.toReversed());
    pen.lineWidth = 10;
    pen.stroke(ring);
  }
  for (const angle of around(12))
    flat(pen, star(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius, 15, 5, 4), "#fffbe0");
}

const observatory: Sketch = (pen, width, height) => {
  const dice = new Dice("observatory");
  nightSky(pen, dice, 1100, ["#050f28", "#0a2a50", "#12587a", "#2a9aa4", "#8ae0c8"], 240);
  // Every list holds x and y in turn and needs an even length; otherwise the last point has no y.
  for (const points of [
    [60, 420, 130, 372, 214, 420, 268, 372, 330, 400],
    [470, 330, 530, 390, 610, 360, 690, 420, 660, 500],
  ]) {
    // Pairs up the numbers: 60, 420, 130, 372 become [60, 420] and [130, 372]. Odd positions
    // return an empty list, which flatMap drops, and the double brackets keep each pair whole when
    // one level is flattened.
    const spots = points.flatMap((x, index) => (index % 2 ? [] : [[x, points[index + 1]]]));
    scratch(
      pen,
      svg(spots.map(([x, y], index) => `${index ? "L" : "M"}${x} ${y}`).join(" ")),
      2,
      clear("#bff0ff", 0.6),
    );
    for (const [x, y] of spots) {
      glow(pen, x, y, 20, "#bff0ff", 0.8);
      flat(pen, star(x, y, 9, 3, 4), "#ffffff");
    }
  }
  sphere(pen, middle, 700, 226);
  pen.fillStyle = downwards(pen, 930, height, "#1a5a70", "#0f3450", "#081c34", "#050f22");
  pen.fillRect(0, 950, width, height - 950);
  // The gears come after the ground and before the stage, so the stage covers whatever reaches
  // into it. The two large ones run off the sides of the canvas.
  for (const [x, y, radius, teeth, turn] of [
    [30, 900, 128, 14, 6],
    [176, 990, 66, 9, 0],
    [722, 890, 140, 15, 0],
    [574, 992, 60, 9, 14],
  ])
    gear(pen, x, y, radius, teeth, turn);
  stage(pen, { line: "#071828", colors: ["#5ab0b8", "#256a80", "#123c54"], rim: "#ffd98a", light: "#8af0ff" });
  darkFoot(pen, "#06142a", 1080);
  for (let mote = 0; mote < 70; mote++)
    glow(pen, dice.between(20, 730), dice.between(380, 1080), dice.between(3, 9), "#a8f4ff", dice.between(0.3, 0.8));
};

// ---- the tailor's shop

const tailor: Sketch = (pen, width, height) => {
  const dice = new Dice("tailor");
  pen.fillStyle = downwards(pen, 0, 1000, "#5a1c58", "#a03a78", "#e87a98", "#ffc8b0");
  pen.fillRect(0, 0, width, height);
  // a round window with the moon and a branch
  glow(pen, middle, 640, 420, "#fff0d8", 0.7);
  flat(pen, disc(middle, 640, 236), "#5a1c48");
  flat(pen, disc(middle, 640, 226), "#d89050");
  // The view is cut to a circle of radius 204, which spans x 171 to 579 and y 436 to 844. The
  // rectangle inside is only slightly larger, so moving the window means moving these numbers as
  // well.
  inside(pen, disc(middle, 640, 204), () => {
    pen.fillStyle = downwards(pen, 430, 850, "#3a3a86", "#8a62b0", "#f4a0b8", "#ffe0c0");
    pen.fillRect(150, 430, 450, 420);
    flat(pen, disc(440, 560, 64), "#fff8e0");
    glow(pen, 440, 560, 150, "#fff4c8", 0.7);
    for (const [x, wide, tall] of [
      [230, 200, 130],
      [540, 220, 160],
    ])
      peak(pen, dice, x, 850, wide, tall, { lit: "#b88ac8", shaded: "#7a5aa8", mist: "#ffd0c8" });
    for (let bank = 0; bank < 4; bank++) cloudBank(pen, dice, 180 + bank * 130, 810, 220, "#ffe4e0", 0.8);
  });
  // Painted after the view, this ring of 7 at radius 206 runs over the cut edge at 204 and hides
  // the seam.
  scratch(pen, disc(middle, 640, 206), 7, "#5a1c48");
  // The wide cloths hang at the outer sides and the narrow ones further in, which keeps the window
  // free. As const keeps each row a tuple, so the colour stays a string and the rest numbers.
  for (const [x, wide, length, color] of [
    [-30, 130, 720, "#f45a8a"],
    [84, 74, 520, "#ffb0c8"],
    [596, 74, 540, "#c88af0"],
    [664, 130, 740, "#8a5ae0"],
  ] as const)
    silk(pen, x, wide, length, color);
  pen.fillStyle = downwards(pen, 950, height, "#b05a6a", "#7a2e58", "#48183e", "#2a0c28");
  pen.fillRect(0, 950, width, height - 950);
  robe(pen, 104, 1010, 0.9, "#f0507a", "#ffe08a");
  robe(pen, 646, 1010, 0.9, "#6a7af0", "#fff0d0");
  stage(pen, { line: "#3a1030", colors: ["#ffd0c0", "#e0809a", "#8a3a68"], rim: "#fff0b8", light: "#ffe0f0" });
  darkFoot(pen, "#2a0c28", 1080);
  drift(pen, dice, width, 1100, "#ffd0e0", 60);
};

// ---- the vault

const vault: Sketch = (pen, width, height) => {
  const dice = new Dice("vault");
  const ground = 830;
  pen.fillStyle = downwards(pen, 0, ground, "#06221c", "#0e4434", "#1f7a52", "#6ab86a");
  pen.fillRect(0, 0, width, height);
  // The beam widens from 170 at the top to 490 at its foot. It reaches 60 below the ground line,
  // and the floor painted later covers that end, so no gap can open between them.
  const beam = svg(`M290 0 H460 L620 ${ground + 60} H130 Z`);
  flat(pen, beam, downwards(pen, 0, ground, clear("#fff6c0", 0.65), clear("#ffe88a", 0.2)));
  // a door of bronze at the end of the hall
  flat(pen, svg(`M196 ${ground} V380 Q196 214 375 200 Q554 214 554 380 V${ground} Z`), "#04140f");
  // The bronze lies 14 inside the dark shape, which stays visible as a frame. The colours run the
  // same way from both sides, with the brightest in the middle.
  flat(
    pen,
    svg(`M210 ${ground} V384 Q210 230 375 216 Q540 230 540 384 V${ground} Z`),
    linear(pen, [210, 0, 540, 0], "#8a5a24", "#e8b45a", "#fff0a8", "#e8b45a", "#8a5a24"),
  );
  scratch(pen, svg(`M375 216 V${ground}`), 7, "#4a2a10");
  // Sixteen studs, eight to a leaf. The columns lie 48 and 112 from the middle, at x 327 and 263
  // on the left and 423 and 487 on the right.
  for (const side of [-1, 1])
    for (let row = 0; row < 4; row++)
      for (let column = 0; column < 2; column++)
        solid(pen, disc(middle + side * (48 + column * 64), 400 + row * 96, 15), ["#fff6c0", "#a8641c"], {
          line: 4,
          lineColor: "#4a2a10",
        });
  for (const side of [-1, 1])
    solid(pen, disc(middle + side * 36, 560, 30), "#2fae7c", { line: 6, lineColor: "#4a2a10" });
  // pillars with jade bands
  for (const [x, wide] of [
    [66, 108],
    [684, 108],
  ]) {
    // Starts above the canvas and ends 40 below the ground line, so the top corners are out of
    // sight and the floor hides the foot.
    const post = rounded(x - wide / 2, -20, wide, ground + 60, 8);
    scratch(pen, post, 12, "#04140f");
    flat(
      pen,
      post,
      linear(pen, [x - wide / 2, 0, x + wide / 2, 0], "#0f3a2c", "#4f9a6c", "#9fd89a", "#2a6a4a", "#0c2c22"),
    );
    for (const y of [150, 420, 690]) {
      solid(pen, rounded(x - wide / 2 - 12, y, wide + 24, 40, 8), ["#ffe9a0", "#b06a20"], {
        line: 5,
        lineColor: "#04140f",
      });
      flat(pen, star(x, y + 20, 14, 6, 4), "#1f7a52");
    }
  }
  pen.fillStyle = downwards(pen, ground, height, "#3f8a52", "#1c5238", "#0c2c20", "#061812");
  pen.fillRect(0, ground, width, height - ground);
  // Treasure is heaped at both walls in rows of 8, 6 and 4. Row 0 runs from 404 to 166 from the
  // middle, row 2 only from 360 to 258, so the heap slopes on both flanks. Rows rise by 34, and
  // higher ones are painted over lower ones. The coin stands twice in the list and so has twice
  // the share of any other piece.
  for (const side of [-1, 1])
    for (let row = 0; row < 3; row++)
      for (let piece = 0; piece < 8 - row * 2; piece++)
        thing(
          pen,
          dice.pick(["coin", "coin", "ingot", "gem", "cup", "jade"] as const),
          middle + side * (404 - piece * 34 - row * 22),
          ground + 44 - row * 34 + dice.between(-8, 8),
          72,
          dice.between(-20, 20),
          dice.pick([1, 3, 4]),
        );
  // Set at 800 instead of the usual 985, since this hall is registered with a height of 1334 and
  // not 1625.
  stage(pen, { line: "#04140f", colors: ["#a8e0a0", "#3f8f68", "#1a4a38"], rim: "#ffe08a", light: "#fff0a0" }, 800);
  // Laid over stage and treasure alike, starting transparent at 880, so the lowest step sinks into
  // the dark without an edge.
  pen.fillStyle = downwards(pen, 880, height, "rgba(5,22,16,0)", "rgba(5,22,16,.9)", "#05160f");
  pen.fillRect(0, 880, width, height - 880);
  for (let mote = 0; mote < 60; mote++)
    glow(pen, dice.between(120, 630), dice.between(120, 900), dice.between(3, 9), "#fff0a0", dice.between(0.3, 0.8));
};

// ---- the henyard

/** A flower of the field. */
function sunflower(pen: Pen, x: number, foot: number, size: number): void {
  // The foot is the origin and the head's centre sits 176 above it. The stem is drawn twice, dark
  // and then thinner in green, to give it an outline; leaves and head then cover parts of it.
  placed(pen, x, foot, size, 0, () => {
    scratch(pen, svg("M0 0 Q-10 -80 0 -160"), 14, "#2a5a20");
    scratch(pen, svg("M0 0 Q-10 -80 0 -160"), 8, "#6ab83a");
    for (const side of [-1, 1])
      solid(pen, svg(`M0 -60 Q${side * 30} -100 ${side * 66} -86 Q${side * 40} -50 0 -56 Z`), "#6ab83a", {
        line: 4,
        lineColor: "#2a5a20",
      });
    solid(pen, star(0, -176, 56, 36, 14), ["#ffe45a", "#f59a1c"], { line: 4, lineColor: "#8a4a10" });
    solid(pen, disc(0, -176, 25), ["#a8602a", "#5a2c14"], { line: 4, lineColor: "#5a2c14" });
  });
}

/** A hen who is proud of her eggs. */
function hen(pen: Pen, x: number, foot: number, size: number, side: 1 | -1): void {
  placed(pen, x, foot, size, 0, () => {
    // The beak points to the right as drawn, so a side of -1 mirrors the hen to look left. The
    // flip is about x, so the feet stay in place.
    pen.scale(side, 1);
    const look = { line: 5, lineColor: "#6a3418", depth: 8 };
    scratch(pen, svg("M-12 -8 V18 M16 -8 V18"), 9, "#e08a1c");
    // The tail goes before the body, which hides its root; comb, beak and wing go after it to lie
    // on top.
    solid(pen, svg("M-70 -70 Q-124 -118 -112 -150 Q-78 -138 -58 -104 Z"), "#e8764a", look);
    solid(
      pen,
      svg("M-84 -76 Q-70 -4 4 0 Q74 -2 74 -74 Q74 -118 62 -146 Q40 -172 18 -146 Q4 -104 -30 -100 Q-62 -98 -84 -76 Z"),
      ["#fffaf0", "#ffd9a0"],
      look,
    );
    solid(pen, svg("M24 -152 Q20 -182 36 -172 Q42 -194 54 -172 Q72 -178 64 -150 Z"), "#f0402c", look);
    solid(pen, svg("M72 -130 L100 -118 L72 -108 Z"), "#ffb02c", look);
    solid(pen, svg("M66 -108 Q78 -92 66 -82 Q54 -92 66 -108 Z"), "#f0402c", { ...look, line: 4 });
    flat(pen, disc(52, -132, 7), "#3a1c10");
    flat(pen, disc(54, -135, 2.5), "#ffffff");
    solid(pen, svg("M-44 -70 Q-10 -84 18 -64 Q4 -28 -26 -34 Q-48 -44 -44 -70 Z"), "#ffc47a", look);
  });
}

const henyard: Sketch = (pen, width, height) => {
  const dice = new Dice("henyard");
  pen.fillStyle = downwards(pen, 0, 860, "#4fb4f0", "#9fe0f8", "#fff6d0", "#ffe08a");
  pen.fillRect(0, 0, width, height);
  // The shift of the origin to the sun must not reach the shapes that follow, as they count from
  // the canvas corner.
  apart(pen, () => {
    pen.translate(middle, 690);
    // Sixteen rays stand 22.5 degrees apart. Each is 0.18 radians wide, about 10 degrees, so a
    // little more than half of the sky stays clear between them.
    for (const angle of around(16)) {
      const [a, b] = [angle - 0.09, angle + 0.09];
      flat(
        pen,
        svg(`M0 0 L${Math.cos(a) * 900} ${Math.sin(a) * 900} L${Math.cos(b) * 900} ${Math.sin(b) * 900} Z`),
        clear("#fffbe0", 0.35),
      );
    }
  });
  glow(pen, middle, 690, 420, "#fff6b0", 0.9);
  for (const [x, y, wide] of [
    [40, 330, 300],
    [560, 400, 320],
    [250, 480, 220],
  ])
    cloudBank(pen, dice, x, y, wide, "#ffffff", 0.9);
  // The second hill starts 50 lower and is painted over the first. The shift moves its curve, so
  // the two ridges do not run parallel.
  for (const [shift, y, color] of [
    [0, 760, "#9ad86a"],
    [200, 810, "#74c04a"],
  ] as const)
    flat(
      pen,
      svg(`M0 ${y + 40} Q${190 - shift / 2} ${y - 60} ${400 + shift / 4} ${y + 20} T750 ${y - 10} V${height} H0 Z`),
      downwards(pen, y - 40, y + 260, lighter(color, 0.35), color),
    );
  // the coop
  placed(pen, 640, 900, 1.05, 0, () => {
    const look = { line: 5, lineColor: "#6a3418", depth: 7 };
    solid(pen, rounded(-76, -120, 152, 130, 6), "#f4c88a", look);
    for (const x of [-40, 0, 40]) scratch(pen, svg(`M${x} -116 V6`), 3, clear("#8a4a1c", 0.5));
    solid(pen, svg("M-104 -112 L0 -206 L104 -112 Z"), ["#ff7a5a", "#c8342c"], look);
    flat(pen, svg("M-28 8 V-46 Q0 -84 28 -46 V8 Z"), "#6a3418");
  });
  // Posts are 36 wide and 64 apart. They end at 912, and the grass filled from 905 covers their
  // feet, as it does the bottom of the coop; the grass therefore has to come later.
  for (let post = 0; post < 7; post++)
    solid(pen, svg(`M${post * 64 - 10} 912 V830 L${post * 64 + 8} 810 L${post * 64 + 26} 830 V912 Z`), "#fff0d0", {
      line: 4,
      lineColor: "#9a6a3a",
    });
  solid(pen, rounded(-20, 856, 430, 18, 4), "#fff0d0", { line: 4, lineColor: "#9a6a3a" });
  pen.fillStyle = downwards(pen, 900, height, "#a8dc5a", "#6ab03a", "#3f7a2c", "#24501e");
  pen.fillRect(0, 905, width, height - 905);
  for (const [x, foot, size] of [
    [48, 960, 1.05],
    [136, 938, 0.74],
    [712, 1010, 1.1],
  ])
    sunflower(pen, x, foot, size);
  // the nest
  flat(pen, disc(middle, floor + 50, 300, 74), clear("#24501e", 0.45));
  // Three ellipses make the nest: a shadow, the body, and a darker hollow whose centre lies 20
  // higher, so more of the front wall shows.
  solid(pen, disc(middle, floor + 20, 270, 80), ["#ffe08a", "#b8742c"], { line: 7, lineColor: "#6a3418", depth: 10 });
  flat(pen, disc(middle, floor, 216, 50), "#a8642a");
  // Straws start in a ring around the hollow, 206 to 264 sideways but only 50 to 78 up and down,
  // to match the flattened nest. The middle stays largely open.
  for (let straw = 0; straw < 150; straw++) {
    const angle = dice.between(0, Math.PI * 2);
    const [x, y] = [
      middle + Math.cos(angle) * dice.between(206, 264),
      floor + 16 + Math.sin(angle) * dice.between(50, 78),
    ];
    const [dx, dy] = [dice.between(-46, 46), dice.between(-16, 12)];
    scratch(pen, svg(`M${x} ${y} l${dx} ${dy}`), 5, dice.pick(["#fff0a8", "#f0b84a", "#c8842c"]));
  }
  glow(pen, middle, floor - 60, 230, "#fff6b0", 0.8);
  // Side 1 on the left and -1 on the right turn both hens towards the nest.
  hen(pen, 104, 1070, 0.95, 1);
  hen(pen, 652, 1090, 0.86, -1);
  pen.fillStyle = downwards(pen, 1100, height, "rgba(36,80,30,0)", "rgba(30,66,26,.85)", "#1c3f18");
  pen.fillRect(0, 1100, width, height - 1100);
  drift(pen, dice, width, 1100, "#fff6c0", 40);
};

// ---- where sun and moon meet

/** The sign of both, lying on the ground. */
function taiji(pen: Pen, x: number, y: number, radius: number, flatness: number): void {
  apart(pen, () => {
    pen.translate(x, y);
    // Lets the sign be drawn with true circles and then pressed flat. A radius of 316 at flatness
    // 0.3 becomes an ellipse about 95 high to either side.
    pen.scale(1, flatness);
    flat(pen, disc(0, 0, radius + 24), "#1c1838");
    flat(pen, disc(0, 0, radius + 18), linear(pen, [-radius, 0, radius, 0], "#8a9af0", "#ffe9b0", "#ff9a4a"));
    flat(pen, disc(0, 0, radius), "#fff6e0");
    const half = radius / 2;
    // The dark part takes the left half, bulges to the right in the lower half and gives way to
    // the light in the upper left. The two spots that follow sit in the middle of these bulges,
    // each in the opposite colour.
    flat(
      pen,
      svg(
        `M0 ${-radius} A${radius} ${radius} 0 0 0 0 ${radius} A${half} ${half} 0 0 0 0 0 A${half} ${half} 0 0 1 0 ${-radius} Z`,
      ),
      "#262a5c",
    );
    flat(pen, disc(0, -half, radius * 0.14), "#262a5c");
    flat(pen, disc(0, half, radius * 0.14), "#fff6e0");
  });
}

const meeting: Sketch = (pen, width, height) => {
  const dice = new Dice("sun and moon");
  nightSky(pen, dice, 1000, ["#0c0e30", "#1c2660", "#3a4c98", "#7a86c8", "#c8cef0"], 170);
  // Its left edge winds from x 470 at the top to the middle at 1000. The other corners lie outside
  // the canvas or below the ground line at 940, so the stroke along the same path shows just on
  // the border between night and day.
  const day = svg(`M470 -10 Q250 330 430 620 Q520 800 ${middle} 1000 H760 V-10 Z`);
  inside(pen, day, () => {
    pen.fillStyle = downwards(pen, 0, 1000, "#ff8a3a", "#ffb45a", "#ffdc9a", "#fff4d8");
    pen.fillRect(0, 0, width, 1000);
    glow(pen, 610, 640, 330, "#fffbe0", 1);
    flat(pen, disc(624, 640, 92), "#fffdf0");
  });
  scratch(pen, day, 8, clear("#fff6d0", 0.75));
  glow(pen, 126, 640, 250, "#c8d8ff", 0.7);
  flat(pen, disc(126, 640, 88), "#f0f4ff");
  // A dark disc, smaller and moved to the upper right, covers most of the pale one and leaves a
  // crescent at the lower left.
  flat(pen, disc(162, 622, 78), "#26346e");
  for (const [x, wide, tall, lit, shaded, mist] of [
    [20, 260, 430, "#4a5aa0", "#1c2458", "#98a4e0"],
    [190, 190, 270, "#5a6ab0", "#26306a", "#a8b4e8"],
    [560, 190, 270, "#ffc88a", "#d87a48", "#fff0d0"],
    [730, 260, 430, "#ffb870", "#c8643a", "#ffe8c0"],
  ] as const)
    peak(pen, dice, x, 930, wide, tall, { lit, shaded, mist });
  for (let bank = 0; bank < 10; bank++) {
    // Dividing by 9 puts the first of the ten banks on the left edge and the last on the right. At
    // width 750 the fifth lies at 333 and is cool, the sixth at 417 and is warm.
    const x = (bank / 9) * width;
    cloudBank(pen, dice, x, 880 + (bank % 2) * 24, 300, x < middle ? "#a8b0e8" : "#ffe0b8", 0.85);
  }
  pen.fillStyle = linear(pen, [0, 0, width, 0], "#2a3068", "#4a4478", "#a85a4a");
  pen.fillRect(0, 940, width, height - 940);
  taiji(pen, middle, 1010, 316, 0.3);
  glow(pen, middle, 960, 260, "#fff6e0", 0.5);
  pen.fillStyle = downwards(pen, 1060, height, "rgba(22,18,52,0)", "rgba(22,18,52,.92)", "#161234");
  pen.fillRect(0, 1060, width, height - 1060);
  for (let mote = 0; mote < 80; mote++) {
    // Drawn ahead of the call because the colour depends on it: bluish on the moon's side, golden
    // on the sun's.
    const x = dice.between(20, 730);
    glow(
      pen,
      x,
      dice.between(300, 1080),
      dice.between(3, 9),
      x < middle ? "#c8d8ff" : "#ffe08a",
      dice.between(0.3, 0.8),
    );
  }
};

// ---- names

/** The name of a lottery in golden letters with a few words below. */
export const title =
  (name: string, words: string, edge: string): Sketch =>
  (pen, width) => {
    const half = width / 2;
    // A broad dark copy lies under the name. The outline of 13 is wider than the 6 of the next
    // pass, so it stays visible as an outer rim.
    raised(pen, 5, 8, 0.5, () => letter(pen, name, half, 44, 74, { color: edge, outline: edge, outlineWidth: 13 }));
    letter(pen, name, half, 44, 74, {
      color: downwards(pen, 8, 80, "#fffef2", "#ffe98a", "#ffa93a"),
      outline: edge,
      outlineWidth: 6,
    });
    // A rule with a star at its inner end on each side of the small words. At width 500 the right
    // one runs from 378 to 476 with its star at 376, which leaves about 250 for the words.
    for (const side of [-1, 1]) {
      scratch(pen, svg(`M${half + side * 128} 100 H${half + side * 226}`), 3, clear("#ffe9a8", 0.9));
      flat(pen, star(half + side * 126, 100, 9, 3.5, 4), "#fff6d0");
    }
    letter(pen, words, half, 100, 23, { color: "#fff6d8", outline: edge, outlineWidth: 5 });
  };

/**
 * Halls and titles come in pairs with the same ending, bg_ for the picture and tx_ for the name. A
 * title's last argument is a dark colour for its outlines, chosen per hall.
 */
export const lotteryDrawings: Readonly<Record<string, Drawing>> = {
  bg_tianji: sized(750, 1625, observatory),
  tx_tianji: sized(500, 120, title("天机宝匣", "星移斗转 匣开天机", "#0c2a4a")),
  bg_yunshang: sized(750, 1625, tailor),
  tx_yunshang: sized(500, 120, title("云裳秀坊", "云裳初成 只等良人", "#5a1440")),
  bg_micang: sized(750, 1334, vault),
  tx_micang: sized(500, 120, title("地下密藏", "密藏重开 名宝现世", "#0a3426")),
  bg_zajindan: sized(750, 1625, henyard),
  tx_zajindan: sized(500, 120, title("砸金蛋", "一锤落下 宝石满筐", "#8a3a10")),
  bg_jueze: sized(750, 1625, meeting),
  tx_jueze: sized(500, 120, title("阴阳抉择", "日月同辉 由你抉择", "#241c50")),
};
