/*
 * Draws a robe on a stand and a length of hanging silk for other scenes to place. Neither keeps
 * state: position, size and colours come in as arguments, and the darker and lighter tones are
 * derived from them.
 */
import {
  apart,
  clear,
  darker,
  disc,
  flat,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";

// What hangs and stands about where clothes are made.

/** A robe on its stand. */
export function robe(pen: Pen, x: number, foot: number, size: number, cloth: string, trim: string): void {
  placed(pen, x, foot, size, 0, () => {
    const line = "#4a1438";
    const look = { line: 4, lineColor: line, depth: 7 };
    solid(pen, rounded(-5, -90, 10, 90, 3), "#9a5a3a", look);
    solid(pen, disc(0, 0, 46, 11), "#9a5a3a", look);
    // One sleeve is drawn twice, mirrored by a scale of -1. Each turn has its own block, so the
    // mirroring does not carry over to the body, which is painted next and covers the shoulders.
    for (const side of [-1, 1])
      apart(pen, () => {
        pen.scale(side, 1);
        solid(pen, svg("M22 -330 Q70 -326 132 -210 L96 -150 Q60 -196 40 -214 Z"), cloth, look);
        scratch(pen, svg("M128 -208 L97 -156"), 10, trim);
      });
    solid(
      pen,
      svg("M-40 -330 Q0 -310 40 -330 L52 -210 Q58 -140 84 -62 Q0 -34 -84 -62 Q-58 -140 -52 -210 Z"),
      cloth,
      look,
    );
    scratch(pen, svg("M-82 -66 Q0 -40 82 -66"), 10, trim);
    scratch(pen, svg("M-30 -328 L12 -232 M30 -328 L-14 -226"), 9, trim);
    solid(pen, rounded(-54, -226, 108, 26, 6), trim, { ...look, line: 3 });
    for (const [dx, dy] of [
      [-40, -110],
      [6, -140],
      [42, -92],
    ])
      flat(pen, star(dx, dy, 12, 6, 5), clear(lighter(trim, 0.5), 0.9));
  });
}

/** Silk that hangs from the ceiling. */
export function silk(pen: Pen, x: number, wide: number, length: number, color: string): void {
  // Starts at -10, above the picture, so no upper edge shows. With a width of 100 the foot runs
  // from x - 10 to x + 80.
  const cloth = svg(
    `M${x} -10 H${x + wide} Q${x + wide * 1.3} ${length * 0.5} ${x + wide * 0.8} ${length} Q${x + wide * 0.4} ${length * 0.92} ${x - wide * 0.1} ${length * 0.97} Q${x + wide * 0.3} ${length * 0.5} ${x} -10 Z`,
  );
  flat(
    pen,
    cloth,
    linear(pen, [x, 0, x + wide, 0], darker(color, 0.2), lighter(color, 0.4), color, darker(color, 0.25)),
  );
  inside(pen, cloth, () => {
    // Folds bow sideways like the cloth and are kept inside its outline.
    for (const fold of [0.25, 0.5, 0.75])
      scratch(
        pen,
        svg(`M${x + wide * fold} 0 Q${x + wide * (fold + 0.28)} ${length * 0.5} ${x + wide * fold * 0.9} ${length}`),
        5,
        clear(darker(color, 0.5), 0.28),
      );
  });
}
