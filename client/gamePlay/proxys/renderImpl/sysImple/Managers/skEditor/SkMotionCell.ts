import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";

/** A motion of a skeleton. */
export interface SkMotion {
  readonly name: string;
  /** How long it takes, in milliseconds. */
  readonly time: number;
}

export class SkMotionCell extends ListCell<SkMotion, { labName: Label; labTime: Label }> {
  protected override render({ name, time }: SkMotion): void {
    this.parts.labName.text = name;
    this.parts.labTime.text = Math.round(time);
  }
}
