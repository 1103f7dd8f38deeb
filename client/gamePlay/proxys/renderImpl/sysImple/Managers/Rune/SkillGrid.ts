import type { ClickEvent } from "#engine/ClickEvent";
import { GridBase } from "../grid/GridBase";
import type { SkillInfo } from "../grid/SkillGrid";
import { SkillTips } from "../tips/SkillTips";

/** The icon of a skill; a click opens its tip. */
export class SkillGrid extends GridBase<SkillInfo> {
  override clickHandler(event: ClickEvent): void {
    SkillTips.getMe().open(this._info);
    event.stopPropagation();
  }
}
