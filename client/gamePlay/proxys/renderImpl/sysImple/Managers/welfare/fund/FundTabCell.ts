import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { ListCell } from "../../Others/ListCell";

/** A fund to look at, and whether a reward waits there. */
export interface FundTab {
  readonly tabRes: string;
  readonly isChosen: boolean;
  readonly waits: boolean;
}

/** The tab of a fund. */
export class FundTabCell extends ListCell<FundTab, { fund: Picture; tip: Container }> {
  protected override render({ tabRes, isChosen, waits }: FundTab): void {
    this.parts.fund.skin = getFullResUrl("uiAtlasClip", "fuli", `${tabRes}${isChosen ? "_1" : ""}.png`);
    this.parts.tip.visible = waits;
  }
}
