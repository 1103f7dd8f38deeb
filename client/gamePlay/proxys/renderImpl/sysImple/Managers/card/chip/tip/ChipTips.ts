/*
 * Shows one curio, be it the player's own, an item not yet used or a bare kind, and offers what
 * fits that case. `open` settles which object is shown; `renderInfo` then fills gains, suit and
 * buttons, and sizes the panel last. The getter `own` decides between the cases: with it the curio
 * can be worn, raised, re-rolled or taken apart, without it there is at most a button for using
 * the item. A click hands over to another panel or sends a request, and then closes the tip.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { CurioSuit } from "#client/gamePlay/rules/curios";
import { RED, skillOf } from "#client/gamePlay/rules/curios";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { daojutips13UI } from "#ui/daojutips13UI";
import { CurioBagPanel } from "../../../curio/CurioBagPanel";
import { showBasePicture } from "../../../grid/basePicture";
import type { ItemInfo } from "../../../item/ItemInfo";
import { ItemOper } from "../../../item/ItemOper";
import { QualityType } from "../../../item/QualityType";
import { fitBlock } from "../../../Others/fitBlock";
import { ImgDesc } from "../../../Others/runtime/ImgDesc";
import { single } from "../../../Others/single";
import { TipsBase } from "../../../tips/TipsBase";
import { CardTool } from "../../cardBase/CardTool";
import { ChipType } from "../ChipType";
import { type Chip, readChip, type ShownChip } from "../chip";
import { chipName } from "../chipName";
import { gainRows } from "../gainRows";
import { ChipRollManager } from "../roll/ChipRollManager";
import { tiersOf } from "../suits";
import { ChipIntenTip } from "./ChipIntenTip";
import { ChipRedoManager } from "./ChipRedoManager";

const ROW = 26;
const SUIT_HEAD = 58;
const SUIT_WIDTH = 440;
const [PLAIN, REACHED, IDLE] = ["#ffffff", "#50bc83", "#878787"];
const [ON_PARCHMENT, MARKED] = ["#bc3131", "#ffd16d"];
const CONVERTING = "此古董已处于置换状态无法进行该操作";

/** The tip of a curio: what it does for whom, its suit, and everything that can be done with it. */
export class ChipTips extends TipsBase<daojutips13UI, ShownChip> {
  static readonly getMe = single(() => create(ChipTips, daojutips13UI));

  /**
   * False only for a tip opened by `openBaseID`. It must be set before `open`, since drawing the
   * buttons reads it.
   */
  private _showBtn = true;

  override open(item: ItemInfo): void {
    const { onlyid } = (item as Partial<Chip>).chipInfo ?? {};
    // A curio with an id is taken from the bag, so the tip shows the bag's state and not that of
    // the object passed in. Without an id, or if the bag doesn't know it, the item is read as a
    // curio; if that fails too, no tip opens.
    const chip = (onlyid && SysRef.chipManager.bag.get(onlyid)) || readChip(item);
    if (chip) super.open(chip);
  }

  /** Shows a kind of curio, without anything to do. */
  openBaseID(dwBaseId: number): void {
    const chip = readChip({ dwBaseId });
    if (!chip) return;
    this._showBtn = false;
    this.open(chip);
  }

  /** One of the player's, and none that is only shown. */
  private get own(): Chip | undefined {
    // A curio read from a mere kind or item has no id, or 0, and so doesn't count as owned.
    const { onlyid } = (this._info as Partial<Chip>).chipInfo ?? {};
    return onlyid ? (this._info as Chip) : undefined;
  }

  override renderInfo(): void {
    const { boxItem, imgType, labName, labCP } = this._ui;
    const { baseInfo, chipTpl, chipTpl2 } = this._info;
    boxItem.dataSource = this._info;
    labCP.text = chipTpl2.rank;
    showBasePicture(imgType, ChipType.getGridIcon(chipTpl.gridType));
    labName.text = chipName(this._info);
    labName.color = QualityType.getColor(baseInfo.quality);
    this.showGains();
    this.showSuit();
    this.refreshBtn();
    // Comes last, because the steps before it set the heights of the blocks.
    this.resizePanel();
  }

  // ---- what it gives

  private showGains(): void {
    const { boxAttr, listAttr, boxCollect, listAttrCollect } = this._ui;
    const { own } = this;
    const wearer = own && CardTool.getCard(own.chipInfo.cardonlyid);
    // A `posy` of -1 tells a stored curio from one worn by a hero; its `posx` is then the index of
    // its slot, whose gains fill the second block.
    const isStored = own !== undefined && own.chipInfo.cardonlyid > 0 && own.chipInfo.posy === -1;
    const slot = isStored ? SysRef.chipManager.slots[own.chipInfo.posx] : undefined;
    fitBlock(boxAttr, listAttr, gainRows(this._info.chipTpl2, wearer), ROW);
    // This can hide the block but not bring it back, so what `fitBlock` decided stands otherwise.
    // While `collectVis` is set, the curio's own gains show only if the panel for taking apart is
    // open.
    boxAttr.visible &&= !SysRef.chipManager.collectVis || ChipRedoManager.getMe().isOpen;
    fitBlock(boxCollect, listAttrCollect, slot?.gains ?? [], ROW);
  }

  private showSuit(): void {
    const { boxSkill, labSuitName, boxDesc, pDesc } = this._ui;
    const { suitID, suitName } = this._info.chipTpl;
    boxSkill.visible = suitID > 0;
    if (!suitID) return;
    labSuitName.text = `【${suitName}】`;
    // The tip is a single instance that is used again, so the paragraphs of the last curio have to
    // go first.
    boxDesc.removeChildren();
    const count = this.countSuit();
    // With 3 curios of the suit, a tier that needs 2 is active and one that needs 4 is grey. Each
    // height includes the gap below the paragraph.
    const heights = tiersOf(suitID).map(tier => {
      const isActive = count >= tier.needNum;
      return ChipTips.fillBox(boxDesc, this.tierText(tier, count, isActive), !isActive) + boxDesc.space;
    });
    const height = heights.reduce((sum, one) => sum + one, 0);
    pDesc.height = Math.min(pDesc.height, height);
    boxSkill.height = SUIT_HEAD + pDesc.height;
  }

  private countSuit(): number {
    const { dwBaseId, extra } = this._info;
    // Where `extra` is given, the count is taken from it and not from the wearer. Otherwise a
    // curio that nobody wears, or that isn't the player's, counts 0.
    if (extra) return SysRef.chipManager.getSuitNum(dwBaseId, extra);
    const heroId = this.own?.chipInfo.cardonlyid ?? 0;
    return heroId ? SysRef.chipManager.getSuitNum2(dwBaseId, heroId) : 0;
  }

  private tierText(tier: CurioSuit, count: number, isActive: boolean): string {
    const { id, level } = skillOf(tier);
    // The table is read by skill and then by level. If there is no such row, the tier is shown
    // without its effect.
    const row = QueryTools.findTpl(id, "mydb_skillinfo_tbl")?.[level];
    // its marks are meant for parchment
    const effect = StrTools.formatHTML(row?.effDesc.replaceAll(ON_PARCHMENT, MARKED) ?? "", "#e5d9c9");
    const text = [
      RTTool.cStr("穿戴", PLAIN),
      RTTool.cStr(`${count}/${tier.needNum}`, REACHED),
      RTTool.cStr(`件${this._info.chipTpl.suitName}`, PLAIN),
      isActive ? "" : `${"&nbsp;".repeat(10)}${RTTool.cStr("(未激活)", PLAIN)}`,
      `<br/>${effect}`,
    ].join("");
    // Done on the finished text, so that colours inside the effect are replaced as well: `#50bc83`
    // and `#ffd16d` both become `#878787`.
    return isActive ? text : text.replaceAll(/#[0-9a-zA-Z]{6}/g, IDLE);
  }

  /** Adds a paragraph with a bullet; gives its height. */
  static fillBox(box: Container, text: string, isGray: boolean): number {
    const line = box.addChild(new ImgDesc(text, isGray ? "img_biaoji8787.png" : "img_biaoji1.png", SUIT_WIDTH));
    return line.height;
  }

  // ---- buttons

  private refreshBtn(): void {
    const { boxBtn, boxUse1, btnSet, btnOff, btnInten, btnRoll, btnRedo, btnUse } = this._ui;
    const { own } = this;
    // Not an owned curio, but an item with an id of its own, which can be used. A bare kind is
    // neither, and gets no buttons at all.
    const isItem = !own && Boolean(this._info.i64Id);
    boxBtn.visible = this._showBtn && (own !== undefined || isItem) && !CardTool.hideBtn;
    const { collectVis } = SysRef.chipManager;
    const isPlaced = own !== undefined && SysRef.chipManager.checkEquip(own, collectVis) === 1;
    btnUse.visible = isItem;
    boxUse1.visible = !isItem;
    // the bag at the tomb only shows what there is
    const canPlace = !CurioBagPanel.getMe().isOpen;
    btnOff.visible = canPlace && isPlaced;
    btnSet.visible = canPlace && !isPlaced;
    // With `collectVis` set, raising and re-rolling are not offered, and taking apart only for a
    // curio that isn't placed.
    btnInten.visible = !collectVis;
    btnRoll.visible = !collectVis && this._info.chipTpl.quality === RED;
    btnRedo.visible = !collectVis || !isPlaced;
    // Runs after the flags above are set and before the height is read below. If the box lies at
    // 20 and is 100 high, the frame becomes 130.
    boxUse1.renderBtns();
    boxBtn.height = isItem ? 120 : boxUse1.y + boxUse1.height + 10;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnSet, btnOff, btnInten, btnRoll, btnRedo, btnUse } = this._ui;
    const { own, _info: info } = this;
    // These four need an owned curio and are refused while it is being converted. Taking off and
    // using an item are handled apart from them, without that check.
    const ways = new Map<unknown, (chip: Chip) => void>([
      [btnSet, chip => SysRef.chipManager.setGrid(chip)],
      [btnInten, chip => ChipIntenTip.getMe().open(chip)],
      [btnRedo, chip => ChipRedoManager.getMe().open(chip)],
      [btnRoll, chip => ChipRollManager.getMe().open(chip)],
    ]);
    const way = ways.get(target);
    if (way && own) {
      // Leaves the tip open, as does a click on anything without an action; the other paths end in
      // `closeMe`.
      if (own.chipInfo.onlyid === SysRef.chipManager.ChipConvertId) return SendMsgTools.message(CONVERTING);
      way(own);
    } else if (target === btnOff && own) SysRef.chipManager.reqOff(own.chipInfo.onlyid);
    else if (target === btnUse && info.i64Id) ItemOper.useItem({ ...info, i64Id: info.i64Id });
    else return;
    this.closeMe();
  }

  override afterClose(): void {
    // The instance is shared, so the next curio opened in the usual way must find its buttons
    // again.
    this._showBtn = true;
  }
}
