import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Leader } from "./TopThreeRoleBox";
import type { EndlessRow } from "./tpl/EndlessTpl";

/** Every so many floors lie rewards for those who come there for the first time. */
const MILESTONE = 5;

/** How far the player and the best have come in the endless trial. */
export class EndlessState {
  private _info?: netData.stSyncEndlessfightData;

  update(info: netData.stSyncEndlessfightData): void {
    this._info = info;
  }

  get isKnown(): boolean {
    return this._info !== undefined;
  }

  // ---- the player

  /** The floor on which today's runs begin. */
  get startFloor(): number {
    return this._info?.dailyBeginIndex ?? 1;
  }
  /** Today's highest floor; 0 before the first one. */
  get todayTopFloor(): number {
    return this._info?.dailyTopIndex ?? 0;
  }
  get topFloor(): number {
    return this._info?.TopIndex ?? 0;
  }
  /** The floor up to which today's rewards were paid. */
  get rwdIndex(): number {
    return this._info?.dailyprizeindex || this.startFloor - 1;
  }
  get hasDispatched(): boolean {
    return this._info?.dailySupport ?? false;
  }
  /** The floors whose first reward was taken. */
  get taken(): readonly number[] {
    return this._info?.firstdoneprize ?? [];
  }
  /** His place, 0 for none. */
  get rankIndex(): number {
    const place = this._info?.rankName.findIndex(MyLogicData.isMe) ?? -1;
    return place >= 0 ? place + 1 : (this._info?.myrank ?? 0);
  }

  // ---- the best

  get topThree(): Leader[] {
    const { rankName = [], rankIndex = [], rankHeadId = [], rankBodyId = [] } = this._info ?? {};
    return [0, 1, 2].map(place => ({
      rank: place + 1,
      name: rankName[place] ?? "",
      noOne: !rankName[place],
      floor: rankIndex[place] ?? 0,
      head: rankHeadId[place] ?? 0,
      model: rankBodyId[place] ?? 0,
      endless: true,
    }));
  }

  // ---- the floors

  get floors(): readonly EndlessRow[] {
    return QueryTools.getTplList("mydb_wujinshilian_tbl") ?? [];
  }
  get milestones(): EndlessRow[] {
    return this.floors.filter(({ wave }) => wave % MILESTONE === 0);
  }
  /** The next one that is still ahead. */
  get nextMilestone(): number {
    return MILESTONE * (Math.floor(this.topFloor / MILESTONE) + 1);
  }
  get hasReward(): boolean {
    return this.milestones.some(({ wave }) => wave <= this.topFloor && !this.taken.includes(wave));
  }
}
