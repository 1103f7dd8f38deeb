import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Scene } from "#engine/scene/Scene";
import { Tween } from "#engine/Tween";

const TIME = 260;
const DELAY = 50;
const DEPTH = 70;

/** The entry of a screen: when it plays, parts of the screen rise to their places one after the other. */
export class EntryAni extends Container {
  /** Their names, with commas between. */
  parts = "";

  play(): void {
    let screen = this.parent;
    while (screen && !(screen instanceof Scene)) screen = screen.parent;
    for (const [index, name] of this.parts.split(",").entries()) {
      const part = screen && (Reflect.get(screen, name) as Container | undefined);
      if (!part?.visible) continue;
      Tween.completeAll(part);
      const options = { delay: index * DELAY, ease: ease.backOut };
      Tween.from<Container>(part, { y: part.y + DEPTH, alpha: 0 }, TIME, options);
    }
  }
}
