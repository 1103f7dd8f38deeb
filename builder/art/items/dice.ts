/*
 * Draws one die in fixed colours around its own origin, the corner where its three visible sides
 * meet, and leaves position and turn to `placed`.
 */
import { disc, flat, placed, solid, svg } from "../brush";
import type { Glyph } from "./Glyph";

const edge = { line: 4, lineColor: "#4a2a2a" };

/** A die that lies askew: three of its sides are seen. */
export const dice: Glyph = pen =>
  placed(pen, 50, 51, 1, -8, () => {
    solid(pen, svg("M0 -42 L40 -22 L0 0 L-40 -22 Z"), ["#ffffff", "#fff3dc"], { ...edge, depth: 2 });
    solid(pen, svg("M-40 -22 L0 0 L0 46 L-36 24 Z"), ["#ffe9c8", "#e6bd8e"], { ...edge, depth: 3 });
    solid(pen, svg("M40 -22 L0 0 L0 46 L36 24 Z"), ["#f7d6a8", "#cf9c6a"], { ...edge, depth: 3 });
    flat(pen, disc(0, -21, 11, 6), "#e2524a");
    for (const [x, y] of [
      [-28, -3],
      [-9, 28],
    ])
      flat(pen, disc(x, y, 4.5, 6.5), "#493333");
    // The correction turns the listed heights around: x 9 ends at y 17, 19 stays at 13 and 29 ends
    // at 10, so the row climbs to the right like the side's upper edge.
    for (const [x, y] of [
      [9, 10],
      [19, 13],
      [29, 17],
    ])
      flat(pen, disc(x, y - 2 * (x - 19) * 0.35, 4, 6), "#493333");
  });
