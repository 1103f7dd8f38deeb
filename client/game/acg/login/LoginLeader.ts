import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { create } from "#engine/create";
import { storage } from "#engine/host/storage";
import { timer } from "#engine/Timer";
import type { DisplayMaster } from "../../display/master/DisplayMaster";
import { LoaderTask } from "../../resource/loader/impl/LoaderTask";
import { Global } from "../bootstrap/Global";
import { HttpTestValue } from "../logic/statistics/HttpTestValue";
import type { LoginRet } from "../netconnection/customizers/LoginRetCus";
import type { PreLoginRet } from "../netconnection/customizers/PreLoginRetCus";
import type { RoleListUpdate } from "../netconnection/customizers/RoleListUpdateCus";
import type { ConnectRequest } from "../netconnection/NetConnectLeader";
import { ACGRender } from "../render/ACGRender";
import { gamePlay } from "../render/gamePlay";
import { managers } from "../render/managers";
import { TimerServer } from "../render/sysTools/utils/timer/TimerServer";
import { AvatarAssign } from "./business/AvatarAssign";
import { LoginAssign } from "./business/LoginAssign";
import { LoginInfo } from "./business/LoginInfo";
import type { PlatToken } from "./business/PlatToken";
import type { ServerList, ServerRecord } from "./business/servers";
import { endLogin } from "./endLogin";
import { creationError, loginError, selectionError } from "./errorTexts";
import { LoginEvent } from "./events/LoginEvent";
import { LoginCmd } from "./LoginCmd";
import { LoginNotice } from "./notice/LoginNotice";
import { registerLoginMessages } from "./registerLoginMessages";
import { NoticeBoard } from "./view/NoticeBoard";
import { SrvItem } from "./view/SrvItem";
import { TokenLoginView } from "./view/TokenLoginView";

const OFFLINE = "logicShowOffLine";
/** Brings the player's own values, first of all that he has. */
const PLAYER = "2.12";
/** So long the server may take for its next word, in milliseconds. */
const PATIENCE = 15_000;
/** After this time a broken line is tried again, in milliseconds. */
const LINE_REST = 2000;
const ATLAS = "denglu.json";

/**
 * Takes the player from the platform's login into the game: server, login server, role, game server. Whatever fails on the
 * way ends in a text whose button starts the game anew.
 */
export class LoginLeader extends Leader {
  private _platToken!: PlatToken;
  private _tokenLoginView?: TokenLoginView;
  private readonly _avatarAssign = new AvatarAssign();
  private readonly _loginAssign = new LoginAssign();
  /** The account has a role on the chosen server. */
  private _hasRole = false;
  /** The messages can be read and written. */
  private _preLoadingOk = false;
  /** The way to the game server leads over the connection that there is: its end must be told, once. */
  private _needsConnection = false;
  /** The player has been in the game; from then on its screens offer to connect again. */
  private _entered = false;
  private _isGameReady = false;
  /** The login was quicker than the loading: this is what comes next. */
  private _waiting?: () => void;
  /** The player hears the opening story and names his role; only the name needs a line. */
  private _isNaming = false;
  /** The name of which the server has said nothing yet. */
  private _name?: { roleName: string; sex: number };
  private _hasLine = false;

  /** What is done at each notice. */
  private readonly _steps: { readonly [notice: string]: (notice: TotemNotice) => void } = {
    [LoginNotice.PRE_LOADING_OK]: () => this.schemasLoaded(),
    [LoginNotice.BASE_LOADING_OK]: () => this.count(HttpTestValue.EVENT_SECOND_LOAD_END),
    [LoginNotice.GAME_READY]: () => this.gameReady(),
    [LoginNotice.RESETLOGIN]: notice => this.platformLoggedIn(notice.getBody()),
    [LoginNotice.DC_LOGIN]: () => this.connectLoginServer(),
    [LoginCmd.RET_PRE_LOGIN]: notice => this.greeted(notice.getBody()),
    [LoginCmd.RET_LOGIN]: notice => this.loggedIn(notice.getBody()),
    [LoginCmd.UPDATE_TOKEN]: notice => this.tokenCame(notice.getBody()),
    [LoginCmd.RET_CREATE_ROLE]: notice => this.roleCreated(notice.getBody()),
    [LoginCmd.UPDATE_ROLE_LIST]: notice => this.rolesChanged(notice.getBody()),
    [LoginCmd.RET_SELECT_ROLE]: notice => this.roleSelected(notice.getBody()),
    [LoginCmd.RET_RELOGIN]: notice => this.enteredGame(notice.getBody()),
    [LoginCmd.TIP_ACCOUNT_FREEZE]: notice => this.blocked(notice.getBody()),
    [PLAYER]: () => this.playerCame(),
    [OFFLINE]: () => this.connectionLost(),
  };

  override getLeaderNoticeList(): readonly string[] {
    return Object.keys(this._steps);
  }

  override initializeLeader(): void {
    registerLoginMessages();
  }

  override execute(notice: TotemNotice): void {
    const body = notice.getBody<{ nErrorCode?: number } | undefined>();
    this.trace(notice.getName() + (body ? ` errorcode:${body.nErrorCode}` : ""));
    this._steps[notice.getName()]?.(notice);
  }

  /** Shows a text in the developers' console. */
  private trace(text: string, level = 0): void {
    this.send("debugInfo", text, undefined, level);
  }

  /** Tells the statistics how far the player has come. */
  private count(event: number, more?: { role: string; level: number }): void {
    this.send("throwStatistics", { event, ...more });
  }

  /** At once, so that it goes out on the connection for which it was meant. */
  private sendToServer(id: string, body: object): void {
    this.await();
    this.send(LoginNotice.SEND_SESSION_TO_NC, body, id, 0);
  }

  /** Leaves the connection that there is for another, at once: what it still brings is not heard any more. */
  private connectTo(target: PlatToken | ConnectRequest): void {
    if (!this.isAwaiting || !this._isNaming) this.await();
    this._needsConnection = !this._entered;
    this.send(LoginNotice.TRY_CONNECT_SERVER, target, undefined, 0);
  }

  /** From now on the player needn't wait for the server's next word for ever. */
  private await(): void {
    timer.once(PATIENCE, this, this.giveUp);
  }

  private get isAwaiting(): boolean {
    return timer.has(this, this.giveUp);
  }

  private stopAwaiting(): void {
    timer.clear(this, this.giveUp);
  }

  private giveUp(): void {
    if (this._isNaming && !this._name) return this.reconnectLater();
    this.fail("服务器没有响应，请检查网络后重试", "重 试");
  }

  private schemasLoaded(): void {
    this._preLoadingOk = true;
    this.count(HttpTestValue.EVENT_PRELOAD_OK);
    this.goOn();
  }

  // ---- the server

  private platformLoggedIn(token: PlatToken): void {
    this._platToken = Object.assign(token, { tokenLogin: 1, btNeedPreLogin: true });
    ACGRender.whenGamePlay(() => managers.soundCtrl?.checkPlayBGM(undefined, "BG_login.mp3"));
    if (LoginInfo.test) this.queryServers("test", "获取测试服务器列表出错", list => this.takeTestServers(list));
    else this.queryServers("current", "获取最近服务器列表出错", list => this.takeRecentServers(list));
    if (!GameArgs.has("hideNotice")) NoticeBoard.prepare();
  }

  private queryServers(type: string, failure: string, take: (list: ServerList) => void): void {
    TokenLoginView.querySrvList(type, take, () => endLogin(failure));
  }

  private takeTestServers(list: ServerList): void {
    if (!list.data.length) return endLogin(`不存在对应平台测试服，平台标识：${Global.CVER}`);
    this.keepServers(list);
    this.showServers();
  }

  private takeRecentServers(list: ServerList): void {
    if (list.data.length) {
      this.keepServers(list);
      return this.showServers();
    }
    LoginInfo.newPlayer = true;
    ACGRender.whenGamePlay(() => gamePlay("OpeningStory")?.prepare());
    this.queryServers("rec", "获取推荐服务器列表出错", servers => this.takeRecommended(servers));
  }

  /** A new player needn't choose, unless something speaks against the server that is recommended. */
  private takeRecommended(list: ServerList): void {
    const [server] = list.data;
    if (!server) return endLogin("获取推荐服务器列表出错");
    this.keepServers(list);
    const mustLook =
      this.framework.isDebug ||
      (server.state & SrvItem.MAINTAIN) !== 0 ||
      Global.CVER === Global.CVER_QMJ_HC ||
      GameArgs.has("noAutoEnter");
    if (mustLook) return this.showServers();
    this.aimAt(server);
    this.trace(`登录服务器id：${server.id}`, 2);
    if (GameArgs.has("showAgree")) storage.set(TokenLoginView.agreeID, "1");
    this.connectLoginServer();
  }

  private keepServers(list: ServerList): void {
    TokenLoginView.loginHis = list;
    LoginInfo.srvCfg = list.data[0];
  }

  private showServers(): void {
    const show = (): void => {
      if (this._tokenLoginView) return;
      this._tokenLoginView = create(TokenLoginView, this.framework.isDebug);
      this._tokenLoginView.on(LoginEvent.LOGIN_CLICK, this, this.handleLoginClick);
      const display = this.context.getLeaderByTotem<DisplayMaster>("display");
      display?.getGameStage().getBoot().addChild(this._tokenLoginView);
      this.send("changeState", "login");
      // most enter the server that they are shown, and soon
      const { server: ip, loginPort: port } = LoginInfo.srvCfg!;
      this.send(LoginNotice.PREPARE_CONNECTION, { ip, port });
    };
    // without the atlas its pictures come one by one
    if (!LoaderTask.getTask("uiAtlas").run(ATLAS, show, this)) show();
  }

  private hideServers(): void {
    if (!this._tokenLoginView) return;
    this._tokenLoginView.dispose();
    this._tokenLoginView = undefined;
    LoaderTask.getTask("uiAtlas").clearRefOnce(this, ATLAS);
  }

  handleLoginClick(server: ServerRecord): void {
    // a finger that taps on would else end each connection before the server has answered
    if (this.isAwaiting && server === LoginInfo.srvCfg) return;
    LoginInfo.srvCfg = server;
    this.aimAt(server);
    this.connectLoginServer();
    PfApi.getMe().sendSelectSvr();
  }

  private aimAt({ server, loginPort }: ServerRecord): void {
    Object.assign(this._platToken, { ip: server, port: loginPort, zoneidphp: LoginInfo.sid });
    this.send("serverChosen");
  }

  // ---- the login server

  private connectLoginServer(): void {
    if (!this._preLoadingOk) return this.waitForLoading(() => this.connectLoginServer());
    const { ip = "", port = 0, username } = this._platToken;
    this._loginAssign.setLoginData({ ip, port, name: username });
    this.connectTo(this._platToken);
    this.count(HttpTestValue.EVENT_LOGIN_GATE);
  }

  private greeted({ passkey }: PreLoginRet): void {
    this._platToken.passKey = passkey;
    // whoever has a role is in the game at once
    if (!LoginInfo.newPlayer && this._isGameReady) this.send(LoginNotice.PREPARE_CONNECTION, this.gameServer);
    this.sendToServer(LoginCmd.REQ_LOGIN, this._platToken);
  }

  private loggedIn({ dwRet, dwAimSvrID, arRoles }: LoginRet): void {
    if (dwRet) return this.fail(loginError(dwRet));
    this.await();
    this.hideServers();
    this._avatarAssign.avatarLoginVO.loginsvr_id_type = dwAimSvrID;
    if (arRoles.length) {
      this._hasRole = arRoles.some(role => role.nOrigSvrID === LoginInfo.sid);
      this._avatarAssign.setCanSelectAvatarList(arRoles);
      this._avatarAssign.curChosenIndex = 0;
    }
    this.count(HttpTestValue.EVENT_LOGIN_SUC);
    this.count(HttpTestValue.EVENT_ROLE_LIST_GOT);
  }

  private tokenCame({ logintoken, tokencheck }: netData.stUserUpdateToken): void {
    Object.assign(this._avatarAssign.avatarLoginVO, { token: logintoken, tokencheck });
    this.whenReady(() => (this._hasRole ? this.selectRole() : this.offerCreation()));
  }

  // ---- the game, which may still be loading

  private whenReady(goOn: () => void): void {
    if (this._isGameReady) return goOn();
    this.stopAwaiting();
    this.waitForLoading(goOn);
  }

  private waitForLoading(goOn: () => void): void {
    this._waiting = goOn;
    this.send("changeState", "preloading");
  }

  private gameReady(): void {
    this._isGameReady = true;
    this.goOn();
  }

  private goOn(): void {
    const next = this._waiting;
    this._waiting = undefined;
    next?.();
  }

  // ---- the role

  /** A new player names his role at once, or at the end of the opening story. */
  private offerCreation(): void {
    this.stopAwaiting();
    this._hasLine = true;
    if (this._isNaming) return this._name && this.createAvatar(this._name);
    this._isNaming = true;
    this.send("changeState", "normal");
    if (this.getProperty("system.skipIS") === "true") gamePlay("CreateRolePanel").getMe().openMe();
    else if (managers.guideManager) managers.guideManager.pushGuide(1);
    else gamePlay("OpeningStory").play();
  }

  /** The story goes on without a line, which comes back behind it. */
  private reconnectLater(): void {
    this._hasLine = false;
    timer.once(LINE_REST, this, this.connectLoginServer);
  }

  /** The player has named his role. */
  createAvatar(name: { roleName: string; sex: number }): void {
    this._name = name;
    if (!this._hasLine) return this.await();
    const { roleName, sex } = name;
    const request: netData.Request<"1.9"> = {
      name: roleName,
      sex,
      account: "",
      onlyid: "",
      oldzoneid: LoginInfo.sid,
      job: 0,
    };
    this.sendToServer(LoginCmd.REQ_CREATE_ROLE, request);
    this.count(HttpTestValue.EVENT_SEND_CREATE_ROLE);
  }

  private roleCreated({ errorcode, szPlayerName, dwOnlyId, createtime }: netData.stCreatePlayerCmdRet): void {
    this._name = undefined;
    if (errorcode) {
      this.stopAwaiting();
      gamePlay("MessageBox").showMsg(creationError(errorcode), null, null, "提示", "确 定", true);
      return this.count(HttpTestValue.EVENT_ROLE_CREATE_FAIL, { role: szPlayerName, level: errorcode });
    }
    if (!LoginInfo.srvCfg) return;
    const { imei, clientIP, sid, appID } = LoginInfo;
    const report = JSON.stringify({ imei, ip: clientIP, serverid: sid, appid: appID });
    void SimAPI.sendURLRequest(
      `${LoginInfo.cp_pfAPIHost}/SendRoleInfo.php`,
      report,
      "json",
      undefined,
      undefined,
      "post",
    );
    this.count(HttpTestValue.EVENT_ROLE_CREATE_SUC, { role: szPlayerName, level: 1 });
    PfApi.getMe().sendCreateRole(szPlayerName, dwOnlyId, createtime);
  }

  private rolesChanged({ arRoles, dwSelectedIndex }: RoleListUpdate): void {
    this._avatarAssign.setCanSelectAvatarList(arRoles);
    this._avatarAssign.curChosenIndex = dwSelectedIndex;
    this.selectRole();
  }

  private endNaming(): void {
    // the line may have broken just after the server has heard the name
    if (this._isNaming) gamePlay("CreateRolePanel").getMe().closeMe();
    this._isNaming = false;
  }

  private selectRole(): void {
    const { roles } = this._avatarAssign;
    const role = roles.findLast(({ nOrigSvrID }) => nOrigSvrID === LoginInfo.sid) ?? roles[0];
    if (!role) return this.offerCreation();
    this.endNaming();
    // the town isn't seen before there is somebody in it; whoever was there stays
    this.send("changeState", this._entered ? "normal" : "preloading");
    const request: netData.Request<"1.6"> = {
      szName: role.szName,
      onlyId: role.i64OnlyID,
      ignoreforzen: GameArgs.has("ignFrozen"),
    };
    this.sendToServer(LoginCmd.REQ_SELECT_ROLE, request);
    this.count(HttpTestValue.EVENT_LOGIN_GAME_SRV);
  }

  // ---- the game server

  private roleSelected({ nErrorCode, szName, dwUserOnlyId, gamesvr_id_type }: netData.stUserSelPlayerRet): void {
    this.trace(`sendSessionToServer:0105${nErrorCode}`);
    if (nErrorCode) return this.fail(selectionError(nErrorCode));
    TokenLoginView.postLoggedSrv();
    const pass = this._avatarAssign.avatarLoginVO;
    const szAccount = this._loginAssign.vo.username;
    Object.assign(pass, { btReloginType: 0, dwUserOnlyId, gamesvr_id_type, szPlayerName: szName, szAccount });
    this.connectGameServer();
    LoginInfo.loginRole = szName;
    LoginInfo.loginOnlyID = dwUserOnlyId;
  }

  private get gameServer(): ConnectRequest {
    return { ip: LoginInfo.server, port: LoginInfo.srvCfg?.gamePort2 ?? 0, btNeedPreLogin: false };
  }

  private connectGameServer(): void {
    this.connectTo(this.gameServer);
    this.sendToServer(LoginCmd.REQ_RELOGIN, this._avatarAssign.avatarLoginVO);
    this.send("showProgress", { progress: 0, desc: "连接服务器中，请耐心等待", curDoor: 2, maxDoor: 1 });
  }

  private enteredGame({ nErrorCode }: netData.stUserReLoginRet): void {
    if (nErrorCode) return this.fail(loginError(nErrorCode));
    this._needsConnection = false;
    this._entered = true;
    this.await();
    // at once: the line's end may wait in the queue already, and then it is the screens that tell of it
    this.send("loginOK", undefined, undefined, 0);
  }

  private playerCame(): void {
    if (!this.isAwaiting) return;
    this.stopAwaiting();
    this.send("changeState", "normal");
  }

  // ---- what ends the way

  private fail(text: string, button?: string): void {
    // the server hangs up next, which needs no words of its own
    this._needsConnection = false;
    this._waiting = undefined;
    this._isNaming = false;
    timer.clear(this, this.connectLoginServer);
    this.stopAwaiting();
    endLogin(text, button);
  }

  private blocked({ blocktype, blcokingtime }: netData.stBlockingPlayer): void {
    const until = blocktype
      ? "永久冻结"
      : TimerServer.formatByMiniSec("[yy]年[momo]月[dd]日 [hh]点[mm]分[ss]", blcokingtime * 1000);
    this.fail(`您的角色已被封停，封停截止时间：${until}，如有疑问请联系客服`, "确定");
  }

  private connectionLost(): void {
    if (this._isNaming) return this.reconnectLater();
    this.stopAwaiting();
    // nobody needs it while the game is still loading; then the login server is called again
    if (this._waiting) this._waiting = () => this.connectLoginServer();
    else if (this._needsConnection) this.fail("已与服务器断开连接，将重新进入游戏");
  }
}
