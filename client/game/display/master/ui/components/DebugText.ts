/*
 * Keeps one text area, which toggle puts on the layer or takes off again. Lines are taken only
 * while it is there, but those already kept outlast hiding and are back at the next toggle.
 * Dragging works on the layer, not on the text area.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { TextArea } from "#engine/text/TextArea";

const lowHeight = 40;
const fullHeight = 600;
const mostLines = 100;

/** The developers' console on the topmost layer: the last lines, movable, high or low. */
export class DebugText {
  private _text = new TextArea();
  private _lines: string[] = [];

  constructor(private readonly _layer: Container) {}

  setUp(): void {
    const text = this._text.size(600, lowHeight);
    Object.assign(text, {
      wordWrap: true,
      color: "#ff0000",
      stroke: 2,
      bgColor: "#00ff00",
      overflow: "scroll",
      editable: false,
    });
    text.on("doubleclick", this, this.toggleSize);
    text.on("mousewheel", this, this.scroll);
    const drag = new Drag(this._layer);
    text.on("mousedown", drag, drag.start);
    text.on("mouseup", drag, drag.stop);
  }

  toggle(): void {
    if (this._text.parent) this._text.removeSelf();
    else this._layer.addChild(this._text);
  }

  add(text: string): void {
    if (!this._text.parent) return;
    // The version becomes part of the line here. With 100 lines kept, one more pushes out the
    // oldest.
    this._lines = [...this._lines, `${text} clientVer:${Global.clientVer}`].slice(-mostLines);
    this._text.text = `${this._lines.join("\n")}\n`;
    this.toEnd();
  }

  private toggleSize(): void {
    const isHigh = this._text.height > lowHeight;
    // Going low also brings the layer back to its corner, wherever it was dragged; going high
    // leaves it in place.
    if (isHigh) this._layer.pos(0, 0);
    this._text.height = isHigh ? lowHeight : fullHeight;
    this.toEnd();
  }

  private scroll(event: ClickEvent): void {
    this._text.scrollY -= 5 * event.delta;
  }

  private toEnd(): void {
    // The end depends on the text and the height, so callers change those first.
    this._text.scrollY = this._text.maxScrollY;
  }
}
