/*
 * Makes a text input of several lines with an optional plain colour behind it. The first colour
 * that is set creates a child drawing one rectangle, and size changes of the area are passed on to
 * that child.
 */
import { Container } from "../Container";
import type { Painter, ShapeView } from "../Painter";
import { TextInput } from "./TextInput";

/** One colour behind the text. */
class Backdrop extends Container {
  declare protected _view?: ShapeView;
  private _color = "";

  get color() {
    return this._color;
  }
  set color(value: string) {
    this._color = value;
    this.paint();
  }

  protected override makeView(painter: Painter): ShapeView {
    return painter.shape();
  }

  protected override showAll(): void {
    super.showAll();
    // While there is no view, painting does nothing, so a colour or size set before then is drawn
    // here.
    this.paint();
  }

  protected override sizeChanged(): void {
    this.paint();
    super.sizeChanged();
  }

  private paint(): void {
    const { width, height, _color: color } = this;
    this._view?.draw(color ? [{ kind: "rect", x: 0, y: 0, width, height, color }] : []);
  }
}

/** A text of several lines, to type or only to read; what has no room can be scrolled to. */
export class TextArea extends TextInput {
  private _backdrop?: Backdrop;

  constructor() {
    super(true);
  }

  get bgColor(): string {
    return this._backdrop?.color ?? "";
  }
  set bgColor(value: string) {
    // The backdrop hangs under the background picture, which is inserted at index 0, so the colour
    // stays behind the text.
    this._backdrop ??= this.showBackground().addChild(new Backdrop());
    this._backdrop.color = value;
    this.placeBackdrop();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.placeBackdrop();
  }

  private placeBackdrop(): void {
    this._backdrop?.size(this.width, this.height);
  }
}
