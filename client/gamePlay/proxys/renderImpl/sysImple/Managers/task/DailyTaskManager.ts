/*
 * Runs the window with today's targets, the week's targets and the achievements, and the red dots
 * that point to them. Messages from the server fill two target pages and the achievement store;
 * each change then goes through refresh, which draws the window if it is open and sets the dots in
 * either case. Turning a tab stores its index in _preIndex, and render draws whatever that index
 * names. Other features ask here for single achievements or targets, or open the window at a
 * chosen tab.
 */
import { ScaleButton } from "#client/customUI/ScaleButton";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { centreOf } from "#client/game/acg/render/sysTools/utils/flight";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { TargetChest } from "#client/gamePlay/rules/taskTables";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { dailyTaskUI } from "#ui/dailyTaskUI";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { type AchievementRecord, Achievements } from "./Achievements";
import { AchRwdTpl } from "./AchRwdTpl";
import { DailyTaskCmd } from "./DailyTaskCmd";
import { DailyTaskTpl } from "./DailyTaskTpl";
import { TargetPage } from "./TargetPage";
import { compareTasks, type TargetEntry } from "./TaskEntry";
import { TaskRwdTpl } from "./TaskRwdTpl";
import { TaskType } from "./TaskType";

/** The pages behind the tabs. */
const tabs = [TaskType.DAILY_TASK, TaskType.WEEK, TaskType.ACHIEVEMENT];

/**
 * Below this level the achievements tab turns the player back and its dot stays off, even if a
 * reward could be claimed.
 */
const ACHI_LEV = 10;
/** What is open is known a little later than the tables. */
const PATIENCE = 1500;

/** Where the list stands below the chests, and without them. */
const belowChests = { y: 310, height: 595 };
const alone = { y: 158, height: 770 };

/**
 * The margin is kept free on both sides of the items inside the preview, the edge between the
 * preview and the sides of the window.
 */
const preview = { margin: 15, edge: 20 };

/** What the player can do today, this week, and in the course of the game. Other features list achievements as their tasks. */
export class DailyTaskManager extends ManagerBase<dailyTaskUI> {
  protected override readonly keepsOthers = true;

  /**
   * The number is the page's kind. It picks the page's part of the message by tasktype and decides
   * between the daily and the weekly texts.
   */
  private readonly _today = new TargetPage(0);
  private readonly _week = new TargetPage(1);
  private readonly _achievements = new Achievements();
  /** Targets that were doubled for an advert today. */
  private _usedCnt = 0;
  /** The tab that is shown, and the one of the next opening. */
  private _preIndex = 0;
  /**
   * At -1 no tab is asked for, and the window shows the one in _preIndex.
   */
  private _type = -1;

  protected override readonly hears = hearing({
    [DailyTaskCmd.TASK_INFO]: tasks => this.updateTargets(tasks),
    [DailyTaskCmd.ACH_INFO]: ({ infos }) => {
      this._achievements.update(infos);
      // Comes after the update, so that whoever asks getAchInfo on hearing this gets the new
      // records.
      ACGRender.proxy?.commandHandler(DailyTaskCmd.UPDATE_ACH_INFO);
      this.refresh();
    },
    [BASE_LOADED]: () => timer.once(PATIENCE, this, this.checkTips),
    // The level decides whether achievements may show their dot, so a new level can light it
    // without any message about tasks.
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
  });

  constructor() {
    super(dailyTaskUI);
  }

  override initManager(): void {
    this.registerTplParser("mydb_meirimubiao_tbl", DailyTaskTpl);
    this.registerTplParser("mydb_meirijiangli_tbl", TaskRwdTpl);
    this.registerTplParser("mydb_chengjiumubiao_tbl", AchRwdTpl);
  }

  private updateTargets(data?: netData.stSyncDayTargetDataFull): void {
    this._usedCnt = data?.ggtimeused ?? 0;
    // Both pages are updated each time; a page that the message leaves out gets undefined.
    for (const page of [this._today, this._week])
      page.update(data?.infos.find(({ tasktype }) => tasktype === page.kind));
    this.refresh();
  }

  private refresh(): void {
    if (this.isOpen) this.render();
    this.checkTips();
  }

  private checkTips(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.DAILY_TASK);
    const dots: [dot: number, on: boolean][] = [
      [RDType.DAILY_TASK_TAB_1, isOpen && this._today.hasReward],
      [RDType.DAILY_TASK_TAB_3, isOpen && this._week.hasReward],
      [RDType.DAILY_TASK_TAB_2, isOpen && MyLogicData.getLevel() >= ACHI_LEV && this._achievements.hasReward],
    ];
    // Dots that are off are sent too, otherwise one that was lit before would stay on.
    for (const [dot, on] of dots) RDBinder.sendTip(this, dot, on);
    // The dot of the whole feature is on as soon as one tab has something: off, on, off gives on.
    RDBinder.sendTip(
      this,
      RDType.DAILY_TASK,
      dots.some(([, on]) => on),
    );
  }

  // ---- for others

  /** An achievement: `nVal` is how much is done, `nLog` is 0 until its reward is claimed. */
  getAchInfo(nIndex: number): AchievementRecord {
    return this._achievements.find(nIndex);
  }

  /** Today's target of a type. */
  getDailyTask(type: number): TargetEntry | undefined {
    return this._today.targets.find(({ tpl }) => tpl.type === type);
  }

  /** Whether the player has taken a reward of the day. */
  get hasClaimed(): boolean {
    return this._today.targets.some(({ hasGet }) => hasGet);
  }

  /** How many targets can still be doubled today. */
  get leftCnt(): number {
    // With three allowed and two used one is left. The count comes from the server's last message,
    // so it changes only when the next one arrives.
    return QueryTools.getConstant(constants.TARGET_ADVERTS) - this._usedCnt;
  }

  /** Opens one of the tabs: today, this week, achievements. */
  openByType(type: number): void {
    this._type = type;
    this.openMe();
  }

  // ---- the window

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.DAILY_TASK);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    ui.tabTask.selectHandler = index => this.turnTo(index);
    UITools.bindListScrollTip(ui.listTask, ui.imgArrow);
    RDBinder.bindRD(ui.imgTipTab1, RDType.DAILY_TASK_TAB_1);
    RDBinder.bindRD(ui.imgTipWeek, RDType.DAILY_TASK_TAB_3);
    RDBinder.bindRD(ui.imgTipTab2, RDType.DAILY_TASK_TAB_2);
  }

  override afterOpen(): void {
    // Setting the index runs turnTo, which may refuse the achievements and go back. Without a
    // wanted tab turnTo doesn't run, so render below is needed in any case.
    if (this._type >= 0) this._ui.tabTask.selectedIndex = this._type;
    this._type = -1;
    this.render();
  }

  override afterClose(): void {
    this._ui.imgPreview.visible = false;
    this._type = -1;
  }

  private turnTo(index: number): void {
    const { tabTask, listTask, imgPreview } = this._ui;
    if (tabs[index] === TaskType.ACHIEVEMENT && MyLogicData.getLevel() < ACHI_LEV) {
      SendMsgTools.message(`成就${ACHI_LEV}级开启`);
      // _preIndex hasn't been changed yet and still names the tab to return to. It must not be set
      // before this check.
      tabTask.selectedIndex = this._preIndex;
      return;
    }
    this._preIndex = index;
    imgPreview.visible = false;
    this.render();
    // Only turning to a tab goes back to the top. A refresh after a claim doesn't pass here.
    listTask.scrollBar.value = 0;
  }

  private render(): void {
    const { boxPro, listTask, labTip } = this._ui;
    // Undefined for the achievements, which have no points or chests. The rest of the method takes
    // its choice from that.
    const page = { [TaskType.DAILY_TASK]: this._today, [TaskType.WEEK]: this._week }[tabs[this._preIndex]];
    boxPro.visible = page !== undefined;
    Object.assign(listTask, page ? belowChests : alone);
    listTask.array = (page?.targets ?? this._achievements.next).sort(compareTasks);
    labTip.text = "";
    if (page) this.renderChests(page);
  }

  private renderChests({ kind, points, chests }: TargetPage): void {
    const { labProRwd, proRwd, listRwd, labTip, imgRes } = this._ui;
    labProRwd.text = points;
    // The last chest stands for the full bar: 20 points with a last chest at 100 give 0.2, and 130
    // points are held at 1. The 1 after the bars keeps an empty list or a 0 from dividing by zero.
    proRwd.value = Math.min(1, points / (chests.at(-1)?.tpl.liveless || 1));
    listRwd.array = chests;
    labTip.text = kind ? "注: 周常任务将在每周一0点刷新。" : "注: 日常任务将在每日0点刷新。";
    imgRes.skin = getFullResUrl("uiACBase", kind ? "img_week.png" : "img_daily.png");
  }

  /** Shows below a chest what is in it. */
  renderSelectBox(chest: Container, { showItem }: TargetChest): void {
    const { _ui: ui } = this;
    const { imgPreview, listShowItem } = ui;
    const items = ItemTool.splitAsItems(showItem);
    const { margin, edge } = preview;
    listShowItem.array = items;
    // Takes the cells as square, with no gap after the last. Two items of height 80 with a gap of
    // 10 give 2 * 90 - 10 = 170, and the preview becomes 200 wide.
    listShowItem.width = items.length * (listShowItem.height + listShowItem.spaceX) - listShowItem.spaceX;
    imgPreview.width = listShowItem.width + 2 * margin;
    const middle = ui.globalToLocal(centreOf(chest)).x;
    const most = ui.width - imgPreview.width - edge;
    // Centres the preview below the chest but keeps it within the window. At a width of 200, a
    // chest with its middle at 60 would give -40, so it is moved to 20; on the right it stops at
    // most.
    imgPreview.x = Math.min(most, Math.max(edge, middle - imgPreview.width / 2));
    imgPreview.visible = true;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgPreview } = this._ui;
    // the chest that shows it is a button
    if (!(target instanceof ScaleButton) && !imgPreview.contains(target)) imgPreview.visible = false;
  }
}

// Makes the manager reachable as SysRef.dailyTaskManager; the module has to be imported for that.
provideManager("dailyTaskManager", DailyTaskManager);
