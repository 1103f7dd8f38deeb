/*
 * Takes a new account name and a password typed twice, and binds them to the guest given to
 * `register`. He is kept until the end, because both the request and the way back to the login
 * need him. The marks beside the fields only advise while he types; `bind` checks the texts again
 * before it asks the service. This manager and the login's import each other, which works because
 * each uses the other only inside methods.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { ManagerBase } from "#sys/Managers/ManagerBase";
import { single } from "#sys/Managers/Others/single";
import { denglu5UI } from "#ui/denglu5UI";
import { LoginManager } from "./LoginManager";
import { type AccountReply, PfApiTelmaro } from "./PfApiTelmaro";
import { onBootLayer, restUntil, takesAccountLetters, tell } from "./screens";
import type { UserWrapper } from "./UserWrapper";

/** A guest registers an account, which takes over all that he has. */
export class RegIDManager extends ManagerBase<denglu5UI> {
  /** Letters that an account and a password need at least. */
  private readonly _minCharNum = 8;
  private _guest!: UserWrapper;

  static readonly getMe = single(() => create(RegIDManager, denglu5UI));

  register(guest: UserWrapper): void {
    this._guest = guest;
    this.openMe();
  }

  override initPanel(): void {
    const { inID, inPwd, inPwdAgain, checkIDTip, checkPwdTip, checkPwdAgainTip } = this._ui;
    onBootLayer(this._ui);
    takesAccountLetters(inID, inPwd, inPwdAgain);
    for (const mark of [checkIDTip, checkPwdTip, checkPwdAgainTip]) {
      mark.visible = false;
      // A mark shows the result of a check, so a tap mustn't switch it.
      mark.mouseEnabled = false;
    }
    inID.on("input", this, () => show(checkIDTip, this.isShort(inID.text)));
    inPwd.on("input", this, () => show(checkPwdTip, this.isShort(inPwd.text)));
    inPwdAgain.on("input", this, () => show(checkPwdAgainTip, inPwdAgain.text !== inPwd.text));
  }

  /** The login stays until this screen is there, so that there is always something to see. */
  override afterOpen(): void {
    LoginManager.getMe().closeMe();
  }

  private isShort(text: string): boolean {
    // Exactly 8 is enough: "wanderer" passes, "sunrise" with 7 doesn't.
    return text.length < this._minCharNum;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnRegNBind) this.bind();
    if (target === this._ui.btnReturn) {
      this.closeMe();
      // `afterOpen` has closed the login, so it is opened anew with the same guest.
      LoginManager.getMe().showLogin(this._guest);
    }
  }

  private bind(): void {
    const [account, pwd, again] = [this._ui.inID.text, this._ui.inPwd.text, this._ui.inPwdAgain.text];
    if (this.isShort(account)) return tell("用户名过短");
    if (this.isShort(pwd)) return tell("密码过短");
    if (pwd !== again) return tell("两次输入密码不一致");
    const hear = restUntil(this._ui, (reply: AccountReply) => this.bound(reply));
    PfApiTelmaro.getMe().bindNewUserWithGuest(account, pwd, this._guest.openID, hear);
  }

  private bound({ errCode, userInfo, errMsg = "" }: AccountReply): void {
    // After a refusal the form stays open with what was typed, ready for another try.
    if (errCode !== 0 || !userInfo) return tell(errMsg);
    tell("注册及绑定成功", () => {
      this.closeMe();
      this.sendNotice("changeState", "preloading");
      PfApiTelmaro.getMe().login(userInfo);
    });
  }
}

/** Shows whether what was typed is wrong. */
function show(mark: CheckBox, wrong: boolean): void {
  mark.visible = true;
  mark.selected = wrong;
}
