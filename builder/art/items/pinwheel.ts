/*
 * Draws a paper pinwheel, with the sails kept apart from the stick so they can be painted at
 * another place, size or starting colour.
 */
import { clear, darker, disc, flat, lighter, linear, type Pen, placed, scratch, solid, svg } from "../brush";
import type { Glyph } from "./Glyph";

export const papers = ["#ff5a5f", "#ffc23d", "#37b98c", "#3f9df0", "#c46bea", "#ff8a3d"] as const;
const ink = "#4a2236";

/** Six sails of folded paper around 0, 0, some 90 wide; `first` is the colour of the upper one. */
export function sails(pen: Pen, first = 0): void {
  for (let sail = 0; sail < 6; sail++) {
    // The remainder wraps round the six colours: with `first` 4, sail 3 takes colour 7 % 6 = 1.
    const color = papers[(first + sail) % papers.length];
    placed(pen, 0, 0, 1, sail * 60, () => {
      const fold = svg("M0 0 Q10 -66 66 -76 Q52 -30 0 0 Z");
      // Outlined before the fills, which cover the inner half of the line.
      scratch(pen, fold, 7, ink);
      flat(pen, fold, linear(pen, [0, -70, 50, 0], lighter(color, 0.5), color));
      flat(pen, svg("M0 0 Q22 -44 66 -76 Q52 -30 0 0 Z"), clear(darker(color, 0.35), 0.55));
    });
  }
  solid(pen, disc(0, 0, 12), ["#fff6c8", "#f0a83a"], { line: 4, lineColor: ink, depth: 3 });
}

/** A pinwheel on its stick. */
export const pinwheel: Glyph = pen => {
  scratch(pen, svg("M50 44 L42 97"), 10, ink);
  scratch(pen, svg("M50 44 L42 97"), 5, "#e0a86a");
  placed(pen, 50, 42, 0.44, 8, () => sails(pen));
};
