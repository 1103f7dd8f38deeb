import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { pbQueryFightResultRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { InsInfo } from "../combat/InsTpl";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { MapActType } from "../Others/MapActType";
import { BuffPanel } from "./BuffPanel";
import { BuffRwdPanel } from "./BuffRwdPanel";
import { EndlessCmd } from "./EndlessCmd";

const { EC_SUCC, EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY } = pbQueryFightResultRet;
const outcomes: readonly number[] = [EC_SUCC, EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY];

/** The battles of the endless trial, which follow each other until one is lost. */
export class EndlessPracField extends CombatFieldBase {
  private _earned: readonly ItemInfo[] = [];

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

  override handleChlgRet({ thecode, win, items }: netData.pbQueryFightResultRet, { id, mapActType }: InsInfo): void {
    // whoever has only lost his line was told that his run waits, and is still in it if the server knows his battle
    if (outcomes.includes(thecode)) SysRef.endlessPractice.forgetLeftRun();
    switch (thecode) {
      case EC_SUCC:
        this._earned = ItemTool.querySrvItems(items);
        SendMsgTools.dropGains();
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

  /** What the run has brought is shown when the player has left it. */
  override checkCloseFieldRelative(openEndPanel?: boolean): void {
    // a lost line leads away from the choice of a blessing, which comes again
    BuffPanel.getMe().pass = true;
    super.checkCloseFieldRelative(openEndPanel);
    const { _earned: earned } = this;
    this._earned = [];
    if (earned.length) SysRef.endlessPractice.onceThere(() => ItemGetPanel.getMe().showPanel(earned));
  }
}

provideManager("endlessPracField", EndlessPracField);
