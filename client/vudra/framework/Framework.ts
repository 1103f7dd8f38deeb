import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import type { BundleContextAbstract } from "./BundleContextAbstract";
import { FrameworkAbstract } from "./FrameworkAbstract";
import { FrameworkEnvConfiger } from "./FrameworkEnvConfiger";
import { FrameworkEvent } from "./FrameworkEvent";

/** The one runtime of the program's bundles: it reads their environment, starts them and updates their leaders. */
export class Framework extends FrameworkAbstract {
  private static _instance?: Framework;

  private _configer?: FrameworkEnvConfiger;

  /** The first call decides of which class the framework is. */
  static getInstance(Runtime: new () => Framework = Framework): Framework {
    return (this._instance ??= create(Runtime));
  }

  constructor(
    /** Milliseconds between two updates of the leaders. */
    readonly updateSpace = 30,
  ) {
    super();
  }

  override setUp(): void {
    super.setUp();
    timer.loop(this.updateSpace, this, this.update);
  }

  override initializeFramework(context: BundleContextAbstract): void {
    super.initializeFramework(context);
    this.logger.info(`系统启动中...<env = ${this.pathEnv}, plugins = ${this.pathPlugins}>`);
    this._configer ??= new FrameworkEnvConfiger(
      configer => this.startBundles(configer),
      (code, message) => this.logger.fatal(`配置时出错 [${code}:${message}]`),
    );
    this._configer.load(this.pathEnv);
  }

  private startBundles({ firstTotem, symbolics }: FrameworkEnvConfiger): void {
    this.firstTotem = firstTotem;
    this.symbolics = symbolics;
    if (!firstTotem) return this.logger.fatal(`错误的配置文件！没有指定启动图腾！${this.pathEnv}`);
    this.logger.info(`系统环境配置完成. 启动图腾：[${firstTotem}]`);
    this.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.START));
    this.dispatchFrameworkEvent(new FrameworkEvent(FrameworkEvent.BUNDLE_LOADED));
  }

  /** Updates every active leader, while the framework runs. */
  update(): void {
    if (this.running && this.totemManager.isTotemAlreadyActived()) this.totemManager.updateLeaders();
  }
}
