/*
 * Finds the drawing for a picture of the costume shop by its name. Two rooms are fixed and are
 * tried first; other names are looked up among pictures that the shop's table rows mention. For
 * those, each shop row is joined to its skin by id and gives two drawings, a hero in a lit niche
 * and a lettered name. A name found in neither place gives undefined, which leaves the decision to
 * the caller.
 */
import { fromTables } from "../../tables/sources";
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  lighter,
  type Pen,
  placed,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { lookOf } from "../heroes/Look";
import { figure } from "../heroes/portrait";
import { drift } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { silk } from "./tailoring";
import { nameDrawing } from "./words";

// The costume shop on a bright morning, and its costumes, each in a niche with the light of its hero.

const line = "#1c4a52";

/** Clothes on a rail, seen from the side. */
function hanging(pen: Pen, dice: Dice, from: number, to: number, y: number): void {
  const cloths = ["#f4a08a", "#ffd28a", "#8ed0c0", "#a9b8f0", "#f7b6d0", "#fff2dc"];
  // Garments hang 24 apart but are up to 30 wide at the hem, so neighbours overlap as on a full
  // rail.
  for (let x = from + 18; x < to - 18; x += 24) {
    const cloth = dice.pick(cloths);
    const long = dice.between(104, 150);
    scratch(pen, svg(`M${x} ${y} v12`), 3, "#8a6a4a");
    const shape = svg(`M${x - 9} ${y + 14} Q${x} ${y + 6} ${x + 9} ${y + 14} L${x + 15} ${y + long} H${x - 15} Z`);
    solid(pen, shape, [lighter(cloth, 0.2), darker(cloth, 0.12)], { line: 2.5, lineColor: line, depth: 3 });
  }
  // The rail is drawn last, so that it covers the upper ends of the hooks.
  solid(pen, rounded(from, y - 6, to - from, 10, 5), ["#ffe3a0", "#c98a3a"], { line: 3, lineColor: line, depth: 2 });
}

/** A lattice window with the morning behind it. */
function lattice(pen: Pen, x: number, y: number, width: number, height: number): void {
  // The upper corners have half the width as radius, which turns the top into a round arch; the
  // lower ones are nearly square.
  const frame = rounded(x, y, width, height, [width / 2, width / 2, 6, 6]);
  // Both strokes straddle the outline, and the view painted afterwards hides their inner halves.
  // What stays outside is 7 of wood and 4 of dark line.
  scratch(pen, frame, 22, line);
  scratch(pen, frame, 14, "#c98a52");
  inside(pen, frame, () => {
    pen.fillStyle = downwards(pen, y, y + height, "#bfeaf2", "#fff6d8", "#ffd9b0");
    pen.fillRect(x, y, width, height);
    // Five bars each way divide the window into six by six panes. The clip cuts them off at the
    // arch.
    for (let step = 1; step < 6; step++) {
      scratch(pen, svg(`M${x + (width * step) / 6} ${y} v${height}`), 5, "#c98a52");
      scratch(pen, svg(`M${x} ${y + (height * step) / 6} h${width}`), 5, "#c98a52");
    }
  });
}

const atelier: Sketch = (pen, width, height) => {
  const dice = new Dice("atelier");
  const floor = 1330;
  pen.fillStyle = downwards(pen, 0, floor, "#2f8a8a", "#5fb8ac", "#a8dccb", "#e9f3dc");
  pen.fillRect(0, 0, width, height);
  // Starting at half a step keeps the stripes even on both sides: in a width of 750 they run from
  // 25 to 725.
  for (let x = 25; x < width; x += 50) scratch(pen, svg(`M${x} 0 V${floor}`), 2, clear("#ffffff", 0.16));
  lattice(pen, 235, 330, 280, 620);
  glow(pen, width / 2, 560, 520, "#fff6d0", 0.75);
  hanging(pen, dice, 60, width - 60, 236);
  // The silks come after the window and the rail, so they hang in front of both.
  for (const [x, wide, length, color] of [
    [-40, 120, 1180, "#ff9f8a"],
    [70, 56, 900, "#ffd9c0"],
    [624, 56, 920, "#fff0d0"],
    [670, 120, 1200, "#ffc46a"],
  ] as const)
    silk(pen, x, wide, length, color);
  pen.fillStyle = downwards(pen, floor, height, "#c98a5a", "#8a5238", "#5a3028");
  pen.fillRect(0, floor, width, height - floor);
  for (let y = floor + 34; y < height; y += 58) scratch(pen, svg(`M0 ${y} H${width}`), 3, clear("#4a2418", 0.4));
  flat(pen, disc(width / 2, floor + 84, 330, 62), clear("#fff2cf", 0.3));
  drift(pen, dice, width, 1200, "#fffbe6", 46);
};

/** Where costumes are tried on. */
const fitting: Sketch = (pen, width, height) =>
  inside(pen, rounded(0, 0, width, height, 18), () => {
    // The fills are plain rectangles, and the clip around them gives the picture its round
    // corners.
    pen.fillStyle = downwards(pen, 0, height, "#2f8a8a", "#7cc6b8", "#e9f3dc");
    pen.fillRect(0, 0, width, height);
    lattice(pen, width / 2 - 130, 50, 260, 330);
    glow(pen, width / 2, height / 2, 260, "#fff6d0", 0.8);
    silk(pen, -30, 110, height, "#ff9f8a");
    silk(pen, width - 80, 110, height, "#ffc46a");
    // The silks are as long as the picture is high, so the floor has to follow them to cover their
    // lowest 90.
    pen.fillStyle = downwards(pen, height - 90, height, "#c98a5a", "#8a5238");
    pen.fillRect(0, height - 90, width, 90);
  });

/** A hero in his costume, on a small stage in the light of his camp. */
const niche =
  (picture: string): Sketch =>
  (pen, width, height) => {
    const { camp } = lookOf(picture);
    const frame = rounded(4, 4, width - 8, height - 8, 20);
    // The stroke reaches 4 to each side of the outline. The background covers its inner half, so a
    // dark border of 4 remains.
    scratch(pen, frame, 8, line);
    inside(pen, frame, () => {
      const colors = [darker(camp.main, 0.35), camp.main, lighter(camp.light, 0.3)];
      pen.fillStyle = downwards(pen, 0, height, ...colors);
      pen.fillRect(0, 0, width, height);
      // The beam opens from 32 percent of the width at the top to 92 percent at the bottom.
      const beam = svg(`M${width * 0.34} 0 H${width * 0.66} L${width * 0.96} ${height} H${width * 0.04} Z`);
      flat(pen, beam, downwards(pen, 0, height, clear("#fffbe0", 0.6), clear("#fffbe0", 0.1)));
      glow(pen, width / 2, height * 0.45, width * 0.5, "#fffbe6", 0.7);
      const foot = height - 88;
      flat(pen, disc(width / 2, foot + 14, width * 0.39, 25), darker(camp.dark, 0.3));
      flat(pen, disc(width / 2, foot + 6, width * 0.39, 25), lighter(camp.light, 0.55));
      scratch(pen, disc(width / 2, foot + 6, width * 0.35, 20), 3, clear("#ffd76a", 0.9));
      const tall = height - 74;
      // The figure's box is 0.7 times as wide as it is tall and is centred. Its lower edge comes
      // to foot + 10, on the little stage. At a height of 384, foot is 296 and tall is 310, so the
      // box runs from -4 to 306 and the clip trims the top.
      placed(pen, width / 2 - tall * 0.35, foot + 10 - tall, 1, 0, () => figure(picture)(pen, tall * 0.7, tall));
      // The shade must follow the figure, since it is meant to lie over the feet as well.
      pen.fillStyle = downwards(pen, height - 84, height, clear(camp.dark, 0), clear(darker(camp.dark, 0.5), 0.9));
      pen.fillRect(0, height - 84, width, 84);
    });
    scratch(pen, rounded(7, 7, width - 14, height - 14, 17), 3, "#ffe08a");
  };

/** The pictures that the shop's rows name, drawn from the skins that they sell. */
const drawings = fromTables(sheets => {
  // Each row becomes a function from a heading to its cell, so columns may stand in another order.
  // A heading that is missing gives an empty text. Sheets that share the table's name are read as
  // one.
  const rowsOf = (table: string) =>
    sheets
      .filter(({ name }) => name === table)
      .flatMap(({ headings, rows }) =>
        rows.map(
          ({ cells }) =>
            (heading: string) =>
              cells[headings.indexOf(heading)] ?? "",
        ),
      );
  // If two skins have the same id, the later row wins.
  const skins = new Map(rowsOf("mydb_fashion_tbl").map(skin => [skin("索引"), skin]));
  return new Map(
    rowsOf("mydb_shizhuangShop_tbl").flatMap((pack): [string, Drawing][] => {
      // A shop row whose skin isn't found adds no pictures, and the others go on.
      const skin = skins.get(pack("时装id"));
      if (!skin) return [];
      // The keys are the cells as written, with their file ending, which is why the lookup at the
      // end adds ".png". The portrait's name loses its ending instead: "a.png" becomes "a". If two
      // rows name the same picture, the later one stays.
      return [
        [pack("展示背景"), sized(336, 384, niche(skin("立绘资源").replace(/\.\w+$/, "")))],
        [pack("美术字图片"), nameDrawing(skin("皮肤名称"))],
      ];
    }),
  );
});

/**
 * These names have no file ending. They are tried first, so a request for one of them doesn't
 * touch the tables.
 */
const places = new Map([
  ["bg_nichang", sized(750, 1625, atelier)],
  ["bg_shiyi", sized(560, 430, fitting)],
]);

/** The drawing of a picture of the costume shop. */
export const costumeDrawing = (name: string): Drawing | undefined => places.get(name) ?? drawings().get(`${name}.png`);
