/*
 * Gives the layout its one string as a single run, so the whole text shares the control's style;
 * setting an equal string triggers no new layout.
 */
import type { Run, TextStyle } from "./layout";
import { TextControl } from "./TextControl";

/** A text in one style. */
export class Label extends TextControl {
  constructor(private _text = "") {
    super();
  }

  get text(): string {
    return this._text;
  }
  set text(value: string | number | undefined) {
    const text = String(value ?? "");
    if (text === this._text) return;
    this._text = text;
    this.textChanged();
  }

  protected override makeRuns(style: TextStyle): Run[] {
    return [{ text: this._text, style }];
  }
}
