/*
 * Paints the pictures of the guild war and finds them by address. The camp is put together from
 * helpers for banners, tents, torches and the wall; the smaller pictures come from functions that
 * take a colour pair, a glyph or a drawing routine and return a sketch. Painting goes from back to
 * front, and scenes with scattered parts pass one dice through their steps, so the order of rolls
 * matters as much as the order of painting. Most sketches sit in a table private to the module and
 * are reached through the address lookup, while the flags are exported as a table of their own.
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
  mix,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, peak } from "../landscapes/parts";
import { pine } from "../town/plants";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The war of the guilds: two camps in a mountain pass at daybreak, the ground on which they meet, and stones for its champions.

const line = "#1d1c33";
const edge = { line: 3, lineColor: line, depth: 5, shade: 0.3, light: 0.35 };
/**
 * Each side is a pair of a lighter and a darker tone, in that order, and tents, banners and flags
 * all take their colours from here.
 */
const sides = { own: ["#6fb4ec", "#2c5fa8"], enemy: ["#f0705a", "#a0262e"] } as const;
/**
 * Covers just the two pairs above, so a helper that asks for a cloth cannot be given some other
 * pair of colours by mistake.
 */
type Cloth = (typeof sides)[keyof typeof sides];

/** A long war banner that the wind has taken. */
function standard(pen: Pen, x: number, foot: number, size: number, [lit, deep]: Cloth, towards: 1 | -1): void {
  // Inside, the origin is the foot of the pole and heights are negative: the pole's top is at
  // -330, the tip of the point at -366.
  placed(pen, x, foot, size, 0, () => {
    // With -1 this mirrors the drawing about the pole, so the cloth flies to the left. It has to
    // come before the shapes; the pole is symmetrical and looks the same either way.
    pen.scale(towards, 1);
    solid(pen, rounded(-5, -330, 10, 334, 4), ["#a9743e", "#5b3320"], edge);
    solid(pen, polygon(-9, -330, 0, -366, 9, -330), ["#f6f0e0", "#9a9ab0"], { ...edge, line: 2.4 });
    const cloth = svg(
      "M6 -316 Q60 -334 104 -306 Q140 -288 168 -304 L146 -262 L172 -214 Q126 -200 92 -220 Q48 -240 6 -218 Z",
    );
    solid(pen, cloth, [lit, deep], edge);
    inside(pen, cloth, () => {
      // The strips are taller than the cloth, and the clipping gives them its waving edges.
      for (const fold of [40, 92, 132]) flat(pen, rounded(fold, -350, 16, 170, 8), "rgba(20,16,50,.16)");
    });
    scratch(pen, svg("M16 -304 Q60 -320 102 -294 Q128 -280 150 -288"), 3, "#ffd98a");
  });
}

/** A tent with a pole through its top. */
function tent(pen: Pen, x: number, foot: number, size: number, [lit, deep]: Cloth): void {
  placed(pen, x, foot, size, 0, () => {
    // The pole goes first: it runs from -128 to -88, and the canvas, whose top is at -104, covers
    // its lower part.
    solid(pen, rounded(-3, -128, 6, 40, 3), "#7a4a2c", { ...edge, line: 2 });
    solid(pen, svg("M-84 0 Q-70 -62 0 -104 Q70 -62 84 0 Z"), ["#f3e2c0", "#a98466"], edge);
    // Darkens the left slope alone, ending where the front begins, so the tent looks lit from the
    // right.
    flat(pen, svg("M-84 0 Q-70 -62 0 -104 Q-34 -52 -38 0 Z"), "rgba(50,30,60,.22)");
    solid(pen, svg("M-18 0 Q-14 -46 0 -66 Q14 -46 18 0 Z"), ["#5a3640", "#2e1c30"], { ...edge, line: 2.4 });
    solid(pen, svg("M-58 -44 Q-28 -72 0 -84 Q28 -72 58 -44 L52 -34 Q24 -58 0 -68 Q-24 -58 -52 -34 Z"), [lit, deep], {
      ...edge,
      line: 2.4,
    });
  });
}

function torch(pen: Pen, x: number, foot: number, size: number): void {
  // The glow is painted outside the placed drawing and has to apply the size itself. At 1.25 it is
  // centred 87.5 above the foot, within the flame, which spans 58 to 98 before scaling.
  glow(pen, x, foot - 70 * size, 90 * size, "#ffb04a", 0.7);
  placed(pen, x, foot, size, 0, () => {
    solid(pen, polygon(-4, -56, 4, -56, 2, 0, -2, 0), "#6a4028", { ...edge, line: 2 });
    flat(pen, svg("M0 -58 Q-16 -62 -11 -78 Q-8 -88 0 -98 Q1 -88 9 -82 Q16 -68 0 -58 Z"), "#ff8a3a");
    flat(pen, svg("M0 -60 Q-8 -64 -5 -73 Q-3 -79 1 -85 Q3 -77 6 -72 Q7 -64 0 -60 Z"), "#ffe9a0");
  });
}

/** The wall across the pass, with its gate. */
function wall(pen: Pen, width: number, top: number): void {
  const stone = ["#8890b0", "#474a74"] as [string, string];
  // The merlons reach 12 below the wall's top and are painted first, so the wall covers their
  // feet. Twenty of them at 40 apart end at 776, enough for a width of 750; a wider picture would
  // need more.
  for (let merlon = 0; merlon < 20; merlon++)
    solid(pen, rounded(merlon * 40 - 8, top - 18, 24, 30, 3), stone, { ...edge, line: 2.4 });
  solid(pen, rounded(-20, top, width + 40, 130, 2), stone, edge);
  // Odd rows are moved back by 26, half the distance between stones, to break the joints. The last
  // row ends at top + 126, just inside the wall's 130.
  for (let row = 0; row < 5; row++)
    for (let at = 0; at < 16; at++)
      scratch(pen, rounded(at * 52 - (row % 2) * 26, top + 8 + row * 24, 50, 22, 3), 1.4, "rgba(30,28,60,.35)");
  const x = width / 2;
  solid(pen, rounded(x - 96, top - 34, 192, 170, 4), ["#9aa0c0", "#52567f"], edge);
  solid(
    pen,
    svg(`M${x - 44} ${top + 136} V${top + 54} Q${x} ${top + 6} ${x + 44} ${top + 54} V${top + 136} Z`),
    ["#41334f", "#1f1a36"],
    edge,
  );
  // The wide lower roof comes first, then the narrower upper one. With the top at 600 they span
  // 532 to 564 and 498 to 528.
  for (const [at, up, tall] of [
    [150, 62, 26],
    [112, 96, 24],
  ] as const) {
    const roof = svg(
      `M${x - at} ${top - up + tall} Q${x - at * 0.7} ${top - up + 6} ${x - at * 0.56} ${top - up - 6} H${x + at * 0.56} Q${x + at * 0.7} ${top - up + 6} ${x + at} ${top - up + tall} Z`,
    );
    solid(pen, roof, ["#5d6fae", "#2b3266"], edge);
  }
}

/** Daybreak in the mountain pass: blue tents at the left, red ones at the right, and a stone ground between them. */
const camp: Sketch = (pen, width, height) => {
  const dice = new Dice("guild war camp");
  // The sky's gradient ends at 640, well above the picture's lower edge, because the ground covers
  // all from 724 on.
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, 640, "#1f2452", "#454a8c", "#8f76a6", "#f0a58c", "#ffdca0"),
  );
  for (let spot = 0; spot < 50; spot++)
    flat(pen, disc(dice.between(0, width), dice.between(0, 300), dice.between(0.7, 2)), clear("#ffffff", 0.6));
  glow(pen, width / 2, 560, 460, "#ffe0a0", 0.85);
  // The entries give an index with each height, so lower banks get smaller: 380, 340 and 300.
  for (const [bank, y] of [210, 300, 390].entries())
    cloudBank(pen, dice, dice.between(60, 690), y, 380 - bank * 40, "#e8a0a0", 0.4);
  // Rows run from the farthest to the nearest, with fewer peaks each time, and later rows are
  // painted over earlier ones.
  for (const [row, count] of [6, 5, 4].entries())
    for (let index = 0; index < count; index++) {
      // Divides a strip 60 wider than the picture on both sides into equal places and rolls a spot
      // in the middle 0.6 of each. In the first row a place is 145 wide, so the first peak falls
      // between -31 and 56. Peaks are thus uneven but never bunch up in one spot.
      const x = ((index + dice.between(0.2, 0.8)) / count) * (width + 120) - 60;
      // Is 0 in the middle and 1 at the edges. It raises the peaks from 120 to 420 before the
      // roll, which leaves the pass open in the centre where the gate stands.
      const side = Math.abs(x - width / 2) / (width / 2);
      const mist = "#f2b59a";
      // The share given to the mountain's own colours grows with the row, from 0.3 to 0.9 for the
      // lit side, so far ridges sink into the mist and near ones stand out.
      const look = { lit: mix(mist, "#8f88b8", 0.3 + row * 0.3), shaded: mix(mist, "#3c3c74", 0.35 + row * 0.3), mist };
      peak(pen, dice, x, 640 + row * 26, 220 - row * 10, (120 + side * 300) * dice.between(0.8, 1.1), look);
    }
  wall(pen, width, 600);
  // Must follow the wall: the wall's foot is at 730 and the gate's at 736, and the ground from 724
  // on hides both.
  flat(pen, rounded(0, 724, width, height, 0), downwards(pen, 724, height, "#7d7492", "#4c4a70", "#2a2a4e", "#191a36"));
  for (let stone = 0; stone < 90; stone++) {
    // The height is rolled first since the size depends on it: 8 at 740 and about 48 at 1625, so
    // stones grow towards the viewer.
    const y = dice.between(740, height);
    const size = 8 + (y - 740) / 22;
    flat(
      pen,
      disc(dice.between(0, width), y, size * 1.6, size * 0.5),
      dice.pick(["rgba(30,28,62,.25)", "rgba(255,220,190,.07)"]),
    );
  }
  // Distance from the middle, foot and size of a pair of tents. Feet go from high to low, so
  // nearer tents cover those behind, and one row serves both sides as a mirror image.
  for (const [out, foot, size] of [
    [300, 770, 0.78],
    [352, 842, 1.1],
    [270, 888, 0.95],
  ]) {
    tent(pen, width / 2 - out, foot, size, sides.own);
    tent(pen, width / 2 + out, foot, size, sides.enemy);
  }
  // The directions are opposed so that both banners fly towards the middle of the pass.
  standard(pen, 104, 800, 1, sides.own, 1);
  standard(pen, width - 104, 800, 1, sides.enemy, -1);
  for (const x of [196, width - 196]) torch(pen, x, 900, 1);
  // the ring of stones above which the sign of the guild's stage floats
  for (const [grow, color] of [
    [1, "#2b2b52"],
    [0.94, "#a4a3c4"],
    [0.8, "#6a6a96"],
  ] as const)
    flat(pen, disc(width / 2, 830, 190 * grow, 56 * grow), color);
  for (let slab = 0; slab < 12; slab++) {
    // Twelve joints, 30 degrees apart. Their inner ends at 152 by 45 and outer ends at 178 by 53
    // keep them on the pale ring between 0.8 and 0.94 of the full ellipse, flattened like the
    // discs.
    const turn = (slab / 12) * Math.PI * 2;
    scratch(
      pen,
      svg(
        `M${width / 2 + Math.cos(turn) * 152} ${830 + Math.sin(turn) * 45} L${width / 2 + Math.cos(turn) * 178} ${830 + Math.sin(turn) * 53}`,
      ),
      3,
      "rgba(30,28,62,.5)",
    );
  }
  glow(pen, width / 2, 800, 210, "#ffe7b0", 0.5);
  flat(
    pen,
    rounded(0, height - 560, width, 560, 0),
    downwards(pen, height - 560, height - 160, "rgba(18,18,42,0)", "rgba(18,18,42,.72)"),
  );
};

/** The ground between both camps, seen from a hill: grass, rocks and pines, darker towards its edges. */
const field: Sketch = (pen, width, height) => {
  const dice = new Dice("guild war field");
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, "#4f6e5c", "#6d8a5e", "#7f8f58", "#5a7458"));
  // Patches, tufts, rocks and trees share the dice in this order, so changing the number of
  // patches moves all the rest.
  for (let patch = 0; patch < 120; patch++) {
    const size = dice.between(30, 130);
    const color = dice.pick(["#8fa45e", "#4f6f52", "#a39a62", "#5f8060"]);
    flat(pen, disc(dice.between(0, width), dice.between(0, height), size, size * 0.4), clear(color, 0.22));
  }
  for (let tuft = 0; tuft < 260; tuft++) {
    const [x, y] = [dice.between(0, width), dice.between(0, height)];
    scratch(
      pen,
      svg(`M${x} ${y} q-3 -8 -6 -11 M${x} ${y} q0 -9 1 -14 M${x} ${y} q4 -7 7 -10`),
      2,
      clear("#33513f", 0.45),
    );
  }
  for (let rock = 0; rock < 26; rock++) {
    const [x, y, size] = [dice.between(0, width), dice.between(60, height), dice.between(8, 22)];
    solid(
      pen,
      svg(
        `M${x - size} ${y} Q${x - size} ${y - size} ${x} ${y - size * 1.1} Q${x + size * 1.1} ${y - size * 0.8} ${x + size} ${y} Z`,
      ),
      ["#b5b6a8", "#6d7270"],
      { ...edge, line: 2, depth: 3 },
    );
  }
  // Trees alternate between the two edges and leave the middle free for the road. They run from 70
  // to 1620, top to bottom, so a lower tree overlaps the one above it on its side.
  for (let tree = 0; tree < 26; tree++) {
    const left = tree % 2 === 0;
    pine(
      pen,
      dice,
      left ? dice.between(-10, 60) : dice.between(width - 60, width + 10),
      70 + tree * 62,
      dice.between(0.7, 1.1),
    );
  }
  // Laid on last so that trees and rocks darken along with the grass. The radius of 0.62 of the
  // height, 1007 here, reaches beyond the corners, some 895 away, so the darkest tone is not quite
  // met.
  pen.fillStyle = radial(
    pen,
    width / 2,
    height / 2,
    height * 0.62,
    "rgba(20,30,44,0)",
    "rgba(20,30,44,.12)",
    "rgba(16,24,40,.62)",
  );
  pen.fillRect(0, 0, width, height);
};

/** The road along which positions stand: each stretch of the field goes on where the last one has ended. */
const road: Sketch = (pen, width, height) => {
  // A quarter of the height is the measure of the curve: one bend takes two quarters, and a bend
  // to each side takes the whole height, after which the road repeats.
  const [x, out, far] = [width / 2, width * 0.42, height / 4];
  // Both control points lie on the same side, so the road swings out to 0.75 of that distance,
  // about 236 at a width of 750, and comes back to the middle. It leaves a joint in the direction
  // in which the bend before arrived, so no corner shows.
  const bend = (y: number, side: number): string =>
    `C${x + side * out} ${y + far * 0.3} ${x + side * out} ${y + far * 1.7} ${x} ${y + 2 * far}`;
  // Starts half a height above the picture and ends a full height below it. Cutting through a
  // running road, rather than one that ends at the edge, is what makes stacked stretches join.
  const way = svg(
    `M${x} ${-2 * far} ${[-2, 0, 2, 4, 6].map((at, index) => bend(at * far, index % 2 ? 1 : -1)).join(" ")}`,
  );
  scratch(pen, way, 66, "rgba(40,44,40,.34)");
  scratch(pen, way, 56, "#b39a6c");
  scratch(pen, way, 44, "#c9b284");
  // The dash stays set on the pen until it is changed, so it is cleared again right after the
  // middle line.
  pen.setLineDash([3, 22]);
  scratch(pen, way, 6, "rgba(110,84,54,.5)");
  pen.setLineDash([]);
};

/** A wooden fort on its mound. */
function fort(pen: Pen): void {
  flat(pen, disc(80, 128, 74, 18), "rgba(20,26,34,.4)");
  solid(pen, svg("M8 128 Q16 98 80 96 Q144 98 152 128 Q80 150 8 128 Z"), ["#a9b07a", "#5d7050"], edge);
  // Nine pointed stakes, 12 wide and 13 apart, fill 22 to 138. The tower follows and hides the
  // tips behind it.
  for (let stake = 0; stake < 9; stake++)
    solid(
      pen,
      polygon(
        22 + stake * 13,
        122,
        22 + stake * 13,
        88,
        28 + stake * 13,
        78,
        34 + stake * 13,
        88,
        34 + stake * 13,
        122,
      ),
      ["#c08a52", "#7a4a2c"],
      { ...edge, line: 2.2, depth: 3 },
    );
  solid(pen, rounded(52, 40, 56, 52, 3), ["#d3a468", "#8a5532"], edge);
  solid(pen, rounded(70, 60, 20, 32, [10, 10, 0, 0]), "#3a2430", { ...edge, line: 2.2 });
  solid(pen, svg("M36 46 Q56 32 62 14 H98 Q104 32 124 46 Z"), ["#d05a48", "#7a2430"], edge);
  solid(pen, rounded(78, -2, 4, 20, 2), "#7a4a2c", { ...edge, line: 1.8 });
}

/** What is left of it. */
function ruin(pen: Pen): void {
  flat(pen, disc(80, 128, 74, 18), "rgba(20,26,34,.4)");
  // The same outline as the fort's mound, so that one picture can take the place of the other
  // without a jump.
  solid(pen, svg("M8 128 Q16 98 80 96 Q144 98 152 128 Q80 150 8 128 Z"), ["#77765e", "#43483e"], edge);
  // The numbers are the heights left of the nine stakes, which stand where the fort has its own. A
  // 22 puts the broken tip at 88, a 6 at 104.
  for (const [stake, tall] of [22, 10, 26, 14, 6, 20, 12, 24, 9].entries())
    solid(
      pen,
      polygon(
        22 + stake * 13,
        122,
        22 + stake * 13,
        118 - tall,
        29 + stake * 13,
        110 - tall,
        34 + stake * 13,
        120 - tall,
        34 + stake * 13,
        122,
      ),
      ["#6f5648", "#3a2c30"],
      { ...edge, line: 2.2, depth: 3 },
    );
  solid(pen, polygon(54, 92, 58, 52, 72, 64, 84, 48, 92, 70, 106, 60, 108, 92), ["#8a6c54", "#4a3636"], edge);
  for (const [x, y, size] of [
    [70, 34, 16],
    [92, 18, 20],
    [78, 2, 14],
  ])
    glow(pen, x, y, size * 1.6, "#3c3a46", 0.6);
}

/**
 * Turns a drawing made on a field of 160 units into a sketch of any width. The shift of 10 makes
 * room for the fort's flagpole, which begins at -2; the shadow then ends at 156.
 */
const building =
  (draw: (pen: Pen) => void): Sketch =>
  (pen, width) =>
    placed(pen, 0, 10, width / 160, 0, () => draw(pen));

/** A star that was won, or the place of one. */
const warStar =
  (isWon: boolean): Sketch =>
  (pen, width, height) => {
    // Won and empty stars share one outline and differ in colour alone, so swapping them does not
    // move anything.
    const path = star(width / 2, height / 2 + 1, width * 0.46, width * 0.22);
    const color: [string, string] = isWon ? ["#fff0a0", "#f09a2c"] : ["#5d6078", "#34364e"];
    solid(pen, path, color, { line: 2.6, lineColor: isWon ? "#7a3a14" : "#20223a", depth: 2 });
  };

/** The flag with a position's number. */
const flag =
  ([lit, deep]: Cloth): Sketch =>
  (pen, width, height) =>
    solid(pen, svg(`M4 4 H${width - 4} V${height - 14} L${width / 2} ${height - 4} L4 ${height - 14} Z`), [lit, deep], {
      ...edge,
      line: 2.6,
      depth: 3,
    });

/** The closed side of a slot of the box: a chest on brocade. */
const slot: Sketch = (pen, width, height) => {
  const body = rounded(3, 3, width - 6, height - 8, 14);
  solid(pen, body, ["#7f8fd8", "#34397e"], edge);
  inside(pen, body, () => {
    // Rings stand 34 apart, with odd rows shifted by 17, and the rows 30 apart. The grid runs past
    // the slot's 150 by 180, and the clipping trims it to the rounded body.
    for (let row = 0; row < 7; row++)
      for (let at = 0; at < 6; at++)
        for (const ring of [15, 9])
          scratch(pen, disc(at * 34 + (row % 2) * 17, row * 30 + 14, ring), 1.6, "rgba(220,226,255,.16)");
  });
  scratch(pen, rounded(10, 10, width - 20, height - 24, 10), 2.4, "#f2c46a");
  glow(pen, width / 2, height / 2, width * 0.42, "#ffe7a8", 0.5);
  // At 0.94 the chest's field is 94 wide, so 47 centres it; taking 50 off the height lifts it 3
  // above the middle.
  placed(pen, width / 2 - 47, height / 2 - 50, 0.94, 0, () => glyphs.chest(pen, tints[4]));
};

/** A stone for the champion of a season, on a terrace above the clouds. */
const stele: Sketch = (pen, width, height) => {
  const x = width / 2;
  flat(pen, disc(x, height - 34, x - 30, 30), "rgba(14,16,40,.45)");
  // The wide step first, the narrower one 26 higher. As a step is 34 tall, the upper overlaps the
  // lower by 8 and no gap shows.
  for (const [step, wide] of [260, 224].entries())
    solid(pen, rounded(x - wide, height - 62 - step * 26, wide * 2, 34, 6), ["#8e95bd", "#454a78"], edge);
  const body = svg(
    `M${x - 190} ${height - 88} V96 Q${x - 186} 46 ${x - 110} 40 Q${x} -14 ${x + 110} 40 Q${x + 186} 46 ${x + 190} 96 V${height - 88} Z`,
  );
  solid(pen, body, ["#7d86b8", "#343a6c"], { ...edge, depth: 9 });
  // Painted from 108 to height - 116 and left empty inside its golden frame.
  const plate = rounded(x - 158, 108, 316, height - 224, 10);
  flat(pen, plate, downwards(pen, 108, height - 116, "#262a58", "#1a1c42"));
  scratch(pen, plate, 3, "#e2b45e");
  for (const side of [-1, 1])
    for (const ring of [20, 12, 5]) scratch(pen, disc(x + side * 84, 74, ring * 1.5, ring), 3, clear("#ffdf9a", 0.75));
  glow(pen, x, 66, 52, "#ffe7a8", 0.7);
  placed(pen, x - 30, 30, 0.6, 0, () => glyphs.crown(pen, tints[4]));
  // At 240 from the middle the torches stand on the lower step, which reaches 260, and clear of
  // the upper one, which ends at 224.
  for (const side of [-1, 1]) torch(pen, x + side * 240, height - 52, 1.25);
};

/** The terrace on which they stand, at night. */
const terrace: Sketch = (pen, width, height) => {
  const dice = new Dice("hall of champions");
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#0f1234", "#232862", "#47488a", "#7a6aa0", "#2c2c5c"),
  );
  for (let spot = 0; spot < 150; spot++)
    flat(
      pen,
      disc(dice.between(0, width), dice.between(0, 900), dice.between(0.6, 2.2)),
      clear("#fff7dc", dice.between(0.3, 0.9)),
    );
  // The moon has a fixed place and covers stars that happen to fall there, so it must come after
  // them.
  glow(pen, 560, 210, 240, "#fff1c0", 0.5);
  flat(pen, disc(560, 210, 62), "#fff6d4");
  // Sixteen banks go down from 420 to 1560, each over the one above, with the mix moving from 0 to
  // about 0.94 on the way.
  for (let bank = 0; bank < 16; bank++) {
    const y = 420 + bank * 76;
    cloudBank(
      pen,
      dice,
      dice.between(-40, width + 40),
      y,
      dice.between(320, 560),
      mix("#5a5c9c", "#b8a4cc", bank / 16),
      0.5,
    );
  }
  flat(
    pen,
    rounded(0, height - 420, width, 420, 0),
    downwards(pen, height - 420, height, "rgba(14,16,40,0)", "rgba(14,16,40,.75)"),
  );
};

/** A shield that leads on from the war's page, with a thing and a word on its band. */
const way =
  (thing: GlyphName, tint: number, word: string): Sketch =>
  (pen, width, height) => {
    const x = width / 2;
    const body = svg(
      `M8 12 Q${x} -2 ${width - 8} 12 V${height * 0.56} Q${width - 12} ${height * 0.82} ${x} ${height - 12} Q12 ${height * 0.82} 8 ${height * 0.56} Z`,
    );
    solid(pen, body, ["#f0c878", "#8f5a2c"], edge);
    // The same outline at 0.9 of its size, moved by half of what was lost: 0.05 of the width,
    // written as 0.1 of its half, and 0.05 of the height. The golden body stays visible around it
    // as a rim.
    placed(pen, x * 0.1, height * 0.05, 0.9, 0, () =>
      flat(pen, body, radial(pen, x, height * 0.4, width * 0.7, "#8a9ae0", "#3e4a96", "#22285c")),
    );
    glow(pen, x, height * 0.38, width * 0.38, "#dfe6ff", 0.5);
    placed(pen, x - 33, 10, 0.66, 0, () => glyphs[thing](pen, tints[tint]));
    // The band spans height - 46 to height - 14, so the word at height - 30 is set on its middle
    // line.
    solid(pen, rounded(1, height - 46, width - 2, 32, 8), ["#5a3a52", "#2c1c3a"], { ...edge, line: 2.6, depth: 3 });
    letter(pen, word, x, height - 30, 22, { color: "#fff0c4", outline: "#2a1630", outlineWidth: 3 });
  };

/**
 * Name of the picture, glyph, tint index and the word on the band. A new row is enough to add a
 * shield, as the table of drawings is filled from here.
 */
const ways: readonly [string, GlyphName, number, string][] = [
  ["btn_paihangbang", "cup", 4, "排行榜"],
  ["btn_guanjun", "crown", 4, "冠军殿堂"],
  ["btn_dianfeng", "gift", 0, "巅峰奖励"],
  ["btn_zhanchangbaoxiang", "chest", 4, "战场宝箱"],
  ["btn_zhanlipin", "medal", 3, "战利品"],
];

/**
 * Keys are matched against the part of an address between the folder and the dot, so an address
 * such as ui/guildWar/img_star1.png leads to img_star1. That part may hold letters, digits and
 * underscores; a key with a hyphen would not be found. Addresses in other folders give undefined.
 */
const drawings: Record<string, Drawing> = {
  bg_jiazuzhan: sized(750, 1625, camp),
  bg_zhandi: sized(750, 1625, field),
  bg_guanjun: sized(750, 1625, terrace),
  img_daolu: sized(750, 760, road),
  /** What is seen until a page's picture has come. */
  di_yese: sized(16, 16, (pen, width, height) => flat(pen, rounded(0, 0, width, height, 0), "#1b1d42")),
  img_jianzhu: sized(160, 160, building(fort)),
  img_jianzhu0: sized(160, 160, building(ruin)),
  img_star1: sized(30, 30, warStar(true)),
  img_star2: sized(30, 30, warStar(false)),
  di_baoxiang: sized(150, 180, slot),
  img_shibei: sized(690, 440, stele),
  ...Object.fromEntries(ways.map(([name, thing, tint, word]) => [name, sized(106, 124, way(thing, tint, word))])),
};

/** The pictures of the war have a folder of their own: its stars are called like others. */
export const guildWarDrawing = (address: string): Drawing | undefined =>
  drawings[/^ui\/guildWar\/(\w+)\./.exec(address)?.[1] ?? ""];

/**
 * Looked up by plain name and not through the address function above. The name ending in -1 is the
 * own side in blue, the one without it the enemy in red.
 */
export const flagDrawings: Record<string, Drawing> = {
  "di_jzzxl1-1": sized(40, 44, flag(sides.own)),
  di_jzzxl1: sized(40, 44, flag(sides.enemy)),
};
