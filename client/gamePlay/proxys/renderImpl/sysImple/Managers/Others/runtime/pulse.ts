import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";

/** Lets something grow for a moment, from its anchor. */
export function pulse(target: Container, size: number, there: number, back: number, done?: () => void): void {
  const shrink = () => Tween.to<Container>(target, { scaleX: 1, scaleY: 1 }, back, { done });
  Tween.to<Container>(target, { scaleX: size, scaleY: size }, there, { done: shrink });
}
