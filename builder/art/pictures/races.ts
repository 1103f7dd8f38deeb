/*
 * Paints the race pages by one recipe, and a separate wide picture of ingots. The recipe lays a
 * landscape, light, an optional decoration, stairs and flags over one another, then lets the main
 * thing float above with smaller ones around it. Positions are fixed for a page 750 wide, and the
 * stairs and the floating thing share two constants. Decorations are painted before the stairs, so
 * their lower ends can go behind them.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  type Pen,
  placed,
  polygon,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import type { Tint } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { landscape } from "../landscapes/landscape";
import type { MoodName } from "../landscapes/Mood";
import { paperLantern, spark } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The places where players race: a flight of steps below what they spend, which floats in its own light.

/** Where the thing floats, and where the steps begin. */
const heart = { x: 375, y: 470 };
/**
 * A height on the page; treads, landing and carpet are measured from it, so they move together.
 * Flags and decorations have fixed heights and do not follow.
 */
const steps = 690;

/**
 * What makes one race page differ from another; the geometry is the same for them.
 */
interface Stadium {
  mood: MoodName;
  /**
   * Floats in the middle and is repeated on both flags. Its name also goes into the texts that
   * start the dice and the landscape.
   */
  thing: GlyphName;
  tint: Tint;
  /** Its light, and the cloth of the flags. */
  light: string;
  cloth: string;
  /** Smaller things that circle around it. */
  around: readonly GlyphName[];
  /** What else tells the place. */
  decor?(pen: Pen, dice: Dice): void;
}

/**
 * Here x and y are the middle and `size` is a factor, so 2.5 makes a glyph of 100 units 250 wide.
 * Shifting by -50 puts its middle on the origin, so that `turn` spins it in place.
 */
function thing(pen: Pen, name: GlyphName, tint: Tint, x: number, y: number, size: number, turn = 0): void {
  placed(pen, x, y, size, turn, () => {
    pen.translate(-50, -50);
    glyphs[name](pen, tint);
  });
}

/**
 * A ray takes up 0.4 of its share of the circle: with 18 rays that is 8 of 20 degrees. The colour
 * fades to nothing at `reach`, so the ends show no edge.
 */
function rays(pen: Pen, x: number, y: number, reach: number, count: number, color: string): void {
  for (let ray = 0; ray < count; ray++) {
    const points = [ray - 0.2, ray + 0.2].flatMap(at => {
      const angle = (at * Math.PI * 2) / count;
      return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach];
    });
    flat(pen, polygon(x, y, ...points), radial(pen, x, y, reach, clear(color, 0.4), clear(color, 0)));
  }
}

/** A flag on a pole, with the thing on it. */
function flag(pen: Pen, x: number, foot: number, size: number, { cloth, thing: name, tint }: Stadium): void {
  // The origin is the foot of the pole and heights are negative, so a flag can be scaled without
  // leaving the ground.
  placed(pen, x, foot, size, 0, () => {
    const line = { line: 4, lineColor: "#3a1a2c", depth: 4 };
    solid(pen, rounded(-6, -420, 12, 420, 6), ["#e8b45a", "#8a4a24"], line);
    solid(pen, disc(0, -428, 13), ["#fff2b0", "#e8962c"], line);
    solid(pen, svg("M-56 -396 H56 V-190 L0 -158 L-56 -190 Z"), [lighter(cloth, 0.2), darker(cloth, 0.25)], line);
    scratch(pen, svg("M-44 -386 V-198 L0 -172 L44 -198 V-386"), 3, "#ffd98a");
    // The crossbar comes after the cloth to cover its upper edge at -396.
    solid(pen, rounded(-66, -404, 132, 14, 7), ["#ffe39a", "#c9702a"], line);
    thing(pen, name, tint, 0, -296, 0.78);
  });
}

function stairs(pen: Pen, width: number, height: number, { cloth, light }: Stadium): void {
  const stone = ["#f3e2c4", "#b98a64"] as const;
  // Seven treads, 44 apart but 46 high, so they overlap by 2 and no background shows through. Each
  // starts 18 further out than the last one ended, which gives the outline its steps.
  for (let step = 0; step < 7; step++) {
    const [top, reach] = [steps + step * 44, 250 + step * 44];
    const tread = svg(
      `M${heart.x - reach} ${top} H${heart.x + reach} L${heart.x + reach + 26} ${top + 46} H${heart.x - reach - 26} Z`,
    );
    flat(pen, tread, downwards(pen, top, top + 46, lighter(stone[0], 0.2), stone[0], darker(stone[1], 0.12)));
    scratch(pen, svg(`M${heart.x - reach} ${top} H${heart.x + reach}`), 3, clear("#fffbe8", 0.8));
  }
  // The landing begins at 308 below the first tread, which is 7 times 44. The number is repeated
  // in the carpet and its trims, so a change to the treads has to reach them too.
  pen.fillStyle = downwards(pen, steps + 308, height, darker(stone[1], 0.25), darker(stone[1], 0.6), "#2a1430");
  pen.fillRect(0, steps + 308, width, height - steps - 308);
  const carpet = svg(`M285 ${steps} H465 L560 ${steps + 308} L640 ${height} H110 L190 ${steps + 308} Z`);
  flat(pen, carpet, downwards(pen, steps, height, lighter(cloth, 0.15), cloth, darker(cloth, 0.45)));
  // The trims bend where the carpet bends, at the landing, and stay 10 to 13 inside its edge.
  for (const side of [-1, 1])
    scratch(
      pen,
      svg(`M${375 + side * 80} ${steps} L${375 + side * 174} ${steps + 308} L${375 + side * 252} ${height}`),
      5,
      "#ffd98a",
    );
  glow(pen, heart.x, steps + 20, 340, light, 0.35);
}

/**
 * Builds the sketch for one page. Order matters: the landscape lies under the rest, the stairs
 * cover the feet of the decoration, and the main thing comes after the rings and small things so
 * that nothing of theirs crosses it.
 */
const stadium =
  (look: Stadium): Sketch =>
  (pen, width, height) => {
    const { mood, thing: name, tint, light, around, decor } = look;
    const dice = new Dice(`race ${name}`);
    landscape(mood, `race ${name}`)(pen, width, height);
    glow(pen, heart.x, heart.y, 460, lighter(light, 0.3), 0.75);
    rays(pen, heart.x, heart.y, 620, 18, "#fff8dc");
    decor?.(pen, dice);
    stairs(pen, width, height, look);
    for (const [x, foot, size] of [
      [64, 800, 0.92],
      [686, 800, 0.92],
    ])
      flag(pen, x, foot, size, look);
    for (const [reach, alpha] of [
      [196, 0.35],
      [158, 0.55],
    ])
      scratch(pen, disc(heart.x, heart.y, reach), 3.4, clear("#fff6d0", alpha));
    // The quarter added to the index turns the circle a little, so with four things none is
    // straight above or beside the middle. The first sits at 22.5 degrees, near 556 and 540. The
    // path is slightly flatter than the ring, 182 against 196.
    for (const [index, small] of around.entries()) {
      const angle = ((index + 0.25) / around.length) * Math.PI * 2;
      const [x, y] = [heart.x + Math.cos(angle) * 196, heart.y + Math.sin(angle) * 182];
      glow(pen, x, y, 56, light, 0.7);
      thing(pen, small, tint, x, y, 0.62, dice.between(-14, 14));
    }
    raised(pen, 12, 18, 0.45, () => thing(pen, name, tint, heart.x, heart.y, 2.5));
    for (let mote = 0; mote < 60; mote++)
      spark(pen, dice.between(10, 740), dice.between(190, 1100), dice.between(1.2, 3.2), lighter(light, 0.4));
    // Fixed glints at the rim of the main thing, painted last to lie on top of it.
    for (const [x, y, size] of [
      [262, 366, 18],
      [498, 340, 24],
      [506, 580, 15],
      [240, 566, 12],
    ]) {
      glow(pen, x, y, size * 1.6, "#fff8dc", 0.8);
      flat(pen, star(x, y, size, size * 0.2, 4), "#ffffff");
    }
  };

// ---- what tells each place

/** Stars that are joined to signs. */
function constellations(pen: Pen, dice: Dice): void {
  for (const [left, top] of [
    [40, 250],
    [520, 190],
    [90, 520],
    [560, 500],
  ]) {
    // Five stars go from left to right in steps of 34 and only their height is rolled, so the line
    // that joins them never crosses itself.
    const stars = Array.from({ length: 5 }, (_, index) => [left + index * 34, top + dice.between(0, 110)]);
    scratch(pen, svg(`M${stars.map(place => place.join(" ")).join(" L")}`), 2, clear("#cfe6ff", 0.55));
    for (const [x, y] of stars) spark(pen, x, y, 4.4, "#cfe6ff");
  }
}

/** Wishes that rise into the evening. */
function risingWishes(pen: Pen, dice: Dice): void {
  // Wishes 0, 3, 6 and so on are blank, six of the sixteen.
  for (let wish = 0; wish < 16; wish++)
    paperLantern(pen, dice.between(20, 730), dice.between(170, 660), dice.between(0.3, 0.85), {
      blank: wish % 3 === 0,
      turn: dice.between(-8, 8),
    });
}

/** Crystals that grow beside the steps. */
function crystals(pen: Pen, dice: Dice): void {
  for (const [side, x] of [
    [-1, 150],
    [1, 600],
  ])
    for (let shard = 0; shard < 7; shard++) {
      // `wide` is half the width of the shard, since the outline runs from -wide to wide.
      const [high, wide] = [dice.between(120, 300), dice.between(24, 44)];
      // Distance and lean are both multiplied by `side`, so the two groups mirror each other
      // around 375; size and colours are rolled for each shard.
      placed(pen, x + side * (shard * 26 - 60), 790, 1, side * (shard * 5 - 8), () => {
        const body = svg(`M${-wide} 0 L${-wide} ${-high * 0.76} L0 ${-high} L${wide} ${-high * 0.76} L${wide} 0 Z`);
        solid(
          pen,
          body,
          dice.pick([
            ["#f6d4ff", "#8a4ad0"],
            ["#c9f0ff", "#3f7ad8"],
            ["#ffd8ea", "#d04a8a"],
          ]),
          {
            line: 4,
            lineColor: "#2a1450",
            depth: 8,
          },
        );
        // A pale left half makes the shard look cut, with an edge down its middle.
        flat(pen, svg(`M${-wide} ${-high * 0.76} L0 ${-high} L0 0 H${-wide} Z`), "rgba(255,255,255,.22)");
      });
    }
}

/** The gate of a tomb, with fire on both sides. */
function tombGate(pen: Pen): void {
  const look = { line: 5, lineColor: "#3a2014", depth: 9 };
  // The gate goes down to 790, below the start of the stairs at 690; they are painted afterwards
  // and cover its foot.
  solid(pen, svg("M110 790 V330 L180 250 H570 L640 330 V790 Z"), ["#d9b27a", "#7a4a2c"], look);
  flat(pen, svg("M180 790 V400 Q375 220 570 400 V790 Z"), radial(pen, 375, 500, 330, "#ffca6a", "#8a3f1c", "#2a100c"));
  // The same arch as the opening but without closing it, so no line is drawn along the ground.
  scratch(pen, svg("M180 790 V400 Q375 220 570 400 V790"), 8, "#ffe0a0");
  // One path with two strokes, a joint on either side pillar, leaving the opening free.
  for (const y of [360, 470, 580, 690]) scratch(pen, svg(`M112 ${y} H178 M572 ${y} H638`), 4, clear("#3a2014", 0.5));
  for (const x of [146, 604]) {
    glow(pen, x, 300, 120, "#ffa83a", 0.9);
    thing(pen, "flame", { main: "#ff7a2a", second: "#ffe07a", metal: "#ffca5a" }, x, 296, 0.9);
  }
}

/** Treasures in heaps on both sides. */
function hoard(pen: Pen, dice: Dice): void {
  // Coin and ingot are listed twice and so hold four of the nine places.
  const names: readonly GlyphName[] = ["ingot", "coin", "jade", "gem", "crown", "cup", "ring", "coin", "ingot"];
  const tint: Tint = { main: "#f0504a", second: "#7fe0d0", metal: "#ffd25a" };
  // Rows of 6, 5, 4, 3 and 2 rise 40 at a time into a heap. Half of 5 - row centres each: the
  // lowest reaches 115 to both sides of x, the highest 23.
  for (const [side, x] of [
    [-1, 120],
    [1, 630],
  ])
    for (let row = 0; row < 5; row++)
      for (let place = 0; place < 6 - row; place++)
        thing(
          pen,
          dice.pick(names),
          tint,
          x + side * ((place - (5 - row) / 2) * 46),
          772 - row * 40,
          dice.between(0.62, 0.86),
          dice.between(-26, 26),
        );
}

/** Ingots as high as hills, above which the best stand: the picture of the race for them. */
const ingotHills: Sketch = (pen, width, height) => {
  const dice = new Dice("ingot hills");
  pen.fillStyle = downwards(pen, 0, height, "#8a2436", "#d8573a", "#ffae4a", "#ffe9a0");
  pen.fillRect(0, 0, width, height);
  const x = width / 2;
  glow(pen, x, 150, 330, "#fff6c8", 0.9);
  rays(pen, x, 150, 520, 22, "#fffbe0");
  const tint: Tint = { main: "#ffc83a", second: "#fff0a8", metal: "#ffd25a" };
  for (let row = 0; row < 6; row++)
    for (let place = 0; place < 15; place++) {
      // Odd rows are shifted by half a step of 24, like bricks, so the ingots fill the gaps of the
      // row above.
      const px = (place + (row % 2) / 2) * 48 - 12;
      // The squared cosine is never negative and has its peaks at both edges and in the middle. At
      // a width of 650 the ingots rise by 52 at 325 and not at all at 162.5.
      const hill = 52 * Math.cos((px / width) * Math.PI * 2) ** 2;
      // Rows lower on the page are painted later and overlap those behind. One in four is a coin,
      // moving on by a place per row, so coins run in diagonals.
      thing(
        pen,
        place % 4 === row % 4 ? "coin" : "ingot",
        tint,
        px,
        208 - hill + row * 28,
        0.74,
        dice.between(-18, 18),
      );
    }
  // Stands over the middle hill, whose uppermost row lies near 156, and is painted after it to
  // stay in front.
  raised(pen, 8, 12, 0.5, () => thing(pen, "crown", { ...tint, main: "#e8403a" }, x, 112, 1.7));
  for (let light = 0; light < 26; light++) {
    const size = dice.between(4, 13);
    flat(pen, star(dice.between(20, width - 20), dice.between(20, height - 20), size, size * 0.2, 4), "#ffffff");
  }
  scratch(pen, rounded(2, 2, width - 4, height - 4, 10), 5, "#c9702a");
};

/**
 * The stadium pages must stay 750 wide, because their middle is fixed at 375. The last picture
 * works its middle out from the width, though its rows are laid for 650.
 */
export const raceDrawings: Record<string, Drawing> = {
  bg_ylxh: sized(
    750,
    1625,
    stadium({
      mood: "night",
      thing: "orb",
      tint: { main: "#6a8cff", second: "#e0d0ff", metal: "#ffd98a" },
      light: "#a8c4ff",
      cloth: "#3a3f9a",
      around: ["compass", "star", "scroll", "star"],
      decor: constellations,
    }),
  ),
  bg_xyds: sized(
    750,
    1625,
    stadium({
      mood: "evening",
      thing: "bag",
      tint: { main: "#f0604a", second: "#ffe08a", metal: "#ffd25a" },
      light: "#ffc27a",
      cloth: "#b8304a",
      around: ["heart", "flower", "lantern", "heart"],
      decor: risingWishes,
    }),
  ),
  bg_ssjh: sized(
    750,
    1625,
    stadium({
      mood: "thunder",
      thing: "gem",
      tint: { main: "#c86af0", second: "#ffe0ff", metal: "#d8c0ff" },
      light: "#e6b4ff",
      cloth: "#6a2f9a",
      around: ["crystal", "hammer", "ore", "jade"],
      decor: crystals,
    }),
  ),
  bg_mjph: sized(
    750,
    1625,
    stadium({
      mood: "desert",
      thing: "lamp",
      tint: { main: "#3fb08a", second: "#ffe08a", metal: "#ffca5a" },
      light: "#ffcf7a",
      cloth: "#2f6a5a",
      around: ["talisman", "key", "seal", "compass"],
      decor: tombGate,
    }),
  ),
  bg_qkds: sized(
    750,
    1625,
    stadium({
      mood: "palace",
      thing: "chestopen",
      tint: { main: "#d8453a", second: "#7fe0d0", metal: "#ffd25a" },
      light: "#ffe08a",
      cloth: "#8a2436",
      around: ["ingot", "jade", "gem", "crown"],
      decor: hoard,
    }),
  ),
  bg_ybzb: sized(650, 300, ingotHills),
};
