/*
 * Shows one task of the day with its progress, and either a way to it or a button to claim its
 * reward. FindGodManager supplies the steps and sends the claims; isDone is shared with it, so the
 * cell and the manager's order and dots agree.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ImmortalTask } from "#client/gamePlay/rules/immortals";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import { claimState, showClaim } from "../../Others/showClaim";

/** A task of today, and how far the player is with it. */
export interface ImmortalStep {
  readonly tpl: ImmortalTask;
  readonly reached: number;
  readonly isClaimed: boolean;
}

/**
 * Reaching the goal exactly is enough: 3 of 3 is done, 2 of 3 isn't.
 */
export const isDone = ({ tpl, reached }: ImmortalStep): boolean => reached >= tpl.key;

interface Parts {
  imgIcon: Container;
  condition: Label;
  step: Label;
  btnBuy: ScaleButton;
  gototask: Container;
  taskRD: Container;
}

/** A task on the path of immortals. */
export class FindGodCell extends ListCell<ImmortalStep, Parts> {
  protected override prepare(): void {
    const { btnBuy, gototask } = this.parts;
    // The step is read at the click, since the cell may show another one by then.
    btnBuy.on("click", this, () => SysRef.findGodManager.claimTask(this.dataSource!.tpl.id));
    gototask.on("click", this, () => void GameAction.doAction(this.dataSource!.tpl.clip));
  }

  protected override render(step: ImmortalStep): void {
    const { imgIcon, condition, step: progress, btnBuy, gototask, taskRD } = this.parts;
    const { tpl, reached, isClaimed } = step;
    // Only the first item of the reward is shown.
    UITools.showItem(imgIcon, ItemTool.splitAsItems(tpl.rwd)[0]);
    condition.text = tpl.desc;
    progress.text = `${reached}/${tpl.key}`;
    gototask.visible = !isDone(step);
    btnBuy.visible = isDone(step);
    // A claimed step is still done, so the button stays visible and claimState decides how it
    // looks.
    showClaim(btnBuy, taskRD, claimState(isDone(step), isClaimed));
  }
}
