import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { ChlgFailPanel } from "../../combat/result/ChlgFailPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { MapActType } from "../../Others/MapActType";
import { CBInfoType } from "./CBInfoType";
import { ChlgSucRetPanel } from "./ChlgSucRetPanel";

const KIND = MapActType.CLAN_BATTLE;

/** The fights of the guild war. Their results come with their records, and all of them lead back to the battlefield. */
export class ClanBattleField extends CombatFieldBase {
  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(KIND, this);
    SysRef.combatChlgManager.registerChlgRetListener(KIND, this, this.handleChlgRet);
  }

  protected override finishChlg(noClearing = false): void {
    const { isReplay } = this;
    const { win } = this._chlgInfo!;
    const { id } = this._insTpl!;
    super.finishChlg(noClearing);
    if (isReplay) return;
    const tellResult = (): void => {
      if (win) ChlgSucRetPanel.getMe().showInfo(0, 0, 0, [], id, KIND);
      else ChlgFailPanel.getMe().showPanel(KIND, id);
    };
    const { lastChlgRwds } = SysRef.clanBattleManager;
    // one would cover the other
    if (lastChlgRwds.length) ItemGetPanel.getMe().showPanel(lastChlgRwds, { close: tellResult });
    else tellResult();
  }

  override checkCloseFieldRelative(openEndPanel = true): void {
    const isHere = SysRef.combatChlgManager.curField === this;
    if (isHere) SysRef.funEntranceManager.changeUI2HomeMode();
    if (isHere || openEndPanel) SysRef.clanBattleManager.reqUIInfo(CBInfoType.BATTLE);
  }
}

provideManager("clanBattleField", ClanBattleField);
