/*
 * Lists the buffs that hold for all carts in a tip that is as high as its rows need. It has no
 * data of its own: the entries come from the list of the escort manager, whose cells count down
 * and write the remaining time back through showLeft.
 */
import { provideManager, SysRef } from "#sys/SysRef";
import { junxu3UI } from "#ui/junxu3UI";
import { TipsBase } from "../tips/TipsBase";
import type { BuffEntry } from "./EscortBuffBox";
import type { EscortBuffCell } from "./EscortBuffCell";

const ROW = 115;

/** Tells what holds for all carts now. */
export class EscortBuff extends TipsBase<junxu3UI, undefined> {
  constructor() {
    super(junxu3UI);
  }

  get BuffList() {
    return this._ui?.listBuffs;
  }

  renderPanel(): void {
    if (!this._ui) return;
    const { listBuffs } = this._ui;
    const buffs = (SysRef.escort.BuffList?.array ?? []) as readonly BuffEntry[];
    if (!buffs.length) return this.closeMe();
    // Three buffs with a spaceY of 5 need 3 * (115 + 5) = 360.
    listBuffs.height = buffs.length * (ROW + listBuffs.spaceY);
    listBuffs.array = buffs;
    // they write here what is left of their time
    SysRef.escort.BuffList?.refresh();
    this.resizePanel();
  }

  showLeft(index: number, text: string): void {
    // Countdowns go on while the tip is closed, so a text without a cell to show it is dropped.
    const cell = this.isOpen ? (this._ui.listBuffs.getCell(index) as EscortBuffCell | undefined) : undefined;
    cell?.showLeft(text);
  }

  override preOpen(): void {
    SysRef.funEntranceManager.keepChatFrom(this._ui);
  }

  override afterOpen(): void {
    this.renderPanel();
  }
}

provideManager("escortBuff", EscortBuff);
