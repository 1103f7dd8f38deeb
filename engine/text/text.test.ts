/*
 * Logs the sizes of one Label as plain text, wrapped at width 100, then in another font, for
 * reading by eye.
 */
import { expect, test } from "vitest";
import { Label } from "./Label";

test("x", () => {
  const l = new Label("等级 123，中国人。");
  console.log(l.width, l.height, l.textWidth);
  l.wordWrap = true;
  l.width = 100;
  console.log(
    l.width,
    l.height,
    l.textWidth,
    (l as any).block.lines.map((x: any) => x.pieces[0].text + "|" + x.width + "|" + x.baseline),
  );
  l.font = "Title";
  console.log(l.textWidth);
});
