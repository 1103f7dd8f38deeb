import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import { ActivityCmd } from "./cmd/ActivityCmd";

/** A line of an activity and how far the player has come with it. */
export interface RewardLine {
  readonly tpl: ActivityLine;
  readonly count: number;
  /** What `count` can reach. */
  readonly total: number;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** The controls of a goal, which scenes name differently. */
export interface GoalControls {
  desc: HtmlText;
  progress: Label;
  rewards: List;
  button: ScaleButton;
  dot: Container;
}

const groupOf = ({ canGet, hasGet }: RewardLine): number => (hasGet ? 2 : canGet ? 0 : 1);

/** What can be claimed stands first, what was claimed last. */
export const compareGoals = (a: RewardLine, b: RewardLine): number => groupOf(a) - groupOf(b) || a.tpl.id - b.tpl.id;

/** The base of goals with their rewards. The button claims these or, until the goal is reached, leads to where that is done. */
export abstract class GoalCell<Line extends RewardLine, Parts extends object> extends ListCell<Line, Parts> {
  protected abstract get controls(): GoalControls;

  /** What the button says until then where it leads nowhere. */
  protected waitText(_line: Line): string | undefined {
    return undefined;
  }

  /** Goes where the goal is reached: most lines name the action in their third key. */
  protected lead({ tpl }: Line): void {
    GameAction.doAction(tpl.param3);
  }

  /** What is to be done. */
  protected tellGoal({ tpl }: Line): string {
    return tpl.desc;
  }

  protected tellProgress({ count, total }: Line): string {
    return `${Math.min(count, total)}/${total}`;
  }

  protected override prepare(): void {
    this.controls.button.on("click", this, this.press);
  }

  protected override render(line: Line): void {
    const { tpl, canGet, hasGet } = line;
    const { desc, progress, rewards, button, dot } = this.controls;
    desc.html = StrTools.formatHTML(this.tellGoal(line));
    progress.text = this.tellProgress(line);
    rewards.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    showClaim(button, dot, claimState(canGet, hasGet), { wait: this.waitText(line) });
  }

  private press(): void {
    const line = this.dataSource!;
    const { mainID, subID } = line.tpl;
    if (line.canGet) ActivityCmd.getSubActRwd(mainID, subID);
    else this.lead(line);
  }
}
