import type { ClickEvent } from "../ClickEvent";
import { stage } from "../Stage";
import { timer } from "../Timer";
import { cssFont } from "./measure";
import type { TextInput } from "./TextInput";

const bare = {
  position: "absolute",
  margin: "0",
  border: "0",
  padding: "0",
  outline: "none",
  background: "transparent",
  resize: "none",
  boxSizing: "border-box",
  overflow: "hidden auto",
  paintOrder: "stroke fill",
  textSpacingTrim: "space-all",
  userSelect: "text",
  touchAction: "auto",
};

/**
 * The page's own field, laid over the stage while the player types.
 * It brings what only the browser has: the phone's keyboard, input methods, selection and paste.
 */
class PageField {
  /** What holds the canvas, and turns with it. */
  layer?: HTMLElement;
  private _owner?: TextInput;
  private _field?: HTMLInputElement | HTMLTextAreaElement;

  get isOpen(): boolean {
    return this._field !== undefined;
  }

  open(owner: TextInput): void {
    if (this._owner) this._owner.focus = false;
    this._owner = owner;
    stage.on("mousedown", this, this.pressed);
    if (!this.layer) return;
    const field = this.makeField(owner);
    this._field = field;
    this.layer.append(field);
    window.addEventListener("mousedown", this.keepFocus);
    timer.frameLoop(1, this, this.place);
    this.place();
    field.focus();
    field.scrollTop = owner.scrollY * this.zoomOf(owner);
  }

  close(owner: TextInput): void {
    if (owner !== this._owner) return;
    // what an input method is still putting together counts as it stands
    this.take();
    const field = this._field;
    this._owner = this._field = undefined;
    stage.off("mousedown", this);
    timer.clear(this, this.place);
    if (!field) return;
    owner.scrollY = field.scrollTop / this.zoomOf(owner);
    window.removeEventListener("mousedown", this.keepFocus);
    field.remove();
    // a phone may have moved the page to make room for its keyboard
    window.scrollTo(0, 0);
  }

  /** Comes out from under a keyboard that has made the page smaller. */
  stayInSight(): void {
    this._field?.scrollIntoView({ block: "center" });
  }

  /** Shows a text that the program has set meanwhile. */
  show(owner: TextInput): void {
    if (owner === this._owner && this._field && this._field.value !== owner.text) this._field.value = owner.text;
  }

  private makeField(owner: TextInput): HTMLInputElement | HTMLTextAreaElement {
    const field = document.createElement(owner.multiline ? "textarea" : "input");
    if (field instanceof HTMLInputElement) field.type = owner.type === "password" ? "password" : "text";
    field.inputMode = owner.type === "number" ? "numeric" : "text";
    field.enterKeyHint = owner.multiline ? "enter" : "done";
    // so that a text that is full takes nothing more in its middle either
    if (owner.maxChars > 0) field.maxLength = owner.maxChars;
    field.autocomplete = "off";
    field.autocapitalize = "off";
    field.spellcheck = false;
    field.value = owner.text;
    Object.assign(field.style, bare);
    // while an input method puts a character together, what stands in the field is not yet a text
    field.addEventListener("input", event => (event as InputEvent).isComposing || this.take());
    field.addEventListener("compositionend", () => this.take());
    field.addEventListener("blur", () => {
      if (field === this._field) owner.focus = false;
    });
    field.addEventListener("keydown", event => this.pressKey(event as KeyboardEvent));
    return field;
  }

  /** Hands over what was typed, and takes out of the field what isn't allowed. */
  private take(): void {
    const { _owner: owner, _field: field } = this;
    if (!owner || !field) return;
    const { value, selectionStart } = field;
    if (value === owner.text) return;
    owner.typed(value);
    if (owner.text === value || field !== this._field) return;
    field.value = owner.text;
    const caret = Math.max(0, (selectionStart ?? value.length) - value.length + owner.text.length);
    field.setSelectionRange(caret, caret);
  }

  private pressKey(event: KeyboardEvent): void {
    // the game's own keys rest while the player types
    event.stopPropagation();
    const owner = this._owner;
    // Safari reports the key that ends a composition by its code only
    if (!owner || event.isComposing || event.keyCode === 229) return;
    if (event.key === "Enter") owner.enter();
    if (event.key === "Escape") owner.focus = false;
  }

  private pressed(event: ClickEvent): void {
    if (this._owner && !this._owner.contains(event.target)) this._owner.focus = false;
  }

  /** On a phone the tap that opened the field ends as a press on the stage, which would take the focus away again. */
  private keepFocus = (event: MouseEvent): void => {
    if (event.target !== this._field) event.preventDefault();
  };

  /** Keeps the field where the text is, also while its panel moves. */
  private place(): void {
    const { _owner: owner, _field: field } = this;
    if (!owner || !field) return;
    const { x, y, width, height } = owner.textBox;
    const corner = owner.localToGlobal({ x, y });
    const zoom = this.zoomOf(owner);
    Object.assign(field.style, {
      left: `${corner.x * stage.pageScale}px`,
      top: `${corner.y * stage.pageScale}px`,
      width: `${width * zoom}px`,
      height: `${height * zoom}px`,
      font: cssFont(owner.font, owner.fontSize * zoom, owner.bold),
      lineHeight: `${(Math.max(owner.lineHeight, owner.fontSize + 2) + owner.leading) * zoom}px`,
      letterSpacing: `${owner.letterSpacing * zoom}px`,
      color: owner.color,
      textAlign: owner.align,
      webkitTextStroke: owner.stroke ? `${owner.stroke * 2 * zoom}px ${owner.strokeColor}` : "",
    });
  }

  /** Page pixels for a pixel of the text. */
  private zoomOf(owner: TextInput): number {
    const from = owner.localToGlobal({ x: 0, y: 0 });
    const to = owner.localToGlobal({ x: 100, y: 0 });
    return (Math.hypot(to.x - from.x, to.y - from.y) / 100) * stage.pageScale;
  }
}

export const pageField = new PageField();
