/*
 * Shows one piece of equipment and derives texts, block heights and buttons from the piece and
 * from where the tip was opened. The opener's flags are stored first, and renderInfo and the
 * methods it calls read them back together with the piece in `_info`. Each block fills its list,
 * fits the list to its rows and then sizes the box around it, in that order. Clicks are looked up
 * in a map from button to action; those actions close the tip, while the two inlay buttons leave
 * it open.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { EquipRow, RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Label } from "#engine/text/Label";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { daojutips8UI } from "#ui/daojutips8UI";
import { AttrType } from "../attr/AttrType";
import { ItemSellPanel } from "../bags/ItemSellPanel";
import { CardTool } from "../card/cardBase/CardTool";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";
import { QualityType } from "../item/QualityType";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { partsOf } from "../Others/ListCell";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { baseAttrs, gemAttrs, specialGem } from "./equipBonus";
import { SkillTips } from "./SkillTips";
import { TipsBase } from "./TipsBase";

/** A piece of equipment. Worn pieces have their own id in `i64ItemID`, and those of other players their hero. */
type Piece = KnownItem & { equipInfo: EquipRow; i64ItemID?: number; cardid?: number };
type Stage = RowIn<"mydb_item_equiptz_tbl">;

/** Equipment that a camp can mark. */
const AWAKENED = 3;
/**
 * The slots asked one by one when the worn pieces of a suit are counted.
 */
const SUIT_SLOTS = [0, 1, 2, 3, 4, 5];
const GAP = 10;
/**
 * Heights of one row without the list's spacing, which fitRows adds.
 */
const rows = { base: 23, gem: 24, suit: 24 };
const light = "#c5c5c5";
/** Numbers in texts of skills, for parchment and for dark ground. */
const numbers = { onParchment: "#bc3131", onDark: "#ffd25e" };

/** The tip of a hero's equipment: attributes, mark, gem and suit, and everything that can be done with the piece. */
export class EquipTip extends TipsBase<daojutips8UI, Piece> {
  /**
   * Besides the buttons this governs the suit: without it no worn pieces are counted, so the count
   * stays 0.
   */
  private _showBtn = true;
  /** The tip was opened from the bag; otherwise a hero wears the piece. */
  private _openByBag = true;
  /** The hero's template, when the opener knows it. */
  private _cardid = 0;
  /** What the buttons do that leave the tip. */
  private _ways!: ReadonlyMap<Container, (piece: Piece) => void>;

  /**
   * One instance serves all openers, so openTips has to overwrite every field that an earlier
   * piece could have left behind.
   */
  static readonly getMe = single(() => create(EquipTip, daojutips8UI, "daojutips8", "", false));

  /**
   * The fields must be set before openMe, because rendering reads them. An opener that leaves out
   * `cardid` sets it back to 0, so the hero of the piece shown before is forgotten. `_isEquip` has
   * no effect here.
   */
  openTips(item: ItemInfo, showBtn = true, openByBag = true, _isEquip = false, cardid = 0): void {
    this._info = item as Piece;
    this._showBtn = showBtn;
    this._openByBag = openByBag;
    this._cardid = cardid;
    this.openMe();
  }

  override initPanel(): void {
    const { labAttrTitle, htmlDesc2, btnOn, btnCom, imgTipInlay, listBaseAttr, listGemAttr, imgSkill } = this._ui;
    labAttrTitle.text = "【基础属性】";
    htmlDesc2.bold = true;
    btnOn.visible = false;
    btnCom.label = "镶 嵌";
    RDBinder.bindRD(imgTipInlay, RDType.GEM_WEAR);
    // Both lists can share the handler, since it works on nothing but the cell it is given.
    for (const list of [listBaseAttr, listGemAttr]) list.renderHandler = placeRemark;
    imgSkill.on("click", this, this.openGemSkill);
    this._ways = this.findWays();
  }

  /**
   * The keys are the button objects themselves, so mouse_click finds an action by the click's
   * target. The piece is passed in at the click, which keeps the map valid when the tip shows
   * another one.
   */
  private findWays(): ReadonlyMap<Container, (piece: Piece) => void> {
    const { btnSell, btnChange, btnOff, btnAwake, btnMark, btnRedo } = this._ui;
    // `_cardid` is read at the click, not when the map is built, so it belongs to the latest
    // opening.
    const changeIt = (equip: Piece): void =>
      found("EquiplistPanel")?.getMe().open({ index: equip.equipInfo.index, equip, cardid: this._cardid });
    // Sends the id that worn pieces carry, not `ownId`, along with the hero CardPanel has selected
    // at that moment.
    const takeOff = ({ i64ItemID }: Piece): void =>
      this.sendRpcNotice("3.7", { itemid: i64ItemID, cardonlyid: found("CardPanel")?.getMe().currID });
    return new Map<Container, (piece: Piece) => void>([
      [btnSell, piece => ItemSellPanel.getMe().open4Sell([piece as Piece & Item])],
      [btnChange, changeIt],
      [btnOff, takeOff],
      [btnAwake, piece => SysRef.equipAwakeMan?.open(piece)],
      [btnMark, piece => SysRef.equipMarkManager?.open(piece)],
      [btnRedo, piece => SysRef.equipRedoManager?.open(piece)],
    ]);
  }

  // ---- the piece

  private get ownId(): number {
    // The first id that isn't 0 or missing wins. 0 means the piece has no id of its own, and
    // renderInfo then hides the buttons.
    return this._info.i64Id || this._info.i64ItemID || 0;
  }

  private get mark(): number {
    // `??` keeps a mark of 0, which is a real mark; -1 stands for none. The buttons for marking
    // and redoing divide at 0.
    return this._info.mark ?? -1;
  }

  /** The template of the hero who decides whether the mark counts; 0 for nobody. */
  private get heroId(): number {
    // Without a mark no hero matters, which also spares the search for the wearer.
    if (this.mark < 0) return 0;
    // The piece's own hero goes before the opener's. `||` is needed because 0 means unknown in
    // `_cardid`.
    const known = this._info.cardid || this._cardid;
    if (known) return known;
    const wearer = SysRef.cardEquipManager?.getOnlyidByEquipId(this.ownId) ?? -1;
    // A negative id means that nobody wears the piece. A wearer whose card isn't found also ends
    // as 0.
    return wearer < 0 ? 0 : (CardTool.getCard(wearer)?.CardID ?? 0);
  }

  /**
   * The hero is worked out once and used for both the attributes and the combat power, so the two
   * agree on whose camp counts.
   */
  override renderInfo(): void {
    const { boxItem, labName, labType, labCP, boxBtn, boxAwake } = this._ui;
    const { equipInfo, baseInfo } = this._info;
    const { heroId, ownId } = this;
    boxItem.dataSource = this._info;
    if (Framework.getInstance().isDebug) labName.text = baseInfo.name + ownId;
    labType.text = equipInfo.typeName;
    boxAwake.visible = false;
    this.showBase(heroId);
    this.renderGem();
    this.showSuit();
    this.showText();
    const isGemView = found("CardPanel")?.getMe().isGem;
    // All four conditions must hold: the opener wants buttons, no view of others is open,
    // CardPanel isn't in its gem view, and the piece has an id. A missing CardPanel counts as not
    // being in the gem view.
    boxBtn.visible = this._showBtn && !this.isOthers && !isGemView && ownId > 0;
    this.refreshBtn();
    // AttrType's value, worked out without a hero, steps in when the manager is missing or gives
    // nothing.
    labCP.text = SysRef.cardEquipManager?.getEquipCP(this._info, heroId) ?? AttrType.getEquipCP(this._info);
  }

  /** Whether the piece belongs to somebody else, whose hero or line-up is looked at. */
  private get isOthers(): boolean {
    return Boolean(found("PartnerPanel")?.getMe().isOpen || found("CardInfo")?.getMe().isOpen);
  }

  private showText(): void {
    const { boxDesc, htmlDesc2 } = this._ui;
    // The text must be set before its height is read, or the box would be sized for the previous
    // description.
    htmlDesc2.html = StrTools.formatHTML(this._info.equipInfo.desc, light);
    boxDesc.height = htmlDesc2.y + htmlDesc2.textHeight + GAP;
  }

  // ---- attributes

  private showBase(heroId: number): void {
    const { boxBaseAttr, listBaseAttr } = this._ui;
    // When no hero is known the camp may stay undefined, and baseAttrs is given it as it is.
    const camp = QueryTools.findTpl(heroId, "mydb_cardobj_tbl")?.camp;
    listBaseAttr.array = baseAttrs(this._info.equipInfo, this.mark, camp);
    fitRows(listBaseAttr, rows.base);
    boxBaseAttr.height = listBaseAttr.y + listBaseAttr.height;
  }

  private renderGem(): void {
    const { boxGemAttr, boxGemSkill, labGemName, listGemAttr } = this._ui;
    const gem = this._info.gemTpl;
    labGemName.text = gem ? `【${gem.name}】` : "";
    // Both blocks are hidden before the early return, so a piece without a gem doesn't keep the
    // blocks of the one before.
    boxGemAttr.visible = boxGemSkill.visible = false;
    if (!gem) return;
    const special = QueryTools.findTpl(specialGem(gem), "mydb_baoshishuxing_tbl")?.specialAttr ?? [];
    listGemAttr.array = gemAttrs(gem, special);
    fitRows(listGemAttr, rows.gem);
    boxGemAttr.visible = gem.attr.length > 0;
    // The name's height is added and three row gaps are taken off. With the list at y 30, two
    // rows, a spaceY of 2 and a name 20 high, the list is 50 and the box 30 + 50 + 20 - 6 = 94.
    boxGemAttr.height = listGemAttr.y + listGemAttr.height + labGemName.height - 3 * listGemAttr.spaceY;
    this.showGemSkill(gem);
  }

  /**
   * Takes the first skill of the gem and ignores further ones; without one the block stays hidden.
   */
  private showGemSkill({ skill: [skill] }: RowIn<"mydb_baoshishuxing_tbl">): void {
    const { boxGemSkill, labSkillName, imgSkill, htmlSkillDesc } = this._ui;
    const row = skill?.baseInfo;
    boxGemSkill.visible = row !== undefined;
    if (!row) return;
    labSkillName.text = `${row.name} ${row.level}级`;
    labSkillName.color = QualityType.getColor(row.quality);
    imgSkill.resID = row.resID;
    // The colour is swapped in the raw text before formatting, and `light` is handed over for the
    // text as a whole.
    htmlSkillDesc.html = StrTools.formatHTML(row.effDesc.replaceAll(numbers.onParchment, numbers.onDark), light);
  }

  /**
   * Reads the skill from the current piece at the click, so the listener added in initPanel fits
   * whatever gem is shown.
   */
  private openGemSkill(): void {
    const [skill] = this._info.gemTpl?.skill ?? [];
    if (skill) SkillTips.getMe().open(skill);
  }

  // ---- suit

  private showSuit(): void {
    const { boxSuit, labSuit, listSuitAttr } = this._ui;
    const { suitID } = this._info.equipInfo;
    // A table that isn't there and a suit without stages both give an empty list, which hides the
    // block.
    const stages = QueryTools.getTplList("mydb_item_equiptz_tbl")?.filter(stage => stage.suitID === suitID) ?? [];
    boxSuit.visible = stages.length > 0;
    if (!stages.length) return;
    // From the bag nobody wears the piece, so the count is 0 and stages that need at least one
    // piece stay grey. With 4 worn, stages at 2 and 4 are lit and one at 6 is not.
    const worn = this._showBtn && !this._openByBag ? this.countSuit(suitID) : 0;
    labSuit.text = `【${stages[0].name}】`;
    listSuitAttr.array = stages.map(stage => suitLine(stage, stage.process <= worn));
    fitRows(listSuitAttr, rows.suit);
    boxSuit.height = listSuitAttr.y + listSuitAttr.height;
  }

  /** How many pieces of a suit the hero in view wears. */
  private countSuit(suitID: number): number {
    // For others the pieces come from CardInfo; otherwise from the hero selected in CardPanel,
    // with -1 when there is no such panel.
    const viewer = this.isOthers ? found("CardInfo")?.getMe() : undefined;
    const heroId = found("CardPanel")?.getMe().currID ?? -1;
    const pieces = SUIT_SLOTS.map(slot => (viewer ? viewer.getEquip(slot) : CardTool.getEquip(heroId, slot)));
    // Empty slots drop out here, as undefined never equals the suit's number.
    return pieces.filter(piece => piece?.equipInfo?.suitID === suitID).length;
  }

  // ---- buttons

  private refreshBtn(): void {
    // Sets the visibility of the buttons first and calls renderBtns last, so that it works with
    // the final state.
    const { btnCom, btnSell, btnOff, btnChange, btnInlay, btnAwake, btnMark, btnRedo, boxBtn } = this._ui;
    const { baseInfo, equipInfo, dwBaseId } = this._info;
    const inBag = this._openByBag;
    const holdsGem = Boolean(equipInfo.inlayGem);
    const canMark = equipInfo.type === AWAKENED;
    btnCom.visible = inBag && holdsGem;
    // The price is text, so it is compared with "0"; as a string even "0" would count as true.
    btnSell.visible = inBag && baseInfo.sellPrice !== "0";
    // the list of what a hero may put on shows pieces of the bag as well
    btnOff.visible = btnChange.visible = !inBag && !world.data.bag.items.has(this.ownId);
    btnInlay.visible = !inBag && holdsGem;
    btnAwake.visible = Boolean(SysRef.equipAwakeMan?.canAwake(dwBaseId));
    // Exactly one of marking and redoing is visible for a piece that can be marked, and neither
    // for others.
    btnMark.visible = canMark && this.mark < 0;
    btnRedo.visible = canMark && this.mark >= 0;
    this.showDots();
    boxBtn.renderBtns();
  }

  private showDots(): void {
    const { imgTipAwake, imgTipMark } = this._ui;
    const { equipInfo } = this._info;
    imgTipAwake.visible = Boolean(SysRef.equipAwakeMan?.checkTipEquip(equipInfo));
    imgTipMark.visible = Boolean(SysRef.equipMarkManager?.checkTipEquip(this._info));
    // The dot for a better gem concerns worn pieces, so nothing is sent for one opened from the
    // bag.
    if (this._openByBag) return;
    const hasBetterGem = equipInfo.inlayGem && found("CardGem")?.getMe().checkEquipGem(this._info);
    RDBinder.sendTip(this, RDType.GEM_WEAR, Boolean(hasBetterGem));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCom, btnInlay } = this._ui;
    // btnCom needs no check, whereas btnInlay asks first whether the gem function can be opened.
    // Neither is in `_ways`, so the tip stays open behind the gem bag.
    const mayInlay = target === btnCom || (target === btnInlay && SysRef.funcopenManager?.panelCanOpen(FunID.GEM));
    if (mayInlay) enter(found("GemBagDerive"), bag => bag.getMe().showMe(this._info));
    const leave = this._ways.get(target);
    if (!leave) return;
    // The action runs before closing, so it is given the piece while the tip still shows it.
    leave(this._info);
    this.closeMe();
  }
}

/** Makes a list as high as its rows need. */
function fitRows(list: List, rowHeight: number): void {
  // n rows have n - 1 gaps: 3 rows of 23 with a spaceY of 2 give 3 * 25 - 2 = 73. An empty list
  // would come to minus one gap, which is raised to 0.
  list.height = Math.max(0, list.array.length * (rowHeight + list.spaceY) - list.spaceY);
}

/** The remark of an attribute stands behind its value. */
function placeRemark(cell: Container): void {
  // `textWidth` depends on the text, so the value must be in the label before this runs.
  const { labAttr, markAttr } = partsOf<{ labAttr: Label; markAttr: Label }>(cell);
  markAttr.x = labAttr.x + labAttr.textWidth + GAP;
}

/** What the parts of a suit's line show. */
function suitLine({ desc, attrs }: Stage, isReached: boolean) {
  const color = isReached ? "#ffffff" : "#a1a1a1";
  // The two spaces at the end part one gain from the next, since they are joined without a
  // separator.
  const gains = attrs.map(({ type, value }) => `${AttrType.toName(type, false)} ${AttrType.toStr(type, value)}  `);
  return {
    imgDot: { skin: getFullResUrl("uiACBase", isReached ? "img_biaoji1.png" : "img_biaoji.png") },
    labName: { text: desc, color },
    labAttr: { text: gains.join(""), color },
  };
}
