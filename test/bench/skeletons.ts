import { withPage } from "#test/kit/page";

declare const measureSkeletons: () => { ours: number; plain: number };

/** A field full of figures beside the same pictures in plain PixiJS. */
export async function skeletons(): Promise<{ name: string; ours: number; plain: number; unit: string }[]> {
  return withPage("test/bench/skeletonPage", async page => {
    await page.waitForFunction("globalThis.measureSkeletons");
    const figures = await page.evaluate(() => measureSkeletons());
    return [{ name: "frame with 100 playing skeletons", ...figures, unit: "ms" }];
  });
}
