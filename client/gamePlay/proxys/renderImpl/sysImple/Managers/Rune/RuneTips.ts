/*
 * Shows one divine stone in a tip and offers the buttons that fit where the stone is. renderInfo
 * fills the header and the lists from _info, then refreshBtn picks, labels and places the buttons
 * and sets the height of their box. A click goes through mouse_click to the bag panel, roll,
 * takeOut or grow, and the tip closes afterwards. Which buttons appear depends on whether a hero
 * wears the stone and whether the forge holds it as chosen; the forge takes precedence.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { gainsAt, lastGrade } from "#client/gamePlay/rules/stones";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fuwentipsUI } from "#ui/fuwentipsUI";
import { CardTool } from "../card/cardBase/CardTool";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { QualityType } from "../item/QualityType";
import { enter } from "../Others/enter";
import { fitBlock } from "../Others/fitBlock";
import { single } from "../Others/single";
import { TipsBase } from "../tips/TipsBase";
import type { StonePlace } from "./RuinItem";
import { RuneBagPanel } from "./RuneBagPanel";
import { RuneCmd } from "./RuneCmd";
import { itemOf, levelRow, type StoneItem } from "./stone";

/** The buttons stand in two columns and two rows. */
export const columns = { left: 115, right: 372, middle: 243 };
export const rows = { top: 49, bottom: 125 };
export const heights = { one: 85, two: 160 };
const ROW = 26;
const SKILL_ROW = 96;

/** The tip of a divine stone, from which every way leads to make it better. */
export class RuneTips extends TipsBase<fuwentipsUI, ItemInfo> {
  static readonly getMe = single(() => create(RuneTips, fuwentipsUI, "fuwentips", "", false));

  override initPanel(): void {
    const { labType, labCPName, labSkillType, labAttrType, btnCom } = this._ui;
    labType.text = "英雄神石";
    labCPName.text = "评分: ";
    labSkillType.text = "【神石技能】";
    labAttrType.text = "【强化属性】";
    btnCom.visible = true;
  }

  protected get stone(): StoneItem {
    return itemOf(this._info);
  }

  /** A hero wears it: it was opened from his place. */
  private get isWorn(): boolean {
    return "index" in this._info;
  }

  override renderInfo(): void {
    const { imgCtn, imgQuality, labName, labCP, htmlDesc, boxDesc, labActivation, boxAct } = this._ui;
    const { stone } = this;
    const { baseInfo, lev, onlyid, tpl } = stone;
    UITools.showItem(imgCtn, stone).canOperate = false;
    imgQuality.skin = getFullResUrl("uiACBase", QualityType.getGridBg(baseInfo.quality));
    // A level of 0 adds nothing, a level of 3 adds "+3". In debug mode the stone's own id follows.
    labName.text = baseInfo.name + (lev ? `+${lev}` : "") + (Framework.getInstance().isDebug ? ` ${onlyid}` : "");
    labName.color = QualityType.getColor(baseInfo.quality);
    labCP.text = tpl.score;
    this.showLists(stone);
    htmlDesc.html = StrTools.formatHTML(baseInfo.desc, "#a1a1a1");
    // Measured after the text is set, because textHeight depends on it; 10 is left below.
    boxDesc.height = htmlDesc.y + htmlDesc.textHeight + 10;
    labActivation.visible = false;
    // A partner panel that isn't found counts as closed.
    boxAct.visible = !stone.noOper && !found("PartnerPanel")?.getMe().isOpen && this._canOper;
    this.refreshBtn();
  }

  private showLists({ attrs, refine, skills, lev, tpl }: StoneItem): void {
    const { boxAttr, listAttr, boxIntenAttr, listIntenAttr } = this._ui;
    const { boxRefineAttr, listRefine, boxSkill, listSkill } = this._ui;
    const asRows = (list: readonly object[]) => list.map(attr => ({ attr }));
    fitBlock(boxAttr, listAttr, attrs, ROW);
    fitBlock(boxIntenAttr, listIntenAttr, asRows(gainsAt(levelRow(lev), attrs)), ROW);
    // Other grades pass an empty list, so that the shared tip doesn't keep the rows of a stone
    // shown before.
    fitBlock(boxRefineAttr, listRefine, tpl.star === lastGrade ? asRows(refine) : [], ROW);
    fitBlock(boxSkill, listSkill, skills, SKILL_ROW);
  }

  // ---- buttons

  protected refreshBtn(): void {
    const { boxAct, btnAct, btnRoll, btnMelt, btnCom } = this._ui;
    const { tpl } = this.stone;
    // This can only hide the box. Whether it shows otherwise is settled in renderInfo, before it
    // calls this method.
    if (CardTool.hideBtn) boxAct.visible = false;
    const isChosen = this.isForged;
    const isWorn = this.isWorn && !isChosen;
    // Worn: 卸 下 and 更 换 share the row at 49, the other two go down to 125, and the box is 160
    // high. Neither worn nor chosen: those two move up to 49 and the box is 85. Chosen in the
    // forge: 卸 下 stands alone at 243.
    btnAct.visible = isWorn;
    btnMelt.visible = isWorn || isChosen;
    btnRoll.visible = btnCom.visible = !isChosen;
    btnMelt.label = "卸 下";
    btnMelt.pos(isChosen ? columns.middle : columns.left, rows.top);
    btnAct.label = "更 换";
    btnAct.pos(columns.right, rows.top);
    btnRoll.pos(columns.right, isWorn ? rows.bottom : rows.top);
    // A stone with a breakId is offered the break even when canInten is set. grow tests in the
    // same order, so the label and the action have to change together.
    btnCom.label = tpl.breakId ? "突 破" : tpl.canInten ? "强 化" : "合 成";
    btnCom.pos(columns.left, isWorn ? rows.bottom : rows.top);
    boxAct.height = isWorn ? heights.two : heights.one;
    this.resizePanel();
  }

  private get isForged(): boolean {
    return SysRef.runeForge?.selected(this.stone.onlyid) !== undefined;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAct, btnRoll, btnSkill, btnMelt, btnCom } = this._ui;
    if (target === btnSkill) enter(found("RuneSkillPanel"), panel => panel.getMe().openMe());
    const ways = new Map<unknown, () => void>([
      [btnAct, () => RuneBagPanel.getMe().showMe(this._info as unknown as StonePlace)],
      [btnRoll, () => this.roll()],
      [btnMelt, () => this.takeOut()],
      [btnCom, () => this.grow()],
    ]);
    const leave = ways.get(target);
    if (!leave) return;
    // Runs before the tip closes, since each way reads _info or the stone taken from it.
    leave();
    this.closeMe();
  }

  private roll(): void {
    // Held in a local, so that the callback given to enter keeps this stone even if the tip shows
    // another one by then.
    const { stone } = this;
    enter(found(stone.tpl.broke ? "RuneChangePanel" : "RuneChange"), panel => panel.getMe().showMe(stone));
  }

  /** Out of the forge, or off its hero. */
  private takeOut(): void {
    const { onlyid: amuletonlyid } = this.stone;
    const chosen = SysRef.runeForge?.selected(amuletonlyid);
    // Without a card panel the id is -1, and the request below isn't sent, as it needs an id above
    // 0.
    const cardonlyid = found("CardPanel")?.getMe().currID ?? -1;
    if (chosen) SysRef.runeForge.settingFruit(chosen, true);
    else if (this.isWorn && cardonlyid > 0) this.sendRpcNotice(RuneCmd.REQ_DROP_RUNE, { amuletonlyid, cardonlyid });
  }

  /** The next thing that can be made of it. */
  private grow(): void {
    const { stone } = this;
    if (stone.tpl.breakId) enter(found("RuneBreakPanel"), panel => panel.getMe().showPanel(stone));
    else if (stone.tpl.canInten) enter(found("RuneIntensPanel"), panel => panel.getMe().showMe(stone));
    else SysRef.runeForge.openMe();
  }
}
