import { ExtensionType, extensions, type GlTexture, Texture as PixiTexture, TextureSource } from "pixi.js";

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
  /** True when it is drawn in its own colours, like an emoji; others are white and take the text's colour. */
  colored: boolean;
}

const pageSize = 1024;
/** Pages that are kept at any time; more are given back when texts need them no longer. */
const fewPages = 4;
const room = 2;
const painted = /\p{Extended_Pictographic}|\p{Regional_Indicator}/u;

/** A canvas full of characters. What was drawn since the last frame goes to the graphics card in one piece. */
export class GlyphPage extends TextureSource<HTMLCanvasElement> {
  readonly texture = new PixiTexture({ source: this });
  readonly pen: CanvasRenderingContext2D;
  /** What the graphics card doesn't have yet. */
  private _fresh?: { left: number; top: number; right: number; bottom: number };
  private _x = 0;
  private _y = 0;
  private _rowHeight = 0;

  constructor() {
    const canvas = document.createElement("canvas");
    canvas.width = canvas.height = pageSize;
    super({ resource: canvas, alphaMode: "premultiply-alpha-on-upload", autoGarbageCollect: false });
    this.uploadMethodId = "glyphs";
    this.pen = canvas.getContext("2d", { willReadFrequently: true })!;
    this.clear();
  }

  /** Empties the page but for a white corner, of which lines are made. */
  clear(): void {
    this.pen.resetTransform();
    this.pen.clearRect(0, 0, pageSize, pageSize);
    this.pen.fillStyle = "#ffffff";
    this.pen.fillRect(0, 0, 4, 4);
    this._fresh = { left: 0, top: 0, right: pageSize, bottom: pageSize };
    this._x = 4 + room;
    this._y = 0;
    this._rowHeight = 4;
  }

  /** Finds a free place, row by row. */
  take(width: number, height: number): { x: number; y: number } | undefined {
    if (this._x + width > pageSize) {
      this._x = 0;
      this._y += this._rowHeight + room;
      this._rowHeight = 0;
    }
    if (this._y + height > pageSize) return undefined;
    const place = { x: this._x, y: this._y };
    this._x += width + room;
    this._rowHeight = Math.max(this._rowHeight, height);
    const fresh = this._fresh;
    this._fresh = {
      left: Math.min(fresh?.left ?? place.x, place.x),
      top: Math.min(fresh?.top ?? place.y, place.y),
      right: Math.max(fresh?.right ?? 0, place.x + width),
      bottom: Math.max(fresh?.bottom ?? 0, place.y + height),
    };
    return place;
  }

  /** Sends what is new to the graphics card. */
  flush(): void {
    if (this._fresh) this.update();
  }

  upload(target: GlTexture, gl: WebGL2RenderingContext): void {
    if (target.width !== pageSize) {
      gl.texImage2D(target.target, 0, target.internalFormat, target.format, target.type, this.resource);
      target.width = target.height = pageSize;
    } else if (this._fresh) {
      const { left, top, right, bottom } = this._fresh;
      const pixels = this.pen.getImageData(left, top, right - left, bottom - top);
      gl.texSubImage2D(target.target, 0, left, top, target.format, target.type, pixels);
    }
    this._fresh = undefined;
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: "glyphs" },
  id: "glyphs",
  upload: (source: GlyphPage, target: GlTexture, gl: WebGL2RenderingContext) => source.upload(target, gl),
});

/** How characters are to be drawn: font, outline, and the colour for those that bring their own. */
export interface Lettering {
  font: string;
  outline: number;
  color: string;
}

/** Every character that is shown, drawn once for each font and size and shared by all texts. */
export class GlyphSheet {
  /** Screen pixels for a design pixel. */
  resolution = 1;
  readonly pages: GlyphPage[] = [];
  private _faces = new Map<string, Map<string, Glyph | undefined>>();
  private _mostPages = fewPages;
  /** The page that has room now. */
  private _filling = 0;

  /** True when it holds much more than the texts on the stage can need. */
  get isFull(): boolean {
    return this.pages.length > this._mostPages;
  }

  /** Forgets all characters; the texts on the stage are drawn again then. */
  clear(): void {
    this._faces.clear();
    for (const page of this.pages.splice(fewPages)) page.texture.destroy(true);
    for (const page of this.pages) page.clear();
    this._filling = 0;
  }

  /** Lets the sheet grow to twice of what it holds now. */
  settle(): void {
    this._mostPages = Math.max(fewPages, this.pages.length * 2);
  }

  /** Finds or draws a character; nothing for blanks. */
  find(character: string, lettering: Lettering): Glyph | undefined {
    const colored = painted.test(character);
    const name = `${lettering.font}|${lettering.outline}|${colored ? lettering.color : ""}`;
    let face = this._faces.get(name);
    if (!face) this._faces.set(name, (face = new Map()));
    if (face.has(character)) return face.get(character);
    const glyph = this.draw(character, lettering, colored);
    face.set(character, glyph);
    return glyph;
  }

  private draw(character: string, { font, outline, color }: Lettering, colored: boolean): Glyph | undefined {
    const { resolution } = this;
    const { pen } = (this.pages[0] ??= new GlyphPage());
    pen.font = font;
    const size = pen.measureText(character);
    const edge = outline + 1 / resolution;
    const left = Math.floor((-size.actualBoundingBoxLeft - edge) * resolution);
    const top = Math.floor((-size.actualBoundingBoxAscent - edge) * resolution);
    const width = Math.min(pageSize - 8, Math.ceil((size.actualBoundingBoxRight + edge) * resolution) - left);
    const height = Math.min(pageSize - 8, Math.ceil((size.actualBoundingBoxDescent + edge) * resolution) - top);
    if (!character.trim() || width <= 0 || height <= 0) return undefined;
    const { page, x, y } = this.take(width, height);
    page.pen.setTransform(resolution, 0, 0, resolution, x - left, y - top);
    page.pen.font = font;
    page.pen.fillStyle = page.pen.strokeStyle = colored ? color : "#ffffff";
    if (outline) {
      page.pen.lineWidth = outline * 2;
      page.pen.lineJoin = "round";
      page.pen.strokeText(character, 0, 0);
    } else page.pen.fillText(character, 0, 0);
    return { page, x, y, width, height, left, top, colored };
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
