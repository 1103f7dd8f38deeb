/*
 * Holds the player's contest record and tier table, and runs the main screen from the entrance
 * button to the request for a match. Requests go out through queryZhuwangZhengba; answers come
 * back as notices, and the one for the main screen replaces the record, restarts the season's
 * countdown and redraws. The other contest screens read the record and tiers from here. They also
 * share isMatch, IsOpen and Timer, which the opponent preview writes as well. The tier rows must
 * be loaded before a record arrives, because its tier is worked out from the points at that
 * moment.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { type ContestTier, gradesOf, tierWith } from "#client/gamePlay/rules/kingsContest";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { pbQueryDoZhuwangzhengbaCmd as kinds } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhengba1UI } from "#ui/zhengba1UI";
import { found } from "../../found";
import { hearing, ManagerBase } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { countDown, fromNow } from "../../Others/countDown";
import { enter } from "../../Others/enter";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { type ContestRecord, canClaimFirst, hasBit, hasTask } from "./claims";
import { IslandList } from "./IslandList";
import { ZhuwangCmd } from "./ZhuwangCmd";
import { marksOf } from "./ZhuwangPBarCell";
import { ZhuwangRankRwd } from "./ZhuwangRankRwd";
import { ZhuwangRobotTpl } from "./ZhuwangRobotTpl";
import { ZhuwangRwdTpl } from "./ZhuwangRwdTpl";
import { ZhuwangTaskTpl } from "./ZhuwangTaskTpl";
import { ZhuwangTpl } from "./ZhuwangTpl";

type Message = netData.pbReturnZhuwangzhengbaMainUIData;
type Fight = netData.pbZhuwangzhengbaReturnFightResult;

const RULES = 1178;
/** Its button on the home screen, and where that tells how long the season lasts. */
const entrance = { button: 66, endTime: 0 };
/** The artifact of a team stands among its heroes. */
const RELIC = -1;
const PRICE_COLOR = "#50bc83";

/**
 * Stands in until the server sends a record, so readers need no null checks. Tier 0 has no row,
 * which gives a team count of 0 and keeps hasFullTeams false.
 */
const nobody: ContestRecord = {
  ...{ playtimes: 0, buytimes: 0, leftsec: 0, onlyId: 0, val: 0, groups: [], topIndex: 0 },
  ...{ indexLog: 0, dailyWin: 0, dailyLog: 0, dailylimit: 0, rankId: 0 },
};

/**
 * Counts over all teams together. The artifact shares the list with the heroes, and an empty place
 * has no cardonlyid, so both are left out: four heroes, one empty place and an artifact count as
 * 4.
 */
const countHeroes = ({ groups }: Message): number =>
  groups.flatMap(({ setinfos }) => setinfos).filter(({ cardpos, cardonlyid }) => cardpos !== RELIC && cardonlyid)
    .length;

/** The contest of kings: all fight with heroes whom their tier makes equal. */
export class ZhuwangManager extends ManagerBase<zhengba1UI> {
  protected override readonly rules = RULES;
  /**
   * These kinds are passed to queryZhuwangZhengba as nType. Other screens take them from here, as
   * the opponent preview does with DO.
   */
  static readonly MAIN_UI = kinds.ET_MAIN_UI;
  static readonly FREE_BASEIDS = kinds.ET_FREE_BASEIDS;
  static readonly RANK = kinds.ET_RANK;
  static readonly MATCH = kinds.ET_MATCH;
  static readonly FIGHT = kinds.ET_FIGHT;
  static readonly DETAIL = kinds.ET_DETAIL;
  static readonly TASK = kinds.ET_TASK;
  static readonly FIRST = kinds.ET_FIRST;
  static readonly SKILLS = kinds.ET_SKILLS;
  static readonly BUY = kinds.ET_BUY;
  static readonly TOP = kinds.ET_TOP;
  static readonly DO = kinds.ET_DO;
  static readonly DEFAULT = kinds.ET_DEFAULT;

  /** The player is on his way from the battle button to a match. */
  isMatch = false;
  /** The skills were asked for without the player. */
  oneOpen = false;
  /** The tier whose first reward is the next to be claimed, 0 when there is none. */
  rwdIndex = 0;
  /** The preview opens when an opponent is found. */
  IsOpen = false;
  /** Seconds until the match begins for which an opponent was found, 0 when there is none. */
  Timer = 0;

  private _record = nobody;
  /**
   * Set from the seconds left in each answer and cleared when the countdown ends. The entrance
   * button depends on it.
   */
  private _isRunning = false;
  /** The server has said how the contest stands. */
  private _isKnown = false;
  /**
   * Kept in the order the server sent, since the next list is compared with it as joined text.
   */
  private _freeHeroes: readonly number[] = [];
  /** The fights of the match that is being told. */
  private _fights: Fight[] = [];
  /**
   * Ascending by rankId, which the find and findLast lookups below rely on. It is empty until
   * BASE_LOADED, and lookups then give undefined, 0 or an empty name.
   */
  private _tiers: readonly ContestTier[] = [];
  /**
   * Exists only once the panel has been built, so code that may run earlier calls it with "?.".
   */
  private _islands?: IslandList;

  constructor() {
    super(zhengba1UI, "zhengba1", "zhengba.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      const tiers = QueryTools.getTplList("mydb_zhuwang_tbl") ?? [];
      // Sorting makes a copy, so the shared table keeps its own order.
      this._tiers = tiers.toSorted((one, other) => one.rankId - other.rankId);
    },
    [ZhuwangCmd.RET_ZHUWANG_UI]: (message?: Message) => this.update(message),
    [ZhuwangCmd.RET_ZHUWANG_WEEKFREE]: ({ baseIds }) => {
      // Must be compared before the field is overwritten. The same ids in another order also count
      // as new.
      const isNew = baseIds.join() !== this._freeHeroes.join();
      this._freeHeroes = baseIds;
      SysRef.zhuwangHeroPool.initHeroPool();
      // those of them who stand in his teams are known only now
      if (isNew) SysRef.zhuwangFmtManager.SaveTeamsCards = this.PlayerGroups;
    },
    [ZhuwangCmd.RET_ZHUWANG_FIGHTRESULT]: (fight: Fight) => this.collect(fight),
    [UINotice.FUNC_CONDITION_INITED]: () => this.learn(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => {
      // The level can decide whether the contest is available, so both the button and the
      // unanswered question are looked at again.
      this.showEntrance();
      this.learn();
    },
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: () => this.showEntrance(),
    [SERVER_READY]: () => this.remind(),
    [DAY_CHANGED]: () => this.beginDay(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_zhuwang_tbl", ZhuwangTpl);
    this.registerTplParser("mydb_zhuwangrenwu_tbl", ZhuwangTaskTpl);
    this.registerTplParser("mydb_zhuwangjiangli_tbl_utf8", ZhuwangRwdTpl);
    this.registerTplParser("mydb_zhuwangrobot_tbl_utf8", ZhuwangRobotTpl);
  }

  // ---- how the player stands

  get Player(): ContestRecord {
    return this._record;
  }
  get TeamCnt(): number {
    return this.getTeamCntById(this._record.rankId);
  }
  get PlayerGroups(): netData.pbSetFullDataFormation[] {
    // Only the array is a copy. The groups in it are the record's own objects, so changing one
    // changes the record.
    return [...this._record.groups];
  }
  /** The templates of this week's free heroes. */
  get WeekFreeHeroPool(): number[] {
    return [...this._freeHeroes];
  }

  /** There is no way to the contest before the server has said that it runs, which some do only when asked. */
  private learn(): void {
    // The check is repeated inside the callback, so nothing is sent if the answer has arrived by
    // the time it runs.
    if (this._isKnown || !SysRef.funcopenManager.sysAvailable(FunID.ZHUWANG)) return;
    askUnlessTold(ZhuwangCmd.RET_ZHUWANG_UI, () => this._isKnown || this.queryZhuwangZhengba(ZhuwangManager.MAIN_UI));
  }

  /**
   * An answer without seconds left means that no season runs: it counts as known and hides the
   * entrance, but the old record stays as it was.
   */
  private update(message?: Message): void {
    this._isKnown = true;
    this._isRunning = Boolean(message?.leftsec);
    this.showEntrance();
    if (!message?.leftsec) return;
    // The old tier has to be read before the record is replaced, so that the islands scroll only
    // when the tier has changed.
    const { rankId } = this._record;
    // The server sends points, not the tier. Everything below that asks for the tier or team count
    // needs this new record.
    this._record = { ...message, rankId: this.getRankIdByPoint(message.val) };
    if (this._record.rankId !== rankId) this._islands?.scrollTo(this._record.rankId);
    this.countSeason(message.leftsec);
    SysRef.zhuwangHeroPool.initHeroPool();
    // The flag is set before the request goes out, so later updates don't ask for the skills
    // again. hasFullTeams already looks at the new record here.
    if (!this.oneOpen && this.hasFullTeams) {
      this.oneOpen = true;
      this.queryZhuwangZhengba(ZhuwangManager.SKILLS);
    }
    if (SysRef.zhuwangTask?.isOpen) SysRef.zhuwangTask.renderTaskList();
    if (this.isOpen) this.render();
    SysRef.zhuwangFmtManager.SaveTeamsCards = this.PlayerGroups;
  }

  private get hasFullTeams(): boolean {
    // Without the first test a player with no tier would pass, since 0 heroes are enough for 0
    // teams. With 3 teams the total must reach three times PLACES.
    return this.TeamCnt > 0 && countHeroes(this._record) >= PLACES * this.TeamCnt;
  }

  // ---- tiers

  getTplByRankId(tier: number): ContestTier | undefined {
    return this._tiers.find(({ rankId }) => rankId === tier);
  }
  getRankNameByRankId(tier: number): string {
    return this.getTplByRankId(tier)?.rankName ?? "";
  }
  getTeamCntById(tier: number): number {
    return this.getTplByRankId(tier)?.teamNumber ?? 0;
  }
  /** The tier that so many points reach, 0 for none. */
  getRankIdByPoint(points: number): number {
    return tierWith(this._tiers, points)?.rankId ?? 0;
  }
  /** The grades of the eight slots for skills. */
  getSkillsById(tier: number): number[] {
    const row = this.getTplByRankId(tier);
    return row ? gradesOf(row) : [];
  }
  getSkillCntById(tier: number): number {
    // A grade of 0 marks a closed slot, so the grades 3, 2, 0, 0, 0, 0, 0, 0 give 2.
    return this.getSkillsById(tier).filter(Boolean).length;
  }
  /** The first tier in which a slot is open. */
  getTplBySkillPos(slot: keyof ContestTier): ContestTier | undefined {
    // The ascending order makes the first match the lowest tier. A slot is open when its column is
    // not 0.
    return this._tiers.find(tier => tier[slot]);
  }
  /** The level of standard heroes of a star. */
  getLevByStar(star: number): number {
    // Several tiers may share a star, and the highest of them decides: if two tiers of one star
    // have levels 100 and 120 in that order, the result is 120.
    return this._tiers.findLast(({ heroStar }) => heroStar === star)?.heroLev ?? 0;
  }
  getRobotTplById(tier: number) {
    return QueryTools.getTplList("mydb_zhuwangrobot_tbl_utf8")?.findLast(({ rankId }) => rankId === tier);
  }

  /** Shows the island of a tier. */
  listScrollToById(tier: number): void {
    this._islands?.scrollTo(tier);
  }

  // ---- the season

  private countSeason(left: number): void {
    const show = (seconds: number): void => {
      // Above one day the text shows days and hours. From exactly one day downwards it shows a
      // clock.
      const text = formatDuration(seconds, seconds > inSeconds.day ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]");
      // At 0 nothing is written, so the last text stays until the end handler hides the entrance.
      // The label is filled only when the panel exists, while the entrance gets its text either
      // way.
      if (seconds) SysRef.actEntranceManager.setEndTime(entrance.endTime, text);
      if (seconds && this._ui) this._ui.labTime.text = text;
    };
    countDown(this, fromNow(left), show, () => {
      if (this.isOpen) SysRef.funEntranceManager.changeUI2HomeMode(true);
      // Must be cleared before showEntrance, which reads it to decide whether the button stays.
      this._isRunning = false;
      this.showEntrance();
    });
  }

  private showEntrance(): void {
    // Both conditions can change on their own, so every place that changes one of them calls this
    // again.
    const isShown = this._isRunning && SysRef.funcopenManager.sysAvailable(FunID.ZHUWANG);
    SysRef.actEntranceManager.setBtnState(entrance.button, isShown, this);
  }

  /** Until he looks at the contest, its entrance has a dot. */
  private remind(): void {
    RDBinder.sendTip(this, RDType.ZHUWANG, true);
  }

  /** What is on the screens belongs to yesterday. */
  private beginDay(): void {
    const { zhuwangCardSkill } = SysRef;
    this.closeMe();
    if (zhuwangCardSkill) {
      // Both flags are cleared before the loop below closes that screen, so they are already false
      // while it closes.
      zhuwangCardSkill.isMatch = false;
      zhuwangCardSkill.isSave = false;
    }
    for (const screen of [
      ...[zhuwangCardSkill, SysRef.zhuwangFmtManager, SysRef.zhuwangHeroPool, SysRef.zhuwangRank, SysRef.zhuwangTask],
      ...[SysRef.zhuwangSelectCard, SysRef.zhuwangDetailVideo, found("ZhuwangVedio")?.getMe()],
    ])
      if (screen?.isOpen) screen.closeMe();
    this.remind();
    // another season may begin with the day
    this._isKnown = this._isRunning;
    // If a season is still running, _isKnown stays true and this returns at once. Otherwise the
    // server is asked anew.
    this.learn();
  }

  // ---- matches

  /** Sends a request, and what it is about unless that is -1. */
  queryZhuwangZhengba(nType: number, parm1 = -1): void {
    const request = { nType, onlyId: world.data.OnlyId };
    // A parm1 of 0 is a real value and is sent.
    this.sendRpcNotice(ZhuwangCmd.REQ_ZHUWANG, parm1 === -1 ? request : { ...request, parm1 });
  }

  /** The fights of a match come one by one; with the last of them it is shown. */
  private collect(fight: Fight): void {
    // The first fight starts a new array instead of emptying the old one. Leftovers of an
    // unfinished match are dropped, and a list already handed to the field is not changed.
    if (fight.num === 1) this._fights = [];
    this._fights.push(fight);
    if (!fight.bEnd) return;
    // The preview is closed before the field gets the fights.
    if (SysRef.zhuwangAdversary?.isOpen) SysRef.zhuwangAdversary.closeMe();
    SysRef.zhuwangField?.playerRec(this._fights);
  }

  private seekMatch(): void {
    // While a match is already counting down, the button only brings its preview back and sends no
    // second request.
    if (this.Timer) return enter(SysRef.zhuwangAdversary, preview => preview.openMe());
    // Set before the checks, so that the line-up or skill screen opened below can tell that the
    // player came from the battle button.
    this.isMatch = true;
    const { dailylimit, rankId } = this._record;
    // The checks run from challenges to heroes to skills, and the first that fails decides what
    // the player sees. A match is requested only when all three hold.
    if (!dailylimit) this.offerChallenge();
    else if (!this.hasFullTeams) {
      SendMsgTools.message("需要重新布阵阵容");
      SysRef.zhuwangFmtManager.openZhuwangCmt();
    } else if (this.countSkills() < PLACES * this.getSkillCntById(rankId) * this.TeamCnt) {
      SendMsgTools.message("需要重新选择技能");
      enter(SysRef.zhuwangCardSkill, skills => skills.openMe());
    } else {
      this.queryZhuwangZhengba(ZhuwangManager.MATCH);
      // Lets the next opponent message open the preview, which clears the flag again when it
      // draws.
      this.IsOpen = true;
    }
  }

  private countSkills(): number {
    // Counts as 0 while the skill screen isn't there, which leads seekMatch to ask for skills.
    return SysRef.zhuwangCardSkill?.skillCnt ?? 0;
  }

  private get restBuys(): number {
    return QueryTools.getConstant(constants.CONTEST_BUYS) - this._record.buytimes;
  }

  private offerChallenge(): void {
    // When no purchase is left either, the player only gets a message and no box.
    if (this.restBuys > 0) this.askToBuy("挑战次数已用尽,是否花费");
    else SendMsgTools.message("挑战次数已用尽");
  }

  private askToBuy(question: string): void {
    const price = RTTool.cStr(QueryTools.getConstant(constants.CONTEST_PRICE), PRICE_COLOR);
    // The purchase is requested only from the box's callback. Callers pass just the beginning of
    // the question.
    MessageBox.showMsg(`${question}${price}元宝购买一次挑战机会`, () => this.queryZhuwangZhengba(ZhuwangManager.BUY));
  }

  // ---- the screen

  override initPanel(): void {
    this._islands = new IslandList(this._ui, this._tiers);
  }

  override afterOpen(): void {
    const { MAIN_UI, FREE_BASEIDS, DEFAULT } = ZhuwangManager;
    // A record that is already known is drawn at once. The requests below then fetch a fresh one,
    // and update draws again when it arrives.
    if (this._record.rankId) this.render();
    this._islands!.scrollTo(this._record.rankId);
    for (const kind of [MAIN_UI, FREE_BASEIDS, DEFAULT]) this.queryZhuwangZhengba(kind);
  }

  private render(): void {
    const { _ui: ui, _record: record } = this;
    const tier = this.getTplByRankId(record.rankId);
    // Comes first because it sets rwdIndex, which the test for news at the end reads.
    this.showFirstReward();
    ui.labRestBuyCnt.text = this.restBuys;
    // dailylimit is the number of challenges left, not the maximum: 2 left out of 5 reads "2/5".
    ui.labRestCnt.text = `${record.dailylimit}/${QueryTools.getConstant(constants.CONTEST_CHALLENGES)}`;
    ui.listRankProgressBar.array = marksOf(this._tiers);
    ui.labRestrict.text = tier ? `当前段位只能使用${tier.heroStar}星${tier.heroLev}级英雄` : "";
    ui.labMyRankName.text = tier?.rankName ?? "";
    ui.labMyPoint.text = record.val;
    this._islands!.refresh();
    ui.imgTip.visible = hasTask(record);
    // Without a tier the dot stays as it was last set.
    if (!tier) return;
    const hasNews = record.dailylimit > 0 || hasTask(record) || canClaimFirst(record, this.rwdIndex);
    RDBinder.sendTip(this, RDType.ZHUWANG, hasNews);
  }

  private showFirstReward(): void {
    const { labRwdRankName, imgFirst } = this._ui;
    // Finds the lowest tier whose bit is not set. With tiers from 1 upwards and indexLog 6, bits 1
    // and 2 are set, so the result is 3. That tier need not be reached yet; imgFirst appears only
    // once topIndex is at least 3.
    this.rwdIndex = this._tiers.find(({ rankId }) => !hasBit(this._record.indexLog, rankId))?.rankId ?? 0;
    imgFirst.visible = canClaimFirst(this._record, this.rwdIndex);
    labRwdRankName.text = this.rwdIndex ? `段位达到${this.getRankNameByRankId(this.rwdIndex)}` : "";
  }

  private openFirstReward(): void {
    const tier = this.getTplByRankId(this.rwdIndex);
    // When every tier has been claimed rwdIndex is 0, which finds no row and leads to the message.
    if (tier) ZhuwangRankRwd.getMe().open(tier);
    else SendMsgTools.message("已领取全部奖励");
  }

  private openLineUp(): void {
    // The player came by the button and not on his way to a match, so a mark left by seekMatch
    // must go.
    this.isMatch = false;
    SysRef.zhuwangFmtManager.openZhuwangCmt();
  }

  private openSkills(): void {
    this.isMatch = false;
    // Skills can be chosen only when every place has a hero.
    if (this.hasFullTeams) enter(SysRef.zhuwangCardSkill, skills => skills.openMe());
    else SendMsgTools.message("存在空位没有上阵英雄");
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    const ways = new Map<Container, () => void>([
      [ui.btnBuy, () => this.askToBuy("是否花费")],
      [ui.btnRwdInfo, () => SysRef.zhuwangHeroPool.openMe()],
      [ui.btnRank, () => enter(SysRef.zhuwangRank, ranking => ranking.openMe())],
      [ui.btnSeasonTop, () => enter(SysRef.zhuwangTask, tasks => tasks.openMe())],
      [ui.btnChlgRcd, () => enter(found("ZhuwangVedio"), Records => Records.getMe().openMe())],
      [ui.btnFmt, () => this.openLineUp()],
      [ui.btnSkill, () => this.openSkills()],
      [ui.btnPrefab, () => enter(SysRef.zhuwangDefault, pages => pages.openByType(0))],
      [ui.btnBattle, () => this.seekMatch()],
      [ui.imgRwd, () => this.openFirstReward()],
    ]);
    // A click on anything that isn't in the table does nothing.
    ways.get(target)?.();
  }
}

// Makes the manager reachable as SysRef.zhuwang, through which the other contest screens use it.
provideManager("zhuwang", ZhuwangManager);
