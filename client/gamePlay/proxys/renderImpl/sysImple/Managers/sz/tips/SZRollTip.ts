/*
 * Lets the player draw a new form or a new skill for a piece, compare it with the present one, and
 * keep it or draw again. The two sides are tabs, and _side holds the one to show. The requests go
 * to szManager, and redraw takes the piece that comes back, with its unkept result in
 * swrefinepreview or szSkill2. A side without a result hides its save button and moves the other
 * to the middle.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { shenzhuang3UI } from "#ui/shenzhuang3UI";
import { ownIdOf } from "../../card/equip/wearer";
import type { CostHtml } from "../../Others/runtime/CostHtml";
import { single } from "../../Others/single";
import { TipsBase } from "../../tips/TipsBase";
import { type DivineItem, levelRow, nameOf, skillOf } from "../piece";

const RULES = 1169;
/**
 * The values are also the indexes of tabChange.
 */
const sides = { forge: 0, skill: 1 } as const;
/** Where the middle of a button is alone, and beside the one that keeps the result. */
const places = { alone: 285, aside: 157 };

/** A piece is re-forged into another one, or learns another skill. Nothing holds until it is kept. */
export class SZRollTip extends TipsBase<shenzhuang3UI, DivineItem> {
  protected override readonly rules = RULES;
  private _side: number = sides.forge;

  static readonly getMe = single(() => create(SZRollTip, shenzhuang3UI));

  /**
   * The side is set before open, because renderInfo reads it to choose the tab.
   */
  openIndex(piece: DivineItem, side: number = sides.forge): void {
    this._side = side;
    this.open(piece);
  }

  /** Shows what has come of the last request. */
  redraw(piece: DivineItem): void {
    // _side stays as it is, so the result appears on the side from which it was asked for.
    this._info = piece;
    this.renderInfo();
  }

  override initPanel(): void {
    this._ui.tabChange.selectHandler = side => this.onTabSelect(side);
  }

  override afterClose(): void {
    this._ui.tabChange.selectedIndex = sides.forge;
  }

  override renderInfo(): void {
    const { boxItem, labName, btnSkill, tabChange } = this._ui;
    boxItem.getChildByName<Container & { dataSource: unknown }>("cell")!.dataSource = { ...this._info };
    labName.text = nameOf(this._info);
    btnSkill.disabled = !this._info.swskillinfo;
    // A tab that already stands on the wanted side would not change, so the side is drawn
    // directly; otherwise the new index draws it through selectHandler.
    if (tabChange.selectedIndex === this._side) this.onTabSelect(this._side);
    else tabChange.selectedIndex = this._side;
  }

  private onTabSelect(side: number): void {
    const { boxAttr, boxSkill } = this._ui;
    this._side = side;
    boxAttr.visible = side === sides.forge;
    boxSkill.visible = side === sides.skill;
    // A tab can be selected before a piece was ever given; then only the boxes are switched.
    if (!this._info) return;
    if (side === sides.forge) this.renderAttr();
    else this.renderSkill();
  }

  private renderAttr(): void {
    const { listAttr1, listAttr2, btnRoll, btnSave, boxCost1, boxCost2 } = this._ui;
    const { szTpl, szTpl2, swrefinepreview = 0, swhislev = 0 } = this._info;
    // The preview is another base id, read at the highest level that the piece has had, not at its
    // present one. Without such a row there is nothing to keep.
    const result = levelRow(swrefinepreview, swhislev);
    listAttr1.array = [...(szTpl?.attr ?? [])];
    listAttr2.array = [...(result?.attr ?? [])];
    btnSave.visible = result !== undefined;
    btnRoll.x = result ? places.aside : places.alone;
    showPrice(boxCost1, boxCost2, szTpl2?.redoCostCoin, szTpl2?.redoCostItem);
  }

  private renderSkill(): void {
    const { _ui: ui } = this;
    const { szTpl2, swskillinfo, szSkill2 } = this._info;
    showSkill(ui.imgSkill, ui.labSkillName, ui.htmlSkillDesc, swskillinfo);
    // Asks for the skill behind the code and not for the code alone, so a code that leads to no
    // skill counts as nothing drawn.
    const isDrawn = skillOf(szSkill2) !== undefined;
    if (isDrawn) showSkill(ui.imgSkill2, ui.labSkillName2, ui.htmlSkillDesc2, szSkill2);
    ui.boxSkill2.visible = ui.btnSkillSave.visible = isDrawn;
    ui.btnSkillRoll.x = isDrawn ? places.aside : places.alone;
    showPrice(ui.boxCost3, ui.boxCost4, szTpl2?.randCostCoin, szTpl2?.randCostItem);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRoll, btnSave, btnSkillRoll, btnSkillSave } = this._ui;
    const { szManager } = SysRef;
    const id = ownIdOf(this._info);
    // A press on anything but these four finds no entry and does nothing.
    const ways = new Map<Container, () => void>([
      [btnRoll, () => szManager.reqRoll(id)],
      [btnSave, () => szManager.reqSaveItem(id)],
      [btnSkillRoll, () => szManager.reqRandSill(id)],
      [btnSkillSave, () => szManager.reqSave(id)],
    ]);
    ways.get(target)?.();
  }
}

function showSkill(icon: IconApe, name: Label, desc: HtmlText, code?: number): void {
  const skill = skillOf(code);
  if (!skill) return;
  icon.resID = skill.baseInfo.resID;
  name.text = `${skill.baseInfo.name} ${skill.dwLevel}级`;
  desc.html = StrTools.formatHTML(skill.baseInfo.effDesc);
}

/**
 * Only the first pair of each list is shown. The defaults let a piece without szTpl2 through: a
 * missing list counts as empty, and its pair is undefined.
 */
function showPrice(coins: CostHtml, items: CostHtml, [coin]: readonly Pair[] = [], [item]: readonly Pair[] = []): void {
  if (coin) coins.dataSource = { coinType: coin.type, cost: coin.value };
  if (item) items.dataSource = { itemID: item.type, cost: item.value };
}
