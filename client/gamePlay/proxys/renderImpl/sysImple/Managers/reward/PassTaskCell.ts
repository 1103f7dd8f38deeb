/*
 * Draws one task of a pass as a list cell and acts on its button. The cell knows neither messages
 * nor passes: a manager builds each `PassDuty` with the count, the claimed state and a `claim`
 * that sends the right request. `isDue` is shared with the managers, which sort by it, and with
 * the red dots.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { PassTask } from "#client/gamePlay/rules/passTasks";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import { claimState, showClaim } from "../Others/showClaim";

/** A task of a pass, and how far the player is with it. */
export interface PassDuty {
  readonly tpl: PassTask;
  /**
   * May go beyond `tpl.value`, as it is kept as it was told.
   */
  readonly count: number;
  readonly isClaimed: boolean;
  claim(): void;
}

const isReached = ({ tpl, count }: PassDuty): boolean => count >= tpl.value;
/** Whether a task is done, and its points wait. */
export const isDue = (duty: PassDuty): boolean => isReached(duty) && !duty.isClaimed;

interface Parts {
  imgIcon: Container;
  imgGot: Container;
  labName: Label;
  labDesc: Label;
  btnOper: ScaleButton;
  imgTip: Container;
}

/** The base of the tasks of all passes. */
export abstract class PassTaskCell extends ListCell<PassDuty, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, this.pressed);
  }

  protected override render(duty: PassDuty): void {
    const { tpl, count, isClaimed } = duty;
    const { imgIcon, imgGot, labName, labDesc, btnOper, imgTip } = this.parts;
    labName.text = tpl.name;
    // Capped for display: a count of 12 for a task that needs 9 shows as (9/9).
    labDesc.text = `${tpl.desc}(${Math.min(count, tpl.value)}/${tpl.value})`;
    // Only the first item of the reward is shown.
    UITools.showItem(imgIcon, ItemTool.splitAsItems(tpl.rwd)[0]);
    imgIcon.gray = imgGot.visible = isClaimed;
    showClaim(btnOper, imgTip, claimState(isReached(duty), isClaimed));
  }

  private pressed(): void {
    // Read at the press, so the button acts on the task that the cell holds by then.
    const duty = this.dataSource!;
    if (isReached(duty)) duty.claim();
    else GameAction.doAction(duty.tpl.action);
  }
}
