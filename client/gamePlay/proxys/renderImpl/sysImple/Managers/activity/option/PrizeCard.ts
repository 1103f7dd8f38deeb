import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";
import type { KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

type Done = () => void;

/** A card on the board, with a prize on its face or none. It turns around its middle. */
export class PrizeCard extends ListCell<unknown, { ctn: Container; back: Container }> {
  /** Whoever still hammers where a window has closed doesn't turn it over. */
  override needsLook = true;
  /** The card's place when nothing moves. */
  private _home?: { x: number; y: number };

  get isDown(): boolean {
    return this.parts.back.visible;
  }

  /** Lies there with its face up. */
  show(prize?: KnownItem): void {
    const { ctn, back } = this.parts;
    back.visible = false;
    ctn.visible = prize !== undefined;
    if (prize) UITools.showItem(ctn, prize);
  }

  hide(): void {
    const { ctn, back } = this.parts;
    back.visible = true;
    ctn.visible = false;
  }

  /** Whatever it does, it lies in its place again. */
  rest(): void {
    Tween.clearAll(this);
    this._home ??= { x: this.x, y: this.y };
    this.pos(this._home.x, this._home.y);
    this.scaleX = 1;
  }

  /** Turns over; `change` says what is on its other side. */
  turn(change: Done, done?: Done, ms = 100): void {
    const back = (): void => {
      change();
      Tween.to(this as PrizeCard, { scaleX: 1 }, ms, { done });
    };
    Tween.to(this as PrizeCard, { scaleX: 0 }, ms, { done: back });
  }

  /** Goes there and comes back. */
  visit({ x, y }: { x: number; y: number }, ms: number, done?: Done): void {
    const back = (): void => void Tween.to(this as PrizeCard, this._home!, ms, { delay: 100, done });
    Tween.to(this as PrizeCard, { x, y }, ms, { delay: 100, done: back });
  }
}
