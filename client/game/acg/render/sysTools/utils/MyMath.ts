import type { Point } from "#engine/Container";

const toDegrees = 180 / Math.PI;

/** The eight directions, clockwise from 0, up: each counts for the angles above the one before and up to its own limit. */
const directions = [
  { upTo: -165, dir: 6, angle: 180 },
  { upTo: -105, dir: 7, angle: -135 },
  { upTo: -75, dir: 0, angle: -90 },
  { upTo: -15, dir: 1, angle: -45 },
  { upTo: 15, dir: 2, angle: 0 },
  { upTo: 75, dir: 3, angle: 45 },
  { upTo: 105, dir: 4, angle: 90 },
  { upTo: 165, dir: 5, angle: 135 },
  { upTo: Number.POSITIVE_INFINITY, dir: 6, angle: 180 },
];
const directionOf = (angle: number) => directions.find(({ upTo }) => angle <= upTo);

/** Random numbers, angles and distances. Angles in degrees, clockwise from the right, since y grows downwards. */
export class MyMath {
  /** A whole number from min to max, both included. */
  static getRandomInt(min: number, max: number): number {
    return Math.floor(Math.random() * (max - min + 1)) + min;
  }

  static getRadianByTwoPoint(from: Point, to: Point): number {
    return Math.atan2(to.y - from.y, to.x - from.x);
  }

  static getAngleByTwoPoint(from: Point, to: Point): number {
    return MyMath.getRadianByTwoPoint(from, to) * toDegrees;
  }

  static getDirByAngle(angle: number): number {
    return directionOf(angle)?.dir ?? 0;
  }

  static getDirByTwoPoint(from: Point, to: Point): number {
    return MyMath.getDirByAngle(MyMath.getAngleByTwoPoint(from, to));
  }

  /** The angle of the direction that an angle counts for. */
  static getSimilarAngleByAngle(angle: number): number {
    return directionOf(angle)?.angle ?? 0;
  }

  static getSimilarAngleByTwoPoint(from: Point, to: Point): number {
    return MyMath.getSimilarAngleByAngle(MyMath.getAngleByTwoPoint(from, to));
  }

  static getDistanceByTwoPoint(from: Point, to: Point): number {
    return Math.hypot(to.x - from.x, to.y - from.y);
  }
}
