/** Gives the width of a text in a CSS font. */
export type Ruler = (text: string, font: string) => number;

let pen: CanvasRenderingContext2D | undefined;

const measureOnPage: Ruler = (text, font) => {
  pen ??= document.createElement("canvas").getContext("2d")!;
  pen.font = font;
  return pen.measureText(text).width;
};

let ruler = measureOnPage;

/** Widths of single characters at this size; all others follow from them. */
const unit = 100;
const widths = new Map<string, Map<string, number>>();

/** Sets who measures; outside a page there is no other way to know a width. */
export function setRuler(value: Ruler): void {
  ruler = value;
  forgetWidths();
}

/** Called when a font has arrived after texts were measured without it. */
export function forgetWidths(): void {
  widths.clear();
}

/** A CSS font. What a family lacks is taken from the body font, then from the device. */
export function cssFont(family: string, size: number, bold = false): string {
  const families = family === "Body" ? "Body" : `"${family.replace(/["\\]/g, "")}", Body`;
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

/** The width of one character. */
export function characterWidth(character: string, family: string, size: number, bold = false): number {
  const face = bold ? `bold ${family}` : family;
  let known = widths.get(face);
  if (!known) widths.set(face, (known = new Map()));
  let width = known.get(character);
  if (width === undefined) known.set(character, (width = ruler(character, cssFont(family, unit, bold))));
  return (width * size) / unit;
}

/** The width of a text in one line. */
export function textWidth(text: string, family: string, size: number, bold = false): number {
  let width = 0;
  for (const character of charactersOf(text)) width += characterWidth(character, family, size, bold);
  return width;
}
