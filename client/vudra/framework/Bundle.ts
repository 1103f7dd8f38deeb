import type { BundleContextAbstract } from "./BundleContextAbstract";
import { BundleEvent } from "./BundleEvent";
import type { BundleHeader } from "./BundleHeader";
import { type BundleState, BundleStates } from "./BundleStates";
import { Caster } from "./Caster";
import type { FrameworkEvent } from "./FrameworkEvent";
import type { IBundleHandler } from "./IBundleHandler";
import type { IFrameworkHandler } from "./IFrameworkHandler";
import type { ILeaderHandler } from "./ILeaderHandler";
import type { Leader } from "./Leader";
import type { LeaderEvent } from "./LeaderEvent";
import type { Service } from "./MethodTree";
import type { TotemNotice } from "./TotemNotice";

/** What a bundle's listeners hear when it reaches a state. */
const events: Record<BundleState, string> = {
  [BundleStates.INSTALLED]: BundleEvent.INSTALLED,
  [BundleStates.STARTING]: BundleEvent.STARTING,
  [BundleStates.ACTIVE]: BundleEvent.STARTED,
  [BundleStates.STOPPING]: BundleEvent.STOPPING,
  [BundleStates.DEAD]: BundleEvent.STOPPED,
  [BundleStates.RESOLVED]: BundleEvent.RESOLVED,
  [BundleStates.UNINSTALLED]: BundleEvent.UNINSTALLED,
};

/** A part of the program that the framework starts, with its state and its place in the environment. */
export abstract class Bundle implements IFrameworkHandler, ILeaderHandler {
  private static _count = 0;

  private readonly _bundleID = Bundle._count++;
  private _bundleState: BundleState = BundleStates.INSTALLED;
  private _bundleHeader?: BundleHeader;
  private _bundleListeners = new Caster<BundleEvent>();

  constructor(readonly context: BundleContextAbstract) {}

  // ---- life

  start(): void {
    if (this._bundleState === BundleStates.ACTIVE) return;
    this.setState(BundleStates.STARTING);
    this.initializeBundle();
  }

  initializeBundle(): void {
    this.setState(BundleStates.ACTIVE);
  }

  stop(): void {
    this.setState(BundleStates.STOPPING);
  }

  die(): BundleState {
    this.setState(BundleStates.DEAD);
    return this._bundleState;
  }

  uninstall(): void {
    if (this._bundleState === BundleStates.RESOLVED) return;
    this.setState(BundleStates.RESOLVED);
    this.dispose();
  }

  dispose(): void {
    this.setState(BundleStates.UNINSTALLED);
  }

  isDead(): boolean {
    return this._bundleState === BundleStates.DEAD;
  }

  getState(): BundleState {
    return this._bundleState;
  }

  /** Tells the listeners, unless the bundle is in that state already. */
  setState(state: BundleState): void {
    if (state === this._bundleState) return;
    this._bundleState = state;
    this.dispatchBundleEvent(new BundleEvent(events[state], this));
  }

  // ---- place in the environment

  getBundleID(): number {
    return this._bundleID;
  }

  getHeader(): BundleHeader | undefined {
    return (this._bundleHeader ??= this.context.getHeader());
  }

  getSymbolicName(): string {
    return this.getHeader()?.SymbolicName ?? "";
  }

  getTotem(): string {
    return this.getHeader()?.Totem ?? "";
  }

  getName(): string {
    return this.getHeader()?.Name ?? "";
  }

  getRequireBundles(): readonly string[] {
    return this.getHeader()?.RequireBundles ?? [];
  }

  /** True for a bundle that can lead its totem. */
  isLeader(): this is Leader {
    return false;
  }

  // ---- the framework

  get framework() {
    return this.context.getFramework();
  }

  get logger() {
    return this.context.logger;
  }

  getProperty(key: string) {
    return this.context.getProperty(key);
  }

  getProperties() {
    return this.context.getProperties();
  }

  getPropertyKeys() {
    return this.context.getPropertyKeys();
  }

  frameworkHandle(_event: FrameworkEvent): void {}

  // ---- as a follower of its totem's leader

  /** Notices that the leader passes on to this bundle. */
  getNoticeList(): readonly string[] {
    return [];
  }

  /** Functions that other bundles may call through the framework. */
  getServiceList(): readonly Service[] {
    return [];
  }

  /** Takes a notice from the leader. */
  run(_notice: TotemNotice): void {}

  leaderHandle(_event: LeaderEvent): void {}

  // ---- listeners

  addBundleListener(listener: IBundleHandler): void {
    this._bundleListeners.addListener(listener, listener.handle);
  }

  removeBundleListener(listener: IBundleHandler): void {
    this._bundleListeners.removeListener(listener);
  }

  dispatchBundleEvent(event: BundleEvent): void {
    this._bundleListeners.dispatch(event);
  }
}
