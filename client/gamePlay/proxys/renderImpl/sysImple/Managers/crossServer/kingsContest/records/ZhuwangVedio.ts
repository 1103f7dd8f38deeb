/*
 * Keeps two lists of matches, one for each tab, and shows that of the selected tab. Opening draws
 * what is already kept and then asks for both kinds; an answer replaces one list and draws again
 * if the screen is open. The rType of an answer serves as the tab index, so the two numberings
 * must agree.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { zhengba5UI } from "#ui/zhengba5UI";
import { hearing, ManagerBase } from "../../../ManagerBase";
import { single } from "../../../Others/single";
import { ZhuwangCmd } from "../ZhuwangCmd";
import { ZhuwangManager } from "../ZhuwangManager";
import type { MatchSummary } from "./ZhuwangVedioCell";

/** The player's matches in the contest of kings, and those of the best. */
export class ZhuwangVedio extends ManagerBase<zhengba5UI> {
  protected override readonly keepsOthers = true;

  /** By the tab that shows them. */
  private readonly _matches: (readonly MatchSummary[])[] = [[], []];

  static readonly getMe = single(() => create(ZhuwangVedio, zhengba5UI));

  protected override readonly hears = hearing({
    [ZhuwangCmd.RET_ZHUWANG_RECORDS]: (message?: netData.pbReturnZhuwangzhengbaRecords) => {
      if (!message) return;
      const { logs, rType } = message;
      const matches = logs.map(match => ({ ...match, isMe: rType === 0 }));
      // The latest match comes first. The map above has made a new array, so the message's own
      // logs keep their order.
      this._matches[rType] = matches.sort((one, other) => other.dTime - one.dTime);
      if (this.isOpen) this.render();
    },
  });

  override initPanel(): void {
    const { tabReport, listRecs, imgArrow } = this._ui;
    UITools.bindListScrollTip(listRecs, imgArrow);
    tabReport.selectHandler = () => {
      this.render();
      listRecs.scrollTo(0);
    };
  }

  override afterOpen(): void {
    this._ui.tabReport.selectedIndex = 0;
    this.render();
    for (const kind of [ZhuwangManager.FIGHT, ZhuwangManager.TOP]) SysRef.zhuwang.queryZhuwangZhengba(kind);
  }

  private render(): void {
    const { tabReport, listRecs } = this._ui;
    const matches = this._matches[tabReport.selectedIndex] ?? [];
    // The list gets a copy, so the kept array isn't shared with the control.
    listRecs.array = [...matches];
  }
}
