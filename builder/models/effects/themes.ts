/*
 * Holds the colours and the flying shape of each power, and draws the soft pieces from which
 * effects are put together. A theme's mote draws around the origin with the pen it is given, and
 * motePiece scales it and makes a piece of it; the glow, the ring and the rays use only light and
 * main. The larger a glow, the smaller the last number it gives makePiece: 1 up to a radius of 60,
 * but 60 / 300 = 0.2 for 300.
 */
import {
  clear,
  darker,
  disc,
  flat,
  glow,
  lighter,
  linear,
  type Pen,
  polygon,
  scratch,
  solid,
  star,
  svg,
} from "../../art/brush";
import { makePiece, type Piece } from "../Rig";

/** A power, as its effects show it: colours, and what flies about. */
export interface Theme {
  light: string;
  main: string;
  dark: string;
  /**
   * Draws one mote around the origin. It has to stay within 24 units to each side, the box that
   * motePiece sets up.
   */
  mote(pen: Pen): void;
}

const edge = { line: 1.6, depth: 2 };

const flame = (pen: Pen): void => {
  const body = svg("M0 16 Q-15 14 -13 -1 Q-11 -10 -2 -20 Q-2 -10 6 -7 Q14 -2 13 5 Q12 15 0 16 Z");
  flat(pen, body, linear(pen, [0, -20, 0, 16], "#ffe27a", "#ff9a35", "#e8452c"));
  flat(pen, svg("M0 13 Q-7 11 -6 4 Q-4 -2 1 -7 Q2 0 6 4 Q7 11 0 13 Z"), "#fff6b8");
};

const crystal =
  (color: string) =>
  (pen: Pen): void => {
    solid(pen, polygon(0, -18, 8, -2, 0, 16, -8, -2), [lighter(color, 0.7), color], {
      ...edge,
      lineColor: darker(color, 0.45),
    });
    flat(pen, polygon(0, -15, 3, -2, 0, 12), "rgba(255,255,255,.55)");
  };

const leaf = (pen: Pen): void => {
  solid(pen, svg("M-15 6 Q-8 -14 15 -10 Q12 10 -15 6 Z"), ["#d6f59a", "#5dba55"], { ...edge, lineColor: "#2c6a3a" });
  scratch(pen, svg("M-12 4 Q0 -2 11 -7"), 1.4, "#2c6a3a");
};

const bolt = (pen: Pen): void => {
  const path = polygon(4, -20, -10, 2, -1, 2, -6, 20, 11, -5, 2, -5, 9, -20);
  solid(pen, path, ["#ffffff", "#d9b5ff"], { ...edge, lineColor: "#6a35b8" });
};

const sparkle =
  (color: string) =>
  (pen: Pen): void => {
    // The order counts: the glow at the back, then the darker outline, and last the pale star,
    // which covers the inner half of that outline.
    glow(pen, 0, 0, 20, color, 0.9);
    scratch(pen, star(0, 0, 17, 4.4, 4), 2.2, darker(color, 0.12));
    flat(pen, star(0, 0, 17, 4.4, 4), "#fffdf0");
  };

const moon = (pen: Pen): void => {
  const path = svg("M5 -16 Q-13 -12 -13 1 Q-13 14 5 16 Q-4 8 -4 0 Q-4 -8 5 -16 Z");
  solid(pen, path, ["#e5e6ff", "#8389d6"], { ...edge, lineColor: "#353766" });
};

const drop = (pen: Pen): void => {
  solid(pen, svg("M0 -17 Q13 1 12 7 Q10 16 0 16 Q-10 16 -12 7 Q-13 1 0 -17 Z"), ["#d5f3ff", "#3f97e6"], {
    ...edge,
    lineColor: "#1f4f9c",
  });
  flat(pen, disc(-4, 6, 3, 4), "#ffffff");
};

const cross = (pen: Pen): void => {
  const path = svg("M-5 -15 L5 -15 L5 -5 L15 -5 L15 5 L5 5 L5 15 L-5 15 L-5 5 L-15 5 L-15 -5 L-5 -5 Z");
  solid(pen, path, ["#eaffd0", "#5dc95f"], { ...edge, lineColor: "#27733a" });
};

const bubble = (pen: Pen): void => {
  flat(pen, disc(0, 0, 13), "rgba(170,90,215,.55)");
  scratch(pen, disc(0, 0, 13), 2, "#7a35a8");
  flat(pen, disc(-4, -5, 4), "rgba(255,255,255,.85)");
};

const rock = (pen: Pen): void =>
  solid(pen, polygon(-13, 6, -8, -10, 6, -13, 14, -1, 8, 12, -6, 13), ["#d9c0a0", "#97755a"], {
    ...edge,
    lineColor: "#4d3627",
  });

const petal = (pen: Pen): void => {
  solid(pen, svg("M0 15 Q-15 3 -8 -12 Q-3 -10 0 -14 Q3 -10 8 -12 Q15 3 0 15 Z"), ["#fff0f4", "#f58bb0"], {
    ...edge,
    lineColor: "#a63a6a",
  });
};

/**
 * The order and number of entries matter: for an id that nothing else plans, the catalogue picks a
 * theme by a hash modulo the number of keys, so a new or moved entry can change how such effects
 * look. The check with satisfies keeps the exact keys, from which ThemeName is made.
 */
export const themes = {
  gold: { light: "#fff3b0", main: "#ffc23f", dark: "#b3641c", mote: sparkle("#ffc23f") },
  fire: { light: "#ffd98a", main: "#ff6a35", dark: "#a8281c", mote: flame },
  water: { light: "#c8f0ff", main: "#3f97e6", dark: "#1f4f9c", mote: drop },
  ice: { light: "#e2fbff", main: "#6fc8f0", dark: "#2a6f9c", mote: crystal("#7fd0f2") },
  wind: { light: "#dcf8a8", main: "#5dba55", dark: "#276a38", mote: leaf },
  thunder: { light: "#efd6ff", main: "#a566ea", dark: "#52289a", mote: bolt },
  sun: { light: "#fff8c8", main: "#ffae2e", dark: "#a85a12", mote: sparkle("#ffae2e") },
  moon: { light: "#dfe2ff", main: "#6d74c8", dark: "#2b2c5e", mote: moon },
  life: { light: "#e6ffc8", main: "#5dc95f", dark: "#27733a", mote: cross },
  poison: { light: "#f0c8ff", main: "#a04fc8", dark: "#4a1c6a", mote: bubble },
  earth: { light: "#f2dcb8", main: "#b58a5e", dark: "#5a3d28", mote: rock },
  love: { light: "#ffe0ea", main: "#f5709c", dark: "#a63a6a", mote: petal },
  steel: { light: "#ffffff", main: "#b9c8e6", dark: "#4d5a80", mote: sparkle("#a9c0ee") },
} satisfies Record<string, Theme>;

export type ThemeName = keyof typeof themes;

// ---- soft pieces in a theme's colours; they need no sharp pixels

export const glowPiece = ({ light, main }: Theme, radius: number): Piece =>
  makePiece(
    [-radius, -radius, radius, radius],
    pen => {
      glow(pen, 0, 0, radius, main, 0.75);
      glow(pen, 0, 0, radius * 0.5, light, 0.9);
    },
    60 / Math.max(radius, 60),
  );

/** A thin ring that is soft inwards. */
export const ringPiece = ({ light, main }: Theme, radius: number, width = radius * 0.12): Piece =>
  makePiece(
    [-radius - width, -radius - width, radius + width, radius + width],
    pen => {
      // Three lines, ever narrower, lie along the outer edge. With radius 100 and the default
      // width of 12 they cover 76 to 100, 89.2 to 101.2 and 94.9 to 100.3, so the ring fades
      // inwards and stays within its box, which ends at 112.
      scratch(pen, disc(0, 0, radius - width), width * 2, clear(main, 0.35));
      scratch(pen, disc(0, 0, radius - width * 0.4), width, main);
      scratch(pen, disc(0, 0, radius - width * 0.2), width * 0.45, lighter(light, 0.5));
    },
    radius > 150 ? 0.6 : radius > 80 ? 1 : 2,
  );

/** Beams in all directions that fade outwards. */
export function raysPiece({ light, main }: Theme, radius: number, count = 12): Piece {
  return makePiece(
    [-radius, -radius, radius, radius],
    pen => {
      // One gradient serves all rays, since they all start at the origin. It is clear at the full
      // radius, which hides the straight outer ends of the triangles.
      const fill = pen.createRadialGradient(0, 0, radius * 0.05, 0, 0, radius);
      for (const [at, color] of [
        [0, clear(light, 0.95)],
        [0.45, clear(main, 0.6)],
        [1, clear(main, 0)],
      ] as const)
        fill.addColorStop(at, color);
      for (let ray = 0; ray < count; ray++) {
        // Even rays are wide and odd ones narrow. With a count of 12 they stand 30 degrees apart,
        // and half is 7.8 or 4.5 degrees. An odd count would put two wide rays side by side, the
        // last and the first.
        const [angle, half] = [(ray / count) * Math.PI * 2, ((ray % 2 ? 0.3 : 0.52) / count) * Math.PI];
        const [a, b] = [angle - half, angle + half].map(turn => [Math.cos(turn) * radius, Math.sin(turn) * radius]);
        flat(pen, polygon(0, 0, ...a, ...b), fill);
      }
    },
    0.5,
  );
}

export const motePiece = (theme: Theme, size = 1): Piece =>
  makePiece([-24 * size, -24 * size, 24 * size, 24 * size], pen => {
    // The box already counts size, so the pen has to be scaled to match before the mote draws in
    // its own units.
    pen.scale(size, size);
    theme.mote(pen);
  });
