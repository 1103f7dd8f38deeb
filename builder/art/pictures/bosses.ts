/*
 * Paints two tall boss backgrounds, a floor panel and a small terrace backdrop, and exports them
 * in a table keyed by picture name. The sketches work from far to near, so the order of calls is
 * the order of depth: a call moved up or down ends up covered by, or covering, something else.
 * Flags, gong and head are drawn around a local origin that placed puts into the scene, while the
 * coils use the scene's own coordinates. A sketch makes one Dice and hands it on to the helpers
 * that scatter things. Many positions are fixed numbers that fit the sizes in the closing table.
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
  letter,
  lighter,
  linear,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, drift, pagoda, peak } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where the bosses of events are met: the hollow in which one sleeps whom a whole town wants awake, and the sea over which a
// dragon breathes mirages.

const line = "#23302c";
/**
 * Shared by flag, gong and fallen trees so that their outlines match; a change here changes all of
 * them.
 */
const look = { line: 3.5, lineColor: line, depth: 6 };

// ---- the hollow

/** A flag that asks him to get up. */
function flag(pen: Pen, x: number, foot: number, size: number, sign: string, cloth: [string, string]): void {
  // The origin is the foot of the pole and up is negative, so the pole runs from -330 to 0. The
  // cloth starts at x 5, the pole's right edge (-5 plus 10).
  placed(pen, x, foot, size, 0, () => {
    solid(pen, rounded(-5, -330, 10, 330, 5), ["#c08a54", "#6b3f2a"], look);
    solid(pen, svg("M5 -322 Q60 -344 118 -316 Q100 -270 124 -226 Q62 -252 5 -226 Z"), cloth, look);
    letter(pen, sign, 62, -276, 62, { color: "#fff3c8", outline: darker(cloth[1], 0.4), outlineWidth: 3 });
  });
}

/** A gong in its frame, and whoever has just struck it is gone for cover. */
function gong(pen: Pen, x: number, foot: number, size: number): void {
  placed(pen, x, foot, size, 0, () => {
    // Posts are placed by their left edge: -92 to -78 and 78 to 92, so they stand evenly about 0
    // although the two numbers differ.
    for (const post of [-92, 78]) solid(pen, rounded(post, -214, 14, 214, 5), ["#d0603c", "#7a2a22"], look);
    solid(pen, rounded(-112, -232, 224, 20, 9), ["#d0603c", "#7a2a22"], look);
    solid(pen, disc(0, -128, 66), ["#ffe28a", "#c9822a"], look);
    for (const ring of [48, 26]) scratch(pen, disc(0, -128, ring), 4, clear("#8a4a1c", 0.5));
    // Sound waves on the right side only. For 92 the arc runs from (64.4, -192.4) to (64.4, -63.6)
    // and is pulled out towards x 106.7, level with the gong's centre.
    for (const wave of [92, 116, 142])
      scratch(
        pen,
        svg(`M${wave * 0.7} ${-128 - wave * 0.7} Q${wave * 1.16} -128 ${wave * 0.7} ${-128 + wave * 0.7}`),
        5,
        clear("#fff3b8", 0.55),
      );
  });
}

const hollow: Sketch = (pen, width, height) => {
  const dice = new Dice("world boss");
  const middle = width / 2;
  // The gradient ends at 900 although the picture goes on below; from there the last colour holds,
  // and the meadow painted later covers it.
  pen.fillStyle = downwards(pen, 0, 900, "#2f6d86", "#5aa79c", "#b5d9a0", "#ffe9a8", "#ffcf86");
  pen.fillRect(0, 0, width, height);
  glow(pen, middle, 560, 460, "#fff6c0", 0.9);
  // the air trembles with each breath
  for (const radius of [190, 260, 340, 430, 530])
    scratch(pen, disc(middle, 700, radius, radius * 0.92), 9, clear("#ffffff", 0.16));
  for (const [x, foot, wide, tall, mist] of [
    [90, 720, 330, 430, "#cfe6b4"],
    [660, 730, 360, 480, "#cfe6b4"],
    [-20, 800, 340, 360, "#a9cf9a"],
    [780, 810, 350, 400, "#a9cf9a"],
  ] as const)
    peak(pen, dice, x, foot, wide, tall, { lit: "#8cc48a", shaded: "#3a7a70", mist, leaves: "#3f8a62" });
  for (let bank = 0; bank < 12; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(640, 760), dice.between(180, 360), "#fff8dc", 0.7);
  // The meadow's upper edge is a curve from 800 at the sides to 765 in the middle, halfway to its
  // control point at 730. Starting the gradient at 760 keeps the whole edge within it.
  pen.fillStyle = downwards(pen, 760, height, "#9fcb74", "#5c9a5a", "#2f6450", "#1c4040");
  pen.fill(svg(`M0 800 Q${middle} 730 ${width} 800 V${height} H0 Z`));
  // his bed: grass that has grown around him for three hundred years
  for (const [grow, down, color] of [
    [1.12, 34, "#2f6450"],
    [1.04, 18, "#4a8a58"],
    [0.96, 0, "#7ab868"],
    [0.78, 6, "#5c8a4c"],
    [0.66, 12, "#86a860"],
  ] as const)
    flat(pen, disc(middle, 900 + down, 296 * grow, 104 * grow), color);
  // 150 blades stand 2.4 degrees apart on an ellipse of 284 by 98, which is close to the rim of
  // the bed's 0.96 layer (296 * 0.96 is 284). They hide that hard edge.
  for (let blade = 0; blade < 150; blade++) {
    const turn = (blade / 150) * Math.PI * 2;
    const [x, y] = [
      middle + Math.cos(turn) * 284 * dice.between(0.96, 1.08),
      902 + Math.sin(turn) * 98 * dice.between(0.96, 1.1),
    ];
    // The path is relative to the root: the tip ends 18 to 36 above it and up to 12 to either
    // side.
    scratch(
      pen,
      svg(`M${x} ${y} q${dice.between(-6, 6)} -16 ${dice.between(-12, 12)} ${-dice.between(18, 36)}`),
      4,
      dice.pick(["#a5d67c", "#4f9455", "#d8ea8a"]),
    );
  }
  // trees that lie where he has turned over
  for (const [x, y, turn] of [
    [96, 900, -14],
    [640, 884, 12],
  ])
    placed(pen, x, y, 1, turn, () => {
      // The trunk is centred on the origin so that it turns about its middle; its right end, -74
      // plus 148, is where the cut face sits.
      solid(pen, rounded(-74, -12, 148, 25, 11), ["#b98658", "#6a4632"], look);
      solid(pen, disc(74, 0, 9, 13), ["#f3d3a0", "#c99a68"], { ...look, depth: 2 });
    });
  flag(pen, 60, 1010, 1, "醒", ["#f0604c", "#a02434"]);
  flag(pen, 612, 1000, 0.94, "起", ["#4aa0e0", "#255a9c"]);
  gong(pen, 652, 1066, 0.66);
  drift(pen, dice, width, 1000, "#fff6c0", 60);
  // Starts fully transparent at 930, so no edge shows there, and darkens downwards. It comes last
  // in order to shade the feet of the flags and the gong too.
  pen.fillStyle = downwards(pen, 930, height, clear("#12302c", 0), clear("#12302c", 0.75), "#0e2426");
  pen.fillRect(0, 930, width, height - 930);
};

// ---- the dragon of mirages

/** His body from the tail on, and the neck that rises over it. */
const coils = [
  "M-60 640 C40 470 210 600 330 560 S560 400 690 470 S820 690 640 700",
  "M640 700 C460 710 420 560 330 420 S400 210 520 236",
];

/**
 * Strokes one path several times, each time narrower. 96 under 84 leaves a dark outline of 6 on
 * both sides, and the pale stroke of 42, moved up and left, still stays within the body. The
 * second piece of coils begins at 640 700, where the first ends, and is laid over it.
 */
function coil(pen: Pen, path: string): void {
  const body = svg(path);
  // The gradient is fixed in scene coordinates and not per piece, so the colours meet where the
  // two pieces join.
  const spine: Pen["strokeStyle"] = linear(pen, [0, 200, 400, 720], "#c9f7f0", "#6fc4dc", "#6f7fd8");
  scratch(pen, body, 96, "#3a3f86");
  pen.strokeStyle = spine;
  pen.lineWidth = 84;
  pen.stroke(body);
  pen.save();
  pen.translate(-7, -11);
  scratch(pen, body, 42, clear("#f2fffa", 0.55));
  pen.restore();
  // scales
  pen.save();
  pen.setLineDash([7, 19]);
  for (const [shift, alpha] of [
    [14, 0.32],
    [2, 0.24],
    [-12, 0.18],
  ]) {
    // Saved for each row, or the shifts would add up and the third row would slide off its place.
    pen.save();
    pen.translate(shift * 0.6, shift);
    scratch(pen, body, 17, clear("#3a4f9c", alpha));
    pen.restore();
  }
  pen.restore();
}

function head(pen: Pen): void {
  const edge = { line: 5, lineColor: "#3a3f86", depth: 8 };
  // The neck's path ends at 520 236, just left of and above this origin, so the skull covers its
  // end. Whoever moves the head has to move the last point of coils as well.
  placed(pen, 556, 250, 1.16, 10, () => {
    // mane and horns
    for (const [x, y, turn, long] of [
      [-66, -16, -64, 92],
      [-74, 22, -86, 86],
      [-60, 56, -112, 80],
    ])
      placed(pen, x, y, 1, turn, () =>
        solid(pen, svg(`M-22 0 Q-26 ${-long * 0.6} 4 ${-long} Q6 ${-long * 0.5} 24 0 Z`), ["#ffd6f2", "#d07ac8"], edge),
      );
    for (const [x, turn] of [
      [-34, -30],
      [4, -8],
    ])
      placed(pen, x, -40, 1, turn, () =>
        solid(
          pen,
          svg("M-9 4 L-7 -46 L-26 -70 L-18 -78 L-3 -60 L2 -98 L12 -98 L9 -40 L12 4 Z"),
          ["#fff6d8", "#e2b070"],
          edge,
        ),
      );
    solid(
      pen,
      svg(
        "M-70 -6 Q-62 -58 -8 -56 Q34 -56 58 -28 Q100 -34 122 -10 Q132 16 104 24 Q70 30 46 26 Q60 44 92 46 Q84 66 44 64 Q-8 72 -44 52 Q-74 34 -70 -6 Z",
      ),
      ["#d8fff4", "#62b0dc"],
      edge,
    );
    // Shares its corners with the skull's outline (46 26, 104 24, 92 46) and so fills the gap
    // between the jaws exactly.
    flat(pen, svg("M46 26 Q70 30 104 24 Q98 42 92 46 Q60 44 46 26 Z"), "#8a3f78");
    flat(pen, svg("M58 28 l7 11 l7 -10 l8 9 l6 -10 Z"), "#ffffff");
    flat(pen, disc(108, -4, 5, 4), "#3a3f86");
    solid(pen, disc(12, -20, 17, 15), ["#fff8c8", "#ffc94a"], { ...edge, line: 3.5, depth: 2 });
    flat(pen, disc(17, -19, 5, 11), "#3a2a56");
    flat(pen, disc(14, -25, 3.5), "#ffffff");
    scratch(pen, svg("M-10 -40 Q12 -50 36 -34"), 8, "#3a3f86");
    // Each whisker is stroked dark at 11 and light at 5, which leaves a border of 3 on both sides.
    for (const whisker of ["M104 10 Q150 30 146 82 Q142 116 168 130", "M96 20 Q116 60 92 96 Q78 122 96 144"]) {
      scratch(pen, svg(whisker), 11, "#3a3f86");
      scratch(pen, svg(whisker), 5, "#ffe6b0");
    }
  });
}

const mirages: Sketch = (pen, width, height) => {
  const dice = new Dice("mirage dragon");
  // Covers sky and sea in one gradient; there is no separate fill for the water, and the waves are
  // drawn straight onto the lower colours.
  pen.fillStyle = downwards(
    pen,
    0,
    height,
    "#3c3f94",
    "#8a78d0",
    "#e0a8dc",
    "#ffd9dc",
    "#c6e4f4",
    "#6f9fd8",
    "#33488c",
  );
  pen.fillRect(0, 0, width, height);
  for (let spark = 0; spark < 90; spark++)
    glow(pen, dice.between(0, width), dice.between(0, 420), dice.between(2, 7), "#ffffff", 0.8);
  // titles stand above them
  pen.save();
  // Moves city, dragon and head down together, so a foot at 384 lands at 480. The clouds and waves
  // after the restore count from the real top again.
  pen.translate(0, 96);
  glow(pen, 210, 330, 330, "#fff3dc", 0.9);
  // the city that he breathes: it hangs in the air and stands on nothing
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-20, 460), dice.between(350, 430), dice.between(180, 330), "#ffe6f4", 0.7);
  for (const [x, foot, size, tiers] of [
    [70, 384, 1, 3],
    [330, 372, 0.86, 3],
    [196, 366, 1.6, 5],
  ])
    pagoda(pen, x, foot, size, tiers, "#f8cfe6", "#8f7ae0", "#fff6c0");
  // These banks come after the pagodas, at 380 to 420 against feet at 366 to 384, so they hide
  // where the towers end.
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-40, 460), dice.between(380, 420), dice.between(160, 280), "#ffffff", 0.75);
  for (const part of coils) coil(pen, part);
  head(pen);
  pen.restore();
  // Rows go down from 640 to 940 and get lighter by up to 0.625, each over the one before. They
  // cover the lowest coils, which is why they follow the dragon.
  for (let bank = 0; bank < 26; bank++)
    cloudBank(
      pen,
      dice,
      dice.between(-40, width + 40),
      640 + bank * 12,
      dice.between(260, 460),
      lighter("#f0c9ec", bank / 40),
      0.62,
    );
  // 34 rows, 20 apart, run from 960 to 1620 and so just fill a height of 1625; a taller picture
  // needs more of them.
  for (let wave = 0; wave < 34; wave++) {
    const y = 960 + wave * 20;
    const x = dice.between(-60, width);
    scratch(pen, svg(`M${x} ${y} q40 -12 80 0 t80 0`), 4, clear("#ffffff", 0.3));
  }
  drift(pen, dice, width, height, "#fff0fa", 70);
};

/** A bank of mist that carries a floor. */
const mist: Sketch = (pen, width, height) => {
  const dice = new Dice("mirage floor");
  const body = rounded(4, 4, width - 8, height - 8, 46);
  raised(pen, 4, 9, 0.35, () =>
    flat(
      pen,
      body,
      linear(pen, [0, 0, width, height], "rgba(74,66,150,.92)", "rgba(138,96,184,.9)", "rgba(80,110,190,.9)"),
    ),
  );
  inside(pen, body, () => {
    for (let bank = 0; bank < 7; bank++)
      cloudBank(pen, dice, dice.between(0, width), height - 34, dice.between(160, 300), "#ffe6f8", 0.3);
    glow(pen, 100, height / 2, 120, "#ffe9c0", 0.45);
  });
  // Drawn outside the clipped block, so the line keeps its full width of 4. The inset of 4 in body
  // leaves room for its outer half.
  scratch(pen, body, 4, clear("#ffe8f8", 0.75));
};

/** Where one of them stands: a terrace of the city that isn't there. */
const terrace: Sketch = (pen, width, height) => {
  const dice = new Dice("mirage terrace");
  pen.fillStyle = downwards(pen, 0, height, "#4a46a0", "#a583d6", "#f3b9dc", "#ffe6d8");
  pen.fillRect(0, 0, width, height);
  glow(pen, width / 2, 190, 230, "#fff6e0", 0.9);
  for (const [x, foot, size, tiers] of [
    [80, 290, 1.1, 4],
    [530, 290, 1.2, 4],
    [180, 276, 0.7, 3],
    [436, 276, 0.74, 3],
  ])
    pagoda(pen, x, foot, size, tiers, "#f8cfe6", "#8f7ae0", "#fff6c0");
  for (let bank = 0; bank < 14; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(290, 350), dice.between(160, 300), "#fff0fa", 0.75);
  flat(pen, disc(width / 2, 336, 150, 26), clear("#7a5fc0", 0.4));
  drift(pen, dice, width, height, "#ffffff", 40);
};

/**
 * The sketches count on these sizes: the hollow, for one, sets its flags and trees at fixed x
 * values for a width of 750.
 */
export const bossDrawings: Record<string, Drawing> = {
  bg_shijieboss: sized(750, 1625, hollow),
  bg_shenlong: sized(750, 1625, mirages),
  di_huanjing: sized(690, 164, mist),
  bg_huanying: sized(610, 400, terrace),
};
