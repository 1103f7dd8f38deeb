/*
 * Finds the one activity that a hub shows and keeps its screen up to date. Opening asks for the
 * state of the family in `MainID`; the answer picks a table row and asks for its details; the
 * details then draw panel, dot, banner and time. `_mainTpl` links these steps: until it is set,
 * details and claim results are ignored. `_subTpls` and `_info` hold what subclasses draw from.
 */
import type { ActivityLine, ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Scene } from "#engine/scene/Scene";
import { askUnlessTold } from "#sys/exchange";
import { countDown, fromNow } from "#sys/Managers/Others/countDown";
import { ReChargeCmd } from "../recharge/ReChargeCmd";
import { ActFrameManager } from "./ActFrameManager";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { type ActivityParts, findActivity, linesOf, showBanner, showTimeLeft, timeLeft } from "./details";

/**
 * The base of hubs that are one activity, without tabs. What a tab's panel overrides can be overridden here too. The time that
 * is left stands in `labTime` or `labTickAct` of its screen.
 */
export abstract class SingleActBase<UI extends Scene = Scene> extends ActFrameManager<UI> {
  /** The activity and its lines, as soon as the server has told which one runs. */
  protected _mainTpl?: ActivityRow;
  protected _subTpls: readonly ActivityLine[] = [];
  protected _info = {} as netData.stQueryDetailOAInfo_RET;

  /** The kind of its activity; without one it takes the first that runs. */
  protected readonly kind?: number;

  /**
   * Empty hooks: a subclass overrides those it needs. `renderPanel` runs once the details are
   * stored, and `executeNotice` gets the notices that `exeNotice` has no case for.
   */
  protected renderPanel(): void {}
  protected handleGetRwd(_result: netData.stClickOAItem): void {}
  protected executeNotice(_notice: TotemNotice): void {}
  protected override renderTab(): void {}

  override getCallList(): string[] {
    return [...super.getCallList(), ReChargeCmd.UPDATE_CHARGE_DATA];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    switch (notice.getName()) {
      case ActivityCmd.UPDATE_SUB_ACT:
        return this.updateInfo(notice.getBody());
      case ActivityCmd.RET_GET_SUB_ACT_RWD: {
        const result = notice.getBody<netData.stClickOAItem>();
        // Here `mainid` carries the id of the activity itself, such as 421, while in
        // `updateSubActState` it is that of the family, such as 42.
        return result.mainid === this._mainTpl?.mainID ? this.handleGetRwd(result) : undefined;
      }
      case ReChargeCmd.UPDATE_CHARGE_DATA:
        // A closed hub needs no request after a charge, since `afterOpen` asks anyway.
        if (this.isOpen)
          askUnlessTold(ActivityCmd.UPDATE_SUB_ACT, () => this.askFamilies(), { subid: this._mainTpl?.mainID });
        return;
      default:
        return this.executeNotice(notice);
    }
  }

  protected override askFamilies(): void {
    // Asks for the first family only, so `MainID` must not be empty.
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_ACT_STATE, { mainid: this.MainID[0] });
  }

  override afterOpen(): void {
    this.askFamilies();
    // Whatever is registered here has to be unregistered in `afterClose`.
    this.registerNotice(ActivityCmd.RET_GET_SUB_ACT_RWD);
    this.registerNotice(ActivityCmd.UPDATE_SUB_ACT);
  }

  override afterClose(): void {
    super.afterClose();
    this.unregisterNotice(ActivityCmd.RET_GET_SUB_ACT_RWD);
    this.unregisterNotice(ActivityCmd.UPDATE_SUB_ACT);
  }

  protected override updateSubActState(state: netData.stLeftRedDot): void {
    super.updateSubActState(state);
    const { mainid, infos } = state;
    if (!this.MainID.includes(mainid)) return;
    const rows = infos.map(({ subid }) => findActivity(subid));
    // `findActivity` may find no row for an id, hence the check of `row`. Without a `kind` the
    // comparison is of `subType` with itself, so the first row found wins. With kind 1 and the
    // subtypes 2 and 1, the second is taken.
    const own = rows.find(row => row && (this.kind ?? row.subType) === row.subType);
    // Without a match the activity chosen before stays, and nothing is asked.
    if (!own) return;
    this._mainTpl = own;
    this._subTpls = linesOf(own.mainID);
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid, subid: own.mainID });
  }

  protected updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    // Drops answers with an error code, those for other activities, and those that come before an
    // activity is chosen. `renderAD` relies on this when it takes `_mainTpl` as set.
    if (info.thecode || info.subid !== this._mainTpl?.mainID) return;
    // Stored before anything is drawn, because `renderTime` and the overrides of `renderPanel`
    // read it.
    this._info = info;
    this._subTpls = linesOf(info.subid);
    this.renderPanel();
    this.checkTip();
    this.renderAD();
    this.renderTime();
  }

  private get pictures(): ActivityParts {
    // Without a screen this is an empty object, so callers find each part undefined instead of
    // failing.
    return (this._ui ?? {}) as ActivityParts;
  }

  protected renderAD(): void {
    showBanner(this.pictures.imgAD, this._mainTpl!);
  }

  protected renderTime(): void {
    this.Time = timeLeft(this._info);
    const { labTickAct } = this.pictures;
    // A screen without `labTickAct` gets no countdown, only `Time`. That is why `loopTimer` can
    // take the label for granted.
    if (labTickAct) countDown(labTickAct, fromNow(timeLeft(this._info)), left => this.loopTimer(left));
  }

  /** Runs each second with those that are left, 0 at the end. */
  protected loopTimer(left: number): void {
    // At 0 the label keeps its last text; a subclass that wants to react to the end overrides
    // this.
    if (left) showTimeLeft(this.pictures.labTickAct!, left);
  }
}
