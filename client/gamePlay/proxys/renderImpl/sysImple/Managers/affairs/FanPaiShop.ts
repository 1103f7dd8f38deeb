/*
 * Runs a shop whose cards are turned, and later replaced, by one and the same request. Each
 * message about the cards is kept together with the slots made from it, and renderCards draws from
 * both; it does nothing until the screen and a message are there, whichever comes first. The
 * activity's details come by a second message, which is asked for when the sub-activity changes
 * and sets only the time and a line of text. Purchases start in the cells, and their effect shows
 * here when the server sends the cards anew.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { flipConstants } from "#client/gamePlay/rules/flipCards";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager } from "#sys/SysRef";
import { zhigouUI } from "#ui/zhigouUI";
import { ActFrameManager } from "../activity/ActFrameManager";
import { ActivityType } from "../activity/ActivityType";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { linesOf, timeLeft } from "../activity/details";
import { BtnID } from "../funEntrance/BtnID";
import { hearing } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { countDown, fromNow } from "../Others/countDown";
import { CoinIcon } from "../shop/CoinIcon";
import type { CardSlot } from "./FanPaiCell";
import { FanPaiCmd } from "./FanPaiCmd";
import { FanPaiTpl } from "./FanPaiTpl";

const KIND = 31;
const RULES = 1051;
/** Milliseconds in which a second tap is taken for the first. */
const PAUSE = 1000;
const colors = { text: "#493333", value: "#3b9063" } as const;

/**
 * The value is read anew at each call, so nothing is looked up while the module loads.
 */
const constant = (name: keyof typeof flipConstants): number => QueryTools.getConstant(flipConstants[name]);

/** Cards with things at a discount: the player turns them, buys what he likes, and has others laid. */
export class FanPaiShop extends ActFrameManager<zhigouUI> {
  protected override readonly rules = RULES;
  private _info?: netData.stSyncHerosellData;
  private _arGoods: readonly CardSlot[] = [];
  /**
   * Starts a full pause in the past, so that a tap at time 0 counts: 0 + 1000 is not below 1000.
   */
  private _lastRefreshT = -PAUSE;

  constructor() {
    super(zhigouUI, "zhigou", "zhigou.json");
  }

  protected override readonly hears = hearing({
    [FanPaiCmd.UPDATE_FANPAI_INFO]: info => this.updateCards(info),
    [ActivityCmd.UPDATE_SUB_ACT]: info => this.updateInfo(info),
  });

  override initManager(): void {
    // updateCards finds its rows under this table name.
    this.registerTplParser("mydb_fanpai_tbl", FanPaiTpl);
  }

  override get MainID(): readonly number[] {
    return [ActivityType.FAN_PAI];
  }
  override get ButtonID(): number {
    return BtnID.FAN_PAI;
  }
  override get RdType(): number {
    return 0;
  }

  /** The shop never calls. */
  protected override sendTip(): void {}

  private get activity(): number {
    return this.getSubID(this.MainID[0], KIND);
  }

  // ---- what the server tells

  protected override onSubActChange(): void {
    const { activity } = this;
    // Without a running sub-activity there is nothing to ask about.
    if (activity > 0) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MainID[0], subid: activity });
  }

  private updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    // The command serves other activities too, so an answer about another one is dropped, as is
    // one that failed or comes before the screen is built.
    if (!this._ui || info.thecode || info.subid !== this.activity) return;
    this.Time = timeLeft(info);
    this._ui.labLev.text = linesOf(info.subid)[0]?.desc ?? "";
  }

  private updateCards(info: netData.stSyncHerosellData): void {
    this._info = info;
    // The number of places comes from the constant, not from the message. With six places and an
    // empty message there are six slots without a card, which show their backs.
    this._arGoods = Array.from({ length: constant("cards") }, (_, index): CardSlot => {
      const lies = info.datas.at(index);
      const tpl = lies && QueryTools.findTpl(lies.itemid, "mydb_fanpai_tbl");
      // The item id is a row of the card table, and a count above 0 means bought. A row that isn't
      // found leaves the place without a card.
      return { index, card: tpl && { tpl, isBought: lies.itemcount > 0 } };
    });
    this.renderCards();
  }

  /**
   * The first place speaks for all of them.
   */
  private get isTurned(): boolean {
    return this._arGoods[0]?.card !== undefined;
  }

  // ---- the screen

  override initPanel(): void {
    const { labSimIntro, imgTool } = this._ui;
    const say = (text: string, color: string): string => StrTools.getHtmlStr(text, color);
    labSimIntro.html =
      say("注：累计充值", colors.text) +
      say(`${constant("recharge")}元`, colors.value) +
      say("或消费", colors.text) +
      say(`${constant("spending")}元宝`, colors.value) +
      say("获得一次刷新次数", colors.text);
    CoinIcon.of(imgTool).itemID = constant("item");
    this.renderCards();
  }

  private renderCards(): void {
    const { _ui: ui, _info: info } = this;
    if (!ui || !info) return;
    const most = constant("chances");
    // The time to the next chance shows only while some are missing: with 1 of 3 it is there, with
    // 3 of 3 it is hidden, and so it is before the cards are turned.
    ui.boxChanceT.visible = this.isTurned && info.refreshVal < most;
    ui.btnRefresh.label = this.isTurned ? `刷新(${info.refreshVal}/${most})` : "一键翻牌";
    // The message tells the seconds that are left, while countDown wants the moment at which they
    // end.
    countDown(ui.labChanceT, fromNow(info.refreshSec), "[hh]:[mm]:[ss]");
    ui.listGoods.array = this._arGoods;
    ui.labUsedRMB.text = `${info.rmbLog}元`;
    ui.labUsedYB.text = `${info.ybLog}元宝`;
    this.recount();
  }

  protected override recount(): void {
    this._ui.labToolNum.text = world.data.bag.getItemCountByBaseId(constant("item"));
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnRefresh) this.refresh();
  }

  private refresh(): void {
    if (timer.now - this._lastRefreshT < PAUSE) return;
    // Noted before the question below, so a tap that only opens the question starts the pause too.
    this._lastRefreshT = timer.now;
    const ask = () => this.sendRpcNotice(FanPaiCmd.REQ_REFRESH_OR_TURN);
    // Places without a card never count here, so the first turn goes through without a question.
    const leavesRare = this._arGoods.some(({ card }) => card?.tpl.isRare && !card.isBought);
    if (leavesRare) MessageBox.showMsg("您有贵重物品尚未购买，确定刷新吗？", ask);
    else ask();
  }
}

// Importing the module is enough to make the shop known as SysRef.fanpaiShop.
provideManager("fanpaiShop", FanPaiShop);
