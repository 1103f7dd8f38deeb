import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { ActivityCmd } from "./cmd/ActivityCmd";

/** A line of an activity that opens like a chest when enough is done. */
export interface ChestLine {
  readonly tpl: ActivityLine;
  readonly canGet: boolean;
  readonly hasGet: boolean;
  /** Shows below the chest what is in it. */
  preview(chest: Container): void;
}

/** A chest on a bar, as the kit's `ChestBar` has them: a click opens it, or shows what is in it. */
export class RewardChest extends ListCell<ChestLine, { btnBox: ScaleButton; imgTipRwd: Container; labCnt: Label }> {
  protected override prepare(): void {
    this.parts.btnBox.on("click", this, this.press);
  }

  protected override render({ tpl, canGet, hasGet }: ChestLine): void {
    const { btnBox, imgTipRwd, labCnt } = this.parts;
    btnBox.skin = getFullResUrl("uiACBase", hasGet ? "img_box1.png" : "img_box.png");
    imgTipRwd.visible = canGet && !hasGet;
    labCnt.text = tpl.param1;
  }

  private press(): void {
    const chest = this.dataSource!;
    const { mainID, subID } = chest.tpl;
    if (chest.canGet && !chest.hasGet) ActivityCmd.getSubActRwd(mainID, subID);
    else this.look(chest);
  }

  /** It can't be opened now. */
  protected look(chest: ChestLine): void {
    chest.preview(this);
  }
}
