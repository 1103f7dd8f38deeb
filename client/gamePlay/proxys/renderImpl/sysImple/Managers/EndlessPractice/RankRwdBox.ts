import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import type { ItemInfo } from "../item/ItemInfo";
import { ListCell } from "../Others/ListCell";
import { showMedal } from "../Others/runtime/medals";

/** What places of the ranking bring or, on the daily list, a floor. */
export interface PlaceReward {
  /** The last of these places, or the floor. */
  id: number;
  /** The last place before them. */
  lastid: number;
  daily: boolean;
  rwd: readonly ItemInfo[];
}

/** A reward for some places of the ranking, or for a floor. */
export class RankRwdBox extends ListCell<PlaceReward, { imgRank: Picture; labRank: Label; listRwd: List }> {
  protected override render({ id, lastid, daily, rwd }: PlaceReward): void {
    const { imgRank, labRank, listRwd } = this.parts;
    const hasMedal = showMedal(imgRank, daily ? 0 : id);
    labRank.text = hasMedal ? "" : daily ? id : `${lastid + 1}-${id}`;
    listRwd.array = rwd;
  }
}
