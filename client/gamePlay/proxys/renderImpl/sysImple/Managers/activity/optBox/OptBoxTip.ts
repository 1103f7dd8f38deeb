/*
 * Lets the player fill the slots of one pack: the upper step selects a slot in listItem1, which
 * loads its rewards into listItem2, and selecting there records the pick. The picks are gathered
 * in _slots while the window is open and handed to the pack's keeper in afterClose, whichever way
 * it was closed. One window serves all packs, so the selection is reset with each opening and
 * closing.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { zixuanlibao1UI } from "#ui/zixuanlibao1UI";
import { ItemTool, type KnownItem } from "../../item/ItemTool";
import { TipsBase } from "../../tips/TipsBase";
import { type OpenPack, type Slot, slotsOf } from "./Picks";

/** The colour that texts of items have on dark ground, and here. */
const [PALE, DARK] = ["#c59b5e", "#87655e"];

const SLOT = 106;

/** Chooses what is in a pack, one slot after the other. What was picked stays, however the player leaves. */
export class OptBoxTip extends TipsBase<zixuanlibao1UI, OpenPack> {
  static readonly getMe = single(() => create(OptBoxTip, zixuanlibao1UI));

  /**
   * The slot to begin with; openIndex has to set it before open, because afterOpen reads it.
   */
  private _first = 0;
  private _slots: Slot[] = [];

  /** Opens it with one of the slots. */
  openIndex(pack: OpenPack, slot: number): void {
    this._first = slot;
    this.open(pack);
  }

  override initPanel(): void {
    const { listItem1, listItem2 } = this._ui;
    listItem1.selectHandler = index => this.showPool(index);
    listItem2.selectHandler = index => this.pick(index);
  }

  override afterOpen(): void {
    const { listItem1 } = this._ui;
    this._slots = slotsOf(this._info);
    listItem1.array = this._slots;
    UITools.centerList(listItem1, SLOT);
    // Going through -1 makes the next line a real change even if the same slot was selected
    // before, so that showPool runs for the new pack.
    listItem1.selectedIndex = -1;
    listItem1.selectedIndex = this._first;
  }

  override afterClose(): void {
    // A later plain open then begins with the first slot again.
    this._first = 0;
    this._ui.listItem1.selectedIndex = -1;
    const { man, rTpl } = this._info;
    // Always stores three picks, with 0 for a slot that is empty or that the pack doesn't have. A
    // pack with one slot and its first reward picked gives [1, 0, 0].
    man.setVal(
      rTpl.id,
      [0, 1, 2].map(slot => this._slots[slot]?.val ?? 0),
    );
  }

  /**
   * Picks count from 1 and list indexes from 0, so a val of 0 becomes -1 and selects nothing. An
   * index without a slot, such as the -1 of a reset, is ignored.
   */
  private showPool(index: number): void {
    const slot = this._slots[index];
    if (!slot) return;
    const { listItem2 } = this._ui;
    listItem2.array = ItemTool.splitAsItems(slot.rwds);
    listItem2.selectedIndex = slot.val - 1;
    this.describe();
  }

  private pick(index: number): void {
    const { listItem1 } = this._ui;
    const slot = this._slots[listItem1.selectedIndex];
    // showPool also sets the selection in listItem2; that repeats the stored pick or clears it,
    // and neither counts as a new choice.
    if (!slot || index < 0 || slot.val === index + 1) return;
    // The slot is replaced by a copy, so the choice stays in this window until it closes.
    this._slots[listItem1.selectedIndex] = { ...slot, val: index + 1 };
    listItem1.array = [...this._slots];
    this.describe();
  }

  private get isLast(): boolean {
    return this._ui.listItem1.selectedIndex >= this._slots.length - 1;
  }

  private describe(): void {
    const { listItem2, labName, htmlDesc, boxDesc, pDesc, btnGet } = this._ui;
    const item = listItem2.selectedItem as KnownItem | undefined;
    labName.text = item?.baseInfo.name ?? "请选择你的奖励";
    htmlDesc.html = item ? StrTools.formatHTML(item.baseInfo.descLight).replaceAll(PALE, DARK) : "";
    // The height can only be read once the text is set. Scrolling back to the top keeps the
    // position of a longer text from carrying over.
    boxDesc.height = htmlDesc.textHeight;
    pDesc.scrollTo(0);
    btnGet.label = this.isLast ? "确定" : "下一个";
  }

  /**
   * Moving on selects the next slot and thereby shows its rewards. No pick is required for it: an
   * empty slot stays 0, and the pack goes on offering the choice. Cancelling closes the window too
   * and keeps the picks made so far.
   */
  override mouse_click({ target }: ClickEvent): void {
    const { btnGet, btnCancel, listItem1 } = this._ui;
    if (target === btnGet && !this.isLast) listItem1.selectedIndex++;
    else if (target === btnGet || target === btnCancel) this.closeMe();
  }
}
