import { create } from "#engine/create";
import { chapionship7UI } from "#ui/chapionship7UI";
import { single } from "../Others/single";
import { ContestDialog } from "./ContestDialog";

/** The player's bets in the championship, the newest match first. */
export class QuizRecordPanel extends ContestDialog<chapionship7UI> {
  private _bets: readonly netData.pbClBetTotalSingle[] = [];

  static readonly getMe = single(() => create(QuizRecordPanel, chapionship7UI));

  openPanel({ betinfos }: netData.pbClMyAllBetInfo): void {
    this._bets = betinfos;
    this.openMe();
  }

  override afterOpen(): void {
    const idOf = ({ fightinfo }: netData.pbClBetTotalSingle): number => fightinfo?.fightid ?? 0;
    const { listRecord, imgNil } = this._ui;
    listRecord.array = this._bets
      .filter(({ betinfo }) => betinfo?.betnum)
      .sort((one, other) => idOf(other) - idOf(one));
    imgNil.visible = !listRecord.array.length;
  }
}
