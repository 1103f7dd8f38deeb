/*
 * Shows one fighter's card with the icons of his visible statuses, and hands those same statuses
 * to a panel on a click.
 */
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Status } from "#client/gamePlay/proxys/logicImpl/materias/Status";
import type { List } from "#engine/controls/List";
import { CardTool } from "../card/cardBase/CardTool";
import type { FlatCardGrid } from "../card/runtime/FlatCardGrid";
import { ListCell } from "../Others/ListCell";
import { BuffListPanel } from "./BuffListPanel";

/**
 * A status without a count of rounds ranks as 0, so rests of 1, none and 3 are listed as 3, 1,
 * none.
 */
const restOf = ({ dwRestRound = 0 }: Status): number => dwRestRound;

/** A fighter with his statuses, those that last longest first; a click tells more about them. */
export class FellowBuffCell extends ListCell<Cret, { boxGrid: FlatCardGrid; listBuffs: List }> {
  protected override prepare(): void {
    this.on("click", this, this.showMore);
  }

  protected override render(cret: Cret): void {
    const { boxGrid, listBuffs } = this.parts;
    const isAlive = cret.curHP > 0;
    const seen = [...cret.states.values()].filter(({ templateInfo }) => templateInfo?.show);
    boxGrid.dataSource = CardTool.genCard(cret.feature?.dwCretTypeId ?? 0, cret.level);
    // The empty list takes the grey off again when the cell goes from a fallen fighter to a living
    // one.
    boxGrid.filters = isAlive ? [] : [MyFilters.getGreyMatrix()];
    // Sorting happens in place, but on the filtered copy, so the order of the fighter's own states
    // stays. The fallen show none.
    listBuffs.array = isAlive ? seen.sort((a, b) => restOf(b) - restOf(a)) : [];
  }

  private showMore(): void {
    BuffListPanel.getMe().showBuffs(this.parts.listBuffs.array as Status[]);
  }
}
