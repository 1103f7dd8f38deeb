import type { Container } from "#engine/Container";
import type { LineUpBoard } from "./LineUpBoard";

/** Each line-up screen has a scene of its own. */
const screens = new WeakMap<Container, LineUpBoard>();

export const joinScreens = (scene: Container, screen: LineUpBoard): void => void screens.set(scene, screen);

/** The line-up screen on which a place or a cell stands: what happens to it is that one's affair. */
export function screenOf(part: Container): LineUpBoard {
  for (let box = part.parent; box; box = box.parent) {
    const screen = screens.get(box);
    if (screen) return screen;
  }
  throw new Error(`${part.name} stands on no line-up screen`);
}
