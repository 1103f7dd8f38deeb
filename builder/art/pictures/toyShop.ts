/*
 * Paints one upright scene of a shop above the clouds, from the sky down to the mist at the foot.
 * The sketch at the end calls the small painters from back to front, so each layer may cover what
 * came before it, and that order is part of the picture. The banks of cloud take their places and
 * widths from one shared dice, loop after loop. Several middles are written as a plain 375, which
 * fits only the width of 750 given in the exported table.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank } from "../landscapes/parts";
import { actor } from "../story/actors";
import { garland } from "../story/lanterns";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The toy shop on the clouds: a bright morning, kites in the sky, and a child who has brought a box.

const candy = ["#ff8fa8", "#ffd35e", "#7fd6c8", "#8fb4ff", "#c9a0f5"];

/** A kite with its tail in the wind. */
function kite(pen: Pen, x: number, y: number, size: number, color: string, turn: number): void {
  // The tail comes first, so that the body, whose lowest corner is also at 0, 46, lies over its
  // beginning. The corners of each bow are listed crosswise, which makes two triangles that touch
  // in the middle: for 84 and -6 they meet at -6, 84.
  placed(pen, x, y, size, turn, () => {
    scratch(pen, svg("M0 46 Q-16 84 6 112 T-4 176"), 3, clear("#ffffff", 0.9));
    for (const [at, side] of [
      [84, -6],
      [114, 5],
      [146, 0],
    ])
      flat(pen, polygon(side - 13, at - 7, side + 13, at + 7, side + 13, at - 7, side - 13, at + 7), candy[1]);
    solid(pen, polygon(0, -50, 38, -8, 0, 46, -38, -8), [lighter(color, 0.4), color], { line: 4, depth: 3 });
    // The two spars join the corners of the body, so they must change together with the polygon
    // above.
    scratch(pen, svg("M0 -50 V46 M-38 -8 H38"), 3, clear("#ffffff", 0.75));
  });
}

/** The striped roof over the shop, with its scalloped edge. */
function awning(pen: Pen, y: number, width: number): void {
  const stripe = width / 10;
  for (let index = 0; index < 10; index++) {
    const [left, color] = [index * stripe, index % 2 ? "#fff6ea" : "#ff7f96"];
    // Draws the upper edge in towards 375 while the lower edge keeps the full width: at a width of
    // 750, 0 becomes 52.5 and 750 becomes 697.5. The stripes still meet, because neighbours share
    // the same leaning point.
    const lean = (at: number): number => 375 + (at - 375) * 0.86;
    flat(
      pen,
      svg(
        `M${lean(left)} ${y} H${lean(left + stripe)} L${left + stripe} ${y + 96} a${stripe / 2} 30 0 0 1 ${-stripe} 0 Z`,
      ),
      downwards(pen, y, y + 130, lighter(color, 0.2), darker(color, 0.08)),
    );
  }
  scratch(pen, svg(`M0 ${y + 97} H${width}`), 3, clear("#a8435c", 0.35));
  // Laid on last, from y - 16 to y + 6, so that it hides the upper ends of the stripes.
  solid(pen, rounded(44, y - 16, width - 88, 22, 10), ["#ffd98a", "#e59a4a"], { line: 4, depth: 3 });
}

/** A shelf of toys beside the counter. */
function shelf(pen: Pen, x: number, y: number, width: number, toys: readonly GlyphName[], seed: number): void {
  const room = width / toys.length;
  // Each toy stands in the middle of its share of the board: with 164 for two toys, the middles
  // are at 41 and 123. The 38 is half of 100 * 0.76, which centres a glyph drawn on a square of
  // 100.
  for (const [index, toy] of toys.entries())
    placed(pen, x + (index + 0.5) * room - 38, y - 80, 0.76, 0, () =>
      glyphs[toy](pen, tints[(index + seed) % tints.length]),
    );
  solid(pen, rounded(x - 6, y, width + 12, 16, 8), ["#ffe3ae", "#e2a05a"], { line: 4, depth: 3 });
}

/** The round stand on which the box waits. */
function stand(pen: Pen, x: number, y: number): void {
  glow(pen, x, y - 80, 260, "#fffbe0", 0.85);
  flat(pen, disc(x, y + 62, 220, 40), clear("#7a5a9a", 0.25));
  solid(pen, svg(`M${x - 190} ${y} v44 a190 46 0 0 0 380 0 v-44 Z`), ["#ffb3c4", "#e8708c"], { line: 5, depth: 5 });
  // The dots follow the curve of the front: the middle one lies at y + 72, the outer ones at about
  // y + 65. Dividing by 4 keeps the root real as long as the dots stay within 4 of the middle.
  for (let dot = -3; dot <= 3; dot++)
    flat(pen, disc(x + dot * 52, y + 52 + Math.sqrt(1 - (dot / 4) ** 2) * 20, 9), "#fff3c4");
  flat(pen, disc(x, y, 192, 48), "#8a3f58");
  flat(pen, disc(x, y - 2, 186, 44), linear(pen, [x - 186, 0, x + 186, 0], "#ffd9a0", "#fff8e2", "#ffd9a0"));
  scratch(pen, disc(x, y - 2, 160, 36), 4, clear("#ff8fa8", 0.7));
}

const shop: Sketch = (pen, width, height) => {
  const dice = new Dice("toy shop");
  pen.fillStyle = downwards(pen, 0, height, "#5fc0f0", "#a5e2fa", "#ffeccc", "#ffd3d6", "#f5b4cf", "#c99ce0");
  pen.fillRect(0, 0, width, height);
  glow(pen, 600, 120, 420, "#fffbe0", 0.9);
  for (let bank = 0; bank < 10; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(160, 620), dice.between(200, 380), "#ffffff", 0.85);
  kite(pen, 118, 300, 0.9, candy[4], -18);
  kite(pen, 676, 330, 1.05, candy[2], 16);
  kite(pen, 408, 232, 0.55, candy[0], 6);
  solid(pen, rounded(34, 380, 26, 470, 8), ["#ffe3ae", "#d88f52"], { line: 4, depth: 3 });
  solid(pen, rounded(width - 60, 380, 26, 470, 8), ["#ffe3ae", "#d88f52"], { line: 4, depth: 3 });
  const left: GlyphName[][] = [["drum", "star"], ["beast"]];
  const right: GlyphName[][] = [["fan", "lantern"], ["fish"]];
  // The lower row is 50 shorter, because the stand below spreads from 185 to 565. On the right,
  // the start moves with the room, so both boards end at width - 66.
  for (const [row, y] of [600, 726].entries()) {
    const room = 164 - row * 50;
    shelf(pen, 66, y, room, left[row], row);
    shelf(pen, width - 66 - room, y, room, right[row], row + 3);
  }
  awning(pen, 376, width);
  garland(pen, [30, 486], [width - 30, 486], 36, 13, (x, y, index) =>
    flat(pen, polygon(x - 13, y, x + 13, y, x, y + 26), candy[index % candy.length]),
  );
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(820, 900), dice.between(260, 420), "#fff4fb", 0.95);
  stand(pen, 375, 760);
  actor(pen, "pomegranate", 136, 858, 0.92, { mood: "calm" });
  for (let bank = 0; bank < 16; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(930, height), dice.between(260, 460), "#ffe3f2", 0.5);
};

export const toyShopDrawings: Record<string, Drawing> = { bg_manghe: sized(750, 1625, shop) };
