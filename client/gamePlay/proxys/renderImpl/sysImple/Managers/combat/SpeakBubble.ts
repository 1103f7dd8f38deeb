import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import { Pool } from "#engine/Pool";
import { Tween } from "#engine/Tween";
import { TextArea } from "#engine/text/TextArea";

const POOL = "SpeakBubble";
const POP = 200;
/** Milliseconds between two letters. */
const LETTER = 150;
/** The whole text stays at least so long. */
const LEAST_STAY = 800;
const usual = { fontSize: 24, color: "#493333" };

/** A speech bubble that types its text. */
export class SpeakBubble extends TextArea {
  /** Whether the bubble goes by itself when the text was there long enough. */
  autoClose = true;

  private _words = "";
  private _typed = 0;
  private _stay = 0;
  private _bottom = 0;
  private _closed?: () => void;

  constructor() {
    super();
    this.editable = false;
    this.mouseEnabled = false;
    this.leading = 6;
    this.padding = "20,20,20,20";
    this.sizeGrid = "10,10,21,38";
  }

  /**
   * @param pivotX where its tip is
   * @param bottomPivot how far above its lower edge the tip ends
   */
  static getBubble(skin = "bubble1.png", width = 225, pivotX = 26, bottomPivot = 10): SpeakBubble {
    const bubble = Pool.take<SpeakBubble>(POOL) ?? new SpeakBubble();
    bubble.autoClose = true;
    bubble.skin = getFullResUrl("uiACBase", skin);
    bubble.width = width;
    bubble.pivotX = pivotX;
    bubble._bottom = bottomPivot;
    return bubble;
  }

  static recover(bubble: SpeakBubble): void {
    Pool.put(POOL, bubble);
  }

  /** @param stay seconds for which the whole text is there */
  showBubble(
    text: string,
    parent: Container,
    x: number,
    y: number,
    closed?: () => void,
    stay = 0,
    fontSize = 0,
    color = "",
  ): void {
    this._words = text.replaceAll("{br}", "\n");
    this._closed = closed;
    this._stay = Math.max(stay * 1000, LEAST_STAY);
    this.fontSize = fontSize || usual.fontSize;
    this.color = color || usual.color;
    this.takeRoom(this._words);
    parent.addChild(this.pos(x, y));
    this.scale(0);
    Tween.to<Container>(this, { scaleX: 1, scaleY: 1 }, POP);
    this._typed = 0;
    this.updateContent();
    SimAPI.combatTimer.loop(LETTER, this, this.updateContent);
  }

  /** Is as large from the first letter on as the whole text needs. */
  private takeRoom(text: string): void {
    const [top, right, bottom, left] = this.look.padding;
    this.text = text;
    this.width = Math.ceil(this.textWidth) + left + right;
    this.height = Math.ceil(this.textHeight) + top + bottom;
    this.pivotY = this.height - this._bottom;
  }

  private updateContent(): void {
    this._typed += 1;
    this.text = this._words.slice(0, this._typed);
    if (this._typed >= this._words.length) this.wordsTyped();
  }

  private wordsTyped(): void {
    SimAPI.combatTimer.clear(this, this.updateContent);
    if (this.autoClose) SimAPI.combatTimer.once(this._stay, this, this.hideBubble);
  }

  /** Shows the rest of the text at once; when it is there already, the bubble goes. */
  checkFinishWordType(): void {
    if (this._typed < this._words.length) {
      this._typed = this._words.length;
      this.text = this._words;
      this.wordsTyped();
    } else if (this.autoClose) this.hideBubble();
  }

  hideBubble(): void {
    SimAPI.combatTimer.clearAll(this);
    this.text = "";
    const done = () => {
      this.leave();
      this._closed?.();
    };
    Tween.to<Container>(this, { scaleX: 0, scaleY: 0 }, POP, { done });
  }

  /** Ends without a word to anybody. */
  terminate(): void {
    SimAPI.combatTimer.clearAll(this);
    Tween.clearAll(this);
    this.leave();
  }

  private leave(): void {
    SpeakBubble.recover(this.removeSelf());
  }
}
