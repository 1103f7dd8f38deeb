/*
 * Shows a gem's attributes, skills and last-level bonus in the window of a rune tip, with buttons
 * that suit its state. `renderInfo` fills the blocks and then calls `refreshBtn`, which sets
 * labels and visibility before `placeButtons` lays out what is left. The label of a button and the
 * action behind its click test the same conditions in separate methods, so both must change
 * together. Apart from taking a gem out, each way closes the tip after it has opened the next
 * panel.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { fuwentipsUI } from "#ui/fuwentipsUI";
import { CardTool } from "../card/cardBase/CardTool";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { QualityType } from "../item/QualityType";
import { fitBlock } from "../Others/fitBlock";
import { single } from "../Others/single";
import { columns, heights, RuneTips, rows } from "../Rune/RuneTips";
import { LAST_LEVEL } from "../tips/equipBonus";
import { GemBagDerive } from "./GemBagDerive";
import { GemBreakPanel } from "./GemBreakPanel";
import { GemCmd } from "./GemCmd";
import { GemOperType } from "./GemOperType";
import { GemRefinePanel } from "./GemRefinePanel";
import { aloneItem, findGem, type Gem, type GemRow, idOfGear, itemOf, pieceOf, rowOf } from "./gem";

/** From this level on a gem tells what its line's last level adds. */
const FIRST_SPECIAL = 7;
const ROW = 26;
const SKILL_ROW = 96;

/** The tip of a gem, from which every way leads to make it better. */
export class GemTips extends RuneTips {
  static override readonly getMe: () => GemTips = single(() => create(GemTips, fuwentipsUI, "fuwentips", "", false));

  override open(gem: Gem | ItemInfo, attachObj?: Container, canOper = true, takeOff = false, hide = false): void {
    super.open(gem as ItemInfo, attachObj, canOper, takeOff, hide);
  }

  override initPanel(): void {
    super.initPanel();
    const { btnSkill, labSkillType, labAttrType, boxRefineAttr, boxDesc } = this._ui;
    btnSkill.visible = boxRefineAttr.visible = boxDesc.visible = false;
    labSkillType.text = "【宝石技能】";
    labAttrType.text = "【特殊属性】";
  }

  protected get gem(): GemRow {
    // Needs `_info` to be an item with a gem row, because the drawing and the buttons read it
    // without a check.
    return rowOf(this._info)!;
  }

  override renderInfo(): void {
    const { imgCtn, imgQuality, labName, labType, labCP, boxAttr, listAttr, boxSkill, listSkill } = this._ui;
    const item = itemOf(this._info);
    const { name, typeName, score, attr, skill } = this.gem;
    const quality = item.baseInfo?.quality ?? 0;
    UITools.showItem(imgCtn, aloneItem(this._info)).canOperate = false;
    imgQuality.skin = getFullResUrl("uiACBase", QualityType.getGridBg(quality));
    // In debug mode the item's id follows the name, but only for an entry that carries its own
    // `tpl`.
    labName.text = name + (Framework.getInstance().isDebug && this._info.tpl ? ` ${item.dwBaseId}` : "");
    labName.color = QualityType.getColor(quality);
    labType.text = typeName;
    labCP.text = score;
    fitBlock(boxAttr, listAttr, attr, ROW);
    fitBlock(boxSkill, listSkill, skill, SKILL_ROW);
    this.showSpecial(this.gem);
    this.refreshBtn();
  }

  /** What the last level of the line adds; grey until the gem has that level. */
  private showSpecial({ id, lev }: GemRow): void {
    const { boxIntenAttr, listIntenAttr, boxAttrs, labActivation } = this._ui;
    // Relies on ids that rise by one with each level of a line. If the last level is 10, a gem
    // with id 107 and level 7 leads to 107 - 7 + 10 = 110. Lower levels and missing rows give an
    // empty list, which hides the block's captions.
    const special = lev < FIRST_SPECIAL ? [] : (findGem(id - lev + LAST_LEVEL)?.specialAttr ?? []);
    const isActive = lev >= LAST_LEVEL;
    fitBlock(
      boxIntenAttr,
      listIntenAttr,
      special.map(attr => ({ attr, isGem: true, tpl: this.gem })),
      ROW,
    );
    boxAttrs.visible = labActivation.visible = special.length > 0;
    labActivation.text = isActive ? "已激活" : "10级可激活";
    labActivation.color = isActive ? "#ffffff" : "#878787";
  }

  // ---- buttons

  /** A piece of equipment holds it. */
  private get isSocketed(): boolean {
    // The buttons and their actions tell a worn gem from one in the bag by this lookup.
    return pieceOf(this._info) !== undefined;
  }

  protected override refreshBtn(): void {
    const { boxAct, btnAct, btnRoll, btnMelt, btnCom } = this._ui;
    const { isMax, canBreak, isRefine, refineId } = this.gem;
    boxAct.visible = !this._hide;
    // The same button changes a worn gem and melts a loose one; `meltOrChange` makes the same
    // choice.
    btnMelt.label = this.isSocketed ? "更 换" : "分 解";
    btnCom.label = "卸 下";
    btnAct.label = canBreak ? "突 破" : "合 成";
    btnRoll.label = isRefine ? "重 铸" : "神 炼";
    btnCom.visible = this.isSocketed;
    btnAct.visible = !isMax;
    // what sits in equipment has to come out before it can be recast
    btnRoll.visible = isRefine ? !this.isSocketed : refineId > 0;
    // Laid out last, since only visible buttons take a place; the order here is their order on the
    // tip.
    this.placeButtons([btnMelt, btnCom, btnRoll, btnAct]);
  }

  /** Two in a row; one alone stands in the middle. */
  protected placeButtons(buttons: readonly Button[]): void {
    const shown = buttons.filter(({ visible }) => visible);
    for (const [place, button] of shown.entries()) {
      // Only the last button at an even place is alone in its row. Of three, the first two stand
      // left and right, and the third stands in the middle below.
      const isAlone = place % 2 === 0 && place === shown.length - 1;
      const x = isAlone ? columns.middle : place % 2 ? columns.right : columns.left;
      button.pos(x, place < 2 ? rows.top : rows.bottom);
    }
    // A second row is needed from three buttons on, and the panel is resized after the height is
    // known.
    this._ui.boxAct.height = shown.length > 2 ? heights.two : heights.one;
    this.resizePanel();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAct, btnRoll, btnMelt, btnCom } = this._ui;
    // Kept out of the map because it closes the tip only when a request was really sent.
    if (target === btnCom) return this.checkTakeOff();
    const ways = new Map<unknown, () => void>([
      [btnAct, () => this.growGem()],
      [btnRoll, () => this.refine()],
      [btnMelt, () => this.meltOrChange()],
    ]);
    const leave = ways.get(target);
    // A click on anything else leaves the tip open.
    if (!leave) return;
    leave();
    this.closeMe();
  }

  private growGem(): void {
    // A gem that can break goes to its own panel; otherwise the synthesis opens at its first tab,
    // without this gem.
    if (this.gem.canBreak) GemBreakPanel.getMe().showPanel(this._info);
    else found("GemOperPanel")?.getMe().openByIndex(GemOperType.UP);
  }

  private refine(): void {
    // A refined gem is recast and any other is refined, matching the label of `btnRoll`.
    if (this.gem.isRefine) found("GemOperPanel")?.getMe().openByIndex(GemOperType.RECAST, this._info);
    else GemRefinePanel.getMe().showPanel(this._info);
  }

  private meltOrChange(): void {
    // For a worn gem the piece that holds it is handed on, not the gem itself.
    const piece = pieceOf(this._info);
    if (piece) GemBagDerive.getMe().showMe(piece);
    else found("GemOperPanel")?.getMe().openByIndex(GemOperType.MELT, this._info);
  }

  /** Takes it out, if the hero in view still wears it. */
  private checkTakeOff(): void {
    const cardonlyid = found("CardPanel")?.getMe().currID ?? -1;
    // The piece is looked up anew on the hero, by its slot. Without a hero in view or a holder, -1
    // is passed instead.
    const piece = CardTool.getEquip(cardonlyid, pieceOf(this._info)?.equipInfo?.index ?? -1);
    // With no piece there, or no gem in it, nothing is sent and the tip stays open.
    if (!piece?.gemstoneID) return;
    this.sendRpcNotice(GemCmd.REQ_OUTLAY, { itemOnlyId: idOfGear(piece), cardonlyid });
    this.closeMe();
  }
}
