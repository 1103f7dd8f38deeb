import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Achievement } from "#client/gamePlay/rules/taskTables";
import { SysRef } from "#sys/SysRef";
import { type AchievementEntry, isClaimable } from "./TaskEntry";

/** How far an achievement is: `nVal` is how much is done, `nLog` is 0 until its reward is claimed. */
export type AchievementRecord = Readonly<Pick<netData.D_A_stDBInfo, "nIndex" | "nVal" | "nLog">>;

/** Other features list achievements as tasks of their own. */
const SCREEN = 1;

/** What the player has achieved. */
export class Achievements {
  private readonly _achInfo = new Map<number, AchievementRecord>();

  update(records: readonly AchievementRecord[]): void {
    for (const record of records) this._achInfo.set(record.nIndex, record);
  }

  find(nIndex: number): AchievementRecord {
    return this._achInfo.get(nIndex) ?? { nIndex, nVal: 0, nLog: 0 };
  }

  private entryOf(tpl: Achievement): AchievementEntry {
    const { nVal: value, nLog } = this.find(tpl.index);
    return { type: 1, tpl, value, canGet: value >= tpl.cnt4Cpl, hasGet: Boolean(nLog) };
  }

  /** The next one of each group, which the player works through in order; of a finished group its last. */
  get next(): AchievementEntry[] {
    const groups = new Map<number, AchievementEntry>();
    for (const tpl of QueryTools.getTplList("mydb_chengjiu_tbl") ?? [])
      if (tpl.panelType === SCREEN && (groups.get(tpl.showType)?.hasGet ?? true))
        groups.set(tpl.showType, this.entryOf(tpl));
    return [...groups.values()].filter(({ tpl }) => !tpl.funID || SysRef.funcopenManager.sysAvailable(tpl.funID));
  }

  get hasReward(): boolean {
    return this.next.some(isClaimable);
  }
}
