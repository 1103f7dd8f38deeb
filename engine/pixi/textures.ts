import { CompressedSource, ImageSource, Texture as PixiTexture, Rectangle, type TextureSource } from "pixi.js";
import { CompressedPicture } from "../load/ktx";
import type { Page, Texture } from "../Texture";

/** The upload of a page, made when one of its textures is first shown. */
function sourceOf(page: Page): TextureSource {
  page.drawn ??= upload(page.bitmap as ImageBitmap | CompressedPicture);
  return page.drawn as TextureSource;
}

function upload(picture: ImageBitmap | CompressedPicture): TextureSource {
  if (!(picture instanceof CompressedPicture))
    return new ImageSource({ resource: picture, alphaMode: "premultiply-alpha-on-upload" });
  const { width, height, data } = picture;
  const format = picture.format as TextureSource["format"];
  return new CompressedSource({ width, height, format, resource: [data], alphaMode: "no-premultiply-alpha" });
}

export function toPixiTexture(texture: Texture): PixiTexture | undefined {
  if (!texture.page.bitmap) return undefined;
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
