/*
 * Draws one tier of the prize chooser: a heading with the tally of chosen prizes, and the grid of
 * prizes below it. The cell works out its own height from the number of prizes, so tiers of
 * different sizes can be stacked.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { ListCell } from "../../Others/ListCell";
import type { WheelPrize } from "./FestDiscJLItemCell";

/** A tier of the wheel's prizes, and how many of them are chosen. */
export interface TierChoice {
  readonly name: string;
  readonly chosen: number;
  readonly needed: number;
  readonly prizes: readonly WheelPrize[];
}

const ROW = 5;
/** Below the title, and below the prizes. */
const [TITLE, MARGIN] = [38, 8];

export class FestDiscJLCell extends ListCell<TierChoice, { htmlName: HtmlText; listItems: List }> {
  protected override render({ name, chosen, needed, prizes }: TierChoice): void {
    const { htmlName, listItems } = this.parts;
    htmlName.html = RTTool.cStr(name, "#493333") + RTTool.cStr(`${chosen}/${needed}`, "#87655e");
    listItems.array = prizes;
    const rows = Math.ceil(prizes.length / ROW);
    // Seven prizes make ceil(7 / 5) = 2 rows; the gap counted after the last row is taken off
    // again.
    listItems.height = rows * (listItems.cells[0].height + listItems.spaceY) - listItems.spaceY;
    this.height = TITLE + listItems.height + MARGIN;
  }
}
