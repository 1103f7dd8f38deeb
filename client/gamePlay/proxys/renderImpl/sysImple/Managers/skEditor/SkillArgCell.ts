import type { Label } from "#engine/text/Label";
import type { TextInput } from "#engine/text/TextInput";
import { ListCell } from "../Others/ListCell";
import type { ArgInfo } from "./skillArgs";

/** A field of a skill with the value that was typed last. */
export interface SkillArg {
  readonly argInfo: ArgInfo;
  value: string | number;
}

/** A field of a skill, to be changed. */
export class SkillArgCell extends ListCell<SkillArg, { labArgName: Label; iArgValue: TextInput }> {
  private _arg?: SkillArg;

  protected override prepare(): void {
    this.parts.iArgValue.on("input", this, this.keep);
  }

  protected override render(arg: SkillArg): void {
    const { labArgName, iArgValue } = this.parts;
    const [, label, isText] = arg.argInfo;
    this._arg = arg;
    labArgName.text = label;
    iArgValue.type = isText ? "text" : "number";
    iArgValue.text = arg.value;
  }

  private keep(): void {
    const { text } = this.parts.iArgValue;
    if (this._arg) this._arg.value = this._arg.argInfo[2] ? text : Number.parseInt(text, 10) || 0;
  }
}
