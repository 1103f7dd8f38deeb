/*
 * Keeps the player's orders as the server last sent them and runs the screen that lists them. Each
 * sync message replaces the whole record; from it the manager works out the list, the refresh
 * buttons and the tips on the header, so the tips are right even before the screen was first
 * opened. Clicks become requests, and what they change comes back through the next sync. The quick
 * hunt passes through a choice of quality and, where it would cost ingots, a question, both of
 * which call reqOper; a shuffle is then shown while the request is made.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import { priceOfReturn } from "#client/gamePlay/rules/errands";
import type { ClickEvent } from "#engine/ClickEvent";
import { emTakeawayRet as codes, stRefreshTakeawayOrders as ways } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { TakeawayfoodUI } from "#ui/TakeawayfoodUI";
import { showWhenOpen } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { StringTpl } from "../Others/tpl/StringTpl";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import { AutoUseYBPanel } from "./AutoUseYBPanel";
import { OrderAutoPanel } from "./OrderAutoPanel";
import { OrderCmd } from "./OrderCmd";
import { OrderSendPanel } from "./OrderSendPanel";
import { type OrderRow, OrderState, rowOf, secondsLeft, stateOf } from "./orderRows";
import { Shuffle } from "./Shuffle";
import { OrderTpl } from "./tpl/OrderTpl";

const texts = { privileges: 17, desc: 1042, rules: 1043 } as const;
/** From this quality on the player is asked before he gives an order up. */
const PRECIOUS = 3;
/** What the packs of the privilege mall give for orders. */
const privileges = [1, 2];

/** Orders on which the player sends his heroes. They take energy and time, and bring rewards. */
export class OrderManager extends ManagerBase<TakeawayfoodUI> {
  protected override readonly rules = texts.rules;
  private _info?: netData.stSyncTakeawayLog;
  private _shuffle?: Shuffle;

  constructor() {
    super(TakeawayfoodUI, undefined, "Takeawayfood.json");
  }

  protected override readonly hears = hearing({
    [OrderCmd.MSG_ORDER_INFO]: info => {
      this._info = info;
      this.refresh();
    },
    // While the shuffle runs the list holds rows made up for show; drawing it from the stored
    // orders puts the real ones back.
    [OrderCmd.RET_AUTO]: ({ errcode }) => {
      SendMsgTools.msgByOper(OrderCmd.RET_AUTO, errcode);
      // what the shuffle has shown was never there
      this.renderList();
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
    [UINotice.VIP_LEV_CHANGE]: () => this.checkTip(),
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => type === WealthType.ORDER_ENERGY && this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_waimaidingdan_tbl", OrderTpl);
    // One code answers all the order requests, so a success may belong to something other than the
    // sending. The panel gets the current orders and decides for itself whether to close.
    SendMsgTools.addOperMsgHandler(OrderCmd.RET_ERROR, (_, code) => {
      if (code === codes.EC_SUCC) OrderSendPanel.getMe().goOn(this.orders);
    });
  }

  // ---- questions

  private get orders(): readonly netData.stTakeawayOrder[] {
    // Empty until the first sync message, so the questions below can be asked at any time.
    return this._info?.infos ?? [];
  }

  /** The ids of heroes who are away. */
  get OnWayFellow(): readonly number[] {
    // These are ids of single heroes, which the send panel compares with OnlyID.
    return this._info?.ings.map(({ itemid }) => itemid) ?? [];
  }

  get energy(): number {
    return world.data.wealth.OrderEnergy ?? 0;
  }

  /** The price for bringing heroes back at once. */
  getCost(seconds: number): number {
    const read = (row: number): number => QueryTools.getConstant(row);
    return priceOfReturn(
      seconds,
      read(constants.ERRAND_RETURN_PRICE),
      read(constants.ERRAND_RETURN_SPAN),
      read(constants.ERRAND_RETURN_RAISE),
    );
  }

  /** Whether heroes are back with what they were sent for. */
  private get isDone(): boolean {
    // An order on which nobody was sent has no state and is passed over. At exactly zero seconds
    // it isn't done yet.
    return this.orders.some(order => order.nState && secondsLeft(order) < 0);
  }

  /**
   * Looks for an open order of this quality or a better one; those that are running or done don't
   * count. Quality 0 therefore asks for any open order.
   */
  private hasOpen(quality: number): boolean {
    return this.orders.some(order => stateOf(order) === OrderState.OPEN && rowOf(order).tpl.quality >= quality);
  }

  /** Whether there is an order to take. */
  get isOffering(): boolean {
    return this.hasOpen(0);
  }

  private get hasFree(): boolean {
    // dailyVal counts up to the day's limit of free refreshes; as long as nothing is known it is
    // taken as 0.
    return (this._info?.dailyVal ?? 0) < QueryTools.getConstant(constants.ERRAND_REFRESHES);
  }

  private get ticket(): number {
    return QueryTools.getConstant(constants.ERRAND_TICKET);
  }

  private get tickets(): number {
    return world.data.bag.getItemCountByBaseId(this.ticket);
  }

  // ---- the screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.ORDER);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    ui.htmlDesc.html = StringTpl.getTipStr(texts.desc);
    ui.imgItem.resID = ui.imgIconItem1.resID = CoinType.getItemIcon(this.ticket);
    ui.labYbCost.text = QueryTools.getConstant(constants.ERRAND_REFRESH_PRICE);
    this._shuffle = new Shuffle(ui);
    showWhenOpen(ui.checkAuto, FunID.ORDER_AUTO);
    this.showAuto = false;
  }

  override afterOpen(): void {
    // A hunt turns off the mouse on the content, so each opening turns it on again.
    this._ui.boxContent.mouseEnabled = true;
    this.refresh();
  }

  private refresh(): void {
    // Messages also arrive before the screen was ever built; then there is nothing to draw, but
    // the tips must still follow.
    if (this._ui) this.renderPanel();
    this.checkTip();
  }

  private renderPanel(): void {
    const { _ui: ui } = this;
    this.recount();
    // The mark appears when the player has both privileges; with one missing, the button that
    // leads to the mall stands there instead.
    ui.imgAct.visible = privileges.every(type => SysRef.spMallManager?.getValueByType(type));
    ui.btnSP.visible = !ui.imgAct.visible;
    this.renderList();
  }

  /**
   * Exactly one of the three refresh buttons is visible: the free one first, then the one for
   * tickets, and the one for ingots when neither is left.
   */
  protected override recount(): void {
    const { _ui: ui, hasFree, tickets, energy } = this;
    const { MaxEnergy: most } = SysRef.othersManager;
    ui.labItemNum.text = tickets;
    ui.barEnergy.value = energy / most;
    ui.labEnergy.text = `${energy}/${most}`;
    ui.btnRefresh.visible = hasFree;
    ui.btnRefreshItem.visible = !hasFree && tickets > 0;
    ui.btnRefreshYB.visible = !hasFree && !tickets;
  }

  /** Shows the orders anew: first what is done, then what is open, each with the best first. */
  renderList(): void {
    // Countdowns and answers call this too, perhaps before there is a screen.
    if (!this._ui) return;
    const { listOrder } = this._ui;
    // Smaller ranks come first, so state and quality are negated to put the greatest on top; the
    // id keeps equals in a fixed order. Sorting relies on the state for done being greater than
    // that for open, and that greater than running.
    const rankOf = ({ data, tpl }: OrderRow): number[] => [-stateOf(data), -tpl.quality, tpl.id];
    listOrder.array = this.orders.map(rowOf).sort((one, other) => {
      const [ranks, others] = [rankOf(one), rankOf(other)];
      // The first rank that differs decides. Two open orders of qualities 4 and 2 give -4 - (-2) =
      // -2, so quality 4 goes first; with no difference findIndex gives -1 and they count as
      // equal.
      const place = ranks.findIndex((rank, at) => rank !== others[at]);
      return place < 0 ? 0 : ranks[place] - others[place];
    });
    this.checkTip();
  }

  private checkTip(): void {
    const { energy, isDone } = this;
    const { huntHeadManager: header, othersManager, funcopenManager } = SysRef;
    header.funcVis(RDType.ORDER, funcopenManager.sysAvailable(FunID.ORDER));
    header.OrderEnergy = energy / othersManager.MaxEnergy;
    RDBinder.sendTip(this, RDType.ORDER_TIP, isDone, energy);
    RDBinder.sendTip(this, RDType.STAGE, isDone);
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    // Apart from the checkbox, a click is looked up by the name of its target, so a new button
    // needs an entry in _ways under that name. Targets without one do nothing.
    if (target === this._ui.checkAuto) this.showAuto = this._ui.checkAuto.selected;
    else this._ways[target.name]?.();
  }

  private readonly _ways: { readonly [button: string]: (() => unknown) | undefined } = {
    btnPriv: () => IntroPanel.getMe().showIntro(texts.privileges),
    btnSP: () => SysRef.spMallManager.openMe(),
    btnAccess: () => ItemTips.getIns().openId(this.ticket),
    btnRefresh: () => this.refreshInfo(ways.ET_FREE),
    btnRefreshYB: () => this.refreshInfo(ways.ET_YB),
    btnRefreshItem: () => this.refreshInfo(ways.ET_ITEM),
    btnGetAll: () => this.getAll(),
    btnAuto: () => OrderAutoPanel.getMe().openMe(),
  };

  private refreshInfo(rType: number): void {
    // Runs at once or after the player agrees, so the list doesn't scroll if he declines.
    const request = (): void => {
      // the new ones stand there
      this._ui.listOrder.scrollTo(0);
      this.sendRpcNotice(OrderCmd.REQ_REFRESH_INFO, { rType });
    };
    // A refresh replaces the open orders, so one of quality 3 or more would be lost.
    if (this.hasOpen(PRECIOUS)) MessageBox.showMsg("有极品以上的寻宝任务未接取，是否继续", request);
    else request();
  }

  private getAll(): void {
    // An empty body asks for the rewards of all orders that are done; a cell in the list names a
    // single one.
    if (this.isDone) this.sendRpcNotice(OrderCmd.REQ_GET_PRIZE, {});
    else SendMsgTools.message("没有可领取的寻宝任务奖励");
  }

  // ---- the quick hunt

  /** The player looks for an order of a quality, not for whatever comes. */
  set showAuto(isOn: boolean) {
    this._ui.btnAuto.visible = isOn;
    this._ui.boxRefresh.visible = !isOn;
  }

  /** Refreshes until there is an order of a quality; the player is asked before that takes ingots. */
  reqOper(quality: number, isConfirmed = false): void {
    // The checks go from what makes a hunt pointless to what makes it cost: an order that is good
    // enough, then too few ingots for even one refresh, then the question. The question calls this
    // again with isConfirmed, and the earlier checks are repeated, as things may have changed
    // meanwhile.
    if (this.hasOpen(quality)) return SendMsgTools.message("已有任务");
    const mayPay = AutoUseYBPanel.getMe().selected;
    const isFree = this.tickets > 0 || this.hasFree;
    if (!isFree && CoinType.getCoinNum(CoinType.YB) < QueryTools.getConstant(constants.ERRAND_REFRESH_PRICE))
      return SendMsgTools.message("元宝不足");
    if (!isFree && !mayPay && !isConfirmed) return AutoUseYBPanel.getMe().open({ index: quality });
    // Whoever gets here without a free refresh or a ticket has agreed to pay. With one of them
    // left and no lasting consent this is false, so the request doesn't permit ingots once they
    // run out.
    const useyb = mayPay || !isFree;
    this._shuffle!.run(quality, () => this.sendRpcNotice(OrderCmd.REQ_AUTO, { rare: quality, useyb }));
  }
}

provideManager("orderManager", OrderManager);
