import { Bundle } from "./Bundle";
import type { BundleContextAbstract } from "./BundleContextAbstract";
import { BundleEvent } from "./BundleEvent";
import { Caster } from "./Caster";
import type { IBundleHandler } from "./IBundleHandler";
import type { ILeaderHandler } from "./ILeaderHandler";
import { LeaderEvent } from "./LeaderEvent";
import type { Service } from "./MethodTree";
import { TotemNotice } from "./TotemNotice";

/** The bundle that speaks for its totem: it takes the totem's notices and is updated every 30 ms. Made by `create`. */
export abstract class Leader extends Bundle implements IBundleHandler {
  private _ownNotices: readonly string[] = [];
  private _ownServices: readonly Service[] = [];
  private _totemNotices: string[] = [];
  private _totemServices: Service[] = [];

  /** Other bundles of the totem, and which of them take each notice. */
  private _followers: Bundle[] = [];
  private _noticeFollowers = new Map<string, Bundle[]>();
  private _leaderListeners = new Caster<LeaderEvent>();

  constructor(
    context: BundleContextAbstract,
    private readonly _level = 0,
  ) {
    super(context);
  }

  setUp(): void {
    this._ownNotices = this.getLeaderNoticeList();
    this._ownServices = this.getLeaderSerivceList();
    this.updateFollowerServiceAndNotice();
    this.addBundleListener(this);
  }

  // ---- for the leaders of the program

  /** Names of the notices that this leader takes. */
  getLeaderNoticeList(): readonly string[] {
    return [];
  }

  /** Functions that this leader offers to other bundles. */
  getLeaderSerivceList(): readonly Service[] {
    return [];
  }

  /** The start-up work, done when the bundle becomes active. */
  initializeLeader(): void {}

  /** Takes a notice; unless a leader does so itself, its followers do. */
  execute(notice: TotemNotice): void {
    for (const follower of this.getNoticeFollowers(notice.getName())) follower.run(notice);
  }

  /** Called every 30 ms. */
  update(): void {}

  /** Sends a notice, which waits its turn unless its level is 0. */
  send(name: string, body?: unknown, type?: string, level = 2): void {
    if (this.isDead()) return this.logger.debug("不能使用方法[send]模块已停止！");
    this.context.sendNotice(new TotemNotice(name, body, type, this.getTotem(), level));
  }

  // ---- as the framework sees it

  override initializeBundle(): void {
    super.initializeBundle();
    this.initializeLeader();
  }

  override isLeader(): this is Leader {
    return true;
  }

  /** Of two leaders of a totem, the higher one leads it. */
  getLevel(): number {
    return this._level;
  }

  override getNoticeList(): readonly string[] {
    return this._totemNotices;
  }

  override getServiceList(): readonly Service[] {
    return this._totemServices;
  }

  handle(event: BundleEvent): void {
    if (event.type === BundleEvent.STARTED) this.dispatchLeaderEvent(new LeaderEvent(LeaderEvent.ACTIVED, this));
    if (event.type === BundleEvent.STOPPED) this.dispatchLeaderEvent(new LeaderEvent(LeaderEvent.DIEING, this));
  }

  // ---- followers

  getFollowers(): readonly Bundle[] {
    return this._followers;
  }

  hasFollower(bundle: Bundle): boolean {
    return this._followers.includes(bundle);
  }

  addFollower(bundle: Bundle): Bundle {
    if (this.hasFollower(bundle)) return bundle;
    this._followers.push(bundle);
    this.addLeaderListener(bundle);
    this.updateFollowerServiceAndNotice();
    return bundle;
  }

  removeFollower(bundle: Bundle): Bundle {
    if (!this.hasFollower(bundle)) return bundle;
    this._followers = this._followers.filter(follower => follower !== bundle);
    this.removeLeaderListener(bundle);
    this.updateFollowerServiceAndNotice();
    return bundle;
  }

  isInsideLeaderNotice(name: string): boolean {
    return this._ownNotices.includes(name);
  }

  getNoticeFollowers(name: string): readonly Bundle[] {
    return this._noticeFollowers.get(name) ?? [];
  }

  /** Puts together what the leader and its followers take and offer. */
  updateFollowerServiceAndNotice(): void {
    this._totemNotices = [...this._ownNotices];
    this._totemServices = [...this._ownServices];
    this._noticeFollowers.clear();
    for (const follower of this._followers) {
      for (const name of follower.getNoticeList()) this.addFollowerNotice(name, follower);
      for (const service of follower.getServiceList()) this.addFollowerService(service);
    }
  }

  private addFollowerNotice(name: string, follower: Bundle): void {
    this._noticeFollowers.set(name, [...this.getNoticeFollowers(name), follower]);
    if (!this._totemNotices.includes(name)) this._totemNotices.push(name);
  }

  private addFollowerService(service: Service): void {
    const taken = this._totemServices.some(({ alias }) => alias === service.alias);
    if (taken) this.logger.warn(`函数重复注册！[${service.alias}@${this.constructor.name}]`);
    else this._totemServices.push(service);
  }

  // ---- listeners

  addLeaderListener(listener: ILeaderHandler): void {
    this._leaderListeners.addListener(listener, listener.leaderHandle);
    this.dispatchLeaderEvent(new LeaderEvent(LeaderEvent.FOLLOWER_ADDED, this));
  }

  removeLeaderListener(listener: ILeaderHandler): void {
    this._leaderListeners.removeListener(listener);
    this.dispatchLeaderEvent(new LeaderEvent(LeaderEvent.FOLLOWER_REMOVED, this));
  }

  dispatchLeaderEvent(event: LeaderEvent): void {
    this._leaderListeners.dispatch(event);
  }
}
