/** Gives the width of a text in a CSS font. */
export type Ruler = (text: string, font: string) => number;

/** The families that come with the program, and the addresses of their files. */
export const fontFiles = { Body: "font/body.woff2", Title: "font/title.woff2" };

/**
 * Behind each family stand three more, fetched when a text needs them: one for the characters of the screens behind the login,
 * one for those that the game's texts use less, one for all that there are.
 */
export const fontParts = ["Screens", "More", "Whole"];

let pen: CanvasRenderingContext2D | undefined;

const measureOnPage: Ruler = (text, font) => {
  pen ??= document.createElement("canvas").getContext("2d")!;
  pen.font = font;
  return pen.measureText(text).width;
};

let ruler = measureOnPage;

/** Characters are measured at this size; their widths at all others follow from it. */
const unit = 100;

/** The widths of a family's characters. */
export class Face {
  private _widths = new Map<string, number>();

  constructor(private readonly _font: string) {}

  widthOf(character: string, size: number): number {
    let width = this._widths.get(character);
    if (width === undefined) {
      width = Math.round(ruler(character, this._font) * 100) / 100;
      this._widths.set(character, width);
    }
    return (width * size) / unit;
  }
}

const faces = new Map<string, Face>();

export function faceOf(family: string, bold: boolean): Face {
  const name = bold ? `bold ${family}` : family;
  let face = faces.get(name);
  if (!face) faces.set(name, (face = new Face(cssFont(family, unit, bold))));
  return face;
}

/** Sets who measures; outside a page there is no other way to know a width. */
export function setRuler(value: Ruler): void {
  ruler = value;
  forgetWidths();
}

const listeners: (() => void)[] = [];

/** Calls a function each time that the widths of texts may have changed. */
export function onNewWidths(listener: () => void): void {
  listeners.push(listener);
}

/** Called when a font has arrived; texts that were made without it are made again. */
export function forgetWidths(): void {
  faces.clear();
  for (const listener of listeners) listener();
}

/** A CSS font. What a family lacks is taken from the parts behind it, from the body font, then from the device. */
export function cssFont(family: string, size: number, bold = false): string {
  const names = new Set([family.replace(/["\\]/g, ""), "Body"]);
  const families = [...names].flatMap(name => ["", ...fontParts].map(part => `"${name}${part}"`)).join(", ");
  return `${bold ? "bold " : ""}${size}px ${families}, sans-serif`;
}

/** Signs that join their neighbours to one character: accents, emoji parts and flags. */
const joining = /\p{M}|\u200d|\p{Regional_Indicator}|\p{Emoji_Modifier}/u;
let segmenter: Intl.Segmenter | undefined;

/** Cuts a text into what a reader sees as characters. */
export function charactersOf(text: string): string[] {
  if (!joining.test(text)) return Array.from(text);
  segmenter ??= new Intl.Segmenter();
  return Array.from(segmenter.segment(text), part => part.segment);
}
