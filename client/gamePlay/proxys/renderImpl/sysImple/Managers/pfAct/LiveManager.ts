import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Messenger } from "#client/pf/miniGameHosts";
import { PfApi } from "#client/pf/PfApi";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ClickEvent } from "#engine/ClickEvent";
import { page } from "#engine/host/page";
import { pbWechatZhibostate } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { wechat7UI } from "#ui/wechat7UI";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { DailyTaskCmd } from "../task/DailyTaskCmd";
import { compareTasks, isClaimable, type TargetEntry } from "../task/TaskEntry";
import { LiveIntroPanel } from "./LiveIntroPanel";
import { reportClaimed, reportDone } from "./liveReports";
import { PFActCmd } from "./PFActCmd";

declare module "#client/pf/miniGameHosts" {
  /** Some hosts can show a game to others while it is played. */
  interface Messenger {
    startGameLive?(wish: { success(): void; fail(reason: unknown): void }): void;
    getGameLiveState?(): { isLive: boolean };
    onGameLiveStateChange?(hear: (change: { state: "start" | "end" }) => void): void;
  }
}

/** A page has none. */
const host = (): Messenger | undefined => globalThis.wx;

/** The page of targets that belongs to live streams, and the type that counts the minutes of today. */
const LIVE_TASKS = 3;
const MINUTES = 121;
/** Where live coins are spent: the shop for points, and its page. */
const shop = [1, 15] as const;

const [TEXT, NUMBER] = ["#fdf5c4", "#50bc83"];

/** Live streams of the game: what the player can do in them, and whether he streams now. */
export class LiveManager extends ManagerBase<wechat7UI> {
  private _insData?: netData.stSyncDayTargetData;
  /** The red dot waits until the player has looked once. */
  private _loginTip = true;
  private _isLive = false;

  constructor() {
    super(wechat7UI);
  }

  protected override readonly hears = hearing({
    [SERVER_READY]: () => this.begin(),
    [DailyTaskCmd.TASK_INFO]: tasks => this.update(tasks),
  });

  override initManager(): void {
    host()?.onGameLiveStateChange?.(({ state }) => {
      this._isLive = state === "start";
      // whoever isn't in the game yet tells it when he comes in
      if (ACGRender.loginOK) this.tellState();
    });
  }

  private begin(): void {
    const { showLive } = PfApi.getMe();
    SysRef.actEntranceManager.setBtnState(BtnID.LIVE, showLive, this);
    if (!showLive) return;
    this._isLive = host()?.getGameLiveState?.().isLive ?? false;
    this.tellState();
  }

  // ---- the stream

  get isLive(): boolean {
    return this._isLive;
  }

  private tellState(): void {
    const { ES_BEGIN, ES_END } = pbWechatZhibostate;
    this.sendRpcNotice(PFActCmd.REQ_CHANGE_LIVE_STATE, { nstate: this._isLive ? ES_BEGIN : ES_END });
  }

  /** Has the host begin a stream; it tells when it has. */
  startLive(): void {
    const wx = host();
    if (!wx?.startGameLive) return SendMsgTools.message("当前平台无法开启直播");
    wx.startGameLive({
      success: () => Logger.getMe().debug("开启直播成功", this),
      fail: reason => Logger.getMe().debug(`开启直播失败：${JSON.stringify(reason)}`, this),
    });
  }

  /** For developers: as if a stream had begun or ended. */
  changeLive(on: boolean): void {
    page.alert(on ? "开启直播" : "关闭直播");
    this._isLive = on;
    this.tellState();
  }

  // ---- the tasks

  private get tasks(): TargetEntry[] {
    const rows = QueryTools.getTplList("mydb_meirimubiao_tbl")?.filter(({ panelType }) => panelType === LIVE_TASKS);
    return (rows ?? []).map(tpl => {
      const value = this.countOf(tpl.type);
      return { type: 0, tpl, value, canGet: value >= tpl.cnt4Cpl, hasGet: this.rwdGot(tpl.index), look: false };
    });
  }

  private countOf(type: number): number {
    return this._insData?.infos.find(({ nIndex }) => nIndex === type)?.nVal ?? 0;
  }

  /** Whether a task's reward was claimed today. */
  rwdGot(task: number, data = this._insData): boolean {
    return data?.log.includes(task) ?? false;
  }

  private update({ infos }: netData.stSyncDayTargetDataFull): void {
    const data = infos.find(({ tasktype }) => tasktype === LIVE_TASKS);
    if (!data) return;
    // what was done before the game was opened is no news
    const before = this._insData && this.tasks;
    this._insData = data;
    const { tasks } = this;
    before?.forEach(({ canGet, hasGet }, place) => {
      const task = tasks[place];
      if (task.canGet && !canGet) reportDone(task.tpl);
      if (task.hasGet && !hasGet) reportClaimed(task.tpl);
    });
    this.checkTip();
    if (this._ui) this.render();
  }

  private checkTip(): void {
    const isOn = PfApi.getMe().showLive && (this._loginTip || this.tasks.some(isClaimable));
    RDBinder.sendTip(this, RDType.LIVE, isOn);
  }

  // ---- the screen

  override initPanel(): void {
    this.render();
  }

  override afterOpen(): void {
    this._loginTip = false;
    this.checkTip();
  }

  private render(): void {
    const minutes = this.countOf(MINUTES);
    const hours = Math.floor(minutes / 60);
    const time = `${hours ? `{${NUMBER} ${hours}}小时` : ""}{${NUMBER} ${minutes % 60}}分钟`;
    this._ui.labDailyTime.html = StrTools.formatHTML(`已直播${time}`, TEXT, 24);
    this._ui.listTask.array = this.tasks.sort(compareTasks);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnIntro, btnShop } = this._ui;
    if (target === btnIntro) LiveIntroPanel.getMe().openMe();
    else if (target === btnShop) enter(SysRef.shopManager, points => points.openByType(...shop));
  }
}

provideManager("liveManager", LiveManager);
