/*
 * Shows the icon, name and description of a buff. The remaining time is not part of render: it
 * arrives separately through showLeft, driven by the countdown of the matching EscortBuffBox.
 */
import type { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { BuffEntry } from "./EscortBuffBox";

interface Parts {
  imgIcon: EditorImg;
  labName: Label;
  labDesc: Label;
  labtime: Label;
}

/** What a buff does, and how long it still holds. */
export class EscortBuffCell extends ListCell<BuffEntry, Parts> {
  protected override render({ tpl: { buffRes, buffName, buffDesc } }: BuffEntry): void {
    const { imgIcon, labName, labDesc } = this.parts;
    imgIcon.resID = buffRes;
    labName.text = buffName;
    labDesc.text = buffDesc;
  }

  /**
   * EscortBuff calls this with a text that is already formatted.
   */
  showLeft(text: string): void {
    this.parts.labtime.text = text;
  }
}
