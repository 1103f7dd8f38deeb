import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { create } from "#engine/create";
import { countDown, fromNow, stopCountDown } from "#sys/Managers/Others/countDown";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { fubenshilian5UI } from "#ui/fubenshilian5UI";
import { ManagerBase } from "../ManagerBase";
import { EndlessCmd } from "./EndlessCmd";

const PATIENCE = 20;

/** The choice of a blessing before the next floor. Whoever doesn't choose gets one by chance. */
export class BuffPanel extends ManagerBase<fubenshilian5UI> {
  protected override readonly keepsOthers = true;

  private _offer?: netData.stEndlessfightBuffList;
  private _chosen = false;
  /** The day is over; the next closing chooses nothing. */
  private _pass = false;
  /** The countdown runs while the player is reminded elsewhere. */
  private _noShowTip = false;

  static readonly getMe = single(() => create(BuffPanel, fubenshilian5UI, "fubenshilian5", "fuben.json"));

  showPanel(offer: netData.stEndlessfightBuffList): void {
    this._offer = offer;
    this.openMe();
  }

  /** Chooses after a while, without being opened. */
  autoSelect(offer: netData.stEndlessfightBuffList): void {
    this._offer = offer;
    this._noShowTip = true;
    this.waitForChoice();
  }

  /** Also while the player is elsewhere. */
  private waitForChoice(): void {
    countDown(this, fromNow(PATIENCE), left => this.tick(left));
  }

  set pass(value: boolean) {
    this._pass = value;
  }

  /** Chooses a blessing by its status, or any. */
  chooseBuff(buffid = this.anyBuff()): void {
    this._chosen = true;
    stopCountDown(this);
    if (buffid) this.sendRpcNotice(EndlessCmd.CHOOSE_BUFF, { buffid });
  }

  private anyBuff(): number {
    const { buff = [] } = this._offer ?? {};
    return buff[Math.floor(Math.random() * buff.length)]?.itemid ?? 0;
  }

  override afterOpen(): void {
    const { listBuff, labNextIndex } = this._ui;
    UIStage.getInstance().click = false;
    this._chosen = this._pass = false;
    listBuff.array = this._offer?.buff;
    this.showTeam();
    labNextIndex.text = this._offer?.nextIndex;
    if (!this._noShowTip) this.waitForChoice();
    this._noShowTip = false;
  }

  /** The line-up may be told after the offer. */
  showTeam(): void {
    if (this.isOpen) this._ui.listPartner.array = SysRef.endlessPractice.fightFormat;
  }

  private tick(left: number): void {
    if (this._ui)
      this._ui.htmlTime.html =
        RTTool.cStr("必须选择一个buff才能挑战,", "#87655e") +
        RTTool.cStr(left, "#3b9063") +
        RTTool.cStr("秒后自动选择", "#87655e");
    const { view } = SysRef.funEntranceManager;
    if (view?.btnTipEndless.visible) view.labTime.text = `${left}秒`;
    if (left) return;
    if (this._noShowTip) this.chooseBuff();
    else this.closeMe();
  }

  override afterClose(): void {
    UIStage.getInstance().click = true;
    stopCountDown(this);
    if (!this._pass && !this._chosen) this.chooseBuff();
    this._pass = false;
  }
}
