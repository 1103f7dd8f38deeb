/*
 * Runs the pass of a returned player: its points, rewards and tasks, and the purchase of the pass
 * or of points. Notices feed `pass` and `_tasks` whether or not the page is open, and `refresh`
 * then updates the dots and redraws an open page. The answer to the base class's question brings
 * `_info` and `_tpls`, which the picture, the end and the prices need. `PassPage` does the drawing
 * and gets this object as its source.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { inSeconds } from "#client/game/resource/format/times";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { huiguizi1UI } from "#ui/huiguizi1UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { MessageBox } from "../../messageBox/MessageBox";
import { countDown } from "../../Others/countDown";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { Pass } from "../../reward/Pass";
import { type PassDots, PassPage, sendPassDots } from "../../reward/PassPage";
import type { PassDuty } from "../../reward/PassTaskCell";
import { PassTasks } from "../../reward/PassTasks";
import { RewardBuy } from "../../reward/RewardBuy";
import { RewardCmd } from "../../reward/RewardCmd";
import { RewardType } from "../../reward/RewardType";
import { TimeZLCmd } from "../../timeZL/TimeZLCmd";
import { type PagePlace, PlayerRegressionActImpl } from "./PlayerRegressionActImpl";
// the tables of all passes and of their tasks
import "../../reward/RewardManager";
import "../../timeZL/TimeZLManager";

const RULES = 1052;
const TASKS = 78;
/** So long before its end players are warned before they buy the pass. */
const WARNED = 3 * inSeconds.day;
const HIGHLIGHT = "#3b9063";

const dots: PassDots = {
  entrance: RDType.PLAYERREGRESSION_ZL,
  rewards: RDType.PLAYERREGRESSION_RWD,
  daily: RDType.PLAYERREGRESSION_DAILY,
  weekly: RDType.PLAYERREGRESSION_WEEKLY,
};

/** The pass of a returned player. It begins with his return, and its points come from tasks that are claimed by themselves. */
export class PlayerRegressionZL extends PlayerRegressionActImpl<huiguizi1UI> {
  protected override readonly rules = RULES;
  readonly pass = new Pass(RewardType.PLAYER, WealthType.PLAYER_ZL);
  private readonly _tasks = new PassTasks(TASKS, "info3");
  private _page!: PassPage;

  protected override readonly hears = hearing({
    [RewardCmd.MSG_INFO]: state => {
      this.pass.learn(state);
      this.refresh();
    },
    [TimeZLCmd.UPDATE_ALL_TASK]: state => {
      this._tasks.learn(state);
      this.tasksChanged();
    },
    [TimeZLCmd.UPDATE_SINGLE]: change => {
      if (this._tasks.count(change)) this.tasksChanged();
    },
    // The points are a kind of wealth, so a change of any other kind is ignored.
    [UINotice.UPDATE_WEALTH]: ({ type }: { type: number }) => type === this.pass.wallet && this.refresh(),
  });

  constructor(...place: PagePlace) {
    super(huiguizi1UI, "zhanling.json", place);
  }

  // ---- what waits

  /** Its dot, which the hub shows on its tab. */
  get CheckTip(): boolean {
    return RDBinder.tipType(dots.entrance);
  }

  override checkTip(): void {
    // The dots are sent first, because `CheckTip` reads the entrance dot from `RDBinder`.
    sendPassDots(this, dots, this);
    this.showTip(this.CheckTip);
  }

  dutiesOf(type: number): PassDuty[] {
    return this._tasks.dutiesOf(type);
  }

  get firstRow(): number {
    return this.pass.lastWaiting;
  }

  private tasksChanged(): void {
    // Claiming comes with each change of the tasks, so no button has to be tapped and the page may
    // be closed.
    this._tasks.claimAll();
    this.refresh();
  }

  private refresh(): void {
    this.checkTip();
    if (this.isOpen) this.render();
  }

  // ---- the page

  override initPanel(): void {
    super.initPanel();
    this._page = new PassPage(this._ui, this, dots);
  }

  override afterOpen(): void {
    super.afterOpen();
    this._ui.tabContentType.selectedIndex = 0;
    // The pass and its tasks are known from notices, so this needn't wait for the answer. Only an
    // opening passes true; a refresh doesn't.
    this.render(true);
  }

  private render(scrolls = false): void {
    this._page.show(scrolls);
    // it lights up when the pass is bought
    this._ui.btnActive.gray = !this.pass.isBought;
  }

  protected override renderPanel(): void {
    // The first row holds the picture, and its reward tells which item stands for the points.
    this._page.decorate(this._tpls[0].picRes, this.pointsOnSale.dwBaseId);
  }

  protected override renderTime(): void {
    // This screen has its own label for the time, so the one of the base class isn't used.
    countDown(this._ui.labTime, this.end);
  }

  // ---- buttons

  override mouse_click({ target }: ClickEvent): void {
    const { btnActive, btnBuyPoints } = this._ui;
    // Without an answer there is neither an end to compare with nor a price.
    if (!this._info) return;
    if (target === btnActive) this.buyPass();
    if (target === btnBuyPoints) this.buyPoints();
  }

  private buyPass(): void {
    const [row] = this.pass.rows;
    // Exactly three days, or 259200 seconds, already count as soon; one second more doesn't.
    const endsSoon = this.end - world.data.srvSysSec <= WARNED;
    if (row) RewardBuy.getMe().showMe(row.tpl, endsSoon ? "战令剩余时间不足3天，是否继续购买?" : "");
  }

  private get pointsOnSale() {
    // Only the first item of the reward is sold, in the amount that stands with it.
    return ItemTool.splitAsItems(this._tpls[0].rwd)[0];
  }

  private buyPoints(): void {
    // In this row `param1` is a price in ingots, not a goal to reach.
    const [row] = this._tpls;
    const { dwCount, baseInfo } = this.pointsOnSale;
    const [price, count] = [`${row.param1}元宝`, `${dwCount}`].map(text => RTTool.cStr(text, HIGHLIGHT));
    MessageBox.showMsg(`是否花费${price}购买${count}${baseInfo.name}`, () => {
      // The ingots are counted when the player confirms, as they may have changed since the
      // question. At a price of 100, 99 are refused and 100 are enough; the purchase then goes out
      // as a claim of this row.
      if (world.data.wealth.yb < row.param1) SendMsgTools.message("元宝不足");
      else this.claim(row);
    });
  }
}
