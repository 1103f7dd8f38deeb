import { guard } from "#engine/report";
import type { Bundle } from "./Bundle";
import { BundleStates } from "./BundleStates";
import type { FrameworkAbstract } from "./FrameworkAbstract";
import { FrameworkEvent } from "./FrameworkEvent";
import type { IFrameworkHandler } from "./IFrameworkHandler";
import type { IQuestQueue } from "./IQuestQueue";
import type { Leader } from "./Leader";
import type { TotemNotice } from "./TotemNotice";
import { TotemNoticeController } from "./TotemNoticeController";

/** Knows the leader of each totem, brings it the totem's notices and updates it. */
export class TotemManager implements IFrameworkHandler, IQuestQueue {
  /** Leaders by totem, in the order in which the totems got one. */
  readonly leaders = new Map<string, Leader>();

  /** Every leader that was reported for a totem, the highest first. */
  private _totemLeaders = new Map<string, Leader[]>();
  /** Bundles of each totem that were not reported yet. */
  private _totemsReady = new Map<string, string[]>();
  private _nonFollowers: Bundle[] = [];
  private _totemAlreadyActived = false;
  private _controller = new TotemNoticeController();

  constructor(private readonly _framework: FrameworkAbstract) {}

  frameworkHandle(event: FrameworkEvent): void {
    if (event.type === FrameworkEvent.START) this.buildTotems();
  }

  /** True once every bundle was reported; notices wait until then. */
  isTotemAlreadyActived(): boolean {
    return this._totemAlreadyActived;
  }

  getLeaderByTotem(totem: string): Leader | undefined {
    return this.leaders.get(totem);
  }

  /** Gives no list: whoever wants a leader names his totem. */
  getLeaders(): void {}

  getTotemBySymbolic(symbolicName: string): string | undefined {
    return this._framework.symbolics.get(symbolicName)?.totem;
  }

  // ---- building the totems

  private buildTotems(): void {
    this.logger.info("系统启动中，建立图腾。挂起所有事务。");
    this._framework.suspend();
    this._totemAlreadyActived = false;
    for (const [name, { totem }] of this._framework.symbolics) {
      const waiting = this._totemsReady.get(totem);
      if (waiting) waiting.push(name);
      else this._totemsReady.set(totem, [name]);
    }
  }

  /** Gives an active bundle its place in its totem. */
  updateTotemBundles(totem: string, bundleId: number): void {
    const bundle = this._framework.bundleManager.getBundleById(bundleId);
    if (!bundle) return;
    if (bundle.isLeader()) this.addLeader(totem, bundle);
    else this.addFollower(totem, bundle);
    const waiting = this._totemsReady.get(totem) ?? [];
    const place = waiting.indexOf(bundle.getSymbolicName());
    if (place >= 0) waiting.splice(place, 1);
    this.checkTotemReady();
  }

  /** Lets the system run once no totem waits for a bundle. */
  private checkTotemReady(): void {
    for (const [totem, waiting] of this._totemsReady) {
      if (waiting.length > 0) return;
      this._totemsReady.delete(totem);
      this.logger.debug(`图腾[${totem}]已创建完成！`);
      if (!this.leaders.has(totem)) this.logger.info(`图腾[${totem}]没有Leader！`);
    }
    this._totemAlreadyActived = true;
    this.logger.info("图腾群族准备完成，系统开始运行。");
    this._framework.resume();
  }

  private addLeader(totem: string, leader: Leader): void {
    const known = this._totemLeaders.get(totem) ?? [];
    if (!known.includes(leader)) {
      const all = [...known, leader].sort((a, b) => b.getLevel() - a.getLevel());
      this._totemLeaders.set(totem, all);
    }
    this.changeTotemLeader(totem, leader);
  }

  private addFollower(totem: string, bundle: Bundle): void {
    const leader = this.leaders.get(totem);
    if (!leader) {
      this._nonFollowers.push(bundle);
      return;
    }
    leader.addFollower(bundle);
    for (const name of bundle.getNoticeList()) this.registerNotice(name, totem);
  }

  /** Makes a bundle the leader of its totem, unless a living one of its level or higher leads it. */
  changeTotemLeader(totem: string, leader: Leader): void {
    const before = this.leaders.get(totem);
    if (before === leader || (before && !before.isDead() && before.getLevel() >= leader.getLevel())) return;
    this.leaders.set(totem, leader);
    if (before) {
      this.logger.debug(`图腾leader改变[${totem}(from:${rankOf(before)} ,to:${rankOf(leader)})]`);
      this.removeRegistrations(totem, before);
      for (const follower of before.getFollowers()) leader.addFollower(before.removeFollower(follower));
    } else {
      this.logger.debug(`图腾leader设置[${totem}(to:${rankOf(leader)})]`);
      for (const bundle of this._nonFollowers) if (bundle.getTotem() === totem) leader.addFollower(bundle);
      this._nonFollowers = this._nonFollowers.filter(bundle => bundle.getTotem() !== totem);
    }
    this.makeRegistrations(totem, leader);
  }

  private makeRegistrations(totem: string, leader: Leader): void {
    const { bundleManager } = this._framework;
    for (const name of leader.getNoticeList()) this.registerNotice(name, totem);
    for (const { alias, service } of leader.getServiceList()) {
      bundleManager.registerService(alias, service, leader.getBundleID());
    }
  }

  private removeRegistrations(totem: string, leader: Leader): void {
    for (const name of leader.getNoticeList()) this.removeNotice(name, totem);
    for (const { alias, service } of leader.getServiceList()) {
      this._framework.bundleManager.removeService(alias, service);
    }
  }

  // ---- notices

  registerNotice(name: string, totem: string): void {
    const known = this._controller.hasListener(name, totem);
    this.logger.debug(`${known ? "重复注册消息接收！" : "注册接收消息"}[${name}->${totem}]`);
    if (!known) this._controller.addServiceListener(name, totem);
  }

  removeNotice(name: string, totem: string): void {
    if (!this._controller.hasListener(name, totem)) return;
    this.logger.debug(`删除接收消息[${name}->${totem}]`);
    this._controller.removeServiceListener(name, totem);
  }

  /** A notice of level 0 is delivered at once, any other in its turn. */
  sendTotemNotice(notice: TotemNotice): void {
    if (notice.getLevel() === 0) this.executeNotice(notice);
    else this._controller.pushNotice(notice);
  }

  /** Forgets the waiting notices with this tag of their sender. */
  dropNotices(type: string): void {
    this._controller.dropNotices(type);
  }

  get queueLen(): number {
    return this._controller.queueLen;
  }

  /** Delivers the oldest notice. */
  nextQueue(): void {
    const notice = this._totemAlreadyActived ? this._controller.nextQueue() : undefined;
    if (notice) this.executeNotice(notice);
  }

  /** Brings a notice to every totem that registered its name, also to those that do so meanwhile. */
  executeNotice(notice: TotemNotice): void {
    for (const totem of this._controller.getNoticeListener(notice.getName())) {
      const leader = this.leaders.get(totem);
      if (leader) guard(leader, leader.execute, notice);
    }
  }

  // ---- updates

  updateLeaders(): void {
    for (const leader of this.leaders.values()) this.updateLeader(leader);
  }

  /** Updates an active leader; the next one of its totem takes the place of a dead one. */
  updateLeader(leader: Leader): void {
    if (leader.getState() === BundleStates.ACTIVE) return guard(leader, leader.update);
    if (!leader.isDead()) return;
    const totem = leader.getTotem();
    const next = this._totemLeaders.get(totem)?.find(other => !other.isDead());
    if (!next) return this.killTotem(totem);
    this.changeTotemLeader(totem, next);
    this.updateLeader(next);
  }

  /** Forgets a totem that nobody leads any more. */
  killTotem(totem: string): void {
    this.leaders.delete(totem);
    for (const name of this._controller.getTotemListens(totem)) this._controller.removeServiceListener(name, totem);
  }

  private get logger() {
    return this._framework.logger;
  }
}

const rankOf = (leader: Leader): string => `${leader.getBundleID()}?${leader.getLevel()}`;
