/*
 * Lays the boxes of the study out as one row of cells whose index is the place number. `show`
 * hands each cell its data and sums up the levels, and then `showCore` and `showLockTips` read
 * that data back from the cells, so `show` has to come first.
 */
import { corePlace, firstExtraPlace } from "#client/gamePlay/rules/inscriptions";
import type { Container } from "#engine/Container";
import type { mingwenUI } from "#ui/mingwenUI";
import type { Graph } from "./graphEntry";
import type { GraphOperGrid } from "./runtime/GraphOperGrid";

const groupSize = 4;
const extraPlaces = 3;

/** The places of a page as the study shows them. */
export class GraphPage {
  private readonly _cells: readonly GraphOperGrid[];

  constructor(private readonly _ui: mingwenUI) {
    const { box1, box2, box3, box4, box5, box6 } = _ui;
    const cellsIn = (group: Container, count: number): GraphOperGrid[] =>
      Array.from({ length: count }, (_, index) => group.getChildByName<GraphOperGrid>(`box${index + 1}`)!);
    // The order fixes the place numbers: 0 to 11 in the first three groups, 12 for box4, then 13
    // to 15 and 16 to 18.
    this._cells = [
      ...[box1, box2, box3].flatMap(group => cellsIn(group, groupSize)),
      box4,
      ...[box5, box6].flatMap(group => cellsIn(group, extraPlaces)),
    ];
  }

  /** Shows what stands in each place. Gives the levels of all but the great work, which waits until they are `needed`. */
  show(places: readonly (Graph | undefined)[], opened: readonly number[], needed: number): number {
    for (const [index, cell] of this._cells.entries()) {
      const info = places[index];
      cell.dataSource = { index, info, locked: index >= firstExtraPlace && !info && !opened.includes(index) };
    }
    // Empty places add 0. Levels 3 and 2 with a core of 5 give 5, not 10.
    const levels = places.reduce((sum, one, place) => sum + (place === corePlace ? 0 : (one?.tpl.lev ?? 0)), 0);
    this._ui.labLev.text = levels;
    // Has to follow the loop, since `canTake` on box4 needs its data.
    this.showCore(places[corePlace], levels >= needed);
    return levels;
  }

  private showCore(work: Graph | undefined, isAwake: boolean): void {
    const { box4, imgLock, imgAdd } = this._ui;
    box4.gray = !isAwake && work !== undefined;
    imgLock.visible = !isAwake && !work;
    imgAdd.visible = isAwake && box4.canTake;
  }

  /** Marks the places that could be opened. */
  showLockTips(canOpen: boolean): void {
    const { imgTip1, imgTip2, imgTip3 } = this._ui;
    for (const [index, dot] of [imgTip1, imgTip2, imgTip3].entries())
      dot.visible = canOpen && this._cells[firstExtraPlace + index].isLocked;
  }
}
