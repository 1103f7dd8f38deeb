import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { provideManager } from "#sys/SysRef";
import { ManagerBase } from "../ManagerBase";
import { tellToCome } from "../Others/enter";
import { DailyTaskCmd } from "./DailyTaskCmd";

/** Knows how far the player is with his achievements, which other features count as their tasks. */
export class DailyTaskManager extends ManagerBase {
  private readonly _achInfo = new Map<number, netData.D_A_stDBInfo>();

  override getNoticeList(): string[] {
    return [DailyTaskCmd.ACH_INFO];
  }

  override exeNotice(notice: TotemNotice): void {
    for (const info of notice.getBody<netData.stSyncAchievementData>().infos) this._achInfo.set(info.nIndex, info);
    ACGRender.proxy?.commandHandler(DailyTaskCmd.UPDATE_ACH_INFO);
  }

  /** An achievement: `nVal` is how much is done, `nLog` is 0 until its reward is claimed. */
  getAchInfo(nIndex: number): Readonly<Pick<netData.D_A_stDBInfo, "nIndex" | "nVal" | "nLog">> {
    return this._achInfo.get(nIndex) ?? { nIndex, nVal: 0, nLog: 0 };
  }

  /** Its screen isn't there yet. */
  override beforeOpen(): boolean {
    return tellToCome();
  }
}

declare module "#client/game/acg/render/managers" {
  interface Managers {
    dailyTaskManager: DailyTaskManager;
  }
}
provideManager("dailyTaskManager", DailyTaskManager);
