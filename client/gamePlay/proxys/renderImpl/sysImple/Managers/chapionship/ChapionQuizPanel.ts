/*
 * Keeps the player's bets, his betting coins and the popularity of both sides as messages bring
 * them, and draws them with the offered match. Messages may come while the screen is closed: they
 * change the fields, and render returns early until afterOpen draws the lot. The match on show is
 * the offered one, or else that of the latest bet. Placing a bet goes through QuizPanel, which is
 * closed again when MSG_UPDATE_QUIZ brings the bet back.
 */
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { pbClQueryGetBetCoin } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { guanjunsai1UI } from "#ui/guanjunsai1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { CoinType } from "../shop/CoinType";
import { ChapionShipCmd } from "./ChapionShipCmd";
import { showCoins } from "./coinBar";
import { QuizPanel } from "./QuizPanel";
import { QuizRecordPanel } from "./QuizRecordPanel";
import { RaceInfoType } from "./RaceInfoType";
import { type RaceSide, sidesOf } from "./raceSides";
import { lookAtFight, showFight, showSchedule } from "./showMatch";

type Bet = netData.pbClBetTotalSingle;

const BETTING = 1;

/** The match that is offered for bets, and what the player has bet on it. */
export class ChapionQuizPanel extends ManagerBase<guanjunsai1UI> {
  protected override readonly keepsOthers = true;

  /** The latest bet when he came into the game, and one that was placed since; named as in "16.58". */
  static readonly LAST = 0;
  static readonly UPDATE = 1;

  /**
   * When both are there, render prefers update to last.
   */
  private readonly _bets: { last?: Bet; update?: Bet } = {};
  /** A bet was told of, even if it counts no more. */
  private _hasBet = false;
  private _coinNum = 0;
  private _popularity?: netData.pbCLPopularity;
  /**
   * While this is set, refreshPanel drops the update bet. A bet placed since, or a successful
   * fetch of coins, clears it.
   */
  private _newFight = false;
  /**
   * True until the first opening has been drawn; moveBar hands its opposite to showCoins.
   */
  private _isFirst = true;
  private _sides?: readonly [RaceSide, RaceSide];

  constructor() {
    super(guanjunsai1UI, "guanjunsai1", "chapionship.json");
  }

  protected override readonly hears = hearing({
    // Kept even without a screen, since showBar looks it up by the match when the screen is drawn.
    [ChapionShipCmd.MSG_POP]: popularity => {
      this._popularity = popularity;
      if (this._ui) this.moveBar(popularity.attackersideval, popularity.enemysideval);
    },
    [ChapionShipCmd.MSG_UPDATE_QUIZ]: ({ updatetype, curbetcoin, betinfo }) => {
      QuizPanel.getMe().closeMe();
      this.takeBet(updatetype, betinfo ?? undefined);
      this._coinNum = curbetcoin;
      this.render();
    },
    [ChapionShipCmd.REQ_ALLQUIZ_INFO]: bets => {
      this._coinNum = bets.curbetcoin;
      // The list also answers btnRecord; if the player has closed this screen meanwhile, only the
      // coins are taken over.
      if (this.isOpen) QuizRecordPanel.getMe().openPanel(bets);
    },
    [ChapionShipCmd.MSG_QUIZ]: ({ errcode, curbetcoin }) => {
      SendMsgTools.msgByOper(ChapionShipCmd.MSG_QUIZ, errcode);
      this._coinNum = curbetcoin;
    },
    [ChapionShipCmd.MSG_QUIZ_RESULT]: ({ curbetcoin }) => {
      this._coinNum = curbetcoin;
    },
  });

  override initManager(): void {
    SendMsgTools.addOperMsgHandler(ChapionShipCmd.RET_GET_COIN, (_id, code, result?: OperResult) => {
      // Any other code leaves the coins and the mark of a new match as they were.
      if (code !== pbClQueryGetBetCoin.EC_SUCC) return;
      this._coinNum = result?.nParam1 ?? 0;
      this._newFight = false;
    });
  }

  // ---- what the championship tells

  set coinNum(value: number) {
    this._coinNum = value;
  }

  /** Another match is offered: what was bet on the last one counts no more. */
  set newFight(value: boolean) {
    this._newFight = value;
  }

  refreshPanel(): void {
    if (this._newFight) this._bets.update = undefined;
    this.render();
  }

  /** The matches on which he has bet are decided. */
  refreshLastInfo(results: readonly netData.pbClFightResultSingle[]): void {
    for (const bet of Object.values(this._bets)) {
      const fight = bet?.fightinfo;
      const result = results.find(({ fightid }) => fightid === fight?.fightid);
      // Written into the bet's own match, so the result is still there when a later render falls
      // back on that bet.
      if (fight && result) fight.winside = result.winside;
    }
    this.render();
  }

  private takeBet(updatetype: number, bet: Bet | undefined): void {
    this._hasBet = true;
    // A bet of type 0 sets last only. One of type 1 sets update, and replaces last too if there
    // was one; with no last before, last stays empty. So after refreshPanel drops update for a new
    // match, last can still hold that same bet.
    if (updatetype === ChapionQuizPanel.LAST || this._bets.last) this._bets.last = bet;
    if (updatetype !== ChapionQuizPanel.UPDATE) return;
    this._bets.update = bet;
    // it is on the match that is offered now
    this._newFight = false;
  }

  // ---- the screen

  override beforeOpen(): boolean {
    // A bet is enough to open the screen without an offered match, as render can then show the
    // match of the bet.
    const isOffered = SysRef.chapionShipManager.raceInfo[RaceInfoType.QUIZ] !== undefined;
    if (!isOffered && !this._hasBet) SendMsgTools.message("没有推送竞猜");
    return isOffered || this._hasBet;
  }

  override initPanel(): void {
    const { imgIcon, imgIcon1 } = this._ui;
    imgIcon.resID = imgIcon1.resID = CoinType.getCoinResId(CoinType.JJ_POINT);
  }

  override afterOpen(): void {
    this.render();
    this._isFirst = false;
  }

  private render(): void {
    if (!this.isOpen) return;
    showSchedule(this._ui);
    const bet = this._bets.update ?? this._bets.last;
    const offered = SysRef.chapionShipManager.raceInfo[RaceInfoType.QUIZ]?.versusInfo;
    const fight = offered ?? bet?.fightinfo ?? undefined;
    this.showBet(bet, fight?.fightid);
    // The bet's figures go to the bar only if it was placed on the match on show; a bet on an
    // earlier match would bring the wrong ones.
    this.showBar(bet?.fightinfo?.fightid === fight?.fightid ? bet : undefined, fight?.fightid);
    this._sides = fight && sidesOf(fight);
    if (fight) showFight(this._ui, fight, this._sides!);
    else this._bets.last = this._bets.update = undefined;
  }

  private showBet(bet: Bet | undefined, fight: number | undefined): void {
    const { btnQuizLeft, btnQuizRight } = this._ui;
    // A bet counts as the player's own here only if it is on this match and its betnum isn't zero.
    const own = bet?.fightinfo?.fightid === fight && bet?.betinfo?.betnum ? bet.betinfo : undefined;
    const isClosed = bet !== undefined && !SysRef.chapionShipManager.chapionState?.open;
    // The index serves as the side: 0 is left and 1 is right, as in betonside and in the calls of
    // bet.
    [btnQuizLeft, btnQuizRight].forEach((button, side) => {
      button.label = own?.betonside === side ? "已投注" : "投注";
      button.disabled = own !== undefined || isClosed;
      // Outside the betting period this only grays the buttons; bet checks the period itself and
      // answers with a message.
      button.gray = !this._isBetting;
    });
  }

  private get _isBetting(): boolean {
    return SysRef.chapionShipManager.data?.roundperiod === BETTING;
  }

  private showBar(bet: Bet | undefined, fight: number | undefined): void {
    const { fightid, attackersideval = 0, enemysideval = 0 } = this._popularity ?? {};
    // Without the first test, a missing popularity and a missing match would count as equal, both
    // being undefined.
    if (fight !== undefined && fightid === fight) this.moveBar(attackersideval, enemysideval);
    else this.moveBar(bet?.popularity?.itemid ?? 0, bet?.popularity?.itemcount ?? 0);
  }

  private moveBar(left: number, right: number): void {
    showCoins(this._ui, left, right, !this._isFirst);
  }

  // ---- what the player does

  override mouse_click({ target }: ClickEvent): void {
    const { btnQuizLeft, btnQuizRight, btnRecord, btnLook, btnData } = this._ui;
    if (target === btnQuizLeft) this.bet(0);
    else if (target === btnQuizRight) this.bet(1);
    else if (target === btnRecord) this.sendRpcNotice(ChapionShipCmd.REQ_ALLQUIZ_INFO);
    else if (target === btnLook) lookAtFight(this._sides?.[0]);
    else if (target === btnData) lookAtFight(this._sides?.[0], true);
  }

  private bet(side: number): void {
    // The period is checked before the coins, so a player without coins hears of the period first.
    if (!this._isBetting) return SendMsgTools.message("当前不在竞猜阶段");
    if (!this._coinNum) return SendMsgTools.message("竞猜币不足");
    const name = this._sides?.[side].name;
    QuizPanel.getMe().showPanel({
      side,
      fight: SysRef.chapionShipManager.raceInfo[RaceInfoType.QUIZ]?.versusInfo?.fightid,
      count: this._coinNum,
      name: name ? SysRef.othersManager.getPlatformName(name) : "",
      max: QueryTools.getConstant(constants.MOST_STAKE),
      coinType: CoinType.JJ_POINT,
    });
  }
}

provideManager("chapionQuizPanel", ChapionQuizPanel);
