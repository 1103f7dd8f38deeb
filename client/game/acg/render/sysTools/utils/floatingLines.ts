import { Container } from "#engine/Container";
import type { Tween } from "#engine/Tween";
import { HtmlText } from "#engine/text/HtmlText";
import { Label } from "#engine/text/Label";
import { IconApe } from "../comp/IconApe";

const FONT_SIZE = 24;
const COLOR = "#c5c5c5";
const TOP = 2;
const HEIGHT = 30;
/** How far the plate reaches over the text on each side. */
const MARGIN = 50;

/** One line that floats over the screens: a text on a dark plate. */
export abstract class FloatingLine extends Container {
  /** Its way up, when newer lines need its place. */
  tween?: Tween;
  protected readonly _plate = new IconApe("img_xtpz.png", true, false);

  constructor() {
    super();
    this.mouseEnabled = false;
    this.anchorX = this.anchorY = 0.5;
    this.height = HEIGHT;
    this._plate.height = HEIGHT + 6;
    this._plate.y = -3;
    this.addChild(this._plate);
  }
}

/** A plain text. */
export class TextLine extends FloatingLine {
  private readonly _label = this.addChild(new Label());

  constructor() {
    super();
    this._label.fontSize = FONT_SIZE;
    this._label.pos(MARGIN, TOP);
  }

  setText(text: string, color = COLOR): void {
    this._label.color = color;
    this._label.text = text;
    this.width = this._plate.width = this._label.width + 2 * MARGIN;
  }
}

/** A text in several colours. */
export class HtmlLine extends FloatingLine {
  /** Since when it tells of a gain. */
  gainedAt = Number.NEGATIVE_INFINITY;
  /** The currency that it tells of, by its type in the wallet, and how much of it. */
  wealth?: { readonly type: number; readonly total: number };
  private readonly _html = this.addChild(new HtmlText());

  constructor() {
    super();
    Object.assign(this._html, { fontSize: FONT_SIZE, color: COLOR, align: "center", wordWrap: false });
    this._html.size(300, 30).pos(0, TOP);
    this.width = 300;
  }

  get html(): string {
    return this._html.html;
  }

  setText(html: string): void {
    this.gainedAt = Number.NEGATIVE_INFINITY;
    this.wealth = undefined;
    this._html.html = html;
    this._plate.width = this._html.textWidth + 2 * MARGIN;
    this._plate.x = (this.width - this._plate.width) / 2;
  }
}
