/*
 * Runs the ladder's battles and decides what follows their end. A fight with a waiting result
 * shows its message and the result window; a replay, or a fight without a result, just closes.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";
import { LadderCmd } from "./LadderCmd";
import { LadderRetPanel } from "./LadderRetPanel";

/** The battles of the ladder. Their results have come with their records. */
export class LadderField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.LADDER, this);
    this.endOpenPanel = SysRef.ladderManager;
  }

  protected override handleChlgFinish(): void {
    const { fightResult: result } = SysRef.ladderManager;
    if (this.isReplay || !result) return this.checkCloseFieldRelative();
    SendMsgTools.msgByOper(LadderCmd.RET_CHA, result.thecode);
    LadderRetPanel.getMe().showPanel(result);
  }

  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    // The call may come while another field is the current one, and then it must not close
    // anything here.
    if (SysRef.combatChlgManager.curField === this) super.checkCloseFieldRelative(openEndPanel);
  }
}

provideManager("ladderField", LadderField);
