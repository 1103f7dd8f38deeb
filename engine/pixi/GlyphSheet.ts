import { GlyphPage, pageSize } from "./GlyphPage";

/** One character as a picture on a page; all lengths are screen pixels. */
export interface Glyph {
  page: GlyphPage;
  x: number;
  y: number;
  width: number;
  height: number;
  /** From the pen's place to the picture's upper left corner. */
  left: number;
  top: number;
  /** True when it brings its own colours, like an emoji; others are white and take the text's. */
  colored: boolean;
}

/** The characters of one font and outline; nothing for blanks. */
type Face = Map<string, Glyph | undefined>;

/** Pages that are kept in any case. */
const fewPages = 4;
const mayBeColored = /\p{Extended_Pictographic}|\p{Regional_Indicator}/u;

/** Every character that is shown, drawn once for each font, size and outline, and shared by all texts. */
class GlyphSheet {
  /** Screen pixels for a design pixel. */
  resolution = 1;
  readonly pages: GlyphPage[] = [];
  private _faces = new Map<string, Face>();
  private _mostPages = fewPages;
  /** The page that has room now. */
  private _filling = 0;

  /** True when it holds much that no text on the stage can need any more. */
  get isFull(): boolean {
    return this.pages.length > this._mostPages;
  }

  /** Begins anew with what `writeAll` asks for. */
  renew(writeAll: () => void): void {
    this._faces.clear();
    for (const page of this.pages.splice(fewPages)) page.texture.destroy(true);
    for (const page of this.pages) page.clear();
    this._filling = 0;
    writeAll();
    this._mostPages = Math.max(fewPages, this.pages.length * 2);
  }

  faceOf(font: string, outline: number): Face {
    const name = `${outline}|${font}`;
    let face = this._faces.get(name);
    if (!face) this._faces.set(name, (face = new Map()));
    return face;
  }

  /** Draws a character that its face doesn't have yet. */
  draw(character: string, font: string, outline: number): Glyph | undefined {
    if (!character.trim()) return undefined;
    const { resolution } = this;
    const { pen } = (this.pages[0] ??= new GlyphPage());
    pen.font = font;
    const size = pen.measureText(character);
    const edge = outline + 1 / resolution;
    const left = Math.floor((-size.actualBoundingBoxLeft - edge) * resolution);
    const top = Math.floor((-size.actualBoundingBoxAscent - edge) * resolution);
    const width = Math.min(pageSize - 8, Math.ceil((size.actualBoundingBoxRight + edge) * resolution) - left);
    const height = Math.min(pageSize - 8, Math.ceil((size.actualBoundingBoxDescent + edge) * resolution) - top);
    const place = this.take(width, height);
    const glyph = { ...place, width, height, left, top, colored: false };
    this.paint(glyph, character, font, outline);
    glyph.colored = mayBeColored.test(character) && hasColor(glyph);
    return glyph;
  }

  private paint({ page: { pen }, x, y, left, top }: Glyph, character: string, font: string, outline: number): void {
    const { resolution } = this;
    pen.setTransform(resolution, 0, 0, resolution, x - left, y - top);
    pen.font = font;
    pen.fillStyle = pen.strokeStyle = "#ffffff";
    pen.lineWidth = outline * 2;
    pen.lineJoin = "round";
    if (outline) pen.strokeText(character, 0, 0);
    else pen.fillText(character, 0, 0);
  }

  private take(width: number, height: number): { page: GlyphPage; x: number; y: number } {
    for (;;) {
      const page = (this.pages[this._filling] ??= new GlyphPage());
      const place = page.take(width, height);
      if (place) return { page, ...place };
      this._filling += 1;
    }
  }
}

/** Whether a character that was drawn in white has other colours as well. */
function hasColor({ page, x, y, width, height }: Glyph): boolean {
  const { data } = page.pen.getImageData(x, y, width, height);
  for (let i = 0; i < data.length; i += 4)
    if (data[i + 3] > 200 && data[i] + data[i + 1] + data[i + 2] < 700) return true;
  return false;
}

export const glyphs = new GlyphSheet();
