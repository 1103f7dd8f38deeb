/*
 * Keeps the bets handed to openPanel and lists them when the panel has opened.
 */
import { create } from "#engine/create";
import { kuafuguanjunsai4UI } from "#ui/kuafuguanjunsai4UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

type Guess = netData.stCrsChampionGuesscell;

/** The player's bets across servers, the newest pair first. */
export class CsChapionRecord extends ManagerBase<kuafuguanjunsai4UI> {
  protected override readonly keepsOthers = true;

  private _bets: readonly Guess[] = [];

  static readonly getMe = single(() => create(CsChapionRecord, kuafuguanjunsai4UI));

  openPanel({ logs }: netData.stReturnCrsChampionGuesslog): void {
    this._bets = logs;
    this.openMe();
  }

  override afterOpen(): void {
    const idOf = ({ stLog }: Guess): number => stLog?.battleTmpId ?? 0;
    const { listRecord } = this._ui;
    // Entries without a stake are left out. filter makes a new array, so sorting doesn't touch
    // _bets. Pair 30 comes before pair 12, and an entry without a match counts as 0 and goes last.
    listRecord.array = this._bets.filter(({ nVal }) => nVal).sort((one, other) => idOf(other) - idOf(one));
  }
}
