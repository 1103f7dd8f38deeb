import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tishi7UI } from "#ui/tishi7UI";
import { ManagerBase } from "../ManagerBase";

/** Hears whether the player has watched the advert. */
type Answer = (watched: boolean) => void;

/** The position of the advert on its host. */
const ADVERT = 1;

/** Offers an advert for more of something. */
export class AdTipPanel extends ManagerBase<tishi7UI> {
  protected override readonly keepsOthers = true;

  private _advert = "";
  private _text = "";
  private _answer?: Answer;

  static readonly getMe = single(() => create(AdTipPanel));

  constructor() {
    super(tishi7UI);
  }

  /** Asks whether the player will watch an advert for it. Without any to watch there is nothing to ask. */
  tipAd(advert: { name: string }, text: string, answer: Answer): void {
    if (!PfApi.getMe().hasVideos) return PfApi.getMe().showAd(ADVERT, advert.name, () => answer(true));
    this._advert = advert.name;
    this._text = text;
    this._answer = answer;
    this.openMe();
  }

  override afterOpen(): void {
    this._ui.htmlDesc.html = this._text;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAD, btnFree } = this._ui;
    if (target === btnAD) PfApi.getMe().showAd(ADVERT, this._advert, () => this.reply(true));
    else if (target === btnFree) this.reply(false);
  }

  /** Only the first answer counts. */
  private reply(watched: boolean): void {
    const answer = this._answer;
    this._answer = undefined;
    answer?.(watched);
    this.closeMe();
  }
}
