/*
 * Shows one goal of the tower with its reward and progress, and lets the player claim it. Whether
 * it is reached is worked out from `dataSource` on each use, so drawing and pressing follow the
 * same rule. A claim is only sent from here; `PracticeTowerManager` takes the answer and refreshes
 * the panel.
 */
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { ListCell } from "../Others/ListCell";
import { PracticeTowerCmd } from "./PracticeTowerCmd";
import { PracticeTowerRwdPanel } from "./PracticeTowerRwdPanel";
import type { GoalRow } from "./PracticeTowerRwdTpl";
import { PracticeType } from "./PracticeType";

export interface TowerGoal {
  tpl: GoalRow;
  /** The player's highest floor. */
  floor: number;
  /**
   * Whether the reward has been taken already.
   */
  hasGet: boolean;
}

interface Parts {
  btnGo: Button;
  listRwd: List;
  labDesc: Label;
  imgTip: Container;
  proTask: ProgressBar;
  labProgress: Label;
}

/** A floor to reach, and what that pays. */
export class PracticeTowerRwdItem extends ListCell<TowerGoal, Parts> {
  protected override prepare(): void {
    this.parts.btnGo.on("click", this, this.press);
  }

  private get isReached(): boolean {
    const { tpl, floor } = this.dataSource!;
    return floor >= tpl.recommandFloor;
  }

  protected override render({ tpl, floor, hasGet }: TowerGoal): void {
    const { btnGo, listRwd, labDesc, imgTip, proTask, labProgress } = this.parts;
    const { isReached } = this;
    listRwd.array = ItemTool.splitAsItems(tpl.rwd);
    labDesc.text = tpl.desc;
    labProgress.text = `${floor}/${tpl.recommandFloor}`;
    // Floor 3 of 10 fills the bar to 0.3, and floor 12 of 10 is capped at 1, though the label
    // above still reads 12/10.
    proTask.value = hasGet ? 1 : Math.min(1, floor / tpl.recommandFloor);
    showClaim(btnGo, imgTip, claimState(isReached, hasGet), { open: "前 往", ready: "领 取" });
  }

  private press(): void {
    const { tpl } = this.dataSource!;
    // A goal that isn't reached yet just closes the panel, which leads back to the tower.
    if (this.isReached)
      SysRef.sendRpcNotice(PracticeTowerCmd.REQ_INFO, { querytype: PracticeType.REQ_RWD, parm1: tpl.index });
    else PracticeTowerRwdPanel.getMe().closeMe();
  }
}
