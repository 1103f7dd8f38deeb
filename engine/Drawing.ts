import { Container } from "./Container";
import type { Painter, Shape, ShapeView } from "./Painter";

/** Shows filled shapes, such as a sector that tells how long something still takes. */
export class Drawing extends Container {
  declare protected _view?: ShapeView;
  private _shapes: readonly Shape[] = [];

  /** Shows these in the place of all before. */
  draw(shapes: readonly Shape[]): void {
    this._shapes = shapes;
    this._view?.draw(shapes);
  }

  protected override makeView(painter: Painter): ShapeView {
    return painter.shape();
  }

  protected override showAll(): void {
    super.showAll();
    if (this._shapes.length) this._view?.draw(this._shapes);
  }
}
