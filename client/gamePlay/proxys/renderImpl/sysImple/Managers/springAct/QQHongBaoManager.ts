/*
 * Runs the event on the client: it keeps the tasks and the balance, draws the main panel and sends
 * claims and withdrawals. Tables must be loaded before the server's updates, because an update is
 * matched to tasks built from them. A request changes nothing here by itself; state comes back in
 * the info message, and results open the tips. The red dots and the entrance are derived from the
 * same info. Links that brought the player are handled when the server is ready.
 */
import { Global } from "#client/game/acg/bootstrap/Global";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { FESTIVAL, LEAST_BALANCE, MOST_AT_ONCE } from "#client/gamePlay/rules/redPackets";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { ClickEvent } from "#engine/ClickEvent";
import { Tween } from "#engine/Tween";
import { stShouQOrderExchange, stShouQTaskPrize } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { shouq2UI } from "#ui/shouq2UI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { comesForGift, giftCode, launchValues, openFestivalPage, shareFestival } from "./festival";
import { QQHBLogPanel } from "./QQHBLogPanel";
import { QQHBRmbGotTip } from "./QQHBRmbGotTip";
import { QQHBRwdGotTip } from "./QQHBRwdGotTip";
import { QQHBWelcome } from "./QQHBWelcome";
import { QQNewYearCmd } from "./QQNewYearCmd";
import { QQNewYearTpl } from "./QQNewYearTpl";
import { compareTasks, isClaimed, isWaiting, type TaskEntry } from "./TaskEntry";

const { OP_TASK, OP_RMB, ER_SUCC } = stShouQTaskPrize;
const RULES = 1190;

/** What a page asks the platform for: the gift of the link by which the player has come, or how much the event has paid. */
const [GIFT, TOTALS] = [0, 2];

/** What the platform tells of the event; the money is what is left. */
interface Totals {
  errcode: number;
  total: number;
  remaining_amount: number;
}

/** The red packets of the spring festival: tasks pay cash into a balance, which the player withdraws. Money is in fen. */
export class QQHongBaoManager extends ManagerBase<shouq2UI> {
  /** The event's gift code was sent; once in a run is enough. */
  private _kaquanReqed = false;
  /**
   * The array and the map hold the same task objects, so new progress set through the map shows in
   * the list as well.
   */
  private readonly _dataArr: TaskEntry[] = [];
  private readonly _dataDic = new Map<number, TaskEntry>();
  private _info?: netData.stShouQSprintTask;
  /** The least balance that can be withdrawn. */
  private _getRMBReqNum = 0;
  /** What the last request asked to withdraw. */
  private _lastReqRMB = 0;

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.readTables(),
    [SERVER_READY]: () => this.greet(),
    [QQNewYearCmd.UPDATE_INFO]: info => this.update(info),
    [QQNewYearCmd.RET_GET_RWD]: answer => this.tellResult(answer),
    [QQNewYearCmd.INFO_HONG_BAO]: packet => this.tellWithdrawal(packet),
  });

  constructor() {
    super(shouq2UI, "shouq2", "shouq.json");
  }

  override initManager(): void {
    this.registerTplParser("mydb_shouqhongbao_tbl", QQNewYearTpl);
    // whoever isn't in the game yet gets his gift when he comes in
    EventBridge.getMe().on("sceneChange", this, () => ACGRender.loginOK && this.redeemCode());
  }

  /**
   * Keeps the festival's rows in order of id. Each starts unclaimed at 0, so the panel can draw
   * them before the server has told anything. The filter makes a new array, so sorting leaves the
   * table's own order alone.
   */
  private readTables(): void {
    this._getRMBReqNum = QueryTools.getConstant(LEAST_BALANCE);
    const rows = QueryTools.getTplList("mydb_shouqhongbao_tbl")?.filter(({ type }) => type === FESTIVAL) ?? [];
    for (const tpl of rows.sort((one, other) => one.id - other.id)) {
      const task = { tpl, ins: { val1: tpl.id, val2: 0, val3: 0 } };
      this._dataArr.push(task);
      this._dataDic.set(tpl.id, task);
    }
  }

  // ---- those who have come by a link of the event

  private greet(): void {
    const values = launchValues();
    const link = values.get("springMod") ?? "";
    // Links 1 and 3 ask the platform for a gift, whose answer isn't looked at; link 2 brings the
    // greeting. A missing or unreadable number of players counts as 0.
    if (link === "1" || link === "3") this.askPlatform(link, GIFT);
    if (link === "2") QQHBWelcome.getMe().showWelcome(Number.parseInt(values.get("springActiveNum") ?? "", 10) || 0);
    this.redeemCode();
  }

  private askPlatform(springMod: string, type: number, done?: (totals: Totals) => void): void {
    const { cp_pfAPIHost, sid, qid, loginOnlyID: roleid } = LoginInfo;
    void SimAPI.sendURLRequest(
      `${cp_pfAPIHost}/getInfo/getSQgift.php`,
      { sid, qid, roleid, springMod, type },
      "json",
      done,
    );
  }

  /**
   * Called when the server is ready and at scene changes. The mark is set before sending, so later
   * calls in this run do nothing.
   */
  private redeemCode(): void {
    if (this._kaquanReqed || !comesForGift()) return;
    this._kaquanReqed = true;
    this.sendRpcNotice(ActivityCmd.REQ_ACT_RWD, { m_ucCode: giftCode(), m_ucCodeType: Global.CVER });
  }

  // ---- what the server tells

  get info(): netData.stShouQSprintTask | undefined {
    return this._info;
  }

  private get canWithdraw(): boolean {
    return this._info !== undefined && this._info.rmb >= this._getRMBReqNum;
  }

  /**
   * Takes over the newest state. When the event is closed, the info is replaced, but rows, screen
   * and the two claim tips keep what they had.
   */
  private update(info: netData.stShouQSprintTask): void {
    this._info = info;
    if (info.isopen) {
      for (const ins of info.task) {
        const task = this._dataDic.get(ins.val1);
        // The server may name a task that the tables don't have for this event; it is passed over.
        if (task) task.ins = ins;
      }
      // Updates can come before the panel was ever built; then initPanel draws later from the
      // stored info.
      if (this._ui) this.render();
      RDBinder.sendTip(this, RDType.QQ_HB, this.canWithdraw || this._dataArr.some(isWaiting));
      RDBinder.sendTip(this, RDType.QQ_HB_RMB, this.canWithdraw);
    }
    // While the panel is open the entrance stays hidden; afterClose brings it back.
    if (!this.isOpen) this.showEntrance();
  }

  /** The way in hangs over all screens while the event runs. */
  private showEntrance(): void {
    RDBinder.sendTip(this, RDType.QQ_HB_BTN, this._info?.isopen ?? false);
  }

  /**
   * Claims and withdrawals are answered with the same code, told apart by optype. A successful
   * withdrawal opens no tip here, since its payout is reported in a message of its own.
   */
  private tellResult({ index, errcode, optype }: netData.stShouQTaskPrize): void {
    SendMsgTools.msgByOper(QQNewYearCmd.RET_GET_RWD, errcode);
    const task = this._dataDic.get(index);
    if (errcode === ER_SUCC && optype === OP_TASK && task) QQHBRwdGotTip.getMe().showRWD(task.tpl.rwdRMB);
  }

  /**
   * The sum shown is the one remembered at the request.
   */
  private tellWithdrawal({ errcode }: netData.stShouQOrderExchange): void {
    SendMsgTools.msgByOper(QQNewYearCmd.INFO_HONG_BAO, errcode);
    if (errcode === stShouQOrderExchange.ER_SUCC) QQHBRmbGotTip.getMe().showRMB(this._lastReqRMB);
  }

  // ---- the screen

  override initPanel(): void {
    this._ui.boxMinReqTip.visible = false;
    this.render();
    RDBinder.bindRD(this._ui.imgTipGetRMB, RDType.QQ_HB_RMB);
  }

  /**
   * Hides the entrance and asks for the totals, which are filled in when the answer comes. With
   * another errcode the labels stay as they are.
   */
  override preOpen(): void {
    RDBinder.sendTip(this, RDType.QQ_HB_BTN, false);
    this.askPlatform("2", TOTALS, ({ errcode, total, remaining_amount }) => {
      if (errcode !== 0) return;
      this._ui.labGotPlayerNum.text = `当前已有${total}人成功领取现金红包`;
      this._ui.labRestPFRMB.text = remaining_amount / 100;
    });
  }

  override afterClose(): void {
    this.showEntrance();
  }

  private render(): void {
    const { _ui: ui, _dataArr: tasks } = this;
    const { rmb = 0, rmball = 0 } = this._info ?? {};
    const left = tasks.filter(task => !isClaimed(task));
    // Over means that every task is claimed and the balance is empty; with 150.29 yuan left the
    // running box stays.
    const isOver = !left.length && !rmb;
    ui.boxRunning.visible = !isOver;
    ui.boxFinished.visible = isOver;
    ui.labFinishRMB.text = ui.labGotRMB.text = `${rmball / 100}元`;
    ui.labRestRMB.text = `${rmb / 100}元`;
    ui.imgGetRMBTip.visible = this.canWithdraw;
    ui.labTaskProg.text = `当前任务进度${tasks.length - left.length}/${tasks.length}，还有`;
    ui.labRestTaskRMB.text = left.reduce((sum, { tpl }) => sum + tpl.rwdRMB, 0) / 100;
    // Sorts a copy, so the tasks themselves stay in order of id.
    ui.listTask.array = tasks.toSorted(compareTasks);
  }

  claim(task: number): void {
    this.sendRpcNotice(QQNewYearCmd.REQ_GET_RWD, { index: task, optype: OP_TASK });
  }

  /**
   * The request carries no sum, so it is worked out here for the tip, before sending: 35029 fen
   * gives 20000, then 15029 gives 15029.
   */
  private withdraw(): void {
    if (!this.canWithdraw) return this.refuseWithdrawal();
    this._lastReqRMB = Math.min(MOST_AT_ONCE, this._info!.rmb);
    this.sendRpcNotice(QQNewYearCmd.REQ_GET_RWD, { index: 0, optype: OP_RMB });
  }

  /** Tells that there is too little, and fades away. */
  private refuseWithdrawal(): void {
    const { boxMinReqTip } = this._ui;
    boxMinReqTip.visible = true;
    boxMinReqTip.alpha = 1;
    Tween.to(boxMinReqTip, { alpha: 0 }, 1000, { delay: 1000 });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGetRMB, labGotoFest, btnGotoFest, btnShare, labLog, labIntro } = this._ui;
    if (target === btnGetRMB) this.withdraw();
    else if (target === labGotoFest || target === btnGotoFest) openFestivalPage();
    else if (target === btnShare) shareFestival();
    else if (target === labLog) QQHBLogPanel.getMe().openMe();
    else if (target === labIntro) IntroPanel.getMe().showIntro(RULES);
  }
}

// Runs on import, which is how SysRef.qqHBManager comes to this class.
provideManager("qqHBManager", QQHongBaoManager);
