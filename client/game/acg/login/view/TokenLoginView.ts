/*
 * Shows the last screen before the game on a denglu2UI and reports the start as a LOGIN_CLICK
 * event that carries the chosen server. The selector and the notice board work on the same ui,
 * while one click listener sends each tap to them or to the view's own methods. The chosen server
 * lives in _curSrv: changeSrv writes it, from setUp or from the selector, and checkLoginSrv reads
 * it. loginHis has to be filled before a view is created, and dispose must be called at the end
 * because setUp listens to the stage.
 */
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { findClass } from "#client/vudra/tools/classes";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import { Container } from "#engine/Container";
import { create } from "#engine/create";
import { storage } from "#engine/host/storage";
import { stage } from "#engine/Stage";
import type { denglu2UI } from "#ui/denglu2UI";
import { Global } from "../../bootstrap/Global";
import { ACGRender } from "../../render/ACGRender";
import { ResGetTools } from "../../render/sysTools/utils/ResGetTools";
import { RTTool } from "../../render/sysTools/utils/RTTool";
import { SendMsgTools } from "../../render/sysTools/utils/SendMsgTools";
import { LoginInfo } from "../business/LoginInfo";
import { PlatForm } from "../business/PlatForm";
import { postLoggedSrv, querySrvList } from "../business/serverList";
import type { ServerList, ServerRecord } from "../business/servers";
import { endLogin } from "../endLogin";
import { LoginEvent } from "../events/LoginEvent";
import { ageNotice } from "./ageNotice";
import { fitSize } from "./fitSize";
import { NoticeBoard } from "./NoticeBoard";
import { showPageSettings } from "./pageSettings";
import { ServerSelector } from "./ServerSelector";
import { SrvItem } from "./SrvItem";

/**
 * The size that names start from; fitSize only lowers it. A name 280 wide in a room of 200 gets
 * floor(28 * 200 / 280) = 20.
 */
const NAME_SIZE = 28;

/** The last screen before the game: the player sees his server, may choose another one, and starts. */
export class TokenLoginView extends Container {
  /** The servers that the login asked for last. */
  static loginHis: ServerList = { data: [], pagenum: 1, total: 0 };

  static readonly querySrvList = querySrvList;
  static readonly postLoggedSrv = postLoggedSrv;

  /** Where the device remembers that the account has accepted the agreement. */
  static get agreeID(): string {
    // Built anew at each access, so the key follows the account: "me" gives login.checkAgree.me.
    return `login.checkAgree.${LoginInfo.qid}`;
  }

  /**
   * The import is for the type only, so the class must have been registered under this name
   * before.
   */
  private readonly _ui = create(findClass("preUI.denglu2UI") as new () => denglu2UI);
  private readonly _selector: ServerSelector;
  private readonly _notices: NoticeBoard;
  /**
   * Undefined when the login brought no servers; checkLoginSrv then asks for a choice.
   */
  private _curSrv?: ServerRecord;

  constructor(private readonly _isDebug: boolean) {
    super();
    // The selector gets the list that loginHis holds now; another list assigned later does not
    // reach it.
    this._selector = new ServerSelector(this._ui, TokenLoginView.loginHis, server => this.changeSrv(server));
    this._notices = new NoticeBoard(this._ui);
  }

  setUp(): void {
    this.addChild(this._ui);
    this.showParts();
    this.showAgreement();
    this._selector.setUp();
    if (!GameArgs.has("hideNotice")) this._notices.setUp();
    // The first server of the list is the default. An empty list gives undefined, which changeSrv
    // accepts.
    this.changeSrv(TokenLoginView.loginHis.data[0]);
    this._ui.on("click", this, this.clicked);
    stage.on("resize", this, this.fitStage);
    // The event tells only of later changes, so the first fit is made by hand.
    this.fitStage();
  }

  private fitStage(): void {
    this._ui.height = stage.height;
  }

  // ---- what there is to see

  /** The platform and the page's settings decide what the screen offers. */
  private showParts(): void {
    const ui = this._ui;
    showPageSettings(ui);
    // Without a background picture from the page, an animation takes its place as soon as the
    // game-play code can play it.
    if (!GameArgs.has("loginBg")) ACGRender.whenGamePlay(() => this.moveBackground());
    ui.inputSrvID.visible = this._isDebug;
    ui.btnNotice.visible = !GameArgs.has("hideNotice");
    ui.imgAgeTips.visible = PlatForm.curPF !== PlatForm.QMJ_HW;
    ui.btnHome.visible = PfApi.getMe().showAppHome;
    ui.btnLogOut.visible = PfApi.getMe().showLogout;
  }

  private moveBackground(): void {
    // The callback may come after the screen was disposed of, when there is no background left to
    // play on.
    if (!this.destroyed) ResGetTools.playSkEffect(this._ui.imgBg, "login", "idle", true);
  }

  /** Makes a server the one on which the player starts. */
  changeSrv(server?: ServerRecord): void {
    // Set before the check, so that undefined clears the choice, though the old name stays on the
    // screen.
    this._curSrv = server;
    if (!server) return;
    const { labName, imgNew } = this._ui;
    labName.text = SrvItem.getSrvName(server);
    // Measured from NAME_SIZE and not from the current size, so a short name after a long one gets
    // the full size back.
    labName.fontSize = fitSize(labName.text, labName.width, NAME_SIZE);
    imgNew.skin = SrvItem.getSrvStateRes(server);
  }

  // ---- the agreement

  private get needsAgreement(): boolean {
    return Global.CVER === Global.CVER_QMJ_HC || GameArgs.has("showAgree");
  }

  private showAgreement(): void {
    const { boxAgreement, cAgree, labAgreement } = this._ui;
    boxAgreement.visible = this.needsAgreement;
    if (!this.needsAgreement) return;
    // Only the presence of the mark counts, not its value.
    cAgree.selected = storage.get(TokenLoginView.agreeID) !== undefined;
    // The key comes back to openAgreement when the link is tapped. It serves there as the title
    // and as the name of the page setting, so it differs from the visible text.
    const link = (text: string, key: string): string => RTTool.linkStr(text, key, 0, "#fdf5c4");
    const links = [link("游戏用户协议", "用户协议"), link("游戏隐私政策", "隐私政策")];
    labAgreement.html = `我已详细阅读并同意${links.join("和")}`;
    labAgreement.on("link", this, this.openAgreement);
  }

  /** Shows one of the two texts behind the links. The page's settings know under its name where it is. */
  private openAgreement(name: string): void {
    const show = (text: string): void => {
      // The answer is plain text for a label that shows html: "a b", a line break and "c" become
      // "a&nbsp;b<br/>c". It may also come after the screen is gone.
      if (!this.destroyed) this.showText(name, text.replaceAll(" ", "&nbsp;").replace(/\r?\n/g, "<br/>"));
    };
    const fail = (): void => SendMsgTools.message("获取协议内容失败，请稍后再试");
    const url = `${LoginInfo.cp_pfAPIHost}/getInfo/getGlasa.php`;
    // Encoding keeps an address with its own "&" or "=" in the single field url. Nothing waits for
    // the promise, since the result arrives through show or fail.
    void SimAPI.sendURLRequest(url, `url=${encodeURIComponent(GameArgs.text(name) ?? "")}`, "text", show, fail, "post");
  }

  private showText(title: string, html: string): void {
    const { boxAgeTip, labAgeTitle, labAgeTip, pAgeTip } = this._ui;
    labAgeTitle.text = title;
    labAgeTip.html = html;
    // The box is shared by the age notice and both agreements, so the last text may have left it
    // scrolled down.
    pAgeTip.scrollTo(0);
    boxAgeTip.visible = true;
  }

  private closeText(): void {
    this._ui.labAgeTip.html = "";
    this._ui.boxAgeTip.visible = false;
  }

  // ---- clicks

  private clicked({ target }: ClickEvent): void {
    const { _ui: ui, _selector: selector, _notices: notices } = this;
    // Targets are compared by identity; a click on anything else in the ui does nothing.
    switch (target) {
      case ui.btnEnterGame:
        return this.checkLoginSrv();
      case ui.labSelectOthers:
        return selector.open();
      case ui.btnCurrent:
        return selector.showKnown();
      case ui.btnRec:
        return selector.showRecommended();
      case ui.btnCloseSelector:
      case ui.imgCloseSelector:
        return selector.close();
      case ui.btnNotice:
        return notices.open();
      case ui.btnCloseNotice:
      case ui.btnConfirmNotice:
      case ui.imgCloseNotice:
        return notices.close();
      case ui.imgAgeTips:
        return this.showText("适龄提示", ageNotice);
      case ui.btnCloseAgeTip:
      case ui.imgAgeTipsBg:
        return this.closeText();
      case ui.btnLogOut:
        return PfApi.getMe().sdkLogOut();
      case ui.btnHome:
        return PfApi.getMe().go2AppHome();
    }
  }

  /** Starts the game on the chosen server, unless something speaks against it. */
  private checkLoginSrv(): void {
    const server = this._curSrv;
    if (!server) return SendMsgTools.message("请先选择服务器再登录");
    if (this.needsAgreement) {
      if (!this._ui.cAgree.selected)
        return SendMsgTools.message("请勾选开始游戏按钮下方的用户协议和隐私政策，即可进入游戏");
      // Stored before the server's state is checked, so the acceptance is kept even if the start
      // is then refused.
      storage.set(TokenLoginView.agreeID, "1");
    }
    // The state is a set of bits. A server that has both bits is told as under maintenance,
    // because this check comes first.
    if (server.state & SrvItem.MAINTAIN) return endLogin("服务器维护中，开服时间请关注游戏公告或官网通知");
    if (server.state & SrvItem.OFF) return endLogin("服务器已关闭，请关注游戏公告或官网通知");
    // Empty or non-numeric input gives NaN and so 0, while "12a" gives 12. It is set before the
    // event, so that listeners find it.
    LoginInfo.debugSrvID = Number.parseInt(this._ui.inputSrvID.text, 10) || 0;
    this.event(LoginEvent.LOGIN_CLICK, server);
  }

  /** Takes the screen away for good. */
  dispose(): void {
    // The stage outlives the view, and a listener left there would call fitStage on a destroyed
    // ui.
    stage.off("resize", this);
    this.offAll();
    this.destroy();
  }
}
