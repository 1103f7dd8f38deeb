import type { Container, Point } from "#engine/Container";
import { ListCell } from "../../../Others/ListCell";
import type { FormatUnit } from "../FormatStore";
import type { FormatModelBox } from "./FormatModelBox";

/** A place of a line-up: its number, or whoever stands there. */
export class FormatNumBox extends ListCell<FormatUnit, { labPos: Container; model: FormatModelBox }> {
  protected override showData(unit: FormatUnit | undefined): void {
    const { labPos, model } = this.parts;
    labPos.visible = unit === undefined;
    model.dataSource = unit;
  }

  /** Whether something that is let go at this point of the stage lands here. */
  acceptDrop(point: Point): boolean {
    return this.parts.model.covers(point);
  }
}
