import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { VBox } from "#engine/controls/VBox";
import type { Scene } from "#engine/scene/Scene";
import { SysRef } from "#sys/SysRef";
import { ManagerBase } from "../../ManagerBase";
import { LastingEffect } from "../../Others/LastingEffect";
import type { CombatFieldBase } from "../CombatFieldBase";
import type { InsInfo } from "../InsTpl";
import { CombatStatisticsPanel } from "../statistics/CombatStatisticsPanel";

type ResultUI = Scene & { imgEff: Container; btnStatistics: Container; boxWindow: Container; boxBody: VBox };

/** From the last line to the sheet's lower edge. */
const MARGIN = 40;
/** In these battles there is nothing to count. */
const UNCOUNTED = 16;

/**
 * A screen that tells how a battle has ended. It opens with an effect, closes by itself after a while, and then gives the
 * battle back to its field, which leads the player on. Only one of them is open at a time.
 */
export abstract class ChlgRetPanel<UI extends ResultUI = ResultUI> extends ManagerBase<UI> {
  protected override readonly keepsOthers = true;

  /** The kind of the battle, one of `MapActType`; 0 once its field has it back. */
  protected _mapActType = 0;
  /** The battle's row; none from 0 down. */
  protected _insId = -1;
  private readonly _title = new LastingEffect();

  override initManager(): void {
    UIStage.getInstance().registerChlgRetPanel(this);
  }

  /** The sheet is as high as what it tells. */
  private fitWindow(): void {
    const { boxWindow, boxBody } = this._ui;
    boxBody.changeItems();
    boxWindow.height = boxBody.y + boxBody.height + MARGIN;
  }

  protected get field(): CombatFieldBase | undefined {
    return SysRef.combatChlgManager.getFieldByType(this._mapActType);
  }

  protected get instance(): InsInfo | undefined {
    return this._insId > 0 ? QueryTools.findTpl(this._insId, "mydb_fightins_tbl") : undefined;
  }

  protected announce(effect: string, sound: string): void {
    this._title.play(this._ui.imgEff, effect, "texiao", "loop");
    SysRef.soundCtrl.playEffectSound(sound);
    this._ui.btnStatistics.visible = this.instance?.mapActType !== UNCOUNTED;
    this.fitWindow();
  }

  override mouse_click({ target }: ClickEvent): void {
    const record = this.field?.lastChlgInfo;
    if (target === this._ui.btnStatistics && record) CombatStatisticsPanel.getMe().showStatistics(record);
  }

  override afterClose(): void {
    this._title.clear();
    const { field, _mapActType: kind } = this;
    this._mapActType = 0;
    if (field && !field.isWatched) this.giveBack(field, kind);
  }

  /** Lets the battle's field lead the player on. */
  protected abstract giveBack(field: CombatFieldBase, kind: number): void;
}
