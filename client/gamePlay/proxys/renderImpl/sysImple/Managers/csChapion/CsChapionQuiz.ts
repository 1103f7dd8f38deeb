/*
 * Shows the pair that is open for bets and takes the player's stake. An offer enters through
 * showPanel, is kept in _info and drawn by render; later changes of the stakes come as
 * MSG_QUIZ_VAL and only move the bar. A bet goes through QuizPanel to the server, and the buttons
 * change only when the next offer tells of it. While the panel is open, the manager's countdown
 * fills the time labels through view and calls autoEnterFight during the fights.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { askUnlessTold } from "#sys/exchange";
import { SysRef } from "#sys/SysRef";
import { kuafuguanjunsai1UI } from "#ui/kuafuguanjunsai1UI";
import { showCoins } from "../chapionship/coinBar";
import { QuizPanel } from "../chapionship/QuizPanel";
import { type RaceSide, UNDECIDED } from "../chapionship/raceSides";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { CsChapionCmd } from "./CsChapionCmd";
import { CsChapionOperType } from "./CsChapionOperType";
import { showPair, watchPair } from "./csSides";

type Offer = netData.stReturnCrsChampionGuessInfo;

/**
 * The roundstage in which bets are taken; in the others the buttons are grey and bet() refuses.
 */
const BETTING = 2;

/** The pair on which everybody can bet in this round. */
export class CsChapionQuiz extends ManagerBase<kuafuguanjunsai1UI> {
  protected override readonly keepsOthers = true;

  private _info?: Offer;
  private _coinNum = 0;
  /** The pair whose fight has played by itself last. */
  private _lastInfo?: Offer;
  /**
   * True until the panel has been drawn for the first time; so long moveBar passes false as the
   * last argument of showCoins.
   */
  private _first = true;
  /**
   * What the last render made of both players; bet() takes the name from it.
   */
  private _sides?: readonly [RaceSide, RaceSide];

  static readonly getMe = single(() =>
    create(CsChapionQuiz, kuafuguanjunsai1UI, "kuafuguanjunsai1", "chapionship.json"),
  );

  protected override readonly hears = hearing({
    [CsChapionCmd.MSG_QUIZ_VAL]: ({ leftval, rightval }) => {
      // The totals can change before the panel has been built.
      if (this._ui) this.moveBar(leftval, rightval);
    },
  });

  get view(): kuafuguanjunsai1UI {
    return this._ui;
  }

  set coinNum(value: number) {
    this._coinNum = value;
  }

  showPanel(offer: Offer): void {
    this._info = offer;
    // An open panel is redrawn in place; otherwise afterOpen does the drawing.
    if (this.isOpen) this.render();
    else this.openMe();
  }

  override initPanel(): void {
    const { imgIcon, imgIcon1 } = this._ui;
    imgIcon.resID = imgIcon1.resID = CoinType.getCoinResId(CoinType.CS_CHAPION);
  }

  override afterOpen(): void {
    const { labTime, labRoundPeriod, labRound } = this._ui;
    // Has to run before the flag is cleared, because moveBar reads it.
    this.render();
    this._first = false;
    labRound.text = "";
    // Outside the contest the labels would keep the text of an earlier phase.
    if (!SysRef.csChapion.chapionOpen) labTime.text = labRoundPeriod.text = "";
  }

  private render(): void {
    const { _info: offer } = this;
    if (!offer?.briefinginfo) return;
    const { btnQuizLeft, btnQuizRight } = this._ui;
    this._sides = showPair(this._ui, offer.briefinginfo, offer.winside);
    [btnQuizLeft, btnQuizRight].forEach((button, side) => {
      // myside is 0 for left, 1 for right, or UNDECIDED without a bet. With 1 only the right
      // button reads as placed, but both are locked: one bet for each pair.
      button.label = offer.myside === side ? "已投注" : "投注";
      button.disabled = offer.myside !== UNDECIDED;
      button.gray = offer.briefinginfo!.roundstage !== BETTING;
    });
    this._coinNum = offer.nResVal;
    this.moveBar(offer.leftval, offer.rightval);
  }

  private moveBar(left: number, right: number): void {
    showCoins(this._ui, left, right, !this._first && left + right > 0);
  }

  /** Plays the fight that is shown, once. */
  autoEnterFight(): void {
    const fight = this._info?.briefinginfo?.fightId;
    // Without a record there is no fight yet. The id is compared, not the offer, since a new offer
    // can carry the same fight.
    if (!fight || fight === this._lastInfo?.briefinginfo?.fightId) return;
    this._lastInfo = this._info;
    this.watch();
  }

  private watch(asStatistics = false): void {
    watchPair(this._info?.briefinginfo, this._info?.winside ?? UNDECIDED, asStatistics);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnQuizLeft, btnQuizRight, btnRecord, btnLook, btnData } = this._ui;
    if (target === btnQuizLeft) this.bet(0);
    else if (target === btnQuizRight) this.bet(1);
    else if (target === btnRecord) SysRef.csChapion.ask(CsChapionOperType.REQ_QUIZ);
    else if (target === btnLook) this.watch();
    else if (target === btnData) this.watch(true);
  }

  private bet(side: number): void {
    const briefing = this._info?.briefinginfo;
    if (briefing?.roundstage !== BETTING) return SendMsgTools.message("当前不在竞猜阶段");
    if (!this._coinNum) return SendMsgTools.message("竞猜币不足");
    const request = {
      side,
      count: this._coinNum,
      name: SysRef.othersManager.getPlatformName(this._sides?.[side].name ?? ""),
      max: QueryTools.getConstant(constants.MOST_STAKE),
      coinType: CoinType.CS_CHAPION,
    };
    // The callback keeps the pair from the moment of the click, so a stake confirmed later still
    // goes to that pair even if a new offer has replaced _info.
    QuizPanel.getMe().showPanel(request, nval => {
      this.sendRpcNotice(CsChapionCmd.REQ_QUIZ, { side, nval, battleTmpId: briefing.battleTmpId });
      // a bet has no answer of its own: the offer tells of it
      askUnlessTold(CsChapionCmd.MSG_QUIZ, () => this.isOpen && SysRef.csChapion.ask(CsChapionOperType.REC_QUIZ));
    });
  }
}
