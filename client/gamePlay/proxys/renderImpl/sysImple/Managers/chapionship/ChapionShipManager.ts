/*
 * Keeps what the server last told about the championship and shows it on the main page, whose
 * buttons lead to the other windows. Notices come in through hears, are stored and then drawn. The
 * methods that draw the page return at once while it is closed, and afterOpen calls them again, so
 * what was told meanwhile still appears. Two requests leave a mark for their answer: _wantsPodium
 * for the ranking and operType for the record of a fight. The entrance on the home screen is
 * looked after separately by checkEntrance.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { dayAfter, formatDate, formatDuration, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { guanjunsaiUI } from "#ui/guanjunsaiUI";
import "../arena/PvpParent";
import { CardFormatType } from "../card/format/CardFormatType";
import { ChatType } from "../chat/ChatType";
import { CombatStatisticsPanel } from "../combat/statistics/CombatStatisticsPanel";
import { CsChpionBarrage } from "../csChapion/CsChpionBarrage";
import { LimitFunPanel } from "../funEntrance/LimitFunPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { tellAtHome } from "../Others/atHome";
import { countDown, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { StringTpl } from "../Others/tpl/StringTpl";
import { BarrageChild } from "./BarrageChild";
import "./ChapionQuizPanel";
import "./ChapionRacePanel";
import { ChapionReportPanel } from "./ChapionReportPanel";
import { ChapionRwdPanel } from "./ChapionRwdPanel";
import { ChapionShipCmd } from "./ChapionShipCmd";
import "./ChapionShipField";
import { ChapionOpenPanel } from "./ChapionOpenPanel";
import { ChapionShipTpl } from "./ChapionShipTpl";
import { ChapionTop3Panel } from "./ChapionTop3Panel";
import "./ChapionTop32Panel";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { ChapionTopPanel } from "./ChapionTopPanel";
import { tellOfContest } from "./ContestNotice";
import { PeriodType } from "./PeriodType";
import { RaceInfoType } from "./RaceInfoType";
import { openWord } from "./words";

const RULES = 23;
const SHOP = [1, 2] as const;
/** Texts: whether he takes part, and what each stage is about. */
const [RISE, STAGES] = [1122, 1123];
const HINT = "注：竞技场排名前128名的玩家自动参与";
/** The entrance on the home screen shows so long before the opening; it is looked for this often. */
const AHEAD = inSeconds.day;
const PERIOD = 3000;
const CLOCK = "[hourhour]:[mm]:[ss]";
/** The days of a season. */
const SEASON = 7;
const BETTING = 1;

/** The championship of the server: how far it has come, and the ways to all that belongs to it. */
export class ChapionShipManager extends ManagerBase<guanjunsaiUI> {
  protected override readonly rules = RULES;
  private _data?: netData.pbClPeriodTrans;
  private _chapionState?: netData.pbClNoticeOpenInfo;
  /**
   * Holds the newest notice of each type. learnResults later writes into these same objects.
   */
  private readonly _raceInfo: Record<number, netData.pbClNoticeVersusInfo> = {};
  private _mobaiInfo: Partial<netData.pbCLQueryMobai> = {};
  private _hideBarrage = false;
  private _comments: readonly { desc: string }[] = [];
  /** The next ranking is wanted for the podium. */
  private _wantsPodium = false;
  /** What the next record of a fight is wanted for: 0 to play it, 1 for its statistics. */
  operType = 0;

  constructor() {
    super(guanjunsaiUI, "guanjunsai", "chapionship.json");
  }

  protected override readonly hears = hearing({
    [ChapionShipCmd.MSG_CHAPION_PHASE]: phase => this.learnPhase(phase),
    [ChapionShipCmd.MSG_CHAPION_OPEN]: state => this.learnOpening(state),
    [ChapionShipCmd.MSG_CHAPION_CHANGE]: race => {
      this._raceInfo[race.noticetype] = race;
      // The mark is set before the refresh below, so that the quiz panel already finds it when it
      // draws.
      if (race.noticetype === RaceInfoType.QUIZ) SysRef.chapionQuizPanel.newFight = true;
      this.refreshOthers();
    },
    [ChapionShipCmd.MSG_FIGHT_RESULT]: ({ results }) => this.learnResults(results),
    [ChapionShipCmd.MSG_CHAPION_RECORD]: answer => this.showFight(answer),
    [ChapionShipCmd.MSG_RANK]: ({ starttime, topthree }) => {
      // Without a start time nothing is announced. The time is part of the key, which gives the
      // champions of each start a key of their own.
      if (starttime) tellAtHome(`champions${starttime}`, () => ChapionTopPanel.getMe().showPanel(topthree, starttime));
    },
    [ChapionShipCmd.MSG_CHAPION_RANK]: ranking => {
      // The ranking screen asks with the same message, so the podium opens only if it was wanted.
      // The wish ends with the answer even when the page is closed, and cannot open the podium
      // later.
      if (this._wantsPodium && this.isOpen) ChapionTop3Panel.getMe().showPanel(ranking);
      this._wantsPodium = false;
    },
    [ChapionShipCmd.MSG_MOBAI]: worships => {
      this._mobaiInfo = worships;
      if (ChapionTop3Panel.getMe().isOpen) ChapionTop3Panel.getMe().showPanel(undefined, true);
      if (worships.errcode) SendMsgTools.msgByOper(ChapionShipCmd.MSG_MOBAI, worships.errcode);
    },
    // An answer that comes after the player has left the page opens nothing.
    [ChapionShipCmd.MSG_REPORT]: ({ infos }) => this.isOpen && ChapionReportPanel.getMe().showPanel(infos),
    [ChapionShipCmd.MSG_BARRAGE]: ({ barrages }) => {
      this._comments = barrages.map(({ content }) => ({ desc: content }));
    },
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkEntrance(),
    [DAY_CHANGED]: () => this.showSeason(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_guanjunsaijiangli_tbl_utf8", ChapionShipTpl);
    this.standOnTab(SysRef.pvpParent, "tabPvp", 1, "boxContain");
  }

  // ---- what others ask

  /** How far it has come, as it was told last. */
  get data(): netData.pbClPeriodTrans | undefined {
    return this._data;
  }
  get chapionState(): netData.pbClNoticeOpenInfo | undefined {
    return this._chapionState;
  }
  /** The matches that concern the player, by `RaceInfoType`. */
  get raceInfo(): Readonly<Record<number, netData.pbClNoticeVersusInfo | undefined>> {
    return this._raceInfo;
  }
  get mobaiInfo(): Partial<netData.pbCLQueryMobai> {
    return this._mobaiInfo;
  }
  get ui(): guanjunsaiUI | undefined {
    return this._ui;
  }

  /** The player doesn't want to see comments. */
  get hideBarrage(): boolean {
    return this._hideBarrage;
  }
  /**
   * Besides keeping the choice, this dims the button, shows or hides the comments and tells the
   * player. It needs the page to be built, as it changes a button on it.
   */
  set hideBarrage(value: boolean) {
    this._hideBarrage = value;
    this._ui.btnNoBarr.gray = value;
    BarrageChild.getMe().showByCmder(this, !value);
    SendMsgTools.message(value ? "已关闭弹幕" : "已开启弹幕");
  }

  /** Asks for a fight: 0 plays it, 1 shows its statistics. */
  askFight(fightid: number, operType = 0): void {
    // The request carries only the id of the fight, so its purpose waits here until showFight
    // reads it.
    this.operType = operType;
    this.sendRpcNotice(ChapionShipCmd.MSG_CHAPION_RECORD, { fightid });
  }

  // ---- what the server tells

  private learnPhase(phase: netData.pbClPeriodTrans): void {
    this._data = phase;
    // The condition is handed over as a function and reads _data anew when it is called, since the
    // betting may be over by then.
    if (phase.roundperiod === BETTING)
      tellOfContest(() => this._data?.roundperiod === BETTING && ChapionOpenPanel.getMe().showMe(false));
    this.showRound();
    this.refreshOthers();
  }

  private learnOpening(state: netData.pbClNoticeOpenInfo): void {
    // Stored first, because the refreshes and checkEntrance below all read it.
    this._chapionState = state;
    this.refreshOthers();
    this.showRound();
    if (state.open) {
      // The bracket has no ui until it has been built, and then there is nothing to hide.
      const { ui } = SysRef.chapionTop32Panel;
      if (ui) ui.boxTop.visible = false;
      tellOfContest(() => Boolean(this._chapionState?.open) && ChapionOpenPanel.getMe().showMe(true));
    }
    this.checkEntrance();
  }

  private learnResults(results: readonly netData.pbClFightResultSingle[]): void {
    if (!this._data) return;
    const own = this._raceInfo[RaceInfoType.JOIN] ?? this._raceInfo[RaceInfoType.LAST];
    // The results are written into the stored matches themselves, so whoever reads them at the
    // refresh below sees the winner. Each result is matched by fightid against the player's own
    // match and the one offered for betting; those of other fights change neither.
    for (const { fightid, winside, roundnum } of results)
      for (const race of [own, this._raceInfo[RaceInfoType.QUIZ]])
        if (race?.versusInfo?.fightid === fightid) Object.assign(race.versusInfo, { winside, roundnum });
    SysRef.chapionQuizPanel.refreshLastInfo(results);
    this.refreshOthers();
    this.showRound();
  }

  private showFight({ errcode, fightrecord }: netData.pbClQueryFightRecord): void {
    const { operType } = this;
    // Reset before anything can return, so a failed request for statistics does not decide how the
    // next record is used.
    this.operType = 0;
    SendMsgTools.msgByOper(ChapionShipCmd.MSG_CHAPION_RECORD, errcode);
    // A refused request, or an answer for a player who has left, ends here; below this line
    // fightrecord is taken to be present.
    if (errcode || hasLeft()) return;
    if (operType) CombatStatisticsPanel.getMe().showStatistics(fightrecord!);
    else SysRef.othersManager.replay({ fightrecord });
  }

  private refreshOthers(): void {
    SysRef.chapionRacePanel.refreshPanel();
    SysRef.chapionQuizPanel.refreshPanel();
  }

  // ---- the entrance on the home screen

  /** None while it runs: the server may tell next week's by then. */
  private get nextOpening(): number {
    const { open, nextopentime = 0 } = this._chapionState ?? {};
    return open ? 0 : nextopentime;
  }

  /** The entrance stands there while the championship runs, and a day before. */
  private checkEntrance(): void {
    // Notices lead here as well as the timer. Clearing the waiting call first keeps one check
    // pending instead of several.
    timer.clear(this, this.checkEntrance);
    const { nextOpening: next } = this;
    // Both times are in seconds. With a day of 86400, an opening 90000 seconds away is not near
    // yet, one 80000 seconds away is. A next of 0 means that no opening is ahead.
    const isNear = next > 0 && next - world.data.srvSysSec <= AHEAD;
    const isSeen = Boolean(this._chapionState?.open) || isNear;
    LimitFunPanel.getMe().setVis(isSeen, this, FunID.CHAPIONSHIP, next);
    // Checks go on only until the entrance is seen; after that the next notice about the opening
    // brings control back here.
    if (!isSeen) timer.once(PERIOD, this, this.checkEntrance);
    this.showOpening();
  }

  // ---- the page

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.CHAPIONSHIP);
  }

  override initPanel(): void {
    // Comments may be told before the page is built, so those that are already there are started
    // now.
    if (this._comments.length) BarrageChild.getMe().start(this._comments);
  }

  override preOpen(): void {
    // The page stands inside a tab of the arena's parent window and takes its height from there
    // before it opens.
    this._ui.height = SysRef.pvpParent.view.height;
  }

  override afterOpen(): void {
    BarrageChild.getMe().showByCmder(this, !this._hideBarrage);
    this.showOpening();
    this.showRound();
    this.showSeason();
  }

  override afterClose(): void {
    BarrageChild.getMe().showByCmder(this, false);
  }

  private showOpening(): void {
    if (!this.isOpen) return;
    const { imgOpen, boxInfo, img0 } = this._ui;
    const isAhead = this.nextOpening > world.data.srvSysSec;
    imgOpen.visible = isAhead;
    boxInfo.visible = !isAhead;
    img0.skin = openWord(Boolean(this._chapionState?.open));
    // labTime is shared with showRound, which counts to the next part of the round. The two never
    // compete: an opening lies ahead only while the championship is closed, and showRound counts
    // only while it is open.
    if (isAhead) this.countTo(this.nextOpening);
  }

  private countTo(end: number): void {
    const { labTime } = this._ui;
    // The label may still be counting to an earlier end, which must not go on writing into it.
    stopCountDown(labTime);
    // With nothing left the label goes empty instead of standing at zero.
    countDown(labTime, end, left => (left ? formatDuration(left, CLOCK) : ""));
  }

  private showRound(): void {
    if (!this.isOpen) return;
    const { _ui: ui, _data: data } = this;
    const isOpen = Boolean(this._chapionState?.open);
    for (const button of [ui.btnQuiz, ui.btnMyRace]) button.disabled = !data;
    ui.labTip.text = HINT;
    // Only the running stage is marked: with clperiod 1 it is the second picture, and while the
    // championship is closed it is none.
    [ui.img1, ui.img2, ui.img3].forEach((tab, stage) => {
      tab.skin = PeriodType.getTabPeriod(stage, isOpen && stage === data?.clperiod);
    });
    // Until a phase has been told, or while it is closed, the hint set above stays and the details
    // of the round are left as they were.
    if (!data || !isOpen) return;
    const { clperiod: stage, roundindex, roundperiod, nextroundperiodtime, isjoin } = data;
    this.countTo(nextroundperiodtime);
    // The first text is for a player who takes part, the second for one who doesn't.
    ui.labRise.text = StringTpl.getTexts(RISE)[isjoin ? 0 : 1] + PeriodType.getRoundDesc(stage);
    ui.imgRound.skin = PeriodType.getRacePeriod(stage);
    // roundindex counts from 0 and the pictures from 1, so roundindex 2 asks for picture 3.
    ui.imgGrade.skin = PeriodType.getRoundPeriod(roundindex + 1);
    ui.imgRoundpPriod.skin = PeriodType.getSubPeriod(roundperiod);
    ui.labTip.text = StringTpl.getTexts(STAGES)[stage];
  }

  private showSeason(): void {
    if (!this.isOpen) return;
    const { openSrvDay, openSrvSec } = world.data;
    // Server days count from 1, seasons from the opening day. On day 10, 9 / 7 rounds down to 1,
    // so first is 7 and the season covers the offsets 7 to 13, which are days 8 to 14. Day 7 still
    // gives 0 and belongs to the first season.
    const first = SEASON * Math.floor((openSrvDay - 1) / SEASON);
    const dates = [first, first + SEASON - 1].map(days => formatDate(dayAfter(openSrvSec, days), "[momo].[dd]"));
    this._ui.labTipTime.text = `赛季时间: ${dates.join("-")}`;
  }

  // ---- what the player does

  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    btnMyRace: () => {
      // whoever is out finds his last match, also after he has come back into the game
      if (this._raceInfo[RaceInfoType.JOIN] ?? this._raceInfo[RaceInfoType.LAST]) SysRef.chapionRacePanel.openMe();
      else SendMsgTools.message("您还没有对阵对手");
    },
    btnDazen: () => {
      // Set before the request, so that its answer opens the podium.
      this._wantsPodium = true;
      this.sendRpcNotice(ChapionShipCmd.MSG_CHAPION_RANK, {});
    },
    // This only asks; the window opens when the answer arrives.
    btnRecord: () => this.sendRpcNotice(ChapionShipCmd.MSG_REPORT),
    btnTop: () => SysRef.chapionTop32Panel.openMe(),
    btnRank: () => ChapionRwdPanel.getMe().openMe(),
    btnFormat: () => SysRef.cardFormatManager.openID(CardFormatType.CHAPION),
    btnQuiz: () => SysRef.chapionQuizPanel.openMe(),
    btnBarrage: () => this.comment(),
    btnNoBarr: () => {
      this.hideBarrage = !this._hideBarrage;
    },
  };

  override mouse_click({ target }: ClickEvent): void {
    // The keys of _buttons are the names of the buttons in the page, so a new button needs an
    // entry under its exact name. A click on something else finds no entry and does nothing.
    this._buttons[target.name]?.();
  }

  private comment(): void {
    // Without a row in the table the required level is 0, which keeps nobody out. The opening is
    // checked before the level, so a closed championship is the message that comes first.
    const level = QueryTools.findTpl(ChatType.BULLET, "mydb_Config_Chat_tbl")?.reqVip ?? 0;
    if (!this._chapionState?.open) SendMsgTools.message("活动未开启");
    else if (MyLogicData.VipLev < level) SendMsgTools.message(`vip${level}及以上玩家才可以发送弹幕`);
    else CsChpionBarrage.getMe().showType(ChatType.CHAPION_BULLET);
  }
}

// The name has to be the one under which the other classes reach the manager through SysRef.
provideManager("chapionShipManager", ChapionShipManager);
