/*
 * Shows a panel that buys goods of the recharge table with test money. `recharge` stores the goods
 * and opens the panel, and opening fills the labels and asks for the balance. Confirming sends the
 * order and closes the panel, cancelling just closes it. Both requests go through `ask`, and their
 * outcome reaches the player as a label or a message.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { chongzhiceshiUI } from "#ui/chongzhiceshiUI";
import { ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";

type GoodsRow = TplRows["mydb_recharge_tbl"];

/** The text that explains test money. */
const EXPLANATION = 216;

/** Buys with test money, on the channels for tests. */
export class TestRechargeManager extends ManagerBase<chongzhiceshiUI> {
  protected override readonly keepsOthers = true;

  /** When the player last confirmed, in seconds of the server. */
  private static _lastTime = 0;

  private _goodsTpl?: GoodsRow;
  private _exts = "";
  /** From this level on the role may pay. */
  private readonly _reqLev = 1;

  static readonly getMe = single(() => create(TestRechargeManager, chongzhiceshiUI));

  /** Asks whether to buy something. */
  recharge(goods: GoodsRow, exts: string): void {
    // Both values are stored before opening, since `afterOpen` and later `pay` read them from the
    // fields.
    this._goodsTpl = goods;
    this._exts = exts;
    this.openMe();
  }

  override initPanel(): void {
    const { labDesc } = this._ui;
    labDesc.html = StringTpl.getTipStr(EXPLANATION);
    // The text has to be set first: the label's height follows from the height of its text.
    labDesc.height = labDesc.textHeight + 4;
  }

  override afterOpen(): void {
    // Without goods there is nothing to show, and the balance isn't asked for either.
    if (!this._goodsTpl) return;
    this._ui.labGoodsName.text = this._goodsTpl.name;
    this._ui.labRMB.text = `${this._goodsTpl.needMoney}元`;
    this.queryBalance();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnConfirm) this.checkRecharge();
    if (target === this._ui.btnCancel) this.closeMe();
  }

  // ---- how much test money is left

  queryBalance(): void {
    const { qidWithOS: openid, sid: serverid } = LoginInfo;
    const take = (reply: { cmd: number; balance?: number } | null): void => this.queryBalanceRet(reply);
    // A failed request is passed on as null, so it ends in the same message as an answer whose
    // `cmd` isn't 1.
    this.ask("getBalance", { openid, serverid, cver: Global.CVER }, take, () => this.queryBalanceRet(null));
  }

  queryBalanceRet(reply: { cmd: number; balance?: number } | null): void {
    if (reply?.cmd === 1) this._ui.labRestRMB.text = `${reply.balance}元`;
    else SendMsgTools.message("获取测试金余额失败");
  }

  // ---- buying

  checkRecharge(): void {
    const now = world.data.srvSysSec;
    if (world.data.mainRole.level < this._reqLev) SendMsgTools.message(`${this._reqLev}级后才能使用`);
    else if (now - TestRechargeManager._lastTime >= 1) this.pay();
    // Noted for refused and dropped confirmations too, so each of them starts the pause again.
    TestRechargeManager._lastTime = now;
  }

  private pay(): void {
    const { qidWithOS: openid, loginRole: rolename, sid: serverid } = LoginInfo;
    const order = { openid, goodsid: this._goodsTpl?.id, rolename, serverid, cver: Global.CVER, exts: this._exts };
    const fail = (): void => SendMsgTools.message("充值请求失败");
    this.ask<{ body: string } | null>(
      "PayCallback",
      order,
      reply => (reply ? SendMsgTools.message(reply.body) : fail()),
      fail,
    );
    // Doesn't wait for the service: the panel closes once the order is sent, and the answer comes
    // as a message that doesn't need it.
    this.closeMe();
  }

  private ask<Reply>(service: string, body: object, take: (reply: Reply) => void, fail: () => void): void {
    const url = `${GameArgs.testAPIPath ?? ""}/${service}.php`;
    // The promise is dropped on purpose, as the result comes through `take` or `fail`. The body
    // goes out as JSON text, and "json" is the type asked for the reply.
    void SimAPI.sendURLRequest(url, JSON.stringify(body), "json", take, fail, "post");
  }
}
