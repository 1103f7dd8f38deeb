import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tishiUI } from "#ui/tishiUI";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "./tpl/StringTpl";

/** Explains the rules of a screen, behind its "?" button. The panel is as high as the text, up to a limit. */
export class IntroPanel extends ManagerBase<tishiUI> {
  protected override readonly keepsOthers = true;

  /** A longer text scrolls. */
  static readonly MAX_HEIGHT = 600;
  private _introID = 0;

  static readonly getMe = single(() => create(IntroPanel, tishiUI));

  /** Shows a text of "mydb_String_tbl". */
  showIntro(textId: number): void {
    this._introID = textId;
    this.openMe();
  }

  override initPanel(): void {
    Object.assign(this._ui.htmlCotent, { color: "#e5d9c9", lineHeight: 30, letterSpacing: 3 });
  }

  override preOpen(): void {
    const { htmlCotent, pIntro, imgBg } = this._ui;
    htmlCotent.html = StringTpl.getTipStr(this._introID);
    htmlCotent.height = htmlCotent.textHeight;
    const height = Math.min(IntroPanel.MAX_HEIGHT, htmlCotent.textHeight);
    pIntro.height = height;
    imgBg.height = height + 80;
    // the scene stands in the middle, however high it is
    this._ui.height = height + 100;
  }
}
