import { SimAPI } from "#client/simAPI/SimAPI";
import { timer, wallClock } from "#engine/Timer";
import { Logger } from "../tools/log/Logger";
import type { BundleContextAbstract } from "./BundleContextAbstract";
import { BundleManager } from "./BundleManager";
import type { BundleSymbolic } from "./BundleSymbolic";
import { Caster } from "./Caster";
import { FrameworkDefault } from "./FrameworkDefault";
import { FrameworkEnvConfiger } from "./FrameworkEnvConfiger";
import type { FrameworkEvent } from "./FrameworkEvent";
import type { IFrameworkHandler } from "./IFrameworkHandler";
import { TotemManager } from "./TotemManager";

/** A property keeps the type with which it came; a switch is the text "true". */
export type PropertyValue = string | number | boolean;

export type Properties = Readonly<Record<string, PropertyValue | undefined>>;

/** Milliseconds that queued work may take of a frame. */
const QUEUE_TIME = 17;

/** Properties whose values are nobody's business: the launch query carries the login's signature. */
const secrets = new Set(["system.urlVal"]);

/** The framework's properties, its managers, and the pump that brings queued notices and service calls. */
export abstract class FrameworkAbstract {
  readonly logger = Logger.getMe();
  readonly bundleManager = new BundleManager(this);
  readonly totemManager = new TotemManager(this);
  systemContext?: BundleContextAbstract;

  /** The environment: the first totem, and all bundles by symbolic name. */
  firstTotem = "";
  symbolics: ReadonlyMap<string, BundleSymbolic> = new Map();

  private _properties = new Map<string, PropertyValue>();
  private _listeners = new Caster<FrameworkEvent>();
  private _running = true;

  setUp(): void {
    this.addFrameworkListener(this.bundleManager);
    this.addFrameworkListener(this.totemManager);
    timer.frameLoop(1, this, this.updateQueue);
    this.suspend();
  }

  // ---- starting and pausing

  start(context: BundleContextAbstract): void {
    this.initializeFramework(context);
    this.resume();
  }

  initializeFramework(context: BundleContextAbstract): void {
    this.systemContext = context;
    context.framework = this;
    this.logger.level = this.getText(FrameworkEnvConfiger.KEY_PATH_LOG, FrameworkDefault.LOG_LEVEL);
  }

  /** Stops queued work and updates; notices of level 0 still run. */
  suspend(): void {
    if (!this._running) return;
    this._running = false;
    this.logger.debug("系统挂起！");
  }

  resume(): void {
    if (this._running) return;
    this._running = true;
    this.logger.debug("系统恢复！");
  }

  get running(): boolean {
    return this._running;
  }

  /** Suspends for so many milliseconds. */
  sleep(ms: number): void {
    this.suspend();
    this.logger.debug(`系统暂停[${ms}ms]！`);
    SimAPI.setTimeout(() => this.resume(), ms);
  }

  // ---- queued work

  /** Every frame: as many service calls and notices, one by one, as the frame has time for. */
  private updateQueue(): void {
    const { bundleManager, totemManager } = this;
    if (!totemManager.isTotemAlreadyActived()) return;
    const begin = wallClock();
    while (this._running && (bundleManager.queueLen > 0 || totemManager.queueLen > 0)) {
      bundleManager.nextQueue();
      totemManager.nextQueue();
      if (wallClock() - begin >= QUEUE_TIME) return;
    }
  }

  // ---- properties

  get properties(): ReadonlyMap<string, PropertyValue> {
    return this._properties;
  }

  /** In the order in which they were first set. */
  get propertyKeys(): readonly string[] {
    return [...this._properties.keys()];
  }

  getProperty(key: string): PropertyValue | undefined {
    return this._properties.get(key);
  }

  setProperty(key: string, value: PropertyValue): void {
    if (this._properties.has(key)) this.logger.warn(`已存在属性[${key}]`);
    this._properties.set(key, value);
    this.logger.debug(`设置属性：${key} = ${secrets.has(key) ? "***" : value}`);
  }

  setProperties(record: Properties = {}, prefix = ""): void {
    for (const [key, value] of Object.entries(record)) {
      if (value !== undefined) this.setProperty(prefix + key, value);
    }
  }

  printProperties(): void {
    for (const [key, value] of this._properties) this.logger.debug(`${key} :\n\t${secrets.has(key) ? "***" : value}`);
  }

  private getText(key: string, otherwise: string): string {
    return String(this.getProperty(key) ?? otherwise);
  }

  get key(): string {
    return this.getText(FrameworkEnvConfiger.KEY_PATH_KEY, "");
  }

  /** Switches on alerts, developer tools and debug texts. */
  get isDebug(): boolean {
    return this.getProperty(FrameworkEnvConfiger.KEY_PATH_DEBUG) === "true";
  }

  /** With `isDebug`: every command sent and received is logged. */
  get cmdDebug(): boolean {
    return this.getProperty("system.cmdDebug") === "true";
  }

  get serverType(): string {
    return this.getText(FrameworkEnvConfiger.KEY_PATH_TYPE, FrameworkDefault.SERVER_TYPE);
  }

  get pathPlugins(): string {
    return this.getText(FrameworkEnvConfiger.KEY_PATH_PLUGINS, FrameworkDefault.PLUGINS_PATH);
  }

  get pathEnv(): string {
    return this.getText(FrameworkEnvConfiger.KEY_PATH_ENV, FrameworkDefault.ENV_PATH);
  }

  // ---- listeners

  addFrameworkListener(listener: IFrameworkHandler): void {
    this._listeners.addListener(listener, listener.frameworkHandle);
  }

  removeFrameworkListener(listener: IFrameworkHandler): void {
    this._listeners.removeListener(listener);
  }

  dispatchFrameworkEvent(event: FrameworkEvent): void {
    this._listeners.dispatch(event);
  }
}
