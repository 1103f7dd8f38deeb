import { readFileSync } from "node:fs";
import { createCanvas, GlobalFonts } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import { families, fontFile } from "#builder/fonts";
import { cutFont } from "./cut";

const size = 200;

/** How much of a text looks different in two fonts, 0 to 1. */
function compare(text: string, one: string, other: string): number {
  const [a, b] = [one, other].map(font => {
    const pen = createCanvas(text.length * size, size).getContext("2d");
    pen.font = `${size * 0.8}px "${font}"`;
    pen.fontKerning = "none";
    pen.fillText(text, 0, size * 0.8);
    return pen.getImageData(0, 0, text.length * size, size).data;
  });
  return a.filter((value, i) => Math.abs(value - b[i]) > 128).length / a.filter(value => value > 128).length;
}

test.each(families)("a cut %s shows its characters as before, and no others", family => {
  const whole = readFileSync(fontFile(family));
  const text = "英雄 Àé，Lv.12";
  const cut = cutFont(whole, text);
  expect(cut.length).toBeLessThan(whole.length / 50);
  const [before, after, other] = [whole, cut, cutFont(whole, "A")].map((file, i) => {
    const name = `${family} ${i}`;
    GlobalFonts.register(file, name);
    return name;
  });
  for (const character of text.replace(" ", "")) expect(compare(character, before, after)).toBeLessThan(0.2);
  // the machine may have a font that shows them instead, and it does so for both
  expect(compare("卡牌", after, other)).toBe(0);
});
