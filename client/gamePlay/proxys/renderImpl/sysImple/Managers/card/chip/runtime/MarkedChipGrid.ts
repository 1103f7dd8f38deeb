/*
 * Splits the presses on a curio cell between marking it and telling about it. The subclass's panel
 * owns the marks: the cell asks isMarked, requests a change through mark, and then asks again,
 * because a panel may refuse or postpone the change.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { SysRef } from "#sys/SysRef";
import { type ChipEntry, ChipItemGrid } from "./ChipItemGrid";

/** A curio that can be marked: its box marks it, the rest tells more about it. */
export abstract class MarkedChipGrid<Entry extends ChipEntry> extends ChipItemGrid<
  Entry,
  { checkBox: CheckBox; imgMask: Container }
> {
  protected override prepare(): void {
    // The box must not flip by itself on a press; showMark alone sets it, from what the panel
    // says.
    this.parts.checkBox.toggles = false;
    this.on("click", this, this.pressed);
  }

  protected abstract isMarked(entry: Entry): boolean;
  protected abstract mark(entry: Entry, marked: boolean): void;
  protected abstract tellMore(entry: Entry): void;

  protected override render(entry: Entry): void {
    // The parent gets a copy with the extra flag, but the mark is looked up with the entry itself:
    // ChipIntenBagTip compares objects by identity and would not recognise the copy.
    super.render({ ...entry, clan: true });
    this.showMark(entry);
  }

  private showMark(entry: Entry): void {
    const { checkBox, imgMask } = this.parts;
    checkBox.selected = imgMask.visible = this.isMarked(entry);
  }

  private pressed({ target }: ClickEvent): void {
    const entry = this.dataSource;
    if (!entry) return;
    if (target !== this.parts.checkBox) return this.tellMore(entry);
    const { ChipConvertId } = SysRef.chipManager;
    // While no curio is being converted the id is falsy and blocks nothing; without that first
    // test, an entry lacking chipInfo would match an undefined id.
    if (ChipConvertId && entry.chipInfo?.onlyid === ChipConvertId) return SendMsgTools.message("该古董处于转换状态");
    this.mark(entry, !this.isMarked(entry));
    this.showMark(entry);
  }
}
