import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";

const WAY = 23;
const TIME = 1000;

/** Where things were before they began to float. */
const places = new WeakMap<Container, number>();

/** Lets things float up and down while their page is open. */
export function float(things: readonly Container[]): void {
  for (const thing of things) {
    settle([thing]);
    places.set(thing, thing.y);
    YYTween.to(thing, { y: thing.y - WAY }, TIME);
  }
}

/** Puts them back. */
export function settle(things: readonly Container[]): void {
  for (const thing of things) {
    Tween.clearAll(thing);
    thing.y = places.get(thing) ?? thing.y;
  }
}
