import { createCanvas, loadImage } from "@napi-rs/canvas";

const quality = 80;

/** A picture's file and, beside it, its much smaller form for browsers that take WebP. */
export async function withWebp(address: string, file: Buffer): Promise<[address: string, file: Buffer][]> {
  const picture = await loadImage(file);
  const canvas = createCanvas(picture.width, picture.height);
  canvas.getContext("2d").drawImage(picture, 0, 0);
  const smaller = await canvas.encode("webp", quality);
  return [[address, file], ...(smaller.length < file.length ? [[`${address}.webp`, smaller] as [string, Buffer]] : [])];
}
