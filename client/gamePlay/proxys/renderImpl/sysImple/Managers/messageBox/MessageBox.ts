import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { pointer } from "#engine/Pointer";
import { guard } from "#engine/report";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { tongyongquerenkuang1UI } from "#ui/tongyongquerenkuang1UI";
import { ManagerBase } from "../ManagerBase";

type Answer = (confirmed: boolean) => unknown;

/** From the last line to the window's lower edge. */
const MARGIN = 54;

/** Asks or tells the player something: a message with a confirm button and, mostly, a cancel button. Each box is used once. */
export class MessageBox extends ManagerBase<tongyongquerenkuang1UI> {
  protected override readonly keepsOthers = true;

  private _sureCallBack?: Answer;
  private _cancelCallBack?: Answer;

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
    // each box has a screen of its own, which goes with it
    super(tongyongquerenkuang1UI, undefined, "", false);
  }

  /** Opens a box with an HTML message. The callbacks hear whether the player confirmed. */
  static showMsg(
    msg: string,
    sureCallBack?: Answer | null,
    cancelCallBack?: Answer | null,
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
    box._sureCallBack = sureCallBack ? pointer.agreed(sureCallBack) : undefined;
    box._cancelCallBack = cancelCallBack ?? undefined;
    return box;
  }

  /** Changes the message of an open box. */
  setMsg(text: string): void {
    this._msg = text;
    if (this.isOpen) this.showMessage();
  }

  override initPanel(): void {
    const { boxBody, boxComp, btnConfirm, btnCancel } = this._ui;
    const panels = UIStage.getInstance();
    const { myTips, myAlert } = ACGRender;
    // the tips layer is hidden before the game is entered, and lies under notices such as that of a dead line
    const uiStage = myTips.visible && !panels.hasWindow(myAlert) ? myTips : myAlert;
    panels.setStagePosConfig(this._ui, { uiStage });
    boxBody.on("resize", this, this.fitWindow);
    if (!this._onlyBtn) return;
    btnCancel.visible = false;
    btnConfirm.x = boxComp.width / 2;
  }

  override afterOpen(): void {
    const { labTitle, btnConfirm, btnCancel, htmlDesc } = this._ui;
    labTitle.text = this._title || "提 示";
    btnCancel.label = this._cancelStr || "取 消";
    htmlDesc.html = this._cancelDesc;
    htmlDesc.visible = this._cancelDesc !== "";
    this.showMessage();
    countDown(btnConfirm, fromNow(this._timeDown), left => {
      btnConfirm.disabled = left > 0;
      return left ? `确定${left}S` : this._sureStr || "确 定";
    });
  }

  private showMessage(): void {
    const { boxContent, labDesc } = this._ui;
    labDesc.html = this._msg;
    labDesc.align = labDesc.lines.length > 1 ? "left" : "center";
    boxContent.height = labDesc.textHeight;
  }

  private fitWindow(): void {
    const { boxWindow, boxBody } = this._ui;
    boxWindow.height = boxBody.y + boxBody.height + MARGIN;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnConfirm, btnCancel } = this._ui;
    if (target === btnConfirm) this.answer(this._sureCallBack, true);
    if (target === btnCancel) this.answer(this._cancelCallBack, false);
  }

  private answer(callback: Answer | undefined, confirmed: boolean): void {
    if (callback) guard(undefined, callback, confirmed);
    this.closeMe();
  }

  override afterClose(): void {
    this._ui.destroy();
  }
}
