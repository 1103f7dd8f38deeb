/*
 * Shows the guild's members and sends the rank changes, expulsions and departures chosen among
 * them. Opening asks for the list with REQ_CLAN_ALL_MASS; RET_CLAN_ALL_MASS brings it, _memInfo
 * keeps it and render draws it. Operations act on the member whose menu showOpt opened, read back
 * through _palData. Rank changes and expulsions alter nothing locally and ask for a new list,
 * while leaving disposes MyClanData at once.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { guild3UI } from "#ui/guild3UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { RowMenu } from "../Others/RowMenu";
import { single } from "../Others/single";
import { ClanApplyListPanel } from "./ClanApplyListPanel";
import { ClanCmd } from "./ClanCmd";
import { ClanJobType } from "./ClanJobType";
import { ClanJoinReqPanel } from "./ClanJoinReqPanel";
import { MyClanData } from "./MyClanData";

const { MASS, SUBMASTER, MASTER } = ClanJobType;

/** Where the operations stand beside their member, and the member count with and without the officers' buttons below it. */
const BESIDE = { x: 320, y: 50 };
const COUNT_Y = { officer: 860, member: 917 };

/** Seconds before one may give up a guild. */
const LOCKED = 5;

const plain = (text: string): string => RTTool.cStr(text, "#87655e");
const warning = (text: string): string => RTTool.cStr(text, "#bc3131");

/** The members of the guild, and what their leaders can do with them. */
export class ClanMemberPanel extends ManagerBase<guild3UI> {
  protected override readonly keepsOthers = true;

  private _memInfo?: netData.stCertSendMemberMsgRet;
  private _menu!: RowMenu<netData.simpleClanMember>;

  static readonly getMe = single(() => create(ClanMemberPanel, guild3UI, undefined, "guild.json"));

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLAN_ALL_MASS]: members => {
      // Kept even while the panel is closed, since ownRank and leave read it later.
      this._memInfo = members;
      if (this.isOpen) this.render(members);
    },
    // 30 members told against 29 listed ask for a new list, 30 against 30 don't. With no list yet
    // the comparison is with undefined and counts as outdated.
    [ClanCmd.RET_CLAN_INFO]: ({ nNowMember }) => this.renew(nNowMember !== this._memInfo?.msg.length),
    [ClanCmd.MSG_DATA_CHANGE]: ({ member }) => this.renew(member?.btClanPower !== this.ownRank),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.renew(true),
  });

  /** The members, as the server has told them last. */
  get memInfo(): netData.stCertSendMemberMsgRet | undefined {
    return this._memInfo;
  }

  get Ui(): guild3UI {
    return this._ui;
  }

  override initPanel(): void {
    RDBinder.bindRD(this._ui.imgTipApply, RDType.CLAN_APPLY);
    this._menu = new RowMenu(this._ui.imgOpt, this._ui.listMass, ({ onlyId }) => onlyId);
  }

  override afterOpen(): void {
    this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
  }

  override afterClose(): void {
    this._menu.close();
    this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
  }

  /** Asks for the members again when they aren't as they are shown. */
  private renew(isOutdated: boolean): void {
    if (this.isOpen && isOutdated) this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
  }

  private get ownRank(): number {
    // Read from the list last told and not from MyClanData, so that MSG_DATA_CHANGE is measured
    // against what is shown. Without a list, or without the player in it, he counts as MASS.
    return this._memInfo?.msg.find(({ onlyId }) => onlyId === world.data.OnlyId)?.power ?? MASS;
  }

  private render({ msg, secondMasterNum }: netData.stCertSendMemberMsgRet): void {
    const { btnLeave, labMemNum, labViceNum, listMass, btnApp, btnRecruit } = this._ui;
    const { maxViceNum } = SysRef.clanManager;
    const { ownRank: rank } = this;
    btnLeave.label = rank === MASTER ? "解散" : "退出";
    labMemNum.text = `人数:${msg.length}/${MyClanData.maxNum}`;
    labViceNum.text = `副族长:${secondMasterNum}/${maxViceNum}`;
    btnApp.visible = btnRecruit.visible = rank > MASS;
    labMemNum.y = btnApp.visible ? COUNT_Y.officer : COUNT_Y.member;
    // toSorted leaves the order in _memInfo alone. Online members come first, and rank decides
    // only between two of the same state: an offline one against an online other gives 1 - 0 = 1,
    // which puts the online one ahead whatever their ranks.
    const rows = msg.toSorted((one, other) => Number(other.online) - Number(one.online) || other.power - one.power);
    this._menu.follow(rows);
    // A menu still open is judged again by the new ranks, and closes if the player no longer
    // stands above its member.
    if (this._palData) this.offer(this._palData);
    listMass.array = rows;
  }

  // ---- operations on a member

  /** Whose operations are shown. */
  private get _palData(): netData.simpleClanMember | undefined {
    return this._menu.entry;
  }

  /** Shows beside a member's row what can be done with him. */
  showOpt(cell: Container, member: netData.simpleClanMember): void {
    const { imgOpt, listMass } = this._ui;
    // BESIDE is a point within the cell, carried through global coordinates into those of the
    // panel: a cell at (40, 300), unscaled, gives (360, 350).
    const { x, y } = this._ui.globalToLocal(cell.localToGlobal(BESIDE));
    imgOpt.pos(x, y);
    // indexOf compares by identity, so member has to be the very object in listMass.array. offer
    // comes afterwards because it may close the menu again.
    this._menu.open(member, listMass.array.indexOf(member));
    this.offer(member);
  }

  /** His rank and the player's own decide; both may change meanwhile. */
  private offer(member: netData.simpleClanMember): void {
    const { btnjob1, btnjob2, btnjob3 } = this._ui;
    const isMaster = MyClanData.ClanPower === MASTER;
    if (!MyClanData.isAbove(member)) return this._menu.close();
    // For a master facing a SUBMASTER only btnjob2 is disabled. An officer who isn't master gets
    // all three disabled, and btnfire is left as it is.
    btnjob1.disabled = !isMaster;
    btnjob2.disabled = !isMaster || member.power === SUBMASTER;
    btnjob3.disabled = !isMaster || member.power === MASS;
  }

  private setRank(btClanPower: number): void {
    this.sendRpcNotice(ClanCmd.REQ_ACCESS_DEF, { onlyId: this._palData!.onlyId, btClanPower });
    this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
  }

  private expel({ onlyId }: netData.simpleClanMember): void {
    const text = plain("被踢出后，该玩家将") + warning("失去家族") + plain(",是否继续?");
    // Holds onlyId from the click on, because mouse_click closes the menu without waiting for the
    // player's answer.
    const confirm = (): void => {
      this.sendRpcNotice(ClanCmd.REQ_DEL_MEMBER, { onlyId });
      this.sendRpcNotice(ClanCmd.REQ_CLAN_ALL_MASS);
    };
    MessageBox.showMsg(text, confirm, undefined, "踢出成员");
  }

  // ---- leaving

  private dissolve(): void {
    const question = `${plain(`是否解散家族【${MyClanData.ClanName}】？`)}<br/>`;
    const text = question + plain("解散后所有成员都将") + warning("失去家族") + plain(",请谨慎考虑");
    this.askToLeave(text, ClanCmd.REQ_DISPOSE);
  }

  private leave({ msgOutClanNum }: netData.stCertSendMemberMsgRet): void {
    // The constant is in seconds and the text names whole hours, rounded down: 88200 reads as 24.
    const hours = Math.floor(QueryTools.getConstant(constants.GUILD_WAIT) / inSeconds.hour);
    const rule = msgOutClanNum
      ? `(退出家族${hours}小时内无法加入和创建家族)`
      : `(首次退出家族可立即加入家族，${hours}小时内无法创建家族)`;
    this.askToLeave(`${plain(`是否确定退出家族【${MyClanData.ClanName}】？`)}<br/>${plain(rule)}`, ClanCmd.REQ_EXIT);
  }

  private askToLeave(text: string, request: typeof ClanCmd.REQ_EXIT | typeof ClanCmd.REQ_DISPOSE): void {
    const confirm = (): void => {
      // The departure goes out before the guild is asked for, so the answer can already reflect
      // it. An answer without a guild name makes ClanManager dispose MyClanData again; one with a
      // name fills it anew.
      this.sendRpcNotice(request);
      this.closeMe();
      SysRef.clanManager.closeMe();
      // should the server refuse, the answer brings the guild back
      this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
      MyClanData.dispose();
    };
    MessageBox.showMsg(text, confirm, undefined, "提示", "确 定", false, "取 消", "", false, LOCKED);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgOpt, btnApp, btnRecruit, btnLeave, btnjob1, btnjob2, btnjob3, btnfire } = this._ui;
    // For anyone but the master btnLeave does nothing until a list has come, as leave takes
    // msgOutClanNum from it.
    if (target === btnApp) ClanApplyListPanel.getMe().openMe();
    else if (target === btnRecruit) ClanJoinReqPanel.getMe().openMe();
    else if (target === btnLeave && MyClanData.ClanPower === MASTER) this.dissolve();
    else if (target === btnLeave && this._memInfo) this.leave(this._memInfo);
    else if (target === btnjob1) this.setRank(MASTER);
    else if (target === btnjob2) this.setRank(SUBMASTER);
    else if (target === btnjob3) this.setRank(MASS);
    else if (target === btnfire) this.expel(this._palData!);
    // Has to stay behind the branches above, since setRank and expel need the menu's entry. The
    // operation buttons close the menu too.
    if (target !== imgOpt && target.name !== "btnOper") this._menu.close();
  }
}
