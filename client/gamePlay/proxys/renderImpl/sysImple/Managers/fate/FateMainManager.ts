/*
 * Runs the screen around divination: it registers the parser for the pattern table, ties two red
 * dots to their images and plays a sound on opening. Whether the screen may open is asked in
 * beforeOpen. The sound channel is handed from afterOpen to afterClose, so that the sound ends
 * with the screen.
 */
import type { SoundChannel } from "#engine/host/sound";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhanbuUI } from "#ui/zhanbuUI";
import { ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { EventSoundRes } from "../sound/EventSoundRes";
import { DivinationTpl } from "./tpl/DivinationTpl";

/** The terrace where fortunes are told: the frame in which divination opens. */
export class FateMainManager extends ManagerBase<zhanbuUI> {
  protected override readonly keepsOthers = true;
  private _soundEff?: SoundChannel;

  constructor() {
    super(zhanbuUI, "zhanbu", "zhanbu.json");
  }

  override initManager(): void {
    this.registerTplParser("mydb_zhanbujuese_tbl", DivinationTpl);
  }

  /** The screen, for the pages that stand in it. */
  get Ui(): zhanbuUI {
    return this._ui;
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FATE);
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipDivine, RDType.DIVINE_TAB);
    RDBinder.bindRD(this._ui.imgTipFate, RDType.FATE_TAB);
  }

  override afterOpen(): void {
    this._soundEff = SysRef.soundCtrl.playEffectSound(EventSoundRes.DIVINE_OPEN);
  }

  override afterClose(): void {
    // There may be no channel; one that was stopped is forgotten, so that it isn't stopped twice.
    this._soundEff?.stop();
    this._soundEff = undefined;
  }
}

// Runs on import, so a bare import of this module is enough to provide the manager.
provideManager("fateMainMan", FateMainManager);
