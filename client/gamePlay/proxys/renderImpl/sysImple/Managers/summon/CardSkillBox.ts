/*
 * Shows the icon of a skill; a tap looks up the skill tips through found and opens them for this
 * skill, or does nothing when found has none.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { found } from "../found";
import type { SkillInfo } from "../grid/SkillGrid";
import { ListCell } from "../Others/ListCell";

/** A skill of a hero who has just appeared. */
export class CardSkillBox extends ListCell<SkillInfo, { imgIcon: IconApe }> {
  protected override prepare(): void {
    this.parts.imgIcon.on("click", this, () => found("SkillTips")?.getMe().open(this.dataSource!));
  }

  protected override render({ baseInfo }: SkillInfo): void {
    this.parts.imgIcon.resID = baseInfo?.resID;
  }
}
