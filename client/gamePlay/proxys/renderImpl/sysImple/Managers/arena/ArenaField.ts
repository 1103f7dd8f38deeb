import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import { MapActType } from "../Others/MapActType";
import { ArenaCmd } from "./ArenaCmd";
import { QueryType } from "./QueryType";

/** From this round on blows grow stronger, which the screen tells. */
const LONG_FIGHT = 10;

/** The battles of the arena. */
export class ArenaField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(MapActType.ARENA, this);
    this.endOpenPanel = SysRef.arenaManager;
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.imgTipArena.visible = this.curRound > LONG_FIGHT;
  }

  protected override handleChlgFinish(): void {
    if (this._ui) this._ui.imgTipArena.visible = false;
    // replays are asked for in the records
    if (this.isReplay) this.sendRpcNotice(ArenaCmd.REQ_ARENA_INFO, { querytype: QueryType.REQ_LOG });
  }

  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    if (SysRef.combatChlgManager.curField === this) super.checkCloseFieldRelative(openEndPanel);
  }
}

provideManager("arenaField", ArenaField);
