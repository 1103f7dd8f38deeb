import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { piecesInBag } from "../../card/equip/pieces";
import { SlotCell } from "../../card/runtime/SlotCell";
import { found } from "../../found";
import type { DivineItem } from "../piece";
import { SZGetWayTips } from "../SZGetWayTips";

/** A place for divine gear, and what the hero wears there. */
interface DivineSlot {
  index: number;
  equip?: DivineItem;
}

/** The items that stand for what is missing in each place. */
const placeholders: { readonly [slot: number]: number } = { 6: 1390009, 7: 1390010, 8: 1390011, 9: 1390012 };

/** A place for divine gear on a hero's page. */
export class SZEquipGrid extends SlotCell<DivineSlot, { lev: Label; levBg: Container }> {
  protected override render({ index, equip }: DivineSlot): void {
    const { lev, levBg, tip } = this.parts;
    const level = equip?.swhislev ?? 0;
    this.showWorn(equip);
    lev.text = level ? `+${level}` : "";
    levBg.visible = level > 0;
    if (tip) tip.visible = SysRef.szManager.checkTipIndex(index);
  }

  protected override clicked(): void {
    const { index, equip } = this.dataSource!;
    if (equip) found("SZTips")?.getMe().open(equip);
    else if (piecesInBag(index).length) found("SZListTip")?.getMe().open({ index });
    else SZGetWayTips.getMe().openById(placeholders[index], "神装替换");
  }
}
