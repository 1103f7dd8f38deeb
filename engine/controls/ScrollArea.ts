import { Container } from "../Container";
import { timer } from "../Timer";
import { Box } from "./Box";
import { ScrollBar, type Scrolled, type ScrollWay } from "./ScrollBar";

/** A window on content that may be larger than itself: the base of panels and lists. */
export abstract class ScrollArea<T = unknown> extends Box<T> implements Scrolled {
  private readonly _bar: ScrollBar = new ScrollBar(this);
  private _content?: Container;

  /** The direction in which the finger scrolls; without one, all content is in sight and nothing is cut off. */
  get scroll(): ScrollWay {
    return this._bar.way;
  }
  set scroll(value: ScrollWay) {
    this._bar.way = value;
    this.clip = value ? true : undefined;
    this.arrangeLater();
  }

  /** Where the content is scrolled to, up to date with every change made before. */
  get scrollBar(): ScrollBar {
    this.arrangeNow();
    return this._bar;
  }

  /** What moves when the area is scrolled. */
  protected get content(): Container {
    if (!this._content) {
      this._content = this.makeContent();
      super.addChildAt(this._content, 0);
    }
    return this._content;
  }

  protected makeContent(): Container {
    const content = new Container();
    content.mouseThrough = true;
    return content;
  }

  /** Lays the content out and sets how far it can be scrolled. */
  protected abstract arrange(): void;

  /** Arranges at the end of the frame, or when somebody asks for the result. */
  protected arrangeLater(): void {
    timer.callLater(this, this.arrange);
  }

  protected arrangeNow(): void {
    timer.runCallLater(this, this.arrange);
  }

  /** Sets the length of the content, in the direction of scrolling. */
  protected setContentLength(length: number): void {
    const room = this.scroll === "horizontal" ? this.width : this.height;
    this._bar.setRange(0, this.scroll ? Math.max(0, length - room) : 0);
    this._bar.placeThumb();
  }

  addThumb(thumb: Container): void {
    super.addChildAt(thumb, this.children.length);
  }

  scrolled(): void {
    const { value, way } = this._bar;
    if (way === "horizontal") this.content.x = -value;
    else this.content.y = -value;
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.arrangeLater();
  }

  override destroy(): void {
    this._bar.free();
    super.destroy();
  }
}
