import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { pbFightRecordOperate } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { ChlgBookRecsTip } from "../chlgBook/ChlgBookRecsTip";
import type { FightRecord } from "../combat/FightRecord";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { ManagerBase } from "../ManagerBase";
import { tellToCome } from "../Others/enter";
import { OperType } from "./OperType";
import { VideoCmd } from "./VideoCmd";

type Replay = Omit<netData.pbFightRecordReplay, "fightrecord"> & { fightrecord: FightRecord };

/** These play as if the fight were the player's own, and bring him back to where he asked for it. */
const returning: readonly number[] = [
  ...[OperType.CHAT, OperType.KINGROAD, OperType.CHLGBOOK],
  ...[OperType.LADDER, OperType.CS_CHAPION],
];

/** Fetches the records of old fights for all who show them. */
export class VideoManager extends ManagerBase {
  /** Where the last replay was asked for, a value of `OperType`. */
  private _operType: number = OperType.STATUS;
  private _waitRet = false;

  /** What the player opens again after a battle that was asked for there. */
  private readonly _origins: { readonly [operType: number]: () => void } = {
    [OperType.CHAT]: () => SysRef.chatManager.openMe(),
    [OperType.KINGROAD]: () => SysRef.krManager?.openMe(),
    [OperType.CHLGBOOK]: () => {
      SysRef.chlgBookManager.openMe();
      ChlgBookRecsTip.getMe().openMe();
    },
    [OperType.LADDER]: () => SysRef.ladderManager?.openMe(),
    [OperType.CS_CHAPION]: () => SysRef.csChapion?.openMe(),
  };

  override getNoticeList(): string[] {
    return [VideoCmd.RET_REPLAY, VideoCmd.RET_OPER];
  }

  override exeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case VideoCmd.RET_REPLAY:
        return this.play(notice.getBody());
      default:
        SendMsgTools.msgByOper(VideoCmd.RET_OPER, notice.getBody<netData.pbFightRecordOptRet>().errcode);
    }
  }

  /** The hall with everybody's fights is still to come. */
  override beforeOpen(): boolean {
    return tellToCome();
  }

  /** Asks for a fight of a `FightType`; `operType` says where. */
  replay(fightresulttype: number, recordindex: number, operType: number): void {
    this._waitRet = true;
    this._operType = operType;
    const opttype = pbFightRecordOperate.FROT_REPLAY;
    this.sendRpcNotice(VideoCmd.REQ_OPER, { opttype, fightresulttype, recordindex });
  }

  private play({ errcode, forcereplay, fightrecord }: Replay): void {
    if (!this._waitRet && !forcereplay) return;
    this._waitRet = false;
    if (errcode) return;
    const { combatChlgManager } = SysRef;
    const { _operType: operType } = this;
    if (forcereplay) combatChlgManager.handleChlgCombat(fightrecord, true);
    else if (operType === OperType.STATUS) CombatStatisticsPanel.getMe().showStatistics(fightrecord);
    else if (returning.includes(operType)) combatChlgManager.handleChlgCombat(fightrecord, false, operType);
    else combatChlgManager.handleChlgCombat(fightrecord, true);
  }

  /** Asks for a fight that a feature keeps; the arena plays it as soon as it comes. */
  watch(index: number): void {
    this.sendRpcNotice(VideoCmd.REQ_RECORD, { index });
  }

  /** A battle has ended that was asked for somewhere. */
  handleVideo(operType: number): void {
    const open = this._origins[operType];
    if (!open) return;
    SysRef.funEntranceManager.changeUI2HomeMode();
    open();
  }
}

provideManager("videoManager", VideoManager);
