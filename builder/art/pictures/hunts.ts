/*
 * Paints two scenes and a title strip and hands them out under their picture names, each with its
 * size. The sketches work from back to front, so what comes later covers what came before, and the
 * order of calls is the depth of the scene. The figures are drawn around an origin of their own
 * inside placed, while the scenes decide where and how large they stand. Each scene takes its
 * chances from one Dice in sequence, so a draw added early shifts the values that later steps
 * receive.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  linear,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { darkFoot } from "../story/scenery";
import { body, head } from "./altar";
import { stage, thing, title } from "./lotteries";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where treasure is hunted: an old tomb full of soldiers of clay, and the hoard of a golden dragon.

const middle = 375;

// ---- the tomb

const ink = "#160f14";
const clay: [string, string] = ["#c99a72", "#6d4638"];

/** A soldier of clay who has stood there for two thousand years. */
function soldier(pen: Pen, x: number, foot: number, size: number, side: 1 | -1): void {
  // Inside, the foot is at 0 and up is negative. The whole figure is written once with the spear
  // at x 62; a side of -1 mirrors it, so that two soldiers can face each other across the tomb.
  placed(pen, x, foot, size, 0, () => {
    pen.scale(side, 1);
    const look = { line: 4, lineColor: ink, depth: 7, shade: 0.3 };
    flat(pen, disc(0, 4, 74, 16), clear("#000000", 0.5));
    solid(pen, svg("M-34 0 V-60 H-4 V0 Z M6 0 V-60 H36 V0 Z"), clay, look);
    solid(pen, svg("M-58 -46 L-46 -190 H46 L58 -46 Q0 -28 -58 -46 Z"), clay, look);
    // Five rows of five plates: the rows lie 26 apart for plates 22 high, the columns 18 apart for
    // plates 16 wide. They run from -44 to 44, and the arms come after them to cover the outer
    // edges.
    for (const y of [-170, -144, -118, -92, -68])
      for (let plate = 0; plate < 5; plate++)
        solid(pen, rounded(-44 + plate * 18, y, 16, 22, 3), ["#b58462", "#5c3a30"], {
          line: 2,
          lineColor: ink,
          depth: 2,
        });
    solid(pen, svg("M-46 -186 Q-78 -176 -74 -120 L-56 -84 L-40 -94 L-48 -130 Z"), clay, look);
    solid(pen, svg("M46 -186 Q78 -170 70 -128 L58 -98 L40 -106 L46 -140 Z"), clay, look);
    // The same line twice, 13 wide in ink and then 6 wide in wood, leaves an outline of 3.5 on
    // either side. The tip and the hand follow, so that the tip hides the end of the shaft and the
    // hand closes over it.
    scratch(pen, svg("M62 20 L62 -330"), 13, ink);
    scratch(pen, svg("M62 20 L62 -330"), 6, "#8a6a4a");
    solid(pen, svg("M62 -390 L76 -340 L62 -322 L48 -340 Z"), ["#8fc0a4", "#3f6f62"], { ...look, depth: 3 });
    solid(pen, disc(62, -106, 14, 12), clay, { ...look, depth: 3 });
    solid(pen, svg("M-34 -200 Q-38 -262 0 -264 Q38 -262 34 -200 Q20 -180 0 -180 Q-20 -180 -34 -200 Z"), clay, look);
    solid(pen, svg("M-36 -244 Q-20 -300 6 -302 Q34 -296 38 -244 Q0 -258 -36 -244 Z"), ["#8a5c48", "#46302c"], look);
    flat(pen, svg("M-20 -226 Q-12 -232 -5 -226 Q-12 -220 -20 -226 Z M6 -226 Q13 -232 21 -226 Q13 -220 6 -226 Z"), ink);
    scratch(pen, svg("M-14 -202 Q0 -208 14 -202"), 4, ink);
  });
}

/** An oil lamp that nobody has ever filled. */
function lamp(pen: Pen, x: number, y: number, size: number): void {
  // The glow lies outside placed and is not scaled there, so its offset and radius are multiplied
  // by size here. At size 0.55 it has a radius of 115.5 and sits 16.5 above y.
  glow(pen, x, y - 30 * size, 210 * size, "#ffb45a", 0.75);
  placed(pen, x, y, size, 0, () => {
    const look = { line: 4, lineColor: ink, depth: 4 };
    // The stand reaches from 0 down to 120, so y is the height of the bowl and not of the foot. To
    // put a lamp on the floor, take 120 * size away from the floor's height.
    solid(pen, svg("M-8 0 H8 L14 120 H-14 Z"), ["#7fb09a", "#2f5a50"], look);
    solid(pen, svg("M-42 -8 H42 Q34 22 0 24 Q-34 22 -42 -8 Z"), ["#9fd0b4", "#3f7262"], look);
    solid(pen, svg("M0 -74 Q30 -34 16 -12 Q0 0 -16 -12 Q-30 -34 0 -74 Z"), ["#fff2a0", "#ff8a2c"], {
      line: 0,
      depth: 0,
    });
    flat(pen, svg("M0 -44 Q12 -24 6 -12 Q0 -6 -6 -12 Q-12 -24 0 -44 Z"), "#fffbe0");
  });
}

/** The beast that has kept the door shut, with a ring in its mouth. */
function guard(pen: Pen, x: number, y: number, size: number): void {
  placed(pen, x, y, size, 0, () => {
    const bronze: [string, string] = ["#9fd0b4", "#2f6054"];
    const look = { line: 4, lineColor: ink, depth: 5 };
    for (const side of [-1, 1])
      placed(pen, 0, 0, 1, 0, () => {
        // The placement around this flip neither moves nor enlarges anything; it confines the flip
        // to one side. In the bare loop the scale of -1 would still hold on the second pass, and
        // both shapes would land on the same side.
        pen.scale(side, 1);
        solid(pen, svg("M20 -40 Q44 -86 80 -74 Q62 -62 66 -46 Q72 -26 50 -18 Z"), bronze, look);
      });
    solid(pen, svg("M-60 -30 Q-50 -62 0 -62 Q50 -62 60 -30 Q66 24 34 42 Q0 56 -34 42 Q-66 24 -60 -30 Z"), bronze, look);
    for (const side of [-1, 1]) {
      solid(pen, disc(side * 25, -14, 15), ["#fff0a0", "#d88a2c"], { ...look, depth: 2 });
      flat(pen, disc(side * 23, -12, 6), ink);
    }
    solid(pen, svg("M-16 10 Q0 -8 16 10 Q10 22 0 22 Q-10 22 -16 10 Z"), ["#d0f0d8", "#4f8a74"], { ...look, depth: 2 });
    scratch(pen, disc(0, 62, 34), 17, ink);
    scratch(pen, disc(0, 62, 34), 9, "#e8b85a");
  });
}

const tomb: Sketch = (pen, width, height) => {
  const dice = new Dice("tomb");
  // The planes of the room share their corners: x 190 and 560, y 250 and 860 at the far end.
  // Ceiling, side walls, far wall and floor repeat these numbers, so moving one of them alone
  // opens a gap. The far wall runs on to 900, and the floor, painted later, covers its last 40.
  const ground = 900;
  pen.fillStyle = downwards(pen, 0, ground, "#0d1420", "#1c2c38", "#35505a", "#5a6a62");
  pen.fillRect(0, 0, width, height);
  // the ceiling with its own stars: whoever lies here should see the sky
  inside(pen, svg("M0 0 H750 L560 250 H190 Z"), () => {
    pen.fillStyle = downwards(pen, 0, 250, "#0a1628", "#1a3a58");
    pen.fillRect(0, 0, width, 250);
    for (let dot = 0; dot < 70; dot++) {
      const [x, y] = [dice.between(0, width), dice.between(0, 250)];
      glow(pen, x, y, 9, "#a8e8ff", 0.7);
      flat(pen, star(x, y, dice.between(2, 5), 1.4, 4), "#eafaff");
    }
  });
  // walls of great stones
  for (const side of [0, 1])
    placed(pen, side * width, 0, 1, 0, () => {
      // The right wall starts at x = width and is mirrored, so the numbers of the left wall serve
      // both.
      pen.scale(side ? -1 : 1, 1);
      flat(pen, polygon(0, 0, 190, 250, 190, 860, 0, 1180), linear(pen, [0, 0, 190, 0], "#2c3c44", "#5c6f6c"));
      for (let row = 0; row < 9; row++) {
        // Joints lie 124 apart at the near edge of the wall and 66 apart at the far edge, which
        // makes the rows run together in the distance. Row 0 goes from 60 down to 270, row 8 from
        // 1052 up to 798.
        const near = 60 + row * 124;
        const far = 270 + row * 66;
        scratch(pen, svg(`M0 ${near} L190 ${far}`), 5, clear(ink, 0.7));
        const at = row % 2 ? 0.35 : 0.7;
        const [x, top] = [190 * at, near + (far - near) * at];
        // A row is 124 high at the near edge and loses 58 on the way to the far one, so at the
        // share "at" it measures 124 - 58 * at. In row 1, at 0.35, the upright runs from 237.2 to
        // 340.9, exactly where the joint of row 2 passes. The shares change from row to row to
        // stagger the uprights.
        scratch(pen, svg(`M${x} ${top} V${top + 124 - 58 * at}`), 5, clear(ink, 0.7));
      }
    });
  // the far wall and its door
  pen.fillStyle = downwards(pen, 250, ground, "#465a60", "#7c8a78");
  pen.fillRect(190, 250, 370, ground - 250);
  solid(pen, rounded(214, 330, 322, 560, 10), ["#8a9a88", "#4a5a56"], { line: 6, lineColor: ink, depth: 12 });
  for (const side of [-1, 1]) {
    // The leaves leave a gap of 8 around the middle: one ends at 371, the other begins at 379.
    // They reach down to 892, and the floor painted later hides their feet below 860.
    const leaf = rounded(side < 0 ? 240 : 379, 372, 131, 520, 4);
    solid(pen, leaf, ["#c0583a", "#6a2420"], { line: 5, lineColor: ink, depth: 9 });
    for (let row = 0; row < 5; row++)
      for (let column = 0; column < 3; column++)
        solid(pen, disc(middle + side * (30 + column * 38), 410 + row * 40, 9), ["#ffe08a", "#b8742c"], {
          line: 2,
          lineColor: ink,
          depth: 2,
        });
    guard(pen, middle + side * 68, 660, 0.62);
  }
  solid(pen, rounded(196, 316, 358, 44, 8), ["#a8b8a0", "#5a6a60"], { line: 5, lineColor: ink, depth: 6 });
  glow(pen, middle, 640, 330, "#ffc87a", 0.5);
  pen.fillStyle = downwards(pen, ground - 30, height, "#8a7a60", "#5a4a42", "#2c2428", "#140f16");
  pen.fill(polygon(190, 860, 560, 860, width, 1180, width, height, 0, height, 0, 1180));
  // Each x is where a joint meets the bottom of the picture; at the far edge it keeps 0.3 of its
  // distance from the middle. So 60 starts at 280.5, and the lines all aim at one vanishing point.
  for (const x of [-420, -180, 60, 300, 450, 690, 930, 1170])
    scratch(pen, svg(`M${middle + (x - middle) * 0.3} 860 L${x} ${height}`), 3, clear(ink, 0.5));
  for (const y of [884, 922, 976, 1050, 1150, 1290]) scratch(pen, svg(`M0 ${y} H${width}`), 3, clear(ink, 0.5));
  for (const [x, foot, size, side] of [
    [212, 890, 0.6, 1],
    [538, 890, 0.6, -1],
    [140, 980, 0.9, 1],
    [610, 980, 0.9, -1],
  ] as const)
    soldier(pen, x, foot, size, side);
  // With a stand of 120 * 0.55 = 66 these lamps end at 866, just in front of the far edge of the
  // floor.
  for (const x of [292, 458]) lamp(pen, x, 800, 0.55);
  stage(pen, { line: ink, colors: ["#c8c0a0", "#7a7468", "#3c3a40"], rim: "#ffd27a", light: "#ffd89a" });
  // Fifteen pieces on either side, 226 to 356 from the middle, which keeps the centre free. Each
  // piece starts 4 lower than the one before, so later ones tend to lie in front. A kind named
  // more than once in the list is picked more often.
  for (const side of [-1, 1])
    for (let piece = 0; piece < 15; piece++)
      thing(
        pen,
        dice.pick(["coin", "coin", "coin", "cup", "jade", "ingot"] as const),
        middle + side * (356 - dice.between(0, 130)),
        1120 - dice.between(0, 60) + piece * 4,
        dice.between(46, 66),
        dice.between(-30, 30),
        dice.pick([2, 4, 5]),
      );
  for (const [x, foot, size, side] of [
    [26, 1150, 1.5, 1],
    [724, 1150, 1.5, -1],
  ] as const)
    soldier(pen, x, foot, size, side);
  // These stand right before the spears of the two large soldiers: 26 + 62 * 1.5 is 119, and on
  // the other side 724 - 93 is 631.
  for (const x of [118, 632]) lamp(pen, x, 1010, 1.05);
  darkFoot(pen, "#120c14", 1110);
  for (let mote = 0; mote < 70; mote++)
    glow(pen, dice.between(40, 710), dice.between(300, 1120), dice.between(3, 8), "#ffd89a", dice.between(0.2, 0.6));
};

// ---- the hoard

const hoard: Sketch = (pen, width, height) => {
  const dice = new Dice("hoard");
  inside(pen, rounded(0, 0, width, height, 22), () => {
    pen.fillStyle = downwards(pen, 0, height, "#2a0f3c", "#5a1f5c", "#a8404a", "#f0a04a");
    pen.fillRect(0, 0, width, height);
    const half = width / 2;
    glow(pen, half, height * 0.52, height * 0.7, "#ffe08a", 0.9);
    for (let crystal = 0; crystal < 16; crystal++) {
      const side = crystal % 2 ? 1 : -1;
      // Crystals hang from the top edge, by turns left and right, from 10 outside the picture to
      // 90 inside it. The tips lean 8 towards the nearer edge.
      const [x, tall] = [half + side * (half - dice.between(-10, 90)), dice.between(60, 190)];
      const color = dice.pick(["#ff6a8a", "#7ad8ff", "#b88aff", "#6af0b8"]);
      const point = svg(`M${x - 18} 0 L${x + 16} 0 L${x + side * 8} ${tall} Z`);
      solid(pen, point, [clear(color, 0.95), clear("#3a1450", 0.9)], { line: 3, lineColor: "#240a34", depth: 5 });
    }
    const gold = "#ffb52c";
    const coils = [
      { x: width + 40, y: height * 0.5 },
      { x: width * 0.8, y: height * 0.8 },
      { x: half, y: height * 0.74 },
      { x: width * 0.16, y: height * 0.8 },
      { x: width * 0.08, y: height * 0.46 },
      { x: width * 0.24, y: height * 0.2 },
      { x: half, y: height * 0.34 },
    ];
    // The width grows from 12 to 38 while way goes from 0 to 0.8 and then stays; at 0.4 it is
    // about 30.4. The last coil ends close to where the head is put, so the two must move
    // together, and the head is drawn second to cover the join.
    body(pen, coils, way => 12 + 26 * Math.sin(Math.min(1, way * 1.25) * (Math.PI / 2)), gold);
    head(pen, half, height * 0.36, 0.92, gold);
    // Dividing by 19 spreads the twenty pieces from edge to edge. The outermost lie 20 lower than
    // the middle, which heaps the hoard up, and each row comes 22 lower and in front of the last.
    for (let row = 0; row < 4; row++)
      for (let piece = 0; piece < 20; piece++)
        thing(
          pen,
          dice.pick(["gem", "gem", "crystal", "coin", "coin", "jade"] as const),
          (piece / 19) * width + dice.between(-14, 14),
          height * 0.86 + row * 22 + Math.abs(piece / 9.5 - 1) * 20 + dice.between(-6, 6),
          dice.between(44, 68),
          dice.between(-30, 30),
          dice.pick([0, 1, 2, 3, 5, 6]),
        );
    for (let mote = 0; mote < 46; mote++) {
      const [x, y] = [dice.between(10, width - 10), dice.between(20, height - 40)];
      glow(pen, x, y, dice.between(4, 12), "#fff2b0", 0.7);
      flat(pen, star(x, y, dice.between(2, 7), 1.2, 4), "#fffdf0");
    }
  });
};

/**
 * The tomb is built on fixed numbers such as a middle of 375, so its size can't be changed here
 * alone; the hoard mostly measures from its width and height.
 */
export const huntDrawings: Readonly<Record<string, Drawing>> = {
  bg_gumu: sized(750, 1625, tomb),
  tx_gumu: sized(500, 120, title("古墓寻宝", "灯还亮着 请轻声", "#3a1a14")),
  bg_jinlong: sized(646, 470, hoard),
};
