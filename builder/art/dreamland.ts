// Where everything lies on the map of the dreamland: the picture and the scene that stands on it take it from here.

/** The picture is as tall as the tallest phone; scenes see its middle part. */
export const tallest = 1625;
export const hiddenAbove = (tallest - 1334) / 2;

/** The pool in the middle of the scene, and from there the way to the middle of an island. */
const middle = { x: 375, y: 572 } as const;
const way = { x: 188, y: 214 } as const;

/** The clearings of the upper left island, seen from its middle; the other islands are its reflections. */
const clearings = [
  [-102, -92],
  [28, -118],
  [130, -62],
  [-112, 42],
  [-64, 158],
] as const;

export interface Spot {
  x: number;
  y: number;
}

/** An island of the map by the number of its guard, from 0: two above, two below. */
export interface Island extends Spot {
  /** 1 or -1: on which side of the pool it lies. */
  sideX: number;
  sideY: number;
  clearings: readonly Spot[];
}

const reflect = ([x, y]: readonly [number, number], { sideX, sideY }: Pick<Island, "sideX" | "sideY">): Spot => ({
  x: -sideX * x,
  y: -sideY * y,
});

export const pool: Spot = middle;
export const islands: readonly Island[] = [0, 1, 2, 3].map(number => {
  const sides = { sideX: number % 2 ? 1 : -1, sideY: number < 2 ? -1 : 1 };
  const [x, y] = [middle.x + sides.sideX * way.x, middle.y + sides.sideY * way.y];
  const places = clearings.map(place => reflect(place, sides)).map(place => ({ x: x + place.x, y: y + place.y }));
  return { ...sides, x, y, clearings: places };
});
