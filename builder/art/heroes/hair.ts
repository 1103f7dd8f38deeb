/*
 * Paints a hero's hair in two passes, so that the head can be drawn between them. The back pass
 * belongs to the rearmost part of the figure and lies under torso and face; the front pass follows
 * the face and goes under the headgear. The words in the look choose shapes from two tables,
 * except for a beast, which gets a mane and a pelt whatever its words say. Coordinates are
 * absolute in the space shared with the other parts, with x = 100 as the middle of the head.
 */
import { clear, darker, disc, flat, inside, lighter, mirrored, type Pen, rounded, scratch, solid, svg } from "../brush";
import { outline } from "./face";
import type { Look } from "./Look";

/**
 * Left-hand shapes are mirrored around this x, so 40 on the left answers to 160 on the right.
 */
const middle = 100;
type Path = ReturnType<typeof svg>;

/**
 * A mass of hair, filled from a lighter to a darker tone of one colour inside the common outline.
 * Big masses ask for a depth of 6 to 8, thin side strands for 3.
 */
const lock = (pen: Pen, path: Path, color: string, depth = 5): void =>
  solid(pen, path, [lighter(color, 0.2), darker(color, 0.08)], {
    line: 3.2,
    lineColor: outline,
    depth,
    light: 0.25,
    shade: 0.22,
  });

/**
 * Gives the shape as written and its mirror image, so a pair needs a path for the left side alone.
 */
const both = (path: string): Path[] => [svg(path), mirrored(svg(path), middle)];

/** What lies behind head and shoulders. */
const backs: Record<Look["back"], (pen: Pen, color: string, trim: string) => void> = {
  // Also the base layer of buns, tails and pony, so a change to this outline shows in those styles
  // too.
  short: (pen, color) =>
    lock(pen, svg("M42 92 Q34 36 100 32 Q166 36 158 92 Q158 124 142 132 L58 132 Q42 124 42 92 Z"), color),
  long: (pen, color) => {
    lock(
      pen,
      svg(
        "M40 92 Q32 32 100 30 Q168 32 160 92 Q166 150 178 214 Q160 226 146 206 L54 206 Q40 226 22 214 Q34 150 40 92 Z",
      ),
      color,
      8,
    );
    // Scratched after the lock, which would otherwise cover these two strands.
    scratch(pen, svg("M40 140 Q38 180 34 206 M160 140 Q162 180 166 206"), 3, clear(darker(color, 0.5), 0.5));
  },
  // The short hair goes first and the buns on top. Their centres, 48 and 152, both lie 52 from the
  // middle.
  buns: (pen, color, trim) => {
    backs.short(pen, color, trim);
    for (const x of [48, 152]) {
      lock(pen, disc(x, 40, 23), color, 6);
      scratch(pen, svg(`M${x - 9} 36 q9 -9 16 0 q4 8 -6 10`), 3, clear(darker(color, 0.5), 0.55));
      // Starting 14 left of the centre and 28 wide, the ribbon sits centred under its bun: from 34
      // to 62 for the left one.
      solid(pen, rounded(x - 14, 54, 28, 9, 4), trim, { line: 2.6, lineColor: outline, depth: 2 });
    }
  },
  tails: (pen, color, trim) => {
    // The tails come before the short hair, which then covers their upper ends; the ties go on
    // last to mark where they spring out.
    for (const path of both("M46 60 Q6 52 4 110 Q2 160 20 196 Q34 180 34 150 Q40 110 56 90 Z"))
      lock(pen, path, color, 8);
    backs.short(pen, color, trim);
    for (const x of [40, 160]) solid(pen, disc(x, 68, 9, 12), trim, { line: 2.6, lineColor: outline, depth: 2 });
  },
  pony: (pen, color, trim) => {
    // A single tail that swings to the right and is not mirrored. The short hair painted next
    // hides its root.
    lock(pen, svg("M96 32 Q150 -4 178 44 Q196 92 176 160 Q168 130 156 112 Q164 70 128 46 Z"), color, 8);
    backs.short(pen, color, trim);
    solid(pen, svg("M108 22 L132 18 L136 36 L112 42 Z"), trim, { line: 2.6, lineColor: outline, depth: 2 });
  },
  mane: (pen, color) =>
    lock(
      pen,
      svg(
        "M40 96 Q22 88 18 64 Q28 66 34 60 Q26 40 36 20 Q50 30 58 26 Q70 8 96 8 Q92 18 106 16 Q136 4 156 22 Q150 32 160 38 Q180 44 186 72 Q176 72 174 84 Q184 110 172 140 Q162 132 156 140 L44 140 Q34 134 24 142 Q16 118 40 96 Z",
      ),
      color,
      7,
    ),
};

/** What falls over the forehead. All cover the crown of the head. */
const fronts: Record<Look["hair"], { path: string; strands: string; sides?: string }> = {
  fringe: {
    path: "M44 98 Q34 32 100 30 Q166 32 156 98 Q150 92 146 78 L136 84 L128 74 L116 83 L104 74 L92 83 L80 74 L70 84 L56 78 Q50 92 44 98 Z",
    strands: "M80 38 Q72 54 74 72 M118 38 Q128 54 124 72 M100 36 L100 70",
    sides: "M46 84 Q38 116 48 150 Q58 142 58 120 Q56 100 56 80 Z",
  },
  curtain: {
    path: "M42 108 Q32 32 100 30 Q168 32 158 108 Q152 74 104 50 L100 56 L96 50 Q48 74 42 108 Z",
    strands: "M96 36 Q64 50 50 86 M104 36 Q136 50 150 86",
    sides: "M44 90 Q34 124 46 160 Q58 148 56 124 Q52 104 54 84 Z",
  },
  swept: {
    path: "M44 100 Q34 32 100 30 Q166 32 156 100 Q152 84 144 74 Q110 80 74 58 Q66 84 52 88 Q46 94 44 100 Z",
    strands: "M84 36 Q96 58 136 68 M70 42 Q74 52 86 60",
  },
  parted: {
    path: "M43 102 Q34 32 100 30 Q166 32 157 102 Q154 82 138 72 Q126 60 122 48 Q112 74 62 78 Q48 86 43 102 Z",
    strands: "M120 38 Q104 62 64 70 M126 40 Q136 58 148 72",
    sides: "M45 86 Q38 110 46 136 Q56 128 56 108 Q54 96 56 80 Z",
  },
  curls: {
    path: "M42 106 Q28 92 38 78 Q30 54 50 48 Q56 26 80 32 Q100 20 120 32 Q144 26 150 48 Q170 54 162 78 Q172 92 158 106 Q148 100 150 86 Q138 92 132 78 Q120 88 110 74 Q100 84 90 74 Q80 88 68 78 Q62 92 50 86 Q52 100 42 106 Z",
    strands: "M62 50 q10 -8 16 4 M122 44 q12 -4 14 10 M92 42 q10 -4 14 8",
    sides: "M44 96 Q32 108 42 120 Q32 132 44 144 Q58 138 54 122 Q62 110 54 92 Z",
  },
  spikes: {
    path: "M44 98 Q38 84 30 74 Q42 70 40 56 Q44 40 40 26 Q58 34 66 24 Q78 8 92 4 Q90 18 102 22 Q120 8 142 10 Q132 24 146 32 Q160 38 170 54 Q158 56 160 70 Q162 86 156 98 Q150 88 146 76 L132 86 L126 70 L108 84 L102 68 L84 84 L78 70 L62 84 L56 76 Q50 90 44 98 Z",
    strands: "M74 34 Q70 50 76 64 M120 30 Q130 46 126 64 M98 32 L98 60",
  },
  topknot: {
    path: "M46 96 Q38 38 100 34 Q162 38 154 96 Q150 72 136 62 Q100 44 64 62 Q50 72 46 96 Z",
    strands: "M100 36 L100 50 M78 38 Q74 46 74 56 M122 38 Q126 46 126 56",
  },
  wild: {
    path: "M42 104 Q28 96 26 80 Q38 78 34 62 Q36 40 52 36 Q58 20 78 24 Q96 10 114 20 Q140 14 148 36 Q168 44 166 66 Q164 80 174 88 Q168 100 158 104 Q156 90 148 80 Q138 94 130 72 Q122 90 108 66 Q98 92 86 70 Q74 94 66 74 Q58 94 52 82 Q46 92 42 104 Z",
    strands: "M70 34 Q62 48 68 66 M126 32 Q138 48 132 64",
  },
};

/** The ears and the tuft of a beast. */
function drawPelt(pen: Pen, { hairColor, camp }: Look): void {
  // The ears precede the tuft, which overlaps their inner feet.
  for (const path of both("M50 66 Q24 34 42 10 Q72 14 84 42 Z")) lock(pen, path, hairColor);
  // The smaller, flat inner ear carries no outline of its own.
  for (const path of both("M52 50 Q38 34 46 22 Q62 26 72 40 Z")) flat(pen, path, "#ffc4b8");
  lock(
    pen,
    svg("M66 66 Q74 34 100 32 Q126 34 134 66 Q122 60 116 72 Q108 62 100 78 Q92 62 84 72 Q78 60 66 66 Z"),
    lighter(hairColor, 0.35),
  );
  // A mark in the camp's colour, centred on the tuft at x = 100, so it has to follow the tuft.
  flat(pen, svg("M100 46 L106 56 L100 68 L94 56 Z"), camp.main);
}

export function drawBackHair(pen: Pen, { kind, back, hairColor, trim }: Look): void {
  // A beast ignores the chosen back style. Its mane is 0.3 darker than the hair colour, which sets
  // it off from the ears that drawPelt paints in the plain colour.
  backs[kind === "beast" ? "mane" : back](pen, kind === "beast" ? darker(hairColor, 0.3) : hairColor, trim);
}

export function drawFrontHair(pen: Pen, look: Look): void {
  const { hair, hairColor, woman, hat, trim } = look;
  // Leaves before the style is looked up, so hair, hat and woman have no effect on a beast.
  if (look.kind === "beast") return drawPelt(pen, look);
  const { path, strands, sides } = fronts[hair];
  // Side strands need both a woman and a style that has them; swept, for one, has none. They go
  // before the crown, which covers their upper ends.
  if (sides && woman) for (const part of both(sides)) lock(pen, part, hairColor, 3);
  // These four hats sit where the knot would be, so it is left out under them. With other
  // headgear, such as a band, it stays.
  if (hair === "topknot" && hat !== "helmet" && hat !== "chef" && hat !== "straw" && hat !== "scholar") {
    lock(pen, disc(100, 20, 18, 16), hairColor);
    // The tie reaches from y 28 to 38, while the crown of this style begins at 34. The crown is
    // painted afterwards and laps over the tie's lower edge.
    solid(pen, rounded(86, 28, 28, 10, 4), trim, { line: 2.6, lineColor: outline, depth: 2 });
  }
  const crown = svg(path);
  lock(pen, crown, hairColor, 6);
  // Strands and shine are confined to the crown's outline. That lets one band of light, from x 56
  // to 144, serve all the styles although their edges differ.
  inside(pen, crown, () => {
    scratch(pen, svg(strands), 2.8, clear(darker(hairColor, 0.6), 0.4));
    // the band of light around the crown
    scratch(pen, svg("M56 64 Q76 48 100 47 Q124 48 144 64"), 5, clear(lighter(hairColor, 0.75), 0.5));
  });
}
