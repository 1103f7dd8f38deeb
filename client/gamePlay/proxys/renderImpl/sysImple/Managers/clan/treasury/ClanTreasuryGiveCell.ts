/*
 * A tap on ctn hands the cell's item to the shared ClanTreasuryTip, where the number of units is
 * chosen; the icon's own parts take no part in the tap.
 */
import type { Container } from "#engine/Container";
import { IconBox } from "../../Others/runtime/IconBox";
import { ClanTreasuryTip } from "./ClanTreasuryTip";
import type { TreasuryItem } from "./treasury";

/** Something that the player could put into the treasury. */
export class ClanTreasuryGiveCell extends IconBox<TreasuryItem, { ctn: Container }> {
  protected override prepare(): void {
    this.parts.ctn.on("click", this, () => ClanTreasuryTip.getMe().open(this.dataSource!));
  }

  protected override render(): void {
    this.checkRemove(this.parts.ctn).mouseEnabled = false;
  }
}
