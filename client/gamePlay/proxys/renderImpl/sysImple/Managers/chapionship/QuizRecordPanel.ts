/*
 * Lists the player's bets, taken from the server's answer that openPanel stores before opening.
 * Entries without a stake are left out.
 */
import { create } from "#engine/create";
import { chapionship7UI } from "#ui/chapionship7UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

/** The player's bets in the championship, the newest match first. */
export class QuizRecordPanel extends ManagerBase<chapionship7UI> {
  protected override readonly keepsOthers = true;

  private _bets: readonly netData.pbClBetTotalSingle[] = [];

  static readonly getMe = single(() => create(QuizRecordPanel, chapionship7UI));

  openPanel({ betinfos }: netData.pbClMyAllBetInfo): void {
    this._bets = betinfos;
    this.openMe();
  }

  override afterOpen(): void {
    const idOf = ({ fightinfo }: netData.pbClBetTotalSingle): number => fightinfo?.fightid ?? 0;
    const { listRecord } = this._ui;
    // Higher match ids come first, and a bet without a match counts as 0 and goes last. The filter
    // makes a new array, so sorting leaves the server's own in its order.
    listRecord.array = this._bets
      .filter(({ betinfo }) => betinfo?.betnum)
      .sort((one, other) => idOf(other) - idOf(one));
  }
}
