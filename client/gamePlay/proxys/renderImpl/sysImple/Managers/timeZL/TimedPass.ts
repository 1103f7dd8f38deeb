/*
 * Carries a timed pass from server messages to its dots and screen. Notices reach executeNotice,
 * which stores them in the Pass or in PassTasks; changed tasks are claimed while the activity is
 * open, and refresh() then sends the dots and redraws an open screen. The drawing is left to a
 * PassPage, which initPanel has to make before render or renderPanel runs. Of the two purchase
 * buttons, one opens RewardBuy for the pass and the other asks the activity for points.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { zhanlingUI } from "#ui/zhanlingUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { timeLeft } from "../activity/details";
import { SingleActBase } from "../activity/SingleActBase";
import { ItemTool } from "../item/ItemTool";
import type { ScreenClass } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import type { Pass } from "../reward/Pass";
import { type PassDots, PassPage, type PassScreen, sendPassDots } from "../reward/PassPage";
import type { PassDuty } from "../reward/PassTaskCell";
import { PassTasks } from "../reward/PassTasks";
import { RewardBuy } from "../reward/RewardBuy";
import { RewardCmd } from "../reward/RewardCmd";
import { TimeZLCmd } from "./TimeZLCmd";
import "../reward/RewardManager";

const RULES = 1052;
/** So long before its end players are warned before they buy the pass. */
const WARNED = 3 * inSeconds.day;

/** What tells such passes apart. */
export interface PassKind {
  /** Its family of activities, and its place in the hub of passes. */
  readonly family: number;
  readonly tab: number;
  readonly box: keyof zhanlingUI & string;
  /** The family of its tasks, and their list in "13.52". */
  readonly tasks: number;
  /**
   * Has to name the list that belongs to the family in `tasks`, as both go into the same
   * PassTasks.
   */
  readonly list: keyof netData.stAccomplishmentInfo & string;
  readonly dots: PassDots;
}

/** The base of passes that run as activities. Their points come from tasks, which are claimed by themselves. */
export abstract class TimedPass<UI extends PassScreen = PassScreen> extends SingleActBase<UI> {
  protected override readonly rules = RULES;
  protected _page?: PassPage;
  private readonly _tasks: PassTasks;

  constructor(
    uiClass: ScreenClass<UI>,
    scene: string,
    readonly pass: Pass,
    protected readonly _kind: PassKind,
  ) {
    // `pass` and `_kind` are assigned only after super() returns. The getters below read `_kind`,
    // so the base constructor must not call them.
    super(uiClass, scene, "zhanling.json", false);
    this._tasks = new PassTasks(_kind.tasks, _kind.list);
  }

  override get MainID(): readonly number[] {
    return [this._kind.family];
  }
  override get ButtonID(): number {
    return 0;
  }
  override get RdType(): number {
    return this._kind.dots.entrance;
  }

  override initManager(): void {
    const { tab, box } = this._kind;
    // Handed over as a function, not as a value, so that the hub can ask again after the activity
    // has opened or closed.
    this.standOnTab(SysRef.rewardManager, "tabReward", tab, box, () => this.actIsOpen);
  }

  // ---- notices

  override getNoticeList(): string[] {
    const { UPDATE_ALL_TASK, UPDATE_SINGLE } = TimeZLCmd;
    return [...super.getNoticeList(), RewardCmd.MSG_INFO, UPDATE_ALL_TASK, UPDATE_SINGLE];
  }

  override getCallList(): string[] {
    return [...super.getCallList(), UINotice.UPDATE_WEALTH];
  }

  protected override executeNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case RewardCmd.MSG_INFO:
        this.pass.learn(notice.getBody());
        return this.refresh();
      case TimeZLCmd.UPDATE_ALL_TASK:
        this._tasks.learn(notice.getBody());
        return this.tasksChanged();
      case TimeZLCmd.UPDATE_SINGLE:
        // Where count() answers with a false value, nothing is claimed or redrawn.
        return this._tasks.count(notice.getBody()) ? this.tasksChanged() : undefined;
      case UINotice.UPDATE_WEALTH:
        // The notice comes for wealth of other types too. Each pass has its own wallet, so points
        // of the first pass don't redraw the second.
        return notice.getBody<{ type: number }>().type === this.pass.wallet ? this.refresh() : undefined;
    }
  }

  // ---- tasks

  dutiesOf(type: number): PassDuty[] {
    return this._tasks.dutiesOf(type);
  }

  private tasksChanged(): void {
    // Outside the activity's time nothing is claimed, but the dots and the screen are still
    // brought up to date.
    if (this.actIsOpen) this._tasks.claimAll();
    this.refresh();
  }

  // ---- dots

  /** Its dots follow its rewards and tasks, not the activity. */
  protected override sendTip(): void {
    // A closed activity hands over no source, so that its rewards and tasks don't count for the
    // dots.
    const source = this.actIsOpen ? this : undefined;
    sendPassDots(this, this._kind.dots, source);
    // The hub's dot copies the entrance's, so this has to follow sendPassDots; before it, the hub
    // would get the old state.
    RDBinder.sendTip(this, RDType.REWARD, RDBinder.tipType(this._kind.dots.entrance));
  }

  private refresh(): void {
    this.sendTip();
    // render() relies on `_page`, which exists only once the screen has been set up. A pass whose
    // screen is closed gets just its dots.
    if (this.isOpen) this.render();
  }

  // ---- the screen

  get firstRow(): number {
    return this.pass.lastWaiting;
  }

  override initPanel(): void {
    this._page = new PassPage(this._ui, this, this._kind.dots);
  }

  override afterOpen(): void {
    super.afterOpen();
    // Only opening asks for scrolling. Redraws from refresh() don't, so that a message from the
    // server doesn't move the list under the player's hand.
    this.render(true);
  }

  protected render(scrolls = false): void {
    this._page!.show(scrolls);
    // it lights up when the pass is bought
    this._ui.btnActive.gray = !this.pass.isBought;
  }

  /** What the activity's only line sells. */
  private get pointsOnSale() {
    // Gives undefined when the activity has no line; renderPanel and buyPoints both stop then. Of
    // the items in `rwd0` only the first is sold, for `param1` ingots.
    const [line] = this._subTpls;
    return line && { line, price: line.param1, item: ItemTool.splitAsItems(line.rwd0, "|", ":")[0] };
  }

  protected override renderPanel(): void {
    const sale = this.pointsOnSale;
    if (sale) this._page!.decorate(this._mainTpl!.picRes, sale.item.dwBaseId);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnActive, btnBuyPoints } = this._ui;
    if (target === btnActive) this.buyPass();
    if (target === btnBuyPoints) this.buyPoints();
  }

  protected buyPass(): void {
    const [row] = this.pass.rows;
    // The bound itself counts: with exactly 3 × 86400 = 259200 seconds left the warning is already
    // shown.
    const endsSoon = timeLeft(this._info) <= WARNED;
    // The first row stands for the whole pass, and without rows no dialog opens. The warning
    // spells out its 3 days, so it has to change together with WARNED.
    if (row) RewardBuy.getMe().showMe(row.tpl, endsSoon ? "战令剩余时间不足3天，是否继续购买?" : "");
  }

  private buyPoints(): void {
    const sale = this.pointsOnSale;
    if (!sale) return;
    const { price, item, line } = sale;
    MessageBox.showMsg(`是否花费${price}元宝购买${item.dwCount}${item.baseInfo!.name}`, () => {
      // The ingots are compared when the player answers, not when the question appears, so what he
      // gains or spends in between counts. Price and line are still those from the question.
      if (world.data.wealth.yb < price) SendMsgTools.message("元宝不足");
      else ActivityCmd.getSubActRwd(line.mainID, line.subID);
    });
  }
}
