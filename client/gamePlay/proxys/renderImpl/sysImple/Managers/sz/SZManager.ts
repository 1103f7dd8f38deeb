/*
 * Runs the page of a hero's divine gear and reckons the attributes that the gear gives. Buttons
 * and tips call the `req` methods, which send a request and change nothing themselves; the answer
 * comes back to `handleOper`, which writes it into the player's own piece and then has the open
 * tips, the bag and the page redrawn. Attributes are asked for by hero id or by display record,
 * and both ways meet in `reckon`. The page shows the hero kept in `_card`, so it has to be opened
 * through `openCard`.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Pair } from "#client/game/resource/format/lists";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { divineAttributes, divineSlots, isDivineMaster, isDivineSlot } from "#client/gamePlay/rules/divineGear";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pbSuperWeaponSkillRandRet as codes, pbQuerySuperWeapon as works } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { shenzhuangUI } from "#ui/shenzhuangUI";
import { AttrType } from "../attr/AttrType";
import { CardPanel } from "../card/CardPanel";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import type { DisplayRecord } from "../card/cardBase/HeroRecord";
import { readPiece } from "../card/equip/shownEquipment";
import { ownIdOf, wearerOf } from "../card/equip/wearer";
import { HeroFigure } from "../card/panel/HeroFigure";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { canIntensify, type DivineItem, findOwn, hasStronger, wornDivine } from "./piece";
import { SZRiseTip } from "./rise/SZRiseTip";
import { SZCmd } from "./SZCmd";
import { SZSkillPanel } from "./SZSkillPanel";
import { SZAttrTip } from "./tips/SZAttrTip";
import { SZIntensTip } from "./tips/SZIntensTip";
import { SZRollTip } from "./tips/SZRollTip";
import { SzMasterTips } from "./tips/SzMasterTips";
import { SZIntenTpl } from "./tpl/SZIntenTpl";
import { SZMasterTpl } from "./tpl/SZMasterTpl";
import { SZSkillTpl } from "./tpl/SZSkillTpl";
import { SZTpl } from "./tpl/SZTpl";

type Answer = netData.pbSuperWeaponSkillRandRet;

/** At least so many rows of attributes are drawn. */
const ROWS = 4;
/** The mall's shelf for divine gear. */
const shop = { type: 1, tab: 16 };

/** What each kind of work changes about a piece. */
const changes: { readonly [operation: number]: (answer: Answer) => Partial<Item> } = {
  // A drawn skill is a preview until it is saved. The other preview is taken from the answer too,
  // because a new draw can clear it.
  [works.OP_SKILL]: ({ itemskillpreview: szSkill2, itemrefinepreview: swrefinepreview }) => ({
    szSkill2,
    swrefinepreview,
  }),
  // Both levels are needed: a lost try can lower the first, while the second keeps the best that
  // was reached, as in 6 and 6 becoming 5 and 6.
  [works.OP_INTEN]: ({ itemintenlev: swlev, itemhistoplev: swhislev }) => ({ swlev, swhislev }),
  [works.OP_XI]: ({ itemrefinepreview: swrefinepreview, itemskillinfo: swskillinfo, itemskillpreview: szSkill2 }) => ({
    swrefinepreview,
    swskillinfo,
    szSkill2,
  }),
  // The preview is used up in either case, but the skill is replaced only if the answer names one;
  // a 0 spreads to nothing and leaves the old skill.
  [works.OP_SKILL_SAVE]: ({ itemskillinfo }) => ({
    szSkill2: 0,
    ...(itemskillinfo && { swskillinfo: itemskillinfo }),
  }),
  [works.OP_XI_SAVE]: reborn,
  [works.OP_GRADE]: reborn,
};

/** Whether a piece has become another one. */
function reborn({ itemnewbaseid, itemskillinfo: swskillinfo }: Answer): Partial<Item> {
  // Both spellings of the base id are written so that readers of either see the new kind. When the
  // answer brings no new id, neither is touched.
  const kind = itemnewbaseid && { dwBaseId: itemnewbaseid, dwBaseID: itemnewbaseid };
  return { swrefinepreview: 0, szSkill2: 0, swskillinfo, ...kind };
}

/** The divine gear of a hero: its page on his screen, what it gives him, and all that is done with it. */
export class SZManager extends ManagerBase<shenzhuangUI> {
  /**
   * Set by `openCard` before the page opens; drawing, closing and the default of `checkTipIndex`
   * read it without a check.
   */
  private _card!: Card;
  private _figure!: HeroFigure;

  protected override readonly hears = hearing({
    [SZCmd.MSG_ROLL]: (answer: Answer) => this.handleOper(answer),
  });

  constructor() {
    super(shenzhuangUI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_superweapon_tbl", SZTpl);
    this.registerTplParser("mydb_superweaponqianghua_tbl", SZIntenTpl);
    this.registerTplParser("mydb_superweaponskill_tbl", SZSkillTpl);
    this.registerTplParser("mydb_qianghuadashi_tbl", SZMasterTpl);
    this.setMasterManager(CardPanel.getMe());
    // Two sources of the same bonus: the first looks up a hero of the player by id, the second
    // works from a record that brings its equipment along.
    CardTool.bindBounsAttrByID(this.getAttrByID, this);
    CardTool.bindBounsAttr(record => this.getAttrByObj(record));
  }

  // ---- the page

  openCard(hero: Card): void {
    // Has to come first, since both branches lead to `renderPanel`, which draws this hero.
    this._card = hero;
    if (this.isOpen) this.renderPanel();
    else this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.SZ);
  }

  override initPanel(): void {
    // The page sits inside the hero screen's own box, so it relies on that screen's view being
    // there.
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: CardPanel.getMe().View.boxSZ, fixUI: true });
    this._figure = new HeroFigure(this._ui);
  }

  override afterOpen(): void {
    this.renderPanel();
  }

  /** His own screen comes back, unless that is what closes. */
  override afterClose(): void {
    // Cleared before the hero's screen comes back with its own tab 0.
    this._figure.clear();
    const heroes = CardPanel.getMe();
    if (heroes.isOpen) heroes.openCardTabs(this._card.OnlyID, 0);
  }

  renderPanel(): void {
    const { box1, box2, box3, box4, btnMaster, listAttrs, labCP } = this._ui;
    const { worn } = this;
    this._figure.render(this._card);
    // Boxes and slots are matched by place, so `divineSlots` must keep the order of the boxes. An
    // empty slot still gets its index, which tells the box what belongs there.
    for (const [place, box] of [box1, box2, box3, box4].entries())
      box.dataSource = { index: divineSlots[place], equip: worn[place] };
    // Gray as soon as one slot is empty, which is when `showMasterPanel` answers with a message
    // instead of the tip.
    btnMaster.gray = worn.includes(undefined);
    const attrs = this.foldedAttrs;
    const shown = AttrType.getRoundAttrs(attrs);
    // Fills up to four rows: one attribute gets three empty rows, and with five the difference of
    // -1 is raised to 0.
    const missing = Array.from({ length: Math.max(ROWS - shown.length, 0) }, () => ({
      type: 0,
      value: 0,
      empty: true,
    }));
    listAttrs.array = [...shown, ...missing];
    labCP.text = AttrType.getCPByAttrs(attrs);
    CardPanel.getMe().refreshSZTip();
  }

  /** What the shown hero wears, by slot. */
  private get worn(): readonly (DivineItem | undefined)[] {
    return divineSlots.map(slot => CardTool.getEquip(this._card.OnlyID, slot));
  }

  private get foldedAttrs(): Pair[] {
    return AttrType.getCurrAttr2(this.getAttrByID(this._card.OnlyID));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAttr, btnRoutte, btnShop, btnMaster, btnSkill, btnReturn } = this._ui;
    // Targets are compared by identity, and a click on something else finds no entry and does
    // nothing.
    const ways = new Map<Container, () => void>([
      [btnAttr, () => SZAttrTip.getMe().open({ attr: this.foldedAttrs })],
      [btnRoutte, () => enter(SysRef.escort, escort => escort.openMe())],
      [btnShop, () => enter(SysRef.shopManager, mall => mall.openByType(shop.type, shop.tab))],
      [btnMaster, () => this.showMasterPanel()],
      [btnSkill, () => SZSkillPanel.getMe().openMe()],
      [btnReturn, () => this.closeMe(true)],
    ]);
    ways.get(target)?.();
  }

  showMasterPanel(): void {
    const equips = this.worn.filter(piece => piece !== undefined);
    if (equips.length < divineSlots.length) SendMsgTools.message("尚未穿戴满4件神装");
    else SzMasterTips.getMe().open({ equips });
  }

  // ---- what it gives

  getAttrByID(heroId: number): Pair[] {
    // Empty slots are dropped here, so `reckon` gets real pieces; a hero without any gets an empty
    // list. If the card isn't found, -1 is passed as the camp.
    const pieces = divineSlots.map(slot => CardTool.getEquip(heroId, slot)).filter(piece => piece !== undefined);
    return pieces.length ? this.reckon(pieces, CardTool.getCard(heroId)?.Camp ?? -1) : [];
  }

  getAttrByObj({ cardid = 0, equips = [] }: DisplayRecord): Pair[] {
    // A record lists equipment without regard to the slot, so what isn't divine gear is sorted out
    // by its index, with -1 for a piece that has no equipment row.
    const pieces = equips.map(record => readPiece(record)).filter(piece => isDivineSlot(piece.equipInfo?.index ?? -1));
    return pieces.length ? this.reckon(pieces, QueryTools.findTpl(cardid, "mydb_cardobj_tbl")?.camp ?? -1) : [];
  }

  private reckon(pieces: readonly DivineItem[], camp: number): Pair[] {
    // The table is narrowed to the rows for divine gear before the rules see it. Levels come from
    // `wornDivine`, which passes on the highest one reached, so a lost try doesn't weaken the
    // hero.
    const masters = (QueryTools.getTplList("mydb_qianghuadashi_tbl") ?? []).filter(isDivineMaster);
    return divineAttributes(pieces.map(wornDivine), masters, camp);
  }

  // ---- red dots

  checkTip(hero: Card): boolean {
    // A card with id 0 gets no dot, and the slots are searched only once the system is open.
    const isOpen = hero.OnlyID !== 0 && SysRef.funcopenManager.sysAvailable(FunID.SZ);
    return isOpen && divineSlots.some(slot => this.checkTipIndex(slot, hero));
  }

  checkTipIndex(slot: number, hero = this._card): boolean {
    const worn = CardTool.getEquip(hero.OnlyID, slot);
    // An empty slot counts as power 0, so a spare piece for it with any power above that lights
    // the dot. A worn piece also lights it when its next level can be paid for.
    return hasStronger(slot, worn?.equipInfo?.cp ?? 0) || (worn !== undefined && canIntensify(worn));
  }

  checkIntensTip(piece: DivineItem): boolean {
    return canIntensify(piece);
  }

  checkRplTip({ equipInfo }: DivineItem): boolean {
    return equipInfo !== undefined && hasStronger(equipInfo.index, equipInfo.cp);
  }

  // ---- requests

  private request(optype: number, itemonlyid: number, more: Partial<netData.pbQuerySuperWeapon> = {}): void {
    // The wearer is looked up at the moment of sending, so callers pass just the piece. Fields in
    // `more` are spread last and would win over the common ones.
    const cardonlyid = wearerOf({ i64Id: itemonlyid, dwBaseId: 0 });
    this.sendRpcNotice(SZCmd.REQ_OPER, { optype, itemonlyid, cardonlyid, ...more });
  }

  reqRandSill(piece: number): void {
    // Wrapped in a function so that the request goes out only after the player agrees to lose the
    // other preview. `reqRoll` asks the same about an unsaved skill.
    const send = () => this.request(works.OP_SKILL, piece);
    if (findOwn(piece)?.swrefinepreview) MessageBox.showMsg("存在未保存的属性，是否清除未保存的数据并进行重铸", send);
    else send();
  }

  reqIntens(piece: number, intenusestone: boolean): void {
    this.request(works.OP_INTEN, piece, { intenusestone });
  }

  reqRoll(piece: number): void {
    const send = () => this.request(works.OP_XI, piece);
    if (findOwn(piece)?.szSkill2) MessageBox.showMsg("存在未保存的技能，是否清除未保存的数据并进行重铸", send);
    else send();
  }

  reqSave(piece: number): void {
    this.request(works.OP_SKILL_SAVE, piece);
  }

  reqSaveItem(piece: number): void {
    this.request(works.OP_XI_SAVE, piece);
  }

  reqRise(piece: number, costitemonlyids: number[]): void {
    this.request(works.OP_GRADE, piece, { costitemonlyids });
  }

  private handleOper(answer: Answer): void {
    const { optype, itemonlyid, thecode } = answer;
    // Told before the check below, so refusals reach the player although nothing else happens.
    SendMsgTools.msgByOper(SZCmd.MSG_ROLL, thecode);
    const piece = findOwn(itemonlyid);
    // A lost try goes on as well, because it can change the level. The piece may also be gone by
    // the time the answer comes.
    if ((thecode !== codes.EC_SUCC && thecode !== codes.EC_INTENFAIL) || !piece) return;
    // Written into the object that the bag or the hero holds, so later readers see it. A kind of
    // work without an entry adds nothing.
    Object.assign(piece, changes[optype]?.(answer));
    // Must follow the merge: a reborn piece has a new base id, and its template has to be read for
    // that one.
    QueryTools.readItemTemplate(piece);
    // his hero's power and screen follow
    SysRef.cardEquipManager.updateSingleInfo(itemonlyid, "swlev", piece.swlev);
    this.redraw(optype, piece);
  }

  private redraw(operation: number, piece: Item): void {
    // on a slow line the player may look at another one by now
    const isShown = ({ isOpen, info }: SZRollTip | SZIntensTip): boolean => isOpen && ownIdOf(info) === ownIdOf(piece);
    // The piece has become another one, so the tip's offer no longer applies; other work except
    // levels is shown in the roll tip.
    if (operation === works.OP_GRADE) SZRiseTip.getMe().closeMe();
    else if (operation !== works.OP_INTEN && isShown(SZRollTip.getMe())) SZRollTip.getMe().redraw(piece);
    if (operation === works.OP_INTEN) {
      if (isShown(SZIntensTip.getMe())) SZIntensTip.getMe().redraw(piece);
      // Master levels depend on the levels of the worn pieces, so this tip follows whichever piece
      // is in view elsewhere.
      if (SzMasterTips.getMe().isOpen) SzMasterTips.getMe().refresh();
    }
    SysRef.bagManager?.refreshItems();
    if (this.isOpen) this.renderPanel();
    CardPanel.getMe().updateCP();
  }
}

provideManager("szManager", SZManager);
