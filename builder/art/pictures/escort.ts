/*
 * Paints a tall road scene and the pennants, carts and arrow that belong to it, each tied to its
 * canvas size by sized. The scene is laid from far to near, sky, hills, wall, grass, tracks and a
 * last shade, and each layer hides the loose lower edges of the one behind it. A single Dice is
 * handed through all of these steps, so one roll more or less in an early step changes what the
 * later ones get. The pennants and carts are made from one list of color pairs, whose order also
 * gives the number in their names.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  linear,
  mix,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, drift, meadow, peak, skyLight } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The road along the great wall, on which supply carts drive, and the carts by their quality.

const line = "#4a2c33";
/** Light and dark of each quality, from green to red. */
const qualities: readonly (readonly [string, string])[] = [
  ["#8fe0a4", "#2f8f5e"],
  ["#9cc4ff", "#3d62b8"],
  ["#d9a8f5", "#7a3fb0"],
  ["#ffd27a", "#c0702a"],
  ["#ff9a86", "#b52f36"],
];

/** Where the three tracks lie. */
const tracks = [592, 721, 849];

/** The wall follows the ridge; its battlements stand dark against the sky. */
function wall(pen: Pen, ridge: (x: number) => number): void {
  // Points every 10 pixels from 0 to 760, a little past the right edge of the 750 wide canvas, so
  // the wall does not end in sight.
  const steps = Array.from({ length: 77 }, (_, step) => step * 10);
  const top = steps.map(x => `${x} ${ridge(x) - 34}`).join(" L");
  // The foot is walked from right to left so that the outline closes as a band 48 high; in the
  // same direction as the top it would cross itself.
  const foot = [...steps].reverse().map(x => `${x} ${ridge(x) + 14}`);
  flat(pen, svg(`M${top} L${foot.join(" L")} Z`), downwards(pen, 380, 520, "#e2b98c", "#a9785e"));
  // Each merlon is 6 wide in a step of 10, which leaves gaps of 4, and reaches 2 pixels into the
  // wall so that no sky shows between them.
  for (const x of steps) flat(pen, rounded(x + 1, ridge(x) - 44, 6, 12, 1), "#c99a74");
  scratch(pen, svg(`M${steps.map(x => `${x} ${ridge(x) - 22}`).join(" L")}`), 2, clear("#6d4640", 0.45));
  for (const [x, size] of [
    [120, 1],
    [404, 0.8],
    [668, 1.1],
  ])
    tower(pen, x, ridge(x), size);
}

/** A watchtower with its flag and its fire. */
function tower(pen: Pen, x: number, foot: number, size: number): void {
  // The tower is drawn around its own foot at 0, 0 with heights going negative. Its body reaches
  // down to 22, below the ridge, and the grass painted later buries that part.
  placed(pen, x, foot, size, 0, () => {
    const edge = { line: 2.5, lineColor: line, depth: 5 };
    scratch(pen, svg("M0 -112 L0 -168"), 4, line);
    solid(pen, svg("M2 -166 Q22 -176 44 -162 Q26 -154 44 -142 Q22 -146 2 -140 Z"), ["#f2705c", "#a5283a"], edge);
    solid(pen, polygon(-34, -96, 34, -96, 42, 22, -42, 22), ["#f0cb9c", "#a87659"], edge);
    solid(pen, rounded(-44, -114, 88, 22, 3), ["#e6b887", "#9a684f"], edge);
    for (const at of [-42, -20, 2, 24]) solid(pen, rounded(at, -128, 16, 16, 2), "#d8a678", { ...edge, depth: 2 });
    solid(pen, svg("M-11 -34 Q-11 -58 0 -58 Q11 -58 11 -34 Z"), ["#ffdf8a", "#f08a3c"], { ...edge, depth: 0 });
    glow(pen, 0, -44, 40, "#ffc25e", 0.5);
  });
}

/** A beaten track with the ruts of many carts. */
function track(pen: Pen, dice: Dice, y: number): void {
  // The pale shape is a verge: the darker one on top is 8 smaller above and 4 to 6 below. Both run
  // from -20 to 770, so their ends lie off the canvas.
  flat(
    pen,
    svg(`M-20 ${y - 22} Q370 ${y - 34} 770 ${y - 20} L770 ${y + 40} Q380 ${y + 50} -20 ${y + 38} Z`),
    "#e9c48d",
  );
  flat(
    pen,
    svg(`M-20 ${y - 14} Q370 ${y - 26} 770 ${y - 12} L770 ${y + 36} Q380 ${y + 44} -20 ${y + 34} Z`),
    downwards(pen, y - 20, y + 40, "#d9ab74", "#c08c5b"),
  );
  for (const rut of [4, 22])
    scratch(pen, svg(`M-20 ${y + rut} Q370 ${y + rut - 8} 770 ${y + rut + 2}`), 6, clear("#8e5f42", 0.4));
  for (let stone = 0; stone < 26; stone++) {
    // Each stone takes four rolls, for size, two for its place, and color. Changing the number of
    // stones therefore also moves everything that is rolled after this track.
    const size = dice.between(2, 6);
    const at = disc(dice.between(0, 750), y + dice.between(-18, 38), size, size * 0.6);
    flat(pen, at, clear(dice.chance(0.5) ? "#f4dcb2" : "#8e6448", 0.7));
  }
}

const frontier: Sketch = (pen, width, height) => {
  const dice = new Dice("frontier road");
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, 560, "#2f7f9c", "#6db7b8", "#cfe0b8", "#ffe2a6"));
  skyLight(pen, 560, 330, 54, "#fff0b4", 330, false);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-40, 760), 150 + bank * 28, dice.between(160, 360), "#fff1d0", 0.55);
  // The far row comes first, with its foot higher and less of the darker colors mixed in, so that
  // it looks paler through the air.
  for (const [count, foot, share] of [
    [7, 430, 0.25],
    [6, 470, 0.55],
  ])
    for (let hill = 0; hill < count; hill++) {
      const look = { lit: mix("#f3dfae", "#b98d62", share), shaded: mix("#d8d3ae", "#6d7462", share), mist: "#f8e6b4" };
      // Each hill stays in its own share of the width, which prevents heaps and wide gaps. For
      // hill 3 of 7 and a roll of 0.5 this gives 3.5 / 7 * 860 - 50 = 380; the outermost can stand
      // slightly beyond the edges.
      const x = ((hill + dice.between(0.2, 0.8)) / count) * 860 - 50;
      peak(pen, dice, x, foot, dice.between(170, 290), dice.between(90, 190), look);
    }
  // Two waves added together, between 448 and 508. Wall, towers and the edge of the grass all ask
  // this one function, which keeps them fitted to each other.
  const ridge = (x: number): number => 478 + 22 * Math.sin(x / 120 + 0.8) + 8 * Math.sin(x / 47);
  wall(pen, ridge);
  // The grass starts 8 below the ridge while the wall goes down to 14, so it hides the wall's
  // lower edge.
  const edge = Array.from({ length: 77 }, (_, step) => `${step * 10} ${ridge(step * 10) + 8}`).join(" L");
  const grass = downwards(pen, 470, height, "#c9bd62", "#8fa553", "#5d8650", "#2f5a48", "#1f4240");
  flat(pen, svg(`M${edge} L${width} ${height} L0 ${height} Z`), grass);
  for (const [at, y] of tracks.entries()) {
    // The index shifts the wave, so the three edges do not run parallel. The meadow must come
    // before its track, which lies within it and would otherwise be overgrown.
    const top = (x: number): number => y - 58 + 6 * Math.sin(x / 90 + at);
    meadow(pen, dice, top, width, 22, mix("#b5b25a", "#6c9150", at / 2), "#fff0c0");
    track(pen, dice, y);
  }
  meadow(pen, dice, x => 930 + 10 * Math.sin(x / 80), width, 460, "#4f7f4e", "#ffd9a0");
  drift(pen, dice, width, 1100, "#ffe0a0", 40);
  // Covers the lowest 640 pixels and comes last, so that it darkens the drift as well as the
  // ground.
  const shade = downwards(pen, height - 640, height, "rgba(20,44,46,0)", "rgba(16,36,42,.8)");
  flat(pen, rounded(0, height - 640, width, 640, 0), shade);
};

/** The pennant of a quality. */
const pennant =
  ([light, dark]: readonly [string, string]): Sketch =>
  pen => {
    // This and the cart use fixed coordinates and ignore the size they are given; they fit only
    // the canvases named in the table at the end.
    const edge = { line: 2.5, lineColor: line, depth: 3 };
    solid(pen, rounded(6, 3, 5, 42, 2), ["#e8bd82", "#8a5636"], { ...edge, depth: 1 });
    solid(pen, svg("M11 6 Q24 1 41 8 L33 17 L41 27 Q24 22 11 28 Z"), [light, dark], edge);
    flat(pen, disc(22, 16, 3.6), clear("#fffbe0", 0.9));
  };

/** A loaded cart; the better it is, the more lies on it. */
const cart =
  ([light, dark]: readonly [string, string], quality: number): Sketch =>
  pen => {
    const edge = { line: 3, lineColor: line, depth: 4 };
    flat(pen, disc(60, 92, 50, 8), "rgba(40,20,30,.28)");
    // The order is the order of loading: two below, two above them, one on top. Quality 3 takes
    // the first three, so nothing hangs in the air. There are five places, and a sixth quality
    // would add no box.
    const boxes = [
      [20, 36],
      [52, 34],
      [36, 17],
      [66, 15],
      [50, 2],
    ];
    scratch(pen, svg("M94 60 L98 8"), 4, line);
    solid(pen, svg("M97 8 Q106 4 118 10 L111 18 L117 27 Q106 22 96 26 Z"), [light, dark], { ...edge, line: 2.5 });
    for (const [x, y] of boxes.slice(0, quality)) {
      solid(pen, rounded(x, y, 34, 24, 5), [light, dark], edge);
      scratch(pen, svg(`M${x + 17} ${y + 2} L${x + 17} ${y + 22}`), 4, clear("#fff3c4", 0.75));
    }
    // Bed and rim come after the boxes and hide their lower ends: the first box reaches down to
    // 60, the rim starts at 52. The wheels follow, as they stand in front of the bed.
    solid(pen, svg("M10 56 L104 56 L96 78 L18 78 Z"), ["#e8b174", "#96603c"], edge);
    solid(pen, rounded(6, 52, 102, 10, 4), [light, dark], { ...edge, depth: 2 });
    for (const x of [34, 82]) {
      solid(pen, disc(x, 80, 14), ["#d79b62", "#7d4c30"], edge);
      scratch(pen, svg(`M${x - 11} 80 L${x + 11} 80 M${x} 69 L${x} 91`), 2.5, "#5e3825");
      solid(pen, disc(x, 80, 4), "#f8c548", { ...edge, line: 1.5, depth: 0 });
    }
  };

/** Folds the task away and brings it back. */
const arrow: Sketch = (pen, width, height) => {
  solid(pen, rounded(4, 4, width - 8, height - 8, 18), ["#ffdf9a", "#c27a3c"], { line: 3, lineColor: line, depth: 4 });
  const [x, y] = [width / 2, height / 2];
  const sign = linear(pen, [0, y - 8, 0, y + 10], "#8a3a2a", "#5e2430");
  flat(pen, svg(`M${x - 17} ${y - 8} L${x} ${y + 10} L${x + 17} ${y - 8} L${x} ${y - 1} Z`), sign);
};

/**
 * Counting starts at 1 in the names and in the quality handed to draw, so the first pair becomes
 * img_qizi1 and a cart with one box.
 */
const byQuality = (name: string, draw: (colors: readonly [string, string], quality: number) => Drawing) =>
  Object.fromEntries(qualities.map((colors, index) => [`${name}${index + 1}`, draw(colors, index + 1)]));

export const escortDrawings: Readonly<Record<string, Drawing>> = {
  bg_junxu: sized(750, 1625, frontier),
  img_junxujiantou: sized(84, 46, arrow),
  ...byQuality("img_qizi", colors => sized(46, 48, pennant(colors))),
  ...byQuality("btn_biaoche", (colors, quality) => sized(120, 104, cart(colors, quality))),
};
