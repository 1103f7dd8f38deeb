import { apart, type Pen } from "../brush";

/** What varies between things of one kind. */
export interface Tint {
  /** Cloth, liquids, stones. */
  main: string;
  /** What goes with it. */
  second: string;
  metal: string;
}

/** Draws a thing in a square of 100. */
export type Glyph = (pen: Pen, tint: Tint) => void;

export const inks = {
  red: "#e2524a",
  orange: "#f29a3a",
  green: "#5cb65f",
  blue: "#4f93e4",
  purple: "#a267d8",
  pink: "#f085aa",
  teal: "#35b3ad",
  gold: "#f8c548",
  steel: "#c3d0e6",
  wood: "#a8673b",
  leather: "#9c5a3a",
  paper: "#fff0cc",
  leaf: "#6cbf4e",
  stone: "#a59c9e",
} as const;

export const tints: readonly Tint[] = [
  { main: inks.red, second: inks.gold, metal: inks.steel },
  { main: inks.blue, second: "#bfe4ff", metal: "#8fb9ea" },
  { main: inks.green, second: "#f4e28a", metal: "#84d3ae" },
  { main: inks.purple, second: "#f2b6ef", metal: "#b797ea" },
  { main: inks.orange, second: "#fff0a8", metal: "#f3c257" },
  { main: inks.teal, second: "#f7d27a", metal: "#8fd6d6" },
  { main: inks.pink, second: "#fff2c9", metal: "#f0a8b4" },
];

/** Draws the square turned around its middle. */
export function tilted(pen: Pen, degrees: number, draw: () => void): void {
  apart(pen, () => {
    pen.translate(50, 50);
    pen.rotate((degrees * Math.PI) / 180);
    pen.translate(-50, -50);
    draw();
  });
}
