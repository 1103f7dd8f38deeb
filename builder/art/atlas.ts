import { Canvas, type Image, loadImage } from "@napi-rs/canvas";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import type { AtlasData } from "#engine/load/atlas";
import { paint } from "./brush";
import { drawPicture, fileOf } from "./draw";

const pageSize = 2048;
/** Between two pictures; each lends its edge to the half of the gap that is next to it. */
const gap = 4;

type Picture = Canvas | Image;

/** A picture and where it lies on its page. */
interface Place {
  name: string;
  picture: Picture;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Draws a picture with its outermost pixels repeated around it, so that a stretched one has no pale edges. */
function drawWithEdges(pen: ReturnType<Canvas["getContext"]>, { x, y, width, height, picture }: Place): void {
  for (const [fromX, wide, toX, long] of [
    [0, 1, x - 1, 1],
    [0, width, x, width],
    [width - 1, 1, x + width, 1],
  ])
    for (const [fromY, high, toY, tall] of [
      [0, 1, y - 1, 1],
      [0, height, y, height],
      [height - 1, 1, y + height, 1],
    ])
      pen.drawImage(picture, fromX, fromY, wide, high, toX, toY, long, tall);
}

export interface Atlas {
  description: string;
  pages: Map<string, Buffer>;
}

export interface AtlasPlan {
  name: string;
  /** Below "ui"; named like the atlas when there is none. */
  folder?: string;
  pictures: readonly string[];
  /** The atlas with those pictures of the folder that are needed later, and what they are. */
  more?: AtlasData["meta"]["more"];
}

/** Packs pictures of one folder on pages. */
export async function packAtlas({ name, folder = name, pictures, more }: AtlasPlan): Promise<Atlas> {
  const places = await Promise.all(
    pictures.map(async (address): Promise<Place> => {
      const drawn = drawPicture(address);
      const picture = drawn instanceof Canvas ? drawn : await loadImage(drawn);
      return { name: fileOf(address), picture, x: 0, y: 0, width: picture.width, height: picture.height };
    }),
  );
  const packer = new MaxRectsPacker<Place>(pageSize, pageSize, gap, {
    smart: true,
    pot: false,
    square: false,
    border: 2,
  });
  packer.addArray(places);

  // an atlas without pictures still has a page, since whoever loads it waits for one
  const blank: [string, Buffer][] = places.length ? [] : [[`${name}.png`, paint(1, 1, () => {}).encodeSync("png")]];
  const frames: [string, object][] = [];
  const pages = new Map<string, Buffer>(blank);
  packer.bins.forEach((bin, idx) => {
    const page = paint(bin.width, bin.height, pen => {
      pen.imageSmoothingEnabled = false;
      for (const place of bin.rects) drawWithEdges(pen, place);
    });
    pages.set(idx ? `${name}_${idx}.png` : `${name}.png`, page.encodeSync("png"));
    for (const { name: file, x, y, width: w, height: h } of bin.rects)
      frames.push([file, { frame: { x, y, w, h, idx }, spriteSourceSize: { x: 0, y: 0 }, sourceSize: { w, h } }]);
  });
  frames.sort(([a], [b]) => (a < b ? -1 : 1));
  const meta = { image: [...pages.keys()].join(), prefix: `ui/${folder}/`, scale: 1, more };
  return { description: JSON.stringify({ frames: Object.fromEntries(frames), meta }), pages };
}
