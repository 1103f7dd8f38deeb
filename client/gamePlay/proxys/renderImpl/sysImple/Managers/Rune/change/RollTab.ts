import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { fuwen1UI } from "#ui/fuwen1UI";
import { askRoll } from "../askRoll";
import { canPay, discounted, type RollBar } from "../RollBar";
import type { StoneItem } from "../stone";
import type { ChangeTab } from "./ChangeTab";

/** What distinguishes the tabs: their operations, and the item with which one chooses in place of chance. */
export interface RollKind {
  roll: number;
  save: number;
  choose: number;
  /** The constant that names the item, and how the player is told of it. */
  chooser: number;
  caption: string;
  missing: string;
}

/** Re-rolls one half of a stone; the player may pay to choose what comes. */
export abstract class RollTab implements ChangeTab {
  protected stone!: StoneItem;

  constructor(
    protected readonly ui: fuwen1UI,
    private readonly _bar: RollBar,
    private readonly _kind: RollKind,
  ) {
    ui.checkItem1.on("change", this, () => {
      if (this.isShown) this.refresh();
    });
  }

  /** Its part of the screen. */
  protected abstract readonly box: Container;
  protected abstract get costs(): readonly [items: readonly number[], money: readonly number[]];
  /** Something waits to be kept. */
  protected abstract get hasRolled(): boolean;
  /** What the player has chosen; he is told when something is missing. */
  protected abstract get wanted(): number[] | undefined;
  protected abstract render(chooses: boolean): void;

  private get isShown(): boolean {
    return this.ui.boxPre.visible && this.box.visible;
  }

  private get chooser(): number {
    return QueryTools.getConstant(this._kind.chooser);
  }

  show(stone: StoneItem): void {
    this.stone = stone;
    const { boxPre, boxBottom, boxCost, boxNewItem, labCostName, boxItem1 } = this.ui;
    for (const part of [boxPre, boxBottom, boxCost, boxNewItem, this.box]) part.visible = true;
    labCostName.text = this._kind.caption;
    boxItem1.dataSource = { itemID: this.chooser, cost: 1 };
    const [items, money] = this.costs;
    this._bar.showCost(discounted(items), money);
    this.refresh();
  }

  hide(): void {
    this.box.visible = false;
  }

  private refresh(): void {
    const chooses = this.ui.checkItem1.selected;
    this.ui.btnSave.visible = this.hasRolled && !chooses;
    this.render(chooses);
  }

  /** Whether the tab counts toward a great roll. */
  protected showBar(isShown: boolean): void {
    this._bar.show(this.stone);
    if (!isShown) this.ui.boxSuper.visible = false;
  }

  press(target: Container): void {
    const { btnRoll, btnSave } = this.ui;
    if (target === btnSave) askRoll(this.stone, this._kind.save);
    else if (target === btnRoll) this.roll();
  }

  private roll(): void {
    const { roll, choose, missing } = this._kind;
    const [items, money] = this.costs;
    this._bar.rest();
    if (!this.ui.checkItem1.selected) {
      if (canPay(discounted(items), money)) askRoll(this.stone, roll, this._bar.select && this.ui.boxSuper.visible);
      return;
    }
    const { wanted } = this;
    if (!wanted) return;
    if (!world.data.bag.getItemCountByBaseId(this.chooser)) SendMsgTools.message(missing);
    else if (canPay(discounted(items), money)) askRoll(this.stone, choose, false, wanted);
  }
}
