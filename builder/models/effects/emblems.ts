/*
 * Draws the emblem of a tier with light behind it, and separately the sparks that go before it.
 * Both take FLOAT as their duration, so they keep the same beat, and size scales pieces and places
 * alike.
 */
import { placed } from "../../art/brush";
import { tierEmblem } from "../../art/pictures/kingsRoad";
import { sized } from "../keys";
import { makePiece, type Piece } from "../Rig";
import type { Kind } from "./Kind";
import { breathe } from "./screens";
import { glowPiece, motePiece, raysPiece } from "./themes";

const FLOAT = 3200;
/** As wide as it is on a page. */
const WIDTH = 250;

/**
 * The drawing is shifted by half the width and scaled by width / 100: a width of 250 starts it at
 * -125, -125 and enlarges it 2.5 times.
 */
const emblem = (tier: number, width: number): Piece =>
  makePiece([-width * 0.75, -width * 0.7, width * 0.75, width * 0.6], pen =>
    placed(pen, -width / 2, -width / 2, width / 100, 0, () => tierEmblem(pen, tier)),
  );

export const emblemKinds = {
  /** The emblem of a tier of the kings' road, whose number is the thing. */
  emblem(show, { theme, size, thing }) {
    show.motion("texiao", FLOAT, true);
    show.add(raysPiece(theme, 210 * size), 0, 0, {
      alpha: breathe(FLOAT, 0.35, 0.6),
      rotation: [0, 0, FLOAT, 30],
    });
    show.add(glowPiece(theme, 150 * size), 0, 0, { alpha: breathe(FLOAT, 0.4, 0.75) });
    // The thing has to be a numeral, since a word such as "star" would become NaN here.
    show.add(emblem(Number(thing), WIDTH * size), 0, 0, {
      y: [0, 0, FLOAT / 2, -8 * size, FLOAT, 0],
      ...sized(breathe(FLOAT, 1, 1.02)),
    });
  },

  /** What shines before it. */
  glitter(show, { theme, size }) {
    show.motion("texiao", FLOAT, true);
    const places = [
      [-82, -64],
      [88, -30],
      [-40, 78],
      [52, 66],
      [10, -104],
      [-98, 24],
    ] as const;
    show.twinkle(
      motePiece(theme, 1.1 * size),
      places.map(([x, y]) => [x * size, y * size]),
    );
    show.rise(motePiece(theme, 0.6 * size), 7, { width: 220 * size, height: 210 * size, top: -110 * size });
  },
} satisfies Record<string, Kind>;
