/*
 * Fills a list cell with a skill's icon, its name in the colour of its quality, and a summary of
 * its effect.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { SkillGrid } from "./SkillGrid";
import type { StoneSkill } from "./stone";

/** A skill of a divine stone with what it does. */
export class SkillBox extends ListCell<StoneSkill, { icon: Container; name: Label; desc: HtmlText }> {
  private _skillGrid?: SkillGrid;

  protected override render(skill: StoneSkill): void {
    if (!skill.baseInfo) return;
    const { icon, name, desc } = this.parts;
    // The icon is created at the first render and later only gets new info; otherwise each render
    // of the cell would add another one to the container.
    if (this._skillGrid) this._skillGrid.info = skill;
    else UITools.addIcon(icon, (this._skillGrid = create(SkillGrid, skill)));
    name.text = skill.baseInfo.name;
    name.color = QualityType.getDeepColor(skill.baseInfo.quality);
    desc.html = StrTools.formatHTML(skill.baseInfo.effSum, "#87655e");
  }
}
