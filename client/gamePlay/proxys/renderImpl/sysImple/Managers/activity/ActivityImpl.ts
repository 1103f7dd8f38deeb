import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { ActivityLine, ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Scene } from "#engine/scene/Scene";
import { askUnlessTold } from "#sys/exchange";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { SysRef } from "#sys/SysRef";
import { ManagerBase, type ScreenClass } from "../ManagerBase";
import { tellToCome } from "../Others/enter";
import type { ColorfulLab } from "../Others/runtime/ColorfulLab";
import { ReChargeCmd } from "../recharge/ReChargeCmd";
import type { ActFrameManager } from "./ActFrameManager";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { type ActivityParts, findActivity, linesOf, showBanner, showTimeLeft, timeLeft } from "./details";

/** Where a panel belongs: the family, the kind of tab, and the hub. */
export type TabPlace = readonly [type: number, subType: number, hub: ActFrameManager];

/**
 * The base of the panels on the tabs of hubs. Each shows one activity: it asks the server for it when it opens, and draws it
 * anew with each answer.
 *
 * A tab that its hub makes gets its place from there: `makeTabs({ [CARDS]: WeekCardManager })`. One with a field of its own
 * in `SysRef` says `MAIN_TYPE`, `SUB_TYPE` and `Master` itself.
 */
export abstract class ActivityImpl<UI extends Scene = Scene> extends ManagerBase<UI> {
  /** The activity and its lines, from the first answer on. */
  protected _mainTpl!: ActivityRow;
  protected _subTpls: readonly ActivityLine[] = [];
  protected _info = {} as netData.stQueryDetailOAInfo_RET;
  /** The activity that it was opened for, -1 for none. */
  protected _subid = -1;

  constructor(
    uiClass: ScreenClass<UI>,
    uiCfg = "",
    uiAtlas = "",
    single = true,
    private readonly _place?: TabPlace,
  ) {
    super(uiClass, uiCfg, uiAtlas, single);
  }

  get MAIN_TYPE(): number {
    return this._place![0];
  }

  get SUB_TYPE(): number {
    return this._place![1];
  }

  get Master(): ActFrameManager {
    return this._place![2];
  }

  /** The function of the game that it belongs to, 0 for none. */
  get FUN_ID(): number {
    return 0;
  }

  // ---- what each tab does

  /** Draws what `_info`, `_mainTpl` and `_subTpls` say. */
  protected renderPanel(): void {}

  /** Hears how a claim of this activity went. */
  protected handleGetRwd(_result: netData.stClickOAItem): void {}

  /** Reads tables of its own. */
  protected initTpl(): void {}

  /** Finds out whether something waits to be claimed, and tells the hub: `showTip`. */
  checkTip(): void {}

  /** Hears all other notices that it has listed. */
  protected executeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
  }

  protected showTip(on: boolean): void {
    this.Master.updateSubActTip(this.MAIN_TYPE, this.SUB_TYPE, on);
  }

  // ---- notices

  override getNoticeList(): string[] {
    const always = this.isWatchful ? [ActivityCmd.UPDATE_SUB_ACT] : [];
    return [BASE_LOADED, DAY_CHANGED, ...always, ...Object.keys(this.hears)];
  }

  override getCallList(): readonly string[] {
    return [...super.getCallList(), ReChargeCmd.UPDATE_CHARGE_DATA];
  }

  /** Whether the page sets its dot also while it is closed: then it has to hear that a reward was claimed by somebody who has left at once. */
  protected get isWatchful(): boolean {
    return false;
  }

  /** The notices that the page hears only while it is open. */
  protected get openNotices(): readonly string[] {
    return [ActivityCmd.RET_GET_SUB_ACT_RWD, ...(this.isWatchful ? [] : [ActivityCmd.UPDATE_SUB_ACT])];
  }

  override initManager(): void {
    this.Master.register(this.MAIN_TYPE, this.SUB_TYPE, this);
  }

  override exeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case ActivityCmd.UPDATE_SUB_ACT:
        return this.updateInfo(notice.getBody());
      case ActivityCmd.RET_GET_SUB_ACT_RWD: {
        const result = notice.getBody<netData.stClickOAItem>();
        return result.mainid === this._subid ? this.handleGetRwd(result) : undefined;
      }
      case BASE_LOADED:
        return this.initTpl();
      case DAY_CHANGED:
        return this.closeMe();
      case ReChargeCmd.UPDATE_CHARGE_DATA:
        if (this.isOpen) askUnlessTold(ActivityCmd.UPDATE_SUB_ACT, () => this.askDetails(), { subid: this._subid });
        return super.exeNotice(notice);
      default:
        return this.executeNotice(notice);
    }
  }

  // ---- opening

  override beforeOpen(): boolean {
    const activity = this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE);
    return !SysRef.activityMan.isBlock(activity) || tellToCome();
  }

  /** The panel stands in the hub's screen. */
  override initPanel(): void {
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: this.Master.boxContent });
  }

  override afterOpen(): void {
    this._subid = this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE);
    this._ui.subject = this._subid;
    for (const name of this.openNotices) this.registerNotice(name);
    this.askDetails();
  }

  /** The server tells of changes to those who have asked since the line stands. */
  askDetails(): void {
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MAIN_TYPE, subid: this._subid });
  }

  override afterClose(): void {
    for (const name of this.openNotices) this.unregisterNotice(name);
  }

  // ---- the activity

  protected updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    if (!this.isOpen && !this.isWatchful) return;
    if (info.thecode || info.mainid !== this.MAIN_TYPE || info.subid !== this._subid) return;
    this._info = info;
    this._mainTpl = findActivity(info.subid)!;
    this._subTpls = linesOf(info.subid);
    if (!this.isOpen) return this.checkTip();
    this.renderPanel();
    this.checkTip();
    this.renderAD();
    this.renderTime();
  }

  /** Draws it anew: what else it shows may be told after its details. */
  protected renderAgain(): void {
    if (!this.isOpen || !this._subTpls.length) return;
    this.renderPanel();
    this.checkTip();
  }

  private get parts(): ActivityParts {
    return this._ui as ActivityParts;
  }

  protected renderAD(): void {
    showBanner(this.parts.imgAD ?? this.parts.imgBG, this._mainTpl);
  }

  // ---- the time that is left

  /** The label that counts down. */
  protected get timeLabel(): ColorfulLab | undefined {
    return this.parts.labTickAct;
  }

  /** Whether the page says at last that the activity is over, instead of keeping its last text. */
  protected get tellsEnd(): boolean {
    return false;
  }

  protected renderTime(): void {
    if (this.timeLabel) countDown(this.timeLabel, fromNow(timeLeft(this._info)), left => this.loopTimer(left));
  }

  /** Runs each second with those that are left, 0 at the end. */
  protected loopTimer(left: number): void {
    if (left) this.showLeft(this.timeLabel!, left);
    else if (this.tellsEnd) this.showEnd(this.timeLabel!);
  }

  protected showLeft(label: ColorfulLab, left: number): void {
    showTimeLeft(label, left);
  }

  protected showEnd(label: ColorfulLab): void {
    label.state = false;
    label.text = "已结束";
  }
}
