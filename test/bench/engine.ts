import { withPage } from "#test/kit/page";

declare const measurePictures: () => { ours: number; plain: number };
declare const scrollList: () => Promise<number>;

/** The longest frame that scrolling may take, in milliseconds of script. */
const frameLimit = 8;

/** Moving pictures beside plain PixiJS, and a long list beside the time that a frame has. */
export function engine() {
  return withPage("test/bench/page", async page => {
    await page.waitForFunction("globalThis.measurePictures");
    const pictures = await page.evaluate(() => measurePictures());
    const longest = await page.evaluate(() => scrollList());
    return [
      { name: "frame with 3,000 moving pictures", ...pictures, unit: "ms" },
      {
        name: "longest frame of a scrolled list with 10,000 rows, beside its limit",
        ours: longest,
        plain: frameLimit,
        unit: "ms",
      },
    ];
  });
}
