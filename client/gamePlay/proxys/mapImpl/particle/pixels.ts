/*
 * Copies a texture's part of its page to a canvas of the texture's full size and reads that.
 */
import type { Texture } from "#engine/Texture";

/** The pixels of a texture; nothing without a picture to read. */
export function readPixels(texture: Texture | undefined): ImageData | undefined {
  const bitmap = texture?.page.bitmap as CanvasImageSource | undefined;
  if (!texture || !bitmap) return undefined;
  const { frame, trim, width, height } = texture;
  const canvas = document.createElement("canvas");
  canvas.width = width;
  canvas.height = height;
  const pen = canvas.getContext("2d", { willReadFrequently: true });
  // Trim puts the frame back at its offset, so coordinates match the whole picture.
  pen?.drawImage(bitmap, frame.x, frame.y, frame.width, frame.height, trim.x, trim.y, frame.width, frame.height);
  return pen?.getImageData(0, 0, width, height);
}
