import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";

/** Something that was won, in the colour of its quality, and when that was. */
export interface WonThing {
  readonly name: string;
  readonly color: string;
  readonly time: string;
}

/** A row of a list of prizes. */
export class LuckyWelfareBagLogBox extends ListCell<WonThing, { labName: Label; labTime: Label }> {
  protected override render({ name, color, time }: WonThing): void {
    const { labName, labTime } = this.parts;
    labName.text = name;
    labName.color = color;
    labTime.text = time;
  }
}
