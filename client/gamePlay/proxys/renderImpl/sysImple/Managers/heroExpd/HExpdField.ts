import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { FightRecord } from "../combat/FightRecord";
import { GameAction } from "../Others/GameAction";
import { MapActType } from "../Others/MapActType";
import { HExpdStagePanel } from "./HExpdStagePanel";
import { HeroExpdCmd } from "./HeroExpdCmd";

const ENTRANCE = 47;

/** The battles of the hero expedition. */
export class HExpdField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.HERO_EXPEDITION, this);
    combatChlgManager.registerChlgRetListener(MapActType.HERO_EXPEDITION, this, this.handleChlgRet);
    // it may have ended with the day, and another one begins with its difficulty
    this.endOpenPanel = { openMe: () => GameAction.doAction(ENTRANCE) };
  }

  override setCombatInfo(record: FightRecord, instance: RowIn<"mydb_fightins_tbl">, isReplay: boolean): void {
    HExpdStagePanel.getMe().closeMe();
    SysRef.advFmtManager.closeMe();
    super.setCombatInfo(record, instance, isReplay);
  }

  /** Whoever has skipped the battle is on the map already, which has changed. */
  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    if (SysRef.heroExpdManager.isOpen) this.sendRpcNotice(HeroExpdCmd.REQ_UPDATE_INFO);
    super.checkCloseFieldRelative(openEndPanel);
  }
}

provideManager("heroExpdField", HExpdField);
