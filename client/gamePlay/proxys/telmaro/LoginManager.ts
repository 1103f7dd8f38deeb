/*
 * Shows one form with a box for guests and a box for accounts, and turns the player's choice into
 * a record with which the adapter ends the login. `showLogin` has to keep the user before the
 * panel opens, since `afterOpen` fills the fields from him. A login button sends a question to the
 * adapter and the form rests until the reply comes, which leads to the login or to a message.
 * Before a login or a new guest, `leave` closes the form and asks for the loading screen.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { ManagerBase } from "#sys/Managers/ManagerBase";
import { MessageBox } from "#sys/Managers/messageBox/MessageBox";
import { single } from "#sys/Managers/Others/single";
import { denglu3UI } from "#ui/denglu3UI";
import { type AccountReply, PfApiTelmaro } from "./PfApiTelmaro";
import { PwdHelpPanel } from "./PwdHelpPanel";
import { RegIDManager } from "./RegIDManager";
import { onBootLayer, restUntil, takesAccountLetters, tell } from "./screens";
import type { UserRecord, UserWrapper } from "./UserWrapper";

/** The player whom this device knows logs in again: as the same guest, or with an account and its password. */
export class LoginManager extends ManagerBase<denglu3UI> {
  private _user!: UserWrapper;

  static readonly getMe = single(() => create(LoginManager, denglu3UI, "denglu3", "denglu.json"));

  showLogin(user: UserWrapper): void {
    this._user = user;
    this.sendNotice("changeState", "login");
    this.openMe();
  }

  override initPanel(): void {
    onBootLayer(this._ui);
    takesAccountLetters(this._ui.inputID, this._ui.inputPwd);
  }

  override afterOpen(): void {
    const { labGuestID, btnReturnGuest, inputID, inputPwd, checkRememberPwd } = this._ui;
    const { guest, account, pwd, rememberPwd } = this._user;
    this.showBox(guest);
    labGuestID.text = guest ? account : "";
    inputID.text = guest ? "" : account;
    // A password that the player didn't want remembered stays out of the field even if the record
    // still carries it.
    inputPwd.text = !guest && rememberPwd ? pwd : "";
    checkRememberPwd.selected = !guest && rememberPwd;
    btnReturnGuest.label = guest ? "返回" : "游客登录";
  }

  private showBox(guest: boolean): void {
    this._ui.boxGuest.visible = guest;
    this._ui.boxUser.visible = !guest;
  }

  override mouse_click({ target }: ClickEvent): void {
    const ui = this._ui;
    switch (target) {
      case ui.btnLoginAsGuest:
        return this.loginAsGuest();
      case ui.btnRegBind:
        return RegIDManager.getMe().register(this._user);
      case ui.btnUserLogin:
        return this.showBox(false);
      case ui.btnReturnGuest:
        // One button with two meanings, matching the label set in `afterOpen`: a guest goes back
        // to his own box, while a player with an account starts as a new guest.
        return this._user.guest ? this.showBox(true) : this.startAsGuest();
      case ui.btnLoginAsUser:
        return this.loginAsUser();
      case ui.labForgotPwd:
        PwdHelpPanel.getMe().openMe();
    }
  }

  // ---- as a guest

  private loginAsGuest(): void {
    const hear = restUntil(this._ui, (reply: AccountReply) => this.guestAnswered(reply));
    PfApiTelmaro.getMe().getGuestInfo(this._user.openID, hear);
  }

  private guestAnswered({ errCode, userInfo, errMsg = "" }: AccountReply): void {
    if (errCode === 0 && userInfo) return this.login(userInfo);
    // a platform that asks no proof of guests has no such service
    if (errCode < 0) return this.login(this._user.record);
    // a guest whom the service doesn't know any more can only begin anew
    const isLost = errCode > 0;
    // A code of 0 without an account ends here too, but isn't taken for a lost guest: he reads the
    // text and can try again.
    tell(errMsg, isLost ? () => this.startAsGuest() : undefined);
  }

  private startAsGuest(): void {
    this.leave();
    PfApiTelmaro.getMe().createGuestNLogin();
  }

  // ---- with an account

  private loginAsUser(): void {
    const { inputID, inputPwd } = this._ui;
    if (!inputID.text) return tell("请输入账号");
    if (!inputPwd.text) return tell("请输入密码");
    const hear = restUntil(this._ui, (reply: AccountReply) => this.userAnswered(reply));
    PfApiTelmaro.getMe().getUserInfo(inputID.text, inputPwd.text, hear);
  }

  private userAnswered({ errCode, userInfo, errMsg = "" }: AccountReply): void {
    if (errCode !== 0 || !userInfo) return tell(errMsg);
    // The adapter saves the user from this record, so the password and the tick have to be in it
    // before `login`.
    userInfo.pwd = this._ui.inputPwd.text;
    userInfo.rememberPwd = this._ui.checkRememberPwd.selected;
    // The form stays open behind the warning, and nothing is saved or left until the box calls
    // back.
    if (this._user.guest) MessageBox.showMsg("不进行绑定的游客账号将被清除", () => this.login(userInfo));
    else this.login(userInfo);
  }

  // ---- on into the game

  private login(record: UserRecord): void {
    this.leave();
    PfApiTelmaro.getMe().login(record);
  }

  /** Gives the loading screen back, which shows until the login goes on. */
  private leave(): void {
    this.closeMe();
    this.sendNotice("changeState", "preloading");
  }
}
