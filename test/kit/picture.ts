import { writeFileSync } from "node:fs";
import { Canvas, loadImage } from "@napi-rs/canvas";
import { drawPicture } from "#builder/art/draw";
import { drawFont } from "#builder/art/letters";
import { openFonts } from "#builder/fonts";
import { drawModel } from "#builder/models/draw";
import { CanvasPainter } from "#builder/scenes/CanvasPainter";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { loader } from "#engine/load/Loader";
import { setPainter } from "#engine/Painter";
import { stage } from "#engine/Stage";
import { Page } from "#engine/Texture";
import { pass } from "./screens";

const FRAMES = 40;

/** Files that are made several at a time, by their addresses. */
const made = new Map<string, Buffer | string>();

/** A picture font, as the build makes it: its description and its page. */
function makeFont(url: string): void {
  const [, path, name] = /^(bitmapFont\/(\w+))\.\w+$/.exec(url) ?? [];
  if (!name) return;
  const { description, page } = drawFont(name);
  made.set(`${path}.fnt`, description).set(`${path}.png`, page);
}

/** A file of a figure, an effect or a picture font, without building it first. */
function fileOf(url: string): Buffer | string | undefined {
  if (!made.has(url)) {
    for (const [address, file] of drawModel(url) ?? []) made.set(address, file);
    makeFont(url);
  }
  return made.get(url);
}

async function readPicture(url: string, name: string): Promise<Page> {
  const drawn = (fileOf(url) as Buffer | undefined) ?? drawPicture(url);
  const bitmap = drawn instanceof Canvas ? drawn : await loadImage(drawn);
  return new Page(name, bitmap.width, bitmap.height, bitmap);
}

async function readText(url: string): Promise<string> {
  const file = fileOf(url);
  if (file === undefined) throw new Error(`nobody makes ${url}`);
  return file.toString();
}

// from here on the screens are drawn
openFonts();
loader.source = { ...loader.source, picture: readPicture, text: readText };
const painter = new CanvasPainter();
setPainter(painter);
stage.usePainter();

/**
 * Shows what the player would see now, to look at a screen while you write its test: `await takePicture("/tmp/mail.png")`.
 * Some frames pass before, so that the pictures can come; where all are there already, 1 is enough.
 */
export async function takePicture(file: string, frames = FRAMES): Promise<void> {
  for (let frame = 0; frame < frames; frame++) {
    pass(16);
    LoaderTask.checkQueue();
    await new Promise(resolve => setTimeout(resolve, 5));
  }
  writeFileSync(file, painter.canvas.toBuffer("image/png"));
}
