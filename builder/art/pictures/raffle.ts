/*
 * Paints four card backs from one recipe that varies by sky colour, light colour, glyph and tint.
 * The gilded frame comes first, then sky, stars, glow and waves go into the view inside it, and
 * the glyph is laid on last, free of that view. Calling the recipe only returns a sketch; the
 * drawing happens once a pen and a size are handed to it.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  flat,
  glow,
  inside,
  lighter,
  linear,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The backs of the festival's cards: night over a river, and what floats on it.

/** The river with its lights, in the colours of a pool. */
const back =
  (sky: string, light: string, thing: GlyphName, tint: number): Sketch =>
  (pen: Pen, width, height) => {
    const dice = new Dice(`card ${thing}`);
    const card = rounded(5, 5, width - 10, height - 10, 16);
    solid(pen, card, ["#ffe6a8", "#d08a3c"], { line: 3, lineColor: "#5a2a30", depth: 3 });
    const view = rounded(14, 14, width - 28, height - 28, 10);
    inside(pen, view, () => {
      flat(pen, view, linear(pen, [0, 14, 0, height], darker(sky, 0.45), sky, lighter(sky, 0.25)));
      for (let star = 0; star < 26; star++)
        flat(
          pen,
          disc(dice.between(16, width - 16), dice.between(16, height * 0.5), dice.between(0.6, 1.8)),
          "#fffbe0",
        );
      glow(pen, width / 2, height / 2, width * 0.55, light, 0.75);
      for (let wave = 0; wave < 5; wave++) {
        // On a card 176 high the waves lie at about 116, 129, 142, 155 and 168. Each is filled
        // down to the bottom edge, so a later, lighter one overlaps those before it.
        const y = height * 0.66 + wave * 13;
        flat(
          pen,
          svg(
            `M0 ${y} q${width / 8} -9 ${width / 4} 0 t${width / 4} 0 t${width / 4} 0 t${width / 4} 0 V${height} H0 Z`,
          ),
          clear(lighter(sky, 0.15 + wave * 0.07), 0.55),
        );
      }
    });
    scratch(pen, view, 2, clear(light, 0.7));
    // At 0.88 a glyph of 100 units is 88 wide, so stepping back 44 from the middle centres it.
    placed(pen, width / 2 - 44, height / 2 - 46, 0.88, 0, () => glyphs[thing](pen, tints[tint]));
  };

const card = (...look: Parameters<typeof back>): Drawing => sized(150, 176, back(...look));

export const raffleDrawings: Record<string, Drawing> = {
  img_backcard1: card("#2c5aa8", "#ffb4d8", "lotus", 6),
  img_backcard2: card("#1f7a86", "#ffc06a", "fish", 0),
  img_backcard3: card("#5a48a8", "#c8f0ff", "gem", 1),
  img_backcard4: card("#9a2f58", "#ffe08a", "lantern", 0),
};
