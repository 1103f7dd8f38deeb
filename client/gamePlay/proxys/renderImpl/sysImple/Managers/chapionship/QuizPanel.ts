import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { chapionship2UI } from "#ui/chapionship2UI";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { ChapionShipCmd } from "./ChapionShipCmd";

/** On whom the player wants to bet. */
export interface BetRequest {
  side: number;
  /** The coins that he has, and the most that he may bet. */
  count: number;
  max: number;
  name: string;
  /** The currency. */
  coinType: number;
}

type Confirm = (stake: number, side: number) => void;

/** The slider has so many steps. */
const STEPS = 10;
const SIZE = 28;

/** On whom the player bets. */
export const betQuestion = (name: string): string =>
  RTTool.cStr("正在投注玩家", "#87655e", SIZE) +
  RTTool.cStr(escapeMarkup(name), "#516baa", SIZE) +
  RTTool.cStr("竞猜正确", "#87655e", SIZE);

/** Asks how many coins to bet. Both championships use it. */
export class QuizPanel extends ManagerBase<chapionship2UI> {
  protected override readonly keepsOthers = true;

  private _request!: BetRequest;
  private _confirm?: Confirm;
  private _quizCnt = 0;

  static readonly getMe = single(() => create(QuizPanel, chapionship2UI));

  /** Without `confirm` the bet goes to the championship of the server. */
  showPanel(request: BetRequest, confirm?: Confirm): void {
    this._request = request;
    this._confirm = confirm;
    this.openMe();
  }

  private get available(): number {
    return Math.min(this._request.count, this._request.max);
  }

  override initPanel(): void {
    const { sliPully } = this._ui;
    Object.assign(sliPully, { min: 0, max: STEPS, step: 1 });
    sliPully.changeHandler = value => {
      this.quizCnt = Math.floor((value / STEPS) * this.available);
    };
  }

  override afterOpen(): void {
    const { imgIcon1, imgIcon2, imgIcon3, htmlName, labWealthNum, sliPully } = this._ui;
    const { coinType, name, count } = this._request;
    for (const icon of [imgIcon1, imgIcon2, imgIcon3]) icon.resID = CoinType.getCoinResId(coinType);
    htmlName.html = betQuestion(name);
    labWealthNum.text = count;
    sliPully.value = 0;
    this.quizCnt = 0;
  }

  private set quizCnt(stake: number) {
    const { labCnt, labGetNum } = this._ui;
    this._quizCnt = Math.min(Math.max(stake, 0), this.available);
    labCnt.text = `${this._quizCnt}/${this._request.max}`;
    labGetNum.text = Math.floor((this._quizCnt * QueryTools.getConstant(constants.CHAMPIONSHIP_RATE)) / 10_000);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnDecrease, btnConfim, btnCancel, sliPully } = this._ui;
    if (target === btnCancel) this.closeMe();
    else if (target === btnConfim) this.bet();
    else if (target === btnDecrease) sliPully.value--;
    else if (target !== btnAdd) return;
    else if (this._quizCnt === this._request.max) SendMsgTools.message("达到单次竞猜上限");
    else sliPully.value++;
  }

  private bet(): void {
    const { _quizCnt: stake, _confirm: confirm } = this;
    const { side } = this._request;
    if (!stake) return SendMsgTools.message("竞猜币不足");
    if (!confirm) return this.sendRpcNotice(ChapionShipCmd.MSG_QUIZ, { betnum: stake, betside: side });
    this._confirm = undefined;
    confirm(stake, side);
    this.closeMe();
  }
}
