import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { weekCard } from "#client/gamePlay/rules/weekCards";

/** A card that brings rewards every day of a week. */
export class WeekCardTpl extends rowsOf(weekCard) {
  /** Of several with one key the first counts. */
  override getCustome(records: readonly string[][]) {
    return super.getCustome(records.slice(0, 1));
  }
}
