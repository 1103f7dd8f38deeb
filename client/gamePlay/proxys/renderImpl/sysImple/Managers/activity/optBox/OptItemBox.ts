/*
 * Draws one slot of a pack: the picked item with its icon, or the sign for adding one.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { pickOf } from "#client/gamePlay/rules/packChoice";
import type { Container } from "#engine/Container";
import { ListCell } from "../../Others/ListCell";
import type { Slot } from "./Picks";

/** A slot of a pack, with what the player has chosen for it. */
export class OptItemBox extends ListCell<Slot, { ctn: Container; add: Container; change: Container }> {
  protected override render({ rwds, val, showChange }: Slot): void {
    const { ctn, add, change } = this.parts;
    const picked = pickOf(rwds, val);
    add.visible = !picked;
    change.visible = picked !== undefined && showChange;
    // An icon drawn for an earlier pick has to go, or an emptied slot would still show it; `?.`
    // covers a slot that had none.
    if (!picked) return UITools.removeIcon(ctn)?.destroy();
    UITools.showItem(ctn, { dwBaseId: picked.type, dwCount: picked.value }).mouseEnabled = false;
  }
}
