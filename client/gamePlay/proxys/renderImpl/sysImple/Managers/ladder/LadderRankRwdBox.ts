import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";

/** Places of the ladder, from 0, and what they bring. */
export interface LadderBand {
  /** The last of them, and the first. */
  rank: number;
  lastrank: number;
  rwd: readonly ItemInfo[];
}

/** What some places of the ladder bring. */
export class LadderRankRwdBox extends ListCell<LadderBand, { imgRank: Picture; labRank: Label; listRwd: List }> {
  protected override render({ rank, lastrank, rwd }: LadderBand): void {
    const { imgRank, labRank, listRwd } = this.parts;
    labRank.text = showMedal(imgRank, rank + 1) ? "" : `${lastrank + 1}-${rank + 1}`;
    listRwd.array = rwd;
  }
}
