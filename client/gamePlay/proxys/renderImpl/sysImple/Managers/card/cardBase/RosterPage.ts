import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { kapaibeibaoUI } from "#ui/kapaibeibaoUI";
import { showWhenOpen } from "../../funcOpen/locks";
import { FunID } from "../../Others/FunID";
import { partsOf } from "../../Others/ListCell";
import { type CardGrid, isOnPlatform } from "../runtime/CardGrid";
import { popIn } from "../runtime/popIn";
import { CardCamp } from "../type/CardCamp";
import type { Card } from "./Card";
import { linkCards, sortCards } from "./rosterOrder";

/** What stands above and below the list. */
const ABOVE = 285;
const BELOW = 370;

/** The purchase of hero cells that comes next, if there is one. */
export const findNextCells = () => QueryTools.findTpl(world.data.BagBuyTime + 1, "mydb_yingxiongbeibao_tbl");

/** The player's heroes on their page, by camp, the greatest first. */
export class RosterPage {
  constructor(
    private readonly _ui: kapaibeibaoUI,
    /** Asks for the heroes of another camp. */
    turned: () => void,
  ) {
    _ui.listItems.renderHandler = showLock;
    _ui.tabBelong.selectHandler = index => {
      if (index < 0) return;
      turned();
      popIn(_ui.listItems.cells);
    };
  }

  /** Fits the page to its frame, and begins with all camps. */
  open(height: number): void {
    const { _ui: ui } = this;
    ui.height = height;
    ui.listItems.height = height - ABOVE - BELOW;
    showWhenOpen(ui.boxConfer, FunID.CONFER_GOD);
    ui.tabBelong.selectedIndex = 0;
  }

  /** The next opening turns to all camps anew. */
  close(): void {
    this._ui.tabBelong.selectedIndex = -1;
  }

  /** @param hideDeified leaves out who stands on the platform */
  show(heroes: readonly Card[], hideDeified: boolean): void {
    const { tabBelong, listItems, checkConfer } = this._ui;
    const camp = CardCamp.allCampArr[Math.max(0, tabBelong.selectedIndex)];
    const isShown = (hero: Card): boolean =>
      (camp === CardCamp.ALL || hero.Camp === camp) && !(hideDeified && isOnPlatform(hero));
    const sorted = sortCards(heroes.filter(isShown));
    linkCards(sorted);
    listItems.array = sorted;
    checkConfer.selected = hideDeified;
    this.showCount(heroes.length);
  }

  showCount(count: number): void {
    const { labGrid, btnAddGrid } = this._ui;
    labGrid.text = `${count}/${world.data.BagSize}`;
    btnAddGrid.visible = findNextCells() !== undefined;
  }
}

function showLock(cell: CardGrid): void {
  partsOf<{ lock: Container }>(cell).lock.visible = cell.dataSource?.locked === true;
}
