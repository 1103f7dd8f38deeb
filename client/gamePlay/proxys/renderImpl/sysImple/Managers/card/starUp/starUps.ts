import { type Pair, readInts, readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { starTasksOf } from "#client/gamePlay/rules/heroGrowth";
import type { HeroStarUp, StarTask } from "#client/gamePlay/rules/heroTables";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../cardBase/Card";
import { type Cost, itemCost, readHeroCosts } from "../costs/CostEntry";

/** How heroes of a form get their next star. */
export interface StarUp {
  row: HeroStarUp;
  /** The heroes that it takes, and the items. */
  heroes: readonly Cost[];
  materials: readonly Pair[];
  /** The star tasks that lead there in place of a price. */
  tasks: readonly number[];
}

/** Each is read when somebody first asks for it. */
const known = new Map<HeroStarUp, StarUp>();

/** Nothing for a form with the most stars that there are. */
export function findStarUp(template: number): StarUp | undefined {
  const row = QueryTools.findTpl(template, "mydb_yingxiongshengxing_tbl");
  if (row && !known.has(row)) known.set(row, readStarUp(row));
  return row && known.get(row);
}

const readStarUp = (row: HeroStarUp): StarUp => ({
  row,
  heroes: readHeroCosts(row.cost1, row.cost2),
  materials: readPairs(row.srcCost),
  tasks: starTasksOf(row),
});

/** The level of the crystal that a hero's next star takes. */
export const crystalLevelFor = ({ CardID }: Card): number => findStarUp(CardID)?.row.lev ?? 0;
export const isCrystalOk = (hero: Card): boolean =>
  crystalLevelFor(hero) <= (SysRef.levCrystalManager?.crystalLev ?? 0);

/** What a star task takes besides heroes: two items, and so many of several, of which the player chooses. */
export function readTaskItems(task: StarTask): { items: (Cost | undefined)[]; choice?: Cost } {
  const items = [task.itemCost1, task.itemCost2].map(text => {
    const [pair] = readPairs(text);
    return pair && itemCost(pair.value, pair.type);
  });
  const offered = readInts(task.itemCost3, "|").filter(Boolean);
  return { items, choice: offered.length ? itemCost(task.itemCost3Num, offered[0], offered) : undefined };
}

/** What a star task takes: what stands in its list, and an item that the panel shows beside it. */
export interface TaskCosts {
  listed: Cost[];
  extra?: Cost;
}

export function readTaskCosts(task: StarTask): TaskCosts {
  const {
    items: [fixed, extra],
    choice,
  } = readTaskItems(task);
  const listed = [...readHeroCosts(task.cardCost1, task.cardCost2), fixed, choice];
  return { listed: listed.filter(cost => cost !== undefined), extra };
}
