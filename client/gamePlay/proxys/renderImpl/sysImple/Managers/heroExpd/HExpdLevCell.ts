import type { List } from "#engine/controls/List";
import { ListCell } from "../Others/ListCell";
import type { Stage } from "./Journey";

const STAGE = 184;

/** A level of the map: its stages side by side, in the middle of the floor. */
export class HExpdLevCell extends ListCell<readonly Stage[], { listStages: List }> {
  protected override showData(stages: readonly Stage[] | undefined): void {
    const { listStages } = this.parts;
    if (!stages) return;
    listStages.array = stages;
    listStages.width = stages.length * (STAGE + listStages.spaceX) - listStages.spaceX;
  }
}
