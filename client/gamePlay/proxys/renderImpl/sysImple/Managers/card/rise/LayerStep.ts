import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { levelsOfTasks } from "#client/gamePlay/rules/heroGrowth";
import type { StarTask } from "#client/gamePlay/rules/heroTables";
import type { Container } from "#engine/Container";
import type { yingxiongxinxi2UI } from "#ui/yingxiongxinxi2UI";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import { readHeroCosts } from "../costs/CostEntry";
import { CostList } from "../costs/CostList";
import type { Selection, SlotCounts } from "../IStarUp";
import { readTaskItems } from "../starUp/starUps";
import type { Layer } from "./CardRiseTpl";
import { type Gain, gainsOf, type Realm, taskOf } from "./layers";

/** The plate below the items is so much wider than they are. */
const PLATE = 72;
/** The width of a gain's cell. */
const GAIN = 152;
const LAST_RANK = 6;

interface ShownGain extends Gain {
  arrow: { visible: boolean };
  /** Between it and the one before. */
  line: { visible: boolean };
}

const marks = (isGrowth: boolean) => ({ arrow: { visible: isGrowth }, line: { visible: !isGrowth } });

/** What a hero needs to break through a layer of his realm, and what that brings him. */
export class LayerStep {
  private readonly _costs: CostList;
  private _task?: StarTask;

  /** @param changed called when other things are chosen, or the player has other things */
  constructor(
    private readonly _ui: yingxiongxinxi2UI,
    changed: () => void,
  ) {
    this._costs = new CostList(_ui.listCardStar, changed);
  }

  /** Shows a layer, for which nothing is chosen yet. */
  show(hero: Card, realm: Realm, layer: Layer): void {
    this._task = taskOf(layer);
    if (!this._task) return;
    const { cardCost1, cardCost2 } = this._task;
    const { choice } = readTaskItems(this._task);
    const listed = [...readHeroCosts(cardCost1, cardCost2), ...(choice ? [choice] : [])];
    this._ui.boxNil.visible = !listed.length;
    this._costs.show(listed, hero);
    this.showItems(this._task);
    this.showGains(hero, realm, layer, this._task);
  }

  /** The player has other things than before; what he has chosen stays. */
  refresh(): void {
    if (!this._task) return;
    this._costs.refresh();
    this.showItems(this._task);
  }

  refreshCardData(counts: SlotCounts, selection: Selection): void {
    this._costs.refreshCardData(counts, selection);
  }

  private showItems(task: StarTask): void {
    const { boxCost, boxCost1, boxCost2 } = this._ui;
    const items = readTaskItems(task).items.filter(cost => cost !== undefined);
    const boxes = [boxCost1, boxCost2];
    for (const [index, box] of boxes.entries()) {
      const cost = items[index];
      box.visible = cost !== undefined;
      if (cost) box.dataSource = { itemID: cost.item!.id, cost: cost.count };
    }
    boxCost.width = PLATE + boxes.filter(isShown).reduce((sum, { width }) => sum + width, 0);
  }

  private showGains(hero: Card, realm: Realm, { taskLev, buffID, buffLev }: Layer, task: StarTask): void {
    const { listAttrs } = this._ui;
    const reached = [...realm.values()].filter(layer => layer.taskLev <= taskLev).map(taskOf);
    const cap = CardTool.getMaxLev(LAST_RANK, hero.Star) + levelsOfTasks(reached.filter(one => one !== undefined));
    // the arrow stands in the gap
    const levels = `${cap - levelsOfTasks([task])}\u3000\u3000${cap}`;
    const skill = taskLev === 1 ? QueryTools.getLevelTpl(buffID, buffLev, "mydb_skillinfo_tbl") : undefined;
    const others = [...(skill ? [{ name: skill.name, value: "等级+1" }] : []), ...gainsOf(task)];
    const gains: ShownGain[] = [
      { name: "等级上限", value: levels, ...marks(true) },
      ...others.map(gain => ({ ...gain, ...marks(false) })),
    ];
    listAttrs.array = gains;
    listAttrs.width = gains.length * (GAIN + listAttrs.spaceX) - listAttrs.spaceX;
  }

  // ---- breaking through

  /** All that the player has to choose is chosen. */
  get isPaid(): boolean {
    return this._costs.isPaid;
  }

  get request() {
    return { taskID: this._task?.id, ...this._costs.chosen };
  }
}

const isShown = ({ visible }: Container): boolean => visible;
