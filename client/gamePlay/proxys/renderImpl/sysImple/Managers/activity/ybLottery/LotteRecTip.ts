/*
 * Lists the player's own wins, and below them those of the server, in one scrolled window. The
 * lower heading and list are placed by the height of the upper list, so renderInfo() must fill
 * that one first.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { yuanbaochoujiang1UI } from "#ui/yuanbaochoujiang1UI";
import { TipsBase } from "../../tips/TipsBase";
import { type LotteryWin, recordLine } from "./recordLine";

/** What the player has won, and what others have. */
export interface LotteryWins {
  self: readonly LotteryWin[];
  srv: readonly LotteryWin[];
}

const [LINE, HEADING, LIST] = [25, 25, 60];

/** What was won lately in a lottery, the last on top. */
export class LotteRecTip extends TipsBase<yuanbaochoujiang1UI, LotteryWins> {
  static readonly getMe = single(() => create(LotteRecTip, yuanbaochoujiang1UI));

  refreshPanel(wins: LotteryWins): void {
    this._info = wins;
    if (this.isOpen) this.renderInfo();
  }

  override renderInfo(): void {
    const { listSelfLog, listSrvLog, labSrv, pLog } = this._ui;
    this.fill(listSelfLog, this._info.self);
    labSrv.y = listSelfLog.y + listSelfLog.height + HEADING;
    listSrvLog.y = labSrv.y + LIST;
    this.fill(listSrvLog, this._info.srv);
    pLog.refresh();
  }

  private fill(list: yuanbaochoujiang1UI["listSelfLog"], wins: readonly LotteryWin[]): void {
    // Three lines with a gap of 5 take 3 * 25 + 2 * 5 = 85. Without lines there would be -1 gaps
    // and a negative height, hence the 0.
    list.height = Math.max(0, LINE * wins.length + (wins.length - 1) * list.spaceY);
    list.array = wins.map(win => ({ html: recordLine(win, Boolean(win.num)) })).reverse();
  }
}
