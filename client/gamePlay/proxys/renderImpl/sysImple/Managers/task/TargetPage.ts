import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { TargetChest } from "#client/gamePlay/rules/taskTables";
import { isClaimable, type TargetEntry } from "./TaskEntry";

/** A chest that opens when the player has done enough. */
export interface Chest {
  readonly tpl: TargetChest;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** Their claims share one number: first the chests of the day, then those of the week. */
const CHESTS = 4;

/** What the player can do today, or this week, and the chests that open for it. */
export class TargetPage {
  private _data?: netData.stSyncDayTargetData;

  /** @param kind 0 for today, 1 for this week */
  constructor(readonly kind: number) {}

  update(data?: netData.stSyncDayTargetData): void {
    this._data = data;
  }

  /** One target of each type. */
  get targets(): TargetEntry[] {
    const rows =
      QueryTools.getTplList("mydb_meirimubiao_tbl")?.filter(({ panelType }) => panelType === this.kind) ?? [];
    const { infos = [], log = [], gglog = [] } = this._data ?? {};
    return [...new Map(rows.map(tpl => [tpl.type, tpl])).values()].map(tpl => {
      const value = infos.find(({ nIndex }) => nIndex === tpl.type)?.nVal ?? 0;
      const { index } = tpl;
      return {
        type: 0,
        tpl,
        value,
        canGet: value >= tpl.cnt4Cpl,
        hasGet: log.includes(index),
        look: gglog.includes(index),
      };
    });
  }

  get points(): number {
    return this._data?.point ?? 0;
  }

  get chests(): Chest[] {
    const rows = QueryTools.getTplList("mydb_meirijiangli_tbl")?.filter(({ type }) => type === this.kind) ?? [];
    const opened = (this._data?.prize ?? 0) >> (CHESTS * this.kind);
    return rows.map((tpl, place) => ({
      tpl,
      canGet: this.points >= tpl.liveless,
      hasGet: Boolean(opened & (1 << place)),
    }));
  }

  get hasReward(): boolean {
    return this.targets.some(isClaimable) || this.chests.some(isClaimable);
  }
}
