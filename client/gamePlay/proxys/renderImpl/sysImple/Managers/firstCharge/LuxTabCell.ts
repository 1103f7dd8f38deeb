import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { ListCell } from "../Others/ListCell";

/** A tier of the luxury first charge: its picture, and whether a reward waits there. */
export interface TierTab {
  readonly tabRes: string;
  readonly canGet: boolean;
}

/** The tab of a tier. */
export class LuxTabCell extends ListCell<TierTab, { btn: Button; tip: Container }> {
  protected override render({ tabRes, canGet }: TierTab): void {
    this.parts.btn.skin = getFullResUrl("uiAtlasClip", "fuli", tabRes);
    this.parts.tip.visible = canGet;
  }
}
