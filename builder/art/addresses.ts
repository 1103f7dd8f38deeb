import { readFileSync } from "node:fs";
import { join } from "node:path";
import { listFiles, out, root } from "../files";
import { arrayRows, readArrays } from "../heroes/arrays";
import { firstHeroes, pictureOf } from "../heroes/families";
import { fromTables } from "../tables/sources";
import { drawnNames } from "./draw";
import { subjects } from "./icons/subjects";
import { kitPictures } from "./names";
import { relicPictures } from "./pictures/relics";

/** Pictures that are asked for before any atlas is there. */
export const firstPictures = [
  "ui/common/dl_di2.jpg",
  "ui/common/tx_dlzh.png",
  "ui/common/img_year.png",
  "ui/denglu/img_jindudi.png",
  "ui/denglu/jiazaitiao.png",
  "ui/denglu/tx_xinshou.png",
  "ui/denglu/tx_tishi1.png",
  "ui/denglu/tx_tishi2.png",
  "icon/img_jindduguang.png",
];

const file = String.raw`([\w$-]+\.(?:png|jpe?g))`;

/** How code names pictures, and the folder that is meant. */
const spoken: [RegExp, (...parts: string[]) => string][] = [
  [new RegExp(String.raw`["'\`]((?:ui|icon)/[\w/-]*${file})["'\`]`, "g"), address => address],
  [
    new RegExp(String.raw`"(?:uiAtlasClip|uiClip)",\s*"(\w+)",\s*"${file}"`, "g"),
    (folder, name) => `ui/${folder}/${name}`,
  ],
  [new RegExp(String.raw`"uiCommon",\s*"${file}"`, "g"), name => `ui/common/${name}`],
  [new RegExp(String.raw`"uiACBase",\s*"${file}"`, "g"), name => `ui/baseUI/${name}`],
  [new RegExp(String.raw`"icon",\s*"${file}"`, "g"), name => `icon/${name}`],
];

/** A name without a folder means the base atlas, when it is one of the pictures that were drawn for it. */
const bareName = new RegExp(`"${file}"`, "g");

function namedIn(text: string): string[] {
  const whole = spoken.flatMap(([pattern, write]) =>
    [...text.matchAll(pattern)].map(([, ...parts]) => write(...parts)),
  );
  const bare = [...text.matchAll(bareName)]
    .map(([, name]) => name)
    .filter(name => drawnNames.has(name.replace(/\.\w+$/, "")));
  return [...whole, ...bare.map(name => `ui/baseUI/${name}`)];
}

/** The signs and names of formation arrays. */
const arrayPictures = (): string[] =>
  arrayRows(readArrays([])).flatMap(({ 资源图, 文字图标, 布阵文字 }) =>
    [资源图, 文字图标, 布阵文字].map(name => `ui/baseUI/${name}`),
  );

/** The signs of functions, whose names tell what is drawn: "flag_x25". */
const functionSigns = fromTables(sheets =>
  sheets.flatMap(({ headings, rows }) => {
    const at = headings.findIndex(heading => /^(预览图片|资源图片|三级页签资源)$/.test(heading));
    const names = rows.map(({ cells }) => cells[at]?.replace(/\.png$/, "") ?? "");
    return names.filter(name => /^[a-z]+_[bfx]\d+$/.test(name)).map(name => `icon/${name}.png`);
  }),
);

/** What runs in bars, and their knobs: the controls find these beside the frames. */
const barPictures = (): string[] =>
  [...drawnNames].filter(name => name.includes("$")).map(name => `ui/baseUI/${name}.png`);

/** The texts of the client's code and of the scenes. */
function codeTexts(): string[] {
  const sources = [
    join(out.res, "uiCfg"),
    ...["build/cache/scenes", "client", "content/scenes"].map(folder => join(root, folder)),
  ];
  return sources
    .flatMap(listFiles)
    .filter(path => /\.(json|tsx?)$/.test(path) && !/\.test\.|\/client\/sheet\//.test(path))
    .map(path => readFileSync(path, "utf8"));
}

/** What the game asks for: pictures by address, and atlases by name. */
export function namedPictures(): { pictures: string[]; atlases: string[] } {
  const texts = codeTexts();
  const early = new Set(firstHeroes.map(hero => String(pictureOf(hero))));
  const icons = [...subjects()]
    .filter(([icon, { late }]) => /^[\w-]+$/.test(icon) && (!late || early.has(icon)))
    .map(([icon]) => `icon/${icon}.png`);
  const pictures = [
    ...firstPictures,
    ...kitPictures.keys(),
    ...barPictures(),
    ...arrayPictures(),
    ...relicPictures(),
    ...functionSigns(),
    ...texts.flatMap(namedIn),
    ...icons,
  ];
  // a screen that loads an atlas of its own names its file
  const atlases = texts.flatMap(text => Array.from(text.matchAll(/"(\w+)\.json"/g), ([, name]) => name));
  return { pictures: [...new Set(pictures)].sort(), atlases: [...new Set(atlases)].filter(name => name !== "ui") };
}
