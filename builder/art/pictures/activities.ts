import { fromTables } from "../../tables/sources";
import { bannerSize, noticeSize, showcaseSize, tabSize } from "../activities";
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  mix,
  type Pen,
  placed,
  polygon,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
  widthOf,
} from "../brush";
import { bannerSigns, hubTabSigns, packSigns, type TabSign } from "../hubs";
import { type Glyph, inks, type Tint, tints } from "../items/Glyph";
import { glyphs } from "../items/items";
import { ownLooks } from "../items/own";
import { branch, cloudBank, drift, pagoda } from "../landscapes/parts";
import { lantern } from "../town/dusk";
import { sign } from "./marks";
import { type Drawing, type Sketch, sized } from "./Sketch";

/** What an activity's row says about its pictures. */
export interface Poster {
  name: string;
  /** A few words below the name. */
  slogan: string;
  thing: string;
  /** The colour all around, and that of the light. */
  ground: string;
  light: string;
}

/** The tables whose rows say it, with the headings that differ. */
const tables: { readonly [table: string]: { name: string; tab: string; banner: string } } = {
  mydb_huodongzhu_tbl_utf8: { name: "活动名称", tab: "页签资源|strBtnPath", banner: "资源图片|strTitlePath" },
  mydb_fenxiang_tbl: { name: "功能", tab: "页签资源", banner: "资源图片" },
  mydb_kuafuhuodong_tbl: { name: "名称", tab: "页签资源", banner: "资源图片" },
  mydb_huiguihuodong_tbl: { name: "名称", tab: "页签图标", banner: "背景图" },
};

const tintOf = ({ ground, light }: Poster): Tint => ({
  main: mix(light, "#ffa51e", 0.5),
  second: mix(ground, "#ff7a5a", 0.25),
  metal: mix(light, "#ffe9a8", 0.4),
});

/** What activities can show, by its word or by the name of an item that looks like no other. */
const things: ReadonlyMap<string, Glyph> = new Map([...Object.entries(glyphs), ...ownLooks]);
const glyphOf = ({ thing }: Poster): Glyph => things.get(thing) ?? glyphs.gift;

const gold = ["#fff6cf", "#ffcf5e", "#c27a2a"] as const;

/** The name in letters that fit into a width. */
const fitting = (text: string, largest: number, width: number): number =>
  Math.min(largest, Math.floor((largest * width) / Math.max(1, widthOf(text, largest))));

// ---- the tab

/** A lacquered plaque with the activity's thing and its name on a ribbon. */
const tab =
  (poster: Poster, selected: boolean): Sketch =>
  (pen, width, height) => {
    const { name, ground, light } = poster;
    const inset = selected ? 3 : 8;
    const [w, h] = [width - inset * 2, height - inset * 2 - 8];
    const frame = rounded(inset, inset, w, h, 22);
    raised(pen, 3, 5, 0.5, () => flat(pen, frame, darker(ground, 0.6)));
    flat(pen, frame, selected ? downwards(pen, inset, h, ...gold) : downwards(pen, inset, h, "#b98a72", "#6a4356"));
    const field = rounded(inset + 4, inset + 4, w - 8, h - 8, 18);
    const colors = selected
      ? [lighter(light, 0.45), mix(light, ground, 0.45), darker(ground, 0.25)]
      : [mix(light, ground, 0.55), mix(ground, "#4a3350", 0.35), darker(ground, 0.55)];
    flat(pen, field, radial(pen, width / 2, height * 0.36, width * 0.66, ...colors));
    inside(pen, field, () => {
      if (selected) rays(pen, width / 2, height * 0.4, width, 14, clear("#fffbe0", 0.28));
      flat(pen, disc(width / 2, inset, w * 0.62, h * 0.24), "rgba(255,255,255,.14)");
    });
    const size = selected ? 0.7 : 0.6;
    glow(pen, width / 2, height * 0.4, 44, "#fff2c4", selected ? 0.75 : 0.3);
    placed(pen, width / 2 - 50 * size, height * 0.4 - 52 * size, size, 0, () => glyphOf(poster)(pen, tintOf(poster)));
    const lines = name.length > LONGEST ? [name.slice(0, FIRST_LINE), name.slice(FIRST_LINE)] : [name];
    const deep = 10 + 20 * lines.length;
    ribbon(pen, width, height, deep, selected ? "#d8452f" : "#5b3a58", selected ? gold[0] : "#a78a94");
    const look = {
      color: selected ? "#fff8d8" : "#eadbd6",
      outline: selected ? "#6f1f14" : "#33203a",
      outlineWidth: 2.6,
    };
    const letters = lines.length > 1 ? 20 : fitting(name, 23, width - 26);
    for (const [index, line] of lines.reverse().entries())
      letter(pen, line, width / 2, height - 19 - 20 * index, letters, look);
  };

/** A longer name stands in two lines, the first of which is its first word. */
const LONGEST = 5;
const FIRST_LINE = 4;

function ribbon(pen: Pen, width: number, height: number, deep: number, color: string, rim: string): void {
  const y = height - 5 - deep;
  const end = y + deep;
  const body = svg(`M4 ${y} H${width - 4} L${width - 9} ${y + deep / 2} L${width - 4} ${end} H4 L9 ${y + deep / 2} Z`);
  solid(pen, body, color, { line: 1.6, lineColor: darker(color, 0.6), depth: 3 });
  scratch(pen, svg(`M11 ${y + 3.5} H${width - 11} M11 ${end - 3.5} H${width - 11}`), 1.2, clear(rim, 0.7));
}

function rays(pen: Pen, x: number, y: number, radius: number, count: number, color: string): void {
  for (let ray = 0; ray < count; ray++) {
    const [a, b] = [ray - 0.22, ray + 0.22].map(at => (at * Math.PI * 2) / count);
    const points = [a, b].flatMap(angle => [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius]);
    flat(pen, polygon(x, y, ...points), radial(pen, x, y, radius, color, clear(color, 0)));
  }
}

// ---- the banner

/** Pagodas over the clouds, and a burst of light with the activity's thing at this place. */
const view =
  (poster: Poster, x: number, y: number): Sketch =>
  (pen, width, height) => {
    const { name, ground, light } = poster;
    const dice = new Dice(`banner ${name}`);
    const far = mix(ground, light, 0.5);
    pen.fillStyle = downwards(pen, 0, height, darker(ground, 0.5), ground, far, lighter(light, 0.25));
    pen.fillRect(0, 0, width, height);
    glow(pen, x, y, 420, lighter(light, 0.3), 0.85);
    rays(pen, x, y, 760, 20, clear("#fff8dc", 0.34));
    for (const [at, foot, scale, tiers] of [
      [70, height - 96, 1.15, 5],
      [178, height - 82, 0.8, 3],
      [706, height - 88, 0.95, 4],
    ])
      pagoda(pen, at, foot, scale, tiers, mix(ground, far, 0.4), darker(ground, 0.25), "#ffe59a");
    for (let bank = 0; bank < 8; bank++)
      cloudBank(
        pen,
        dice,
        dice.between(0, width),
        dice.between(height - 150, height - 70),
        dice.between(240, 460),
        lighter(light, 0.2),
        0.5,
      );
    drift(pen, dice, width, height - 60, lighter(light, 0.55), 34);

    for (const [radius, alpha] of [
      [150, 0.28],
      [118, 0.4],
    ])
      scratch(pen, disc(x, y, radius), 3, clear("#fff6d0", alpha));
    raised(pen, 12, 18, 0.45, () => placed(pen, x - 130, y - 134, 2.6, 0, () => glyphOf(poster)(pen, tintOf(poster))));
    for (const [dx, dy, size] of [
      [-142, -78, 20],
      [128, -112, 26],
      [146, 62, 16],
      [-118, 96, 14],
      [18, -152, 13],
    ])
      sparkle(pen, x + dx, y + dy, size);
    dice.pick(hangings)(pen, poster);
  };

/** The picture above an activity: its name in golden letters beside its thing. */
export const banner =
  (poster: Poster, fades = true): Sketch =>
  (pen, width, height) => {
    view(poster, 562, 206)(pen, width, height);
    title(pen, poster, 228, 208);
    if (fades) fadeOut(pen, width, height, 96);
  };

/** A large card that promotes the activity: its name stands below its thing. */
const showcase =
  (poster: Poster): Sketch =>
  (pen, width, height) => {
    const card = rounded(4, 4, width - 8, height - 8, 28);
    inside(pen, card, () => {
      view(poster, width / 2, 236)(pen, width, height);
      title(pen, poster, width / 2, height - 206);
    });
    scratch(pen, card, 6, darker(poster.ground, 0.6));
    scratch(pen, rounded(9, 9, width - 18, height - 18, 23), 2.4, gold[1]);
  };

/** What hangs into the banner at its upper left. */
const hangings: ((pen: Pen, poster: Poster) => void)[] = [
  (pen, { name, ground, light }) =>
    branch(pen, new Dice(`twig ${name}`), darker(ground, 0.6), mix(light, "#ff9db4", 0.55)),
  pen => {
    const rope = svg("M-10 34 Q120 104 250 44 T420 10");
    scratch(pen, rope, 5, "rgba(60,20,50,.55)");
    scratch(pen, rope, 2.4, "#ffd98a");
    for (const [x, y, size] of [
      [30, 62, 2.1],
      [112, 82, 2.7],
      [206, 64, 2.3],
      [290, 34, 1.8],
    ])
      lantern(pen, x, y, size);
  },
];

function sparkle(pen: Pen, x: number, y: number, size: number): void {
  glow(pen, x, y, size * 1.6, "#fff8dc", 0.8);
  flat(pen, star(x, y, size, size * 0.2, 4), "#ffffff");
}

function title(pen: Pen, { name, slogan, ground }: Poster, x: number, y: number): void {
  const size = fitting(name, 84, 372);
  const edge = darker(mix(ground, "#a02a1c", 0.6), 0.35);
  raised(pen, 6, 8, 0.5, () =>
    letter(pen, name, x, y, size, { color: edge, outline: edge, outlineWidth: 7, halo: "#fff3c4", haloWidth: 3 }),
  );
  letter(pen, name, x, y, size, {
    color: downwards(pen, y - size / 2, y + size / 2, "#fffdf0", "#ffe07a", "#f79a2e"),
    outline: edge,
    outlineWidth: 5,
  });
  if (!slogan) return;
  const width = widthOf(slogan, 26) + 64;
  const [left, top] = [x - width / 2, y + size / 2 + 16];
  const plate = svg(`M${left} ${top} h${width} l-14 21 l14 21 h${-width} l14 -21 Z`);
  solid(pen, plate, inks.red, { line: 2.4, lineColor: "#6f1f14", depth: 4 });
  letter(pen, slogan, x, top + 20, 26, { color: "#fff6d4", outline: "#8a2318", outlineWidth: 2.4 });
}

/** The middle of the banner, as a card that announces the activity. */
const notice =
  (poster: Poster): Sketch =>
  (pen, width, height) => {
    const scale = width / bannerSize.width;
    const card = rounded(2, 2, width - 4, height - 4, 16);
    inside(pen, card, () => {
      pen.translate(0, -142 * scale);
      pen.scale(scale, scale);
      banner(poster)(pen, bannerSize.width, bannerSize.height);
    });
    scratch(pen, card, 4, darker(poster.ground, 0.6));
    scratch(pen, rounded(5, 5, width - 10, height - 10, 13), 2, gold[1]);
  };

/** The lower edge fades into the page. */
function fadeOut(pen: Pen, width: number, height: number, depth: number): void {
  pen.save();
  pen.globalCompositeOperation = "destination-out";
  pen.fillStyle = downwards(pen, height - depth, height, "rgba(0,0,0,0)", "rgba(0,0,0,1)");
  pen.fillRect(0, height - depth, width, depth);
  pen.restore();
}

// ---- by name

const nameOf = (file: string): string => file.replace(/\.\w+$/, "");

/** The pictures that the activities' rows name: a tab, the same while it is selected, and a banner. */
const posters = fromTables(sheets => {
  const drawings = new Map<string, Drawing>();
  for (const { name: table, headings, rows } of sheets.filter(({ name }) => name in tables))
    for (const { cells } of rows) {
      const cell = (heading: string): string => cells[headings.indexOf(heading)] ?? "";
      const { name, tab: tabFile, banner: bannerFile } = tables[table];
      // what shows under the tab of another one has none of its own
      if (!cell(tabFile)) continue;
      const poster: Poster = {
        name: cell(name),
        slogan: cell("标语"),
        thing: cell("图案"),
        ground: cell("底色") || "#8a3f6a",
        light: cell("光色") || "#ffc26a",
      };
      const button = nameOf(cell(tabFile));
      drawings.set(button, sized(tabSize, tabSize, tab(poster, false)));
      drawings.set(`${button}_1`, sized(tabSize, tabSize, tab(poster, true)));
      const picture = nameOf(cell(bannerFile));
      // a JPEG knows no transparency
      const fades = !cell(bannerFile).endsWith(".jpg");
      drawings.set(picture, sized(bannerSize.width, bannerSize.height, banner(poster, fades)));
      drawings.set(picture.replace("bg_", "yg_"), sized(noticeSize.width, noticeSize.height, notice(poster)));
      drawings.set(picture.replace("bg_", "zs_"), sized(showcaseSize.width, showcaseSize.height, showcase(poster)));
    }
  return drawings;
});

/** The chests of three days, closed and open. */
const chests = new Map(
  [0, 3, 4].flatMap((tint, index) =>
    (["chest", "chestopen"] as const).map((thing, open) => [
      `ui/fuli/img_box${index + 1}${open ? 1 : ""}.png`,
      sized(180, 180, sign(thing, tints[tint])),
    ]),
  ),
);

/** A closed lucky bag. */
const luckyBag = new Map([["ui/huodong/img_fudai.png", sized(92, 92, sign("bag", tints[0]))]]);

/** The days of a week, as they stand over their rewards. */
const days = new Map(
  [..."一二三四五六七"].map((day, index) => [
    `ui/huodong/img_day${index + 1}_1.png`,
    sized(90, 32, pen => {
      solid(pen, svg("M2 3 H88 L80 15 L88 28 H2 L10 15 Z"), inks.red, { line: 1.6, lineColor: "#6f1f14", depth: 3 });
      letter(pen, `第${day}天`, 45, 15, 19, { color: "#fff6d4", outline: "#8a2318", outlineWidth: 2 });
    }),
  ]),
);

const posterOf = ([name, thing, ground, light]: TabSign, slogan = ""): Poster => ({
  name,
  thing,
  ground,
  light,
  slogan,
});

/** The tabs and banners of hubs whose pages are always there. */
const ownPosters = new Map([
  ...[...Object.values(hubTabSigns), packSigns].flatMap(signs =>
    Object.entries(signs).flatMap(([file, sign]): [string, Drawing][] => [
      [file, sized(tabSize, tabSize, tab(posterOf(sign as TabSign), false))],
      [`${file}_1`, sized(tabSize, tabSize, tab(posterOf(sign as TabSign), true))],
    ]),
  ),
  ...Object.entries(bannerSigns).map(([file, [word, thing, ground, light, slogan]]): [string, Drawing] => [
    file,
    sized(bannerSize.width, bannerSize.height, banner(posterOf([word, thing, ground, light], slogan))),
  ]),
]);

const posterDrawing = (file: string): Drawing | undefined => ownPosters.get(file) ?? posters().get(file);

/** In the folders of such hubs a tab's picture has both looks, one below the other. */
function hubTab(address: string): Drawing | undefined {
  const [, folder, file] = /^ui\/(\w+)\/(tab_\w+)\.png$/.exec(address) ?? [];
  const [normal, selected] = [posterDrawing(file), posterDrawing(`${file}_1`)];
  if (!(folder in hubTabSigns) || !normal || !selected) return undefined;
  return sized(normal.width, 2 * normal.height, pen => {
    normal.sketch(pen, normal.width, normal.height);
    pen.translate(0, normal.height);
    selected.sketch(pen, normal.width, normal.height);
  });
}

/** The drawing of an address that belongs to the activities. */
export const activityDrawing = (address: string): Drawing | undefined =>
  chests.get(address) ??
  luckyBag.get(address) ??
  days.get(address) ??
  hubTab(address) ??
  posterDrawing(nameOf(address.replace(/^.*\//, "")));
