/*
 * Paints full pages of 750 by 1625 with a canvas pen: halls seen from the door, an open yard, a
 * square with a gate, and towers over clouds. The halls share one painter that takes colours and a
 * furnish function, and the square has one painter for two times of day; both return a sketch,
 * which is then given its size. Painting runs from the back to the front, so later shapes cover
 * earlier ones and the order of calls is part of the picture. Chance comes from one Dice object
 * per picture, and the darkening of the foot is painted last.
 */
import {
  apart,
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { inks, tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, skyLight } from "../landscapes/parts";
import { lantern } from "../town/dusk";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { tower } from "./towers";

// Where the pages are that a player opens every day: rooms of the town, the square of the rankings, the towers above the clouds.

const gold = ["#fff0b4", "#f2b24c", "#9a5622"] as const;

/** A thing around its middle; one of negative size looks the other way. */
const thing = (pen: Pen, name: GlyphName, tint: number, x: number, y: number, size: number): void =>
  placed(pen, x - size / 2, y - Math.abs(size) / 2, size / 100, 0, () => glyphs[name](pen, tints[tint]));

/** What stands on a page's lower end can be read. */
const shadeFoot = (pen: Pen, width: number, height: number, color: string): void =>
  flat(
    pen,
    rounded(0, height - 620, width, 620, 0),
    downwards(pen, height - 620, height - 60, clear(color, 0), clear(color, 0.78)),
  );

// ---- rooms

interface Room {
  /** From the ceiling to the floor. */
  wall: readonly string[];
  /** Lit and shaded side of posts and beams. */
  wood: readonly [string, string];
  /**
   * Colours from the line where the wall ends, at y = 640, down to the lower end of the page.
   */
  floor: readonly string[];
  /**
   * From the far end to the near one. Without it the cloth and its two gold trims are left out and
   * the boards stay bare.
   */
  carpet?: readonly [string, string];
  /**
   * Colours the glow on the wall, the pool on the floor and the motes. It is also part of the text
   * the dice are made from, so a new light changes that text too.
   */
  light: string;
  /**
   * Outlines, seams between boards and the darkening at the foot. The furnish functions repeat
   * this colour as a literal of their own, so a change here has to be made there as well.
   */
  line: string;
  /** What stands at the wall and on the floor. */
  furnish(pen: Pen, dice: Dice, width: number, floor: number): void;
}

/** A room of the town, seen from its door. */
const room =
  ({ wall, wood, floor: boards, carpet, light, line, furnish }: Room): Sketch =>
  (pen, width, height) => {
    const dice = new Dice(`room ${light}`);
    // Shared by posts, blocks and beams; the gold bands spread it and override the line width.
    const edge = { line: 4, lineColor: line, depth: 7, shade: 0.28, light: 0.3 };
    const [x, floor] = [width / 2, 640];
    flat(pen, rounded(0, 0, width, floor, 0), downwards(pen, 0, floor, ...wall));
    glow(pen, x, 380, 430, light, 0.6);
    // Six panels of 101 at steps of 125 fill a width of 750 exactly: 12 is left free at both page
    // edges and 24 between neighbours, as from 113 to 137.
    for (let panel = 0; panel < 6; panel++) {
      const frame = rounded(panel * 125 + 12, 470, 101, 150, 8);
      flat(pen, frame, clear(wood[1], 0.35));
      scratch(pen, frame, 3, clear(wood[0], 0.4));
    }
    flat(pen, rounded(0, floor, width, height, 0), downwards(pen, floor, height, ...boards));
    // The seams fan out from the middle, because an end at the wall lies at 0.42 of its distance
    // at the lower edge. Board 8 runs straight down at 375; board 9 goes from 438 to 525.
    for (let board = 0; board < 17; board++) {
      const end = (board - 8) * 150;
      scratch(pen, svg(`M${x + end * 0.42} ${floor} L${x + end} ${height}`), 2.4, clear(line, 0.35));
    }
    if (carpet) {
      // Half the width at the wall and half at the page's lower edge; with 120 and 330 the cloth
      // widens from 240 to 660, which makes it lie on the floor.
      const cloth = (far: number, near: number) =>
        polygon(x - far, floor, x + far, floor, x + near, height, x - near, height);
      flat(pen, cloth(120, 330), downwards(pen, floor, height, ...carpet));
      for (const side of [-1, 1])
        scratch(pen, polygon(x + side * 104, floor, x + side * 300, height), 6, clear(gold[1], 0.75));
    }
    // The scale squashes a round glow into a flat pool. It also squashes positions, so y is
    // divided by 0.34 first: 770 / 0.34 is about 2265, which lands at 770 again. Without the
    // division the pool would sit up on the wall.
    apart(pen, () => {
      pen.scale(1, 0.34);
      glow(pen, x, (floor + 130) / 0.34, 380, light, 0.5);
    });
    // Comes after wall and floor but before posts and beams, so the frame of the room covers
    // whatever reaches into it. The motes are rolled from the same dice afterwards.
    furnish(pen, dice, width, floor);
    for (const side of [-1, 1]) {
      const post = x + side * 344;
      // Posts stand at 31 and 719 and reach from 96 to 716. Their upper ends vanish under the
      // lower beam, which spans 80 to 116, and their feet under the blocks that start at 690.
      solid(pen, rounded(post - 30, 96, 60, floor - 20, 6), [...wood], edge);
      for (const y of [150, floor - 60])
        solid(pen, rounded(post - 36, y, 72, 24, 6), [gold[1], gold[2]], { ...edge, line: 3 });
      solid(pen, rounded(post - 44, floor + 50, 88, 40, 8), [lighter(wood[0], 0.35), wood[1]], edge);
    }
    // Two beams as upper edge and thickness, the second overlapping the first by 6 so that no wall
    // shows between them. Both stick out 20 past the page sides, which keeps the outlines of their
    // ends out of sight.
    for (const [top, tall] of [
      [-10, 96],
      [80, 36],
    ]) {
      solid(pen, rounded(-20, top, width + 40, tall, 4), [...wood], edge);
      flat(pen, rounded(0, top + tall - 9, width, 4, 0), clear(gold[1], 0.6));
    }
    for (let mote = 0; mote < 36; mote++)
      glow(pen, dice.between(0, width), dice.between(140, height), dice.between(3, 11), light, 0.4);
    // Put over the finished room, so that furniture and motes on the lower 620 are darkened too.
    shadeFoot(pen, width, height, line);
  };

/** A banner of a camp, hung from the beam. */
function banner(pen: Pen, x: number, color: string, sign: GlyphName, tint: number, long: number): void {
  // The cloth starts at 116, where the lower beam ends. Its sides are `long` high and the tip
  // hangs 34 lower: with 250 they end at 366 and the tip at 400.
  const cloth = polygon(x - 46, 116, x + 46, 116, x + 46, 116 + long, x, 150 + long, x - 46, 116 + long);
  solid(pen, cloth, [lighter(color, 0.2), darker(color, 0.35)], { line: 4, lineColor: "#2c0f18", depth: 6 });
  scratch(
    pen,
    polygon(x - 36, 120, x - 36, 110 + long, x, 136 + long, x + 36, 110 + long, x + 36, 120),
    3,
    clear(gold[0], 0.7),
  );
  // A pale ground with the same middle as the sign, 68 across for a sign of 56, so the sign stands
  // out on cloth of its own colour.
  flat(pen, disc(x, 168, 34), clear("#fff6d8", 0.9));
  thing(pen, sign, tint, x, 168, 56);
}

/** Where the heroes of all camps gather, each below his own banner. */
const heroesHall = room({
  wall: ["#3a1524", "#7a2c34", "#c05a3e"],
  wood: ["#c2553f", "#62202c"],
  floor: ["#8a4a3c", "#54283a", "#24121f"],
  carpet: ["#d8463c", "#4a1226"],
  light: "#ffcf7a",
  line: "#2c0f18",
  furnish(pen, _dice, width, floor) {
    const x = width / 2;
    glow(pen, x, 420, 250, "#ffe9a8", 0.8);
    // Steps from the lowest up: each is 30 high but only 26 above the one before, so they overlap
    // by 4. The lowest spans 616 to 646 and so stands a little over the edge of the floor.
    for (const [step, wide] of [300, 230, 170].entries())
      solid(pen, rounded(x - wide / 2, floor - 24 - step * 26, wide, 30, 5), ["#f0cf9a", "#a0643e"], {
        line: 4,
        lineColor: "#2c0f18",
        depth: 6,
      });
    // Both swords have their middle at x: `thing` starts the first at 375 - 115 = 260 and the
    // mirrored one at 375 + 115 = 490. The shield comes afterwards to cover the crossing.
    for (const size of [230, -230]) thing(pen, "sword", 4, x, floor - 196, size);
    thing(pen, "shield", 4, x, floor - 168, 150);
    const camps: readonly (readonly [string, GlyphName, number])[] = [
      [inks.blue, "drop", 1],
      [inks.red, "flame", 0],
      [inks.green, "feather", 2],
      [inks.purple, "lightning", 4],
    ];
    for (const [index, [color, sign, tint]] of camps.entries()) {
      // Gives -2.45, -1.45, 1.45 and 2.45, so the banners hang in mirrored pairs and leave about
      // 300 between the inner two for steps and shield.
      const at = index < 2 ? index - 2.45 : index - 0.55;
      // The remainder is 0 for the first and the last banner, so the outer two are the long ones.
      banner(pen, x + at * 104, color, sign, tint, index % 3 ? 190 : 250);
    }
  },
});

/** Candles before the names of those who have gone. */
const spiritHall = room({
  wall: ["#0d2433", "#17485a", "#2f7f80"],
  wood: ["#4f8c8a", "#173a48"],
  floor: ["#2f6a70", "#173c4c", "#0a1a28"],
  carpet: ["#3fa39a", "#10303f"],
  light: "#a8fff0",
  line: "#071a26",
  furnish(pen, dice, width, floor) {
    const x = width / 2;
    const look = { line: 3, lineColor: "#071a26", depth: 5 };
    skyLight(pen, x, 300, 92, "#e2fff4", 330, true);
    // Rows go from the back to the front, with feet at 510, 572 and 634 and with 5, 7 and 9
    // tablets. A tablet is 74 high and the rows are 62 apart, so a front row hides part of the
    // ledge behind it.
    for (let row = 0; row < 3; row++) {
      const foot = floor - 130 + row * 62;
      const count = 5 + row * 2;
      for (let tablet = 0; tablet < count; tablet++) {
        // Subtracting (count - 1) / 2 centres the row: with five tablets the offsets run from -132
        // to 132 in steps of 66.
        const at = x + (tablet - (count - 1) / 2) * 66;
        solid(pen, rounded(at - 17, foot - 74, 34, 74, [16, 16, 3, 3]), ["#8fd8c8", "#1f5a62"], look);
        scratch(pen, svg(`M${at} ${foot - 56} v40`), 4, gold[1]);
        // Skips the candle of this one tablet; the ledge is painted after the inner loop and is
        // not affected. A candle stands 33 to the right of its tablet, halfway to the next.
        if (!dice.chance(0.6)) continue;
        glow(pen, at + 33, foot - 22, 34, "#c8fff2", 0.8);
        flat(pen, rounded(at + 29, foot - 18, 8, 18, 2), "#eafff8");
        flat(pen, disc(at + 33, foot - 25, 4, 8), "#fff6c0");
      }
      solid(pen, rounded(x - count * 34 - 14, foot, count * 68 + 28, 20, 4), ["#67a8a4", "#1d4b58"], look);
    }
    // Four wisps on either side, at fixed heights 58 apart. Distance from the middle and size are
    // rolled, and the least distance of 112 keeps their middles away from the light.
    for (const side of [-1, 1])
      for (let wisp = 0; wisp < 4; wisp++)
        thing(pen, "soul", 5, x + side * dice.between(112, 156), 190 + wisp * 58, dice.between(34, 58));
  },
});

/** What a traveller owns, on shelves and in crates. */
const storeroom = room({
  wall: ["#2c2036", "#5a3d4c", "#8a6154"],
  wood: ["#a8744c", "#4c2f38"],
  floor: ["#9a6c4c", "#5c3c40", "#241824"],
  light: "#ffd89a",
  line: "#22141f",
  furnish(pen, _dice, width, floor) {
    const look = { line: 3.4, lineColor: "#22141f", depth: 5 };
    const shelves: readonly GlyphName[][] = [
      ["gourd", "book", "jar", "helmet", "scroll", "lamp"],
      ["potion", "chest", "boots", "cauldron", "shield", "bag"],
      ["wok", "armour", "drum", "gift", "jade", "tea"],
    ];
    for (const [row, things] of shelves.entries()) {
      // Boards lie at 268, 392 and 516. Things are 84 high with their middle 42 above the board,
      // so they stand exactly on it.
      const shelf = 268 + row * 124;
      // Adding the row to the index shifts the tints by one from shelf to shelf, so the same
      // column changes colour. The remainder keeps the index within `tints`, however many there
      // are.
      for (const [index, name] of things.entries())
        thing(pen, name, (index + row) % tints.length, 120 + index * 102, shelf - 42, 84);
      solid(pen, rounded(64, shelf, width - 128, 17, 4), ["#c48a58", "#6a4238"], look);
    }
    // Place, lower edge and size. Taking half the size off the lower edge gives the middle `thing`
    // expects: 1340 and 210 give 1235. The second chest overlaps the first and stands lower on the
    // page, so it has to come after it.
    for (const [at, foot, size] of [
      [120, floor + 700, 210],
      [250, floor + 760, 150],
      [width - 110, floor + 730, 230],
    ] as const)
      thing(pen, "chest", 4, at, foot - size / 2, size);
    // Hung at the lower beam, which is painted later and covers whatever reaches above its edge at
    // 116.
    for (const at of [200, width - 200]) lantern(pen, at, 112, 1.7, 0.8);
  },
});

/** The smithy behind the town's forge: its fire, and what was made over it. */
const smithy = room({
  wall: ["#1c1420", "#4a2630", "#8a3f30"],
  wood: ["#7c5a58", "#2c1c28"],
  floor: ["#7a4436", "#40242a", "#170f18"],
  light: "#ff9d4a",
  line: "#170c14",
  furnish(pen, dice, width, floor) {
    const x = width / 2;
    const look = { line: 4, lineColor: "#170c14", depth: 7 };
    // The body of the forge, mirrored around x: straight sides 380 apart up to 330, then a rounded
    // top at 204.
    solid(
      pen,
      svg(`M${x - 190} ${floor} V330 Q${x - 180} 210 ${x} 204 Q${x + 180} 210 ${x + 190} 330 V${floor} Z`),
      ["#a87868", "#54323a"],
      look,
    );
    // The opening ends 30 above the floor, which leaves a sill of stone. Its path is kept because
    // it serves twice, as the shape to fill and as the border for the flames.
    const mouth = svg(
      `M${x - 116} ${floor - 30} V400 Q${x - 106} 300 ${x} 296 Q${x + 106} 300 ${x + 116} 400 V${floor - 30} Z`,
    );
    flat(pen, mouth, radial(pen, x, floor - 90, 240, "#fff3b0", "#ff9a36", "#a8281e", "#3a1018"));
    // The flames must be held within the opening: the right one is 140 wide with its middle at 62,
    // so it would reach 132 to the side, where the opening ends at 116. Their feet share the sill,
    // and the tallest comes last, in front.
    inside(pen, mouth, () => {
      for (const [at, size] of [
        [-58, 130],
        [62, 140],
        [0, 210],
      ])
        thing(pen, "flame", 4, x + at, floor - 30 - size / 2, size);
    });
    // Painted outside the opening, so the light of the fire falls on the stones around it.
    glow(pen, x, floor - 120, 330, "#ff8a36", 0.5);
    // Row 0 hangs the named tool, row 1 a helmet in the next tint below it. `side * 104` is
    // negative on the left, which turns those things around to mirror the right.
    for (const [side, name, tint] of [
      [-1, "hammer", 0],
      [1, "axe", 1],
    ] as const)
      for (const row of [0, 1])
        thing(pen, row ? "helmet" : name, tint + row, x + side * 254, 290 + row * 130, side * 104);
    // An anvil with its top at 760, reaching 110 to the left and 130 to the right, narrow in the
    // waist and wide again at the foot.
    solid(
      pen,
      svg(
        `M${x - 110} ${floor + 120} H${x + 130} Q${x + 90} ${floor + 168} ${x + 44} ${floor + 172} L${x + 70} ${floor + 236} H${x - 70} L${x - 44} ${floor + 172} Q${x - 100} ${floor + 166} ${x - 110} ${floor + 120} Z`,
      ),
      ["#a9aec4", "#4a4a64"],
      look,
    );
    thing(pen, "sword", 4, x, floor + 76, 150);
    // Sparks come after forge, tools and anvil, so they fly in front of them.
    for (let spark = 0; spark < 40; spark++)
      glow(pen, x + dice.between(-280, 280), dice.between(240, floor + 260), dice.between(3, 9), "#ffd98a", 0.8);
  },
});

/** The yard where everybody trains, with posts to hit and targets to aim at. */
const trainingYard: Sketch = (pen, width, height) => {
  const dice = new Dice("training yard");
  // The yard has its own ground line at 560; it does not go through `room` and so has no posts,
  // beams or motes.
  const [x, ground] = [width / 2, 560];
  const look = { line: 4, lineColor: "#243a2c", depth: 6, shade: 0.26, light: 0.34 };
  flat(pen, rounded(0, 0, width, ground, 0), downwards(pen, 0, ground, "#3f9aa8", "#8fd0ac", "#f0f2b8"));
  skyLight(pen, 560, 210, 56, "#fffbe0", 300, false);
  for (let bank = 0; bank < 8; bank++)
    cloudBank(pen, dice, dice.between(0, width), 150 + bank * 26, dice.between(180, 360), "#ffffff", 0.5);
  // Later canes count as nearer: the stroke grows from 7 to almost 14 and the green turns darker
  // from cane 27 on. The leaves of a cane are painted with it, so the next canes can cover them.
  for (let cane = 0; cane < 54; cane++) {
    const at = dice.between(-10, width + 10);
    const near = cane / 54;
    const green = near < 0.5 ? "#7fb98a" : "#3f8a5c";
    scratch(
      pen,
      svg(`M${at} ${ground} Q${at + 10} 300 ${at + dice.between(-26, 30)} ${dice.between(40, 200)}`),
      7 + near * 7,
      green,
    );
    for (let leaf = 0; leaf < 4; leaf++) {
      const [lx, ly] = [at + dice.between(-30, 30), dice.between(90, 420)];
      flat(pen, disc(lx, ly, 26, 5, dice.between(-50, 50)), clear(lighter(green, 0.16), 0.9));
    }
  }
  // The wall reaches from 494 to 568 and is painted after the canes, to hide their feet. Its last
  // 8 go under the ground, which follows, so no gap can show.
  solid(pen, rounded(-20, ground - 66, width + 40, 74, 4), ["#f4e6c2", "#b59a78"], look);
  solid(pen, rounded(-20, ground - 88, width + 40, 30, 6), ["#4f9a72", "#235a48"], look);
  flat(
    pen,
    rounded(0, ground, width, height, 0),
    downwards(pen, ground, height, "#e6d29a", "#a9a266", "#48683f", "#1c3828"),
  );
  for (let stone = 0; stone < 90; stone++) {
    // The power pulls rolls towards zero, so stones crowd near the wall as they would in the
    // distance. A roll of 0.5 becomes about 0.38 and gives y = 983.
    const y = ground + 20 + dice.roll() ** 1.4 * (height - ground);
    // Size follows the place: about 3.3 at 580, about 9 at 983. The disc is flatter than wide
    // because it lies on the ground.
    const size = 3 + (y - ground) / 70;
    flat(pen, disc(dice.between(0, width), y, size * 2.2, size * 0.8), clear("#fff2c4", 0.3));
  }
  /** A post with arms, for fists and swords. */
  const dummy = (at: number, foot: number, size: number): void =>
    placed(pen, at, foot, size, 0, () => {
      // The foot of the post is the origin here, so heights are negative. That lets `size` grow
      // the dummy upwards while it stays on its spot.
      flat(pen, disc(0, 0, 64, 13), clear("#1c3828", 0.4));
      solid(pen, rounded(-17, -214, 34, 216, 10), ["#d99a5c", "#85502f"], look);
      // Arms are 76 long; one to the right starts at 8 and one to the left at -84, so both end 84
      // from the middle and begin within the post.
      for (const [y, side] of [
        [-176, 1],
        [-138, -1],
        [-92, 1],
      ])
        solid(pen, rounded(side > 0 ? 8 : -84, y, 76, 18, 8), ["#e8b070", "#9a6038"], look);
      for (const y of [-200, -62]) flat(pen, rounded(-19, y, 38, 12, 3), "#d8493c");
    });
  /** Straw with rings, on a stand. */
  const target = (at: number, foot: number, size: number): void =>
    placed(pen, at, foot, size, 0, () => {
      // The legs meet at -150, behind the disc that is painted next, so their joint stays hidden.
      for (const side of [-1, 1]) scratch(pen, svg(`M0 -150 L${side * 54} 0`), 12, "#6a4228");
      // From the largest ring to the smallest: these are full discs, and each leaves only a rim of
      // the one before. Another order would hide rings.
      for (const [radius, color] of [
        [78, "#6a4228"],
        [72, "#f6dc9c"],
        [52, "#e2574a"],
        [34, "#fff6dc"],
        [15, "#e2574a"],
      ] as const)
        flat(pen, disc(0, -156, radius), color);
      scratch(pen, svg("M8 -160 L78 -196"), 6, "#5a3a28");
      thing(pen, "feather", 0, 84, -200, 34);
    });
  // Three far ones stand with their feet between 624 and 680, the two near ones at 1265 and 1295
  // and larger to match. Foot and size have to be changed together or the depth is lost.
  target(x - 236, ground + 70, 0.9);
  dummy(x + 150, ground + 64, 0.8);
  dummy(x + 272, ground + 120, 1);
  dummy(x - 262, height - 330, 1.5);
  target(x + 244, height - 360, 1.45);
  shadeFoot(pen, width, height, "#16301f");
};

// ---- the square of the rankings

interface Hour {
  /**
   * From the top down to the ground line. It needs two colours at least, because the banks of
   * cloud take the last but one.
   */
  sky: readonly string[];
  light: string;
  /**
   * Lit and shaded side of pillars and pedestals; the paving runs between the two as well.
   */
  stone: readonly [string, string];
  /**
   * Lit and shaded side of the tiles; the carpet takes its colours from here too.
   */
  roof: readonly [string, string];
  /**
   * Outlines, joints of the paving, the near end of the ground and the darkened foot. It is used
   * by day as well, and the text for the dice contains it.
   */
  night: string;
  /**
   * Adds the stars and is handed on to the light in the sky; by default there are none.
   */
  moon?: boolean;
}

/** A gate of honour at the end of a square, with the cups of those who were the best before. */
const honourSquare =
  ({ sky, light, stone, roof, night, moon = false }: Hour): Sketch =>
  (pen, width, height) => {
    const dice = new Dice(`square ${night}`);
    const [x, ground] = [width / 2, 600];
    const look = { line: 4, lineColor: night, depth: 7, shade: 0.26, light: 0.34 };
    flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, ground, ...sky));
    // The flag stands in the loop's condition, so by day the loop ends at once and takes no rolls.
    for (let star = 0; moon && star < 90; star++)
      flat(pen, disc(dice.between(0, width), dice.between(0, 420), dice.between(0.8, 2.4)), clear("#ffffff", 0.8));
    // Eighteen rays, 20 degrees apart and about 7 wide. They are 760 long and so pass the page
    // sides; those that point down are covered by the ground.
    for (let ray = 0; ray < 18; ray++) {
      const turn = (ray / 18) * Math.PI * 2;
      const end = (side: number) => [x + Math.cos(turn + side) * 760, 380 + Math.sin(turn + side) * 760];
      flat(pen, polygon(x, 380, ...end(-0.06), ...end(0.06)), clear(light, 0.16));
    }
    skyLight(pen, x, 380, 150, light, 420, moon);
    for (let bank = 0; bank < 12; bank++)
      cloudBank(
        pen,
        dice,
        dice.between(-40, width + 40),
        430 + bank * 10,
        dice.between(220, 420),
        sky[sky.length - 2],
        0.6,
      );
    flat(
      pen,
      rounded(0, ground, width, height, 0),
      downwards(pen, ground, height, lighter(stone[0], 0.1), stone[1], night),
    );
    for (let slab = 0; slab < 15; slab++) {
      const end = (slab - 7) * 170;
      scratch(pen, svg(`M${x + end * 0.4} ${ground} L${x + end} ${height}`), 2.6, clear(night, 0.3));
    }
    // The gap grows by 22 percent after each line, so the joints spread towards the viewer: 626,
    // 656, 692.6, 737.3 and so on until the lower edge is passed.
    for (let y = ground + 26, gap = 30; y < height; y += gap, gap *= 1.22)
      scratch(pen, svg(`M0 ${y} H${width}`), 2.6, clear(night, 0.26));
    const carpet = polygon(x - 92, ground, x + 92, ground, x + 250, height, x - 250, height);
    flat(pen, carpet, downwards(pen, ground, height, roof[0], darker(roof[1], 0.3)));
    for (const side of [-1, 1])
      scratch(pen, polygon(x + side * 80, ground, x + side * 224, height), 5, clear(gold[1], 0.85));
    // the gate: four pillars, two beams, three roofs
    for (const away of [300, 124])
      for (const side of [-1, 1]) {
        // Pillars stand at 75, 251, 499 and 675.
        const at = x + side * away;
        solid(pen, rounded(at - 19, 250, 38, ground - 246, 4), [...stone], look);
        solid(pen, rounded(at - 32, ground - 34, 64, 46, 6), [lighter(stone[0], 0.25), stone[1]], look);
      }
    // `at` is the middle, `y` the height of the eaves and `half` half their width. The tips swing
    // out 24 further and up by 20: for 375, 250 and 176 they lie at 175 and 575, at a height of
    // 230, with the ridge at 188.
    const tiles = (at: number, y: number, half: number): void => {
      const path = svg(
        `M${at - half - 24} ${y - 20} Q${at - half * 0.6} ${y - 24} ${at - half * 0.56} ${y - 62} H${at + half * 0.56} Q${at + half * 0.6} ${y - 24} ${at + half + 24} ${y - 20} Q${at + half} ${y + 4} ${at + half - 14} ${y + 4} H${at - half + 14} Q${at - half} ${y + 4} ${at - half - 24} ${y - 20} Z`,
      );
      solid(pen, path, [lighter(roof[0], 0.15), roof[1]], look);
      // The lines between tiles run straight to 6 below `y`, while the roof is curved and ends at
      // 4, so they have to be cut to its outline.
      inside(pen, path, () => {
        for (let tile = -half; tile <= half; tile += 17)
          scratch(pen, svg(`M${at + tile * 0.56} ${y - 62} L${at + tile} ${y + 6}`), 2.4, clear(night, 0.3));
      });
      solid(pen, rounded(at - half * 0.6, y - 72, half * 1.2, 16, 8), [gold[0], gold[1]], { ...look, line: 3 });
    };
    // 212 is halfway between the pillars at 124 and 300, so each side roof sits in the middle of
    // its passage.
    for (const side of [-1, 1]) {
      solid(pen, rounded(x + side * 212 - 96, 316, 192, 34, 4), [gold[1], gold[2]], look);
      tiles(x + side * 212, 316, 112);
    }
    // Follows the side roofs on purpose: their inner tips, at 299 and 451, reach into the middle
    // passage and disappear behind this beam.
    solid(pen, rounded(x - 146, 250, 292, 62, 5), [lighter(roof[0], 0.1), roof[1]], look);
    solid(pen, rounded(x - 146, 316, 292, 22, 4), [gold[1], gold[2]], look);
    tiles(x, 250, 176);
    for (const side of [-1, 1]) lantern(pen, x + side * 96, 340, 1.5, 0.8);
    // cups on both sides, the nearer the larger
    for (const [y, size] of [
      [ground + 130, 0.8],
      [ground + 330, 1.25],
      [ground + 660, 1.95],
    ])
      for (const side of [-1, 1])
        placed(pen, x + side * (210 + (y - ground) * 0.2), y, size, 0, () => {
          flat(pen, disc(0, 0, 54, 12), clear(night, 0.4));
          solid(pen, rounded(-44, -22, 88, 24, 5), [lighter(stone[0], 0.2), stone[1]], look);
          solid(pen, rounded(-30, -74, 60, 56, 4), [lighter(stone[0], 0.1), stone[1]], look);
          solid(pen, rounded(-38, -84, 76, 16, 5), [gold[1], gold[2]], look);
          glow(pen, 0, -128, 70, light, 0.5);
          // The cup's lower edge comes to -80, which is 4 inside the gold plate that starts at
          // -84, so it does not float.
          thing(pen, "cup", 4, 0, -126, 92);
        });
    for (let spark = 0; spark < 44; spark++)
      glow(pen, dice.between(0, width), dice.between(120, height), dice.between(3, 10), light, 0.5);
    shadeFoot(pen, width, height, night);
  };

// ---- the towers

/** So high that only towers and the moon are there. */
const aboveTheClouds: Sketch = (pen, width, height) => {
  const dice = new Dice("above the clouds");
  // The gradient ends at 1180; below that the last colour continues, mostly behind clouds.
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, 1180, "#0b1238", "#1d2c6e", "#4a5fae", "#a8b8ea"));
  for (let star = 0; star < 170; star++) {
    const size = dice.between(0.7, 2.6);
    flat(pen, disc(dice.between(0, width), dice.between(0, 900), size), clear("#ffffff", dice.between(0.4, 1)));
  }
  skyLight(pen, 540, 330, 150, "#fdf3cf", 520, true);
  // The order is the order of painting, and the haze below goes by position: the first three count
  // as far away. A tower added here has to go in the right place.
  const towers = [
    { x: 96, y: 900, storeys: 7, size: 1, color: "#4f6cae" },
    { x: 640, y: 990, storeys: 8, size: 1.12, color: "#7a5aa8" },
    { x: 380, y: 860, storeys: 5, size: 0.72, color: "#5a78b8" },
    { x: 214, y: 1180, storeys: 9, size: 1.5, color: "#b04a5a" },
    { x: 590, y: 1420, storeys: 7, size: 1.9, color: "#3f7f8e" },
  ];
  for (const [row, { x, y, storeys, size, color }] of towers.entries()) {
    // These clouds lie behind the tower, from 90 to 30 above its foot; the second loop puts others
    // in front from 20 above it, so the foot sinks into them.
    for (let bank = 0; bank < 6; bank++)
      cloudBank(pen, dice, dice.between(-60, width + 60), y - 90 + bank * 12, dice.between(260, 500), "#8ea2dc", 0.5);
    tower(pen, x, y, storeys, size, color);
    // the farther away, the more of the night lies between
    if (row < 3) {
      // The haze fades to nothing at 260, and the square of 520 has the same middle, so its edges
      // cannot be seen.
      pen.fillStyle = radial(pen, x, y - 170, 260, "rgba(70,92,170,.42)", "rgba(70,92,170,0)");
      pen.fillRect(x - 260, y - 430, 520, 520);
    }
    for (let bank = 0; bank < 9; bank++)
      cloudBank(pen, dice, dice.between(-60, width + 60), y - 20 + bank * 13, dice.between(280, 560), "#b4c4f2", 0.62);
  }
  for (let bank = 0; bank < 14; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 1440 + bank * 18, dice.between(320, 600), "#7f92d2", 0.7);
  shadeFoot(pen, width, height, "#0d1438");
};

/**
 * One size for these pages. Parts of the sketches count on the width of 750, such as the panels
 * and the shelves.
 */
const page = (sketch: Sketch): Drawing => sized(750, 1625, sketch);

/**
 * The two squares differ in their colours and the moon alone; gate, carpet and cups come from the
 * same code.
 */
export const placeDrawings: Readonly<Record<string, Drawing>> = {
  bg_yingxiongge: page(heroesHall),
  bg_yinglingdian: page(spiritHall),
  bg_xingnang: page(storeroom),
  bg_tiejiang: page(smithy),
  bg_liangong: page(trainingYard),
  bg_yunta: page(aboveTheClouds),
  bg_fengyun: page(
    honourSquare({
      sky: ["#6a2340", "#c24a44", "#f59a52", "#ffdc94"],
      light: "#fff0b4",
      stone: ["#e8c4a0", "#8f5a56"],
      roof: ["#d8483a", "#7a1f30"],
      night: "#3a1426",
    }),
  ),
  bg_fengyunye: page(
    honourSquare({
      sky: ["#0c1440", "#2a3a8c", "#6a68c0", "#b8a8e8"],
      light: "#f4f0ff",
      stone: ["#a8b4e0", "#4a5090"],
      roof: ["#4f7fd0", "#26327a"],
      night: "#101642",
      moon: true,
    }),
  ),
};
