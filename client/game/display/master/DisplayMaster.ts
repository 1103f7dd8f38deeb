/*
 * Turns notices and a service quest into calls on one DisplayProxy, through which the game stage
 * is reached. A change of state and debug info go on to the stage, while notices about modules are
 * only logged. The proxy is made in initializeLeader, so that has to run before a notice is
 * executed or a UI point is asked for.
 */
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { Service } from "#client/vudra/framework/MethodTree";
import type { ServiceQuest } from "#client/vudra/framework/ServiceQuest";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { create } from "#engine/create";
import { DisplayMasterNotice } from "./DisplayMasterNotice";
import { DisplayMasterService } from "./DisplayMasterService";
import { DisplayProxy } from "./impl/DisplayProxy";
import type { GameStage } from "./ui/components/GameStage";

/** Leads the display bundle: owns the layers and switches what the whole game shows. */
export class DisplayMaster extends Leader {
  static CONTEXT?: BundleContextAbstract;

  private _proxy!: DisplayProxy;

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    // Each new instance overwrites this, so the last one made counts.
    DisplayMaster.CONTEXT = context;
  }

  override getLeaderNoticeList(): readonly string[] {
    const { CHANGE_STATE, REGISTER_MODULE, REMOVE_MODULE, SHOW_MODULE, Debug_INFO } = DisplayMasterNotice;
    return [CHANGE_STATE, REGISTER_MODULE, REMOVE_MODULE, SHOW_MODULE, Debug_INFO];
  }

  override getLeaderSerivceList(): readonly Service[] {
    return [{ alias: DisplayMasterService.GET_UI_POINT, service: quest => this.getUIPoint(quest) }];
  }

  override initializeLeader(): void {
    super.initializeLeader();
    this._proxy = create(DisplayProxy, this.context);
  }

  getUIPoint(quest: ServiceQuest): void {
    const [name] = quest.getArgs() as [string?];
    // The answer goes back through the context, not as a return value. A name that the stage
    // doesn't give out, such as "float", has undefined as its result.
    this.context.result(quest, this._proxy.getUIPoint(name ?? ""));
  }

  getGameStage(): GameStage {
    return this._proxy.getGameStage();
  }

  override execute(notice: TotemNotice): void {
    const { logger } = this;
    switch (notice.getName()) {
      case DisplayMasterNotice.CHANGE_STATE: {
        const state = notice.getBody<string>();
        // Logged before the state is set, or "from" would show the new one. A repeated state is
        // logged too, though the stage then ignores it.
        logger.info(`切换视图状态：[from:${this.getGameStage().getState()} to:${state}]`);
        return this._proxy.setState(state);
      }
      case DisplayMasterNotice.REGISTER_MODULE:
        return logger.info(`注册视图：${notice.getBody<{ state: string }>().state}`);
      case DisplayMasterNotice.REMOVE_MODULE:
        return logger.info(`移除视图：${notice.getBody<{ state: string }>().state}`);
      case DisplayMasterNotice.SHOW_MODULE:
        return logger.info(`显示视图：${notice.getBody<{ state: string }>().state}`);
      case DisplayMasterNotice.Debug_INFO:
        logger.info("打印调试信息", notice.getBody());
        return this.getGameStage().debugInfo(String(notice.getBody()));
    }
  }
}
