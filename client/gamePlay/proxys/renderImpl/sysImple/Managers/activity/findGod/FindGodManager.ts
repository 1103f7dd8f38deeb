/*
 * Keeps what the server tells about the day's tasks and the two ladders, and draws the page, the
 * reward panel and the dots from it. Messages change _state or _ladders and then call render,
 * which works everything out anew, so no derived list is kept. Claims only send a request, and the
 * page changes when an answer comes. Since an answer about a ladder may not come by itself, expect
 * asks for it.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ClickEvent } from "#engine/ClickEvent";
import { askUnlessTold } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { xunxianUI } from "#ui/xunxianUI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { ReChargeCmd } from "../../recharge/ReChargeCmd";
import { ActFrameManager } from "../ActFrameManager";
import { ActivityType } from "../ActivityType";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, linesOf, timeLeft } from "../details";
import { compareGoals, type RewardLine } from "../GoalCell";
import { type ImmortalStep, isDone } from "./FindGodCell";
import { FindGodCmd } from "./FindGodCmd";
import { FindGodRewardPanel } from "./FindGodRewardPanel";
import { FindGodTpl } from "./FindGodTpl";

const RULES = 1076;
const FAMILY = ActivityType.FIND_GOD;
/** The kinds of its activities. */
const [SCORE, RECHARGE, TASKS] = [52, 53, 54];
/** Payments are counted in tenths. */
const TENTHS = 10;

const waits = ({ canGet, hasGet }: RewardLine): boolean => canGet && !hasGet;
/**
 * Sorts what can be claimed first (0), then what is still to do (1), and what was claimed last
 * (2).
 */
const groupOf = (step: ImmortalStep): number => (step.isClaimed ? 2 : isDone(step) ? 0 : 1);

/** The path of immortals: tasks for each day, and two ladders of rewards, for their points and for payments. */
export class FindGodManager extends ActFrameManager<xunxianUI> {
  protected override readonly rules = RULES;
  /**
   * Empty until the first message, so its readers put defaults in place of absent fields.
   */
  private _state = {} as netData.stSyncXxtaskData;
  /** The ladders as the server last told them, by their activities. */
  private readonly _ladders = new Map<number, netData.stQueryDetailOAInfo_RET>();

  constructor() {
    super(xunxianUI);
  }

  protected override readonly hears = hearing({
    [FindGodCmd.BASE_INFO]: state => {
      this._state = state;
      this.render();
    },
    [ActivityCmd.UPDATE_SUB_ACT]: info => {
      // The same message serves other activities too, so those of another family are left out, as
      // are answers with a nonzero code.
      if (info.thecode || info.mainid !== FAMILY) return;
      this._ladders.set(info.subid, info);
      // Each ladder has a counter of its own in _state: payments go to rmbVal, points to resVal.
      const counts = info.subid === this.getSubID(FAMILY, RECHARGE) ? "rmbVal" : "resVal";
      // A count of zero or none leaves the earlier one as it is.
      if (info.dbindexvalue) this._state[counts] = info.dbindexvalue;
      this.Time = timeLeft(info);
      this.render();
    },
    // Payments matter here only while the page is open; onSubActChange asks for both ladders as
    // well.
    [ReChargeCmd.UPDATE_CHARGE_DATA]: () => this.isOpen && this.expect(RECHARGE),
  });

  override get MainID(): readonly number[] {
    return [FAMILY];
  }
  override get ButtonID(): number {
    return BtnID.FIND_GOD;
  }
  override get RdType(): number {
    return RDType.FIND_GOD;
  }

  override initManager(): void {
    this.registerTplParser("mydb_xunxianzhilu_tbl", FindGodTpl);
  }

  protected override onSubActChange(): void {
    if (!this._ui) return;
    for (const kind of [RECHARGE, SCORE]) this.askLadder(kind);
  }

  /** A ladder has changed, and the server need not say so by itself. */
  private expect(kind: number): void {
    askUnlessTold(ActivityCmd.UPDATE_SUB_ACT, () => this.askLadder(kind), { subid: this.getSubID(FAMILY, kind) });
  }

  private askLadder(kind: number): void {
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: FAMILY, subid: this.getSubID(FAMILY, kind) });
  }

  claimTask(nIndex: number): void {
    this.sendRpcNotice(FindGodCmd.TASK_INFO, { nIndex });
    // its points may open a reward
    this.expect(SCORE);
  }

  // ---- what there is to do and to get

  private get steps(): ImmortalStep[] {
    const { dayVal: days, tasks = [] } = this._state;
    return TplTable.getTbl("mydb_xunxianzhilu_tbl")
      .getTplUnits({ days })
      .map(tpl => {
        // In the server's entries val1 is the task's id, val2 the progress and val3 whether it was
        // claimed. A task without an entry counts as 0 and unclaimed.
        const task = tasks.find(({ val1 }) => val1 === tpl.id);
        return { tpl, reached: task?.val2 ?? 0, isClaimed: Boolean(task?.val3) };
      })
      .sort((a, b) => groupOf(a) - groupOf(b));
  }

  private ladder(kind: number): RewardLine[] {
    const activity = this.getSubID(FAMILY, kind);
    // Before the server has told of this ladder both masks are 0, so nothing can be claimed and
    // nothing counts as claimed.
    const { canAwardBit = 0, awardedBit = 0 } = this._ladders.get(activity) ?? {};
    const { resVal = 0, rmbVal = 0 } = this._state;
    // Count and goal are divided alike: 255 of 300 tenths becomes 25.5 of 30. Points stay as they
    // are.
    const unit = kind === RECHARGE ? TENTHS : 1;
    return linesOf(activity).map(tpl => ({
      tpl,
      count: (kind === RECHARGE ? rmbVal : resVal) / unit,
      total: tpl.param1 / unit,
      canGet: hasBit(canAwardBit, tpl),
      hasGet: hasBit(awardedBit, tpl),
    }));
  }

  // ---- the page

  override afterOpen(): void {
    super.afterOpen();
    this.render();
  }

  private render(): void {
    // Messages also arrive while there is no page; they are stored, and afterOpen draws them
    // later.
    if (!this._ui) return;
    const { hadGetScore, listSteps, scoreRD, chargeRD } = this._ui;
    const [scores, recharges, steps] = [this.ladder(SCORE), this.ladder(RECHARGE), this.steps];
    hadGetScore.text = this._state.resVal ?? 0;
    listSteps.array = steps;
    scoreRD.visible = scores.some(waits);
    chargeRD.visible = recharges.some(waits);
    this.renderRecharge(recharges);
    // The panel gets its lines from a function, so it must be told to read them again after a
    // change.
    FindGodRewardPanel.getMe().refreshPanel();
    this.updateSubActTip(FAMILY, SCORE, scoreRD.visible);
    this.updateSubActTip(FAMILY, RECHARGE, chargeRD.visible);
    // The tasks have no mark of their own on the page, so their dot is worked out from the steps:
    // one that is done and unclaimed is enough.
    this.updateSubActTip(
      FAMILY,
      TASKS,
      steps.some(step => isDone(step) && !step.isClaimed),
    );
  }

  /** The next reward for payments; at last the last one. */
  private renderRecharge(recharges: readonly RewardLine[]): void {
    const { historyCharge, listRwd, mainget, gotoCharge } = this._ui;
    // With the first line claimed and the second not, the second is shown, whether it can be
    // claimed or not. When all are claimed the last one stays, with its button disabled.
    const next = recharges.find(({ hasGet }) => !hasGet) ?? recharges.at(-1);
    if (!next) return;
    const { tpl, count, total, hasGet } = next;
    historyCharge.html = `${StrTools.formatHTML(tpl.desc)} ${RTTool.cStr(`${count}/${total}`, "#87655e")}`;
    listRwd.array = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    // The way to pay shows only for a reward that is neither ready nor claimed; the line below
    // makes the two buttons exclude each other.
    gotoCharge.visible = !waits(next) && !hasGet;
    mainget.visible = !gotoCharge.visible;
    mainget.disabled = hasGet;
    mainget.label = hasGet ? "已领取" : "领取";
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReward, more, mainget, gotoCharge } = this._ui;
    // Hands over a function instead of a list, so the panel can get current lines at each refresh.
    // The sort works on the new array that ladder builds and changes nothing shared.
    const show = (title: string, kind: number): void =>
      FindGodRewardPanel.getMe().show(title, () => this.ladder(kind).sort(compareGoals));
    if (target === btnReward) show("奖励预览", SCORE);
    if (target === more) show("累充奖励", RECHARGE);
    if (target === gotoCharge) SysRef.rechargeManager.openMe();
    if (target === mainget) {
      // Looks the reward up again at the click; if none is waiting, nothing is sent.
      const next = this.ladder(RECHARGE).find(waits);
      if (next) ActivityCmd.getSubActRwd(next.tpl.mainID, next.tpl.subID);
    }
  }
}

// Makes the manager available as SysRef.findGodManager, through which FindGodCell sends its
// claims.
provideManager("findGodManager", FindGodManager);
