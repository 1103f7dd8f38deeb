// Where the cells of the dice board lie: its picture and the scene with them take it from here.

/** The painted scroll, and how large a cell is. */
export const scroll = { width: 730, height: 840 } as const;
export const boardCell = 80;

const count = 26;
const middle = { x: scroll.width / 2, y: scroll.height / 2 } as const;
/** The way is an oval that has been pressed into corners, and winds a little. */
const reach = { x: 292, y: 326 } as const;
const steps = 6000;

function wayAt(share: number): { x: number; y: number } {
  // it begins below, and goes round like the hands of a clock
  const turn = (share + 0.25) * 2 * Math.PI;
  const round = (value: number): number => Math.sign(value) * Math.abs(value) ** 0.52;
  const bend = 1 + 0.022 * Math.sin(6 * turn);
  return {
    x: middle.x + reach.x * round(Math.cos(turn)) * bend,
    y: middle.y + reach.y * round(Math.sin(turn)) * bend,
  };
}

/** The whole way, point by point. */
export const boardWay = Array.from({ length: 160 }, (_, index) => wayAt(index / 160));

/** The middle of each cell, in walking order; all are equally far from each other. */
export const boardPlaces: readonly { x: number; y: number }[] = (() => {
  const points = Array.from({ length: steps + 1 }, (_, index) => wayAt(index / steps));
  const lengths = [0];
  for (let at = 1; at <= steps; at++)
    lengths.push(lengths[at - 1] + Math.hypot(points[at].x - points[at - 1].x, points[at].y - points[at - 1].y));
  return Array.from({ length: count }, (_, cell) => {
    const wanted = (cell / count) * lengths[steps];
    const next = Math.max(
      1,
      lengths.findIndex(length => length >= wanted),
    );
    // at the sides the way turns faster than the steps
    const share = (wanted - lengths[next - 1]) / (lengths[next] - lengths[next - 1]);
    const [from, to] = [points[next - 1], points[next]];
    return { x: Math.round(from.x + (to.x - from.x) * share), y: Math.round(from.y + (to.y - from.y) * share) };
  });
})();
