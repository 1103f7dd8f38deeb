/*
 * Draws the icons of stones, the small marks for their skills, and the furnace and socket they go
 * with. An address is matched against two patterns to find a kind of stone and a quality from 0 to
 * 4; the quality picks the colours and, for a cut stone, the shape and sign. Stones are drawn in a
 * square of 100 and scaled to the icon afterwards, so their numbers don't depend on the final
 * size. The furnace and socket are looked up by name instead and work in the coordinates of their
 * canvas. Layers are painted from back to front throughout.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  linear,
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
import { qualities } from "../palette";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Divine stones, each with a sign that shines from within, and the star furnace in which they are forged.

type Quality = 0 | 1 | 2 | 3 | 4;
/** Draws in a square of 100. */
type Mineral = (pen: Pen, quality: Quality) => void;

/**
 * Shared by the furnace's parts and the socket. Where light is drawn in two layers, `glow` is the
 * wide faint one and `hot` the narrow bright one on top.
 */
const ember = { dark: "#1a0f1c", rock: "#3a2430", glow: "#ff9a3c", hot: "#ffe39a", iron: "#5a4650" } as const;

/** How each quality is cut, and the sign in it. */
const cuts: readonly { body: string; facets: string; sign: string }[] = [
  {
    body: "M50 10 Q82 12 86 46 Q90 80 56 90 Q20 94 14 58 Q10 16 50 10 Z",
    facets: "M22 34 Q40 20 64 22",
    sign: "M38 40 H62 M50 40 V66 M40 66 H60",
  },
  {
    body: "M50 4 Q58 22 76 42 Q94 66 72 86 Q50 100 28 86 Q6 66 24 42 Q42 22 50 4 Z",
    facets: "M50 4 L42 44 L20 62 M50 4 L58 44 L80 62 M42 44 H58",
    sign: "M36 62 q7 -8 14 0 t14 0 M36 74 q7 -8 14 0 t14 0",
  },
  {
    body: "M54 4 L78 30 L90 62 L62 94 L28 88 L10 56 L24 24 Z",
    facets: "M54 4 L46 34 L10 56 M46 34 L72 44 L78 30 M72 44 L62 94 M46 34 L28 88",
    sign: "M56 42 L44 60 H56 L46 78",
  },
  {
    body: "M34 6 H66 L92 32 V68 L66 94 H34 L8 68 V32 Z",
    facets: "M34 6 L32 32 L8 32 M66 6 L68 32 L92 32 M32 32 H68 V68 H32 Z M32 68 L34 94 M68 68 L66 94",
    sign: "M50 38 V62 M38 50 H62 M42 42 L58 58 M58 42 L42 58",
  },
  {
    body: "M50 2 L68 26 L94 40 L80 66 L64 96 H36 L20 66 L6 40 L32 26 Z",
    facets: "M50 2 L50 30 M32 26 L50 30 L68 26 M50 30 L26 56 L6 40 M50 30 L74 56 L94 40 M26 56 L36 96 M74 56 L64 96",
    sign: "M50 46 Q62 58 54 72 Q50 80 44 72 Q38 62 50 46",
  },
];

/** Light in the shape of a sign, as if it were cut into the stone. */
function carve(pen: Pen, sign: string, light: string, line = 5): void {
  // The faint line is 5 wider than the bright one, so 2.5 of coloured light shows on either side
  // of it.
  scratch(pen, svg(sign), line + 5, clear(light, 0.35));
  scratch(pen, svg(sign), line, "#fffdf0");
}

/**
 * The stones finish with this, so the gleam lies above their other layers.
 */
const twinkle = (pen: Pen, x: number, y: number, size: number): void =>
  flat(pen, star(x, y, size, size * 0.22, 4), "rgba(255,255,255,.95)");

/**
 * The quality is an index into both `qualities` and `cuts`, so `cuts` needs an entry for each
 * quality from 0 to 4.
 */
const cutStone: Mineral = (pen, quality) => {
  const { light, main, dark } = qualities[quality];
  const { body, facets, sign } = cuts[quality];
  const shape = svg(body);
  // Qualities 3 and 4 alone get a halo. It is painted before the body, so it shows only around the
  // stone.
  if (quality > 2) glow(pen, 50, 50, 50, light, 0.6);
  solid(pen, shape, [lighter(main, 0.25), dark], { depth: 6, shade: 0.3 });
  // The inner light and the pale streak run past the outline and are held within the stone here.
  inside(pen, shape, () => {
    glow(pen, 50, 58, 44, lighter(light, 0.5), 0.75);
    flat(pen, svg("M0 0 H58 L14 70 L0 60 Z"), "rgba(255,255,255,.2)");
  });
  scratch(pen, svg(facets), 2.4, "rgba(255,255,255,.5)");
  carve(pen, sign, light);
  twinkle(pen, 30, 24, 10);
};

/** A stone that has broken through: round, and circled by rings of gold. */
const orb: Mineral = (pen, quality) => {
  const { light, main, dark } = qualities[quality];
  glow(pen, 50, 50, 50, light, 0.8);
  // Draws one half of both rings, tilted by -24 and 28 degrees. It is called twice, with the ball
  // painted in between.
  const rings = (half: string): void => {
    for (const turn of [-24, 28])
      placed(pen, 50, 50, 1, turn, () => {
        scratch(pen, svg(half), 8, "#6d3a1d");
        scratch(pen, svg(half), 4.5, "#ffdf8a");
      });
  };
  // The upper halves go first, and the ball then hides their middle.
  rings("M-45 0 A45 13 0 0 1 45 0");
  const ball = disc(50, 50, 31);
  solid(pen, ball, [lighter(main, 0.3), dark], { depth: 6, shade: 0.35 });
  inside(pen, ball, () => glow(pen, 50, 56, 30, "#ffe9c0", 0.9));
  carve(pen, "M40 44 q10 -12 20 0 M38 56 q12 12 24 0 M50 38 V64", light, 4);
  // The lower halves cross in front of the ball and its sign, which closes the rings around it.
  rings("M45 0 A45 13 0 0 1 -45 0");
  twinkle(pen, 38, 34, 9);
};

/** What is left of fallen stars: sand, a core, a heart. */
const ore: Mineral = (pen, quality) => {
  const { light, main, dark } = qualities[quality];
  const dice = new Dice(`ore ${quality}`);
  // Qualities 0 and 1 are a heap of sand, 2 is a rock with a core, and 3 and 4 are the same rock
  // with a larger light and star.
  if (quality < 2) {
    solid(pen, svg("M6 84 Q24 40 48 34 Q74 40 94 84 Q72 96 50 95 Q26 96 6 84 Z"), [lighter(main, 0.5), dark], {
      depth: 5,
    });
    for (let grain = 0; grain < 34; grain++) {
      const y = dice.between(48, 88);
      // Keeps the grains within the sloping heap: at a height of 48 they stray up to about 11 from
      // the middle, at 88 up to 36.
      const wide = (y - 30) * 0.62;
      flat(pen, disc(50 + dice.between(-wide, wide), y, dice.between(1.4, 3.4)), dice.pick([light, "#ffffff", main]));
    }
  } else {
    solid(pen, polygon(24, 22, 58, 8, 88, 30, 94, 66, 66, 92, 26, 88, 6, 54), "#6d6274", { depth: 6 });
    const hollow = polygon(34, 38, 58, 28, 74, 46, 70, 68, 46, 74, 28, 60);
    solid(pen, hollow, [lighter(light, 0.4), main], { line: 3, depth: 3 });
    // Quality 2 gets a glow of 30 and a star of 14; above it they grow to 42 and 19.
    glow(pen, 51, 52, quality > 2 ? 42 : 30, lighter(light, 0.4), 0.85);
    flat(pen, star(51, 52, quality > 2 ? 19 : 14, quality > 2 ? 8 : 6, quality > 2 ? 5 : 4), "#fffdf0");
  }
  // The gleam floats just above the tip of the heap at 34, or near the top of the taller rock.
  twinkle(pen, 50, quality < 2 ? 22 : 16, 10);
};

/** Golden sand in a pouch. */
const sand: Mineral = pen => {
  // Takes no quality, so `stone_sand_0.png` and `stone_sand_4.png` give the same picture.
  solid(pen, svg("M26 44 Q4 70 18 88 Q50 100 82 88 Q96 70 74 44 Z"), ["#d9744a", "#8a3a34"], { depth: 6 });
  scratch(pen, svg("M30 60 Q26 74 34 84 M70 60 Q74 74 66 84"), 3, "rgba(70,20,20,.35)");
  solid(pen, svg("M22 44 Q28 18 50 14 Q74 18 78 44 Q50 54 22 44 Z"), ["#fff3b0", "#f0a52c"], { depth: 4 });
  const dice = new Dice("sand");
  for (let grain = 0; grain < 16; grain++)
    flat(pen, disc(dice.between(34, 66), dice.between(24, 44), dice.between(1.4, 2.8)), "#fffdf0");
  // The cord comes after pouch and sand because it covers the seam where the two meet.
  scratch(pen, svg("M24 48 Q50 60 76 48"), 7, "#6d3a1d");
  scratch(pen, svg("M24 48 Q50 60 76 48"), 4, "#ffdf8a");
  twinkle(pen, 50, 10, 11);
};

/** A casket for one stone. */
const casket: Mineral = (pen, quality) => {
  const { light } = qualities[quality];
  solid(pen, rounded(8, 44, 84, 46, 8), ["#8e3f4a", "#4f1f33"], { depth: 5 });
  solid(pen, svg("M8 46 Q10 20 30 18 H70 Q90 20 92 46 Z"), ["#b5535a", "#6d2b40"], { depth: 5 });
  // The straps run from 18 to 90, across lid and box, so both must be painted before them.
  for (const x of [18, 74]) solid(pen, rounded(x, 18, 9, 72, 2), ["#ffe39a", "#d9913a"], { line: 2.4, depth: 2 });
  glow(pen, 50, 48, 30, light, 0.8);
  // The stone shrinks to 36 across, and the shift by -50 brings its middle to (50, 48), over the
  // gap between lid and box.
  placed(pen, 50, 48, 0.36, 0, () => {
    pen.translate(-50, -50);
    cutStone(pen, quality);
  });
};

/**
 * The keys are the words found in the addresses, so renaming one breaks its icons; `chest` is the
 * word for the casket.
 */
const minerals: Readonly<Record<string, Mineral>> = { gem: cutStone, orb, ore, sand, chest: casket };

/** The mark at the corner of a skill: a small gem of its quality. */
const mark =
  (quality: Quality): Sketch =>
  (pen, width) =>
    placed(pen, 0, 0, width / 100, 0, () => {
      const { light, main, dark } = qualities[quality];
      // The lines are heavy because the mark is shrunk to 0.4 of its size: a line of 7 ends up 2.8
      // wide.
      solid(pen, svg("M28 6 H72 L96 38 L50 96 L4 38 Z"), [lighter(main, 0.2), dark], { line: 7, depth: 6 });
      scratch(pen, svg("M4 38 H96 M28 6 L36 38 L50 96 L64 38 L72 6"), 4, clear(light, 0.8));
      twinkle(pen, 34, 26, 20);
    });

/** A stone's icon, such as "icon/stone_gem_3.png" for a golden one, or the mark of a stone's skill: the first is the best. */
export function stoneDrawing(address: string): Drawing | undefined {
  // Without a match the empty array leaves `place` undefined, and the address is tried as a
  // stone's icon next.
  const [, place] = /combine\/img_pinzhi([1-4])\.png$/.exec(address) ?? [];
  // The numbering is turned round: 1 becomes quality 4 and 4 becomes quality 1. Quality 0 has no
  // mark.
  if (place) return sized(40, 40, mark((5 - Number(place)) as Quality));
  const [, mineral, quality] = /stone_([a-z]+)_([0-4])\.png$/.exec(address) ?? [];
  const draw = mineral && minerals[mineral];
  // Covers both an address that fits neither pattern and a kind without a drawing, such as
  // `stone_foo_1.png`.
  if (!draw) return undefined;
  // The pattern admits only the digits 0 to 4, which is what makes the cast to `Quality` hold. The
  // scale is 90 / 100 = 0.9.
  return sized(90, 90, (pen, width) => placed(pen, 0, 0, width / 100, 0, () => draw(pen, Number(quality) as Quality)));
}

// ---- the furnace

/** Rocks around the furnace, with light in their cracks. */
function rocks(pen: Pen, dice: Dice, width: number, height: number): void {
  for (const side of [0, 1])
    for (let row = 0; row < 5; row++) {
      // The middles lie between 20 outside the canvas and 60 within it, so the rocks frame the
      // picture from both sides.
      const x = side ? width - dice.between(-20, 60) : dice.between(-20, 60);
      const y = 40 + row * (height / 5.2);
      const [wide, tall] = [dice.between(70, 120), dice.between(60, 96)];
      // Seven corners at even angles, each pulled in by up to a fifth. As the angles only grow,
      // the outline can't cross itself.
      const corners = Array.from({ length: 7 }, (_, corner) => {
        const angle = (corner / 7) * Math.PI * 2;
        return [x + Math.cos(angle) * wide * dice.between(0.8, 1), y + Math.sin(angle) * tall * dice.between(0.8, 1)];
      }).flat();
      const rock = polygon(...corners);
      flat(pen, rock, linear(pen, [x, y - tall, x, y + tall], lighter(ember.rock, 0.12), ember.rock, ember.dark));
      scratch(pen, rock, 3, "rgba(12,6,16,.7)");
      // The ends lie at 0.4 of the breadth and 0.5 of the height, about 0.64 of the way out. The
      // outline never comes closer than about 0.72, so the crack stays within the rock.
      const crack = `M${x - wide * 0.4} ${y + tall * 0.5} L${x - 8} ${y + 6} L${x + 14} ${y - 10} L${x + wide * 0.4} ${y - tall * 0.5}`;
      scratch(pen, svg(crack), 7, clear(ember.glow, 0.18));
      scratch(pen, svg(crack), 2, clear(ember.hot, 0.6));
    }
}

/** The mouth of the furnace: a disc of molten light within a ring of iron with signs. */
function mouth(pen: Pen, x: number, y: number, radius: number): void {
  glow(pen, x, y, radius * 2.3, ember.glow, 0.75);
  solid(pen, disc(x, y, radius), ["#8a6a66", "#3a2430"], { depth: 7, lineColor: "#140a16" });
  // Leaves an iron ring from 0.78 of the radius to its edge, which is where the signs go.
  flat(pen, disc(x, y, radius * 0.78), "#1c0d14");
  flat(
    pen,
    disc(x, y, radius * 0.74),
    radial(pen, x, y + radius * 0.2, radius * 0.9, "#fffbe0", "#ffd873", "#ff8a2c", "#a32a1e", "#4a1420"),
  );
  // Twelve signs at steps of 30 degrees, a bar and a diamond in turn. The scale makes 100 equal to
  // the radius, so heights of -80 to -94 fall on the iron ring.
  for (let sign = 0; sign < 12; sign++)
    placed(pen, x, y, radius / 100, sign * 30, () => {
      const path = svg(sign % 2 ? "M-5 -92 H5 M0 -92 V-82" : "M0 -94 L6 -87 L0 -80 L-6 -87 Z");
      scratch(pen, path, 5, clear(ember.glow, 0.5));
      scratch(pen, path, 2, ember.hot);
    });
}

/** Glowing coals, the nearer the brighter. */
function coals(pen: Pen, dice: Dice, width: number, top: number, height: number): void {
  // `height` is the canvas's lower edge here, not the depth of the coals; that is `height - top`.
  glow(pen, width / 2, height, width * 0.6, ember.glow, 0.65);
  for (let row = 0; row < 5; row++)
    for (let coal = 0; coal < 22; coal++) {
      const [x, y] = [
        (coal + dice.roll()) * (width / 21) - 10,
        top + row * ((height - top) / 4.4) + dice.between(-6, 6),
      ];
      // Lower rows are larger and are painted over the upper ones, which brings them nearer.
      const size = dice.between(13, 22) + row * 2;
      const lump = polygon(
        x - size,
        y,
        x - size * 0.4,
        y - size * 0.7,
        x + size * 0.6,
        y - size * 0.6,
        x + size,
        y + 4,
        x,
        y + size * 0.7,
      );
      // Rolled once and used for both fill and outline, so that a glowing coal also has a glowing
      // rim.
      const heat = dice.roll();
      flat(pen, lump, heat > 0.55 ? downwards(pen, y - size, y + size, "#ffbf5a", "#d94a22") : "#3a1a20");
      scratch(pen, lump, 2, heat > 0.55 ? clear(ember.hot, 0.7) : "#140a12");
    }
}

/** The star furnace: rocks, coals, and the mouth into which stones are given. */
const furnace: Sketch = (pen, width, height) => {
  const dice = new Dice("star furnace");
  const frame = rounded(0, 0, width, height, 22);
  // Rocks, coals and sparks reach over the edge and are cut to the rounded frame.
  inside(pen, frame, () => {
    pen.fillStyle = downwards(pen, 0, height, "#120a1e", "#2a1430", "#5a2030", "#a83c26");
    pen.fillRect(0, 0, width, height);
    rocks(pen, dice, width, height);
    glow(pen, width / 2, 190, 330, "#ff7a34", 0.35);
    coals(pen, dice, width, height - 96, height);
    // the smoke lets nothing behind the words be restless
    pen.fillStyle = downwards(
      pen,
      height - 240,
      height,
      clear(ember.dark, 0),
      clear(ember.dark, 0.6),
      clear(ember.dark, 0.3),
    );
    // The smoke dims the rocks and coals painted so far. It starts at 260 on a canvas of 500 while
    // the mouth reaches down to 288, so the mouth has to come after it.
    pen.fillRect(0, height - 240, width, 240);
    mouth(pen, width / 2, 200, 88);
    for (let spark = 0; spark < 70; spark++) {
      const [x, y, size] = [dice.between(30, width - 30), dice.between(10, height - 40), dice.between(0.8, 2.8)];
      glow(pen, x, y, size * 5, ember.glow, 0.5);
      flat(pen, disc(x, y, size), ember.hot);
    }
  });
  // The border is drawn last, over the cut edge. Set 3 inwards and 6 wide, it reaches exactly to
  // the canvas's sides, and the thin golden line runs within it.
  scratch(pen, rounded(3, 3, width - 6, height - 6, 20), 6, "#4a2a2c");
  scratch(pen, rounded(4, 4, width - 8, height - 8, 19), 2, "#e0a05a");
};

/** A place for a stone: a socket of iron that glows as long as it is empty. */
const socket: Sketch = (pen, width, height) => {
  // The smaller side decides, so the socket stays round on any canvas. The 3 left over give room
  // to the clasps, which stand out 1 beyond the ring.
  const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 3];
  solid(pen, disc(x, y, radius), [ember.iron, "#2c1a26"], { depth: 4, lineColor: "#140a16", line: 2 });
  flat(pen, disc(x, y, radius - 10), radial(pen, x, y, radius, "#7a2c22", "#3a1622", "#1c0d18"));
  scratch(pen, disc(x, y, radius - 10), 2, clear(ember.glow, 0.85));
  // Four clasps on the diagonals, each 14 long, so that they span the ring of 10 and overlap it on
  // both sides.
  for (const turn of [45, 135, 225, 315])
    placed(pen, x, y, 1, turn, () =>
      solid(pen, rounded(-5, -radius - 1, 10, 14, 3), ["#ffdf8a", "#b9772e"], { line: 1.6, depth: 2 }),
    );
};

/**
 * Stone icons and skill marks are not listed here; they come from `stoneDrawing`.
 */
export const stoneDrawings: Record<string, Drawing> = {
  di_xinglu: sized(690, 500, furnace),
  img_shicao: sized(100, 100, socket),
};
