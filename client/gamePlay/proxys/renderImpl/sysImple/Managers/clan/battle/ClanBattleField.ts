import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import { ChlgFailPanel } from "../../combat/result/ChlgFailPanel";
import { ItemGetPanel } from "../../item/ItemGetPanel";
import { ItemTool } from "../../item/ItemTool";
import { MapActType } from "../../Others/MapActType";
import { CBInfoType } from "./CBInfoType";
import { ChlgSucRetPanel } from "./ChlgSucRetPanel";

const KIND = MapActType.CLAN_BATTLE;

/** The fights of the guild war. Their results come with their records, and all of them lead back to the battlefield. */
export class ClanBattleField extends CombatFieldBase {
  private _isUnseen = false;

  override initManager(): void {
    SysRef.combatChlgManager.registerChlgField(KIND, this);
    SysRef.combatChlgManager.registerChlgRetListener(KIND, this, this.handleChlgRet);
  }

  /** Ends a fight that the player has left, because he begins another one. Only what it has brought is told. */
  endUnseen(gains: readonly netData.stBaseItemInfo[]): void {
    if (!this._chlgInfo) return;
    this._isUnseen = true;
    this.checkFinishChlg();
    this._isUnseen = false;
    for (const gain of ItemTool.querySrvItems(gains)) SendMsgTools.messageItem(gain);
  }

  protected override finishChlg(noClearing = false): void {
    const { isRecorded } = this;
    const { win } = this._chlgInfo!;
    const { id } = this._insTpl!;
    super.finishChlg(noClearing);
    if (isRecorded || this._isUnseen) return;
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
