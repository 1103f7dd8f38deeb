import { createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import type { Page } from "#test/kit/browser";
import { withPage } from "#test/kit/page";

declare const loseGraphicsCard: () => void;

/** The colours in each row of the page, at distances from where its picture begins. */
async function look(page: Page): Promise<Record<string, string[]>> {
  const picture = await loadImage(await page.screenshot());
  const pen = createCanvas(picture.width, picture.height).getContext("2d");
  pen.drawImage(picture, 0, 0);
  const colorAt = (row: number, x: number): string => {
    const [red, green, blue] = pen.getImageData(100 + x, row * 100 + 15, 1, 1).data;
    return `${red} ${green} ${blue}`;
  };
  const row = (index: number, ...places: number[]) => places.map(x => colorAt(index, x));
  return {
    plain: row(0, 5, 15, 25),
    stretched: row(1, 5, 15, 115, 215, 225),
    gray: row(2, 5, 15),
    clipped: row(3, 5, 12, 18),
    masked: row(4, 5, 12, 18),
    drawn: row(6, 5, 12, 18, 25),
    written: row(7, 8, -8),
    glowing: row(5, -8).map(color => (color === white ? "dark" : "light")),
  };
}

/** Runs on a page before its program: its browser is one of those that don't know WebGL 2 yet. */
function growOld(): void {
  const getContext = HTMLCanvasElement.prototype.getContext as (...args: unknown[]) => unknown;
  Object.assign(HTMLCanvasElement.prototype, {
    getContext(this: HTMLCanvasElement, kind: string, ...more: unknown[]) {
      return kind === "webgl2" ? null : getContext.call(this, kind, ...more);
    },
  });
}

/** Runs on a page before its program: its browser lets nobody read what was drawn, lest he recognise the player by that. */
function hidePixels(): void {
  CanvasRenderingContext2D.prototype.getImageData = (_x: number, _y: number, width: number, height: number) =>
    new ImageData(width, height);
}

const [white, red, green, blue] = ["255 255 255", "255 0 0", "0 255 0", "0 0 255"];

test("pictures look as they should, also after the graphics card was lost, and in older or careful browsers", async () => {
  const expected = {
    plain: [red, green, blue],
    stretched: [red, green, green, green, blue],
    gray: ["79 79 79", "155 155 155"],
    clipped: [red, green, white],
    masked: [red, green, white],
    drawn: [red, green, white, blue],
    written: [red, white],
    glowing: ["light"],
  };
  const lookTwice = async (page: Page): Promise<void> => {
    await page.waitForFunction("globalThis.loseGraphicsCard");
    await expect.poll(() => look(page)).toEqual(expected);
    await page.evaluate(() => loseGraphicsCard());
    await page.waitForTimeout(500);
    await expect.poll(() => look(page)).toEqual(expected);
  };
  await withPage("test/road/painter", async page => {
    await lookTwice(page);
    await page.addInitScript(hidePixels);
    await page.addInitScript(growOld);
    await page.reload();
    await lookTwice(page);
  });
});
