/*
 * Fills the rooms of a wheel with item icons, either all at once or one after the other. Both ways
 * first settle what is still running, so an earlier chain can't go on filling rooms with old
 * slots. Rooms and slots are matched by index, and the rooms set the length.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { ItemInfo } from "../item/ItemInfo";

type Slot = netData.pbZhuanPanItem;

/** Milliseconds between two slots, and in which one pops up. */
const PAUSE = 80;
const POP = 50;

/** The things around a wheel. */
export class WheelSlots {
  private _isRevealing = false;

  constructor(private readonly _rooms: readonly Container[]) {}

  get isRevealing(): boolean {
    return this._isRevealing;
  }

  /** Nobody waits for them any more. */
  settle(): void {
    // Clears by the same pair of owner and method with which `next` books itself.
    timer.clear(this, this.next);
    this._isRevealing = false;
    for (const room of this._rooms) {
      Tween.clearAll(room);
      room.scale(1);
    }
  }

  shade(slots: readonly Slot[]): void {
    // A room without a slot turns ungrayed, since a missing `limit` counts as false.
    for (const [index, room] of this._rooms.entries()) room.gray = Boolean(slots[index]?.limit);
  }

  show(slots: readonly Slot[]): void {
    this.settle();
    this.shade(slots);
    for (const index of this._rooms.keys()) this.fill(index, slots[index]);
  }

  /** One appears after the other. */
  reveal(slots: readonly Slot[]): void {
    this.settle();
    this.shade(slots);
    for (const room of this._rooms) room.scale(0);
    this._isRevealing = true;
    this.next(slots, 0);
  }

  private next(slots: readonly Slot[], index: number): void {
    const room = this._rooms[index];
    // Past the last room the chain ends, so seven rooms are filled by indexes 0 to 6.
    if (!room) {
      this._isRevealing = false;
      return;
    }
    this.fill(index, slots[index]);
    const goOn = () => timer.once(PAUSE, this, this.next, [slots, index + 1]);
    // With an item the next slot follows after 50 + 80 ms, without one after 80 ms, and that empty
    // room stays at scale 0 until `settle`.
    if (slots[index]?.itemid) Tween.to(room, { scaleX: 1, scaleY: 1 }, POP, { ease: ease.backOut, done: goOn });
    else goOn();
  }

  private fill(index: number, slot?: Slot): void {
    const room = this._rooms[index];
    if (slot?.itemid)
      UITools.showItem(
        room,
        QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: slot.itemid, dwCount: slot.intemcount }),
      );
    else UITools.getIconFromCtn(room)?.destroy();
  }
}
