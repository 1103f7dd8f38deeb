/*
 * Takes the notices for the player's state and passes each on by its name. The loaded game-play
 * code makes the logic proxy, the server's readiness is answered with the client's, and statistics
 * go out over HTTP. Whatever else comes is looked up in the handlers table and given to the proxy;
 * until the proxy exists, such messages are dropped. The table's keys are also part of the list of
 * notices that the leader asks for, so a new server message needs just one entry there.
 */
import { CLIENT_READY, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { LogicProxy } from "#client/gamePlay/proxys/logicImpl/LogicProxy";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { create } from "#engine/create";
import { device } from "#engine/host/device";
import { Global } from "../bootstrap/Global";
import { LoginInfo } from "../login/business/LoginInfo";
import { HttpTest } from "./statistics/HttpTest";
import { HttpTestValue } from "./statistics/HttpTestValue";

/** What a sender tells of an event. */
export interface StatisticsEvent {
  event: number;
  level?: string | number;
  param1?: string | number;
}

/**
 * Only the type of the proxy is imported here. The class itself is found by name at run time, once
 * its code has loaded.
 */
type ProxyClass = new (leader: LogicLeader, context: BundleContextAbstract) => LogicProxy;

const GAME_PLAY_LOADED = "gamePlayLoaded";
const THROW_STATISTICS = "throwStatistics";

/** What the proxy does with each message of the server. */
const handlers: { [message: string]: (logic: LogicProxy, notice: TotemNotice) => void } = {
  "2.15": (logic, notice) => logic.role.handleFeatureBack(notice.getBody()),
  "2.10": (logic, notice) => logic.role.handleAbilityChange(notice.getBody()),
  "2.12": (logic, notice) => logic.role.handleBaseAttrChange(notice.getBody()),
  "2.2": (logic, notice) => logic.role.handleWealthChange(notice.getBody()),
  "2.3": (logic, notice) => logic.role.handleVipLevChange(notice.getBody()),
  "2.13": (logic, notice) => logic.role.parseSrvData(notice.getBody()),
  // The day change is handled without looking at the notice's body.
  [DAY_CHANGED]: logic => logic.role.handleDayChange(),
  "3.3": (logic, notice) => logic.items.handleBagInit(notice.getBody()),
  "3.14": (logic, notice) => logic.items.handleBagSlotsChange(notice.getBody()),
  "3.1": (logic, notice) => logic.items.handleItemDel(notice.getBody()),
  "3.2": (logic, notice) => logic.items.handleItemUpdate(notice.getBody()),
};

/**
 * Leads the bundle that owns the player's state. It hears the server's messages before any screen does, so that a screen
 * finds the player's data up to date.
 */
export class LogicLeader extends Leader {
  /**
   * Static, so all leaders of this class share one proxy, and another gamePlayLoaded replaces it
   * for all of them.
   */
  private static _logicProxy: LogicProxy | null = null;

  /** Made when the game-play code has loaded. */
  get logic(): LogicProxy | null {
    return LogicLeader._logicProxy;
  }

  override getLeaderNoticeList(): readonly string[] {
    return [GAME_PLAY_LOADED, SERVER_READY, THROW_STATISTICS, ...Object.keys(handlers)];
  }

  override execute(notice: TotemNotice): void {
    const name = notice.getName();
    this.logger.debug(`execute: logic${name}`);
    if (name === GAME_PLAY_LOADED) this.createProxy();
    else if (name === SERVER_READY) ACGRender.net?.checkSendSes2Srv(CLIENT_READY);
    else if (name === THROW_STATISTICS) this.throwStatistics(notice.getBody());
    else if (this.logic) handlers[name]?.(this.logic, notice);
  }

  private createProxy(): void {
    const LogicProxy = findClass("gamePlay.proxys.logicImpl.LogicProxy") as unknown as ProxyClass;
    LogicLeader._logicProxy = create(LogicProxy, this, this.context);
  }

  /** Commands of the map bundle. */
  handleMapCommand(name: string, body?: unknown): void {
    // A command that comes before the proxy exists is dropped without a word; the same holds for
    // the screens' commands.
    this.logic?.handleMapCommand(name, body);
  }

  /** Commands of the screens. */
  handleUICommand(name: string, body?: unknown): void {
    this.logic?.handleUICommand(name, body);
  }

  getContext(): BundleContextAbstract {
    return this.context;
  }

  /** Reports a step on the player's road into the game. */
  throwStatistics({ event, level, param1 }: StatisticsEvent): void {
    this.logger.debug(`[发送事件]：${event}`);
    // The event is already in the log by now, so it can be seen there even where no address is
    // set.
    if (!GameArgs.statisticsURL) return;
    const value = new HttpTestValue();
    value.platform = Global.CVER;
    value.event = event;
    // An empty text and 0 become "0" just as a missing level does, while -3 stays -3.
    value.level = level || "0";
    value.qid = LoginInfo.qidWithOS;
    value.server = LoginInfo.srvCfg?.id ?? "0";
    // Events from before the proxy was made report 0 frames.
    value.fps = this.logic?.fps ?? 0;
    // The order of the names decides when several hold: with both ios and wp true, ios is told. If
    // none holds, it is "unknown".
    value.os = firstOf({ pc: device.pc, ios: device.iOS, wp: device.windowsPhone, android: device.android });
    value.browser = firstOf({
      safari: device.safari,
      weixin: device.weixin,
      qq: device.qqBrowser,
      mqq: device.mqqBrowser,
    });
    value.inviter = LoginInfo.inviter;
    value.param1 = param1 ?? "";
    new HttpTest(value).send();
  }
}

/** The name of the first that holds. */
const firstOf = (names: { [name: string]: boolean }) => Object.keys(names).find(name => names[name]) ?? "unknown";
