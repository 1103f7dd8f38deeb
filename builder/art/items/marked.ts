/*
 * Makes glyphs for families of things. A maker is called once with the mark, and some also with a
 * metal or frame colour; the glyph it returns keeps these and receives pen and tint at each
 * drawing. An empty mark counts as none, and the makers whose mark is optional then draw a plain
 * pattern or figure instead. `tokenOf` demands a mark and has no such substitute.
 */
import { clear, cord, darker, disc, flat, letter, moved, type Pen, rounded, scratch, solid, star, svg } from "../brush";
import { type Glyph, inks, tilted } from "./Glyph";

// Things that there are many of, and that a character on them tells apart.

/** A glint on something that shines. */
export const shine = (pen: Pen, x: number, y: number, size = 8): void =>
  flat(pen, star(x, y, size, size * 0.22, 4), "rgba(255,255,255,.95)");

/** Three coins of a metal, `edge` in the shade; the mark stands where the others have their hole. */
export const coinOf =
  (mark = "", color: string = inks.gold, edge = "#c77a22"): Glyph =>
  pen => {
    for (const [x, y] of [
      [38, 66],
      [62, 58],
    ]) {
      // The same disc 5 lower in the edge colour, which shows below the coin as its thickness. It
      // must come before the face.
      solid(pen, disc(x, y + 5, 29, 29), edge, { depth: 0 });
      solid(pen, disc(x, y, 29, 29), color, { depth: 4 });
    }
    solid(pen, disc(48, 42, 33), color, { depth: 4 });
    // A marked coin ends here, without inner rim, hole or glint. Those of the plain coin below
    // have fixed colours and do not follow `color` or `edge`.
    if (mark) {
      letter(pen, mark, 48, 41, 46, { color: "#fffbe6", outline: darker(edge, 0.4), outlineWidth: 3.5 });
      return;
    }
    scratch(pen, disc(48, 42, 25), 3, "#c07a1e");
    solid(pen, rounded(39, 33, 18, 18, 2), "#8a4a1c", { line: 3, lineColor: "#b66d1c", depth: 0 });
    shine(pen, 32, 26, 11);
  };

export const ticketOf =
  (mark = ""): Glyph =>
  (pen, { main, second }) =>
    tilted(pen, -14, () => {
      // The arcs of radius 10 span y 40 to 60 on both short sides and bend inwards, cutting
      // half-round notches.
      const body = svg("M4 24 L96 24 L96 40 A10 10 0 0 0 96 60 L96 76 L4 76 L4 60 A10 10 0 0 0 4 40 Z");
      solid(pen, moved(body, 3, 7), darker(main, 0.3), { depth: 0 });
      solid(pen, body, main, { depth: 3 });
      pen.setLineDash([5, 7]);
      scratch(pen, svg("M70 28 L70 72"), 3, "rgba(255,255,255,.8)");
      // The dashes are a setting of the pen and not of one stroke; without this reset the outlines
      // drawn next would be dashed too.
      pen.setLineDash([]);
      if (mark) letter(pen, mark, 38, 49, 46, { color: "#fff8dc", outline: darker(main, 0.65), outlineWidth: 3 });
      else {
        scratch(pen, rounded(13, 31, 50, 38, 4), 2.4, second);
        solid(pen, star(38, 50, 15, 7), "#fff2b8", { line: 2.5, depth: 2 });
      }
    });

/** A plate to be shown at a gate; `frame` is what it is made of. */
export const tokenOf =
  (mark: string, frame: string = inks.gold): Glyph =>
  (pen, { main, second }) => {
    // The cord goes first, so the plate, whose top is at y 8, covers its lower end at 12.
    cord(pen, svg("M50 12 L50 2"), 5, inks.red);
    solid(pen, svg("M50 8 L74 20 L80 40 L74 82 L50 94 L26 82 L20 40 L26 20 Z"), frame, { depth: 5 });
    solid(pen, svg("M50 20 L66 28 L70 42 L66 76 L50 83 L34 76 L30 42 L34 28 Z"), main, { line: 2.5, depth: 4 });
    letter(pen, mark, 50, 52, 34, { color: second, outline: darker(main, 0.55), outlineWidth: 2.5 });
  };

export const sealOf =
  (mark = ""): Glyph =>
  (pen, { main }) => {
    solid(pen, svg("M34 34 Q28 6 50 6 Q72 6 66 34 Z"), inks.gold, { depth: 4 });
    solid(pen, disc(50, 18, 6), main, { line: 2.5, depth: 2 });
    // The block starts at y 32 and hides the foot of the handle, which ends at 34.
    solid(pen, rounded(16, 32, 68, 40, 6), main, { depth: 5 });
    solid(pen, rounded(12, 70, 76, 18, 4), darker(main, 0.25), { depth: 3 });
    if (mark) letter(pen, mark, 50, 53, 38, { color: "#fff3c4", outline: darker(main, 0.65), outlineWidth: 3 });
    else scratch(pen, svg("M28 46 L72 46 M28 57 L72 57"), 3, clear("#ffffff", 0.45));
  };

/** Yellow paper with a spell, or with a word below the spell's head. */
export const talismanOf =
  (mark = ""): Glyph =>
  pen =>
    tilted(pen, 8, () => {
      solid(pen, rounded(26, 2, 48, 94, 4), "#ffdc6e", { depth: 3 });
      // With a mark the signs keep to the head, down to y 23, and to a wave near y 84, which
      // leaves the middle free for the letter at 53. Without one the spell fills the paper.
      const spell = mark
        ? "M38 22 L50 10 L62 22 M50 22 L50 23 M34 84 q8 -9 16 0 q8 9 16 0"
        : "M36 16 L64 16 M50 10 L50 30 M38 30 L62 30 M40 42 L60 42 L40 56 L60 56 M50 56 L50 74 M36 72 Q50 88 64 72";
      scratch(pen, svg(spell), 5, "#cf3b2c");
      if (mark) letter(pen, mark, 50, 53, 42, { color: "#b82a1e" });
    });

/** Two cards; the upper one shows somebody, or its mark. */
export const cardOf =
  (mark = ""): Glyph =>
  (pen, { main, second }) => {
    // The lower card is turned the other way from the upper one, -12 against 8 degrees, so its
    // corners stay in sight.
    tilted(pen, -12, () => solid(pen, rounded(14, 12, 56, 78, 7), darker(main, 0.25), { depth: 3 }));
    tilted(pen, 8, () => {
      solid(pen, rounded(24, 8, 58, 82, 7), inks.gold, { depth: 3 });
      solid(pen, rounded(31, 15, 44, 68, 4), main, { line: 2, depth: 3 });
      if (mark) letter(pen, mark, 53, 48, 42, { color: "#fff2b8", outline: darker(main, 0.6), outlineWidth: 3 });
      else {
        solid(pen, disc(53, 40, 12), "#ffe6cf", { line: 3, depth: 2 });
        // The shoulders keep within the panel, x 34 to 72 against 31 to 75, and overlap the head's
        // lower edge.
        solid(pen, svg("M34 78 Q34 56 53 56 Q72 56 72 78 Z"), second, { line: 3, depth: 2 });
      }
    });
  };
