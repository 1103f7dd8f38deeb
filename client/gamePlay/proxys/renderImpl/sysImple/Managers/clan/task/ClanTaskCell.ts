/*
 * Shows one of today's tasks with its progress, and leads to the place where it is done. The click
 * handler is attached once in prepare, while render runs for the data the cell is given.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import type { TodaysTask } from "./ClanTaskManager";

interface Parts {
  time: Label;
  barTime: ProgressBar;
  desc: Label;
  val: Label;
  finish: Container;
  btnAct: Container;
}

/** A task of today, with the way to where it is done. */
export class ClanTaskCell extends ListCell<TodaysTask, Parts> {
  protected override prepare(): void {
    this.parts.btnAct.on("click", this, this.go);
  }

  /**
   * Progress 1 of 2 gives "1/2" and a bar at 0.5. unFinish is 1 or 0, so either the button or the
   * finish mark shows, not both.
   */
  protected override render({ srvData, num, desc, rwd, unFinish }: TodaysTask): void {
    const { parts } = this;
    parts.time.text = `${srvData}/${num}`;
    parts.barTime.value = srvData / num;
    parts.desc.text = desc;
    parts.val.text = rwd;
    parts.finish.visible = !unFinish;
    parts.btnAct.visible = unFinish > 0;
  }

  private go(event: ClickEvent): void {
    // Keeps the click from reaching the containers around the button.
    event.stopPropagation();
    // The task is read at the moment of the click, so the one handler follows whatever data the
    // cell holds by then.
    GameAction.doAction(this.dataSource!.actID);
  }
}
