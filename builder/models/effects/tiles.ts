import { disc, flat, glow, polygon, rounded, scratch, solid, star, svg } from "../../art/brush";
import { sized } from "../keys";
import { makePiece, type Piece } from "../Rig";
import type { Kind } from "./Kind";
import { breathe } from "./screens";
import { glowPiece } from "./themes";

// What marks the special tiles of the match-3 boards. They leave the middle free, where a tile shows its element.

const PULSE = 1200;
/** How far from the middle of a tile its edge is. */
const EDGE = 34;

const arrow: Piece = makePiece([-20, -16, 20, 16], pen =>
  solid(pen, polygon(0, -12, 16, 8, 6, 8, 0, 1, -6, 8, -16, 8), ["#ffffff", "#ffe28a"], {
    line: 3,
    lineColor: "#4a1c50",
    depth: 0,
  }),
);

const fuse: Piece = makePiece([-44, -44, 44, 44], pen => {
  scratch(pen, disc(0, 0, 37), 9, "#4a1c50");
  scratch(pen, disc(0, 0, 37), 5, "#ffb03a");
  pen.setLineDash([7, 8]);
  scratch(pen, disc(0, 0, 37), 5, "#fff6c0");
  pen.setLineDash([]);
});

const spark: Piece = makePiece([-20, -20, 20, 20], pen => {
  glow(pen, 0, 0, 20, "#ff8a2a", 0.9);
  flat(pen, star(0, 0, 15, 5, 6), "#fff6c0");
});

const halo: Piece = makePiece([-48, -48, 48, 48], pen => {
  for (let ray = 0; ray < 8; ray++) {
    pen.save();
    pen.rotate((ray * Math.PI) / 4);
    flat(pen, svg("M-5 -34 L0 -47 L5 -34 Z"), "#fff2a8");
    pen.restore();
  }
});

/** Around two tiles, one above the other. */
const frame: Piece = makePiece([-52, -92, 52, 92], pen => {
  const around = rounded(-41, -81, 82, 162, 16);
  scratch(pen, around, 12, "#4a1c50");
  scratch(pen, around, 7, "#ffd24a");
  scratch(pen, around, 3, "#fffbe0");
});

export const tileKinds = {
  /** Arrows to both ends of the column that a tile clears; turned, it is a row. */
  arrows(show) {
    show.motion("texiao", PULSE, true);
    for (const side of [-1, 1])
      show.add(arrow, 0, side * EDGE, {
        y: [0, 0, PULSE / 2, side * 6, PULSE, 0],
        ...(side > 0 ? { rotation: [0, 180, PULSE, 180] } : {}),
      });
  },

  /** Shows two tiles that can change places: a frame around them, and an arrow to each. */
  pair(show) {
    show.motion("texiao", PULSE, true);
    show.add(frame, 0, 0, { alpha: breathe(PULSE, 0.45, 1) });
    for (const side of [-1, 1])
      show.add(arrow, 0, side * 12, {
        y: [0, 0, PULSE / 2, side * 8, PULSE, 0],
        ...(side > 0 ? { rotation: [0, 180, PULSE, 180] } : {}),
      });
  },

  /** A burning fuse around a tile that bursts. */
  fuse(show) {
    show.motion("texiao", PULSE * 2, true);
    show.add(fuse, 0, 0, { rotation: [0, 0, PULSE * 2, 60], ...sized(breathe(PULSE * 2, 0.96, 1.04)) });
    show.add(spark, 27, -27, sized(breathe(PULSE * 2, 0.7, 1.15)));
  },

  /** Rays that turn around a tile of all colours. */
  sunburst(show, { theme }) {
    show.motion("texiao", PULSE * 4, true);
    show.add(glowPiece(theme, 44), 0, 0, { alpha: breathe(PULSE * 4, 0.15, 0.4) });
    show.add(halo, 0, 0, { rotation: [0, 0, PULSE * 4, 90] });
  },
} satisfies Record<string, Kind>;
