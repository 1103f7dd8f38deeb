/*
 * Handles the prizes on a turning ring: fills its slots, turns it, draws the slots into the middle
 * and puts them back. The places noted at construction are what `rest` returns to, so the ring
 * must be built while its slots stand where they belong. `gather` also switches off the mouse,
 * which stays off until `rest` or `reset`.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { StarPrize } from "#client/gamePlay/rules/astrology";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";
import { ItemTool } from "../../item/ItemTool";
import { partsOf } from "../../Others/ListCell";

/** A ring of prizes. It turns, and what lies on it stays upright. */
export class StarRing {
  /** The slots, and where each belongs. */
  private readonly _slots: readonly { slot: Container; x: number; y: number }[];

  constructor(private readonly _ring: Container) {
    // Other children turn along with the ring and are neither kept upright nor gathered.
    const slots = _ring.children.filter(({ name }) => name.startsWith("icon"));
    this._slots = slots.map(slot => ({ slot, x: slot.x, y: slot.y }));
  }

  fill(prizes: readonly StarPrize[]): void {
    const items = ItemTool.querySrvItems(prizes.map(({ type, value }) => ({ itemid: type, itemcount: value })));
    // Goes by slots, not prizes: with 8 slots and 6 prizes the last two slots are emptied, so
    // nothing stays from an earlier filling.
    for (const [index, { slot }] of this._slots.entries()) {
      const { ctn } = partsOf<{ ctn: Container }>(slot);
      const item = items.at(index);
      if (item) UITools.refreshIcon(ctn, UITools.getIconFromCtn(ctn), item, false, true);
      else UITools.removeIcon(ctn)?.destroy();
    }
  }

  turn(degrees: number): void {
    this.rotation = this._ring.rotation + degrees;
  }

  private set rotation(degrees: number) {
    // 350 turned by 20 gives 370, kept as 10; each slot then gets -10, which cancels the turn for
    // what lies on it.
    this._ring.rotation = degrees % 360;
    for (const { slot } of this._slots) slot.rotation = -this._ring.rotation;
  }

  /** The prizes fly into the middle. */
  gather(ms: number): void {
    this._ring.mouseEnabled = false;
    const { width, height } = this._ring;
    const middle = { x: width / 2, y: height / 2, scaleX: 0, scaleY: 0 };
    for (const { slot } of this._slots) Tween.to(slot, middle, ms, { ease: ease.cubicIn });
  }

  rest(): void {
    this._ring.mouseEnabled = true;
    for (const { slot, x, y } of this._slots) {
      // A tween still running would go on moving the slot after it was put back, so it is ended
      // first.
      Tween.clearAll(slot);
      slot.pos(x, y).scale(1);
    }
  }

  /** The ring stands as it did at first. */
  reset(): void {
    this.rest();
    this.rotation = 0;
  }
}
