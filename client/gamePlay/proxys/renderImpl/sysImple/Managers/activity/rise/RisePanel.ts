/*
 * Shows the climbing plan: tabs for the days, pages of goals and goods within a day, and a row of
 * boxes that open with points. Opening asks for the progress and the boxes, then selects the last
 * open day, which asks for that day's details. Answers are stored as _boxes or _goals and drawn
 * together with _reached, which a message of its own fills. Since these arrive separately, each
 * drawing method returns early until its details are there. Every drawing also passes the red dots
 * on to the hub.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { provideManager, SysRef } from "#sys/SysRef";
import { panshengjihua1UI } from "#ui/panshengjihua1UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { showStripHints } from "../../Others/stripHints";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityImpl } from "../ActivityImpl";
import { previewChest } from "../chestPreview";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { claimsOf, hasBit, linesOf, timeLeft } from "../details";
import type { RiseReward } from "./RiseChest";
import { RiseCmd } from "./RiseCmd";
import type { RiseDay } from "./RiseTabBox";
import type { RiseGoal } from "./RiseTaskBox";

/** The kind of the boxes among the days, and what their points are counted as. */
const BOXES = 5;
const POINTS = 0;
/** The page of a day on which things are sold. */
const GOODS = 4;
/**
 * The order is that of the pages: index 0 belongs to page 1, index 3 to the goods on page 4. It
 * has to match pageDots.
 */
const dots = [RDType.RISE_TAB_1, RDType.RISE_TAB_2, RDType.RISE_TAB_3, RDType.RISE_TAB_4];

/** Something of the plan as the server last told it: a day, or the boxes. */
interface Details {
  readonly info: netData.stQueryDetailOAInfo_RET;
  readonly lines: readonly ActivityLine[];
}

/**
 * A box or goal may remain claimable by its numbers after it has been claimed, so both flags are
 * needed for a dot.
 */
const waits = ({ canGet, hasGet }: { canGet: boolean; hasGet: boolean }): boolean => canGet && !hasGet;

/** The climbing plan: goals for each day, and boxes for who has reached many of them. */
export class RisePanel extends ActivityImpl<panshengjihua1UI> {
  /** How far the player has come with each kind of goal. */
  private readonly _reached = new Map<number, number>();
  private _boxes?: Details;
  private _goals?: Details;
  /** The day that is shown, -1 for none. */
  private _day = -1;

  constructor() {
    super(panshengjihua1UI);
  }

  /**
   * Progress is stored even while the page is closed, and only the kinds named in the message are
   * overwritten. Boxes and goals both depend on it, so both are redrawn.
   */
  protected override readonly hears = hearing({
    [RiseCmd.MSG_RISE]: ({ infos }) => {
      for (const { conditiontype, data } of infos) this._reached.set(conditiontype, data);
      if (!this.isOpen) return;
      this.renderBoxes();
      this.renderGoals();
    },
  });

  /**
   * Follows the hub, so the one page can show whichever edition of the plan the hub has settled
   * on.
   */
  override get MAIN_TYPE(): number {
    return SysRef.riseManager.MainId;
  }
  override get SUB_TYPE(): number {
    return BOXES;
  }
  override get Master(): ActFrameManager {
    return SysRef.riseManager;
  }

  // ---- opening

  override initPanel(): void {
    super.initPanel();
    const { listDay, tabType, listTask, imgTipDown } = this._ui;
    for (const [page, dot] of dots.entries()) RDBinder.bindRD(this.pageDots[page], dot);
    UITools.bindListScrollTip(listTask, imgTipDown);
    listDay.scrollBar.on("change", this, this.showHints);
    listDay.selectHandler = index => this.selectDay(index);
    tabType.selectHandler = () => this.showPage();
  }

  private get pageDots(): readonly Container[] {
    const { imgTipTab0, imgTipTab1, imgTipTab2, imgTipTab3 } = this._ui;
    return [imgTipTab0, imgTipTab1, imgTipTab2, imgTipTab3];
  }

  /** The page asks for the boxes and for the last day that has begun. */
  override afterOpen(): void {
    // The listeners are in place before anything is asked, so no answer can arrive unheard.
    for (const name of this.openNotices) this.registerNotice(name);
    this._boxes = this._goals = undefined;
    this._ui.imgPreview.visible = false;
    this.sendRpcNotice(RiseCmd.MSG_RISE, {});
    this.ask(this.activityOf(BOXES));
    // Forgetting the shown day makes the selection below count as a change. If index 2 were still
    // remembered from the last visit, selectDay(2) would return at once and never ask for the
    // goals.
    this._day = -1;
    const { listDay } = this._ui;
    listDay.selectedIndex = -1;
    listDay.array = this.days;
    // Is -1 when no day has begun: the list then scrolls to its start and nothing is selected.
    const last = (listDay.array as RiseDay[]).findLastIndex(({ open }) => open);
    listDay.scrollTo(Math.max(0, last));
    listDay.selectedIndex = last;
  }

  private ask(subid: number): void {
    this.sendRpcNotice(ActivityCmd.REQ_UPDATE_SUB_ACT, { mainid: this.MAIN_TYPE, subid });
  }

  private activityOf(kind: number): number {
    return this.Master.getSubID(this.MAIN_TYPE, kind);
  }

  // ---- the days

  private get days(): RiseDay[] {
    // Days that haven't begun are listed too, as closed tabs. Only the row of the boxes is left
    // out, since it is no day.
    const rows = TplTable.getTbl("mydb_huodongzhu_tbl_utf8").getTplUnits({ type: this.MAIN_TYPE });
    return rows
      .filter(({ subType }) => subType !== BOXES)
      .map(tpl => ({
        tpl,
        open: this.activityOf(tpl.subType) > 0,
        tip: this.Master.getSubTip(tpl.type, tpl.subType) > 0,
      }));
  }

  private selectDay(index: number): void {
    const { listDay } = this._ui;
    const day = listDay.array[index] as RiseDay | undefined;
    // Also ends the inner call that the reset below sets off: choosing closed day 3 from day 0
    // puts the index back to 0, which equals _day. Index -1 finds no day and stops here as well.
    if (!day || index === this._day) return;
    if (!day.open) {
      SendMsgTools.message("活动未开启");
      listDay.selectedIndex = this._day;
      return;
    }
    this._day = index;
    // Dropping the old goals marks the next answer as the first for this day. With _subid changed
    // too, a late answer for the previous day is ignored.
    this._goals = undefined;
    this._subid = day.tpl.mainID;
    this.ask(this._subid);
  }

  private showHints(): void {
    const { listDay, btnLast, btnNext, imgTipLast, imgTipNext } = this._ui;
    const hints = { imgArrowL: btnLast, imgArrowR: btnNext, imgTipPrev: imgTipLast, imgTipNext };
    showStripHints(listDay, hints, ({ open, tip }: RiseDay) => open && tip);
  }

  // ---- what the server tells

  protected override updateInfo(info: netData.stQueryDetailOAInfo_RET): void {
    // Drops answers that carry a non-zero code, belong to another edition or come after the page
    // was closed.
    if (!this.isOpen || info.thecode || info.mainid !== this.MAIN_TYPE) return;
    const details = { info, lines: linesOf(info.subid) };
    if (info.subid === this.activityOf(BOXES)) {
      this._boxes = details;
      this.renderBoxes();
    } else if (info.subid === this._subid) {
      // Only the first answer for a day goes to the first page; an update after a claim leaves the
      // player on the page he is on. The details are stored before the tab is set, because its
      // handler draws from them.
      const isNew = !this._goals;
      this._goals = details;
      this.Master.Time = timeLeft(info);
      if (isNew) this._ui.tabType.selectedIndex = 0;
      this.renderGoals();
    }
  }

  // ---- goals

  private get goals(): RiseGoal[] {
    if (!this._goals) return [];
    const { info, lines } = this._goals;
    return lines.map(tpl => {
      const isGoods = Number(tpl.tabBgRes) === GOODS;
      // A price of 0 makes goods free, but only from the VIP level in param2 on. For goals param2
      // is the kind of progress instead, so the reached value of goods has no meaning and isn't
      // shown.
      const isFree = isGoods && !tpl.param1 && MyLogicData.VipLev >= tpl.param2;
      return {
        tpl,
        isGoods,
        bought: claimsOf(info, tpl),
        reached: this._reached.get(tpl.param2) ?? 0,
        canGet: isFree || hasBit(info.canAwardBit, tpl),
        hasGet: hasBit(info.awardedBit, tpl),
      };
    });
  }

  private renderGoals(): void {
    const day = this._ui.listDay.array[this._day] as RiseDay | undefined;
    if (!day || !this._goals) return;
    this.showPage();
    // Taken once, as the getter builds the whole list at each call.
    const { goals } = this;
    for (const [page, dot] of dots.entries())
      RDBinder.sendTip(
        this,
        dot,
        goals.some(goal => Number(goal.tpl.tabBgRes) === page + 1 && waits(goal)),
      );
    // The hub's dot covers the whole day, whereas the loop above lights one dot per page.
    this.Master.updateSubActTip(day.tpl.type, day.tpl.subType, goals.some(waits));
    // Written into the tab's own data, so a refresh is enough and the selection isn't disturbed.
    // The side hints read the same flag and therefore come after it.
    day.tip = goals.some(waits);
    this._ui.listDay.refresh();
    this.showHints();
  }

  /** Shows a page of the day; what was claimed stands last. */
  private showPage(): void {
    const { tabType, listTask } = this._ui;
    // Pages count from 1 and tab indices from 0. Ties between goals that are both claimed or both
    // unclaimed are settled by id, which keeps the order steady.
    listTask.array = this.goals
      .filter(({ tpl }) => Number(tpl.tabBgRes) === tabType.selectedIndex + 1)
      .sort((a, b) => Number(a.hasGet) - Number(b.hasGet) || a.tpl.id - b.tpl.id);
  }

  // ---- boxes

  private renderBoxes(): void {
    if (!this._boxes) return;
    const { info, lines } = this._boxes;
    const points = this._reached.get(POINTS) ?? 0;
    // A box opens by the server's bit or by the points known here, whichever comes first, since
    // the progress can arrive without new box details.
    const boxes = lines.map(
      (tpl): RiseReward => ({
        tpl,
        canGet: hasBit(info.canAwardBit, tpl) || points >= tpl.param1,
        hasGet: hasBit(info.awardedBit, tpl),
      }),
    );
    const { listRwd, proRwd, labProRwd } = this._ui;
    listRwd.array = boxes;
    // Measured against the last box, so the lines must not be empty and the last one should ask
    // for the most. If it asks for 600, 100 points give 0.17; anything beyond 600 stays at 1.
    proRwd.value = Math.min(1, points / lines.at(-1)!.param1);
    labProRwd.text = points;
    this.Master.updateSubActTip(this.MAIN_TYPE, BOXES, boxes.some(waits));
  }

  /** Shows what is in a box, below it. */
  showRewards({ rwd0 }: ActivityLine, box: Container): void {
    const { imgPreview, listPreRwd } = this._ui;
    previewChest(imgPreview, listPreRwd, ItemTool.splitAsItems(rwd0, "|", ":"), box);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnLast, btnNext, listDay, imgPreview } = this._ui;
    // A press on a box is exempt, because its own click opens the preview and this would hide it
    // again.
    if (target.name !== "btnRwd" && !imgPreview.contains(target)) imgPreview.visible = false;
    if (target === btnLast && this._day > 0) listDay.selectedIndex = this._day - 1;
    if (target === btnNext && this._day < listDay.array.length - 1) listDay.selectedIndex = this._day + 1;
    // Uses _day and not the wanted index: if the neighbouring day is closed, the selection has
    // already gone back and the list stays with the day that is shown.
    if (target === btnLast || target === btnNext) listDay.scrollTo(this._day);
  }
}

provideManager("risePanel", RisePanel);
