/*
 * Gives a bundle one object through which it finds other bundles and leaders, sends notices, uses
 * services and reads properties, mostly by handing the call on to the framework and its bundle and
 * totem managers. A context is made for a symbolic name before its bundle exists; addBundle then
 * ties the two together and opens the guarded operations. Those operations, from sendNotice to
 * result, pass through allows and are dropped with a debug line when no bundle was added or the
 * bundle is dead. The stage is static, so the contexts share it.
 */
import type { Stage } from "#engine/Stage";
import type { Bundle } from "./Bundle";
import type { BundleHeader } from "./BundleHeader";
import type { FrameworkAbstract, Properties, PropertyValue } from "./FrameworkAbstract";
import type { IBundleHandler } from "./IBundleHandler";
import type { IFrameworkHandler } from "./IFrameworkHandler";
import type { ILeaderHandler } from "./ILeaderHandler";
import type { Leader } from "./Leader";
import type { ServiceFunction } from "./MethodTree";
import type { ServiceQuest } from "./ServiceQuest";
import type { TotemNotice } from "./TotemNotice";

/** Through its context a bundle reaches the framework. What changes the framework needs an active bundle. */
export abstract class BundleContextAbstract {
  /** The one stage, known from the first context that brings it. */
  private static _stage?: Stage;

  /** Set by the framework that uses the context. */
  framework!: FrameworkAbstract;

  /**
   * Kept apart from the id below because ids count from 0, so an id of 0 cannot tell that no
   * bundle was added.
   */
  private _actived = false;
  private _currentBundleID = 0;

  constructor(
    stage?: Stage,
    readonly currentBundleSymbolic = "",
  ) {
    // The first stage given wins; contexts made without one, as BundleManager makes them, leave it
    // as it is.
    BundleContextAbstract._stage ??= stage;
  }

  // ---- the bundle

  isActive(): boolean {
    // A bundle that is not found counts as not dead, so before the manager has stored it the flag
    // alone decides.
    return this._actived && !this.getBundle()?.isDead();
  }

  /** Starts the bundle and gives it its place in its totem. */
  addBundle<T extends Bundle>(bundle: T): T {
    this._currentBundleID = bundle.getBundleID();
    // Must be set before the manager is called, because that call runs bundle.start, and notices
    // sent or services registered while starting would otherwise be refused.
    this._actived = true;
    this.framework.bundleManager.addBundle(bundle, this.currentBundleSymbolic);
    // By now the manager has also started the bundles that waited only for this one, so those have
    // entered their totems first.
    this.framework.totemManager.updateTotemBundles(bundle.getTotem(), bundle.getBundleID());
    return bundle;
  }

  getBundle(): Bundle | undefined {
    return this.getBundleByID(this._currentBundleID);
  }

  getHeader(): BundleHeader | undefined {
    // Searches by symbolic name and not through the bundle, so the header can be read before
    // addBundle.
    return this.framework.bundleManager.getHeaderBySymbolic(this.currentBundleSymbolic);
  }

  /** The leader of the bundle's totem. */
  getLeader(): Leader | undefined {
    return this.getLeaderByTotem(this.getHeader()?.Totem ?? "");
  }

  // ---- others

  getBundleByID(id = 1): Bundle | undefined {
    return this.framework.bundleManager.getBundleById(id);
  }

  getBundleBySymbolicName(symbolicName: string): Bundle | undefined {
    return this.framework.bundleManager.getBundleBySymbolic(symbolicName);
  }

  getBundles(): readonly Bundle[] {
    return this.framework.bundleManager.getBundles();
  }

  /** The leader of a totem; the caller knows which class leads it. */
  getLeaderByTotem<T extends Leader>(totem: string): T | undefined {
    // The cast is not checked at run time: a wrong T shows only when a member is used that the
    // leader lacks.
    return this.framework.totemManager.getLeaderByTotem(totem) as T | undefined;
  }

  installBundle(symbolicName: string): Bundle | undefined {
    return this.framework.bundleManager.installBundle(symbolicName);
  }

  // ---- notices and services

  sendNotice(notice: TotemNotice): void {
    if (this.allows("sendNotice")) this.framework.totemManager.sendTotemNotice(notice);
  }

  registerNotice(name: string, totem: string): void {
    if (this.allows("registerNotice")) this.framework.totemManager.registerNotice(name, totem);
  }

  registerService(alias: string, service: ServiceFunction): void {
    if (!this.allows("registerService")) return;
    this.framework.bundleManager.registerService(alias, service, this._currentBundleID);
  }

  call(quest: ServiceQuest): void {
    if (this.allows("call")) this.framework.bundleManager.call(quest);
  }

  result(quest: ServiceQuest, value: unknown): void {
    if (this.allows("result")) this.framework.bundleManager.result(quest, value);
  }

  /**
   * A refused notice or quest is not kept for later, and the callers above pass no sign of the
   * refusal back.
   */
  private allows(operation: string): boolean {
    if (this.isActive()) return true;
    this.logger.debug(`不能使用方法[${operation}]模块未注册或已停止！`);
    return false;
  }

  // ---- listeners

  addBundleListener(listener: IBundleHandler): void {
    this.getBundle()?.addBundleListener(listener);
  }

  removeBundleListener(listener: IBundleHandler): void {
    this.getBundle()?.removeBundleListener(listener);
  }

  addLeaderListener(listener: ILeaderHandler): void {
    // Attaches to whichever leader the totem has at the time of the call, and does nothing when it
    // has none.
    this.getLeader()?.addLeaderListener(listener);
  }

  removeLeaderListener(listener: ILeaderHandler): void {
    this.getLeader()?.removeLeaderListener(listener);
  }

  addFrameworkListener(listener: IFrameworkHandler): void {
    this.framework.addFrameworkListener(listener);
  }

  removeFrameworkListener(listener: IFrameworkHandler): void {
    this.framework.removeFrameworkListener(listener);
  }

  // ---- the framework

  getFramework(): FrameworkAbstract {
    return this.framework;
  }

  getStage(): Stage | undefined {
    return BundleContextAbstract._stage;
  }

  get logger() {
    return this.framework.logger;
  }

  getProperty(key: string): PropertyValue | undefined {
    return this.framework.getProperty(key);
  }

  setProperty(key: string, value: PropertyValue): void {
    // Does not pass through allows, so properties can be set from a context that has no bundle
    // yet.
    this.framework.setProperty(key, value);
  }

  getProperties(): ReadonlyMap<string, PropertyValue> {
    return this.framework.properties;
  }

  getPropertyKeys(): readonly string[] {
    return this.framework.propertyKeys;
  }

  setProperties(record: Properties | undefined, prefix?: string): void {
    this.framework.setProperties(record, prefix);
  }

  printProperties(): void {
    this.framework.printProperties();
  }

  suspend(): void {
    this.framework.suspend();
  }

  resume(): void {
    this.framework.resume();
  }

  sleep(ms: number): void {
    this.framework.sleep(ms);
  }
}
