/*
 * Keeps the client's picture of the championship and passes it on to the page, the side screens
 * and the entrance on the home screen. Each MSG_INFO is stored, restarts the countdown of the
 * phase if the contest runs, and redraws the page; when that countdown ends, the screens of pairs
 * close and fresh data is asked for, so the cycle feeds itself. A second countdown runs to the
 * next opening and decides when the entrance is seen. Whether the contest runs depends on two
 * sources at once: the stage the server told and the hours in the activity table.
 */
import { world } from "#client/game/acg/logic/world";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { TimerServer } from "#client/game/acg/render/sysTools/utils/timer/TimerServer";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readInts } from "#client/game/resource/format/lists";
import { formatDuration, inMs, inSeconds, onDayOf } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { hasLeft } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { kuafuguanjunsaiUI } from "#ui/kuafuguanjunsaiUI";
import { CardFormatType } from "../card/format/CardFormatType";
import { BarrageManager } from "../chapionship/BarrageManager";
import { tellOfContest } from "../chapionship/ContestNotice";
import { openWord } from "../chapionship/words";
import { ChatType } from "../chat/ChatType";
import { OnlineActTpl } from "../clan/tpl/OnlineActTpl";
import { LimitFunPanel } from "../funEntrance/LimitFunPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { countDown, fromNow, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { StringTpl } from "../Others/tpl/StringTpl";
import { CsChapionCmd } from "./CsChapionCmd";
import "./CsChapionField";
import { CsChapionOpen } from "./CsChapionOpen";
import { CsChapionOperType } from "./CsChapionOperType";
import { CsChapionQuiz } from "./CsChapionQuiz";
import { CsChapionRacePanel } from "./CsChapionRacePanel";
import { CsChapionRank } from "./CsChapionRank";
import { CsChapionRecord } from "./CsChapionRecord";
import { CsChapionReport } from "./CsChapionReport";
import { CsChapionTop } from "./CsChapionTop";
import { CsChapionTop64 } from "./CsChapionTop64";
import { CsChapionTpl } from "./CsChapionTpl";
import { CsChpionBarrage } from "./CsChpionBarrage";
import { CsPeriodType } from "./CsPeriodType";

/** Its row among the contests that servers hold together. */
const ROW = 2;
const RULES = 1155;
const SHOP = [1, 14] as const;
/** Texts: whether he takes part, and what each stage is about. */
const [RISE, STAGES] = [1153, 1154];
/**
 * Stands in labTip until showRound puts the text of the stage in its place.
 */
const HINT = "注：跨服天梯排名前256名的玩家自动参与";
const FIGHT = 3;
/**
 * The itemid of a tip that announces the opening; with another one, or with no news at all, the
 * tip is taken to be about bets.
 */
const OPENED = 1;

/** The times of a contest. */
interface Calendar {
  /**
   * Compared with Date.getDay(), so 0 is Sunday.
   */
  openDay: number;
  openHour: number;
  openMin: number;
  /**
   * The end is exclusive: with 21:30 the last minute that counts is 21:29.
   */
  overHour: number;
  overMin: number;
  /** The contest is held from the day after this one of the server on. */
  srvDay: number;
}

/** The championship across servers: how far it has come, and the ways to all that belongs to it. */
export class CsChapionManager extends ManagerBase<kuafuguanjunsaiUI> {
  protected override readonly rules = RULES;
  /**
   * Undefined until the first MSG_INFO; the data getter then hands out an empty object.
   */
  private _data?: netData.stReturnCrsChampionMainUI;
  /**
   * Outlives the closing of the page, so the next opening shows or hides comments as the player
   * last chose.
   */
  private _hideBarrage = false;
  /** The entrance on the home screen is asked for. */
  private _show = false;
  /** What counts down to the end of a phase, and to the next opening, also while the page is closed. */
  private readonly _timer = {};
  /**
   * A handle of its own, so that stopping the countdown to the opening leaves that of the phase
   * alone.
   */
  private readonly _openTimer = {};
  /**
   * True while the countdown to the opening runs. It keeps calculateOpenTime from starting a
   * second one, and keeps updateInfo from hiding an entrance that time4Open has already shown.
   */
  private _isAwaiting = false;

  constructor() {
    super(kuafuguanjunsaiUI, "kuafuguanjunsai", "chapionship.json");
  }

  /**
   * Answers that only bring up a screen are dropped once hasLeft() holds. MSG_INFO is still taken,
   * because stage and countdowns must stay current, and updateQuiz makes the check itself after it
   * has told of new coins.
   */
  protected override readonly hears = hearing({
    [CsChapionCmd.MSG_INFO]: info => this.updateInfo(info),
    [CsChapionCmd.MSG_RECORD]: ({ infos }) => !hasLeft() && CsChapionReport.getMe().showPanel(infos),
    [CsChapionCmd.MSG_TOP]: podium => !hasLeft() && CsChapionTop.getMe().showPanel(podium),
    [CsChapionCmd.MSG_RACE]: race => !hasLeft() && this.updateRace(race),
    [CsChapionCmd.MSG_QUIZ]: offer => this.updateQuiz(offer),
    [CsChapionCmd.QUIZ_RECORD]: bets => !hasLeft() && CsChapionRecord.getMe().openPanel(bets),
    [CsChapionCmd.MSG_RANK]: ranking => !hasLeft() && CsChapionRank.getMe().showPanel(ranking),
    [CsChapionCmd.MSG_OPEN_TIP]: ({ _info: news }) => this.announce(news?.itemid === OPENED),
    // before that the server hasn't told its time
    [UINotice.FUNC_CONDITION_INITED]: () => this.calculateOpenTime(),
    [DAY_CHANGED]: () => this.calculateOpenTime(),
  });

  override initManager(): void {
    // The ranking and the notice of the opening read the prizes from this table, while _openInfo
    // reads the calendar from the other.
    this.registerTplParser("mydb_kuaguanjiangli_tbl_utf8", CsChapionTpl);
    this.registerTplParser("mydb_huodong_tbl", OnlineActTpl);
  }

  /** Asks for one of the screens. */
  ask(nType: number, nParm1?: number, nParm2?: number): void {
    // What the two numbers mean depends on the type: REQ_VEDIO, for one, takes the number of a
    // pair. The answer comes as a message of its own and is handled in hears.
    this.sendRpcNotice(CsChapionCmd.REQ_OPER, { nType, nParm1, nParm2 });
  }

  // ---- what the server tells

  private updateInfo(info: netData.stReturnCrsChampionMainUI): void {
    this._data = info;
    // Has to follow the assignment above, since it judges by the new stage whether the contest
    // runs or is over.
    this.calculateOpenTime();
    // a server that is a little late tells when it begins
    const isLate = this.fighting && info.actstage === CsPeriodType.WAIT && info.timeval > 0;
    if (this.chapionOpen || isLate)
      countDown(
        this._timer,
        fromNow(info.timeval),
        left => this.timeListener(left),
        () => this.endPhase(),
      );
    // before the next opening its countdown says when the entrance is seen
    if (this.chapionOpen || !this._isAwaiting) this.setLimitVis(this.chapionOpen, 0);
    this.refreshRound();
  }

  private updateRace(race: netData.stReturnCrsChampionBattleCell): void {
    if (race.briefinginfo) CsChapionRacePanel.getMe().showInfo(race);
    else SendMsgTools.message("当前没有对战");
  }

  private updateQuiz(offer: netData.stReturnCrsChampionGuessInfo): void {
    // Comes before the check below, so the player hears of new coins even when no screen may open
    // any more.
    if (offer.nNewResVal) SendMsgTools.message("获得60冠军竞猜币");
    if (hasLeft()) return;
    // An offer without a pair, or with 0 as its number, means that there is nothing to bet on.
    if (offer.briefinginfo?.battleTmpId) CsChapionQuiz.getMe().showPanel(offer);
    else SendMsgTools.message("当前没有竞猜");
  }

  // ---- when it runs

  private get _openInfo(): Calendar | undefined {
    const row = QueryTools.findTpl(ROW, "mydb_huodong_tbl");
    if (!row) return undefined;
    // The first entry holds five numbers in this order: 6, 20, 0, 21, 30 stands for Saturday from
    // 20:00 to 21:30.
    const [openDay, openHour, openMin, overHour, overMin] = readInts(row.openTime[0]);
    return { openDay, openHour, openMin, overHour, overMin, srvDay: row.openDay };
  }

  get data(): Partial<netData.stReturnCrsChampionMainUI> {
    // The empty object lets callers destructure before the first message; each field is then
    // undefined.
    return this._data ?? {};
  }

  /** The server is old enough for it. */
  get funcOpen(): boolean {
    // Strictly greater: with srvDay 7 the contest is there from day 8 on. Without a row the limit
    // is infinite and the answer is no.
    return world.data.openSrvDay > (this._openInfo?.srvDay ?? Number.POSITIVE_INFINITY);
  }

  /** Its hours of the week. */
  private get fighting(): boolean {
    const { _openInfo: calendar } = this;
    const date = new Date(world.data.srvSysSec * inMs.second);
    if (!calendar || date.getDay() !== calendar.openDay) return false;
    // Minutes since midnight: 20:30 gives 1230, which lies between 1200 for 20:00 and 1290 for
    // 21:30. The window has to lie within one day, as an end below the start would match no
    // minute.
    const minute = date.getHours() * 60 + date.getMinutes();
    const { openHour, openMin, overHour, overMin } = calendar;
    return minute >= openHour * 60 + openMin && minute < overHour * 60 + overMin;
  }

  /** Whether the championship runs. */
  get chapionOpen(): boolean {
    const { actstage = CsPeriodType.WAIT } = this.data;
    // The comparison relies on the numeric order of the stages from TRIAL to TOP_8. The hours
    // count as well, so a stage left over from the last message doesn't keep the contest running
    // past its end.
    return actstage >= CsPeriodType.TRIAL && actstage <= CsPeriodType.TOP_8 && this.fighting;
  }

  /** Counts down to the next opening, unless it runs. */
  private calculateOpenTime(): void {
    const { _openInfo: calendar } = this;
    // Called on each MSG_INFO and at each change of day, so it must do nothing while a countdown
    // is under way.
    if (!calendar || this.chapionOpen || this._isAwaiting) return;
    const { openDay, openHour } = calendar;
    const { srvSysSec } = world.data;
    // In seconds, like srvSysSec; getLeftTime is divided because it counts in milliseconds.
    const opening = TimerServer.getLeftTime(openDay, openHour) / inMs.second;
    // it may be over before its hours are
    const isDue = this.fighting && this.data.actstage !== CsPeriodType.OVER;
    // after it the next one is a week away
    const left =
      opening > 0 || isDue ? opening : onDayOf(srvSysSec, inSeconds.week + openHour * inSeconds.hour) - srvSysSec;
    // When the contest is due and its hour has passed, left is zero or negative: no countdown
    // starts, and the line at the end shows the entrance at once.
    if (left > 0) {
      this._isAwaiting = true;
      countDown(
        this._openTimer,
        fromNow(left),
        seconds => this.time4Open(seconds),
        () => {
          // Has to be reset before the answer comes, or updateInfo could neither hide the entrance
          // nor start the countdown to the week after.
          this._isAwaiting = false;
          this.ask(CsChapionOperType.REQ_UI);
        },
      );
    }
    // Shown on the strength of the calendar alone, even if the server hasn't told a running stage
    // yet.
    if (isDue) this.setLimitVis(true, 0);
  }

  private time4Open(left: number): void {
    // The server may open before the countdown is through. The flag is then reset here, in place
    // of the callback for the end.
    if (this.chapionOpen) {
      stopCountDown(this._openTimer);
      this._isAwaiting = false;
    } else if (left && this.isOpen) this._ui.labTime.text = formatDuration(left, "[hour]:[mm]:[ss]");
    // The entrance appears during the last day before the opening. This runs at each tick, and
    // setLimitVis lets only the first change through.
    this.setLimitVis(left < inSeconds.day, left);
  }

  /** Shows or hides the entrance on the home screen; 0 for a championship that runs. */
  private setLimitVis(show: boolean, left: number): void {
    // Only a change of visibility reaches the panel, so the time it gets is the one worked out at
    // that change.
    if (show === this._show) return;
    this._show = show;
    // A countdown is handed over as the server time at which it ends, in seconds; 0 stays 0 and
    // means no countdown.
    LimitFunPanel.getMe().setVis(show, this, FunID.CS_CHAPION, left ? world.data.srvSysSec + left : 0);
  }

  private announce(isOpening: boolean): void {
    // The tip can arrive before the client knows of the new stage, so that is asked for first.
    if (!this.chapionOpen && this.funcOpen) this.ask(CsChapionOperType.REQ_UI);
    if (this.isOpen || SysRef.csChapionField.isOpen) return;
    // The check sits in the callback, so it uses the stage known when the notice is due and not
    // the one at the time of the tip.
    tellOfContest(() => this.chapionOpen && CsChapionOpen.getMe().showMe(isOpening));
  }

  // ---- comments

  /** The player doesn't want to see comments. */
  get hideBarrage(): boolean {
    return this._hideBarrage;
  }
  set hideBarrage(value: boolean) {
    // Needs the built page, since the button is changed directly; the button itself is the way
    // here.
    this._hideBarrage = value;
    this._ui.btnNoBarr.gray = value;
    BarrageManager.getMe().showByCmder(this, !value);
    SendMsgTools.message(value ? "已关闭弹幕" : "已开启弹幕");
  }

  private checkSendBarrage(): void {
    // Without a row in the chat table there is no limit. With a limit of 3, level 2 is refused and
    // level 3 may write.
    const level = QueryTools.findTpl(ChatType.BULLET, "mydb_Config_Chat_tbl")?.reqVip ?? 0;
    if (!this.chapionOpen) SendMsgTools.message("活动未开启");
    else if (MyLogicData.VipLev < level) SendMsgTools.message(`vip${level}及以上玩家才可以发送弹幕`);
    else CsChpionBarrage.getMe().showType(ChatType.BULLET);
  }

  // ---- the page

  override beforeOpen(): boolean {
    // One more than srvDay, in step with the strict comparison in funcOpen: 7 in the table reads
    // as day 8 here.
    if (!this.funcOpen) SendMsgTools.message(`开服第${(this._openInfo?.srvDay ?? 0) + 1}天开启`);
    return this.funcOpen;
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.csManager);
  }

  override afterOpen(): void {
    // Draws what is already known at once; the answer to the request below redraws it through
    // updateInfo.
    this.refreshRound();
    this.ask(CsChapionOperType.REQ_UI);
    BarrageManager.getMe().showByCmder(this, !this._hideBarrage);
  }

  override afterClose(): void {
    // Goes past the setter, so the player's choice stays as it is and no message appears.
    BarrageManager.getMe().showByCmder(this, false);
  }

  private refreshRound(): void {
    // Messages arrive whether or not the page has been built.
    if (!this._ui) return;
    const { _ui: ui, _data: data, chapionOpen: isRunning } = this;
    // Without data both buttons are locked, and showRound releases them once a running contest is
    // known.
    if (!data) ui.btnQuiz.disabled = ui.btnMyRace.disabled = true;
    ui.img0.skin = openWord(isRunning);
    ui.labTip.text = HINT;
    ui.imgOpen.visible = !isRunning;
    ui.boxInfo.visible = isRunning;
    // Tabs count from 0 and stages from 1: in stage 2 only img2 is marked, and outside the contest
    // none is.
    [ui.img1, ui.img2, ui.img3].forEach((tab, index) => {
      tab.skin = CsPeriodType.getTabPeriod(index + 1, isRunning && data?.actstage === index + 1);
    });
    if (data && isRunning) this.showRound(data);
  }

  private showRound({ canbattle, actstage, roundval, roundstage }: netData.stReturnCrsChampionMainUI): void {
    const { _ui: ui } = this;
    ui.btnQuiz.disabled = ui.btnMyRace.disabled = false;
    // The first text is for players who take part, the second for the others.
    ui.labRise.text = StringTpl.getTexts(RISE)[canbattle ? 0 : 1] + CsPeriodType.getRoundDesc(actstage);
    ui.imgRound.skin = CsPeriodType.getRacePeriod(actstage);
    // A round of 0 is drawn as the first one.
    ui.imgGrade.skin = CsPeriodType.getRoundPeriod(roundval || 1);
    ui.imgRoundpPriod.skin = CsPeriodType.getSubPeriod(roundstage);
    ui.labTip.text = StringTpl.getTexts(STAGES)[actstage];
  }

  /** Whoever looks at a pair sees the time too and, while pairs fight, its battle as soon as there is a record. */
  private timeListener(left: number): void {
    const text = formatDuration(left, "[hh]:[mm]:[ss]");
    if (this._ui) this._ui.labTime.text = text;
    const part = this._data?.roundstage ?? 0;
    // At zero the pair screens are left alone, because endPhase closes them.
    if (!left) return;
    for (const panel of [CsChapionRacePanel.getMe(), CsChapionQuiz.getMe()]) {
      if (!panel.isOpen) continue;
      panel.view.labTime.text = text;
      panel.view.labRoundPeriod.text = CsPeriodType.getRoundPeriodDesc(part);
      // Called at each tick. The panels remember the fight they played last, so it starts only
      // once.
      if (part === FIGHT) panel.autoEnterFight();
    }
  }

  private endPhase(): void {
    CsChapionRacePanel.getMe().closeMe();
    CsChapionQuiz.getMe().closeMe();
    const { actstage } = this.data;
    // After the last stage, or after waiting for a late server, the next opening may have to be
    // counted down to. In other stages the answer to the request below starts the next countdown
    // by itself.
    if (actstage === CsPeriodType.TOP_8 || actstage === CsPeriodType.WAIT) this.calculateOpenTime();
    this.ask(CsChapionOperType.REQ_UI);
  }

  /**
   * The keys are the names of the controls on the page; mouse_click ignores a click on a control
   * that has no entry.
   */
  private readonly _buttons: { readonly [name: string]: () => void } = {
    btnShop: () => SysRef.shopManager.openByType(...SHOP),
    btnMyRace: () => this.ask(CsChapionOperType.REQ_RACE),
    btnDazen: () => this.ask(CsChapionOperType.REQ_TOP),
    btnRecord: () => this.ask(CsChapionOperType.REQ_LOG),
    btnTop: () => CsChapionTop64.getMe().openMe(),
    btnRank: () => this.ask(CsChapionOperType.REQ_RANK),
    btnFormat: () => SysRef.cardFormatManager.openID(CardFormatType.CS_CHAPION),
    btnQuiz: () => this.ask(CsChapionOperType.REC_QUIZ),
    btnBarrage: () => this.checkSendBarrage(),
    btnNoBarr: () => {
      this.hideBarrage = !this._hideBarrage;
    },
  };

  override mouse_click({ target }: ClickEvent): void {
    this._buttons[target.name]?.();
  }
}

// Makes the manager reachable as SysRef.csChapion, which the other screens of the championship use
// to ask and to check whether it runs.
provideManager("csChapion", CsChapionManager);
