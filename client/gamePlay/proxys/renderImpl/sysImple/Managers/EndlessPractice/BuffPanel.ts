import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { TimerCountMode } from "#client/game/acg/render/sysTools/utils/timer/TimerCountMode";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { fubenshilian5UI } from "#ui/fubenshilian5UI";
import { CombatCmd } from "../combat/CombatCmd";
import { ManagerBase } from "../ManagerBase";
import { OneRequest } from "../Others/OneRequest";
import { OthersCmd } from "../Others/OthersCmd";
import { EndlessCmd } from "./EndlessCmd";

const PATIENCE = 20_000;
const SECOND = 1000;

/** The choice of a blessing before the next floor. Whoever doesn't choose gets one by chance. */
export class BuffPanel extends ManagerBase<fubenshilian5UI> {
  private static _me?: BuffPanel;
  private _offer?: netData.stEndlessfightBuffList;
  private _chosen = false;
  /** The day is over; the next closing chooses nothing. */
  private _pass = false;
  /** The countdown runs while the player is reminded elsewhere. */
  private _noShowTip = false;
  private readonly _choice = new OneRequest(OthersCmd.TIP_OPER_RET, CombatCmd.INFO_CHLG_RET);
  private readonly _countdown = new TimerServer(TimerCountMode.COUNT_DOWN, true, "");

  static getMe(): BuffPanel {
    BuffPanel._me ??= create(BuffPanel, fubenshilian5UI, "fubenshilian5", "fuben.json");
    return BuffPanel._me;
  }

  override initManager(): void {
    this._countdown.timerListener = left => this.tick(left);
  }

  showPanel(offer: netData.stEndlessfightBuffList): void {
    this._offer = offer;
    this.openMe();
  }

  /** Chooses after a while, without being opened. */
  autoSelect(offer: netData.stEndlessfightBuffList): void {
    this._offer = offer;
    this._noShowTip = true;
    this._countdown.startCount(PATIENCE);
  }

  set pass(value: boolean) {
    this._pass = value;
  }

  /** Chooses a blessing by its status, or any. */
  chooseBuff(buffid = this.anyBuff()): void {
    this._chosen = true;
    this._countdown.stopCount();
    if (buffid) this._choice.send(() => this.sendRpcNotice(EndlessCmd.CHOOSE_BUFF, { buffid }));
  }

  private anyBuff(): number {
    const { buff = [] } = this._offer ?? {};
    return buff[Math.floor(Math.random() * buff.length)]?.itemid ?? 0;
  }

  override initPanel(): void {
    UIStage.getInstance().setFree(this);
  }

  override afterOpen(): void {
    const { listBuff, listPartner, labNextIndex } = this._ui;
    UIStage.getInstance().click = false;
    this._chosen = this._pass = false;
    listBuff.array = this._offer?.buff;
    listPartner.array = SysRef.endlessPractice.fightFormat;
    labNextIndex.text = this._offer?.nextIndex;
    if (!this._noShowTip) this._countdown.startCount(PATIENCE);
    this._noShowTip = false;
  }

  private tick(left: number): void {
    const seconds = Math.floor(left / SECOND);
    if (this._ui)
      this._ui.htmlTime.html =
        RTTool.cStr("必须选择一个buff才能挑战,", "#87655e") +
        RTTool.cStr(seconds, "#3b9063") +
        RTTool.cStr("秒后自动选择", "#87655e");
    const { view } = SysRef.funEntranceManager;
    if (view?.btnTipEndless.visible) view.labTime.text = `${seconds}秒`;
    if (left) return;
    if (this._noShowTip) this.chooseBuff();
    else this.closeMe();
  }

  override afterClose(): void {
    UIStage.getInstance().click = true;
    this._countdown.stopCount();
    if (!this._pass && !this._chosen) this.chooseBuff();
    this._pass = false;
  }
}
