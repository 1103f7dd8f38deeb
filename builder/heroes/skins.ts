import { join } from "node:path";
import type { Look } from "../art/heroes/Look";
import { root } from "../files";
import type { ContentError } from "../Step";
import { readEntries } from "./Entry";
import { type Family, pictureOf, readLook, sheets } from "./families";
import { materials } from "./materials";
import type { Cells } from "./tableText";
import { type Change, percentages, scaled, toCell } from "./words";

/** Other clothes for a hero. */
export interface Skin {
  id: number;
  hero: Family;
  name: string;
  /** Where the skin is to be had: the skin shop, the costume shop, or events. */
  kind: number;
  changes: Change[];
  look: Partial<Look>;
  /** For so many days, 0 for good; then it is a version of another skin, the one with this id. */
  days: number;
  main: number;
  /** Its pictures and models go by this number, which no item has. */
  picture: number;
  /** What unlocks it. */
  item: number;
}

/** Each family has a thousand numbers for its skins. */
const perFamily = 1000;

export const readSkins = (families: readonly Family[], errors: ContentError[]): Skin[] =>
  readEntries(join(root, sheets, "skins.csv"), errors).flatMap(entry => {
    const hero = families.find(({ id }) => id === entry.number("hero"));
    const number = entry.number("number");
    const main = entry.number("version") || number;
    if (!hero) {
      entry.wrong("hero", `there is no hero ${entry.text("hero")}`);
      return [];
    }
    return [
      {
        id: hero.id * perFamily + number,
        hero,
        name: entry.text("name"),
        kind: entry.number("kind"),
        changes: entry.pairs("attributes", percentages),
        look: readLook(entry, hero.look),
        days: entry.number("days"),
        main: hero.id * perFamily + main,
        picture: pictureOf(hero) * 100 + main,
        item: 790_000 + hero.id * 10 + number,
      },
    ];
  });

export const skinRow = ({ id, hero, name, kind, changes, days, main, picture, item }: Skin): Cells => ({
  索引: id,
  英雄标识: hero.id,
  时装标识: main,
  时间: days,
  皮肤类型: kind,
  战斗模型: picture,
  展示模型: picture,
  皮肤名称: name,
  技能特效: 0,
  语音资源: 0,
  图片资源: `${picture}.png`,
  立绘资源: `figure_${picture}.png`,
  属性: toCell(changes),
  时装技能偏移: 0,
  变身资源偏移: 0,
  对应道具: item,
  展示开关: 1,
});

const levels = 5;

/** What each level of a skin adds, and what it takes. Those for some days have none. */
export const skinLevelRows = ({ id, hero, name, days, changes }: Skin): Cells[] =>
  Array.from({ length: days ? 0 : levels }, (_, index) => ({
    索引: id * 10 + index + 1,
    时装id: id,
    英雄标识: hero.id,
    等级: index + 1,
    名称: name,
    消耗道具: `${materials.silk}_${10 * (index + 1)}`,
    属性: toCell(scaled(changes, 0.3 * (index + 1))),
  }));

const collected = [1, 3, 6, 10, 15, 21, 28, 36];

/** What the number of skins and their levels gives to all heroes. */
export const collectionRows = (): Cells[] =>
  collected.map((count, index) => {
    const gain = ["生命加成", "攻击加成", "防御加成"].map(word => ({
      word,
      meaning: percentages[word],
      value: 0.5 * (index + 1),
    }));
    return {
      索引: index + 1,
      等级显示: count,
      属性: toCell(gain),
      属性显示: toCell(gain),
      描述: `收藏等级达到{#3b9063 ${count}}`,
    };
  });
