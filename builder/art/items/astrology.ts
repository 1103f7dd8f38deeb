/*
 * Paints two glyphs that take only the pen, so they look the same under whatever tint the caller
 * has. Each goes from back to front, so the order of calls decides what covers what.
 */
import { disc, flat, glow, scratch, solid, star, svg } from "../brush";
import { type Glyph, tilted } from "./Glyph";

const edge = { line: 4, lineColor: "#2a1768" };

/** A small astrolabe: a ring of brass with the sky inside. */
export const astrolabe: Glyph = pen => {
  solid(pen, disc(50, 9, 9), ["#ffe9a8", "#d58f32"], { ...edge, depth: 2 });
  solid(pen, disc(50, 54, 43), ["#ffe9a8", "#d58f32"], { ...edge, depth: 5 });
  solid(pen, disc(50, 54, 31), ["#7a5ae0", "#2f1c86"], { ...edge, line: 3, depth: 0 });
  // Twelve marks stand 30 degrees apart on radius 37, midway between the sky's edge at 31 and the
  // brass rim at 43; mark 3, for one, lands at 50, 91.
  for (let mark = 0; mark < 12; mark++) {
    const angle = (mark * Math.PI) / 6;
    flat(pen, disc(50 + Math.cos(angle) * 37, 54 + Math.sin(angle) * 37, 2.4), "#7a4a1c");
  }
  tilted(pen, 32, () => scratch(pen, disc(50, 52, 30, 12), 4, "#ffe9a8"));
  solid(pen, star(50, 54, 17, 7, 4), ["#ffffff", "#ffe27a"], { ...edge, line: 3, depth: 0 });
};

/** Light that has fallen from a star. */
export const starlight: Glyph = pen => {
  glow(pen, 50, 50, 50, "#c9b0ff", 1);
  for (const [x, y, size] of [
    [18, 24, 11],
    [82, 30, 13],
    [76, 80, 10],
    [22, 78, 13],
  ])
    solid(pen, star(x, y, size, size * 0.36, 4), "#ffffff", { ...edge, line: 2.4, depth: 0 });
  solid(pen, svg("M50 4 Q56 42 94 50 Q56 58 50 96 Q44 58 6 50 Q44 42 50 4 Z"), ["#ffffff", "#a884ff"], {
    ...edge,
    depth: 4,
  });
  flat(pen, disc(50, 50, 8), "#fffbe0");
};
