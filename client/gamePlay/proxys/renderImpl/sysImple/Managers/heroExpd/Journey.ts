import { leadsTo } from "#client/gamePlay/rules/expedition";
import { timer } from "#engine/Timer";
import { HExpdStageType } from "./HExpdStageType";

/** A stage and where it lies. */
export interface Stage extends netData.stExpeditionCustomData {
  floor: number;
  /** Its level, from 1, and its place there, from 0. */
  lev: number;
  pos: number;
}

/** The floor around the player, as the server has told it last. */
export class Journey {
  private _info?: netData.stSyncExpeditionData;
  /** The levels from the first one up. */
  private _levels: readonly Stage[][] = [];
  private _arrival = 0;

  get info(): netData.stSyncExpeditionData | undefined {
    return this._info;
  }
  get levels(): readonly Stage[][] {
    return this._levels;
  }

  update(info: netData.stSyncExpeditionData): void {
    this._info = info;
    this._arrival = timer.now;
    this._levels = info.Layers.map((layer, level) =>
      layer.info.map((stage, pos) => ({ ...stage, floor: info.nIndex, lev: level + 1, pos })),
    );
  }

  /** The chosen difficulty, 0 for none. */
  get difficulty(): number {
    return this._info?.nModel ?? 0;
  }
  /** The level on which the player stands. */
  get level(): number {
    return this._info?.nSubID ?? 0;
  }
  /** His place there; -1 when he is nowhere. */
  get place(): number {
    return this._levels[this.level - 1]?.findIndex(({ nType }) => nType !== HExpdStageType.ABANDONED) ?? -1;
  }

  stageAt(level: number, place: number): Stage | undefined {
    return this._levels[level - 1]?.[place];
  }
  countAt(level: number): number {
    return this._levels[level - 1]?.length ?? 0;
  }

  canMoveTo(level: number, place: number): boolean {
    const count = this.countAt(level);
    if (level !== this.level + 1 || !count) return false;
    return leadsTo({ index: this.place, count: this.countAt(this.level) }, { index: place, count });
  }

  /** Milliseconds until the expedition begins anew; below 0 when the server hasn't told yet that it has. */
  get timeLeft(): number {
    return (this._info?.nSecVal ?? 0) * 1000 - (timer.now - this._arrival);
  }
}
