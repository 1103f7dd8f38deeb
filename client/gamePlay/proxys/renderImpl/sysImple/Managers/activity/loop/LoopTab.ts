import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import { dianshichengjinUI } from "#ui/dianshichengjinUI";
import type { ManagerBase } from "../../ManagerBase";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit } from "../details";
import { RewardTab } from "../limit/RewardTab";
import type { LoopLine } from "./PointGoldBox";
import "../limit/LimitManager";

/**
 * The base of events in which one thing is counted: a tab of goals, mostly with prizes for the best and a ranking. Each event
 * only says its numbers. Its goals lead to where it counts by the table in `PointGoldBox`.
 */
export abstract class LoopTab extends RewardTab<dianshichengjinUI> {
  private _count = 0;
  private _isRunning = false;

  constructor() {
    super(dianshichengjinUI, undefined, "", false);
  }

  // ---- what each event says

  override get MAIN_TYPE(): number {
    return ActivityType.LIMIT;
  }

  override get Master(): ActFrameManager {
    return SysRef.limitManager;
  }

  /** The `MainIdType` of its count; without one the count comes with the details. */
  protected get event(): number | undefined {
    return undefined;
  }

  /** The constant that tells what else players have of it. */
  protected get benefitRow(): number | undefined {
    return undefined;
  }

  /** The window with the prizes for the best, and that with the ranking. */
  protected get prizes(): ManagerBase | undefined {
    return undefined;
  }
  protected get ranking(): ManagerBase | undefined {
    return undefined;
  }

  // ---- for others

  /** How often the player has done it. */
  getLoopMyCnt(): number {
    return this.event ? this._count : (this._info.dbindexvalue ?? 0);
  }

  /** What else players have of it now: 0 while it doesn't run. */
  protected get benefit(): number {
    return this._isRunning && this.benefitRow ? QueryTools.getTpl(this.benefitRow, "mydb_quanju_tbl")!.value : 0;
  }

  // ---- the count

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), ActivityCmd.RET_LOOPEVENT_INFO];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === ActivityCmd.RET_LOOPEVENT_INFO) this.updateCount(notice.getBody());
  }

  private updateCount({ info }: netData.stLoopEventInfo): void {
    const own = info.find(({ type }) => type === this.event);
    this._isRunning = own !== undefined;
    this._count = own?.num ?? this._count;
    this.renderAgain();
  }

  // ---- the tab

  override initPanel(): void {
    super.initPanel();
    this._ui.btnRank.visible = this._ui.btnRwd.visible = this.ranking !== undefined;
  }

  protected override lineOf(tpl: ActivityLine): LoopLine {
    return {
      tpl,
      subType: this.SUB_TYPE,
      count: this.getLoopMyCnt(),
      total: tpl.param1,
      canGet: hasBit(this._info.canAwardBit, tpl),
      hasGet: this.isAwarded(tpl),
    };
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnRank) this.prizes?.openMe();
    if (target === this._ui.btnRwd) this.ranking?.openMe();
  }
}
