/*
 * Paints treasures, containers, tools and ornaments as glyphs for the same square of about 100 by
 * 100 that the other item modules use. Shapes are stacked from back to front, and many pieces
 * exist to hide the seam between two earlier ones, so moving a call changes the picture. Coins,
 * tickets, tokens, seals, talismans and cards come from factories in `./marked`, which are called
 * once at load with their plain settings. `keyOf` is exported as well, for keys of other metals.
 * The record at the end joins both kinds under the names other modules use.
 */
import {
  clear,
  cord,
  darker,
  disc,
  flat,
  inside,
  lighter,
  linear,
  mirrored,
  polygon,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Glyph, inks, tilted } from "./Glyph";
import { cardOf, coinOf, sealOf, shine, talismanOf, ticketOf, tokenOf } from "./marked";

const ingot: Glyph = pen => {
  solid(pen, disc(50, 42, 24, 20), [lighter(inks.gold, 0.7), "#f5b53a"], { depth: 5 });
  // The boat-shaped front covers the lower part of the ball: the ball spans y 22 to 62, and the
  // rim crosses the middle at y 50.
  solid(
    pen,
    svg("M4 34 Q14 48 50 50 Q86 48 96 34 Q98 76 66 82 L34 82 Q2 76 4 34 Z"),
    [lighter(inks.gold, 0.45), "#e8932a"],
    {
      depth: 6,
    },
  );
  scratch(pen, svg("M12 48 Q22 58 50 58"), 4, "rgba(255,255,235,.85)");
  shine(pen, 42, 32, 10);
};

const jade: Glyph = (pen, { main }) => {
  // Red is swapped for a green, so a jade never appears in `inks.red`. The facets below must use
  // `color`, not `main`, or their shade would belong to the wrong stone.
  const color = main === inks.red ? "#4cc9a2" : main;
  solid(pen, polygon(50, 6, 86, 32, 74, 84, 26, 84, 14, 32), color, { depth: 4 });
  // Facets are see-through white or dark layers over the one base colour, so they suit any tint.
  // They meet at 50, 44; the left side is the brightest and the lower right is darkened.
  flat(pen, polygon(50, 6, 86, 32, 50, 44), clear("#ffffff", 0.25));
  flat(pen, polygon(50, 6, 14, 32, 50, 44), clear("#ffffff", 0.5));
  flat(pen, polygon(86, 32, 74, 84, 50, 44), clear(darker(color, 0.6), 0.25));
  scratch(pen, svg("M14 32 L50 44 L86 32 M50 44 L26 84 M50 44 L74 84"), 2, "rgba(255,255,255,.6)");
  shine(pen, 34, 28, 10);
};

const gem: Glyph = (pen, { main }) => {
  solid(pen, polygon(26, 16, 74, 16, 94, 42, 50, 92, 6, 42), main, { depth: 4 });
  flat(pen, polygon(26, 16, 36, 42, 6, 42), clear("#ffffff", 0.5));
  flat(pen, polygon(26, 16, 50, 16, 36, 42), clear("#ffffff", 0.25));
  flat(pen, polygon(64, 42, 94, 42, 50, 92), clear(darker(main, 0.6), 0.3));
  flat(pen, polygon(74, 16, 94, 42, 64, 42), clear(darker(main, 0.4), 0.2));
  // The edge lines come after the facets and cover their seams, so both must share the same corner
  // points.
  scratch(pen, svg("M6 42 L94 42 M26 16 L36 42 L50 92 L64 42 L74 16 M36 42 L50 16 L64 42"), 2, "rgba(255,255,255,.55)");
  shine(pen, 30, 30, 11);
};

const crystal: Glyph = (pen, { main }) => {
  // Inside this glyph the name hides the puzzle-piece glyph `shard` further down. `x` is the
  // middle of the foot, `width` is half the full width, and `lean` moves just the tip and
  // shoulders.
  const shard = (x: number, top: number, width: number, foot: number, lean: number) => {
    // For 26, 36, 11, 84, -8 the tip is at 18, 36, the shoulders at 29 and 7 on y 54, and the feet
    // at 37 and 15 on y 84.
    const body = polygon(
      x + lean,
      top,
      x + width + lean,
      top + 18,
      x + width,
      foot,
      x - width,
      foot,
      x - width + lean,
      top + 18,
    );
    solid(pen, body, main, { depth: 3 });
    // A pale layer over the left half; its extra point, 1 right of and 24 below the tip, makes the
    // ridge.
    flat(
      pen,
      polygon(x + lean, top, x + lean + 1, top + 24, x, foot, x - width, foot, x - width + lean, top + 18),
      "rgba(255,255,255,.35)",
    );
  };
  shard(26, 36, 11, 84, -8);
  shard(76, 30, 12, 84, 9);
  // The tallest one goes last, to stand in front of the two that lean away.
  shard(50, 6, 16, 88, 0);
  // The rock covers the flat feet at y 84 and 88, so it has to follow the crystals.
  solid(pen, svg("M8 84 Q20 72 34 80 Q50 74 66 80 Q82 72 92 84 Q80 96 50 95 Q20 96 8 84 Z"), inks.stone, { depth: 3 });
};

/**
 * `main` is never painted here; it just decides whether the nuggets are gold, when it is
 * `inks.red`, or take the tint's `metal`.
 */
const ore: Glyph = (pen, { metal, main }) => {
  solid(pen, polygon(20, 30, 48, 10, 82, 26, 94, 62, 70, 90, 28, 88, 6, 62), "#8c8790", { depth: 6 });
  scratch(pen, svg("M20 30 L44 46 L82 26 M44 46 L38 88 M44 46 L94 62"), 2.4, "rgba(40,30,60,.35)");
  // The nuggets share one five-cornered outline scaled by `size`. For 64, 52, 16 the corners are
  // 64, 36; 80, 50; 70.4, 68; 52.8, 61.6 and 48, 48.
  for (const [x, y, size] of [
    [34, 62, 13],
    [64, 52, 16],
    [54, 26, 9],
  ])
    solid(
      pen,
      polygon(x, y - size, x + size, y - 2, x + size * 0.4, y + size, x - size * 0.7, y + size * 0.6, x - size, y - 4),
      main === inks.red ? inks.gold : metal,
      {
        line: 3,
        depth: 2,
      },
    );
};

/**
 * The metal is fixed when the glyph is made and the tint's own `metal` is left unread; `main`
 * colours the stone in the bow.
 */
export const keyOf =
  (metal: string): Glyph =>
  (pen, { main }) =>
    tilted(pen, 45, () => {
      cord(pen, svg("M50 44 L50 98"), 9, metal);
      solid(pen, rounded(52, 74, 18, 9, 2), metal, { depth: 2 });
      solid(pen, rounded(52, 89, 13, 9, 2), metal, { depth: 2 });
      const bow = svg(
        "M50 -2 Q62 -2 64 10 Q78 10 78 24 Q78 38 62 38 Q58 48 50 48 Q42 48 38 38 Q22 38 22 24 Q22 10 36 10 Q38 -2 50 -2 Z",
      );
      // The bow reaches y 48 and covers the top of the shaft at 44.
      solid(pen, bow, metal, { depth: 4 });
      solid(pen, disc(50, 23, 11), main, { line: 3, depth: 3 });
      flat(pen, disc(46, 19, 3), "#fff");
    });

const scroll: Glyph = (pen, { main }) =>
  tilted(pen, -12, () => {
    solid(pen, rounded(18, 18, 64, 64, 3), inks.paper, { depth: 4 });
    scratch(pen, svg("M30 38 L70 38 M30 50 L70 50 M30 62 L56 62"), 4, "#c79a66");
    solid(pen, disc(66, 64, 7), inks.red, { line: 0, depth: 0 });
    // The rollers cover the paper's ends: the upper spans y 10 to 25 over the edge at 18, the
    // lower 76 to 91 over the edge at 82. The gold rod is longer, so its tips show on both sides.
    for (const y of [10, 76]) {
      solid(pen, rounded(6, y + 2, 88, 11, 5), inks.gold, { depth: 2 });
      solid(pen, rounded(14, y, 72, 15, 6), main, { depth: 3 });
    }
  });

const book: Glyph = (pen, { main, second }) =>
  tilted(pen, -10, () => {
    // Back cover, pages and front cover end at x 86, 83 and 80. Painted in this order, 3 units of
    // pages and 3 of back cover stay visible on the right.
    solid(pen, rounded(20, 14, 66, 78, 5), "#8a4a35", { depth: 0 });
    solid(pen, rounded(20, 12, 63, 73, 4), inks.paper, { line: 2, depth: 0 });
    solid(pen, rounded(14, 8, 66, 76, 5), main, { depth: 4 });
    flat(pen, rounded(14, 8, 13, 76, 4), clear(darker(main, 0.6), 0.35));
    scratch(pen, svg("M27 20 L14 20 M27 34 L14 34 M27 58 L14 58 M27 72 L14 72"), 2.4, "#fff0c0");
    solid(pen, rounded(42, 16, 25, 50, 2), inks.paper, { line: 2.4, depth: 0 });
    scratch(pen, svg("M54 24 L54 30 M54 38 L54 44 M54 52 L54 58"), 6, "#6b4034");
    scratch(pen, svg("M34 76 L74 76"), 2.4, second);
  });

const letterPaper: Glyph = (pen, { main }) =>
  tilted(pen, -8, () => {
    solid(pen, rounded(6, 22, 88, 60, 6), "#fff6e0", { depth: 3 });
    solid(pen, svg("M8 25 L92 25 L50 60 Z"), "#fbe6bf", { line: 3, depth: 2 });
    // The seal, with radius 12 around y 56, covers the tip of the flap at y 60.
    solid(pen, disc(50, 56, 12), main, { line: 3, depth: 3 });
    solid(pen, star(50, 56, 6, 3), inks.gold, { line: 0, depth: 0 });
  });

const redPacket: Glyph = pen =>
  tilted(pen, 8, () => {
    solid(pen, rounded(20, 4, 60, 90, 7), "#e63b30", { depth: 4 });
    solid(pen, svg("M20 12 Q20 4 28 4 L72 4 Q80 4 80 12 L80 30 Q50 52 20 30 Z"), "#f15a44", { line: 2.5, depth: 2 });
    solid(pen, disc(50, 42, 14), inks.gold, { line: 3, depth: 3 });
    // The square mark, 10 wide, is centred on the gold disc: 45 + 5 = 50 and 37 + 5 = 42.
    flat(pen, rounded(45, 37, 10, 10, 1), "#c2461f");
    scratch(pen, svg("M32 78 q6 -10 12 0 q6 -10 12 0 q6 -10 12 0"), 3, "#ffc85e");
  });

const chest: Glyph = (pen, { main, second }) => {
  solid(pen, rounded(8, 46, 84, 42, 6), main, { depth: 5 });
  const lid = svg("M8 50 Q6 14 30 14 L70 14 Q94 14 92 50 Z");
  solid(pen, lid, lighter(main, 0.15), { depth: 5 });
  // The line runs from x 6 to 94, past the curved sides of the lid, so it is painted within the
  // lid's outline.
  inside(pen, lid, () => scratch(pen, svg("M6 32 L94 32"), 2.4, "rgba(60,20,30,.3)"));
  // The bands run unbroken from y 13 to 88 across lid and body, so both must be there already. The
  // strap then hides the seam, and the lock goes over the strap.
  for (const x of [18, 70]) solid(pen, rounded(x, 13, 12, 75, 3), inks.gold, { line: 3, depth: 2 });
  solid(pen, rounded(6, 44, 88, 9, 3), inks.gold, { line: 3, depth: 2 });
  solid(pen, svg("M38 40 L62 40 L62 58 Q62 68 50 70 Q38 68 38 58 Z"), second, { depth: 3 });
  flat(pen, svg("M50 48 a4.5 4.5 0 0 1 2.5 8 l1.5 7 l-8 0 l1.5 -7 a4.5 4.5 0 0 1 2.5 -8 Z"), "#5a2c20");
};

const openChest: Glyph = (pen, { main }) => {
  solid(pen, svg("M10 40 Q4 6 28 4 L72 4 Q96 6 90 40 Z"), darker(main, 0.12), { depth: 4 });
  flat(pen, svg("M16 40 Q12 14 30 12 L70 12 Q88 14 84 40 Z"), darker(main, 0.5));
  // The glow goes from fully clear at y 6 to almost solid at y 50, so it seems to rise from the
  // contents. It is painted over the dark inside of the lid but before the coins.
  pen.fillStyle = linear(pen, [0, 6, 0, 50], "rgba(255,236,150,0)", "rgba(255,236,150,.95)");
  pen.fill(svg("M18 46 L15 13 L85 13 L82 46 Z"));
  for (const [x, y] of [
    [30, 42],
    [46, 36],
    [62, 40],
    [74, 44],
  ])
    solid(pen, disc(x, y, 11, 9), inks.gold, { line: 3, depth: 2 });
  // The body starts at y 48 and cuts off the lower edges of the coins, which reach 51 to 53 in
  // three cases, so they look sunk into the chest.
  solid(pen, rounded(8, 48, 84, 42, 6), main, { depth: 5 });
  for (const x of [18, 70]) solid(pen, rounded(x, 47, 12, 43, 3), inks.gold, { line: 3, depth: 2 });
  solid(pen, rounded(6, 45, 88, 9, 3), inks.gold, { line: 3, depth: 2 });
};

const bag: Glyph = (pen, { main, second }) => {
  solid(pen, svg("M30 34 Q4 56 10 78 Q16 94 50 94 Q84 94 90 78 Q96 56 70 34 Z"), main, { depth: 7 });
  solid(pen, svg("M28 8 Q38 18 50 10 Q62 18 72 8 Q74 22 66 34 L34 34 Q26 22 28 8 Z"), main, { depth: 4 });
  // The cord covers the line around y 34 where the neck meets the sack.
  cord(pen, svg("M30 35 Q50 42 70 35"), 6, inks.gold);
  solid(pen, disc(50, 64, 16), second, { line: 3, depth: 3 });
  flat(pen, rounded(44, 58, 12, 12, 1), "#a35a2a");
};

const gift: Glyph = (pen, { main, second }) => {
  solid(pen, rounded(14, 42, 72, 50, 5), main, { depth: 5 });
  solid(pen, rounded(8, 28, 84, 20, 5), lighter(main, 0.2), { depth: 4 });
  // Runs from y 28 to 92, the full height of lid and box together, so it has to follow both.
  solid(pen, rounded(42, 28, 16, 64, 2), second, { line: 2.5, depth: 2 });
  const loop = svg("M50 28 Q16 28 20 10 Q28 -2 50 24 Z");
  for (const part of [loop, mirrored(loop)]) solid(pen, part, second, { depth: 3 });
  // The knot hides the ends of the two loops, at y 24 and 28.
  solid(pen, disc(50, 25, 7), second, { line: 3, depth: 2 });
};

const shard: Glyph = (pen, { main }) => {
  // One closed outline with knobs at the top and right and notches at the bottom and left.
  const piece = svg(
    "M20 26 L42 26 Q36 10 50 8 Q64 10 58 26 L82 26 L82 48 Q98 42 98 56 Q98 70 82 64 L82 90 L58 90 Q64 74 50 74 Q36 74 42 90 L20 90 L20 66 Q36 72 36 58 Q36 44 20 50 Z",
  );
  solid(pen, piece, main, { depth: 6 });
  shine(pen, 32, 36, 9);
};

const medal: Glyph = (pen, { main }) => {
  const band = svg("M30 4 L50 4 L62 44 L44 48 Z");
  // The ribbons come first so that the medal covers their lower ends.
  for (const part of [band, mirrored(band)]) solid(pen, part, main, { depth: 3 });
  solid(pen, star(50, 64, 33, 27, 12), inks.gold, { depth: 3 });
  solid(pen, disc(50, 64, 20), "#ffde7e", { line: 2.4, lineColor: "#b06a1c", depth: 3 });
  solid(pen, star(50, 64, 12, 5.5), "#e98a26", { line: 0, depth: 1 });
};

const cup: Glyph = pen => {
  const handle = svg("M26 18 Q2 16 10 38 Q16 52 34 50");
  // The handles end inside the bowl, at 26, 18 and 34, 50, and the bowl painted next hides those
  // ends.
  for (const part of [handle, mirrored(handle)]) cord(pen, part, 6, inks.gold);
  solid(pen, svg("M22 10 L78 10 Q80 56 56 62 L56 74 L44 74 L44 62 Q20 56 22 10 Z"), inks.gold, { depth: 6 });
  solid(pen, rounded(28, 74, 44, 16, 5), inks.red, { depth: 3 });
  solid(pen, star(50, 34, 13, 6), "#fff3c0", { line: 2.5, depth: 1 });
};

const bell: Glyph = (pen, { main }) => {
  // The clapper starts at y 72 and the bell ends at 74, so the bell must be painted over it.
  solid(pen, disc(50, 82, 10), inks.gold, { depth: 2 });
  solid(pen, svg("M50 10 Q74 14 76 46 Q78 66 90 74 L10 74 Q22 66 24 46 Q26 14 50 10 Z"), inks.gold, { depth: 6 });
  scratch(pen, svg("M25 50 Q50 58 75 50"), 5, main);
  solid(pen, rounded(42, 2, 16, 12, 6), main, { line: 3, depth: 2 });
};

const mirror: Glyph = (pen, { main }) => {
  solid(pen, rounded(43, 70, 14, 30, 6), main, { depth: 3 });
  // Eight points are 45 degrees apart; the turn of 22.5 is half of that, which puts a notch where
  // a point would otherwise be.
  solid(pen, star(50, 40, 42, 37, 8, 22.5), inks.gold, { depth: 4 });
  solid(pen, disc(50, 40, 28), ["#f4fdff", "#86c1ec"], { line: 3, depth: 4 });
  scratch(pen, svg("M34 44 L52 22 M44 52 L64 28"), 5, "rgba(255,255,255,.85)");
};

const lantern: Glyph = pen => {
  cord(pen, svg("M50 0 L50 12"), 4, inks.gold, 3);
  solid(pen, svg("M50 14 Q92 14 92 44 Q92 74 50 74 Q8 74 8 44 Q8 14 50 14 Z"), "#f04e38", { depth: 6 });
  // Two ellipses of equal height but widths 14 and 30 give four curved ribs, which makes the body
  // look round.
  for (const width of [14, 30]) scratch(pen, disc(50, 44, width, 30), 2.4, "rgba(120,15,15,.4)");
  flat(pen, disc(50, 46, 18, 16), "rgba(255,226,130,.45)");
  // The caps span y 9 to 19 and 70 to 80, and so cover the body's ends at 14 and 74.
  for (const y of [9, 70]) solid(pen, rounded(32, y, 36, 10, 3), inks.gold, { line: 3, depth: 2 });
  scratch(pen, svg("M42 82 L40 98 M50 82 L50 100 M58 82 L60 98"), 4, "#f7b73f");
};

const drum: Glyph = (pen, { main }) => {
  solid(pen, svg("M10 34 L90 34 Q98 56 90 80 Q50 98 10 80 Q2 56 10 34 Z"), main, { depth: 6 });
  solid(pen, disc(50, 34, 41, 16), "#fff2d6", { depth: 4 });
  // The studs follow a curve like the front of the drumhead: the middle one sits at 56 + 6 = 62,
  // while for x 14 the square is 0.81 and the height about 57.1.
  for (const x of [14, 32, 50, 68, 86]) flat(pen, disc(x, 56 + 6 * (1 - ((x - 50) / 40) ** 2), 3.6), inks.gold);
  cord(pen, svg("M62 32 L90 4"), 6, inks.wood, 3);
  solid(pen, disc(60, 33, 7), inks.red, { line: 3, depth: 2 });
};

const flute: Glyph = (pen, { main }) =>
  tilted(pen, 45, () => {
    // The tube is 112 long, more than the side of the square, and relies on the tilt of 45 degrees
    // to lie along the diagonal.
    solid(pen, rounded(42, -10, 16, 112, 7), "#8ed16c", { depth: 4 });
    for (const y of [14, 58]) solid(pen, rounded(40, y, 20, 7, 3), inks.gold, { line: 3, depth: 1 });
    for (const y of [30, 40, 50, 72, 82]) flat(pen, disc(50, y, 3.4), "#2e5a35");
    cord(pen, svg("M50 100 Q64 104 62 116"), 4, main, 3);
  });

const flag: Glyph = (pen, { main, second }) => {
  cord(pen, svg("M20 6 L20 98"), 6, inks.wood);
  // The cloth begins at x 22 and overlaps the pole, so no gap opens between them.
  solid(pen, svg("M22 10 Q46 0 62 12 Q78 22 94 12 L94 58 Q76 70 60 58 Q44 48 22 60 Z"), main, { depth: 5 });
  solid(pen, star(56, 35, 13, 6), second, { line: 2.5, depth: 1 });
  solid(pen, disc(20, 5, 6), inks.gold, { line: 3, depth: 2 });
};

const hourglass: Glyph = (pen, { main }) => {
  solid(pen, svg("M26 14 L74 14 Q74 40 56 50 Q74 60 74 86 L26 86 Q26 60 44 50 Q26 40 26 14 Z"), "#d7efff", {
    depth: 4,
  });
  // Both heaps of sand are in one path, the upper and the lower as separate closed parts.
  flat(pen, svg("M33 30 L67 30 Q62 42 50 48 Q38 42 33 30 Z M31 84 Q36 68 50 66 Q64 68 69 84 Z"), "#f2b04a");
  scratch(pen, svg("M50 48 L50 68"), 3, "#f2b04a");
  // The plates span y 5 to 18 and 83 to 96, covering the cut ends of the glass at 14 and 86.
  for (const y of [5, 83]) solid(pen, rounded(16, y, 68, 13, 5), main, { depth: 3 });
};

const compass: Glyph = (pen, { main }) => {
  solid(pen, star(50, 50, 46, 43, 8, 22.5), inks.wood, { depth: 4 });
  solid(pen, disc(50, 50, 34), inks.gold, { line: 3, depth: 3 });
  solid(pen, disc(50, 50, 25), "#fff6dc", { line: 2.5, depth: 3 });
  tilted(pen, 35, () => {
    // The two halves of the needle share the base from 42 to 58 at y 50 and are tilted together,
    // so they stay in one line. The pin painted afterwards covers their middle.
    solid(pen, polygon(50, 22, 58, 50, 42, 50), main, { line: 2.5, depth: 0 });
    solid(pen, polygon(50, 78, 58, 50, 42, 50), "#6b7899", { line: 2.5, depth: 0 });
  });
  flat(pen, disc(50, 50, 4), inks.gold);
};

const cauldron: Glyph = (pen, { main }) => {
  // The legs start at y 70, behind the belly, which is painted later and hides their tops.
  for (const x of [24, 64]) solid(pen, svg(`M${x} 70 l14 0 l-3 26 l-8 0 Z`), "#a8743a", { depth: 2 });
  for (const x of [14, 70]) solid(pen, rounded(x, 14, 16, 24, 6), "#c9964c", { depth: 3 });
  solid(pen, svg("M8 38 L92 38 Q96 82 50 84 Q4 82 8 38 Z"), ["#f0cf84", "#a26a34"], { depth: 6 });
  solid(pen, rounded(4, 32, 92, 12, 5), "#e0b058", { depth: 3 });
  scratch(pen, svg("M24 60 q7 -9 13 0 q7 9 13 0 q7 -9 13 0 q7 9 13 0"), 4, "#8a5226");
  // The flame's foot is at y 34, on the rim that spans 32 to 44, so it must come after the rim.
  solid(pen, svg("M50 34 Q34 28 42 14 Q48 18 48 10 Q50 2 56 0 Q54 10 62 16 Q68 28 50 34 Z"), main, {
    line: 3,
    depth: 3,
  });
};

const orb: Glyph = (pen, { main, second }) => {
  solid(pen, svg("M22 74 Q50 90 78 74 L86 94 L14 94 Z"), inks.gold, { depth: 3 });
  // The ball reaches y 82 and covers the upper edge of the stand, which starts at 74 on both
  // sides.
  solid(pen, disc(50, 44, 38), main, { depth: 7 });
  scratch(pen, svg("M26 52 Q36 30 54 42 Q70 54 78 38"), 6, clear(second, 0.7));
  flat(pen, disc(36, 26, 10, 6, -35), "rgba(255,255,255,.85)");
};

const lamp: Glyph = (pen, { main }) => {
  solid(pen, svg("M14 56 Q18 42 50 42 Q74 42 96 30 Q92 62 64 72 L36 72 Q16 70 14 56 Z"), inks.gold, { depth: 5 });
  solid(pen, rounded(34, 72, 34, 14, 4), main, { depth: 3 });
  solid(pen, svg("M94 28 Q84 16 92 2 Q104 14 94 28 Z"), "#ff9a3c", { line: 3, depth: 2 });
  cord(pen, svg("M18 54 Q0 46 8 34 Q16 26 24 42"), 5, inks.gold, 3);
};

const wheel: Glyph = (pen, { main, second }) => {
  solid(pen, disc(50, 50, 45), inks.gold, { depth: 4 });
  for (let part = 0; part < 8; part++) {
    // An eighth of a circle with radius 36: from straight up to 45 degrees, where 36 * sin 45 is
    // about 25.5, hence the end at 75.5, 24.5.
    const slice = svg("M50 50 L50 14 A36 36 0 0 1 75.5 24.5 Z");
    pen.save();
    // A canvas turns about its origin, so the middle is moved there and back again. Saving and
    // restoring around each slice keeps the turns from adding up.
    pen.translate(50, 50);
    pen.rotate((part * Math.PI) / 4);
    pen.translate(-50, -50);
    // Odd slices take `main`, even ones `second`. Eight is even, so slices 7 and 0 differ as well;
    // an odd number of slices would put two alike side by side.
    flat(pen, slice, part % 2 ? main : second);
    pen.restore();
  }
  solid(pen, disc(50, 50, 11), inks.red, { line: 3, depth: 3 });
  // Painted outside the turns, so the pointer stays at the top, aiming down at y 18.
  solid(pen, polygon(50, 18, 60, 2, 40, 2), inks.red, { line: 3, depth: 2 });
};

/**
 * Called without a mark or colour of their own, apart from the token, which is given one.
 */
const [coin, ticket, token, seal] = [coinOf(), ticketOf(), tokenOf("令"), sealOf()];
const [talisman, card, key] = [talismanOf(), cardOf(), keyOf(inks.gold)];

/**
 * Some keys differ from the constants behind them: `letter`, `packet` and `chestopen`. Callers
 * depend on the keys.
 */
export const treasures = {
  ...{ coin, ingot, jade, gem, crystal, ore, key, ticket, scroll, book, letter: letterPaper, packet: redPacket },
  ...{ chest, chestopen: openChest, bag, gift, card, shard, token, seal, medal, cup, bell, mirror, lantern, drum },
  ...{ flute, talisman, flag, hourglass, compass, cauldron, orb, lamp, wheel },
} satisfies Record<string, Glyph>;
