import { writeFileSync } from "node:fs";
import { Canvas, loadImage } from "@napi-rs/canvas";
import { drawPicture } from "#builder/art/draw";
import { openFonts } from "#builder/fonts";
import { CanvasPainter } from "#builder/scenes/CanvasPainter";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { loader } from "#engine/load/Loader";
import { setPainter } from "#engine/Painter";
import { stage } from "#engine/Stage";
import { Page } from "#engine/Texture";
import { pass } from "./screens";

const FRAMES = 40;

/** The pictures of the art kit, without building them first. */
async function readPicture(url: string, name: string): Promise<Page> {
  const drawn = drawPicture(url);
  const bitmap = drawn instanceof Canvas ? drawn : await loadImage(drawn);
  return new Page(name, bitmap.width, bitmap.height, bitmap);
}

// from here on the screens are drawn
openFonts();
loader.source = { ...loader.source, picture: readPicture };
const painter = new CanvasPainter();
setPainter(painter);
stage.usePainter();

/** Shows what the player would see now, to look at a screen while you write its test: `await takePicture("/tmp/mail.png")`. */
export async function takePicture(file: string): Promise<void> {
  for (let frame = 0; frame < FRAMES; frame++) {
    pass(16);
    LoaderTask.checkQueue();
    // the pictures come in their own time
    await new Promise(resolve => setTimeout(resolve, 5));
  }
  writeFileSync(file, painter.canvas.toBuffer("image/png"));
}
