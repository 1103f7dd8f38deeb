import { join } from "node:path";
import { createCanvas, GlobalFonts, type SKRSContext2D } from "@napi-rs/canvas";
import { setRuler } from "#engine/text/measure";
import { root } from "./files";

/** The font files that the page loads too, so that texts are as wide here as there. */
const fontSources = {
  Body: "noto-sans-sc/files/noto-sans-sc-chinese-simplified-400-normal.woff2",
  Title: "zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2",
};

export type Family = keyof typeof fontSources;
export const families = Object.keys(fontSources) as Family[];

/** What the title font leaves to the body font: its 0 looks like 口, and digits belong together. */
export const bodyDigits = "0123456789";

export const fontFile = (family: Family): string => join(root, "node_modules/@fontsource", fontSources[family]);

let pen: SKRSContext2D | undefined;

/** The fonts are read when the first text is measured or drawn. */
export function openFonts(): void {
  if (pen) return;
  for (const family of families) GlobalFonts.registerFromPath(fontFile(family), family);
  pen = createCanvas(1, 1).getContext("2d");
}

/** Lets the engine measure texts outside a page. */
export function measureWithFonts(): void {
  setRuler((text, font) => {
    openFonts();
    pen!.font = bodyDigits.includes(text) ? font.replace(/"Title\w*", /g, "") : font;
    return pen!.measureText(text).width;
  });
}
