/*
 * Builds the animations that play around a pictured thing, such as a chest that opens or dice that
 * are thrown. A kind gets a show to fill and a plan with theme, size and thing; it starts a motion
 * by name and then adds pieces to it, so show.motion has to come before add, scatter and the like.
 * Moves are flat lists in which times and values take turns. wait and open hold the idling and the
 * bursting that several kinds share, and both read the length of the motion from the show.
 */
import { disc, flat, placed, rounded, scratch, solid, svg } from "../../art/brush";
import { type Glyph, tints } from "../../art/items/Glyph";
import { type GlyphName, glyphs } from "../../art/items/items";
import { type Move, shown, sized } from "../keys";
import { makePiece, type Piece } from "../Rig";
import type { Kind, Plan } from "./Kind";
import type { Show } from "./Show";
import { announce, breathe, drift, proclaim, shine } from "./screens";
import { glowPiece, motePiece, raysPiece, ringPiece, type Theme } from "./themes";

/** What looks different here than in the bag: whoever breaks an egg wants a golden one. */
const own: Partial<Record<string, Glyph>> = {
  // Takes precedence over a glyph of the same name when thingPiece looks it up. It is drawn in a
  // square of 100 with its middle at 50, 50, since thingPiece scales by width / 100 and shifts by
  // half the width.
  egg(pen) {
    const shell = svg("M50 6 Q86 24 84 64 Q80 94 50 94 Q20 94 16 64 Q14 24 50 6 Z");
    solid(pen, shell, ["#fff3a0", "#f09a1e"], { depth: 9 });
    for (const band of ["M17 58 Q50 76 83 58", "M22 38 Q50 54 78 38"]) scratch(pen, svg(band), 4, "#c8641a");
    flat(pen, disc(37, 27, 6, 10, 24), "rgba(255,255,255,.9)");
  },
};

/** A thing from the bag, its middle on the bone, `width` wide. */
export const thingPiece = (name: string, width: number): Piece =>
  makePiece([-width * 0.7, -width * 0.7, width * 0.7, width * 0.7], pen =>
    placed(pen, -width / 2, -width / 2, width / 100, 0, () => (own[name] ?? glyphs[name as GlyphName])(pen, tints[0])),
  );

/**
 * Ends at the height where it began, so a repeated motion has no jump: bob(2200, 7) starts at 0,
 * is at -7 at 1100 and back at 0 at 2200.
 */
const bob = (duration: number, height: number): number[] => [0, 0, duration / 2, -height, duration, 0];
/**
 * Rests until `from`, then swings to the other side every 60 and is straight again at `to`.
 * shake(120, 580, 7) keys 7 at 180, -7 at 240 and so on up to 7 at 540, then 0 at 580; the loop
 * stops short of `to`, so that no two keys share that time.
 */
const shake = (from: number, to: number, far: number): number[] => {
  const keys = [0, 0, from, 0];
  for (let time = from + 60, side = 1; time < to; time += 60, side = -side) keys.push(time, far * side);
  return [...keys, to, 0];
};

/** Waits with a soft light behind it. */
function wait(show: Show, { theme, size, thing }: Plan): void {
  const { duration } = show;
  show.add(glowPiece(theme, 130 * size), 0, 0, { alpha: breathe(duration, 0.45, 0.8) });
  show.add(thingPiece(thing, 150 * size), 0, 0, {
    y: bob(duration, 7),
    rotation: [0, -2, duration / 2, 2, duration, -2],
  });
  // The spots move outwards with size as the thing grows, and stay near its corners: at size 1 it
  // reaches 75 to each side.
  show.twinkle(motePiece(theme, 0.9), [
    [-70 * size, -50 * size],
    [72 * size, -36 * size],
    [44 * size, 62 * size],
    [-56 * size, 50 * size],
  ]);
}

/** What comes out of a thing. */
const insides: Record<string, string> = { chest: "chestopen", egg: "star", packet: "ingot", bag: "gem" };

/** Shakes, and bursts open with light. */
function open(show: Show, { theme, size, thing }: Plan): void {
  // A thing without an entry in insides can be opened too, and gives a crystal.
  const inside = insides[thing] ?? "crystal";
  // The moment at which the closed thing gives way to what was inside. The mark in `opening` has
  // the same 620, so the two have to change together.
  const burst = 620;
  const { duration } = show;
  // The last two times count back from the end: with a duration of 1700 they are 1400 and 1700. A
  // motion shorter than 1040 would put the third time before the second, which is 740.
  show.add(raysPiece(theme, 260 * size), 0, -20, {
    alpha: shown(burst - 40, burst + 120, duration - 300, duration),
    rotation: [0, 0, duration, 70],
    ...sized([burst - 40, 0.2, burst + 260, 1]),
  });
  show.add(glowPiece(theme, 170 * size), 0, 0, { alpha: shown(burst - 200, burst, burst + 200, duration) });
  // Shrinks to 0.94, then swells to 1.16 as it bursts. Its alpha falls from 1 to 0 between 619 and
  // 620 while that of the inside does the reverse, so one replaces the other at once, without a
  // fade.
  show.add(thingPiece(thing, 150 * size), 0, 0, {
    rotation: shake(120, burst - 40, 7),
    alpha: [0, 1, burst - 1, 1, burst, 0],
    ...sized([0, 1, burst - 160, 0.94, burst, 1.16]),
  });
  // Starts at 1.2, close to the 1.16 at which the closed thing vanished, so the swap looks like
  // one movement, which settles at 1 by 940.
  show.add(thingPiece(inside, 150 * size), 0, 0, {
    alpha: [0, 0, burst - 1, 0, burst, 1],
    ...sized([burst, 1.2, burst + 180, 0.97, burst + 320, 1]),
  });
  show.scatter(motePiece(theme, 1.1), 16, { from: burst, life: 800, far: 210 * size, lift: 50 });
}

/**
 * Handed to show.motion by the kinds that call open, so that the mark falls together with the
 * swap.
 */
const opening = [{ name: "open", time: 620 }];

/** A die that has fallen on a number. */
const diePiece = (pips: number): Piece =>
  makePiece([-56, -56, 56, 56], pen => {
    const [a, b] = [-20, 20];
    const places: Record<number, [number, number][]> = {
      1: [[0, 0]],
      2: [
        [a, a],
        [b, b],
      ],
      3: [
        [a, a],
        [0, 0],
        [b, b],
      ],
      4: [
        [a, a],
        [b, a],
        [a, b],
        [b, b],
      ],
      5: [
        [a, a],
        [b, a],
        [0, 0],
        [a, b],
        [b, b],
      ],
      6: [
        [a, a],
        [b, a],
        [a, 0],
        [b, 0],
        [a, b],
        [b, b],
      ],
    };
    solid(pen, rounded(-42, -42, 84, 84, 18), ["#ffffff", "#f1dcc4"], { line: 4, depth: 6 });
    // Only 1 to 6 have places; another number would make this loop throw. The single pip is larger
    // and red, with a radius of 13 against 8.5.
    for (const [x, y] of places[pips]) flat(pen, disc(x, y, pips === 1 ? 13 : 8.5), pips === 1 ? "#e2524a" : "#493333");
  });

const treePiece = (size: number): Piece =>
  makePiece([-200 * size, -380 * size, 200 * size, 20], pen => {
    // The paths below keep their plain numbers and grow through this scale, while the sides and
    // the top of the box above are multiplied by hand.
    pen.scale(size, size);
    solid(pen, svg("M-30 4 Q-14 -60 -22 -130 L22 -130 Q12 -60 34 4 Q0 14 -30 4 Z"), ["#c98a5a", "#7d4a34"], {
      line: 4,
      depth: 7,
    });
    const crown =
      "M-140 -120 Q-196 -138 -176 -190 Q-196 -246 -134 -262 Q-118 -330 -44 -322 Q0 -366 52 -324 Q124 -326 136 -262 Q194 -244 176 -190 Q198 -138 140 -120 Q104 -84 56 -108 Q0 -86 -52 -108 Q-102 -84 -140 -120 Z";
    // Painted after the trunk, whose top at -130 disappears under the crown.
    solid(pen, svg(crown), ["#b9e27a", "#4f9f52"], { line: 4, depth: 14 });
    // Each blossom turns 2.4 radians further, about 137.5 degrees, and has a wider reach, so they
    // spread over the crown without forming rows, in the same places on every drawing. The first
    // is at 20, -214, the second near -21, -196.
    for (let blossom = 0; blossom < 14; blossom++) {
      const [x, y] = [
        Math.cos(blossom * 2.4) * (20 + blossom * 8),
        -214 + Math.sin(blossom * 2.4) * (20 + blossom * 6),
      ];
      flat(pen, disc(x, y, 9), "#ffc4d6");
      flat(pen, disc(x, y, 3.4), "#f5709c");
    }
  });

/** A cart of the guild with its load. */
const cartPiece = ({ light, main, dark }: Theme): Piece =>
  makePiece([-80, -100, 80, 20], pen => {
    const line = { line: 3, lineColor: "#4a2c33" };
    for (const [x, y] of [
      [-28, -58],
      [14, -62],
      [-8, -78],
    ])
      solid(pen, rounded(x - 20, y - 10, 44, 32, 6), [light, main], { ...line, depth: 4 });
    // Comes after the load, so that the boards and the rim hide the lower edges of the two bottom
    // crates, which reach down to -36 and -40.
    solid(pen, svg("M-66 -42 L62 -42 L52 -8 L-56 -8 Z"), ["#e0a56a", "#96603c"], { ...line, depth: 5 });
    solid(pen, rounded(-68, -48, 134, 12, 5), main, { ...line, depth: 3 });
    for (const x of [-40, -4, 32]) flat(pen, disc(x, -24, 4), dark);
    solid(pen, svg("M58 -34 L80 -40 L80 -33 L58 -24 Z"), "#96603c", { ...line, depth: 1 });
  });

/**
 * Takes no colours from a theme, so one piece serves both cart and road. The slanting spokes end
 * at 12, 12, about 17 from the middle like the straight ones.
 */
const wheelPiece = makePiece([-24, -24, 24, 24], pen => {
  solid(pen, disc(0, 0, 19), ["#d79b62", "#8a5636"], { line: 3, lineColor: "#4a2c33", depth: 3 });
  scratch(pen, svg("M-17 0 L17 0 M0 -17 L0 17 M-12 -12 L12 12 M-12 12 L12 -12"), 3, "#5e3825");
  solid(pen, disc(0, 0, 5), "#f8c548", { line: 2, lineColor: "#4a2c33", depth: 1 });
});

/**
 * Hangs at -260 until `from`, lands 300 later and bounces twice, to -46 and then -12. The turning
 * ends at 0 with the second landing, at `from` + 560, so the thing is upright for the last small
 * hop.
 */
const fall = (from: number): Move => ({
  y: [0, -260, from, -260, from + 300, 0, from + 430, -46, from + 560, 0, from + 630, -12, from + 700, 0],
  rotation: [from, -400, from + 560, 0],
});

/** Effects around a thing. */
export const thingKinds = {
  /** Something to open: "idle", then "open" with a mark when it springs open. */
  chest(show, plan) {
    wait(show.motion("idle", 2200, true), plan);
    open(show.motion("open", 1700, false, opening), plan);
  },

  /** The same with a motion after the opening. */
  egg(show, plan) {
    wait(show.motion("loop", 2200, true), plan);
    open(show.motion("open", 1700, false, opening), plan);
    // insides gives a star for the egg, so this loop goes on with what open has left in view; the
    // two names have to agree.
    wait(show.motion("loop2", 2200, true), { ...plan, thing: "star" });
  },

  /** Something that is brought, looked at and opened. */
  gift(show, plan) {
    // Ends at full size and at -2 degrees, which is where wait starts its rocking, so the thing
    // passes into the loop without a jerk.
    show.motion("show", 600);
    show.add(thingPiece(plan.thing, 150 * plan.size), 0, 0, {
      alpha: [0, 0, 120, 1],
      rotation: [0, -30, 420, 4, 600, -2],
      ...sized([0, 0.2, 320, 1.12, 600, 1]),
    });
    wait(show.motion("loop", 2200, true), plan);
    open(show.motion("open", 1700, false, opening), plan);
  },

  /** Appears with a flash, and shines on. */
  prize(show, plan) {
    const { theme, size } = plan;
    show.motion("show", 600);
    show.add(raysPiece(theme, 180 * size), 0, 0, { alpha: [0, 0, 200, 1, 600, 0.8], ...sized([0, 0.1, 600, 1]) });
    show.add(ringPiece(theme, 110 * size), 0, 0, { alpha: shown(0, 120, 260, 590), ...sized([0, 0.2, 590, 1.5]) });
    show.scatter(motePiece(theme), 12, { from: 60, life: 520, far: 170 * size });
    shine(show.motion("loop", 7000, true), { ...plan, size: size * 0.6 });
  },

  /** A thing that floats in its light. */
  relic(show, plan) {
    wait(show.motion("texiao", 2600, true), plan);
  },

  /** A thing that breaks. */
  shatter(show, { theme, size, thing }) {
    // The motes start at 70, while the thing is still there, and with a life of 520 they last
    // until 590, just inside the motion.
    show.motion("texiao", 600);
    show.add(thingPiece(thing, 110 * size), 0, 0, { alpha: shown(0, 1, 90, 180), ...sized([0, 1, 180, 1.3]) });
    show.add(glowPiece(theme, 90 * size), 0, 0, { alpha: shown(0, 90, 160, 420) });
    show.scatter(motePiece(theme, 1.1), 12, { from: 70, life: 520, far: 110 * size, lift: 60 });
  },

  /** Falls and swings on the way. */
  falling(show, { size, thing }) {
    // Only x and rotation are keyed, so the thing swings in place and this motion itself does not
    // carry it down.
    show.motion("texiao", 1400, true);
    show.add(thingPiece(thing, 96 * size), 0, 0, {
      rotation: [0, -14, 700, 14, 1400, -14],
      x: [0, -9, 700, 9, 1400, -9],
    });
  },

  /** "texiao1" to "texiao6": a throw of that many. */
  dice(show, { theme }) {
    // Starts a new motion for each number, and what is added next belongs to that one. The glow
    // begins to show at 500 and the motes start at 600, around the second landing of the die at
    // 560.
    for (let pips = 1; pips <= 6; pips++) {
      show.motion(`texiao${pips}`, 1300);
      show.add(glowPiece(theme, 110), 0, 20, { alpha: [0, 0, 500, 0, 720, 0.9, 1300, 0.6] });
      show.add(diePiece(pips), 0, 0, fall(0));
      show.scatter(motePiece(theme, 0.8), 6, { from: 600, life: 520, far: 110 });
    }
  },

  /** Two weapons cross, and the fight begins. */
  clash(show, plan) {
    const { theme, size } = plan;
    // The swords mirror each other in x, and in rotation around a common -45: they come in at -105
    // and 15 degrees, are 8 from the middle at 260, and part again from 1100 on.
    show.motion("texiao", 1400);
    for (const side of [-1, 1])
      show.add(thingPiece("sword", 220 * size), 0, -70 * size, {
        x: [0, side * 420, 260, side * 8, 1100, side * 8, 1400, side * 60],
        rotation: [0, side * 60 - 45, 260, side * 40 - 45, 1400, side * 36 - 45],
        alpha: shown(0, 80, 1150, 1390),
        ...sized([0, 1]),
      });
    announce(show, { ...plan, size: size * 0.9 });
    // Set at the height of the swords and timed to them: it starts at 230, just before they meet
    // at 260.
    show.add(ringPiece(theme, 120 * size), 0, -70 * size, {
      alpha: shown(230, 280, 340, 620),
      ...sized([230, 0.1, 620, 1.6]),
    });
  },

  /** Success of three sorts, each with "open" and "loop". */
  success(show, plan) {
    // Makes two motions for each name, an _open and a _loop. The phrase takes the place of
    // plan.thing, so the thing of the plan has no effect here.
    for (const [name, thing] of [
      ["shengxing", "升星成功"],
      ["dengjitisheng", "等级提升"],
      ["shenqi", "神器激活"],
    ]) {
      announce(show.motion(`${name}_open`, 1800), { ...plan, thing });
      proclaim(show.motion(`${name}_loop`, 6000, true), { ...plan, thing });
    }
  },

  /** The call of a hero: a circle gathers power, then the card bursts out of it. */
  summon(show, { theme, size }) {
    const ring = ringPiece(theme, 200 * size, 14);
    const mote = motePiece(theme, 1.2);
    // The mark falls where the glow reaches its full alpha and the rings have drawn in to 0.8 of
    // their share; after it both swell until 2600.
    show.motion("zhaomu1", 2600, false, [{ name: "white", time: 2000 }]);
    show.add(glowPiece(theme, 260 * size), 0, 0, {
      alpha: [0, 0, 900, 0.6, 2000, 1, 2600, 1],
      ...sized([0, 0.3, 2000, 1, 2600, 1.6]),
    });
    for (const [turn, share] of [
      [400, 1],
      [-520, 0.72],
    ])
      show.add(ring, 0, 0, {
        alpha: [0, 0, 400, 1, 2600, 1],
        rotation: [0, 0, 2600, turn],
        ...sized([0, 0.2, 700, share, 2000, share * 0.8, 2600, share * 1.7]),
      });
    for (let i = 0; i < 18; i++) {
      const angle = i * 2.4;
      // Gives nine starting times, 200 to 1480 in steps of 160, each used by two motes. The last
      // pair arrives in the middle at 2100, shortly after the mark at 2000.
      const from = 200 + (i % 9) * 160;
      const far = 330 * size;
      show.add(mote, 0, 0, {
        x: [from, Math.cos(angle) * far, from + 620, 0],
        y: [from, Math.sin(angle) * far, from + 620, 0],
        alpha: shown(from, from + 160, from + 420, from + 620),
        ...sized([from, 1.1, from + 620, 0.3]),
      });
    }
    show.motion("zhaomu2", 1800, false, [{ name: "open", time: 500 }]);
    show.add(raysPiece(theme, 380 * size), 0, 0, {
      alpha: shown(0, 300, 1300, 1790),
      rotation: [0, 0, 1800, 60],
      ...sized([0, 0.2, 500, 1]),
    });
    // Begins about as wide as the glow of zhaomu1 ended, 300 * 1.4 = 420 against 260 * 1.6 = 416,
    // so that one motion leads into the other.
    show.add(glowPiece(theme, 300 * size), 0, 0, { alpha: shown(0, 100, 500, 1500), ...sized([0, 1.4, 1500, 0.7]) });
    show.scatter(mote, 22, { from: 60, life: 1400, far: 420 * size });
  },

  /** A tree and the time when it grows. */
  tree(show, { theme, size }) {
    const tree = treePiece(size);
    // `mote` is a number here, 5 or 12, not a piece. `as const` keeps each pair a tuple; without
    // it both names would have the type string | number.
    for (const [name, mote] of [
      ["idle", 5],
      ["levelup", 12],
    ] as const) {
      show.motion(name, 3000, true);
      show.add(glowPiece(theme, 200 * size), 0, -60, { alpha: breathe(3000, 0.3, name === "idle" ? 0.45 : 0.9) });
      show.add(tree);
      show.rise(motePiece(theme, 0.8), mote, { width: 300 * size, height: 260 * size, top: -260 * size, turn: 120 });
    }
  },

  /** Rolls along with its load. */
  cart(show, { theme, size }) {
    show.motion("texiao", 900, true);
    const rolling = { y: [0, 0, 225, -2.5, 450, 0, 675, -2.5, 900, 0], ...sized([0, size]) };
    show.add(cartPiece(theme), 0, 0, rolling);
    // The wheels do not bump with the body, but turn once in the same 900. Their places are
    // multiplied by size because sized scales only the piece, not its distance from the middle.
    for (const x of [-34, 32]) show.add(wheelPiece, x * size, 0, { rotation: [0, 0, 900, 360], ...sized([0, size]) });
  },

  /** Leaves blow over a road, and far behind it others drive along. */
  road(show, { theme, size }) {
    show.motion("texiao", 8000, true);
    const far = { y: -174, size: 0.2, gap: 172 };
    for (let place = -3; place < 3; place++)
      for (const [piece, x] of [
        [cartPiece(theme), 0],
        [wheelPiece, -34],
        [wheelPiece, 32],
      ] as const) {
        // The body at place -3 goes from -516 to -344, where place -2 began. A wheel is offset at
        // the far size, -34 * 0.2 = -6.8, and moves by the same gap, so it stays under its cart.
        const from = far.gap * place + x * far.size;
        // each takes the place of the one before it, so that they go on without end
        show.add(piece, 0, far.y, { x: [0, from, show.duration, from + far.gap], ...sized([0, far.size]) });
      }
    drift(show, theme, size);
  },

  /** Five fruits: each waits, and falls when it is won. */
  fruits(show, { theme, size, thing }) {
    const fruit = thingPiece(thing, 84 * size);
    for (let one = 1; one <= 5; one++) {
      // Each idle is longer than the one before, from 1920 up to 2400, so the fruits do not swing
      // in step. show.duration is read after this call and therefore belongs to the new motion.
      show.motion(`taozi${one}_idle`, 1800 + one * 120, true);
      show.add(fruit, 0, 0, { rotation: [0, -5, show.duration / 2, 5, show.duration, -5] });
      show.motion(`taozi${one}_die`, 700);
      show.add(fruit, 0, 0, {
        y: [0, 0, 160, -26, 700, 190],
        rotation: [0, 0, 700, 80],
        alpha: [0, 1, 520, 1, 700, 0],
      });
      show.scatter(motePiece(theme, 0.8), 6, { life: 460, far: 70 * size });
    }
  },
} satisfies Record<string, Kind>;
