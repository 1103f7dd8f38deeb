/*
 * Draws a stage for contests in the colours of a given evening, and the halos behind two words.
 * stageAt is the centre: it returns a sketch that paints sky, houses, crowd, lanterns, banners,
 * platform and drums from back to front, each partly hiding what came before. The championship
 * backgrounds build on it too, so a change in its fixed heights reaches them. Its helpers take the
 * colours and the shared dice as arguments and keep nothing between calls.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  linear,
  type Pen,
  placed,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { garland, paperLantern } from "../story/lanterns";
import { dwelling } from "../story/scenery";
import { type Drawing, type Sketch, sized } from "./Sketch";

// Where players measure themselves with each other.

const line = "#2c0f18";
const look = { line: 4, lineColor: line, depth: 6 };

/** The colours of a stage: its sky from above, the cloth of its banners, and its light. */
export interface Evening {
  /**
   * The sky may have a varying number of colours, since they are spread into the gradient. The
   * cloth's first colour is the lit one above, and its second also colours the sign. The light
   * tints the glow and the edges of the hats.
   */
  sky: readonly string[];
  cloth: readonly [string, string];
  light: string;
}

const dusk: Evening = {
  sky: ["#3a1030", "#7a1f3c", "#c8443a", "#f58a4a", "#ffd08a"],
  cloth: ["#e8503c", "#8f1c2e"],
  light: "#ffc25a",
};

/** A long banner with a sign, on a pole. */
function banner(pen: Pen, x: number, foot: number, size: number, sign: string, [lit, shaded]: Evening["cloth"]): void {
  // The origin is the foot of the pole, so all heights are negative: the pole ends at -430, and
  // the disc and its sign share the centre at -262.
  placed(pen, x, foot, size, 0, () => {
    solid(pen, rounded(-6, -430, 12, 430, 5), ["#b87a44", "#5f321f"], look);
    solid(pen, disc(0, -436, 13), ["#ffe39a", "#d88a2a"], look);
    solid(pen, svg("M-58 -408 H58 V-120 L0 -78 L-58 -120 Z"), [lit, shaded], look);
    scratch(pen, svg("M-48 -398 H48 V-126 L0 -92 L-48 -126 Z"), 4, "#ffcf6a");
    flat(pen, disc(0, -262, 44), clear("#fff2c8", 0.94));
    letter(pen, sign, 0, -262, 62, { color: shaded });
  });
}

/** A war drum on its stand. */
function drum(pen: Pen, x: number, foot: number, size: number): void {
  placed(pen, x, foot, size, 0, () => {
    // Multiplying by the side mirrors one leg into both.
    for (const side of [-1, 1])
      solid(pen, polygon(side * 20, -70, side * 44, -70, side * 74, 0, side * 50, 0), ["#9a5a30", "#56281a"], look);
    solid(pen, rounded(-78, -190, 156, 132, 46), ["#e4523c", "#84182a"], look);
    solid(pen, disc(0, -124, 60), ["#fff3d4", "#e2b888"], look);
    scratch(pen, disc(0, -124, 44), 4, clear("#a85a3a", 0.5));
    // The nails sit on an oval of 68 by 62, just outside the skin with its radius of 60.
    for (let nail = 0; nail < 14; nail++) {
      const turn = (nail / 14) * Math.PI * 2;
      flat(pen, disc(Math.cos(turn) * 68, -124 + Math.sin(turn) * 62, 4.5), "#ffd75e");
    }
  });
}

/** Heads and hats of those who watch, row behind row. */
function crowd(pen: Pen, dice: Dice, top: number, rows: number, width: number, light: string): void {
  // Each row stands 26 lower with larger heads, so it overlaps the one behind. The gap to the next
  // head is drawn anew after each person, and that also decides how many fit into a row.
  for (let row = 0; row < rows; row++)
    for (let x = dice.between(-10, 8); x < width + 10; x += dice.between(24, 38)) {
      const y = top + row * 26 + dice.between(-5, 5);
      const size = 12 + row * 2;
      const color = dice.pick(["#4a1a34", "#5c2038", "#3c1530", "#6a2a3c"]);
      flat(pen, disc(x, y, size * 0.72), color);
      flat(
        pen,
        svg(`M${x - size * 1.2} ${y + size * 2} Q${x} ${y + size * 0.2} ${x + size * 1.2} ${y + size * 2} Z`),
        color,
      );
      scratch(
        pen,
        svg(`M${x - size * 0.5} ${y - size * 0.55} Q${x} ${y - size} ${x + size * 0.5} ${y - size * 0.55}`),
        2,
        clear(light, 0.5),
      );
    }
}

/** The stage on which they fight: stone steps, and boards under a red carpet. */
function platform(pen: Pen, width: number, height: number, top: number): void {
  for (const [step, color] of ["#a8705a", "#8a5448", "#6c3c3c"].entries()) {
    // Steps lie 20 apart but are 30 tall, so they overlap. They begin beyond both edges and widen
    // by 10 on either side. The floor starts at 58 and covers the foot of the last, which reaches
    // 70.
    const y = top + step * 20;
    solid(pen, rounded(-20 + step * -10, y, width + 40 + step * 20, 30, 4), [color, "#4c2630"], { ...look, depth: 4 });
  }
  const floor = top + 58;
  pen.fillStyle = downwards(pen, floor, height, "#b8643e", "#8a3e34", "#521f2c", "#2a1020");
  pen.fillRect(0, floor, width, height - floor);
  // The boards widen towards the viewer. The counter rises before the gap is worked out, so with a
  // top of 500 the lines lie at 558, 595, 639 and 690.
  for (let board = 0, y = floor; y < height; board++, y += 30 + board * 7)
    scratch(pen, svg(`M0 ${y} H${width}`), 3, clear(line, 0.4));
  const middle = width / 2;
  // The carpet widens from 380 at the stage to 660 at the lower edge, to match the boards. The
  // golden lines follow it, 18 inside above and 26 below.
  const carpet = polygon(middle - 190, floor, middle + 190, floor, middle + 330, height, middle - 330, height);
  flat(pen, carpet, linear(pen, [0, floor, 0, height], "#e0483c", "#a02434", "#4a1226"));
  scratch(pen, polygon(middle - 172, floor, middle - 304, height), 6, clear("#ffcf6a", 0.8));
  scratch(pen, polygon(middle + 172, floor, middle + 304, height), 6, clear("#ffcf6a", 0.8));
}

export const stageAt =
  ({ sky, cloth, light }: Evening, signs: readonly [string, string]): Sketch =>
  (pen, width, height) => {
    // The signs also seed the dice, so other signs on the banners bring other houses, heads and
    // sparks. With the same signs the stage keeps its arrangement.
    const dice = new Dice(signs.join());
    pen.fillStyle = downwards(pen, 0, 520, ...sky);
    pen.fillRect(0, 0, width, height);
    glow(pen, width / 2, 400, 420, light, 0.75);
    for (let house = 0; house < 7; house++)
      dwelling(pen, dice, house * 124 + 6, 396 + (house % 2) * 14, dice.between(0.8, 1.1), 0.5);
    pen.fillStyle = "#3a1228";
    // This dark band gives the crowd its ground and hides what reaches below 396. The platform,
    // which starts at 500, covers its lower end.
    pen.fillRect(0, 396, width, 140);
    crowd(pen, dice, 402, 4, width, light);
    garland(pen, [-20, 128], [770, 128], 78, 9, (x, y, index) =>
      paperLantern(pen, x, y + 12, 0.46 + (index % 2) * 0.08),
    );
    // The first sign goes to the left banner, the second to the right. The poles end at 540,
    // behind the platform drawn next, whereas the drums follow it and stand in front.
    for (const [index, x] of [66, width - 66].entries()) banner(pen, x, 540, 0.92, signs[index], cloth);
    platform(pen, width, height, 500);
    drum(pen, 176, 536, 0.74);
    drum(pen, width - 176, 536, 0.74);
    glow(pen, width / 2, 640, 330, "#ffdf9a", 0.35);
    for (let spark = 0; spark < 46; spark++)
      glow(pen, dice.between(0, width), dice.between(120, 760), dice.between(2, 7), "#ffe0a0", dice.between(0.3, 0.8));
  };

/** The light behind the word that an effect writes there at a fight's end. */
const halo = (color: string): Drawing =>
  sized(240, 100, (pen, width, height) => glow(pen, width / 2, height / 2, height / 2, color, 0.5));

/**
 * A halo's radius is half the height: in 240 by 100 it is centred at (120, 50) and reaches 50,
 * just to the upper and lower edges.
 */
export const contestDrawings: Record<string, Drawing> = {
  bg_shengli: halo("#ffd16d"),
  bg_shibai: halo("#8fb4f5"),
  /** The arena of the town. */
  bg_leitai: sized(750, 1625, stageAt(dusk, ["武", "斗"])),
};
