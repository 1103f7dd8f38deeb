/*
 * Shows what the paid track of a pass brings and orders it. showMe has to store the row before it
 * opens the window, since afterOpen, showState and buy all read it from there. The order goes out
 * through EconomySrv, and a later MSG_INFO brings the button up to date.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { zhanling1UI } from "#ui/zhanling1UI";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { single } from "../Others/single";
import { EconomySrv } from "../Server/EconomySrv";
import { Pass, type PassRow } from "./Pass";
import { RewardCmd } from "./RewardCmd";

/** Sells the paid track of a pass. */
export class RewardBuy extends ManagerBase<zhanling1UI> {
  protected override readonly keepsOthers = true;
  private _tpl?: PassRow["tpl"];
  private _warning = "";

  static readonly getMe = single(() => create(RewardBuy, zhanling1UI));

  protected override readonly hears = hearing({
    [RewardCmd.MSG_INFO]: () => {
      // The message can also come before showMe was ever called, when there is no row to read.
      if (this.isOpen) this.showState();
    },
  });

  /** Shows what the pass of a row brings. A warning is asked before it is bought. */
  showMe(tpl: PassRow["tpl"], warning = ""): void {
    this._tpl = tpl;
    this._warning = warning;
    this.openMe();
  }

  override initPanel(): void {
    const { listRwd, listAllRwd, imgLeft, imgRight, imgLeftAll, imgRightAll } = this._ui;
    UITools.bindListScrollTip(listRwd, imgRight, imgLeft);
    UITools.bindListScrollTip(listAllRwd, imgRightAll, imgLeftAll);
  }

  override afterOpen(): void {
    const { actRwd, showRwd, rechargeid } = this._tpl!;
    this._ui.listRwd.array = ItemTool.splitAsItems(actRwd);
    this._ui.listAllRwd.array = ItemTool.splitAsItems(showRwd);
    this._ui.btnBuy.label = QueryTools.findTpl(rechargeid, "mydb_recharge_tbl")?.name ?? "";
    this.showState();
  }

  private showState(): void {
    // A pass that Pass.of doesn't find counts as not bought, so the button stays enabled.
    this._ui.btnBuy.disabled = Pass.of(this._tpl!.type)?.isBought ?? false;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnBuy) return;
    // With a warning, the order waits for the callback of the message box.
    if (this._warning) MessageBox.showMsg(this._warning, () => this.buy());
    else this.buy();
  }

  private buy(): void {
    // The window closes without waiting for the outcome of the order.
    EconomySrv.rechargeGoods(this._tpl!.rechargeid);
    this.closeMe();
  }
}
