import { timer, wallClock } from "#engine/Timer";
import { found } from "../../found";
import type { Card } from "./Card";

/** So long it may work in one frame, in milliseconds. */
const BUDGET = 33;

/** Finds out whether any hero has something to do. That takes long, so it goes on frame after frame. */
export class RosterTips {
  private _rest: Card[] = [];
  private _found = false;
  private _done?: (found: boolean) => void;

  /** Begins anew; `done` hears of the end. */
  scan(cards: readonly Card[], done: (found: boolean) => void): void {
    this._rest = [...cards];
    this._found = false;
    this._done = done;
    timer.frameLoop(1, this, this.goOn);
  }

  private goOn(): void {
    const end = wallClock() + BUDGET;
    const panel = found("CardPanel")?.getMe();
    while (this._rest.length && wallClock() <= end) {
      const card = this._rest.shift()!;
      if (panel?.checkTip(card)) this._found = true;
    }
    if (this._rest.length) return;
    timer.clear(this, this.goOn);
    this._done?.(this._found);
  }
}
