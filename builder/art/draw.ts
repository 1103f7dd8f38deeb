import { type Canvas, createCanvas } from "@napi-rs/canvas";
import { paint } from "./brush";
import { kitPictures } from "./names";
import { buttonSketches } from "./pictures/buttons";
import { frameSketches } from "./pictures/frames";

const sketches = { ...frameSketches, ...buttonSketches };
export function drawPicture(address: string): Canvas | Buffer {
  const kit = kitPictures.get(address);
  const name = address.replace(/^.*\//, "").replace(/\.\w+$/, "");
  const sketch = sketches[name];
  if (kit && sketch) return paint(kit.width, kit.height, pen => sketch(pen, kit.width, kit.height));
  return createCanvas(10, 10);
}
