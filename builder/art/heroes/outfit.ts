/*
 * Draws the hero's body and clothes: neck and torso, arms, legs, and the cape behind. A table
 * gives, for each outfit, the sleeve's colour, whether it has a cuff, and how the torso is
 * painted; arm and torso look up the same entry and so agree. The order of the hero's parts
 * matters here: legs and arms are painted before the torso, which covers the places where they
 * join. Shapes are absolute, around x = 100.
 */
import {
  clear,
  darker,
  disc,
  flat,
  inside,
  lighter,
  mirrored,
  type Pen,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { inks } from "../items/Glyph";
import { outline } from "./face";
import type { Look } from "./Look";

type Side = "left" | "right";

const line = { line: 3.2, lineColor: outline };
const cream = "#fff2df";

/** Shapes are written down for the left side of the picture. */
const on = (side: Side, path: string) => (side === "left" ? svg(path) : mirrored(svg(path), 100));
const pair = (path: string) => [on("left", path), on("right", path)];

/**
 * Both the garment's outline and the boundary for its trimmings. It reaches down to y 290, over
 * the legs, which start at 270.
 */
const torso = svg("M62 150 Q100 142 138 150 Q150 180 146 214 L154 290 L46 290 L54 214 Q50 180 62 150 Z");
/**
 * Kept as text, unlike the torso, because it is turned into a shape for the left or the right side
 * on demand.
 */
const sleeve = "M64 152 Q36 154 28 190 Q18 226 14 262 Q30 274 48 266 Q56 230 62 200 Z";

/** Two flaps of cloth that cross on the breast. */
function crossed(pen: Pen, { trim }: Look): void {
  // The strokes start above the shoulders and end at the garment's edge, so they are cut to the
  // torso.
  inside(pen, torso, () => {
    flat(pen, polygon(76, 144, 124, 144, 100, 186), "#fff5e6");
    // The second flap crosses over the first. For each, a stroke of 13 under one of 8 leaves an
    // outline of 2.5 on both sides.
    for (const path of ["M126 142 L84 206 L78 290", "M74 142 L112 200"]) {
      scratch(pen, svg(path), 13, outline);
      scratch(pen, svg(path), 8, trim);
    }
  });
}

function sash(pen: Pen, { cloth, camp }: Look): void {
  const band = svg("M52 212 Q100 222 148 212 L149 232 Q100 242 51 232 Z");
  // Derived from the cloth it is given, so the fur outfit, which passes on a darker cloth, gets a
  // darker sash as well.
  solid(pen, band, darker(cloth, 0.35), { ...line, depth: 3 });
  solid(pen, disc(100, 227, 10), inks.gold, { line: 2.6, lineColor: outline, depth: 3 });
  flat(pen, disc(100, 227, 4.5), camp.light);
}

interface Outfit {
  /**
   * The sleeve's colour is worked out from the look, since some outfits shade the cloth and the
   * cape uses a fixed cream instead.
   */
  sleeve(look: Look): string;
  /** A band at the sleeve's end. */
  cuff?: boolean;
  /**
   * Paints over the neck, which drawTorso has already put down.
   */
  torso(pen: Pen, look: Look): void;
}

/**
 * The record type demands an entry for every outfit word, so a new word does not compile until it
 * is described here.
 */
const outfits: Record<Look["outfit"], Outfit> = {
  robe: {
    sleeve: look => look.cloth,
    cuff: true,
    torso(pen, look) {
      solid(pen, torso, look.cloth, { ...line, depth: 6 });
      crossed(pen, look);
      sash(pen, look);
    },
  },
  armour: {
    sleeve: look => darker(look.cloth, 0.2),
    torso(pen, look) {
      solid(pen, torso, [lighter(look.camp.light, 0.55), "#9aa8c6"], { ...line, depth: 6 });
      inside(pen, torso, () => {
        const seams =
          "M100 150 L100 212 M60 184 Q82 202 100 190 Q118 202 140 184 M40 246 Q100 260 160 246 M40 268 Q100 282 160 268";
        scratch(pen, svg(seams), 3, clear("#3d4470", 0.5));
        scratch(pen, svg("M62 148 Q100 172 138 148"), 9, look.cloth);
      });
      solid(pen, polygon(100, 164, 112, 178, 100, 194, 88, 178), look.camp.main, { ...line, depth: 3 });
      sash(pen, look);
      // The shoulder plates come last and lie over the tops of the arms. The smaller cloth shape
      // on each leaves a golden rim.
      for (const part of pair("M76 148 Q40 138 18 168 Q16 194 30 202 Q58 196 70 176 Z"))
        solid(pen, part, inks.gold, { ...line, depth: 5 });
      for (const part of pair("M70 152 Q46 146 30 168 Q30 184 38 188 Q56 182 64 168 Z"))
        solid(pen, part, look.cloth, { line: 2, lineColor: outline, depth: 4 });
    },
  },
  fur: {
    sleeve: look => darker(look.cloth, 0.12),
    cuff: true,
    torso(pen, look) {
      // Reuses the robe with a copy of the look, so the caller's look stays as it was. The 0.12
      // has to equal that of the sleeve above, or arms and body would differ in colour.
      outfits.robe.torso(pen, { ...look, cloth: darker(look.cloth, 0.12) });
      const collar =
        "M100 190 Q90 196 82 186 Q72 192 64 182 Q52 186 46 174 Q32 172 36 158 Q34 146 50 144 Q58 136 70 142 Q100 158 130 142 Q142 136 150 144 Q166 146 164 158 Q168 172 154 174 Q148 186 136 182 Q128 192 118 186 Q110 196 100 190 Z";
      // Covers the upper part of the robe's crossed flaps.
      solid(pen, svg(collar), "#fff4e4", { ...line, depth: 6 });
      solid(pen, disc(100, 184, 8), look.camp.main, { line: 2.6, lineColor: outline, depth: 2 });
    },
  },
  apron: {
    sleeve: look => look.cloth,
    torso(pen, look) {
      solid(pen, torso, look.cloth, { ...line, depth: 6 });
      // Narrower than the torso, so the cloth stays visible at both sides.
      solid(pen, svg("M72 170 Q100 178 128 170 L142 290 L58 290 Z"), "#fffaf0", { ...line, depth: 5 });
      scratch(pen, svg("M74 172 L80 144 M126 172 L120 144"), 5, "#e9d8c4");
      solid(pen, svg("M84 226 L116 226 L114 250 Q100 258 86 250 Z"), look.trim, {
        line: 2.4,
        lineColor: outline,
        depth: 2,
      });
      solid(pen, svg("M78 146 Q100 162 122 146 L116 164 L100 158 L84 164 Z"), look.camp.main, { ...line, depth: 3 });
    },
  },
  cape: {
    // Shirt and sleeves are cream, which leaves the cloth's colour to the shoulder piece and,
    // darkened, to the cape behind.
    sleeve: () => cream,
    torso(pen, look) {
      solid(pen, torso, cream, { ...line, depth: 6 });
      inside(pen, torso, () => scratch(pen, svg("M100 150 L100 290"), 4, clear(look.cloth, 0.7)));
      sash(pen, look);
      const shoulders = "M100 172 Q66 176 40 196 Q34 164 62 146 Q100 158 138 146 Q166 164 160 196 Q134 176 100 172 Z";
      solid(pen, svg(shoulders), look.cloth, { ...line, depth: 5 });
      solid(pen, disc(100, 168, 9), inks.gold, { line: 2.6, lineColor: outline, depth: 3 });
    },
  },
};

export function drawArm(pen: Pen, look: Look, side: Side): void {
  const outfit = outfits[look.outfit];
  const body = on(side, sleeve);
  // The hand goes first. It begins at y 256 and the sleeve ends around 266, so the sleeve hides
  // the wrist.
  solid(pen, on(side, "M18 256 Q14 280 30 282 Q44 280 42 260 Z"), look.skin, { ...line, depth: 2 });
  solid(pen, body, outfit.sleeve(look), { ...line, depth: 6 });
  // The stroke runs from x 4 to 60, past both edges of the sleeve, and is cut to its shape so that
  // the cuff ends exactly at the seams.
  if (outfit.cuff) inside(pen, body, () => scratch(pen, on(side, "M4 258 L60 270"), 9, look.trim));
}

export function drawTorso(pen: Pen, look: Look): void {
  // The neck spans y 134 to 160; the torso begins near 146 and covers its lower part.
  solid(pen, rounded(86, 134, 28, 26, 8), darker(look.skin, 0.1), { ...line, depth: 2 });
  outfits[look.outfit].torso(pen, look);
}

/** What hangs down the back. */
export function drawCape(pen: Pen, { outfit, cloth }: Look): void {
  if (outfit !== "cape") return;
  // The left half reaches to x 102 and its mirror image back to 98, so they overlap by 4 and no
  // gap shows in the middle.
  for (const part of pair("M102 148 L70 148 Q24 150 6 290 Q50 300 102 292 Z"))
    solid(pen, part, darker(cloth, 0.3), { ...line, depth: 6 });
}

export function drawLeg(pen: Pen, look: Look, side: Side): void {
  solid(pen, on(side, "M66 270 L98 270 L96 326 L68 326 Z"), darker(look.cloth, 0.45), { ...line, depth: 4 });
  const boot = "M64 312 L98 312 L98 344 Q98 350 90 350 L58 350 Q48 350 52 340 Q56 332 64 330 Z";
  solid(pen, on(side, boot), "#6d4537", { ...line, depth: 4 });
  // This band covers y 308 to 318 and hides the boot's upper edge at 312, so it is drawn last.
  solid(pen, on(side, "M62 308 L100 308 L100 318 L62 318 Z"), look.trim, { line: 2.6, lineColor: outline, depth: 2 });
}
