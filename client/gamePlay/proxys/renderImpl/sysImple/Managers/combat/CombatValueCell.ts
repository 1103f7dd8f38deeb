import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";

/** A value beside the highest of its kind. */
export interface CombatValue {
  /** 1 damage done, 2 healing, 3 damage taken. */
  type: number;
  value: number;
  maxValue?: number;
}

/** A value of the battle statistics: its sign, its share of the highest, and its number. */
export class CombatValueCell extends ListCell<
  CombatValue,
  { imgType: Image; progValue: ProgressBar; labValue: Label }
> {
  protected override render({ type, value, maxValue }: CombatValue): void {
    const { imgType, progValue, labValue } = this.parts;
    showBasePicture(imgType, `img_tongji${type}.png`);
    progValue.skin = getFullResUrl("uiACBase", `progress__tongji${type}.png`);
    progValue.value = maxValue ? value / maxValue : 0;
    labValue.text = value;
  }
}
