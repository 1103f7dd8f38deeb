import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { jindan1UI } from "#ui/jindan1UI";
import { ManagerBase } from "../ManagerBase";
import type { RatedItem } from "./IntroRateCell";
import { StringTpl } from "./tpl/StringTpl";

const COLUMNS = 5;
const CELL_HEIGHT = 132;
/** Between the text and the items. */
const GAP = 10;

/** Explains the rules of a draw, with everything that can be drawn and how likely it is. */
export class IntroPanel2 extends ManagerBase<jindan1UI> {
  protected override readonly keepsOthers = true;

  private _introID = 0;
  private _rwd: readonly RatedItem[] = [];

  static readonly getMe = single(() => create(IntroPanel2, jindan1UI));

  /** Shows a text of "mydb_String_tbl" and the items below it. */
  showIntro(textId: number, items: readonly RatedItem[]): void {
    this._introID = textId;
    this._rwd = items;
    this.openMe();
  }

  override initPanel(): void {
    this._ui.htmlCotent.leading = 5;
  }

  override preOpen(): void {
    const { htmlCotent, boxRate, listRate, pIntro } = this._ui;
    htmlCotent.html = StringTpl.getTipStr(this._introID);
    htmlCotent.height = htmlCotent.textHeight;
    boxRate.y = htmlCotent.y + htmlCotent.textHeight + GAP;
    listRate.array = this._rwd.map(item => QueryTools.readItemTemplate(item));
    const rows = Math.ceil(this._rwd.length / COLUMNS);
    boxRate.height = listRate.height = CELL_HEIGHT * rows + Math.max(0, rows - 1) * listRate.spaceY;
    pIntro.refresh();
  }
}
