import type { List } from "#engine/controls/List";
import { ScriptComponent } from "#engine/controls/ScriptComponent";

/** Makes its list as wide as its cells, so that a short row can stand in the middle. */
export class ListDocker extends ScriptComponent<List> {
  /** The width of one cell. */
  cellW = 106;

  protected override awake(): void {
    const list = this.owner!;
    const render = list.renderItems;
    list.renderItems = () => {
      const count = list.array.length;
      list.width = this.cellW * count + Math.max(0, count - 1) * list.spaceX;
      render.call(list);
    };
    list.refresh();
  }
}
