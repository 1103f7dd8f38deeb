import { timer } from "#engine/Timer";
import type { TakeawayfoodUI } from "#ui/TakeawayfoodUI";
import { allOrders, type OrderRow, type OrderTemplate } from "./orderRows";

const DURATION = 3000;
const ROWS = 8;
/** The orders change faster than the word on the button grows. */
const PACE = 50;
const WORD_PACE = 200;
const WORD = "寻宝中...";
const NAME = "自动寻宝";

const open = { nID: 0, nSec: 0, nState: 0, nIndex: 0 };

/** Lets orders fly past before a quick hunt, as if somebody leafed through them. */
export class Shuffle {
  private _start = 0;
  private _orders: readonly OrderTemplate[] = [];
  private _done?: () => void;

  constructor(private readonly _ui: Pick<TakeawayfoodUI, "boxContent" | "listOrder" | "btnAuto">) {}

  /** Shows orders below a quality for a while. Meanwhile nothing on the screen can be pressed. */
  run(quality: number, done: () => void): void {
    this._orders = allOrders().filter(tpl => tpl.quality < quality);
    this._done = done;
    this._start = timer.now;
    this._ui.boxContent.mouseEnabled = false;
    timer.loop(PACE, this, this.step);
    this.step();
  }

  private step(): void {
    const passed = timer.now - this._start;
    if (passed >= DURATION) return this.end();
    const { btnAuto, listOrder } = this._ui;
    const letters = (NAME.length + 1 + Math.floor(passed / WORD_PACE)) % WORD.length;
    btnAuto.label = WORD.slice(0, letters || WORD.length);
    listOrder.array = Array.from({ length: ROWS }, (): OrderRow => ({ tpl: this.any(), data: { ...open } }));
  }

  private any(): OrderTemplate {
    return this._orders[Math.floor(Math.random() * this._orders.length)];
  }

  private end(): void {
    timer.clearAll(this);
    this._ui.boxContent.mouseEnabled = true;
    this._ui.btnAuto.label = NAME;
    this._done?.();
  }
}
