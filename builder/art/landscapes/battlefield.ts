import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  lighter,
  linear,
  mix,
  type Pen,
  scratch,
  star,
  svg,
} from "../brush";
import type { Sketch } from "../pictures/Sketch";
import { landscape } from "./landscape";
import { type Mood, type MoodName, moods } from "./Mood";

/** The chapters of the adventure lead through these, one after the other. */
const journey: MoodName[] = ["morning", "forest", "evening", "desert", "snow", "night", "palace", "thunder", "fire"];

/** Where the ground begins that fighters stand on, in a view 1625 high. */
const edge = 560;
/** The middle of the bare ground where they stand, and how far it reaches. */
const ring = { x: 375, y: 985, width: 400, height: 262 };

const moodOf = (id: string): MoodName => journey[(Number.parseInt(id, 10) || 0) % journey.length];

/** The bare ground on which so many have fought before, with flat stones in it. */
function arena(pen: Pen, dice: Dice, color: string): void {
  const { x, y, width, height } = ring;
  for (const [size, alpha] of [
    [1.14, 0.1],
    [1.07, 0.16],
    [1, 0.3],
  ])
    flat(pen, disc(x, y, width * size, height * size), clear(lighter(color, 0.5), alpha));
  for (let stone = 0; stone < 46; stone++) {
    const [turn, reach] = [dice.between(0, Math.PI * 2), Math.sqrt(dice.roll())];
    const [left, top] = [x + Math.cos(turn) * reach * (width - 20), y + Math.sin(turn) * reach * (height - 20)];
    const size = dice.between(12, 30) * (0.5 + top / 1500);
    flat(pen, disc(left, top + 3, size, size * 0.32), clear(darker(color, 0.5), 0.2));
    flat(pen, disc(left, top, size, size * 0.3), clear(lighter(color, dice.between(0.2, 0.5)), 0.6));
  }
}

/** Grass with a few flowers around the arena, the higher the nearer. */
function growth(pen: Pen, dice: Dice, width: number, height: number, color: string, flower: string): void {
  for (let clump = 0; clump < 170; clump++) {
    const y = edge + 14 + (clump / 170) * (height - edge);
    const x = dice.between(-10, width + 10);
    if (((x - ring.x) / ring.width) ** 2 + ((y - ring.y) / ring.height) ** 2 < 1.06) continue;
    const size = dice.between(9, 16) * (0.6 + y / 1300);
    const blades = `M${x} ${y} q-${size * 0.2} -${size * 0.6} -${size * 0.6} -${size} M${x} ${y} l1 -${size * 1.25} M${x} ${y} q${size * 0.2} -${size * 0.6} ${size * 0.7} -${size * 0.9}`;
    scratch(pen, svg(blades), 2 + y / 900, mix(color, dice.pick(["#fff2c0", "#241233"]), dice.between(0.05, 0.25)));
    if (clump % 6 === 0) flat(pen, star(x + size * 0.7, y - size * 0.9, size * 0.34, size * 0.17), flower);
  }
}

/** Tufts along the far edge, where the ground meets the land behind it. */
function tufts(pen: Pen, dice: Dice, width: number, color: string): void {
  for (let x = -6; x < width + 10; x += dice.between(6, 15)) {
    const [y, size] = [edge + dice.between(2, 12), dice.between(10, 26)];
    const blades = svg(
      `M${x} ${y} q-4 -${size * 0.6} -8 -${size} M${x} ${y} l1 -${size * 1.2} M${x} ${y} q5 -6 9 -${size}`,
    );
    scratch(pen, blades, 2.6, mix(color, "#fff2c0", dice.between(0, 0.25)));
  }
}

function ground(pen: Pen, dice: Dice, mood: Mood, width: number, height: number): void {
  const [lit, shaded] = mood.hill;
  const color = mix(mood.bank ?? mood.leaves ?? lit, lit, 0.45);
  const shape = svg(`M0 ${edge} Q${width / 2} ${edge - 26} ${width} ${edge} L${width} ${height} L0 ${height} Z`);
  flat(
    pen,
    shape,
    downwards(
      pen,
      edge - 20,
      height,
      mix(color, mood.mist, 0.45),
      lighter(color, 0.12),
      darker(mix(color, shaded, 0.4), 0.35),
    ),
  );
  arena(pen, dice, color);
  // the middle lies in the light, so that fighters stand out
  const light = pen.createRadialGradient(ring.x, ring.y, 60, ring.x, ring.y, 520);
  light.addColorStop(0, clear(mood.light.color, 0.34));
  light.addColorStop(1, clear(mood.light.color, 0));
  flat(pen, shape, light);
  tufts(pen, dice, width, mix(color, shaded, 0.35));
  if (mood.land !== "dunes") growth(pen, dice, width, height, mix(color, shaded, 0.2), mood.branch?.[1] ?? mood.mist);
  flat(
    pen,
    shape,
    linear(pen, [0, 0, width, 0], clear(shaded, 0.45), clear(shaded, 0), clear(shaded, 0), clear(shaded, 0.45)),
  );
}

/** The field of a battle: a wide ground, and behind it the land of its chapter. */
export const battlefield =
  (id: string): Sketch =>
  (pen, width, height) => {
    const name = moodOf(id);
    const dice = new Dice(`battle ${id}`);
    pen.save();
    // the view's own horizon moves up behind the ground
    pen.translate(0, -440);
    landscape(name, `battle ${id}`)(pen, width, height);
    pen.restore();
    ground(pen, dice, moods[name], width, height);
  };
