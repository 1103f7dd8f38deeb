import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { SysRef } from "#sys/SysRef";
import { PrivilegeType } from "../Others/PrivilegeType";
import type { GoalRow } from "./PracticeTowerRwdTpl";
import type { FloorRow } from "./PracticeTowerTpl";

/** A floor as the list shows it. */
export interface Floor {
  tpl: FloorRow;
  index: number;
  /** Cleared. */
  com: boolean;
  /** The one to challenge. */
  curFloor: boolean;
  /** Behind clouds, since the one below isn't cleared. */
  maxFloor: boolean;
  /** The tower's last floor, open above the current one. */
  topFloor: boolean;
}

/** How far the player has come in the trial tower, and what he may still do today. */
export class TowerState {
  usedtime = 0;
  buyedtime = 0;
  topfloor = 0;
  /** Goals claimed, in their order. */
  index = 0;

  get freetime(): number {
    return QueryTools.getConstant(constants.TOWER_SWEEPS);
  }

  /** Times that can be bought in a day. */
  get canbuytime(): number {
    return (
      QueryTools.getConstant(constants.TOWER_BUYS) +
      SysRef.othersManager.getVIPTimeByType(PrivilegeType.PRACTICE_BUYTIME)
    );
  }

  get timesLeft(): number {
    return Math.max(0, this.freetime + this.buyedtime - this.usedtime);
  }

  get buysLeft(): number {
    return Math.max(0, this.canbuytime - this.buyedtime);
  }

  get price(): number {
    const price =
      QueryTools.getConstant(constants.TOWER_PRICE) + this.buyedtime * QueryTools.getConstant(constants.TOWER_RAISE);
    return Math.min(price, QueryTools.getConstant(constants.TOWER_MOST_PRICE));
  }

  get floors(): readonly FloorRow[] {
    return QueryTools.getTplList("mydb_shilianzhitajiangli_tbl") ?? [];
  }

  get goals(): readonly GoalRow[] {
    return QueryTools.getTplList("mydb_shilianzhitamubiao_tbl") ?? [];
  }

  /** Whether a goal is reached and not claimed yet. */
  get hasGoal(): boolean {
    return this.goals.some(({ index, recommandFloor }) => index > this.index && recommandFloor <= this.topfloor);
  }

  /** The floors that can be seen, the highest first: two above the last one that is cleared, three at the start. */
  list(): Floor[] {
    const { topfloor: top, floors } = this;
    const seen = floors
      .filter(({ index }) => index <= (top ? top + 2 : 3))
      .sort((one, other) => other.index - one.index);
    const last = floors.length;
    return seen.map(tpl => {
      const { index } = tpl;
      const isNext = index === top + 1;
      const topFloor = isNext && index === last && top > 0;
      return {
        tpl,
        index,
        com: index <= top,
        curFloor: isNext && !topFloor,
        maxFloor: index > top + 1,
        topFloor,
      };
    });
  }
}

/** The monsters of a battle by their places, 0 to 5. */
export function monstersByPlace(battle: number): readonly number[] {
  const places: number[] = [];
  for (const { type, value } of readPairs(QueryTools.findTpl(battle, "mydb_insgenmon_tbl")?.monInfo))
    places[value] = type;
  return places;
}
