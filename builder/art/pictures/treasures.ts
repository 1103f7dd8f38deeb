/*
 * Paints a night terrace on a framed plate, with everything but the frame clipped to the plate's
 * rounded shape. The places of the dishes and of the light above are shared by the painters, so
 * that smoke, censer and dishes stay in line when one of them moves. Sky, hills, floor, smoke,
 * censer and dishes follow one another from back to front, and each hides the loose ends of the
 * one before.
 */
import {
  clear,
  Dice,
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
  star,
  svg,
} from "../brush";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where treasures are made: a censer on a terrace at night, three dishes before it, and what forms in its smoke.

const dishes = { x: [135, 345, 555], y: 296 };
/**
 * The outer ring is 12 wider than the size, so it reaches from 4 to 176 in height; a larger size
 * would be cut off by the plate.
 */
const vision = { x: 345, y: 90, size: 74 };

function hills(pen: Pen, width: number, height: number): void {
  for (const [y, color] of [
    [150, "#16414a"],
    [196, "#103139"],
  ] as const)
    flat(pen, svg(`M0 ${y} Q90 ${y - 60} 170 ${y} T340 ${y - 8} T520 ${y} T${width} ${y - 20} V${height} H0 Z`), color);
}

/** Smoke that rises from the dishes through the censer and closes around a light. */
function smoke(pen: Pen): void {
  // Each trail starts 20 above a dish's middle, bends into the censer and ends at 150, inside the
  // ring. The bend lies halfway between dish and light, at 240 for the dish at 135, while the
  // middle dish gets a straight first stretch. A broad faint stroke under a narrow bright one
  // makes it look soft.
  for (const x of dishes.x) {
    const way = svg(
      `M${x} ${dishes.y - 20} Q${(x + vision.x) / 2} 210 ${vision.x} 216 Q${vision.x + 46} 190 ${vision.x} 150`,
    );
    scratch(pen, way, 18, "rgba(150,240,220,.10)");
    scratch(pen, way, 5, "rgba(190,255,235,.45)");
  }
  glow(pen, vision.x, vision.y, vision.size * 1.9, "#8ff5dc", 0.5);
  for (const [radius, alpha] of [
    [vision.size + 12, 0.25],
    [vision.size, 0.7],
  ])
    scratch(pen, disc(vision.x, vision.y, radius), 3, `rgba(200,255,240,${alpha})`);
  flat(pen, disc(vision.x, vision.y, vision.size - 6), "rgba(8,38,46,.65)");
}

function censer(pen: Pen): void {
  placed(pen, vision.x, 208, 1, 0, () => {
    for (const side of [-1, 1])
      solid(pen, svg(`M${side * 30} 18 L${side * 44} 44 H${side * 32} L${side * 18} 22 Z`), ["#c98f3e", "#6b3d17"], {
        line: 2.5,
      });
    solid(pen, svg("M-58 -14 H58 Q54 30 0 30 Q-54 30 -58 -14 Z"), ["#e9bd62", "#7c4819"], { line: 3, depth: 4 });
    solid(pen, rounded(-64, -24, 128, 14, 6), ["#ffe2a0", "#a4662a"], { line: 2.5 });
    glow(pen, 0, -18, 46, "#ffb45a", 0.7);
    scratch(pen, svg("M-36 6 q10 -12 20 0 q10 12 20 0 q10 -12 20 0 q6 8 12 0"), 3, "rgba(255,240,190,.6)");
  });
}

const terrace: Sketch = (pen, width, height) => {
  const plate = rounded(2, 2, width - 4, height - 4, 22);
  flat(pen, plate, linear(pen, [0, 0, 0, height], "#0c2a3c", "#1a5560", "#0b2630"));
  inside(pen, plate, () => {
    const dice = new Dice("terrace");
    for (let spark = 0; spark < 60; spark++) {
      const size = dice.between(1, 3.6);
      flat(pen, star(dice.between(10, width - 10), dice.between(8, 150), size, size * 0.3, 4), "rgba(255,250,220,.7)");
    }
    glow(pen, 590, 70, 110, "#fff0b8", 0.5);
    flat(pen, disc(590, 70, 34), lighter("#ffe7a0", 0.3));
    hills(pen, width, height);
    flat(pen, svg(`M0 238 H${width} V${height} H0 Z`), linear(pen, [0, 238, 0, height], "#3d5a5c", "#1c3236"));
    // The joints of the floor stand 70 apart at the back and 190 at the front, which gives it
    // depth. The outermost run from 135 to -225, and the plate cuts off the rest.
    for (let line = 0; line < 7; line++)
      scratch(pen, svg(`M${345 + (line - 3) * 70} 238 L${345 + (line - 3) * 190} ${height}`), 2, "rgba(10,30,34,.5)");
    scratch(pen, svg(`M0 240 H${width}`), 4, "rgba(190,230,220,.35)");
    smoke(pen);
    censer(pen);
    for (const x of dishes.x) {
      flat(pen, rounded(x - 78, dishes.y + 46, 156, 32, 16), "rgba(0,0,0,.35)");
      glow(pen, x, dishes.y, 96, "#ffd68a", 0.3);
      solid(pen, disc(x, dishes.y, 66), ["#f2cf86", "#7f4f22"], { line: 3, depth: 4 });
      flat(
        pen,
        disc(x, dishes.y, 56),
        linear(pen, [0, dishes.y - 56, 0, dishes.y + 56], "#0a1f26", clear("#2f5f62", 1)),
      );
    }
  });
  // The frame is drawn after the clip has ended, or the outer half of its stroke would be lost.
  scratch(pen, plate, 5, "#5c3a1e");
  scratch(pen, rounded(7, 7, width - 14, height - 14, 18), 2.4, "rgba(255,222,150,.7)");
};

export const treasureDrawings: Record<string, Drawing> = { di_lianbao: sized(690, 420, terrace) };
