import type { Container, Point } from "#engine/Container";
import type { Ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

/** Values that change on the way, beside the place. */
export type FlightValues = Partial<Record<"alpha" | "rotation" | "scaleX" | "scaleY", number>>;

export interface FlightOptions {
  values?: FlightValues;
  delay?: number;
  ease?: Ease;
  done?: () => void;
}

/** Where the middle of something lies on the stage. */
export const centreOf = (target: Container): Point =>
  target.localToGlobal({ x: target.width / 2, y: target.height / 2 });

/** Where something stands on the stage. */
export const placeOf = (thing: Container): Point =>
  thing.parent ? thing.parent.localToGlobal(thing) : { x: thing.x, y: thing.y };

/** Moves something over a layer, between two points of the stage, and takes it off there. */
export function fly(
  thing: Container,
  layer: Container,
  from: Point,
  to: Point,
  ms: number,
  { values, delay, ease, done }: FlightOptions = {},
): void {
  const start = layer.globalToLocal(from);
  thing.pos(start.x, start.y);
  layer.addChild(thing);
  const arrive = (): void => {
    thing.removeSelf();
    done?.();
  };
  Tween.to<Container>(thing, { ...layer.globalToLocal(to), ...values }, ms, { delay, ease, done: arrive });
}
