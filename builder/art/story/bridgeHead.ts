/*
 * Paints the ground for the fight: sky, hills, canal and houses above a ledge at y 640, and below
 * it a floor of stone slabs in perspective. Light and shadow are laid on the floor before railing,
 * post and lantern are painted, so these aren't tinted by them. The floor and the railing's bars
 * follow width and height, but the vanishing point, the canal and the houses are placed around x
 * 375, which is the middle just for a width of 750.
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
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank, drift, peak, skyLight } from "../landscapes/parts";
import type { Sketch } from "../pictures/Sketch";
import { dusk, edge } from "../town/dusk";
import { paperLantern } from "./lanterns";
import { canal, dwelling, nightSky } from "./scenery";

/** Where the stones begin on which the fight takes place. */
const ledge = 640;

/** The place before the bridge, where the lantern without a name hangs and most of the others are out. */
export const bridgeHead: Sketch = (pen, width, height) => {
  const dice = new Dice("story bridge head");
  nightSky(pen, dice, 560, ["#0d1033", "#1a2358", "#34407e", "#6670ae", "#9a94c4"], 110);
  skyLight(pen, 150, 300, 62, "#fdf3cf", 260, true);
  for (let bank = 0; bank < 4; bank++)
    cloudBank(pen, dice, dice.between(0, width), 300 + bank * 50, dice.between(200, 380), "#6f78b8", 0.4);
  for (let hill = 0; hill < 8; hill++)
    peak(pen, dice, hill * 108, 540, 170, dice.between(60, 130), {
      lit: "#6f78b4",
      shaded: "#39427f",
      mist: "#8f95cc",
    });
  canal(pen, dice, {
    x: 375,
    top: 540,
    bottom: 700,
    near: 700,
    far: 520,
    colors: ["#7f86c0", "#3c478c"],
    light: "#ffd69a",
  });
  for (let row = 0; row < 2; row++)
    for (const side of [-1, 1])
      for (let house = 0; house < 4; house++)
        dwelling(
          pen,
          dice,
          375 + side * (170 + house * 96 + row * 30),
          556 + row * 40,
          0.5 + row * 0.26,
          0.2,
          dice.chance(0.72),
        );
  const stones = rounded(-10, ledge, width + 20, height - ledge, 0);
  flat(pen, stones, downwards(pen, ledge, height, "#9a96c4", "#75709f", "#4f4a7c", "#2a2552", "#17143a"));
  // all joints run to one point behind the railing
  const across = (joint: number, y: number): number => 375 + joint * 0.36 * (y - ledge + 190);
  for (let row = 0; row < 14; row++) {
    // The power of 1.5 lets the rows grow towards the viewer: the first is about 19 pixels deep,
    // the last about 104. The 990 is fixed, so the slabs end at y 1630 whatever the height is.
    const [top, bottom] = [row, row + 1].map(line => ledge + (line / 14) ** 1.5 * 990);
    for (let slab = -7; slab < 7; slab++) {
      // Odd rows move by half a slab, so that the joints of neighbouring rows don't line up.
      const joint = slab + (row % 2) * 0.5;
      const face = polygon(
        ...[across(joint, top), top, across(joint + 1, top), top],
        ...[across(joint + 1, bottom), bottom, across(joint, bottom), bottom],
      );
      flat(pen, face, clear(dice.chance(0.5) ? "#e2dcf6" : "#2a2552", dice.between(0.02, 0.12)));
      scratch(pen, face, 1.5 + row * 0.22, "rgba(30,24,70,.26)");
    }
  }
  // the light of the moon lies where the fighters stand
  const light = radial(pen, 375, 960, 520, clear("#e8e4ff", 0.42), clear("#e8e4ff", 0.16), clear("#e8e4ff", 0));
  // The circle of light reaches up to y 440, but filling the shape of the stones cuts it off at
  // the ledge.
  flat(pen, stones, light);
  flat(
    pen,
    stones,
    linear(pen, [0, 0, width, 0], "rgba(18,14,50,.5)", "rgba(18,14,50,0)", "rgba(18,14,50,0)", "rgba(18,14,50,.5)"),
  );
  for (let post = 0; post < 9; post++) {
    const x = post * 94;
    solid(pen, rounded(x - 11, ledge - 62, 22, 74, 4), ["#c6c2e6", "#5f5a92"], edge);
    solid(pen, disc(x, ledge - 68, 13), ["#dedaf6", "#7a74ac"], edge);
  }
  for (const [lift, wide] of [
    [-48, 12],
    [-20, 9],
  ]) {
    scratch(pen, svg(`M-10 ${ledge + lift} L${width + 10} ${ledge + lift}`), wide + 5, dusk.line);
    scratch(pen, svg(`M-10 ${ledge + lift} L${width + 10} ${ledge + lift}`), wide, lighter("#8f8abc", 0.1));
  }
  // Lies from 638 to 654 and so covers the feet of the railing's posts, which end at 652.
  solid(pen, rounded(-20, ledge - 2, width + 40, 16, 4), ["#c6c2e6", "#6a659a"], edge);
  // the post is tall enough to be seen over the fight
  const post = svg(`M452 ${ledge + 20} L452 356 Q452 326 424 326 L378 326`);
  scratch(pen, post, 22, dusk.line);
  scratch(pen, post, 14, "#8a6a80");
  scratch(pen, svg(`M456 ${ledge + 16} L456 362`), 3, "rgba(255,240,200,.5)");
  paperLantern(pen, 380, 340, 1.6, { blank: true, light: 0, turn: 3 });
  glow(pen, 380, 420, 130, "#dfe4ff", 0.35);
  pen.fillStyle = downwards(pen, height - 420, height, clear(darker("#17143a", 0.2), 0), clear("#100d2c", 0.75));
  pen.fillRect(0, height - 420, width, 420);
  drift(pen, dice, width, height, "#dfe6ff", 24);
};
