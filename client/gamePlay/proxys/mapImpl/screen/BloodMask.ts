/*
 * Flashes red by growing a disc from scale zero, which also hides it again when the tween is done.
 */
import { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import type { Painter, ShapeView } from "#engine/Painter";
import { Tween } from "#engine/Tween";

const FLASH = 300;
/**
 * Times the drawn radius of 100, this ends at 1000.
 */
const LARGEST = 10;

/** A red disc that runs over the map from where the player was hit. */
export class BloodMask extends Container {
  constructor() {
    super();
    // Multiplying by pure red keeps the red below and removes green and blue.
    this.blend = "multiply";
    this.scale(0);
  }

  flash(x: number, y: number): void {
    this.pos(x, y).scale(0);
    Tween.to<BloodMask>(this, { scaleX: LARGEST, scaleY: LARGEST }, FLASH, {
      ease: ease.circIn,
      done: this.clear,
      owner: this,
    });
  }

  clear(): void {
    this.scale(0);
  }

  protected override makeView(painter: Painter): ShapeView {
    const view = painter.shape();
    view.draw([{ kind: "circle", color: "#FF0000", x: 0, y: 0, radius: 100 }]);
    return view;
  }
}
