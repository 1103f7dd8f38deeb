import { clear, disc, downwards, flat, glow, type Pen, placed, scratch, star, svg } from "../brush";
import { tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { type Drawing, type Sketch, sized } from "./Sketch";

// What viewers do with a fight in the hall of replays: small signs that are lit once it is done.

const rim = "#6b3a22";
const heart = svg("M50 88 C10 58 6 38 14 24 C24 8 43 12 50 28 C57 12 76 8 86 24 C94 38 90 58 50 88 Z");

/** A sign of 100 units on a picture, in the colours of what is still to be done or is done. */
function sign(pen: Pen, width: number, shape: ReturnType<typeof svg>, lit: readonly [string, string]): void {
  placed(pen, 0, 0, width / 100, 0, () => {
    scratch(pen, shape, 13, rim);
    flat(pen, shape, downwards(pen, 8, 92, ...lit));
    flat(pen, disc(34, 32, 8, 5, -0.6), clear("#ffffff", 0.6));
  });
}

const pale = ["#fff6e2", "#d9b98e"] as const;

const like =
  (isLit: boolean): Sketch =>
  (pen, width) => {
    if (isLit) glow(pen, width / 2, width / 2, width * 0.5, "#ff9a8a", 0.6);
    sign(pen, width, heart, isLit ? ["#ff8a78", "#d8283c"] : pale);
  };

/** Two looks below each other: not collected, and collected. */
const collect: Sketch = (pen, width, height) => {
  for (const isLit of [false, true]) {
    pen.save();
    pen.translate(0, isLit ? height / 2 : 0);
    if (isLit) glow(pen, width / 2, width / 2, width * 0.5, "#ffd75e", 0.6);
    sign(pen, width, star(50, 52, 44, 21), isLit ? ["#ffe98a", "#f0922a"] : pale);
    pen.restore();
  }
};

const share: Sketch = (pen, width) => placed(pen, 0, 0, width / 100, 0, () => glyphs.letter(pen, tints[1]));

export const replayDrawings: Record<string, Drawing> = {
  sbtn_dianzan: sized(44, 44, like(false)),
  sbtn_dianzan2: sized(44, 44, like(true)),
  sbtn_shoucang: sized(44, 88, collect),
  sbtn_fenxiang1: sized(44, 44, share),
};
