/*
 * Paints the pictures of the guild pages and lists them by name with the size they are drawn at. A
 * sketch gets a pen, a width and a height and paints from back to front, so the order of calls
 * decides what hides what. The three tall scenes lean on helpers for walls, racks, coins and
 * fireworks, while envelopes and donation trays come from functions that take colours and a glyph
 * and return a sketch. A scene that scatters things makes one dice from a fixed text and shares it
 * among its steps, so a roll added early shifts what later steps get.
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
  moved,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { branch, drift, skyLight } from "../landscapes/parts";
import { lantern, roof } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";

// What members of a guild do together: the hall where they practise at night, the vault below it, and the yard where red
// packets hang.

const line = "#1d1630";
/**
 * Runs from light to dark. Spread whole, it gives the gradient of a metal rim; single entries
 * colour thin lines or the shaded side of a bar. The tuple type keeps indices 0 to 2 known to the
 * type checker.
 */
const gold = ["#fff0b4", "#f2b24c", "#9a5622"] as const;
/**
 * Shared by many outlines, so a change here reaches all of them. Where a thinner line or less
 * depth is wanted, the override has to follow the spread, or the value from here would win.
 */
const edge = { line: 3, lineColor: line, depth: 5, shade: 0.3, light: 0.3 };

/**
 * Takes the middle of the glyph, not its corner, and treats a glyph as drawn on a field of 100
 * units: size 78 at x 375 puts the corner at 336 with a scale of 0.78. The tint is an index into
 * the shared tints and must name an entry there.
 */
const thing = (pen: Pen, name: GlyphName, tint: number, x: number, y: number, size: number, turn = 0): void =>
  placed(pen, x - size / 2, y - size / 2, size / 100, turn, () => glyphs[name](pen, tints[tint]));

// ---- the hall where skills are practised

/** A paper wall between wooden posts, with the moon behind it. */
function paperWall(pen: Pen, left: number, top: number, width: number, height: number): void {
  // The wood is painted as a full panel and the paper laid over it 12 further in, which leaves a
  // border showing. Width and height must be well above 24 for any paper to remain.
  solid(pen, rounded(left, top, width, height, 4), ["#5a4a6b", "#2f2748"], edge);
  const paper = rounded(left + 12, top + 12, width - 24, height - 24, 2);
  flat(pen, paper, downwards(pen, top, top + height, "#cfe3f4", "#9fb9dc", "#7d8fc0"));
  // Aims at fields of about 62 by 74. The hall's walls of 214 by 330 give 3.45 and 4.46, rounded
  // to 3 columns and 4 rows, so the loops draw 2 uprights and 3 cross bars. They start at 1
  // because the frame already closes the outer sides.
  const [columns, rows] = [Math.round(width / 62), Math.round(height / 74)];
  for (let column = 1; column < columns; column++)
    scratch(pen, svg(`M${left + (column * width) / columns} ${top + 12} v${height - 24}`), 4, "#4a3d5e");
  for (let row = 1; row < rows; row++)
    scratch(pen, svg(`M${left + 12} ${top + (row * height) / rows} h${width - 24}`), 4, "#4a3d5e");
}

/** A rack with weapons that lean against the wall. */
function rack(pen: Pen, x: number, foot: number, weapons: readonly GlyphName[]): void {
  // Subtracting half of the last index centres the row on x: three weapons stand at -46, 0 and 46.
  // The tint follows the place in the list, not the weapon, so reordering the list also recolours
  // it.
  for (const [index, weapon] of weapons.entries())
    thing(pen, weapon, index + 1, x + (index - (weapons.length - 1) / 2) * 46, foot - 78, 104, -0.5);
  // The rails come after the weapons so that they cross in front of the shafts, and the side posts
  // come last to cover the ends of the rails.
  for (const y of [foot - 96, foot - 34])
    solid(pen, rounded(x - 92, y, 184, 15, 5), ["#8a6a55", "#4a3440"], { ...edge, line: 2.6, depth: 3 });
  for (const side of [-1, 1])
    solid(pen, rounded(x + side * 84 - 8, foot - 118, 16, 124, 5), ["#8a6a55", "#4a3440"], { ...edge, line: 2.6 });
}

/**
 * Walls, garden, posts and beams are painted before the boards, because several of them reach a
 * little below the floor line and the boards cut them off cleanly.
 */
const practiceHall: Sketch = (pen, width, height) => {
  const dice = new Dice("practice hall");
  const x = width / 2;
  // A fixed height, like those of the beams and lanterns. Moving it shifts walls, garden, posts
  // and racks, but the beams and lanterns stay where they are.
  const floor = 500;
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, floor, "#12122c", "#232549", "#3a3f6e"));
  // The outer ends lie 20 outside the picture, so the frame's outer border is not seen there. At a
  // width of 750 the inner ends are at 194 and 556.
  paperWall(pen, -20, 170, 214, floor - 170);
  paperWall(pen, width - 194, 170, 214, floor - 170);
  // the open side leads to a garden in the moonlight
  const garden = rounded(202, 170, width - 404, floor - 170, 0);
  // The hills start at 190 and run on to 600, wider than the opening from 202 to 548. Clipping
  // lets their curves leave the view without showing an end.
  inside(pen, garden, () => {
    flat(pen, garden, downwards(pen, 170, floor, "#1b2456", "#3d4f92", "#7f8fc4", "#a9b4d8"));
    skyLight(pen, x + 74, 262, 40, "#fff4cf", 210, true);
    flat(
      pen,
      svg(`M190 ${floor - 70} Q300 ${floor - 150} 420 ${floor - 78} T600 ${floor - 92} V${floor} H190 Z`),
      "#2c3a74",
    );
    flat(
      pen,
      svg(`M190 ${floor - 30} Q330 ${floor - 84} 470 ${floor - 30} T600 ${floor - 40} V${floor} H190 Z`),
      "#1f2a58",
    );
    // Two rolls per cane, first for the root and then for the lean of its tip. Roots fall between
    // 205 and 343, which keeps the canes in the left part of the opening.
    for (let cane = 0; cane < 9; cane++) {
      const at = 210 + cane * 16 + dice.between(-5, 5);
      scratch(pen, svg(`M${at} ${floor} Q${at + 8} ${floor - 150} ${at + dice.between(6, 34)} 176`), 6, "#24406a");
    }
  });
  // Each post is 30 wide around the garden's edge and so covers the gap of 8 between paper wall
  // and opening. It runs from 132 to 514: the lowest beam hides its top and the boards hide its
  // foot.
  for (const side of [202, width - 202])
    solid(pen, rounded(side - 15, 132, 30, floor - 118, 4), ["#7c5a58", "#3c2a3e"], edge);
  for (const [top, tall] of [
    [0, 92],
    [84, 40],
    [128, 28],
  ]) {
    // The first two beams overlap by 8 (0 to 92 and 84 to 124), while the third leaves a narrow
    // gap and begins at 128.
    solid(pen, rounded(-20, top, width + 40, tall, 4), ["#54405c", "#2a2038"], edge);
    flat(pen, rounded(0, top + tall - 6, width, 3, 0), clear(gold[1], 0.45));
  }
  // boards that shine, and the circle in which one trains
  flat(
    pen,
    rounded(0, floor, width, height, 0),
    downwards(pen, floor, height, "#5b5078", "#3b355c", "#1f1c38", "#15132a"),
  );
  // The seams fan out from the middle, which gives the floor its depth. A seam's distance from the
  // middle at the floor line is 0.44 of that at the lower edge: board 9 runs from 61.6 to 140
  // right of it, and board 8 is upright.
  for (let board = 0; board < 17; board++) {
    const end = (board - 8) * 140;
    scratch(pen, svg(`M${x + end * 0.44} ${floor} L${x + end} ${height}`), 2, "rgba(12,8,30,.42)");
  }
  // Squashing the pen turns the round glow into a flat pool of light. The y is divided by the same
  // 0.36 so that it still lands at floor + 50; without the restore, all that follows would be
  // squashed too.
  pen.save();
  pen.scale(1, 0.36);
  glow(pen, x + 40, (floor + 50) / 0.36, 320, "#c4d4ff", 0.5);
  pen.restore();
  rack(pen, 96, floor + 24, ["spear", "staff", "axe"]);
  rack(pen, width - 96, floor + 24, ["sword", "saber", "hammer"]);
  for (const [at, top, size] of [
    [202, 206, 1.5],
    [width - 202, 206, 1.5],
    [46, 176, 1.2],
    [width - 46, 176, 1.2],
  ])
    lantern(pen, at, top, size, 0.75);
  // Three rolls per mote, taken in argument order: across, down, size. They start at 180, below
  // the beams that end at 156.
  for (let mote = 0; mote < 34; mote++)
    glow(pen, dice.between(0, width), dice.between(180, height), dice.between(4, 12), "#dfe8ff", 0.4);
  // A veil laid over all that was painted before. Both ends share one colour and differ in alpha
  // alone, so the upper edge fades in without a visible step.
  flat(
    pen,
    rounded(0, height - 520, width, 520, 0),
    downwards(pen, height - 520, height, "rgba(12,10,30,0)", "rgba(12,10,30,.75)"),
  );
};

/** The disc with six places around its middle, on which a job's skill grows. */
const skillDisc: Sketch = (pen, width, height) => {
  // The smaller side sets the radius, so the disc stays whole in an oblong picture too. At 470 by
  // 470 it is 227.
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 8];
  glow(pen, x, y, radius * 1.15, "#8fb2ff", 0.45);
  // Each disc leaves a ring of the one beneath: 4 of dark outline, then 9 of gold, then the blue
  // face. Painted in another order, the larger ones would hide the rest.
  flat(pen, disc(x, y, radius), line);
  flat(pen, disc(x, y, radius - 4), downwards(pen, 0, height, ...gold));
  flat(pen, disc(x, y, radius - 13), radial(pen, x, y - 40, radius, "#4a5aa0", "#2b3268", "#171a3e"));
  for (const ring of [radius - 22, radius * 0.67, radius * 0.4])
    scratch(pen, disc(x, y, ring), 2, clear(gold[1], 0.55));
  for (let spoke = 0; spoke < 6; spoke++) {
    // The quarter turn taken off makes spoke 0 point straight up, since y grows downwards; the
    // others follow at steps of 60 degrees. They join the two inner rings, from 0.4 to 0.67 of the
    // radius.
    const angle = (spoke * Math.PI) / 3 - Math.PI / 2;
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    const [near, far] = [radius * 0.4, radius * 0.67];
    scratch(pen, svg(`M${x + dx * near} ${y + dy * near} L${x + dx * far} ${y + dy * far}`), 5, clear("#9fb8ff", 0.45));
  }
  for (let mark = 0; mark < 48; mark++) {
    const angle = (mark * Math.PI) / 24;
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    // Marks lie 7.5 degrees apart and end at the outer ring. Each fourth one has remainder 0 and
    // starts 36 inside the radius, giving a length of 14; the others start at 28 and are 6 long.
    const from = radius - (mark % 4 ? 28 : 36);
    scratch(
      pen,
      svg(`M${x + dx * from} ${y + dy * from} L${x + dx * (radius - 22)} ${y + dy * (radius - 22)}`),
      2,
      clear(gold[0], 0.6),
    );
  }
};

/** A place on the disc. */
const node: Sketch = (pen, width, height) => {
  // The 3 held back are room for the shadow: at 104 the radius is 49, and the shadow, 3 lower,
  // ends exactly at the lower edge. Only the width counts, so the picture has to be at least as
  // high as it is wide.
  const [x, y, radius] = [width / 2, height / 2, width / 2 - 3];
  flat(pen, disc(x, y + 3, radius), "rgba(8,6,24,.5)");
  flat(pen, disc(x, y, radius), line);
  flat(pen, disc(x, y, radius - 3), downwards(pen, 0, height, ...gold));
  flat(pen, disc(x, y, radius - 9), radial(pen, x, y - 12, radius, "#ffd58a", "#d9662f", "#7c2430"));
  scratch(pen, disc(x, y, radius - 10), 1.6, clear(gold[0], 0.7));
};

/** What is chosen glows. */
const chosen: Sketch = (pen, width, height) => {
  // At 128 the radius is 52, just outside the 49 of a node. The widest stroke reaches 8 further,
  // to 60, and stays within the 64 available. The strokes go from wide and faint to narrow and
  // bright, so the light gathers in the middle of the ring.
  const [x, y, radius] = [width / 2, height / 2, width / 2 - 12];
  for (const [wide, color] of [
    [16, "rgba(255,240,160,.28)"],
    [9, "rgba(255,240,170,.55)"],
    [4, "#fffbe0"],
  ] as const)
    scratch(pen, disc(x, y, radius), wide, color);
};

/** What an attribute is shown as, by its number. */
const attributeSigns: Readonly<Record<number, readonly [GlyphName, tint: number]>> = {
  4: ["sword", 0],
  5: ["shield", 1],
  6: ["heart", 0],
  7: ["boots", 5],
  9: ["bell", 4],
  10: ["bow", 2],
  11: ["feather", 1],
  12: ["claw", 0],
  13: ["helmet", 3],
  14: ["dagger", 0],
  15: ["cloak", 3],
  17: ["herb", 2],
  20: ["orb", 3],
  25: ["spear", 4],
  27: ["shield", 2],
  32: ["flame", 4],
  33: ["armour", 5],
  40: ["talisman", 4],
};

// ---- the vault

/** Coins that were poured out, their foot at y. */
function coins(pen: Pen, dice: Dice, x: number, y: number, width: number, tall: number): void {
  glow(pen, x, y - tall * 0.4, width * 0.7, "#ffd36a", 0.55);
  // The number of coins follows the area, so a larger heap is as dense as a small one: 260 by 96
  // gives 118.9, rounded to 119.
  const count = Math.round((width * tall) / 210);
  const places = Array.from({ length: count }, () => {
    const across = dice.between(-1, 1);
    // Limits the height by a parabola, which shapes the heap: in the middle a coin may lie at full
    // height, halfway out at 0.75 of it, and at the rim at 0. Sorting puts the highest first, so
    // lower coins are painted over them as if nearer.
    return { across, up: dice.between(0, 1) * (1 - across * across) };
  }).sort((a, b) => b.up - a.up);
  for (const { across, up } of places) {
    const [at, down] = [x + (across * width) / 2, y - up * tall];
    // Rolled after the sorting, once per coin. A low value shows the coin nearly from its edge;
    // the same factor squashes the rim, the face and the square hole, so they tilt together.
    const flatness = dice.between(0.34, 0.9);
    flat(pen, disc(at, down + 2, 13, 13 * flatness), "#7a3f1c");
    flat(pen, disc(at, down, 12, 12 * flatness), "#f0b03e");
    flat(pen, disc(at - 2, down - 2, 8, 8 * flatness), "#ffe08a");
    scratch(pen, rounded(at - 2.6, down - 2.6 * flatness, 5.2, 5.2 * flatness, 1), 1.4, "#a9661f");
  }
}

/**
 * One list per shelf, top to bottom, with glyph and tint index. The vault centres a shelf on its
 * third thing and sets them 98 apart, so five fill it: a sixth would stand at 669, beyond the
 * alcove's inner edge at 636.
 */
const treasures: readonly (readonly [GlyphName, number])[][] = [
  [
    ["cup", 4],
    ["mirror", 1],
    ["scroll", 0],
    ["lamp", 4],
    ["crown", 4],
  ],
  [
    ["jar", 1],
    ["book", 3],
    ["gourd", 2],
    ["chest", 0],
    ["gem", 3],
  ],
  [
    ["armour", 1],
    ["seal", 0],
    ["cauldron", 4],
    ["jade", 2],
    ["helmet", 5],
  ],
];

const vault: Sketch = (pen, width, height) => {
  const dice = new Dice("guild vault");
  const x = width / 2;
  const floor = 520;
  flat(
    pen,
    rounded(0, 0, width, height, 0),
    downwards(pen, 0, height, "#1d1420", "#3a2530", "#553634", "#2a1a22", "#140d14"),
  );
  // walls of hewn stone
  for (let row = 0; row < 15; row++)
    for (let stone = -1; stone < 9; stone++) {
      // Odd rows are shifted by half a stone, 49. Counting from -1 closes the gap this would leave
      // at the left edge. The lowest row ends at 610, and the floor painted later hides what lies
      // below 520.
      const [left, top] = [stone * 98 + (row % 2) * 49, row * 42 - 20];
      const tone = dice.between(0, 0.16);
      solid(pen, rounded(left + 2, top + 2, 94, 38, 7), [lighter("#6a4a48", tone), darker("#4a3238", 0.2)], {
        line: 2,
        lineColor: "#241520",
        depth: 3,
        shade: 0.25,
        light: 0.14,
      });
    }
  glow(pen, x, 330, 430, "#ffb95a", 0.55);
  // an alcove with shelves full of what members have brought
  const alcove = svg(`M92 ${floor + 6} V230 Q92 92 ${x} 92 Q${width - 92} 92 ${width - 92} 230 V${floor + 6} Z`);
  // The wooden surround is painted solid, and the hollow, with the same outline 22 further in,
  // goes on top. Both run 6 below the floor line so that no gap opens there.
  solid(pen, alcove, ["#b07a3c", "#6a3f28"], { ...edge, line: 4, depth: 8 });
  const hollow = svg(`M114 ${floor + 6} V234 Q114 114 ${x} 114 Q${width - 114} 114 ${width - 114} 234 V${floor + 6} Z`);
  flat(pen, hollow, radial(pen, x, 300, 330, "#a8653a", "#5e3430", "#2c1a26"));
  inside(pen, hollow, () => {
    for (const [row, things] of treasures.entries()) {
      // Shelves come at 258, 376 and 494, the last just above the floor at 520. The boards are
      // wider than the hollow, from 100 to width - 100, and the clipping trims their ends.
      const shelf = 258 + row * 118;
      for (const [place, [name, tint]] of things.entries()) {
        const at = x + (place - 2) * 98;
        glow(pen, at, shelf - 40, 50, "#ffd98a", 0.5);
        thing(pen, name, tint, at, shelf - 42, 78);
      }
      solid(pen, rounded(100, shelf, width - 200, 15, 4), ["#a06a3e", "#573426"], { ...edge, line: 2.6, depth: 3 });
    }
  });
  for (const side of [-1, 1]) {
    lantern(pen, x + side * 322, 206, 1.9, 0.85);
    solid(pen, rounded(x + side * 322 - 30, 0, 60, 20, 6), [gold[1], gold[2]], { ...edge, line: 2.6 });
  }
  flat(pen, rounded(0, floor, width, height, 0), downwards(pen, floor, height, "#6a443a", "#38232a", "#180f18"));
  for (let slab = 0; slab < 11; slab++) {
    const end = (slab - 5) * 210;
    scratch(pen, svg(`M${x + end * 0.42} ${floor} L${x + end} ${height}`), 2.4, "rgba(20,8,16,.45)");
  }
  // Both heaps are centred 84 from a side and 260 wide, so they run 46 out of the picture. The
  // left one takes its rolls first, and the chests follow so that they stand in front of the
  // coins.
  coins(pen, dice, 84, floor + 62, 260, 96);
  coins(pen, dice, width - 84, floor + 62, 260, 96);
  thing(pen, "chestopen", 0, 100, floor - 18, 124);
  thing(pen, "chestopen", 3, width - 100, floor - 18, 124);
  for (let spark = 0; spark < 40; spark++)
    glow(pen, dice.between(0, width), dice.between(90, height), dice.between(3, 11), "#ffe9a8", 0.5);
  flat(
    pen,
    rounded(0, height - 560, width, 560, 0),
    downwards(pen, height - 560, height, "rgba(18,10,18,0)", "rgba(18,10,18,.8)"),
  );
};

// ---- the yard of the red packets

/** A firework that has just opened. */
function burst(pen: Pen, x: number, y: number, size: number, color: string): void {
  glow(pen, x, y, size * 1.2, color, 0.5);
  for (let ray = 0; ray < 18; ray++) {
    const angle = (ray * Math.PI) / 9;
    // Dots begin a third of the way out and end at the full size. They sink by the square of the
    // step, from 1.4 at step 2 to 12.6 at step 6, so the rays droop at their tips as if falling.
    for (let step = 2; step < 7; step++) {
      const far = (size * step) / 6;
      const at = [x + Math.cos(angle) * far, y + Math.sin(angle) * far + step * step * 0.35] as const;
      flat(pen, disc(...at, 0.8 + step * 0.42), clear(lighter(color, 1 - step / 7), 0.35 + step * 0.1));
    }
  }
}

const packetYard: Sketch = (pen, width, height) => {
  const dice = new Dice("packet yard");
  const x = width / 2;
  const ground = 480;
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, ground, "#2a0f3a", "#5c1a48", "#a32c48", "#e8624a"));
  for (let count = 0; count < 70; count++)
    flat(
      pen,
      disc(dice.between(0, width), dice.between(0, 300), dice.between(0.6, 2)),
      clear("#fff", dice.between(0.3, 0.9)),
    );
  for (const [at, top, size, color] of [
    [150, 190, 92, "#ffd25e"],
    [600, 150, 110, "#ff8fb0"],
    [420, 250, 66, "#9fe0ff"],
    [40, 320, 58, "#ffb35a"],
  ] as const)
    burst(pen, at, top, size, color);
  // houses around the yard, all with somebody at home
  for (const [at, wide, tall] of [
    [96, 260, 120],
    [width - 96, 260, 120],
    [x, 330, 96],
  ]) {
    // The house is 0.84 as wide as the roof is told to be, leaving room for eaves. Its foot
    // reaches 10 below the ground line and is hidden by the ground, which starts at 6 below.
    solid(pen, rounded(at - wide * 0.42, ground - tall, wide * 0.84, tall + 10, 4), ["#a2383a", "#56182e"], edge);
    for (let pane = -1; pane <= 1; pane++) {
      const middle = at + pane * wide * 0.24;
      glow(pen, middle, ground - tall * 0.46, 44, "#ffd07a", 0.6);
      flat(
        pen,
        rounded(middle - 21, ground - tall * 0.72, 42, tall * 0.54, 3),
        downwards(pen, ground - tall, ground, "#fff0b0", "#ff9d4a"),
      );
      // The pane spans 0.72 to 0.18 of the house's height above the ground, so the cross bar at
      // 0.45 lies in its middle.
      scratch(
        pen,
        svg(`M${middle} ${ground - tall * 0.72} v${tall * 0.54} M${middle - 21} ${ground - tall * 0.45} h42`),
        3,
        "#7a2630",
      );
    }
    roof(pen, at, ground - tall + 4, wide, "#4a2348");
  }
  flat(
    pen,
    rounded(0, ground + 6, width, height, 0),
    downwards(pen, ground, height, "#c2473f", "#8a2338", "#4e1430", "#250a20"),
  );
  for (let light = 0; light < 24; light++)
    glow(pen, dice.between(0, width), dice.between(ground + 40, height), dice.between(30, 100), "#ffb36a", 0.09);
  // cords from side to side with lanterns and packets
  for (const [top, sag, count] of [
    [64, 74, 7],
    [26, 40, 6],
  ]) {
    // A quadratic curve hangs half as low as its control point, hence twice the sag. The ends lie
    // 10 outside the picture.
    scratch(pen, svg(`M-10 ${top} Q${x} ${top + sag * 2} ${width + 10} ${top}`), 3, "#5a1a30");
    for (let place = 1; place <= count; place++) {
      const share = place / (count + 1);
      // The same parabola as the cord, so things hang close to it. For 7 places, top 64 and sag
      // 74, place 4 is at half the width and 138 down, place 1 at 93.75 and about 96 down.
      const [at, down] = [share * width, top + sag * 4 * share * (1 - share)];
      // The count enters the parity so that the cords differ: with 7 places the odd ones hold
      // packets, with 6 they hold lanterns.
      if ((place + count) % 2) lantern(pen, at, down + 6, 1.5, 0.8);
      else thing(pen, "packet", 0, at, down + 30, 56);
    }
  }
  // The branch takes no position, so the pen itself is moved down by 330. The restore must come
  // before the drift, or that would be moved as well.
  pen.save();
  pen.translate(0, 330);
  branch(pen, dice, "#3a1430", "#ff9fbb");
  pen.restore();
  drift(pen, dice, width, height, "#ffd27a", 60);
  flat(
    pen,
    rounded(0, height - 480, width, 480, 0),
    downwards(pen, height - 480, height, "rgba(30,6,26,0)", "rgba(30,6,26,.7)"),
  );
};

/** A large envelope with a seal. */
const envelope =
  (paper: readonly [string, string], seal: GlyphName, tint: number, word: string): Sketch =>
  (pen, width, height) => {
    // The lower margin is 16 against 10 at the top, which leaves room for the shadow cast 8
    // downwards.
    const body = rounded(10, 10, width - 20, height - 26, 18);
    flat(pen, moved(body, 0, 8), "rgba(40,6,20,.4)");
    solid(pen, body, [...paper], { ...edge, line: 4, lineColor: "#5a1020", depth: 7 });
    const flap = svg(
      `M10 26 Q10 10 28 10 H${width - 28} Q${width - 10} 10 ${width - 10} 26 V${height * 0.34} Q${width / 2} ${height * 0.56} 10 ${height * 0.34} Z`,
    );
    // Clipping to the body cuts the rings, centred on the picture's sides, down to corner
    // ornaments and keeps the flap within the rounded paper.
    inside(pen, body, () => {
      solid(pen, flap, [lighter(paper[0], 0.16), darker(paper[1], 0.06)], {
        line: 3,
        lineColor: darker(paper[1], 0.4),
        depth: 4,
      });
      for (const ring of [0, 1, 2])
        for (const side of [0, 1])
          scratch(pen, disc(side * width, height - 16, 26 + ring * 13), 2.4, clear(gold[1], 0.5));
    });
    scratch(pen, rounded(18, 18, width - 36, height - 42, 12), 2, clear(gold[1], 0.7));
    // The flap's curve is lowest at 0.45 of the height, so a seal at 0.44 sits on its tip. At a
    // width of 200 its radius is 40.
    const [x, y, radius] = [width / 2, height * 0.44, width * 0.2];
    flat(pen, disc(x, y + 3, radius + 5), "rgba(60,10,20,.4)");
    flat(pen, disc(x, y, radius + 5), "#7a3a18");
    flat(pen, disc(x, y, radius + 2), downwards(pen, y - radius, y + radius, ...gold));
    flat(pen, disc(x, y, radius - 5), radial(pen, x, y - 10, radius, "#fff4c8", "#f4bd52", "#c9762c"));
    thing(pen, seal, tint, x, y, radius * 1.36);
    letter(pen, word, x, height * 0.78, width * 0.19, { color: gold[0], outline: "#7a1420", outlineWidth: 4 });
  };

/** The same as a small one. */
const smallEnvelope =
  (paper: readonly [string, string], seal: GlyphName): Sketch =>
  (pen, width, height) => {
    const body = rounded(5, 4, width - 10, height - 12, 10);
    solid(pen, body, [...paper], { ...edge, line: 3, lineColor: "#5a1020", depth: 4 });
    // At this size the flap is a single pale wash without an outline, and there is no word.
    inside(pen, body, () =>
      flat(
        pen,
        svg(`M0 0 H${width} V${height * 0.3} Q${width / 2} ${height * 0.52} 0 ${height * 0.3} Z`),
        "rgba(255,210,150,.24)",
      ),
    );
    scratch(pen, rounded(9, 8, width - 18, height - 20, 7), 1.6, clear(gold[1], 0.75));
    flat(pen, disc(width / 2, height * 0.42, width * 0.25), gold[2]);
    flat(pen, disc(width / 2, height * 0.42, width * 0.23), gold[1]);
    thing(pen, seal, 4, width / 2, height * 0.42, width * 0.38);
  };

// ---- donations

/** A tray with gifts on a cushion. */
const offering =
  (ground: readonly [string, string], name: GlyphName, tint: number): Sketch =>
  (pen, width, height) => {
    const x = width / 2;
    const field = rounded(3, 3, width - 6, height - 6, 16);
    flat(pen, field, radial(pen, x, height * 0.42, width * 0.62, lighter(ground[0], 0.5), ground[0], ground[1]));
    inside(pen, field, () => {
      // Sixteen wedges stand 22.5 degrees apart, each about 10 wide. They reach 300 from their
      // centre, past the corners of a field of 270 by 200, so the clipping and not the wedge forms
      // the outer end.
      for (let ray = 0; ray < 16; ray++) {
        const angle = (ray * Math.PI) / 8;
        const reach = (turn: number) =>
          `${x + Math.cos(angle + turn) * 300} ${height * 0.46 + Math.sin(angle + turn) * 300}`;
        flat(pen, svg(`M${x} ${height * 0.46} L${reach(-0.09)} L${reach(0.09)} Z`), "rgba(255,250,220,.2)");
      }
    });
    scratch(pen, field, 3, clear(gold[1], 0.9));
    solid(
      pen,
      polygon(x - 92, height - 46, x + 92, height - 46, x + 72, height - 16, x - 72, height - 16),
      ["#b5543c", "#6a2230"],
      edge,
    );
    solid(pen, rounded(x - 104, height - 60, 208, 18, 8), [gold[1], gold[2]], edge);
    // Painted from back to front: two at the sides, the large one, then two in front. At a height
    // of 200 the front pair ends at 149, overlapping the tray's rim, which begins at 140.
    for (const [dx, dy, size] of [
      [-50, -78, 62],
      [50, -78, 62],
      [0, -98, 78],
      [-26, -70, 62],
      [26, -70, 62],
    ])
      thing(pen, name, tint, x + dx, height + dy - 12, size);
  };

const red = ["#ef4b43", "#a81a30"] as const;
const crimson = ["#f0643c", "#b3242a"] as const;
const purple = ["#b4488c", "#6a1a5c"] as const;

/**
 * The names are what callers look up. Mind the numbers of the envelopes: the small one with 1
 * matches the large one without a number, and the small one with 2 matches the large one with 1.
 * An attribute gets a picture here only if its number has a row in the table of signs.
 */
export const guildLifeDrawings: Record<string, Drawing> = {
  bg_jiazujineng: sized(750, 1625, practiceHall),
  bg_jiazubaoku: sized(750, 1625, vault),
  bg_jiazuhongbao: sized(750, 1625, packetYard),
  di_jineng: sized(470, 470, skillDisc),
  di_jinengjiedian: sized(104, 104, node),
  img_jinengxuan: sized(128, 128, chosen),
  ...Object.fromEntries(
    Object.entries(attributeSigns).map(([id, [name, tint]]) => [
      `img_jineng${id}`,
      sized(64, 64, (pen, width) => thing(pen, name, tint, width / 2, width / 2, width * 0.92)),
    ]),
  ),
  hongbao: sized(200, 250, envelope(red, "coin", 4, "金币")),
  hongbao1: sized(200, 250, envelope(crimson, "ingot", 4, "元宝")),
  hongbao2: sized(200, 250, envelope(purple, "ingot", 4, "豪华")),
  s_hongbao1: sized(84, 100, smallEnvelope(red, "coin")),
  s_hongbao2: sized(84, 100, smallEnvelope(crimson, "ingot")),
  img_juanxian1: sized(270, 200, offering(["#f2b45a", "#b5652e"], "coin", 4)),
  img_juanxian2: sized(270, 200, offering(["#e0705c", "#8a2a44"], "ingot", 4)),
};
