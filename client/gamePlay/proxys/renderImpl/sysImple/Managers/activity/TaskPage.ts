import { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { ItemGroup } from "#engine/controls/ItemGroup";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import type { maoxianrenwuUI } from "#ui/maoxianrenwuUI";
import type { zhanxing2UI } from "#ui/zhanxing2UI";
import { ItemTool } from "../item/ItemTool";
import { ActivityImpl } from "./ActivityImpl";
import { previewChest } from "./chestPreview";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { hasBit } from "./details";
import { compareTasks, type EventTask, isWaiting } from "./EventTask";
import type { ChestLine } from "./RewardChest";

/** A task on one of the tabs, from 0. */
export interface TabTask extends EventTask {
  readonly page: number;
}

/** The controls of such a page, which scenes name differently. */
export interface TaskControls {
  tabs: ItemGroup;
  /** That of each tab. */
  dots: readonly Container[];
  tasks: List;
  /** The sign that there are more below. */
  more?: Container;
  done: Label;
  bar: ProgressBar;
  chests: List;
  /** What is in a chest. */
  preview: Container;
  things: List;
}

/** The controls of scenes with tasks for each day and for a longer time. */
export const dailyAndWeekly = (ui: maoxianrenwuUI | zhanxing2UI): TaskControls => ({
  tabs: ui.tabContentType,
  dots: [ui.imgTipDaily, ui.imgTipWeek],
  tasks: ui.listTask,
  more: ui.imgTipNext,
  done: ui.labPro,
  bar: ui.proRwd,
  chests: ui.listRwd,
  preview: ui.imgPreviewBG,
  things: ui.listPrivew,
});

/** The base of pages with tasks on several tabs. The more of them are claimed, the more chests open: these are the lines. */
export abstract class TaskPage<UI extends Scene> extends ActivityImpl<UI> {
  protected abstract get controls(): TaskControls;
  protected abstract get tasks(): readonly TabTask[];
  /** How many tasks were claimed. */
  protected abstract get done(): number;

  protected override get isWatchful(): boolean {
    return true;
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { tabs, tasks, more } = this.controls;
    tabs.selectHandler = () => this.showTasks();
    if (more) UITools.bindListScrollTip(tasks, more);
  }

  override afterOpen(): void {
    super.afterOpen();
    this.controls.tabs.selectedIndex = 0;
  }

  override afterClose(): void {
    super.afterClose();
    this.controls.preview.visible = false;
  }

  protected override renderPanel(): void {
    this.showChests();
    this.showTasks();
  }

  /** The server has told how far the tasks are. */
  protected refreshTasks(): void {
    if (this.isOpen && this._subTpls.length) this.renderPanel();
    this.checkTip();
  }

  private showTasks(): void {
    const { tabs, tasks } = this.controls;
    tasks.array = this.tasks.filter(({ page }) => page === tabs.selectedIndex).sort(compareTasks);
  }

  // ---- chests

  private get chests(): ChestLine[] {
    return this._subTpls.map(tpl => ({
      goal: tpl.param1,
      canGet: this.done >= tpl.param1,
      hasGet: hasBit(this._info.awardedBit, tpl),
      claim: () => ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID),
      preview: chest => {
        const { preview, things } = this.controls;
        previewChest(preview, things, ItemTool.splitAsItems(tpl.rwd0, "|", ":"), chest);
      },
    }));
  }

  private showChests(): void {
    const { done, bar, chests } = this.controls;
    done.text = this.done;
    bar.value = Math.min(1, this.done / (this._subTpls.at(-1)?.param1 || 1));
    chests.array = this.chests;
  }

  /** A click anywhere else puts away what is in a chest. */
  override mouse_click({ target }: ClickEvent): void {
    const { preview } = this.controls;
    if (!(target instanceof ScaleButton) && !preview.contains(target)) preview.visible = false;
  }

  // ---- dots

  /** Until the player has looked at it, the server knows better what waits here. */
  override checkTip(): void {
    if (!this._subTpls.length) return;
    const waiting = this.tasks.filter(isWaiting);
    for (const [page, dot] of this.controls.dots.entries()) dot.visible = waiting.some(task => task.page === page);
    this.showTip(waiting.length > 0 || this.chests.some(({ canGet, hasGet }) => canGet && !hasGet));
  }
}
