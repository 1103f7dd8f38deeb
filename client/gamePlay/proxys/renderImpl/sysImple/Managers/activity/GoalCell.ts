import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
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

/** The buttons that claim something, and those that lead to where it is reached. */
export const buttonSkins = {
  claim: getFullResUrl("uiACBase", "sbtn_red.png"),
  go: getFullResUrl("uiACBase", "sbtn_blue.png"),
};

const groupOf = ({ canGet, hasGet }: RewardLine): number => (hasGet ? 2 : canGet ? 0 : 1);

/** What can be claimed stands first, what was claimed last. */
export const compareGoals = (a: RewardLine, b: RewardLine): number => groupOf(a) - groupOf(b) || a.tpl.id - b.tpl.id;

/** The base of goals with their rewards. The button claims these or, until the goal is reached, leads to where that is done. */
export abstract class GoalCell<Line extends RewardLine, Parts extends object> extends ListCell<Line, Parts> {
  protected abstract get controls(): GoalControls;

  /** Whether the button is there to claim. */
  protected isReached({ canGet, hasGet }: Line): boolean {
    return canGet || hasGet;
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
    const isReached = this.isReached(line);
    desc.html = StrTools.formatHTML(this.tellGoal(line));
    progress.text = this.tellProgress(line);
    rewards.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    button.skin = isReached ? buttonSkins.claim : buttonSkins.go;
    button.label = !isReached ? "前往" : hasGet ? "已领取" : "领取";
    button.disabled = isReached && (hasGet || !canGet);
    dot.visible = isReached && canGet && !hasGet;
  }

  private press(): void {
    const line = this.dataSource!;
    const { mainID, subID } = line.tpl;
    if (!this.isReached(line)) this.lead(line);
    else if (line.canGet && !line.hasGet) ActivityCmd.getSubActRwd(mainID, subID);
  }
}
