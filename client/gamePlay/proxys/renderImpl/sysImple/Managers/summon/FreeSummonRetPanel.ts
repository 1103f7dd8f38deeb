/*
 * Shows a prepared set of heroes dropping into a list, and lets the player ask to keep it. showSet
 * stores ids, type and text before it opens the panel, because afterOpen reads them from the
 * fields. A press on the get button hands the stored type on to SysRef.freeSummon, which does the
 * asking.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { zixuanzhaohuan1UI } from "#ui/zixuanzhaohuan1UI";
import { found } from "../found";
import { LastingEffect } from "../Others/LastingEffect";
import { EventSoundRes } from "../sound/EventSoundRes";
import { TipsBase } from "../tips/TipsBase";
import { HeroDrop, newHero } from "./HeroDrop";

const LIGHT = "1042";
const [BESIDE, ALONE] = [243, 365];

/** Ten heroes of a set, and the way to keep them. */
export class FreeSummonRetPanel extends TipsBase<zixuanzhaohuan1UI> {
  private _ids: readonly number[] = [];
  private _type = 0;
  private _desc = "";
  private _heroes!: HeroDrop;
  private readonly _light = new LastingEffect();

  static readonly getMe = single(() => create(FreeSummonRetPanel, zixuanzhaohuan1UI));

  /** Shows a set by the items of its heroes. */
  showSet(heroes: readonly { dwBaseId: number }[], type: number, desc = ""): void {
    this._ids = heroes.map(({ dwBaseId }) => dwBaseId);
    this._type = type;
    this._desc = desc;
    this.openMe();
  }

  override initPanel(): void {
    this._heroes = new HeroDrop(this._ui.listCard);
  }

  override afterOpen(): void {
    const { imgBg, htmlDesc, btnGet, btnClose } = this._ui;
    const { isReached } = SysRef.freeSummon;
    this._light.play(imgBg, LIGHT, "open", "loop");
    SysRef.soundCtrl.playEffectSound(EventSoundRes.ITEM_GOT);
    SendMsgTools.dropGains();
    htmlDesc.html = this._desc;
    btnGet.visible = isReached;
    // With the get button visible the close button stands at 243 to leave room for it, otherwise
    // at 365.
    btnClose.x = isReached ? BESIDE : ALONE;
    // These are item ids: newHero looks up the template behind each and falls back to the id
    // itself.
    this._heroes.show(this._ids.map(id => newHero(id, true)));
  }

  override afterClose(): void {
    super.afterClose();
    // The lookup may yield nothing, hence the optional call.
    found("CardAniPanel")?.getMe().closeMe();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnGet) SysRef.freeSummon.askToKeep(this._type);
  }
}
