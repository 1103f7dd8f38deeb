/*
 * Paints one tall scene from back to front, and the order of the calls is the only thing that sets
 * depth: sky, moon, storm, ridges, ground, weapons, ring, giants, mist and sparks. The two helpers
 * draw in coordinates of their own, with the origin at the foot and negative y upwards, and the
 * sketch sets them down by position and size. Random choices come from one Dice that is handed on
 * to the helpers, so a draw added early also changes what later steps get.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where the war gods look on: a red storm over a field of broken weapons, and stone giants around the ring.

const line = "#1c0a12";
const edge = { line: 5, lineColor: line, depth: 8 };
const stone: [string, string] = ["#b98d78", "#4a2a32"];
const bronze: [string, string] = ["#f0b45c", "#7c3a20"];

/** A giant of stone in armour, with his halberd at his side; his feet stand in the mist. */
function guardian(pen: Pen, x: number, foot: number, size: number): void {
  // At size 0.86 with the foot at 800, the halberd's tip at -670 lands near y 224. The body's axis
  // is x -6 and not 0, so paired parts are set around -6.
  placed(pen, x, foot, size, 0, () => {
    // the halberd behind his hand
    solid(pen, rounded(116, -560, 16, 600, 6), ["#8a5a48", "#3c1e22"], edge);
    solid(pen, svg("M124 -670 L146 -560 H102 Z"), ["#ffe3b0", "#a8583a"], edge);
    solid(pen, svg("M132 -590 Q212 -600 206 -500 Q176 -540 132 -530 Z"), ["#ffd79a", "#9a4a30"], edge);
    // cloak and skirt of plates
    solid(pen, svg("M-128 -330 Q-176 -120 -160 30 H150 Q150 -140 112 -330 Z"), ["#8c2a32", "#34101c"], edge);
    solid(pen, svg("M-84 -196 H72 L104 30 H-112 Z"), stone, edge);
    // The seams widen and drop with the skirt: the first runs from -88 to 78 at y -150, the last
    // from -106 to 99 at y -18, close to the slanting sides.
    for (let plate = 0; plate < 4; plate++)
      scratch(pen, svg(`M${-88 - plate * 6} ${-150 + plate * 44} H${78 + plate * 7}`), 5, clear(line, 0.6));
    // chest with its mirror, and the belt with a beast's face
    solid(pen, svg("M-104 -352 H92 L72 -190 H-84 Z"), ["#caa088", "#5a343a"], edge);
    solid(pen, disc(-6, -282, 38), bronze, edge);
    flat(pen, disc(-14, -292, 15), clear("#fff3cf", 0.7));
    solid(pen, rounded(-94, -212, 176, 32, 10), bronze, edge);
    solid(pen, disc(-6, -196, 24), ["#ffd27a", "#8a3a22"], edge);
    // arms and shoulders
    solid(pen, svg("M80 -340 Q146 -320 138 -240 L134 -196 H98 Q104 -260 70 -290 Z"), stone, edge);
    solid(pen, rounded(94, -222, 58, 46, 16), ["#d8ae94", "#6a3e40"], edge);
    solid(pen, svg("M-92 -340 Q-160 -310 -146 -214 L-118 -150 L-86 -166 Q-104 -240 -74 -290 Z"), stone, edge);
    for (const side of [-1, 1])
      solid(pen, disc(-6 + side * 100, -346, 52, 40, side * 0.4), ["#d9a06a", "#6c2c26"], edge);
    // head: a helmet with horns and a plume, and eyes that burn
    solid(pen, svg("M-10 -520 Q-70 -610 -120 -540 Q-70 -560 -36 -486 Z"), ["#e0483c", "#7a1622"], edge);
    solid(pen, svg("M-62 -366 Q-72 -470 -6 -476 Q60 -470 50 -366 Q-6 -330 -62 -366 Z"), stone, edge);
    solid(pen, svg("M-70 -424 Q-70 -510 -6 -516 Q58 -510 58 -424 Q-6 -452 -70 -424 Z"), bronze, edge);
    solid(pen, polygon(-16, -510, -6, -566, 4, -510), ["#fff0c0", "#c8702e"], edge);
    for (const eye of [-30, 18]) {
      glow(pen, eye, -408, 34, "#ff7a3a", 0.95);
      flat(pen, disc(eye, -408, 9, 5), "#fff2b8");
    }
    scratch(pen, svg("M-34 -372 Q-6 -360 22 -372"), 5, clear(line, 0.7));
  });
}

/** A weapon that has been left in the ground, some with a rest of their banner. */
function relic(pen: Pen, dice: Dice, x: number, foot: number, size: number): void {
  placed(pen, x, foot, size, dice.between(-22, 22), () => {
    // The shaft ends 4 below the foot line. The lighter strip is half as wide, which leaves a dark
    // rim of 2 on both sides.
    flat(pen, rounded(-4, -150, 8, 154, 3), line);
    flat(pen, rounded(-2, -150, 4, 150, 2), "#8e5a44");
    // A roll below 0.4 gives a torn banner, any other a blade, never both. The blade takes a
    // thinner edge, since relics are drawn small.
    if (dice.between(0, 1) < 0.4)
      solid(pen, svg("M4 -146 H62 L48 -124 L66 -104 L40 -92 L50 -74 L4 -84 Z"), ["#c83a34", "#581422"], edge);
    else solid(pen, svg("M0 -196 L13 -150 H-13 Z"), ["#ffe6ba", "#8e5a4a"], { ...edge, line: 3, depth: 3 });
  });
}

const battlefield: Sketch = (pen, width, height) => {
  const dice = new Dice("war gods");
  const x = width / 2;
  // The gradient ends at 760 although the plate fills the picture, because the ground covers all
  // from 610 down.
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, 760, "#16060f", "#451020", "#96222a", "#e05a32", "#ffb65a"),
  );
  // the red moon, and the storm before it
  glow(pen, x, 330, 380, "#ff9a4a", 0.75);
  flat(pen, disc(x, 330, 150), downwards(pen, 180, 480, "#ffe9b8", "#ff9a52"));
  for (const [left, top, size] of [
    [-50, -40, 30],
    [46, 30, 42],
    [-10, 76, 20],
  ])
    flat(pen, disc(x + left, 330 + top, size, size * 0.8), clear("#e8743c", 0.4));
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 90 + bank * 34, dice.between(280, 480), "#5e1626", 0.5);
  for (const [data, wide] of [
    ["M120 0 L168 120 L136 134 L196 270 L170 280 L214 380", 5],
    ["M664 0 L610 110 L640 126 L584 236", 4],
  ] as const) {
    scratch(pen, svg(data), wide * 4, clear("#ffb08a", 0.35));
    scratch(pen, svg(data), wide, "#fff1d8");
  }
  // mountains like a row of blades
  for (const [top, color, step] of [
    [470, "#6c1c2a", 120],
    [540, "#43101f", 90],
  ] as const) {
    // The outline starts and ends at the bottom edge. Odd points rise and even ones sink: around
    // 470, peaks lie between 380 and 450 and notches between 500 and 540. The nearer ridge sinks
    // to 610 at most, just where the ground begins, so no gap opens between them.
    const ridge = [-40, height];
    for (let at = -40, peak = 0; at < width + step; at += step / 2, peak++)
      ridge.push(at, top + (peak % 2 ? dice.between(-90, -20) : dice.between(30, 70)));
    flat(pen, polygon(...ridge, width + 80, height), color);
  }
  flat(pen, rounded(0, 610, width, height, 0), downwards(pen, 610, height, "#8a3a2c", "#4c1a22", "#240c16", "#12060c"));
  // Feet go from 640 to 765 while sizes grow from 0.34 to 0.69, so nearer weapons are larger and
  // cover those behind.
  for (let spot = 0; spot < 26; spot++) relic(pen, dice, dice.between(0, width), 640 + spot * 5, 0.34 + spot * 0.014);
  // the ring
  const ring = disc(x, 712, 270, 62);
  solid(pen, ring, ["#c98e6c", "#5c2c2c"], { ...edge, depth: 22 });
  inside(pen, ring, () => {
    for (const [size, color] of [
      [236, "#ffcf7a"],
      [170, "#ff9a4a"],
    ] as const)
      scratch(pen, disc(x, 712, size, size * 0.23), 5, clear(color, 0.85));
    for (let ray = 0; ray < 16; ray++) {
      const turn = (ray / 16) * Math.PI * 2;
      // Only the sine is flattened, by about the ring's own ratio of 62 to 270, so the rays lie on
      // the floor between the circles of 170 and 236.
      const [cos, sin] = [Math.cos(turn), Math.sin(turn) * 0.23];
      scratch(pen, polygon(x + cos * 172, 712 + sin * 172, x + cos * 232, 712 + sin * 232), 4, clear("#ffdf9a", 0.6));
    }
  });
  placed(pen, x, 712, 1, 0, () => {
    // The origin is already the ring's centre, so the sign is flattened around its own middle.
    pen.scale(1, 0.42);
    letter(pen, "武", 0, 0, 170, { color: "#ffdf9a", outline: "#7a2a1c", outlineWidth: 8 });
  });
  glow(pen, x, 690, 300, "#ffb45a", 0.5);
  guardian(pen, 96, 800, 0.86);
  pen.save();
  // Mirrors the second giant: x 96 becomes 654 at a width of 750, and both halberds stand towards
  // the ring.
  pen.translate(width, 0);
  pen.scale(-1, 1);
  guardian(pen, 96, 800, 0.86);
  pen.restore();
  for (let bank = 0; bank < 7; bank++)
    cloudBank(pen, dice, dice.between(-40, width + 40), 800 + bank * 26, dice.between(260, 460), "#7a2c30", 0.4);
  // The fade starts from the same colour at zero opacity, so no edge shows at 780.
  flat(pen, rounded(0, 780, width, height - 780, 0), downwards(pen, 780, height, clear("#1c0a12", 0), "#1c0a12"));
  for (let spark = 0; spark < 70; spark++)
    glow(pen, dice.between(0, width), dice.between(140, 900), dice.between(2, 8), "#ffb46a", dice.between(0.3, 0.9));
};

export const warGodBattlefieldDrawings: Readonly<Record<string, Drawing>> = {
  bg_wushenzhan: sized(750, 1625, battlefield),
};
