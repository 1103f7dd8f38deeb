import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { BmpTools } from "#client/game/acg/render/sysTools/utils/BmpTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools, SILENT } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Drawing } from "#engine/Drawing";
import { EmClanRet } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { guild1UI } from "#ui/guild1UI";
import { found } from "../found";
import { showLock } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { PrivilegeType } from "../Others/PrivilegeType";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ClanApplyListPanel } from "./ClanApplyListPanel";
import { ClanCmd } from "./ClanCmd";
import { ClanJobType } from "./ClanJobType";
import { ClanJoinReqPanel } from "./ClanJoinReqPanel";
import { ClanListPanel } from "./ClanListPanel";
import { ClanMemberPanel } from "./ClanMemberPanel";
import { ClanRankPanel } from "./ClanRankPanel";
import { ClanRecruitPanel } from "./ClanRecruitPanel";
import { MyClanData } from "./MyClanData";
import { ClanLevelTpl } from "./tpl/ClanLevelTpl";
import { ClanTpl } from "./tpl/ClanTpl";
import { ClanWarWinTpl } from "./tpl/ClanWarWinTpl";

/** The guild's shelf in the shop. */
const SHOP = 1;
const SHELF = 4;

const { EC_CREATE_SUCC, EC_CREATE_WAIT, EC_NOT_CLAN_MEMBER, EC_CHANGE_POWER_SUCC, EC_CLANBOSS_OP, EC_SET_SUCC } =
  EmClanRet;
/** After these the guild's record is another one. */
const changes: readonly number[] = [EC_CHANGE_POWER_SUCC, EC_CLANBOSS_OP, EC_SET_SUCC];

/** Tells who has left a guild how many hours he has to wait. Servers that don't know them leave it to the usual text. */
function tellWait(hours = 0): symbol | undefined {
  if (!hours) return undefined;
  SendMsgTools.message(`退出家族不久，还需等待${hours}小时`);
  return SILENT;
}

/** The guild hall, from which one comes to all that members do together. It also hears what the server tells of the guild. */
export class ClanManager extends ManagerBase<guild1UI> {
  private _applyInfo: readonly netData.stInviteMsg[] = [];
  /** What has happened in the guild lately. */
  private _logs: readonly netData.stClanEvents2Player[] = [];
  /** The player has founded a guild that wasn't told yet: the hall opens with it. */
  private _isFounded = false;
  private _noticeExpend = true;
  private readonly _ring = new Drawing();

  constructor() {
    super(guild1UI, undefined, "guild.json");
  }

  protected override readonly hears = hearing({
    [ClanCmd.RET_CLAN_INFO]: clan => this.updateClanInfo(clan),
    [ClanCmd.RET_CLAN_LOG]: ({ msg }) => void (this._logs = msg),
    [ClanCmd.RET_EXITED]: () => MyClanData.dispose(),
    [ClanCmd.RET_CLAN_ALL_MASS]: ({ msg }) => void (MyClanData.members = msg),
    [ClanCmd.RET_CLAN_APPLY]: ({ msg }) => this.updateApplicants(msg),
    [ClanCmd.RET_CLAN_DEL_APPLY]: ({ onlyId }) => {
      const left = this._applyInfo.filter(({ onlyid }) => onlyid !== onlyId);
      if (left.length < this._applyInfo.length) this.updateApplicants(left);
    },
    [ClanCmd.MSG_PLAYER_GIVE_TIMES]: times => {
      MyClanData.GiveTime = times;
      this.checkTip();
    },
    [ClanCmd.MSG_DATA_CHANGE]: membership => {
      MyClanData.myData = membership;
      this.sendNotice(ClanCmd.CLAN_UPDATED, {});
      if (MyClanData.ClanPower === ClanJobType.MASS) this.updateApplicants([]);
      // what he may do follows from his rank
      if (this.isOpen && this.clanInfo) this.render(this.clanInfo);
    },
    // whoever was offline may have lost his guild meanwhile
    [SERVER_READY]: () =>
      MyClanData.ClanName !== "" &&
      askUnlessTold(ClanCmd.RET_CLAN_INFO, () => this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO)),
    // the guild's week may have ended
    [DAY_CHANGED]: () => this.isOpen && this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO),
    // these may open the guild, or bring more donations
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkTip(),
    [UINotice.VIP_LEV_CHANGE]: () => this.checkTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_clan_tbl_utf8", ClanTpl);
    this.registerTplParser("mydb_clanlevel_tbl", ClanLevelTpl);
    this.registerTplParser("mydb_guildWarWin_tbl", ClanWarWinTpl);
    SendMsgTools.addOperMsgHandler(ClanCmd.MSG_CODE, (_id, code, result) => {
      this.handleRet(code);
      return code === EC_CREATE_WAIT ? tellWait(result?.nParam1) : undefined;
    });
  }

  private handleRet(code: number): void {
    if (changes.includes(code)) this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    else if (code === EC_CREATE_SUCC) this.enterFounded();
    // he was expelled while nobody could tell him
    else if (code === EC_NOT_CLAN_MEMBER && MyClanData.ClanName) MyClanData.dispose();
  }

  private enterFounded(): void {
    this._isFounded = !MyClanData.CalnId;
    if (this._isFounded) this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    else if (!this.isOpen) this.openMe();
  }

  // ---- what the server tells

  private updateClanInfo(clan: netData.stCertSendClanMsgRet): void {
    if (!clan.Clandb?.szName) return MyClanData.dispose();
    const hadNone = !MyClanData.ClanName;
    MyClanData.ClanData = clan;
    if (hadNone) this.welcome();
    if (this.isOpen) this.render(clan);
    this.checkTip();
  }

  /** Whoever has founded a guild, or has joined one from their list or by a link in the chat, comes to the hall. */
  private welcome(): void {
    const way = [ClanListPanel.getMe(), SysRef.chatManager].find(({ isOpen }) => isOpen);
    if (!way && !this._isFounded) return;
    this._isFounded = false;
    way?.closeMe();
    this.openMe();
  }

  private updateApplicants(applicants: readonly netData.stInviteMsg[]): void {
    this._applyInfo = applicants;
    this.checkTip();
  }

  /** What waits for the player: donations that he can still make, and players who want to join. */
  private checkTip(): void {
    const isMember = SysRef.funcopenManager.sysAvailable(FunID.CLAN) && MyClanData.ClanName !== "";
    const given = MyClanData.GiveTime?.nTimes ?? 0;
    const canDonate = isMember && SysRef.othersManager.getVIPTimeByType(PrivilegeType.DONATE) > given;
    const isAsked = isMember && this._applyInfo.length > 0;
    RDBinder.sendTip(this, RDType.CLAN_DONATE, canDonate);
    RDBinder.sendTip(this, RDType.CLAN_APPLY, isAsked);
    for (const dot of [RDType.CLAN, RDType.HOME]) RDBinder.sendTip(this, dot, canDonate || isAsked);
  }

  // ---- for others

  /** The guild, as the hall shows it. */
  get clanInfo(): netData.stCertSendClanMsgRet | undefined {
    return MyClanData.ClanData;
  }

  /** How many vice-leaders a guild can have. */
  get maxViceNum(): number {
    return QueryTools.getConstant(constants.VICE_LEADERS);
  }

  /** What has happened in the guild lately, the newest first. */
  get logs(): readonly netData.stClanEvents2Player[] {
    return this._logs;
  }

  /** The player has no guild any more: what belongs to the hall closes with it. */
  closeAll(): void {
    this._applyInfo = [];
    this.checkTip();
    if (!this.isOpen) return;
    const others = [ClanRecruitPanel, ClanJoinReqPanel, ClanApplyListPanel, ClanMemberPanel, ClanRankPanel];
    for (const panel of [this, ...others.map(panel => panel.getMe()), found("ClanDefNoticePanel")?.getMe()])
      panel?.closeMe();
  }

  // ---- the hall

  override beforeOpen(): boolean {
    if (!SysRef.funcopenManager.panelCanOpen(FunID.CLAN)) return false;
    if (!MyClanData.CalnId) ClanListPanel.getMe().openMe();
    return MyClanData.CalnId !== 0;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    const dots: readonly [Container, number][] = [
      [ui.imgTipApply, RDType.CLAN_APPLY],
      [ui.imgTipSkill, RDType.CLAN_SKILL],
      [ui.imgTipBoss, RDType.CLAN_BOSS],
      [ui.imgTipRedBag, RDType.CLAN_RED_BAG],
      [ui.imgTipDonate, RDType.CLAN_DONATE],
      [ui.imgTipQuest, RDType.CLAN_TASK],
      [ui.imgTipCB, RDType.CLAN_BATTLE],
    ];
    for (const [image, dot] of dots) RDBinder.bindRD(image, dot);
    ui.imgProg.mask = ui.imgProg.addChild(this._ring);
    this.showNotice();
  }

  override afterOpen(): void {
    this.showLocks();
    this.render(this.clanInfo!);
    this.sendRpcNotice(ClanCmd.REQ_CLAN_INFO);
    this.sendRpcNotice(ClanCmd.REQ_CLAN_LOG);
  }

  private showLocks(): void {
    const { btnBoss, btnTreasury, btnClanBattle } = this._ui;
    showLock(btnBoss, FunID.CLAN_BOSS);
    showLock(btnTreasury, FunID.CLANTREASURY);
    showLock(btnClanBattle, FunID.CLAN_BATTLE);
  }

  private render({
    Clandb,
    masterName,
    nNowMember,
    nMaxMember,
    totalGuildtaskVal,
  }: netData.stCertSendClanMsgRet): void {
    const { labName, imgName, labMaster, labNum, labLev, labWeekContr, btnNotice } = this._ui;
    const { szName, dwLevel, szNotice, i64CurrentExp } = Clandb!;
    labName.text = szName;
    imgName.width = labName.textWidth + 50;
    labMaster.text = masterName;
    labNum.text = `${nNowMember}/${nMaxMember}`;
    labLev.text = dwLevel || "";
    labWeekContr.text = `本周总活跃：${totalGuildtaskVal}`;
    btnNotice.visible = MyClanData.ClanPower > ClanJobType.MASS;
    this.showFunds(i64CurrentExp, QueryTools.findTpl(dwLevel + 1, "mydb_clanlevel_tbl")?.money4up);
    this.writeNotice(szNotice);
  }

  private showFunds(funds: number, needed?: number): void {
    const { labFund, progExp, imgProg } = this._ui;
    const ratio = needed ? Math.min(1, funds / needed) : 1;
    labFund.text = needed ? `${funds}/${needed}` : funds;
    progExp.value = ratio;
    const radius = imgProg.width / 2;
    // the ring fills against the clock, from just right of the top
    const [angle, start] = ratio ? [10 + 270 * ratio, 265 - 270 * ratio] : [1, 0];
    BmpTools.drawSector(this._ring, radius, imgProg.height / 2, radius, angle, start, "#5b3518");
  }

  /** Leaders write what they like: it shows as it was typed. */
  private writeNotice(notice: string): void {
    const { htmlNotice, htmlNotice2 } = this._ui;
    const text = escapeMarkup(notice).replace(/\r?\n/g, "<br/>");
    htmlNotice.html = htmlNotice2.html = RTTool.cStr(text, "#493333");
    htmlNotice.height = htmlNotice.textHeight;
  }

  private showNotice(): void {
    const { btnExpend, imgNotice, boxNotice } = this._ui;
    btnExpend.rotation = this._noticeExpend ? 180 : 0;
    boxNotice.visible = this._noticeExpend;
    imgNotice.visible = !this._noticeExpend;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btnExpend) {
      this._noticeExpend = !this._noticeExpend;
      this.showNotice();
    } else if (target === ui.btnMember) ClanMemberPanel.getMe().openMe();
    else if (target === ui.btnList) ClanRankPanel.getMe().openMe();
    else if (target === ui.btnNotice) enter(found("ClanDefNoticePanel"), panel => panel.getMe().openMe());
    else if (target === ui.btnDonate) enter(found("ClanDonatePanel"), panel => panel.getMe().openMe());
    else if (target === ui.btnSkill) enter(SysRef.clanSkillManager, skills => skills.openMe());
    else if (target === ui.btnBoss) enter(SysRef.clanBossManager, boss => boss.openMe());
    else if (target === ui.btnQuest) enter(SysRef.clanTaskManager, tasks => tasks.openMe());
    else if (target === ui.btnRedBag) enter(SysRef.clanRedBagManager, packets => packets.openMe());
    else if (target === ui.btnClanBattle) enter(SysRef.clanBattleManager, war => war.openMe());
    else if (target === ui.btnTreasury) this.openTreasury();
    else if (target === ui.btnShop) enter(SysRef.shopManager, shop => shop.openByType(SHOP, SHELF));
  }

  /** The treasury is for those who have belonged to the guild for a while. */
  private openTreasury(): void {
    if (!SysRef.funcopenManager.panelCanOpen(FunID.CLANTREASURY)) return;
    // while that isn't told, the server decides
    const joined = MyClanData.myData?.member?.AddinTime ?? 0;
    if ((world.data.srvSysSec - joined) / inSeconds.day < QueryTools.getConstant(constants.TREASURY_DAYS))
      SendMsgTools.message("加入家族未满7天");
    else enter(SysRef.clanTreasury, treasury => treasury.openMe());
  }
}

provideManager("clanManager", ClanManager);
