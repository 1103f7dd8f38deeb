import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDate, formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { askUnlessTold } from "#sys/exchange";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { guildwarUI } from "#ui/guildwarUI";
import { LimitFunPanel } from "../../funEntrance/LimitFunPanel";
import { LoopEffect } from "../../grid/LoopEffect";
import { ItemTool } from "../../item/ItemTool";
import { hearing, ManagerBase } from "../../ManagerBase";
import { enter } from "../../Others/enter";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { ClanCmd } from "../ClanCmd";
import { MyClanData } from "../MyClanData";
import { CBStageTpl } from "../tpl/CBStageTpl";
import { ClanBattleTpl } from "../tpl/ClanBattleTpl";
import { OnlineActTpl } from "../tpl/OnlineActTpl";
import { CBChlgRcdPanel } from "./CBChlgRcdPanel";
import { CBFieldBoxPanel } from "./CBFieldBoxPanel";
import { CBInfoType } from "./CBInfoType";
import { CBMatchPanel } from "./CBMatchPanel";
import { CBRankManager } from "./CBRankManager";
import { CBTargetPanel } from "./CBTargetPanel";
import { CBTopListPanel } from "./CBTopListPanel";
import { CBTopRwdPanel } from "./CBTopRwdPanel";
import "./ClanBattleField";
import { ClanBattleCmd } from "./ClanBattleCmd";
import "./ClanWarTrophiesManager";
import { showWhenOpen } from "../../funcOpen/locks";
import { isFightTime, tellNextFights } from "./fightTime";

export type CBStage = RowIn<"mydb_guildPiecewise_tbl">;
type Summary = netData.stReturnClanBattleUI;

const RULES = 1020;
/** Milliseconds between two looks at the season's clock. */
const PACE = 3000;
/** The last day is told by a second that still belongs to it. */
const LAST_DAY = 11;
/** From this many victories in a row on they are told. */
const STREAK = 2;
const REWARD = 106;

/** The guild war: how the own guild stands in the league, against whom it fights, and the ways to all that belongs to it. */
export class ClanBattleManager extends ManagerBase<guildwarUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;

  /** What the server has told last; nothing before that, and without a guild. */
  private _sumInfo?: Summary;
  private _lastChlgRwds: readonly netData.stBaseItemInfo[] = [];
  /** The player has asked for the box himself. */
  private _click = false;
  /** The dot is lit. */
  private _show = false;
  private _boxWaits = false;
  /** Guilds fight although it isn't their time by this device's clock, as for players abroad. */
  private _fightsElsewhere = false;
  /** The war is listed among the plays that run now. */
  private _restTTip = false;
  /** What stands for the guild's stage, and the light behind it. */
  private _emblem!: LoopEffect;
  private _background!: LoopEffect;

  constructor() {
    super(guildwarUI, undefined, "guildWar.json");
  }

  protected override readonly hears = hearing({
    [SERVER_READY]: () => this.reqUIInfo(CBInfoType.SUMMARY),
    [ClanBattleCmd.RET_SUMMARY_INFO]: info => this.updateSumInfo(info),
    [ClanBattleCmd.RET_BATTLE_INFO]: field => {
      SendMsgTools.msgByOper(ClanBattleCmd.RET_BATTLE_INFO, field.cantType);
      if (!field.cantType && !hasLeft()) CBMatchPanel.getMe().showMatchInfo(field);
    },
    [ClanBattleCmd.RET_CHLG]: ({ prizes, fightresult }) => {
      if (fightresult) SysRef.clanBattleField.endUnseen(this._lastChlgRwds);
      this._lastChlgRwds = prizes;
      if (!fightresult) return;
      SysRef.combatChlgManager.handleChlgCombat(fightresult);
      // one challenge less is left
      askUnlessTold(ClanBattleCmd.RET_SUMMARY_INFO, () => this.reqUIInfo(CBInfoType.SUMMARY));
    },
    [ClanBattleCmd.UPDATE_BF_RWD]: box => this.updateBox(box),
    // there is one thing for each
    [ClanBattleCmd.RET_GET_BF_RWD]: () => this.tellBox(false),
    [ClanCmd.RET_EXITED]: () => this.leave(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_guildPiecewise_tbl", CBStageTpl);
    this.registerTplParser("mydb_guildWar_tbl_utf8", ClanBattleTpl);
    this.registerTplParser("mydb_huodong_tbl", OnlineActTpl);
    // there is no box to look at
    SendMsgTools.addOperMsgHandler(ClanBattleCmd.RET_CODE, () => {
      this._click = false;
    });
  }

  /** Asks for one of the war's screens. */
  reqUIInfo(eType: number, tarPosVal = 0, tarClanName = "", recordType = 0): void {
    this.sendRpcNotice(ClanBattleCmd.REQ_UI_INFO, { eType, tarPosVal, tarClanName, recordType, nParm1: tarPosVal });
  }

  // ---- for the other screens

  get sumInfo(): Summary | undefined {
    return this._sumInfo;
  }

  /** What the last challenge has brought. */
  get lastChlgRwds(): readonly netData.stBaseItemInfo[] {
    return this._lastChlgRwds;
  }

  /** How many challenges a player has in a match, and how many are left. */
  get maxChlgT(): number {
    return QueryTools.getConstant(constants.GUILD_WAR_CHALLENGES);
  }
  get restChlgT(): number {
    return this.maxChlgT - (this._sumInfo?.battleVal ?? 0);
  }

  /** All stages, the lowest first. */
  get stageTplArr(): readonly CBStage[] {
    return TplTable.getTbl("mydb_guildPiecewise_tbl").getTplUnits();
  }

  /** The stage of a score; one that none has belongs to the first. */
  getStageOfScore(score: number): CBStage {
    const stages = this.stageTplArr;
    return stages.find(({ scoreSec: [least, most] }) => least <= score && score <= most) ?? stages[0];
  }

  get myStageTpl(): CBStage {
    return this.getStageOfScore(this._sumInfo?.dwVal ?? 0);
  }

  // ---- what the server tells

  private updateSumInfo(info: Summary): void {
    if (!this._sumInfo) timer.loop(PACE, this, this.updateRestT);
    this._sumInfo = info;
    this._fightsElsewhere = info.bOpen && !isFightTime(world.data.srvSysSec);
    this.renderPanel();
    this.updateRestT();
    this.rdVis = info.bOpen ? this.restChlgT > 0 : this._boxWaits;
  }

  private updateBox(box: netData.stReturnClanBattleDropPrize): void {
    // whoever looks at the box needs no dot
    this.tellBox(!this._click && box.dropIndex !== 0);
    this._click = false;
    if (!box.num) CBFieldBoxPanel.getMe().closeMe();
    else if (this._ui && !hasLeft()) CBFieldBoxPanel.getMe().showBox(box);
  }

  private tellBox(waits: boolean): void {
    this.rdVis = this._boxWaits = waits;
    RDBinder.sendTip(this, RDType.CLAN_BATTLE_RWD, this._show);
  }

  /** Something waits: challenges during the fights, else a box. */
  private set rdVis(waits: boolean) {
    this._show = waits && SysRef.funcopenManager.sysAvailable(FunID.CLAN_BATTLE);
    for (const dot of [RDType.CLAN_BATTLE, RDType.CLAN, RDType.HOME]) RDBinder.sendTip(this, dot, this._show);
  }

  /** The player has no guild any more. */
  private leave(): void {
    timer.clear(this, this.updateRestT);
    this._sumInfo = undefined;
    this.tellBox(false);
    this.setRestTTip(false);
    const places = [CBTargetPanel, CBChlgRcdPanel, CBMatchPanel, CBFieldBoxPanel];
    const lists = [CBRankManager, CBTopListPanel, CBTopRwdPanel];
    for (const panel of [...places, ...lists].map(panel => panel.getMe())) if (panel.isOpen) panel.closeMe();
    for (const panel of [SysRef.clanWarTrophies, this]) if (panel?.isOpen) panel.closeMe();
  }

  // ---- the season's clock

  private updateRestT(): void {
    const { nSeasonBegin, nSeasonEnd } = this._sumInfo!;
    const now = world.data.srvSysSec;
    const left = nSeasonBegin <= now && now < nSeasonEnd ? nSeasonEnd - now : 0;
    const isTime = isFightTime(now);
    this.setRestTTip(left > 0 && isTime);
    if (!this._ui) return;
    this.showSeason(this._sumInfo!, left);
    const isFighting = isTime || this._fightsElsewhere;
    this._ui.btnEnterBF.gray = !isFighting;
    this._ui.btnEnterBF.label = isFighting ? "进入战场" : tellNextFights(now);
  }

  private showSeason(info: Summary, left: number): void {
    const { labCurSeason, labCurFoe, labSeasonT, labRestT } = this._ui;
    const { nSeason, bMatch, szDstClanName, nSeasonBegin, nSeasonEnd } = info;
    labCurSeason.text = left ? `第${nSeason}赛季` : "新赛季准备中";
    labCurFoe.text = left && bMatch ? szDstClanName || "轮空" : "尚未匹配";
    const days = [nSeasonBegin, nSeasonEnd - LAST_DAY].map(time => formatDate(time, "[yy].[momo].[dd]"));
    labSeasonT.text = days.join("-");
    labRestT.text = left ? `（距离赛季结算剩余${tellRest(left)}）` : "（新赛季尚未开始）";
  }

  /** Keeps the entrance of plays that run now up to date. */
  private setRestTTip(show: boolean): void {
    if (show === this._restTTip) return;
    this._restTTip = show;
    LimitFunPanel.getMe().setVis(show, this, FunID.CLAN_BATTLE);
  }

  // ---- the page

  override beforeOpen(): boolean {
    if (MyClanData.ClanName) return SysRef.funcopenManager.panelCanOpen(FunID.CLAN_BATTLE);
    SysRef.clanManager.openMe();
    return false;
  }

  override initPanel(): void {
    const { boxStageEff, imgTipRwd } = this._ui;
    RDBinder.bindRD(imgTipRwd, RDType.CLAN_BATTLE_RWD);
    this._background = new LoopEffect(boxStageEff);
    this._emblem = new LoopEffect(boxStageEff);
  }

  override afterOpen(): void {
    this.reqUIInfo(CBInfoType.SUMMARY);
    showWhenOpen(this._ui.btnWarTrophies, FunID.CLANTREASURY);
  }

  private renderPanel(): void {
    const { _ui: ui, _sumInfo: info } = this;
    if (!ui || !info) return;
    const stage = this.myStageTpl;
    this._background.play(stage.bgEff);
    this._emblem.play(stage.fgEff);
    ui.imgStageName.resID = stage.nameRes;
    ui.labClanName.text = MyClanData.ClanName;
    ui.labBattleCnt.text = `${info.nNum}场`;
    ui.labScore.text = info.dwVal;
    ui.labSucRate.text = info.nNum ? `${((100 * info.nWin) / info.nNum).toFixed(1)}%` : "暂无";
    ui.labCurSucState.text = info.nWins >= STREAK ? `${info.nWins}连胜` : "无";
    ui.labRank.text = info.rankId || "未上榜";
    this.showNext(info.dwVal, this.stageTplArr[this.stageTplArr.indexOf(stage) + 1]);
  }

  /** The way to the next stage, and what that brings. */
  private showNext(score: number, next?: CBStage): void {
    const { boxNextStageInfo, labMaxStageTip, labNextScore, prgNextStage, listNextStageRwd: list } = this._ui;
    boxNextStageInfo.visible = next !== undefined;
    labMaxStageTip.text = next ? `下一段位：${next.name}` : "当前已达最高段位";
    if (!next) return;
    const [least] = next.scoreSec;
    labNextScore.text = `${score}/${least}`;
    prgNextStage.value = Math.min(1, score / least);
    list.array = ItemTool.splitAsItems(next.seasonRwd);
    list.width = list.array.length * (REWARD + list.spaceX) - list.spaceX;
  }

  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnBFRwd: () => this.askForBox(),
    btnTopList: () => CBTopListPanel.getMe().openMe(),
    btnTopRwd: () => CBTopRwdPanel.getMe().openMe(),
    btnRankList: () => CBRankManager.getMe().openMe(),
    btnWarTrophies: () => enter(SysRef.clanWarTrophies, trophies => trophies.openMe()),
    btnEnterBF: () => {
      this.reqUIInfo(CBInfoType.BATTLE);
      SysRef.clanBattleField.checkFinishChlg();
    },
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
  }

  private askForBox(): void {
    if (this._sumInfo?.bOpen) return SendMsgTools.message("家族战进行中无法打开战场宝箱");
    this._click = true;
    this.rdVis = false;
    this.reqUIInfo(CBInfoType.BF_RWD);
  }
}

const tellRest = (left: number): string =>
  formatDuration(left, left >= inSeconds.day ? "[day]天" : left >= inSeconds.hour ? "[h]小时" : "[m]分钟[s]秒");

provideManager("clanBattleManager", ClanBattleManager);
