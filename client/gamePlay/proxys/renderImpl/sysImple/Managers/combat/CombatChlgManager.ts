import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { Logger } from "#client/vudra/tools/log/Logger";
import { page } from "#engine/host/page";
import { pbQueryFightResultRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { hearing, ManagerBase } from "../ManagerBase";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { SkillTpl } from "../skill/SkillTpl";
import { StatusTpl } from "../skill/StatusTpl";
import { battleKind } from "./battleKinds";
import { CombatCmd } from "./CombatCmd";
import type { CombatFieldBase } from "./CombatFieldBase";
import type { FightRecord } from "./FightRecord";
import { InsTpl } from "./InsTpl";

type Instance = RowIn<"mydb_fightins_tbl">;
type ResultListener = (result: netData.pbQueryFightResultRet, instance: Instance) => void;
type RecordListener = (record: FightRecord, instance: Instance, isReplay: boolean, video: number) => void;

/** Codes of "7.13" after which the endless trial goes on by itself, and others may tell their result elsewhere. */
const { EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY } = pbQueryFightResultRet;
const furtherCodes: readonly number[] = [EC_SUCC_NO_UI, EC_SUCC_BUFF, EC_OTHERDAY];

/** Brings each fight record to the battle screen of its kind, and each result to those who want it. */
export class CombatChlgManager extends ManagerBase {
  private readonly _fields = new Map<number, CombatFieldBase>();
  private readonly _resultListeners = new Map<number, ResultListener[]>();
  private readonly _recordListeners = new Map<number, RecordListener[]>();

  protected override readonly hears = hearing({
    [CombatCmd.INFO_COMBAT]: body => this.handleChlgCombat(body),
    [CombatCmd.INFO_CHLG_RET]: body => this.handleChlgRet(body),
    [SERVER_READY]: () => {
      // a result that was asked for on a lost line doesn't come any more
      this.leaveEmptyField();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_fightins_tbl", InsTpl);
    this.registerTplParser("mydb_skillinfo_tbl", SkillTpl);
    this.registerTplParser("mydb_status_tbl", StatusTpl);
  }

  // ---- for the features, by `MapActType`

  /** Lets a screen play the records of a kind. */
  registerChlgField(kind: number, field: CombatFieldBase): void {
    if (this._fields.has(kind)) throw new Error(`副本类型${kind}已拥有战场处理者`);
    this._fields.set(kind, field);
  }

  registerChlgRetListener(kind: number, owner: unknown, handler?: ResultListener): void {
    listen(this._resultListeners, kind, handler?.bind(owner));
  }

  registerChlgCombatListener(kind: number, owner: unknown, handler?: RecordListener): void {
    listen(this._recordListeners, kind, handler?.bind(owner));
  }

  getFieldByType(kind: number): CombatFieldBase | undefined {
    return this._fields.get(kind);
  }

  /** The battle screen that the player is in. */
  get curField(): CombatFieldBase | undefined {
    return this._fields.get(MapSwitchTool.mapActID);
  }

  // ---- records

  /**
   * Plays a record.
   * @param video what the replay hall wants with it; the hall goes on when it has ended
   */
  handleChlgCombat(record: FightRecord, isReplay = false, video = 0): void {
    if (!record.rounds.length) return page.alert("战斗处理出错，回合数为0");
    const instance = QueryTools.findTpl(record.insid, "mydb_fightins_tbl");
    if (!instance) {
      Logger.getMe().error(`副本表中找不到id:${record.insid}的副本`, this);
      return SendMsgTools.message("找不到这场战斗的副本");
    }
    const kind = instance.mapActType;
    const field = this._fields.get(kind);
    const { isArena, isLaidOutAnew } = battleKind(kind);
    if (field) {
      field.checkFinishChlg();
      field.setCombatInfo(record, instance, isReplay, isArena, video);
      // whoever asks for an old fight wants to see it
      if (isReplay || video) SysRef.funEntranceManager.changeUI2CombatMode(field);
      else this.begin(field, isArena && SysRef.arenaManager.skip);
      if (isLaidOutAnew) ACGRender._this?.logicCommandHandler(UINotice.MAP_CHANGE);
    }
    for (const hear of this._recordListeners.get(kind) ?? []) hear(record, instance, isReplay, video);
  }

  private begin(field: CombatFieldBase, skips: boolean): void {
    if (skips || field.finishAtStart) field.checkFinishChlg(true);
    else if (!field.open2Combat && field.uiLoader?.view) field.startChlgCombat();
    else SysRef.funEntranceManager.changeUI2CombatMode(field);
  }

  // ---- results

  handleChlgRet(result: netData.pbQueryFightResultRet): void {
    const { thecode, insid } = result;
    SendMsgTools.msgByOper(CombatCmd.INFO_CHLG_RET, thecode);
    const instance = insid ? QueryTools.findTpl(insid, "mydb_fightins_tbl") : undefined;
    if (!instance) return this.leaveEmptyField();
    const { mapActType: kind } = instance;
    const listeners = this._resultListeners.get(kind);
    for (const hear of listeners ?? []) hear(result, instance);
    const goesOn = furtherCodes.includes(thecode) && (kind === MapActType.ENDLESS_PRACTICE || !listeners);
    if (thecode && !goesOn) this.leaveEmptyField();
  }

  /** No result screen comes that would lead the player back. */
  leaveEmptyField(): void {
    const { curField } = this;
    if (curField && !curField.combating && !UIStage.getInstance().tellsResult) curField.checkCloseFieldRelative();
  }
}

function listen<Listener>(listeners: Map<number, Listener[]>, kind: number, listener?: Listener): void {
  if (!listener) return;
  const known = listeners.get(kind);
  if (known) known.push(listener);
  else listeners.set(kind, [listener]);
}

provideManager("combatChlgManager", CombatChlgManager);
