/*
 * Draws one reward band: a badge for the places it covers and the rewards they bring.
 */
import type { List } from "#engine/controls/List";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import type { RewardBand } from "./ArenaRankPanel";
import { fitRewards } from "./fitRewards";
import { showBadge } from "./showBadge";

/** What some places of a ranking bring. */
export class ArenaRankRwdItem extends ListCell<RewardBand, { imgRank: Picture; labRank: Label; listRwd: List }> {
  protected override render({ id, lastid, rwd }: RewardBand): void {
    const { imgRank, labRank, listRwd } = this.parts;
    // lastid still belongs to the band before, so the text starts one later: lastid 3 and id 10
    // read "4-10".
    showBadge(imgRank, labRank, id, `${lastid + 1}-${id}`);
    fitRewards(listRwd, rwd);
  }
}
