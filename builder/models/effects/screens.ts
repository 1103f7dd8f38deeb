import { clear, lighter, rounded, scratch, widthOf } from "../../art/brush";
import { shown, sized } from "../keys";
import { makePiece, type Piece } from "../Rig";
import type { Kind } from "./Kind";
import type { Show } from "./Show";
import { glowPiece, motePiece, raysPiece, ringPiece, type Theme } from "./themes";
import { headline } from "./words";

/** A frame of light around a rectangle. */
const framePiece = ({ light, main }: Theme, width: number, height: number, radius: number): Piece =>
  makePiece(
    [-width / 2 - 14, -height / 2 - 14, width / 2 + 14, height / 2 + 14],
    pen => {
      const edge = rounded(-width / 2, -height / 2, width, height, radius);
      for (const [wide, color] of [
        [22, clear(main, 0.18)],
        [13, clear(main, 0.35)],
        [6, main],
        [2.4, lighter(light, 0.5)],
      ] as const)
        scratch(pen, edge, wide, color);
    },
    1,
  );

/** Places along the edge of a rectangle. */
const around = (width: number, height: number): (readonly [number, number])[] =>
  [
    [-0.42, -0.5],
    [0.5, -0.3],
    [0.2, 0.5],
    [-0.5, 0.35],
    [0.38, -0.5],
    [-0.1, -0.46],
    [0.48, 0.44],
    [-0.3, 0.5],
  ].map(([x, y]) => [x * width, y * height]);

export const breathe = (duration: number, low: number, high: number): number[] => [
  0,
  low,
  duration / 2,
  high,
  duration,
  low,
];

/** Flourishes of screens, centred on what they adorn. */
export const screenKinds = {
  /** Where the finger has touched. */
  click(show, { theme, size }) {
    show.motion("texiao", 420);
    show.add(ringPiece(theme, 34 * size, 5), 0, 0, {
      alpha: [0, 0.9, 180, 0.8, 420, 0],
      ...sized([0, 0.25, 420, 1.15]),
    });
    show.scatter(motePiece(theme, 0.5), 6, { life: 400, far: 46 * size, near: 0.4 });
  },

  /** Draws the eye to a button: its edge glows, and sparks run along it. */
  button(show, { theme, size }) {
    const [width, height] = [196 * size, 70 * size];
    show.motion("texiao", 1800, true);
    show.add(framePiece(theme, width, height, height / 2), 0, 0, { alpha: breathe(1800, 0.25, 0.9) });
    show.twinkle(motePiece(theme, 0.75), around(width, height));
  },

  /** The same around a square picture. */
  cell(show, { theme, size }) {
    const side = 108 * size;
    show.motion("texiao", 1600, true);
    show.add(framePiece(theme, side, side, 16 * size), 0, 0, { alpha: breathe(1600, 0.35, 1) });
    show.twinkle(motePiece(theme, 0.7), around(side, side));
  },

  /** A ring that turns around what is chosen. */
  ring(show, { theme, size }) {
    const radius = 62 * size;
    show.motion("texiao", 2400, true);
    show.add(glowPiece(theme, radius * 1.25), 0, 0, { alpha: breathe(2400, 0.25, 0.5) });
    show.add(ringPiece(theme, radius, 7 * size), 0, 0, { alpha: breathe(2400, 0.7, 1) });
    show.orbit(motePiece(theme, 0.8), 3, radius);
  },

  /** A mark that something is new. */
  badge(show, { theme, size }) {
    show.motion("texiao", 1400, true);
    show.add(glowPiece(theme, 34 * size), 0, 0, { alpha: breathe(1400, 0.4, 0.9) });
    show.add(motePiece(theme, size), 0, 0, sized(breathe(1400, 0.7, 1.1)));
  },

  /** Beams that turn behind something won: "open" once, then "loop". */
  rays(show, plan) {
    const { theme, size } = plan;
    const radius = 300 * size;
    show.motion("open", 700);
    const core = { alpha: [0, 0, 160, 1, 700, 0.7], ...sized([0, 0.1, 260, 1.25, 700, 1]) };
    show.add(glowPiece(theme, radius * 0.6), 0, 0, core);
    const beams = { alpha: [0, 0, 300, 1, 700, 0.8], rotation: [0, 0, 700, 20], ...sized([0, 0.1, 700, 1]) };
    show.add(raysPiece(theme, radius), 0, 0, beams);
    show.scatter(motePiece(theme, 1.1), 14, { from: 80, life: 620, far: radius * 0.9 });
    shine(show.motion("loop", 9000, true), plan);
  },

  /** The same without a beginning. */
  beams(show, plan) {
    shine(show.motion("texiao", 9000, true), plan);
  },

  /** A light that flashes over a thing once. */
  flash(show, { theme, size }) {
    show.motion("texiao", 700);
    show.add(glowPiece(theme, 90 * size), 0, 0, {
      alpha: shown(0, 110, 240, 620),
      ...sized([0, 0.3, 260, 1.2, 700, 1.3]),
    });
    show.add(ringPiece(theme, 80 * size, 8), 0, 0, { alpha: shown(60, 140, 260, 600), ...sized([60, 0.2, 600, 1.3]) });
    show.scatter(motePiece(theme, 0.9), 12, { from: 60, life: 600, far: 105 * size });
  },

  /** A light that runs along a bar. */
  bar(show, { theme, size }) {
    const half = 160 * size;
    show.motion("texiao", 650);
    show.add(framePiece(theme, half * 2, 24, 12), 0, 0, { alpha: shown(0, 150, 300, 640) });
    show.add(glowPiece(theme, 38), 0, 0, { x: [0, -half, 500, half], alpha: shown(0, 60, 440, 560) });
    show.scatter(motePiece(theme, 0.7), 8, { from: 220, life: 420, far: half * 0.7, squash: 0.25 });
  },

  /** Motes rise over a circle on the ground. */
  ground(show, { theme, size }) {
    const radius = 120 * size;
    show.motion("texiao", 2600, true);
    show.add(glowPiece(theme, radius), 0, 0, { alpha: breathe(2600, 0.55, 0.85), scaleX: [0, 1], scaleY: [0, 0.4] });
    for (const [share, turns] of [
      [1, 1],
      [0.62, -1],
    ])
      show.orbit(motePiece(theme, 0.6), 5, radius * share, { squash: 0.34, turns });
    show.rise(motePiece(theme, 0.7), 9, { width: radius * 1.5, height: 190 * size, top: -190 * size });
  },

  /** Motes that hang in the air of a whole screen. */
  air(show, { theme, size }) {
    show.motion("texiao", 8000, true);
    drift(show, theme, size);
  },

  /** A ring that opens around what was chosen, and stays: "open" and "loop". */
  halo(show, { theme, size }) {
    const radius = 58 * size;
    show.motion("open", 500);
    for (const from of [0, 140])
      show.add(ringPiece(theme, radius), 0, 0, {
        alpha: shown(from, from + 60, from + 160, 490),
        ...sized([from, 0.5, 490, 1.5]),
      });
    show.motion("loop", 2400, true);
    show.add(ringPiece(theme, radius, 7 * size), 0, 0, { alpha: breathe(2400, 0.7, 1) });
    show.orbit(motePiece(theme, 0.7), 2, radius);
  },

  /** Rings of stars that turn against each other. */
  astrolabe(show, { theme, size }) {
    show.motion("texiao", 16000, true);
    show.add(glowPiece(theme, 300 * size), 0, 0, { alpha: breathe(16000, 0.4, 0.6) });
    for (const [radius, degrees, stars] of [
      [270, 360, 8],
      [200, -360, 6],
      [120, 360, 4],
    ]) {
      show.add(ringPiece(theme, radius * size, 7), 0, 0, { alpha: [0, 0.8] });
      show.orbit(motePiece(theme, 0.9), stars, radius * size, { turns: degrees / 360 });
    }
  },

  /** A word that slams in with light behind it, and "loop", in which it stays. */
  title(show, plan) {
    announce(show.motion("texiao", 2600), plan);
    proclaim(show.motion("loop", 6000, true), plan);
  },
} satisfies Record<string, Kind>;

/** Motes drift over a whole screen. */
export const drift = (show: Show, theme: Theme, size: number): Show =>
  show.rise(motePiece(theme, 0.9), 16, {
    width: 680 * size,
    height: 900 * size,
    top: -450 * size,
    sway: 40,
    turn: 200,
  });

/** Beams that turn without end. */
export const shine: Kind = (show, { theme, size }) => {
  const { duration } = show;
  const radius = 300 * size;
  show.add(glowPiece(theme, radius * 0.6), 0, 0, { alpha: breathe(duration, 0.7, 0.85) });
  show.add(raysPiece(theme, radius), 0, 0, { alpha: [0, 0.8], rotation: [0, 20, duration, 380] });
  show.twinkle(motePiece(theme, 1.1), around(radius * 1.3, radius));
};

/** Lets a word fall into the picture, and stay. */
export const announce: Kind = (show, { theme, size, thing }) => {
  const { duration } = show;
  const wide = { scaleX: [0, 1.5], scaleY: [0, 0.7] };
  show.add(raysPiece(theme, 240 * size), 0, 0, {
    alpha: [0, 0, 240, 0, 480, 0.9, duration, 0.75],
    rotation: [0, 0, duration, 60],
    ...sized([0, 0.2, 240, 0.2, 700, 1]),
  });
  show.add(glowPiece(theme, 170 * size), 0, 0, { alpha: [0, 0, 200, 0, 300, 1, 900, 0.6], ...wide });
  show.add(headline(thing, theme, 92 * size), 0, 0, {
    alpha: [0, 0, 90, 1],
    ...sized([0, 2.6, 260, 0.92, 380, 1.06, 520, 1]),
  });
  show.scatter(motePiece(theme), 16, { from: 250, life: 900, far: 260 * size, squash: 0.6, lift: 60 });
};

/** The word as it stays, for as long as it is looked at. */
export const proclaim: Kind = (show, { theme, size, thing }) => {
  const { duration } = show;
  show.add(raysPiece(theme, 240 * size), 0, 0, { alpha: [0, 0.75], rotation: [0, 60, duration, 420] });
  const wide = { scaleX: [0, 1.5], scaleY: [0, 0.7] };
  show.add(glowPiece(theme, 170 * size), 0, 0, { alpha: breathe(duration, 0.6, 0.8), ...wide });
  show.add(headline(thing, theme, 92 * size));
  show.twinkle(motePiece(theme), around(widthOf(thing, 100 * size), 110 * size));
};
