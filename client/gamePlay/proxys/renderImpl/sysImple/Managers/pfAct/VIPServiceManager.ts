/*
 * Holds two separate things: the player's perk state and the contacts of the customer service. A
 * perk sync replaces the whole state and is then announced with RWD_UPDATED, so that other
 * managers read it through the getters here. The contacts come over HTTP and the recharged sum
 * from the server, in either order; each arrival checks the service entrance again. A claim only
 * sends a request, and its effect shows with the next sync.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { buildSetting } from "#client/pf/buildSettings";
import { PfApi } from "#client/pf/PfApi";
import { SimAPI } from "#client/simAPI/SimAPI";
import { Framework } from "#client/vudra/framework/Framework";
import type { ClickEvent } from "#engine/ClickEvent";
import { mayBeLeftOut } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { wechat1UI } from "#ui/wechat1UI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { PFActCmd } from "./PFActCmd";
import { PFActTpl } from "./PFActTpl";
import { ZSHLManager } from "./ZSHLManager";

type PerkRow = TplRows["mydb_wechat_tbl"];

/** How the platform's service tells whom players can turn to. */
interface ServiceInfo {
  errCode: number;
  data?: {
    /** With the markup of table texts. */
    content: string;
    /** Accounts; "0" for none. */
    qq: string;
    wx: string;
    /** The address of a portrait. */
    img: string;
    /** So many yuan a player must have recharged. */
    amount: number;
  };
}

const RECHARGED = "9.10";
/** What a yuan brings. */
const INGOTS = 10;

/**
 * An empty text counts as no account, just like "0".
 */
const isAccount = (text: string): boolean => text !== "" && text !== "0";

/** Keeps which perks of the platform the player has claimed, and shows the customer service to those who have recharged much. */
export class VIPServiceManager extends ManagerBase<wechat1UI> {
  /**
   * By the key of the perk, which is the id of its table row; replaced whole with each sync.
   */
  private _rwdState = new Map<number, netData.stWechatGet>();
  private _actInfo?: netData.stWechatSync;
  private _serviceInfo?: ServiceInfo;
  private _rechargeInfo?: netData.stSendVipYB;

  protected override readonly hears = hearing({
    [SERVER_READY]: () => this.askContacts(),
    // Kept even when the contacts are not there yet, since checkEntrance runs again when they
    // come.
    [RECHARGED]: recharged => {
      this._rechargeInfo = recharged;
      this.checkEntrance();
    },
    [PFActCmd.RET_OPER]: ({ errcode }) => SendMsgTools.msgByOper(PFActCmd.RET_OPER, errcode),
    [PFActCmd.UPDATE_RWD]: info => this.update(info),
  });

  constructor() {
    super(wechat1UI);
  }

  override initManager(): void {
    mayBeLeftOut(PFActCmd.UPDATE_RWD);
    this.registerTplParser("mydb_wechat_tbl", PFActTpl);
    // Split before comparing, so that only whole ids match: "12" is not found in "123,45".
    const hasRechargePerks = buildSetting("perkApps").split(",").includes(LoginInfo.appID);
    // Called for its effect: getMe creates the manager, which from then on hears its own messages.
    if (hasRechargePerks || Framework.getInstance().isDebug) ZSHLManager.getMe();
  }

  // ---- perks

  private update(info: netData.stWechatSync): void {
    this._actInfo = info;
    // A perk missing from the new log counts as unclaimed again, and of two entries with one key
    // the later wins. Both fields must be set before RWD_UPDATED goes out, because ShareManager
    // reads them while it handles that.
    this._rwdState = new Map(info.log.map(state => [state.key, state]));
    ACGRender.proxy?.commandHandler(PFActCmd.RWD_UPDATED);
  }

  /** Claims a perk. */
  sendOper(row?: PerkRow, addtimes = 0): void {
    // Without a row both numbers are 0. A row with fun 4 and index 1 is sent as type 4, order 1;
    // the row's id is not sent.
    const { fun: type = 0, index: order = 0 } = row ?? {};
    this.sendRpcNotice(PFActCmd.REQ_OPER, { type, order, addtimes });
  }

  rwdState(id: number): netData.stWechatGet | undefined {
    return this._rwdState.get(id);
  }

  /**
   * A perk without an entry counts as not claimed.
   */
  rwdGot(id: number): boolean {
    return Boolean(this.rwdState(id)?.get);
  }

  /**
   * Tells only whether enough players came, not whether the reward is claimed: with 7 guests a
   * param of 5 passes and 10 doesn't. Callers leave out claimed rows themselves.
   */
  canGetShareRwd({ param }: PerkRow): boolean {
    return this.totalShareNum >= param;
  }

  /** How many players came by this one's invitations: today, and altogether. */
  get dailyShareNum(): number {
    // 0 until the first sync has come.
    return this._actInfo?.daytimes ?? 0;
  }

  get totalShareNum(): number {
    return this._actInfo?.alltimes ?? 0;
  }

  // ---- customer service

  private askContacts(): void {
    const { cp_pfAPIHost: host, channel: channelid, sid } = LoginInfo;
    const body = { cmd: "get_customservice", cver: Global.CVER, channelid, sid };
    const keep = (reply: ServiceInfo): void => {
      // A reply with an error replaces the earlier one as well, so the entrance closes when the
      // service stops answering with contacts.
      this._serviceInfo = reply;
      this.checkEntrance();
    };
    const service = `${host}/getInfo/getCustomService.php`;
    void SimAPI.sendURLRequest(service, JSON.stringify(body), "json", keep, undefined, "post");
  }

  private get contacts(): ServiceInfo["data"] {
    return this._serviceInfo?.errCode === 0 ? this._serviceInfo.data : undefined;
  }

  private checkEntrance(): void {
    const { contacts, _rechargeInfo: recharged } = this;
    // An amount of 100 needs 1000 ingots, and 999 are not enough. While either part is missing the
    // result is undefined, which keeps the entrance off.
    const isServed = contacts && recharged && recharged.nMoney >= INGOTS * contacts.amount;
    SysRef.actEntranceManager.setBtnState(BtnID.VIP_SERVICE, isServed, this);
  }

  override initPanel(): void {
    if (!this.contacts) return;
    const { content, qq, wx, img } = this.contacts;
    const { labDesc, imgPort, labQQ, labQQTitle, btnCopyQQ, labWX, labWXTitle, btnCopyWX } = this._ui;
    labDesc.html = StrTools.formatHTML(content);
    imgPort.skin = img;
    labQQ.text = qq;
    labWX.text = wx;
    // The labels are filled either way; an account of "0" or "" only hides its title and its copy
    // button.
    labQQTitle.visible = btnCopyQQ.visible = isAccount(qq);
    labWXTitle.visible = btnCopyWX.visible = isAccount(wx);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnCopyQQ, labQQ, btnCopyWX, labWX } = this._ui;
    // Copies what the label shows, so it relies on initPanel having filled it.
    if (target === btnCopyQQ) PfApi.getMe().copyStr(labQQ.text);
    else if (target === btnCopyWX) PfApi.getMe().copyStr(labWX.text);
  }
}

provideManager("vipServiceManager", VIPServiceManager);
