import { RadioGroup } from "#engine/controls/RadioGroup";

/** Choices with a mark, their child "selectBox", that only the selected one shows. */
export class WorshipRadioGroup extends RadioGroup {
  override setSelect(index: number, selected: boolean): void {
    super.setSelect(index, selected);
    const mark = this.items[index]?.getChildByName("selectBox");
    if (mark) mark.visible = selected;
  }
}
