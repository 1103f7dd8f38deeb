import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SysRef } from "#sys/SysRef";
import { PrivilegeType } from "../Others/PrivilegeType";
import type { DailyInsRow } from "./DailyInsTpl";

type Progress = Pick<netData.stDailyInsData, "nLevel" | "nFree" | "nBuy">;

const untouched: Progress = { nLevel: 0, nFree: 0, nBuy: 0 };

/** A difficulty as its row shows it. */
export interface Difficulty {
  readonly kind: DailyKind;
  readonly tpl: DailyInsRow;
  readonly isCleared: boolean;
  /** The first difficulty that isn't cleared. */
  readonly isNext: boolean;
  /** The player is strong enough for it. */
  readonly canChallenge: boolean;
  readonly isRecommended: boolean;
}

/** One kind of daily instances: its difficulties, and what the player has done there. */
export class DailyKind {
  private _progress = untouched;

  /** @param rows its difficulties in their order */
  constructor(private readonly _rows: readonly DailyInsRow[]) {}

  /** The row with what belongs to all of them. */
  get tpl(): DailyInsRow {
    return this._rows[0];
  }

  /** Takes what the server says of it; kinds that it doesn't name are untouched. */
  update(progress: Progress = untouched): void {
    this._progress = progress;
  }

  /** The highest difficulty that is cleared. */
  get cleared(): number {
    return this._progress.nLevel;
  }
  get freeLeft(): number {
    return this.tpl.freeTime - this._progress.nFree;
  }
  get boughtLeft(): number {
    return SysRef.othersManager.getVIPTimeByType(PrivilegeType.DAILY_INS) - this._progress.nBuy;
  }
  get isReached(): boolean {
    return MyLogicData.getLevel() >= this.tpl.enterLev;
  }
  /** Something can be done here for nothing. */
  get hasDot(): boolean {
    const isFree = this.freeLeft - this._progress.nBuy > 0;
    return isFree && this.isReached && MyLogicData.getCP() >= this.tpl.chlgCP;
  }

  get difficulties(): Difficulty[] {
    const { cleared } = this;
    const states = this._rows.map(tpl => ({
      kind: this,
      tpl,
      isCleared: tpl.diff <= cleared,
      isNext: tpl.diff === cleared + 1,
      canChallenge: MyLogicData.getCP() >= tpl.chlgCP,
    }));
    const best = states.findLastIndex(({ isCleared, isNext, canChallenge }) => isCleared || (isNext && canChallenge));
    return states.map((state, index) => ({ ...state, isRecommended: index === Math.max(0, best) }));
  }

  /** What so many bought ones of a difficulty cost; an event makes them dearer. */
  priceOf(difficulty: number, count = 1): number {
    const price = this._rows[difficulty - 1]?.price ?? 0;
    return price * count * SysRef.loopDailyIns.getExtraCountByLoop();
  }
}
