import { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ListCell } from "../../Others/ListCell";
import type { GraphEntry } from "../graphEntry";

/** An inscription: its stone in "ctn". A click does what the place wants. */
export class GraphGrid<Data = GraphEntry, Parts extends object = object> extends ListCell<
  Data,
  { ctn: Container } & Parts
> {
  protected readonly _icon = new EditorImg();

  protected override prepare(): void {
    const { ctn } = this.parts;
    ctn.addChild(this._icon).size(ctn.width, ctn.height);
    this.on("click", this, this.onClick);
  }

  /** Without an entry the place is empty. */
  protected showIcon(entry?: Partial<GraphEntry>): void {
    this._icon.resID = entry?.baseInfo && entry.tpl ? entry.tpl.icon : "";
  }

  protected onClick(_event: ClickEvent): void {}
}
