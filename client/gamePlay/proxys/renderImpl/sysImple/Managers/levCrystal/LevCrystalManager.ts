/*
 * Keeps the server's last word on the crystal and turns it into slots, red dots and a page. A
 * state message goes through update, which rebuilds the slots and the index of seated heroes, and
 * then through refresh, which marks the next slot and draws. Taps change nothing here: they open a
 * dialog or send a request, and the screen follows when the server tells the new state. Other
 * managers ask this one for the level, the seats and the prices, which works without the screen
 * ever having been opened.
 */
import { world } from "#client/game/acg/logic/world";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { emCrystalRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yuanlishuijingzhuUI } from "#ui/yuanlishuijingzhuUI";
import { Card } from "../card/cardBase/Card";
import { learnOnceOpen } from "../funcOpen/learnOnceOpen";
import { ItemCmd } from "../item/ItemCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ItemTips } from "../tips/ItemTips";
import { CrystalPage } from "./CrystalPage";
import { LCAddCardPanel } from "./LCAddCardPanel";
import { LCCardAddedTip } from "./LCCardAddedTip";
import { LCRemoveCardPanel } from "./LCRemoveCardPanel";
import { LCSlotAddPanel } from "./LCSlotAddPanel";
import { LCSlotCDPanel } from "./LCSlotCDPanel";
import { LCStuffPanel } from "./LCStuffPanel";
import { LevCrystalCmd } from "./LevCrystalCmd";
import { hasCoins, hasItems } from "./showCost";
import { LCBuffStarTpl } from "./tpl/LCBuffStarTpl";
import { LCBuffTpl } from "./tpl/LCBuffTpl";
import { LCLevUpTpl } from "./tpl/LCLevUpTpl";

const RULES = 1024;
/**
 * All of them get the same answer in checkTip.
 */
const redDots = [RDType.LC_LEV, RDType.LC_STUFF_TIP, RDType.CARD_PALACE];

type State = netData.stSyncCrystalHeroData;

/** A slot of the crystal, as its cell shows it. */
export interface CrystalSlot {
  /** From 1. */
  index: number;
  /**
   * Follows from the number of opened slots alone, whether or not the server lists this one.
   */
  isOpen: boolean;
  /** The next slot, for which the player has the items. */
  canOpen: boolean;
  /** Who sits there, and what the server knows of him. */
  card?: Card;
  /**
   * An empty slot can have it too; its cdVal then tells how many seconds the slot still rests.
   */
  ins?: netData.stCrystalSlotInfo;
  /** The second from which on it takes somebody again. */
  avT: number;
}

/** The resonance crystal: six heroes carry it, and it lends its level to others who sit in its slots. */
export class LevCrystalManager extends ManagerBase<yuanlishuijingzhuUI> {
  /**
   * Missing until the server's first message; level and opened slots count as 0 until then.
   */
  private _state?: State;
  /**
   * By cardonlyid, for quick answers in isAdded. Filled by readSlot and begun anew with each
   * state.
   */
  private _placed = new Map<number, netData.stCrystalSlotInfo>();
  /**
   * Slot n stands at place n - 1, which is the index that the list hands to slotSelected.
   */
  private _slots: readonly CrystalSlot[] = [];
  /**
   * Made with the panel. Before that, refresh still sends the red dots but draws nothing.
   */
  private _page?: CrystalPage;

  constructor() {
    super(yuanlishuijingzhuUI, "yuanlishuijingzhu", "yuanlishuijing.json");
  }

  /**
   * A change in bag or wealth leaves the slots as they are, so only the dots are reckoned again.
   */
  protected override readonly hears = hearing({
    [LevCrystalCmd.UPDATE_CRYSTAL_INFO]: state => {
      this.update(state);
      this.refresh();
    },
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [UINotice.UPDATE_WEALTH]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_dengjitupo_tbl", LCLevUpTpl);
    this.registerTplParser("mydb_yingxiongtisheng_tbl", LCBuffTpl);
    this.registerTplParser("mydb_xingshujiacheng_tbl", LCBuffStarTpl);
    // The answer to a seating carries two numbers for the notice; a missing one counts as 0. When
    // items are lacking for a slot, the tip of that item opens.
    SendMsgTools.addOperMsgHandler(LevCrystalCmd.RET_OPER, (_id, code, result) => {
      if (code === emCrystalRet.EC_SLOT_PLACE_SUCC)
        LCCardAddedTip.getMe().showCard(result?.nParam1 ?? 0, result?.nParam2 ?? 0);
      if (code === emCrystalRet.EC_SLOT_ADD_ITEM) this.tellItem();
    });
    // heroes rise with it, and those who sit there can't be given away
    learnOnceOpen(FunID.LEV_CRYSTAL, LevCrystalCmd.UPDATE_CRYSTAL_INFO, () => this.askState());
    // it tells when pills are ready, also while nobody looks
    LCStuffPanel.getMe();
    this.standOnTab(SysRef.cardPalaceMan, "tabCardOper", 2);
    TabNav.addCoInfo("tabLevCrystalSys", 0, this, "boxCrystalLev");
    TabNav.addCoInfo("tabLevCrystalSys", 1, this, "boxBufflev", () => SysRef.lcBuffManager.beforeOpen());
  }

  /**
   * The order matters: readSlot reads the number of opened slots from _state and writes into
   * _placed, so both must be new before the slots are built. The server may leave slots out; those
   * become empty ones, so the list is as long as the constant says.
   */
  private update(state: State): void {
    this._state = state;
    this._placed = new Map();
    const known = new Map(state.slotInfo.map(slot => [slot.index, slot]));
    const count = QueryTools.getConstant(constants.CRYSTAL_SLOTS);
    this._slots = Array.from({ length: count }, (_, place) => this.readSlot(place + 1, known.get(place + 1)));
    SysRef.conferGodManager?.checkTip();
  }

  /**
   * A record without a cardid means that nobody sits there. The rest comes as seconds left and is
   * turned into a moment of the server's clock: 60 left at second 1000 gives an avT of 1060. A
   * taken slot, or one without a rest, has 0. Whether it can be opened is settled later, in
   * refresh.
   */
  private readSlot(index: number, ins?: netData.stCrystalSlotInfo): CrystalSlot {
    const hero = ins?.cardInfo?.cardid ? ins.cardInfo : undefined;
    if (hero) this._placed.set(hero.cardonlyid, ins!);
    return {
      index,
      ins,
      card: hero && new Card(hero),
      avT: !hero && ins?.cdVal ? world.data.srvSysSec + ins.cdVal : 0,
      isOpen: index <= this.openedSlotNum,
      canOpen: false,
    };
  }

  // ---- for others

  get crystalLev(): number {
    return this._state?.lev ?? 0;
  }
  get openedSlotNum(): number {
    return this._state?.slotVal ?? 0;
  }
  /** The item and the currency for slots. */
  get slotItem(): number {
    return QueryTools.getConstant(constants.CRYSTAL_ITEM);
  }
  get slotResType(): number {
    return QueryTools.getConstant(constants.CRYSTAL_CURRENCY);
  }

  /** The slot in which a hero sits; with `ask` the player may take him out. */
  isAdded(heroId: number, ask = false): netData.stCrystalSlotInfo | undefined {
    // With ask the dialog opens, but the slot is returned at once, before the player has decided
    // anything.
    const slot = this._placed.get(heroId);
    if (slot && ask) this.removeCard(heroId);
    return slot;
  }

  /** A hero's record among those who carry the crystal. */
  isTop(heroId: number): netData.stSingleCardInfo | undefined {
    return this._state?.heros.find(({ cardonlyid }) => cardonlyid === heroId);
  }

  /**
   * The dialog wants the slot as the screen knows it, not the server's record in _placed, hence
   * the search. For a hero who sits nowhere nothing happens.
   */
  removeCard(heroId: number): void {
    const slot = this._slots.find(({ card }) => card?.OnlyID === heroId);
    if (slot) LCRemoveCardPanel.getMe().removeCard(slot);
  }

  /** What the next slot costs, in items or in the currency. */
  getSlotItemReqNum(): number {
    return this.priceOf(constants.CRYSTAL_SLOT_ITEMS, constants.CRYSTAL_SLOT_ITEMS_RAISE);
  }
  getSlotResReqNum(): number {
    return this.priceOf(constants.CRYSTAL_SLOT_PRICE, constants.CRYSTAL_SLOT_RAISE);
  }
  /**
   * The raise is counted by the number of the next slot. With two slots open, a first price of 5
   * and a raise of 2, the third costs 5 + 3 * 2 = 11.
   */
  private priceOf(first: number, more: number): number {
    return QueryTools.getConstant(first) + (this.openedSlotNum + 1) * QueryTools.getConstant(more);
  }

  /** Whether the player has the items for the next slot. */
  checkTipUnlockSlot(): boolean {
    const isOpen = this._state !== undefined && SysRef.funcopenManager.sysAvailable(FunID.LEV_CRYSTAL);
    // Once every slot is open there is no next one, however many items the player has.
    return isOpen && this.openedSlotNum < this._slots.length && hasItems([this.slotItem, this.getSlotItemReqNum()]);
  }

  checkAddSlot(): void {
    LCSlotAddPanel.getMe().openMe();
  }

  // ---- the next level

  private get levelRow(): RowIn<"mydb_dengjitupo_tbl"> | undefined {
    // Levels are looked up only after the breakthrough; until then both rows are undefined.
    return this._state?.breach ? QueryTools.findTpl(this._state.lev, "mydb_dengjitupo_tbl") : undefined;
  }
  private get nextRow(): RowIn<"mydb_dengjitupo_tbl"> | undefined {
    return this._state?.breach ? QueryTools.findTpl(this._state.lev + 1, "mydb_dengjitupo_tbl") : undefined;
  }

  /**
   * Needs the next level's row, a level below maxLev, and both the currency and the item of that
   * row. A row exists only when there is a state, which is why _state can be read without a check.
   */
  private canRise(): boolean {
    const { nextRow } = this;
    const isOpen = nextRow !== undefined && SysRef.funcopenManager.sysAvailable(FunID.LEV_CRYSTAL);
    return isOpen && this.crystalLev < this._state!.maxLev && hasCoins(nextRow.reqRes) && hasItems(nextRow.reqItem);
  }

  /**
   * Either reason lights every dot in the list, and they go out only when both are gone.
   */
  private checkTip(): void {
    const isReady = this.checkTipUnlockSlot() || this.canRise();
    for (const dot of redDots) RDBinder.sendTip(this, dot, isReady);
  }

  // ---- the screen

  protected override recount(): void {
    this.refresh();
  }

  private refresh(): void {
    // Bag, wealth and opening can call this before the server has told anything.
    if (!this._state) return;
    this.checkTip();
    const canOpen = this.checkTipUnlockSlot();
    // At most one slot gets the mark: with two open, it is slot 3. This overwrites the false that
    // readSlot has put there.
    for (const slot of this._slots) slot.canOpen = canOpen && slot.index === this.openedSlotNum + 1;
    this._page?.render(this._state, this._slots, { row: this.levelRow, next: this.nextRow });
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.LEV_CRYSTAL);
  }

  override initPanel(): void {
    const { imgTipLev, imgTipMakeStuff, listSlot, tabLevCrystalSys } = this._ui;
    RDBinder.bindRD(imgTipLev, RDType.LC_LEV);
    RDBinder.bindRD(imgTipMakeStuff, RDType.LC_STUFF);
    // Must exist before the refresh below, which would otherwise draw nothing of a state that came
    // before the panel.
    this._page = new CrystalPage(this._ui, this.slotItem);
    listSlot.selectHandler = (index: number) => this.slotSelected(index);
    tabLevCrystalSys.selectedIndex = 0;
    this.refresh();
  }

  override afterOpen(): void {
    this._ui.height = SysRef.cardPalaceMan.ui.height;
    // Asked at each opening, so that levels and rests are fresh. The answer arrives under the same
    // command id and is heard like any other state.
    this.askState();
  }

  private askState(): void {
    this.sendRpcNotice(LevCrystalCmd.REQ_CRYSTAL_INFO);
  }

  private slotSelected(index: number): void {
    const slot = this._slots[index];
    // An index without a slot, such as -1, ends here, so clearing the selection on the next line
    // can't lead to a second action.
    if (!slot) return;
    this._ui.listSlot.selectedIndex = -1;
    // The cases build on each other: a taken slot comes first, then an open one that is free, then
    // one at rest, then the next to be opened. With two open, a tap on slot 5 reaches the last
    // case and only brings a message.
    if (slot.card) LCRemoveCardPanel.getMe().removeCard(slot);
    else if (slot.isOpen && world.data.srvSysSec >= slot.avT) LCAddCardPanel.getMe().addCard(slot.index);
    else if (slot.isOpen) LCSlotCDPanel.getMe().open4Reset(slot.index);
    else if (slot.index === this.openedSlotNum + 1) this.checkAddSlot();
    else SendMsgTools.message("需先解锁上一个槽位");
  }

  private tellItem(): void {
    ItemTips.getIns().openId(this.slotItem);
  }

  /**
   * The page of the bonus lies on the same screen, so whatever isn't known here is passed on to
   * its manager.
   */
  override mouse_click({ target }: ClickEvent): void {
    const { btnSlotItem, btnLevIntro, btnAddSlot, btnBreakLev, btnLevUp, btnStuff } = this._ui;
    if (target === btnSlotItem) this.tellItem();
    else if (target === btnLevIntro) IntroPanel.getMe().showIntro(RULES);
    else if (target === btnAddSlot) this.checkAddSlot();
    else if (target === btnBreakLev) this.sendRpcNotice(LevCrystalCmd.REQ_BREAK_LEV);
    else if (target === btnLevUp) this.sendRpcNotice(LevCrystalCmd.REQ_UPGRADE_LEV);
    else if (target === btnStuff) LCStuffPanel.getMe().openMe();
    else SysRef.lcBuffManager.press(target);
  }
}

// Importing this module is what makes the manager reachable through SysRef.
provideManager("levCrystalManager", LevCrystalManager);
