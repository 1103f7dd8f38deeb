import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { readPairs } from "#client/game/resource/format/lists";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import type { chapionship8UI } from "#ui/chapionship8UI";
import { fitRewards } from "../arena/fitRewards";
import { ManagerBase } from "../ManagerBase";
import { tellAtHome } from "../Others/atHome";
import { countDown, fromNow, stopCountDown } from "../Others/countDown";
import { StringTpl } from "../Others/tpl/StringTpl";

/** The notice closes by itself after so many seconds. */
const PATIENCE = 10;

/** What the champion gets by a table of what places bring: his row has the highest key. */
export function championPrize(
  table: "mydb_guanjunsaijiangli_tbl_utf8" | "mydb_kuaguanjiangli_tbl_utf8",
): string | undefined {
  const rows: readonly { showRwd: string }[] = TplTable.getTbl(table).getTplUnits();
  return rows.at(-1)?.showRwd;
}

/** One contest a day is news; the entrance of limited plays has them all. */
export const tellOfContest = (open: () => boolean): void => tellAtHome("contest", open);

/** News of a contest: what the champion gets, and the way there. */
export abstract class ContestNotice extends ManagerBase<chapionship8UI> {
  protected override readonly keepsOthers = true;

  /** A row of `mydb_String_tbl`. */
  protected text = 0;

  /** What the champion gets. */
  protected abstract readonly prize: string | undefined;

  /** Leads to the contest. */
  protected abstract go(): void;

  protected tell(text: number): boolean {
    this.text = text;
    return this.openMe();
  }

  override initPanel(): void {
    UIStage.getInstance().addUnasked(this);
    fitRewards(this._ui.listItems, readPairs(this.prize));
  }

  override afterOpen(): void {
    const { labTip, btnCancel } = this._ui;
    labTip.html = StringTpl.getTipStr(this.text);
    stopCountDown(btnCancel);
    countDown(
      btnCancel,
      fromNow(PATIENCE),
      left => (left ? formatDuration(left, "取消([ss])") : "取 消"),
      () => this.closeMe(),
    );
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCancel) this.closeMe();
    else if (target === this._ui.btnGo) this.go();
  }
}
