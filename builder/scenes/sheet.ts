// Draws all scenes on one picture: node --import tsx builder/scenes/sheet.ts out.png [part of a name]
import { writeFileSync } from "node:fs";
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { buildContent } from "../build";
import { listFiles } from "../files";
import { drawScene, prepareDrawing, readScene } from "./picture";
import { nameOf } from "./step";

const columns = 8;
const [width, height, caption] = [250, 445, 24];

const [file = "scenes.png", part = ""] = process.argv.slice(2);
await buildContent({ types: true });
prepareDrawing();
/**
 * Parts are dropped while the path still shows the underscore file; `part` is then matched against
 * the scene's name, not its folder.
 */
const names = listFiles("content/scenes")
  .filter(path => !/\/_\w+\.tsx$/.test(path))
  .map(nameOf)
  .filter(name => name.includes(part));

/**
 * Rounding up keeps room for a last row that is not full: 17 names take 3 rows, 3 * 469 = 1407
 * pixels.
 */
const sheet = createCanvas(columns * width, Math.ceil(names.length / columns) * (height + caption));
const pen = sheet.getContext("2d");
pen.font = "16px Body";
for (const [index, name] of names.entries()) {
  // Cells fill row by row: index 10 is column 2 of row 1, at x 500, y 469.
  const x = (index % columns) * width;
  const y = Math.floor(index / columns) * (height + caption);
  pen.drawImage(await loadImage(await drawScene(readScene(name))), x + 4, y, width - 8, height - 4);
  // This y is the text's baseline, inside the caption strip below the picture.
  pen.fillText(name, x + 6, y + height + 12);
}
writeFileSync(file, sheet.toBuffer("image/png"));
console.log(`${names.length} scenes in ${file}`);
