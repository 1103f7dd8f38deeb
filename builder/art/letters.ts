/*
 * Turns a named look into a bitmap font: an XML description and one PNG page holding all its
 * letters. The looks sit in a table, and drawing starts by fetching one from it. Every sign is
 * measured first, the packer then gives each its place, and only afterwards is the page painted
 * and described from the same packed rectangles. Picture and coordinates therefore agree as long
 * as both are read from the same bin.
 */
import { createCanvas } from "@napi-rs/canvas";
import { MaxRectsPacker } from "maxrects-packer/dist/maxrects-packer.mjs";
import { openFonts } from "../fonts";
import { downwards, letter, paint } from "./brush";

type Colors = [top: string, middle: string, bottom: string];

/** How the letters of a picture font look, and what it can write besides numbers. */
interface Face {
  colors: Colors;
  edge: string;
  size: number;
  words: string;
  /** Letters that show a whole word. */
  cries?: Record<string, string>;
}

const ordinary = "0123456789+-.,:/%×x ";

const red: Colors = ["#fff0c8", "#ff8a5a", "#e22f22"];
const green: Colors = ["#f8ffd8", "#a4ec6a", "#3fae3c"];
const gold: Colors = ["#fffce4", "#ffd95e", "#f2902a"];
const blue: Colors = ["#f4fcff", "#9ed4ff", "#3f86e0"];
const purple: Colors = ["#fdf0ff", "#dba2ff", "#9345d6"];
const white: Colors = ["#ffffff", "#ffffff", "#e8e2f0"];
const venom: Colors = ["#f6ffd0", "#b6dc4a", "#6a9a24"];
const element: Colors = ["#ecffff", "#7fe6e0", "#2a9fb0"];
const ember: Colors = ["#fff6d0", "#ffac4a", "#ee5a1e"];
const blood: Colors = ["#ffe4ec", "#ff7f9c", "#c92450"];

const face = (colors: Colors, edge: string, size: number, words = ""): Face => ({ colors, edge, size, words });

/**
 * The keys are what a text contains, the values what gets painted: a V in the text shows 威慑 as one
 * glyph.
 */
const cries = { V: "威慑", Z: "致命", B: "暴击", S: "闪避", N: "怒", Q: "气" };
const fight = (colors: Colors, edge: string, size: number): Face => ({ ...face(colors, edge, size), cries });

const healing = "暴击神佑保命治疗复活";

/** Picture fonts by name: healing is green, damage red, critical hits large and golden, states in colours of their own. */
export const faces: Record<string, Face> = {
  num_zhiliao: face(green, "#1f5a26", 38, healing),
  num_zhiliao1: face(green, "#1f5a26", 50, healing),
  num_zhiliao2: face(green, "#1f5a26", 34, healing),
  num_zhiliao3: face(green, "#1f5a26", 44, healing),
  num_shanghai: face(red, "#6d1414", 38, "暴击反伤"),
  num_shanghai1: face(red, "#6d1414", 34, "暴击反伤"),
  num_gedang: face(blue, "#1f3f7a", 38, "格挡免疫吸收"),
  num_shane: face(purple, "#43206e", 38, "幸运厄善恶"),
  num_shanbi: face(white, "#4a4668", 38, "闪避未命中"),
  num_baoji: face(gold, "#8a1f10", 54, "暴击"),
  num_baoji1: face(gold, "#8a1f10", 46, "暴击"),
  num_zhongdu: face(venom, "#38461a", 38, "中毒荆棘反伤"),
  num_yuansu: face(element, "#174a5c", 38, "元素"),
  num_zhandou1: face(ember, "#6d2410", 38, "灼烧连击"),
  num_xixue: face(blood, "#5e1030", 38, "吸血"),
  num_shengming: face(green, "#1f5a26", 36, healing),
  num_fight_beiji: fight(red, "#6d1414", 36),
  num_fight_heji: fight(gold, "#8a1f10", 46),
  ...Object.fromEntries(
    [blue, red, purple, gold, green, purple].map((colors, id) => [
      `num_fight_class${id}`,
      fight(colors, "#3c2340", 40),
    ]),
  ),
  num_star: face(white, "#7a2710", 24),
  // great numbers on pages
  num_zhanli: face(gold, "#7a2710", 34, "万亿兆级星层第名战力经验等阶次天"),
  num_hongbao: face(gold, "#8a1210", 60, "元万亿"),
};

/** A letter and where it lies on the page. */
interface Glyph {
  sign: string;
  text: string;
  /**
   * How far the next letter moves on, which is less than the width of the picture, so outlines of
   * neighbours overlap.
   */
  advance: number;
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Draws a picture font: its description, and the page with its letters. */
export function drawFont(name: string): { description: string; page: Buffer } {
  // A name that isn't in the table throws here, though the Record type suggests that any string
  // has a face.
  const { colors, edge, size, words, cries = {} as Record<string, string> } = faces[name];
  openFonts();
  const ruler = createCanvas(1, 1).getContext("2d");
  ruler.font = `${size}px Title`;
  // Room for the outline on each side. Size 38 gives 4.18, so 4, and a height of 43 + 8 = 51.
  const border = Math.max(2, Math.round(size * 0.11));
  const height = Math.ceil(size * 1.12) + border * 2;

  // The Set keeps a sign that occurs in several sources from getting two entries with the same id.
  const signs = [...new Set([...ordinary, ...words, ...Object.keys(cries)])];
  const glyphs = signs.map((sign): Glyph => {
    const text = cries[sign] ?? sign;
    const advance = Math.ceil(ruler.measureText(text).width);
    // With border 4, a text measured at 20 advances by 22 but takes 28 on the page. The packer
    // sets x and y later.
    return { sign, text, advance: advance + Math.round(border * 0.6), x: 0, y: 0, width: advance + border * 2, height };
  });
  const packer = new MaxRectsPacker<Glyph>(1024, 1024, 2, { smart: true, pot: false, square: false });
  packer.addArray(glyphs);
  // Only this bin is painted and described, so all letters of a face have to fit into 1024 by
  // 1024.
  const [bin] = packer.bins;

  const page = paint(bin.width, bin.height, pen => {
    for (const { text, x, y, width } of bin.rects) {
      const middle = y + height / 2;
      // Made anew for each glyph, because the gradient is placed in page coordinates and y differs
      // between rows.
      const color = downwards(pen, middle - size * 0.42, middle + size * 0.42, ...colors);
      letter(pen, text, x + width / 2, middle, size, { color, outline: edge, outlineWidth: border * 0.8 });
    }
  });
  // The id comes from the sign, not from the painted text, so a whole word is found by its single
  // letter. The negative xoffset takes back the border on the left.
  const chars = bin.rects.map(
    ({ sign, x, y, width, advance }) =>
      `<char id="${sign.codePointAt(0)}" x="${x}" y="${y}" width="${width}" height="${height}" xoffset="${-border}" yoffset="0" xadvance="${advance}" page="0" chnl="15"/>`,
  );
  const description = [
    `<?xml version="1.0"?>`,
    `<font>`,
    `<info face="${name}" size="${size}" bold="0" italic="0" charset="" unicode="1" stretchH="100" smooth="1" aa="1" padding="0,0,0,0" spacing="2,2" outline="0"/>`,
    `<common lineHeight="${height}" base="${Math.round(height * 0.78)}" scaleW="${bin.width}" scaleH="${bin.height}" pages="1" packed="0"/>`,
    `<pages><page id="0" file="${name}.png"/></pages>`,
    `<chars count="${chars.length}">`,
    ...chars,
    `</chars>`,
    `</font>`,
  ].join("\n");
  // The description names the page after the font, so the PNG has to be stored as that name with
  // .png.
  return { description, page: page.encodeSync("png") };
}
