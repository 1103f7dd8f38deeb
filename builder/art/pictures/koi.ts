/*
 * Paints a pond by night with five fish, and three bowls of light that hold one fish each. The
 * fish routine works around its own origin with the head up; callers give it a place, a size, a
 * turn and a set of three colours. Paint goes on from back to front, so the order of the calls
 * decides what covers what. The pond is laid out in fixed numbers for 750 by 1625, while the bowls
 * scale with their width. The exported record ties names to sketches and their pixel sizes.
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
  lighter,
  linear,
  type Pen,
  placed,
  radial,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { frameLeaves, lotusPond } from "../landscapes/parts";
import { garland, paperLantern } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The pond of the koi lottery: the moon lies in the water, and the fish swim around it.

/** A koi, seen from above: the colour of its body, and of the patches on it. */
interface Koi {
  body: string;
  patch: string;
  line: string;
}

const silver: Koi = { body: "#f2f6ff", patch: "#9fb8e8", line: "#3a4a7a" };
const crane: Koi = { body: "#fff8f0", patch: "#f0503a", line: "#7a2630" };
const golden: Koi = { body: "#ffd860", patch: "#ff9a2e", line: "#8a3f18" };

/**
 * The three outlines share one origin near the middle of the body: the nose lies at -66 and the
 * tail tips at 104. Moving one alone tears the fish apart.
 */
const shape = svg("M0 -66 C20 -64 28 -36 25 -8 C22 20 12 40 5 58 H-5 C-12 40 -22 20 -25 -8 C-28 -36 -20 -64 0 -66 Z");
const tail = svg("M-5 52 Q-8 84 -36 104 Q-14 106 0 88 Q14 106 36 104 Q8 84 5 52 Z");
const fins = svg("M-23 -26 Q-56 -22 -60 6 Q-38 4 -21 -6 Z M23 -26 Q56 -22 60 6 Q38 4 21 -6 Z");

/**
 * Fins and tail come first so that the body hides their roots. The patches must be cut to the
 * body: the third reaches 13 + 14 = 27 to the right at y 14, where the body ends at about 21.
 */
function koi(pen: Pen, x: number, y: number, size: number, turn: number, { body, patch, line }: Koi): void {
  placed(pen, x, y, size, turn, () => {
    for (const veil of [fins, tail])
      solid(pen, veil, [clear(lighter(patch, 0.45), 0.9), clear(patch, 0.75)], { line: 3, lineColor: line, depth: 0 });
    solid(pen, shape, [lighter(body, 0.3), darker(body, 0.1)], { line: 4, lineColor: line, depth: 4 });
    inside(pen, shape, () => {
      for (const [px, py, width, height] of [
        [0, -50, 17, 13],
        [-12, -12, 18, 20],
        [13, 14, 14, 18],
        [-2, 42, 12, 11],
      ])
        flat(pen, disc(px, py, width, height), patch);
      scratch(pen, svg("M0 -34 V50"), 3, clear(line, 0.22));
    });
    for (const side of [-1, 1]) {
      flat(pen, disc(side * 13, -48, 4.2), line);
      flat(pen, disc(side * 14, -49.5, 1.5), "#ffffff");
      scratch(pen, svg(`M${side * 7} -63 q${side * 5} -10 ${side * 14} -11`), 2.4, line);
    }
  });
}

const pond: Sketch = (pen, width, height) => {
  const dice = new Dice("koi pond");
  pen.fillStyle = downwards(pen, 0, height, "#0a2250", "#10407c", "#1a6a98", "#124a7c", "#0a2350", "#061433");
  pen.fillRect(0, 0, width, height);
  const [x, y] = [375, 520];
  for (const reach of [340, 272, 214]) {
    scratch(pen, disc(x, y, reach, reach * 0.8), 4, clear("#bfe6ff", 0.2));
    scratch(pen, disc(x, y + 6, reach - 10, (reach - 10) * 0.8), 2, clear("#ffffff", 0.12));
  }
  glow(pen, x, y, 360, "#fff2b8", 0.55);
  flat(pen, disc(x, y, 138, 128), radial(pen, x - 30, y - 30, 170, "#fffef0", "#fff0b4", "#ffd98a"));
  // Each line is as long as the moon is wide at its height. For wave 0, py is 416, so half is
  // sqrt(1 - 0.8125²) * 138, about 80. Math.max keeps the root from turning into NaN if a line is
  // ever moved beyond the disc.
  for (let wave = 0; wave < 9; wave++) {
    const py = y - 104 + wave * 27;
    const half = Math.sqrt(Math.max(0, 1 - ((py - y) / 128) ** 2)) * 138;
    scratch(pen, svg(`M${x - half - 14} ${py} q${half * 0.5} 7 ${half} 0 t${half} 0`), 3, clear("#e8a85a", 0.28));
  }
  for (let ripple = 0; ripple < 90; ripple++) {
    const [px, py, long] = [dice.between(-20, width), dice.between(150, height), dice.between(18, 70)];
    scratch(pen, svg(`M${px} ${py} q${long / 2} -5 ${long} 0`), dice.between(1.4, 3), clear("#a8dcff", 0.2));
  }
  for (const [px, py, size, turn, look] of [
    [176, 470, 1.25, 22, crane],
    [582, 410, 1.1, 148, golden],
    [560, 646, 1.35, -128, crane],
    [262, 690, 1.05, -62, silver],
    [396, 352, 0.85, 96, silver],
  ] as const) {
    // The shadow lies 16 to the right and 34 below, whatever the turn of the fish. As it is
    // painted with its own fish, it also darkens fish from earlier rows where they overlap.
    flat(pen, disc(px + 16, py + 34, 50 * size, 44 * size), clear("#04122e", 0.28));
    koi(pen, px, py, size, turn, look);
  }
  lotusPond(pen, dice, 230, width, 640, "#2f9c7a", "#ff9ac0");
  lotusPond(pen, dice, 900, width, 660, "#23806e", "#ffb4d0");
  for (let light = 0; light < 70; light++) {
    const [px, py, size] = [dice.between(10, 740), dice.between(160, 1300), dice.between(1.5, 4)];
    glow(pen, px, py, size * 5, "#fff3b0", 0.5);
    flat(pen, disc(px, py, size), "#fffbe0");
  }
  garland(pen, [-20, 170], [770, 170], 60, 6, (px, py, index) =>
    paperLantern(pen, px, py + 6, 0.6 + (index % 2) * 0.12, { blank: index % 2 === 1 }),
  );
  frameLeaves(pen, dice, width, height, "#0b3a48");
};

/** A pack: the fish in a bowl of light. */
const inBowl =
  (look: Koi): Sketch =>
  (pen, width) => {
    // Everything inside is measured on a square of 160, so a width of 320 would double it. The
    // height is not consulted, which suits square icons.
    placed(pen, 0, 0, width / 160, 0, () => {
      glow(pen, 80, 80, 78, lighter(look.patch, 0.5), 0.9);
      flat(pen, disc(80, 80, 66), linear(pen, [20, 14, 140, 146], "#8fe0f5", "#2f86c4", "#174a8a"));
      scratch(pen, disc(80, 80, 66), 5, "#ffe08a");
      scratch(pen, disc(80, 80, 58), 2, clear("#ffffff", 0.5));
      // The fish comes after both rims and is not cut to the bowl, so its tail may lie across the
      // edge.
      koi(pen, 80, 74, 0.74, 28, look);
      for (const [x, y, size] of [
        [34, 52, 9],
        [126, 108, 11],
        [112, 36, 6],
      ])
        flat(pen, star(x, y, size, size / 4, 4), "#ffffff");
    });
  };

export const koiDrawings: Record<string, Drawing> = {
  bg_jinli: sized(750, 1625, pond),
  icon_10029: sized(160, 160, inBowl(silver)),
  icon_10028: sized(160, 160, inBowl(crane)),
  icon_10027: sized(160, 160, inBowl(golden)),
};
