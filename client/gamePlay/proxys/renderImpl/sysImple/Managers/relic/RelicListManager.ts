/*
 * Puts the first five relics into five fixed boxes and marks the one whose tasks are under way.
 * This happens in afterOpen, so each opening shows the state of that moment.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { shenqi1UI } from "#ui/shenqi1UI";
import { ManagerBase } from "../ManagerBase";
import type { ListedRelic } from "./RelicSelectBox";
import { relicRows } from "./relicRows";

/** All relics at a glance. */
export class RelicListManager extends ManagerBase<shenqi1UI> {
  protected override readonly keepsOthers = true;
  static readonly getMe = single(() => create(RelicListManager, shenqi1UI, "shenqi1", "shenqi.json"));

  override afterOpen(): void {
    const { box1, box2, box3, box4, box5 } = this._ui;
    const acting = SysRef.relicManager.Acting?.index;
    for (const [place, box] of [box1, box2, box3, box4, box5].entries()) {
      // Box and row go by position, and tpl.id is read without a check, so the table needs at
      // least five rows.
      const tpl = relicRows()[place];
      const listed: ListedRelic = { tpl, select: tpl.id === acting };
      box.dataSource = listed;
    }
  }
}
