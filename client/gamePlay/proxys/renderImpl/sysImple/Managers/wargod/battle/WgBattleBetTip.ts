/*
 * Takes a stake for one side of a match and sends it to the server. The request given to
 * `showPanel` feeds a `StakeChooser`, which handles the amount and the buttons that change it;
 * confirming reads the stake back from there. Nothing here closes the panel after sending, since
 * `WgBattleInfoManager` does so once the bet is accepted.
 */
import { payoutOf } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { chapionship2UI } from "#ui/chapionship2UI";
import { type BetRequest, StakeChooser } from "../../chapionship/StakeChooser";
import { single } from "../../Others/single";
import { CoinType } from "../../shop/CoinType";
import { TipsBase } from "../../tips/TipsBase";
import { WargodBattleCmd } from "./WargodBattleCmd";

type MatchBet = BetRequest & { fightid: number };

/** Asks how many coins to bet on a match. It stays open until the server has taken the bet. */
export class WgBattleBetTip extends TipsBase<chapionship2UI, MatchBet> {
  private _chooser!: StakeChooser;

  static readonly getMe = single(() => create(WgBattleBetTip, chapionship2UI, undefined, undefined, false));

  showPanel(request: MatchBet): void {
    this.open(request);
  }

  override initPanel(): void {
    // Works on the parts of the loaded screen, so it is made here and not in a field initializer;
    // `renderInfo` relies on it.
    this._chooser = new StakeChooser(this._ui);
  }

  override renderInfo(): void {
    this._chooser.show({
      ...this._info,
      coinType: CoinType.KR_RANK,
      steps: this._info.max,
      payoutOf: stake => payoutOf(stake, SysRef.wbInfoManager.succScale),
    });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfim, btnCancel } = this._ui;
    if (target === btnCancel) this.closeMe();
    else if (target === btnConfim) this.bet();
    else this._chooser.press(target);
  }

  private bet(): void {
    const { fightid, side: winside } = this._info;
    const { stake: betnum } = this._chooser;
    // A stake of 0 sends nothing, and the panel stays open for another try.
    if (betnum) this.sendRpcNotice(WargodBattleCmd.REQ_BET, { fightid, betnum, winside });
  }
}
