/*
 * Runs the screen on which raw ores are cut, cut again or exchanged, with two more tabs for daily
 * targets and spent ingots. Presses at the bench become one command with a query number; refusals
 * come back as codes, while the ore that lies there comes with BASE_INFO and is handed to the
 * bench to draw. Both kinds of tasks are turned into the same row shape, so one list serves both
 * tabs. News can come while no screen exists, so what it brings is kept first and drawn only if
 * there is something to draw on.
 */
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { provideManager } from "#sys/SysRef";
import { jianbaoUI } from "#ui/jianbaoUI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemCmd } from "../../item/ItemCmd";
import { hearing } from "../../ManagerBase";
import { CostMessageBox } from "../../Others/CostMessageBox";
import { dayKey } from "../../Others/dayKey";
import { RDType } from "../../Others/RDType";
import { CoinType } from "../../shop/CoinType";
import { DailyTaskCmd } from "../../task/DailyTaskCmd";
import { TargetPage } from "../../task/TargetPage";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, linesOf, timeLeft } from "../details";
import { compareTasks, isWaiting } from "../EventTask";
import { type FestTask, TombTask } from "../fest/runtime/FestTombCell";
import { AppraisalCmd } from "./AppraisalCmd";
import { AppraisalTpl } from "./AppraisalTpl";
import { Bench } from "./Bench";

const RULES = 1087;
/** The page of the daily targets that belongs to it. */
const TARGETS = 2;
/** The action that leads to where ingots are spent. */
const SHOP = 24;
/** Lines count tenths of an ingot. */
const TENTHS = 10;

/** The tabs, with the activities that they show until the server names others. */
const [BENCH, TASKS, SPENDING] = [0, 1, 2];
/**
 * Both lists are indexed by tab. For the spending tab, idOf looks for a running activity of kind
 * 61 and falls back to 223 if it finds none.
 */
const kinds = [59, 60, 61];
const usual = [221, 222, 223];

/** What is asked of the server at the bench. */
const Query = { CUT: 0, EXCHANGE: 1, CUT_AGAIN: 2 } as const;

/** What refused requests say, by their codes. */
const refusals: { readonly [answer: string]: Readonly<Record<number, string>> } = {
  [AppraisalCmd.APPRAISAL_BACK]: { 1: "活动未开启", 2: "原石不足", 3: "无需重新鉴定", 10: "未知错误" },
  [AppraisalCmd.SWITCH_BACK]: { 1: "活动未开启", 2: "没有可以交换的原石", 3: "背包空间不足", 10: "未知错误" },
  [AppraisalCmd.UPSTONE_BACK]: {
    1: "活动未开启",
    2: "没有可升级的原石",
    3: "元宝不足",
    4: "升级矿石遇到错误",
    10: "未知错误",
  },
};

/** A fair at which raw ores are cut open: the player takes what an ore is worth, or pays for another cut. */
export class AppraisalManager extends ActFrameManager<jianbaoUI> {
  protected override readonly rules = RULES;
  /** The player doesn't want to be asked again today before he pays. */
  private _isTips = false;
  /**
   * The bench is made before there is a screen, so it gets a function that looks the screen up
   * each time instead of the screen itself.
   */
  private readonly _bench = new Bench(() => this._ui);
  private readonly _targets = new TargetPage(TARGETS);
  /**
   * Empty until the server has answered; spendingTasks then counts nothing as spent or claimable.
   */
  private _spending?: netData.stQueryDetailOAInfo_RET;

  constructor() {
    super(jianbaoUI, "jianbao", "huodong.json");
  }

  protected override readonly hears = hearing({
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
    [DAY_CHANGED]: () => {
      this._isTips = false;
    },
    [DailyTaskCmd.TASK_INFO]: ({ infos }) => this.updateTargets(infos[TARGETS]),
    [ActivityCmd.UPDATE_SUB_ACT]: info => this.updateSpending(info),
    // A kindex of 0 frees the bench; a higher one is the row of the ore that now lies there.
    [AppraisalCmd.BASE_INFO]: ({ kindex }) => {
      this._bench.change(kindex);
      this.checkTip();
    },
    // The bench turned busy before the answer came, so a refused first cut has to undo that, or
    // the button for putting in an ore would stay hidden. If an ore has been cut already, it
    // stays: code 2 with ore 0 clears the bench, code 3 with ore 2 doesn't.
    [AppraisalCmd.APPRAISAL_BACK]: ({ thecode }) => {
      // the bench is free again
      if (this.tellRefusal(AppraisalCmd.APPRAISAL_BACK, thecode) && !this._bench.ore) this._bench.clear();
    },
    // An exchange that went through empties the bench at once; a refused one, for instance for
    // want of room in the bag, leaves the ore where it is.
    [AppraisalCmd.SWITCH_BACK]: ({ thecode }) => {
      if (!this.tellRefusal(AppraisalCmd.SWITCH_BACK, thecode)) this._bench.clear();
    },
    // Nothing has to be undone here, because the bench was busy with the same ore before the new
    // cut was asked for.
    [AppraisalCmd.UPSTONE_BACK]: ({ thecode }) => void this.tellRefusal(AppraisalCmd.UPSTONE_BACK, thecode),
  });

  /**
   * The buttons depend on the number of raw ores: it is shown beside them, and at 0 the main one
   * turns gray unless the best ore lies there.
   */
  protected override recount(): void {
    this._bench.renderButtons();
  }

  override get MainID(): readonly number[] {
    return [ActivityType.APPRAISAL];
  }

  override get ButtonID(): number {
    return BtnID.APPRAISAL;
  }

  override get RdType(): number {
    return RDType.APPRAISAL;
  }

  /**
   * The bench reads its ores from this table by the same name, and the number of rows decides
   * which ore is the best.
   */
  override initManager(): void {
    this.registerTplParser("mydb_jianbaohang_tbl", AppraisalTpl);
  }

  /**
   * Once this is true, cutAgain pays without asking.
   */
  set IsTips(skip: boolean) {
    this._isTips = skip;
  }

  /**
   * Shows the text for any code but 0 and returns whether the request was refused. A code that
   * isn't listed gets the general text for an unknown error.
   */
  private tellRefusal(answer: string, code: number): boolean {
    if (code) SendMsgTools.message(refusals[answer][code] ?? "未知错误");
    return code !== 0;
  }

  private idOf(tab: number): number {
    const running = this.getSubID(ActivityType.APPRAISAL, kinds[tab]);
    return running > 0 ? running : usual[tab];
  }

  // ---- the screen

  override initPanel(): void {
    // The bench doesn't start the mark while it is visible, so it has to begin hidden.
    this._ui.ycbb.visible = false;
    this._ui.tab.selectHandler = () => this.showTab();
    this._isTips = storage.get(dayKey("AppraisalTips")) === "1";
  }

  override afterOpen(): void {
    super.afterOpen();
    this.showTab();
  }

  override afterClose(): void {
    super.afterClose();
    this.takeBack();
  }

  /** A raw ore that isn't cut yet is the player's again. */
  private takeBack(): void {
    // The server hasn't heard of an ore that was only put in, so resetting the flag is enough.
    // While a cut is under way or a cut ore lies there, nothing is taken back.
    if (!this._bench.isBusy) this._bench.isPutIn = false;
  }

  protected override onSubActChange(): void {
    // What was spent is asked for only while an activity of that kind runs; the answer arrives in
    // updateSpending.
    if (this.getSubID(ActivityType.APPRAISAL, kinds[SPENDING]) > 0)
      this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, {
        mainid: ActivityType.APPRAISAL,
        subid: this.idOf(SPENDING),
      });
  }

  private showTab(): void {
    const { tab, panelAppraisal, listTask } = this._ui;
    const index = tab.selectedIndex;
    panelAppraisal.visible = index === BENCH;
    listTask.visible = index !== BENCH;
    if (index === BENCH) this._bench.render();
    else {
      // Leaving the bench counts like closing the screen: an uncut ore has to be put in anew.
      this.takeBack();
      listTask.array = this.tasksOf(index);
    }
    this.checkTip();
  }

  /** Shows what has changed on one of the tabs with tasks. */
  private refreshTasks(tab: number): void {
    // The list is shared by two tabs, so it is filled only if the changed one is in front. The
    // dots are counted in any case, since they show on the other tabs too.
    if (this.isOpen && this._ui.tab.selectedIndex === tab) this._ui.listTask.array = this.tasksOf(tab);
    this.checkTip();
  }

  // ---- tasks and what was spent

  private updateTargets(data?: netData.stSyncDayTargetData): void {
    if (!data) return;
    this._targets.update(data);
    this.refreshTasks(TASKS);
  }

  private updateSpending(info: netData.stQueryDetailOAInfo_RET): void {
    // Details of other activities, refused requests and lines of another tab are dropped, so they
    // can't overwrite what was spent.
    if (info.mainid !== ActivityType.APPRAISAL || info.thecode || info.subid !== this.idOf(SPENDING)) return;
    this._spending = info;
    if (this._ui) this.Time = timeLeft(info);
    this.refreshTasks(SPENDING);
  }

  private tasksOf(tab: number): FestTask[] {
    // Both getters build a new array at each call, so sorting in place changes nothing that is
    // kept.
    return (tab === TASKS ? this.dailyTasks : this.spendingTasks).sort(compareTasks);
  }

  private get dailyTasks(): FestTask[] {
    return this._targets.targets.map(({ tpl, value, canGet, hasGet }) => ({
      type: TombTask.TARGET,
      desc: tpl.name,
      current: value,
      condition: tpl.cnt4Cpl,
      reward: tpl.rwd,
      clip: tpl.gameactionID,
      canget: canGet,
      isget: hasGet,
      enum: tpl.index,
      id: this.idOf(TASKS),
    }));
  }

  private get spendingTasks(): FestTask[] {
    // Without an answer from the server the zeros make each line show no progress and nothing to
    // claim.
    const { dbindexvalue = 0, canAwardBit = 0, awardedBit = 0 } = this._spending ?? {};
    // Progress and goal are both divided: a value of 1250 against a param1 of 3000 is shown as 125
    // of 300.
    return linesOf(this.idOf(SPENDING)).map(line => ({
      type: TombTask.ACTIVITY,
      desc: line.desc,
      current: dbindexvalue / TENTHS,
      condition: line.param1 / TENTHS,
      reward: line.rwd0,
      clip: SHOP,
      canget: hasBit(canAwardBit, line),
      isget: hasBit(awardedBit, line),
      enum: line.subID,
      id: line.mainID,
    }));
  }

  // ---- dots

  /** The server knows what was spent; the rest is known here. */
  protected override sendTip(on: boolean): void {
    const isRunning = this.actIsOpen;
    // The order has to match the tabs, because the dots are matched to them by index below. Once
    // the fair is over, all three are off.
    const dots = [
      isRunning && this._bench.stock > 0,
      isRunning && this.dailyTasks.some(isWaiting),
      isRunning && this.spendingTasks.some(isWaiting),
    ];
    // The entrance gets its dot even if the screen was never made; only the dots on the tabs need
    // one.
    super.sendTip(on || dots.includes(true));
    if (!this._ui) return;
    const { rdAppraisal, rdDaily, rdConsume } = this._ui;
    for (const [tab, dot] of [rdAppraisal, rdDaily, rdConsume].entries()) dot.visible = dots[tab];
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnPutin, btn1, btn10 } = this._ui;
    if (target === btnPutin) this.useBench();
    if (target === btn1) this.ask(Query.EXCHANGE);
    if (target === btn10) this.cutAgain();
  }

  private ask(querytype: number): void {
    this.sendRpcNotice(AppraisalCmd.APPRAISAL_SEND, { querytype });
  }

  private useBench(): void {
    const { _bench: bench } = this;
    // The best ore comes first because it can be exchanged even when no raw ore is left. After
    // that, an empty stock ends the press, the first press with an ore puts it in and the second
    // cuts it.
    if (bench.isBest) this.ask(Query.EXCHANGE);
    else if (!bench.stock) SendMsgTools.message("您当前没有原石");
    else if (bench.isPutIn) this.cut(Query.CUT);
    else bench.putIn();
  }

  private cut(querytype: number): void {
    // The bench is made busy before the request leaves, which hides the button for the first cut,
    // so a raw ore isn't sent twice while the answer is awaited.
    this._bench.cut();
    this.ask(querytype);
  }

  private cutAgain(): void {
    // Sent at once if the player has chosen not to be asked, otherwise handed to the box as what
    // to do on consent.
    const cut = (): void => this.cut(Query.CUT_AGAIN);
    if (this._isTips) return cut();
    CostMessageBox.getMe().open({
      desc: RTTool.cStr("继续切割鉴定有概率提升原石品质，交换更好的道具奖励，是否继续？", "#87655e", 28),
      coin: CoinType.YB,
      num: QueryTools.getConstant(constants.ORE_PRICE),
      isTips: true,
      fun: cut,
    });
  }
}

provideManager("appraisalManager", AppraisalManager);
