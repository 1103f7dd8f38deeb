import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { create } from "#engine/create";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import { single } from "#sys/Managers/Others/single";
import { dianjiang2UI } from "#ui/dianjiang2UI";
import { filledTo } from "../../Others/prizeBar";
import { PageWindow } from "../PageWindow";
import type { CountPrize } from "./CardTableRwdBox";

const CELL = 86;
/** So much of a long bar is seen at once. */
const ROOM = 598;
/** Between the prizes, and from how many on they stand closer. */
const gaps = { wide: 45, close: 13, closeFrom: 5 };

export type PrizeScene = Scene &
  Readonly<{ btnClose: Container; boxRwd: Container; listRwd: List; proVal: ProgressBar }> &
  Readonly<Record<"labCountTip" | "labCount" | "labTip", Label>>;

/** The prizes of something that is counted, along a bar; over the page that counts it. */
export class CardTableRwd<UI extends PrizeScene = dianjiang2UI> extends PageWindow<UI> {
  private _prizes: readonly CountPrize[] = [];
  private _count = 0;
  private _heading = "";
  private _line = "";

  static readonly getMe: () => CardTableRwd<PrizeScene> = single(() => create(CardTableRwd, dianjiang2UI));

  /** Opens, or shows what has changed. The heading stands before the count. */
  showPanel(prizes: readonly CountPrize[], count: number, heading: string, line: string): void {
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

  protected renderPanel(): void {
    const { labCountTip, labCount, labTip, boxRwd, listRwd, proVal } = this._ui;
    const { _prizes: prizes } = this;
    labCountTip.text = this._heading;
    labCount.text = this._count;
    labTip.text = this._line;
    listRwd.spaceX = prizes.length < gaps.closeFrom ? gaps.wide : gaps.close;
    const step = CELL + listRwd.spaceX;
    const length = CELL + (prizes.length - 1) * step;
    boxRwd.x = Math.max(0, (ROOM - length) / 2);
    boxRwd.width = listRwd.width = length;
    listRwd.array = prizes;
    proVal.width = length;
    proVal.value = filledTo(this._count, { counts: prizes.map(({ count }) => count), first: CELL, step }) / length;
  }
}
