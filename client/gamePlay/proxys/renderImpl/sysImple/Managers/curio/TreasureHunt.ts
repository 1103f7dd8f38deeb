import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { cycleOf, isClaimed, progressOf } from "#client/gamePlay/rules/treasureHunts";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { emGumuxunbaoRet as codes } from "#messages/codes";
import { underWay } from "#sys/requests";
import { SysRef } from "#sys/SysRef";
import { showDrawCost } from "../activity/ybLottery/LotteryPage";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import type { CostHtml } from "../Others/runtime/CostHtml";
import { CoinType } from "../shop/CoinType";
import type { HuntPrize } from "./CurioRwdCell";
import { CurioRwdPanel } from "./CurioRwdPanel";
import { CurioTreaCmd } from "./CurioTreaCmd";

const TEN = 10;
/** Frames after which the dots follow a new level. */
const PATIENCE = 30;
/** No hunt is under way for longer, in milliseconds: some servers may answer in their own way. */
const LONGEST = 10_000;

/** What the screens of both hunts have. */
export type HuntScene = Scene &
  Readonly<
    Record<"btn1" | "btn10" | "btnIntro" | "imgItem" | "imgTip" | "imgTipFree" | "labTipFree", Container> &
      Record<"boxItem1" | "boxItem10", CostHtml> &
      Record<"labYbTime" | "labPro", Label>
  >;

/** How the hunts differ. */
export interface HuntTerms {
  type: number;
  functionId: number;
  /** Constants: the item that pays for a hunt, and how many of them ingots may pay for a day. */
  token: number;
  ingotHunts: number;
  /** What hunts are called where the player is asked to pay. */
  label: string;
  rules: number;
  /** Red dots: a free hunt, a prize, and those that show either. */
  dots: { free: number; prize: number; any: readonly number[] };
}

/** The base of both treasure hunts: one or ten for tokens, else for ingots, and one of each day for nothing. */
export abstract class TreasureHunt<UI extends HuntScene> extends ManagerBase<UI> {
  private _treaInfo?: netData.stXunbaoInfo;
  /** How many hunts are under way. */
  private _hunts = 0;
  /** How many claimed prizes and hunts elsewhere are answered before them, in the same words; all until the server is asked. */
  private _ahead = 0;
  /** When the last one has begun. */
  private _since = 0;

  protected abstract readonly terms: HuntTerms;
  /** Calls `ask`, now or when the player has seen something. */
  protected abstract summon(ask: () => void): void;

  protected override readonly hears = hearing({
    [CurioTreaCmd.MSG_INFO]: ({ _infos }) => this.update(_infos),
    [SERVER_READY]: () => {
      // an answer that was lost with the line won't come any more
      this._hunts = this._ahead = 0;
      this.checkSoon();
    },
    [UINotice.PLAYER_LEVEL_CHANGE]: () => this.checkSoon(),
  });

  override getNoticeList(): string[] {
    return [CurioTreaCmd.MSG_INFO, SERVER_READY];
  }

  // ---- what the server tells

  private update(infos: readonly netData.stXunbaoInfo[]): void {
    this._treaInfo = infos.findLast(({ nType }) => nType === this.terms.type);
    if (this.isOpen) {
      this.refreshPanel();
      this.openRwd(true);
    }
    this.checkTip();
  }

  get treaInfo(): netData.stXunbaoInfo {
    const nothing = { nVal: 0, nPrizeBit: 0, nDailyFree: 0, nDailyRes: 0, nPrizeReset: 0 };
    return this._treaInfo ?? { nType: this.terms.type, ...nothing };
  }

  private get prizes() {
    return (QueryTools.getTplList("mydb_xunbaojifen_tbl") ?? []).filter(({ type }) => type === this.terms.type);
  }

  /** How many hunts a cycle of prizes takes. */
  get maxVal(): number {
    return cycleOf(this.prizes);
  }

  private get progress(): number {
    return progressOf(this.treaInfo, this.prizes);
  }

  private get isFree(): boolean {
    return !this.treaInfo.nDailyFree;
  }

  private get ingotHuntsLeft(): number {
    return Math.max(0, QueryTools.getConstant(this.terms.ingotHunts) - this.treaInfo.nDailyRes);
  }

  /** Whether ingots may still pay for so many today. */
  ybCanSum(count: number): boolean {
    return this.ingotHuntsLeft >= count;
  }

  // ---- red dots

  private checkSoon(): void {
    timer.frameOnce(PATIENCE, this, this.checkTip);
  }

  checkTip(): void {
    const { functionId, dots } = this.terms;
    const isOpen = SysRef.funcopenManager?.sysAvailable(functionId) === true;
    const isFree = isOpen && this.isFree;
    const hasPrize = isOpen && this.hasPrize;
    RDBinder.sendTip(this, dots.free, isFree);
    RDBinder.sendTip(this, dots.prize, hasPrize);
    for (const dot of dots.any) RDBinder.sendTip(this, dot, isFree || hasPrize);
  }

  private get hasPrize(): boolean {
    return this.prizes.some(prize => this.getTipRwd(this.treaInfo, prize));
  }

  /** Whether a prize waits to be claimed. */
  getTipRwd(info: netData.stXunbaoInfo, prize: { order: number; cnt: number }): boolean {
    return !isClaimed(info, prize) && progressOf(info, this.prizes) >= prize.cnt;
  }

  // ---- the screen

  override initPanel(): void {
    const { imgTip, imgTipFree } = this._ui;
    RDBinder.bindRD(imgTip, this.terms.dots.prize);
    RDBinder.bindRD(imgTipFree, this.terms.dots.free);
    SendMsgTools.addOperMsgHandler(CurioTreaCmd.MSG_INFO, (_id, code, result) => this.handleRet(code, result));
  }

  override afterOpen(): void {
    this.refreshPanel();
  }

  private refreshPanel(): void {
    this._ui.labYbTime.text = `今日元宝寻宝剩余次数:${this.ingotHuntsLeft}`;
    this.recount();
    this.refreshRwd();
  }

  protected override recount(): void {
    const { boxItem1, boxItem10, labTipFree } = this._ui;
    labTipFree.visible = this.isFree;
    boxItem1.visible = !this.isFree;
    showDrawCost(boxItem1, 1, this.costId, this.price);
    showDrawCost(boxItem10, TEN, this.costId, this.price);
  }

  private refreshRwd(): void {
    const next = this.prizes.find(prize => !isClaimed(this.treaInfo, prize));
    if (!next) return;
    const { imgItem, labPro } = this._ui;
    UITools.showItem(imgItem, ItemTool.splitAsItems(next.item)[0]).mouseEnabled = false;
    labPro.text = `${this.progress}/${next.cnt}`;
  }

  /** All prizes of this cycle; with `refreshOnly` where they are looked at already. */
  openRwd(refreshOnly = false): void {
    const { treaInfo: info, progress } = this;
    const prizes = this.prizes.map(
      (prize): HuntPrize => ({
        ...ItemTool.splitAsItems(prize.item)[0],
        type: prize.type,
        order: prize.order,
        count: prize.cnt,
        hasGet: isClaimed(info, prize),
        canGet: progress >= prize.cnt,
      }),
    );
    const [heading, line] = ["当前寻宝次数", "达到指定次数，可获得对应奖励"];
    CurioRwdPanel.getMe().showPanel(prizes, info.nVal, heading, line, refreshOnly, progress);
  }

  // ---- hunts

  private get costId(): number {
    return QueryTools.getConstant(this.terms.token);
  }

  private get price(): number {
    return QueryTools.getConstant(constants.TREASURE_HUNT);
  }

  /**
   * Hunts once, or with `kind` 1 ten times. Tokens pay for all of it or for nothing. Until the answer is there, those that
   * are spent still count here, and ingots would pay for the next hunt unasked.
   */
  reqSummon(kind: number): void {
    if (this._hunts && timer.now - this._since < LONGEST) return SendMsgTools.message("正在寻宝中");
    const count = kind === 1 ? TEN : 1;
    const [id, price] = [this.costId, this.price * count];
    const hunt = (): void => {
      this._hunts = count;
      this._ahead = Number.POSITIVE_INFINITY;
      this._since = timer.now;
      const { tapped } = pointer;
      const { type } = this.terms;
      const ask = (): void => {
        const elsewhere = underWay(CurioTreaCmd.REQ_SUMMON).filter(({ nType }) => nType !== type);
        this._ahead = underWay(CurioTreaCmd.REQ_RWD).length + elsewhere.length;
        this.sendRpcNotice(CurioTreaCmd.REQ_SUMMON, { nType: type, nNum: count });
      };
      this.summon(() => pointer.because(tapped, ask));
    };
    if ((count === 1 && this.isFree) || world.data.bag.getItemCountByBaseId(id) >= count) hunt();
    else if (!this.ybCanSum(count)) SendMsgTools.message("元宝次数不足");
    else if (CoinType.getCoinNum(CoinType.YB) < price) SendMsgTools.message("资源不足");
    else {
      const draw = { type: 0, id, cnt: count, srcType: CoinType.YB, price, fun: hunt };
      SysRef.summonManager.tipCost(draw, this.terms.label);
    }
  }

  protected handleRet(code: number, result?: OperResult): void {
    const hunts = this._ahead ? 0 : this._hunts;
    if (this._ahead) this._ahead--;
    else this._hunts = 0;
    if (!this.isOpen || code !== codes.EC_SUCC) return;
    const isTen = hunts === TEN;
    const again = { again: () => this.reqSummon(Number(isTen)), againLabel: isTen ? "再抽十次" : "再抽一次" };
    ItemGetPanel.getMe().showPanel(result?.items ?? [], hunts ? again : {});
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btn1, btn10, btnIntro, imgItem } = this._ui;
    if (target === btn1) this.reqSummon(0);
    if (target === btn10) this.reqSummon(1);
    if (target === btnIntro) IntroPanel.getMe().showIntro(this.terms.rules);
    if (target === imgItem) this.openRwd();
  }
}
