/*
 * Fills one cell with a leader's name, level, portrait and frame. A place without an entry gets a
 * placeholder name instead, and its pictures are cleared so that nothing of an earlier entry stays
 * in the cell.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { showWho } from "./showWho";

type Entry = netData.pbClChartSingle;

interface Parts {
  imgIcon: IconApe;
  imgBorder: IconApe;
  labLev: Label;
  labName: Label;
}

/** One of the first three of a championship that is over. */
export class ChapionTopItem extends ListCell<Entry, Parts> {
  protected override showData(entry: Entry | undefined): void {
    const { imgIcon, imgBorder, labLev, labName } = this.parts;
    labName.text = entry?.name ?? "虚位以待";
    labLev.text = entry?.lev ?? "";
    if (entry) showWho(imgIcon, imgBorder, entry.headId, entry.headframeid, entry.botid);
    else imgIcon.resID = imgBorder.resID = "";
  }
}
