/*
 * Builds the short flashes, bursts and lights of a fight. Each kind opens its motion first and
 * then adds pieces in the theme's colours, moved by tracks that are flat lists of time, value,
 * time, value. Missile and status loop, so their tracks end on the values they began with; the
 * others play once, and their times have to stay within the motion's duration.
 */
import { clear, darker, disc, flat, lighter, linear, radial, scratch, svg } from "../../art/brush";
import { shown, sized } from "../keys";
import { makePiece, type Piece } from "../Rig";
import type { Kind } from "./Kind";
import { glowPiece, motePiece, ringPiece, type Theme } from "./themes";

/** A crescent that a blade leaves behind. */
const cutPiece = ({ light, main }: Theme, length: number): Piece =>
  makePiece(
    [-length, -length * 0.4, length, length * 0.4],
    pen => {
      // The crescent is drawn in units from -95 to 95 and scaled by length / 100, so a length of
      // 88 makes it about 167 wide. The blur of 9 doesn't grow with it, because a canvas leaves
      // shadowBlur out of its transform.
      const path = svg("M-95 16 Q0 -34 95 -12 Q0 -14 -95 16 Z");
      pen.scale(length / 100, length / 100);
      pen.shadowColor = main;
      pen.shadowBlur = 9;
      flat(pen, path, linear(pen, [-95, 0, 95, 0], clear(light, 0.1), "#ffffff", light));
    },
    1,
  );

/** A column of light that stands on the ground. */
const columnPiece = ({ light, main }: Theme, width: number, height: number): Piece =>
  makePiece(
    [-width / 2, -height, width / 2, 12],
    pen => {
      pen.fillStyle = linear(
        pen,
        [-width / 2, 0, width / 2, 0],
        clear(main, 0),
        clear(main, 0.8),
        "#ffffff",
        clear(main, 0.8),
        clear(main, 0),
      );
      pen.fillRect(-width / 2, -height, width, height);
      // From here on a fill only keeps what is already there, as far as the new paint is opaque.
      // So the column has to be painted first; the second fill then fades it from nothing at the
      // top to full strength at the ground, and the soft sides remain.
      pen.globalCompositeOperation = "destination-in";
      pen.fillStyle = linear(pen, [0, -height, 0, 0], clear(light, 0), clear(light, 0.8), light);
      pen.fillRect(-width / 2, -height, width, height);
    },
    0.5,
  );

const cloudPiece = (color: string): Piece =>
  makePiece([-30, -24, 30, 24], pen => {
    const puff = svg("M-24 8 Q-28 -6 -14 -9 Q-8 -22 6 -16 Q18 -20 21 -6 Q30 4 18 12 Q0 20 -24 8 Z");
    flat(pen, puff, linear(pen, [0, -20, 0, 16], lighter(color, 0.75), color));
    scratch(pen, puff, 2, clear(darker(color, 0.4), 0.7));
  });

const domePiece = ({ light, main }: Theme, radius: number): Piece =>
  makePiece(
    [-radius - 6, -radius - 6, radius + 6, radius + 6],
    pen => {
      // Nearly clear in the middle and denser at the rim, so that whoever stands inside can still
      // be seen.
      flat(
        pen,
        disc(0, 0, radius),
        radial(pen, 0, 0, radius, clear(light, 0.05), clear(main, 0.16), clear(main, 0.55)),
      );
      scratch(pen, disc(0, 0, radius), 4, clear(lighter(light, 0.4), 0.9));
      scratch(
        pen,
        svg(
          `M${-radius * 0.62} ${-radius * 0.3} Q${-radius * 0.5} ${-radius * 0.68} ${-radius * 0.1} ${-radius * 0.8}`,
        ),
        7,
        "rgba(255,255,255,.75)",
      );
    },
    1,
  );

/** Effects of fights. They stand in the middle of a fighter, and are about as large as one. */
export const fightKinds = {
  hit(show, { theme, size }) {
    show.motion("texiao", 420);
    show.add(glowPiece(theme, 70 * size), 0, 0, {
      alpha: shown(0, 40, 110, 340),
      ...sized([0, 0.3, 120, 1.1, 420, 0.8]),
    });
    // Two cuts that cross: the first is tilted by -38 and starts at once, the second by 30 and
    // starts at 70. Their times count from at, so the second is over at 370, before the motion
    // ends at 420.
    for (const [turn, at] of [
      [-38, 0],
      [30, 70],
    ])
      show.add(cutPiece(theme, 88 * size), 0, 0, {
        rotation: [0, turn],
        alpha: shown(at, at + 40, at + 130, at + 300),
        scaleX: [at, 0.4, at + 110, 1.1, at + 300, 1.2],
        scaleY: [at, 1, at + 300, 0.2],
      });
    show.scatter(motePiece(theme, 0.8), 8, { from: 40, life: 380, far: 95 * size, near: 0.3 });
  },

  blast(show, { theme, size }) {
    show.motion("texiao", 800);
    show.add(glowPiece(theme, 150 * size), 0, 0, {
      alpha: shown(0, 80, 260, 700),
      ...sized([0, 0.2, 220, 1.15, 800, 1]),
    });
    show.add(ringPiece(theme, 120 * size, 14), 0, 0, {
      alpha: shown(40, 100, 240, 560),
      ...sized([40, 0.15, 560, 1.3]),
    });
    show.scatter(cloudPiece(theme.main), 7, { from: 60, life: 700, far: 95 * size, turn: 30, size: 1.5 });
    show.scatter(motePiece(theme, 1.2), 14, { from: 30, life: 760, far: 165 * size, lift: 40 });
  },

  cast(show, { theme, size }) {
    show.motion("texiao", 1000);
    show.add(glowPiece(theme, 110 * size), 0, 70, {
      alpha: shown(0, 200, 700, 980),
      scaleX: [0, 0.4, 300, 1.1],
      scaleY: [0, 0.34],
    });
    show.add(columnPiece(theme, 110 * size, 240 * size), 0, 74, {
      alpha: shown(160, 320, 620, 900),
      scaleX: [160, 0.2, 380, 1, 900, 0.5],
    });
    // Both scales keep the ratio of 3 to 1, from 0.3 and 0.1 to 1.2 and 0.4, so the ring stays the
    // same flat ellipse while it grows.
    show.add(ringPiece(theme, 90 * size, 8), 0, 70, {
      alpha: shown(0, 160, 500, 900),
      scaleX: [0, 0.3, 900, 1.2],
      scaleY: [0, 0.1, 900, 0.4],
    });
    show.scatter(motePiece(theme, 0.9), 10, { from: 200, life: 760, far: 80 * size, lift: -120, squash: 0.5 });
  },

  /** Flies to the right; whoever fires it turns it. */
  missile(show, { theme, size }) {
    const tail = makePiece(
      [-130 * size, -30 * size, 20, 30 * size],
      pen => {
        // The tail stretches with size, but the tip of the head doesn't: the curve from 10 over 22
        // back to 10 reaches (10 + 2 * 22 + 10) / 4 = 16. There the gradient ends, and the box
        // needs to go no further than 20.
        const path = svg(
          `M${-126 * size} 0 Q${-40 * size} ${-25 * size} 10 ${-16 * size} Q22 0 10 ${16 * size} Q${-40 * size} ${25 * size} ${-126 * size} 0 Z`,
        );
        flat(
          pen,
          path,
          linear(pen, [-126 * size, 0, 16, 0], clear(theme.main, 0), clear(theme.main, 0.8), theme.light),
        );
      },
      1,
    );
    show.motion("texiao", 500, true);
    // Longer and thinner at once: 1.15 * 0.88 is about 1.01, so the tail covers nearly the same
    // area while it pulses.
    show.add(tail, 0, 0, { scaleX: [0, 1, 250, 1.15, 500, 1], scaleY: [0, 1, 250, 0.88, 500, 1] });
    show.add(glowPiece(theme, 42 * size), 0, 0, sized([0, 1, 250, 1.2, 500, 1]));
    // From 90 to 450 is one full turn, so the loop closes without a jump.
    show.add(motePiece(theme, 1.5 * size), 0, 0, { rotation: [0, 90, 500, 450] });
  },

  /** Stays with a fighter as long as a status lasts. */
  status(show, { theme, size }) {
    show.motion("texiao", 1600, true);
    show.add(glowPiece(theme, 80 * size), 0, 60, {
      alpha: [0, 0.5, 800, 0.8, 1600, 0.5],
      scaleX: [0, 1],
      scaleY: [0, 0.32],
    });
    show.orbit(motePiece(theme, 0.8), 4, 62 * size, { squash: 0.3, y: 20 });
    show.rise(motePiece(theme, 0.7), 5, { width: 100 * size, height: 130, top: -70 });
  },

  shield(show, { theme, size }) {
    const dome = domePiece(theme, 92 * size);
    show.motion("texiao", 600);
    show.add(dome, 0, 0, { alpha: shown(0, 80, 300, 590), ...sized([0, 0.6, 120, 1.08, 600, 1]) });
    show.scatter(motePiece(theme, 0.8), 8, { from: 60, life: 460, far: 120 * size, near: 0.7 });
  },

  heal(show, { theme, size }) {
    show.motion("texiao", 900);
    show.add(glowPiece(theme, 100 * size), 0, 0, { alpha: shown(0, 200, 450, 880, 0.8) });
    // Seven motes, spread without chance. Since 3 and 7 share no factor, (i * 3) % 7 hits each
    // column from -60 to 60 once, but not in order. For i = 3 the start is 270, x is 2 * 20 - 60 =
    // -20 and y is 60; that mote is over at 850, within the 900.
    for (let i = 0; i < 7; i++) {
      const from = (i % 4) * 90;
      show.add(motePiece(theme, i % 2 ? 1 : 0.7), ((i * 3) % 7) * 20 - 60, 60 - (i % 3) * 22, {
        y: [from, 0, from + 580, -120],
        alpha: shown(from, from + 90, from + 340, from + 580),
      });
    }
  },

  /** Dust where somebody has landed. */
  dust(show, { theme, size }) {
    const cloud = cloudPiece(theme.light);
    show.motion("texiao", 600);
    show.add(ringPiece(theme, 80 * size, 8), 0, 0, {
      alpha: shown(0, 40, 160, 460),
      scaleX: [0, 0.2, 460, 1.3],
      scaleY: [0, 0.07, 460, 0.42],
    });
    for (const side of [-1, 1])
      for (const [far, big] of [
        [96, 1.1],
        [58, 0.8],
      ])
        show.add(cloud, 0, -4, {
          x: [0, side * 16, 600, side * far * size],
          y: [0, 0, 600, -14],
          alpha: shown(0, 50, 240, 590),
          ...sized([0, 0.3, 260, big, 600, big * 1.2]),
        });
  },

  /** Wipes out a whole column. */
  beam(show, { theme, size }) {
    const length = 640 * size;
    // The width of 68 is fixed, so size makes the beam longer but no wider.
    const light = makePiece(
      [-34, -length / 2, 34, length / 2],
      pen => {
        pen.fillStyle = linear(
          pen,
          [-34, 0, 34, 0],
          clear(theme.main, 0),
          clear(theme.main, 0.8),
          "#ffffff",
          clear(theme.main, 0.8),
          clear(theme.main, 0),
        );
        pen.fillRect(-34, -length / 2, 68, length);
      },
      0.5,
    );
    show.motion("texiao", 520);
    show.add(light, 0, 0, {
      alpha: shown(0, 60, 220, 510),
      scaleX: [0, 0.3, 120, 1.2, 520, 0.1],
      scaleY: [0, 0.1, 160, 1],
    });
    show.add(glowPiece(theme, 64), 0, 0, { alpha: shown(0, 50, 180, 460) });
    show.scatter(motePiece(theme, 0.8), 10, { life: 480, far: length * 0.42, squash: 6, near: 0.05, size: 0.9 });
  },
} satisfies Record<string, Kind>;
