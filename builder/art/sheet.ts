// Draws many pictures with their names on one: node --import tsx builder/art/sheet.ts [part of the address] out.png
import { writeFileSync } from "node:fs";
import { Canvas, type Image, loadImage } from "@napi-rs/canvas";
import { namedPictures } from "./addresses";
import { letter, paint } from "./brush";
import { wordNames } from "./captions";
import { drawnNames, drawPicture } from "./draw";

const sheetWidth = 1500;
/**
 * Limit for either side of a picture on the sheet, in pixels.
 */
const largest = 400;
const gap = 14;

/**
 * Width and height are those after scaling; x and y stay 0 until arrange sets them.
 */
interface Shown {
  address: string;
  picture: Canvas | Image;
  width: number;
  height: number;
  x: number;
  y: number;
}

async function load(address: string): Promise<Shown> {
  const drawn = drawPicture(address);
  const picture = drawn instanceof Canvas ? drawn : await loadImage(drawn);
  // The 1 keeps small pictures from being enlarged; one of 1200 by 600 shrinks to 400 by 200.
  const scale = Math.min(1, largest / picture.width, largest / picture.height);
  return { address, picture, width: picture.width * scale, height: picture.height * scale, x: 0, y: 0 };
}

/** Puts the pictures in rows; gives the height of all. */
function arrange(shown: Shown[]): number {
  let [x, y, row] = [gap, gap, 0];
  for (const one of shown) {
    // Narrow pictures still take 96, to give their names some room.
    const width = Math.max(one.width, 96);
    // The row holds its tallest picture, and 22 more are kept for the names. Three pictures 400
    // wide start at 14, 428 and 842; a fourth would end at 1656 and so opens a new row.
    if (x + width > sheetWidth) [x, y, row] = [gap, y + row + gap + 22, 0];
    one.x = x;
    one.y = y;
    x += width + gap;
    row = Math.max(row, one.height);
  }
  return y + row + gap + 22;
}

/** A contact sheet of these addresses, as a PNG. */
async function drawSheet(addresses: string[]): Promise<Buffer> {
  const shown = await Promise.all(addresses.map(load));
  // Must come before painting, since it sets the positions as well as the height.
  const height = arrange(shown);
  return paint(sheetWidth, height, pen => {
    pen.fillStyle = "#8d7f86";
    pen.fillRect(0, 0, sheetWidth, height);
    for (const { address, picture, x, y, width, height: tall } of shown) {
      pen.drawImage(picture, x, y, width, tall);
      const name = address.replace(/^.*\//, "").replace(/\.\w+$/, "");
      letter(pen, name, x, y + tall + 11, 12, { font: "Body", align: "left", color: "#fff" });
    }
  }).toBuffer("image/png");
}

if (process.argv[1]?.endsWith("sheet.ts")) {
  // A single argument is the output file, not the part to search for.
  const [part, file] = process.argv.length > 3 ? process.argv.slice(2) : ["", process.argv[2] ?? "sheet.png"];
  const known = [
    ...namedPictures().pictures,
    ...[...drawnNames].map(name => `ui/baseUI/${name}.png`),
    ...wordNames.map(name => `ui/words/${name}.png`),
  ];
  // The set drops addresses that stand in more than one list.
  const addresses = [...new Set(known)].filter(address => address.includes(part));
  writeFileSync(file, await drawSheet(addresses));
  console.log(`${addresses.length} pictures in ${file}`);
}
