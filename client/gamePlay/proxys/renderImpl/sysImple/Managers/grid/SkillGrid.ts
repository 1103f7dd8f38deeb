import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Label } from "#engine/text/Label";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";

/** A skill in a list. */
export interface SkillInfo {
  baseInfo?: { readonly resID: string; readonly level: number; readonly name: string };
  /** The hero has it; the others are grey. */
  act?: boolean | number;
}

/** A list's cell with a skill; a click on the icon opens its tip. */
export class SkillGrid extends ListCell<SkillInfo, { icon: IconApe; level?: Label; name?: Label }> {
  protected override prepare(): void {
    this.parts.icon.on("click", this, this.openTip);
  }

  protected override render({ baseInfo, act }: SkillInfo): void {
    this.gray = !act;
    if (!baseInfo) return;
    const { icon, level, name } = this.parts;
    icon.resID = baseInfo.resID;
    if (level) level.text = baseInfo.level;
    if (name) name.text = baseInfo.name;
  }

  private openTip(): void {
    if (this.dataSource) found("SkillTips")?.getMe().open(this.dataSource);
  }
}
