/*
 * Follows a BitmapText from the moment its font is named to the measured line, with a loader
 * source that answers from memory.
 */
import { expect, test, vi } from "vitest";
import { loader } from "../load/Loader";
import { Page } from "../Texture";
import { BitmapText } from "./BitmapText";

/**
 * The second letter has its attributes in single quotes, which the font reader must take as well;
 * 26292 is the code of 暴.
 */
const file = `<?xml version="1.0"?><font><info face="num" size="40"/>
  <common lineHeight="40" base="32" scaleW="256" scaleH="64" pages="1"/><pages><page id="0" file="num.png"/></pages>
  <chars count="2">
    <char id="49" x="0" y="0" width="18" height="38" xoffset="1" yoffset="2" xadvance="20" page="0" chnl="15"/>
    <char id="26292" x='20' y='0' width='40' height='40' xoffset='0' yoffset='0' xadvance='42' page='0'/>
  </chars></font>`;

test("has no width until its font is there; then it is measured and tells it", async () => {
  loader.source = { ...loader.source, text: async () => file, picture: async (_url, name) => new Page(name, 256, 64) };
  const text = new BitmapText("暴11");
  const loaded = vi.fn();
  text.on("loaded", text, loaded);
  text.font = "num.fnt";
  expect(text.width).toBe(0);
  await vi.waitFor(() => expect(loaded).toHaveBeenCalledOnce());
  // 42 for 暴 and 20 for each 1.
  expect([text.width, text.height]).toEqual([82, 40]);
  text.text = "1?";
  // The font has no question mark, so it takes a quarter of the line height: 20 + 10.
  expect(text.width).toBe(30);
  const next = new BitmapText("1");
  next.font = "num.fnt";
  // The loader has the font by now, so the width is there without waiting.
  expect(next.width).toBe(20);
});
