/*
 * Keeps the merchant's current offers and refresh counts, shows them and sends the player's
 * purchases and refreshes. The server's message is the one source of this state: update stores it
 * whether or not the screen is open, sets the red dot and renders if there is a screen. Purchases
 * change nothing here but _isBuying and the wish not to be asked again; sold marks and counts wait
 * for the next message. Buying all goes through MythGoodsFilter unless the player has asked for no
 * more questions. The merchant's speech runs apart from this, on timers bound to his bubble.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { countDown, fromNow, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { mysticalshopUI } from "#ui/mysticalshopUI";
import { showWhenOpen } from "../funcOpen/locks";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { PrivilegeType } from "../Others/PrivilegeType";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type MythGoods, selectGoods } from "./goods";
import { MythGoodsFilter } from "./MythGoodsFilter";
import { MythShopCmd } from "./MythShopCmd";
import { MythShopTpl } from "./MythShopTpl";
import { MythShopType } from "./MythShopType";

const MERCHANT = "101450";
/** What the client says by itself when there is nothing to buy for gold. */
const NOTHING_FOR_GOLD = 6;
/** When the merchant begins to speak, how fast he does, how long his words stay, and how long the bubble grows, in milliseconds. */
const speech = { pause: 1000, letter: 50, stay: 2000, grow: 100 } as const;

/** The mysterious merchant. */
export class MythShopManager extends ManagerBase<mysticalshopUI> {
  private _goods: readonly MythGoods[] = [];
  private _freeLeft = 0;
  private _paidToday = 0;
  private _filter = 0;
  /** All is bought without asking, until the program starts again. */
  private _asksNoMore = false;
  /** The same goods come again, with something sold: they don't make an entrance. */
  private _isBuying = false;
  private _words = "";

  constructor() {
    super(mysticalshopUI);
  }

  /**
   * The paid count hangs on the VIP level and the red dot on whether the shop is unlocked, so both
   * are worked out again when those change, not only when goods arrive.
   */
  protected override readonly hears = hearing({
    [MythShopCmd.INFO_MYTH_GOODS]: state => this.update(state),
    [UINotice.VIP_LEV_CHANGE]: () => this.showPaid(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [BASE_LOADED]: () => SysRef.funcopenManager.registerFunOpenListener(FunID.MYTH_SHOP, () => this.checkTip()),
  });

  override initManager(): void {
    this.registerTplParser("mydb_shenmishangdian_tbl", MythShopTpl);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.MYTH_SHOP);
  }

  /** Goods that the player doesn't buy with all others: a bit for each kind. */
  get buyFilter(): number {
    return this._filter;
  }

  private get mostFree(): number {
    return QueryTools.getConstant(constants.MYSTERY_SHOP_REFRESHES);
  }

  private update({ nType, goods, parm1, parm2, parm3, goodstype }: netData.stSyncRsGoods): void {
    // The same message serves other shops too; without this check their goods would replace the
    // merchant's.
    if (nType !== MythShopType.MYTH_SHOP) return;
    // Goods whose row isn't in the table yield an empty array, which flatMap drops, so the rest of
    // the code can count on tpl and item.
    this._goods = goods.flatMap(insData => {
      const tpl = QueryTools.findTpl(insData.nIndex, "mydb_shenmishangdian_tbl");
      return tpl ? { insData, tpl, item: ItemTool.splitAsItem(tpl.goodsInfo) } : [];
    });
    this._freeLeft = parm1;
    this._paidToday = parm3;
    this._filter = goodstype;
    this.checkTip();
    // The wait for the next free refresh matters only while some are missing: with 3 at most, 2
    // left passes parm2 on, and 3 left passes 0, which shows no countdown.
    if (this._ui) this.render(parm1 < this.mostFree ? parm2 : 0);
  }

  private checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.MYTH_SHOP);
    // The dot calls only while the free refreshes are full: at 3 of 3 it shows, and after the
    // first one is used it goes.
    RDBinder.sendTip(this, RDType.MYTH_SHOP, isOpen && this._goods.length > 0 && this._freeLeft >= this.mostFree);
  }

  // ---- buying

  buy({ insData, tpl }: MythGoods): void {
    // Set before the request, so that the list which answers it is drawn without the entrance;
    // render clears it again.
    this._isBuying = true;
    const { i64Id } = insData;
    this.sendRpcNotice(MythShopCmd.REQ_BUY_GOODS, { nType: tpl.type, goodstype: this._filter, i64Id });
  }

  /** What would be bought for gold with this filter, and its price. */
  getFilteredGoods(filter: number): { ids: number[]; cost: number } {
    // Works on the goods as they are now. A caller who shows the price has to keep the ids as
    // well, since an update may replace the goods before the purchase.
    return selectGoods(this._goods, filter);
  }

  /** Buys all that the filter lets pass, or only has the server keep it. Whoever has read a price says for which goods. */
  buyGoldGoods(onlySave: boolean, filter: number, asksNoMore: boolean, ids = this.getFilteredGoods(filter).ids): void {
    this._isBuying = true;
    // For saving alone the list is empty, and the request below still goes out, because its
    // goodstype is what carries the filter to the server.
    const goldgoods = onlySave ? [] : ids;
    if (!onlySave) {
      // Taken over only with a real purchase: whoever ticks the box and then cancels is asked
      // again next time.
      this._asksNoMore = asksNoMore;
      if (!goldgoods.length) SendMsgTools.msgByOper(MythShopCmd.INFO_MYTH_GOODS, NOTHING_FOR_GOLD);
    }
    const nType = MythShopType.MYTH_SHOP;
    this.sendRpcNotice(MythShopCmd.REQ_BUY_GOODS, { nType, goodstype: filter, GoldAll: true, goldgoods });
  }

  private buyAll(): void {
    // No price has been read on this way, so the ids are left to the default and come from the
    // goods on offer at this moment.
    if (this._asksNoMore) this.buyGoldGoods(false, this._filter, true);
    else MythGoodsFilter.getMe().openMe();
  }

  // ---- the screen

  override initPanel(): void {
    const { labWords, imgModel, btnRefreshByYB, imgTip } = this._ui;
    RDBinder.bindRD(imgTip, RDType.MYTH_SHOP);
    // The full text is taken from the label once, here, because speakSoon empties the label at
    // each opening.
    this._words = labWords.text;
    btnRefreshByYB.label = `${QueryTools.getConstant(constants.MYSTERY_SHOP_PRICE)}刷新`;
    // Without an avatar there is no model to be had, and the shop opens without the merchant.
    const merchant = world.avatar?.avatarProxy?.getPlayerUIRole({ arModels: [MERCHANT] });
    if (merchant) imgModel.addChild(merchant);
  }

  override afterOpen(): void {
    // A purchase that got no new list would leave this set and take the entrance from the goods of
    // this opening.
    this._isBuying = false;
    showWhenOpen(this._ui.btnBuyAll, FunID.MYTH_BUY_ALL);
    this.speakSoon();
    // Goods aren't drawn here but when the answer reaches update.
    this.sendRpcNotice(MythShopCmd.REQ_MYTH_GOODS, { nType: MythShopType.MYTH_SHOP });
  }

  private render(wait: number): void {
    const { btnRefresh, btnRefreshByYB, listGoods, labCD4Chance } = this._ui;
    btnRefresh.label = `刷新(${this._freeLeft}/${this.mostFree})`;
    // Just one of the two buttons shows: paying is offered only when no free refresh is left.
    btnRefresh.visible = this._freeLeft > 0;
    btnRefreshByYB.visible = !btnRefresh.visible;
    listGoods.array = this._goods;
    if (!this._isBuying) UITools.easeInListCell(listGoods);
    this._isBuying = false;
    this.showPaid();
    labCD4Chance.visible = wait > 0;
    if (wait) return countDown(labCD4Chance, fromNow(wait), "[hh]:[mm]:[ss]");
    // Stopped before the zeros are written, or a countdown from an earlier render could write over
    // them.
    stopCountDown(labCD4Chance);
    labCD4Chance.text = "00:00:00";
  }

  private showPaid(): void {
    // A VIP change may come while there is no screen. Otherwise the label tells what is left: with
    // 2 a day and 2 paid it reads "0/2".
    if (!this._ui) return;
    const most = SysRef.othersManager.getVIPTimeByType(PrivilegeType.MYTH_SHOP_PAY_T);
    this._ui.labPayChance.text = `${most - this._paidToday}/${most}`;
  }

  // ---- the merchant's words

  private speakSoon(): void {
    const { imgWords, labWords } = this._ui;
    // All steps of the speech are timers and tweens on imgWords, so clearing these ends one left
    // over from an earlier opening. Otherwise two speeches would write to the same label.
    timer.clearAll(imgWords);
    Tween.clearAll(imgWords);
    imgWords.scale(0);
    labWords.text = "";
    // The bubble starts to grow after 1000 ms and the first letter comes at 1100. Ten letters are
    // complete at 1100 + 9 * 50 = 1550 ms, and the bubble shrinks 2000 ms later, at 3550.
    timer.once(speech.pause, imgWords, () => {
      // the bubble is drawn for somebody on the other side
      Tween.to<Container>(imgWords, { scaleX: -1, scaleY: 1 }, speech.grow, { ease: ease.backOut });
      timer.once(speech.grow, imgWords, () => this.speak(1));
    });
  }

  private speak(letters: number): void {
    const { imgWords, labWords } = this._ui;
    // Each step writes the whole beginning of the text, not one more letter, so it doesn't depend
    // on what the label held.
    labWords.text = this._words.slice(0, letters);
    if (letters < this._words.length) timer.once(speech.letter, imgWords, () => this.speak(letters + 1));
    else timer.once(speech.stay, imgWords, () => Tween.to<Container>(imgWords, { scaleX: 0, scaleY: 0 }, speech.grow));
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRefresh, btnRefreshByYB, btnBuyAll } = this._ui;
    // The request doesn't tell a free refresh from a paid one; both buttons send the same.
    if (target === btnRefresh || target === btnRefreshByYB) this.sendRpcNotice(MythShopCmd.REQ_CHANGE_GOODS);
    if (target === btnBuyAll) this.buyAll();
  }
}

provideManager("mythShopManager", MythShopManager);
