import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { ActivityCmd } from "./cmd/ActivityCmd";

/** How often the player has bought each pack of the activities. Whoever has one hands it the notices that it names. */
export class PackRecords {
  static readonly notices: readonly string[] = [ActivityCmd.MSG_ALLCHARGE, ActivityCmd.MSG_CHARGE];

  private readonly _times = new Map<number, number>();

  take(notice: TotemNotice): void {
    const { infos, packinfo } =
      notice.getBody<Partial<netData.pbSyncAllLuaOARechargPackInfo & netData.pbSyncSingleLuaOARechargPackInfo>>() ?? {};
    for (const pack of infos ?? [packinfo]) if (pack) this._times.set(pack.rechargeindex, pack.boughttimes);
  }

  clear(): void {
    this._times.clear();
  }

  timesOf(pack: number): number {
    return this._times.get(pack) ?? 0;
  }
}
