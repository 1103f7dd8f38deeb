import { world } from "#client/game/acg/logic/world";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { by } from "../../bags/itemOrders";
import { CoinType } from "../../shop/CoinType";
import { CardTool } from "../cardBase/CardTool";
import { type Cost, readHeroCosts } from "../costs/CostEntry";
import type { ArrayKind } from "../tpl/ZhenFaActTpl";

export const holdsItem = (price?: Pair): boolean =>
  !price || world.data.bag.getItemCountByBaseId(price.type) >= price.value;
const holdsCoin = (price?: Pair): boolean => !price || CoinType.getCoinNum(price.type) >= price.value;

/** All arrays by their types. */
export function arrayKinds(): ArrayKind[] {
  const kinds = new Map<number, ArrayKind>();
  for (const row of QueryTools.getTplList("mydb_zhenfaact_tbl") ?? [])
    if (!kinds.has(row.type)) kinds.set(row.type, row);
  return [...kinds.values()].sort(by(({ type }) => [type]));
}

/** The heroes that an activation takes. */
export const heroCostOf = ({ cardCost, campCost }: ArrayKind): Cost =>
  readHeroCosts(cardCost, cardCost === "0" ? campCost : "")[0];

/** An achievement that an array waits for. */
export interface ArrayTask {
  id: number;
  done: number;
  count: number;
  claimed: boolean;
  /** The task is done and not claimed yet. */
  tip: boolean;
}

export const achievementOf = (id: number) => QueryTools.findTpl(id, "mydb_chengjiu_tbl");

export const tasksOf = ({ task }: ArrayKind): ArrayTask[] =>
  task.map(id => {
    const { nVal: done = 0, nLog = 0 } = SysRef.dailyTaskManager?.getAchInfo(id) ?? {};
    const count = achievementOf(id)?.cnt4Cpl ?? 0;
    return { id, done, count, claimed: nLog !== 0, tip: !nLog && done >= count };
  });

/** The formation arrays of the player, as the server says, and what he could do for them. They share a level. */
export class FormationArrays {
  level = 0;
  exp = 0;
  private _active: ReadonlySet<number> = new Set();

  read({ lev, exp, infos }: netData.pbZhenFaInfo): void {
    this.level = lev;
    this.exp = exp;
    this._active = new Set(infos.filter(({ act }) => act).map(({ zhenfatype }) => zhenfatype));
  }

  isAct(type: number): boolean {
    return this._active.has(type);
  }

  private get levels() {
    return QueryTools.getTplList("mydb_zhenfashengji_tbl") ?? [];
  }
  /** What the present level tells about the way to the next one. */
  get curTpl() {
    return this.levels[Math.max(0, this.level - 1)];
  }
  /** Nothing at the highest level. */
  get nextTpl() {
    return this.levels.at(this.level);
  }

  /** Whether the player has what an activation takes; also heroes who couldn't be given now count. */
  canAct(type: number): boolean {
    const kind = arrayKinds().find(row => row.type === type);
    if (!kind || !holdsItem(kind.itemCost[0])) return false;
    const { hero, camp, star, count } = heroCostOf(kind);
    return (hero ? CardTool.getCardsById(hero.id) : CardTool.getCardsByCamp(camp, star)).length >= count;
  }

  /** Whether the player has what the next step takes. */
  canUp(): boolean {
    return this.nextTpl !== undefined && this.hasPrice;
  }

  get hasPrice(): boolean {
    return holdsItem(this.curTpl?.itemCost[0]) && holdsCoin(this.curTpl?.srcCost[0]);
  }

  /** Whether there is something to do for an array. */
  hasTip(kind: ArrayKind): boolean {
    if (this.isAct(kind.type)) return this.canUp();
    const tasks = tasksOf(kind);
    return tasks.some(({ tip }) => tip) || (tasks.every(({ claimed }) => claimed) && this.canAct(kind.type));
  }
}
