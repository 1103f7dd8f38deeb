import { leadsTo, stageStates } from "#client/gamePlay/rules/expedition";
import { fromNow } from "#sys/Managers/Others/countDown";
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
  private _ends = 0;

  get info(): netData.stSyncExpeditionData | undefined {
    return this._info;
  }
  get levels(): readonly Stage[][] {
    return this._levels;
  }

  update(info: netData.stSyncExpeditionData): void {
    this._info = info;
    this._ends = fromNow(info.nSecVal);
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

  /** Whether the player has finished the last stage; the way on would be a portal. */
  get isOver(): boolean {
    const stage = this.stageAt(this.level, this.place);
    return (
      this.level === this._levels.length &&
      stage?.nType !== HExpdStageType.PORTAL &&
      stage?.nState === stageStates.FINISHED
    );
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

  /** The second at which the expedition begins anew; it has passed when the server hasn't told yet that it has. */
  get ends(): number {
    return this._ends;
  }
}
