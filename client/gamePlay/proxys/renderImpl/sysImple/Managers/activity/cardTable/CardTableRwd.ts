import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { dianjiang2UI } from "#ui/dianjiang2UI";
import { PageWindow } from "../PageWindow";
import type { GoalPrize } from "./CardTableRwdBox";

const CELL = 86;
/** Between the prizes, and from how many on they stand closer. */
const gaps = { wide: 45, close: 13, closeFrom: 5 };

/** The goals of an event that counts something, along a bar; over the event's page. */
export class CardTableRwd extends PageWindow<dianjiang2UI> {
  private _prizes: readonly GoalPrize[] = [];
  private _count = 0;
  private _heading = "";
  private _line = "";

  static readonly getMe = single(() => create(CardTableRwd, dianjiang2UI));

  /** Opens, or shows what has changed. The heading stands before the count. */
  showPanel(prizes: readonly GoalPrize[], count: number, heading: string, line: string): void {
    this._prizes = prizes;
    this._count = count;
    this._heading = heading;
    this._line = line;
    if (this.isOpen) this.renderPanel();
    else this.openMe();
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  private renderPanel(): void {
    const { labCountTip, labCount, labTip, listRwd, proVal } = this._ui;
    labCountTip.text = this._heading;
    labCount.text = this._count;
    labTip.text = this._line;
    listRwd.spaceX = this._prizes.length < gaps.closeFrom ? gaps.wide : gaps.close;
    const length = this.endOf(this._prizes.length - 1);
    listRwd.width = length;
    listRwd.array = this._prizes;
    proVal.width = length;
    proVal.value = this.reached / length;
  }

  /** The right edge of a prize: there its goal is reached. */
  private endOf(index: number): number {
    return index < 0 ? 0 : CELL + index * (CELL + this._ui.listRwd.spaceX);
  }

  /** How far the bar is filled. */
  private get reached(): number {
    const next = this._prizes.findIndex(({ canGet }) => !canGet);
    if (next < 0) return this.endOf(this._prizes.length - 1);
    const last = this._prizes[next - 1]?.count ?? 0;
    const share = (this._count - last) / Math.max(1, this._prizes[next].count - last);
    const from = this.endOf(next - 1);
    return from + Math.max(0, Math.min(1, share)) * (this.endOf(next) - from);
  }
}
