/*
 * Draws one day of the winners' window: a heading with the number of the day, and an inner list
 * with a cell for each place, in the given order.
 */
import type { List } from "#engine/controls/List";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import type { Place } from "./KoiLotteryNameCell";

/** The places of a day. */
export interface DayOfWinners {
  /** From 1. */
  readonly round: number;
  readonly places: readonly Place[];
}

export class KoiLotteryNamesCell extends ListCell<DayOfWinners, { txtDay: Label; listNames: List }> {
  protected override render({ round, places }: DayOfWinners): void {
    const { txtDay, listNames } = this.parts;
    txtDay.text = `第${round}天中奖名额`;
    // `KoiLotteryNameCell` expects an object, so the places are wrapped.
    listNames.array = places.map(place => ({ place }));
  }
}
