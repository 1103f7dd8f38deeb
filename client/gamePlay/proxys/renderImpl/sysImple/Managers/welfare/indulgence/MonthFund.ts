/*
 * Holds all that the two month funds share: the state from the server, the days with their
 * rewards, the price, the remaining time and the red dots. A subclass passes in its `FundKind`,
 * and the type in it picks its part of the shared table and of the server's message. A sync
 * replaces `_sync`, and the getters work out everything from it on each call, so nothing has to be
 * kept in step. The funds know each other through `funds`, because opening one can also put out
 * the dot of the other.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { MonthFundDay } from "#client/gamePlay/rules/monthFunds";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { countDown } from "#sys/Managers/Others/countDown";
import { SysRef } from "#sys/SysRef";
import { jijin1UI } from "#ui/jijin1UI";
import { CardTool } from "../../card/cardBase/CardTool";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { IntroPanel } from "../../Others/IntroPanel";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { priceOf } from "../../recharge/price";
import { EconomySrv } from "../../Server/EconomySrv";
import { MonCardCmd } from "../cards/MonCardCmd";
import "../cards/MonCardManager";
import type { FundDay } from "./IndulgenceCell";
import { IndulgenceCmd } from "./IndulgenceCmd";

/** The reminder that all funds share, for who can't buy them yet. */
const REMINDER = "monthCard";
/**
 * Each fund enters itself in its constructor, and `afterOpen` goes through them all.
 */
const funds = new Set<MonthFund>();
/** After the player has come, or has risen, others need a moment. */
const PAUSE = 1000;
/** From this day on the list begins further below. */
const LATER = 15;

/**
 * The place in the list is the server's error code, so the order must stay: code 1 is the fund
 * that wasn't bought. Other codes show no message.
 */
const errors = ["未找到基金信息", "未购买基金", "未达到领取日期", "奖励已领取", "背包空间不足"];

/** What tells one fund from the other. */
export interface FundKind {
  readonly type: number;
  /** Its tab in the welfare. */
  readonly tag: string;
  readonly dot: number;
  readonly rules: number;
}

/** The base of the month funds: bought once in a period, they bring something on each of its days. */
export abstract class MonthFund extends ManagerBase<jijin1UI> {
  /**
   * The empty lists let the getters work before the first sync: nothing is bought and the round is
   * 1.
   */
  private _sync: netData.stMonthFundSync = { infos: [], infosver: [], ntime: 0 };
  /** The player hasn't looked at it since the game began. */
  private _isNew = true;

  constructor(private readonly _kind: FundKind) {
    super(jijin1UI, `jijin1.${_kind.tag}`, "", false);
    funds.add(this);
  }

  protected override readonly hears = hearing({
    [IndulgenceCmd.SYNC]: sync => {
      this._sync = sync;
      this.renderPanel();
      this.checkTip();
    },
    [IndulgenceCmd.GET_REWARD]: ({ type, errcode }) => {
      // Both funds hear the same answer, so without the check of the type the message would appear
      // twice.
      if (type === this._kind.type && errcode in errors) SendMsgTools.message(errors[errcode]);
    },
    // the card that it asks for begins with any payment
    [MonCardCmd.MSG_INFO]: () => timer.callLater(this, this.renderPanel),
    [SERVER_READY]: () => this.checkSoon(),
    [DAY_CHANGED]: () => this.checkSoon(),
    playerLevelChange: () => this.checkSoon(),
  });

  override initManager(): void {
    this.standOnTab(SysRef.welfareManager, "tabWelfare", this._kind.tag);
  }

  // ---- the fund

  /** The state of the fund, when the player has bought it. */
  private get own(): netData.stMonthFundData | undefined {
    return this._sync.infos.find(({ type }) => type === this._kind.type);
  }

  private get round(): number {
    return this._sync.infosver.find(({ type }) => type === this._kind.type)?.ver ?? 1;
  }

  private get rows(): MonthFundDay[] {
    // The rows must come in the order of the days: the first one serves as head with prices and
    // texts, and `days` counts by index.
    return TplTable.getTbl("mydb_zhizunyuekajijin_tbl").getTplUnits({ type: this._kind.type, round: this.round });
  }

  private get days(): FundDay[] {
    // `own.days` 3 opens the indexes 0 to 2, which are days 1 to 3. In `getdays` the bit of a day
    // is its number, not its index: 6 is binary 110 and means that days 1 and 2 are claimed. The
    // shift works on 32 bits, so day 31 is the last that fits.
    const { own, round } = this;
    return this.rows.map(({ type, sort, reward }, index) => ({
      type,
      round,
      sort,
      item: ItemTool.splitAsItem(reward),
      hasbuy: own !== undefined,
      canGet: own !== undefined && own.days > index,
      hasGet: own !== undefined && ((own.getdays >> (index + 1)) & 1) === 1,
    }));
  }

  private isCheaper({ disStep, disTime }: MonthFundDay): boolean {
    // The last day still counts: with `disTime` 7 the lower price holds on day 7 and ends on day
    // 8. A `disStep` of 0 means that there is no lower price.
    return disStep > 0 && world.data.openSrvDay <= disTime;
  }

  // ---- the dot

  private checkSoon(): void {
    timer.once(PAUSE, this, this.checkTip);
  }

  private checkTip(): void {
    const waits = this.days.some(({ canGet, hasGet }) => canGet && !hasGet);
    // With the card, a fund that wasn't bought is news until its own page is opened. Without it,
    // the stored reminder decides, which both funds share.
    const isNews = SysRef.monCardManager.cardActed ? !this.own && this._isNew : CardTool.getLocalTip(REMINDER);
    RDBinder.sendTip(this, this._kind.dot, waits || isNews);
    // the town calls for gifts only
    RDBinder.sendTip(this, RDType.WELFARE, waits);
  }

  // ---- the screen

  override afterOpen(): void {
    // The reminder and the flag must be set before the loop, because `checkTip` reads them.
    CardTool.saveLocalTip(REMINDER, false);
    this._isNew = false;
    for (const fund of funds) fund.checkTip();
    this.renderPanel();
  }

  private renderPanel(): void {
    // Messages call this on a closed screen too, and a round without rows leaves nothing to draw.
    const [head] = this.rows;
    if (!this.isOpen || !head) return;
    this._ui.subject = this._kind.type;
    const { desc1, totalValue, buyGet, imgTop, boxAct, boxGo, listRwd, txtHasGet } = this._ui;
    const { days, own } = this;
    const claimed = days.filter(({ hasGet }) => hasGet).length;
    desc1.html = head.text1 === "0" ? "" : StrTools.formatHTML(head.text1);
    totalValue.text = head.total;
    buyGet.text = head.immediately;
    imgTop.skin = getFullResUrl("uiAtlasClip", "common", head.imgBack);
    txtHasGet.text = `已领${claimed}天`;
    txtHasGet.visible = own !== undefined;
    boxAct.visible = SysRef.monCardManager.cardActed;
    boxGo.visible = !boxAct.visible;
    listRwd.array = days;
    // If the first unclaimed day has an index below 15, the list stays at the top; from 15 on it
    // scrolls to 16. When all are claimed the index is -1, which also means the top.
    listRwd.scrollTo(days.findIndex(({ hasGet }) => !hasGet) < LATER ? 0 : LATER + 1);
    this.showPrice(head);
    this.showTime(head);
  }

  private showPrice(head: MonthFundDay): void {
    const { btnBuy, boxNormal, orig, imgBubble } = this._ui;
    const isBought = this.own !== undefined;
    const isCheaper = this.isCheaper(head) && !isBought;
    boxNormal.visible = imgBubble.visible = isCheaper;
    orig.text = `原价${priceOf(head.chargeStep)}`;
    if (isCheaper) imgBubble.skin = getFullResUrl("uiACBase", head.imgDis);
    btnBuy.label = isBought ? "已购买" : priceOf(this.isCheaper(head) ? head.disStep : head.chargeStep);
    // Buying needs the running card; `boxGo` leads to it.
    btnBuy.disabled = isBought || !SysRef.monCardManager.cardActed;
  }

  private showTime(head: MonthFundDay): void {
    const { labTimeMaster, labTime } = this._ui;
    const isCheaper = this.isCheaper(head) && !this.own;
    // Both spans are counted in days from `ntime`. While the discount holds, the clock runs to its
    // end, otherwise to the end of the period.
    const length = isCheaper ? head.disTime : QueryTools.getConstant(constants.MONTH_FUND_PERIOD);
    labTimeMaster.text = isCheaper ? "折扣剩余时间:" : "剩余时间:";
    // The label's width depends on the text set just above, so the time is placed after it.
    labTime.x = labTimeMaster.x + labTimeMaster.width;
    countDown(labTime, this._sync.ntime + length * inSeconds.day);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnBuy, boxGo, btnIntro } = this._ui;
    const [head] = this.rows;
    // The choice must be the same as in `showPrice`, or the player would pay another price than
    // the button shows.
    if (target === btnBuy && head) EconomySrv.rechargeGoods(this.isCheaper(head) ? head.disStep : head.chargeStep);
    // The click may hit a child of the box, so it isn't enough to compare the target.
    if (boxGo.contains(target)) SysRef.monCardManager.openMe();
    if (target === btnIntro) IntroPanel.getMe().showIntro(this._kind.rules);
  }
}
