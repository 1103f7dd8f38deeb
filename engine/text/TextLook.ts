import { Container } from "../Container";
import type { TextStyle } from "./layout";

export type Align = "left" | "center" | "right";
export type Valign = "top" | "middle" | "bottom";

/** The letters' style, and how the whole text stands in its box. */
export interface Look extends TextStyle {
  align: Align;
  valign: Valign;
  wordWrap: boolean;
  leading?: number;
  lineHeight: number;
  /** Top, right, bottom, left. */
  padding: readonly [number, number, number, number];
}

const plain: Look = {
  font: "Body",
  fontSize: 22,
  color: "#000000",
  bold: false,
  underline: false,
  letterSpacing: 0,
  stroke: 0,
  strokeColor: "#000000",
  align: "left",
  valign: "top",
  wordWrap: false,
  lineHeight: 0,
  padding: [0, 0, 0, 0],
};

/** Everything that shows text: how the letters look and how they stand in their box. */
export abstract class TextLook extends Container {
  protected readonly look: Readonly<Look>;

  constructor(look: Partial<Look> = {}) {
    super();
    this.look = { ...plain, ...look };
  }

  /** Called when something of the look is another. */
  protected abstract lookChanged(): void;

  /** Takes over the look of another text, but for some changes. */
  copyLook(other: TextLook, changes: Partial<Look> = {}): void {
    Object.assign(this.look, other.look, changes);
    this.lookChanged();
  }

  private change<K extends keyof Look>(key: K, value: Look[K]): void {
    if (this.look[key] === value) return;
    (this.look as Look)[key] = value;
    this.lookChanged();
  }

  /** The family: "Body", "Title" or one of the device. */
  get font() {
    return this.look.font;
  }
  set font(value: string) {
    this.change("font", value);
  }

  get fontSize() {
    return this.look.fontSize;
  }
  set fontSize(value: number) {
    this.change("fontSize", value);
  }

  get color() {
    return this.look.color;
  }
  set color(value: string) {
    this.change("color", value);
  }

  get bold() {
    return this.look.bold;
  }
  set bold(value: boolean) {
    this.change("bold", value);
  }

  get underline() {
    return this.look.underline;
  }
  set underline(value: boolean) {
    this.change("underline", value);
  }

  get letterSpacing() {
    return this.look.letterSpacing;
  }
  set letterSpacing(value: number) {
    this.change("letterSpacing", value);
  }

  /** Width of the outline. */
  get stroke() {
    return this.look.stroke;
  }
  set stroke(value: number) {
    this.change("stroke", value);
  }

  get strokeColor() {
    return this.look.strokeColor;
  }
  set strokeColor(value: string) {
    this.change("strokeColor", value);
  }

  get align() {
    return this.look.align;
  }
  set align(value: Align) {
    this.change("align", value);
  }

  get valign() {
    return this.look.valign;
  }
  set valign(value: Valign) {
    this.change("valign", value);
  }

  /** Breaks lines that are longer than the width that was set. */
  get wordWrap() {
    return this.look.wordWrap;
  }
  set wordWrap(value: boolean) {
    this.change("wordWrap", value);
  }

  /** The least height of a line. */
  get lineHeight() {
    return this.look.lineHeight;
  }
  set lineHeight(value: number) {
    this.change("lineHeight", value);
  }

  /** Room between two lines: 4, or none beside a line height, unless it is set. */
  get leading(): number {
    return this.look.leading ?? (this.look.lineHeight ? 0 : 4);
  }
  set leading(value: number | undefined) {
    this.change("leading", value);
  }

  /** Room around the text: "top,right,bottom,left". */
  get padding(): string {
    return this.look.padding.join();
  }
  set padding(value: string) {
    const [top = 0, right = 0, bottom = 0, left = 0] = value.split(",").map(Number);
    this.change("padding", [top, right, bottom, left]);
  }
}
