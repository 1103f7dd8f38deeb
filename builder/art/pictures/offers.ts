import { fromTables } from "../../tables/sources";
import { bannerSize, tabSize } from "../activities";
import { darker, inside, rounded, scratch, solid } from "../brush";
import { type GlyphName, glyphs } from "../items/items";
import { banner, type Poster } from "./activities";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The pictures that rows of paid offers name, drawn from what these rows say.

/** Tables of offers: the headings of their picture and their name, and the picture's size. */
const tables: { readonly [table: string]: { picture: string; name: string; size: [width: number, height: number] } } = {
  mydb_zhouka_tbl: { picture: "美术图", name: "对应名称", size: [284, 130] },
  mydb_ChengZhangLiBao_tbl: { picture: "美宣图", name: "礼包名称", size: [694, 230] },
};

/** The middle of a banner as a card with a golden rim. */
const offer =
  (poster: Poster): Sketch =>
  (pen, width, height) => {
    const scale = width / bannerSize.width;
    const shape = rounded(2, 2, width - 4, height - 4, 14);
    inside(pen, shape, () => {
      pen.translate(0, -70 * scale);
      pen.scale(scale, scale);
      banner(poster, false)(pen, bannerSize.width, bannerSize.height);
    });
    scratch(pen, shape, 4, darker(poster.ground, 0.6));
    scratch(pen, rounded(5, 5, width - 10, height - 10, 11), 2, "#ffcf5e");
  };

const drawings = fromTables(sheets => {
  const found = new Map<string, Drawing>();
  for (const { name: table, headings, rows } of sheets.filter(({ name }) => name in tables))
    for (const { cells } of rows) {
      const cell = (heading: string): string => cells[headings.indexOf(heading)] ?? "";
      const { picture, name, size } = tables[table];
      const thing = cell("图案") as GlyphName;
      const poster = { name: cell(name), slogan: cell("标语"), thing, ground: cell("底色"), light: cell("光色") };
      if (thing in glyphs) found.set(cell(picture).replace(/\.\w+$/, ""), sized(...size, offer(poster)));
    }
  return found;
});

/** The ground of a tab on which a hero stands. */
const tabGround =
  (isSelected: boolean): Sketch =>
  (pen, width, height) => {
    const inset = isSelected ? 2 : 7;
    const shape = rounded(inset, inset, width - 2 * inset, height - 2 * inset, 20);
    const colors: [string, string] = isSelected ? ["#ffe9a8", "#f0a030"] : ["#8a6a5a", "#4a3350"];
    solid(pen, shape, colors, { line: 3, lineColor: isSelected ? "#fff6cf" : "#b98a72", depth: 5 });
  };

const tabs = new Map([
  ["di_czlb", sized(tabSize, tabSize, tabGround(false))],
  ["di_czlb_1", sized(tabSize, tabSize, tabGround(true))],
]);

/** The drawing of a picture that belongs to an offer. */
export const offerDrawing = (name: string): Drawing | undefined => tabs.get(name) ?? drawings().get(name);
