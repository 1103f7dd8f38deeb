/*
 * Draws a set of buildings and gives them out as sketches by name. Each entry of buildings paints
 * around a foot at 0, 0, with up being negative, and is put together from shared pieces such as
 * terrace, hall, banner and thing. Painting goes from back to front, so later pieces cover the
 * seams of earlier ones. hall returns about the height of its ridge, and buildings of several
 * floors feed that value into the next call. standing moves the origin under a building, calls it,
 * moves back and lays the evening tint over the result.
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
import type { Sketch } from "../pictures/Sketch";
import { dusk, edge, lantern, roof, tintOfEvening, window } from "./dusk";

// The buildings that lead into the game, each with a shape that tells what happens there. All stand on 0, 0.

const thin = { ...edge, line: 2 };

/** A thing of the bag, its foot at x, y. */
function thing(pen: Pen, name: GlyphName, x: number, y: number, size: number, turn = 0, tint = 0): void {
  // The glyphs are drawn in a box of 100 whose middle is moved to the origin, so size is the final
  // height: 78 with its foot at -62 reaches up to -140.
  placed(pen, x, y - size / 2, size / 100, turn, () => {
    pen.translate(-50, -50);
    glyphs[name](pen, tints[tint]);
  });
}

/** A terrace of stone with steps in its middle. */
function terrace(pen: Pen, width: number, height: number, steps = width * 0.3): void {
  flat(pen, disc(0, 2, width * 0.56, 13), "rgba(35,20,60,.36)");
  solid(pen, rounded(-width / 2, -height, width, height, 3), ["#e2c3bb", "#9d8098"], edge);
  solid(pen, rounded(-width / 2 - 5, -height - 6, width + 10, 9, 3), "#dcbcb8", thin);
  for (let step = 0; step < 4; step++) {
    // Steps go from the top down, each 5 wider than the last. With a height of 20 they begin at
    // -22, -17, -12 and -7, and being 8 high each overlaps the next by 3.
    const y = -height + (step * height) / 4 - 2;
    solid(pen, rounded(-steps / 2 - step * 2.5, y, steps + step * 5, height / 4 + 3, 1), "#f0d0c0", {
      ...thin,
      line: 1.4,
      depth: 2,
    });
  }
}

interface Hall {
  width: number;
  wall: string;
  /**
   * Colour of the tiles; hall takes it under the name tiles, since roof is also the function it
   * calls.
   */
  roof: string;
  height?: number;
  windows?: number;
  door?: boolean;
  pillar?: string;
}

/** One floor with pillars, lit windows and its roof; gives the height of the roof's ridge. */
function hall(
  pen: Pen,
  y: number,
  { width, wall, roof: tiles, height = 54, windows = 2, door = true, pillar = "#c8472f" }: Hall,
): number {
  solid(pen, rounded(-width / 2, y - height, width, height + 1, 2), wall, edge);
  for (let at = 0; at < windows; at++) {
    const share = (at + 0.5) / windows;
    const x = (share - 0.5) * width * 0.92;
    // With a door, windows within 0.14 of the width to each side of the middle are skipped. Four
    // windows at width 142 fall at about -49, -16, 16 and 49; the limit is 19.9, so the inner two
    // make room.
    if (!door || Math.abs(x) > width * 0.14)
      window(pen, x, y - height * 0.5, Math.min(20, (width / windows) * 0.5), height * 0.42);
  }
  if (door) gateway(pen, y, Math.min(40, width * 0.24), height * 0.78);
  for (const side of width > 80 ? [-1, -0.36, 0.36, 1] : [-1, 1]) {
    const x = side * (width / 2 - 5);
    solid(pen, rounded(x - 5, y - height, 10, height, 2), pillar, { ...thin, depth: 2 });
  }
  roof(pen, 0, y - height + 4, width * 1.18, tiles, width * 0.26);
  // A value near the ridge, which callers lower by some units so that the next floor sinks into
  // the roof. At y -20, width 104 and height 37 it gives about -82.
  return y - height - width * 0.24;
}

/** An open door with light inside. */
function gateway(pen: Pen, y: number, width: number, height: number): void {
  // This path hides the function arch inside gateway. Its curve bends towards 1.2 of the height
  // but only reaches 0.91, so a height of 74 ends at about 67.
  const arch = svg(
    `M${-width / 2} ${y} L${-width / 2} ${y - height * 0.62} Q0 ${y - height * 1.2} ${width / 2} ${y - height * 0.62} L${width / 2} ${y} Z`,
  );
  solid(pen, arch, "#6d2f3a", edge);
  pen.save();
  pen.clip(arch);
  pen.fillStyle = radial(pen, 0, y - height * 0.3, height * 0.8, "#fff3b8", dusk.lamp, "#e0703c", "#7a2f3a");
  pen.fillRect(-width, y - height * 1.2, width * 2, height * 1.3);
  pen.restore();
}

/**
 * A pole from bottom up to just above top, with a cloth that hangs from top; sign is a glyph laid
 * on the cloth.
 */
function banner(pen: Pen, x: number, top: number, bottom: number, color: string, sign?: GlyphName): void {
  scratch(pen, svg(`M${x} ${bottom} L${x} ${top - 8}`), 7, dusk.line);
  scratch(pen, svg(`M${x} ${bottom} L${x} ${top - 8}`), 3, "#c58a62");
  const long = (bottom - top) * 0.62;
  const cloth = svg(
    `M${x - 15} ${top} L${x + 15} ${top} L${x + 15} ${top + long} L${x} ${top + long - 10} L${x - 15} ${top + long} Z`,
  );
  solid(pen, cloth, color, thin);
  scratch(
    pen,
    svg(`M${x - 11} ${top + 4} v${long - 12} M${x + 11} ${top + 4} v${long - 12}`),
    1.6,
    clear(dusk.gold, 0.9),
  );
  solid(pen, rounded(x - 18, top - 4, 36, 6, 3), dusk.gold, { ...thin, depth: 1 });
  if (sign) thing(pen, sign, x, top + long * 0.66, 25);
}

function flame(pen: Pen, x: number, y: number, size = 1): void {
  placed(pen, x, y, size, 0, () => {
    glow(pen, 0, -14, 52, dusk.flame, 0.75);
    flat(
      pen,
      svg("M0 4 Q-17 2 -14 -14 Q-11 -22 -4 -36 Q-3 -24 5 -20 Q15 -14 14 -5 Q12 4 0 4 Z"),
      downwards(pen, -36, 4, "#ffe680", "#ff9a35", "#ee5a30"),
    );
    flat(pen, svg("M0 2 Q-8 0 -6 -8 Q-4 -14 1 -20 Q2 -12 6 -8 Q7 1 0 2 Z"), "#fff8c4");
  });
}

function brazier(pen: Pen, x: number, y: number): void {
  scratch(pen, svg(`M${x - 9} ${y} L${x} ${y - 28} L${x + 9} ${y}`), 7, dusk.line);
  scratch(pen, svg(`M${x - 9} ${y} L${x} ${y - 28} L${x + 9} ${y}`), 3, "#a8778a");
  solid(
    pen,
    svg(`M${x - 15} ${y - 36} L${x + 15} ${y - 36} L${x + 8} ${y - 22} L${x - 8} ${y - 22} Z`),
    dusk.gold,
    thin,
  );
  flame(pen, x, y - 36, 0.75);
}

/** A gate of posts and beams with nothing behind it. */
function arch(pen: Pen, width: number, height: number, color: string, tiles: string): void {
  for (const side of [-1, 1]) {
    const x = (side * width) / 2;
    solid(pen, rounded(x - 8, -height, 16, height, 3), color, edge);
    solid(pen, rounded(x - 13, -14, 26, 14, 3), "#c9aab0", thin);
  }
  solid(pen, rounded(-width / 2 - 8, -height * 0.8, width + 16, 15, 3), color, edge);
  roof(pen, 0, -height + 6, width * 1.24, tiles, 34);
}

/**
 * The key is more than a label: houseSketches turns it into the public name, so renaming an entry
 * renames its sketch.
 */
const buildings: Record<string, (pen: Pen) => void> = {
  arena(pen) {
    flat(pen, disc(0, -20, 134, 36), "rgba(35,20,60,.36)");
    solid(pen, svg("M-124 -44 L-124 -20 Q-124 8 0 8 Q124 8 124 -20 L124 -44 Z"), ["#d8b6b4", "#93789a"], edge);
    solid(pen, disc(0, -44, 124, 33), ["#ffdcb8", "#d69a94"], edge);
    scratch(pen, disc(0, -44, 98, 24), 4, "#d8604a");
    scratch(pen, disc(0, -44, 84, 20), 2, "#fff0c8");
    for (const side of [-1, 1])
      banner(pen, side * 110, -196, -42, side < 0 ? "#d8432f" : "#3f6fc0", side < 0 ? "sword" : "shield");
    // arch always stands on 0, so the pen is moved to put it on the platform, and restored for
    // what follows in the entry's own coordinates.
    pen.save();
    pen.translate(0, -66);
    arch(pen, 120, 108, "#c8472f", "#b0413c");
    pen.restore();
    thing(pen, "drum", 0, -62, 78);
    for (const side of [-1, 1]) lantern(pen, side * 38, -142, 0.9);
  },

  combine(pen) {
    solid(pen, rounded(46, -214, 34, 110, 4), ["#d89a80", "#9a5f5f"], edge);
    solid(pen, rounded(41, -222, 44, 14, 4), "#7d4f60", thin);
    glow(pen, 63, -222, 40, dusk.flame, 0.6);
    terrace(pen, 200, 20);
    // No door here, as the mouth drawn next takes its place; with one, hall would paint a gateway
    // behind it.
    hall(pen, -20, { width: 168, wall: "#f0c49c", roof: "#a8503c", height: 66, windows: 4, door: false });
    const mouth = svg("M-34 -20 L-34 -50 Q0 -84 34 -50 L34 -20 Z");
    solid(pen, mouth, "#5d2c3c", edge);
    glow(pen, 0, -34, 62, dusk.flame, 0.9);
    flame(pen, 0, -22, 1.15);
    thing(pen, "cauldron", -84, 6, 72);
    thing(pen, "hammer", 88, 4, 56, 12, 4);
  },

  summon(pen) {
    terrace(pen, 196, 26);
    glow(pen, 0, -142, 128, "#b98aff", 0.75);
    for (const side of [-1, 1]) {
      const pillar = svg(`M${side * 74} -26 L${side * 96} -26 L${side * 90} -150 L${side * 76} -150 Z`);
      solid(pen, pillar, ["#e9d0ef", "#9a7cc0"], edge);
      solid(pen, star(side * 83, -164, 16, 8, 4), "#cfa6ff", thin);
    }
    const ring = disc(0, -128, 86);
    // Strokes lie centred on the radius of 86: 32 wide covers 70 to 102, and 27 wide leaves a dark
    // rim on both sides. The disc of 72 drawn later overlaps the inner edge and closes the hole.
    scratch(pen, ring, 32, dusk.line);
    scratch(pen, ring, 27, "#8f6ac8");
    scratch(pen, disc(0, -128, 94), 3, "#e8d2ff");
    scratch(pen, disc(0, -128, 78), 3, "#5d3f9a");
    flat(pen, disc(0, -128, 72), radial(pen, 0, -128, 74, "#ffffff", "#e6ccff", "#a578ee", "#4d359c"));
    for (let arm = 0; arm < 3; arm++)
      placed(pen, 0, -128, 1, arm * 120, () =>
        scratch(pen, svg("M0 0 Q34 -8 36 -34 Q34 -60 4 -62"), 7, "rgba(255,255,255,.5)"),
      );
    for (let rune = 0; rune < 8; rune++) {
      const angle = (rune * Math.PI) / 4;
      flat(pen, star(Math.cos(angle) * 86, -128 + Math.sin(angle) * 86, 8, 3.4, 4), "#ffe9a8");
    }
    solid(pen, svg("M0 -236 L13 -218 L0 -200 L-13 -218 Z"), dusk.gold, thin);
  },

  practice(pen) {
    terrace(pen, 142, 20);
    // y carries the foot of the next floor. The first call gives about -82, and adding 9 sets the
    // second floor at about -73, inside the roof below. After the loop the mast starts from the
    // same value, 9 below the last ridge, so it does not float above the roof.
    let y = -20;
    for (let tier = 0; tier < 5; tier++)
      y =
        hall(pen, y, {
          width: 104 - tier * 13,
          wall: "#f2dcc4",
          roof: "#3f6fa8",
          height: 37,
          windows: 3,
          door: tier === 0,
        }) + 9;
    scratch(pen, svg(`M0 ${y} v-30`), 7, dusk.line);
    scratch(pen, svg(`M0 ${y} v-30`), 3, dusk.gold);
    glow(pen, 0, y - 34, 36, dusk.lamp, 0.9);
    solid(pen, star(0, y - 34, 15, 7), dusk.gold, thin);
  },

  training(pen) {
    flat(pen, disc(0, 0, 124, 15), "rgba(35,20,60,.34)");
    // The two tents meet at about 4: the left one ends at -62 + 66, the right one begins at 58 -
    // 0.82 * 66.
    for (const [x, size, color] of [
      [-62, 1, "#7f9a5a"],
      [58, 0.82, "#c07a4a"],
    ] as const)
      placed(pen, x, -6, size, 0, () => {
        solid(pen, svg("M-66 4 Q-30 -60 -6 -132 L6 -132 Q30 -60 66 4 Z"), [lighter(color, 0.3), color], edge);
        for (const stripe of ["M-20 4 Q-8 -60 -3 -128", "M20 4 Q8 -60 3 -128"])
          scratch(pen, svg(stripe), 3, "rgba(60,20,50,.3)");
        flat(pen, svg("M-19 4 Q-4 -34 0 -78 Q4 -34 19 4 Z"), downwards(pen, -78, 4, "#7a3440", "#ffbe62"));
        scratch(pen, svg("M-8 -140 L0 -126 L8 -140"), 5, dusk.line);
      });
    thing(pen, "shield", 112, 4, 52, 8, 2);
    thing(pen, "spear", -104, 2, 74, -12, 0);
    scratch(pen, svg("M-18 8 L18 0 M-18 0 L18 8"), 10, dusk.line);
    scratch(pen, svg("M-18 8 L18 0 M-18 0 L18 8"), 5, "#9a6048");
    flame(pen, 0, 2, 1.05);
  },

  fate(pen) {
    terrace(pen, 176, 24);
    // Everything above rests on this value: the sphere is centred 58 over the ridge, and rings and
    // stars are placed from there, so a change of height or width moves them together.
    const top = hall(pen, -24, {
      width: 142,
      wall: "#d9d4f0",
      roof: "#3c4590",
      height: 62,
      windows: 4,
      pillar: "#5a5fb0",
    });
    solid(pen, rounded(-30, top - 12, 60, 20, 4), "#d9d4f0", edge);
    const y = top - 58;
    glow(pen, 0, y, 92, "#a9c2ff", 0.85);
    solid(pen, disc(0, y, 27), ["#eaf3ff", "#6f8fe6"], edge);
    for (const [turn, squash] of [
      [-24, 15],
      [38, 17],
      [90, 20],
    ])
      placed(pen, 0, y, 1, turn, () => {
        scratch(pen, disc(0, 0, 54, squash), 7, dusk.line);
        scratch(pen, disc(0, 0, 54, squash), 3.4, dusk.gold);
      });
    for (const [x, dy] of [
      [-62, -26],
      [60, 18],
      [46, -50],
    ])
      flat(pen, star(x, y + dy, 9, 3, 4), "#fff4c4");
  },

  rift(pen) {
    // A Dice of its own, made from a fixed text, so the shards do not depend on which buildings
    // were drawn before.
    const dice = new Dice("rift");
    flat(pen, disc(0, 0, 104, 16), "rgba(35,20,60,.4)");
    glow(pen, 0, -118, 130, "#c45cff", 0.8);
    // side mirrors each rock by its x values alone. Within a side the order matters: the tallest
    // comes first and the lower ones stand in front of it.
    for (const side of [-1, 1])
      for (const [x, tall, wide] of [
        [76, 178, 44],
        [48, 118, 40],
        [98, 84, 38],
      ]) {
        const rock = polygon(
          side * (x - wide / 2),
          2,
          side * (x - wide * 0.3),
          -tall * 0.7,
          side * x,
          -tall,
          side * (x + wide * 0.4),
          -tall * 0.6,
          side * (x + wide / 2),
          2,
        );
        solid(pen, rock, ["#a887b8", "#543a70"], edge);
      }
    const tear = polygon(
      6,
      -222,
      26,
      -164,
      8,
      -150,
      40,
      -96,
      16,
      -84,
      30,
      -36,
      2,
      0,
      -26,
      -42,
      -8,
      -78,
      -38,
      -104,
      -10,
      -142,
      -24,
      -168,
    );
    // Three passes over one outline: a wide half clear line, a narrow bright one, then the fill,
    // which covers the inner half of both.
    scratch(pen, tear, 16, clear("#d98aff", 0.5));
    scratch(pen, tear, 6, "#f6d4ff");
    flat(pen, tear, downwards(pen, -222, 0, "#ffffff", "#eab4ff", "#8f3cf0", "#2c1668"));
    for (const spark of ["M-8 -142 L-44 -158 L-40 -170 L-62 -184", "M16 -84 L48 -74 L44 -60 L66 -52"])
      scratch(pen, svg(spark), 3.4, "#f6d4ff");
    for (let shard = 0; shard < 9; shard++) {
      const [x, y] = [dice.between(-70, 70), dice.between(-226, -60)];
      placed(pen, x, y, dice.between(0.5, 1), dice.between(0, 90), () =>
        solid(pen, polygon(0, -12, 9, 0, 0, 12, -9, 0), "#b98ae0", { ...thin, line: 1.6 }),
      );
    }
  },

  shop(pen) {
    flat(pen, disc(0, 0, 128, 15), "rgba(35,20,60,.36)");
    solid(pen, rounded(-100, -98, 200, 98, 3), ["#ffe0b0", "#c98a78"], edge);
    pen.fillStyle = radial(pen, 0, -60, 110, "rgba(255,236,160,.95)", "rgba(255,170,80,.5)", "rgba(120,50,60,.4)");
    pen.fillRect(-92, -92, 184, 60);
    for (const [name, x, tint] of [
      ["jar", -72, 0],
      ["gourd", -42, 4],
      ["orb", -10, 3],
      ["lamp", 24, 0],
      ["silk", 64, 6],
    ] as const)
      thing(pen, name, x, -34, 40, 0, tint);
    // The counter starts at -38 while the goods have their foot at -34, so it hides their lowest 4
    // and they seem to stand behind it.
    solid(pen, rounded(-108, -38, 216, 38, 3), ["#c97a52", "#8a4a48"], edge);
    for (let stripe = 0; stripe < 9; stripe++) {
      // Each stripe is 26 wide below and 24.6 above, so the awning narrows upwards. The term with
      // 1.4 makes the edges meet: the first ends above at -86.4, where the second begins.
      const x = -117 + stripe * 26;
      const cloth = svg(
        `M${x + 6 - stripe * 1.4} -142 L${x + 32 - (stripe + 1) * 1.4} -142 L${x + 26} -94 Q${x + 13} -80 ${x} -94 Z`,
      );
      solid(pen, cloth, stripe % 2 ? "#fff0d8" : "#e8673f", { ...thin, depth: 3 });
    }
    solid(pen, rounded(-112, -150, 224, 12, 5), dusk.gold, thin);
    for (const x of [-86, 86]) lantern(pen, x, -84, 1);
    thing(pen, "coin", 0, -136, 58);
    thing(pen, "chest", 118, 6, 50, 0, 1);
    thing(pen, "bag", -120, 6, 46, 0, 3);
  },

  clan(pen) {
    for (const side of [-1, 1]) banner(pen, side * 128, -196, 0, "#2f8a78", "flag");
    terrace(pen, 232, 26);
    const top = hall(pen, -26, { width: 196, wall: "#f4d9b0", roof: "#2c7a70", height: 58, windows: 6 });
    // Set 14 below the returned ridge, so no gap shows between the lower roof and the upper wall.
    hall(pen, top + 14, { width: 116, wall: "#f4d9b0", roof: "#2c7a70", height: 40, windows: 3, door: false });
    for (const side of [-1, 1]) lantern(pen, side * 52, -88, 1.05);
    for (const side of [-1, 1]) placed(pen, side * 92, 0, side * 0.9, 0, () => lion(pen));
  },

  cross(pen) {
    flat(pen, disc(0, 2, 146, 15), "rgba(35,20,60,.36)");
    const wall = svg("M-134 0 L-126 -104 L126 -104 L134 0 Z");
    solid(pen, wall, ["#b9b4d8", "#6f6a9a"], edge);
    for (let row = 0; row < 4; row++)
      for (let brick = -4; brick <= 3; brick++)
        scratch(pen, svg(`M${brick * 29 + (row % 2) * 12} ${-88 + row * 24} h17`), 2, "rgba(60,40,90,.3)");
    // Eleven teeth, 24 apart and 16 wide, leave gaps of 8 and reach 4 into the wall.
    for (let tooth = -5; tooth <= 5; tooth++) solid(pen, rounded(tooth * 24 - 8, -122, 16, 22, 2), "#c6c0e0", thin);
    gateway(pen, 0, 66, 74);
    pen.save();
    pen.translate(0, -114);
    // top is measured from the moved origin, about -80. After restore the cup needs -114 added
    // again and so stands at about -190.
    const top = hall(pen, 0, { width: 148, wall: "#e8dcf0", roof: "#3f5fae", height: 44, windows: 5, door: false });
    pen.restore();
    thing(pen, "cup", 0, -114 + top + 4, 48);
    for (const side of [-1, 1]) banner(pen, side * 106, -214, -112, "#3f6fc8", "star");
    for (const side of [-1, 1]) brazier(pen, side * 62, 4);
  },

  wishing(pen) {
    glow(pen, 0, -170, 150, "#ffc0d4", 0.6);
    blossoms(pen);
    for (const [x, y, size] of [
      [-92, -126, 0.9],
      [-46, -96, 1.1],
      [40, -92, 1],
      [92, -124, 0.85],
      [2, -112, 0.8],
    ])
      lantern(pen, x, y, size);
    for (const x of [-66, -18, 22, 64]) {
      const y = -112 + Math.abs(x) * 0.1;
      scratch(pen, svg(`M${x} ${y} q3 14 0 26`), 5, dusk.line);
      scratch(pen, svg(`M${x} ${y} q3 14 0 26`), 3, "#f2503c");
      solid(pen, rounded(x - 7, y + 24, 14, 18, 2), "#fff0cc", { ...thin, line: 1.6, depth: 1 });
    }
    solid(pen, rounded(-46, -20, 92, 20, 4), ["#e6c6c0", "#9d8098"], edge);
    solid(pen, rounded(-54, -28, 108, 11, 4), "#dcbcb8", thin);
    thing(pen, "lotus", 0, -22, 42, 0, 6);
    for (const side of [-1, 1]) flame(pen, side * 36, -28, 0.4);
  },

  palace(pen) {
    terrace(pen, 312, 40, 92);
    const look = { wall: "#ffdcb0", roof: "#e59a2c", pillar: "#d0452f" };
    let top = hall(pen, -40, { ...look, width: 258, height: 62, windows: 8 });
    // top is both read and replaced: from about -164 the second floor stands at -142, and the
    // third at about -213.
    top = hall(pen, top + 22, { ...look, width: 182, height: 42, windows: 6, door: false });
    top = hall(pen, top + 15, { ...look, width: 108, height: 34, windows: 3, door: false });
    glow(pen, 0, top - 12, 60, dusk.lamp, 0.9);
    thing(pen, "crown", 0, top + 6, 50);
    for (const side of [-1, 1]) {
      for (const x of [62, 106]) lantern(pen, side * x, -104, 1.1);
      placed(pen, side * 78, 0, side, 0, () => lion(pen));
      brazier(pen, side * 134, 2);
    }
  },

  wargod(pen) {
    terrace(pen, 208, 30);
    solid(pen, rounded(-68, -62, 136, 34, 4), ["#cfa8aa", "#7f5f80"], edge);
    glow(pen, 0, -150, 122, "#ff7a4a", 0.7);
    // Moved to just inside the top of the block, so that the blade's foot is 0 and all heights of
    // the weapon are counted from there.
    placed(pen, 0, -58, 1, 0, () => {
      solid(pen, svg("M-21 0 L-21 -138 L21 -138 L21 0 Z"), ["#f6f2ff", "#a4a6d0"], edge);
      flat(pen, rounded(0, -138, 19, 138, 0), "rgba(70,60,130,.32)");
      solid(pen, rounded(-8, -200, 16, 56, 5), "#a3322c", thin);
      for (const y of [-188, -176, -164]) scratch(pen, svg(`M-7 ${y} l14 -5`), 3, dusk.gold);
      solid(
        pen,
        svg("M-50 -134 Q-58 -154 -42 -156 L42 -156 Q58 -154 50 -134 Q24 -146 0 -128 Q-24 -146 -50 -134 Z"),
        dusk.gold,
        edge,
      );
      solid(pen, disc(0, -206, 13), dusk.gold, thin);
      solid(pen, disc(0, -142, 8), "#e2483a", thin);
      letter(pen, "武", 0, -84, 30, { color: "#ffdf8a", outline: "#a3322c", outlineWidth: 3 });
    });
    // Broken stone over the foot of the blade hides where it enters the block, so it must follow
    // the weapon.
    solid(pen, svg("M-46 -58 L-30 -82 L-12 -62 L8 -84 L26 -62 L44 -58 Z"), ["#b88f9c", "#6d5078"], edge);
    for (const side of [-1, 1]) {
      brazier(pen, side * 92, -28);
      banner(pen, side * 62, -186, -60, "#a3322c", "flame");
    }
  },
};

/** The old tree on which wishes hang. */
function blossoms(pen: Pen): void {
  const dice = new Dice("wishes");
  flat(pen, disc(0, 0, 96, 14), "rgba(35,20,60,.34)");
  const stem = svg(
    "M-22 0 Q-10 -50 -20 -96 Q-40 -120 -78 -138 M-20 -96 Q0 -130 4 -190 M20 0 Q12 -60 24 -98 Q46 -124 84 -140 M0 0 L0 -150",
  );
  scratch(pen, stem, 25, dusk.line);
  scratch(pen, stem, 18, "#7d4a58");
  scratch(pen, svg("M-12 -8 Q-4 -54 -10 -100"), 3, "rgba(255,190,150,.4)");
  const cushions = [
    ...[-104, -62, 60, 104].map(x => [x, -152 + Math.abs(x) * 0.06, 36]),
    ...[-84, -30, 30, 84].map(x => [x, -184, 40]),
    ...[-54, 0, 54].map(x => [x, -214, 40]),
    ...[-24, 26].map(x => [x, -236, 32]),
  ];
  // All dark discs come before the first pink one. Drawn in pairs, each cushion would be outlined
  // against its neighbours; this way the line shows around the crown as a whole.
  for (const [x, y, size] of cushions) flat(pen, disc(x, y, size + 3, size * 0.8 + 3), dusk.line);
  for (const [x, y, size] of cushions)
    solid(pen, disc(x, y, size, size * 0.8), ["#ffb9cc", "#f07fa6"], { line: 0, depth: 6, shade: 0.2, light: 0.34 });
  for (let flower = 0; flower < 130; flower++) {
    const [x, y, size] = dice.pick(cushions);
    const angle = dice.between(0, Math.PI * 2);
    // Reach stays below the rim: for a size of 40 at most 34.4 to the side and 26.8 up or down,
    // against 40 and 32.
    const reach = dice.between(0, 0.86) * size;
    const place = [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach * 0.78] as const;
    flat(pen, disc(...place, dice.between(2.2, 4.6)), dice.pick(["#ffe9ee", "#ffd3df", "#e2648f"]));
  }
}

/** A stone lion on its block, looking to the right. */
function lion(pen: Pen): void {
  solid(pen, rounded(-17, -14, 34, 16, 2), "#bfa0aa", thin);
  solid(pen, svg("M-13 -14 Q-16 -36 0 -38 Q14 -38 14 -14 Z"), ["#f0dcd2", "#ab93ab"], thin);
  // The mane comes before the head, which covers its inner part and leaves the curls showing
  // around it.
  for (const [x, y] of [
    [-9, -40],
    [-7, -50],
    [3, -56],
    [13, -53],
    [-6, -30],
  ])
    solid(pen, disc(x, y, 7), "#cbb0b8", { ...thin, depth: 2 });
  solid(pen, disc(6, -42, 12), ["#f5e2d6", "#b9a0b0"], thin);
  flat(pen, disc(10, -44, 2), dusk.line);
  scratch(pen, svg("M8 -36 q5 3 9 -1"), 2, dusk.line);
}

/** A building with its foot a little above the picture's lower edge. */
const standing =
  (draw: (pen: Pen) => void): Sketch =>
  (pen, width, height) => {
    // Puts 0, 0 at the middle of the width and 18 above the lower edge.
    pen.translate(width / 2, height - 18);
    draw(pen);
    // The exact opposite of the first move, so that the tint starts at the picture's corner. A pen
    // left moved or scaled by draw would shift it.
    pen.translate(-width / 2, 18 - height);
    tintOfEvening(pen, width, height);
  };

/**
 * Every key gets the prefix jz_, so arena is found as jz_arena.
 */
export const houseSketches: Record<string, Sketch> = Object.fromEntries(
  Object.entries(buildings).map(([name, draw]) => [`jz_${name}`, standing(draw)]),
);
