import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { readSheet } from "../tables/csv";
import { type Entry, readEntries } from "./Entry";
import { type Family, formOf, isStrong, pictureOf, sheets } from "./families";
import type { Skin } from "./skins";
import type { Cells } from "./tableText";

const itemTable = "content/tables/mydb_item_base_tbl_utf8.csv";

/** The item that calls a hero, the fragments of one, and the card that stands in for any hero of a camp and star. */
export const heroItemOf = ({ id }: Pick<Family, "id">): number => 708_000 + id;
export const fragmentOf = ({ id }: Pick<Family, "id">): number => 709_000 + id;
export const starCardOf = (camp: number, star: number): number => 706_100 + star * 10 + camp + 1;

/** How many fragments make a hero. */
const fragmentsNeeded = (family: Family): number => (isStrong(family) ? 50 : 20);

const qualityOfFirst = ({ first }: Family): number => Math.max(0, first - 2);

const common = { 最大叠加数量: 9999, 是否系统提示获得: 1 } as const;
const texts = (text: string): Cells => ({ 物品下方显示文字: text, 亮色底文字: text });

const heroItem = (family: Family): Cells => ({
  ...common,
  物品编号: heroItemOf(family),
  物品名称_su8: family.name,
  类型: 7,
  道具类型说明: "英雄",
  物品图标: pictureOf(family),
  ...texts(`${family.title}${family.name}，擅长${family.role}。召唤后便会加入你的队伍。`),
  道具品质: qualityOfFirst(family),
  获取途径: isStrong(family) ? "4_27" : "4",
  排序索引: 200 + family.id,
  卡片id: formOf(family, family.first),
  阵营: family.camp,
});

const fragment = (family: Family): Cells => ({
  ...common,
  物品编号: fragmentOf(family),
  物品名称_su8: `${family.name}碎片`,
  类型: 19,
  道具类型说明: "英雄碎片",
  物品图标: pictureOf(family),
  ...texts(`集齐${fragmentsNeeded(family)}片，即可召唤英雄${family.name}。`),
  道具品质: qualityOfFirst(family),
  使用按钮显示文字: "合成",
  获取途径: "4_47",
  排序索引: 1000 + family.id,
  阵营: family.camp,
  是否碎片道具: 1,
});

const starWords = "零一二三四五六七八九";
const cardName = (campWord: string, star: number): string => `${starWords[star]}星${campWord}英雄卡`;
/** The stars that heroes are asked for by camp, and the camps: any, then the seven. */
const cardStars = [3, 4, 5, 6, 7, 8, 9];
const cardCamps = ["万能", "火系", "水系", "风系", "雷系", "阴系", "阳系", "混沌"];
const allCards = cardStars.flatMap(star => cardCamps.map((word, index) => ({ star, word, camp: index - 1 })));

const starCard = ({ star, word, camp }: (typeof allCards)[number]): Cells => ({
  ...common,
  物品编号: starCardOf(camp, star),
  物品名称_su8: cardName(word, star),
  类型: 2,
  道具类型说明: "道具",
  物品图标: `starcard_${camp + 1}`,
  ...texts(`升星时可代替一名${starWords[star]}星${camp < 0 ? "任意阵营" : word}英雄。`),
  道具品质: Math.min(star - 2, 4),
  获取途径: "50",
  排序索引: 60 + star,
  阵营: camp,
});

const skinItem = ({ id, item, name, days, hero, picture }: Skin): Cells => ({
  ...common,
  物品编号: item,
  物品名称_su8: days ? `${name}(${days}天)` : name,
  类型: 2,
  道具类型说明: "英雄皮肤",
  物品图标: picture,
  ...texts(`使用后，英雄${hero.name}可以换上“${name}”${days ? `，限时${days}天` : ""}。`),
  道具品质: days ? 3 : 4,
  获取途径: days ? "2" : "26",
  排序索引: 90,
  阵营: -1,
  激活时装: id,
});

const material = (entry: Entry): Cells => ({
  ...common,
  物品编号: entry.number("id"),
  物品名称_su8: entry.text("name"),
  类型: 2,
  道具类型说明: "道具",
  物品图标: entry.number("id"),
  ...texts(entry.text("text")),
  道具品质: entry.number("quality"),
  获取途径: entry.text("ways"),
  排序索引: 50,
  阵营: -1,
  仓库: 1,
});

/** Everything that heroes bring into the bag. All items have the same columns, of which most are 0. */
export function itemRows(families: readonly Family[], skins: readonly Skin[], errors: ContentError[]): Cells[] {
  const { headings } = readSheet(join(root, itemTable), errors);
  const empty = Object.fromEntries(headings.map(heading => [heading, 0]));
  const items = [
    ...readEntries(join(root, sheets, "materials.csv"), errors).map(material),
    ...families.map(heroItem),
    ...families.map(fragment),
    ...allCards.map(starCard),
    ...skins.map(skinItem),
  ];
  return items.map(item => ({ ...empty, ...item }));
}

export const fragmentRows = (families: readonly Family[]): Cells[] =>
  families.map(family => ({
    碎片ID: fragmentOf(family),
    碎片类型: 1,
    消耗数量: fragmentsNeeded(family),
    获得道具: `${formOf(family, family.first)}_1`,
    是否红点提示: 1,
    星级: family.first,
    职业: family.job,
    阵营: family.camp,
  }));

export const starCardRows = (): Cells[] =>
  allCards.map(({ star, word, camp }) => ({
    道具id: starCardOf(camp, star),
    星级: star,
    阵营: camp,
    英雄名称: cardName(word, star),
  }));
