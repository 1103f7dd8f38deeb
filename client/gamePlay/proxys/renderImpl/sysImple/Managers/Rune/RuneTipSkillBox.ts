import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { QualityType } from "../item/QualityType";
import { ListCell } from "../Others/ListCell";
import { SkillTips } from "../tips/SkillTips";
import { readSkill, type StoneSkill } from "./stone";

const MARK = "#bc3131";
const MARK_ON_DARK = "#ffd25e";

/** A skill as the server names it, or with its row. */
type Skill = StoneSkill | netData.stBaseItemInfo;

/** A skill in the tip of what gives it. */
export class RuneTipSkillBox extends ListCell<Skill, { imgSkill: IconApe; htmlDesc: HtmlText; labName: Label }> {
  private _skill?: StoneSkill;

  protected override prepare(): void {
    this.parts.imgSkill.on("click", this, this.onClick);
  }

  protected override render(skill: Skill): void {
    this._skill = "itemid" in skill ? readSkill(skill.itemid, skill.itemcount) : skill;
    const { baseInfo, dwLevel } = this._skill;
    if (!baseInfo) return;
    const { imgSkill, labName, htmlDesc } = this.parts;
    imgSkill.resID = baseInfo.resID;
    labName.text = `${baseInfo.name} ${dwLevel}级`;
    labName.color = QualityType.getColor(baseInfo.quality);
    // the tips are dark, and texts mark their numbers for parchment
    htmlDesc.html = StrTools.formatHTML(baseInfo.effDesc.replaceAll(MARK, MARK_ON_DARK), "#c5c5c5");
  }

  private onClick(): void {
    if (this._skill) SkillTips.getMe().open(this._skill);
  }
}
