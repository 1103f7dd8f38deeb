import { pbZhenFaQuery } from "#messages/codes";
import type { zhenfaUI } from "#ui/zhenfaUI";
import { CardStarBag } from "../CardStarBag";
import { readCosts } from "../costs/readCosts";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import type { ArrayKind } from "../tpl/ZhenFaActTpl";
import { CardCamp } from "../type/CardCamp";
import { heroCostOf, tasksOf } from "./FormationArrays";

/** How an array is activated: through tasks, and with an item and heroes. */
export class Activation {
  private _kind!: ArrayKind;
  private _selection: Selection = {};
  private _count = 0;

  constructor(
    private readonly _ui: zhenfaUI,
    private readonly _owner: IStarUp,
  ) {}

  /** Goes on with another array, for which nobody is chosen yet. */
  begin(kind: ArrayKind): void {
    this._kind = kind;
    this._selection = {};
    this._count = 0;
    CardStarBag.getMe().initData();
  }

  render(): void {
    const { listTask, labActCost, boxActCostItem } = this._ui;
    const { hero, camp, star } = heroCostOf(this._kind);
    const [{ type: itemID, value: cost }] = this._kind.itemCost;
    listTask.array = tasksOf(this._kind);
    labActCost.text = hero ? `${star}星${hero.name}` : `${CardCamp.getNameTitle(camp)}${star}星英雄`;
    boxActCostItem.dataSource = { itemID, cost };
    this.showCount();
  }

  private showCount(): void {
    this._ui.labActCostNum.text = `${this._count}/${heroCostOf(this._kind).count}`;
  }

  /** Opens the picker for the heroes. */
  chooseCard(): void {
    const { hero, camp, star, count } = heroCostOf(this._kind);
    CardStarBag.getMe().showMe(0, hero?.id ?? 0, 0, count, camp, star, true, false, this._owner);
  }

  choose(counts: SlotCounts, selection: Selection): void {
    this._selection = selection;
    this._count = counts[0] ?? 0;
    this.showCount();
  }

  /** The request; the server says whether all is there. */
  get order() {
    const { Parm1OnlyId, Parm2OnlyId, Parm2Item } = readCosts(this._selection);
    return { querytype: pbZhenFaQuery.QT_ACT, parm1: this._kind.type, Parm1OnlyId, Parm2OnlyId, Parm2Item };
  }
}
