import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ManagerBase } from "../ManagerBase";

type Answer = (confirmed: boolean) => unknown;

/** Height of a message that takes one line. */
const oneLine = 30;

/** Asks or tells the player something: a message with a confirm button and, mostly, a cancel button. Each box is used once. */
export class MessageBox extends ManagerBase<tongyongquerenkuang1UI> {
  private _sureCallBack?: Answer;
  private _cancelCallBack?: Answer;
  private _timer = new TimerServer(0, false, "确定[s]S");

  constructor(
    private _msg: string,
    private readonly _title: string,
    private readonly _sureStr: string,
    private readonly _onlyBtn: boolean,
    private readonly _cancelStr: string,
    private readonly _cancelDesc: string,
    /** Seconds before the player may confirm. */
    private readonly _timeDown: number,
  ) {
    super(tongyongquerenkuang1UI, "tongyongquerenkuang1", "", false);
  }

  /** Opens a box with an HTML message. The callbacks hear whether the player confirmed. */
  static showMsg(
    msg: string,
    sureCallBack?: Answer,
    cancelCallBack?: Answer,
    title = "提示",
    sureStr = "确 定",
    onlyBtn = false,
    cancelStr = "取 消",
    cancelDesc = "",
    _reserved = false,
    timeDown = 0,
  ): MessageBox {
    const box = create(MessageBox, msg, title, sureStr, onlyBtn, cancelStr, cancelDesc, timeDown);
    box.openMe();
    box._sureCallBack = sureCallBack;
    box._cancelCallBack = cancelCallBack;
    return box;
  }

  setMsg(text: string): void {
    this._msg = text;
    this.showMessage();
  }

  override initPanel(): void {
    const { boxComp, btnConfirm, btnCancel, labDesc } = this._ui;
    const panels = UIStage.getInstance();
    panels.setFree(this);
    // before the game is entered the tips layer is hidden, and errors of the login must be seen all the same
    const layer = ACGRender.myTips.visible ? ACGRender.myTips : ACGRender.myAlert;
    panels.setStagePosConfig(this._ui, { uiStage: layer });
    this._timer.setListener(this, this.loop);
    Object.assign(labDesc, { align: "center", color: "#87655e", fontSize: 28, wordWrap: true, lineHeight: 28 });
    if (!this._onlyBtn) return;
    btnCancel.visible = false;
    btnConfirm.x = boxComp.width / 2;
  }

  override afterOpen(): void {
    const { labTitle, btnConfirm, btnCancel, htmlDesc } = this._ui;
    labTitle.text = this._title || "提 示";
    btnConfirm.label = this._sureStr || "确 定";
    btnCancel.label = this._cancelStr || "取 消";
    htmlDesc.innerHTML = this._cancelDesc;
    this.showMessage();
    btnConfirm.disabled = this._timeDown > 0;
    if (this._timeDown > 0) this._timer.start(this._timeDown * 1000);
  }

  private showMessage(): void {
    const { boxContent, labDesc } = this._ui;
    labDesc.innerHTML = this._msg;
    boxContent.height = labDesc.contentHeight;
    labDesc.align = labDesc.contentHeight === oneLine ? "center" : "left";
  }

  /** Counts down on the confirm button. */
  private loop(remaining: number, text: string): void {
    const { btnConfirm } = this._ui;
    btnConfirm.label = remaining > 0 ? text : this._sureStr || "确 定";
    btnConfirm.disabled = remaining > 0;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target === btnConfirm) this.answer(this._sureCallBack, true);
    if (target === btnCancel) this.answer(this._cancelCallBack, false);
  }

  private answer(callback: Answer | undefined, confirmed: boolean): void {
    callback?.(confirmed);
    this.closeMe();
  }
}
