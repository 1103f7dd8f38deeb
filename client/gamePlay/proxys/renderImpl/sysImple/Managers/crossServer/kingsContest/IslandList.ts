import type { ContestTier } from "#client/gamePlay/rules/kingsContest";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { zhengba1UI } from "#ui/zhengba1UI";
import { ZhuwangIslandCell } from "./ZhuwangIslandCell";

const LOWEST = 1;
const HIGHEST = 16;
/** Islands overlap a little. */
const OVERLAP = 12;
const STEP = 586;
/** Lower islands are seen higher up, by so much over all of them. */
const RISE = 180;
const RISES = 15;
/** The clouds behind are farther away. */
const DEPTH = 0.8;

/** The islands of all tiers, the highest on top; the clouds behind them move more slowly. */
export class IslandList {
  private readonly _cells: readonly ZhuwangIslandCell[];
  /** Cells that show what is no longer so. */
  private _stale = new Set<ZhuwangIslandCell>();

  constructor(
    private readonly _ui: Pick<zhengba1UI, "panelIsland" | "listTree">,
    tiers: readonly ContestTier[],
  ) {
    const { panelIsland, listTree } = _ui;
    const falling = tiers.toReversed();
    // hidden islands take room, too
    const column = panelIsland.addChild(new Container());
    column.mouseThrough = true;
    let y = 0;
    this._cells = falling.map((tier, place) => {
      const cell = column.addChild(create(ZhuwangIslandCell).place(tier, falling[place - 1]));
      cell.y = y;
      y += cell.height - OVERLAP;
      return cell;
    });
    column.size(panelIsland.width, y);
    listTree.array = falling;
    panelIsland.scrollBar.on("change", this, this.scrolled);
  }

  /** The player's record has changed. */
  refresh(): void {
    this._stale = new Set(this._cells);
    this.show();
  }

  /** Draws what is in sight; the others are drawn when they come. */
  private show(): void {
    const { panelIsland } = this._ui;
    const top = panelIsland.scrollBar.value;
    for (const cell of this._cells) {
      cell.visible = cell.y < top + panelIsland.height && cell.y + cell.height > top;
      if (cell.visible && this._stale.delete(cell)) cell.refresh();
    }
  }

  private scrolled(): void {
    const { panelIsland, listTree } = this._ui;
    listTree.scrollBar.value = DEPTH * panelIsland.scrollBar.value;
    this.show();
  }

  scrollTo(tier: number): void {
    const { scrollBar } = this._ui.panelIsland;
    const place = this._cells.findIndex(cell => cell.tier.rankId === tier);
    if (tier === LOWEST) scrollBar.value = scrollBar.max;
    else if (tier === HIGHEST) scrollBar.value = scrollBar.min;
    else if (place >= 0) scrollBar.value = STEP * place + (place / RISES) * RISE;
    this.show();
  }
}
