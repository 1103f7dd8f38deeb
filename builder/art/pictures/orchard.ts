/*
 * Paints a peach garden above the clouds and two signs for it, each as a sketch that receives a
 * pen and its size. The scene is laid down from back to front, from sky and peaks through clouds,
 * trees and grass to the things in the foreground, so the order of the calls decides what hides
 * what. One Dice, made from a fixed word, passes through the scattered parts in turn, so a new
 * call that uses it can change those after it. The table at the end ties each sketch to a name and
 * dimensions.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  type Pen,
  placed,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { cloudBank, drift, frameLeaves, meadow, pagoda, peak } from "../landscapes/parts";
import { cherry } from "../town/plants";
import { thing } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The peach garden above the clouds, early in the morning. The tree itself is an effect and stands on the hill in the middle.

const ink = "#5a2c48";
/**
 * Shared by the grass and the round bed, so moving it takes both along. In the grass curves x
 * belongs to a control point 2 * bend above the edge, and such a curve climbs half that far: with
 * y 960 and bend 70 the crest is at 890, where its gradient also starts.
 */
const hill = { x: 375, y: 1110 };

/** A low fence of jade, with clouds on its posts. */
function fence(pen: Pen, from: number, to: number, foot: number, size: number): void {
  const look = { line: 3, lineColor: ink, depth: 4 };
  const jade: [string, string] = ["#f4fff2", "#a8d8c0"];
  // The two rails come before the posts, which then cover them where they cross.
  for (const y of [-64, -30]) solid(pen, rounded(from, foot + y * size, to - from, 12 * size, 4), jade, look);
  // Posts start at from, and to is just a limit. From -10 to 220 at size 0.8 the step is 59.2, so
  // they stand at -10, 49.2, 108.4 and 167.6, and the rails run on past the last one.
  for (let x = from; x <= to; x += 74 * size) {
    solid(pen, rounded(x - 10 * size, foot - 84 * size, 20 * size, 88 * size, 4), jade, look);
    solid(pen, disc(x, foot - 92 * size, 14 * size), ["#ffffff", "#c8ecd8"], look);
  }
}

/** Somebody has picked peaches, and has gone for a nap. */
function basket(pen: Pen, x: number, foot: number, size: number): void {
  placed(pen, x, foot, size, 0, () => {
    flat(pen, disc(0, 2, 84, 18), clear("#2c5a2c", 0.4));
    for (const [px, py] of [
      [-44, -84],
      [4, -96],
      [46, -82],
      [-18, -70],
      [26, -68],
    ])
      thing(pen, "peach", px, py, 64, px / 3, 6);
    // The body comes after the peaches and hides their lower parts, so they seem to lie inside it.
    solid(pen, svg("M-78 -62 Q0 -38 78 -62 L60 0 Q0 16 -60 0 Z"), ["#f4c27a", "#a8683a"], {
      line: 4,
      lineColor: ink,
      depth: 7,
    });
    for (const y of [-42, -24, -6]) scratch(pen, svg(`M-68 ${y} Q0 ${y + 22} 68 ${y}`), 3, clear("#7a4426", 0.6));
    // Each rib ends at 0.86 of its starting x, because the body narrows towards the foot: the
    // outermost goes from -54 to about -46.
    for (let x = -54; x <= 54; x += 18) scratch(pen, svg(`M${x} -50 L${x * 0.86} 4`), 3, clear("#fff0c8", 0.5));
  });
}

/**
 * Rails and rungs are each stroked twice on the same line, first wide in ink and then narrower in
 * wood. What is left of the ink is the outline, 3.5 units on either side of a rail.
 */
function ladder(pen: Pen, x: number, foot: number, size: number, turn: number): void {
  placed(pen, x, foot, size, turn, () => {
    for (const side of [-26, 26]) {
      scratch(pen, svg(`M${side} 0 V-330`), 15, ink);
      scratch(pen, svg(`M${side} 0 V-330`), 8, "#d8985a");
    }
    // Seven rungs, from -40 up to -316, which stays below the rail tops at -330.
    for (let y = -40; y > -320; y -= 46) {
      scratch(pen, svg(`M-26 ${y} H26`), 13, ink);
      scratch(pen, svg(`M-26 ${y} H26`), 7, "#f0b878");
    }
  });
}

const orchard: Sketch = (pen, width, height) => {
  const dice = new Dice("orchard");
  pen.fillStyle = downwards(pen, 0, 1000, "#6fb8e8", "#a8d8f4", "#ffe3ec", "#ffd0c8", "#fff2d0");
  pen.fillRect(0, 0, width, height);
  glow(pen, 560, 380, 420, "#fffbe0", 0.95);
  flat(pen, disc(560, 380, 70), "#fffdf0");
  for (const [x, wide, tall] of [
    [40, 210, 380],
    [240, 150, 250],
    [700, 230, 340],
  ])
    peak(pen, dice, x, 900, wide, tall, { lit: "#c8b8ec", shaded: "#8a7ac0", mist: "#ffe6ee" });
  pagoda(pen, 196, 690, 1.5, 5, "#fff0dc", "#e0607a", "#fff2a8");
  // The banks go down in steps of 20, from 690 to 910, so each later one lies in front of those
  // behind it.
  for (let bank = 0; bank < 12; bank++)
    cloudBank(pen, dice, dice.between(-20, width + 20), 690 + bank * 20, dice.between(260, 460), "#ffffff", 0.75);
  // These three have fixed places, because they must cover the foot of the pagoda at 196, 690
  // wherever the dice put the others.
  for (const [x, wide] of [
    [110, 190],
    [230, 220],
    [170, 300],
  ])
    cloudBank(pen, dice, x, 706, wide, "#ffffff", 0.95);
  for (const [x, y, size] of [
    [60, 880, 1.5],
    [170, 850, 1.1],
    [600, 850, 1.15],
    [700, 884, 1.6],
    [480, 836, 0.8],
    [280, 834, 0.8],
  ])
    cherry(pen, dice, x, y, size, dice.pick(["#ff9ab8", "#ffb0c4", "#f888b0"]));
  // terraces of grass
  for (const [y, bend, top, bottom] of [
    [880, 40, "#c8ec8a", "#8acc62"],
    [960, 70, "#b0e070", "#6ab650"],
  ] as const)
    flat(
      pen,
      svg(`M0 ${y} Q${hill.x} ${y - bend * 2} ${width} ${y} V${height} H0 Z`),
      downwards(pen, y - bend, y + 300, top, bottom),
    );
  // The two fences leave the middle open, from 220 to 536, behind the bed.
  fence(pen, -10, 220, 950, 0.8);
  fence(pen, 536, 770, 950, 0.8);
  // a round bed for the tree
  for (const [radius, drop, color] of [
    [300, 26, "#8a5a6a"],
    [290, 10, "#fff4ec"],
    [262, 0, "#c8a08a"],
    [252, 4, "#9a6a52"],
  ] as const)
    flat(pen, disc(hill.x, hill.y + drop, radius, radius * 0.25), color);
  // The stones sit at radius 277, between the pale disc of 290 and the earth of 262, flattened by
  // the same 0.25 as the discs. Dividing by 26 keeps the last stone off the first; stone 0 lands
  // at 652, 1118.
  for (let stone = 0; stone < 26; stone++) {
    const turn = (stone / 26) * Math.PI * 2;
    const [x, y] = [hill.x + Math.cos(turn) * 277, hill.y + 8 + Math.sin(turn) * 277 * 0.25];
    solid(pen, disc(x, y, 23, 14), ["#ffffff", "#d0c0d0"], { line: 3, lineColor: ink, depth: 3 });
  }
  // 1190 stands here twice, as the level of the meadow and in its depth, so both must change
  // together.
  meadow(pen, dice, () => 1190, width, height - 1190, "#6ab650", "#ff9ab8");
  ladder(pen, 600, 1120, 1.05, -14);
  basket(pen, 640, 1200, 0.95);
  for (const [x, y] of [
    [250, 1170],
    [470, 1184],
  ])
    thing(pen, "peach", x, y, 44, 30, 6);
  frameLeaves(pen, dice, width, height, "#3f8a48");
  drift(pen, dice, width, 1250, "#ffb0c8", 110);
};

/** The sign over a tree that grows until tomorrow. */
const growing: Sketch = (pen, width, height) => {
  const [x, y] = [width / 2, height / 2];
  glow(pen, x, y, width / 2, "#fff2a8", 0.8);
  raised(pen, 4, 7, 0.5, () =>
    letter(pen, "桃树成长中", x, y, 58, {
      color: downwards(pen, y - 30, y + 30, "#fffef2", "#ffe98a", "#ff8fae"),
      outline: "#8a2450",
      outlineWidth: 7,
    }),
  );
  // x is half the width, so the stars mirror each other 26 units from the edges: at 26 and 394 on
  // a sign of 420.
  for (const side of [-1, 1]) flat(pen, star(x + side * (x - 26), y, 14, 5, 4), lighter("#fff2a8", 0.5));
};

/** The garden's name on a board of peach wood. */
const board: Sketch = (pen, width, height) => {
  const look = { line: 5, lineColor: ink, depth: 8 };
  // The cords reach down to 30 and the board begins at 20, so the board has to come afterwards to
  // hide their ends.
  for (const x of [width * 0.22, width * 0.78]) scratch(pen, svg(`M${x} 0 V30`), 7, ink);
  solid(pen, rounded(8, 20, width - 16, height - 34, 18), ["#f4a878", "#b0583a"], look);
  scratch(pen, rounded(20, 32, width - 40, height - 58, 12), 3, "#ffe0a8");
  letter(pen, "蟠桃园", width / 2, height / 2 + 3, 50, { color: "#fff8e0", outline: "#7a2a2a", outlineWidth: 5 });
  thing(pen, "peach", 26, height - 26, 52, -14, 6);
  thing(pen, "peach", width - 26, height - 26, 52, 14, 6);
};

/**
 * The scene mixes the given size with fixed numbers, such as 375 for the middle of 750, so its
 * size cannot be changed here alone.
 */
export const orchardDrawings: Readonly<Record<string, Drawing>> = {
  bg_pantao: sized(750, 1625, orchard),
  tx_pantao: sized(300, 110, board),
  tx_taoshu: sized(420, 100, growing),
};
