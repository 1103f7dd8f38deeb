/*
 * Keeps the player's standing on the ladder and runs its main page. Nearly every action goes to
 * the server through ask(); the answers come back through the hears table, which stores them in
 * private fields and redraws what depends on them. The page's widgets exist only once it has been
 * built, so the render methods return early without them, while fields and red dots are kept up to
 * date regardless. Opening the page draws the remembered state first and then asks for a fresh
 * one. The other ladder panels get their data from here as arguments and call back through
 * SysRef.ladderManager.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inMs, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { pbQueryTianTiFightRet } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { kuafujingjiUI } from "#ui/kuafujingjiUI";
import { CardFormatType } from "../card/format/CardFormatType";
import type { FightRecord } from "../combat/FightRecord";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { countDown, fromNow } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ShopType } from "../shop/ShopType";
import { LadderCmd } from "./LadderCmd";
import { LadderDazenPanel } from "./LadderDazenPanel";
import "./LadderField";
import { LadderRankPanel } from "./LadderRankPanel";
import { LadderReportPanel } from "./LadderReportPanel";
import { findLadderRobot, LadderRotTpl } from "./LadderRotTpl";
import { LadderRwdTpl } from "./LadderRwdTpl";
import { LadderTitleTpl } from "./LadderTitleTpl";
import { NoticeType } from "./NoticeType";
import { type Ranked, type Rival, readRanked, readRivals } from "./people";
import { placeText } from "./placeText";
import { RivalPartnerPanel } from "./RivalPartnerPanel";
import { tellSharedFight } from "./sharedFights";

const RULES = 1016;
const SHOP_TAB = 6;
/**
 * Kept in milliseconds, to be added to timer.now: five seconds.
 */
const REFRESH_PAUSE = 5 * inMs.second;
const OVER = "已结束";

const word = (text: string, color = "#87655e"): string => RTTool.cStr(text, color, 28);

/**
 * The counts that hold until the server sends the first ones. With them canBuy and canVote are
 * false, since 0 is not less than 0, while fightsLeft is the full daily allowance. The point field
 * is left out of the type because the score is kept in world.data.wealth, where myScore reads it.
 */
const nothing: Omit<netData.pbTiantiTimeUpdate, "point" | "gradetoprank"> = {
  votetime: 0,
  votemaxtime: 0,
  fighttime: 0,
  fightmaxtime: 0,
  fightbuytime: 0,
  fightbuymaxtime: 0,
};

/** The ladder on which the players of all servers stand: rivals, challenges, votes and the season. */
export class LadderManager extends ManagerBase<kuafujingjiUI> {
  protected override readonly rules = RULES;
  /** The player's place, from 0; -1 for none. */
  private _myRank = -1;
  /**
   * The order matters: the rival at index i belongs to the box at index i, for drawing as well as
   * for clicks.
   */
  private _targetsInfos: readonly Rival[] = [];
  private _rankInfos: readonly Ranked[] = [];
  /** The first three, as far as they are players. */
  private _dazenInfos: readonly netData.pbHeroInfo[] = [];
  private _myReports: readonly netData.pbTiantiRecords[] = [];
  private _dazenReports: readonly netData.pbTiantiRecords[] = [];
  /**
   * Replaced as a whole by count(), never changed in place, so the shared constant keeps its
   * zeros.
   */
  private _allCnt = nothing;
  /** His best place in the arena, from 1. */
  private _bestArenaRank = -1;
  /** The moment from which the player may ask for other rivals again. */
  private _cd4Refresh = 0;
  /** Somebody has attacked him, and he hasn't looked at that yet. */
  private _hasReport = false;

  /** The last challenge, until its fight and its result have been seen. */
  fightResult?: netData.pbQueryTianTiFightRet;

  constructor() {
    // The fields declared in this class, rules and hears among them, get their values only after
    // super() has returned, so the base constructor cannot see them yet.
    super(kuafujingjiUI);
  }

  /**
   * Messages of the server and local notices, each with its handler. The handlers are arrow
   * functions, so `this` stays the manager whoever calls them.
   */
  protected override readonly hears = hearing({
    [LadderCmd.RET_INFO]: info => this.learn(info),
    [LadderCmd.RET_CNT]: counts => this.count(counts),
    [LadderCmd.RET_CHA]: result => this.handleResult(result),
    [LadderCmd.RET_RECORD]: ({ records, rmbrecords }) => {
      this._myReports = records;
      this._dazenReports = rmbrecords;
      // The last argument only redraws the report panel if it is open; records that arrive on
      // their own never open it.
      LadderReportPanel.getMe().showMe(records, rmbrecords, true);
    },
    [LadderCmd.RET_RIVAL]: ({ targets }) => {
      this._targetsInfos = readRivals(targets);
      this.renderRival();
    },
    [LadderCmd.MSG_RECORD_TIP]: ({ newrank }) => {
      // The dots and the labels are brought up to date at once from the new place. The full state
      // is asked for only while the page is open, since afterOpen() asks for it anyway.
      this._myRank = newrank;
      this._hasReport = true;
      this.checkTip();
      this.renderCounts();
      if (this.isOpen) this.ask(NoticeType.REQ_UI);
    },
    [LadderCmd.RET_BUYTIME]: ({ thecode }) => SendMsgTools.msgByOper(LadderCmd.RET_BUYTIME, thecode),
    [LadderCmd.RET_VOTE]: answer => {
      SendMsgTools.msgByOper(LadderCmd.RET_VOTE, answer.thecode);
      // Code 0 means that the vote counted; any other code is only reported to the player.
      if (!answer.thecode) LadderDazenPanel.getMe().refreshInfo(answer);
    },
    [LadderCmd.MSG_RANK]: ({ racerank }) => {
      this._bestArenaRank = racerank;
      this.checkTip();
    },
    [LadderCmd.RET_SHARE]: ({ thecode }) => SendMsgTools.msgByOper(LadderCmd.RET_SHARE, thecode),
    [LadderCmd.MSG_SHARE]: shared => tellSharedFight(shared),
    [LadderCmd.MSG_HERO]: ({ heros }) => {
      this._dazenInfos = heros;
      LadderDazenPanel.getMe().refreshPanel(heros);
    },
    // The dots depend on the loaded player and on which functions are unlocked, so they are worked
    // out again when either becomes known.
    [BASE_LOADED]: () => this.checkTip(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LADDERSCORE_CHANGE]: () => this.renderCounts(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_tiantijiqiren_tbl_utf8", LadderRotTpl);
    this.registerTplParser("mydb_tiantijiangli_tbl", LadderRwdTpl);
    this.registerTplParser("mydb_tiantititle_tbl", LadderTitleTpl);
  }

  // ---- what others ask

  /** The robot whom messages mean with this number. */
  getTpl(botid: number) {
    // Gives undefined if no row has this id; handleResult() relies on the same lookup to tell
    // robots from players.
    return findLadderRobot(botid);
  }

  get myScore(): number {
    return world.data.wealth.ladderScore;
  }

  /** The player has a challenge left today. */
  get canFight(): boolean {
    return this.fightsLeft > 0;
  }
  get canBuy(): boolean {
    return this.buysLeft > 0;
  }
  get canVote(): boolean {
    return this._allCnt.votetime < this._allCnt.votemaxtime;
  }
  /** Whether the player has stood high enough in the arena. */
  get canJoin(): boolean {
    // Places count from 1 here, and the lower bound keeps out the initial -1. With a limit of 100,
    // place 100 may join, while 101 and -1 may not.
    return this._bestArenaRank > 0 && this._bestArenaRank <= QueryTools.getConstant(constants.LADDER_ARENA_PLACE);
  }

  private get fightsLeft(): number {
    const { fightbuytime, fighttime } = this._allCnt;
    // Bought challenges add to the daily allowance. With an allowance of 5, 2 bought and 6 fought,
    // 5 + 2 - 6 leaves 1; the result never falls below 0.
    return Math.max(QueryTools.getConstant(constants.LADDER_CHALLENGES) + fightbuytime - fighttime, 0);
  }
  private get buysLeft(): number {
    return Math.max(this._allCnt.fightbuymaxtime - this._allCnt.fightbuytime, 0);
  }

  private checkTip(): void {
    // Here isOpen says that the ladder is unlocked for the player, unlike this.isOpen, which is
    // about the page.
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.LADDER);
    // Two things light the entrance dots: a challenge that the player is allowed to use, or an
    // attack not looked at yet. The dot at the reports stands for the attack alone.
    const waits = isOpen && ((this.canJoin && this.canFight) || this._hasReport);
    RDBinder.sendTip(this, RDType.LADDER_REPORT, isOpen && this._hasReport);
    for (const dot of [RDType.LADDER, RDType.CS_ENTER]) RDBinder.sendTip(this, dot, waits);
  }

  // ---- what the server tells

  private learn(info: netData.pbTiantiUI): void {
    // A failed answer leaves everything known so far as it is.
    if (info.thecode) return;
    this._myRank = info.myrank;
    this._dazenInfos = info.heros;
    this._rankInfos = info.simpleranks.map(readRanked);
    this._targetsInfos = readRivals(info.targets);
    this._bestArenaRank = info.topracerank;
    // count() ends by drawing the place and setting the dots, which read _myRank and
    // _bestArenaRank, so both have to be stored before this call.
    if (info.timeupdate) this.count(info.timeupdate);
    this.renderRival();
    this.renderSeason(info.leftsecs);
  }

  /**
   * Takes the counts from a message of their own as well as from those inside the full state, so
   * both paths update labels, vote panel and dots alike.
   */
  private count(counts: netData.pbTiantiTimeUpdate): void {
    // Stored before the score is set, because a change of the score is also a notice on which
    // renderCounts() runs.
    this._allCnt = counts;
    world.data.wealth.sv(WealthType.LADDER_SCORE, counts.point);
    this.renderCounts();
    LadderDazenPanel.getMe().refreshInfo();
    this.checkTip();
  }

  private handleResult(result: netData.pbQueryTianTiFightRet): void {
    const { thecode, prizeitem, targetbotid } = result;
    SendMsgTools.msgByOper(LadderCmd.RET_CHA, thecode);
    if (thecode === pbQueryTianTiFightRet.EC_QUICKSUCC) {
      ItemGetPanel.getMe().showPanel(ItemTool.querySrvItems(prizeitem));
      // his place is another one, and so are the rivals
      askUnlessTold(LadderCmd.RET_INFO, () => this.isOpen && this.ask(NoticeType.REQ_UI));
    }
    // From here on the code is 0 and there is a fight to show; with any other code fightResult
    // keeps its former value.
    if (thecode) return;
    const record = result.fightresult as FightRecord;
    // For a robot the name and formation come from its table row. They are written into the record
    // itself, which is the same object as result.fightresult, so whoever reads fightResult later
    // finds them too.
    const robot = findLadderRobot(targetbotid);
    if (robot) {
      const { name: targetname, zhenfatype: rightzhenfatype, zhenfalev: rightzhenfalev } = robot;
      Object.assign(record, { targetname, rightzhenfatype, rightzhenfalev, tiantibotid: targetbotid });
    }
    SysRef.combatChlgManager.handleChlgCombat(record);
    // LadderRetPanel clears this when it closes.
    this.fightResult = result;
  }

  // ---- the page

  override beforeOpen(): boolean {
    // If openByCombating() returns true, the page stays shut and the check for the unlocked
    // function, which comes second, isn't made.
    return !SysRef.ladderField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.LADDER);
  }

  override initPanel(): void {
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    RDBinder.bindRD(this._ui.imgTipRecord, RDType.LADDER_REPORT);
  }

  override afterOpen(): void {
    this.renderRival();
    this.renderCounts();
    this.ask(NoticeType.REQ_UI);
  }

  private get boxes() {
    const { box0, box1, box2, box3, box4 } = this._ui;
    // The layout has five boxes, of which the constant may use fewer. Drawing and clicking both go
    // through this getter, so they agree on the number.
    return [box0, box1, box2, box3, box4].slice(0, QueryTools.getConstant(constants.LADDER_RIVALS));
  }

  private renderRival(): void {
    if (!this._ui) return;
    this.boxes.forEach((box, index) => {
      // With fewer rivals than boxes the index gives undefined, which RivalInfoBox draws as a
      // vacant place. This also wipes a rival who stood there before.
      box.dataSource = this._targetsInfos[index];
    });
  }

  private renderCounts(): void {
    const { _ui: ui } = this;
    if (!ui) return;
    ui.labFightTime.text = this.fightsLeft;
    ui.labBuyTime.text = `${this.buysLeft})`;
    ui.labMyRank.text = placeText(this._myRank);
    ui.labMyScore.text = this.myScore;
  }

  private renderSeason(left: number): void {
    const { _ui: ui } = this;
    if (!ui) return;
    // From a full day on, days and hours are shown, below that a clock; 0 reads as ended.
    const show = (seconds: number): string =>
      seconds ? formatDuration(seconds, seconds >= inSeconds.day ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]") : OVER;
    // whoever stays finds the next season
    countDown(ui.labTime2Over, fromNow(left), show, () => void (left && this.isOpen && this.ask(NoticeType.REQ_UI)));
  }

  // ---- what the player does

  private ask(querytype: number, more: netData.Request<"31.20"> = {}): void {
    // Rivals, challenges, votes and purchases all share this one command. The querytype tells them
    // apart, and parm1 to parm3 carry what a request needs beyond it.
    this.sendRpcNotice(LadderCmd.REQ_INFO, { querytype, ...more });
  }

  challenge({ rank, botid, onlyid }: Ranked): void {
    // The place goes along with the ids, as it was when the rival was listed. The outcome comes
    // back to handleResult().
    this.ask(NoticeType.REQ_CHA, { parm1: rank, parm2: botid, parm3: onlyid });
  }

  vote(onlyid: number): void {
    this.ask(NoticeType.REQ_VOTE, { parm3: onlyid });
  }

  /** Asks whether to buy a challenge; `cb` runs when that was sent. The next one costs more: it waits until this one is there. */
  buyFightTime(cb?: () => void): void {
    // The price depends on fightbuytime, which is out of date until the server has answered the
    // last purchase. A call in that time ends silently, and `cb` is dropped.
    if (isUnderWay(LadderCmd.REQ_INFO, { querytype: NoticeType.BUY_TIME })) return;
    if (!this.canBuy) return SendMsgTools.message("已达到最大购买次数");
    const [base, add, max] = [constants.LADDER_PRICE, constants.LADDER_RAISE, constants.LADDER_MOST_PRICE].map(id =>
      QueryTools.getConstant(id),
    );
    // Rises by a fixed step with each purchase up to a ceiling. With a base of 10, a step of 5 and
    // a ceiling of 30, the third purchase costs 10 + 5 * 2 = 20, and the sixth 30 instead of 35.
    const cost = Math.min(base + add * this._allCnt.fightbuytime, max);
    const words = [word("是否花费"), word(`${cost}元宝`, "#a57610"), word("购买1次跨服天梯挑战机会")];
    // The function passed here does the buying, so nothing is sent and `cb` doesn't run before the
    // message box calls it.
    MessageBox.showMsg(words.join(""), () => {
      this.ask(NoticeType.BUY_TIME);
      cb?.();
    });
  }

  private refresh(): void {
    // The pause is kept on the manager, so closing and reopening the page doesn't shorten it.
    // After a request at 10000 ms, a click at 14999 is turned away and one at 15000 goes through.
    if (timer.now < this._cd4Refresh) return SendMsgTools.message("你的操作过于频繁，请稍后再试");
    this._cd4Refresh = timer.now + REFRESH_PAUSE;
    this.ask(NoticeType.REQ_RIVAL);
  }

  private fightQuickly(): void {
    // The arena place is checked first, so a player who may not join hears that reason even if he
    // has no challenges left either.
    if (!this.canJoin) SendMsgTools.message("竞技场排名不够");
    else if (this.canFight) this.ask(NoticeType.REQ_AUTO);
    else SendMsgTools.message("挑战次数不足");
  }

  private showReports(): void {
    // Cleared before checkTip(), which otherwise would light the dots again. The panel then opens
    // with the records last received, or with empty lists if none have come.
    this._hasReport = false;
    this.checkTip();
    LadderReportPanel.getMe().showMe(this._myReports, this._dazenReports);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAuto, btnRank, btnBuyTime, btnRefresh, btnShop, btnDazen, btnEmbattle, btnReport } = this._ui;
    // A click on anything but a box gives index -1, and a vacant box an index beyond the rivals.
    // Both yield undefined, so the buttons are tried next.
    const rival = this._targetsInfos[(this.boxes as Container[]).indexOf(target)];
    if (rival) RivalPartnerPanel.getMe().showPanel(rival);
    else if (target === btnAuto) this.fightQuickly();
    else if (target === btnRank) LadderRankPanel.getMe().showMe(this._rankInfos, this._myRank);
    else if (target === btnBuyTime) {
      if (this.canJoin) this.buyFightTime();
      else SendMsgTools.message("竞技场排名不够");
    } else if (target === btnRefresh) this.refresh();
    else if (target === btnShop) SysRef.shopManager.openByType(ShopType.POINT, SHOP_TAB);
    else if (target === btnDazen) LadderDazenPanel.getMe().showMe(this._dazenInfos);
    else if (target === btnEmbattle) SysRef.cardFormatManager.openID(CardFormatType.LADDER);
    else if (target === btnReport) this.showReports();
  }
}

// The panels that this module imports reach the manager under this name through SysRef. Importing
// the class there would make the modules depend on each other in a circle.
provideManager("ladderManager", LadderManager);
