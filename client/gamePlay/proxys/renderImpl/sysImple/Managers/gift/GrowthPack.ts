import { world } from "#client/game/acg/logic/world";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { GrowthGift } from "#client/gamePlay/rules/growthPacks";

/** A step of a pack, and how it stands. */
export interface GrowthStep {
  readonly tpl: GrowthGift;
  readonly isReached: boolean;
  readonly freeGot: boolean;
  readonly paidGot: boolean;
  /** The end of its pack, in seconds. */
  readonly endtime: number;
}

const isDone = ({ freeGot, paidGot }: GrowthStep): boolean => freeGot && paidGot;

/** A pack that has opened for a hero of the player. */
export class GrowthPack {
  constructor(private readonly _info: netData.stSendHeroPacksInfo) {}

  get id(): number {
    return this._info.heroid;
  }
  get endtime(): number {
    return this._info.endtime;
  }

  /** Its steps in their order. */
  get steps(): GrowthStep[] {
    const { heroid, endtime, bitlog, bitlogrecharge, nmaxorder } = this._info;
    return TplTable.getTbl("mydb_ChengZhangLiBao_tbl")
      .getTplUnits({ serType: heroid, isCus: 0 })
      .sort((a, b) => a.subIdx - b.subIdx)
      .map(tpl => ({
        tpl,
        isReached: tpl.subIdx <= nmaxorder,
        freeGot: BitTools.getBit(bitlog, tpl.subIdx) === 1,
        paidGot: BitTools.getBit(bitlogrecharge, tpl.subIdx) === 1,
        endtime,
      }));
  }

  /** What there is to get stands first, and what can be had now before the rest. */
  get sorted(): GrowthStep[] {
    return this.steps.sort(
      (a, b) => Number(isDone(a)) - Number(isDone(b)) || Number(b.isReached) - Number(a.isReached),
    );
  }

  /** The offer runs, and something of it is left. */
  get isOffered(): boolean {
    return world.data.srvSysSec < this.endtime && !this.steps.every(isDone);
  }

  /** A free reward waits. */
  get hasDot(): boolean {
    return this.isOffered && this.steps.some(({ isReached, freeGot }) => isReached && !freeGot);
  }
}
