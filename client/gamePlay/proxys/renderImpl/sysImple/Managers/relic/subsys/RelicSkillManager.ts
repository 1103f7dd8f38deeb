/*
 * Runs the skill page: it shows the skill at its present level and sends the request for the next
 * one. Name, picture and text come from the skill's own table, while costs and the required relic
 * level come from the relic's skill levels.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenqi3UI } from "#ui/shenqi3UI";
import { RDType } from "../../Others/RDType";
import "../RelicManager";
import type { RelicRecord } from "../Relics";
import { skillLevelRow } from "../relicRows";
import { castRow, onParchment, skillNumber, skillText } from "../skillText";
import { RelicSys } from "./RelicSys";
import { RelicTab } from "./RelicTab";

/** The skill of a relic. */
export class RelicSkillManager extends RelicTab<shenqi3UI> {
  /**
   * Kept from one rendering to the next, to tell by how much the skill's number rose.
   */
  private _shown = { index: 0, power: 0 };

  constructor() {
    // Gold is left out of the count: a lack of it neither holds back the dot nor turns the price
    // red.
    super(shenqi3UI, "shenqi3", { type: RelicSys.SKILL, box: "boxSkill", dot: RDType.RELIC_SKILL, countsGold: false });
  }

  protected override stepOf({ index, skilllev }: RelicRecord) {
    return { row: skillLevelRow(index, skilllev), next: skillLevelRow(index, skilllev + 1) };
  }

  protected override renderPanel(grown: boolean): void {
    const { relic } = this;
    const { labSkill, imgSkill, htmlSkill, btnSkillUp, boxCost, labDesc, labFull, imgTip } = this._ui;
    const shown = { tpl: SysRef.relicManager.currTpl!, data: relic };
    const row = castRow(shown);
    const power = skillNumber(shown);
    // Compared before the new value is stored. A skill text without a marked number counts as 0
    // and so announces nothing.
    if (grown && this._shown.index === relic.index && power > this._shown.power)
      SendMsgTools.message(`神器技能伤害 +${power - this._shown.power}`);
    this._shown = { index: relic.index, power };

    labSkill.text = `${row?.name}.${relic.skilllev}级`;
    imgSkill.resID = row?.resID;
    // The short text with the plain number, as refining has its own page; the highlight is
    // darkened for the light ground.
    htmlSkill.html = onParchment(skillText(shown, false, 1));
    const step = this.stepOf(relic);
    const needed = step.row?.relicLev ?? 0;
    // The last level has no next row, so the button stays disabled whatever the relic's level.
    const canGrow = step.next !== undefined && needed <= relic.lev;
    btnSkillUp.disabled = !canGrow;
    boxCost.visible = canGrow;
    labFull.visible = !step.next;
    labDesc.visible = step.next !== undefined && !canGrow;
    labDesc.text = `神器${needed}级后可继续升级`;
    imgTip.visible = this.hasTip;
    this._ui.imgCost1.resID = this.costIcon;
    this.showCosts(this._ui.labSkillCost1, this._ui.labSkillCost2, step);
  }

  override mouse_click({ target }: ClickEvent): void {
    // Without a gold box passed on, only a click on the item's box opens a tip.
    if (target === this._ui.btnSkillUp) this.request();
    else this.explainCost(target, this._ui.boxCost1);
  }
}

provideManager("relicSkillManager", RelicSkillManager);
