/** Turns the share of time that has passed (0 to 1) into the share of the way. */
export type Ease = (t: number) => number;

/**
 * Four parabolas of the same steepness meet at height 1. As 7.5625 is 2.75 squared, the first
 * reaches 1 at t = 1 / 2.75; the second begins there with 0.25 + 0.75 = 1.
 */
const bounce = (t: number): number => {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  if (t < 2 / 2.75) return 7.5625 * (t - 1.5 / 2.75) ** 2 + 0.75;
  if (t < 2.5 / 2.75) return 7.5625 * (t - 2.25 / 2.75) ** 2 + 0.9375;
  return 7.5625 * (t - 2.625 / 2.75) ** 2 + 0.984375;
};

const inOf =
  (power: number): Ease =>
  t =>
    t ** power;
/**
 * Runs a curve backwards from its end: `quadOut` at 0.25 gives 1 - 0.75 ** 2 = 0.4375.
 */
const outOf =
  (easeIn: Ease): Ease =>
  t =>
    1 - easeIn(1 - t);
/**
 * Both halves give 0.5 in the middle, so nothing jumps there.
 */
const inOutOf =
  (easeIn: Ease): Ease =>
  t =>
    t < 0.5 ? easeIn(t * 2) / 2 : 1 - easeIn(2 - t * 2) / 2;

/**
 * Falls below 0 first: at 0.5 it is about -0.088.
 */
const backIn: Ease = t => t * t * (2.70158 * t - 1.70158);
const circIn: Ease = t => 1 - Math.sqrt(1 - t * t);
/**
 * Without the case for 0 it would begin at 2 ** -10.
 */
const expoIn: Ease = t => (t === 0 ? 0 : 2 ** (10 * (t - 1)));
const elasticOut: Ease = t =>
  t === 0 || t === 1 ? t : 2 ** (-10 * t) * Math.sin(((t - 0.075) * 2 * Math.PI) / 0.3) + 1;

export const linear: Ease = t => t;
export const ease = {
  linear,
  backIn,
  backOut: outOf(backIn),
  backInOut: inOutOf(backIn),
  bounceIn: (t: number) => 1 - bounce(1 - t),
  bounceOut: bounce,
  circIn,
  circOut: outOf(circIn),
  circInOut: inOutOf(circIn),
  quadIn: inOf(2),
  quadOut: outOf(inOf(2)),
  quadInOut: inOutOf(inOf(2)),
  cubicIn: inOf(3),
  cubicOut: outOf(inOf(3)),
  cubicInOut: inOutOf(inOf(3)),
  strongIn: inOf(5),
  strongOut: outOf(inOf(5)),
  strongInOut: inOutOf(inOf(5)),
  expoIn,
  expoOut: outOf(expoIn),
  elasticOut,
} satisfies Record<string, Ease>;
