/*
 * Paints the gem mine: the large background with its rails, the entrance to a level, the pickaxe
 * over a chosen stage and a banner for each chapter. Small helpers draw crystals, lanterns, beams
 * and a cart in their own units around a foot or hanging point, and the sketches place them by
 * position and size. They share the ink outline, the timber colours and the gem palette. Depth
 * comes from the order of painting alone, so moving a step changes what hides what.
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
  linear,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { darkFoot } from "../story/scenery";
import { thing } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The gem dungeon: mines deep in the mountain, lit by what grows there.

const ink = "#14101f";
const timber: [string, string] = ["#c98d56", "#7a4a30"];
/**
 * Where another width or depth is needed, this is spread first and the changed key named after it,
 * since the later key wins.
 */
const look = { line: 4, lineColor: ink, depth: 6 };

/** Crystals that grow from one root; the middle one is the tallest. */
function cluster(pen: Pen, x: number, foot: number, size: number, color: string, turn = 0): void {
  // The glow lies outside placed, so its offset and radius are multiplied by hand: at size 0.5 it
  // sits 20 above the foot with a radius of 65.
  glow(pen, x, foot - 40 * size, 130 * size, color, 0.6);
  placed(pen, x, foot, size, turn, () => {
    for (const [at, lean, wide, tall] of [
      [-34, -26, 15, 74],
      [34, 24, 16, 82],
      [-14, -10, 18, 112],
      [16, 9, 20, 128],
    ])
      placed(pen, at, 0, 1, lean, () => {
        // The shoulders lie as far below the tip as the crystal is wide to one side, so the tip is
        // a right angle: wide 20 and tall 128 give shoulders at -108 and the tip at -128. The foot
        // goes 4 below the ground line, which hides the root when the crystal leans.
        const body = polygon(-wide, 4, -wide, -tall + wide, 0, -tall, wide, -tall + wide, wide, 4);
        solid(pen, body, [lighter(color, 0.6), darker(color, 0.25)], { line: 4, lineColor: ink, depth: 5 });
        flat(pen, polygon(-wide, 4, -wide, -tall + wide, 0, -tall, 0, 4), clear("#ffffff", 0.28));
      });
  });
}

function lantern(pen: Pen, x: number, y: number, size: number): void {
  // Here y is the point just above the cap, not the foot: the cord goes up from it and the glass
  // hangs from 16 to 60. The glow is therefore moved down, by 34 times the size.
  glow(pen, x, y + 34 * size, 170 * size, "#ffc45a", 0.8);
  placed(pen, x, y, size, 0, () => {
    scratch(pen, svg("M0 -40 V4"), 5, ink);
    solid(pen, svg("M-20 6 H20 L26 16 H-26 Z"), timber, { ...look, line: 3 });
    solid(pen, rounded(-20, 16, 40, 44, 6), ["#fff6c0", "#ff9a2c"], { ...look, line: 3 });
    scratch(pen, svg("M-7 16 V60 M7 16 V60"), 3, clear(ink, 0.6));
    solid(pen, rounded(-24, 58, 48, 9, 3), timber, { ...look, line: 3 });
  });
}

/** Beams that hold the mountain up. */
function frame(pen: Pen, x: number, foot: number, width: number, height: number, thick: number): void {
  for (const side of [-1, 1])
    solid(pen, rounded(x + (side * width) / 2 - thick / 2, foot - height, thick, height, 4), timber, look);
  // Laid over the posts last, to hide their tops. It overlaps them by 0.3 of its thickness and
  // juts out half a thickness beyond each: for posts centred at 46 and 154 and a thickness of 17,
  // it runs from 29 to 171.
  solid(pen, rounded(x - width / 2 - thick, foot - height - thick * 0.7, width + thick * 2, thick, 5), timber, look);
}

/** A cart that somebody has left full. */
function cart(pen: Pen, x: number, foot: number, size: number): void {
  placed(pen, x, foot, size, 0, () => {
    // The load is painted before the box, whose rim at -82 then hides the lower parts. The turn is
    // half of px, from -18 at the left to 21 at the right, so the gems lean outwards.
    for (const [name, px, py, tint] of [
      ["gem", -36, -96, 0],
      ["crystal", 4, -108, 1],
      ["gem", 42, -94, 3],
      ["gem", -8, -84, 2],
    ] as const)
      thing(pen, name, px, py, 60, px / 2, tint);
    solid(pen, svg("M-78 -82 H78 L60 -18 H-60 Z"), ["#9aa6b8", "#4a5266"], look);
    for (const rivet of [-56, -18, 20, 58]) flat(pen, disc(rivet * 0.95, -66, 4), "#dfe8f4");
    for (const wheel of [-38, 38]) {
      solid(pen, disc(wheel, -6, 20), ["#6a7080", "#34384a"], look);
      flat(pen, disc(wheel, -6, 6), "#c8d0e0");
    }
  });
}

/**
 * The sketches pick colours from here by position, so a changed order recolours their crystals.
 */
const gems = ["#ff5a7a", "#5ab8ff", "#4ae0a0", "#ffb83a", "#b47aff", "#7af0f0"] as const;

const mine: Sketch = (pen, width, height) => {
  const dice = new Dice("gem mine");
  pen.fillStyle = downwards(pen, 0, height, "#1c1638", "#34285c", "#4a3a70", "#2c2448", "#14101f");
  pen.fillRect(0, 0, width, height);
  glow(pen, 375, 640, 520, "#7a6ad8", 0.6);
  // hollows behind each other
  for (const [y, color, reach] of [
    [300, "#5a4a8c", 330],
    [420, "#463a74", 300],
    [560, "#382e60", 260],
  ] as const)
    flat(pen, disc(375, y + 250, reach, 250), downwards(pen, y, y + 500, lighter(color, 0.25), clear(color, 0)));
  for (let stone = 0; stone < 150; stone++) {
    const [x, y, size] = [dice.between(0, width), dice.between(120, 1250), dice.between(14, 52)];
    const shape = polygon(
      x - size,
      y,
      x - size * 0.4,
      y - size * 0.6,
      x + size * 0.7,
      y - size * 0.4,
      x + size,
      y + 4,
      x,
      y + size * 0.5,
    );
    flat(pen, shape, clear(dice.chance(0.5) ? "#6a5a9c" : "#1c1638", dice.between(0.12, 0.32)));
  }
  // stone hangs from above
  for (let spike = 0; spike < 17; spike++) {
    const x = (spike / 16) * width;
    // Spikes hang longest at the sides and leave the middle open: before the dice adds -40 to 50,
    // the length is 354 at both ends and 210 at the centre. They are 84 wide at the top but only
    // about 47 apart at a width of 750, so the ceiling has no gaps.
    const long = 210 + Math.abs(spike - 8) * 18 + dice.between(-40, 50);
    flat(
      pen,
      svg(`M${x - 42} 0 Q${x - 14} ${long * 0.5} ${x} ${long} Q${x + 14} ${long * 0.5} ${x + 42} 0 Z`),
      downwards(pen, 0, long, "#14101f", "#3a2f60"),
    );
  }
  for (const [x, y, size, color] of [
    [34, 640, 1.15, 0],
    [720, 600, 1.2, 1],
    [48, 960, 1.4, 4],
    [708, 940, 1.35, 2],
    [220, 470, 0.6, 3],
    [540, 460, 0.6, 5],
  ])
    cluster(pen, x, y, size, gems[color], x < 375 ? 16 : -16);
  // the rails lead from level to level
  const rail = svg("M150 880 Q380 960 600 880 Q740 800 600 700 Q380 620 150 700 Q40 740 60 600");
  scratch(pen, rail, 52, clear("#14101f", 0.7));
  pen.save();
  pen.setLineDash([12, 22]);
  scratch(pen, rail, 46, "#8a5c3c");
  pen.restore();
  for (const [wide, color] of [
    [30, "#c8d0e0"],
    [22, "#4a4068"],
  ] as const)
    scratch(pen, rail, wide, color);
  for (const [x, y] of [
    [120, 250],
    [630, 250],
  ])
    lantern(pen, x, y, 1);
  // The floor fades in from nothing at 1010, over rocks and crystals already there. The crystals
  // and the cart in front come after it, so it doesn't dim them.
  pen.fillStyle = downwards(pen, 1010, height, clear("#2c2448", 0), "#2a2050", "#171230");
  pen.fillRect(0, 1010, width, height - 1010);
  for (const [x, y, size, color] of [
    [70, 1420, 1.1, 3],
    [200, 1400, 0.6, 5],
    [470, 1408, 0.7, 1],
  ])
    cluster(pen, x, y, size, gems[color]);
  cart(pen, 630, 1424, 0.95);
  darkFoot(pen, "#0c0a18", 1400);
  for (let mote = 0; mote < 90; mote++)
    glow(
      pen,
      dice.between(20, 730),
      dice.between(200, 1150),
      dice.between(3, 9),
      dice.pick(gems),
      dice.between(0.3, 0.8),
    );
};

/** The way into a level of the mine. */
const entrance: Sketch = (pen, width, height) => {
  // The 14 below the foot leave room for the lower half of the shadow, whose upright radius is
  // also 14.
  const [x, foot] = [width / 2, height - 14];
  flat(pen, disc(x, foot, width * 0.46, 14), clear("#000000", 0.5));
  solid(
    pen,
    svg(
      `M8 ${foot} Q4 ${height * 0.3} ${width * 0.3} 16 Q${x} -4 ${width * 0.7} 16 Q${width - 4} ${height * 0.3} ${width - 8} ${foot} Z`,
    ),
    ["#9a88cc", "#4a3c78"],
    { ...look, depth: 12 },
  );
  const mouth = svg(
    `M${width * 0.24} ${foot} V${height * 0.44} Q${x} ${height * 0.16} ${width * 0.76} ${height * 0.44} V${foot} Z`,
  );
  flat(pen, mouth, downwards(pen, height * 0.2, foot, "#14101f", "#3a2a5c"));
  inside(pen, mouth, () => {
    glow(pen, x, foot - 6, width * 0.34, "#ffb84a", 0.9);
    for (const [at, color] of [
      [-0.14, 1],
      [0.12, 0],
    ])
      cluster(pen, x + width * at, foot + 4, 0.34, gems[color]);
  });
  // Comes after the mouth, because the posts cover its cut sides: at a width of 200 these stand at
  // 48 and 152, and the posts are centred at 46 and 154.
  frame(pen, x, foot, width * 0.54, height * 0.52, 17);
  cluster(pen, width * 0.1, foot, 0.38, gems[2], -8);
  cluster(pen, width * 0.9, foot, 0.38, gems[4], 8);
};

/** A pickaxe that hangs over the chosen stage. */
const pick: Sketch = (pen, width, height) => {
  glow(pen, width / 2, height / 2, width / 2, "#fff2a8", 0.9);
  placed(pen, width / 2, height / 2, width / 60, 45, () => {
    solid(pen, rounded(-4, -20, 8, 48, 3), timber, { line: 3, lineColor: ink, depth: 2 });
    solid(pen, svg("M-28 -8 Q0 -34 28 -8 Q0 -20 -28 -8 Z"), ["#f4f8ff", "#8a98b8"], {
      line: 3,
      lineColor: ink,
      depth: 2,
    });
  });
};

/** A view of a chapter: its light, and what is dug there. */
const vein =
  (colors: readonly [string, string], gem: string, seed: string): Sketch =>
  (pen, width, height) => {
    const dice = new Dice(seed);
    // Set in by 3 on each side, so that the golden plate beneath remains visible as a rim.
    const field = rounded(3, 3, width - 6, height - 6, 18);
    flat(pen, rounded(0, 0, width, height, 20), linear(pen, [0, 0, 0, height], "#ffe9a8", "#b8742c"));
    inside(pen, field, () => {
      pen.fillStyle = downwards(pen, 0, height, ...colors, "#14101f");
      pen.fillRect(0, 0, width, height);
      glow(pen, width * 0.72, height * 0.5, height * 0.9, gem, 0.8);
      for (let stone = 0; stone < 26; stone++) {
        const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(10, 40)];
        flat(pen, polygon(x - size, y, x, y - size * 0.6, x + size, y, x, y + size * 0.4), clear("#ffffff", 0.07));
      }
      // A size of 1 is meant for the height of 134. The middle crystals come last and stand in
      // front; at 1.12 their tallest would reach about 143, so the field crops it.
      for (const [at, size] of [
        [0.58, 0.72],
        [0.88, 0.8],
        [0.73, 1.12],
      ])
        cluster(pen, width * at, height + 2, (size * height) / 134, gem, dice.between(-8, 8));
      // texts stand at the left
      flat(pen, field, linear(pen, [0, 0, width * 0.7, 0], "rgba(20,14,34,.66)", "rgba(20,14,34,0)"));
    });
  };

/**
 * The position gives both the picture's number and its seed: entry 0 is img_kuang1 with "vein 0".
 * An entry put in between renames and reseeds those after it.
 */
const veins: readonly (readonly [readonly [string, string], string])[] = [
  [["#8aa0b0", "#4a5a70"], "#a8e0f0"],
  [["#c8604a", "#7a2434"], "#ff6a7a"],
  [["#5aa85a", "#24583c"], "#5af0a0"],
  [["#3a78c8", "#1c2f70"], "#5ac8ff"],
  [["#e0b060", "#8a5a28"], "#ffe07a"],
  [["#d88a3a", "#7a3c18"], "#ffb04a"],
  [["#7a4ac8", "#34206a"], "#c08aff"],
  [["#8a98d8", "#343c78"], "#e0ecff"],
  [["#b07a3a", "#4a2c1c"], "#ffc45a"],
  [["#ffd05a", "#a8541c"], "#fff0a0"],
];

export const mineDrawings: Readonly<Record<string, Drawing>> = {
  bg_kuangdong: sized(750, 1625, mine),
  img_kuangkou: sized(200, 176, entrance),
  img_kuanggao: sized(52, 52, pick),
  ...Object.fromEntries(
    veins.map(([colors, gem], index) => [`img_kuang${index + 1}`, sized(600, 134, vein(colors, gem, `vein ${index}`))]),
  ),
};
