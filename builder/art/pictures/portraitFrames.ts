/*
 * Draws small square frames of 118 with an open middle, layered from a dark raised ring over a
 * coloured one to a thin highlight, with a glyph on each corner. The drawings differ in glyph,
 * colour and tint.
 */
import { apart, darker, downwards, lighter, placed, raised, rounded, scratch } from "../brush";
import { type Tint, tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { type Drawing, sized } from "./Sketch";

/** A frame around a portrait, with a small thing in each corner. */
const frameOf = (thing: GlyphName, color: string, tint: Tint): Drawing =>
  sized(118, 118, (pen, width, height) => {
    const ring = rounded(13, 13, width - 26, height - 26, 16);
    // The dark stroke is 13 wide and the coloured one on the same path 9, so a rim of 2 remains on
    // both sides.
    raised(pen, 2, 3, 0.4, () => scratch(pen, ring, 13, darker(color, 0.65)));
    apart(pen, () => {
      pen.strokeStyle = downwards(pen, 8, height - 8, lighter(color, 0.6), color, darker(color, 0.25));
      pen.lineWidth = 9;
      pen.stroke(ring);
    });
    scratch(pen, rounded(11, 11, width - 22, height - 22, 17), 1.6, lighter(color, 0.8));
    // Middles of the corner glyphs. At 0.32 a glyph of 100 units is 32 wide, hence the 16 taken
    // off; the ones at 101 end at 117, just within the frame.
    for (const [x, y] of [
      [17, 17],
      [width - 17, 17],
      [17, height - 17],
      [width - 17, height - 17],
    ])
      placed(pen, x - 16, y - 16, 0.32, 0, () => glyphs[thing](pen, tint));
  });

/** Frames that players win as their first ones. */
export const portraitFrameDrawings: Record<string, Drawing> = {
  txk_5: frameOf("heart", "#ef7f9a", tints[0]),
  txk_6: frameOf("drop", "#62b7e0", tints[1]),
  txk_7: frameOf("star", "#8f7cf0", tints[4]),
  txk_23: frameOf("lantern", "#c08af0", tints[2]),
};
