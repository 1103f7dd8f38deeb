/*
 * Builds button pictures from two layers: candy paints the coloured body to whatever size it is
 * given, and a sign may be painted on top. Signs are drawn in a square of 100, which signed scales
 * and centres on the body, and they receive the button's outline colour as their ink. The exported
 * table joins plain buttons in each palette colour with the small signed ones, and leaves the
 * sizes to whoever calls the sketches.
 */
import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  inside,
  lighter,
  type Pen,
  raised,
  rounded,
  scratch,
  star,
  svg,
} from "../brush";
import { type ButtonColor, buttonColors } from "../palette";
import type { Sketch } from "./Sketch";

/** The sweet that a button is made of: dark outline, thick lower edge, bright rim and a gloss. */
export function candy(pen: Pen, x: number, y: number, width: number, height: number, color: ButtonColor): void {
  const { top, bottom, outline } = buttonColors[color];
  const radius = Math.min(height / 2, height * 0.44);
  // The thickness of the lower edge grows with the button but never drops below 4: a height of 80
  // gives 7, a height of 40 would give 3 and gets 4.
  const lip = Math.max(4, Math.round(height * 0.085));
  raised(pen, 2, 3, 0.4, () => flat(pen, rounded(x + 2, y + 1, width - 4, height - 4, radius), outline));
  flat(pen, rounded(x + 2, y + 1, width - 4, height - 4, radius), outline);
  // This darker plate is taller than the face by lip, so a strip of it stays visible below and
  // reads as the thick edge.
  flat(pen, rounded(x + 4.5, y + 3.5, width - 9, height - 9, radius - 2), darker(bottom, 0.22));
  const face = rounded(x + 4.5, y + 3.5, width - 9, height - 9 - lip, radius - 2);
  flat(pen, face, downwards(pen, y + 3, y + height - lip, lighter(top, 0.15), top, bottom, bottom));
  inside(pen, face, () => {
    // Stroked within the face's own clip, so only the inner half of the 4 shows and the rim never
    // spills onto the outline.
    scratch(pen, face, 4, clear("#fffbe8", 0.55));
    const gloss = rounded(x + 10, y + 7, width - 20, height * 0.3, radius * 0.55);
    flat(pen, gloss, downwards(pen, y + 6, y + 7 + height * 0.3, "rgba(255,255,255,.62)", "rgba(255,255,255,.14)"));
  });
}

const wide =
  (color: ButtonColor): Sketch =>
  (pen, width, height) =>
    candy(pen, 0, 0, width, height, color);

/** A round or square candy button with a white sign in a square of 100 on it. */
function signed(color: ButtonColor, sign: (pen: Pen, ink: string) => void): Sketch {
  return (pen, width, height) => {
    candy(pen, 0, 0, width, height, color);
    const { outline } = buttonColors[color];
    // The sign is centred and then lifted by 3, since the face sits higher than the whole button.
    // At 76 by 76 the scale is 0.7 and the sign covers 3 to 73 across and 0 to 70 down.
    const scale = (Math.min(width, height) - 6) / 100;
    pen.save();
    pen.translate(width / 2 - 50 * scale, height / 2 - 3 - 50 * scale);
    pen.scale(scale, scale);
    sign(pen, outline);
    pen.restore();
  };
}

/** Thick white lines with the button's outline around them. */
const strokes =
  (path: string, width = 13) =>
  (pen: Pen, ink: string): void => {
    // The ink is 11 wider than the white line, which leaves 5.5 of outline on either side.
    scratch(pen, svg(path), width + 11, ink);
    scratch(pen, svg(path), width, "#fffdf2");
  };

const shapes =
  (...paths: string[]) =>
  (pen: Pen, ink: string): void => {
    // All outlines come before all fills, so that where paths touch, no outline cuts across a
    // neighbour's white.
    for (const path of paths) scratch(pen, svg(path), 11, ink);
    for (const path of paths) flat(pen, svg(path), "#fffdf2");
  };

/** Round ones first and foremost: what stands beside texts and in corners. */
const small: Record<string, Sketch> = {
  sbtn_close: signed("red", strokes("M34 34 L66 66 M66 34 L34 66", 14)),
  sbtn_back: signed("orange", strokes("M70 68 Q74 40 34 42 M50 24 L32 42 L50 60", 13)),
  sbtn_plus: signed("green", strokes("M50 30 L50 70 M30 50 L70 50", 14)),
  sbtn_minus: signed("orange", strokes("M31 50 L69 50", 14)),
  sbtn_help: signed("blue", strokes("M38 38 Q38 26 51 26 Q64 27 63 39 Q62 47 51 52 L51 57 M51 73 L51 74", 11)),
  sbtn_refresh: signed(
    "green",
    strokes("M70 40 Q60 26 44 30 Q28 36 29 53 Q32 70 50 71 Q64 70 69 58 M72 26 L71 41 L56 40", 10),
  ),
  sbtn_search: signed("blue", strokes("M60 45 A15 15 0 1 1 30 45 A15 15 0 1 1 60 45 M57 57 L71 71", 10)),
  sbtn_left: signed("orange", strokes("M60 22 L36 50 L60 78", 15)),
  sbtn_right: signed("orange", strokes("M40 22 L64 50 L40 78", 15)),
  sbtn_chat: signed(
    "blue",
    shapes("M28 30 Q50 20 72 30 Q82 46 70 58 Q60 64 50 63 L36 75 L37 61 Q20 54 22 40 Q23 34 28 30 Z"),
  ),
  // The flap needs a line of its own over the envelope, so the sign calls shapes directly and then
  // adds it. The sketch that signed returns is run at once with the same arguments.
  sbtn_mail: (pen, width, height) => {
    signed("orange", (inner, ink) => {
      shapes("M24 34 Q24 30 28 30 L72 30 Q76 30 76 34 L76 66 Q76 70 72 70 L28 70 Q24 70 24 66 Z")(inner, ink);
      scratch(inner, svg("M28 35 L50 53 L72 35"), 6, "#c45a24");
    })(pen, width, height);
  },
  sbtn_settings: signed("blue", (pen, ink) => {
    // Eight teeth are 45 degrees apart, and the turn of 22.5 is half of that. The strokes of 16
    // and 6 leave an outline of 5.
    const gear = star(50, 50, 31, 22, 8, 22.5);
    scratch(pen, gear, 16, ink);
    scratch(pen, gear, 6, "#fffdf2");
    flat(pen, gear, "#fffdf2");
    flat(pen, disc(50, 50, 10), ink);
  }),
};

const colorsOf = Object.keys(buttonColors) as ButtonColor[];

/**
 * A colour has three names for the same sketch, such as sbtn_red, sbtn_red_wide and
 * sbtn_red_small, because candy adapts to the size. The signed ones are spread last and would win
 * if a name occurred twice.
 */
export const buttonSketches: Record<string, Sketch> = {
  ...Object.fromEntries(
    colorsOf.flatMap(color => ["", "_wide", "_small"].map(size => [`sbtn_${color}${size}`, wide(color)])),
  ),
  ...small,
};
