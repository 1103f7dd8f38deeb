import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { EMPTY_PLACE } from "../rank/RankCell";
import { RankType } from "../rank/RankType";

/** One of the first places of the trial tower or, with `endless`, of the endless trial. */
export interface TopPlace {
  /** From 1. */
  rank: number;
  name: string;
  /** Nobody stands there yet. */
  noOne: boolean;
  endless?: boolean;
  /** How far he has come in the endless trial, and in the tower. */
  floor?: number;
  record?: number;
}

const OTHERS = "4th.png";

/** A line with one of the best. */
export class PracticeTowerTop extends ListCell<TopPlace, { imgRank: Picture; labName: Label; labFloor: Label }> {
  protected override render({ rank, name, noOne, endless, floor, record }: TopPlace): void {
    const { imgRank, labName, labFloor } = this.parts;
    imgRank.skin = getFullResUrl("uiACBase", RankType.getRankIcon(rank) ?? OTHERS);
    labName.text = noOne ? EMPTY_PLACE : name;
    labFloor.text = noOne ? "--" : endless ? `${floor}关` : `${record}层`;
  }
}
