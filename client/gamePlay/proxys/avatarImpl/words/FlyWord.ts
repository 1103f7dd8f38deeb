import { BmpFontLabel } from "#client/customUI/BmpFontLabel";
import { Sprite } from "#client/simAPI/Sprite";
import { Pool } from "#engine/Pool";

const WIDTH = 100;

/** A number or a short word that flies off somebody, and is gone. */
export class FlyWord extends Sprite {
  private static readonly _words = new Set<FlyWord>();

  private _label?: BmpFontLabel;

  constructor(
    private readonly _text: string,
    private readonly _font: string,
  ) {
    super();
  }

  /** Takes away all that fly. */
  static clearAll(): void {
    for (const word of FlyWord._words) word.dispose();
  }

  setUp(): void {
    FlyWord._words.add(this);
    const label = Pool.take<BmpFontLabel>("FlyWord") ?? new BmpFontLabel();
    label.font = this._font;
    label.text = this._text;
    label.align = "center";
    label.width = WIDTH;
    this._label = this.addChild(label.pos(-WIDTH / 2, 0));
    this.fly();
  }

  /** Called when it is there; subclasses let it fly. */
  protected fly(): void {}

  dispose(): void {
    this.destroy();
  }

  override destroy(): void {
    // the label serves the next word
    if (this._label) Pool.put("FlyWord", this._label.removeSelf());
    this._label = undefined;
    FlyWord._words.delete(this);
    super.destroy();
  }
}
