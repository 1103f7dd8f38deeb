/*
 * Draws a slot of a skill page and opens two other screens from it: the picture leads to the
 * skill's tip, the button to the picker, which gets the slot, page, skill and level. Drawing and
 * taps both read the skill through shown, so they agree on its level.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";
import { readSkill, type StoneSkill } from "../../../Rune/stone";
import { SkillTips } from "../../../tips/SkillTips";
import { slotName } from "./slots";

export interface PageSlot {
  slot: number;
  skill: number;
  page: number;
  /** What the slot takes in the player's tier, 0 while it is closed. */
  grade: number;
}

interface Parts {
  imgSkill: IconApe;
  labSlot: Label;
  labName: Label;
  btnChange: Container;
}

/** A slot of a page with its skill; grey while the player's tier doesn't open it. */
export class ZhuwangDefaultCell extends ListCell<PageSlot, Parts> {
  protected override prepare(): void {
    const { imgSkill, btnChange } = this.parts;
    imgSkill.on("click", this, () => SkillTips.getMe().open(this.shown));
    btnChange.on("click", this, () => {
      const { slot, skill, page } = this.dataSource!;
      SysRef.zhuwangDefaltSkill.open(skill, slot, page, this.shown.dwLevel);
    });
  }

  private get shown(): StoneSkill {
    const { skill, grade } = this.dataSource!;
    // A closed slot has grade 0, and its skill is read at grade 1 instead. The button passes on
    // the level of that skill, while render still greys the picture by the slot's own grade.
    return readSkill(skill, grade || 1);
  }

  protected override render({ slot, grade }: PageSlot): void {
    const { imgSkill, labSlot, labName } = this.parts;
    const { baseInfo } = this.shown;
    imgSkill.resID = baseInfo?.resID;
    imgSkill.gray = !grade;
    labSlot.text = slotName(slot);
    labName.text = baseInfo?.name ?? "";
  }
}
