/*
 * Lets the player choose a stake on one side of a match and passes it on. showPanel keeps the
 * request and the optional callback, afterOpen hands the request to the StakeChooser along with
 * the way to reckon the payout, and the confirm button sends the chosen stake either to the
 * callback or to the server.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { chapionship2UI } from "#ui/chapionship2UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { ChapionShipCmd } from "./ChapionShipCmd";
import { RaceInfoType } from "./RaceInfoType";
import { type BetRequest, StakeChooser } from "./StakeChooser";

interface CoinBet extends BetRequest {
  coinType: number;
  /** The match of the server's championship, whose bets don't name theirs. */
  fight?: number;
}
type Confirm = (stake: number, side: number) => void;

const STEPS = 10;

/** Asks how many coins to bet. Both championships use it. */
export class QuizPanel extends ManagerBase<chapionship2UI> {
  protected override readonly keepsOthers = true;

  private _request?: CoinBet;
  private _confirm?: Confirm;
  private _chooser!: StakeChooser;

  static readonly getMe = single(() => create(QuizPanel, chapionship2UI));

  protected override readonly hears = hearing({
    // the bet would go to the match that is offered now
    [ChapionShipCmd.MSG_CHAPION_CHANGE]: ({ noticetype, versusInfo }) => {
      const { fight } = this._request ?? {};
      // Only requests that carry a match id are affected; bets without one stay open. A notice
      // without a match closes the window as well, since the ids then differ.
      if (this.isOpen && noticetype === RaceInfoType.QUIZ && fight && fight !== versusInfo?.fightid) this.closeMe();
    },
  });

  /** Without `confirm` the bet goes to the championship of the server. */
  showPanel(request: CoinBet, confirm?: Confirm): void {
    this._request = request;
    this._confirm = confirm;
    this.openMe();
  }

  override initPanel(): void {
    this._chooser = new StakeChooser(this._ui);
  }

  override afterOpen(): void {
    const payoutOf = (stake: number): number =>
      Math.floor((stake * QueryTools.getConstant(constants.CHAMPIONSHIP_RATE)) / 10_000);
    this._chooser.show({ ...this._request!, steps: STEPS, payoutOf });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfim, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    else if (target === btnConfim) this.bet();
    else this._chooser.press(target);
  }

  private bet(): void {
    const { _confirm: confirm } = this;
    const { stake } = this._chooser;
    const { side } = this._request!;
    // The stake is 0 while the slider stands at its start, and also when the coins are too few for
    // the chosen step: 5 coins over 10 steps give 0 at step 1.
    if (!stake) return SendMsgTools.message("竞猜币不足");
    if (!confirm) return this.sendRpcNotice(ChapionShipCmd.MSG_QUIZ, { betnum: stake, betside: side });
    this._confirm = undefined;
    confirm(stake, side);
    this.closeMe();
  }
}
