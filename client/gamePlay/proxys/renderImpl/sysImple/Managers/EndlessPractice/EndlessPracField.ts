import { pbQueryFightResultRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { MapActType } from "../Others/MapActType";
import { BuffPanel } from "./BuffPanel";
import { BuffRwdPanel } from "./BuffRwdPanel";
import { EndlessCmd } from "./EndlessCmd";

const { EC_SUCC, EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY } = pbQueryFightResultRet;

/** The battles of the endless trial, which follow each other until one is lost. */
export class EndlessPracField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager, endlessPractice } = SysRef;
    combatChlgManager.registerChlgField(MapActType.ENDLESS_PRACTICE, this);
    combatChlgManager.registerChlgRetListener(MapActType.ENDLESS_PRACTICE, this, this.handleChlgRet);
    this.endOpenPanel = endlessPractice;
  }

  // ---- what the floors have brought stands over the battle

  override afterOpen(): void {
    super.afterOpen();
    BuffRwdPanel.getMe().openMe();
  }

  protected override handleChlgStart(): void {
    BuffRwdPanel.getMe().closeMe();
  }

  override readyGo(): void {
    super.readyGo();
    if (this.isOpen) BuffRwdPanel.getMe().openMe();
  }

  // ---- the way on

  override handleChlgRet({ thecode, win }: netData.pbQueryFightResultRet, { id, mapActType }: InsInfo): void {
    switch (thecode) {
      case EC_SUCC:
        SysRef.funEntranceManager.tipEndless(false);
        if (win) this.checkCloseFieldRelative();
        else ChlgFailPanel.getMe().showPanel(mapActType, id);
        return;
      case EC_SUCC_NO_UI:
        this.open2Combat = false;
        return this.sendRpcNotice(EndlessCmd.REQ_ENTER);
      case EC_SUCC_BUFF:
        return this.sendRpcNotice(EndlessCmd.RET_BUFF_LIST);
      case EC_OTHERDAY:
        BuffPanel.getMe().pass = true;
        BuffPanel.getMe().closeMe();
        ChlgFailPanel.getMe().endlessPassDay();
    }
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    endlessPracField: EndlessPracField;
  }
}
provideManager("endlessPracField", EndlessPracField);
