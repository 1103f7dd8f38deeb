/*
 * Draws a title as a name on a coloured plate with a picture above it. The file name yields thing
 * and grade, and the grade decides colour, feathers and glow. The text is measured before anything
 * is drawn, since the width of the whole drawing follows from it; the sketch then paints from back
 * to front.
 */
import {
  darker,
  downwards,
  flat,
  glow,
  letter,
  lighter,
  mirrored,
  type Pen,
  placed,
  polygon,
  raised,
  rounded,
  scratch,
  solid,
  svg,
  widthOf,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { type Drawing, sized } from "./Sketch";

/** The grounds of titles, from the first that players win to the highest. */
const grades = ["#4f9a72", "#3f7fc4", "#8a57c6", "#e08a2c", "#d23c34"] as const;
const height = 108;
/** Where the plate begins, and how high it is. */
const plate = { top: 42, height: 54 } as const;
const side = 62;

/** Feathers at the left end of the plate; great titles have more. */
function wing(pen: Pen, grade: number, width: number, turned: boolean): void {
  // Grade 1 has none, grade 5 has four, with roots at heights 80, 67, 54 and 41 and tips 5 further
  // in each time. The roots reach 8 into the plate, which is painted later and hides them.
  const count = Math.max(0, grade - 1);
  for (let feather = 0; feather < count; feather++) {
    const [y, far] = [plate.top + 38 - feather * 13, 6 + feather * 5];
    const path = svg(
      `M${side + 8} ${y + 8} Q${side - 20} ${y + 12} ${far} ${y - 14} Q${side - 18} ${y - 8} ${side + 8} ${y - 8} Z`,
    );
    solid(pen, turned ? mirrored(path, width / 2) : path, ["#fff6cf", "#f0b648"], {
      line: 2,
      lineColor: "#7a3a12",
      depth: 2,
    });
  }
}

/** The name of a title on a plate with its thing above. Its file tells both the thing and the grade: "title_crown_5_1". */
export function titleDrawing(icon: string, name: string): Drawing {
  // The pattern stops after the digit, so "title_crown_5_1" gives crown and 5, and the last 1 is
  // ignored. A name that doesn't match counts as grade 1.
  const [, thing = "", digit = "1"] = /^title_([a-z]+)_(\d)/.exec(icon) ?? [];
  const grade = Number(digit);
  // The list counts from 0, so grade 5 reads index 4. A digit outside 1 to 5 takes the first
  // colour.
  const color = grades[grade - 1] ?? grades[0];
  const text = Math.ceil(widthOf(name, 34));
  // A text 136 wide gives 304: the plate takes 180 of it, with 22 free on each side of the name.
  const width = text + 2 * side + 44;
  return sized(width, height, pen => {
    const body = rounded(side, plate.top, width - 2 * side, plate.height, 18);
    if (grade > 3) glow(pen, width / 2, 54, 54, lighter(color, 0.5), 0.7);
    for (const turned of [false, true]) wing(pen, grade, width, turned);
    raised(pen, 3, 4, 0.4, () => flat(pen, body, "#7a3a12"));
    // The corner radius shrinks with the inset, 18, 15, 12, 10 for 0, 3, 6, 8, which keeps the
    // rims even around the corners.
    flat(pen, rounded(side + 3, plate.top + 3, width - 2 * side - 6, plate.height - 6, 15), "#ffd66e");
    const ground = downwards(pen, plate.top, plate.top + plate.height, lighter(color, 0.3), color, darker(color, 0.35));
    flat(pen, rounded(side + 6, plate.top + 6, width - 2 * side - 12, plate.height - 12, 12), ground);
    scratch(
      pen,
      rounded(side + 8, plate.top + 8, width - 2 * side - 16, plate.height - 16, 10),
      1.4,
      "rgba(255,250,220,.5)",
    );
    for (const x of [side, width - side]) {
      const [top, middle] = [plate.top + 14, plate.top + plate.height / 2];
      solid(pen, polygon(x, top, x + 10, middle, x, 2 * middle - top, x - 10, middle), lighter(color, 0.35), {
        line: 2,
        lineColor: "#7a3a12",
        depth: 2,
      });
    }
    // An own-property check, so that an unknown thing is left out and an inherited name such as
    // "constructor" isn't taken for a glyph.
    if (Object.hasOwn(glyphs, thing))
      placed(pen, width / 2 - 25, 0, 0.5, 0, () => glyphs[thing as GlyphName](pen, tints[0]));
    const outline = { color: "#fff8d8", outline: darker(color, 0.65), outlineWidth: 4 };
    letter(pen, name, width / 2, plate.top + plate.height / 2 + 2, 34, outline);
  });
}
