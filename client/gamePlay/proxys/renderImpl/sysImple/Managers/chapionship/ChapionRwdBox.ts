import { readPairs } from "#client/game/resource/format/lists";
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { fitRewards } from "../arena/fitRewards";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";
import { RankType } from "../rank/RankType";

/** What some places bring, and at which place of the list it stands. */
interface Reward {
  place: number;
  desc: string;
  showRwd: string;
}

/** What some places of a championship bring. */
export class ChapionRwdBox extends ListCell<Reward, { imgRank: Picture; labDesc: Label; listRwd: List }> {
  protected override render({ place, desc, showRwd }: Reward): void {
    const { imgRank, labDesc, listRwd } = this.parts;
    const medal = RankType.getRankIcon2(place);
    showBasePicture(imgRank, medal ?? "");
    labDesc.text = medal ? "" : desc;
    fitRewards(listRwd, readPairs(showRwd));
  }
}
