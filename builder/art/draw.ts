import { existsSync, readFileSync } from "node:fs";
import { join, normalize } from "node:path";
import type { Canvas } from "@napi-rs/canvas";
import { root } from "../files";
import { hashOf, paint } from "./brush";
import { iconDrawing } from "./icons/icon";
import { tints } from "./items/Glyph";
import { type GlyphName, glyphs } from "./items/items";
import { kitPictures } from "./names";
import type { ButtonColor } from "./palette";
import { buttonSketches } from "./pictures/buttons";
import { campDrawings } from "./pictures/camps";
import { cellSketches } from "./pictures/cells";
import { frameSketches } from "./pictures/frames";
import { markSketches, sign } from "./pictures/marks";
import { type Drawing, type Sketch, sized } from "./pictures/Sketch";
import { sceneDrawings, viewFor } from "./pictures/scenery";
import { signDrawings } from "./pictures/signs";
import { ornament, wordPicture } from "./pictures/words";

const sketches: Record<string, Sketch> = { ...frameSketches, ...buttonSketches, ...markSketches, ...cellSketches };
const named: Record<string, Drawing> = { ...signDrawings, ...campDrawings, ...sceneDrawings };

const kitByName = new Map([...kitPictures.values()].map(picture => [nameOf(picture.skin), picture]));

/** Names that have a drawing of their own. */
export const drawnNames: ReadonlySet<string> = new Set([...Object.keys(sketches), ...Object.keys(named)]);

export function fileOf(address: string): string {
  return address.replace(/^.*\//, "");
}

/** The file's name without folder and ending. */
export function nameOf(address: string): string {
  return fileOf(address).replace(/\.\w+$/, "");
}

const colorWords: [RegExp, ButtonColor][] = [
  [/red|hong/, "red"],
  [/blue|lan/, "blue"],
  [/green|lv/, "green"],
  [/gr[ae]y|hui/, "grey"],
];

const buttonOf = (name: string): Drawing => {
  const color = colorWords.find(([word]) => word.test(name))?.[1] ?? "orange";
  return sized(190, 68, sketches[`sbtn_${color}`]);
};

const things = Object.keys(glyphs) as GlyphName[];
const anything = (name: string): Drawing =>
  sized(64, 64, sign(things[hashOf(name) % things.length], tints[hashOf(`${name} tint`) % tints.length]));

/** What names without a drawing of their own show, by how they begin. */
const families: [RegExp, (name: string, address: string) => Drawing][] = [
  [/^(tx|bn|bq)_/, () => ornament],
  [/^s?btn_/, buttonOf],
  [/^tab/, () => sized(122, 58, sketches.sbtn_orange)],
  [/^bg_|^.*\.jpe?g$/, name => viewFor(name)],
  [/^(di|kuang)_?/, () => sized(200, 80, sketches.kuang_panel)],
  [/^(head|touxiang|port)/, name => iconDrawing(`hero_${name}`)],
];

function drawingOf(address: string): Drawing {
  const name = nameOf(address);
  const kit = kitByName.get(name.replace(/\$\w+$/, ""));
  if (kit && sketches[name]) {
    // a knob is as high as the bar that it runs on, and a little more
    const [width, height] = name.endsWith("$knob") ? [kit.height + 12, kit.height + 12] : [kit.width, kit.height];
    return sized(width, height, sketches[name]);
  }
  if (named[name]) return named[name];
  if (sketches[name]) return sized(106, 106, sketches[name]);
  const word = wordPicture(name);
  if (word) return word;
  if (/(^|\/)icon\//.test(address)) return iconDrawing(name);
  const family = families.find(([pattern]) => pattern.test(name) || pattern.test(address));
  return family ? family[1](name, address) : anything(name);
}

/** A picture that somebody has put into the content by hand, under the address that it replaces. */
function handmade(address: string): Buffer | undefined {
  const path = normalize(address);
  if (path.startsWith("..")) return undefined;
  const file = join(root, "content/art", path);
  return existsSync(file) ? readFileSync(file) : undefined;
}

/**
 * The picture of an address such as "ui/common/sbtn_red.png" or "icon/1001.png": a handmade file, else a drawing by name,
 * by the beginning of the name, or by chance. Every address has one, and always the same.
 */
export function drawPicture(address: string): Canvas | Buffer {
  const path = address.replace(/[?#].*$/, "").replace(/^\.?\//, "");
  const made = handmade(path);
  if (made) return made;
  const { width, height, sketch } = drawingOf(path);
  return paint(width, height, pen => sketch(pen, width, height));
}

/** The size that the picture has by itself. */
export function pictureSize(address: string): { width: number; height: number } {
  const { width, height } = drawingOf(address);
  return { width, height };
}

/** The picture as a file, in the format that the address's ending tells. */
export function encodePicture(address: string): Buffer {
  const drawn = drawPicture(address);
  if (Buffer.isBuffer(drawn)) return drawn;
  return /\.jpe?g(\?|$)/.test(address)
    ? drawn.encodeSync("jpeg", 82)
    : drawn.encodeSync("png", { compressionLevel: 9 });
}
