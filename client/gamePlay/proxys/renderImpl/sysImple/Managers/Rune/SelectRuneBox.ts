/*
 * Draws one offered skill as a list cell and passes clicks on its check box to the window that
 * holds the choice; the cell remembers nothing of it.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { Label } from "#engine/text/Label";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { SkillTips } from "../tips/SkillTips";
import type { OfferedSkill } from "./SkillChoice";

/** A skill that can be chosen; a click on its icon opens its tip. */
export class SelectRuneBox extends ListCell<OfferedSkill, { ctn: IconApe; state: CheckBox; name: Label }> {
  protected override prepare(): void {
    const { ctn, state } = this.parts;
    // The box must not flip by itself: a third skill is refused, so the mark comes from isSelect
    // at the next render.
    state.toggles = false;
    ctn.on("click", this, () => SkillTips.getMe().open(this.dataSource!));
    state.on("click", this, this.stateChange);
  }

  /** Whoever is open chooses. */
  private get choice() {
    // Unless RuneSkill is open, the choice falls to SelectRunePanel.
    const roll = found("RuneSkill")?.getMe();
    return roll?.isOpen ? roll : found("SelectRunePanel")?.getMe();
  }

  protected override render(skill: OfferedSkill): void {
    const { ctn, state, name } = this.parts;
    ctn.resID = skill.baseInfo?.resID;
    name.text = skill.baseInfo?.name;
    state.selected = this.choice?.isSelect(skill) === true;
  }

  private stateChange(): void {
    this.choice?.setSelect(this.dataSource!);
  }
}
