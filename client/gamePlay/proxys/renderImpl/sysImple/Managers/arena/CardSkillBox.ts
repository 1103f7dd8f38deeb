import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { found } from "../found";
import type { SkillInfo } from "../grid/SkillGrid";
import { ListCell } from "../Others/ListCell";

/** A skill that a shown hero has learned, or the empty place for one. */
export class CardSkillBox extends ListCell<SkillInfo, { icon: IconApe }> {
  protected override prepare(): void {
    this.on("click", this, this.openTip);
  }

  protected override render({ baseInfo }: SkillInfo): void {
    this.parts.icon.resID = baseInfo?.resID;
  }

  private openTip(): void {
    const skill = this.dataSource;
    if (skill?.baseInfo) found("SkillTips")?.getMe().open(skill);
  }
}
