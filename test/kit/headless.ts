import { join } from "node:path";
import { createCanvas, GlobalFonts, type SKRSContext2D } from "@napi-rs/canvas";
import { setRuler } from "#engine/text/measure";

/** The font files that the page loads too, so that texts are as wide here as there. */
const fonts = {
  Body: "noto-sans-sc/files/noto-sans-sc-chinese-simplified-400-normal.woff2",
  Title: "zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2",
};

let pen: SKRSContext2D | undefined;

/** The fonts are read when the first text is measured; most tests never need them. */
function openPen(): SKRSContext2D {
  for (const [family, file] of Object.entries(fonts))
    GlobalFonts.registerFromPath(join(import.meta.dirname, "../../node_modules/@fontsource", file), family);
  return createCanvas(1, 1).getContext("2d");
}

setRuler((text, font) => {
  pen ??= openPen();
  pen.font = font;
  return pen.measureText(text).width;
});
