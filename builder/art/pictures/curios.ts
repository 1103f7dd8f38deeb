/*
 * Draws collectable objects and the furniture and room in which they are shown. An object is a
 * function that paints in cells of 100 pixels and takes its accent colours from a quality;
 * `fitted` scales it into whatever space is at hand, for a plain icon, a framed grid piece or a
 * shelf. `curioDrawing` reads the object, quality and grid size out of a name, while the two
 * tables at the end serve the fixed pictures. The table `things` links it all: its keys are the
 * names in use, and their order decides what may stand on the shelves.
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
  mirrored,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { qualities } from "../palette";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Curios, and the room of somebody who collects them: rosewood, green velvet and lamps after closing time.

type Quality = 0 | 1 | 2 | 3 | 4;
/** Draws within 100 pixels for each cell that the thing takes. */
type Thing = (pen: Pen, gem: { light: string; main: string; dark: string }) => void;

/**
 * Each pair is the light and the dark end of a surface, in the order in which `solid` takes its
 * colours.
 */
const bronze: [string, string] = ["#8fc0a4", "#3f6f62"];
const gold: [string, string] = ["#ffe9a3", "#d08a2c"];
const jade: [string, string] = ["#f1fbea", "#a9cfae"];
const clay: [string, string] = ["#d79a62", "#7d4526"];
const dusk: [string, string] = ["#5c5568", "#2b2634"];
const wood: [string, string] = ["#9c5a38", "#55291f"];
/**
 * The usual outline and thickness for large parts. Small fittings pass thinner values of their
 * own, so that the line does not swallow them.
 */
const line = { line: 3, depth: 4 };

/** A gem in its setting. */
const stud = (pen: Pen, x: number, y: number, size: number, { light, main, dark }: Parameters<Thing>[1]): void => {
  // The setting reaches 3 beyond the given size, so a stud of size 6 takes a circle of radius 9.
  solid(pen, disc(x, y, size + 3), gold, { line: 2, depth: 1 });
  solid(pen, disc(x, y, size), [lighter(main, 0.3), dark], { line: 1, depth: 2 });
  flat(pen, disc(x - size * 0.3, y - size * 0.35, size * 0.3), clear(lighter(light, 0.6), 0.9));
};

/**
 * Gives a path and its reflection for a loop to draw. `middle` is the axis in the object's own
 * pixels: 50 for objects one cell wide, 100 for those of two.
 */
const both = (path: ReturnType<typeof svg>, middle: number) => [path, mirrored(path, middle)];

const cup: Thing = (pen, gem) => {
  // The outer legs and the middle one come before the bowl, which then covers their upper ends.
  for (const leg of both(svg("M34 62 L22 94 L32 94 L44 66 Z"), 50)) solid(pen, leg, bronze, line);
  solid(pen, svg("M46 66 H54 L53 95 H47 Z"), bronze, line);
  solid(
    pen,
    svg("M8 22 Q26 34 32 34 H68 Q82 34 94 16 Q92 46 74 58 Q66 72 50 72 Q34 72 28 58 Q14 46 8 22 Z"),
    bronze,
    line,
  );
  for (const post of [40, 60]) {
    solid(pen, rounded(post - 3, 10, 6, 26, 2), gold, { line: 2, depth: 1 });
    solid(pen, disc(post, 10, 6), gold, { line: 2, depth: 1 });
  }
  scratch(pen, svg("M30 46 H70"), 3, "#e9d28a");
  stud(pen, 50, 56, 6, gem);
};

const coin: Thing = (pen, { main }) => {
  // The arc ends a tenth of a pixel beside its start, because an SVG arc whose two ends coincide
  // draws nothing at all.
  const hole = svg("M50 8 A42 42 0 1 0 50.1 8 Z M38 38 V62 H62 V38 Z");
  solid(pen, disc(50, 50, 42), [lighter("#c59a52", 0.2), "#7a5426"], line);
  scratch(pen, disc(50, 50, 35), 2.5, "rgba(255,240,190,.55)");
  // The opening is painted in a dark colour, not cut out, so the ground behind the coin does not
  // show through it.
  flat(pen, polygon(37, 37, 63, 37, 63, 63, 37, 63), "#2a1a14");
  scratch(pen, polygon(37, 37, 63, 37, 63, 63, 37, 63), 3, "#efcf86");
  scratch(pen, svg("M22 42 V58 M27 50 H18 M76 40 V60 M71 46 H81 M71 54 H81"), 4, "#4d3015");
  inside(pen, hole, () => glow(pen, 30, 24, 26, lighter(main, 0.4), 0.35));
};

const pendant: Thing = (pen, { main, dark }) => {
  scratch(pen, svg("M50 2 V20"), 5, main);
  solid(pen, disc(50, 50, 32), jade, line);
  flat(pen, disc(50, 50, 11), "#4a6a58");
  scratch(pen, disc(50, 50, 12), 3, "#86ad90");
  for (const dragon of both(svg("M46 24 Q28 26 26 44 Q24 62 40 70 M30 36 q8 4 12 -2 M28 54 q8 -2 10 4"), 50))
    scratch(pen, dragon, 3, "#7fa98a");
  // The three strands start at one point and spread to 42, 50 and 58. The middle one takes the
  // darker colour, and the gold bead that follows hides where they join.
  for (const x of [42, 50, 58]) scratch(pen, svg(`M50 82 L${x} 98`), 4, x === 50 ? dark : main);
  solid(pen, disc(50, 83, 5), gold, { line: 2, depth: 1 });
};

const seal: Thing = (pen, gem) => {
  solid(pen, svg("M30 46 Q22 24 38 16 Q50 4 62 16 Q80 24 70 46 Z"), ["#ffe7a0", "#cf9334"], line);
  scratch(pen, svg("M40 22 q10 8 20 0 M36 34 q14 8 28 0"), 3, "#8a5a1e");
  solid(pen, rounded(20, 44, 60, 42, 6), ["#ffdf8c", "#c7862b"], line);
  // The foot band overlaps the gold block, which ends at 86, and shows the quality together with
  // the stud.
  solid(pen, rounded(20, 80, 60, 12, 3), [gem.main, gem.dark], { line: 3, depth: 2 });
  stud(pen, 50, 63, 7, gem);
};

const tally: Thing = (pen, gem) => {
  solid(
    pen,
    svg(
      "M6 66 Q4 44 22 40 Q30 20 44 26 Q66 28 76 36 Q94 30 92 14 Q102 40 84 52 L88 84 H76 L70 64 H38 L34 84 H22 L20 70 Z",
    ),
    gold,
    line,
  );
  for (const x of [44, 55, 66]) scratch(pen, svg(`M${x} 32 q6 8 0 16`), 4, "#7a4a16");
  flat(pen, disc(22, 50, 3.5), "#3a1d10");
  // The gold body is the same in each quality; only this stone changes its colour.
  stud(pen, 54, 57, 5, gem);
};

const vase: Thing = (pen, { light, main, dark }) => {
  // Here the quality colours the whole body, so this object needs no stud. Like the others that
  // are tall, it uses a space of 100 by 200.
  solid(
    pen,
    svg(
      "M38 14 H62 Q56 34 58 66 Q60 86 78 108 Q94 134 82 166 Q76 184 66 190 H34 Q24 184 18 166 Q6 134 22 108 Q40 86 42 66 Q44 34 38 14 Z",
    ),
    [lighter(light, 0.25), main],
    line,
  );
  scratch(pen, svg("M24 112 Q50 124 76 112 M18 162 Q50 176 82 162"), 3, dark);
  scratch(pen, svg("M30 146 Q44 120 52 140 Q60 158 72 132 M52 140 q-2 -12 8 -14"), 3.5, clear(dark, 0.8));
  solid(pen, rounded(33, 8, 34, 9, 4), gold, { line: 2.5, depth: 1 });
  flat(pen, svg("M32 120 Q24 140 30 164 Q24 158 22 142 Q22 128 32 120 Z"), "rgba(255,255,255,.6)");
};

const lamp: Thing = (pen, gem) => {
  // The glow comes first and the flame second, so the flame stays sharp; the bowl then covers the
  // flame's lower tip.
  glow(pen, 50, 32, 48, "#ffb84a", 0.85);
  flat(
    pen,
    svg("M50 4 Q66 26 56 38 Q50 44 44 38 Q34 26 50 4 Z"),
    downwards(pen, 4, 44, "#fff7c8", "#ffb13a", "#e8622a"),
  );
  solid(pen, svg("M16 44 H84 Q80 64 50 64 Q20 64 16 44 Z"), bronze, line);
  solid(pen, svg("M44 62 H56 L60 150 H40 Z"), bronze, line);
  solid(pen, svg("M24 190 Q26 160 44 150 H56 Q74 160 76 190 Z"), bronze, line);
  scratch(pen, svg("M36 188 L42 166 M50 188 V162 M64 188 L58 166"), 3, "#2d5249");
  for (const y of [88, 122]) solid(pen, rounded(37, y, 26, 8, 3), gold, { line: 2, depth: 1 });
  stud(pen, 50, 108, 6, gem);
};

const pitcher: Thing = (pen, gem) => {
  for (const [x, turn] of [
    [42, -7],
    [55, 6],
  ] as const)
    placed(pen, x, 40, 1, turn, () => {
      // The shafts reach down to about 100, well below the mouth at 54. The body is painted
      // afterwards and hides that part, so the arrows seem to stand inside.
      scratch(pen, svg("M0 -34 V60"), 4, "#e9c27a");
      flat(pen, svg("M0 -38 L8 -26 L0 -12 L-8 -26 Z"), gem.main);
    });
  for (const ear of [22, 78]) solid(pen, rounded(ear - 9, 62, 18, 34, 8), bronze, line);
  solid(pen, svg("M34 54 H66 V104 Q88 122 84 156 Q80 186 66 190 H34 Q20 186 16 156 Q12 122 34 104 Z"), bronze, line);
  scratch(pen, svg("M34 78 H66 M24 122 Q50 134 76 122 M20 162 Q50 174 80 162"), 3.5, "#e9d28a");
  stud(pen, 50, 146, 8, gem);
};

const sword: Thing = (pen, gem) => {
  // The blade points down and is drawn first; guard, grip and pommel then cover its upper end.
  solid(pen, svg("M42 66 H58 L56 170 L50 192 L44 170 Z"), ["#f7fbff", "#8ea0b8"], line);
  scratch(pen, svg("M50 70 V176"), 2.5, "rgba(60,80,110,.5)");
  scratch(pen, svg("M46 84 l8 10 l-8 10 l8 10 l-8 10 l8 10"), 2.5, "#e0b050");
  solid(pen, svg("M20 58 Q50 46 80 58 L74 72 Q50 64 26 72 Z"), gold, line);
  solid(pen, rounded(43, 18, 14, 38, 4), [gem.main, gem.dark], line);
  for (const y of [26, 35, 44]) scratch(pen, svg(`M43 ${y} H57`), 2.5, "#ffe9a3");
  solid(pen, disc(50, 13, 9), gold, line);
  stud(pen, 50, 61, 5, gem);
};

const washer: Thing = (pen, { main, dark }) => {
  solid(pen, svg("M12 38 Q20 88 62 92 H138 Q180 88 188 38 Z"), jade, line);
  solid(pen, disc(100, 38, 88, 17), ["#cfe6d0", "#8fb79a"], line);
  flat(pen, disc(100, 41, 74, 11), linear(pen, [30, 36, 170, 46], "#7fb9c8", "#4b8398"));
  scratch(pen, svg("M56 64 q12 -12 24 0 t24 0 t24 0 t24 0"), 3.5, "#86ad90");
  // Brush and handle are drawn flat along the x axis and turned together. With -58 degrees the
  // handle rises to the right and the bristles dip to the left.
  placed(pen, 150, 32, 1, -58, () => {
    scratch(pen, svg("M-6 0 H56"), 6, "#8a4f30");
    flat(pen, svg("M-26 0 Q-14 -9 -4 -5 V5 Q-14 9 -26 0 Z"), dark);
    flat(pen, rounded(-5, -5, 7, 10, 2), main);
  });
};

const pillow: Thing = (pen, { light, main, dark }) => {
  solid(
    pen,
    svg("M10 34 Q100 60 190 34 Q198 62 186 88 H14 Q2 62 10 34 Z"),
    [lighter(light, 0.5), lighter(main, 0.2)],
    line,
  );
  solid(
    pen,
    svg("M10 34 Q20 14 40 16 Q100 32 160 16 Q180 14 190 34 Q100 60 10 34 Z"),
    ["#fffdf3", lighter(light, 0.4)],
    line,
  );
  for (const x of [50, 100, 150]) {
    // Five petals at steps of 72 degrees fill the circle. Each is drawn 7 above the origin, and
    // the turn carries it round the flower's middle.
    for (let leaf = 0; leaf < 5; leaf++) placed(pen, x, 70, 1, leaf * 72, () => flat(pen, disc(0, -7, 4, 6), dark));
    flat(pen, disc(x, 70, 3), "#ffe39a");
  }
  flat(pen, svg("M170 18 l12 4 l-6 10 l-10 -6 Z"), "#7a6a5a");
};

const inkstone: Thing = (pen, gem) => {
  solid(pen, svg("M18 24 Q100 8 182 24 Q196 52 182 82 Q100 96 18 82 Q4 52 18 24 Z"), dusk, line);
  flat(pen, svg("M36 34 Q100 22 164 34 Q174 52 164 72 Q100 82 36 72 Q26 52 36 34 Z"), "#1b1822");
  flat(pen, svg("M122 32 Q150 32 162 40 Q168 54 160 68 Q146 74 122 74 Q136 52 122 32 Z"), "#0a0910");
  flat(pen, svg("M132 38 Q150 38 156 46 Q146 44 134 48 Z"), "rgba(190,210,240,.5)");
  // The ink stick lies in the quality's colours and is drawn around its own middle, so the slant
  // does not shift it.
  placed(pen, 78, 46, 1, -16, () => {
    solid(pen, rounded(-26, -9, 52, 17, 3), [gem.main, gem.dark], { line: 2.5, depth: 2 });
    scratch(pen, svg("M-16 0 H14"), 3, "#ffe39a");
  });
  stud(pen, 22, 54, 5, gem);
};

const sceptre: Thing = (pen, gem) => {
  // One curve in three strokes makes a rounded rod: 21 dark, 15 jade and a thin light line set
  // slightly higher. The dark colour stays visible as a border of 3 on both sides. Head and tail
  // come later and hide the ends.
  scratch(pen, svg("M46 52 Q100 84 170 58"), 21, "#3f2a24");
  scratch(pen, svg("M46 52 Q100 84 170 58"), 15, jade[1]);
  scratch(pen, svg("M48 49 Q100 79 168 55"), 5, jade[0]);
  solid(pen, svg("M42 74 Q8 80 8 52 Q4 26 28 28 Q38 8 56 22 Q80 22 72 44 Q72 66 42 74 Z"), jade, line);
  scratch(pen, svg("M26 44 q10 -12 20 0 q10 -8 14 4 M30 58 q10 8 22 0"), 3.5, "#86ad90");
  solid(pen, svg("M160 46 Q190 32 194 54 Q192 76 166 70 Z"), jade, line);
  stud(pen, 40, 48, 6, gem);
  stud(pen, 106, 70, 5, gem);
  scratch(pen, svg("M178 66 Q184 82 176 96 M182 66 Q192 80 188 94"), 4, gem.main);
};

const crossbow: Thing = (pen, gem) => {
  // The string and bow are drawn before the stock, which therefore lies across them.
  scratch(pen, svg("M44 6 L84 50 L44 94"), 2.5, "#fff3d0");
  scratch(pen, svg("M44 6 Q6 22 18 50 Q6 78 44 94"), 14, "#3f1d18");
  scratch(pen, svg("M44 6 Q6 22 18 50 Q6 78 44 94"), 8, gold[1]);
  solid(pen, svg("M14 42 H172 L192 56 L184 66 L150 60 H14 Z"), wood, line);
  solid(pen, rounded(74, 30, 66, 18, 4), [gem.main, gem.dark], line);
  for (const x of [86, 98, 110, 122]) scratch(pen, svg(`M${x} 32 V46`), 3, "#ffe39a");
  solid(pen, svg("M2 50 L22 42 V58 Z"), ["#f7fbff", "#8ea0b8"], line);
  solid(pen, svg("M130 60 Q132 84 148 84 L150 76 Q142 74 142 60 Z"), gold, { line: 2.5, depth: 2 });
  stud(pen, 46, 51, 5, gem);
};

const censer: Thing = (pen, gem) => {
  for (const smoke of ["M92 40 Q70 22 96 4", "M108 38 Q134 20 112 2"])
    scratch(pen, svg(smoke), 6, "rgba(230,220,240,.5)");
  for (const leg of both(svg("M56 160 Q38 176 44 196 H62 Q62 180 74 166 Z"), 100)) solid(pen, leg, gold, line);
  for (const ear of both(svg("M36 112 Q6 104 10 76 Q14 62 28 70 Q22 88 44 94 Z"), 100)) solid(pen, ear, gold, line);
  solid(pen, svg("M30 98 H170 Q176 150 140 172 H60 Q24 150 30 98 Z"), gold, line);
  solid(pen, svg("M40 92 Q44 52 100 48 Q156 52 160 92 Z"), [lighter(gem.light, 0.2), gem.dark], line);
  for (const x of [66, 100, 134]) flat(pen, disc(x, 76, 7, 9), "#3a1d20");
  solid(pen, disc(100, 44, 13), gold, line);
  // The lid ends at 92 and the bowl begins at 98; this rim from 90 to 104 closes the gap between
  // them.
  solid(pen, rounded(26, 90, 148, 14, 5), gold, { line: 3, depth: 2 });
  scratch(pen, svg("M58 130 q10 -14 20 0 t20 0 t20 0 t20 0"), 4, "#8a5218");
  stud(pen, 100, 150, 9, gem);
};

const jar: Thing = (pen, { main, dark }) => {
  solid(
    pen,
    svg("M56 44 H144 Q150 58 164 70 Q188 98 176 144 Q168 180 144 190 H56 Q32 180 24 144 Q12 98 36 70 Q50 58 56 44 Z"),
    clay,
    line,
  );
  solid(pen, svg("M50 44 Q50 14 100 12 Q150 14 150 44 Q100 58 50 44 Z"), [main, dark], line);
  // The cord follows the lower edge of the lid and covers the seam where it meets the jar.
  scratch(pen, svg("M52 46 Q100 60 148 46"), 8, "#e9c27a");
  solid(pen, svg("M100 84 L138 122 L100 160 L62 122 Z"), ["#e8583c", "#a32a24"], line);
  scratch(pen, svg("M84 112 H116 M100 104 V142 M88 126 H112 M88 138 Q100 146 114 138"), 5.5, "#ffe9a3");
  flat(pen, svg("M40 84 Q26 110 36 144 Q26 130 26 112 Q28 94 40 84 Z"), "rgba(255,240,210,.55)");
};

const mirror: Thing = (pen, gem) => {
  solid(pen, disc(100, 92, 82), bronze, line);
  scratch(pen, disc(100, 92, 71), 4, "#e9d28a");
  // Twelve petals at steps of 30 degrees, 64 from the middle, lie between the bright face of
  // radius 52 and the ring at 71.
  for (let petal = 0; petal < 12; petal++)
    placed(pen, 100, 92, 1, petal * 30, () => flat(pen, disc(0, -64, 7, 4), "#2d5a50"));
  solid(pen, disc(100, 92, 52), ["#fffef6", "#9ec3cf"], { line: 4, depth: 3 });
  // The streak of light is longer than the face is wide, so it is clipped to the face.
  inside(pen, disc(100, 92, 52), () => flat(pen, polygon(50, 110, 120, 30, 142, 30, 66, 130), "rgba(255,255,255,.7)"));
  for (const [x, y] of [
    [100, 18],
    [26, 92],
    [174, 92],
    [100, 166],
  ] as const)
    stud(pen, x, y, 7, gem);
  scratch(pen, svg("M88 176 Q84 192 74 198 M112 176 Q116 192 126 198"), 6, gem.main);
};

const cauldron: Thing = (pen, gem) => {
  for (const leg of both(svg("M52 142 L44 196 H66 L76 150 Z"), 100)) solid(pen, leg, bronze, line);
  for (const ear of both(svg("M34 60 V16 Q34 8 44 8 H64 Q72 8 72 16 V60 H58 V24 H48 V60 Z"), 100))
    solid(pen, ear, bronze, line);
  solid(pen, svg("M18 56 H182 L170 146 Q100 168 30 146 Z"), bronze, line);
  // The rim lies over both the upper edge of the body and the feet of the handles, so the parts
  // look joined.
  solid(pen, rounded(12, 48, 176, 18, 4), gold, { line: 3, depth: 2 });
  for (const eye of both(svg("M44 94 Q62 78 84 96 Q64 112 44 94 Z"), 100)) solid(pen, eye, gold, { line: 3, depth: 2 });
  for (const x of [64, 136]) flat(pen, disc(x, 95, 6), "#24110c");
  scratch(
    pen,
    svg("M100 76 V112 M84 124 Q100 116 116 124 M60 130 Q72 118 84 134 M140 130 Q128 118 116 134"),
    5,
    "#e9d28a",
  );
  stud(pen, 100, 128, 8, gem);
};

// ---- what goes with them

const lacquer: Thing = (pen, { main }) => {
  solid(pen, svg("M20 44 H80 L74 88 Q50 96 26 88 Z"), ["#3c2c38", "#17101a"], line);
  solid(pen, disc(50, 44, 31, 10), gold, line);
  flat(pen, disc(46, 43, 16, 4), "#fff6cc");
  for (const crack of ["M30 58 L42 68 L38 84", "M70 54 L60 70 L66 82"]) scratch(pen, svg(crack), 3.5, "#ffd16d");
  placed(pen, 70, 30, 1, 32, () => {
    scratch(pen, svg("M0 -28 V8"), 6, main);
    flat(pen, svg("M-6 6 H6 L2 24 H-2 Z"), "#e7b24a");
  });
};

const shards: Thing = (pen, { light, main }) => {
  const pieces = [
    "M10 50 L34 20 L52 44 L30 66 Z",
    "M56 40 L78 16 L92 46 L72 58 Z",
    "M34 72 L58 52 L82 66 L66 92 L40 90 Z",
  ];
  for (const [index, piece] of pieces.entries()) {
    // The middle piece is always clay and the other two follow the quality. The same path is then
    // traced in gold over the dark outline.
    solid(pen, svg(piece), index === 1 ? clay : [lighter(light, 0.5), main], line);
    scratch(pen, svg(piece), 2, "rgba(255,210,110,.9)");
  }
};

const hamper: Thing = (pen, { main, dark }) => {
  scratch(pen, svg("M6 22 Q50 8 94 22"), 7, "#6d3a1d");
  // Each basket is drawn relative to its own x, cords first, so that the lid covers their lower
  // ends at 56.
  for (const x of [28, 72]) {
    scratch(pen, svg(`M${x} 18 L${x - 14} 56 M${x} 18 L${x + 14} 56`), 2.5, "#e9c27a");
    solid(pen, rounded(x - 19, 52, 38, 36, 5), wood, line);
    solid(pen, rounded(x - 21, 48, 42, 11, 4), [main, dark], { line: 2.5, depth: 2 });
    scratch(pen, svg(`M${x - 14} 70 H${x + 14} M${x - 14} 79 H${x + 14}`), 2.5, "#e9c27a");
  }
};

const invitation: Thing = (pen, { main, dark }) =>
  placed(pen, 50, 50, 1, -9, () => {
    // All coordinates count from the card's middle, so the slight turn leaves it centred in its
    // cell.
    solid(pen, rounded(-28, -38, 56, 78, 4), [lighter(main, 0.1), dark], line);
    scratch(pen, rounded(-22, -32, 44, 66, 2), 2.5, "#ffe39a");
    solid(pen, disc(0, -6, 15), gold, { line: 2.5, depth: 2 });
    scratch(pen, svg("M-7 -12 H7 M0 -12 V2 M-7 2 H7"), 3.5, "#8a3a1e");
    scratch(pen, svg("M-10 20 H10"), 3, "#ffe39a");
  });

/**
 * The order of the keys matters: `shelves` takes the first 18, up to the cauldron, and so leaves
 * out the last four. A new object for the shelves has to stand before these four, and the count
 * there has to grow with it.
 */
const things = {
  ...{ cup, coin, pendant, seal, tally, vase, lamp, pitcher, sword, washer, pillow, inkstone, sceptre, crossbow },
  ...{ censer, jar, mirror, cauldron, lacquer, shards, hamper, invitation },
};
/**
 * An object in none of the three sets takes one cell. One that paints over two cells in a
 * direction must be listed, or `fitted` scales it as if it were smaller and it spills out of its
 * place.
 */
const tall = new Set<string>(["vase", "lamp", "pitcher", "sword"]);
const wide = new Set<string>(["washer", "pillow", "inkstone", "sceptre", "crossbow"]);
const large = new Set<string>(["censer", "jar", "mirror", "cauldron"]);
/**
 * Gives width and height in the object's own pixels: a vase has 100 by 200, a pillow 200 by 100, a
 * jar 200 by 200 and a cup 100 by 100.
 */
const spaceOf = (name: string): [number, number] => [
  wide.has(name) || large.has(name) ? 200 : 100,
  tall.has(name) || large.has(name) ? 200 : 100,
];

/** Draws a thing as large as it fits into a room, in its middle. */
function fitted(pen: Pen, name: string, quality: Quality, width: number, height: number): void {
  const [wideness, tallness] = spaceOf(name);
  // The tighter direction decides, so the proportions stay. A vase in 90 by 90 gets min(0.9, 0.45)
  // = 0.45 and is 45 wide, with 22.5 free on both sides. The cast below does not test the name: it
  // must be a key of `things`, which `curioDrawing` tests and `shelves` ensures by taking its
  // names from there.
  const scale = Math.min(width / wideness, height / tallness);
  placed(pen, (width - wideness * scale) / 2, (height - tallness * scale) / 2, scale, 0, () =>
    things[name as keyof typeof things](pen, qualities[quality]),
  );
}

/** A thing on the velvet of its cells, in a frame of its quality. */
const onVelvet =
  (name: string, quality: Quality): Sketch =>
  (pen, width, height) => {
    const { light, main, dark } = qualities[quality];
    const plate = rounded(2, 2, width - 4, height - 4, 10);
    // Based on the longer side, so a piece of one by two cells is lit to its far ends as well.
    flat(
      pen,
      plate,
      radial(pen, width / 2, height * 0.45, Math.max(width, height) * 0.7, darker(main, 0.25), darker(dark, 0.55)),
    );
    inside(pen, plate, () => glow(pen, width / 2, height * 0.4, Math.max(width, height) * 0.5, light, 0.45));
    scratch(pen, plate, 4, darker(dark, 0.4));
    scratch(pen, rounded(4, 4, width - 8, height - 8, 8), 2.5, light);
    // A margin of 12 on all sides keeps the object off the frame: the shift makes it at the top
    // and left, the 24 taken from the size at the bottom and right.
    placed(pen, 12, 12, 1, 0, () => fitted(pen, name, quality, width - 24, height - 24));
  };

/**
 * One cell measures 92 and a gap 3, so two cells make 187, the same as 92 + 3 + 92. A piece
 * therefore also covers the gaps between its cells.
 */
const cellLength = (cells: number): number => 95 * cells - 3;

/** A curio's icon, such as "curio_cup_1", or with "_1x1" behind it how it lies on a hero's grid. */
export function curioDrawing(name: string): Drawing | undefined {
  // "curio_vase_3_1x2" yields vase, 3, 1 and 2. Without the ending, width and height stay
  // undefined together. If the pattern does not match, for instance with a quality of 5, the empty
  // array leaves `thing` undefined and the caller gets undefined instead of an error.
  const [, thing, quality, width, height] = /^curio_([a-z]+)_([0-4])(?:_([12])x([12]))?$/.exec(name) ?? [];
  if (!thing || !(thing in things)) return undefined;
  const tone = Number(quality) as Quality;
  // For the example above this is 92 by 187. The cells come from the name alone and are not
  // compared with `spaceOf`; an object of another shape is simply fitted in the middle.
  if (width) return sized(cellLength(Number(width)), cellLength(Number(height)), onVelvet(thing, tone));
  // The icon has no velvet or frame. `room` is the width of the square here and hides the sketch
  // of the same name.
  return sized(90, 90, (pen, room) => fitted(pen, thing, tone, room, room));
}

// ---- the room

const lamps = [186, 564];

/** Shelves with lit compartments, in which things stand that nobody sells. */
export function shelves(pen: Pen, dice: Dice, x: number, y: number, columns: number, rows: number): void {
  const [width, height] = [104, 118];
  const names = Object.keys(things).slice(0, 18);
  // The frame reaches 12 beyond the grid on all sides, so two columns and eight rows take 232 by
  // 968 and begin 12 left of and above the given point.
  solid(pen, rounded(x - 12, y - 12, columns * width + 24, rows * height + 24, 8), ["#6d3526", "#32150f"], {
    line: 5,
    depth: 5,
  });
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      // Each compartment is 12 smaller than its step of 104 by 118, and the 6 at its start centres
      // it, so 12 pixels of wood remain between neighbours.
      const [left, top] = [x + column * width + 6, y + row * height + 6];
      const compartment = rounded(left, top, width - 12, height - 12, [18, 18, 4, 4]);
      flat(pen, compartment, downwards(pen, top, top + height, "#7a4a24", "#3a1d14", "#22100c"));
      inside(pen, compartment, () => {
        glow(pen, left + width / 2, top + 8, 62, "#ffc46a", 0.55);
        // The object gets 56 by 82 in a compartment of 92 by 106. The dice are asked twice for
        // each compartment, first for the object and then for its quality, so another number of
        // rows or columns changes what the next shelf shows.
        placed(pen, left + 18, top + 22, 1, 0, () =>
          fitted(pen, dice.pick(names), dice.pick([0, 1, 2, 3, 4]), width - 48, height - 36),
        );
        // A dark veil over the finished compartment pushes the goods into the background. The
        // rectangle is larger than the compartment, and the clip holds it back.
        pen.fillStyle = "rgba(40,16,12,.28)";
        pen.fillRect(left, top, width, height);
      });
    }
}

/** The window is a full moon, with bamboo before the real one. */
function moonWindow(pen: Pen, x: number, y: number, radius: number): void {
  solid(pen, disc(x, y, radius + 14), ["#8a4a30", "#3f1c14"], { line: 5, depth: 6 });
  const opening = disc(x, y, radius);
  flat(pen, opening, downwards(pen, y - radius, y + radius, "#16284a", "#2f5377", "#6f97a6"));
  // Moon and bamboo are clipped to the opening; the stems and leaves run beyond it and would
  // otherwise cross the frame.
  inside(pen, opening, () => {
    glow(pen, x + 24, y - 26, 80, "#fff4cf", 0.8);
    flat(pen, disc(x + 24, y - 26, 27), "#fff8dd");
    for (const [stem, lean] of [
      [-52, 5],
      [-30, -3],
      [58, -6],
    ] as const) {
      scratch(pen, svg(`M${x + stem} ${y + radius} L${x + stem + lean * 4} ${y - radius}`), 7, "#17303a");
      // The leaves climb from 70 below the middle to 70 above it and point to alternate sides. The
      // share of `lean` in x lets them follow the slanting stem.
      for (let leaf = 0; leaf < 6; leaf++)
        placed(pen, x + stem + lean * (leaf * 0.6), y + 70 - leaf * 28, 1, leaf % 2 ? 35 : 145, () =>
          flat(pen, svg("M0 0 Q18 -7 36 0 Q18 6 0 0 Z"), "#1d3b44"),
        );
    }
  });
}

export function lantern(pen: Pen, x: number, y: number): void {
  // The cord hangs from the upper edge of the picture, so `y` has to be well over 30 for it to
  // show.
  scratch(pen, svg(`M${x} 0 V${y - 30}`), 4, "#2a120e");
  glow(pen, x, y, 150, "#ffb450", 0.5);
  solid(pen, disc(x, y, 36, 30), ["#ffe9a8", "#ee8a3a"], { line: 3, depth: 4, lineColor: "#5a2416" });
  // The ribs are ellipses of the lantern's full height. A width of 0 folds one into the straight
  // line down the middle.
  for (const rib of [-18, 0, 18]) scratch(pen, disc(x, y, Math.abs(rib), 30), 2, "rgba(140,50,20,.4)");
  for (const edge of [-33, 27]) solid(pen, rounded(x - 18, y + edge, 36, 8, 3), wood, { line: 2, depth: 1 });
  scratch(pen, svg(`M${x} ${y + 36} V${y + 66}`), 6, "#c8402c");
}

const room: Sketch = (pen, width, height) => {
  // Both shelves draw from the same dice, one after the other, so the right one continues where
  // the left one stopped instead of repeating it.
  const dice = new Dice("collector");
  pen.fillStyle = downwards(pen, 0, height, "#2a1216", "#4a2320", "#3a1a1a", "#1d0d12");
  pen.fillRect(0, 0, width, height);
  for (let x = 0; x < width; x += 50) scratch(pen, svg(`M${x} 0 V${height}`), 2, "rgba(255,190,120,.05)");
  // At a width of 750 the frames cover 2 to 234 and 516 to 748, which leaves the middle free for
  // the window, from 257 to 493 with its frame.
  shelves(pen, dice, 14, 440, 2, 8);
  shelves(pen, dice, width - 222, 440, 2, 8);
  moonWindow(pen, width / 2, 388, 104);
  // The two places, 186 and 564, are mirror images only about 375, so they suit a width of 750.
  for (const x of lamps) lantern(pen, x, 334);
  const floor = height - 300;
  pen.fillStyle = downwards(pen, floor, height, "#5a2c20", "#2a1210");
  pen.fillRect(0, floor, width, 300);
  flat(pen, disc(width / 2, floor + 150, 330, 90), "#24504c");
  scratch(pen, disc(width / 2, floor + 150, 312, 80), 5, "#d9a860");
  scratch(pen, disc(width / 2, floor + 150, 240, 56), 3, "rgba(217,168,96,.6)");
  // Comes last and lies thinly over shelves, window and carpet, so that they share one warm light.
  glow(pen, width / 2, height * 0.5, 420, "#ffb864", 0.16);
};

/** Rosewood with brass at the corners. */
const cabinet: Sketch = (pen, width, height) => {
  solid(pen, rounded(3, 3, width - 6, height - 6, 12), ["#8a4630", "#43190f"], {
    line: 3,
    depth: 4,
    lineColor: "#1d0a08",
  });
  flat(pen, rounded(15, 15, width - 30, height - 30, 6), "#12211f");
  scratch(pen, rounded(14, 14, width - 28, height - 28, 6), 2.5, "#d9a860");
  // Drawn for the upper left and turned about the picture's corners for the rest. At the upper
  // right a quarter turn carries (3, 3) to 3 left of the edge and 3 below it, so each corner lies
  // equally far inside.
  const corner = svg("M3 26 V14 Q3 3 14 3 H26 L20 10 H14 Q10 10 10 14 V20 Z");
  for (const [x, y, turn] of [
    [0, 0, 0],
    [width, 0, 90],
    [width, height, 180],
    [0, height, 270],
  ] as const)
    placed(pen, x, y, 1, turn, () => solid(pen, corner, gold, { line: 1.5, depth: 1 }));
};

const velvet =
  (top: string, bottom: string, rim: string, alpha = 1): Sketch =>
  (pen, width, height) => {
    const cell = rounded(2, 2, width - 4, height - 4, 8);
    // Set before the first fill, so that the cell, its rim and the dot all become equally
    // see-through. The two cells with 0.85 let a little of what lies beneath them shine through.
    pen.globalAlpha = alpha;
    flat(pen, cell, downwards(pen, 0, height, top, bottom));
    scratch(pen, cell, 2.5, rim);
    flat(pen, disc(width / 2, height / 2, 3), rim);
  };

/** An arched place in the cabinet, with a lamp of its own. */
const niche: Sketch = (pen, width, height) => {
  const arch = rounded(4, 4, width - 8, height - 8, [width * 0.3, width * 0.3, 10, 10]);
  solid(pen, arch, ["#8a4630", "#3d170f"], { line: 3, depth: 4, lineColor: "#1d0a08" });
  // Inset 11 further than the arch, with slightly smaller upper radii, so that the wood keeps a
  // similar breadth round the curve.
  const hollow = rounded(15, 15, width - 30, height - 30, [width * 0.26, width * 0.26, 6, 6]);
  flat(pen, hollow, downwards(pen, 0, height, "#3a5a52", "#18302c", "#0e1a19"));
  inside(pen, hollow, () => glow(pen, width / 2, 14, width * 0.62, "#ffc46a", 0.6));
  scratch(pen, hollow, 2.5, "#d9a860");
  // The ledge has a fixed height, unlike the arch, so the picture must be clearly taller than 153
  // for it to lie inside.
  solid(pen, rounded(22, 144, width - 44, 9, 4), gold, { line: 2, depth: 1 });
};

/** The cells that a shape takes. */
const shape =
  (columns: number, rows: number): Sketch =>
  (pen, width, height) => {
    const size = 16;
    // Centres the shape: two columns and one row in 40 by 40 start at (4, 12). Each square is 13
    // wide in a step of 16, which leaves a gap of 3 between neighbours.
    const [left, top] = [(width - columns * size) / 2, (height - rows * size) / 2];
    for (let row = 0; row < rows; row++)
      for (let column = 0; column < columns; column++)
        solid(pen, rounded(left + column * size + 1, top + row * size + 1, size - 3, size - 3, 3), gold, {
          line: 1.5,
          depth: 1,
        });
  };

/**
 * The shapes are given as columns, then rows, so the second lies flat and the third stands
 * upright. Two squares need 32 of the 40 pixels; a third would need 48 and no longer fit.
 */
export const curioDrawings: Record<string, Drawing> = {
  img_gdgg1: sized(40, 40, shape(1, 1)),
  img_gdgg2: sized(40, 40, shape(2, 1)),
  img_gdgg3: sized(40, 40, shape(1, 2)),
  img_gdgg4: sized(40, 40, shape(2, 2)),
};

/**
 * These have no size bound to them and work from the width and height they are called with.
 * `velvet` is called at once for each of its three entries and returns the sketch that is stored.
 */
export const curioSketches: Record<string, Sketch> = {
  bg_cangbao: room,
  di_gudonggui: cabinet,
  di_shoucangcao: niche,
  di_gudongge: velvet("#2a4a45", "#1a302e", "rgba(217,168,96,.55)"),
  di_kefang: velvet("#9be06a", "#3f9a4a", "#f2ffd0", 0.85),
  di_bukefang: velvet("#ff8a6a", "#b52c25", "#ffe0d0", 0.85),
};
