/*
 * Shows a piece with its power, attributes and skill, and leads on to the tips that change it.
 * initPanel ties each button to its way in _ways, and mouse_click looks the pressed one up,
 * follows it with the piece and closes this tip. renderInfo fills the blocks from top to bottom
 * and ends with refreshBtn, which decides by the state of the piece which buttons and hints appear
 * and then fits the panel.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { daojutips14UI } from "#ui/daojutips14UI";
import type { AttrEntry } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { CardCmd } from "../../card/cmd/CardCmd";
import { ownIdOf, wearerOf } from "../../card/equip/wearer";
import { found } from "../../found";
import { QualityType } from "../../item/QualityType";
import { fitBlock } from "../../Others/fitBlock";
import { partsOf } from "../../Others/ListCell";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { type DivineItem, nameOf, skillOf } from "../piece";
import { SZRiseTip } from "../rise/SZRiseTip";
import { SZSkillPanel } from "../SZSkillPanel";
import { SZIntensTip } from "./SZIntensTip";
import { SZListTip } from "./SZListTip";
import { SZMeltTips } from "./SZMeltTips";
import { SZRollTip } from "./SZRollTip";

const ROW = 24;
const SKILL = 84;
/** Numbers in texts of skills, for parchment and for dark ground. */
const marks = { light: "#bc3131", dark: "#ffd25e" };

/** The tip of a piece of divine gear, from which every way leads to make it better. */
export class SZTips extends TipsBase<daojutips14UI, DivineItem> {
  /**
   * Filled in initPanel, since its keys are the buttons of _ui.
   */
  private _ways!: ReadonlyMap<Container, (piece: DivineItem) => void>;

  static readonly getMe = single(() => create(SZTips, daojutips14UI));

  override initPanel(): void {
    const { btnInten, btnOff, btnRoll, btnRedo, btnMelt, btnRise, listAttr } = this._ui;
    listAttr.renderHandler = cell => this.onRenderAttr(cell);
    this._ways = new Map<Container, (piece: DivineItem) => void>([
      [btnInten, piece => SZIntensTip.getMe().open(piece)],
      [btnOff, piece => this.takeOff(piece)],
      [btnRoll, piece => SZListTip.getMe().open(piece)],
      [btnRedo, piece => SZRollTip.getMe().openIndex(piece)],
      [btnMelt, piece => SZMeltTips.getMe().open({ onlyId: ownIdOf(piece) })],
      [btnRise, piece => SZRiseTip.getMe().open(piece)],
    ]);
  }

  /**
   * The piece alone is not enough for the request: the hero comes from CardPanel, the page on
   * which he is shown.
   */
  private takeOff(piece: DivineItem): void {
    const cardonlyid = found("CardPanel")?.getMe().currID;
    this.sendRpcNotice(CardCmd.REQ_TAKE_OFF, { itemid: ownIdOf(piece), cardonlyid });
  }

  /** Attributes of another camp than the shown hero's are grey. */
  private onRenderAttr(cell: Container): void {
    const { type } = (cell as Container & { dataSource: AttrEntry }).dataSource;
    const hero = found("CardPanel")?.getMe();
    // Without an open hero page, or a hero on it, there is no camp to compare with, and every
    // attribute counts as active.
    const isActive = !hero?.isOpen || !hero.card || AttrType.checkCampAttr(type, hero.card.Camp);
    const { dot, labName, labAttr } = partsOf<{ dot: Picture; labName: Label; labAttr: Label }>(cell);
    dot.skin = getFullResUrl("uiACBase", isActive ? "img_biaoji1.png" : "img_biaoji.png");
    labName.color = labAttr.color = isActive ? "#ffffff" : "#a1a1a1";
  }

  override renderInfo(): void {
    const { boxItem, labName, labCP, labType, boxAttr, listAttr } = this._ui;
    const { baseInfo, szTpl } = this._info;
    const attrs = szTpl?.attr ?? [];
    boxItem.dataSource = this._info;
    labName.text = nameOf(this._info);
    labName.color = QualityType.getColor(baseInfo?.quality ?? 0);
    // Power is counted from what getCurrAttr2 makes of the attributes, while the list below shows
    // them as the template has them.
    labCP.text = AttrType.getCPByAttrs(AttrType.getCurrAttr2(attrs));
    labType.text = baseInfo?.typeName;
    fitBlock(boxAttr, listAttr, attrs, ROW);
    this.showSkill();
    // Stays last: it ends with resizePanel, and by then the attribute and skill blocks have their
    // heights.
    this.refreshBtn();
  }

  private showSkill(): void {
    const { boxSkill, imgSkill, labSkillName, htmlSkillDesc } = this._ui;
    const skill = skillOf(this._info.swskillinfo);
    boxSkill.visible = skill !== undefined;
    if (!skill) return;
    const { resID, name, quality, effDesc } = skill.baseInfo;
    imgSkill.resID = resID;
    labSkillName.text = `${name} ${skill.dwLevel}级`;
    labSkillName.color = QualityType.getColor(quality);
    // The colour is exchanged before formatting, because the texts carry the one for parchment and
    // this tip is dark.
    htmlSkillDesc.html = StrTools.formatHTML(effDesc.replaceAll(marks.light, marks.dark), "#c5c5c5");
    // Reaches as far as the lower of the two ends: text from 40 with a height of 30 ends at 70, an
    // icon at 10 ends at 94, so the box is 94 high.
    boxSkill.height = Math.max(htmlSkillDesc.y + htmlSkillDesc.textHeight, imgSkill.y + SKILL);
  }

  private refreshBtn(): void {
    const { btnOff, btnRoll, btnMelt, btnRise, boxBtn, boxUse1, imgTipIntens, imgTipRpl } = this._ui;
    // A worn piece can be taken off or exchanged, one in the bag can be melted; the two sets never
    // show together.
    const isWorn = wearerOf(this._info) !== undefined;
    btnOff.visible = btnRoll.visible = isWorn;
    btnMelt.visible = !isWorn;
    btnRise.visible = Boolean(this._info.szTpl2?.riseEnable);
    imgTipIntens.visible = SysRef.szManager.checkIntensTip(this._info);
    imgTipRpl.visible = SysRef.szManager.checkRplTip(this._info);
    // SZListCell opens the tip with a copy whose ids are 0, and such a copy gets no buttons.
    boxBtn.visible = ownIdOf(this._info) > 0 && !this._hide;
    // Runs after the buttons were shown or hidden and before the height of boxUse1 is read for
    // boxBtn.
    boxUse1.renderBtns();
    boxBtn.height = boxUse1.y + boxUse1.height;
    this.resizePanel();
  }

  override mouse_click({ target }: ClickEvent): void {
    // This button is not in _ways, so the skill panel opens and the tip stays.
    if (target === this._ui.btnSkill) SZSkillPanel.getMe().openMe();
    const leave = this._ways.get(target);
    if (!leave) return;
    // The way is followed before closeMe, while _info is still the piece that was pressed for.
    leave(this._info);
    this.closeMe();
  }
}
