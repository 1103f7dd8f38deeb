import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { hearing } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CombatCmd } from "../CombatCmd";
import type { CombatFieldBase } from "../CombatFieldBase";
import { ChlgSucPanel } from "../result/ChlgSucPanel";
import { returnBehind } from "./returnBehind";

/** A stage is won: on to the next boss, or back to the hunt. */
export class StageSucPanel extends ChlgSucPanel {
  private static _stagePanel?: StageSucPanel;
  private _goesOn = false;

  static override getMe(): StageSucPanel {
    StageSucPanel._stagePanel ??= create(StageSucPanel);
    return StageSucPanel._stagePanel;
  }

  protected override readonly hears = hearing({
    // the stage that the victory opens may be told after it
    [CombatCmd.UPDATE_HUNT_INFO]: () => {
      if (!this.isOpen) return;
      this.offerNext();
      this.setTimer();
    },
  });

  override initPanel(): void {
    super.initPanel();
    this._ui.btnClose.label = "确定";
  }

  override preOpen(): void {
    super.preOpen();
    this.offerNext();
  }

  private offerNext(): void {
    SysRef.combatInfoManager.challenge.showOn(this._ui.btnConfirm, "继续挑战");
  }

  override afterOpen(): void {
    this._goesOn = false;
    super.afterOpen();
  }

  /** Only the first stages don't wait for the player. He is reminded of rewards that he would pass by, or told what comes. */
  override setTimer(): void {
    const { stageTpl } = SysRef.combatInfoManager;
    const cleared = stageTpl && QueryTools.findTpl(stageTpl.id - 1, "mydb_maoxianfuben_tbl");
    const { labCloseCD, btnConfirm } = this._ui;
    if (cleared?.jump) super.setTimer();
    else if (RDBinder.tipType(RDType.STAGE_RWD)) labCloseCD.text = "有通关奖励可领取";
    else labCloseCD.text = stageTpl?.power && !btnConfirm.disabled ? `下一首领推荐战力 ${stageTpl.power}` : "";
  }

  override mouse_click(event: ClickEvent): void {
    if (event.target === this._ui.btnConfirm) {
      this._goesOn = true;
      SysRef.combatInfoManager.reqChlgBoss();
    }
    super.mouse_click(event);
  }

  protected override giveBack(field: CombatFieldBase): void {
    if (!this._goesOn && returnBehind(field)) return;
    const wasOpen = field.isOpen;
    if (this._goesOn) field.open2Combat = wasOpen;
    field.checkCloseFieldRelative(false);
    if (wasOpen && !this._goesOn) SysRef.funEntranceManager.changeUI2CombatMode();
  }
}
