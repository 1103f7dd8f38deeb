import { join } from "node:path";
import { root } from "../files";
import type { ContentError } from "../Step";
import { readEntries } from "./Entry";
import { sheets } from "./families";
import { materials } from "./materials";
import { type Cells, upTo } from "./tableText";
import { type Change, percentages, scaled, toCell } from "./words";

/** A formation array: what it gives to those in front and behind, and what it takes to have it. */
export interface FormationArray {
  type: number;
  name: string;
  text: string;
  front: Change[];
  back: Change[];
  /** Achievements, things and heroes, as the table has them. */
  tasks: string;
  items: string;
  heroes: string;
}

const levels = 20;
/** The places of a line-up: three in front, three behind. */
const places = 6;

export const readArrays = (errors: ContentError[]): FormationArray[] =>
  readEntries(join(root, sheets, "arrays.csv"), errors).map(entry => ({
    type: entry.number("type"),
    name: entry.text("name"),
    text: entry.text("desc"),
    front: entry.pairs("front", percentages),
    back: entry.pairs("back", percentages),
    tasks: entry.text("tasks"),
    items: entry.text("items"),
    heroes: entry.text("heroes"),
  }));

export const arrayRows = (arrays: readonly FormationArray[]): Cells[] =>
  arrays.map(({ type, name, text, tasks, items, heroes }) => ({
    主键: type,
    阵法类型: type,
    资源图: `img_zhenfa${type}.png`,
    列表图标: `img_zhenfa${type}.png`,
    文字图标: `bq_zhenfa${type}.png`,
    布阵文字: `tx_zhenfa${type}.png`,
    阵法简介: text,
    阵法名称: name,
    允许激活: 1,
    激活任务: tasks,
    激活消耗道具: items,
    激活消耗卡牌: heroes,
    激活消耗指定卡牌: 0,
  }));

/** What an array of a level gives to each place. */
export const arrayLevelRows = (arrays: readonly FormationArray[]): Cells[] =>
  arrays.flatMap(({ type, name, front, back }) =>
    upTo(levels).map(level => ({
      主键: type * 100 + level,
      阵法类型: type,
      ...Object.fromEntries(
        upTo(places).map(place => [
          `位置属性${place - 1}`,
          toCell(scaled(place <= places / 2 ? front : back, 1 + 0.25 * (level - 1))),
        ]),
      ),
      等级: level,
      阵法名称: name,
    })),
  );

const [gold, experience] = [1, 100];

/** All arrays share one level. */
export const arrayCostRows = (): Cells[] =>
  upTo(levels).map(level => ({
    等级: level,
    单次获得经验: experience,
    升级所需经验: experience * (2 + 2 * level),
    消耗道具: `${materials.sand}_${2 + level}`,
    消耗资源: `${gold}_${2000 * level}`,
  }));
