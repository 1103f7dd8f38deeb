/*
 * Draws a row of the reward list with the icon and name of a tier and its prize.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Pair } from "#client/game/resource/format/lists";
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { fitRewards } from "../../arena/fitRewards";
import { ListCell } from "../../Others/ListCell";
import type { Tier } from "./KRLevTpl";

/**
 * The panel chooses the prize by its tab, so the cell needn't know whether it is for reaching the
 * tier or for the season's end.
 */
export interface TierPrize {
  tier: Tier;
  prize: readonly Pair[];
}

/** What a tier brings. */
export class KRLevRwdCell extends ListCell<TierPrize, { imgLev: IconApe; labLevName: Label; listRwd: List }> {
  protected override render({ tier, prize }: TierPrize): void {
    const { imgLev, labLevName, listRwd } = this.parts;
    imgLev.resID = tier.icon;
    labLevName.text = tier.name;
    fitRewards(listRwd, prize);
  }
}
