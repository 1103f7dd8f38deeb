/*
 * Draws the slow light that turns behind a hero: a glow, a wheel of petals, and motes that circle
 * and rise, all in one loop. Sizes above 1 add beams, a second wheel inside the first, and more
 * motes. The measures follow from one radius, which grows with size.
 */
import { clear, disc, flat, linear, scratch, svg } from "../../art/brush";
import { makePiece, type Piece } from "../Rig";
import type { Kind } from "./Kind";
import { glowPiece, motePiece, raysPiece, type Theme } from "./themes";

/** A wheel of pointed petals around a ring. */
const wheelPiece = ({ light, main, dark }: Theme, radius: number, petals: number, length: number): Piece => {
  const reach = radius + length + 6;
  return makePiece(
    [-reach, -reach, reach, reach],
    pen => {
      // Half the width of a petal's foot, held to half its share of the circle so that neighbours
      // don't overlap. With radius 118, 16 petals and length 26 it is the smaller of 10.92 and
      // 23.17.
      const half = Math.min(length * 0.42, (radius * Math.PI) / petals);
      const petal = svg(
        `M0 ${-radius - length} Q${half * 0.35} ${-radius - length * 0.5} ${half} ${-radius} L${-half} ${-radius} Q${-half * 0.35} ${-radius - length * 0.5} 0 ${-radius - length} Z`,
      );
      for (let index = 0; index < petals; index++) {
        pen.save();
        pen.rotate((index / petals) * Math.PI * 2);
        flat(pen, petal, linear(pen, [0, -radius, 0, -radius - length], main, clear(light, 0.35)));
        scratch(pen, petal, 1.6, clear(light, 0.8));
        pen.restore();
      }
      // From wide to narrow, since each line covers the middle of the one before and leaves its
      // edges as a rim.
      scratch(pen, disc(0, 0, radius), 9, clear(dark, 0.55));
      scratch(pen, disc(0, 0, radius), 5, main);
      scratch(pen, disc(0, 0, radius), 2, light);
      scratch(pen, disc(0, 0, radius - 12), 1.6, clear(light, 0.7));
    },
    1,
  );
};

const turn = (duration: number, degrees: number) => ({ rotation: [0, 0, duration, degrees] });
const breath = (duration: number, low: number, high: number): number[] => [0, low, duration / 2, high, duration, low];

/** The power behind great heroes. Large ones have two wheels and beams. */
export const heroKinds = {
  aura(show, { theme, size }) {
    const duration = 12_000;
    const radius = 118 * size;
    const isGreat = size > 1;
    show.motion("texiao", duration, true);
    if (isGreat) show.add(raysPiece(theme, radius * 1.9, 10), 0, 0, { alpha: [0, 0.55], ...turn(duration, -72) });
    show.add(glowPiece(theme, radius * 1.35), 0, 0, { alpha: breath(duration, 0.45, 0.75) });
    // The angle has to be a whole number of petals, or the loop would jump. Sixteen petals stand
    // 22.5 degrees apart, so 90 is four of them; the inner wheel has ten, 36 degrees apart, and
    // turns back by four, which is -144.
    show.add(wheelPiece(theme, radius, 16, 26 * size), 0, 0, { alpha: [0, 0.9], ...turn(duration, 90) });
    if (isGreat) show.add(wheelPiece(theme, radius * 0.72, 10, 18), 0, 0, { alpha: [0, 0.8], ...turn(duration, -144) });
    show.orbit(motePiece(theme, 1.1), isGreat ? 6 : 4, radius);
    show.rise(motePiece(theme, 0.8), isGreat ? 9 : 6, { width: radius * 2, height: radius * 1.5, top: -radius * 0.6 });
  },
} satisfies Record<string, Kind>;
