/*
 * Paints one tall scene of floating islands and registers it under its picture name. The sketch
 * goes from the sky through far clouds, islands, stepping stones and figures to the near clouds,
 * blossoms and sparks, and each layer covers the one before. One Dice is passed through the
 * islands, clouds, branch and drifting petals, so their order also decides which chances each of
 * them gets.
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
  type Pen,
  placed,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { branch, cloudBank, drift, pagoda } from "../landscapes/parts";
import { actor } from "../story/actors";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The path of immortals: islands that float in the clouds, and somebody on the way from one to the next.

/** A rock that floats, with grass, trees and a waterfall on it. */
function island(pen: Pen, dice: Dice, x: number, y: number, size: number): void {
  placed(pen, x, y, size, 0, () => {
    glow(pen, 0, 30, 190, "#d8f4ff", 0.5);
    const rock = svg("M-130 0 Q-120 46 -74 62 Q-60 118 -22 130 Q0 176 18 128 Q62 116 70 66 Q122 50 130 0 Z");
    solid(pen, rock, ["#b9a0c8", "#5c4a86"], { line: 5, lineColor: "#3a2a5c", depth: 12 });
    for (const line of ["M-74 62 Q-40 50 -30 20", "M18 128 Q24 70 54 30", "M-22 130 Q-20 90 -8 60"])
      scratch(pen, svg(line), 4, clear("#3a2a5c", 0.3));
    const grass = svg(
      "M-138 4 Q-120 -26 -60 -22 Q0 -40 62 -22 Q120 -26 138 4 Q100 26 60 12 Q20 30 -20 14 Q-70 30 -138 4 Z",
    );
    solid(pen, grass, ["#b8ecb0", "#4fa88a"], { line: 5, lineColor: "#2a5c5a", depth: 8 });
    // The water starts on the grass and fades to nothing at 190, below the lowest point of the
    // rock, so the fall needs no lower end.
    const fall = svg("M60 10 Q66 90 58 190 H84 Q90 90 84 8 Z");
    flat(pen, fall, downwards(pen, 10, 190, "#ffffff", clear("#bfe8ff", 0.8), clear("#bfe8ff", 0)));
    for (let tree = 0; tree < 5; tree++) {
      const [px, high] = [-100 + tree * 46 + dice.between(-8, 8), dice.between(26, 44)];
      // Keeps the middle of the island free for what the scene puts there. Of the five places, the
      // one around -8 is always dropped, and the one around 38 is dropped when the dice bring it
      // below 34. The position and height are drawn before this test, so a dropped tree still uses
      // up two draws.
      if (Math.abs(px) < 34) continue;
      scratch(pen, svg(`M${px} -14 V${-14 - high}`), 7, "#5c3a4a");
      const leaf = dice.pick(["#ff9ab8", "#ffc0d4", "#f7a0c8"]);
      flat(pen, disc(px, -20 - high, 27, 22), darker(leaf, 0.25));
      flat(pen, disc(px - 5, -26 - high, 22, 17), lighter(leaf, 0.25));
    }
  });
}

const path: Sketch = (pen, width, height) => {
  const dice = new Dice("path of immortals");
  pen.fillStyle = downwards(pen, 0, height, "#3b4fa8", "#6f8ed8", "#a9cdf0", "#f3dcf0", "#c9b0e4", "#6a5aa8");
  pen.fillRect(0, 0, width, height);
  glow(pen, 375, 380, 420, "#fff6d8", 0.9);
  flat(pen, disc(375, 380, 112), "#fffbe8");
  scratch(pen, disc(375, 380, 138), 3, clear("#ffffff", 0.6));
  for (let bank = 0; bank < 12; bank++)
    cloudBank(pen, dice, dice.between(0, width), dice.between(280, 620), dice.between(200, 420), "#ffffff", 0.55);
  island(pen, dice, 600, 400, 0.82);
  pagoda(pen, 600, 386, 1, 3, "#f6dcb0", "#c8506a", "#ffe59a");
  island(pen, dice, 130, 470, 0.94);
  // stones that hang in the air
  for (const [x, y] of [
    [246, 486],
    [308, 470],
    [370, 462],
    [432, 444],
    [490, 420],
  ]) {
    // The stones bridge the gap between the grass of the two islands, from about 260 to 487, and
    // rise from 486 to 420 on the way to the pagoda.
    glow(pen, x, y, 34, "#fff2b0", 0.8);
    solid(pen, disc(x, y, 23, 9), ["#e8dcf4", "#8a78b8"], { line: 3, lineColor: "#4a3a6c", depth: 3 });
  }
  // Stands on the third stone, at the same 370 and 462; move them together.
  actor(pen, "healer", 370, 462, 0.5, { mood: "calm", wind: 14 });
  actor(pen, "ferryman", 140, 462, 0.5, {
    mood: "calm",
    look: { hat: "halo", outfit: "robe", cloth: "#f4f0ff", trim: "#ffd98a", hairColor: "#f3f0fa", weapon: "gourd" },
  });
  // These banks come after the islands and figures and go down in steps of 62 from 640 to 1570,
  // which fills the lower part of the picture with cloud.
  for (let bank = 0; bank < 16; bank++)
    cloudBank(pen, dice, dice.between(0, width), 640 + bank * 62, dice.between(280, 520), "#f8ecff", 0.6);
  branch(pen, dice, "#4a3a6c", "#ffc0dc");
  drift(pen, dice, width, 700, "#ffe0f0", 40);
  for (let light = 0; light < 30; light++) {
    const size = dice.between(3, 10);
    flat(pen, star(dice.between(10, 740), dice.between(190, 640), size, size * 0.2, 4), "#ffffff");
  }
};

export const immortalDrawings: Record<string, Drawing> = { bg_xunxian: sized(750, 1625, path) };
