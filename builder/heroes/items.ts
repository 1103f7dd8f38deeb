import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { type Entry, readEntries } from "./Entry";
import { type Family, formOf, isStrong, pictureOf, sheets } from "./families";
import { itemCells, itemTable, withAllColumns } from "./itemCells";
import type { Skin } from "./skins";
import type { Cells } from "./tableText";

/** The item that calls a hero, the fragments of one, and the card that stands in for any hero of a camp and star. */
export const heroItemOf = ({ id }: Pick<Family, "id">): number => 708_000 + id;
export const fragmentOf = ({ id }: Pick<Family, "id">): number => 709_000 + id;
const starCardOf = (camp: number, star: number): number => 706_100 + star * 10 + camp + 1;

/** How many fragments make a hero. */
const fragmentsNeeded = (family: Family): number => (isStrong(family) ? 50 : 20);

const qualityOfFirst = ({ first }: Family): number => Math.max(0, first - 2);

const heroItem = (family: Family): Cells => ({
  ...itemCells({
    id: heroItemOf(family),
    name: family.name,
    icon: pictureOf(family),
    note: `${family.title}${family.name}，擅长${family.role}。召唤后便会加入你的队伍。`,
    quality: qualityOfFirst(family),
  }),
  类型: 7,
  道具类型说明: "英雄",
  获取途径: isStrong(family) ? "4_27" : "4",
  排序索引: 200 + family.id,
  卡片id: formOf(family, family.first),
  阵营: family.camp,
});

/** A guild's treasury takes ten of them for this merit, and gives them out for half as much again. */
const sharedFor = (merit: number): Cells => ({
  宝库放入获得: `44_${merit}`,
  宝库取出消耗: `44_${(merit * 3) / 2}`,
  宝库单位数量: 10,
});

const fragment = (family: Family): Cells => ({
  ...itemCells({
    id: fragmentOf(family),
    name: `${family.name}碎片`,
    icon: pictureOf(family),
    note: `集齐${fragmentsNeeded(family)}片，即可召唤英雄${family.name}。`,
    quality: qualityOfFirst(family),
  }),
  类型: 19,
  道具类型说明: "英雄碎片",
  使用按钮显示文字: "合成",
  获取途径: "4",
  排序索引: 1000 + family.id,
  阵营: family.camp,
  是否碎片道具: 1,
  ...sharedFor(isStrong(family) ? 40 : 6),
});

const starWords = "零一二三四五六七八九";
const cardName = (campWord: string, star: number): string => `${starWords[star]}星${campWord}卡`;
/** The stars that heroes are asked for by camp, and the camps: any, then the seven. */
const cardStars = [3, 4, 5, 6, 7, 8, 9];
const cardCamps = ["万能", "火系", "水系", "风系", "雷系", "阴系", "阳系", "混沌"];
const allCards = cardStars.flatMap(star => cardCamps.map((word, index) => ({ star, word, camp: index - 1 })));

/** The most stars that heroes are summoned with. */
const mostSummoned = 5;

/** The ways to a card, or to a hero in whose place it stands: tasks, the summons, and the hall where heroes get more stars. */
function waysToCard(camp: number, star: number): string {
  if (star > mostSummoned) return "83";
  return camp < 0 ? "50" : "4_83";
}

const starCard = ({ star, word, camp }: (typeof allCards)[number]): Cells => ({
  ...itemCells({
    id: starCardOf(camp, star),
    name: cardName(word, star),
    icon: `starcard_${camp + 1}`,
    note: `升星时可代替一名${starWords[star]}星${camp < 0 ? "任意阵营" : word}英雄。`,
    quality: Math.min(star - 2, 4),
  }),
  类型: 2,
  道具类型说明: "道具",
  获取途径: waysToCard(camp, star),
  排序索引: 60 + star,
  阵营: camp,
});

/** Skins of this kind are sold in the mall. */
const inMall = 0;

const skinItem = ({ id, item, name, kind, days, hero, picture }: Skin): Cells => ({
  ...itemCells({
    id: item,
    name: days ? `${name}(${days}天)` : name,
    icon: picture,
    note: `使用后，英雄${hero.name}可以换上“${name}”${days ? `，限时${days}天` : ""}。`,
    quality: days ? 3 : 4,
  }),
  类型: 2,
  道具类型说明: "英雄皮肤",
  获取途径: days ? "2" : kind === inMall ? "26" : "0",
  排序索引: 90,
  激活时装: id,
});

const material = (entry: Entry): Cells => ({
  ...itemCells({
    id: entry.number("id"),
    name: entry.text("name"),
    icon: entry.number("id"),
    note: entry.text("text"),
    quality: entry.number("quality"),
  }),
  类型: 2,
  道具类型说明: "道具",
  获取途径: entry.text("ways"),
  排序索引: 50,
  仓库: 1,
});

/** Everything that heroes bring into the bag. */
export function itemRows(families: readonly Family[], skins: readonly Skin[], errors: ContentError[]): Cells[] {
  const rows = [
    ...readEntries(join(root, sheets, "materials.csv"), errors).map(material),
    ...families.map(heroItem),
    ...families.map(fragment),
    ...allCards.map(starCard),
    ...skins.map(skinItem),
  ];
  return withAllColumns(itemTable, rows, errors);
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
