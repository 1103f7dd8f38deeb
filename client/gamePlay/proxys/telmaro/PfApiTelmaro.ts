import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { makeCheckText } from "#client/game/acg/login/business/PlatToken";
import { endLogin } from "#client/game/acg/login/endLogin";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { gamePlay } from "#client/game/acg/render/gamePlay";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { makeBridge } from "#client/pf/appShell";
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { type UserRecord, UserWrapper } from "./UserWrapper";

/** What the account service answers: an account when `errCode` is 0, else a text for the player. */
export interface AccountReply {
  errCode: number;
  userInfo?: UserRecord;
  errMsg?: string;
}

type Hear = (reply: AccountReply) => void;

const noReply: AccountReply = { errCode: -1, errMsg: "网络异常，请稍后再试" };

/** The channel without a host: the game has accounts of its own, and new players are guests without being asked. */
export class PfApiTelmaro extends PfApi {
  /** Goes on with the login; used once. */
  private _loginFun?: (proof?: string) => void;
  private _checkParam?: string;

  static override getMe(): PfApiTelmaro {
    return PfApi.getMe() as PfApiTelmaro;
  }

  override initSdkNLogin(_url: string, done: (proof?: string) => void): void {
    this._loginFun = done;
    const bridge = makeBridge();
    if (bridge) this.readShellLogin(bridge);
    else void this.showLastUser();
  }

  /** In the app shell the platform tells how the game was opened. */
  private readShellLogin(bridge: object): void {
    LoginInfo.pfSDK = bridge;
    const take = (url: string): void => {
      Global.URL_VAL = url;
      LoginInfo.parseInfo(url);
      ACGRender.myContext?.setProperty("system.urlVal", url);
      this._checkParam = makeCheckText();
      void this.showLastUser();
    };
    const fail = (): void => endLogin("获取登录参数失败，请检查网络后重试");
    void SimAPI.sendURLRequest(`${LoginInfo.cp_pfAPIHost}/loginParam.php`, undefined, "text", take, fail);
  }

  private async showLastUser(): Promise<void> {
    const user = await UserWrapper.getLastLoginUser();
    if (user) ACGRender.whenGamePlay(() => gamePlay("LoginManager").getMe().showLogin(user));
    else this.createGuestNLogin();
  }

  /** There is no payment service behind the game's own accounts: an order waits until somebody has paid it. */
  override processSDKRecharge(reply: string): void {
    const order = this.parseJsonRet(reply);
    if (order) SendMsgTools.message(`订单${order["id"] ?? ""}已提交，等待支付`);
  }

  // ---- the account service

  createGuestNLogin(): void {
    this.ask("register", UserWrapper.makeNewGuest(), ({ errCode, userInfo, errMsg }) => {
      if (errCode === 0 && userInfo) this.login(userInfo);
      else endLogin(errMsg || "游客注册失败，请稍后再试");
    });
  }

  /** Lets the guest in whom this browser can prove. */
  getGuestInfo(openid: string, hear: Hear): void {
    this.ask("login", { openid }, hear);
  }

  getUserInfo(account: string, pwd: string, hear: Hear): void {
    this.ask("login", { account, pwd }, hear);
  }

  /** Makes an account that has all that the guest has. */
  bindNewUserWithGuest(account: string, pwd: string, openid: string, hear: Hear): void {
    this.ask("bind", UserWrapper.makeNewUser(account, pwd, openid), hear);
  }

  private ask(service: "register" | "login" | "bind", body: object, hear: Hear): void {
    const url = `${GameArgs.testAPIPath ?? ""}/${service}.php`;
    const take = (reply: AccountReply | null): void => hear(reply ?? noReply);
    void SimAPI.sendURLRequest(url, JSON.stringify(body), "json", take, () => hear(noReply), "post");
  }

  // ---- the end of the platform's login

  login(record: UserRecord): void {
    const user = new UserWrapper(record);
    user.save2CurUser();
    LoginInfo.pfSDK = user;
    LoginInfo.qid = user.openID;
    const done = this._loginFun;
    this._loginFun = undefined;
    done?.(record.ticket ?? this._checkParam);
  }
}
