import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { payoutOf } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship2UI } from "#ui/chapionship2UI";
import { betQuestion } from "../../chapionship/QuizPanel";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { WargodBattleCmd } from "./WargodBattleCmd";

/** On whom the player wants to bet. */
interface BetRequest {
  fightid: number;
  /** The coins that he has, and the most that he may bet. */
  count: number;
  max: number;
  name: string;
  side: number;
}

/** Asks how many coins to bet on a match. It stays open until the server has taken the bet. */
export class WgBattleBetTip extends TipsBase<chapionship2UI, BetRequest> {
  private _count = 0;

  static readonly getMe = single(() => create(WgBattleBetTip, chapionship2UI, undefined, undefined, false));

  showPanel(request: BetRequest): void {
    this.open(request);
  }

  override initPanel(): void {
    const { sliPully, imgIcon1, imgIcon2, imgIcon3 } = this._ui;
    for (const icon of [imgIcon1, imgIcon2, imgIcon3]) icon.resID = CoinType.getCoinResId(CoinType.KR_RANK);
    Object.assign(sliPully, { min: 0, step: 1 });
    sliPully.changeHandler = value => this.choose(value);
  }

  override renderInfo(): void {
    const { sliPully, htmlName, labWealthNum } = this._ui;
    const { name, count, max } = this._info;
    sliPully.max = max;
    sliPully.value = 0;
    this.choose(0);
    htmlName.html = betQuestion(name);
    labWealthNum.text = count;
  }

  private choose(count: number): void {
    const { labCnt, labGetNum } = this._ui;
    const { max } = this._info;
    this._count = Math.max(0, Math.min(Math.round(count), max));
    labCnt.text = `${this._count}/${max}`;
    labGetNum.text = payoutOf(this._count, SysRef.wbInfoManager.succScale);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAdd, btnDecrease, btnConfim, btnCancel, sliPully } = this._ui;
    if (target === btnCancel) this.closeMe();
    else if (target === btnConfim) this.bet();
    else if (target === btnDecrease) sliPully.value--;
    else if (target !== btnAdd) return;
    else if (this._count === this._info.max) SendMsgTools.message("达到单次竞猜上限");
    else sliPully.value++;
  }

  private bet(): void {
    const { fightid, side } = this._info;
    if (this._count) this.sendRpcNotice(WargodBattleCmd.REQ_BET, { fightid, betnum: this._count, winside: side });
  }
}
