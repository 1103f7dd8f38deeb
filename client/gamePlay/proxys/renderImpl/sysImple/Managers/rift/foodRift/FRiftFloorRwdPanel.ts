/*
 * Shows the rewards of a floor one by one. showRwds turns the server's goods into items and opens
 * the panel, afterOpen fits the list to their number, and dropNext adds an item and sets the timer
 * for the next until all are there.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { dreamland4UI } from "#ui/dreamland4UI";
import type { GotItem } from "../../item/box/ItemGetBox";
import { ItemTool } from "../../item/ItemTool";
import { single } from "../../Others/single";
import { DreamPanel } from "./DreamPanel";

const PACE = 200;
const most = { columns: 4, rows: 2 } as const;
const CELL = 134;

/** What a floor has brought: one thing after the other drops into the list. */
export class FRiftFloorRwdPanel extends DreamPanel<dreamland4UI> {
  private _items: readonly GotItem[] = [];
  private _shown = 0;

  static readonly getMe = single(() => create(FRiftFloorRwdPanel, dreamland4UI, undefined, "dreamland.json"));

  showRwds({ infos }: netData.stReturnFdlRsGoods): void {
    this._items = ItemTool.querySrvItems(infos);
    // Nothing gained means no panel, so afterOpen can count on at least one item and one column.
    if (this._items.length) this.openMe();
  }

  override afterOpen(): void {
    const { listRwds } = this._ui;
    // Sized for the final number before the first item drops, so the list doesn't grow on the way.
    // 6 items give 4 columns and 2 rows; 10 would need 3 rows but get 2, and dropNext scrolls to
    // the rest.
    const columns = Math.min(this._items.length, most.columns);
    const rows = Math.min(Math.ceil(this._items.length / most.columns), most.rows);
    listRwds.width = columns * CELL + (columns - 1) * listRwds.spaceX;
    listRwds.height = rows * CELL + (rows - 1) * listRwds.spaceY;
    for (const item of this._items) item.aniPlay = true;
    this._shown = 0;
    this.dropNext();
  }

  private dropNext(): void {
    const { listRwds } = this._ui;
    this._shown++;
    // The list gets a longer slice each time: with 3 items it holds 1, then 2, then 3, and no
    // further timer is set.
    listRwds.array = this._items.slice(0, this._shown);
    listRwds.scrollTo(this._shown - 1);
    if (this._shown < this._items.length) timer.once(PACE, this, this.dropNext);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.closeMe();
  }

  override afterClose(): void {
    // Closing halfway has to stop the chain, or it would go on filling a closed panel.
    timer.clear(this, this.dropNext);
  }
}
