/*
 * Writes a skill's name in brackets, in the colour of its quality. The press handler reads
 * dataSource at the moment of the press, so a cell given another skill opens that one, and a cell
 * without data opens nothing.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { QualityType } from "../../item/QualityType";
import { ListCell, partsOf } from "../../Others/ListCell";
import { SkillTips } from "../../tips/SkillTips";
import type { DivineSkill } from "../piece";

/** A skill by its name; a press opens its tip. */
export class SkillBtnBox extends ListCell<DivineSkill, { skill: Container }> {
  protected override prepare(): void {
    this.on("click", this, () => this.dataSource && SkillTips.getMe().open(this.dataSource));
  }

  protected override render({ baseInfo }: DivineSkill): void {
    const { name } = partsOf<{ name: Label }>(this.parts.skill);
    name.text = `[${baseInfo?.name}]`;
    name.color = QualityType.getColor(baseInfo?.quality ?? 0);
  }
}
