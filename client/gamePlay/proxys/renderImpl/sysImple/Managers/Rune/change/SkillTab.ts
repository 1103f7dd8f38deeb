/*
 * Offers the skill half of a stone to the roll that RollTab carries out. The base class shows the
 * tab and sends the requests; this class supplies the costs, the waiting skills and the list of
 * chosen ones. A click on either frame opens RuneSkill for the stone, and choose takes the chosen
 * skills, keeps them for the next roll and draws them in the frames.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { constants } from "#client/gamePlay/rules/constants";
import type { Container } from "#engine/Container";
import { pbQueryReburnAmulet } from "#messages/codes";
import type { fuwen1UI } from "#ui/fuwen1UI";
import { found } from "../../found";
import { QualityType } from "../../item/QualityType";
import type { RollBar } from "../RollBar";
import { levelOn } from "../RuneSkill";
import type { OfferedSkill } from "../SkillChoice";
import { readSkill } from "../stone";
import { RollTab } from "./RollTab";

const { OT_REFRESH_SKILL: roll, OT_SAVE_SKILL: save, OT_REFRESH_CUSTOM_SKILL: choose } = pbQueryReburnAmulet;

/** Re-rolls a stone's skills, or puts chosen ones in their place. */
export class SkillTab extends RollTab {
  protected readonly box: Container;
  private _addSkill: readonly OfferedSkill[] = [];

  constructor(ui: fuwen1UI, bar: RollBar) {
    super(ui, bar, {
      roll,
      save,
      choose,
      chooser: constants.STONE_SKILL_ITEM,
      caption: "使用云梦琥珀",
      missing: "物品不足",
    });
    this.box = ui.boxSkills;
    // The stone is read at the click, as it isn't set yet while the constructor runs.
    for (const frame of [ui.imgAddSkill1, ui.imgAddSkill2])
      frame.on("click", this, () => found("RuneSkill")?.getMe().showPanel(this.stone));
  }

  protected get costs() {
    const { itemCost, srcCost } = this.stone.tpl;
    return [itemCost, srcCost] as const;
  }

  protected get hasRolled(): boolean {
    return this.stone.tmpskills.length > 0;
  }

  /** Whether two are chosen, the server tells. */
  protected get wanted(): number[] {
    // Never undefined, so RollTab goes on even with an empty list. The numbers are rows of the
    // table of stones' skills, not skill ids.
    return this._addSkill.map(({ index }) => index);
  }

  protected render(chooses: boolean): void {
    const { listSkill1, listSkill2, imgNull1, imgNull2, boxChange2, boxAddSkill } = this.ui;
    const { skills, tmpskills } = this.stone;
    listSkill1.array = skills;
    listSkill2.array = tmpskills;
    imgNull1.visible = skills.length > 0 && !tmpskills.length;
    // With two skills on the stone and one rolled, only this mark shows; with one skill on the
    // stone it never does.
    imgNull2.visible = skills.length > 1 && tmpskills.length < 2;
    boxChange2.visible = !chooses;
    boxAddSkill.visible = chooses;
    // Each render drops the choice, so switching the check box or showing a stone starts with
    // empty frames.
    this.choose([]);
    this.showBar(!chooses);
  }

  choose(chosen: readonly OfferedSkill[]): void {
    const { imgAddSkill1, imgAddSkill2, labNameSkill1, labNameSkill2, labAddSkill1, labAddSkill2 } = this.ui;
    const places = [
      { frame: imgAddSkill1, name: labNameSkill1, text: labAddSkill1 },
      { frame: imgAddSkill2, name: labNameSkill2, text: labAddSkill2 },
    ];
    this._addSkill = chosen;
    for (const [place, { frame, name, text }] of places.entries()) {
      const skill = chosen[place];
      // The level shown is the one levelOn gives for this stone and place, not the level the skill
      // is offered with.
      const row = skill && readSkill(skill.dwBaseId, levelOn(this.stone, skill, place)).baseInfo;
      // An empty place is drawn too, with the blank frame and no texts, or the skill chosen before
      // would stay visible.
      frame.skin = row ? getFullResUrl("icon", row.resID) : getFullResUrl("uiACBase", "kuang_bskong.png");
      name.text = row?.name;
      name.color = QualityType.getDeepColor(row?.quality ?? 0);
      text.html = row ? StrTools.formatHTML(row.effSum, "#87655e") : "";
    }
  }
}
