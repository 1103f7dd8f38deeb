/*
 * Paints a harbour at sunset, a board, a note, five rewards and a star from vector paths, and
 * files them under asset names with their sizes. Each sketch lays shapes over each other on the
 * pen it gets, so the order of calls is the depth of the picture. The sunset works from the far
 * sky to the near stones and hands one Dice through clouds, houses, ripples and gulls, so a roll
 * added early shifts what the later parts get. The four chests share one maker and differ only in
 * colours and light.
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
  mix,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { cloudBank, skyLight } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The harbour in the last sun: boats wait for the tide, and on a board hang notes of those who need somebody.

const ink = "#4b2a24";
const line = { line: 2.6, lineColor: ink, depth: 4 };
const thin = { ...line, line: 2, depth: 2 };
const planks: [string, string] = ["#d99a62", "#8f5434"];

/** A junk with ribbed sails, its waterline at x, y. */
function junk(pen: Pen, x: number, y: number, scale: number, sail: string, haze = 0): void {
  // Every colour of the boat passes through here, so hull, sails and ropes fade together; a part
  // painted without it would stand out on the distant boats.
  const far = (color: string): string => mix(color, "#ffc98a", haze);
  const edge = { ...line, lineColor: far(ink) };
  placed(pen, x, y, scale, 0, () => {
    // Each row is a mast's x, the sail's height and its width, in units before scaling. The mast
    // rises 16 above the sail: the second one ends at -172.
    for (const [left, high, wide] of [
      [-48, 112, 54],
      [20, 156, 78],
    ]) {
      scratch(pen, svg(`M${left} 0 V${-high - 16}`), 6, far(ink));
      const cloth = svg(
        `M${left} ${-high - 6} Q${left + wide * 0.9} ${-high + 4} ${left + wide} ${-high * 0.62} Q${left + wide * 0.9} ${-high * 0.3} ${left + wide * 0.72} -22 L${left - wide * 0.34} -22 Q${left - wide * 0.12} ${-high * 0.6} ${left} ${-high - 6} Z`,
      );
      solid(pen, cloth, [far(lighter(sail, 0.3)), far(darker(sail, 0.15))], { ...edge, depth: 5 });
      // The ribs start a full width left of the mast and run 2.2 widths, far past the cloth, so
      // they need this clip. They lie at sixths of the height: 112 gives -93.3 for the first and
      // -18.7 for the last.
      inside(pen, cloth, () => {
        for (let rib = 1; rib < 6; rib++)
          scratch(
            pen,
            svg(`M${left - wide} ${-high + (high * rib) / 6} q${wide} 10 ${wide * 2.2} -2`),
            2.6,
            clear(far(ink), 0.45),
          );
      });
      flat(pen, svg(`M${left} ${-high - 16} l24 6 l-24 8 Z`), far("#ffd76a"));
    }
    // The hull comes after the sails to hide the feet of the masts, which reach down to 0 while
    // its deck lies near -17.
    const hull = svg("M-108 -20 L-84 8 Q0 22 84 8 L112 -30 L82 -18 L-74 -16 Z");
    solid(pen, hull, [far("#b5673e"), far("#6b3428")], edge);
    scratch(pen, svg("M-92 -6 Q0 8 96 -8"), 4, far("#ffcf7a"));
    pen.globalAlpha = 0.3;
    flat(pen, disc(0, 24, 104, 10), far(ink));
    pen.globalAlpha = 1;
  });
}

/** Houses on posts along the far quay. */
function quay(pen: Pen, dice: Dice, width: number, y: number): void {
  for (let x = -20; x < width + 40; x += dice.between(64, 92)) {
    // Leaves the row open around x 404, where the sun stands. Only the centre is tested, so the
    // roof of a house 86 wide at 250 still reaches to about 312. Skipped places roll for the next
    // step but not for a house.
    if (x > 250 && x < 560) continue;
    const [wide, tall] = [dice.between(64, 86), dice.between(44, 66)];
    const wall = mix("#b97452", "#ffc07a", dice.between(0.25, 0.45));
    flat(pen, rounded(x - wide / 2, y - tall, wide, tall, 2), downwards(pen, y - tall, y, lighter(wall, 0.15), wall));
    const roof = mix(dice.pick(["#7a3f4a", "#4f5a7e", "#86503a"]), "#ffb070", 0.28);
    // The eaves hang 6 below the top of the wall and 0.72 of its width to each side, so the roof
    // has to be painted over the wall.
    flat(
      pen,
      svg(
        `M${x - wide * 0.72} ${y - tall + 6} Q${x - wide * 0.3} ${y - tall - 4} ${x - wide * 0.26} ${y - tall - 24} H${x + wide * 0.26} Q${x + wide * 0.3} ${y - tall - 4} ${x + wide * 0.72} ${y - tall + 6} Z`,
      ),
      downwards(pen, y - tall - 24, y - tall + 6, lighter(roof, 0.2), roof),
    );
    for (const side of [-0.25, 0.25]) {
      flat(pen, rounded(x + side * wide - 6, y - tall * 0.62, 12, 15, 2), "#ffe6a0");
      glow(pen, x + side * wide, y - tall * 0.5, 15, "#ffd070", 0.5);
    }
  }
}

/**
 * x is the middle of the crate and y its foot, so crates of different sizes stand on one line when
 * they share y.
 */
function crate(pen: Pen, x: number, y: number, size: number): void {
  solid(pen, rounded(x - size / 2, y - size, size, size, 4), planks, line);
  for (const at of [0.33, 0.66]) scratch(pen, svg(`M${x - size / 2} ${y - size * at} h${size}`), 2.4, clear(ink, 0.5));
  // The brace goes on before the frame, whose strokes then cover its ends.
  scratch(pen, svg(`M${x - size / 2 + 5} ${y - 5} L${x + size / 2 - 5} ${y - size + 5}`), 7, "#e7b27a");
  scratch(pen, rounded(x - size / 2 + 4, y - size + 4, size - 8, size - 8, 3), 4, "#a5673f");
}

/** The near quay with what still has to go on board. */
function stones(pen: Pen, dice: Dice, width: number, top: number, height: number): void {
  // height is the lower edge of the whole picture, not the height of the wall, hence the
  // subtraction.
  flat(
    pen,
    rounded(0, top, width, height - top, 0),
    downwards(pen, top, height, "#c98a63", "#8f5848", "#5a3540", "#3a2434"),
  );
  // Courses grow by 5 towards the viewer: 22, 27, 32 and so on. Odd ones begin 50 further left,
  // which staggers the joints. From 400 to 1625 this takes 19 courses, the last running over the
  // edge.
  for (let row = 0, y = top; y < height; row++) {
    const tall = 22 + row * 5;
    for (let x = (row % 2) * -50 - 20; x < width; x += 100 + row * 5)
      scratch(pen, rounded(x, y, 100 + row * 5, tall, 6), 2.4, clear("#3a1f2a", 0.3));
    y += tall;
  }
  scratch(pen, svg(`M0 ${top} H${width}`), 9, "#f3c08a");
  scratch(pen, svg(`M0 ${top + 7} H${width}`), 4, clear(ink, 0.55));
  for (const [x, size] of [
    [58, 74],
    [128, 54],
    [694, 68],
  ])
    crate(pen, x, top + 34, size);
  // Heights count from the quay's edge, and negative ones lie above it. The const assertion keeps
  // the names literal, so that they are valid keys of glyphs.
  for (const [thing, x, y, scale, tint] of [
    ["jar", 620, -44, 0.72, 4],
    ["silk", 24, -76, 0.56, 6],
    ["bag", 176, -30, 0.58, 2],
  ] as const)
    placed(pen, x, top + y, scale, 0, () => glyphs[thing](pen, tints[tint]));
  // The gulls ignore top and use heights of the picture itself, 60 to 190, which keeps them in the
  // sky above the horizon at 250.
  for (let gull = 0; gull < 5; gull++) {
    const [x, y] = [dice.between(160, 640), dice.between(60, 190)];
    scratch(pen, svg(`M${x - 15} ${y} q8 -9 15 0 q8 -9 15 0`), 3.2, "#fff6e4");
  }
}

const sunset: Sketch = (pen, width, height) => {
  const dice = new Dice("harbour");
  // Sky, water and quay meet at these fixed heights; a taller picture only gains stones. Hills,
  // houses, ripples and boats are all set from the horizon or drawn to fit it, so moving it means
  // redrawing the hills too.
  const sea = 250;
  const shore = 400;
  flat(pen, rounded(0, 0, width, sea, 0), downwards(pen, 0, sea, "#4f8fa6", "#a9c4a8", "#ffdda0", "#ffb168"));
  skyLight(pen, 404, 206, 54, "#fffbe0", 400, false);
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, dice.between(0, width), 40 + bank * 24, dice.between(180, 400), "#ffe3c0", 0.55);
  flat(pen, svg("M0 220 Q90 160 190 210 Q250 226 300 250 H0 Z"), "#c99a86");
  flat(pen, svg("M760 210 Q640 166 560 230 L520 250 H760 Z"), "#c99a86");
  // The houses stand 6 below the horizon, and the water painted next covers their feet.
  quay(pen, dice, width, sea + 6);
  flat(
    pen,
    rounded(0, sea, width, shore - sea, 0),
    downwards(pen, sea, shore, "#ffc588", "#d99a7a", "#4f8f98", "#2f6a80"),
  );
  for (let ripple = 0; ripple < 130; ripple++) {
    // The power crowds ripples towards the horizon: a roll of 0.5 becomes about 0.41, which puts y
    // near 311 instead of 324. The same depth makes near ripples longer and thicker.
    const depth = dice.roll() ** 1.3;
    const near = dice.chance(0.45);
    // Nearly half of the ripples form the sun's path on the water, which widens from 30 to each
    // side of x 404 at the horizon to 140 at the quay.
    const x = near ? 404 + dice.between(-1, 1) * (30 + depth * 110) : dice.between(0, width);
    const [y, long] = [sea + 5 + depth * (shore - sea - 12), dice.between(10, 34) * (0.5 + depth * 1.5)];
    scratch(
      pen,
      svg(`M${x - long} ${y} Q${x} ${y - 3} ${x + long} ${y}`),
      1.5 + depth * 2.6,
      near ? "rgba(255,246,200,.65)" : "rgba(255,255,255,.2)",
    );
  }
  // From far to near, with growing scale and less haze, so that a nearer boat covers a farther
  // one.
  junk(pen, 122, sea + 22, 0.36, "#d8604a", 0.45);
  junk(pen, 612, sea + 50, 0.54, "#e8a44a", 0.2);
  junk(pen, 318, sea + 88, 0.76, "#d8503c");
  stones(pen, dice, width, shore, height);
  // Dusk over the lowest 500 pixels; it starts fully transparent, so no seam shows at its top.
  pen.fillStyle = downwards(pen, height - 500, height, "rgba(40,20,40,0)", "rgba(34,18,40,.6)");
  pen.fillRect(0, height - 500, width, 500);
};

/** Boards on which notes hang. */
const board: Sketch = (pen, width, height) => {
  // The shadow ends at height - 2 and the board at height - 6, so 4 pixels of shadow show below
  // it.
  flat(pen, rounded(3, 6, width - 6, height - 8, 16), "rgba(40,16,20,.45)");
  flat(pen, rounded(2, 2, width - 4, height - 8, 16), ink);
  flat(pen, rounded(5, 5, width - 10, height - 14, 13), downwards(pen, 0, height, "#e6ae72", "#a9683f"));
  flat(pen, rounded(13, 13, width - 26, height - 30, 8), "#5c3226");
  flat(pen, rounded(15, 15, width - 30, height - 34, 7), downwards(pen, 0, height, "#8f5a3e", "#7a4a36"));
};

/** A note of thick paper, a little worn at its edges. */
const note: Sketch = (pen, width, height) => {
  flat(pen, rounded(4, 7, width - 8, height - 9, 8), "rgba(40,16,20,.4)");
  const paper = rounded(3, 3, width - 6, height - 9, 8);
  flat(pen, paper, downwards(pen, 0, height, "#fffaea", "#fbe9c8"));
  scratch(pen, paper, 2, "#c79a6a");
  scratch(pen, rounded(8, 8, width - 16, height - 19, 5), 1.4, "rgba(190,130,80,.4)");
};

// ---- what an order is worth

interface Chest {
  body: [string, string];
  band: [string, string];
  /**
   * Without a light the chest gets no glow, rays, bright gap or sparks.
   */
  light?: string;
}

/** A chest whose lid is a little open; what is in the better ones shines. */
const chest =
  ({ body, band, light }: Chest): Sketch =>
  pen => {
    if (light) {
      glow(pen, 60, 46, 58, light, 0.95);
      // Eight rays 45 degrees apart, turned by 12 so that none stands upright. They come before
      // the chest, which hides those that point down.
      for (let ray = 0; ray < 8; ray++)
        placed(pen, 60, 50, 1, ray * 45 + 12, () => flat(pen, svg("M0 0 L-6 -58 L6 -58 Z"), clear(light, 0.34)));
    }
    solid(pen, svg("M16 46 Q16 18 44 16 H76 Q104 18 104 46 Z"), body, line);
    for (const x of [28, 80]) solid(pen, svg(`M${x} 46 V20 Q${x + 5} 16 ${x + 12} 17 V46 Z`), band, thin);
    // The lid ends at 46 and the box begins at 50; this strip fills the gap from 42 to 52, and the
    // box then covers its lower rim.
    if (light) flat(pen, rounded(18, 42, 84, 10, 4), linear(pen, [18, 0, 102, 0], light, "#fffef0", light));
    solid(pen, rounded(14, 50, 92, 42, 6), body, line);
    for (const x of [28, 80]) solid(pen, rounded(x, 50, 12, 42, 1), band, thin);
    solid(pen, rounded(49, 44, 22, 24, 5), band, thin);
    flat(pen, disc(60, 54, 3.4), ink);
    flat(pen, svg("M58.6 55 h2.8 l1.6 8 h-6 Z"), ink);
    if (!light) return;
    for (const [x, y] of [
      [20, 22],
      [98, 14],
      [62, 6],
    ])
      flat(pen, star(x, y, 8, 2, 4), "#fffef0");
  };

/** For the plainest orders a cloth with a knot will do. */
const bundle: Sketch = pen => {
  solid(pen, svg("M60 34 Q22 44 14 70 Q12 92 36 92 H84 Q108 92 106 70 Q98 44 60 34 Z"), ["#9fc7b0", "#4f8a7a"], line);
  for (const [x, y] of [
    [34, 66],
    [54, 78],
    [76, 64],
    [90, 80],
    [62, 58],
  ])
    flat(pen, disc(x, y, 4), "rgba(255,250,230,.75)");
  solid(pen, svg("M60 40 Q34 34 28 12 Q48 14 60 32 Q72 14 92 12 Q86 34 60 40 Z"), ["#b9dcc4", "#5c9a86"], line);
  solid(pen, disc(60, 38, 10, 8), ["#b9dcc4", "#5c9a86"], thin);
};

/**
 * The place in this list becomes the number in the asset name, so the bundle is tx_baozang1 and a
 * reordering would swap rewards.
 */
const chests: readonly Sketch[] = [
  bundle,
  chest({ body: planks, band: ["#cfd8e6", "#7f8ca6"] }),
  chest({ body: ["#b48ae0", "#5f3a92"], band: ["#f4e4ff", "#b08ad0"], light: "#e6c6fb" }),
  chest({ body: ["#ffd87a", "#c8751e"], band: ["#fff3c0", "#e0a53a"], light: "#ffe99a" }),
  chest({ body: ["#ff9a7a", "#b3262c"], band: ["#fff0a8", "#e8a02c"], light: "#ffcf9a" }),
];

/** How many stars somebody needs; the number stands on it. */
const starSign: Sketch = pen => {
  glow(pen, 32, 32, 30, "#ffe99a", 0.7);
  solid(pen, star(32, 34, 30, 15), ["#fff0a0", "#f0922c"], line);
};

/**
 * The star, the bundle and the chests use fixed coordinates and ignore the size they are given, so
 * changing their numbers here would not scale them.
 */
export const harbourDrawings: Record<string, Drawing> = {
  img_jobxing: sized(64, 64, starSign),
  bg_matou: sized(750, 1625, sunset),
  di_gaoshi: sized(80, 80, board),
  di_dingdan: sized(60, 60, note),
  ...Object.fromEntries(chests.map((sketch, index) => [`tx_baozang${index + 1}`, sized(120, 100, sketch)])),
};
