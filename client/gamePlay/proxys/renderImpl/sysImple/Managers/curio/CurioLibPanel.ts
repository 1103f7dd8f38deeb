/*
 * Fills a list with the curios of the catalogue's table. ShapeTabs calls renderPanel on a change
 * of tab, and the chosen shape filters the rows.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { gudongmojin1UI } from "#ui/gudongmojin1UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ShapeTabs } from "./ShapeTabs";

/** The catalogue of all curios, by their shapes; over the tomb. */
export class CurioLibPanel extends ManagerBase<gudongmojin1UI> {
  static readonly getMe = single(() => create(CurioLibPanel, gudongmojin1UI, undefined, "gudong.json"));

  protected override readonly keepsOthers = true;
  private _tabs!: ShapeTabs;

  override initPanel(): void {
    this._tabs = new ShapeTabs(this._ui, () => this.renderPanel());
    this._tabs.select(0);
  }

  /** The first tab shows all of them, shape by shape. */
  private renderPanel(): void {
    // Tab 0 gives -1, which lets all rows through; tab 4 gives type 3.
    const shape = this._tabs.index - 1;
    // Sorts a copy, so the table's own list keeps its order for other readers.
    const rows = (QueryTools.getTplList("mydb_gudongtujian_tbl") ?? []).toSorted((a, b) => a.type - b.type);
    const { listCurio } = this._ui;
    listCurio.array = rows.filter(({ type }) => shape < 0 || type === shape).map(({ id: dwBaseId }) => ({ dwBaseId }));
    listCurio.scrollTo(0);
  }
}
