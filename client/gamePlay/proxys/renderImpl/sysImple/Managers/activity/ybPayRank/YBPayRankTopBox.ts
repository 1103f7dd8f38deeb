import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { showMedal } from "../../Others/runtime/medals";
import { EMPTY_PLACE } from "../../rank/RankCell";
import type { RankRow } from "../../rank/RankRow";

/** One of the first three in a race. */
export interface TopPlace {
  readonly rank: number;
  /** What is spent in the race. */
  readonly currency: string;
  /** Nobody has it yet without it. */
  readonly place?: RankRow;
}

interface Parts {
  imgRank: Picture;
  labName: Label;
  labFloor: Label;
}

/** One of the first three in a race: the medal, the name, and what he has spent. */
export class YBPayRankTopBox extends ListCell<TopPlace, Parts> {
  protected override render({ rank, currency, place }: TopPlace): void {
    const { imgRank, labName, labFloor } = this.parts;
    showMedal(imgRank, rank);
    labName.text = place?.szName ?? EMPTY_PLACE;
    labFloor.text = place?.dwValue ? `[${StrTools.getCurrencyStr(place.dwValue)}${currency}]` : "";
  }
}
