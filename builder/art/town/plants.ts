import { clear, type Dice, darker, disc, flat, lighter, type Pen, placed, scratch, solid, svg } from "../brush";
import { dusk } from "./dusk";

/** A crown of round cushions, lit from above. */
function crown(pen: Pen, cushions: readonly (readonly [number, number, number])[], color: string): void {
  for (const [x, y, size] of cushions) flat(pen, disc(x, y, size + 3, size * 0.82 + 3), dusk.line);
  for (const [x, y, size] of cushions)
    solid(pen, disc(x, y, size, size * 0.82), [lighter(color, 0.18), darker(color, 0.12)], {
      line: 0,
      depth: size * 0.16,
      shade: 0.24,
      light: 0.3,
    });
}

const shadow = (pen: Pen, width: number): void => flat(pen, disc(4, 2, width, width * 0.22), "rgba(35,20,60,.32)");

/** A cherry tree in full bloom, its foot at x, y. */
export function cherry(pen: Pen, dice: Dice, x: number, y: number, size = 1, color: string = dusk.blossom): void {
  placed(pen, x, y, size, 0, () => {
    shadow(pen, 46);
    const stem = svg("M-3 0 Q4 -34 -5 -66 M0 -36 Q14 -56 30 -70 M-2 -44 Q-16 -58 -30 -68");
    scratch(pen, stem, 14, dusk.line);
    scratch(pen, stem, 8, "#7a4a55");
    crown(
      pen,
      [
        [-40, -76, 26],
        [40, -78, 26],
        [-16, -100, 32],
        [20, -102, 31],
        [0, -76, 30],
      ],
      color,
    );
    for (let flower = 0; flower < 26; flower++) {
      const [fx, fy] = [dice.between(-58, 58), -88 + dice.between(-34, 26)];
      if (Math.hypot(fx / 62, (fy + 88) / 38) > 0.95) continue;
      flat(pen, disc(fx, fy, dice.between(2, 4.4)), dice.chance(0.6) ? "#ffe3ea" : darker(color, 0.16));
    }
  });
}

/** A pine with flat cushions of needles. */
export function pine(pen: Pen, dice: Dice, x: number, y: number, size = 1): void {
  placed(pen, x, y, size, 0, () => {
    shadow(pen, 36);
    const stem = svg("M0 0 Q-10 -40 4 -78 Q10 -96 2 -118");
    scratch(pen, stem, 13, dusk.line);
    scratch(pen, stem, 7, "#704455");
    const color = dice.pick(["#3f7a6a", "#4b8268", "#3a6f70"]);
    for (const [px, py, wide] of [
      [-22, -52, 30],
      [26, -68, 32],
      [-18, -92, 28],
      [10, -118, 26],
    ]) {
      flat(pen, disc(px, py, wide + 3, wide * 0.4 + 3), dusk.line);
      solid(pen, disc(px, py, wide, wide * 0.4), [lighter(color, 0.2), darker(color, 0.16)], {
        line: 0,
        depth: 4,
        light: 0.3,
      });
    }
  });
}

export function shrub(pen: Pen, dice: Dice, x: number, y: number, size: number, shade = 0): void {
  placed(pen, x, y, size / 24, 0, () => {
    shadow(pen, 34);
    const color = darker(dice.pick(["#5c8a64", "#4a7a6c", "#6f9160"]), shade);
    crown(
      pen,
      [
        [-17, -10, 17],
        [17, -10, 17],
        [0, -19, 22],
      ],
      color,
    );
    for (let berry = 0; berry < 5; berry++)
      flat(
        pen,
        disc(dice.between(-26, 26), dice.between(-32, -4), 2.6),
        clear(dice.pick(["#ffc0d2", "#ffe6a0", "#ff9a86"]), 1 - shade),
      );
  });
}
