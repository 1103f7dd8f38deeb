/*
 * Draws gem icons, the metal rings they sit in and the cloth on which they are joined. gemDrawing
 * reads a colour and a cut from an address and returns a drawing that runs drawEssence or drawGem,
 * both laid out in a square of 100 units and scaled to the icon. gemDrawings maps picture names to
 * drawings: the rings come from setting84, and cloth takes its positions from hollows. Layers are
 * painted back to front, so the order of calls decides what covers what.
 */
import {
  clear,
  Dice,
  disc,
  flat,
  glow,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Gems for equipment. Each kind has a colour, and the higher a gem's level, the finer it is cut.

const colors = {
  red: ["#ff9a8a", "#e0393f", "#7d1226"],
  violet: ["#dcb0ff", "#8d49d8", "#3f1a78"],
  blue: ["#a8e4ff", "#2f8fe0", "#123f86"],
  indigo: ["#9db4ff", "#3a4fc4", "#171f66"],
  green: ["#a8f0b4", "#22a35c", "#0c5138"],
  moon: ["#ffffff", "#a9c3de", "#4f6a92"],
  amber: ["#ffe9a0", "#f0a02c", "#8a4710"],
  tiger: ["#ffcf8a", "#b96a24", "#55260f"],
  essence: ["#ffd9f0", "#e070b8", "#7a2a6a"],
} as const;

/** From a pebble to a cut with a crown of light. */
const cuts: readonly { body: string; facets: string }[] = [
  { body: "M50 20 Q78 22 80 50 Q80 78 50 80 Q20 78 20 50 Q22 22 50 20 Z", facets: "M32 40 Q44 30 60 32" },
  { body: "M34 16 H66 L84 50 L66 84 H34 L16 50 Z", facets: "M34 16 L40 50 L34 84 M66 16 L60 50 L66 84 M16 50 H84" },
  {
    body: "M50 8 L82 28 V72 L50 92 L18 72 V28 Z",
    facets:
      "M50 8 V30 M18 28 L34 38 L50 30 L66 38 L82 28 M34 38 V62 L50 70 L66 62 V38 M18 72 L34 62 M82 72 L66 62 M50 70 V92",
  },
  {
    body: "M30 12 H70 L94 38 L50 94 L6 38 Z",
    facets: "M6 38 H94 M30 12 L36 38 L50 94 L64 38 L70 12 M36 38 L50 14 L64 38",
  },
  {
    body: "M50 4 L72 14 L92 34 L88 62 L70 84 L50 96 L30 84 L12 62 L8 34 L28 14 Z",
    facets:
      "M50 4 L50 26 M28 14 L34 34 L8 34 M72 14 L66 34 L92 34 M34 34 L50 26 L66 34 L72 56 L50 74 L28 56 Z M28 56 L12 62 M72 56 L88 62 M50 74 V96 M28 56 L30 84 M72 56 L70 84",
  },
];
/**
 * One past the last index of cuts, which has five entries, 0 to 4. A refined gem therefore takes
 * the outline of cut 4 and differs by its wings and smaller size.
 */
const REFINED = 5;

/** Wings of gold hold what has been refined. */
function setting(pen: Pen): void {
  const wing = svg("M50 92 Q8 84 4 34 Q18 52 30 50 Q18 30 24 12 Q40 40 50 60 Z");
  for (const side of [1, -1]) {
    // Mirrors about x = 50: with side -1 a point at x lands on 100 - x, so the wing's edge at 4
    // goes to 96. Restoring keeps one wing's transform out of the next.
    pen.save();
    pen.translate(50, 0);
    pen.scale(side, 1);
    pen.translate(-50, 0);
    solid(pen, wing, ["#fff0b0", "#d98c22"], { line: 3, depth: 3 });
    pen.restore();
  }
}

function drawGem(pen: Pen, color: keyof typeof colors, cut: number): void {
  const [light, main, dark] = colors[color];
  const { body, facets } = cuts[Math.min(cut, cuts.length - 1)];
  const shape = svg(body);
  if (cut >= 3) glow(pen, 50, 50, 50, light, 0.55);
  if (cut === REFINED) setting(pen);
  // Moving back by 50, 50 inside the scaled space keeps the middle of the gem in place at either
  // scale. At 0.66 it leaves the wings, which are already painted, visible around it.
  placed(pen, 50, 50, cut === REFINED ? 0.66 : 0.94, 0, () => {
    pen.translate(-50, -50);
    solid(pen, shape, [lighter(main, 0.2), dark], { depth: 6, shade: 0.3 });
    inside(pen, shape, () => {
      glow(pen, 54, 66, 42, light, 0.85);
      flat(pen, svg("M0 0 H64 L10 66 L0 60 Z"), "rgba(255,255,255,.26)");
    });
    scratch(pen, svg(facets), 2.6, clear(light, 0.75));
  });
  flat(pen, star(32, 26, 11, 2.6, 4), "rgba(255,255,255,.95)");
  if (cut >= 3) flat(pen, star(70, 68, 7, 1.8, 4), "rgba(255,255,255,.9)");
}

/** What is left of gems: shards around a light. */
function drawEssence(pen: Pen): void {
  const [light, main, dark] = colors.essence;
  glow(pen, 50, 52, 48, light, 0.9);
  for (const [x, y, scale, turn] of [
    [50, 44, 0.5, 0],
    [26, 66, 0.34, -30],
    [74, 68, 0.36, 24],
    [50, 82, 0.24, 90],
  ])
    placed(pen, x, y, scale, turn, () =>
      solid(pen, svg("M0 -56 L30 -6 L12 54 L-20 44 L-32 -8 Z"), [light, main], { line: 5 }),
    );
  flat(pen, disc(50, 52, 7), clear("#ffffff", 0.9));
  scratch(pen, svg("M20 34 Q50 4 80 34"), 2.4, clear(dark, 0.35));
  flat(pen, star(50, 52, 22, 3, 4), "rgba(255,255,255,.9)");
}

/** A gem's icon, such as "icon/gem_red_3.png". */
export function gemDrawing(address: string): Drawing | undefined {
  const [, color, cut] = /\/gem_([a-z]+)_([0-5])\.png$/.exec(address) ?? [];
  // An address that does not match leaves color undefined through the empty array. Testing for an
  // own key also turns down a word like "constructor", which fits the pattern and which a plain
  // lookup would find on the prototype.
  if (!color || !Object.hasOwn(colors, color)) return undefined;
  // For "icon/gem_red_3.png" this draws cuts[3] in red with a glow and a second sparkle, but no
  // wings. An essence needs a digit to match, yet looks the same for each.
  return sized(90, 90, (pen, width) =>
    placed(pen, 0, 0, width / 100, 0, () => {
      if (color === "essence") drawEssence(pen);
      else drawGem(pen, color as keyof typeof colors, Number(cut));
    }),
  );
}

// ---- where gems are set

/** A ring of metal for the gem in a piece of equipment; dull while the hero has none. */
const setting84 = (top: string, bottom: string): Drawing =>
  sized(84, 84, pen => {
    solid(pen, disc(42, 42, 39), [top, bottom], { line: 2.5, depth: 3 });
    flat(pen, disc(42, 42, 31), "#2c2238");
    glow(pen, 42, 50, 30, top, 0.35);
    // The claws sit on the diagonals, at 45, 135, 225 and 315. Each spans 40 to 23 from the
    // centre, so it grips across the rim into the hollow of radius 31.
    for (let claw = 0; claw < 4; claw++)
      placed(pen, 42, 42, 1, 45 + claw * 90, () =>
        solid(pen, svg("M-6 -40 H6 L4 -27 Q0 -23 -4 -27 Z"), [lighter(top, 0.4), bottom], { line: 1.6, depth: 1 }),
      );
  });

/** The jeweller's cloth: what lies in its three hollows flows together into the fourth. */
const cloth: Sketch = (pen, width, height) => {
  const plate = rounded(2, 2, width - 4, height - 4, 22);
  flat(pen, plate, linear(pen, [0, 0, 0, height], "#3d2358", "#241640", "#150d2a"));
  inside(pen, plate, () => {
    const dice = new Dice("cloth");
    glow(pen, width / 2, 120, 230, "#b878ff", 0.4);
    for (let fold = 0; fold < 9; fold++) {
      const x = dice.between(-40, width);
      scratch(
        pen,
        svg(`M${x} 0 Q${x + 60} ${height / 2} ${x + dice.between(-40, 90)} ${height}`),
        26,
        "rgba(255,255,255,.025)",
      );
    }
    for (let spark = 0; spark < 46; spark++) {
      const size = dice.between(1.5, 5);
      flat(
        pen,
        star(dice.between(20, width - 20), dice.between(16, height - 16), size, size * 0.25, 4),
        "rgba(255,236,190,.5)",
      );
    }
    // Painted before the hollows, so that their discs cover the ends of the lines. The control
    // point is straight above the start: a line leaves upwards, then bends to the middle, and the
    // one from 345 stays vertical.
    for (const x of hollows.x) {
      const line = svg(`M${x} ${hollows.y} Q${x} 130 ${width / 2} ${hollows.top}`);
      scratch(pen, line, 12, "rgba(255,190,90,.16)");
      scratch(pen, line, 3, "rgba(255,226,160,.8)");
    }
    for (const [x, y, size] of [...hollows.x.map(x => [x, hollows.y, 62]), [width / 2, hollows.top, 74]]) {
      glow(pen, x, y, size * 1.5, "#ffca6a", 0.35);
      solid(pen, disc(x, y, size), ["#ffe7a6", "#b8741f"], { line: 3, depth: 4 });
      flat(pen, disc(x, y, size - 9), linear(pen, [0, y - size, 0, y + size], "#120b22", "#3a2458"));
    }
  });
  scratch(pen, plate, 5, "#6d4226");
  scratch(pen, rounded(7, 7, width - 14, height - 14, 18), 2.4, "rgba(255,214,130,.75)");
};
/**
 * cloth reads this when it runs, so it may stand below cloth but must be set before the first
 * drawing. The numbers are pixels of the 690 by 400 cloth and do not follow another size.
 */
const hollows = { x: [135, 345, 555], y: 288, top: 98 };

export const gemDrawings: Record<string, Drawing> = {
  di_baoshitan: sized(690, 400, cloth),
  bs_lv: setting84("#a6e08a", "#3f8c48"),
  bs_lan: setting84("#9fd0ff", "#3766b4"),
  bs_zi: setting84("#dcb0ff", "#7340ac"),
  bs_cheng: setting84("#ffe39a", "#d1701c"),
  bs_hong: setting84("#ffb09a", "#b52c25"),
  bs_kong: setting84("#b9aeb0", "#6f6168"),
};
