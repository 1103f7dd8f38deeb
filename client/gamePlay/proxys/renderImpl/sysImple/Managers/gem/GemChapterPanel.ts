/*
 * Lists the dungeon's chapters and lets the player go to one. Each rendering works out from the
 * current progress which chapters are open and which have a reward waiting; choosing an open one
 * sets the manager's chapter and closes the panel.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guanfuxuanshang2UI } from "#ui/guanfuxuanshang2UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import type { GemChapter } from "./ChapterBox";

/** All chapters of the gem dungeon. */
export class GemChapterPanel extends ManagerBase<guanfuxuanshang2UI> {
  protected override readonly keepsOthers = true;

  static readonly getMe = single(() => create(GemChapterPanel, guanfuxuanshang2UI));

  override initPanel(): void {
    this._ui.listChapter.selectHandler = index => this.choose(index);
  }

  override afterOpen(): void {
    this.render();
  }

  render(): void {
    if (!this.isOpen) return;
    const { progress } = SysRef.gemInsManager;
    this._ui.listChapter.array = (QueryTools.getTplList("mydb_gemFBchapter_tbl") ?? []).map(
      (tpl): GemChapter => ({
        tpl,
        isOpen: tpl.chapter <= progress.chapter,
        canGet: progress.isPerfect(tpl.chapter) && !progress.isChapterClaimed(tpl.chapter),
      }),
    );
  }

  private choose(index: number): void {
    const { listChapter } = this._ui;
    const chosen = listChapter.array[index] as GemChapter | undefined;
    if (!chosen) return;
    // Cleared before either outcome, so a refused chapter doesn't stay selected. Should this call
    // the handler again with -1, array[-1] is undefined and the check above ends it.
    listChapter.selectedIndex = -1;
    if (!chosen.isOpen) return SendMsgTools.message("请通关前置章节");
    SysRef.gemInsManager.chapter = chosen.tpl.chapter;
    this.closeMe();
  }
}
