/*
 * Checks packing and fonts from the loading side: what packAtlas and drawFont produce goes through
 * the engine's own cutAtlas and BitmapFont. Packed pictures are compared pixel by pixel with fresh
 * drawings, which serve as the reference. The font cases need a letter for each character of a
 * sample text.
 */
import { type Canvas, createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import { cutAtlas } from "#engine/load/atlas";
import { Page } from "#engine/Texture";
import { BitmapFont } from "#engine/text/BitmapFont";
import { packAtlas } from "./atlas";
import { drawPicture } from "./draw";
import { drawFont } from "./letters";

const pixels = async (file: Buffer): Promise<Canvas> => {
  const image = await loadImage(file);
  const canvas = createCanvas(image.width, image.height);
  canvas.getContext("2d").drawImage(image, 0, 0);
  return canvas;
};

/**
 * The raw RGBA bytes of a rectangle, so that two areas can be compared with one `equals`.
 */
const cut = (canvas: Canvas, x: number, y: number, width: number, height: number) =>
  Buffer.from(canvas.getContext("2d").getImageData(x, y, width, height).data.buffer);

test("the engine finds every picture of an atlas under its address, unharmed by its neighbours", async () => {
  const addresses = ["sbtn_red", "icon3", "img_tip", "di_top", "kuang_dialog"].map(name => `ui/baseUI/${name}.png`);
  const { description, pages } = await packAtlas({ name: "baseUI", pictures: addresses });
  // Only the first page is looked at, so the five pictures must fit on one.
  const [file] = pages.values();
  const page = await pixels(file);
  const textures = cutAtlas("res/atlas/ui/baseUI.json", JSON.parse(description), [
    new Page("", page.width, page.height),
  ]);
  // Frames come sorted by file name, not in the order asked for, so both sides are sorted; the
  // copy leaves `addresses` as it was.
  expect(textures.map(texture => texture.url).sort()).toEqual([...addresses].sort());
  for (const { url, frame } of textures) {
    const drawn = drawPicture(url) as Canvas;
    const { x, y, width, height } = frame;
    // Equal only if size and pixels agree, so an edge repeated into a neighbour's frame would show
    // here.
    expect(cut(page, x, y, width, height).equals(cut(drawn, 0, 0, drawn.width, drawn.height)), url).toBe(true);
  }
});

test("an atlas without pictures still has a page", async () => {
  const { description, pages } = await packAtlas({ name: "nothing", pictures: [] });
  expect([...pages.keys()].join()).toBe(JSON.parse(description).meta.image);
});

test.each([
  ["num_baoji", "暴-12345"],
  ["num_gedang", "格挡"],
  ["num_zhiliao", "神佑 +7"],
  ["num_fight_class2", "VZB980"],
])("the font %s writes %s", async (name, text) => {
  const { description, page } = drawFont(name);
  const picture = await loadImage(page);
  const font = new BitmapFont(description, new Page(name, picture.width, picture.height));
  for (const character of text) {
    // Spaces and signs need letters too, as in "神佑 +7".
    const letter = font.letters.get(character);
    expect(letter, character).toBeDefined();
    expect(letter!.texture.frame.x + letter!.texture.frame.width).toBeLessThanOrEqual(picture.width);
  }
});
