import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ItemTool, type KnownItem } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { TipsWrapper } from "../../tips/TipsWrapper";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** A prize for what is counted: the item, and how far the player is. */
export interface CountPrize extends KnownItem {
  /** The count at which it is reached. */
  readonly count: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** What a goal of an activity brings. */
export interface GoalPrize extends CountPrize {
  /** The line that is claimed. */
  readonly mainID: number;
  readonly subID: number;
}

/** The first thing that a line of an activity brings. */
export const prizeOf = (line: ActivityLine, canGet: boolean, hasGet: boolean): GoalPrize => {
  const { mainID, subID, param1: count } = line;
  return { ...ItemTool.splitAsItems(line.rwd0, "|", ":")[0], count, canGet, hasGet, mainID, subID };
};

/** The prize of a goal. A press claims it once the goal is reached; before and after, it tells what the prize is. */
export class CardTableRwdBox<Prize extends CountPrize = GoalPrize> extends ListCell<
  Prize,
  { ctn: Container; num: Label; tip: Container }
> {
  protected override prepare(): void {
    this.on("click", this, () => this.dataSource && this.onClick(this.dataSource));
  }

  protected override render(prize: Prize): void {
    const { ctn, num, tip } = this.parts;
    UITools.showItem(ctn, prize).mouseEnabled = false;
    num.text = prize.count;
    tip.visible = prize.canGet && !prize.hasGet;
    this.gray = prize.hasGet;
  }

  protected onClick(prize: Prize): void {
    if (prize.canGet && !prize.hasGet) this.claim(prize);
    else TipsWrapper.getMe().showTips(prize);
  }

  protected claim({ mainID = 0, subID = 0 }: Prize & Partial<GoalPrize>): void {
    ActivityCmd.getSubActRwd(mainID, subID);
  }
}
