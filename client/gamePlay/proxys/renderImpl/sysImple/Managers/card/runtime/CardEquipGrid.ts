import { world } from "#client/game/acg/logic/world";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import { MarkBadge } from "../../grid/MarkBadge";
import type { ItemInfo } from "../../item/ItemInfo";
import { canImprove, findBetter } from "../equip/pieces";
import { SlotCell } from "./SlotCell";

/** A slot of a hero and what he wears there. */
export interface WornSlot {
  index: number;
  equip?: ItemInfo;
  /** No gem in the piece, or only no plate under it. */
  noGem?: boolean;
  noBg?: boolean;
  /** The hero's template; without it nothing can be put on. */
  cardid?: number;
}

/** How far the mark stands from the upper left corner: outside the column of slots. */
const marks = { left: -7, right: 81, y: 38 };

/** A slot for gear on a hero's screen. */
export class CardEquipGrid<Slot extends WornSlot = WornSlot, Parts extends object = object> extends SlotCell<
  Slot,
  { expire?: Container } & Parts
> {
  /** The cells that follow the bag. */
  private static readonly _slots: CardEquipGrid[] = [];

  private readonly _mark = new MarkBadge("img_mingkedi2.png");

  static follow(cell: CardEquipGrid): void {
    CardEquipGrid._slots.push(cell);
  }

  /** The bag has changed: there may be something better now, or no more. */
  static onUpdateEquip(): void {
    for (const cell of CardEquipGrid._slots) if (cell.dataSource) cell.checkTip(cell.dataSource.cardid);
    if (SysRef.szManager?.isOpen) SysRef.szManager.renderPanel?.();
  }

  protected override prepare(): void {
    super.prepare();
    this.addChild(this._mark).visible = false;
  }

  protected override render(slot: Slot): void {
    const { equip, index, noGem, noBg: noGemBg } = slot;
    const { expire } = this.parts;
    this.showWorn(equip, this.emptyPicture(index), { noGem, noGemBg });
    if (expire) expire.visible = Boolean(equip?.endtime) && world.data.srvSysSec >= equip!.endtime!;
    this.checkTip(slot.cardid);
    this.checkMark();
  }

  protected emptyPicture(slot: number): string | undefined {
    return `img_zhuangbei${slot}.png`;
  }

  getMaxEquip(heroTemplate = 0): Item | undefined {
    const slot = this.dataSource;
    return slot && findBetter(slot.index, slot.equip, heroTemplate);
  }

  // ---- signs

  get Tip(): boolean {
    return this.parts.tip?.visible === true;
  }

  /** Shows the red dot when a hero can have something better here; `force` knows another reason. */
  checkTip(heroTemplate = 0, force = false): void {
    const { tip } = this.parts;
    if (tip) tip.visible = force || (heroTemplate !== 0 && this.hasNews(heroTemplate));
  }

  protected hasNews(heroTemplate: number): boolean {
    return this.getMaxEquip(heroTemplate) !== undefined || canImprove(this.dataSource?.equip);
  }

  /** Shows the camp that the piece is marked with. */
  checkMark(): void {
    const { equip, index = 0 } = this.dataSource ?? {};
    const mark = equip?.mark ?? -1;
    this._mark.visible = mark >= 0;
    if (mark < 0) return;
    this._mark.show(mark);
    this._mark.pos(index % 2 ? marks.right : marks.left, marks.y);
  }

  // ---- clicks

  protected override clicked(): void {
    const { equip, index, cardid } = this.dataSource ?? {};
    if (equip) found("EquipTip")?.getMe().openTips(equip, true, false, true, cardid);
    else if (cardid) found("EquiplistPanel")?.getMe().open({ index: index!, cardid });
  }
}
