/*
 * Presents one hero with a looping background effect and a sound, until the player closes the
 * popup. `showPanel` keeps the hero before it opens, since `afterOpen` reads him for the card and
 * the name.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { gongxihuode2UI } from "#ui/gongxihuode2UI";
import { ManagerBase } from "../ManagerBase";
import { LastingEffect } from "../Others/LastingEffect";
import type { Card } from "./cardBase/Card";

const BACKGROUND_EFFECT = "1031";
const SOUND = "ty_obtain.mp3";

/** Shows the hero whom the player has got for another. */
export class CardTranRetPanel extends ManagerBase<gongxihuode2UI> {
  protected override readonly keepsOthers = true;

  private readonly _background = new LastingEffect();
  private _hero!: Card;

  static readonly getMe = single(() => create(CardTranRetPanel, gongxihuode2UI));

  showPanel(hero: Card): void {
    // After a swap this is the target as it was picked, not a hero looked up among those the
    // player owns.
    this._hero = hero;
    this.openMe();
  }

  override initPanel(): void {
    SysRef.othersManager?.click2CloseMe(this, this._ui);
    // The card is only a picture here and takes no presses of its own.
    this._ui.boxCard.mouseEnabled = false;
  }

  override afterOpen(): void {
    const { boxCard, htmlDesc, imgBg } = this._ui;
    this._background.play(imgBg, BACKGROUND_EFFECT, "open", "loop");
    SysRef.soundCtrl?.playEffectSound(SOUND);
    boxCard.dataSource = this._hero;
    htmlDesc.html = this._hero.Name;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.closeMe();
  }
}
