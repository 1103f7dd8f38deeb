import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { PK5UI } from "#ui/PK5UI";
import { QualityType } from "../../item/QualityType";
import { FunID } from "../../Others/FunID";
import { InfoSection } from "./InfoSection";
import { recordOf, type ShownCard } from "./ShownCard";

/** The best of the curios on him. */
export class ChipSection extends InfoSection {
  protected override readonly functions = [FunID.CHIP];
  protected override readonly cell = "gamePlay.proxys.renderImpl.sysImple.Managers.card.chip.runtime.ChipItemGrid";

  constructor(ui: PK5UI) {
    super(ui, ui.boxChip);
  }

  protected override render(hero: ShownCard): boolean {
    const curios = recordOf(hero)?.collections;
    if (!curios) return false;
    const all = curios.map(({ baseid: dwBaseId, level }) =>
      QueryTools.readItemTemplate({ dwBaseId, chipInfo: { level } }),
    );
    const best = all.filter(({ baseInfo }) => baseInfo.quality >= QualityType.RED);
    // the tip tells what they do together
    this._ui.listChip.array = best.sort((a, b) => a.dwBaseId - b.dwBaseId).map(chip => ({ ...chip, extra: all }));
    return true;
  }
}
