import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import type { Container } from "#engine/Container";
import type { chapionship2UI } from "#ui/chapionship2UI";
import { CoinType } from "../shop/CoinType";

/** On whom a player wants to bet. */
export interface BetRequest {
  side: number;
  name: string;
  /** The coins that he has, and the most that he may bet. */
  count: number;
  max: number;
}

interface Offer extends BetRequest {
  coinType: number;
  /** The slider has so many steps. */
  steps: number;
  payoutOf(stake: number): number;
}

const SIZE = 28;

/** On whom the player bets. */
const betQuestion = (name: string): string =>
  RTTool.cStr("正在投注玩家", "#87655e", SIZE) +
  RTTool.cStr(escapeMarkup(name), "#516baa", SIZE) +
  RTTool.cStr("竞猜正确", "#87655e", SIZE);

/** The window in which players choose how many coins they bet, in whichever contest. */
export class StakeChooser {
  stake = 0;
  private _offer!: Offer;

  constructor(private readonly _ui: chapionship2UI) {
    const { sliPully } = _ui;
    Object.assign(sliPully, { min: 0, step: 1 });
    sliPully.changeHandler = value => this.choose(value);
  }

  /** Begins with nothing. */
  show(offer: Offer): void {
    const { imgIcon1, imgIcon2, imgIcon3, htmlName, labWealthNum, sliPully } = this._ui;
    this._offer = offer;
    for (const icon of [imgIcon1, imgIcon2, imgIcon3]) icon.resID = CoinType.getCoinResId(offer.coinType);
    htmlName.html = betQuestion(offer.name);
    labWealthNum.text = offer.count;
    sliPully.max = offer.steps;
    sliPully.value = 0;
    this.choose(0);
  }

  private choose(step: number): void {
    const { count, max, steps, payoutOf } = this._offer;
    this.stake = steps && Math.floor((step * Math.min(count, max)) / steps);
    this._ui.labCnt.text = `${this.stake}/${max}`;
    this._ui.labGetNum.text = payoutOf(this.stake);
  }

  /** One step more or less. */
  press(target: Container): void {
    const { btnAdd, btnDecrease, sliPully } = this._ui;
    if (target === btnDecrease) sliPully.value--;
    else if (target !== btnAdd) return;
    else if (this.stake === this._offer.max) SendMsgTools.message("达到单次竞猜上限");
    else sliPully.value++;
  }
}
