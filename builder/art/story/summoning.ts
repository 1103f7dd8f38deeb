/*
 * Paints one whole picture from the back to the front around a fixed centre: sky, rays, clouds,
 * rings with their signs, lanterns, and light over all of it. One Dice made from a fixed text
 * feeds every random choice, so the order of the steps is part of the result.
 */
import { clear, Dice, disc, flat, glow, polygon, radial, scratch, star } from "../brush";
import { cloudBank, drift } from "../landscapes/parts";
import type { Sketch } from "../pictures/Sketch";
import { paperLantern } from "./lanterns";

const middle = { x: 375, y: 812 };

/** Light breaks out of the night, and somebody steps out of it: lanterns rise around a circle of signs. */
export const summoning: Sketch = (pen, width, height) => {
  const dice = new Dice("story summoning");
  const { x, y } = middle;
  pen.fillStyle = radial(pen, x, y, 960, "#fff6cf", "#ffcf7a", "#e07a5c", "#7a3f86", "#2a1f5c", "#120f38");
  pen.fillRect(0, 0, width, height);
  for (let ray = 0; ray < 26; ray++) {
    // The gap between rays is 0.242, while shift and half width come to at most 0.12 on each side,
    // so neighbours never overlap.
    const turn = (ray / 26) * Math.PI * 2 + dice.between(-0.05, 0.05);
    const wide = dice.between(0.02, 0.07);
    const [from, to] = [turn - wide, turn + wide].map(angle => [
      x + Math.cos(angle) * 1300,
      y + Math.sin(angle) * 1300,
    ]);
    flat(pen, polygon(x, y, ...from, ...to), clear("#fff6d8", dice.between(0.08, 0.26)));
  }
  for (let bank = 0; bank < 8; bank++)
    cloudBank(
      pen,
      dice,
      bank % 2 ? dice.between(560, 760) : dice.between(-10, 190),
      240 + bank * 150,
      dice.between(240, 400),
      "#a8628c",
      0.34,
    );
  for (const [radius, line, alpha] of [
    [312, 5, 0.75],
    [292, 2, 0.6],
    [206, 3, 0.7],
  ])
    scratch(pen, disc(x, y, radius), line, clear("#fffbe6", alpha));
  scratch(pen, star(x, y, 292, 168, 7), 2.4, clear("#fffbe6", 0.45));
  for (let sign = 0; sign < 14; sign++) {
    const turn = (sign / 14) * Math.PI * 2;
    // 302 lies midway between the rings of 312 and 292.
    flat(pen, star(x + Math.cos(turn) * 302, y + Math.sin(turn) * 302, 15, 5, 4), "#fffdf2");
  }
  for (let lamp = 0; lamp < 22; lamp++) {
    const turn = dice.between(0, Math.PI * 2);
    const far = dice.between(360, 800);
    // Lanterns farther out are larger and so seem nearer: 0.3 at 360, about 1 at 800.
    const size = 0.3 + (far - 360) / 620;
    paperLantern(pen, x + Math.cos(turn) * far * 0.62, y + Math.sin(turn) * far, size, { turn: dice.between(-12, 12) });
  }
  glow(pen, x, y, 330, "#fffbe0", 0.9);
  drift(pen, dice, width, height, "#fff0b8", 90);
};
