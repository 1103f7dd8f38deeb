import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { SIGHT } from "#client/gamePlay/rules/expedition";
import type { List } from "#engine/controls/List";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import type { Stage } from "./Journey";

const STAGE = 184;
/** Lies over levels that are too far ahead: one filter for all their stages. */
const haze = MyFilters.getDarkFilter(26, 27, 44);

/** A level of the map: its stages side by side, in the middle of the floor. */
export class HExpdLevCell extends ListCell<readonly Stage[], { listStages: List }> {
  protected override showData(stages: readonly Stage[] | undefined): void {
    const { listStages } = this.parts;
    if (!stages) return;
    listStages.array = stages;
    this.filters = stages[0].lev > SysRef.heroExpdManager.curLev + SIGHT ? [haze] : [];
    listStages.width = stages.length * (STAGE + listStages.spaceX) - listStages.spaceX;
  }
}
