import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { guard } from "#engine/report";
import { provideManager, SysRef } from "#sys/SysRef";
import { hearing, ManagerBase } from "../ManagerBase";
import { MapActType } from "../Others/MapActType";
import { MapSwitchTool } from "../Others/MapSwitchTool";
import { showOpened } from "./locks";
import { type FuncRow, findObstacle } from "./obstacles";

const TABLE = "mydb_FunctionOpen_tbl";

/**
 * Tells which functions of the game are open for the player, and why the others are not. It notices when one opens: then
 * the listeners of that function run, and its guide starts.
 */
export class FuncOpenManager extends ManagerBase {
  /** Every function of the table, and whether it has been open. */
  private _sysDatas: { tpl: FuncRow; opened: boolean }[] = [];
  private readonly _openCB = new Map<number, Set<() => void>>();
  private _conditionInited = false;
  /** The guide that waits until the player is in the town without another one; 0 for none. */
  private _awaitSysGuide = 0;
  // not a number until the server has told them
  private _level = Number.NaN;
  private _vipLevel = Number.NaN;

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.readTable(),
    [DAY_CHANGED]: () => this.checkAllSysOpenState(),
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: ({ dwLevel }: { dwLevel: number }) => this.learn("_level", dwLevel),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.learn("_level", world.data.wealth.level),
    [UINotice.VIP_LEV_CHANGE]: () => this.learn("_vipLevel", MyLogicData.VipLev),
    worldlevchanged: () => this.checkAllSysOpenState(),
  });

  private readTable(): void {
    this._sysDatas = (QueryTools.getTplList(TABLE) ?? []).map(tpl => ({ tpl, opened: false }));
  }

  // ---- questions

  /** Whether the player's level is known; until then every function counts as closed. */
  get conditionInited(): boolean {
    return this._conditionInited;
  }

  /** Whether a function is open. */
  sysAvailable(functionId: number): boolean {
    return this._conditionInited && !this.findObstacle(functionId, MyLogicData.VipLev);
  }

  /** Whether the player may enter a function now; he is told why not. */
  panelCanOpen(functionId: number, tell = true): boolean {
    const obstacle = this.findObstacle(functionId);
    if (obstacle && tell) SendMsgTools.message(obstacle.message);
    return !obstacle;
  }

  /** The text for the lock on a function's entrance; empty when it has none. */
  panelOpenDesc(functionId: number): string {
    return this.findObstacle(functionId)?.label ?? "";
  }

  /** A function that the table doesn't name is always open. */
  private findObstacle(functionId: number, vip = this._vipLevel) {
    const row = QueryTools.findTpl(functionId, TABLE);
    return row && findObstacle(row, { level: this._level, vip });
  }

  // ---- functions that open

  /** Calls back whenever a function opens in the course of play. */
  registerFunOpenListener(functionId: number, opened: () => void): void {
    const listeners = this._openCB.get(functionId);
    if (listeners) listeners.add(opened);
    else this._openCB.set(functionId, new Set([opened]));
  }

  private learn(what: "_level" | "_vipLevel", value: number): void {
    if (value === this[what]) return;
    this[what] = value;
    if (this._conditionInited) this.checkAllSysOpenState();
    else this.initCondition();
  }

  /** What is open at the start opens without a guide. */
  private initCondition(): void {
    if (Number.isNaN(this._level)) return;
    this._conditionInited = true;
    ACGRender.proxy?.commandHandler(UINotice.FUNC_CONDITION_INITED);
    for (const state of this._sysDatas) state.opened = this.sysAvailable(state.tpl.funcID);
    showOpened();
  }

  private checkAllSysOpenState(): void {
    showOpened();
    for (const state of this._sysDatas) {
      if (state.opened) continue;
      const { funcID, idAfterOpen } = state.tpl;
      state.opened = this.sysAvailable(funcID);
      if (!state.opened) continue;
      for (const opened of this._openCB.get(funcID) ?? []) guard(undefined, opened);
      if (idAfterOpen) this.checkGuideSys(idAfterOpen);
    }
  }

  // ---- the guides of new functions

  private checkGuideSys(guide: number): void {
    if (this.canRunSysGuide()) SysRef.guideManager?.pushGuide(guide);
    else this._awaitSysGuide = guide;
  }

  /** Starts the guide that waits, if it may start now. */
  checkAwaitSysGuide(): void {
    const guide = this._awaitSysGuide;
    if (!guide || !this.canRunSysGuide()) return;
    this._awaitSysGuide = 0;
    SysRef.guideManager?.pushGuide(guide);
  }

  private canRunSysGuide(): boolean {
    return MapSwitchTool.isInAct(MapActType.MAIN_TOWN) && !SysRef.guideManager?.curGuide?.isSysGuide;
  }
}

provideManager("funcopenManager", FuncOpenManager);
