/*
 * Draws one look in the list, either a skin or the hero's own, choosing picture and name by which
 * of the two it is.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "../../Others/ListCell";
import { isOwned, isSkin, isWearable, type LookEntry } from "./skinEntries";

interface Parts {
  ctn: Container;
  /** Shown while it is chosen, with the name. */
  selectBox: Container;
  lock: Container;
  goted: Container;
}

/** A look in the list of a hero's skins. */
export class CardSkinBox extends ListCell<LookEntry, Parts> {
  private readonly _picture = new IconApe("", false, false);

  protected override prepare(): void {
    const { ctn } = this.parts;
    // The picture is made once and fills its container; render only changes what it shows.
    ctn.addChild(this._picture).size(ctn.width, ctn.height);
  }

  protected override render(entry: LookEntry): void {
    const { selectBox, lock, goted } = this.parts;
    // The same condition as for wearing on the screen, so a skin whose time is over looks locked
    // again.
    const isOpen = !isSkin(entry) || (isOwned(entry) && isWearable(entry));
    this._picture.resID = isSkin(entry) ? entry.tpl.icon : entry.card.Tpl.pic;
    partsOf<{ name: Label }>(selectBox).name.text = isSkin(entry) ? entry.tpl.name : entry.card.Name;
    lock.visible = this.gray = !isOpen;
    goted.visible = entry.used;
  }
}
