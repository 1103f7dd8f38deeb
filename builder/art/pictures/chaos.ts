/*
 * Paints a tall background of light turning around a hollow, and five small stars that mark
 * levels. The background is built from back to front around the fixed point core: sky, sparks,
 * dust, glowing centre, ring and rocks. Sparks and dust draw from the same dice one after the
 * other, so a change in how many numbers the sparks take also moves the dust. The ring and the
 * rocks use fixed places.
 */
import {
  clear,
  Dice,
  disc,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  placed,
  radial,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where divine gear is worn: the sky before there was a sky. Light turns around a hollow, and rocks drift by.

const core = { x: 375, y: 520 };

/** Dust that turns around the light. */
function whirl(pen: Pen, dice: Dice): void {
  for (let arm = 0; arm < 5; arm++)
    for (let dust = 0; dust < 90; dust++) {
      const way = dust / 90;
      // Five arms start 72 degrees apart, and each winds on by up to 4.2 radians, about 240
      // degrees, while its radius grows from 150 to about 664.
      const angle = (arm * 2 * Math.PI) / 5 + way * 4.2;
      const radius = 150 + way * 520;
      // The factor 0.72 flattens the circles, so the whirl seems to be seen at a slant.
      const [x, y] = [core.x + Math.cos(angle) * radius, core.y + Math.sin(angle) * radius * 0.72];
      // Dust gets smaller and fainter on its way out: near the end its size is about 60 percent
      // and its strength falls from 0.24 to about 0.1.
      const size = dice.between(8, 34) * (1 - way * 0.4);
      glow(pen, x, y, size * 2, arm % 2 ? "#ff9a6a" : "#8a7bff", 0.1 + (1 - way) * 0.14);
    }
}

function rock(pen: Pen, x: number, y: number, size: number, turn: number): void {
  // The rock is drawn around its own origin, about 126 wide and 92 tall before scaling. Cracks and
  // the lit upper edge follow the body, which would hide them otherwise.
  placed(pen, x, y, size, turn, () => {
    solid(pen, svg("M-60 -14 L-24 -34 L34 -30 L66 -6 L40 22 L8 58 L-22 40 L-50 16 Z"), ["#6d5a86", "#231a3d"], {
      line: 3,
      depth: 5,
    });
    scratch(pen, svg("M-24 -34 L-10 4 L8 58 M-10 4 L66 -6"), 3, "rgba(255,214,170,.28)");
    scratch(pen, svg("M-58 -14 L-24 -33 L34 -29"), 3, "rgba(255,226,180,.7)");
  });
}

/** The ring in which the hero stands, with a sign for each quarter. */
function ring(pen: Pen): void {
  for (const [radius, width, alpha] of [
    [262, 3, 0.5],
    [248, 8, 0.28],
    [222, 2, 0.6],
  ])
    scratch(pen, disc(core.x, core.y, radius, radius), width, `rgba(255,216,150,${alpha})`);
  for (let mark = 0; mark < 48; mark++) {
    const angle = (mark * Math.PI) / 24;
    // Marks stand 7.5 degrees apart. Every fourth, twelve in all, is 36 long instead of 16 and
    // twice as thick.
    const [from, to] = mark % 4 ? [240, 256] : [230, 266];
    const point = (radius: number) => `${core.x + Math.cos(angle) * radius} ${core.y + Math.sin(angle) * radius}`;
    scratch(pen, svg(`M${point(from)} L${point(to)}`), mark % 4 ? 2 : 4, "rgba(255,226,170,.55)");
  }
}

const chaos: Sketch = (pen, width, height) => {
  const dice = new Dice("chaos");
  pen.fillStyle = linear(pen, [0, 0, 0, height], "#120a2c", "#2b1650", "#3c1a4c", "#170b26");
  pen.fillRect(0, 0, width, height);
  for (let spark = 0; spark < 170; spark++) {
    const size = dice.between(1, 4.5);
    flat(pen, star(dice.between(0, width), dice.between(0, height), size, size * 0.28, 4), "rgba(255,240,215,.75)");
  }
  whirl(pen, dice);
  glow(pen, core.x, core.y, 400, "#ffb27a", 0.45);
  pen.fillStyle = radial(pen, core.x, core.y, 230, "#fff0cf", "#ffbf80", "#8c4a8e", clear("#2b1650", 0));
  // The alpha applies to whatever is painted next, so it goes back to 1 before the ring and the
  // rocks. The gradient is already clear at 230, where the disc ends, so no edge shows.
  pen.globalAlpha = 0.75;
  pen.fill(disc(core.x, core.y, 230));
  pen.globalAlpha = 1;
  ring(pen);
  for (const [x, y, size, turn] of [
    [64, 170, 0.8, 10],
    [690, 236, 0.62, 60],
    [40, 850, 0.7, -30],
    [712, 812, 0.95, 24],
    [560, 92, 0.36, 80],
  ])
    rock(pen, x, y, size, turn);
  // This large rock comes last because it has to cover the lowest part of the ring.
  rock(pen, core.x, core.y + 226, 2.5, 0);
};

/** A level as a star: an empty hollow, one that burns, or the ember of one that did. */
const levelStar = (top: string, bottom: string, alpha = 1): Drawing =>
  sized(40, 40, pen => {
    // The hollow is painted before the alpha changes, so it is equally dark under a faint star.
    flat(pen, star(20, 21, 19, 9, 5), "rgba(60,30,40,.35)");
    pen.globalAlpha = alpha;
    solid(pen, star(20, 19, 17, 8, 5), [top, bottom], { line: 2, depth: 2 });
    // The glint is left out on faint stars and on the grey one. The grey star is recognised by its
    // colour, so this text must match the one given for img_szqh0.
    if (alpha === 1 && top !== "#8d7c74") flat(pen, star(15, 13, 5, 1.6, 4), lighter(top, 0.8));
    pen.globalAlpha = 1;
  });

export const chaosDrawings: Record<string, Drawing> = {
  bg_hundun: sized(750, 1334, chaos),
  img_szqh0: levelStar("#8d7c74", "#5e4f4c"),
  img_szqh1: levelStar("#ffe889", "#f29a1f"),
  img_szqh2: levelStar("#ff9ac0", "#c52463"),
  img_szqh3: levelStar("#ffe889", "#f29a1f", 0.42),
  img_szqh4: levelStar("#ff9ac0", "#c52463", 0.42),
};
