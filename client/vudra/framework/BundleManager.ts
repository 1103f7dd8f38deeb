/*
 * Brings the bundles of the environment to life in the order of their requirements and keeps the
 * registry of their services. The START event counts how often each bundle is required;
 * BUNDLE_LOADED makes the activators and asks each bundle to start. An activator answers by
 * calling addBundle on its context, which comes back to addBundle here, and that tries the waiting
 * bundles again, so a whole chain can start within one nested call. Service calls are handed to a
 * MethodTree, whose queue is moved on through nextQueue.
 */
import { SimAPI } from "#client/simAPI/SimAPI";
import { SortOpts } from "#client/simAPI/SortOpts";
import { type Class, findClass } from "../tools/classes";
import type { Bundle } from "./Bundle";
import { BundleContext } from "./BundleContext";
import type { BundleContextAbstract } from "./BundleContextAbstract";
import type { BundleHeader } from "./BundleHeader";
import type { FrameworkAbstract } from "./FrameworkAbstract";
import { FrameworkEvent } from "./FrameworkEvent";
import type { IBundleActivator } from "./IBundleActivator";
import type { IFrameworkHandler } from "./IFrameworkHandler";
import type { IQuestQueue } from "./IQuestQueue";
import { MethodTree, type ServiceFunction } from "./MethodTree";
import type { ServiceQuest } from "./ServiceQuest";

/** How many bundles name this one as a requirement. */
interface Requirement {
  label: string;
  level: number;
}

/** Starts each bundle as soon as all that it requires are active, and keeps them by id and by symbolic name. */
export class BundleManager implements IFrameworkHandler, IQuestQueue {
  /**
   * Indexed by bundle id. Ids are counted over all bundles made, not per manager, so the array can
   * have holes.
   */
  readonly bundlesID: Bundle[] = [];
  readonly bundlesActive = new Map<string, Bundle>();
  readonly bundlesInstalled = new Map<string, Class<IBundleActivator>>();
  readonly bundlesActivator = new Map<string, IBundleActivator>();
  readonly bundlesContext = new Map<string, BundleContext>();
  /** Bundles that were asked to start, in that order. */
  readonly bundlesStarting = new Set<string>();
  readonly bundlesStopping = new Set<string>();
  /**
   * Also holds names that are required but not in the environment, while bundlesLevel lists just
   * the bundles the environment has.
   */
  readonly bundlesRequire = new Map<string, Requirement>();
  readonly bundlesLevel: Requirement[] = [];

  private readonly _methods = new MethodTree();

  constructor(private readonly _framework: FrameworkAbstract) {}

  frameworkHandle(event: FrameworkEvent): void {
    if (event.type === FrameworkEvent.START) this.frameworkStart();
    else if (event.type === FrameworkEvent.BUNDLE_LOADED) this.checkBundleStart();
  }

  // ---- starting

  private frameworkStart(): void {
    this.logger.debug("系统启动中，分析模块依赖关系。");
    for (const [name, symbolic] of this.symbolics) {
      // Counts direct requirements only: if a and b both require c, c gets level 2, and what c
      // itself requires gains nothing from a or b.
      for (const required of symbolic.requireBundles) this.getRequirement(required).level += 1;
      this.bundlesLevel.push(this.getRequirement(name));
    }
    // Sorting waits for the end of the loop because a level can still rise after its object was
    // pushed; both collections hold the same object.
    SimAPI.sortOn(this.bundlesLevel, "level", SortOpts.NUMERIC | SortOpts.DESCENDING);
  }

  private checkBundleStart(): void {
    for (const name of this.symbolics.keys()) {
      this.logger.debug(`安装模块[${name}]`);
      this.installActivator(name);
    }
    // Names already asked to start are either active or waiting, and addBundle takes care of the
    // waiting ones, so a repeated BUNDLE_LOADED does not ask again.
    for (const name of this.bundlesActivator.keys()) if (!this.bundlesStarting.has(name)) this.startBundle(name);
  }

  installActivator(symbolicName: string): void {
    if (this.bundlesActivator.has(symbolicName)) return;
    const className = this.getHeaderBySymbolic(symbolicName)?.Activator ?? "";
    const Activator = findClass<IBundleActivator>(className);
    // Without its class the bundle gets no activator and never becomes active through this pass,
    // so bundles that require it stay waiting. Nothing is stored, so a later BUNDLE_LOADED tries
    // again.
    if (!Activator) return this.logger.error(`模块启动类不存在！[${symbolicName}]${className}`);
    this.bundlesInstalled.set(symbolicName, Activator);
    this.bundlesActivator.set(symbolicName, new Activator());
    this.logger.debug(`模块安装成功！[${symbolicName}> ${Activator.name}]${className}`);
  }

  /** Starts a bundle, or lets it wait until what it requires is active. */
  startBundle(symbolicName: string): void {
    if (this.bundlesActive.has(symbolicName)) return;
    // Recorded before the requirements are checked, since this set is how addBundle finds a bundle
    // that had to wait. Adding a name again keeps its place in the order.
    this.bundlesStarting.add(symbolicName);
    const missing = this.getRequireList(symbolicName).find(({ label }) => !this.bundlesActive.has(label));
    if (missing) {
      const { label, level } = missing;
      return this.logger.debug(`模块的依赖项未激活，等待启动 [${symbolicName}?${label}(${level})]`);
    }
    this.logger.debug(`模块启动中...[${symbolicName}]`);
    // Runs the activator at once; if that calls addBundle, the bundles waiting for this one start
    // before this line returns.
    this.bundlesActivator.get(symbolicName)?.start(this.getContext(symbolicName));
  }

  /** All that a bundle requires, directly or through others. */
  getRequireList(symbolicName: string, visited = new Set<string>()): Requirement[] {
    const list: Requirement[] = [];
    for (const name of this.symbolics.get(symbolicName)?.requireBundles ?? []) {
      // The set is shared by the whole walk, so a name is listed once and a cycle ends. If a
      // requires b and c, and b requires c, the list for a is b, c: c is found under b and skipped
      // afterwards. Bundles in a cycle find themselves in their own list and go on waiting.
      if (visited.has(name)) continue;
      visited.add(name);
      list.push(this.getRequirement(name), ...this.getRequireList(name, visited));
    }
    return list;
  }

  private getRequirement(label: string): Requirement {
    let requirement = this.bundlesRequire.get(label);
    if (!requirement) this.bundlesRequire.set(label, (requirement = { label, level: 0 }));
    return requirement;
  }

  private getContext(symbolicName: string): BundleContext {
    let context = this.bundlesContext.get(symbolicName);
    if (!context) {
      context = new BundleContext(undefined, symbolicName);
      // The constructor does not take the framework, so it must be set before an activator
      // receives the context.
      context.framework = this._framework;
      this.bundlesContext.set(symbolicName, context);
    }
    return context;
  }

  /** Takes the bundle that an activator made, starts it, and then those that waited for it. */
  addBundle(bundle: Bundle, symbolicName: string): void {
    const id = bundle.getBundleID();
    // Entered by name and by id before bundle.start, so that the bundle can already be found and
    // can own services while it starts. A second bundle of the same name gets its id but does not
    // replace the first one here.
    if (!this.bundlesActive.has(symbolicName)) this.bundlesActive.set(symbolicName, bundle);
    this.bundlesID[id] = bundle;
    this.logger.info(`模块已激活！[(${id})${symbolicName}>${bundle.constructor.name}]`);
    bundle.start();
    // startBundle only adds names that this set already has, so the loop ends. Nested calls may
    // have started later names already; those return at once as active.
    for (const name of this.bundlesStarting) this.startBundle(name);
  }

  /** The bundle, if it is active; otherwise makes sure that it can be started. */
  installBundle(symbolicName: string): Bundle | undefined {
    const bundle = this.bundlesActive.get(symbolicName);
    if (!bundle && this.bundlesInstalled.has(symbolicName)) this.installActivator(symbolicName);
    return bundle;
  }

  stopBundle(symbolicName: string): void {
    this.bundlesStopping.add(symbolicName);
    this.logger.debug(`模块停止中...[${symbolicName}]`);
  }

  // ---- finding

  getBundleById(id: number): Bundle | undefined {
    return this.bundlesID[id];
  }

  getBundleBySymbolic(symbolicName: string): Bundle | undefined {
    return this.bundlesActive.get(symbolicName);
  }

  getBundlesBySymbolic(symbolicName: string): Bundle[] {
    const bundle = this.getBundleBySymbolic(symbolicName);
    return bundle ? [bundle] : [];
  }

  getContextById(id: number): BundleContextAbstract | undefined {
    return this.bundlesID[id]?.context;
  }

  getBundles(): readonly Bundle[] {
    return this.bundlesID;
  }

  getHeaderBySymbolic(symbolicName: string): BundleHeader | undefined {
    const header = this.symbolics.get(symbolicName)?.header;
    // A missing header is no error for the callers, which fall back to an empty name or totem, so
    // the warning is the only trace.
    if (!header) this.logger.warn(`模块标签不存在！[${symbolicName}]`);
    return header;
  }

  private get symbolics() {
    return this._framework.symbolics;
  }

  private get logger() {
    return this._framework.logger;
  }

  // ---- services

  /** A service of the same name takes the place of the older one. */
  registerService(alias: string, service: ServiceFunction, bundleId: number): void {
    // The id must belong to a bundle already added, as its symbolic name is read without a check.
    // The context ensures this by refusing to register before addBundle.
    const bundle = this.bundlesID[bundleId];
    const before = this._methods.getMethodOwner(alias);
    const name = bundle.getSymbolicName();
    if (before) this.logger.debug(`函数已存在!将被新的函数覆盖！[${alias}?${name} -> ${before.getSymbolicName()}]`);
    else this.logger.debug(`添加函数[${alias}?${name}]`);
    this._methods.addMethod(alias, service, bundle);
  }

  removeService(alias: string, service: ServiceFunction): void {
    this._methods.removeMethod(alias, service);
  }

  call(quest: ServiceQuest): void {
    this._methods.addQuest(quest);
  }

  result(quest: ServiceQuest, value: unknown): void {
    this._methods.returnQuest(quest, value);
  }

  get queueLen(): number {
    return this._methods.queueLen;
  }

  nextQueue(): void {
    this._methods.nextQueue();
  }
}
