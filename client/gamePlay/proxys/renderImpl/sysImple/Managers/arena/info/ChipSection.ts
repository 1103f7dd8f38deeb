/*
 * Lists the curios of a hero that are of red quality or better and fits the box to their rows. All
 * his curios, lesser ones too, go along with each cell for the tip.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { PK5UI } from "#ui/PK5UI";
import { QualityType } from "../../item/QualityType";
import { FunID } from "../../Others/FunID";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard } from "./ShownCard";

/** A curio with its name. */
const ROW = 116;
/** From the last row to the lower edge. */
const MARGIN = 10;

/** The best of the curios on him. */
export class ChipSection extends InfoSection {
  protected override readonly functions = [FunID.CHIP];
  protected override readonly cell = "gamePlay.proxys.renderImpl.sysImple.Managers.card.chip.runtime.ChipItemGrid";

  constructor(ui: PK5UI) {
    super(ui, ui.boxChip);
  }

  /**
   * False if the record has no curios; an empty list still counts as shown.
   */
  protected override render(hero: ShownCard): boolean {
    const curios = recordOf(hero)?.collections;
    if (!curios) return false;
    const all = curios.map(({ baseid: dwBaseId, level }) =>
      QueryTools.readItemTemplate({ dwBaseId, chipInfo: { level } }),
    );
    const best = all.filter(({ baseInfo }) => baseInfo.quality >= QualityType.RED);
    const { boxChip, listChip } = this._ui;
    // the tip tells what they do together
    listChip.array = best.sort((a, b) => a.dwBaseId - b.dwBaseId).map(chip => ({ ...chip, extra: all }));
    // At least one row, even when none is good enough.
    const rows = Math.max(1, Math.ceil(best.length / listChip.repeatX));
    // The last row has no gap after it: two rows with a spaceY of 10 give 2 * 126 - 10 = 242.
    listChip.height = rows * (ROW + listChip.spaceY) - listChip.spaceY;
    boxChip.height = listChip.y + listChip.height + MARGIN;
    return true;
  }
}
