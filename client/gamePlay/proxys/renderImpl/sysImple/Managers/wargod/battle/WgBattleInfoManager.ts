import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDate, formatDuration, inMs, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { Period, SEASON_DAYS, SubPeriod, stakedIn } from "#client/gamePlay/rules/warGodBattlefield";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { wushentanzhuUI } from "#ui/wushentanzhuUI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { tellOfContest } from "../../chapionship/ContestNotice";
import { LimitFunPanel } from "../../funEntrance/LimitFunPanel";
import { hearing, ManagerBase } from "../../ManagerBase";
import { countDown, stopCountDown } from "../../Others/countDown";
import { FunID } from "../../Others/FunID";
import type { Fight, MatchData } from "./matches";
import { WargodBattleCmd } from "./WargodBattleCmd";
import { WbBetInfoTip } from "./WbBetInfoTip";
import { WbBetOpenPanel } from "./WbBetOpenPanel";
import { WgBattleBetTip } from "./WgBattleBetTip";
import { WgBattleGroupTip } from "./WgBattleGroupTip";
import { WgBattleRecsTip } from "./WgBattleRecsTip";
import { WgBattleRecTip } from "./WgBattleRecTip";
import { WgBattleRwdTip } from "./WgBattleRwdTip";
import { WgBattleVsTip } from "./WgBattleVsTip";

const RULES = 1133;

/** What the list of bets shows of a match. */
type Brief = netData.pbWGFBetFightInfo;

/** A bet of the player, with its match. */
export interface PlacedBet {
  info: netData.pbWGFBetInfo;
  simple: Brief;
}

/** The signs of the battlefield groups. */
const GROUP_RES = ["ui/wushentan/tx_jrz.png", "ui/wushentan/tx_ywz.png", "ui/wushentan/tx_swz.png"];
/** The words of the stages. */
const PERIOD_RES = [
  "ui/wushentan/tx_xbs.png",
  "ui/wushentan/tx_xzs.png",
  "ui/wushentan/tx_tts.png",
  "ui/wushentan/tx_zjs.png",
  "ui/wushentan/tx_zzs.png",
];
const ROUND_RES = [
  "ui/wushentan/tx_d1.png",
  "ui/wushentan/tx_d2.png",
  "ui/wushentan/tx_d3.png",
  "ui/wushentan/tx_d4.png",
  "ui/wushentan/tx_d5.png",
  "ui/wushentan/tx_d6.png",
  "ui/wushentan/tx_d7.png",
];
/** When each stage begins, in seconds of the season. */
const STAGES = [
  constants.WAR_GOD_SELECTION,
  constants.WAR_GOD_GROUPS,
  constants.WAR_GOD_ELIMINATION,
  constants.WAR_GOD_FINALS,
  constants.WAR_GOD_SUPREME,
];
/** Two words need more room than one. */
const WIDE = 276;
const NARROW = 200;

/** The battlefield of the war gods: how far its season has come, the player's bets, and the ways to all that belongs to it. */
export class WgBattleInfoManager extends ManagerBase<wushentanzhuUI> {
  protected override readonly rules = RULES;
  private _beginTime = 0;
  private _ver = 0;
  private _period = 0;
  private readonly _stageInfo = new Map<number, netData.pbWGFFieldPeriodInfo>();
  private _betInfo: PlacedBet[] = [];
  /** Matches at which the player has looked, for his next bet. */
  private readonly _simpleCache = new Map<number, Brief>();
  /** What the player wants to see of his matches: all of them, or the present one. Nothing while he has asked for none. */
  private _recs?: boolean;

  constructor() {
    super(wushentanzhuUI, "wushentanzhu", "wushentan.json");
  }

  protected override readonly hears = hearing({
    [WargodBattleCmd.MSG_STAGE]: season => this.updateStageInfo(season),
    [WargodBattleCmd.REQ_BET]: bet => this.updateBet(bet),
    [WargodBattleCmd.MSG_BET_INFO]: ({ betinfos, simpleinfos }) => {
      this._betInfo = betinfos.map((info, index) => ({ info, simple: simpleinfos[index] }));
      WbBetInfoTip.getMe().refresh(this._betInfo);
    },
    [WargodBattleCmd.REQ_REC]: matches => this.showMatches(matches),
    [BASE_LOADED]: () => this.checkTime(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTime(),
    [SERVER_READY]: () => {
      // an answer that was on its way is lost
      this._recs = undefined;
    },
  });

  override initManager(): void {
    // there are no matches to look at
    SendMsgTools.addOperMsgHandler(WargodBattleCmd.REQ_REC, () => {
      this._recs = undefined;
    });
  }

  // ---- the season

  /** The season's number, from 1. */
  get ver(): number {
    return this._ver;
  }
  /** The main stage: odd from 3 on while one runs, even on the way to the next one; 0 without a season, and 12 at its end. */
  get period(): number {
    return this._period;
  }
  /** How long bets are taken at the beginning of a round, in seconds. */
  get preTime(): number {
    return QueryTools.getConstant(constants.WAR_GOD_BETTING);
  }

  /** The round of a battlefield group. */
  getRoundInfo(group: number): netData.pbWGFFieldPeriodInfo | undefined {
    return this._stageInfo.get(group);
  }

  private get _passed(): number {
    return world.data.srvSysSec - this._beginTime;
  }

  /** Milliseconds until the bets of the group stage are closed; below 0 afterwards. */
  getTimeXzs(): number {
    return inMs.second * (QueryTools.getConstant(constants.WAR_GOD_GROUPS) + this.preTime - this._passed);
  }

  updateStageInfo({ seasonstarttime, seasonver, period, singlefieldinfo }: netData.pbSyncWGFPeriodInfo): void {
    this._beginTime = seasonstarttime;
    // the rounds of the last season are over
    if (seasonver !== this._ver) this._stageInfo.clear();
    this._ver = seasonver;
    this._period = period;
    for (const round of singlefieldinfo) this._stageInfo.set(round.belongtype, round);
    if (this._ui) this.renderPanel();
    this.checkTime();
    SysRef.wgEntranMan.updateWgBattleEff();
  }

  /** What the season brings outside: its entrance on the home screen, and the news that bets are taken. */
  checkTime(): void {
    const { _period: period } = this;
    const selection = QueryTools.getConstant(constants.WAR_GOD_SELECTION);
    // at the login the season is known before the tables
    if (!selection) return;
    const isAhead = period > 0 && period < Period.SELECTION;
    const opening = isAhead ? this._beginTime + selection : 0;
    LimitFunPanel.getMe().setVis(period > 0 && period < Period.OVER, this, FunID.WARGOD, opening);
    if (this._isBetting && SysRef.funcopenManager.sysAvailable(FunID.WARGOD))
      tellOfContest(() => this._isBetting && WbBetOpenPanel.getMe().openMe());
  }

  private get _isBetting(): boolean {
    return this._period >= Period.GROUPS && this.getRoundInfo(0)?.subperiod === SubPeriod.BETTING;
  }

  // ---- words that are pictures

  /** The word of a stage while it runs. */
  getPeriod(period: number): string | undefined {
    return period % 2 ? PERIOD_RES[(period - Period.SELECTION) / 2] : undefined;
  }

  /** The number of a match's round, 0 in stages of one round. */
  getRound3({ period, belongElimiFightPos, belongFinalFigthPos }: Fight): number {
    if (period === Period.ELIMINATION) return Math.max(Math.floor(belongElimiFightPos / 2), 1);
    return period === Period.FINALS ? Math.max(belongFinalFigthPos, 1) : 0;
  }

  /** The word of a round; none for 0. */
  getRound2(round: number): string {
    return ROUND_RES[round - 1] ?? "";
  }

  /** The word of a match's round. */
  getRound(fight: Fight): string {
    return this.getRound2(this.getRound3(fight));
  }

  // ---- bets

  /** What a won bet brings, in ten-thousandths of the stake. */
  get succScale(): number {
    return QueryTools.getConstant(constants.WAR_GOD_RATE);
  }
  get maxBetRound(): number {
    return QueryTools.getConstant(constants.WAR_GOD_STAKES);
  }

  getTotalBet(period: number, round = -1): number {
    const bets = this._betInfo.map(({ info }) => info);
    return stakedIn(bets, period, round < 0 ? undefined : round);
  }

  /** The most that the player can still stake at once in a stage, or in a round of it. */
  getMaxBet(period: number, round = -1): number {
    return Math.min(
      this.maxBetRound - this.getTotalBet(period, round),
      QueryTools.getConstant(constants.WAR_GOD_STAKE),
    );
  }

  isBetted(fightId: number): boolean {
    return this._betInfo.some(({ info }) => info.fightid === fightId);
  }

  /** Remembers a match at which the player looks. */
  setSimple({ winside, info }: Pick<MatchData, "winside" | "info">): void {
    const [attacker, enemy] = info.playerinfos;
    this._simpleCache.set(info.fightid, {
      fightid: info.fightid,
      winside: winside < 0 ? 2 : winside,
      attackerheadid: attacker?.headid ?? 0,
      attackerheadframeid: attacker?.headframeid ?? 0,
      attackername: attacker?.playername ?? "",
      enemyheadid: enemy?.headid ?? 0,
      enemyheadframeid: enemy?.headframeid ?? 0,
      enemyname: enemy?.playername ?? "",
      recordid: [],
    });
  }

  openBetInfoTip(): void {
    WbBetInfoTip.getMe().open({ arr: this._betInfo });
  }

  private updateBet({ errcode, newbetinfo }: netData.pbWGFQueryBet): void {
    SendMsgTools.msgByOper(WargodBattleCmd.REQ_BET, errcode);
    if (errcode || !newbetinfo) return;
    WgBattleBetTip.getMe().closeMe();
    const simple = this._simpleCache.get(newbetinfo.fightid);
    if (simple) this._betInfo = [...this._betInfo, { info: newbetinfo, simple }];
    WgBattleVsTip.getMe().refresh();
  }

  // ---- the player's matches

  /** Asks for them; whatever was asked for first is shown. */
  private askMatches(all: boolean): void {
    if (this._recs !== undefined) return;
    this._recs = all;
    this.sendRpcNotice(WargodBattleCmd.REQ_REC, { playerOnlyId: world.data.OnlyId });
  }

  private showMatches(matches: netData.pbWGFQueryMyLog): void {
    const all = this._recs;
    this._recs = undefined;
    // he has gone elsewhere, or looks at something else by now
    if (all === undefined || !this.isOpen || !UIStage.getInstance().isInFront(this._ui)) return;
    const match = matches.fightinfos.at(-1);
    // he may have grown out of the group in which he fights
    if (match) this._ui.tabWb.selectedIndex = match.belongtype;
    if (all) WgBattleRecsTip.getMe().open(matches);
    else if (match) WgBattleRecTip.getMe().open(matches);
    else SendMsgTools.message("未找到对战消息");
  }

  private askCurrent(): void {
    if (this._period >= Period.GROUPS) this.askMatches(false);
    else SendMsgTools.message(this._period === Period.SELECTION ? "选拔赛进行中" : "暂无比赛");
  }

  // ---- the page

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.WARGOD);
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.wgEntranMan);
    this._ui.tabWb.selectHandler = () => this.renderGroup();
    this._ui.tabPeriod.mouseEnabled = false;
  }

  override afterOpen(): void {
    this.renderPanel();
    this._ui.tabWb.selectedIndex = this.ownGroup();
    this.renderGroup();
  }

  override afterClose(): void {
    this._recs = undefined;
  }

  /** The battlefield group of the player's level. */
  private ownGroup(): number {
    const level = MyLogicData.getLevel();
    let group = 0;
    for (const { levs } of TplTable.getTbl("mydb_wushentanfenzu_tbl").getTplUnits()) {
      const [least, most] = levs;
      if (level < least) continue;
      if (level <= most) break;
      group++;
    }
    return Math.min(group, GROUP_RES.length - 1);
  }

  private renderPanel(): void {
    const { _ui: ui, _period: period, _beginTime: begin } = this;
    const stage = Math.min(4, Math.max(0, Math.ceil((period - Period.SELECTION) / 2)));
    ui.tabPeriod.selectedIndex = stage;
    this.renderRound();
    this.renderTime(stage);
    ui.imgPeriod.skin = PERIOD_RES[stage];
    const row = QueryTools.findTpl(stage + 1, "mydb_wushentansaicheng_tbl");
    ui.htmlDesc.html = row ? StrTools.formatHTML(row.desc, "#fff3dc", 24) : "";
    const [from, to] = [begin, begin + SEASON_DAYS * inSeconds.day].map(time =>
      formatDate(time, "[momo]月[dd]日[hh]点"),
    );
    ui.labSeasonTime.text = `赛季时间:${from}-${to}`;
  }

  /** Whether the stage runs, or when it begins. */
  private renderTime(stage: number): void {
    const { labTime } = this._ui;
    const begin = this._beginTime + QueryTools.getConstant(STAGES[stage]);
    const isRunning = this._period >= Period.SELECTION && this._period % 2 === 1;
    stopCountDown(labTime);
    if (isRunning) labTime.text = "进行中";
    else if (begin <= world.data.srvSysSec) labTime.text = "已结束";
    else
      countDown(labTime, begin, left =>
        left ? formatDuration(left, left >= inSeconds.day ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]") : undefined,
      );
  }

  private renderGroup(): void {
    this._ui.imgGroup.skin = GROUP_RES[this._ui.tabWb.selectedIndex] ?? "";
    this.renderRound();
  }

  /** The round of the chosen group, and how long it is until its battles. */
  private renderRound(): void {
    const { labTime2, imgRound, boxStage, tabWb } = this._ui;
    const round = this.getRoundInfo(tabWb.selectedIndex);
    stopCountDown(labTime2);
    labTime2.text = "";
    imgRound.skin = round?.roundindex ? this.getRound2(round.roundindex) : "";
    boxStage.width = imgRound.skin ? WIDE : NARROW;
    const battle = round ? QueryTools.getConstant(constants.WAR_GOD_BATTLE) + round.roundstarttime : 0;
    if (battle > world.data.srvSysSec)
      countDown(labTime2, battle, left => {
        const clock = left >= inSeconds.hour ? "[hh]:[mm]:[ss]" : "[mm]:[ss]";
        return left ? `本轮比赛倒计时${formatDuration(left, clock)}` : "";
      });
  }

  private readonly _questions: { readonly [name: string]: () => void } = {
    btnDazen: () => this.askCurrent(),
    btnRecord: () => this.askMatches(true),
  };
  private readonly _windows: { readonly [name: string]: () => void } = {
    btnRank: () => WgBattleRwdTip.getMe().open({ bType: this._ui.tabWb.selectedIndex }),
    btnTop: () => WgBattleGroupTip.getMe().open({ group: this._ui.tabWb.selectedIndex, period: this._period }),
    btnFmt: () => SysRef.cardFormatManager.openID(CardFormatType.KINGS_ROAD),
  };

  override mouse_click({ target }: ClickEvent): void {
    this._questions[target.name]?.();
    const open = this._windows[target.name];
    if (!open) return;
    // the answer to an earlier question would open a second window
    this._recs = undefined;
    open();
  }
}

provideManager("wbInfoManager", WgBattleInfoManager);
