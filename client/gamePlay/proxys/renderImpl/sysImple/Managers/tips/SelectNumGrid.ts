import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import type { SelectBoxTip } from "./SelectBoxTip";

/** One of the things that a choice box offers. */
export interface Choice {
  item: ItemInfo;
  /** Its place in the list, which is what the server knows it by. */
  index: number;
  /** The box. */
  srcID: number;
  /** Where the boxes are shared out. */
  tip: SelectBoxTip;
}

interface Parts {
  num: Label;
  /** Takes a box back, and gives one more. */
  red: Container;
  add: Container;
}

/** A reward of a choice box, and how many boxes the player opens for it. The scene shows the reward in a cell of its own. */
export class SelectNumGrid extends ListCell<Choice, Parts> {
  /** The most kinds of rewards at once. */
  static readonly MAX_SELECT = 10;
  private _num = 0;

  protected override prepare(): void {
    const { red, add } = this.parts;
    red.on("click", this, () => this.setNum(this._num - 1));
    add.on("click", this, () => this.setNum(this._num + 1));
  }

  protected override render(): void {
    this._num = 0;
    this.refresh();
  }

  /** What goes to the server. */
  get SelectItem(): netData.Body<netData.stBaseItemInfo> | undefined {
    return this.dataSource && { itemid: this.dataSource.index, itemcount: this._num };
  }

  private setNum(count: number): void {
    const { tip, index } = this.dataSource!;
    const { MAX_SELECT } = SelectNumGrid;
    if (tip.hasSelect.size >= MAX_SELECT && !tip.hasSelect.has(index))
      return SendMsgTools.message(`最多选择${MAX_SELECT}种奖励`);
    if (count < 0 || count - this._num > tip.Max) return;
    const more = count - this._num;
    this._num = count;
    tip.Used += more;
  }

  /** Shows the count, and what can still be done with it. */
  refresh(): void {
    const { num, red, add } = this.parts;
    num.text = this._num;
    red.disabled = this._num === 0;
    add.disabled = this.dataSource?.tip.Max === 0;
  }
}
