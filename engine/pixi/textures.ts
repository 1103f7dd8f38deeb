import {
  CompressedSource,
  ExtensionType,
  extensions,
  type GlTexture,
  Texture as PixiTexture,
  Rectangle,
  TextureSource,
} from "pixi.js";
import { CompressedPicture } from "../load/ktx";
import type { Page, Texture } from "../Texture";

/** A picture no larger than the browser allows; those that protect their users from being recognised allow few sizes. */
function shrink(bitmap: ImageBitmap, gl: WebGL2RenderingContext): ImageBitmap | HTMLCanvasElement {
  const scale = gl.getParameter(gl.MAX_TEXTURE_SIZE) / Math.max(bitmap.width, bitmap.height);
  if (scale >= 1) return bitmap;
  const canvas = document.createElement("canvas");
  canvas.width = Math.floor(bitmap.width * scale);
  canvas.height = Math.floor(bitmap.height * scale);
  canvas.getContext("2d")!.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  return canvas;
}

/**
 * The picture of a page. Once the graphics card has it, the decoded copy goes, which would take as much memory again.
 * Should the card lose it, or have given it back while nobody saw it, it is decoded anew.
 */
class PageSource extends TextureSource {
  constructor(private readonly _page: Page) {
    const { width, height } = _page;
    super({ width, height, alphaMode: "premultiply-alpha-on-upload" });
    this.uploadMethodId = "pages";
  }

  /** Called by PixiJS to fill its texture. */
  upload({ target, internalFormat, format, type }: GlTexture, gl: WebGL2RenderingContext): void {
    const { width, height, decode } = this._page;
    const bitmap = this._page.bitmap as ImageBitmap | undefined;
    // older browsers take a picture only without its size
    if (bitmap) gl.texImage2D(target, 0, internalFormat, format, type, shrink(bitmap, gl));
    else gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
    if (!decode) return;
    this._page.bitmap = undefined;
    if (bitmap) bitmap.close();
    else void this.decodeAgain(decode);
  }

  private async decodeAgain(decode: () => Promise<unknown>): Promise<void> {
    this._page.bitmap = await decode();
    if (!this.destroyed) this.update();
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: "pages" },
  id: "pages",
  upload: (page: PageSource, texture: GlTexture, gl: WebGL2RenderingContext) => page.upload(texture, gl),
});

/** The upload of a page, made when one of its textures is first shown. */
function sourceOf(page: Page): TextureSource {
  page.drawn ??= page.bitmap instanceof CompressedPicture ? compressedSource(page.bitmap) : new PageSource(page);
  return page.drawn as TextureSource;
}

function compressedSource({ width, height, data, format }: CompressedPicture): TextureSource {
  return new CompressedSource({
    width,
    height,
    format: format as TextureSource["format"],
    resource: [data],
    alphaMode: "no-premultiply-alpha",
  });
}

export function toPixiTexture(texture: Texture): PixiTexture | undefined {
  if (!texture.page.bitmap && !texture.page.decode) return undefined;
  const { x, y, width, height } = texture.frame;
  const source = sourceOf(texture.page);
  let drawn = texture.drawn as PixiTexture | undefined;
  // a page that was freed and is shown again has another upload
  if (drawn?.source !== source)
    texture.drawn = drawn = new PixiTexture({ source, frame: new Rectangle(x, y, width, height) });
  return drawn;
}

/** Takes a page off the graphics card; it comes back when a texture of it is shown again. */
export function freeTexture(texture: Texture): void {
  const source = texture.page.drawn as TextureSource | undefined;
  texture.page.drawn = undefined;
  (texture.drawn as PixiTexture | undefined)?.destroy();
  texture.drawn = undefined;
  source?.destroy();
}
